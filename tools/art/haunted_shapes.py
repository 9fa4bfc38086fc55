"""What is seen all over the haunted hotel, and how its pictures and templates are kept."""
import random

import figures
import hotel_templates
from shapes import *

BONE, IRON, GOLD, BLOOD, SLIME, NIGHT, SHEET = "#f1e8d4", "#353050", "#e9b94c", "#c22b4a", "#a8f05a", "#1c1438", "#f2f4ff"
STONE, LEDGE, MORTAR = "#5d5486", "#8d84b4", "#2b2350"


def piece(name, width, height, drawing, below=8):
    save("hotel_furniture/" + name, width, height, drawing, below)


def part(name, width, height, drawing, below=0):
    save("hotel_haunted/" + name, width, height, drawing, below)
    return "hotel_haunted/" + name


def furniture(id, root, *children, **fields):
    hotel_templates.template("haunted/furniture", "Furn_" + id, root, children, **fields)


def figure(name, data):
    figures.save(name, data, hotel_templates.OUT / "haunted/figures")
    return "hotel/haunted/figures/" + name


def clipped(name, d, drawing):
    return f'<clipPath id="{name}"><path d="{d}"/></clipPath><g clip-path="url(#{name})">{drawing}</g>'


def lancet(width, height, y=0):
    """The outline of a pointed arch."""
    r, spring = width / 2, -y - height + width * .8
    return (f"M{-r:g} {-y:g}V{spring:g}Q{-r:g} {spring - width * .5:g} "
            f"0 {-y - height:g}Q{r:g} {spring - width * .5:g} {r:g} {spring:g}V{-y:g}Z")


def coffin(width, height, y=0):
    """The corners of one that stands."""
    return [(-width * .3, y), (width * .3, y), (width / 2, y + height * .72), (width * .28, y + height), (-width * .28, y + height),
            (-width / 2, y + height * .72)]


def masonry(left, right, bottom, top, fill, w=74, h=38):
    """Stones of which no two are alike."""
    chance, stones = random.Random(left + top), ""
    for row, y in enumerate(range(bottom, top, h)):
        x = left - (w / 2 if row % 2 else 0)
        while x < right:
            end = x + w * chance.uniform(.75, 1.3)
            a, b = max(x, left), min(end, right)
            if b - a > 6:
                stones += put(flat((a + b) / 2, y + 2, round(b - a - 4, 1), min(h, top - y) - 4, fill, 7),
                              opacity=round(chance.uniform(.6, 1), 2))
            x = end
    return stones


def cobweb(x, y, r, angle=0):
    """In a corner; it opens to the right and down, unless it is turned."""
    spokes = [(math.cos(a), math.sin(a)) for a in (0, .52, 1.05, 1.57)]
    threads = each(spokes, lambda s: f"M0 0L{s[0] * r:.0f} {s[1] * r:.0f}")
    for ring in (r * .33, r * .6, r * .88):
        threads += (f"M{ring:.0f} 0"
                    + "".join(f"Q{(a[0] + b[0]) * ring * .4:.0f} {(a[1] + b[1]) * ring * .4:.0f} {b[0] * ring:.0f} {b[1] * ring:.0f}"
                              for a, b in zip(spokes, spokes[1:])))
    return put(line(threads, "#ffffff78", 1.8), x, y, angle)


def skull(x, y, r, eyes=NIGHT):
    return (box(x, y - r * 1.15, r * 1.15, r, BONE, r * .3) + ball(x, y, r, BONE)
            + each((-.42, .42), lambda s: oval(x + s * r, y - r * .12, r * .27, r * .31, eyes, None))
            + poly([(x - r * .12, y - r * .62), (x + r * .12, y - r * .62), (x, y - r * .38)], NIGHT, None)
            + each((-.2, .2), lambda s: flat(x + s * r, y - r * 1.12, r * .08, r * .3, NIGHT)))


def bone(x, y, length, angle=0, thick=8):
    return put(both(each((-1, 1), lambda s: ball(length / 2, s * thick * .5, thick * .72, BONE)))
               + box(0, -thick / 2, length, thick, BONE, 2), x, y, angle)


