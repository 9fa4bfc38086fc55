"""The prison: what its five cases need (019, 057, 068, 045, 064)."""
import math

from fair import BARK, BLUE, BRASS, CREAM, GAY, GOLD, INK, IRON, NAVY, PINK, RED, STEEL, TEAL, VIOLET, WINE, WOOD
from shapes import (SHADE, around, ball, both, box, centred, dot, each, flat, glow, gradient, icon, line, oval, poly, put, ring, save,
                    shape, spread, star)

STONE, MORTAR, NIGHT, SOIL, LOAM = "#8d93ae", "#656a8b", "#27204f", "#7a4b3a", "#a06c4c"
LEAF, MOSS, ROPE, CHALK, PAPER = "#6fbf5f", "#3f8f55", "#e3c088", "#f3f0f9", "#fffaf0"


def bricks(width, height, colours, mortar, w=98, h=46):
    """A wall that stands on y = 0."""
    def brick(row, i):
        left = max(-width / 2, (i - row % 2 / 2) * w - width / 2 + 2)
        right = min(width / 2, (i + 1 - row % 2 / 2) * w - width / 2 - 2)
        return (flat((left + right) / 2, row * h + 2, right - left, min(h - 4, height - row * h - 2),
                     colours[(row * 7 + i * i) % len(colours)], 6) if right > left else "")
    return (flat(0, 0, width, height, mortar)
            + each(range(math.ceil((height - 4) / h)), lambda row: each(range(int(width / w) + 2), lambda i: brick(row, i))))


def masonry(width, height, w=120, h=60):
    return bricks(width, height, (STONE, "#848aa8", "#979db8"), MORTAR, w, h)


def arch(width, height, fill, how="soft", y=0):
    r = width / 2
    return shape(f"M{-r} {-y}V{r - height - y}a{r} {r} 0 0 1 {width} 0V{-y}Z", fill, how)


def bars(width, y, height, count, colour=IRON):
    return each(spread(width, count), lambda at: box(at[1], y, 11, height, colour, 5))


def rivets(width, y, count):
    return each(spread(width, count), lambda at: ball(at[1], y, 5, STEEL))


def tally(x, y, count, colour=CHALK, height=70, gap=20):
    return each(spread(gap * count, count), lambda at: line(f"M{x + at[1] + 2} {-y - height}l-4 {height}", colour, height / 10))


def writing(x, y, width, lines, gap=22, colour="#b4aecb"):
    return each(range(lines), lambda i: flat(x - i % 3 * width / 20, y - i * gap, width - i % 3 * width / 10, gap / 4, colour, 3))


def moon(x, y, r):
    return (glow(x, y, r * 2) + ball(x, y, r, "#fff3c4", "soft")
            + each(((-.3, .3, .2), (.35, -.1, .14), (-.1, -.45, .12)), lambda c: dot(x + c[0] * r, y + c[1] * r, c[2] * r, "#ecd9a0")))


def night(width, y, height):
    return (gradient("night", "#1f1a4a", "#54489a") + flat(0, y, width, height, "url(#night)")
            + each(range(26),
                   lambda i: star((i * 379) % width - width / 2, y + height * (0.3 + i * 0.173 % 0.68), 4 + i % 3 * 2, "#fff3c4")))


def books(width, y, height, seed=0):
    return each(spread(width, int(width / 23)),
                lambda at: box(at[1], y, 21, height - (at[0] * 5 + seed) % 4 * height / 12, (*GAY, WINE, NAVY)[(at[0] * 3 + seed) % 7], 3)
                + flat(at[1], y + height * 0.45, 15, 4, CREAM))


def common():
    centred("prison/window", 220, 240,
            arch(212, 232, MORTAR, y=-116) + arch(170, 196, NIGHT, "inset", -96) + moon(26, 30, 28) + star(-44, -20, 7, CREAM)
            + bars(170, -98, 180, 4) + box(0, -118, 218, 24, STONE))
    save("prison/doorway", 230, 400,
         arch(226, 396, MORTAR) + each(range(-2, 3), lambda i: put(box(0, 84, 44, 30, STONE), 0, 283, i * 36))
         + arch(168, 364, NIGHT, "inset") + glow(0, 130, 84))
    save("prison/grille", 170, 366,
         each(spread(168, 5), lambda at: box(at[1], 0, 9, 282 + math.sqrt(84 ** 2 - at[1] ** 2) - 4, IRON, 4))
         + each((14, 130, 300), lambda y: box(0, y, 164, 13, IRON)) + box(58, 112, 44, 52, BRASS) + dot(58, 140, 7, INK))
    centred("prison/plate", 940, 560, box(0, -276, 932, 552, "#6f7398", 34, "large") + rivets(900, 252, 12) + rivets(900, -252, 12))
    centred("prison/note", 300, 220, box(0, -104, 290, 208, PAPER, 8, "soft") + put(flat(0, 0, 90, 28, "#ffc95caa"), 0, 80, 3))


# ---- The Cellmate ----

def order_of_pins():
    """Scratched into the wall under the bunk: a padlock, and which pin comes after which."""
    return (each(enumerate((3, 1, 4, 2)), lambda at: tally(-130 + at[0] * 150, -40, at[1], height=100, gap=26))
            + line("M-170 84H370l-30-18m30 18-30 18", CHALK, 6)
            + line("M-306-14h70v60h-70zM-292-14v-20a21 21 0 0 1 42 0v20M-271 8v16", CHALK, 6))


