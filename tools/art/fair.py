"""The fair: its tents and what the four cases there need (050, 040, 054, 051)."""
import math

from shapes import (SHADE, around, ball, both, box, centred, dot, dusk, each, flat, glow, gradient, icon, line, oval, poly, put, ring, save,
                    scallops, shape, spread, star)

RED, WINE, CREAM, GOLD, BRASS = "#e04c5b", "#9d2c49", "#fff1dc", "#ffc95c", "#cc852c"
TEAL, BLUE, NAVY, VIOLET, INK = "#35a7a0", "#3f86e4", "#3f4f8c", "#8060bd", "#3a2c52"
WOOD, BARK, STEEL, IRON, PINK, FUR = "#d0915e", "#91583a", "#bdb7d6", "#5d5878", "#f69aa8", "#f3a85a"
GAY = (RED, GOLD, TEAL, BLUE, VIOLET)


def stripes(top, y_top, bottom, y_bottom, count, *colours):
    edge = lambda width, i: width * (i / count - 0.5)
    return each(range(count),
                lambda i: poly([(edge(top, i), y_top), (edge(top, i + 1) + 1, y_top), (edge(bottom, i + 1) + 1, y_bottom),
                                (edge(bottom, i), y_bottom)], colours[i % len(colours)], None))


def bulbs(width, y, count, r=6):
    return "".join(dot(x, y, r * 1.8, "#ffe9a855") + dot(x, y, r, "#fff6c9") for _, x in spread(width, count))


def bunting(y):
    sag = lambda x: y - 60 * math.sin(math.pi * (x % 491) / 491)
    return (both(line(f"M0 {-y}q245 120 491 0", CREAM, 3))
            + "".join(poly([(x - 20, sag(x - 20)), (x + 20, sag(x + 20)), (x, sag(x) - 46)], GAY[i % 5]) for i, x in spread(982, 18)))


def benches():
    return each(range(3),
                lambda row: box(0, 80 - row * 44, 1000, 50, ("#6b3d5c", "#84485e", "#9d5560")[row], 4)
                + flat(0, 122 - row * 44, 1000, 8, "#e8b582"))


def tents():
    save("fair/tent_red", 982, 486, stripes(982, 486, 1500, 0, 19, "#c9465a", "#f3d9c0")
         + dusk(486, 0.55) + benches() + scallops(982, 490, 14, WINE, GOLD))
    save("fair/tent_blue", 982, 486, flat(0, 0, 982, 486, NAVY) + stripes(300, 620, 2300, 0, 21, "#34479a", "#6f8fd8") + dusk(486, 0.6)
         + each([(-400, 300), (-90, 400), (30, 250), (-250, 440), (420, 200), (200, 180)], lambda at: star(*at, 15, "#ffe08a88"))
         + benches())
    save("fair/ring", 982, 400, flat(0, 0, 982, 400, "#6d4256") + oval(0, 120, 700, 276, CREAM, None)
         + f'<ellipse cy="-112" rx="680" ry="262" fill="none" stroke="{RED}" stroke-width="38" stroke-dasharray="70 70"/>'
         + gradient("sand", "#e2b27c", "#c98a5a") + oval(0, 100, 664, 254, "url(#sand)", "inset")
         + put(star(0, 0, 190, "#fff1dc44"), 0, 150, scale="1.3 0.5")
         + each(range(70), lambda i: oval(i * 397 % 940 - 470, i * 131 % 270, 5, 2, "#a4573f55", None)))
    save("fair/arcade", 982, 486,
         stripes(982, 486, 982, 0, 16, "#3f9fa6", "#5dbdb8") + dusk(486, 0.4) + box(0, -6, 1000, 110, "#2f6483", 4) + bunting(470))
    folds = "".join(box(x, -20, 78, 540, "#7a3f9e" if i % 2 else "#6a3490", 36, "soft") for i, x in spread(982, 14))
    save("fair/curtain", 982, 486,
         flat(0, 0, 982, 486, "#472a61") + folds + each(range(16), lambda i: star(i * 233 % 900 - 450, 60 + i * 97 % 320, 11, "#ffc95c99"))
         + dusk(486, 0.4) + both(shape("M-500-490H-380Q-390-260-470-170Q-450-80-456 6H-500Z", RED, "soft")) + scallops(982, 492, 9, RED))
    wheel = ring(0, 0, 130, "#4a4488", 8, None) + around(10, flat(0, 0, 5, 130, "#4a4488") + dot(0, 134, 16, "#57509a"))
    save("fair/night", 982, 486,
         gradient("sky", "#1f1b4d", "#4b3f8c") + flat(0, 0, 982, 486, "url(#sky)")
         + each(range(34), lambda i: dot(i * 311 % 960 - 480, 190 + i * 83 % 290, 1.5 + i % 2, "#fff6c9"))
         + glow(-410, 420, 80) + shape("M-400-454a36 36 0 1 0 24 52 30 30 0 0 1-24-52Z", "#fff6c9", None) + put(wheel, 350, 290)
         + poly([(350, 290), (280, 0), (420, 0)], "#3d3878", None)
         + poly([(-520, 0), (-500, 170), (-370, 270), (-240, 170), (-220, 0)], "#3d3878", None)
         + flat(0, 30, 982, 14, "#6f67a8") + each(spread(982, 24), lambda post: box(post[1], -10, 28, 100, "#8179ba", 12)))


