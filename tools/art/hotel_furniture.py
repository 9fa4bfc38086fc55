"""The furniture of the standard hotel, content/art/hotel_furniture: one function for each kind, with a shape for each suit.
Within a kind, seats and mattresses lie at the same place, so that guests fit them all."""
from collections import namedtuple

from shapes import *

Suit = namedtuple("Suit", "wood light dark cloth soft trim")
SUITS = dict(
    fg=Suit("#8f5644", "#b9795a", "#583033", "#cf4a5e", "#f7a9a4", "#ffc95c"),  # vintage
    xy=Suit("#dfb067", "#f6d796", "#a3713f", "#35b98f", "#a6ecc9", "#ff7d66"),  # tropical
    aj=Suit("#f2b93f", "#ffe08a", "#b9782a", "#2f5fc4", "#fff1d2", "#35c2bb"),  # Egyptian
    xk=Suit("#3d3a8c", "#6a63c9", "#27235c", "#7458d6", "#c5b6fb", "#ffe27a"),  # starry
    bj=Suit("#e9c89c", "#fae6c8", "#b8906a", "#7fa3c4", "#f4f2f8", "#f0a04b"),  # Nordic
    lg=Suit("#f04e55", "#ffd23f", "#2f7fe0", "#3a9bf0", "#a9dcff", "#4cc26a"),  # playroom
)
WHITE, WATER, LEAF, BULB = "#f8f5fd", "#9fdcf5", "#3fa85f", "#fff3c2"


def leaf(x, y, angle, length=50, fill=LEAF):
    return put(shape(f"M0 0Q{length * .5} {-length * .42} {length} 0Q{length * .5} {length * .16} 0 0Z", fill), x, y, angle)


def fronds(x, y, length=46):
    return each((-15, 25, 65, 115, 155, 195), lambda angle: leaf(x, y, angle, length))


def bamboo(x, y, height, s, width=12):
    return box(x, y, width, height, s.wood, 5) + each(range(y + 16, y + height - 6, 24), lambda at: flat(x, at, width, 3, s.dark))


def brick(x, y, width, fill, height=24):
    studs = max(1, round(width / 26))
    return (each(range(studs), lambda i: box(x - width / 2 + (i + .5) * width / studs, y + height - 3, 13, 9, fill, 3))
            + box(x, y, width, height, fill, 4))


def tower(x, count, width, s, first=0):
    return each(range(count), lambda i: brick(x, i * 24, width, (s.wood, s.light, s.dark, s.trim)[(i + first) % 4]))


def moon(x, y, r, fill):
    return put(shape(f"M{r * .35} {-r * .94}A{r} {r} 0 1 0 {r * .94} {r * .35}A{r * .78} {r * .78} 0 0 1 {r * .35} {-r * .94}Z", fill), x,
               y)


def fan(x, y, r, *fills, angles=range(15, 166, 25)):
    """Feathers, or the ribs of a shell."""
    return "".join(put(oval(r / 2, 0, r / 2, r / 5.2, fills[i % len(fills)]), x, y, angle) for i, angle in enumerate(angles))


def motif(suit, x, y, s):
    """What is printed on its cloth."""
    return dict(fg=dot(x, y, 6, s.soft) + dot(x, y, 2.5, s.cloth), xy=leaf(x - 9, y - 5, 35, 22, s.soft),
                aj=poly([(x - 8, y - 6), (x + 8, y - 6), (x, y + 8)], s.light, None),
                xk=star(x, y, 8, s.trim), bj=line(f"M{x - 5} {-y - 5}l10 10m0-10l-10 10", s.soft, 3),
                lg=dot(x, y, 7, (s.light, s.wood, WHITE)[int(x + y) % 3]))[suit]


def printed(suit, s, xs, ys):
    return "".join(motif(suit, x + (8 if row % 2 else -4), y, s) for row, y in enumerate(ys) for x in xs)


# ---- beds: the head is on the left, the mattress's top at 62 ----

