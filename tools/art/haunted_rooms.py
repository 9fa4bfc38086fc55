"""The haunted hotel itself: a castle's vaults without their furniture, its gate hall and graveyard, its towers, its hearse, and
the guests whom nobody knows yet."""
import haunted_fair
import haunted_furniture
import haunted_shows
from haunted_shapes import *
from hotel_rooms import FLOOR, ROAD, WALL, WIDTH

VAULT, HALL, FAIR = 460, 540, 1340  # the heights of rooms
GREEN = ("#5fdc5a", "#e4ff9a")


def backdrop(top, bottom, height):
    return gradient("wall", top, bottom) + flat(0, 0, WIDTH, height, "url(#wall)")


def pattern(name, w, h, tile, y, height):
    return (f'<pattern id="{name}" width="{w}" height="{h}" patternUnits="userSpaceOnUse">{tile}</pattern>'
            + flat(0, y, WIDTH, height, f"url(#{name})"))


def boards(fill, top=FLOOR):
    chance = random.Random(fill)
    return (flat(0, 0, WIDTH, top, NIGHT)
            + each(range(-560, 561, 56),
                   lambda x: poly([(x - 26, top - chance.randint(0, 5)), (x + 26, top - chance.randint(0, 5)), (x * 1.07 + 28, 0),
                                   (x * 1.07 - 28, 0)], fill + chance.choice(("ff", "e0", "c8")), None)))


def flags(*fills, top=FLOOR, rows=3):
    """Slabs that run into the depth; their colours take turns."""
    def slab(i, row):
        return poly([((i + a) * 90 * (1 + (row + b) * .05), top * (1 - (row + b) / rows)) for a, b
                     in ((.03, .06), (.97, .06), (.97, .94), (.03, .94))], fills[(i + row * 3) % len(fills)], None)
    return flat(0, 0, WIDTH, top, NIGHT) + "".join(slab(i, row) for row in range(rows) for i in range(-6, 6))


def vaults(height, piers):
    """Pointed arches from pier to pier, and the stones above them."""
    spring, ribs, above = height - 150, "", f"M-540 {-height}"
    for left, right in zip(piers, piers[1:]):
        arch = (f"{left} {-spring}Q{left + 14} {-height + 40} {(left + right) / 2:g} {-height + 16}"
                f"Q{right - 14} {-height + 40} {right} {-spring}")
        ribs, above = ribs + "M" + arch, above + "L" + arch
    above += f"L540 {-height}Z"
    return (shape(above, MORTAR, None) + clipped("above", above, masonry(-540, 540, spring, height, STONE, 50, 28))
            + line(ribs, NIGHT + "50", 24) + line(ribs, LEDGE, 12)
            + each(piers[1:-1],
                   lambda x: poly([(x - 17, spring + 6), (x + 17, spring + 6), (x, spring - 34)], LEDGE) + skull(x, spring, 12)))


def shell(height):
    """The cut walls and slabs; the way in is on the right, under a portcullis."""
    def wall(x, y):
        return flat(x, y, 34, height - y, MORTAR) + masonry(x - 17, x + 17, y, height, LEDGE, 60, 36)
    return (wall(-523, 0)
            + each((512, 524, 536), lambda x: poly([(x - 3, 270), (x + 3, 270), (x + 3, 244), (x, 232), (x - 3, 244)], IRON, None))
            + wall(523, 262)
            + each((-8, height - 14), lambda y: flat(0, y, WIDTH, 22, MORTAR) + masonry(-540, 540, y, y + 22, LEDGE, 90, 22)))


def hole(x, y):
    return shape(f"M{x - 24} {-y}v-16a24 24 0 0 1 48 0v16Z", NIGHT, None) + eyes(x, y + 16, 5)


def portrait(x, y, angle):
    return put(oval(0, 0, 36, 46, GOLD) + oval(0, 0, 29, 39, "#2c3a48", "inset") + put(ghost(60, 90, 7), 0, -32, scale=.66), x, y, angle)


def guest_room(wall, ground):
    return wall + ground + vaults(VAULT, (-540, -60, 220, 540)) + cobweb(-506, 330, 96) + cobweb(506, 262, 70, -90) + shell(VAULT)