def bat(x, y, size, fill=NIGHT):
    wing = "M0-4Q16-26 50-20Q38-12 40 2Q28-6 22 8Q12 0 0 12Z"
    return put(both(shape(wing, fill, None) + poly([(1, 8), (8, 8), (7, 21)], fill, None)) + oval(0, 0, 9, 13, fill, None), x, y,
               scale=size / 100)


def flame(x, y, height, outer="#ff9a2e", inner="#ffe98a"):
    tongue = "M0 0C-34-4-38-40-16-62C-14-50-8-48-6-54C-10-72-2-88 8-100C10-76 34-62 32-34C31-12 18-1 0 0Z"
    return put(shape(tongue, outer, None) + put(shape(tongue, inner, None), scale=.55), x, y, scale=height / 100)


def candle(x, y, height=26, lit=True, fire=("#ff9a2e", "#ffe98a")):
    return (box(x, y, 11, height, BONE, 3) + oval(x + 3, y + height - 6, 3, 6, "#ffffff", None)
            + (glow(x, y + height + 9, 28, fire[1]) + flame(x, y + height + 1, 19, *fire) if lit else ""))


def eyes(x, y, r=6, fill="#ffe95c"):
    return put(both(oval(r * 1.7, 0, r, r * 1.15, fill, None) + oval(r * 1.5, 0, r * .34, r * .8, NIGHT, None)), x, y)


def pumpkin(x, y, r):
    face = (both(poly([(16, 98), (56, 98), (34, 132)], "#fff07a", None))
            + shape("M-60-72-30-60-15-74 0-60 15-74 30-60 60-72Q0 0-60-72Z", "#fff07a", None))
    return (box(x, y + r * 1.5, r * .24, r * .46, "#4b7a3a", 2)
            + each((-.5, .5), lambda s: oval(x + s * r, y + r * .82, r * .66, r * .8, "#e8701f"))
            + oval(x, y + r * .82, r * .62, r * .84, "#ff922b")
            + put(face, x, y, scale=r / 100))


def grave(x, y, height, lean=0, fill=LEDGE):
    w = height * .68
    return put(shape(f"M{-w / 2:g} 0V{w / 2 - height:g}a{w / 2:g} {w / 2:g} 0 0 1 {w:g} 0V0Z", fill)
               + line(f"M0 {-height * .78:g}v{height * .42:g}M{-w * .2:g} {-height * .64:g}h{w * .4:g}", MORTAR + "90", height / 14), x, y,
               lean)


def chain(x, top, links):
    return each(range(links),
                lambda i: f'<ellipse cx="{x}" cy="{-top + i * 13 + 7}" rx="{(5, 1.5)[i % 2]}" '
                          'ry="8" fill="none" stroke="#a49fc0" stroke-width="3"/>')


def crack(x, y, scale=1):
    return put(line("M0 0l10 16-8 14 12 18-5 16M2 30l-14 10M14 48l14 4", NIGHT + "80", 2.5), x, y, scale=scale)


def ghost(width=110, height=150, mouth=12):
    """A sheet with somebody under it, who looks to the right."""
    r, hem = width / 2, width * 1.16 / 4
    cloth = (f"M{-r * 1.16:g}-14Q{-r:g}-50 {-r:g} {r - height:g}a{r:g} {r:g} 0 0 1 {width:g} 0Q{r:g}-50 {r * 1.16:g}-14"
             + f"q{-hem / 2:g} 26 {-hem:g} 0" * 4 + "Z")
    face = (each((-.1, .5),
                 lambda s: oval(s * r, height - r, r * .15, r * .24, NIGHT, None) + dot(s * r + 2, height - r + 4, r * .05, "#fff"))
            + oval(r * .2, height - r * 1.52, mouth * .7, mouth, NIGHT, None))
    return (put(oval(0, 0, r * .5, r * .2, SHEET), r * 1.05, height * .42, 25) + shape(cloth, SHEET, "soft") + face
            + each((-.38, .76), lambda s: oval(s * r, height - r * 1.34, r * .14, r * .08, "#ffb3c8", None))
            + line(f"M{-r * .5:g}-16q-4-22 2-42M{r * .45:g}-16q4-16 0-30", "#c4c8ec", 3))
