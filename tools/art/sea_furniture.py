"""The furniture of the hotel under the sea: for each kind its pictures, with a shape for each suit, and its template.
Within a kind, seats and mattresses lie at the same place, so that guests fit them all."""
import random
from collections import namedtuple

from hotel_templates import body, image, looping, mark, template
from shapes import *

Suit = namedtuple("Suit", "main light dark cloth soft trim")
SUITS = dict(
    coral=Suit("#ff7f6e", "#ffb9a3", "#c9485a", "#22a9a4", "#b5f0e6", "#ffd166"),
    shell=Suit("#ffc2d4", "#fff1f2", "#d9799f", "#9a78e0", "#e6dcff", "#fffdf6"),
    golden=Suit("#a3683f", "#ffdf7a", "#6b4030", "#d8434f", "#ffe3bd", "#f7b932"),
    diamond=Suit("#c3b4ff", "#f6f4ff", "#7a62dc", "#33389c", "#cfd6ff", "#ff9fe0"),
)
CORAL = SUITS["coral"]
WHITE, WATER, DEEP, SAND, STONE, WEED, BRASS = "#f8f5fd", "#8fe6f7", "#1f6fb8", "#f6dc9e", "#8b93b8", "#3fbf7f", "#f2b93f"
TEMPLATES = "sea/furniture"


# ---- what all is made of ----

def branch(x, y, height, fill=CORAL.main, dark=CORAL.dark, angle=0, width=None, seed=1):
    """Coral, which forks three times."""
    chance, twigs = random.Random(seed), []

    def grow(x, y, heading, length, thick, forks):
        to = x + math.sin(heading) * length, y + math.cos(heading) * length
        twigs.append((f"M{x:.0f} {-y:.0f}Q{x + math.sin(heading) * length * .8:.0f} {-y - length * .3:.0f} {to[0]:.0f} {-to[1]:.0f}",
                      round(thick, 1)))
        for side in (-1, 1) if forks else ():
            grow(*to, heading * .45 + side * chance.uniform(.35, .62), length * chance.uniform(.66, .84), thick * .78, forks - 1)

    grow(0, 0, 0, height * .36, width or height / 7, 3)
    return put(each(twigs, lambda twig: line(twig[0], dark, twig[1]))
               + put(each(twigs, lambda twig: line(twig[0], fill, round(twig[1] * .68, 1))), -1, 1), x, y, angle)


def scallop(x, y, r, fill, rib, angle=0, squash=1):
    """Fans out from its hinge."""
    rim = [(math.cos(math.radians(a)) * r, -math.sin(math.radians(a)) * r) for a in range(174, 5, -24)]
    outline = (f"M0 0L{rim[0][0]:.1f} {rim[0][1]:.1f}"
               + each(rim[1:], lambda at: f"A{r * .25:.1f} {r * .25:.1f} 0 0 1 {at[0]:.1f} {at[1]:.1f}") + "Z")
    ribs = line(each(rim[1:-1], lambda at: f"M{at[0] * .15:.1f} {at[1] * .15:.1f}L{at[0] * .97:.1f} {at[1] * .97:.1f}"), rib,
                round(max(1.2, r / 34), 1))
    return put(shape(outline, fill) + ribs, x, y, angle, f"1 {squash}")


def pearl(x, y, r):
    return ball(x, y, r, "#f3ecff") + dot(x - r * .3, y + r * .35, r * .3, "#fff")


def conch(x, y, height, s, angle=0):
    """Stands on its mouth, and winds up to a point."""
    return put(each(range(6),
                    lambda i: put(oval(0, 0, height * (.24 - i * .037), height * (.15 - i * .017), (s.main, s.light)[i % 2]), 0,
                                  height * (.14 + i * (.21 - i * .009)), -10)), x, y, angle)


def crystal(x, y, width, height, s, angle=0):
    w, shoulder = width / 2, height - width * .7
    return put(poly([(-w * .8, 0), (w * .8, 0), (w, shoulder), (0, height), (-w, shoulder)], s.dark, None)
               + poly([(-w * .8, 0), (w * .3, 0), (w * .35, shoulder), (0, height), (-w, shoulder)], s.main, None)
               + poly([(-w * .8, 0), (-w * .35, 0), (-w * .4, shoulder), (0, height), (-w, shoulder)], s.light, None), x, y, angle)


def gem(x, y, width, height, s):
    """A brilliant on its point."""
    w, girdle = width / 2, height * .7
    return put(poly([(0, 0), (w, girdle), (w * .72, height), (-w * .72, height), (-w, girdle)], s.dark, None)
               + poly([(0, 0), (w * .4, girdle), (0, height), (-w * .72, height), (-w, girdle)], s.main, None)
               + poly([(0, 0), (-w * .4, girdle), (-w, girdle)], s.light, None)
               + poly([(-w * .4, girdle), (w * .4, girdle), (0, height)], s.light, None), x, y)


def barrel(x, y, width, height, s):
    w = width / 2
    return put(shape(f"M{-w * .84} 0Q{-w * 1.16} {-height / 2} {-w * .84} {-height}H{w * .84}Q{w * 1.16} {-height / 2} {w * .84} 0Z",
                     s.main)
               + each((-.45, 0, .45), lambda at: flat(at * w, 2, 2, height - 4, s.dark))
               + each((.16, .72), lambda at: box(0, height * at, width * .97, height * .12, s.trim, 2)), x, y)


def ring(x, y, r, colour, width):
    return f'<circle cx="{x:g}" cy="{-y:g}" r="{r:g}" fill="none" stroke="{colour}" stroke-width="{width}"/>'


