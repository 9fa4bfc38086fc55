"""The places of the group photos, content/art/postcards/, and the train's way there, content/art/journey/."""
import figures
from shapes import around, ball, both, box, dot, each, flat, glow, gradient, icon, line, oval, poly, put, shape, star

HORIZON = 85  # of a postcard, which is 400 x 300. Travellers stand before its lower half.
DAY, DUSK, GOLD = ("#58b6f2", "#d4f0ff"), ("#7a68c8", "#f59aa8", "#ffd9a0"), ("#f7a95c", "#ffeab0")
GRASS, SAND, STONE, SEA = ("#8fd470", "#55ab62"), ("#f8d48a", "#e8a95c"), ("#d9cde0", "#a597bd"), "#3ea4dc"


def write(address, width, height, body, scale=1, extra=""):
    file = figures.ART / f"{address}.svg"
    file.parent.mkdir(exist_ok=True)
    file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{width * scale:g}" height="{height * scale:g}" '
                    f'viewBox="{-width / 2:g} {-height} {width} {height}"{extra}>\n  '
                    f'<!-- Written by tools/art/make.py. -->\n  {body}\n</svg>\n')


def cloud(x, y, size=1):
    return put(oval(0, 0, 34, 9, "#fff", None) + dot(-9, 8, 13, "#fff") + dot(10, 7, 10, "#fff"), x, y, scale=size, opacity=0.85)


def tree(x, y, size=1, colour="#4fa860"):
    return put(box(0, 0, 6, 22, "#8f5644", 2) + ball(-10, 28, 14, colour) + ball(10, 28, 14, colour) + ball(0, 40, 16, colour), x, y,
               scale=size)


def skyline(colour, heights=(34, 52, 28, 66, 42, 58, 30, 72, 46, 36, 60, 40)):
    return "".join(flat(-187 + 34 * i, 0, 30, high, colour, 3)
                   + each(range(10, high - 6, 12), lambda y: flat(-187 + 34 * i, y, 18, 3, "#ffffff55"))
                   for i, high in enumerate(heights))


def arch(x, y, width, height, colour):
    return shape(f"M{x - width / 2} {-y}v{width / 2 - height}a{width / 2} {width / 2} 0 0 1 {width} 0V{-y}Z", colour, None)


def onion(x, y, r, colour):
    return put(shape("M-14 0C-34-22-8-32 0-48C8-32 34-22 14 0Z", colour) + flat(0, 46, 2, 10, "#f0bc55"), x, y, scale=r / 20)


def palm(x, y, size=1):
    def frond(angle, colour, length=1):
        return put(shape("M0 4Q-24-28-66 8Q-58 4-54 12Q-47 3-42 10Q-34 0-28 8Q-18-2 0 8Z", colour), 15, 112, angle, f"{length} 1")
    def tuft(x):
        return poly([(x - 9, 11), (x - 5, -3), (x + 5, -3), (x + 9, 10), (x + 3, 5), (x, 16), (x - 3, 5)], "#4da548")
    trunk = (shape("M-15 3Q-4-52 8-112H22Q12-52 15 3Q0 8-15 3Z", "#a4674f")
             + each((16, 34, 52, 70, 88), lambda y: line(f"M{y * 0.17 - 9:g} {-y}q{9 - y / 30:.2g} 4 {18 - y / 15:.3g} 0", "#7d4a3e", 2)))
    crown = (frond(-62, "#3f8f3f", -0.9) + frond(62, "#3f8f3f", 0.9) + frond(-28, "#4da548", -1) + frond(28, "#4da548")
             + frond(12, "#62bb55", -1) + frond(-12, "#62bb55") + each((8, 21), lambda x: ball(x, 104, 6, "#7d4a3e")))
    return put(oval(0, -1, 34, 7, "#2b104022", None) + trunk + tuft(-13) + tuft(12) + crown, x, y, scale=size)