def parlour():
    peeling = each(((-440, 300), (220, 200)),
                   lambda at: put(shape("M-40-30-10-44 34-34 44 6 14 38-30 26Z", "#3a2c4a", None)
                                  + masonry(-30, 34, -24, 32, "#8a5a5a", 30, 15) + shape("M14 38 44 6Q50 40 14 38Z", "#b9d7b0"), *at))
    wall = (backdrop("#2f5a58", "#5f9478", VAULT)
            + pattern("bats", 96, 80, bat(24, -20, 36, NIGHT + "30") + bat(72, -60, 36, NIGHT + "30"), FLOOR, VAULT) + peeling
            + flat(0, FLOOR, WIDTH, 56, "#33284f") + box(0, FLOOR + 52, WIDTH, 8, "#5b5476", 0))
    return guest_room(wall + portrait(-150, 330, 9) + hole(224, FLOOR), boards("#6a5478"))


def dungeon():
    wall = (backdrop("#232a52", "#3c4a7c", VAULT) + masonry(-540, 540, FLOOR, VAULT, "#7f8fc850") + chain(-176, 400, 8)
            + chain(-124, 410, 6) + skull(-176, 280, 15) + crack(220, 260, 1.4) + hole(-56, FLOOR))
    return guest_room(wall, flags("#59628f", "#4c547e") + oval(-40, 34, 70, 9, SLIME + "70", None) + bone(240, 40, 36, 14, 6))


def library():
    chance = random.Random(5)
    books = ("".join(put(flat(0, 0, 13, chance.randint(30, 46), chance.choice(("#8c2a52", "#3f6f6a", "#a5683f", "#54489a")), 2), x, y + 8,
                         chance.choice((0, 0, 0, 9))) for y in (250, 316) for x in range(-250, -90, 16)))
    wall = (backdrop("#4a2a3c", "#94573f", VAULT) + pattern("planks", 64, 40, flat(2, -40, 3, 40, NIGHT + "38"), FLOOR, VAULT) + books
            + each((250, 316), lambda y: box(-172, y, 190, 9, "#3a2230", 2))
            + put(icon("open-book", 0, 0, 50), -440, 290, 20) + pumpkin(226, FLOOR - 6, 22))
    return guest_room(wall, boards("#5a3c48"))


def crypt():
    wall = (backdrop("#3a1440", "#8c2f5a", VAULT)
            + pattern("damask", 60, 90,
                      line("M30 6Q54 45 30 84Q6 45 30 6", "#ffb3c826", 3) + dot(0, -45, 4, "#ffb3c826") + dot(60, -45, 4, "#ffb3c826"),
                      FLOOR, VAULT)
            + put(shape(lancet(84, 120), NIGHT, "inset") + line(lancet(84, 120), LEDGE, 6) + skull(0, 24, 17) + candle(-26, 2, 30)
                  + candle(27, 2, 20), -160, 270))
    return guest_room(wall,
                      flags("#4a3a68", "#33284f") + flat(0, 16, WIDTH, 40, "#8c2a52")
                      + each((18, 52), lambda y: flat(0, y, WIDTH, 3, GOLD)))


def museum():
    niches = each((-270, 40, 350),
                  lambda x: put(shape(lancet(210, 330), "#1f3a48", "inset") + line(lancet(210, 330), "#7fa8a0", 10)
                                + box(0, 300, 30, 20, GOLD, 5), x, 130))
    fossil = each((-115, 195), lambda x: skull(x, 300, 17) + bone(x, 256, 46, 30, 6) + bone(x, 256, 46, -30, 6))
    dais = box(0, 92, WIDTH + 20, 46, "#6f9490", 0) + box(0, 76, WIDTH + 20, 20, "#4f706f", 0) + box(0, 60, WIDTH + 20, 20, "#425e62", 0)
    return (backdrop("#1d3340", "#44706c", HALL) + masonry(-540, 540, 130, HALL, "#9fd0c024") + niches + fossil
            + flags("#4a5f6c", "#3c4e5c", top=62, rows=2) + dais
            + each((-374, -64, 246), lambda x: flat(x, 60, 84, 60, "#8c2a52") + each((76, 94), lambda y: flat(x, y, 84, 3, GOLD)))
            + vaults(HALL, (-540, -115, 195, 540)) + cobweb(-506, 400, 110) + shell(HALL))