def around(count, draw, x=0, y=0, first=0):
    """`draw` lies on the x axis, and is turned to each of so many directions."""
    return each(range(count), lambda i: put(draw(i), x, y, first + i * 360 / count))


def helm(x, y, r, s):
    return (around(8, lambda _: line(f"M0 0H{r * 1.25:g}", s.dark, round(r / 8)) + ball(r * 1.28, 0, r / 8, s.trim), x, y)
            + ring(x, y, r * .9, s.dark, round(r / 4)) + ring(x, y, r * .9, s.trim, round(r / 7))
            + ball(x, y, r / 4, s.trim))


def starfish(x, y, r, fill=CORAL.trim, angle=12):
    arms = each(range(5), lambda i: f"M0 0L{math.sin(i * 1.2566) * r * .8:.1f} {-math.cos(i * 1.2566) * r * .8:.1f}")
    return put(line(arms, fill, round(r * .5, 1)) + dot(0, 0, r * .4, fill)
               + around(5, lambda _: dot(r * .5, 0, r * .08, "#ffffffb0"), first=90), x, y, angle)


def weed(x, y, height, fill=WEED, width=9):
    return line(f"M{x} {-y}q-14 {-height / 6:.0f} 0 {-height / 3:.0f}t0 {-height / 3:.0f} 0 {-height / 3:.0f}", fill, width)


def rocks(width, fill=STONE):
    count = max(2, round(width / 44))
    return each(range(count),
                lambda i: oval((i + .5 - count / 2) * width / count, 11 + i % 2 * 3, width / count * .66, 13 + i % 2 * 4, fill))


def minnow(x, y, size, fill, side=1):
    return put(shape("M-8 0-17-7V7Z", fill, None) + oval(0, 0, 11, 7, fill, None) + dot(5, 2, 1.6, SHADE), x, y,
               scale=f"{side * size / 28:.2f} {size / 28:.2f}")


def motif(suit, x, y, s):
    """What is printed on its cloth."""
    return dict(coral=starfish(x, y, 9), shell=scallop(x, y - 5, 10, s.soft, s.cloth),
                golden=dot(x, y, 7, s.trim) + ring(x, y, 4, s.light, 1.5), diamond=gem(x, y - 7, 16, 14, s))[suit]


# ---- beds: the head is on the left, the mattress's top at 62 ----

UPPER_BERTH = 128


def mattress(s):
    return box(2, 38, 214, 26, WHITE, 11) + scallop(-74, 58, 31, s.soft, s.cloth + "60", squash=.9)


def quilt(suit, s, sleeper=False):
    top = "M-38-42V-96q0-18 20-20q56-6 78 8q18-6 32 2q16 10 16 44v20" if sleeper else "M-38-42V-62q0-10 12-10H88q20 0 20 20v10"
    return (shape(top + "q-12 14-24.3 0" * 6 + "Z", s.cloth)
            + each(range(4, 91, 28), lambda x: motif(suit, x, 55, s) + (motif(suit, x - 8, 88, s) if sleeper else ""))
            + box(-28, 40, 22, 76 if sleeper else 34, s.soft, 9))


def bunk(suit, s):
    def berths(base):
        return each((0, UPPER_BERTH), lambda y: put(mattress(s) + base, y=y))

    def ladder(colour):
        return line("M84-6V-160M110-6V-160" + each(range(24, 150, 30), lambda y: f"M84-{y}h26"), colour, 5)

    return shadow(240) + dict(
        coral=each((-108, 108),
                   lambda x: line(f"M{x}-8q{x / 12:g}-60 0-110t0-100", s.dark, 17)
                   + line(f"M{x - 1}-9q{x / 12:g}-60 0-110t0-100", s.main, 11) + branch(x * .96, 196, 84 - x / 6, angle=x / 9, seed=x))
        + berths(box(0, 22, 228, 22, s.main, 11) + each(range(-90, 91, 30), lambda x: dot(x, 32 + x % 4, 3.5, s.light)))
        + starfish(-106, 112, 15),
        shell=both(each(range(8, 170, 17), lambda y: pearl(-108, y, 9)))
        + each((0, UPPER_BERTH), lambda y: scallop(-38, y + 44, 78, s.main, s.dark, 10))
        + berths(scallop(0, 50, 112, s.light, s.dark, 180, .36)),
        golden=both(box(-110, 0, 12, 236, s.dark, 4) + ball(-110, 242, 9, s.trim)) + line("M-110-230Q0-200 110-230", s.soft, 3)
        + each((-66, -22, 22, 66),
               lambda x: poly([(x - 12, 216 + x * x / 800), (x + 12, 216 + x * x / 800), (x, 196 + x * x / 800)],
                              s.cloth if x % 88 == 22 else s.trim, None))
        + berths(shape("M-124-66q8 54 50 54H84q30 0 38-46l-30 12H-90Z", s.main) + line("M-108-42q10 6 22 6H104", s.trim, 5)
                 + each((-50, 0, 50), lambda x: ball(x, 24, 6, s.light))) + ladder(s.soft),
        diamond=both(crystal(-108, 0, 26, 268, s) + crystal(-96, 0, 18, 54, s, -24)) + crystal(-92, 176, 22, 76, s, -22)
        + crystal(-92, 48, 22, 70, s, -22)
        + berths(poly([(-116, 44), (116, 44), (100, 20), (-100, 20)], s.dark, None)
                 + each(range(-87, 88, 58),
                        lambda x: poly([(x - 29, 44), (x + 29, 44), (x, 20)], s.light if x % 116 == 29 else s.main, None))),
    )[suit]