def sailboat(x, y):
    return put(oval(0, 0, 32, 3, "#ffffff88", None) + shape("M-27-13H28Q22 0 12 0H-12Q-23 0-27-13Z", "#e04c5b")
               + line("M2-13V-66", "#8f5644", 2.5) + shape("M5-17V-62Q28-40 28-17Z", "#fffaf2")
               + shape("M-1-17V-54Q-20-34-21-17Z", "#fbbf45"),
               x, y)


def paris():
    tower = (shape("M-58 0Q-14-70-3-190H3Q14-70 58 0H34Q0-58-34 0Z", "#8a5a52") + box(0, 42, 76, 7, "#b9806a", 2)
             + box(0, 92, 42, 6, "#b9806a", 2)
             + box(0, 172, 14, 7, "#b9806a", 2)
             + line("M0-190V-204M-20-50 14-90M20-50-14-90M-10-100 7-130-5-160M10-100-7-130 5-160", "#d9a488", 2))
    return skyline("#b48fc0") + put(tower, 105) + tree(-166, -4, 1.3) + tree(-120, -2) + tree(174, -4)


def agra():
    marble = "#fff6ee"
    minaret = box(150, 0, 13, 128, marble, 3) + each((45, 88, 124), lambda y: box(150, y, 20, 4, "#e8d5cc", 2)) + onion(150, 128, 8, marble)
    return (both(minaret + onion(58, 96, 15, marble)) + box(0, 90, 56, 26, marble) + onion(0, 112, 33, marble)
            + box(0, 0, 170, 96, marble, 3)
            + arch(0, 8, 42, 74, "#c9a9b4") + both(arch(56, 10, 22, 32, "#c9a9b4") + arch(56, 52, 22, 32, "#c9a9b4"))
            + box(0, -2, 340, 10, "#e8d5cc", 2)
            + both(tree(174, -8)))


def pisa():
    def storey(y):
        return (box(0, y, 58, 26, "#fff3df", 2) + each((-20, -7, 7, 20), lambda x: arch(x, y + 3, 8, 18, "#b99f92"))
                + box(0, y + 24, 66, 4, "#e6d2b8", 2))
    tower = each(range(0, 160, 27), storey) + box(0, 162, 38, 22, "#fff3df", 3) + arch(0, 164, 10, 15, "#b99f92")
    church = (ball(-135, 66, 30, "#d9785a") + box(-135, 0, 110, 64, "#fff3df", 3)
              + each((-170, -147, -123, -100), lambda x: arch(x, 12, 13, 36, "#b99f92")))
    return church + put(tower, 110, -6, -7) + tree(-50, -2) + tree(174, -2)


def london():
    stone = "#dcb274"
    tower = (box(0, 0, 40, 124, stone, 2) + each((-11, 0, 11), lambda x: flat(x, 10, 4, 102, "#b5884f"))
             + poly([(-24, 160), (0, 208), (24, 160)], "#57608f")
             + box(0, 118, 52, 46, stone, 4) + dot(0, 141, 17, "#fffaf0") + line("M0-153V-141l8 5", "#3a2c52", 2.5))
    hall = (box(-45, 0, 310, 62, "#cda266", 2)
            + each(range(-190, 80, 24), lambda x: arch(x, 14, 9, 34, "#8f6a48") + poly([(x + 7, 60), (x + 12, 80), (x + 17, 60)], stone)))
    bus = (box(0, 6, 96, 56, "#e04c5b", 9)
           + each((-33, -11, 11, 33), lambda x: flat(x, 42, 17, 12, "#d4f0ff", 2) + flat(x, 22, 17, 12, "#d4f0ff", 2))
           + both(ball(28, 6, 8, "#453d5c")))
    return hall + put(tower, 125) + put(bus, -145, -16)