# ---- Lights Out ----

def juggling():
    return dict(ball=ball(0, 0, 21, RED) + line("M-19-4q19 14 38 0", CREAM, 5),
                club=shape("M-4 40-5 4Q-20-22-8-42H8Q20-22 5 4L4 40Z", BLUE) + flat(0, 14, 26, 8, CREAM, 3) + ball(0, -40, 7, BLUE),
                ring=ring(0, 0, 20, "#3db665", 9))


def hamster(eyes, extra=""):
    return (both(ball(38, 128, 19, FUR) + dot(38, 128, 10, PINK) + oval(30, 8, 20, 9, PINK))
            + shape("M0-134C40-134 54-104 56-84 76-60 70-4 0-4S-76-60-56-84C-54-104-40-134 0-134Z", FUR, "soft")
            + oval(0, 38, 38, 30, CREAM, None)
            + both(oval(25, 78, 29, 19, CREAM, None) + dot(40, 80, 8, "#f69aa888") + eyes + line("M44-78l22-5M44-72l22 3", BARK, 1.5)
                   + oval(22, 52, 10, 7, PINK))
            + oval(0, 90, 7, 5, "#e86a8c", None) + flat(0, 70, 10, 11, "#fff", 2) + line("M-11-82q6 5 11-2 5 7 11 2", BARK, 2.5) + extra)


def rosette():
    return (both(poly([(2, 0), (24, -4), (38, -66), (23, -56), (12, -70)], BLUE)) + around(12, dot(0, 33, 11, BLUE))
            + ball(0, 0, 35, "#84b8f8") + ball(0, 0, 24, GOLD)
            + line("M-7-7l9-7v28", WINE, 6))