def bunk():
    def bed(y, blanket):
        return (box(0, y, 390, 16, IRON) + box(0, y + 16, 376, 36, CREAM, 14, "soft")
                + each(spread(360, 12), lambda at: flat(at[1], y + 20, 6, 28, "#bfc8ee")) + box(138, y + 48, 90, 30, "#fff", 14) + blanket)
    dummy = (ball(132, 350, 36, LEAF) + line("M104-340q22-30 56-18M110-326q26-14 50-6", MOSS, 4)
             + shape("M104-374Q140-410 186-362L196-330 172-348Q140-380 104-374Z", RED) + ball(196, 326, 9, CREAM)
             + shape("M-186-270V-318Q-160-372-110-340-30-380 60-366 100-360 104-320V-270Z", TEAL, "soft")
             + each(range(5), lambda i: put(flat(0, 0, 26, 26, CREAM, 4), -150 + i * 54, 290, 45)))
    return (put(order_of_pins(), 0, 84, scale=0.34) + bed(110, box(-50, 118, 276, 54, "#8b87a5", 16, "soft")) + bed(268, dummy)
            + both(box(198, 0, 18, 384, IRON, 8) + ball(198, 386, 12, STEEL))
            + each((112, 148), lambda x: oval(x, 12, 24, 11, RED) + ball(x - 12, 22, 7, CREAM)))


def tunnel():
    return (ball(0, 0, 276, IRON, "soft")
            + each(enumerate(("#c48193", "#e6aeb0", "#f6ddb4", "#fff3c4")),
                   lambda at: ball(0, at[0] * 16, 256 - at[0] * 52, at[1], "inset"))
            + around(14, icon("tulip", 0, 212, 34)) + poly([(-126, -222), (0, -254), (126, -222), (34, -20), (-34, -20)], RED)
            + poly([(-92, -220), (92, -220), (22, -24), (-22, -24)], WINE, None) + arch(84, 140, TEAL, "fine", -22) + ball(24, 36, 6, GOLD)
            + glow(0, 160, 70) + poly([(-26, 146), (26, 146), (14, 180), (-14, 180)], GOLD) + icon("potted-plant", -104, -80, 84)
            + icon("framed-picture", 138, 10, 76) + box(0, -204, 250, 74, ROPE, 10, "soft"))


def drain_ring(index):
    radius, colour = 270 - 52 * index, (GOLD, "#9a7a70", "#7f7ca6", "#8d7468", "#76739a")[index]
    arrow = poly([(0, radius - 6), (24, radius - 32), (9, radius - 32), (9, radius - 46), (-9, radius - 46), (-9, radius - 32),
                  (-24, radius - 32)], WINE if index == 0 else INK, None)
    slots = each(range(1, 12 - 2 * index), lambda i: put(flat(0, radius - 36, 9, 22, SHADE + "77", 4), angle=360 * i / (12 - 2 * index)))
    return ((ring(0, 0, radius - 25, colour, 49, "soft") if index < 4 else ball(0, 0, radius - 1, colour, "soft"))
            + put(arrow + slots, angle=(0, -90, 180, 90, -90)[index]))


