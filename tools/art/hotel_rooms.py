"""The standard hotel itself, content/art/hotel_rooms: its rooms without their furniture, the lobby, and the sky."""
import random

import figures
from shapes import *

WIDTH, LOW, STOREY = 1080, 420, 380
FLOOR = 84  # where the floor meets the wall
STONE, BRICK, BRASS, CARPET, WHITE = "#fff1dc", "#b8626a", "#ffc95c", "#c9405a", "#f8f5fd"
LANDING = 170  # where an upper floor ends

WALLPAPERS = dict(
    stripes=(54, 40, flat(13, -40, 26, 40, "#ffffff20")),
    dots=(48, 48, dot(12, -12, 5, "#ffffff38") + dot(36, -36, 5, "#ffffff38")),
    diamonds=(56, 72, line("M0 36 28 0 56 36 28 72Z", "#ffffff2c", 3)),
    stars=(72, 72, star(18, -18, 9, "#ffffff3c") + star(54, -54, 6, "#ffffff3c")),
    waves=(60, 34, line("M0 17q15-16 30 0t30 0", "#ffffff30", 3)),
    sprigs=(64, 64,
            each(((16, -16), (48, -48)),
                 lambda at: each((0, 90, 180, 270), lambda angle: put(oval(6, 0, 5, 3, "#ffffff3c", None), *at, angle)))),
    tiles=(36, 36, flat(18, -35, 34, 34, "#ffffff38", 4)),
    bricks=(72, 48, flat(36, -22, 68, 20, "#ffffff20", 3) + each((0, 72), lambda x: flat(x, -46, 68, 20, "#ffffff18", 3))),
)


def paper(name, x, y, width, height):
    w, h, body = WALLPAPERS[name]
    return (f'<pattern id="{name}" width="{w}" height="{h}" patternUnits="userSpaceOnUse">{body}</pattern>'
            + flat(x, y, width, height, f"url(#{name})"))


def walls(palette, wallpaper, height):
    c = figures.PALETTES["room", palette]
    return (gradient("wall", c["wall"], c["wall2"]) + gradient("floor", c["floor2"], c["floor"]) + flat(0, 0, WIDTH, height, "url(#wall)")
            + paper(wallpaper, 0, FLOOR, WIDTH, height - FLOOR)
            + gradient("eaves", SHADE + "58", SHADE + "00") + flat(0, height - 90, WIDTH, 80, "url(#eaves)"))


def floor(palette, y=0, right=WIDTH / 2):
    """With the panelling above it."""
    c, width = figures.PALETTES["room", palette], right + WIDTH / 2
    x = right - width / 2
    return (flat(x, y + FLOOR, width, 70, c["trim"] + "70")
            + each(range(-490, int(right) - 30, 82), lambda at: flat(at, y + FLOOR + 22, 66, 36, SHADE + "1c", 4))
            + box(x, y + FLOOR + 66, width, 9, c["trim"], 0)
            + flat(x, y, width, FLOOR, "url(#floor)")
            + each(range(-520, int(right) - 10, 65), lambda at: line(f"M{at} {-y - FLOOR}l{at * .06:g} {FLOOR}", SHADE + "26", 2))
            + box(x, y + FLOOR, width, 14, c["trim"], 0))


def shell(height):
    """The cut walls and slabs; the way in is on the right."""
    def wall(x, y):
        return (flat(x, y, 26, height - y, BRICK) + each(range(y + 18, height, 30), lambda at: flat(x, at, 26, 3, SHADE + "30"))
                + flat(x - math.copysign(15, x), y, 6, height - y, STONE))
    return (wall(-527, 0) + wall(527, 264) + box(524, 250, 40, 18, STONE, 3) + box(0, height - 14, WIDTH + 20, 24, STONE, 0)
            + box(0, -10, WIDTH + 20, 22, STONE, 0))


def bathroom():
    return (flat(-408, FLOOR, 216, 196, "#9fd3dc") + paper("tiles", -408, FLOOR, 216, 196) + box(-408, FLOOR + 192, 216, 10, WHITE, 2)
            + poly([(-540, 0), (-316, 0), (-300, FLOOR), (-540, FLOOR)], "#c9d6ea", None)
            + each((28, 56), lambda y: flat(-424, y, 228, 2, "#ffffff80")) + oval(-400, 36, 56, 11, "#ffffff90", None))


