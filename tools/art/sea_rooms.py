"""The hotel under the sea itself: glass cabins that hang below a pier, the sea bed, and all that swims between them."""
import random

import figures
from shapes import *
# last: its ring and around are meant
from sea_furniture import (BRASS, CORAL, SAND, STONE, SUITS, WATER, WEED, WHITE, around, barrel, branch, pearl, ring, rocks, scallop,
                           starfish, weed)

FIGURES = figures.OUT.parent / "hotel" / "sea" / "figures"
WIDTH, GAP = 1080, 70  # of open water above a cabin
FLOOR, GALLERY = 84, 340
STEEL, PLANK, RED = "#44507f", "#d9a56c", "#ec4a5b"


# ---- cabins ----

def hull(top, arch):
    return (f"M-470-10q-56 0-56-56V{arch - top}a{arch * 1.2:g} {arch} 0 0 "
            f"1 {arch * 1.2:g} {-arch}H{526 - arch * 1.2:g}a{arch * 1.2:g} {arch} 0 0 1 {arch * 1.2:g} {arch}V-66q0 56-56 56Z")


def deck(y, colour, x=0, width=WIDTH):
    return (flat(x, y, width, FLOOR, colour) + each((22, 46, 66), lambda up: flat(x, y + up, width, 2, SHADE + "22"))
            + flat(x, y + FLOOR - 14, width, 14, SHADE + "28"))


def panelling(y, colour, trim, x=0, width=WIDTH):
    """With a wave along its top."""
    left, count = x - width / 2, round(width / 60)
    return (shape(f"M{left} {-y - FLOOR}v-84" + "q15-18 30 0t30 0" * count + "v84Z", colour, None)
            + line(f"M{left} {-y - FLOOR - 84}" + "q15-18 30 0t30 0" * count, trim, 7)
            + each(range(count), lambda i: dot(left + 30 + i * 60, y + FLOOR + 30 + i % 2 * 18, 5 + i % 3 * 2, "#ffffff38")))


def gangway(x, y, paint):
    """The round tunnel by which people come in."""
    side = math.copysign(1, x)
    return (flat(x + side * 14, y + 14, 60, 236, "#d9f6ff70") + box(x + side * 16, y + 240, 64, 16, paint, 4)
            + box(x + side * 16, y + 2, 64, 16, paint, 4) + each((232, 0), lambda up: box(x - side * 12, y + up, 20, 32, BRASS, 6)))


def cabin(height, paint, tint, inside, arch=130, ribs=(-260, 0, 260), doors=((506, 0),)):
    """Its back is glass: the sea shows through."""
    top = height - GAP
    outline = hull(top, arch)
    chains = each((-330, 330),
                  lambda x: each(range(top - 60, height + 10, 20),
                                 lambda y: f'<rect x="{x - 7}" y="{-y - 24}" width="14" height="26" '
                                           f'rx="7" fill="none" stroke="{STEEL}" stroke-width="5"/>'))
    glass = (gradient("glass", tint + "38", tint + "78") + shape(outline, "url(#glass)", None)
             + each(ribs, lambda x: line(f"M{x * .9:g} {-top}Q{x * 1.08:g} {-top * .7:g} {x * 1.08:g} -150", paint + "b0", 7))
             + each((-400, 130),
                    lambda x: poly([(x, 170), (x + 46, 170), (x + 46 + top * .3, top), (x + top * .3, top)], "#ffffff1c", None)))
    openings = each(doors, lambda door: f"M{door[0] - 40} {-door[1] - 18}v-222h80v222Z")
    frame = line(outline, SHADE + "60", 24) + line(outline, paint, 19) + put(line(outline, "#ffffff58", 4), -2, 4)
    return (f'<clipPath id="in"><path d="{outline}"/></clipPath><clipPath id="out">'
            f'<path clip-rule="evenodd" d="M-540 0V{-height}H540V0Z{outline}"/></clipPath>'
            f'<clipPath id="shut"><path clip-rule="evenodd" d="M-560 10V{-height}H560V10Z{openings}"/></clipPath>'
            f'<g clip-path="url(#out)">{chains}</g><g clip-path="url(#in)">{glass}{inside}</g><g clip-path="url(#shut)">{frame}</g>'
            + each(doors, lambda door: gangway(*door, paint)) + each(range(-440, 441, 55), lambda x: dot(x, 10, 3.5, SHADE + "50"))
            + each((-330, 330), lambda x: ball(x, 10, 13, BRASS)))