def bed(suit, s):
    frame = box(0, 20, 232, 24, s.wood)
    behind, before = dict(
        fg=(each((-114, 114), lambda x: box(x, 0, 14, 196, s.wood) + ball(x, 204, 9, s.trim))
            + shape("M-108-190h50Q-62-120-108-92Z", s.cloth),
            frame + box(0, 178, 244, 16, s.dark) + each(range(-96, 97, 32), lambda x: shape(f"M{x - 16}-180a16 15 0 0 0 32 0Z", s.cloth))),
        xy=(bamboo(-110, 0, 168, s, 16) + fronds(-104, 166, 52) + ball(-114, 156, 9, s.dark) + ball(-98, 154, 9, s.dark)
            + bamboo(112, 0, 84, s),
            each((18, 31), lambda y: box(0, y, 236, 13, s.wood)) + each(range(-84, 100, 42), lambda x: flat(x, 18, 3, 26, s.dark))
            + icon("hibiscus", 112, 74, 32)),
        aj=(fan(-92, 60, 92, s.cloth, s.trim, s.wood, angles=range(50, 131, 16)) + line("M112-40q26-30 4-58q-10-14 4-24", s.wood, 9),
            each((-100, 98), lambda x: shape(f"M{x - 10}-26h22q-12 14 2 26h-26q8-12 2-26Z", s.dark)) + frame
            + each(range(-96, 97, 24), lambda x: flat(x, 27, 12, 10, s.trim if x % 48 else s.cloth, 2))),
        xk=(moon(-64, 112, 74, s.trim) + line("M-42-180v34", s.soft, 2) + star(-42, 138, 13, WHITE, "fine"),
            each((-96, -52, -4, 46, 96), lambda x: oval(x, 24 + x % 3 * 2, 33, 24, s.soft, "soft"))),
        bj=(each((-1, 1), lambda side: line(f"M{side * 114} -4V-118L0-186", s.dark, 11) + line(f"M{side * 114} -5V-119L0-187", s.wood, 8))
            + line("M-70-144Q0-112 70-144", s.dark, 2)
            + each((-48, -16, 16, 48),
                   lambda x: poly([(x - 9, 131 + abs(x) / 9), (x + 9, 131 + abs(x) / 9), (x, 111 + abs(x) / 9)],
                                  s.trim if abs(x) > 20 else s.cloth, None)), frame),
        lg=(tower(-106, 6, 40, s) + poly([(-130, 146), (-82, 146), (-106, 190)], s.wood) + line("M-106-188v-20", s.dark, 3)
            + poly([(-105, 208), (-82, 201), (-105, 194)], s.light, None),
            each(range(4), lambda i: brick(-66 + i * 46, 12, 46, (s.light, s.trim, s.wood, s.dark)[i], 28)) + tower(110, 3, 32, s, 2)),
    )[suit]
    return shadow(256) + behind + box(2, 38, 214, 26, WHITE, 11) + box(-72, 58, 58, 24, "#ffffff", 12) + before


def cover(suit, s, sleeper=False):
    top = "M-38-38V-96q0-18 20-20q56-6 78 8q18-6 32 2q16 10 16 44v24Z" if sleeper else "M-38-38V-62q0-10 12-10H88q20 0 20 20v14Z"
    return (shape(top, s.cloth) + printed(suit, s, range(4, 91, 28), (56, 88) if sleeper else (54,))
            + box(-28, 37, 24, 78 if sleeper else 37, s.soft, 9))


def turned_down(s):
    return box(36, 36, 146, 14, s.soft)


# ---- tables: a seat on each side at 82, 44 high ----