def window(x, y, width, height, drape, arched=False):
    r = width / 2 if arched else 8
    stars = random.Random(x + y)
    view = (gradient("night", "#2c2a78", "#8a5cb4", "#f5a58c") + flat(x, y - 8, width + 16, height + 16, STONE, r + 6)
            + flat(x, y, width, height, "url(#night)", r)
            + each(range(5), lambda _: star(x + stars.uniform(-.32, .32) * width, y + stars.uniform(.45, .82) * height, 4, "#fff3c2")))
    if arched:
        view += (flat(x, y - 8, width + 16, height / 2 + 8, STONE) + flat(x, y, width, height / 2, "url(#dusk)")
                 + gradient("dusk", "#8a5cb4", "#f5a58c"))
    houses = int(width // 26)
    for i in range(houses):
        at, top = x - width / 2 + (i + .5) * width / houses, stars.randint(18, 46)
        view += flat(at, y, width / houses, top, "#3b2a70") + flat(at, y + top - 13, 6, 7, "#ffdf8e")
    view += flat(x, y, 5, height, STONE) + flat(x, y + height * .55, width, 5, STONE) + box(x, y - 14, width + 34, 12, STONE, 4)
    if arched:
        return view
    side = shape(f"M{-width / 2 - 20} {-height - 14}h46q-2 {height * .5} -32 {height * .68}l8 {height * .32 + 18}h-22Z", drape)
    return view + put(both(side) + box(0, height + 10, width + 56, 8, BRASS, 4), x, y)


def shelf(x, y, *things):
    return (each(range(len(things)), lambda i: icon(things[i], x + (i - (len(things) - 1) / 2) * 44, y + 6, 42))
            + box(x, y, 48 * len(things) + 8, 9, "#8f5644", 3))


def rug(x, y, width, colour):
    return (oval(x, y, width / 2, 21, colour, None)
            + f'<ellipse cx="{x}" cy="{-y}" rx="{width / 2 - 16}" ry="14" fill="none" '
              'stroke="#fff" stroke-opacity=".4" stroke-width="3" stroke-dasharray="9 7"/>')


def guest_room(palette, wallpaper, colour, things):
    return (walls(palette, wallpaper, LOW) + floor(palette) + bathroom() + glow(90, 250, 190, "#ffe9c8").replace(".75", ".3")
            + window(95, 222, 140, 128, colour) + shelf(-150, 318, *things)
            + rug(230, 44, 440, colour) + shell(LOW))


def gallery(palette):
    """The upper floor of a room that has two."""
    width = LANDING + WIDTH / 2
    return (floor(palette, STOREY, LANDING) + flat(LANDING - width / 2, STOREY - 50, width, 44, "url(#eaves)")
            + box(LANDING - width / 2, STOREY - 10, width + 8, 26, STONE, 4))


def suite(palette, wallpaper, colour, things):
    return (walls(palette, wallpaper, LOW + STOREY) + floor(palette) + bathroom() + window(370, 440, 190, 290, colour, arched=True)
            + gallery(palette) + shelf(-110, 270, *things)
            + window(-50, STOREY + 236, 130, 110, colour) + rug(-90, 44, 400, colour) + rug(-200, STOREY + 46, 520, colour)
            + kit("furniture/plant_palm", 215, 70, 0.46, "white") + shell(LOW + STOREY))


def spa():
    bamboo = each((-505, -486, 470, 490),
                  lambda x: box(x, FLOOR, 13, 330, "#7cb85c", 5)
                  + each(range(130, 400, 52), lambda y: flat(x, y + x % 23, 13, 4, "#4b8a4a")))
    lanterns = each((-170, 160),
                    lambda x: glow(x, 330, 70) + line(f"M{x}-410v60", "#583033", 3) + oval(x, 330, 26, 30, "#ffe3b0")
                    + each((298, 356), lambda y: box(x, y, 24, 7, "#8f5644", 2)))
    return (walls("teal", "waves", LOW) + floor("teal") + bamboo + lanterns + ball(-330, 290, 66, "#e9c89c")
            + ball(-330, 290, 56, "#d9f3ea", "inset") + icon("lotus", -330, 250, 84)
            + shelf(325, 290, "candle", "lotion-bottle", "soap", "sponge") + shell(LOW))


def gym():
    def mirror(y):
        return (box(-175, y, 620, 150, "#bdb7d6", 8) + flat(-175, y + 7, 606, 136, "#cdeaf8", 4)
                + each((-400, -170, 20),
                       lambda x: poly([(x, y + 7), (x + 40, y + 7), (x + 100, y + 143), (x + 60, y + 143)], "#ffffff60", None)))
    pennants = each(range(13),
                    lambda i: poly([(-490 + i * 50, 772), (-454 + i * 50, 772), (-472 + i * 50, 738)],
                                   ("#f04e55", "#ffd23f", "#3a9bf0", "#4cc26a")[i % 4], None))
    return (walls("sun", "bricks", LOW + STOREY) + floor("slate") + window(370, 440, 190, 290, None, arched=True) + gallery("slate")
            + mirror(172) + pennants
            + shelf(-300, STOREY + 290, "trophy", "sports-medal", "basketball", "boxing-glove") + icon("stopwatch", -100, STOREY + 280, 64)
            + shell(LOW + STOREY))


# ---- the lobby: its foot is the foot of the street, below which the road goes on ----

WALL, ROAD = 400, 158


def pillar(x):
    return (box(x, 350, 104, 24, STONE) + box(x, 372, 92, 300, "#f3dfd0", 4, "soft")
            + each((-27, -9, 9, 27), lambda at: flat(x + at, 388, 6, 268, "#c9a9a8", 3)) + box(x, 668, 108, 30, STONE)
            + flat(x, 662, 92, 6, BRASS))


def lobby_street():
    """All that lies before the wall."""
    tiles = ("".join(poly([((i + a) * 60 * (1 + (r + b) * .035), WALL - (r + b) * 30) for a, b in ((0, 0), (1, 0), (1, 1), (0, 1))],
                          "#b98a96", None) for r in range(4) for i in range(-10, 10) if (i + r) % 2))
    paving = (each(range(-600, 601, 120), lambda x: line(f"M{x}-250L{x * 1.25} 0", "#7f639470", 3))
              + each((60, 130, 194), lambda y: flat(0, y, WIDTH, 3, "#7f639470")))
    return (gradient("street", "#8f74a4", "#c3a8c8") + flat(0, 0, WIDTH, 260, "url(#street)") + paving
            + flat(0, -ROAD, WIDTH, ROAD, "#3d3263") + box(0, -14, WIDTH + 20, 20, "#e6d6e8", 0)
            + each(range(-440, 441, 220), lambda x: flat(x, -96, 120, 12, "#f4dca0", 6)) + flat(0, 280, WIDTH, 120, "#f6e3d3") + tiles
            + box(0, 262, WIDTH + 20, 22, STONE, 0) + box(0, 242, WIDTH + 20, 22, "#e6cfc6", 0)
            + poly([(-62, WALL), (62, WALL), (96, 6), (-96, 6)], BRASS, None)
            + poly([(-56, WALL), (56, WALL), (88, 6), (-88, 6)], CARPET, None)
            + each((262, 242), lambda y: flat(0, y, 136, 6, SHADE + "40")))


def lobby_wall():
    """With a hole for the staff door."""
    hole = f'<clipPath id="hole"><path clip-rule="evenodd" d="M-540-710H540V{-WALL}H-540ZM-461-600h106V{-WALL}h-106Z"/></clipPath>'
    wall = (gradient("wall", "#8d4a78", "#c4708a") + flat(0, WALL, WIDTH, 310, "url(#wall)") + paper("diamonds", 0, WALL, WIDTH, 310)
            + flat(0, WALL, WIDTH, 76, "#6d3a52") + box(0, WALL + 72, WIDTH, 9, BRASS, 0)
            + box(-408, WALL - 10, 126, 220, STONE))
    stairs = each(range(7),
                  lambda i: box(0, WALL + i * 20, 150 - i * 8, 21, STONE, 2) + flat(0, WALL + i * 20, 108 - i * 7, 21, CARPET)
                  + flat(0, WALL + i * 20, 108 - i * 7, 5, SHADE + "40"))
    arch = (shape(f"M-92 {-WALL}V-580a92 88 0 0 1 184 0V{-WALL}Z", STONE)
            + shape(f"M-78 {-WALL}V-580a78 75 0 0 1 156 0V{-WALL}Z", "#4a2850", "inset") + glow(0, 570, 76) + stairs)
    keys = (box(-250, 540, 130, 96, "#583033")
            + "".join(flat(-292 + i * 28, 548 + r * 42, 22, 36, "#8f5644", 3)
                      + icon("old-key", -292 + i * 28, 554 + r * 42, 22) * ((i + r) % 3 > 0) for i in range(4) for r in range(2)))
    return (hole + f'<g clip-path="url(#hole)">{wall}</g>' + arch + keys + window(440, 510, 100, 150, None, arched=True)
            + glow(290, 640, 80) + pillar(-140) + pillar(140)
            + each((-527, 527), lambda x: flat(x, 284, 26, 426, BRICK) + flat(x - math.copysign(15, x), 284, 6, 426, STONE)))


def awning():
    return (each(range(18), lambda i: shape(f"M{-540 + i * 60}-46h60v26a30 20 0 0 1-60 0Z", STONE if i % 2 else CARPET))
            + box(0, 40, WIDTH + 20, 20, STONE, 0))


def skyline():
    chance, houses = random.Random(7), ""
    for x in range(-500, 541, 90):
        height = chance.randint(130, 330)
        houses += (flat(x, 0, 84, height, "#553f8f", 4)
                   + "".join(flat(x + i, y, 12, 16, "#ffd98eb0", 2) for i in (-22, 0, 22) for y in range(30, height - 24, 36)
                             if chance.random() < 0.3))
    return houses


def save_all():
    def picture(name, *drawing, **more):
        save("hotel_rooms/" + name, *drawing, **more)

    rooms = (("cream", "stripes", "#d9605f", ("books", "alarm-clock", "potted-plant")),
             ("sage", "sprigs", "#e9a23b", ("radio", "tulip", "books")),
             ("rose", "dots", "#5a8fd0", ("teddy-bear", "candle", "bouquet")),
             ("sky", "waves", "#ee8a62", ("sailboat", "spiral-shell", "compass")),
             ("dusk", "stars", "#45b0a0", ("telescope", "crystal-ball", "books")),
             ("sun", "diamonds", "#7a5cc0", ("violin", "cactus", "mantelpiece-clock")))
    suites = (("plum", "diamonds", "#e0a440", ("amphora", "books", "crown")),
              ("teal", "stripes", "#d9506a", ("trophy", "globe-showing-americas", "books")),
              ("rose", "sprigs", "#3f9a86", ("bouquet", "gem-stone", "candle")))
    for number, room in enumerate(rooms, 1):
        picture(f"room_{number}", WIDTH, LOW, guest_room(*room))
    for number, room in enumerate(suites, 1):
        picture(f"plus_{number}", WIDTH, LOW + STOREY, suite(*room))
    picture("spa_1", WIDTH, LOW, spa())
    picture("gym_1", WIDTH, LOW + STOREY, gym())

    picture("lobby_street", WIDTH, WALL + ROAD, lobby_street(), below=ROAD)
    picture("lobby_wall", WIDTH, 430, put(lobby_wall(), y=-280))
    picture("lobby_pillar", 112, 312, put(pillar(0), y=-349))
    picture("lobby_awning", WIDTH, 60, awning())
    picture("lobby_desk", 200, 104, kit("furniture/reception", scale=0.33, palette="walnut"))
    picture("lobby_safe", 130, 150, shadow(124) + kit("furniture/safe", scale=0.56), below=8)
    picture("staff_door", 108, 200,
            box(0, 0, 108, 200, "#3f8f8a", 2) + ball(0, 140, 26, BRASS) + dot(0, 140, 20, "#cdeaf8") + box(0, 10, 92, 34, BRASS, 3)
            + box(38, 80, 7, 30, BRASS, 3))
    picture("garden_gate", 250, 210, shadow(240) + kit("hotel/gate") + both(kit("garden/bush", 88, -2, 0.34, "spring")), below=8)
    picture("service_car", 290, 216, put(shadow(270) + kit("hotel/food_truck"), y=-22), below=30)
    picture("skyline", WIDTH, 340, skyline())
    picture("sky", 8, 256, gradient("sky", "#1d1a52", "#2c2a78", "#4d3d98", "#9a62b4", "#f5a58c") + flat(0, 0, 8, 256, "url(#sky)"))
    chance = random.Random(3)
    picture("stars", 540, 500,
            each(range(26),
                 lambda _: star(chance.uniform(-260, 260), chance.uniform(10, 490), chance.uniform(3, 8),
                                "#fff3c2" + chance.choice(("70", "b0", "ff")))))
    picture("scaffold", 220, 380,
            both(box(-84, 0, 12, 376, "#c58350")) + line("M-84-130 84-250M84-10-84-130", "#a3683f", 8)
            + each((120, 250), lambda y: box(0, y, 216, 16, "#e8b582"))
            + icon("brick", -36, 262, 64) + icon("bucket", 40, 134, 56) + icon("construction", 0, 0, 96))
    picture("soil", WIDTH, 300,
            box(0, -24, WIDTH + 20, 24, "#8d74a0", 0)
            + each(range(22), lambda _: oval(chance.uniform(-520, 520), chance.uniform(-280, -50), chance.uniform(10, 24), 9, "#7d5044"))
            + icon("bone", -300, -170, 80) + icon("old-key", 260, -230, 70), below=300)

    picture("add", 72, 72, dot(0, 0, 35, "#ffffffd0") + ball(0, 0, 30, "#3db665") + line("M-13 0h26M0-13v26", "#fff", 8), below=36)
    for wish, thing in dict(toilet="toilet", washbasin="soap", bed="bed", table="fork-and-knife-with-plate", sofa="couch-and-lamp",
                            tub="bathtub", painting="framed-picture", lamp="light-bulb").items():
        picture("wants_" + wish, 104, 104, ball(0, 0, 50, "#ff962b") + dot(0, 0, 42, WHITE) + icon(thing, 0, -31, 62), below=52)