def bed(suit, s):
    behind, before = dict(
        coral=(branch(-92, 40, 190, angle=-14, width=24, seed=4) + branch(104, 30, 84, s.trim, "#e0913a", 8, seed=2),
               rocks(250, s.main) + box(0, 24, 232, 18, s.light, 9) + starfish(-60, 22, 13) + weed(122, 4, 60)),
        shell=(scallop(0, 48, 126, s.main, s.dark, squash=1.36) + scallop(0, 48, 100, s.light, s.main, squash=1.36) + pearl(0, 150, 15),
               scallop(0, 52, 126, s.main, s.dark, 180, .38)),
        golden=(box(20, 40, 9, 200, s.dark, 3) + shape("M-50-214H90q16 50 0 96H-50q16-48 0-96Z", s.soft)
                + each((-26, 26, 78), lambda x: shape(f"M{x - 12}-214h24q16 48 0 96h-24q16-48 0-96Z", s.cloth, None))
                + box(20, 210, 156, 8, s.dark, 4) + poly([(24, 244), (60, 235), (24, 226)], s.trim, None),
                shape("M-134-104h30l6 56H96l42-34q-6 78-56 80H-90q-40-10-44-102Z", s.main) + line("M-122-46H114", s.trim, 6)
                + each((-64, -16, 32, 78), lambda x: ball(x, 24, 10, s.trim) + dot(x, 24, 5, s.dark))
                + ball(-119, 110, 10, s.light)),
        diamond=("".join(crystal(x, 30, w, h, s, a) for x, w, h, a
                         in ((-50, 34, 130, -30), (-76, 40, 176, -14), (-100, 42, 200, 2), (112, 24, 78, -10)))
                 + star(-20, 196, 10, s.light) + star(-128, 226, 7, s.light),
                 each((-84, -28, 28, 84), lambda x: gem(x, 0, 66, 44, s))),
    )[suit]
    return shadow(264) + behind + mattress(s) + before


# ---- tables: a seat on each side at 86, 44 high, and something to fish for between them ----

def table(suit, s):
    def pond(y, width):
        return oval(0, y, width / 2, 9, s.light) + oval(0, y + 1, width / 2 - 8, 5.5, "#3fb6e8", None)

    seat, middle = dict(
        coral=(box(-86, 0, 18, 34, s.light, 8) + oval(-86, 36, 27, 11, s.cloth)
               + each((-98, -86, -74), lambda x: dot(x, 38 + x % 4, 2.5, s.soft)),
               both(branch(-10, 0, 74, angle=26, seed=3)) + ball(0, 52, 36, WATER + "e0") + minnow(4, 48, 30, "#ff8a3c") + pond(80, 92)),
        shell=(scallop(-96, 42, 35, s.main, s.dark, 44) + pearl(-86, 16, 17) + oval(-86, 38, 25, 8, s.cloth),
               pearl(0, 14, 15) + pearl(0, 38, 12) + scallop(0, 82, 52, s.main, s.dark, 180, .72) + pond(79, 106)),
        golden=(barrel(-86, 0, 42, 42, s) + oval(-86, 43, 20, 5, s.cloth),
                barrel(0, 0, 84, 78, s) + ball(0, 40, 17, s.trim) + dot(0, 40, 12, WATER) + minnow(1, 40, 18, s.cloth) + pond(79, 88)),
        diamond=(crystal(-108, 0, 15, 92, s, 4) + gem(-84, 0, 48, 42, s) + oval(-84, 43, 19, 4, s.trim),
                 both(crystal(-12, 0, 16, 36, s, 30)) + gem(0, 4, 112, 76, s) + pond(80, 84)),
    )[suit]
    return shadow(230) + both(seat) + middle


SPOUT = 150  # where a desk's bubble machine blows


def desk(suit, s):
    def hoop(colour):
        return line(f"M0-84V{20 - SPOUT}", colour, 5) + dot(0, SPOUT, 20, "#ffffff50") + ring(0, SPOUT, 20, colour, 5)

    return shadow(140) + dict(
        coral=hoop(s.trim) + both(branch(-36, 0, 72, seed=5)) + box(0, 64, 134, 16, s.light, 8)
        + shape("M-24-80q-6-30 14-34h20q20 4 14 34Z", s.cloth) + starfish(0, 96, 10) + put(bottle(), 46, 80),
        shell=hoop(s.dark) + both(conch(-44, 68, 68, s, 180)) + box(0, 64, 134, 16, s.main, 8)
        + each(range(-56, 57, 16), lambda x: pearl(x, 62, 5)) + scallop(0, 80, 34, s.light, s.dark) + put(bottle(), 48, 80),
        golden=hoop(s.trim) + box(0, 0, 126, 72, s.main, 6) + both(box(-46, 0, 14, 72, s.trim, 2)) + box(0, 68, 136, 12, s.dark, 4)
        + ball(0, 44, 11, s.light) + flat(0, 36, 4, 11, s.dark) + helm(0, 102, 18, s)
        + each(((-50, 84), (-40, 90), (-34, 84)), lambda at: oval(*at, 10, 4, s.light)) + put(bottle(), 48, 80),
        diamond=hoop(s.trim) + both(crystal(-48, 70, 26, 70, s, 180)) + poly([(-70, 80), (70, 80), (60, 64), (-60, 64)], s.light)
        + crystal(-12, 80, 16, 36, s, 24) + crystal(12, 80, 16, 36, s, -24)
        + crystal(0, 80, 20, 44, s) + put(bottle(), 48, 80),
    )[suit]