def ballroom():
    pipes = (each(range(-7, 8),
                  lambda i: box(i * 30, 150, 24, 110 + (7 - abs(i)) * 20, "#6f5fae", 10)
                  + shape(f"M{i * 30 - 6}-186l6-14 6 14Z", NIGHT, None)) + box(0, 110, 480, 54, "#2c1c48", 6)
             + each(range(-210, 211, 14), lambda x: flat(x, 138, 12, 16, BONE)))
    windows = both(put(shape(lancet(110, 230), "#5a3aa8", "inset")
                       + each(range(6),
                              lambda i: poly([(0, 20 + i * 32), (26 * (-1) ** i + 14, 44 + i * 30), (-30 * (-1) ** i, 56 + i * 28)],
                                             ("#ff5ac8", "#5ff0ff", "#ffd23f")[i % 3] + "90", None)) + line(lancet(110, 230), LEDGE, 8),
                       390, 190))
    return (backdrop("#1c1040", "#54288c", HALL) + windows + pipes
            + flags("#c84aa8", "#34266a", "#44a4c4", "#34266a", "#7cb050", "#34266a", top=112) + vaults(HALL, (-540, -260, 260, 540))
            + shell(HALL))


def fairground(icy):
    chance = random.Random(11)
    stars = each(range(60),
                 lambda _: star(chance.uniform(-500, 500), chance.uniform(480, 1300), chance.uniform(3, 7),
                                "#fff3c2" + chance.choice(("60", "b0"))))
    hills = shape("M-540-150V-400Q-330-520-110-400T300-430Q440-480 540-420V-150Z", "#27568c" if icy else "#33245e", None)
    wheel = put(each(range(0, 360, 30), lambda a: put(line("M0 0V-120", "#4d3a86", 4) + dot(0, 120, 13, "#4d3a86"), angle=a))
                + '<circle r="104" fill="none" stroke="#4d3a86" stroke-width="5"/>' + line("M-60 170 0 0 60 170", "#4d3a86", 9), -70, 590)
    bunting = each(range(20),
                   lambda i: put(poly([(-18, 0), (18, 0), (0, -36)], ("#ff922b", "#9a6ac9", SLIME)[i % 3], None), -494 + i * 52,
                                 1322 - 20 * math.sin(i % 10 * math.pi / 9)))
    return (backdrop(*(("#0c1c48", "#58b4d0") if icy else ("#150f38", "#a8548c")), FAIR) + stars + ("" if icy else wheel) + hills
            + flat(0, 90, WIDTH, 110, "#a8d8f0" if icy else "#3a4a4a")
            + boards("#7f9fc8" if icy else "#7a5a6c", 112) + bunting + shell(FAIR))


# ---- the gate hall: laid out as the standard lobby is ----

def pillar(x):
    return (box(x, 350, 104, 26, LEDGE, 3) + flat(x, 372, 88, 300, MORTAR) + masonry(x - 44, x + 44, 372, 672, "#7a70a6", 50, 33)
            + box(x, 668, 108, 30, LEDGE, 3)
            + poly([(x - 9, 540), (x + 9, 540), (x + 3, 490), (x - 3, 490)], IRON) + box(x, 536, 30, 10, IRON, 3)
            + glow(x, 566, 52, GREEN[0]) + flame(x, 545, 50, *GREEN))