def lights_out():
    things = juggling()
    for name, body in things.items():
        centred("case050/" + name, 60, 100, body)
    places = dict(ball=[(-150, 330), (0, 395), (205, 225), (-85, 215), (140, 335)], club=[(-205, 130), (75, 270)],
                  ring=[(-205, 250), (-80, 375), (75, 380), (205, 305), (-70, 290), (140, 175), (205, 110), (-135, 150)])
    juggler = (line("M-24-120Q-70-110-92-140M24-120Q70-110 92-140", VIOLET, 18) + both(ball(94, 144, 13, "#fff"))
               + shape("M-50-28Q-56-140 0-140T50-28Z", VIOLET) + each((60, 90), lambda y: ball(0, y, 8, GOLD))
               + ball(0, 172, 38, "#ffd9bd") + both(ball(38, 188, 16, "#f58a3c") + dot(14, 182, 4.5, INK))
               + line("M-16-160q16 16 32 0", WINE, 5) + oval(0, 172, 6, 5, PINK) + poly([(-24, 202), (24, 202), (0, 250)], VIOLET))
    centred("case050/poster", 540, 470,
            put(box(0, 4, 530, 462, WINE, 12, "soft") + flat(0, 26, 486, 418, CREAM, 6) + dot(0, 225, 195, "#ffe2a8") + juggler
                                          + each(places,
                                                 lambda name: each(places[name],
                                                                   lambda at: put(things[name], *at, angle=25 * (name == "club"),
                                                                                  scale=1.15))), 0, -235))
    flame = (shape("M-20-92Q-30-124-8-134-8-150 4-164 8-142 20-130 30-110 20-92Z", "#ff7a33", None)
             + shape("M-10-94Q-14-116 2-132 16-112 10-94Z", "#ffe08a", None))
    centred("case050/flames", 340, 340, around(13, flame))
    save("case050/hoop", 220, 350, box(0, 10, 14, 130, STEEL) + shape("M-56 0Q-50-30 0-32 50-30 56 0Z", RED) + ring(0, 240, 94, GOLD, 16))
    save("case050/generator", 300, 230,
         box(0, 0, 290, 26, BARK) + box(92, 24, 100, 110, TEAL, 18, "soft")
         + poly([(100, 120), (72, 74), (91, 74), (82, 38), (114, 88), (95, 88)], GOLD) + line("M-48-126 60-100M-48-116 60-60", INK, 5)
         + line("M-104-24-48-122 8-24", IRON, 12))
    centred("case050/wheel", 200, 200,
            around(8, flat(0, 0, 4, 88, STEEL)) + ring(0, 0, 88, RED, 15) + around(16, dot(0, 88, 3.5, CREAM)) + ball(0, 0, 12, GOLD))
    open_eye = dot(22, 103, 7.5, INK) + dot(20, 106, 2.5, "#fff")
    save("case050/hamster", 150, 150, hamster(open_eye))
    save("case050/hamster_blink", 150, 150, hamster(line("M14-102q8 6 16 0", INK, 3.5)))
    save("case050/hamster_proud", 150, 150, hamster(line("M14-100q8-9 16 0", INK, 3.5), put(rosette(), 0, 42, scale=0.55)))
    centred("case050/rosette", 100, 150, rosette())
    centred("case050/token", 120, 140,
            line("M0-22Q-8-60 20-60T50-26", CREAM, 4) + ball(0, -18, 46, GOLD, "soft") + ring(0, -18, 35, BRASS, 4, None)
            + star(0, -22, 22, BRASS) + dot(0, 20, 5, INK))
    centred("case050/claw", 130, 110,
            both(line("M8-28Q62-18 54 22L34 46", BRASS, 13) + line("M8-30Q60-20 52 20L33 43", GOLD, 7)) + ball(0, 32, 20, RED))
    key = put(flat(0, -6, 60, 12, BRASS) + ring(42, 20, 15, GOLD, 10) + ring(42, -20, 15, GOLD, 10), 118, 110)
    save("case050/machine", 380, 430,
         key + box(0, 0, 230, 380, RED, 16, "soft") + box(0, 170, 190, 180, "#bfe6f2", 8, "inset")
         + poly([(30, 350), (60, 350), (-50, 170), (-80, 170)], "#ffffff44", None) + box(0, 360, 256, 62, GOLD, 24) + bulbs(220, 391, 6)
         + box(0, 132, 250, 32, GOLD) + box(-50, 30, 84, 76, "#5a2340", 10, "inset")
         + put(rosette(), 22, 72, scale=0.55) + box(76, 30, 44, 44, "#3db665", 10)
         + box(76, 86, 30, 34, GOLD, 6) + flat(76, 94, 5, 18, INK, 2))
    centred("case050/cabinet", 982, 592,
            flat(0, -296, 982, 592, WINE) + box(0, -310, 960, 620, RED, 30, "soft") + gradient("glass", "#8fd0ea", "#d9f3fa")
            + box(-110, -110, 640, 380, GOLD, 24) + box(-110, -96, 612, 352, "url(#glass)", 14, "inset")
            + poly([(0, 250), (70, 250), (-120, -90), (-190, -90)], "#ffffff44", None) + box(-110, 224, 600, 14, IRON)
            + box(-44, -96, 476, 24, VIOLET) + flat(-350, -96, 116, 20, "#5a2340", 6) + put(bulbs(640, 282, 12), -110))
    centred("case050/chute", 240, 170, box(0, -80, 230, 160, GOLD, 24) + box(0, -68, 204, 136, "#5a2340", 16, "inset"))
    centred("case050/slot", 150, 170,
            box(0, -80, 140, 160, GOLD, 24, "soft") + box(0, -48, 22, 96, INK, 10, "inset")
            + both(dot(46, 56, 6, BRASS) + dot(46, -56, 6, BRASS)))
    save("case050/stall", 330, 440,
         both(box(138, 0, 16, 380, CREAM)) + flat(0, 140, 262, 230, "#27506c") + box(0, 250, 270, 12, WOOD)
         + stripes(290, 140, 290, 0, 7, GOLD, CREAM) + box(0, 132, 320, 24, WOOD)
         + stripes(240, 436, 320, 372, 7, RED, CREAM) + scallops(320, 373, 7, RED, CREAM)
         + each((-90, -50, -10), lambda x: box(x, 262, 30, 38, STEEL, 4) + flat(x, 272, 30, 16, RED)))
    save("case050/cash_box", 130, 100,
         line("M-24-76v-16h48v16", GOLD, 7) + box(0, 0, 124, 78, NAVY, 12) + flat(0, 54, 124, 4, INK)
         + each(zip((-36, 0, 36), things.values()),
                lambda t: dot(t[0], 28, 17, CREAM) + put(t[1], t[0], 28, scale=0.5 - 0.18 * (t[0] == 0))))
    save("case050/cash_lid", 130, 76, box(0, 0, 124, 74, NAVY, 12) + box(0, 8, 106, 58, "#5468b8", 8, "inset"))
    save("case050/cash_tray", 130, 100,
         box(0, 0, 124, 56, NAVY, 12) + box(0, 10, 106, 38, WINE, 8, "inset")
         + dot(-36, 30, 6, TEAL) + dot(-27, 21, 6, CREAM) + flat(-4, 20, 22, 14, PINK, 2))
    chest = (box(0, -290, 960, 580, NAVY, 40, "large")
             + each((1, -1),
                    lambda up: put(both(shape("M480-200V-250q0-40-40-40H390Z", GOLD) + ball(448, 258, 9, BRASS)), scale=f"1 {up}")))
    centred("case050/lid", 960, 580,
            chest + box(232, -215, 420, 430, INK, 28, "inset") + box(-220, -10, 410, 262, "#5468b8", 28, "inset")
            + box(-220, -236, 410, 96, BRASS, 20) + each((-100, 0, 100), lambda x: star(x - 220, -188, 28, GOLD, "fine")))
    trays = (each((-290, -80), lambda x: each((-220, 10), lambda y: box(x, y, 190, 210, "#7d2340", 18, "inset")))
             + box(220, -220, 350, 440, "#7d2340", 18, "inset"))
    button = lambda x, y, colour: ball(x, y, 34, colour) + each((-9, 9), lambda dx: dot(x + dx, y + 9, 4, INK) + dot(x + dx, y - 9, 4, INK))
    centred("case050/till", 960, 580,
            chest + box(0, -245, 850, 490, WINE, 28, "inset") + trays + button(-310, 140, TEAL) + button(-265, 80, CREAM)
            + button(-80, -130, BLUE)
            + each((-14, 10), lambda tilt: put(box(0, -36, 130, 72, PINK, 8) + star(0, 0, 22, WINE), -80, 115 + 2 * tilt, tilt)))
    save("fair/flap", 250, 420,
         shape("M-110 0V-300Q-110-390 0-400 110-390 110-300V0Z", "#2a1c45", None) + glow(0, 110, 105)
         + both(shape("M0-404Q-116-396-122-300V0H-84Q-76-90-98-140-20-230 0-404Z", GOLD, "soft") + box(102, 130, 42, 14, RED))
         + star(0, 392, 26, RED, "fine"))