def bottle():
    return shape("M-9 0v-22l5-7v-9h8v9l5 7V0Z", "#7fe0b0") + flat(0, 4, 7, 17, "#fff6dc", 2) + flat(0, 37, 7, 5, "#a3683f")


def chair(suit, s):
    """Its seat is 46 high."""
    return shadow(140) + dict(
        coral=branch(-16, 36, 120, angle=16, seed=6) + branch(16, 36, 120, angle=-16, seed=7) + oval(0, 66, 42, 36, s.cloth, "soft")
        + rocks(120, s.main) + both(ball(-54, 48, 15, s.light)),
        shell=scallop(0, 44, 68, s.main, s.dark, squash=1.5) + scallop(0, 44, 50, s.light, s.main, squash=1.5)
        + scallop(0, 38, 62, s.main, s.dark, 180, .56) + both(pearl(-56, 48, 12)),
        golden=helm(0, 104, 44, s) + box(0, 40, 84, 60, s.cloth, 14, "soft") + box(0, 0, 108, 32, s.main) + flat(0, 12, 108, 6, s.trim)
        + both(barrel(-56, 0, 28, 62, s)),
        diamond=both(crystal(-36, 30, 28, 96, s, 16) + crystal(-20, 30, 30, 118, s, 6)) + crystal(0, 30, 34, 136, s) + gem(0, 0, 128, 40, s)
        + both(gem(-56, 36, 26, 26, s)),
    )[suit] + box(0, 28, 96, 20, s.soft if suit == "golden" else s.cloth, 10)