def table(suit, s):
    chair, middle, thing = dict(
        fg=(line("M-104-2V-96", s.wood, 8) + oval(-103, 88, 9, 26, s.cloth) + line("M-66-2q-6-18 0-36", s.wood, 7)
            + box(-84, 34, 50, 13, s.cloth),
            shape("M-28 0q22-8 22-26v-40h12v40q0 18 22 26Z", s.dark)
            + shape("M-54-80H54l4 26q-10 10-19 0q-10 10-20 0q-9 10-19 0q-10 10-19 0q-10 10-20 0q-9 10-19 0Z", WHITE), "teapot"),
        xy=(box(-84, 0, 42, 42, s.dark, 9) + oval(-84, 42, 22, 6, s.light) + line("M-105-14l10-10 11 10 10-10 11 10", s.trim, 3),
            bamboo(0, 0, 176, s, 9) + shape("M-78-150Q0-216 78-150l-14-4-10 10-14-8-12 10-14-8-14 8-14-8-14 8-12-10-14 8-10-10Z", s.wood)
            + box(0, 68, 108, 12, s.light), "tropical-drink"),
        aj=(line("M-102-3l38-34M-64-3l-38-34", s.wood, 7) + shape("M-110-48q26 14 52 0v12q-26 10-52 0Z", s.cloth),
            both(shape("M-46 0q-6-26 6-42q-8-8-6-16l-1-14 9 7h8l9-7-1 14q2 8-6 16q10 18 6 42Z", "#453d5c") + dot(-39, 56, 2, s.trim)
                 + dot(-29, 56, 2, s.trim) + flat(-34, 40, 15, 4, s.wood))
            + box(0, 68, 112, 13, s.wood, 3) + flat(0, 72, 100, 4, s.trim), "amphora"),
        xk=(oval(-84, 3, 18, 4, s.light) + box(-84, 0, 6, 30, s.light, 2)
            + shape("M-100-96q-22 30-8 56q8 12 26 12q22 0 26-18h-34q-12-14-10-50Z", s.cloth),
            shape("M-26 0-6-36H6L26 0Z", s.light) + shape("M-38-76a38 40 0 0 0 76 0Z", s.trim) + oval(0, 76, 58, 8, s.soft),
            "ringed-planet"),
        bj=(line("M-104-2l8-38M-64-2l-8-38", s.dark, 5) + shape("M-108-90q8-4 10 6l6 36h30q6 12-6 13h-28q-12 0-14-14Z", s.soft),
            both(line("M-44-2l12-68", s.dark, 7)) + box(0, 68, 112, 12, s.wood), "potted-plant"),
        lg=(brick(-84, 0, 46, s.dark, 20) + brick(-84, 20, 46, s.light, 20),
            box(0, 0, 28, 60, "#fff1dc", 12) + shape("M-56-56q0-28 30-28h52q30 0 30 28Z", s.wood)
            + each((-34, -8, 20, 40), lambda x: dot(x, 68 + x % 5, 5, WHITE)), "shortcake"),
    )[suit]
    return shadow(226) + both(chair) + middle + icon(thing, 22 if suit == "xy" else 0, 77, 42)


# ---- sofas: the seat is 46 high ----

def sofa(suit, s):
    seat = box(0, 26, 176, 24, s.soft, 11)
    return shadow(236) + dict(
        fg=both(box(-88, 0, 14, 18, s.dark)) + shape("M-96-30V-92q30-4 46-20q50-30 100 0q16 16 46 20v62Z", s.wood)
        + shape("M-88-30V-86q28-4 44-19q44-26 88 0q16 15 44 19v56Z", s.cloth, "soft")
        + each((-54, -18, 18, 54), lambda x: dot(x, 92 - abs(x) / 4, 3.5, s.trim)) + box(0, 12, 200, 22, s.cloth) + seat
        + both(box(-98, 12, 26, 54, s.cloth, 10) + ball(-100, 66, 17, s.cloth) + dot(-100, 66, 5, s.trim)),
        xy=both(bamboo(-104, 0, 160, s)) + box(0, 148, 230, 12, s.wood)
        + both(leaf(-104, 158, 30, 50) + leaf(-104, 158, 75, 34) + line("M-84-150V-44", s.dark, 3))
        + shape("M-88-96q88 26 176 0v46q-4 30-34 30H-54q-30 0-34-30Z", s.cloth, "soft") + printed(suit, s, range(-56, 70, 38), (68,)) + seat
        + put(box(0, 0, 38, 36, s.trim, 10), -58, 46, 12),
        aj=both(fan(-8, 76, 96, s.cloth, s.trim, angles=range(178, 135, -14))) + box(0, 30, 150, 62, s.cloth, 8)
        + ball(0, 104, 22, "#e8554d") + box(0, 12, 204, 22, s.wood, 3) + seat
        + both(shape("M-112 0l6-62-8-18h34l-8 18 6 62Z", s.wood) + flat(-97, 54, 20, 6, s.trim)),
        xk=star(0, 88, 66, s.trim, "soft") + each((-62, 62), lambda x: ball(x, 62, 38, s.cloth, "soft"))
        + oval(0, 30, 108, 28, s.cloth, "soft") + seat + both(ball(-96, 40, 22, s.light))
        + star(-66, 76, 8, WHITE) + star(72, 72, 6, WHITE),
        bj=both(line("M-92-2l8-22", s.dark, 7)) + each((-43, 43), lambda x: box(x, 42, 84, 56, s.cloth, 12, "soft"))
        + box(0, 18, 204, 12, s.wood) + box(0, 28, 180, 22, s.cloth, 9)
        + both(line("M-100-24v-42h14", s.wood, 9)) + box(52, 22, 42, 79, s.soft, 5)
        + each((34, 56, 78), lambda y: flat(52, y, 42, 4, s.trim)),
        lg=both(ball(-36, 128, 15, "#c98a55")) + oval(0, 96, 48, 42, "#c98a55", "soft") + oval(0, 86, 18, 13, "#ffe6c4")
        + both(dot(-18, 106, 4, SHADE)) + dot(0, 91, 5, SHADE)
        + box(0, 0, 180, 32, s.wood) + seat + tower(-100, 3, 30, s, 1) + tower(100, 3, 30, s, 2),
    )[suit]


