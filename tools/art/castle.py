"""The Count's castle: its rooms and what the five cases there need (055, 044, 013, 046, 056)."""
import math

from shapes import (SHADE, around, ball, both, box, centred, dot, dusk, each, flat, glow, gradient, icon, line, oval, poly, put, ring, save,
                    scallops, shape, spread, star)

RED, WINE, CREAM, GOLD, BRASS = "#e04c5b", "#9d2c49", "#fff1dc", "#ffc95c", "#cc852c"
TEAL, BLUE, GREEN, VIOLET, INK = "#35a7a0", "#3f86e4", "#58b957", "#8060bd", "#3a2c52"
WOOD, BARK, STEEL, IRON, PINK = "#b9784e", "#7c4a35", "#c3bfdb", "#56516f", "#f69aa8"
STONE, ROCK, NIGHT, PALE, LINEN = "#aaa4c2", "#837ca3", "#2a1c40", "#e9e2f3", "#f2eefa"
WOOL = (RED, GOLD, TEAL, PINK, BLUE, GREEN, VIOLET)


def masonry(width, height, *colours, course=61):
    return "".join(box(x + row % 2 * 62 - width / 2, row * course + 2, 118, course - 6,
                       colours[(row * 5 + x // 124 * 7 + row * x // 124) % len(colours)], 9)
                   for row in range(math.ceil(height / course)) for x in range(0, width + 124, 124))


def pointed(x, y, w, h, fill, how="fine"):
    """A gothic arch."""
    return put(shape(f"M{-w / 2:g} 0V{w * 0.7 - h:g}Q{-w / 2:g} {w * 0.2 - h:g} "
                     f"0 {-h}Q{w / 2:g} {w * 0.2 - h:g} {w / 2:g} {w * 0.7 - h:g}V0Z", fill, how), x, y)


def pillar(x, colour):
    return box(x, 0, 54, 490, colour, 8, "soft") + box(x, -4, 76, 44, colour) + box(x, 400, 76, 26, colour)


def bat(colour=INK, eyes=GOLD):
    return (both(shape("M6-4Q28-34 62-16 50-10 52 4 40-4 34 10 24 0 8 12Z", colour, None)
                 + poly([(3, 14), (12, 28), (14, 8)], colour, None))
            + oval(0, 0, 15, 18, colour, None) + both(dot(6, 5, 3, eyes)))


def cobweb(x, y, angle):
    threads = each((0, 30, 60, 90), lambda a: put(line("M0 0H130", "#ffffff55", 2), angle=-a))
    return put(threads
               + each((45, 80, 115),
                      lambda r: each((0, 30, 60),
                                     lambda a: put(line(f"M{r} 0Q{r * .82:g} {r * .22:g} {r * .866:g} {r / 2:g}", "#ffffff55", 2),
                                                   angle=-a))), x, y, angle)


def flame():
    return (glow(0, 4, 62, "#ffd27a") + shape("M0-30C10-14 17-6 17 5a17 17 0 0 1-34 0C-17-6-8-14 0-30Z", "#ff9d3a", None)
            + oval(0, -7, 8, 12, "#fff6c9", None))


def skull(x, y):
    return put(ball(0, 26, 22, "#d9dcc8") + box(0, 0, 26, 16, "#d9dcc8", 4) + both(dot(9, 24, 6, "#22343c")), x, y)


def walls():
    banner = shape("M-42-486H42V-250L0-284-42-250Z", WINE, "soft") + flat(0, 452, 84, 8, GOLD) + put(bat(GOLD, WINE), 0, 380, scale=0.58)
    save("castle/hall", 982, 486,
         flat(0, 0, 982, 486, "#5d5283") + masonry(982, 486, "#7d71a6", "#756a9e", "#867aae") + pillar(-245, "#9589b8")
         + pillar(335, "#9589b8")
         + put(banner, -380, 60) + put(banner, 430) + dusk(486, 0.4))
    damask = each(range(40), lambda i: put(bat("#b0466666", "#0000"), i % 8 * 130 - 480 + i // 8 % 2 * 65, 150 + i // 8 * 78, scale=0.55))
    save("castle/bedroom", 982, 486,
         flat(0, 0, 982, 486, "#7c2f55") + damask + box(0, -6, 1000, 116, "#4e2a47", 4)
         + each(spread(982, 8), lambda panel: box(panel[1], 16, 96, 72, "#432340", 8, "inset"))
         + dusk(486, 0.4) + shape("M500-490H400Q410-270 478-190 460-80 466 6H500Z", VIOLET, "soft") + scallops(982, 496, 11, VIOLET)
         + cobweb(-491, 450, 0))
    niche = (lambda x: pointed(x, 250, 170, 190, "#7c9a94") + pointed(x, 262, 134, 160, "#1d2f38", "inset") + skull(x - 26, 264)
             + skull(x + 26, 264) + skull(x, 304))
    save("castle/crypt", 982, 486,
         flat(0, 0, 982, 486, "#324b50") + masonry(982, 486, "#55756f", "#4d6c6a", "#5d7d74") + each((-130, 130, 390), niche)
         + each((-260, 260), lambda x: pillar(x, "#6f8d88")) + dusk(486, 0.35) + cobweb(-491, 486, 0) + cobweb(491, 486, -90))
    for name, mortar, stones in (("pantry", "#365089", ("#5f83c6", "#587bbd", "#688ccd")),
                                 ("dining", "#742c42", ("#b8525f", "#ae4a59", "#c05c66")),
                                 ("nursery", "#3a7058", ("#72b287", "#69a980", "#7cba8e"))):
        hung = dict(pantry=each(range(9),
                                lambda i: flat(i * 110 - 440, 420, 3, 40, CREAM)
                                + icon(("garlic", "onion", "herb")[i % 3], i * 110 - 440, 376, 56)),
                    dining=scallops(982, 462, 14, WINE, GOLD),
                    nursery=each(range(9), lambda i: flat(i * 110 - 440, 410 - i % 2 * 24, 2, 80, CREAM)
                                 + (put(bat(VIOLET), i * 110 - 440, 380, scale=0.5) if i % 2
                                    else star(i * 110 - 440, 400, 20, GOLD, "fine"))))[name]
        save(f"castle/{name}", 982, 486,
             flat(0, 0, 982, 486, mortar) + masonry(982, 486, *stones) + dusk(486, 0.3) + hung + box(0, 456, 1000, 40, BARK, 4))
    centred("castle/runner", 760, 200,
            put(poly([(-320, 196), (320, 196), (378, 2), (-378, 2)], GOLD)
                + poly([(-308, 186), (308, 186), (360, 14), (-360, 14)], WINE, None)
         + each((-250, 250), lambda x: put(bat("#ffc95c88", WINE), x, 100, scale="1 0.6")), 0, -100))


# ---- The Shy Trunk ----

def chest():
    return box(0, 8, 230, 92, WOOD, 12, "soft") + both(box(92, 8, 22, 92, BRASS, 3) + oval(84, 8, 24, 9, BARK))


def sitter(coat, hair, ground):
    hand = put(box(0, -62, 24, 60, coat, 10) + oval(0, 6, 19, 22, "#f7d9c8") + line("M-7-22v14M1-25v16M9-21v13", "#d9a996", 2), 20, 8, 24)
    return (box(0, -105, 160, 210, GOLD, 12, "soft") + box(0, -91, 132, 182, ground, 6, "inset") + shape("M-58 91Q-58 34 0 34T58 91Z", coat)
            + hair + oval(0, 6, 38, 44, "#efc9b6")
            + oval(0, -34, 30, 9, CREAM) + line("M-7 24q7-4 14 0", WINE, 3) + both(hand))


def scarf(y, width, i):
    return put(box(0, -13, width, 26, WOOL[i % 7], 13) + each(spread(width - 20, 5), lambda at: flat(at[1], -11, 7, 22, "#ffffff66")), 0, y,
               (5, -4)[i % 2])


def shy_trunk():
    face = (both(oval(40, 66, 17, 19, "#fff", None) + dot(45, 60, 8, INK) + oval(62, 36, 19, 11, "#ff7d93", None)) + ball(0, 38, 13, GOLD)
            + oval(0, 37, 4, 6, INK, None))
    lid = (shape("M-118-96Q-118-158-60-158H60Q118-158 118-96Z", "#cf8c5c", "soft") + both(box(90, 96, 22, 54, BRASS, 6))
           + box(0, 90, 240, 14, BRASS, 5))
    save("case055/trunk", 250, 164, chest() + lid + face)
    save("case055/draped", 270, 176,
         chest() + face + shape("M-132-14Q-136-172-60-170H60Q136-172 132-14 104-4 84-34 60-80 0-78T-84-34Q-104-4-132-14Z", LINEN, "soft")
         + line("M-80-150q-24 50-22 100M84-146q20 50 18 96M0-160v50", "#cfc7e4", 4))
    tails = each(range(6),
                 lambda i: put(box(0, -74, 26, 80, WOOL[i], 6) + flat(0, -40, 26, 7, "#ffffff77") + flat(0, -58, 26, 7, "#ffffff77"),
                               i * 38 - 95, 104, i * 5 - 12))
    lid_up = box(0, 96, 226, 130, BARK, 30, "soft")
    save("case055/emptied", 290, 250,
         lid_up + chest() + both(line("M30-60q12-18 24 0", INK, 6) + oval(62, 36, 19, 11, "#ff7d93", None))
         + line("M-14-42q14 16 28 0", INK, 6))
    for i in range(3):
        centred(f"case055/scarf_{i}", 140, 50, scarf(0, 130, i + 2))
    save("case055/open", 290, 250, lid_up + chest() + each(range(6), lambda i: scarf(110 + i * 21, 250 - i * 28, i + 2)) + tails)
    save("case055/scarves", 190, 250,
         each(range(9), lambda i: scarf(36 + i * 24, 170 - i * 8, i)) + put(box(0, -90, 24, 90, TEAL, 5), 56, 130, 14)
         + put(box(0, -90, 24, 90, RED, 5), -50, 190, -16))
    ancestors = (sitter(BLUE, both(ball(38, 20, 20, PALE) + ball(42, -6, 16, PALE)) + ball(0, 42, 28, PALE), "#394a6b"),
                 sitter(WINE, poly([(-30, 36), (10, 90), (34, 32)], PINK) + oval(0, 14, 46, 42, "#6b3a2e"), "#33594f"),
                 sitter(GREEN, oval(0, 46, 56, 14, INK) + box(0, 46, 62, 36, INK, 12) + put(oval(0, 0, 9, 24, RED), 34, 66, -30),
                        "#6b4a39"))
    centred("case055/portraits", 540, 250, "".join(put(one, x, y) for one, x, y in zip(ancestors, (-182, 0, 182), (-12, 14, -12))))
    plinth = box(0, 0, 140, 30, ROCK, 6)
    save("case055/armour", 170, 400,
         plinth + both(box(24, 34, 36, 120, STEEL, 14) + oval(28, 36, 28, 11, STEEL) + ball(24, 100, 17, PALE))
         + box(0, 140, 104, 40, ROCK, 10)
         + box(0, 166, 108, 104, STEEL, 36, "soft") + put(bat(WINE, STEEL), 0, 204, scale=0.5)
         + shape("M0-350Q0-404 56-390 26-380 20-346Z", RED) + box(0, 268, 80, 90, STEEL, 36, "soft")
         + flat(0, 300, 58, 22, NIGHT, 9)
         + both(ball(58, 252, 22, PALE) + put(box(0, 0, 22, 76, STEEL, 10) + ball(0, 78, 18, PALE), 62, 240, 30)))
    centred("case055/visor", 76, 40,
            shape("M-36-14Q0-24 36-14L28 14Q0 22-28 14Z", GOLD) + each((-18, -6, 6, 18), lambda x: flat(x, -8, 5, 18, BARK, 2)))
    save("case055/sheet", 190, 400,
         shape("M0-396C50-396 50-330 56-300 96-280 84-160 92-40Q70-20 46-38 24-16 "
               "0-36-24-16-46-38-70-20-92-40C-84-160-96-280-56-300-50-330-50-396 0-396Z", LINEN, "soft")
         + line("M-40-270q-12 110-6 210M36-280q16 110 10 220M0-230v160", "#cfc7e4", 4))
    centred("case055/dropped", 190, 90,
            shape("M-90 34Q-96 4-62-2-58-38-22-30 4-46 30-26 66-34 70-2 98 6 88 36 50 46 18 36-14 46-46 34-90 44-90 34Z", LINEN, "soft")
            + line("M-52 4q18 8 24 26M-10-16q-6 22 14 36M36-12q-4 20 14 32", "#cfc7e4", 4))
    centred("case055/folded", 150, 110,
            each(range(3), lambda i: box(0, i * 28 - 48, 140 - i * 8, 38, ("#a99fd0", "#c3bae2", "#dcd5f0")[i], 16)))
    centred("case055/puff", 260, 170,
            each(((-70, -20, 46), (0, 14, 62), (72, -18, 48), (0, -36, 44)), lambda at: ball(*at, "#e6dcf8", "soft")))
    grip = each((10, 20, 30),
                lambda r: f'<ellipse cy="20" rx="{r * .8:g}" ry="{r}" fill="none" stroke="#ffe9c9" stroke-opacity=".7" stroke-width="4"/>')
    centred("case055/brim", 982, 170,
            shape("M-500-90H500V-30Q0 190-500-30Z", "#a9713f", "soft") + shape("M-500-90H500V-76Q0 20-500-76Z", BARK, None) + grip
            + each((-110, 110), lambda x: line(f"M{x - 20} 10l20 20 20-20", "#ffe9c9", 7)))


# ---- The Count'th Teeth ----

def teeth():
    """Each hangs from y = 65; those of the lower row are turned over where they are used."""
    plain = lambda colour, length=92: box(0, 65 - length, 96, length, colour, 24, "soft")
    return dict(plain=plain("#d9cfc0", 84), fang=shape("M-46-62H46Q46 0 0 64-46 0-46-62Z", "#fff", "soft"),
                gold=plain(GOLD) + star(-16, 6, 14, "#fff"),
                chipped=shape("M-48-44Q-48-65-26-65H26Q48-65 48-44V-16L22-8 26 10 4 8 0 30H-26Q-48 30-48 8Z", "#fff", "soft")
                + line("M4 8l-12-24 8-14", ROCK, 3),
                silver=plain("#8f9cc4") + flat(-22, -6, 9, 50, "#ffffffaa", 4), stub=box(0, 15, 70, 50, "#fff", 22, "soft"),
                crooked=shape("M-44-62H22Q8-24 48 14 40 42 8 40-50-4-44-62Z", "#fff", "soft"), socket=oval(0, 34, 40, 26, NIGHT, "inset"))


def false_teeth():
    drawn, rivet = teeth(), ball(0, 50, 10, TEAL)
    for name, tooth in drawn.items():
        tooth += "" if name in ("plain", "fang") else rivet
        centred(f"case044/{name}", 104, 134, put(tooth, scale="1 -1") if name in ("silver", "stub", "crooked") else tooth)
    centred("case044/plain_low", 104, 134, put(drawn["plain"], scale="1 -1"))
    centred("case044/gum", 730, 110,
            shape("M-360 50Q-366-50-250-50H250Q366-50 360 50Z", "#ef7f98", "soft") + flat(0, 20, 480, 10, "#ffffff55", 5))
    row = lambda names: "".join(put(drawn[name], i * 108 - 270) for i, name in enumerate(names.split()))
    jaws = (lambda upper, lower: box(0, -165, 700, 330, "#ef7f98", 90) + flat(0, -135, 664, 270, "#4b1230", 50) + put(row(upper), 0, 78)
            + put(row(lower), 0, -78, scale="1 -1"))
    grin = jaws("fang plain gold plain chipped fang", "silver plain stub plain crooked plain")
    wreck = jaws("gold plain chipped plain socket fang", "crooked plain silver plain stub plain")
    count = (ball(0, 0, 270, GOLD, "soft") + around(24, dot(0, 255, 7, BRASS)) + ball(0, 0, 240, "#2f4a63", "inset")
             + both(poly([(30, -200), (196, -40), (170, -160)], RED))
             + shape("M-130 200Q0 130 130 200 0 278-130 200Z", INK, None) + both(ball(166, 20, 34, "#dbe7fa"))
             + oval(0, 10, 172, 196, "#dbe7fa", "soft")
             + shape("M-176-40Q-180-218 0-218T176-40Q164-116 122-146 20-122-64-178-144-128-176-40Z", INK)
             + both(oval(62, 58, 27, 21, "#fff") + dot(56, 54, 13, INK) + line("M26-86l76-18", INK, 11) + dot(124, 14, 24, "#f69aa888"))
             + oval(0, 30, 24, 38, "#d3cde9"))
    centred("case044/portrait", 550, 550, count + line("M-70 86q70-44 140 0", WINE, 11))
    centred("case044/grin", 700, 330, grin)
    centred("case044/wreck", 700, 330, wreck)
    glass = (shape("M-70-180H70L58-8Q0 6-58-8Z", "#bfe6f5aa") + shape("M-65-136H65L56-12Q0 0-56-12Z", "#6fc3e888", None)
             + flat(-44, 30, 9, 130, "#ffffff99", 4))
    save("case044/glass", 160, 190, glass)
    save("case044/glass_full", 160, 214, glass + put(wreck, 4, 74, 14, 0.14, 0.9) + box(0, 174, 152, 18, BRASS, 8) + ball(0, 200, 12, GOLD))
    centred("case044/apple", 220, 260,
            put(box(0, 0, 14, 130, "#e8b582"), 0, 0, 12) + oval(0, -116, 104, 12, "#b8561c")
            + both(oval(30, -40, 62, 76, "#d8342f", "soft")) + oval(-42, -4, 14, 24, "#ffffff88", None))
    centred("case044/pillow", 340, 230,
            shape("M-164-108Q0-84 164-108 140 0 164 108 0 84-164 108-140 0-164-108Z", LINEN, "soft") + put(bat(VIOLET), 0, 10)
            + oval(110, -60, 22, 14, "#d9772b"))
    centred("case044/spots", 330, 90, each(range(6), lambda i: oval(i * 56 - 140, 26 - i * 8 + i % 2 * -16, 20 - i % 3 * 3, 8, "#e0822e")))
    wrapper = (lambda colour: both(poly([(10, 0), (30, 13), (30, -13)], colour)) + oval(0, 0, 16, 11, colour)
               + flat(0, -10, 5, 20, "#ffffff88"))
    centred("case044/wrapper", 64, 32, wrapper(GOLD))
    centred("case044/wrapper_white", 64, 32, wrapper("#fff"))
    centred("case044/treat", 60, 110,
            box(0, -52, 7, 60, "#e8b582") + ball(0, 24, 27, "#d8342f", "soft") + oval(-9, 34, 5, 8, "#ffffff88", None))
    heap = lambda i: (i * 137 % 430 - 215, i * 53 % 100)
    save("case044/wrappers", 520, 300,
         each(range(110), lambda i: put(wrapper(WOOL[i % 7]), heap(i)[0], 130 + heap(i)[1] * (1.4 - abs(heap(i)[0]) / 220), i * 47))
         + each(range(22), lambda i: put(wrapper(WOOL[i % 7]), heap(i)[0], 22 + heap(i)[1] * (0.2 + i % 4 // 3), i * 61)))
    centred("castle/bat", 130, 60, bat("#2c2046"))
    centred("case044/lining", 982, 592, flat(0, -296, 982, 592, BARK) + box(0, -256, 920, 512, WINE, 50, "inset")
            + each(range(32), lambda i: ball(i % 8 * 112 - 420 + i // 8 % 2 * 56, i // 8 * 120 - 180, 8, "#c9465a"))
            + put(wrapper(TEAL), 130, 170, 30, 1.6) + box(320, -256, 330, 512, "#dc4a5c", 30, "soft")
            + box(170, -256, 70, 512, "#f89294", 20, "soft")
            + each(((100, -200), (20, -160), (-50, -130)), lambda at: oval(*at, 22, 15, "#e0822e")))


# ---- The Moaning in the Crypt ----

def crypt():
    grey, dark = "#a5b8b2", "#748b88"
    save("case013/rack", 220, 330,
         both(box(98, 0, 12, 310, IRON, 5) + ball(98, 316, 11, BRASS) + box(90, 0, 40, 12, IRON))
         + each((70, 150, 230), lambda y: box(0, y, 200, 10, IRON, 4)))
    centred("case013/shelves", 620, 592,
            both(box(290, -300, 26, 600, IRON, 8)) + each((-272, -92, 88), lambda y: box(0, y, 590, 18, IRON, 6)))
    centred("case013/candle", 150, 170,
            oval(0, -72, 54, 11, BRASS) + box(0, -70, 54, 84, CREAM, 9, "soft") + box(-14, -22, 12, 36, "#fff", 6)
            + flat(0, 12, 5, 16, INK, 2))
    centred("case013/flame", 130, 136, flame())
    centred("case013/snuffer", 230, 220, line("M-50-20Q-50-70 0-66L104-96", BRASS, 10) + put(box(0, 0, 22, 70, BARK, 10), 44, 78, -74)
            + shape("M-50-30Q-14-20-4 76H-96Q-86-20-50-30Z", GOLD, "soft") + oval(-50, -76, 48, 12, BARK)
            + line("M10 70q20-16 6-32t8-34", "#ffffff88", 6))
    save("case013/statue", 220, 370,
         box(0, 0, 130, 60, dark, 6, "soft") + both(shape("M20-250Q70-340 100-320 104-220 50-150Z", dark))
         + shape("M-52-60Q-44-200-30-260H30Q44-200 52-60Z", grey, "soft")
         + line("M-18-190l-8 120M16-190l8 120", dark, 4) + ball(0, 292, 36, grey, "soft") + both(line("M8-292q7 6 14 0", "#4d6362", 3))
         + oval(0, 274, 5, 4, "#4d6362", None)
         + put(ring(0, 0, 28, GOLD, 7), 0, 344, scale="1 0.35") + put(box(0, 0, 22, 76, grey, 10), -26, 244, 140)
         + oval(-76, 182, 26, 9, grey))
    centred("case013/tinderbox", 130, 110,
            box(0, -50, 116, 60, RED, 10, "soft") + box(0, 4, 124, 20, BRASS, 7) + icon("fire", 0, -44, 46)
            + put(ring(0, 0, 16, STEEL, 8), 20, 32))
    tomb = box(0, 0, 270, 22, dark) + box(0, 18, 246, 104, grey, 6, "soft") + box(0, 116, 276, 24, dark, 8)
    pips = each(((0, 0), (-1, -1), (-1, 1), (1, -1), (1, 1)), lambda at: dot(at[0] * 22, 68 + at[1] * 22, 8, WINE))
    save("case013/gambler", 280, 200, tomb + put(box(0, 28, 80, 80, CREAM, 12) + pips, -70) + box(46, 38, 128, 62, dark, 6, "inset")
         + "".join(put(box(0, 0, 36, 52, CREAM, 5) + poly([(0, 38), (9, 27), (0, 16), (-9, 27)], RED, None), 0, 138, a) for a
                   in (34, 0, -34)))
    save("case013/knight", 280, 200,
         tomb + each((-80, 0, 80), lambda x: pointed(x, 32, 54, 72, dark, "inset")) + box(-104, 138, 56, 12, WINE, 6)
         + box(56, 138, 104, 24, STEEL, 11) + ball(58, 156, 12, PALE)
         + box(-32, 138, 88, 38, STEEL, 18, "soft") + shape("M-116-170q-22-14-20 20 10-4 18-6Z", RED)
         + box(-98, 146, 50, 40, STEEL, 18, "soft") + shape("M-108-182l14-14 14 14Z", PALE) + flat(-100, 166, 4, 18, NIGHT, 2)
         + poly([(98, 138), (120, 138), (116, 194), (98, 166)], STEEL) + put(box(0, 0, 16, 52, PALE, 8), -62, 152, -62)
         + ball(-62, 154, 14, PALE) + ball(-12, 179, 10, PALE))
    centred("case013/dagger", 220, 80,
            shape("M-30-15H70L106 0 70 15H-30Z", "#eef1fb") + box(-64, -10, 64, 20, WINE, 8) + box(-32, -36, 14, 72, GOLD, 7)
            + ball(-96, 0, 13, GOLD))
    centred("case013/urn", 130, 170,
            box(0, -82, 64, 16, BRASS) + shape("M-26-50H26Q76-20 20 68H-20Q-76-20-26-50Z", GOLD, "soft") + box(0, 46, 70, 14, BRASS)
            + ball(0, 70, 11, BRASS) + put(bat(BRASS, GOLD), scale=0.5))
    save("case013/lump", 210, 290,
         shape("M-100-2Q-104-120-56-170-70-284 0-284T56-170Q104-120 100-2Z", "#39434f", "soft")
         + both(oval(20, 214, 12, 15, "#ffe9a8", None) + dot(17, 212, 5, INK)) + put(cobweb(0, 0, 0), -54, 164, -16, 0.74))
    centred("case013/eyes", 80, 40, both(oval(20, 0, 12, 15, "#ffe9a8", None) + dot(17, -2, 5, INK)))
    centred("case013/dark", 512, 512,
            '<radialGradient id="hole"><stop offset=".26" stop-color="#171027" stop-opacity="0"/>'
            '<stop offset=".6" stop-color="#171027" stop-opacity=".94"/></radialGradient>'
            + flat(0, -256, 512, 512, "url(#hole)"))
    save("case013/seat", 170, 70, box(0, 0, 160, 64, dark, 8, "soft"))
    page = (lambda lines: shape("M4-200Q180-240 360-206V206Q180 176 4 214Z", CREAM, "soft")
            + each(range(lines), lambda i: flat(180, 140 - i * 38, 260 - i % 3 * 24, 9, "#b9a48f", 4)))
    cover = box(0, -232, 770, 456, WINE, 16, "soft")
    centred("case013/book", 780, 480, cover + put(page(5), scale="-1 1") + page(0))
    centred("case013/uncut", 380, 480,
            put(page(9) + flat(350, -204, 12, 408, "#d9c2a3") + line("M344-190V190", WINE, 4).replace("/>", ' stroke-dasharray="14 14"/>'),
                -186))


# ---- The Hungry House ----

def mouth(stain, opened):
    face = (pointed(0, 0, 330, 470, STONE, "soft") + line("M-130-330l22 14-6 22M120-120l-20 10 4 22", ROCK, 4)
            + both(oval(116, 250, 30, 24, stain + "55", None)))
    brows = both(put(box(0, 0, 76, 16, ROCK, 8), 58, 384, -12)) + oval(0, 322, 28, 24, ROCK)
    if opened:
        return face + brows + both(line("M36-362q22-16 44 0", INK, 6))
    return (face + brows + both(oval(58, 356, 28, 22, CREAM) + dot(52, 352, 10, INK))
            + each(((-60, 60), (20, 92), (70, 50)), lambda drip: box(drip[0], 130 - drip[1], 18, drip[1], stain, 9))
            + oval(0, 180, 126, 78, ROCK, "soft") + oval(0, 180, 96, 40, NIGHT, "inset")
            + each((-54, -18, 18, 54), lambda x: box(x, 190 - abs(x) * 0.15, 32, 26, CREAM, 7))
            + each(((-96, 130, 20), (88, 226, 15), (104, 140, 13), (-70, 238, 11), (10, 118, 17)), lambda spot: ball(*spot, stain)))


def gape():
    return (shape("M-128 0V-190Q-128-304 0-304T128-190V0Z", ROCK, "soft") + shape("M-104 0V-186Q-104-280 0-280T104-186V0Z", NIGHT, "inset")
            + each((-54, -18, 18, 54), lambda x: box(x, 250 - abs(x) * 0.3, 32, 30, CREAM, 7))
            + shape("M-84 0Q-70-46 0-46T84 0Z", "#e0718c"))


def dial_face():
    signs = (put(bat(), scale=0.74), *(icon(name, 0, -39, 78) for name in ("spider", "rose", "skull", "frog", "owl")))
    place = lambda i: (-200 * math.sin(math.radians(62 + 60 * i)), 200 * math.cos(math.radians(62 + 60 * i)))
    return (ball(0, 0, 262, BRASS, "soft") + ball(0, 0, 246, "#e9cfa4", "inset")
            + "".join(put(sign, *place(i)) for i, sign in enumerate(signs)))


def hungry_house():
    for name, stain in (("blue", "#2f4fd0"), ("red", "#e8305a"), ("green", "#2f9e3a")):
        crumb = icon(dict(blue="blueberries", red="strawberry", green="cucumber")[name], 84, 116, 56)
        save(f"case046/mouth_{name}", 340, 480, mouth(stain, False) + crumb)
    save("case046/yawn", 340, 480, mouth(PINK, True))
    centred("case046/gape", 270, 310, put(gape(), 0, -152))
    save("case046/way_back", 220, 380,
         pointed(0, 0, 210, 376, STONE, "soft") + pointed(0, 0, 164, 344, NIGHT, "inset") + shape("M-70 0Q-60-36 0-36T70 0Z", "#e0718c"))
    knob = (ball(0, 0, 112, IRON, "soft") + around(12, dot(0, 94, 7, ROCK)) + shape("M0-160 34-40V70Q0 92-34 70V-40Z", RED, "soft")
            + ball(0, 0, 16, GOLD))
    centred("case046/dial_face", 530, 530, dial_face())
    centred("case046/dial", 330, 330, knob)
    cupboard = lambda: both(box(100, 0, 22, 30, BARK)) + box(0, 22, 250, 160, WOOD, 8, "soft") + box(0, 178, 270, 18, BARK, 6)
    save("case046/sideboard", 280, 200,
         cupboard() + box(0, 36, 220, 132, "#a5653f", 6, "inset") + put(dial_face(), 0, 102, scale=0.22))
    sepia, old = "#6b4a39", "#c9a67c"
    diner = lambda x, i: put(shape("M-52 0Q-52-96 0-96T52 0Z", sepia) + both(poly([(10, 84), (56, 132), (44, 76)], "#8a5f45"))
                             + oval(0, 130, 34, 40, "#f0dcbc") + shape("M-34-136Q-30-176 0-176T34-136L0-152Z", sepia, None)
                             + both(dot(13, 132, 4, sepia)) + line("M-12-108q12-10 24 0", sepia, 3), x, -70, scale=(1, 0.8, 1.12)[i % 3])
    centred("case046/photo", 1240, 380,
            box(0, -188, 1236, 376, CREAM, 6) + flat(0, -170, 1200, 340, old)
            + "".join(diner(x, i) for i, x in enumerate(range(-520, 200, 130)))
            + box(-200, -170, 800, 104, "#f0dcbc", 4) + each(range(-520, 200, 130), lambda x: oval(x, -86, 42, 11, "#fff8ea"))
            + box(420, -170, 340, 330, "#8a5f45", 8) + put(dial_face() + put(knob, angle=62), 420, -4, scale=0.58)
            + flat(0, -170, 1200, 340, "#a06a2c22"))
    centred("case046/frame", 860, 460,
            shape("M-424-224H424V224H-424ZM-378-186V186H378V-186Z", GOLD, "soft").replace("<path", '<path fill-rule="evenodd"')
            + line("M30 205H-30l14-10m-14 10 14 10", BARK, 6))
    centred("case046/jam", 120, 150,
            box(0, -70, 104, 116, "#d8243f", 24, "soft") + box(0, 40, 112, 28, CREAM, 8) + oval(0, -14, 36, 30, CREAM, None)
            + icon("strawberry", 0, -38, 48))
    centred("case046/sugar", 150, 120,
            both(ring(54, -8, 15, GOLD, 7)) + each((-22, 20, 0), lambda x: put(box(0, 0, 30, 30, "#fff", 5), x, 12 + (x == 0) * 12, x))
            + shape("M-56-20H56Q56 54 0 54T-56-20Z", GOLD, "soft"))
    centred("case046/splat", 300, 260, around(7, oval(0, 74, 20, 44, "#fff")) + ball(0, 0, 70, "#fff") + around(5, dot(20, 122, 8, "#fff")))
    save("case046/turret", 200, 260,
         box(0, 40, 104, 120, STONE, 12, "soft") + poly([(-68, 152), (68, 152), (10, 246)], VIOLET, "soft") + ball(12, 246, 11, CREAM)
         + box(0, 144, 136, 18, CREAM, 9)
         + both(line("M12-122q10 9 20 0", INK, 4) + dot(36, 104, 9, PINK)) + ball(0, 98, 12, GOLD) + ring(0, 88, 10, BLUE, 4)
         + shape("M-94-76H94Q88-14 0-14T-94-76Z", WOOD, "soft")
         + box(0, 62, 170, 20, "#bfe6c8", 10) + line("M-84-16Q0 8 84-16", BARK, 9))
    toys = each(((-44, 0, RED), (6, 0, GOLD), (-20, 46, BLUE)),
                lambda at: box(at[0], at[1], 46, 46, STONE, 6) + star(at[0], at[1] + 23, 14, at[2]))
    save("case046/blocks", 190, 100, toys + put(box(0, 0, 34, 58, "#d5d1e6", 10) + box(0, 56, 24, 10, TEAL) + oval(0, 74, 7, 11, PINK), 62))


# ---- The Three Towers ----

def far_tower(x, scale, top=""):
    return put(box(0, -200, 110, 400, "#4b4484", 4) + box(0, 190, 140, 26, "#57509a", 4)
               + each((-54, 0, 54), lambda at: flat(at, 210, 32, 24, "#57509a", 3)) + pointed(0, 100, 26, 50, "#ffd27a", None)
               + put(top, 0, 216), x, 60, scale=scale)


def towers():
    belfry = both(flat(40, 0, 8, 80, "#57509a")) + poly([(-62, 78), (62, 78), (0, 140)], "#57509a", None) + glow(0, 44, 50, "#dff3ff")
    sky = (gradient("sky", "#1f1b4d", "#6a55a3") + flat(0, 0, 982, 526, "url(#sky)")
           + each(range(40), lambda i: dot(i * 311 % 960 - 480, 190 + i * 83 % 330, 1.5 + i % 2, "#fff6c9")))
    cloud = lambda x, y: put(oval(0, 0, 110, 18, "#8c7cc455", None) + oval(30, 16, 60, 20, "#8c7cc455", None), x, y)
    moon = (lambda x: glow(x, 420, 110) + ball(x, 420, 50, "#fff6c9") + dot(x - 14, 432, 10, "#eadfa8") + dot(x + 16, 404, 7, "#eadfa8")
            + cloud(x + 60, 380) + cloud(-x, 300))
    parapet = (flat(0, 0, 982, 62, "#5d5283") + masonry(982, 61, STONE, "#9d96b8")
               + each(spread(982, 7), lambda at: box(at[1], 60, 92, 62, STONE, 8, "soft")))
    for name, view in (("gate", moon(-60) + far_tower(400, 0.55, belfry) + far_tower(250, 0.9)),
                       ("middle", moon(40) + far_tower(-380, 0.8) + far_tower(370, 0.9, belfry)),
                       ("bell", moon(330) + far_tower(-420, 0.55) + far_tower(-290, 0.9))):
        save(f"castle/tower_{name}", 982, 526, sky + view + parapet)
    barrel = (ball(0, -66, 16, IRON) + shape("M-54-130H54L62 0A62 62 0 0 1-62 0Z", IRON, "soft") + box(0, 122, 132, 26, BRASS, 11)
              + box(0, 40, 124, 14, BRASS, 5) + flat(-30, 60, 10, 54, "#ffffff33", 5))
    wheel = ring(0, 0, 44, WOOD, 15) + around(4, box(0, -42, 9, 84, WOOD, 3)) + ball(0, 0, 12, GOLD)
    save("case056/cannon", 320, 260,
         put(barrel + line("M-60 0q-26 0-30-24", CREAM, 5), -10, 96, -45) + poly([(-110, 4), (40, 20), (10, 90), (-40, 80)], BARK)
         + put(wheel, 0, 52))
    centred("case056/crank", 260, 260,
            box(0, -12, 26, 112, GOLD, 12) + ball(0, 0, 26, BRASS) + flat(0, -8, 16, 16, BARK, 2) + ball(0, 98, 28, RED, "soft"))
    save("case056/pole", 150, 520,
         box(0, 0, 60, 26, ROCK) + box(0, 20, 12, 450, BARK, 5) + shape("M6-430H72L52-396 72-362H6Z", WINE)
         + put(bat(GOLD, WINE), 32, 396, scale=0.34))
    note = oval(0, 0, 13, 10, GOLD) + flat(10, 0, 5, 46, GOLD) + shape("M12-46q22 6 18 26-6-12-18-12Z", GOLD, None)
    centred("case056/notes", 170, 130, put(note, -56, -40, 10) + put(note, 0, 6) + put(note, 50, -30, -12))
    save("case056/music_box", 220, 300,
         box(0, 0, 130, 20, ROCK) + box(0, 16, 90, 80, STONE, 6, "soft") + box(0, 92, 190, 16, ROCK)
         + box(0, 186, 190, 108, BARK, 10, "soft") + box(0, 198, 168, 84, CREAM, 6, "inset")
         + box(0, 106, 200, 84, WOOD, 10, "soft") + box(-30, 126, 104, 44, GOLD, 14)
         + each(range(14), lambda i: dot(i * 7 - 76, 134 + i * 11 % 28, 2, BARK)) + ball(62, 148, 15, BRASS)
         + flat(62, 143, 10, 10, NIGHT, 2))
    bars = lambda width, count: each(spread(width, count), lambda at: box(at[1], 20, 8, 290, BRASS, 4))
    hammock = shape("M-104-170Q0-40 104-170 0 20-104-170Z", TEAL) + line("M-104-170Q0-10 104-170", CREAM, 5)
    save("case056/cage", 290, 470,
         flat(0, 20, 240, 290, "#241d3c66") + put(bars(240, 7), opacity=0.55) + hammock + both(box(124, 16, 16, 300, BRASS, 6))
         + box(0, 0, 280, 26, ROCK, 8, "soft")
         + shape("M-140-306Q-120-400 0-440 120-400 140-306Z", "#4f9a94", "soft") + box(0, 296, 284, 18, BRASS, 8) + ball(0, 450, 14, GOLD)
         + line("M0-296v22a11 11 0 1 1-11 11", STEEL, 6))
    centred("case056/flyer", 120, 70,
            shape("M16-12 -22-16Q-34-20-54-8-44 0-56 8-40 8-30 12L16 12Z", INK, None) + line("M-20-3l-32 3M-20 5l-30 9", INK, 7)
            + line("M14 2l32-10", INK, 7) + ball(26, 4, 11, INK)
            + put(oval(0, 0, 19, 4, INK, None) + box(0, 2, 20, 12, INK, 5), 26, 13, -8))
    save("case056/gate", 250, 320,
         bars(240, 5) + each((20, 296), lambda y: box(0, y, 244, 14, GOLD, 6)) + box(104, 140, 30, 44, GOLD, 8) + dot(104, 162, 6, BARK))


def save_all():
    for draw in (walls, shy_trunk, false_teeth, crypt, hungry_house, towers):
        draw()