def cellmate():
    save("case019/bunk", 424, 404, bunk())
    centred("case019/under_bunk", 982, 592,
            put(masonry(982, 440, 240, 110), 0, -190) + flat(0, -296, 982, 108, "#5c5680") + flat(0, -190, 982, 440, SHADE + "44")
            + order_of_pins() + box(0, 200, 1000, 110, CREAM, 30, "large")
            + each(spread(982, 14), lambda at: flat(at[1], 206, 16, 90, "#bfc8ee")) + box(-170, 196, 720, 114, "#8b87a5", 24, "large")
            + box(0, 168, 1000, 38, IRON, 10, "soft")
            + box(466, -260, 44, 440, IRON, 14, "soft")
            + each((250, 340), lambda x: oval(x, -236, 62, 26, RED, "soft") + ball(x - 30, -212, 18, CREAM)))
    centred("case019/spring", 130, 220, line("M0-106" + "c70 10 60 40 0 36-60-4-56-20 0-2" * 5 + "q40 10 30 36", GOLD, 9))
    centred("case019/wire", 150, 150,
            line("M-60 56c-20-30 20-50 26-20 4 22-24 16-10-4L44-44l-8-18 22 2", INK, 12)
            + line("M-60 56c-20-30 20-50 26-20 4 22-24 16-10-4L44-44l-8-18 22 2", GOLD, 7))
    save("case019/locker", 170, 340,
         box(0, 8, 162, 328, TEAL, 12, "soft") + box(0, 24, 132, 296, "#2f938e", 8, "inset")
         + each(range(4), lambda i: flat(0, 290 - i * 14, 84, 6, "#1f6d74", 3)) + box(0, 150, 62, 62, BRASS, 12) + dot(0, 188, 8, INK)
         + flat(0, 164, 7, 22, INK, 3)
         + icon("sunflower", -30, 60, 56) + both(box(60, 0, 22, 12, IRON)))
    save("case019/locker_open", 300, 340,
         box(0, 8, 162, 328, TEAL, 12, "soft") + box(0, 24, 132, 296, "#1f6d74", 8, "inset")
         + each((110, 210), lambda y: flat(0, y, 132, 8, TEAL)) + icon("teapot", -46, 217, 36) + icon("potted-plant", -13, 217, 36)
         + icon("ticket", 18, 215, 32) + icon("old-key", 47, 217, 32)
         + poly([(70, 24), (128, 2), (128, 338), (70, 320)], "#2f938e", "soft") + both(box(60, 0, 22, 12, IRON)))
    centred("case019/lock", 760, 560,
            box(0, -150, 750, 424, BRASS, 40, "large") + box(0, -166, 700, 70, "#6a4036", 20, "inset")
            + each(spread(640, 4), lambda at: box(at[1], -110, 84, 350, "#6a4036", 16, "inset") + tally(at[1], 244, at[0] + 1, INK, 24, 12))
            + each(spread(800, 5), lambda at: flat(at[1] * 0.99, 76, 56, 10, CREAM, 4)))
    save("case019/pin", 72, 130, shape("M-33-122q0-6 6-6h54q6 0 6 6V-26L0-2-33-26Z", STEEL, "soft") + flat(0, 60, 66, 10, CREAM))
    for name, height, colour in ("slack", 200, STEEL), ("set", 96, "#8be283"):
        centred(f"case019/spring_{name}", 76, height,
                line(f"M-28 {4 - height / 2}" + f"l56 {(height - 8) / 12:.1f}l-56 {(height - 8) / 12:.1f}" * 6, colour, 7))
    centred("case019/pick", 78, 420,
            line("M20-204V-150L-10-110V150c-30 20-10 60 14 44s-4-44-14-44", INK, 13)
            + line("M20-204V-150L-10-110V150c-30 20-10 60 14 44s-4-44-14-44", GOLD, 8))
    centred("case019/shelves", 982, 592,
            flat(0, -296, 982, 592, TEAL) + box(0, -276, 900, 552, "#1f6d74", 16, "inset") + box(0, -230, 900, 26, "#7ad6cb")
            + box(0, 70, 900, 22, "#7ad6cb")
            + icon("teapot", -300, 88, 150) + icon("potted-plant", -120, 88, 160) + icon("ticket", 90, 80, 130)
            + icon("old-key", 290, 90, 130))
    centred("case019/handle", 240, 240,
            ball(0, 0, 44, BRASS, "soft") + put(box(0, -16, 34, 116, STEEL, 14, "soft") + ball(0, 86, 32, RED, "soft"), angle=-40)
            + box(0, -14, 28, 28, IRON, 4))
    centred("case019/socket", 150, 150, ball(0, 0, 70, IRON, "soft") + ball(0, 0, 50, STEEL, "inset") + box(0, -20, 40, 40, INK, 4, None))
    centred("case019/rubbing", 280, 240,
            box(0, -114, 272, 228, PAPER, 8, "soft") + ring(-26, 0, 82, "#8b87a5", 30, None)
            + each((50, 24), lambda r: ring(-26, 0, r, "#dcd7e8", 18, None)) + ring(100, 20, 16, "#8b87a5", 10, None)
            + poly([(-132, 0), (-96, 34), (-96, 13), (-68, 13), (-68, -13), (-96, -13), (-96, -34)], RED, None))
    for index in range(5):
        centred(f"case019/ring{index}", 540 - 104 * index, 540 - 104 * index, drain_ring(index))
    centred("case019/chosen", 550, 550, ring(0, 0, 268, "#8be283", 12, None))
    centred("case019/hole", 250, 100, oval(0, 0, 122, 48, MORTAR) + put(tunnel(), scale="0.41 0.155"))
    centred("case019/tunnel", 560, 560, tunnel())
    centred("case019/sampler", 150, 120,
            box(0, -56, 144, 112, WOOD, 6) + flat(0, -44, 120, 88, CREAM) + icon("house-with-garden", 0, -40, 80))
    centred("case019/days", 260, 150,
            each(range(6),
                 lambda i: tally(-84 + i % 3 * 84, 12 - i // 3 * 70, 4, "#dcd7e8aa", 44, 14)
                 + line(f"M{-116 + i % 3 * 84} {i // 3 * 70 - 20}l64-26", "#dcd7e8aa", 4)))


# ---- The Loot in the Potato Patch ----

BOMBS = (1, 7, 10, 12)  # the beds, row by row from 0


def plant(x, y, size=1):
    return put(oval(0, 0, 50, 24, LOAM)
               + each((-56, 56, -24, 24, 0), lambda a: put(oval(0, 34, 13, 28, MOSS if abs(a) > 30 else LEAF), 0, 6, a))
               + dot(8, 56, 6, CREAM), x, y, scale=size)


def scarecrow(x, y, size):
    return put(box(0, 0, 12, 220, BARK) + box(0, 150, 150, 12, BARK) + box(0, 84, 70, 92, CHALK, 14) + box(0, 142, 124, 28, CHALK, 10)
               + each((92, 116, 140, 160), lambda y: flat(0, y, 70, 10, IRON))
               + ball(0, 208, 34, ROPE) + both(dot(12, 212, 4, INK)) + line("M-14-196q14 10 28 0", INK, 3) + oval(0, 236, 50, 9, GOLD)
               + box(0, 236, 50, 28, GOLD, 10), x, y, scale=size)


def iron_file(half):
    teeth = each(range(9), lambda i: line(f"M{-20 - i * 34} -62l-26 124M{-46 - i * 34} -62l26 124", "#76739a", 3))
    blade = box(-172, -70, 344, 140, "#aba5c6", 12, "soft") + teeth
    return (put(blade + box(-392, -44, 110, 88, WOOD, 34, "soft") + box(-346, -50, 22, 100, BRASS), 225) if half == "left"
            else put(blade, -175, scale="-1 1"))


def potato_patch():
    centred("case057/yard", 982, 526,
            gradient("sky", "#7fcdf6", "#e4f7ee") + flat(0, -263, 982, 526, "url(#sky)")
            + each(((-250, 206), (60, 226)), lambda c: oval(*c, 80, 22, "#fff", None) + oval(c[0] + 20, c[1] + 16, 44, 24, "#fff", None))
            + box(250, 100, 96, 110, CREAM, 6, "soft") + box(250, 160, 70, 36, NAVY, 4, "inset")
            + poly([(186, 206), (314, 206), (250, 256)], RED) + each(spread(982, 22), lambda at: ring(at[1], 130, 26, IRON, 3, None))
            + put(bricks(982, 360, ("#d98868", "#cf7a5e", "#e29877"), "#b3664f"), 0, -263) + box(0, 92, 1000, 24, "#f6ddb4")
            + flat(0, -263, 982, 30, SHADE + "30"))
    save("case057/line", 400, 400,
         both(box(186, 0, 14, 396, BARK)) + line("M-186-380Q0-362 186-380", CREAM, 4)
         + each((-110, 0, 110), lambda x: box(x, 354, 9, 30, GOLD, 3)))
    patches = each(range(16),
                   lambda i: box(-110 + i % 4 * 116, 118 - i // 4 * 116, 112, 112,
                                 CREAM if i in BOMBS else ("#f69aa8", "#84b8f8", "#ffe08a", "#93d48f", "#ae94e4")[i * 3 % 5], 8)
                   + icon("skunk" if i in BOMBS else "potato", -110 + i % 4 * 116, (122 if i in BOMBS else 142) - i // 4 * 116,
                          104 if i in BOMBS else 62))
    centred("case057/quilt", 640, 500,
            box(0, -246, 632, 492, WINE, 20, "soft") + patches + box(-236, -230, 124, 460, "#c9e8fa", 8) + scarecrow(-236, -110, 0.8))
    save("case057/pot", 190, 230,
         each((-50, 0, 50), lambda x: shape(f"M{x - 20} -4Q{x - 24} -30 {x} -56 {x + 24} -30 {x + 20} -4Z", "#ff962b"))
         + both(box(70, 0, 12, 70, IRON)) + box(0, 44, 168, 116, IRON, 40, "soft") + oval(0, 158, 90, 20, "#8b87a5")
         + oval(0, 160, 76, 13, "#b5b04e", "inset") + ball(-30, 163, 7, "#d4cf72") + ball(36, 160, 5, "#d4cf72"))
    centred("case057/spoon", 80, 240,
            box(0, -60, 18, 176, STEEL, 9) + oval(0, -72, 34, 44, STEEL, "soft") + oval(0, -72, 22, 32, "#eceaf6", "inset"))
    centred("case057/patch", 480, 200,
            poly([(-236, -94), (236, -94), (190, 60), (-190, 60)], WOOD, "soft")
            + poly([(-218, -80), (218, -80), (180, 50), (-180, 50)], SOIL, "inset")
            + each(range(16), lambda i: put(oval(0, 0, 24, 11, "#4a2f3c", "inset") + icon("potato", 0, -9, 22),
                                            (i % 4 - 1.5) * (88 + i // 4 * 6), 36 - i // 4 * 33)))
    centred("case057/plant", 76, 76, plant(0, -16, 0.6))
    save("case057/scarecrow", 160, 270, scarecrow(0, 0, 1))
    centred("case057/soil", 590, 580, box(0, -286, 584, 572, WOOD, 20, "soft") + box(0, -270, 552, 540, SOIL, 10, "inset")
            + each(range(16),
                   lambda i: put(oval(0, -10, 52, 38, "#4a2f3c", "inset")
                                 + (ball(0, -6, 30, "#83a94f") + line("M10-22q14-20 26-12", ROPE, 5) + icon("skunk", 0, -26, 40) if i
                                    in BOMBS else icon("potato", 0, -38, 56)), (i % 4 - 1.5) * 134, (1.5 - i // 4) * 132)))
    centred("case057/bed", 130, 128, box(0, -63, 128, 126, "#8f5c44", 16, "soft") + plant(0, -22, 1.05))
    centred("case057/stink", 400, 300,
            each(((-110, -30, 80), (110, -36, 80), (-50, 56, 84), (56, 50, 90), (0, -50, 92)), lambda c: ball(*c, "#a9cf62", "large"))
            + each((-70, 0, 70), lambda x: line(f"M{x} 40q-20-24 0-46t0-46", "#6c9440", 7)))
    centred("case057/pit", 570, 560,
            box(0, -272, 560, 544, LOAM, 60, "soft") + box(0, -244, 500, 488, SOIL, 70, "inset")
            + box(0, -214, 420, 400, "#4a2f3c", 80, "inset")
            + line("M-250-150q50 6 64 44t44 30M-206-134q4 30-14 50M250 60q-44-10-60 20t-44 16M150-244q-10 40 20 66", ROPE, 6)
            + line("M-170 170q16-30 34-4t36-8", PINK, 12)
            + each(((-232, 200, 16), (226, -190, 20), (238, 180, 13), (-120, -252, 14), (60, 256, 17)), lambda stone: ball(*stone, STONE)))
    save("case057/crate", 230, 250,
         line("M-60-150Q-30-240 0-216 30-240 60-150", BRASS, 10) + ring(0, 226, 16, IRON, 9) + box(0, 0, 220, 160, WOOD, 8, "soft")
         + each((52, 104), lambda y: flat(0, y, 216, 4, BARK)) + both(box(98, 0, 24, 160, BARK)) + box(66, 14, 76, 34, INK, 4, "inset")
         + oval(-50, 160, 40, 10, SOIL))
    centred("case057/tray", 900, 520,
            box(-80, -250, 676, 500, WOOD, 20, "large") + box(-80, -208, 592, 416, "#6a4036", 8, "inset")
            + box(290, -204, 170, 138, "#6a4036", 6, None)
            + each(range(12), lambda i: flat(-297.5 + i % 4 * 145, -197 + i // 4 * 135, 135, 125, "#7a4b3a", 10))
            + each((0, 1), lambda i: line(f"M{270 + i * 44} 105l30 30-30 30", RED, 14))
            + each((-396, 236), lambda x: ball(x, 228, 8, STEEL) + ball(x, -228, 8, STEEL)))
    for name, w, h in ("block", 145, 135), ("block_wide", 290, 135), ("block_tall", 145, 270):
        centred(f"case057/{name}", w, h,
                box(0, 3 - h / 2, w - 6, h - 6, "#e8b582", 14, "soft") + box(0, 22 - h / 2, w - 44, h - 44, WOOD, 8, "inset")
                + oval(0, 0, 16, 10, BARK, None))
    centred("case057/tin", 290, 135,
            box(0, -64, 284, 128, RED, 24, "soft") + box(0, -46, 248, 92, WINE, 16, "inset") + icon("red-heart", 0, -34, 68)
            + both(star(84, 0, 16, GOLD)))
    centred("case057/file_left", 450, 150, iron_file("left"))
    centred("case057/file_right", 350, 150, iron_file("right"))
    def cake(cherries):
        return (oval(0, -92, 144, 22, CHALK) + box(0, -90, 240, 110, "#e8b582", 16, "soft") + flat(0, -50, 240, 16, RED)
                + shape("M-124-10q0-24 24-24h200q24 0 24 24v22" + "q-15 26-31 0" * 8 + "Z", PINK, "soft")
                + each(cherries, lambda x: ball(x, 42, 13, RED)) + box(0, 30, 12, 52, BLUE) + oval(0, 98, 10, 16, GOLD))
    centred("case057/cake", 300, 240, cake((-80, -40, 40, 80)))
    centred("case057/cake_cut", 300, 240, cake((-80, -40))
            + flat(46, -90, 40, 116, "#f9dfb4") + flat(86, -90, 40, 116, "#dba873") + flat(66, -50, 80, 16, RED)
            + flat(66, 24, 80, 10, "#e2788c"))
    centred("case057/slice", 110, 110,
            poly([(-50, 6), (50, 0), (50, -46), (-50, -38)], "#e8b582", "soft") + line("M-48 16 48 20", RED, 8)
            + poly([(-52, 8), (26, 34), (52, 2)], PINK, "soft") + line("M-46-2Q0 2 46 4", PINK, 14) + ball(22, 28, 11, RED))


# ---- Hammering at Midnight ----

def screw(head):
    return box(0, -66, 30, 90, STEEL, 8) + each(range(5), lambda i: line(f"M-18 {i * 14}l36-7", IRON, 4)) + put(head, 0, 30)


def midnight():
    gallows = (flat(120, 200, 26, 290, INK) + flat(250, 462, 300, 26, INK) + line("M124-400 196-470", INK, 16)
               + line("M330-466V-370", INK, 7) + ring(330, 340, 28, INK, 7, None))
    wall = (bricks(982, 600, ("#8f5f78", "#855670", "#9b6a82"), "#5f4060") + box(0, 576, 1000, 24, STONE)
            + box(250, 180, 410, 366, IRON, 12, "soft") + flat(250, 196, 380, 334, "#ffd98a", 6) + glow(250, 360, 166, "#fffaf0")
            + put(gallows, opacity=0.8) + box(250, 168, 430, 22, STONE))
    save("case068/wall", 982, 604,
         '<clipPath id="gateway"><path d="M-491 0V-604H491V0H-22V-400H-278V0Z"/></clipPath>' + f'<g clip-path="url(#gateway)">{wall}</g>'
         + box(-150, 392, 300, 44, STONE, 8, "soft") + icon("warning", -150, 456, 90))
    save("case068/frame", 982, 680,
         each(((-380, 224), (230, 524)), lambda at: box(at[0], 0, at[1], 34, "#8f5f78", 4, "soft"))
         + each((-268, -32), lambda x: box(x, 0, 22, 660, IRON)) + box(-150, 646, 280, 22, IRON)
         + line("M-150-674H-390Q-408-674-408-656V-130", ROPE, 5)
         + each((-150, -390), lambda x: ball(x, 656, 18, BRASS) + dot(x, 656, 5, INK)))
    save("case068/gate", 216, 330,
         each(spread(212, 5),
              lambda at: box(at[1], 18, 42, 310, "#7f7ca6", 4, "soft") + poly([(at[1] - 14, 20), (at[1] + 14, 20), (at[1], 0)], STEEL))
         + each((50, 270), lambda y: box(0, y, 214, 26, IRON) + rivets(200, y + 13, 5))
         + box(0, 150, 214, 40, GOLD, 2)
         + each(spread(200, 4), lambda at: poly([(at[1] - 22, 150), (at[1], 150), (at[1] + 22, 190), (at[1], 190)], INK, None)))
    save("case068/winch", 170, 250,
         both(poly([(76, 0), (50, 0), (30, 170), (50, 170)], IRON)) + box(0, 0, 166, 18, IRON) + box(0, 130, 120, 80, ROPE, 14, "soft")
         + each(spread(110, 8), lambda at: flat(at[1], 132, 3, 76, BRASS)) + both(box(64, 112, 16, 116, RED, 8))
         + box(0, 40, 70, 76, STEEL, 8) + poly([(-16, 84), (16, 84), (0, 106)], LEAF, None)
         + poly([(-16, 72), (16, 72), (0, 50)], RED, None))
    centred("case068/shaft", 300, 592,
            box(0, -310, 290, 620, IRON, 10, "soft") + box(-50, -290, 130, 600, NIGHT, 10, "inset")
            + each(range(14), lambda i: flat(28, -260 + i * 40, 16, 4, STEEL)))
    centred("case068/hook", 120, 1100,
            flat(0, 40, 9, 510, ROPE) + line("M0 10V34c44 0 44 56 2 56-18 0-28-10-30-24", GOLD, 15) + box(0, -14, 112, 56, RED, 14, "soft")
            + ball(0, 14, 12, STEEL))
    round_head, square_head = (ball(0, 0, 38, GOLD, "soft") + flat(0, -4, 52, 8, BRASS, 3),
                               box(0, -35, 70, 70, "#7fd0ff", 8, "soft") + flat(0, -4, 46, 8, NAVY, 3))
    for name, head, hole, rim in (("round", round_head, ball(0, 0, 30, INK, "inset"), ring(0, 0, 38, GOLD, 8)),
                                  ("square", square_head, box(0, -28, 56, 56, INK, 4, "inset"), box(0, -38, 76, 76, "#7fd0ff", 8))):
        centred(f"case068/screw_{name}", 150, 150, put(screw(head), angle=30))
        centred(f"case068/head_{name}", 170, 90, box(-40, -8, 84, 16, STEEL) + put(head, 40))
        centred(f"case068/hole_{name}", 110, 110, rim + hole)
    centred("case068/sleeve", 290, 140,
            box(0, -70, 290, 140, IRON, 14, "soft") + flat(0, 44, 250, 14, "#2b2447", 7) + rivets(250, 16, 5) + rivets(250, -30, 5))
    centred("case068/slate", 240, 620,
            flat(0, -310, 14, 400, BARK) + box(0, 20, 232, 150, WOOD, 10, "soft") + flat(0, 34, 204, 122, "#345057", 6)
            + box(0, -150, 150, 130, WOOD, 10, "soft") + flat(0, -138, 126, 106, "#345057", 6) + line("M-34 84l24 26 44-54", "#8be283", 12))
    digits = box(0, 20, 84, 38, BRASS) + each((-25, 0, 25), lambda x: flat(x, 26, 19, 26, CREAM, 3))
    save("case068/toolbox", 190, 140,
         line("M-40-96v-30h80v30", IRON, 11) + box(0, 0, 182, 100, RED, 12, "soft") + flat(0, 68, 182, 5, WINE) + digits)
    save("case068/toolbox_open", 190, 180,
         box(0, 84, 182, 92, RED, 12, "soft") + box(0, 70, 160, 94, WINE, 8, "inset") + box(0, 0, 182, 82, RED, 12, "soft") + digits)
    save("case068/tarpaulin", 420, 490,
         shape("M-200-4-168-440Q-164-480-130-478L160-470Q196-470 192-430L204-4Q150 8 110-10 50 8 0-8-60 8-110-10-160 8-200-4Z", "#5f7d78",
               "large") + line("M-130-450Q-100-250-120-30M150-440Q110-260 130-30M-90-440Q0-330 110-436M10-330V-40", "#4a6566", 7)
         + box(-40, 150, 70, 60, "#7f9a8e") + line("M-190-14q-10-30 14-34", PINK, 8))
    save("case068/ring", 80, 240, line("M0-238V-66", ROPE, 8) + ring(0, 34, 30, ROPE, 8))
    save("case068/swing_frame", 420, 500,
         both(poly([(200, 0), (174, 0), (140, 460), (166, 460)], PINK, "soft")) + box(0, 446, 390, 30, PINK, 12, "soft")
         + each(spread(300, 7), lambda at: poly([(at[1] - 19, 446), (at[1] + 19, 446), (at[1], 408)], GAY[at[0] % 5]))
         + both(icon("ribbon", 156, 420, 76) + icon("balloon", 176, 230, 70)))
    save("case068/swing", 190, 380,
         both(flat(76, -356, 6, 356, ROPE) + each((-90, -180, -270), lambda y: icon("cherry-blossom", 76, y, 30)))
         + box(0, -372, 184, 20, WOOD) + box(0, -356, 140, 14, RED, 7), 378)
    save("case068/paint", 150, 170,
         put(box(0, 60, 14, 100, WOOD), 10, 10, -18) + box(0, 0, 120, 110, STEEL, 10, "soft") + oval(0, 108, 58, 13, PINK)
         + shape("M-50-106v40q8 14 16 0v-20q10 10 20 0v-16Z", PINK, None))


# ---- No Last Pages ----

def last_pages():
    half = shape("M-196 0a196 196 0 0 0 392 0Z", "#583033", "soft")
    centred("case045/wheel", 420, 420,
            half + put(books(330, -84, 72) + box(0, -96, 346, 12, WOOD, 3) + books(220, -160, 60, 3) + box(0, -172, 220, 12, WOOD, 3))
            + ring(0, 0, 198, WOOD, 20, "soft") + box(0, -9, 390, 18, WOOD) + box(0, 0, 14, 194, WOOD) + around(12, ball(0, 198, 5, GOLD))
            + ball(0, 0, 24, GOLD, "soft"))
    centred("case045/niches", 420, 420,
            ball(0, 0, 200, "#8f5644", "inset") + both(put(arch(104, 146, "#3e2160", "inset") + glow(0, 70, 50), 76, -160))
            + icon("spider-web", -76, 40, 100) + icon("magnifying-glass-tilted-left", 80, 44, 84))
    save("case045/cabinet", 600, 470,
         box(0, 0, 592, 440, "#8f5644", 14, "soft") + box(0, 432, 600, 30, "#b17559", 10) + box(0, 16, 560, 96, "#583033", 8, "inset")
         + line("M-140-64H140", BRASS, 5))
    centred("case045/knob", 130, 130, around(8, ball(0, 48, 15, BRASS)) + ball(0, 0, 52, GOLD, "soft") + box(0, -6, 14, 52, WINE, 6))
    centred("case045/bookmark", 100, 146, shape("M-46-70H46V70L0 52-46 70Z", "#fff", "fine") + flat(0, 22, 76, 3, INK))
    save("case045/reading_table", 320, 190,
         both(box(126, 0, 20, 100, BARK)) + box(0, 92, 314, 24, WOOD, 8, "soft")
         + each(range(3), lambda i: box(-96 + i % 2 * 8, 116 + i * 19, 96, 18, GAY[i], 4))
         + poly([(-10, 118), (130, 118), (120, 150), (60, 140), (0, 150)], PAPER))
    centred("case045/novel", 800, 500,
            box(0, -240, 790, 470, WINE, 18, "large") + box(-190, -222, 372, 450, PAPER, 12, "soft") + writing(-190, 170, 300, 7, 30)
            + box(190, -222, 372, 450, "#c48193", 8, "inset")
            + poly([(0, 228), (50, 228)] + [(34 + i % 2 * 26, 200 - i * 30) for i in range(15)] + [(0, -222)], PAPER))
    centred("case045/pad", 70, 100,
            box(0, -48, 66, 96, IRON, 10) + flat(0, 22, 50, 16, "#27204f", 3)
            + each(range(9), lambda i: flat(-17 + i % 3 * 17, -38 + i // 3 * 19, 12, 14, CREAM, 3)))
    centred("case045/frame", 400, 500,
            box(0, -246, 392, 492, BRASS, 12, "soft") + box(0, -220, 340, 440, "#e9d3ae", 4, "inset")
            + each(range(8), lambda i: flat(0, -170 + i * 50, 330, 3, "#b9987a")))
    page = lambda x, y, a: put(box(0, -40, 62, 80, PAPER, 3) + writing(0, 24, 44, 3, 13) + flat(0, -26, 26, 6, RED, 2), x, y, a)
    centred("case045/page", 90, 100, page(0, 0, 10))
    save("case045/heap", 760, 300, shape("M-320-50Q-200-90-100-200 0-290 100-200 200-90 320-50Z", "#e5dcc9", None)
         + each(range(90), lambda i: page((i * 0.618 % 1 - 0.5) * (60 + i * 6.8), 246 - i * 2.25, i * 47 % 140 - 70)))
    centred("case045/safe_front", 146, 148,
            box(0, -72, 142, 144, "#7f83a8", 12, "soft") + each(range(3), lambda i: box(-53 + i * 20, 28, 16, 18, CREAM, 4))
            + box(-33, -42, 54, 40, PAPER, 3) + flat(-33, -7, 18, 8, GOLD, 1)
            + each(range(11), lambda i: box(15 + (i + i // 9) % 3 * 20, 38 - i // 3 * 30, 16, 20, RED if i == 10 else "#7a5fd0", 5)))
    centred("case045/hush", 150, 150, ball(0, 0, 70, RED, "soft") + dot(0, 0, 56, CREAM) + icon("shushing-face", 0, -46, 92))


# ---- Full Moon on the Wall ----

def crocodile():
    """It faces left; each part is drawn around its joint."""
    hide, dark, belly = "#55b574", "#2c8767", "#e2f5b9"
    teeth = lambda y, way: each(range(6),
                                lambda i: poly([(-134 + i * 19, y), (-120 + i * 19, y), (-127 + i * 19, y + 15 * way)], "#fff", None))
    centred("case064/croc_body", 200, 140,
            each(range(5), lambda i: poly([(-76 + i * 32, 30), (-44 + i * 32, 30), (-58 + i * 32, 62)], dark))
            + box(0, -42, 190, 86, hide, 42, "soft") + box(0, -42, 150, 26, belly, 13)
            + each(range(4), lambda i: dot(-44 + i * 30, 12 - i % 2 * 10, 6, dark)))
    centred("case064/croc_tail", 260, 180,
            each(((20, 30), (50, 34), (78, 48)),
                 lambda c: poly([(c[0] - 16, c[1] - 8), (c[0] + 14, c[1] - 4), (c[0] - 6, c[1] + 24)], dark))
            + shape("M-20-36Q70-20 118-78 124 30-20 38Z", hide, "soft"))
    centred("case064/croc_head", 310, 180,
            teeth(0, -1) + shape("M20 4H-138Q-154 2-150-22-146-42-124-34L-60-36Q-50-60-10-56 30-50 20 4Z", hide, "soft")
            + dot(-132, 26, 4, dark)
            + each((-44, -14), lambda x: ball(x, 58, 20, hide) + dot(x - 3, 59, 13, "#fff7c9") + oval(x - 7, 58, 4.5, 9, INK, None))
            + line("M-62-70l26 6M-26-66l28-8", dark, 5))
    centred("case064/croc_jaw", 300, 80,
            teeth(-4, 1) + shape("M20-4H-136Q-146 22-116 24L0 34Q26 30 20-4Z", belly, "soft") + oval(-40, 0, 44, 7, PINK, None))
    centred("case064/croc_leg", 80, 110,
            box(0, -44, 34, 58, dark, 16) + oval(-10, -42, 28, 11, dark) + each((-34, -24), lambda x: dot(x, -46, 4, CREAM)))
    centred("case064/ripple", 380, 90,
            oval(0, 0, 186, 42, "#3f9bbd", None) + line("M-170-8q20-20 44-16t44 0 44 0 44 0 44 0 44 0 44 0q24 2 32 16", "#bdeeff", 6)
            + line("M-90 14h60m40 6h70", "#7fd0ff", 4))


def parapet():
    return put(masonry(982, 110, 120, 55), 0, -85) + each(spread(982, 7), lambda at: box(at[1], 22, 88, 56, STONE, 5, "soft"))


def full_moon():
    crocodile()
    water = "M-120 463Q-170 300-90 262 60 226 220 262 300 300 256 463Z"
    centred("case064/moat", 982, 926,
            night(982, 380, 83) + put(masonry(982, 340), 0, 60) + each(spread(982, 8), lambda at: box(at[1], 396, 76, 40, STONE, 4))
            + gradient("bank", "#5f8a72", "#3a5f5a") + flat(0, -463, 982, 523, "url(#bank)") + flat(0, 44, 982, 18, SHADE + "44")
            + each(range(34), lambda i: oval((i * 331) % 960 - 480, 20 - (i * 97) % 460, 30, 11, "#7fa08c55", None))
            + each((-110, 170),
                   lambda x: line(f"M{x}-396q-14 60 6 110t-4 80", MOSS, 6)
                   + each(range(6), lambda i: oval(x + (i % 2 - 0.5) * 24, 380 - i * 30, 13, 9, LEAF)))
            + line(water, STONE, 30) + shape(water, "#3f9bbd", "inset") + each(((-70, -430), (200, -410)), lambda c: oval(*c, 34, 12, LEAF))
            + each((-150, -136, 280, 294), lambda x: flat(x, -440, 4, 90 + x % 30, MOSS) + box(x, -360 + x % 30, 12, 34, BARK)))
    centred("case064/bank", 982, 592,
            put(masonry(982, 200), 0, 96) + gradient("bank", "#5f8a72", "#3a5f5a") + flat(0, -296, 982, 396, "url(#bank)")
            + flat(0, 76, 982, 24, SHADE + "44")
            + each(range(16), lambda i: oval((i * 331) % 960 - 480, 40 - (i * 97) % 320, 60, 20, "#7fa08c55", None))
            + each((-400, -330, 350, 420), lambda x: line(f"M{x} {x % 170}l-16-44m16 44 4-56m-4 56 22-40", LEAF, 7)))
    save("case064/vent", 104, 130, arch(100, 126, STEEL) + arch(78, 110, NIGHT, "inset") + icon("paw-prints", 0, 30, 50))
    save("case064/cage", 400, 900,
         line("M0-230V-896", IRON, 7) + ring(0, 226, 14, BRASS, 7)
         + each(spread(390, 9), lambda at: line(f"M{at[1]:.0f}-10V-140Q{at[1]:.0f}-200 0-210", GOLD, 7))
         + each((0, 130), lambda y: box(0, y, 370, 14, BRASS, 7)))
    save("case064/bowl", 130, 60,
         poly([(-62, 0), (62, 0), (48, 44), (-48, 44)], RED, "soft") + oval(0, 44, 48, 11, WINE, "inset") + icon("bone", 0, 4, 30))
    save("case064/switch", 110, 230,
         box(0, 0, 20, 130, BARK) + box(0, 110, 106, 116, GOLD, 12, "soft") + flat(-20, 130, 48, 72, PAPER)
         + line("M-20-186v-14M-36-146V-166q0-18 16-20 16 2 16 20v20zM-28-146v-32M-20-146v-40M-12-146v-32", BARK, 3)
         + box(28, 126, 20, 84, INK, 8, "inset") + box(28, 160, 9, 40, STEEL) + ball(28, 202, 15, "#3db665"))
    save("case064/pantry", 170, 260,
         both(box(62, 0, 16, 40, BARK)) + box(0, 30, 160, 200, WOOD, 8, "soft") + poly([(-84, 224), (84, 224), (0, 258)], RED)
         + box(0, 46, 130, 166, "#583033", 6, "inset") + flat(0, 124, 130, 7, WOOD)
         + each((-30, 30), lambda x: icon("cut-of-meat", x, 130, 60) + icon("meat-on-bone", x, 54, 60)))
    centred("case064/battlements", 982, 526,
            night(982, -263, 526) + moon(110, 110, 112)
            + each(range(9),
                   lambda i: flat(-440 + i * 112, -200, 80, 110 + i * 37 % 60, "#332b66") + flat(-450 + i * 112, -124, 12, 16, GOLD))
            + put(parapet(), 0, -178))
    centred("case064/parapet", 982, 170, parapet())
    save("case064/popgun", 290, 270,
         each((-60, 60, 0), lambda x: line(f"M0-150 {x}-8", BARK, 12))
         + put(box(0, -24, 200, 48, RED, 18, "soft") + each((-50, 0, 50), lambda x: flat(x, -24, 18, 48, CREAM))
               + poly([(90, 22), (130, 44), (130, -44), (90, -22)], GOLD, "soft") + box(40, 22, 6, 22, IRON)
               + ring(40, 56, 14, IRON, 5) + box(-30, 22, 56, 50, "#c9e8fa", 14) + icon("candy", -30, 26, 42)
               + ball(-104, 0, 34, TEAL, "soft") + box(-60, -62, 22, 44, WOOD, 8), 0, 176, 14) + ball(0, 152, 15, GOLD))
    centred("case064/mint", 120, 120,
            ball(0, 0, 56, "#fff", "soft") + around(6, shape("M0 0Q-6-34 14-52L34-42Q10-30 0 0Z", "#3db665", None)))
    centred("case064/tray", 760, 300, box(0, -140, 750, 280, STEEL, 70, "large") + box(0, -112, 690, 224, "#eceaf6", 52, "inset"))
    save("case064/trolley", 170, 170,
         both(box(62, 12, 9, 120, STEEL) + ball(62, 12, 12, IRON)) + box(0, 50, 140, 9, STEEL) + box(0, 126, 164, 18, "#eceaf6", 8)
         + icon("adhesive-bandage", 0, 58, 50))
    centred("case064/sights", 982, 592,
            f'<path fill-rule="evenodd" fill="{INK}" d="M-491-296H491V296H-491ZM-230-280a215 215 0 0 0 0 430H230a215 215 0 0 0 0-430Z"/>'
            + line("M-230-280a215 215 0 0 0 0 430H230a215 215 0 0 0 0-430Z", BRASS, 14)
            + ring(0, 40, 70, RED, 7, None) + line("M0-150V-70M0-10V70M-110-40H-30M30-40H110", RED, 7))
    centred("case064/form", 420, 520,
            box(0, -254, 410, 508, PAPER, 8, "soft") + icon("unlocked", 0, 50, 90)
            + each((-40, -120, -200), lambda y: flat(20, y, 280, 4, INK) + line(f"M-166 {-y - 30}l24 24m0-24-24 24", RED, 5)))


def save_all():
    for draw in common, cellmate, potato_patch, midnight, last_pages, full_moon:
        draw()