# ---- on the wall: these hang by their middle ----

def painting(suit, s):
    return dict(
        fg=oval(0, 0, 48, 58, s.trim, "soft") + oval(0, 0, 37, 47, "#3f5a58", "inset")
        + shape("M-26 34q2-26 26-26t26 26q-26 24-52 0Z", s.cloth, None) + ball(0, 30, 11, "#b5aec6") + oval(0, 8, 16, 19, "#ffd9b8")
        + both(dot(-6, 10, 2.2, SHADE)) + line("M-4 1q4 3 8 0", s.cloth, 2) + ball(0, 58, 8, s.trim),
        xy=gradient("dusk", "#ff8f78", "#ffe08a") + flat(0, -40, 136, 80, "url(#dusk)") + dot(14, -8, 22, BULB)
        + flat(0, -40, 136, 28, "#2fa6c4") + icon("palm-tree", -38, -32, 62)
        + both(bamboo(-68, -52, 104, s, 10)) + each((-46, 36), lambda y: box(0, y, 160, 10, s.wood, 5)),
        aj=flat(0, -44, 132, 88, "#f7e2b0") + both(box(-68, -52, 14, 104, s.dark, 7)) + dot(38, 22, 11, "#e8554d")
        + poly([(-52, -28), (22, -28), (-15, 28)], s.wood) + poly([(6, -28), (54, -28), (30, 4)], s.dark)
        + each(range(-50, 51, 20), lambda x: flat(x, -40, 12, 6, s.cloth)),
        xk=ball(0, 0, 56, s.light, "soft") + ball(0, 0, 45, s.dark, "inset") + line("M-28 14l16-12 18 6 10-24 16 4", s.soft, 2)
        + "".join(star(x, y, 6, s.trim) for x, y in ((-28, -14), (-12, -2), (6, -8), (16, 16), (32, 12))) + moon(-16, 24, 11, WHITE),
        bj=box(-30, -50, 82, 100, s.wood, 3) + flat(-30, -43, 68, 86, "#dcebf7") + poly([(-64, -20), (4, -20), (-24, 28)], s.cloth, None)
        + flat(-30, -43, 68, 24, WHITE) + icon("fox", -34, -40, 38)
        + box(46, -26, 52, 60, s.wood, 3) + flat(46, -20, 40, 48, WHITE) + icon("snowflake", 46, -12, 32),
        lg=put(box(0, -44, 124, 88, WHITE, 2) + line("M-30 28V2h46v26M16 2l12-22 16 6M-30 2q-14 0-16 14M-18 4v22M4 4v22", s.wood, 5)
               + dot(-40, 26, 10, s.light) + line("M-54 34q54-8 108 0", s.trim, 5)
               + both(ball(-52, 38, 6, s.dark)), angle=-5),
    )[suit]


def wall_lamp(suit, s):
    return glow(0, 8, 50) + dict(
        fg=oval(0, -24, 10, 18, s.wood) + line("M0 24V0", s.trim, 6) + shape("M-26-2-14-38h28L26-2Z", s.soft)
        + each(range(-24, 25, 8), lambda x: dot(x, 0, 3.5, s.trim)),
        xy=each((55, 90, 125), lambda angle: leaf(0, 16, angle, 30)) + oval(0, -6, 21, 28, "#ffd65e")
        + line("M-16-8l28 30M-6-20l24 26M16-8l-28 30M6-20l-24 26", "#e9a23b", 2),
        aj=box(0, -32, 56, 8, s.cloth, 2) + shape("M-22 8q20-14 36 0l22-12q-6 24-28 24l4 6h-26l4-6q-12-2-12-12Z", s.wood)
        + line("M-20 6q-16-6-12 6t14 4", s.wood, 4) + shape("M34-8q-12-12 2-28q10 18-2 28Z", "#ff9440"),
        xk=moon(0, 4, 32, BULB) + star(18, 20, 9, s.trim, "fine"),
        bj=box(-24, -30, 10, 34, s.wood) + line("M-22 14l10-44 20 4", s.dark, 5) + ball(10, -2, 11, BULB, None)
        + shape("M-14-2q2-26 24-26T34-2Z", s.soft),
        lg=line("M0 18q-8 10 0 16t0 12", s.dark, 2) + oval(-18, 8, 15, 18, s.cloth) + oval(18, 10, 15, 18, s.wood)
        + oval(0, 14, 19, 24, s.light),
    )[suit]