def lights(y, colours=("#fff3c2", "#ffb9d0", "#b5f0e6")):
    """A string of them from wall to wall."""
    def sag(x):
        return y - 26 * math.sin((x + 420) % 280 / 280 * math.pi)
    return (line(f"M-420 {-y}" + "q140 52 280 0" * 3, STEEL, 2)
            + each(range(-385, 420, 70), lambda x: glow(x, sag(x) - 8, 24) + ball(x, sag(x) - 8, 7, colours[x // 70 % 3], None)))


def lifebelt(x, y, r=26):
    return (ring(x, y, r, WHITE, round(r * .55))
            + f'<circle cx="{x}" cy="{-y}" r="{r}" fill="none" stroke="{RED}" '
              f'stroke-width="{r * .55:.0f}" stroke-dasharray="{r * math.pi / 4:.1f}"/>')


def dormitory(paint, wall, floor):
    return cabin(510, paint, "#eafcff", panelling(0, wall, WHITE) + deck(0, floor) + lights(424) + lifebelt(-400, 250))


def suite():
    carpet = oval(40, 44, 300, 24, "#8a5cc8", None) + each(range(-220, 301, 40), lambda x: pearl(x, 44, 4))
    return (cabin(720, "#f7c95c", "#ffe9fb", panelling(0, "#6b4fb0", "#f7c95c") + deck(0, "#f3e3ee") + carpet, arch=330,
                  ribs=(-340, -120, 120, 340)) + scallop(0, 652, 52, "#ffc2d4", "#d9799f") + pearl(0, 660, 16))


def bath():
    tiles = ("".join(scallop(x + row % 2 * 22, 212 - row * 24, 23, ("#a8ecf0", "#7fdbe8", "#d5f8f8")[(x // 44 + row) % 3], "#00000000", 180)
                     for row in range(6) for x in range(-528, 529, 44)))
    pipes = (line("M-520-390H-150q24 0 24 24v160M300-440v40q0 24 24 24H520", "#d98a5a", 13)
             + each((-300, 420), lambda x: ring(x, 390 if x < 0 else 376, 15, RED, 6)))
    return cabin(510, WHITE, "#d0fff4",
                 pipes + flat(0, FLOOR, WIDTH, 130, "#7fdbe8") + tiles + box(0, 208, WIDTH, 10, WHITE, 0) + deck(0, "#c9d6ea"), ribs=())


def canteen():
    def balcony(x):
        return (panelling(GALLERY, "#54306e", BRASS, x * 1.06, 360) + deck(GALLERY, PLANK, x * 1.06, 360)
                + box(x * 1.06, GALLERY - 8, 376, 22, "#8f5644", 8)
                + line(f"M{x * 1.45:g} {110 - GALLERY}q0-96 {-x * .5:g}-104", "#8f5644", 10))
    lanterns = each((-120, 0, 120),
                    lambda x: line(f"M{x}-790v{50 + abs(x) / 4:g}", STEEL, 3) + glow(x, 716 - abs(x) / 4, 60)
                    + oval(x, 716 - abs(x) / 4, 24, 27, "#ff8a5c") + box(x, 738 - abs(x) / 4, 22, 7, BRASS, 2))
    return cabin(860, RED, "#fff0d8", panelling(0, "#54306e", BRASS) + deck(0, PLANK) + balcony(-345) + balcony(345) + lanterns, arch=170,
                 doors=((506, 0), (506, GALLERY), (-506, GALLERY)))


def dive_station():
    stripes = each(range(-540, 541, 60), lambda x: poly([(x, 150), (x + 30, 150), (x + 50, 174), (x + 20, 174)], "#2a233f", None))
    tanks = each((-470, -432), lambda x: box(x, 70, 32, 104, "#ffd23f", 15) + box(x, 172, 12, 16, STONE, 3) + flat(x, 130, 32, 8, STEEL))
    shafts = each((-220, 160),
                  lambda x: flat(x, FLOOR, 200, 400, "#d9f6ff38") + both_sides(x, 100, lambda at: flat(at, FLOOR, 5, 400, "#ffffff80")))
    inside = (flat(0, FLOOR, WIDTH, 70, STEEL) + flat(0, 150, WIDTH, 24, "#ffd23f") + stripes + shafts + deck(0, "#8b93b8") + tanks
              + icon("diving-mask", -30, 220, 70) + lifebelt(400, 270))
    return (cabin(540, "#ff962b", "#d9f6ff", inside, arch=90, ribs=())
            + each((-220, 160), lambda x: oval(x, 470, 112, 22, BRASS) + oval(x, 472, 96, 13, "#256cba", "inset")))


def both_sides(x, by, draw):
    return draw(x - by) + draw(x + by)


# ---- the lobby: a pier with a lighthouse, from which the lift goes down to a hall under water ----

SURFACE, PIER, BACK, HORIZON, LIFT = 452, 490, 770, 850, 130


def hall():
    """With a hole for the staff door."""
    hole = '<clipPath id="hole"><path clip-rule="evenodd" d="M-540 0V-400H540V0ZM-461-300h106v190h-106Z"/></clipPath>'
    inside = (panelling(30, "#2f8f9a", WHITE) + deck(30, PLANK) + flat(0, 0, WIDTH, 32, PLANK) + box(-408, 104, 126, 208, BRASS, 14)
              + lifebelt(-250, 250, 22) + kit("furniture/luggage_cart", -110, 104, .36))
    return hole + f'<g clip-path="url(#hole)">{cabin(330 + GAP, WHITE, "#eafcff", inside, arch=50, ribs=(), doors=((506, 14),))}</g>'


def shore():
    """The back of the pier, and all that stands on it."""
    planks = each(range(PIER + 70, BACK, 30),
                  lambda y: flat(0, y, WIDTH, 2, SHADE + "26")
                  + each(range(-520 + y * 37 % 170, 540, 230), lambda x: flat(x, y, 2, 30, SHADE + "26")))
    rail = (line(f"M-540 {-BACK - 50}" + "q60 30 120 0" * 9, "#ffe3bd", 5)
            + each(range(-540, 541, 120), lambda x: box(x, BACK - 6, 16, 66, "#8f5644", 5)))
    thatch = (shape("M-170 0Q-90-40 0-120Q90-40 170 0" + "l-17 14-17-14" * 10 + "Z", "#f0c674", "soft")
              + line("M0-112-80-6M0-112V-4M0-112 80-6", "#c9944a", 3) + starfish(0, 116, 20, CORAL.main))
    hut = (box(0, 0, 250, 200, "#35b9b0", 4) + each(range(-100, 101, 25), lambda x: flat(x, 0, 2, 200, SHADE + "20"))
           + both(box(-128, -14, 14, 214, "#8f5644", 4)) + lifebelt(76, 130, 20) + put(thatch, y=196))
    return (gradient("planks", "#c98d5c", "#e8b982") + flat(0, PIER + 60, WIDTH, BACK - PIER - 60, "url(#planks)") + planks + rail
            + palm(486, BACK - 10) + put(hut, -320, BACK - 10) + put(lighthouse(), LIFT, PIER + 70))


def palm(x, y):
    leaves = each((-10, 30, 75, 120, 160, 200),
                  lambda angle: put(shape("M0 0Q60-56 124 6Q60-14 0 0Z", "#3fa85f"), -30, 250, angle, scale="1 -1" if angle > 90 else 1))
    return put(line("M0 0q10-150-30-250", "#a3683f", 20) + leaves + ball(-40, 238, 12, "#6b4030") + ball(-18, 236, 12, "#6b4030"), x, y)


def lighthouse():
    tower = "M-128 0-84-440H84L128 0Z"
    return (f'<clipPath id="tower"><path d="{tower}"/></clipPath>' + shape(tower, WHITE, "soft") + '<g clip-path="url(#tower)">'
            + each((60, 200, 340), lambda y: flat(0, y, 260, 70, RED)) + flat(110, 0, 70, 440, SHADE + "20") + "</g>"
            + shape("M-104 0V-190a104 84 0 0 1 208 0V0Z", BRASS) + shape("M-94 0V-190a94 74 0 0 1 188 0V0Z", "#1f4f86", "inset")
            + line("M0-262V0", STONE, 4)
            + ball(0, 350, 62, BRASS, "soft") + dot(0, 350, 52, "#1f3f7a") + glow(0, 486, 120) + box(0, 450, 104, 66, "#fff3c2", 6)
            + each((-26, 26), lambda x: flat(x, 450, 5, 66, STEEL))
            + box(0, 436, 204, 16, STEEL, 6) + shape("M-70-514Q0-590 70-514Z", RED) + ball(0, 556, 9, BRASS))


def pier():
    """Its front, behind which the lift goes down."""
    piles = each((-500, -330, -20, 330, 500), lambda x: box(x, 384, 30, 120, "#6b4030", 6) + weed(x + 12, 384, 46, width=6))
    return (piles + flat(0, PIER, WIDTH, 72, "#e8b982") + each((PIER + 36, PIER + 70), lambda y: flat(0, y, WIDTH, 2, SHADE + "26"))
            + box(0, PIER - 22, WIDTH + 20, 26, "#8f5644", 0)
            + each((-130, 400), lambda x: lifebelt(x, PIER - 14, 17)))


def lift():
    return (shape("M-86 20V-170a86 62 0 0 1 172 0V20Z", "#d9f6ffb8", None) + line("M-86 20V-170a86 62 0 0 1 172 0V20", BRASS, 8)
            + line("M-84-80H84", BRASS, 4) + glow(0, 200, 44) + ball(0, 214, 10, "#fff3c2")
            + oval(0, -4, 92, 30, "#c98a2c") + oval(0, 2, 88, 28, RED))


def tube():
    return (flat(0, 0, 196, 150, "#ffffff30") + flat(-60, 0, 16, 150, "#ffffff50") + both(flat(-98, 0, 6, 150, WHITE))
            + box(0, 0, 220, 22, BRASS, 8))


def submarine():
    return kit("sea/submarine", scale=.5)


def sea_bed():
    chance = random.Random(5)
    wreck = (line("M10-60 50-300M-30-230l150 26", "#6b4030", 12)
             + shape("M-24-224l136 24q-30 40-6 90l-34-22-20 24-26-34-40 14q14-50-10-96Z", "#e8dcc8")
             + shape("M-190-150l60 10 8 36 250 30 70-44q-10 110-80 124H-130q-50-40-60-156Z", "#8f5644", "soft")
             + line("M-166-84 160-46", BRASS, 7)
             + each((-90, -20, 50), lambda x: ball(x, 44 - x / 9, 14, BRASS) + dot(x, 44 - x / 9, 8, "#123761")))
    return (put(kit("sea/reef", scale=1), y=150, opacity=.55) + kit("sea/column", 420, 170, .7) + put(wreck, -220, 190, 6)
            + gradient("sand", SAND, "#c9a070")
            + shape("M-540-210q140-40 300-6t340-6 440 0V0H-540Z", "url(#sand)", None)
            + each((-330, 330), lambda x: line(f"M{x}-620V-250", STEEL, 5)) + each((-330, 330), lambda x: put(anchor(), x, 170))
            + kit("sea/rock", 130, 150, .6) + branch(60, 160, 170, seed=3) + branch(500, 120, 150, "#b78cf5", "#7a55c8", seed=4)
            + branch(-480, 110, 140, CORAL.trim, "#e0913a", seed=5) + barrel(-60, 130, 50, 60, SUITS["golden"])
            + each(range(9), lambda i: (starfish if i % 2 else lambda x, y, r: scallop(x, y, r, "#ffc2d4", "#d9799f"))(
                -440 + i * 110 + chance.uniform(-30, 30), chance.uniform(30, 110), 17)))


def anchor():
    return ring(0, 96, 11, STEEL, 7) + line("M0-84V0M-22-66h44M-44-30q8 30 44 30t44-30", STEEL, 11)


REEFS = [(CORAL.main, CORAL.dark), ("#ffd166", "#e0913a"), ("#b78cf5", "#7a55c8"), ("#7fe0c0", "#35a58f"), ("#ff9fd0", "#c85a9c")]


def reef(number):
    """A ledge that juts out from the left."""
    fill, dark = REEFS[number]
    return (weed(-20, 70, 220, width=13) + weed(14, 60, 150, "#2f9a78", 11)
            + branch(-70, 70, 190 + number * 8, fill, dark, -12, seed=number)
            + branch(60, 50, 110, *REEFS[number - 2], -20, seed=number + 5)
            + "".join(oval(x, y, r, r * .72, "#5a78b0", "soft") for x, y, r in ((-110, 52, 70), (-30, 44, 50), (34, 38, 38), (80, 36, 24)))
            + starfish(-50, 44, 15))


# ---- fish: they look to the right, and their tails join them at the origin ----

def eye(x, y, r=5):
    return dot(x, y, r, "#fff") + dot(x + r * .25, y, r * .55, SHADE)


def fin(size, fill):
    return shape(f"M4 0Q{-size * .5:g} {-size * .2:g} {-size} {-size * .7:g}Q{-size * .6:g} "
                 f"0 {-size} {size * .7:g}Q{-size * .5:g} {size * .2:g} 4 0Z", fill)


def banded(length, height, fill, band, count):
    outline = f"M0 0Q{length * .45:g} {-height} {length} 0Q{length * .45:g} {height} 0 0Z"
    bands = each(range(count), lambda i: flat(length * (.2 + .5 * i / max(1, count - 1)), -height, length / 10, height * 2, band))
    return (poly([(length * .25, height * .3), (length * .3, height * .66), (length * .62, height * .36)], band)
            + f'<clipPath id="skin"><path d="{outline}"/></clipPath>' + shape(outline, fill)
            + f'<g clip-path="url(#skin)">{bands}</g>' + eye(length * .82, height * .06, 4))


# name: length, height, body, tail
FISH = dict(
    clown=(54, 56, banded(52, 34, "#ff8a3c", WHITE, 3), fin(17, "#ff8a3c")),
    sardine=(54, 36, banded(52, 20, "#fff0a0", "#ffd23f", 0), fin(14, "#ffd23f")),
    butterfly=(68, 92, banded(66, 64, "#ffd23f", "#3a2c6a", 2), fin(20, WHITE)),
    angel=(68, 92, banded(66, 60, "#ff8fc0", "#8a5cc8", 4), fin(24, "#8a5cc8")),
    jelly=(48, 76, shape("M0-34q44 0 44 34T0 34q10-34 0-68Z", "#ffc2ecd0") + eye(26, 10, 4) + eye(26, -10, 4),
           each((-20, -7, 7, 20), lambda y: line(f"M4 {y}q-10-10-20 0t-20 0-16 0", "#ffc2ecb0", 4))),
    turtle=(124, 84,
            oval(102, 4, 20, 15, "#9fd87a") + eye(109, 9, 4) + shape("M0 8q6-46 46-46t44 46Z", "#3f9a66")
            + line("M22-22l10 16h26l10-16M32-6 26 8M58-6l6 14", "#2a6f50", 3) + box(45, -14, 94, 9, "#f0dc9e", 4)
            + shape("M74 10q0 24-34 30q8-16 12-30Z", "#9fd87a"), shape("M14 6q-14 22-40 16q14-8 22-20Z", "#9fd87a")),
    puffer=(88, 96,
            around(14, lambda _: poly([(30, -6), (30, 6), (45, 0)], "#e0913a", None), 40) + ball(40, 0, 35, "#ffd98a")
            + shape("M8 12q32 12 64 0q-10 23-32 23T8 12Z", WHITE, None) + eye(58, 9, 8) + oval(74, -4, 5, 4, RED), fin(20, "#e0913a")),
    ray=(124, 120,
         shape("M0 0q30-8 40-56q44 22 80 50v12Q84 34 40 56Q30 8 0 0Z", "#7a86d8", "soft")
         + each(((56, 18), (62, -16), (44, 0), (78, 2)), lambda at: dot(*at, 4, "#cfd6ff")) + eye(100, 9, 4) + eye(100, -9, 4),
         line("M4 0q-30-10-60 2", "#7a86d8", 4)),
    angler=(132, 130,
            oval(46, 0, 48, 38, "#6a4f9c") + shape("M94 2 54 10q14 24 34 12Z", SHADE, None) + line("M62 10l5 8 5-10 6 9 5-11 5 8", WHITE, 2)
            + eye(68, 16, 8) + line("M56-36q30-30 54-4", "#6a4f9c", 4) + glow(110, 36, 22, "#c8ffb0") + dot(110, 36, 7, "#eaffd0"),
            fin(30, "#8a6cc0")),
    marlin=(214, 110, shape("M40-14q20-46 76-4Z", "#2f5fc4") + banded(160, 44, "#8fb8f0", "#5f8fe0", 0) + line("M156 0h54", "#8fb8f0", 5),
            fin(44, "#2f5fc4")),
    whale=(330, 190,
           shape("M0 0q90-10 150-64q170-50 176 60q0 80-150 76Q60 66 0 0Z", "#5f7fc8", "soft")
           + shape("M100 52q120-6 222-30q-20 52-146 50q-44-2-76-20Z", "#dfe8ff", None) + eye(250, 0, 8)
           + shape("M190 40q-10 44-56 50q10-30 20-52Z", "#4a66b0"), fin(58, "#5f7fc8")),
)
# by floor
SHOALS = [("clown", "sardine"), ("butterfly", "angel"), ("jelly",), ("turtle",), ("puffer",), ("ray",), ("angler",), ("marlin",),
          ("whale",)]
FAR = [0.1, 0.3, 0.55, 0.45]


def shoals():
    """One figure for all: an animation says which fish it is. Those of a floor are numbered, the near ones first; the top
    floor's are by turns near and far."""
    entries, animations = [], {}
    for floor, kinds in enumerate(SHOALS, 1):
        looks = ([(kind, far) for kind in kinds for far in (False, True)] if floor == 1 else [(kind, False) for kind in kinds]
                 + [(kinds[0], True)])
        for number, (kind, far) in enumerate(looks, 1):
            name, length = f"hy{floor:02}_{number}", FISH[kind][0]
            beat = round(.4 + length / 160, 2)
            entries += [dict(slot=part, key=name, attachment=dict(picture=f"hotel_sea/{kind}_{part}", **(dict(color=FAR) if far else {})))
                        for part in ("tail", "body")]
            animations[name] = dict(slots=[f"tail 0:{name}", f"body 0:{name}"],
                                    bones=[f"body.x 0:{-length // 2}", f"body.y 0:-4 {beat:g}:4 {2 * beat:g}:-4",
                                           f"body.angle 0:{38 if kind == 'jelly' else 0}",
                                           "tail.scaleX " + " ".join(f"{i * beat / 2:g}:{-.4 * (i % 2):g}" for i in range(5))])
    return dict(width=120, height=80, bones=[dict(name="body"), dict(name="tail", parent="body")],
                slots=[dict(name="tail"), dict(name="body")], skins=[dict(entries=entries)], animations=animations)


def afloat(picture, animations, *bones):
    return dict(width=200, height=240, bones=[dict(name="body"), *bones], slots=[dict(name="body", attachment="body")],
                skins=[dict(entries=[dict(slot="body", attachment=picture)])], animations=animations)


def bubble(r):
    return (dot(0, 0, r - 1, "#ffffff28") + ring(0, 0, r - 2, "#ffffffa0", round(1.5 + r / 50, 1))
            + line(f"M{-r * .68:.0f} {-r * .25:.0f}A{r * .72:.0f} {r * .72:.0f} 0 0 1 {-r * .25:.0f} {-r * .68:.0f}", "#ffffffd0",
                   round(2 + r / 20)))


def air_tanks():
    return (both(box(-25, 6, 46, 92, "#ffc933", 20) + box(-25, 94, 14, 14, STEEL, 3) + flat(-36, 52, 6, 30, "#fff3c2", 3))
            + box(0, 30, 102, 14, "#33389c", 4) + line("M-25-108H25", STEEL, 8)
            + ball(0, 110, 15, RED) + dot(0, 110, 10, WHITE) + line("M0-110l5-5", SHADE, 3))


def giant_bubble():
    return (dot(0, 64, 60, "#8fdcf7") + ring(0, 64, 58, "#3fa0e0", 5) + put(bubble(54), y=64)
            + icon("smiling-face-with-smiling-eyes", 0, 26, 62))


def back_brush():
    bristles = each(range(26, 67, 8), lambda x: line(f"M{x} 0V26", "#3fb6e8", 6))
    return (put(bristles + box(-22, -6, 96, 14, "#dfb067", 7) + box(46, -8, 56, 20, "#c98a45", 10) + dot(-61, 1, 3.5, "#6b4030"), 0, 66, 45)
            + each(((-4, 112, 11), (-24, 96, 7)), lambda at: ball(*at, WATER)))


def sea_lane():
    """What passes behind the delivery submarine; its ends meet."""
    return (gradient("lane", "#4cc6eb", "#256cba") + flat(0, 0, 800, 520, "url(#lane)")
            + each((-260, 20, 250), lambda x: poly([(x, 520), (x + 70, 520), (x - 10, 60), (x - 110, 60)], "#ffffff18", None))
            + shape("M-400-70q100-40 200 0t200 0 200 0 200 0V0H-400Z", SAND, None) + branch(-280, 60, 130, seed=2)
            + branch(120, 60, 100, *REEFS[2], seed=3) + weed(-120, 50, 170) + weed(300, 50, 130) + put(rocks(110), 230, 30)
            + "".join(put(bubble(r), x, y) for x, y, r in ((-200, 400, 14), (60, 450, 9), (280, 360, 12), (-330, 280, 8))))


def save_all():
    for number, colours in enumerate((("#ffc94a", "#3563b8", "#f6dfb0"), ("#ff8fa8", "#8a6cd0", "#f3e0d0"),
                                      ("#7fe0b0", "#2f8f9a", "#e8c48e")), 1):
        save(f"hotel_rooms/sea_guest_{number}", WIDTH, 510, dormitory(*colours))
    for name, height, drawing in (("vip", 720, suite()), ("bath", 510, bath()), ("canteen", 860, canteen()),
                                  ("diver", 540, dive_station())):
        save(f"hotel_rooms/sea_{name}_1", WIDTH, height, drawing)

    def picture(name, *drawing, **more):
        save("hotel_sea/" + name, *drawing, **more)

    picture("hall", WIDTH, 400, hall())
    picture("shore", WIDTH, 620, put(shore(), y=-PIER - 60))
    picture("pier", WIDTH, 180, put(pier(), y=-382))
    picture("lift", 192, 276, lift(), below=36)
    picture("tube", 224, 150, tube())
    picture("staff_door", 108, 196,
            box(0, 0, 108, 196, STEEL, 10) + ball(0, 140, 26, BRASS) + dot(0, 140, 20, WATER) + ring(0, 70, 20, RED, 6)
            + line("M-20-70h40M0-90v40", RED, 4))
    picture("desk", 220, 96,
            box(0, 0, 196, 76, "#dfb067") + each(range(-84, 85, 21), lambda x: flat(x, 2, 3, 72, "#a3713f"))
            + box(0, 72, 216, 14, CORAL.main, 7) + scallop(0, 22, 26, WHITE, CORAL.main))
    picture("waves", 120, 40, shape("M-60-24q30-22 60 0t60 0V0H-60Z", "#6fd8f2", None) + line("M-60-24q30-22 60 0t60 0", "#ffffffd0", 5))
    picture("island", 300, 130, shape("M-146 0q60-50 146-44T146 0Z", "#8fd0c0", None) + put(palm(0, 0), 10, 38, scale=.28))
    picture("submarine", 290, 176, submarine())
    picture("sea_bed", WIDTH, 620, sea_bed())
    picture("lane", 800, 520, sea_lane())
    for number in range(len(REEFS)):
        picture(f"reef_{number}", 280, 310, reef(number))
    for name, r in dict(bubble_small=10, bubble_large=17, helmet=62, bubble_guest=128).items():
        picture(name, 2 * r, 2 * r, bubble(r), below=r)
    for item in (air_tanks, giant_bubble, back_brush):
        picture(item.__name__, 128, 128, item())
    picture("plankton", 48, 48, glow(0, 0, 24, "#b0ffe8") + dot(0, 0, 4, "#eafff8"), below=24)
    for name, (length, height, body, tail) in FISH.items():
        picture(name + "_body", 2 * length, height, body, below=height / 2)
        picture(name + "_tail", 124, 88, tail, below=44)

    figures.save("fish", shoals(), FIGURES)
    bobbing = ["body.y 0:0 0.7:10 1.4:0", "body.angle 0:3 0.7:-3 1.4:3"]
    for number, suit in enumerate(SUITS, 1):
        figures.save("seahorse_" + suit,
                     afloat(dict(picture=f"hotel_furniture/Sea_Mount_{number}_steed"), dict(idle=dict(bones=bobbing)),
                            dict(name="saddle", parent="body", at=[52, 66])), FIGURES)
    figures.save("submarine",
                 afloat(dict(picture="sea/submarine", size=(440, 259)),
                        dict(animation=dict(bones=bobbing), tingzhu=dict(bones=["body.y 0:0 1.5:8 3:0"]))), FIGURES)