def screen(suit, s):
    return shadow(160) + dict(
        coral=each(range(-60, 61, 20), lambda x: weed(x, 14, 170 - abs(x) / 2, (WEED, s.cloth)[x // 20 % 2], 19))
        + both(branch(-52, 8, 120, angle=-6, seed=8)) + rocks(150) + starfish(14, 130, 14),
        shell=each((-52, 52, 0),
                   lambda x: box(x, 6, 54, 150 - abs(x) / 3, s.cloth if x else s.soft, 6)
                   + scallop(x, 150 - abs(x) / 3, 28, s.main, s.dark, squash=1.3)
                   + each(range(30, 125, 22), lambda y: pearl(x, y, 6))),
        golden=both(box(-72, 0, 10, 196, s.dark, 4) + ball(-72, 200, 8, s.trim))
        + shape("M-66-184H66q-10 78 0 156H-66q10-78 0-156Z", s.soft)
        + shape("M-44-80q-6-50 30-56t40 18q22 30-8 50t-62-12Z", "#9fd08a", None)
        + line("M-40-48q40 10 24-36t30-24", s.dark, 2) + line("M10-120l16 16m0-16-16 16", s.cloth, 5)
        + each((24, 180), lambda y: box(0, y, 150, 9, s.main, 4)),
        diamond="".join(crystal(x, 0, 44, h, s, -x / 16) for x, h in ((-52, 160), (52, 160), (-26, 186), (26, 186), (0, 208)))
        + star(-40, 110, 8, "#fff") + star(22, 150, 10, "#fff"),
    )[suit]


def plant(suit, s):
    return shadow(84) + dict(
        coral=branch(0, 34, 96, seed=9) + shape("M-26 0l-8-40h68l-8 40Z", s.cloth) + box(0, 34, 74, 10, s.soft, 5) + starfish(0, 18, 10),
        shell="".join(line(f"M0-36Q{x * .2}-80 {x}-{y}", WEED, 4) + scallop(x, y - 4, 17, s.soft, s.cloth, -x) + pearl(x, y + 2, 5) for x, y
                      in ((-24, 88), (24, 96), (0, 116))) + scallop(0, 44, 38, s.main, s.dark, 180, 1.1),
        golden=line("M0-40q-12-30 4-64", s.dark, 8)
        + "".join(oval(x, y, 13, 13, s.trim) + ring(x, y, 8, s.light, 2) for x, y
                  in ((-24, 88), (26, 92), (-14, 110), (16, 116), (2, 96), (0, 128)))
        + shape("M-30 0q-8-52 30-52t30 52Z", s.trim) + ball(0, 24, 16, s.main) + dot(0, 24, 11, WATER),
        diamond=crystal(-8, 30, 20, 66, s._replace(main=s.trim), 28) + crystal(8, 30, 20, 74, s._replace(main=s.trim), -24)
        + crystal(0, 30, 26, 104, s) + gem(0, 0, 72, 42, s),
    )[suit]


def lamp(suit, s):
    """Hangs from its pivot."""
    return glow(0, -92, 76) + line("M0 0V56", s.dark, 4) + dict(
        coral=each((-27, -9, 9, 27), lambda x: put(weed(0, 0, 60, s.light, 5), x, -92, 180))
        + shape("M-42 94a42 46 0 0 1 84 0" + "q-10.5 12-21 0" * 4 + "Z", s.main)
        + each((-18, 4, 22), lambda x: dot(x, -72 - x % 7, 5, s.light)),
        shell=pearl(0, -104, 22) + scallop(0, -98, 52, s.main, s.dark, squash=.86)
        + both(each((-112, -126, -140), lambda y: pearl(-42, y, 5))),
        golden=line("M0 50V132M-20 68h40M-50 104q10 30 50 30t50-30", s.trim, 9)
        + both(box(-50, -104, 11, 24, s.soft, 2) + oval(-50, -72, 6, 10, "#ff9440")),
        diamond=gem(0, -134, 70, 78, s) + both(line("M0 40-52 66v22", s.dark, 2) + gem(-52, -114, 26, 28, s._replace(main=s.trim))),
    )[suit]


def view(r, seed):
    """A sunlit reef behind round glass."""
    return (gradient("lagoon", "#b8f6ff", "#3fb6e8") + f'<clipPath id="pane"><circle r="{r}"/></clipPath><g clip-path="url(#pane)">'
            + dot(0, 0, r, "url(#lagoon)") + oval(0, -r, r, r * .42, SAND, None)
            + branch(-r * .42, -r * .72, r * .9, "#b78cf5", "#7a55c8", seed=seed) + weed(round(r * .55), round(-r * .7), r * .9, width=7)
            + minnow(r * .12, r * .3, r * .56, "#ff8a3c") + minnow(-r * .4, r * .55, r * .3, "#ffd23f")
            + "</g>" + line(f"M{-r * .72:.0f} {-r * .3:.0f}A{r * .8:.0f} {r * .8:.0f} 0 0 1 {-r * .3:.0f} {-r * .72:.0f}", "#ffffffb0", 5))


def window(suit, s, r=74):
    """Hangs by its middle."""
    return dict(
        coral=around(7, lambda i: branch(r - 8, 0, r * .6, angle=-90, seed=i)) + ball(0, 0, r + 12, s.main, "soft")
        + around(14, lambda _: dot(r + 6, 0, 3, s.light)),
        shell=around(8, lambda _: scallop(r - 2, 0, 36, s.main, s.dark, -90)) + ball(0, 0, r + 6, s.light)
        + around(24, lambda _: pearl(r + 5, 0, 6)),
        golden=helm(0, 0, r + 8, s) + ball(0, 0, r + 12, s.trim, "soft") + around(12, lambda _: dot(r + 6, 0, 3, s.dark)),
        diamond=around(12, lambda i: crystal(r - 8, 0, 34, 38 + i % 2 * 14, s, -90)) + ball(0, 0, r + 5, s.light),
    )[suit] + view(r, len(suit))


# ---- what there is only one of ----

def sandpit():
    return (oval(0, 14, 88, 22, "#e0b572") + oval(0, 19, 80, 17, SAND) + shape("M20-24q22-34 50 0Z", SAND)
            + scallop(-58, 12, 11, "#ffc2d4", "#d9799f") + starfish(4, 10, 9, CORAL.main) + shape("M58-8l-4-24h26l-4 24Z", "#3a9bf0"))


def mosaic():
    tiles = ("".join(flat(x, y, 13, 13, ("#7fdbe8", "#5cc4e0", "#a8ecf0")[(x * 7 + y * 3) // 15 % 3], 2) for x in range(-75, 76, 15) for y
                     in range(-45, 31, 15)))
    return (box(0, -56, 188, 110, CORAL.main, 16, "soft") + flat(0, -47, 168, 92, WHITE, 4) + tiles + icon("spouting-whale", 0, -44, 88)
            + both(branch(-84, -56, 60, CORAL.trim, "#e0913a", 10)))


def shower(suit, s):
    pipe = line("M-74-12q-12-120 0-220q6-50 66-44", s.dark, 18) + line("M-75-13q-12-120 0-220q6-50 66-44", s.main, 12)
    return oval(0, 10, 76, 17, STONE) + oval(0, 14, 64, 11, WATER, None) + pipe + dict(
        coral=branch(-76, 110, 66, angle=30, seed=2) + branch(-66, 250, 50, angle=24, seed=3) + starfish(-78, 70, 13),
        shell=each(range(70, 220, 24), lambda y: pearl(-79, y, 12)) + scallop(-76, 8, 44, s.main, s.dark, squash=1.2)
        + scallop(-68, 252, 40, s.soft, s.cloth, 30),
        golden=each((120, 220), lambda y: box(-78, y, 26, 10, s.trim, 3)) + barrel(-78, 4, 56, 64, s) + helm(-80, 168, 26, s),
        diamond=crystal(-84, 4, 26, 84, s, 20) + crystal(-74, 4, 36, 136, s) + crystal(-68, 250, 22, 60, s, 30) + gem(-79, 170, 44, 40, s),
    )[suit]


def bucket():
    """Tips about its pivot."""
    return barrel(0, -34, 52, 54, SUITS["golden"]) + oval(0, 20, 22, 5, WATER, None)


def fountain():
    stone = "#7fd6c4"
    return (shadow(130) + rocks(124)
            + shape("M-30-26q-34-50 0-92q-22-6-30-34q26 0 38 16q8-20 32-22q-2 30-22 42q-10 30 22 22q40-12 44 26q-6 40-84 42Z", stone,
                    "soft") + oval(52, 72, 9, 12, "#3f9a96")
            + ball(26, 80, 8, WHITE) + dot(28, 80, 4, SHADE) + line("M-22-54q8 8 16 0M-8-42q8 8 16 0M-26-76q6 7 13 0", "#3f9a96", 3)
            + branch(-48, 14, 56, seed=4))


def pool(suit, s):
    return shadow(380) + dict(
        coral=branch(-150, 60, 130, angle=8, seed=5) + branch(156, 60, 104, "#b78cf5", "#7a55c8", -8, seed=6),
        shell=scallop(0, 78, 168, s.main, s.dark, squash=.66) + scallop(0, 78, 130, s.light, s.main, squash=.66)
        + both(pearl(-176, 100, 16)),
        golden=box(-156, 70, 8, 118, s.dark, 3) + poly([(-152, 188), (-96, 170), (-152, 150)], s.cloth) + helm(156, 126, 36, s),
        diamond=both(crystal(-140, 70, 24, 78, s, -14) + crystal(-168, 60, 34, 128, s, 8)),
    )[suit] + oval(0, 76, 184, 30, s.light) + oval(0, 76, 168, 22, "#5fd0ee", "inset")


def pool_front(suit, s):
    water = shape("M-168-76q168 26 336 0v16H-168Z", "#5fd0eed0", None)
    rim = shape("M-184-76q184 50 368 0q4 70-50 76H-134q-54-6-50-76Z", s.main, "soft") + line("M-180-74q180 50 360 0", s.light, 11)
    return water + rim + dict(
        coral=each((-110, 0, 110), lambda x: scallop(x, 12, 22, "#fff1f2", s.dark)) + both(starfish(-56, 24, 12)),
        shell=each(range(-140, 141, 28), lambda x: pearl(x, 22 + x * x / 1500, 10)),
        golden=each((-110, 0, 110), lambda x: ball(x, 24, 15, s.trim) + dot(x, 24, 10, WATER)) + both(flat(-55, 2, 3, 44, s.dark)),
        diamond=each(range(-120, 121, 60), lambda x: gem(x, 6 + abs(x) / 20, 44, 34, s._replace(main=s.trim))),
    )[suit]


def bay_window():
    return (box(0, -96, 250, 18, CORAL.main, 9) + both(branch(-112, -84, 150, angle=-4, seed=7)) + ball(0, 10, 106, CORAL.light, "soft")
            + put(view(96, 3), y=10) + line("M0-106V86M-96-10H96", CORAL.light, 6)
            + scallop(0, 106, 30, CORAL.trim, "#e0913a"))


BOOTH_SEAT = 84


def booth(suit, s, double):
    """Who eats alone sits on the left."""
    back, leg, ornament = dict(
        coral=(scallop(-BOOTH_SEAT - 12, 40, 58, s.cloth, s.soft, 56), both(branch(-6, 0, 66, angle=16, seed=3)),
               branch(66, 0, 70, s.trim, "#e0913a", seed=8)),
        shell=(conch(-BOOTH_SEAT - 32, 0, 106, s, 4), pearl(0, 16, 17) + pearl(0, 46, 17), scallop(76, 2, 36, s.main, s.dark, squash=1.3)),
        golden=(box(-BOOTH_SEAT - 30, 0, 12, 90, s.dark, 4) + ball(-BOOTH_SEAT - 30, 94, 10, s.trim), barrel(0, 0, 62, 64, s),
                helm(80, 34, 24, s)),
        diamond=(crystal(-BOOTH_SEAT - 26, 0, 26, 104, s, 6), gem(0, 0, 76, 64, s),
                 crystal(70, 0, 22, 70, s) + crystal(80, 0, 16, 46, s, -24)),
    )[suit]
    seat = back + box(-BOOTH_SEAT, 0, 48, 34, s.light, 10) + oval(-BOOTH_SEAT, 37, 28, 9, s.cloth)
    board = leg + box(0, 62, 104, 14, WHITE, 7) + glow(0, 96, 30) + scallop(0, 76, 13, CORAL.trim, "#e0913a") + pearl(0, 92, 7)
    return shadow(240 if double else 190) + (both(seat) if double else seat + ornament) + board


def kitchen():
    awning = each(range(7), lambda i: shape(f"M{-140 + i * 40}-236h40v24a20 16 0 0 1-40 0Z", WHITE if i % 2 else CORAL.main))
    return (shadow(290) + both(box(-126, 60, 10, 160, CORAL.dark, 4)) + awning + kit("sea/octopus", 0, 62, .52)
            + box(0, 160, 40, 22, WHITE, 4) + each((-16, 0, 16), lambda x: ball(x, 186 - abs(x) / 4, 12, WHITE))
            + box(0, 0, 264, 74, CORAL.cloth, 10, "soft")
            + each(range(-100, 101, 50), lambda x: scallop(x, 20, 19, CORAL.soft, CORAL.cloth)) + box(0, 70, 284, 14, CORAL.light, 7)
            + icon("steaming-bowl", -92, 80, 50) + icon("sushi", 92, 78, 50))


def steed(suit):
    """Looks to the left, as all that swims does."""
    return put(kit("sea/seahorse", scale=.66, palette=dict(coral="orange", shell="violet", golden="red", diamond="blue")[suit]),
               scale="-1 1")


def dock(suit, s):
    knob = dict(coral=ball(-98, 74, 10, s.main), shell=scallop(-98, 66, 12, s.main, s.dark, squash=1.8), golden=barrel(-98, 62, 22, 26, s),
                diamond=gem(-98, 64, 24, 24, s))[suit]
    return oval(0, 12, 104, 22, "#59628f") + oval(0, 17, 92, 15, WATER, "inset") + both(box(-98, 12, 12, 58, BRASS, 4) + knob)


# ---- templates ----

def foam(name, x, y, scale=1):
    return f'<Skeleton name="{name}" at="{x} {y}" scale="{scale}" data="hotel/splashing" animation="animation"/>'


def guest(name, x, y, mirrored=False, skin="default"):
    return f'<Skeleton name="{name}" skin="{skin}" at="{x} {y}" scale="{-.6 if mirrored else .6} 0.6" active="false"/>'


def furniture(id, *children, **fields):
    template(TEMPLATES, "Furn_" + id, "FurnitureSea", children or [body(id)], **fields)


def equipment(id, *children, waiter=110, **fields):
    marks = [mark("anchor", 0, 0), mark("effectAnchor", 0, 120), '<Node name="ctrlArea" at="0 100" size="210 200"/>',
             mark("demandAnchor", 50, 200), mark("waiterAnchor", waiter, 0)]
    template(TEMPLATES, "Equip_" + id, "SeaEquipment", [*children, *marks], **fields)


def piece(name, width, height, drawing, below=8):
    save("hotel_furniture/" + name, width, height, drawing, below)


def save_suit(number, suit, s):
    def named(kind):
        return f"Sea_{kind}_{number}"

    def berth(name, y, side):
        """The sleeper lies between the mattress and the blanket."""
        turned = dict(at=f"0 {y}", scale=f"{side} 1")
        return [image(name + "Made", named("Quilt"), **turned), mark(name, 24 * side, y + 56),
                image(name + "Blanket", named("Blanket"), inside=looping(scale_y="0:1 1.2:1.04 2.4:1"), **turned)]

    made = quilt(suit, s)
    piece(named("Quilt"), 224, 78, made, 0)
    piece(named("Blanket"), 224, 122, quilt(suit, s, sleeper=True), 0)
    piece(named("Bed") + "_frame", 264, 300, put(bunk(suit, s), scale="-1 1"))
    piece(named("Bed"), 264, 300, put(bunk(suit, s) + made + put(made, y=UPPER_BERTH), scale="-1 1"))
    furniture(named("Bed"), body(named("Bed") + "_frame"), *berth("lower", 0, -1), *berth("upper", UPPER_BERTH, -1), anchors="lower;upper",
              effectObjs="lowerMade;lowerBlanket;upperMade;upperBlanket")
    piece(named("BedVIP") + "_frame", 290, 256, bed(suit, s))
    piece(named("BedVIP"), 290, 256, bed(suit, s) + made)
    furniture(named("BedVIP"), body(named("BedVIP") + "_frame"), *berth("lying", 0, 1), mark("sitting", 20, 26), anchors="lying;sitting",
              effectObjs="lyingMade;lyingBlanket")

    piece(named("Table"), 264, 108, table(suit, s))
    furniture(named("Table"), body(named("Table")), foam("splash", 0, 84, .5), mark("left", -86, 8), mark("right", 86, 8, scale="-1 1"),
              anchors="left;right", effectObjs="splash")
    piece(named("TableVIP"), 148, 184, desk(suit, s))
    furniture(named("TableVIP"), body(named("TableVIP")), mark("standing", 70, -30), mark("spout", 0, SPOUT), anchors="standing;spout")
    piece(named("SofaVIP"), 156, 180, chair(suit, s))
    furniture(named("SofaVIP"), body(named("SofaVIP")), mark("seat", 0, 10), anchors="seat")
    piece(named("Bonsai"), 96, 152, plant(suit, s))
    drops = ('<Node name="drops" size="0 0"><BoneFollower bone="qb_y_shou" turns="false"/>'
             + image("spray", "Sea_Drops", at="-44 4", inside=looping(opacity="0:1 0.2:0.4 0.4:1")) + "</Node>")
    furniture(named("Bonsai"), body(named("Bonsai")), mark("gardener", 84, -6), drops, anchors="gardener", followerGraphic="drops")
    for kind, size, drawing, below in (("Byobu", (176, 220), screen, 8), ("Lamp", (152, 168), lamp, 168),
                                       ("WindowVIP", (240, 240), window, 120)):
        piece(named(kind), *size, drawing(suit, s), below)
        furniture(named(kind))
    for kind, save_kind in dict(Shower=save_shower, Tub=save_pool, CanteenTable=save_booth, Mount=save_mount).items():
        save_kind(named(kind), suit, s)


def save_shower(id, suit, s):
    piece(id + "_frame", 250, 320, shower(suit, s))
    piece(id, 250, 320, shower(suit, s) + put(bucket(), -24, 250))
    gush = ('<Animator><clip name="Sea_Shower" loop="true"><track property="scale.y" curve="0:0.2 0.25:1 1.4:1"/>'
            '<track property="scale.x" curve="0:1 0.35:1.15 0.7:1 1.05:1.15 1.4:0.6"/></clip></Animator>')
    equipment(id, body(id + "_frame"), image("rope", "Sea_Rope", at="-50 274"), guest("guest", 6, 12, skin="towel"),
              image("water", "Sea_Gush", at="6 256", inside=gush), image("bucket", "Sea_Bucket", at="-24 250"),
              mark("slack", -50, 274), mark("pulled", -50, 250), ctrls="bucket;rope;slack;pulled;water", skeleton_Man="guest")


def save_pool(id, suit, s):
    piece(id + "_frame", 440, 200, pool(suit, s))
    piece(id + "_front", 380, 92, pool_front(suit, s))
    piece(id, 440, 200, pool(suit, s) + pool_front(suit, s))
    sides = (("left", -1), ("right", 1))
    equipment(id, body(id + "_frame"), *(guest(name + "Guest", 76 * side, 14, side > 0, "towel") for name, side in sides),
              body(id + "_front", "front"), *(foam(name + "Foam", 76 * side, 70, .8) for name, side in sides),
              *(mark(name + what, x * side + shift, y) for what, x, shift, y
                in (("Place", 76, 0, 0), ("Demand", 76, 10, 190), ("Waiter", 76, 100, 0)) for name, side in sides),
              ctrls="leftPlace;rightPlace;leftDemand;rightDemand;leftWaiter;rightWaiter", skeleton_Man="leftGuest;rightGuest",
              skeleton_Equip="leftFoam;rightFoam")


def save_booth(id, suit, s):
    piece(id, 300, 116, booth(suit, s, True))
    piece(id + "_single", 300, 116, booth(suit, s, False))
    left = guest("leftGuest", -BOOTH_SEAT, 8), mark("leftPlace", -BOOTH_SEAT, 0), mark("leftDemand", -BOOTH_SEAT, 180)
    right = guest("rightGuest", BOOTH_SEAT, 8, True), mark("rightPlace", BOOTH_SEAT, 0), mark("rightDemand", BOOTH_SEAT, 180)
    equipment(id + "_Single", body(id + "_single"), *left, waiter=30, ctrls="leftPlace;leftDemand", skeleton_Man="leftGuest")
    equipment(id + "_Double", body(id), *left, *right, waiter=20, ctrls="leftPlace;rightPlace;leftDemand;rightDemand",
              skeleton_Man="leftGuest;rightGuest")


HATCH = 400  # above a mount's dock


def save_mount(id, suit, s):
    piece(id, 220, 262, dock(suit, s) + put(steed(suit), y=12))
    piece(id + "_dock", 220, 262, dock(suit, s))
    piece(id + "_steed", 156, 240, steed(suit), 0)
    # A rider rises by as much as the first anchor lies above its parent.
    furniture(id, body(id + "_dock"), image("steed", id + "_steed", at="0 12", inside=looping(at_y="0:0 1.1:10 2.2:0")),
              f'<Node name="well" at="0 {12 - HATCH}" size="0 0">{mark("saddle", 0, HATCH)}</Node>', mark("hatch", 0, 12 + HATCH),
              anchors="saddle;hatch", effectObjs="steed")


def save_bath():
    piece("Sea_Bucket", 60, 64, bucket(), 36)
    piece("Sea_Rope", 24, 130, line("M0 0V104", "#ffe3bd", 4) + ring(0, -114, 9, BRASS, 5), 130)
    piece("Sea_Gush", 90, 250,
          shape("M-8 0h16q26 60 30 236q-38 16-76 0q4-176 30-236Z", WATER + "90", None)
          + line("M-4 30q-12 70-14 130M8 60q10 60 10 150M-2 150v70", "#ffffffc0", 3), 250)
    jet = line("M0 0q44-24 66 30", WATER, 9) + line("M4-2q38-18 56 20", WHITE, 3)
    piece("Sea_Jet", 144, 60, jet, 38)
    piece("Sea_Flow_1", 140, 170, fountain())
    furniture("Sea_Flow_1", body("Sea_Flow_1"), image("jet", "Sea_Jet", at="54 74", inside=looping(scale="0:1 0.4:1.12 0.8:1")))
    piece("Sea_Painting_1", 220, 120, mosaic(), 62)
    furniture("Sea_Painting_1")


def save_canteen():
    piece("Sea_CanteenWindow_1", 330, 244, bay_window(), 102)
    furniture("Sea_CanteenWindow_1")
    piece("Sea_Counter_1", 296, 248, kitchen())
    furniture("Sea_Counter_1", body("Sea_Counter_1"),
              '<Skeleton name="steam" at="-92 124" scale="0.4" data="hotel/furniture/toilet" animation="zhengqi"/>')


def save_offers():
    """The suits as the store shows them."""
    for number, (suit, s) in enumerate(list(SUITS.items())[1:], 1):
        stage = (gradient("sea", "#4cc6eb", "#256cba")
                 + '<clipPath id="card"><rect x="-250" y="-430" width="500" height="420" rx="60"/></clipPath><g clip-path="url(#card)">'
                 + flat(0, 0, 520, 440, "url(#sea)")
                 + flat(0, 0, 520, 110, SAND) + "</g>")
        made = quilt(suit, s)
        save(f"suits/sea_guest_{number}", 520, 440,
             stage + put(bunk(suit, s) + made + put(made, y=UPPER_BERTH), -90, 90, scale=1.1) + put(table(suit, s), 110, 36))
        save(f"suits/sea_vip_{number}", 520, 440,
             stage + put(window(suit, s), 130, 330, scale=.7) + put(lamp(suit, s), -40, 430, scale=.7)
             + put(screen(suit, s), 150, 100, scale=.8) + put(bed(suit, s) + made, -90, 90)
             + put(chair(suit, s), 150, 30, scale=.9) + put(plant(suit, s), -190, 30, scale=.8) + put(desk(suit, s), 20, 26, scale=.7))


def save_all():
    for number, (suit, s) in enumerate(SUITS.items(), 1):
        save_suit(number, suit, s)
    piece("Sea_Drops", 48, 56,
          each(((12, -8), (0, -16), (8, -28), (-12, -30), (-4, -44), (-16, -48)), lambda at: oval(*at, 3, 5, WATER, None)), 56)
    piece("Sea_Window_1", 180, 180, window("coral", CORAL, 52), 90)
    furniture("Sea_Window_1")
    piece("Sea_Sand", 184, 56, sandpit(), 10)
    grows = '<Animator><clip name="grow"><track property="scale.y" curve="0:0.1 4:1"/></clip></Animator>'
    furniture("Sea_Sand", body("Sea_Sand"), image("castle", "sea/sandcastle", at="30 14", size="104 84", inside=grows),
              mark("digger", -44, 12), anchors="digger", effectObjs="castle")
    save_bath()
    save_canteen()
    save_offers()