# ---- the bathroom ----

def toilet(suit, s):
    def bowl(fill, seat):
        return shape("M-30-44q0 22 14 28l-4 16h40l-4-16q14-6 14-28Z", fill) + oval(0, 45, 32, 8, seat) + oval(0, 46, 21, 4, WATER, None)
    return shadow(76) + dict(
        fg=box(0, 40, 7, 110, s.trim, 2) + box(0, 146, 58, 32, s.wood) + line("M24-146v44", s.trim, 2) + oval(24, 96, 4, 8, WHITE)
        + bowl(WHITE, s.wood),
        xy=each((-24, -8, 8, 24), lambda x: bamboo(x, 30, 84 - abs(x), s, 15)) + fronds(0, 108, 34) + bowl("#8a5a3c", WHITE),
        aj=shape("M-32-30-26-112 0-138 26-112 32-30Z", s.wood) + flat(0, 56, 36, 50, s.cloth, 4) + ball(0, 116, 7, s.trim)
        + bowl(s.soft, s.wood) + both(box(-33, 0, 10, 66, s.wood, 3)),
        xk=both(shape("M-20-70q-22 14-20 46l20-12Z", "#f0627a")) + shape("M-24-36V-92q2-34 24-54q22 20 24 54v56Z", s.soft)
        + ball(0, 98, 12, s.wood) + dot(0, 98, 7, WATER) + bowl(s.light, s.trim),
        bj=box(0, 0, 70, 112, s.wood, 4) + each(range(-21, 22, 14), lambda x: flat(x, 2, 2, 108, s.dark)) + box(0, 84, 24, 14, WHITE, 4)
        + box(0, 16, 62, 30, WHITE, 14) + box(0, 43, 64, 7, s.soft, 3) + icon("cactus", 16, 110, 30),
        lg=ball(0, 84, 30, s.light) + oval(0, 74, 16, 7, "#ff8a3c") + both(dot(-11, 92, 4, SHADE)) + leaf(0, 110, 70, 18, s.light)
        + bowl(s.light, s.dark),
    )[suit]


def washbasin(suit, s):
    glass = "#cdeaf8"
    return shadow(70) + dict(
        fg=oval(0, 152, 27, 35, s.trim) + oval(0, 152, 21, 29, glass, None) + shape("M-18 0q12-10 10-62h16q-2 52 10 62Z", WHITE)
        + shape("M-38-84q2 28 38 28t38-28Z", WHITE),
        xy=fan(0, 146, 40, s.trim, s.wood, angles=range(0, 360, 30)) + ball(0, 146, 24, glass)
        + each((-14, 0, 14), lambda x: bamboo(x, 0, 62, s, 13)) + put(fan(0, 0, 42, "#ffd3cf", "#ffeae2"), 0, 56, scale="1 .75"),
        aj=poly([(-34, 122), (34, 122), (0, 186)], s.wood) + poly([(-22, 129), (22, 129), (0, 171)], glass, None)
        + box(0, 0, 30, 60, s.soft, 3) + each((8, 44), lambda y: flat(0, y, 30, 6, s.cloth))
        + shape("M-40-86q6 26 26 30h28q20-4 26-30l-20 8L0-88l-20 10Z", s.trim),
        xk=star(0, 150, 40, s.trim, "fine") + star(0, 150, 28, glass) + shape("M-22 0-5-54H5L22 0Z", s.light)
        + shape("M-30-84a30 32 0 0 0 60 0Z", s.cloth) + put(oval(0, 0, 42, 4, s.trim), 0, 70, 12),
        bj=line("M-22-160 0-194 22-160", s.dark, 3) + ball(0, 148, 29, s.dark) + dot(0, 148, 25, glass)
        + both(line("M-30-2l4-20", s.dark, 5)) + box(0, 18, 74, 48, s.wood, 4) + flat(0, 41, 68, 2, s.dark)
        + each((30, 53), lambda y: dot(0, y, 3, s.dark)) + box(0, 66, 58, 18, WHITE, 8),
        lg=both(ball(-20, 164, 12, s.trim) + dot(-20, 166, 5, WHITE)) + oval(0, 142, 32, 26, s.trim) + oval(0, 140, 24, 18, glass, None)
        + tower(0, 2, 50, s, 2) + box(0, 52, 76, 30, s.wood, 10) + icon("duck", 24, 78, 28),
    )[suit] + line("M0-84v-16q0-8 9-6", "#aeb1cd" if suit in ("bj", "xk", "lg") else "#e8a93a", 5)