def graveyard():
    chance = random.Random(2)
    grass = each(range(46),
                 lambda _: put(line("M0 0-6-13M0 0 1-17M0 0 8-12", "#5f8a68", 3), chance.uniform(-530, 530), chance.uniform(10, 210)))
    path = ("".join(oval((i + row % 2 / 2 - .25) * (50 - row * 2), 14 + row * 28, 23 - row, 11, "#8d84b4") for row in range(8) for i
                    in (-1, 0, 1)))
    fence = both(each(range(110, 540, 26),
                      lambda x: poly([(x - 3, 226), (x + 3, 226), (x + 3, 284), (x + 7, 284), (x, 302), (x - 7, 284), (x - 3, 284)], NIGHT,
                                     None)) + each((240, 272), lambda y: flat(322, y, 436, 4, NIGHT)))
    return (gradient("lawn", "#26384a", "#3f5f5a") + flat(0, 0, WIDTH, 260, "url(#lawn)") + flat(0, -ROAD, WIDTH, ROAD, "#3d3263")
            + put(masonry(-540, 540, 0, ROAD, "#ffffff14", 60, 26), y=-ROAD) + put(flags("#7a70a6", "#4a4076", top=160, rows=5), y=242)
            + grass + path
            + poly([(-54, WALL), (54, WALL), (70, 242), (-70, 242)], "#5a2a78", None) + fence
            + both(box(96, 224, 30, 74, LEDGE, 3) + pumpkin(96, 296, 20)) + grave(-170, 190, 62, 8) + grave(440, 180, 74, -7)
            + grave(500, 160, 52, 10))


def gate_wall():
    """With a hole for the staff door."""
    wall = (gradient("wall", "#241a4c", "#46397c") + flat(0, WALL, WIDTH, 310, "url(#wall)") + masonry(-540, 540, WALL, 710, "#a89cf030")
            + put(shape(lancet(136, 262), LEDGE), -408, WALL))
    stairs = each(range(7),
                  lambda i: box(i * i * .5, WALL + i * 20, 150 - i * 9, 21, "#7a70a6", 2)
                  + flat(i * i * .5, WALL + i * 20, 96 - i * 7, 21, "#5a2a78")
                  + flat(i * i * .5, WALL + i * 20, 96 - i * 7, 5, SHADE + "50"))
    jaws = (box(0, WALL, 190, 290, BONE, 60, "soft") + shape(f"M-78 {-WALL}V-540Q-78-590 0-590T78-540V{-WALL}Z", NIGHT, "inset")
            + glow(0, 530, 70, GREEN[0]) + stairs
            + each(range(-60, 61, 24), lambda x: box(x, 562 - abs(x) / 3, 20, 32, BONE, 7))
            + both(oval(42, 634, 24, 21, NIGHT, None) + dot(40, 632, 8, SLIME)) + poly([(-9, 600), (9, 600), (0, 618)], NIGHT, None))
    keys = (put(poly(coffin(110, 116), "#3a2230"), -254, 540)
            + "".join(bone(-276 + i * 22, 578 + r * 42, 20, 90, 4) for i in range(3) for r in range(2)))
    return (f'<clipPath id="hole"><path clip-rule="evenodd" d="M-540-710H540V{-WALL}H-540Z'
            f'M-461-600h106V{-WALL}h-106Z"/></clipPath><g clip-path="url(#hole)">{wall}</g>' + jaws + keys + portrait(290, 612, -8)
            + kit("furniture/clock_grandfather", 450, 388, .4, "haunted") + cobweb(186, 668, 80) + pillar(-140) + pillar(140)
            + each((-523, 523), lambda x: flat(x, 284, 34, 426, MORTAR) + masonry(x - 17, x + 17, 284, 710, LEDGE, 60, 36)))


def hearse():
    """It faces right, and floats."""
    return (box(-26, 30, 210, 112, "#2c1c48", 12, "soft") + flat(-30, 62, 176, 66, "#5fa08a", 8)
            + put(poly(coffin(40, 130), "#a5683f"), 34, 84, 90)
            + each((-118, 58), lambda x: put(shape("M0-128h34Q30-84 0-66Z", "#8c2a52"), x, scale="1 1" if x < 0 else "-1 1"))
            + shape("M76-30V-122H104Q118-120 124-84Q144-80 144-56V-30Z", "#3f2a66", "soft")
            + shape("M86-86V-112H102Q110-108 113-86Z", "#bfe8d8", None) + skull(98, 99, 9) + box(-26, 138, 226, 11, GOLD, 5)
            + each((-130, 78), lambda x: poly([(x - 6, 148), (x + 6, 148), (x, 170)], GOLD)) + glow(140, 62, 22, GREEN[0])
            + dot(139, 62, 7, SLIME) + bat(-28, 45, 50, GOLD))