# ---- The Trick That Worked ----

MAZE_WAY = "M-180 440V150H180V-30H-40"


def shavings(width, height, count):
    """Strewn evenly over an oval."""
    def one(i):
        far, turn = math.sqrt((i + 0.5) / count), i * 2.4
        return put(oval(0, 0, 4, 1.6, (BRASS, "#ffe9b8")[i % 2], None), far * math.cos(turn) * width / 2, far * math.sin(turn) * height / 2,
                   i * 47)

    return each(range(count), one)


def trick():
    hat = (shape("M-74-70-84 74Q0 96 84 74L74-70Z", "#453d5c", "soft") + shape("M-75-52-78-20Q0 0 78-20L75-52Q0-34-75-52Z", RED)
           + oval(0, 68, 122, 26, "#574d75", "soft"))
    centred("case040/hat_up", 250, 200, hat + oval(0, 70, 72, 14, "#1d1730", None))
    centred("case040/hat_down", 250, 200,
            put(oval(0, 68, 122, 26, "#574d75", "soft") + shape("M-74-72Q0-92 74-72L84 74Q0 96-84 74Z", "#453d5c", "soft")
                + shape("M-75-56-78-24Q0-44 78-24L75-56Q0-76-75-56Z", RED), angle=180))
    save("case040/table", 300, 170,
         both(box(100, 0, 14, 100, GOLD)) + shape("M-146-150H146L140-50H-140Z", TEAL, "soft") + scallops(280, 62, 10, GOLD)
         + oval(0, 150, 146, 18, "#7ad6cb") + each((-80, 0, 80), lambda x: star(x, 96, 15, CREAM)))
    save("case040/mirror", 240, 400,
         both(box(88, 0, 18, 130, BARK)) + box(0, 140, 200, 250, GOLD, 60, "soft") + box(0, 166, 148, 198, "#cdeaf7", 40, "inset")
         + poly([(20, 360), (50, 356), (-40, 170), (-64, 184)], "#ffffff77", None)
         + each((190, 250, 310), lambda y: bulbs(348, y, 2, 8)) + bulbs(130, 377, 3, 8) + box(0, 84, 216, 50, WOOD) + ball(0, 106, 8, GOLD)
         + box(0, 128, 236, 18, "#e8b582"))
    centred("case040/cream", 130, 130,
            box(0, -58, 116, 84, "#f28cb3", 26, "soft") + box(0, 22, 108, 32, GOLD, 9) + flat(0, -46, 68, 60, CREAM, 12)
            + f'<circle cy="8" r="15" fill="none" stroke="{INK}" stroke-width="3" stroke-dasharray="5 5"/>'
            + shape("M-22 44q0-18 22-18t22 18Z", INK, None))
    save("case040/sawdust", 130, 140,
         shape("M-54-90Q-24-110-6-134 4-138 14-122 34-104 54-90Z", "#f5d391") + put(shavings(50, 24, 22), 0, 108)
         + shape("M-58-92H58L44 0H-44Z", RED, "soft") + box(0, 84, 126, 14, STEEL) + star(0, 44, 22, CREAM))
    centred("case040/shavings", 150, 330, shavings(80, 290, 120))
    save("case040/heap", 170, 44, shape("M-80 0Q-50-34 0-38 50-34 80 0Z", "#f5d391") + put(shavings(110, 22, 26), 0, 14))
    knife = shape("M-60 0Q-30-14 14-10V8H-20Z", "#eceaf6") + box(16, -14, 8, 30, GOLD, 3) + box(40, -7, 42, 16, BARK)
    centred("case040/knife", 130, 40, knife)
    bust = shape("M-56 0q0-54 56-54t56 54Z", NAVY)
    face = ball(0, 96, 42, "#ffd9bd") + both(dot(15, 104, 5, INK)) + oval(0, 80, 8, 10, INK, None)
    nobody = f'<circle cy="-96" r="40" fill="none" stroke="{IRON}" stroke-width="4" stroke-dasharray="9 9"/>'
    centred("case040/no_face", 220, 220,
            shape("M-96 104q0-92 96-92t96 92Z", "#96694c", "soft") + poly([(-34, -12), (34, -12), (0, -72)], "#f7f4ff")
            + poly([(-9, -14), (9, -14), (14, -52), (0, -72), (-14, -52)], RED)
            + f'<circle cy="-48" r="50" fill="none" stroke="{CREAM}" stroke-width="5" stroke-dasharray="11 11"/>')
    centred("case040/poster", 400, 480,
            box(0, -236, 392, 472, GOLD, 14, "soft") + flat(0, -216, 352, 432, CREAM, 8) + flat(0, -2, 320, 4, BRASS)
            + put(bust + face, -90, 30) + put(knife, 40, 150) + put(knife, 60, 110) + line("M100-34l44-44m0 44-44-44", RED, 14)
            + put(bust + nobody, -90, -190) + line("M40 110l30 32 60-72", "#3db665", 16))
    save("case040/door", 220, 420,
         box(0, 0, 210, 410, GOLD, 20, "soft") + box(0, -4, 170, 380, "#9fd3ee", 10, "inset")
         + each(range(1, 5), lambda i: flat(0, i * 26, 170 - i * 32, 370 - i * 66, ("#7fb7e2", "#6397d2", "#4f76ba", "#3f4f8c")[i - 1], 8))
         + poly([(30, 372), (64, 372), (-50, 0), (-84, 0)], "#ffffff33", None) + bulbs(180, 393, 5))
    hairs = ("#84503a", "#b5aec6", "#d9683c", "#43374f", "#f0bc55")
    for i, hair in enumerate(hairs):
        top = (ball(0, 150, 18, hair), box(0, 126, 100, 10, INK) + box(0, 130, 62, 36, INK, 16), both(ball(46, 92, 17, hair)),
               poly([(-26, 128), (26, 128), (0, 182)], TEAL), "")[i]
        body = box(0, 0, 112, 66, GAY[i], 30, "soft") + both(ball(41, 94, 9, "#e9b48f")) + ball(0, 100, 41, hair, "soft") + top
        seat = box(0, -20, 140, 62, WINE, 22, "soft")
        save(f"case040/guest_{i}", 170, 190, body + seat)
        save(f"case040/fan_{i}", 170, 190, both(line("M44-50Q76-80 66-140", GAY[i], 20) + ball(66, 150, 14, "#e9b48f")) + body + seat)
    centred("case040/cobweb", 130, 110,
            each((-60, -25, 20, 60), lambda x: line(f"M0 50 {x} -50", "#ffffffaa", 2))
            + each((0.4, 0.7, 1), lambda s: put(line("M-60-100q22 14 35 0 22 14 45 0 18 14 40 0", "#ffffffaa", 2.5), 0, -50, scale=s)))
    centred("case040/pin", 72, 116,
            oval(0, -52, 20, 5, SHADE + "55", None) + shape("M0 54C-10 24-33 6-33-20a33 33 0 0 1 66 0C33 6 10 24 0 54Z", RED)
            + dot(0, 20, 14, "#fff"))
    save("case040/thrower", 190, 220,
         put(flat(0, -5, 40, 10, BRASS) + ring(30, 14, 10, GOLD, 7) + ring(30, -14, 10, GOLD, 7), 44, 80) + box(0, 0, 120, 26, IRON, 12)
         + box(0, 22, 88, 96, RED, 22, "soft") + each((48, 72, 96), lambda y: flat(0, y, 44, 6, GOLD, 3))
         + box(0, 116, 78, 66, STEEL, 22, "soft") + each((-24, 6), lambda x: dot(x, 154, 11, "#fff") + dot(x - 4, 154, 5, RED))
         + line("M-38-130q14-14 28-4 14-10 28 4", INK, 6) + box(0, 178, 54, 36, NAVY) + line("M-36-96-66-110", STEEL, 14)
         + put(knife, -70, 146, -90, 0.6))

    walls = ("M-270 420V200M-270 110V-300H90V-120H130M230-120H450M-270 60H90M-90 420V240H270V60H450",
             "M-450 420V-420H450V60M-450 420H-270M-450 240H-360M-360 60H-270M-450-120H-360"
             "M-360-300H-270M-90-300V-360M90-300H180M270-420V-220H360M180-210V-120")
    glass = "M-270 110V200M130-120H230"
    tiles = each(range(110), lambda i: flat(i % 11 * 90 - 450, i // 11 * 90 - 480, 90, 90, "#ffffff0c") if i % 2 else "")
    centred("case040/maze", 982, 926,
            flat(0, -463, 982, 926, "#352a63") + tiles + flat(-90, -60, 360, 360, WINE) + dot(-130, 130, 130, "#b9405a")
            + line(MAZE_WAY, "#ffffff10", 150)
            + each(walls, lambda d: put(line(d, SHADE + "88", 24), 5, -9)) + each(walls, lambda d: line(d, BRASS, 24))
            + each(walls, lambda d: line(d, "#a8dcf5", 15) + line(d, "#fff", 5).replace("/>", ' stroke-dasharray="26 64"/>'))
            + line(glass, "#a8dcf5aa", 15) + each((-410, -435), lambda y: line(f"M-205 {-y - 8}l25 16 25-16", GOLD + "99", 7)))


# ---- Hoofprints ----

def wooden_horse(coat, mane, saddle):
    legs = "M-52-96Q-84-70-108-52M46-96Q86-96 88-56"
    return (line("M-74-128Q-124-140-112-84", mane, 22)
            + line("M-40-92Q-50-56-76-34M34-92Q62-70 52-38", STEEL if coat == "#fbf8ff" else BARK, 17) + line(legs, coat, 20)
            + each([(-110, 50), (88, 52), (-78, 32), (51, 34)], lambda at: ball(*at, 11, GOLD))
            + line("M14-150Q18-214 62-226", mane, 24) + poly([(52, 220), (60, 250), (74, 220)], coat)
            + shape("M-50-150H14Q26-220 68-226 92-222 118-180 118-160 98-164L72-178Q80-120 60-90 0-70-60-84-96-120-50-150Z", coat, "soft")
            + shape("M-44-152H16V-116Q-14-92-44-116Z", saddle) + star(-14, 128, 11, GOLD) + line("M102-196 88-174 20-148", RED, 4)
            + line("M34-150Q50-124 70-130", GOLD, 7) + dot(80, 200, 5.5, INK) + dot(110, 176, 3, IRON))


def hoofprints():
    save("case054/white_horse", 250, 254, wooden_horse("#fbf8ff", GOLD, BLUE))
    save("case054/brown_horse", 250, 254, wooden_horse(WOOD, WINE, TEAL))
    save("case054/carousel", 600, 640,
         box(0, 20, 570, 50, WINE, 24, "soft") + oval(0, 72, 286, 34, "#e8b582") + each(spread(520, 9), lambda at: star(at[1], 34, 9, GOLD))
         + box(0, 76, 130, 380, TEAL, 12, "soft") + box(0, 150, 70, 220, "#bfe6f2", 34, "inset")
         + each((-180, 0, 180), lambda x: box(x, 60, 11, 400, GOLD, 5)) + stripes(20, 590, 590, 470, 10, RED, CREAM)
         + scallops(590, 452, 12, RED, CREAM) + box(0, 444, 596, 32, GOLD, 14) + each(spread(570, 12), lambda at: dot(at[1], 460, 6, BRASS))
         + flat(0, 584, 5, 54, GOLD) + poly([(2, 638), (50, 622), (2, 606)], TEAL) + ball(0, 590, 13, GOLD))
    centred("case054/bulbs", 590, 30, bulbs(570, 0, 12, 8))
    lantern = (lambda light: poly([(-24, 0), (24, 0), (38, 70), (-38, 70)], light) + poly([(-48, 68), (48, 68), (0, 106)], IRON)
               + box(0, -8, 58, 12, IRON) + flat(0, 0, 4, 70, IRON))
    save("case054/lamp", 110, 560, box(0, 0, 16, 450, IRON) + box(0, 0, 44, 90, IRON, 14) + put(lantern("#77739f"), 0, 450))
    save("case054/lantern", 110, 120, lantern("#fff0a8"), 10)
    save("case054/post", 130, 150,
         box(0, 0, 44, 150, RED) + each((50, 100), lambda y: flat(0, y, 44, 22, CREAM)) + box(0, 0, 124, 34, IRON, 12))
    save("case054/fuse_box", 130, 290,
         box(0, 0, 20, 170, BARK) + line("M30-160q30 90-6 156", RED, 6) + box(0, 150, 124, 136, TEAL, 14, "soft")
         + poly([(0, 268), (46, 178), (-46, 178)], GOLD)
         + poly([(5, 246), (-14, 210), (-1, 210), (-6, 186), (14, 220), (2, 220)], INK, None))
    save("case054/organ", 250, 340,
         each(spread(190, 7), lambda at: box(at[1], 150, 24, 180 - abs(at[1]) * 0.8, GOLD, 10) + flat(at[1], 220, 10, 14, INK, 4))
         + box(0, 36, 236, 170, VIOLET, 20, "soft") + box(0, 80, 170, 96, CREAM, 40, "inset")
         + oval(-18, 108, 13, 10, WINE, None) + oval(22, 114, 13, 10, WINE, None) + line("M-7-110v-44l40-6v44", WINE, 5)
         + both(put(around(6, flat(0, 0, 4, 34, GOLD)) + ring(0, 0, 36, RED, 11), 72, 42)))
    centred("case054/print", 50, 44, put(line("M12-16Q-18-24-18 0T12 16", "#e6c592", 9), scale="1 0.8"))
    centred("case054/gutter", 170, 70,
            box(0, -30, 164, 60, IRON, 16) + each(spread(130, 6), lambda at: flat(at[1], -20, 12, 40, "#1d1730", 6)))
    centred("case054/board", 982, 592,
            flat(0, -296, 982, 592, "#1f6d74") + box(0, -288, 966, 576, TEAL, 30, "soft") + box(0, -266, 922, 532, "#2b2552", 18, "inset")
            + both(ball(466, 274, 8, GOLD) + ball(466, -274, 8, GOLD))
            + each((180, -180), lambda y: ball(100, y, 76, CREAM, "soft")) + put(wooden_horse(WOOD, WINE, TEAL), 100, 112, scale=0.48)
            + put(lantern(GOLD), 100, -226, scale=0.95)
            + box(-330, -244, 130, 124, RED, 20, "soft")
            + poly([(-320, -132), (-356, -190), (-332, -190), (-342, -234), (-302, -172), (-326, -172)], GOLD)
            + ball(300, -180, 58, "#17122e", "inset") + each((282, 318), lambda x: dot(x, -180, 7, BRASS)))
    disc = ball(0, 0, 60, "#ece8f2", "soft")
    for name, d in dict(elbow="M0-52V0H52", tee="M0-52V52M0 0H-52").items():
        centred("case054/" + name, 124, 124, disc + line(d, BARK, 21) + line(d, "#f58a3c", 13) + ball(0, 0, 13, GOLD))
    save("case054/tail", 120, 110, shape("M0-6Q44-22 52 30 56 70 36 92 34 70 26 60 24 80 10 88 22 30 0 18Z", "#b9743f"), 96)
    centred("case054/bridle", 110, 140,
            line("M0-60Q-34-50-30 10L-22 44M0-60Q34-50 30 10L22 44M-30-24H30M-30 12Q0 26 30 12", RED, 9) + flat(0, -54, 40, 6, STEEL)
            + both(ring(26, -50, 11, GOLD, 6)) + star(0, 24, 13, GOLD))
    save("case054/hay", 420, 110,
         shape("M-206 0Q-190-90-90-84-30-116 50-92 180-104 206 0Z", "#f0bc55", "soft")
         + each(range(26), lambda i: line(f"M{i * 67 % 320 - 170} {-12 - i * 23 % 60}l22 {i % 3 * 9 - 9}", BRASS, 3)))


# ---- Somebody in the Roof ----

def roof():
    def platform(height):
        return (box(0, 0, 22, height, CREAM)
                + each(range(20, height - 30, 60), lambda y: poly([(-11, y), (11, y + 14), (11, y + 40), (-11, y + 26)], RED, None))
                + box(0, 0, 70, 20, IRON) + scallops(160, height - 12, 6, RED, GOLD) + box(0, height - 16, 170, 18, GOLD))

    save("case051/low_mast", 180, 410, platform(400))
    save("case051/high_mast", 180, 390, platform(380))
    centred("case051/ladder", 110, 60, each((-26, 0, 26), lambda x: ring(x, 0, 22, "#e8b582", 7)) + box(0, -5, 104, 10, BARK))
    save("case051/trapeze", 130, 150, both(flat(46, 8, 4, 142, CREAM)) + box(0, 0, 120, 14, GOLD))
    save("case051/trampoline", 240, 100,
         both(line("M92-56 104-6M40-50 44-16", STEEL, 10)) + oval(0, 66, 116, 30, BLUE, "soft") + oval(0, 69, 92, 19, INK, None)
         + put(star(0, 0, 34, GOLD), 0, 69, scale="1 0.42"))
    mesh = (each(range(-4, 5), lambda i: line(f"M{i * 44} -128Q{i * 40} -80 {i * 30} {-44 - i * i * 2.4:g}", CREAM, 3))
            + each((40, 70, 110), lambda y: line(f"M-186-140Q0 {-140 + y * 1.75:g} 186-140", CREAM, 3 + y // 100 * 3)))
    save("case051/net", 420, 170,
         both(box(192, 0, 14, 156, WOOD)) + line("M-186-140Q0-116 186-140", CREAM, 5) + mesh
         + both(poly([(188, 142), (166, 160), (166, 124)], VIOLET) + poly([(188, 142), (209, 160), (209, 124)], VIOLET)
                + ball(188, 142, 7, VIOLET)))
    save("case051/parasol", 220, 220,
         line("M0-150V-22q0 16-16 14", BARK, 7) + shape("M-104-130Q-96-206 0-208 96-206 104-130Z", "#f28cb3", "soft")
         + shape("M-36-130Q-32-196 0-208 32-196 36-130Z", CREAM, None)
         + scallops(208, 132, 6, "#f28cb3", "#f28cb3", CREAM, CREAM, "#f28cb3", "#f28cb3") + ball(0, 211, 7, GOLD))
    save("case051/scale", 150, 330,
         box(0, 0, 140, 26, IRON) + box(0, 20, 44, 190, RED, 10) + ball(0, 256, 70, GOLD, "soft") + ball(0, 256, 56, CREAM, "inset")
         + put(around(12, flat(0, 44, 3, 9, INK)), 0, 256))
    centred("case051/scale_plate", 130, 40, box(0, -18, 124, 36, IRON, 10, "soft") + box(0, -8, 108, 22, STEEL, 6, "inset"))
    save("case051/fulcrum", 100, 70, poly([(-46, 0), (46, 0), (0, 66)], BLUE, "soft"))
    centred("case051/plank", 400, 26,
            box(0, -9, 390, 18, RED) + each((-150, -50, 50, 150), lambda x: flat(x, -7, 44, 14, CREAM)) + ball(0, 0, 10, GOLD))
    save("case051/gallows", 200, 440,
         box(76, 0, 20, 430, TEAL) + box(76, 0, 46, 20, IRON) + box(0, 410, 190, 20, TEAL) + flat(-50, 340, 5, 60, CREAM)
         + ball(-50, 404, 20, STEEL) + line("M-50-340v12a14 14 0 1 1-16 14", STEEL, 8))
    save("case051/rack", 270, 240,
         both(line("M0-228 122-190V-8", CREAM, 5)) + ring(0, 226, 9, STEEL, 6) + each((0, 116), lambda y: box(0, y, 262, 14, WOOD)))
    save("case051/weight", 130, 130,
         ring(0, 106, 17, IRON, 10) + shape("M-42-96H42Q48-96 50-88L62-8Q62 0 54 0H-54Q-62 0-62-8L-50-88Q-48-96-42-96Z", IRON, "soft"))
    centred("case051/cord", 60, 300, flat(0, -90, 7, 240, CREAM) + shape("M-10 84H10L24 146H-24Z", RED) + ball(0, -84, 15, GOLD))
    centred("case051/sign", 260, 150,
            box(0, -72, 254, 144, BARK, 16, "soft") + flat(0, -60, 230, 120, CREAM, 8)
            + put(poly([(-32, 0), (32, 0), (24, 50), (-24, 50)], IRON) + ring(0, 56, 9, IRON, 6), -72, -34) + flat(-14, 2, 26, 7, INK)
            + flat(-14, -14, 26, 7, INK)
            + each((32, 82),
                   lambda x: box(x, -42, 40, 52, BLUE, 16) + ball(x, 26, 16, "#e9b48f") + flat(x, 34, 44, 6, BARK, 3)
                   + flat(x, 36, 26, 14, BARK, 6)))
    centred("case051/sandbags", 300, 200,
            each((-90, 90, 0),
                 lambda x: flat(x, 30, 5, 70, CREAM)
                 + shape(f"M{x - 16} -44H{x + 16}L{x + 10} -24Q{x + 62} 10 {x + 52} 70 {x} 100 {x - 52} 70 {x - 62} 10 {x - 10} -24Z",
                         "#d9b98a", "soft") + box(x, 20, 34, 9, RED)))
    centred("case051/ledge", 400, 110, scallops(380, 10, 8, RED, GOLD) + box(0, 6, 394, 40, GOLD, 12, "soft"))
    save("case051/clowns_shoe", 220, 110,
         shape("M50-96H100L106-10H-70Q-108-14-106-48-98-90-50-78-10-62 20-56 46-60 50-96Z", RED, "soft") + box(0, 2, 212, 16, CREAM, 8)
         + ball(28, 66, 15, GOLD) + dot(-62, 52, 12, CREAM))
    pencil = "#523a86"
    centred("case051/sketch", 380, 480,
            box(0, -236, 372, 472, "#fffaf0", 8, "soft")
            + each(range(-4, 5), lambda i: flat(0, i * 48, 350, 1.5, "#d8d0ee") + flat(i * 40, -225, 1.5, 450, "#d8d0ee"))
            + line("M-100 210V-140L0-216 100-140V210Z", pencil, 4) + ring(0, 96, 58, pencil, 4, None) + line("M-36-96H0L-22-142", pencil, 5)
            + line("M-14-34 -4 140M20-34 62 128", pencil, 4) + put(box(0, 0, 104, 14, GOLD), 30, -142, 11)
            + line("M-70 166Q0 200 76 166m-146 0 20-4m-20 4 10 16M76 166l-20-4m20 4-10 16", RED, 4))


def save_all():
    for draw in tents, lights_out, trick, hoofprints, roof:
        draw()