CURTAIN_WIDTH, CURTAIN_HEIGHT, GATHERED = 216, 250, 0.1


def cloth(suit, s):
    """Hangs from its pivot."""
    folds = range(-90, 91, 36)
    hem = "".join("q-18 12-36 0" if suit in ("fg", "xk", "lg") else "l-18 8-18-8" if suit == "xy" else "h-36" for _ in folds)
    return (shape(f"M-108 0H108V{CURTAIN_HEIGHT - 14}{hem}Z", s.cloth, None)
            + each(folds, lambda x: flat(x + 12, 14 - CURTAIN_HEIGHT, 9, CURTAIN_HEIGHT - 14, SHADE + "22"))
            + printed(suit, s, range(-84, 90, 42), range(-30, -230, -38)))


def curtain(suit, s, shut=GATHERED):
    """Drawn open, unless it is said how far it is shut."""
    gathered = put(cloth(suit, s), -CURTAIN_WIDTH / 2 * (1 - shut), CURTAIN_HEIGHT, scale=f"{shut} 1")
    return gathered + box(0, CURTAIN_HEIGHT - 8, CURTAIN_WIDTH, 8, s.wood, 4)


# ---- only in the luxury rooms ----

def ceiling_lamp(style):
    """Hangs from its pivot."""
    return glow(0, -88, 62) + dict(
        bj=each((-40, 0, 40),
                lambda x: line(f"M{x} 0V{70 - abs(x) / 2}", "#b8906a", 3) + ball(x, -96 + abs(x) / 2, 9, BULB, None)
                + put(shape("M-20 0q2-26 20-26T20 0Z", "#f4f2f8" if x else "#f0a04b"), x, -94 + abs(x) / 2)),
        zt=line("M0 0V60", "#453d5c", 4) + ball(0, -96, 14, BULB, None) + shape("M-54 96-12 62V50h24v12L54 96Z", "#2f7d5f")
        + box(0, -99, 112, 6, "#ffc95c", 3),
        xd=line("M0 0V24", "#8b87a5", 3) + line("M-24 50q0-26 24-26t24 22q0 14-24 24v18", "#ff7ab8", 11)
        + line("M-24 50q0-26 24-26t24 22q0 14-24 24v18", "#ffe6f3", 4) + ball(0, -112, 11, BULB),
    )[style]


def television(style):
    return shadow(150) + dict(
        bj=both(line("M-58-2l6-18", "#b8906a", 6)) + box(0, 16, 144, 34, "#e9c89c") + flat(0, 18, 2, 30, "#b8906a")
        + box(0, 54, 124, 78, "#f4f2f8", 8) + flat(0, 61, 110, 64, "#3a2c4a", 4) + icon("fire", 0, 62, 56),
        zt=both(line("M-44-2l10-36", "#583033", 7) + line("M0-122l-28-36", "#8b87a5", 3)) + box(0, 32, 126, 92, "#8f5644", 14, "soft")
        + flat(-13, 44, 80, 68, "#c8d2d8", 18)
        + icon("magnifying-glass-tilted-left", -13, 52, 52) + each((96, 72), lambda y: ball(44, y, 8, "#ffc95c")),
        xd=gradient("screen", "#5fc2ff", "#c58bf5") + box(0, 0, 150, 22, "#453d5c", 4) + box(0, 20, 12, 26, "#8b87a5", 2)
        + box(0, 42, 156, 94, "#2a233f", 5) + flat(0, 46, 148, 86, "url(#screen)", 2) + icon("rocket", 0, 58, 62),
    )[style]


STAIR_RUN, STAIR_RISE, STEPS = 280, 380, 10