def new_york():
    green = "#6fcbb0"
    lady = (line("M-9-128-24-166", green, 9) + glow(-25, 184, 26) + oval(-25, 182, 6, 10, "#ffc83d") + box(-25, 168, 15, 5, "#4fa890", 2)
            + shape("M-22-56-14-132H14L23-56Z", green) + star(0, 150, 21, "#4fa890") + ball(0, 143, 11, green)
            + put(box(0, 0, 14, 26, "#4fa890", 2), 17, 102, -14)
            + line("M-9-122 12-92M-10-100-8-60M3-92 6-60", "#4fa890", 2) + poly([(-36, 0), (-26, 58), (26, 58), (36, 0)], "#d9c3a5"))
    return put(skyline("#8fa6d8"), -30, 18, scale="0.9 1.5") + flat(0, 0, 400, 20, SEA) + put(lady, 125)


def sydney():
    def sail(x, size):
        return put(shape("M0 0Q-6-50-44-84Q36-74 62 0Z", "#fffaf2") + shape("M0 0Q-6-50-44-84Q-26-40-34 0Z", "#8a7fb0", None), x, 30,
                   scale=size)
    bridge = (line("M-190-46Q-130-126-70-46M-215-46H0", "#6b7098", 5)
              + each((-170, -150, -130, -110, -90), lambda x: line(f"M{x}-46V{-86 + (x + 130) ** 2 / 90:.0f}", "#6b7098", 2))
              + each((-190, -70), lambda x: box(x, 18, 13, 44, "#a9a6c9", 2)))
    return (bridge + flat(0, 0, 400, 28, SEA) + sail(135, 1) + sail(85, 1.5) + sail(30, 1.1) + sail(-10, 0.75)
            + box(72, 18, 250, 14, "#d9a47a", 3))


def giza():
    def pyramid(x, size):
        return put(poly([(-100, 0), (0, 120), (100, 0)], "#f5c56e", None) + poly([(30, 0), (0, 120), (100, 0)], "#cf8f4c", None)
                   + each((24, 48, 72, 96), lambda y: flat(0, y, 200 - y * 5 / 3, 1.5, "#a86a3a44")), x, scale=size)
    return pyramid(-112, 0.85) + pyramid(64, 1.3) + palm(-150, -16, 0.7) + icon("amphora", 170, -40, 46)


def singapore():
    hotel = (each((-160, -115, -70),
                  lambda x: box(x, 10, 28, 112, "#b9c4ee", 3) + each(range(22, 116, 12), lambda y: flat(x, y, 20, 4, "#fff3c0")))
             + box(-110, 120, 160, 11, "#e8ecff", 6))
    mane = put(around(15, oval(0, 28, 9, 16, "#c9bfe2")) + ball(0, 0, 31, "#d5cdea"), 8, 128)
    lion = (shape("M-24-10Q-34-70-18-112H26Q44-60 30-30Q52-36 56-58Q70-10 24-10Z", "#f3f0f9")
            + each((34, 54, 74), lambda y: line(f"M-18 {-y}q7 9 14 0q7 9 14 0q7 9 14 0", "#c3bcdc", 2))
            + mane + ball(12, 156, 8, "#f3f0f9") + dot(12, 156, 4, "#c3a9c4") + oval(-6, 132, 22, 24, "#fff")
            + oval(-22, 108, 12, 6, "#e6e0f2") + oval(-24, 123, 16, 11, "#fff") + poly([(-42, 131), (-30, 133), (-35, 123)], "#8a6f9c")
            + oval(-14, 140, 3, 4, "#3a2c52", None) + line("M-21-148q7-5 13-1", "#8a7fb0", 2.5)
            + line("M-33-113Q-92-122-112-12", "#d4f0ff", 6)
            + box(4, 0, 84, 16, "#5f8fd8", 8))
    return hotel + flat(0, 0, 400, 20, SEA) + put(lion, 130)