def wheel():
    return (glow(0, 0, 36, GREEN[0]) + f'<circle r="25" fill="none" stroke="{GOLD}" stroke-width="6"/>'
            + each((0, 60, 120), lambda a: bone(0, 0, 38, a, 4)) + ball(0, 0, 6, GOLD))


def lane():
    """Behind the hearse; its ends meet."""
    return (gradient("dusk", "#150f38", "#6a3a8c", "#5fa08a") + flat(0, 0, 800, 520, "url(#dusk)") + glow(190, 410, 100, "#f4ffd0")
            + dot(190, 410, 52, "#f4f8c8") + bat(130, 430, 50) + bat(-220, 400, 36)
            + shape("M-400-210Q-300-290-200-230T0-240T200-220T400-210V0H-400Z", "#33245e", None)
            + each((-260, 250), lambda x: kit("haunted/tree", x, 130, .56))
            + each(range(-350, 400, 100), lambda x: grave(x, 124, 50 + x % 27, x % 19 - 9))
            + flat(0, 0, 800, 128, MORTAR) + masonry(-400, 400, 0, 128, "#5d5486", 70, 32))


def towers():
    def tower(x, width, height, lean):
        r = width / 2
        return put(flat(0, 0, width, height, MORTAR) + masonry(int(-r), int(r), 0, height, "#6a6094", 46, 30)
                   + shape(f"M{-r - 20} {-height}Q{-r * .3} {-height - width * .5} {lean * 5} {-height - width * 1.25}"
                           f"Q{r * .3} {-height - width * .5} {r + 20} {-height}Z",
                           "#4a2a80", "soft")
                   + glow(0, height - 70, 60, SLIME) + shape(lancet(36, 70, height - 104), "#e4ff9a", None)
                   + line(lancet(36, 70, height - 104) + f"M0 {-height + 36}v66", NIGHT, 4), x, -10, lean)
    battlements = (flat(0, 0, WIDTH, 70, MORTAR) + masonry(-540, 540, 0, 70, "#7a70a6", 70, 35)
                   + each(range(-510, 511, 102), lambda x: box(x, 66, 58, 34, "#7a70a6", 4)))
    return (tower(-430, 130, 300, 4) + tower(440, 120, 220, -5)
            + poly([(-220, 60), (220, 60), (160, 330), (0, 470), (-160, 330)], "#3a2468", "soft")
            + pattern("slates", 40, 26, line("M0 4q20 34 40 0", "#ffffff20", 2), 0, 0)
            + poly([(-220, 60), (220, 60), (160, 330), (0, 470), (-160, 330)], "url(#slates)", None)
            + line("M-228-56-164-332 0-476 164-332 228-56", LEDGE, 12)
            + bat(0, 508, 90) + box(0, 204, 310, 112, GOLD, 26) + box(0, 211, 296, 98, NIGHT, 20, "inset") + skull(0, 372, 30, SLIME)
            + battlements + box(-300, 96, 130, 14, LEDGE, 3) + box(290, 96, 150, 14, LEDGE, 3))


DISGUISES = dict(top_hat=icon("top-hat", 4, 236, 110) + line("M34-190a17 17 0 1 0 1 0m16 18q10 40-6 66", GOLD, 3.5),
                 bow=icon("ribbon", -34, 214, 84) + each(range(-48, 60, 17), lambda x: ball(x, 112 + (x - 6) ** 2 / 170, 8, "#ffd9e8")),
                 tourist=icon("billed-cap", 10, 216, 104) + icon("luggage", 84, 20, 92))


def save_figures():
    def sheet(name, drawing):
        return dict(like="animals/simple", width=150, height=290,
                    skins=[dict(entries=[dict(slot="body", attachment=dict(picture=part("ghost_" + name, 260, 350, drawing)))])])

    for name, disguise in DISGUISES.items():
        figure("unknown_" + name, sheet(name, ghost(140, 260) + disguise))
    figure("ghost", sheet("plain", ghost(140, 260, 20)))
    shown = dict(body=dict(picture=part("hearse", 330, 176, hearse())), back=dict(picture=part("wheel", 76, 76, wheel(), 38)))
    shown["front"] = shown["back"]
    floats = dict(bones=["body.y 0:14 1:28 2:14", "body.angle 0:-1.5 1:1.5 2:-1.5", "back.angle linear 0:0 2:-360",
                         "front.angle linear 0:0 2:-360"])
    figure("hearse",
           dict(width=330, height=200,
                bones=[dict(name="body"), dict(name="back", parent="body", at=[-84, 26]), dict(name="front", parent="body", at=[92, 26])],
                          slots=[dict(name=name, attachment=name) for name in shown],
                          skins=[dict(entries=[dict(slot=name, attachment=one) for name, one in shown.items()])],
                          animations=dict(piao=floats)))