def stair(wood, carpet):
    """Rises to the left; its pivot lies below its middle."""
    run, rise, right = STAIR_RUN / STEPS, STAIR_RISE / STEPS, STAIR_RUN / 2
    rail = f"M{right} {-rise - 70}L{-right} {-STAIR_RISE - 90}"
    return (each(range(STEPS), lambda i: box(right - run * (i + .5), rise * (i + 1), 6, 56 + i * 5.4, "#fff1dc", 2)) + line(rail, wood, 10)
            + poly([(right - 50, 0), (right + 6, 0), (-right, STAIR_RISE - 8), (-right, STAIR_RISE - 80)], wood)
            + each(range(STEPS),
                   lambda i: box(right - run * (i + .8), rise * i, run * 1.7, rise, wood, 3)
                   + box(right - run * (i + .7), rise * (i + 1) - 10, run * 1.9, 11, carpet, 5))
            + box(right + 8, 0, 14, 108, wood) + ball(right + 8, 114, 11, "#ffc95c"))


# The machines are the hand-drawn ones, at the hotel's scale: picture, palette, width, height.
MACHINES = dict(function_spa=("massage_table", "white", 232, 104), function_sauna=("sauna", None, 232, 196),
                function_bathe=("hot_tub", None, 256, 128),
                gym_bike=("exercise_bike", "walnut", 160, 146), gym_yoga=("yoga_mat", "violet", 220, 44),
                gym_dumbbell=("dumbbells", "oak", 184, 110),
                gym_treadmill=("treadmill", "white", 208, 152), gym_hotWheels=("running_wheel", "violet", 244, 236))


def save_all():
    def piece(name, *drawing, **more):
        save("hotel_furniture/" + name, *drawing, **more)

    for suit, s in SUITS.items():
        name = f"ft_{suit}_"
        bed_width = dict(xk=280, xy=316).get(suit, 264)
        piece(name + "chuang", bed_width, 224, bed(suit, s), below=8)
        piece(name + "chuang_turned", 224, 54, turned_down(s))
        piece(name + "chuang_made", 224, 78, cover(suit, s))
        piece(name + "chuang_blanket", 224, 122, cover(suit, s, sleeper=True))
        piece(name + "chuang_stamp", bed_width, 224, bed(suit, s) + cover(suit, s), below=8)
        piece(name + "zhuoyi", 232, 196 if suit == "xy" else 130, table(suit, s), below=8)
        piece(name + "shafa", 240, 200 if suit == "xy" else 164, sofa(suit, s), below=8)
        piece(name + "hua", 164, 136, painting(suit, s), below=66)
        piece(name + "deng", 100, 108, wall_lamp(suit, s), below=48)
        piece(name + "matong", 84, 188, toilet(suit, s), below=8)
        piece(name + "shuichi", 88, 204, washbasin(suit, s), below=8)
        piece(name + "lianzi", CURTAIN_WIDTH, CURTAIN_HEIGHT, curtain(suit, s))
        piece(name + "lianzi_stamp", CURTAIN_WIDTH, CURTAIN_HEIGHT, curtain(suit, s, 0.8))
        piece(name + "lianzi_cloth", CURTAIN_WIDTH, CURTAIN_HEIGHT, cloth(suit, s), below=CURTAIN_HEIGHT)
    for style in ("bj", "zt", "xd"):
        piece(f"ft_{style}_diaodeng", 130, 150, ceiling_lamp(style), below=150)
        piece(f"ft_{style}_dianshi", 160, 170, television(style), below=8)
    piece("ft_stair_plus", 330, 480, stair("#8f5644", "#cf4a5e"))
    piece("ft_stair_gym", 330, 480, stair("#6d6a92", "#ffc13f"))
    for name, (picture, palette, width, height) in MACHINES.items():
        piece(name, width, height + 8, shadow(width - 8) + kit("furniture/" + picture, palette=palette), below=8)
    piece("tub_front", 256, 128,
          '<clipPath id="front"><path d="M-128-92Q0-50 128-92V0H-128Z"/></clipPath><g clip-path="url(#front)">' + kit("furniture/hot_tub")
          + "</g>")
    piece("towel", 110, 40, shape("M-52 0q-2-36 22-36h60q24 0 22 36Z", WHITE) + flat(30, 0, 6, 35, "#7fd6c4"))
    piece("pedals", 56, 56, box(0, -22, 6, 44, "#453d5c", 3) + each((-26, 18), lambda y: box(0, y, 20, 8, "#2a233f", 3)), below=28)