def moscow():
    def tower(x, high, r, colour):
        return (box(x, 0, r * 1.5, high, "#d9604f", 3) + arch(x, high - 32, r / 2, 22, "#fff0dc")
                + box(x, high - 5, r * 1.7, 5, "#fff0dc", 2) + onion(x, high, r, colour))
    wall = each(range(-195, 0, 18), lambda x: flat(x, 0, 12, 52, "#b8504c", 2)) + flat(-100, 0, 200, 42, "#b8504c")
    return (wall + box(85, 0, 44, 120, "#d9604f") + poly([(63, 120), (85, 180), (107, 120)], "#f0dcc0") + onion(85, 176, 10, "#fbbf45")
            + tower(45, 104, 20, "#55ab62")
            + tower(125, 104, 20, "#3f86e4") + tower(5, 72, 19, "#fbbf45") + tower(165, 72, 19, "#f28cb3")
            + icon("evergreen-tree", -165, -14, 100))


def fuji():
    gate = both(box(24, 0, 8, 66, "#e04c5b", 2)) + box(0, 48, 66, 6, "#e04c5b", 2) + box(0, 64, 84, 9, "#e04c5b", 4)
    return (shape("M-190 0Q-50-70 0-172H44Q94-70 230 0Z", "#7480c4", None)
            + shape("M-32-120Q-12-148 0-172H44Q56-148 76-120L52-132 38-114 20-134 2-114-12-132Z", "#fff", None)
            + put(gate, 150, -8) + tree(-142, -14, 2.2, "#fbb4cf") + tree(-78, -4, 1.2, "#fbb4cf"))


def island():
    return (flat(0, 0, 400, 62, SEA) + flat(0, 0, 400, 16, "#8fe0e6") + sailboat(-125, 42) + palm(100, -24, 1.2)
            + icon("spiral-shell", -165, -62, 36))


PLACES = {"EiffelTower": (paris, DUSK, GRASS), "TajMahal": (agra, GOLD, GRASS), "PisaTower": (pisa, DAY, GRASS),
          "BigBen": (london, DAY, STONE),
          "Liberty": (new_york, DAY, STONE), "OperaHouse": (sydney, DAY, SAND), "pyramid": (giza, GOLD, SAND),
          "merlion": (singapore, DUSK, STONE),
          "RedSquare": (moscow, DAY, ("#ffffff", "#c9d8f4")), "Fuji": (fuji, DUSK, GRASS), "Island": (island, DAY, SAND)}


def postcard(draw, sky, ground):
    return (gradient("sky", *sky) + gradient("ground", *ground) + flat(0, HORIZON, 400, 300 - HORIZON, "url(#sky)") + glow(-135, 250, 60)
            + dot(-135, 250, 19, "#fff6d0")
            + cloud(-70, 252) + cloud(170, 268, 0.7) + cloud(-175, 205, 0.6) + flat(0, 0, 400, HORIZON, "url(#ground)")
            + oval(0, 22, 165, 19, "#2b104018", None)
            + put(draw(), 0, HORIZON))


def landscape(time, sky, peak, snow, hill, meadow, leaves):
    """The strips are as wide as their pattern, so that they repeat."""
    stars = (each(range(40), lambda i: star(i * 149 % 380 - 190, 330 + i * i * 37 % 250, 1.5 + i % 3, "#fff6d0")) if time == "night"
             else cloud(-90, 420) + cloud(60, 520, 0.8))
    write(f"journey/sky_{time}", 384, 584,
          gradient("sky", *sky) + flat(0, 0, 384, 584, "url(#sky)") + stars, 2)

    def mountain(x, size):
        return put(poly([(-150, 0), (0, 220), (150, 0)], peak, None)
                   + poly([(-41, 160), (0, 220), (41, 160), (16, 172), (0, 152), (-16, 172)], snow, None)
                   + poly([(30, 0), (0, 220), (150, 0)], "#2b104022", None), x, 110, scale=size)
    daisy = around(5, dot(0, 5.5, 4.1, snow)) + dot(0, 0, 3.4, "#f0bc55")
    own = ' data-page="own"'
    write(f"journey/far_{time}", 768, 450,
          mountain(-384, 1) + mountain(384, 1) + mountain(-160, 1.4) + mountain(170, 1.15) + mountain(20, 0.85)
          + shape("M-384 0V-150Q-288-200-192-150T0-150T192-150T384-150V0Z", hill, None), 1, own)
    write(f"journey/near_{time}", 768, 550,
          each((-320, -210, -30, 130, 300), lambda x: tree(x, 395, 1.9 + x % 7 / 10, leaves)) + flat(0, 0, 770, 400, meadow)
          + flat(0, 346, 770, 22, "#8b87a5") + each(range(-368, 384, 32), lambda x: flat(x, 352, 18, 12, "#6b4a3c", 2))
          + flat(0, 364, 770, 6, "#d5d2e6")
          + each(range(22), lambda i: put(daisy, i * 211 % 720 - 360, 30 + i * i * 53 % 290)) + tree(-240, 190, 2.2, leaves)
          + tree(220, 150, 2.6, leaves), 1, own)