def save_all():
    for number, room in enumerate((parlour, dungeon, library, crypt), 1):
        save(f"hotel_rooms/terror_{number}", WIDTH, VAULT, room())
    save("hotel_rooms/museum_1", WIDTH, HALL, museum())
    save("hotel_rooms/ballroom_1", WIDTH, HALL, ballroom())
    save("hotel_rooms/amuse_1", WIDTH, FAIR, fairground(False))
    save("hotel_rooms/ft_ghost_gsctaitanbeijing", WIDTH, FAIR, fairground(True))

    part("graveyard", WIDTH, WALL + ROAD, graveyard(), ROAD)
    part("gate_wall", WIDTH, 430, put(gate_wall(), y=-280))
    part("pillar", 112, 312, put(pillar(0), y=-349))
    part("battlement", WIDTH, 60,
         flat(0, 34, WIDTH, 26, MORTAR) + masonry(-540, 540, 34, 60, LEDGE, 90, 26)
         + each((*range(-510, -110, 66), *range(114, 520, 66)), lambda x: poly([(x - 18, 36), (x + 18, 36), (x, 6)], LEDGE)))
    part("desk", 220, 150,
         poly([(-100, 84), (100, 84), (88, 0), (-88, 0)], "#3b2547", "soft") + box(0, 78, 212, 14, "#8c2a52", 4) + skull(0, 46, 15)
         + both(line("M40-50q16 18 32 0", GOLD, 4)) + candle(-78, 92, 22) + icon("crystal-ball", 72, 90, 42))
    part("hoard", 130, 150,
         shadow(124) + glow(0, 84, 58, "#ffe9a8")
         + each(((-30, 84), (0, 94), (30, 84), (-14, 104), (16, 106)), lambda at: ball(*at, 15, GOLD)) + oval(0, 44, 56, 44, IRON, "soft")
         + box(0, 72, 116, 13, "#4d4670", 6), 8)
    part("staff_door", 108, 200,
         box(0, 0, 108, 200, "#5e3626", 2) + line("M-27 0V-200M0 0V-200M27 0V-200", NIGHT + "70", 2)
         + each((34, 156), lambda y: box(0, y, 108, 12, IRON, 2)) + flat(0, 116, 50, 24, NIGHT, 8) + eyes(0, 128, 6)
         + line("M32-92a10 10 0 1 0 1 0", GOLD, 3))
    part("parked_hearse", 330, 196, put(shadow(270) + put(hearse() + each((-84, 92), lambda x: put(wheel(), x, 26)), y=6), 14, scale=.92),
         20)
    save("hotel_haunted/lane", 800, 520, lane(), repeats=True)
    part("towers", WIDTH, 540, towers())
    part("sky", 8, 256, gradient("sky", "#150f38", "#2a1a58", "#54308c", "#4f8f84") + flat(0, 0, 8, 256, "url(#sky)"))
    part("fog", 360, 40,
         '<radialGradient id="fog"><stop stop-color="#d8ffe8" stop-opacity=".4"/>'
         '<stop offset="1" stop-color="#d8ffe8" stop-opacity="0"/></radialGradient>' + oval(0, 20, 180, 20, "url(#fog)", None))
    part("spider", 44, 240,
         line("M0-240V-22", "#ffffff80", 1.5) + both(line("M4-18q12-14 16 0M4-15q14-6 16 10M4-12q10 2 9 11", NIGHT, 2.5))
         + ball(0, 17, 11, IRON) + eyes(0, 15, 2.6, "#fff"))
    save_figures()
    haunted_furniture.save_all()
    haunted_shows.save_all()
    haunted_fair.save_all()