def lights():
    """Of the sky over the train."""
    write("journey/sun", 120, 120, glow(0, 60, 60) + dot(0, 60, 22, "#fff6d0"), 4)
    write("journey/moon", 120, 120, glow(0, 60, 60, "#c9d4ff") + dot(0, 60, 24, "#eef0ff")
          + dot(-8, 66, 5, "#d0d3ee") + dot(8, 70, 3, "#d0d3ee") + dot(6, 53, 6, "#d0d3ee") + dot(-8, 49, 3, "#d0d3ee"), 4)


def train():
    def wheels(xs):
        return each(xs, lambda x: ball(x, 34, 34, "#453d5c") + dot(x, 34, 12, "#fbbf45"))

    def windows(colour):
        return each((-440, -330, -220, -110), lambda x: flat(x, 130, 80, 80, colour, 14)) + flat(110, 170, 90, 80, colour, 14)
    body = (flat(0, 56, 120, 14, "#453d5c") + box(-275, 44, 480, 200, "#35a7a0", 24, "soft") + box(-275, 232, 510, 32, "#fff0dc", 16)
            + flat(-275, 92, 480, 12, "#fbbf45")
            + box(380, 180, 56, 110, "#453d5c", 12) + box(310, 60, 300, 140, "#e04c5b", 60, "soft")
            + each((260, 340), lambda x: flat(x, 60, 12, 140, "#fbbf45"))
            + box(110, 44, 170, 240, "#e04c5b", 20, "soft") + box(110, 272, 204, 30, "#453d5c", 14)
            + poly([(430, 70), (510, 14), (430, 14)], "#453d5c") + ball(462, 150, 20, "#fff0dc")
            + windows("#d4f0ff") + wheels((-450, -370, -180, -100, 80, 170, 290, 380)) + cloud(340, 330, 1.6) + cloud(200, 390, 2.4))
    write("journey/train", 1080, 460, body, 1, ' data-pivot="0.5 0"')
    write("journey/steam", 90, 60, put(cloud(0, 22, 1.2)))
    write("journey/train_lights", 1080, 460, windows("#ffd95a") + glow(462, 150, 76), 0.5)


def save_all():
    for name, place in PLACES.items():
        write(f"postcards/Travel_bg_{name}", 400, 300, postcard(*place), 2)
    landscape("day", DAY + DAY[1:], "#8f9fdc", "#ffffff", "#6fbf78", "#8fd470", "#3f9a5c")
    landscape("night", ("#17123a", "#4a3c8c", "#4a3c8c"), "#373470", "#a9a6dc", "#27506a", "#2f6468", "#1f4a56")
    lights()
    train()
    write("journey/frame", 312, 242,
          box(0, 0, 308, 236, "#2b104040", 12, None) + box(0, 3, 310, 238, "#b9774c", 12) + flat(0, 15, 282, 212, "#fff6e6", 3))
    write("journey/rim", 32, 32, line("M-13-3H13V-29H-13Z", "#fff8eb", 4), 1, ' data-border="8 8 8 8"')
    write("journey/print", 64, 64, flat(0, 0, 64, 64, "#fffaf0", 10), 1, ' data-border="14 14 14 14"')
