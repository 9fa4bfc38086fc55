"""The haunted hotel's roller coaster: its tracks, its cars and what is in the sky. All count from the middle of the loop's hall."""
import re

from haunted_shapes import *
from hotel_templates import body, element, image, looping, mark

SOURCE = (figures.OUT.parents[1] / "src/hotel/themes/terror/TerrorAmusement.cpp").read_text()
POINTS = [(float(x), float(y)) for x, y in re.findall(r"\{(-?[\d.]+)f?, (-?[\d.]+)f?\}", re.search(r"PATHS_TRACK(.*?);", SOURCE, re.S)[1])]
GROUND, PLATFORM = -500, -544
ICE = "#cdeeff"


def spline(steps=6):
    """The way that the cars take, as far as it is seen."""
    ends, way = [POINTS[0], *POINTS, POINTS[-1]], []
    for a, b, c, d in zip(ends, ends[1:], ends[2:], ends[3:]):
        for t in (i / steps for i in range(steps)):
            way.append(tuple(q + .5 * t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p))) for p, q, r, s
                             in zip(a, b, c, d)))
    return [point for point in way if abs(point[0]) < 720]


def beside(way, distance):
    """Parallel to it, below the wheels."""
    def shifted(before, point, after):
        dx, dy = after[0] - before[0], after[1] - before[1]
        return point[0] + dy / math.hypot(dx, dy) * distance, point[1] - dx / math.hypot(dx, dy) * distance
    return [shifted(*three) for three in zip([way[0], *way], way, [*way[1:], way[-1]])]


def through(points):
    return "M" + " ".join(f"{x:.0f} {-y:.0f}" for x, y in points)


def rails(rail, tie, post):
    way = spline()
    top, under = beside(way, 5), beside(way, 33)
    legs = [point for point in under[::3] if point[1] < -150] + [max(under[12:-12]), min(under[12:-12])]
    trestle = (each(legs, lambda at: line(f"M{at[0]:.0f} {-at[1]:.0f}V{-GROUND}", post, 11))
               + line(each(range(-540, 540, 90), lambda x: f"M{x} 400l90 90m0-90-90 90") + "M-540 400H540", post, 5))
    ties = line(through(beside(way, 19)), tie, 34).replace("/>", ' stroke-dasharray="9 21"/>').replace("round", "butt", 1)
    station = (line(f"M-540 {-PLATFORM + 12}H540", tie, 20).replace("/>", ' stroke-dasharray="12 22"/>').replace("round", "butt", 1)
               + line(f"M-540 {-PLATFORM + 3}H540", rail, 8))
    return trestle + ties + line(through(under), post, 9) + line(through(top), rail, 11) + station


def bulbs(*colours):
    return ("".join(dot(x, y, 13, colours[i % len(colours)] + "50") + dot(x, y, 7, colours[i % len(colours)]) for i, (x, y)
                    in enumerate(beside(spline(), 33)[8:-8:2])))


def floe(x, width, height):
    return (poly([(x - width / 2, GROUND), (x - width * .3, GROUND + height * .55), (x - width * .14, GROUND + height * .48),
                  (x, GROUND + height), (x + width * .2, GROUND + height * .62), (x + width * .32, GROUND + height * .68),
                  (x + width / 2, GROUND)], ICE, None)
            + poly([(x, GROUND + height), (x + width * .2, GROUND + height * .62), (x + width * .32, GROUND + height * .68),
                    (x + width / 2, GROUND), (x + width * .06, GROUND)], "#8fc4ec", None))


def planet(x, y, r, fill):
    return (ball(x, y, r, fill, "soft")
            + put(f'<ellipse rx="{r * 1.7:g}" ry="{r * .36:g}" fill="none" stroke="#ffe9a8" '
                  f'stroke-width="{r / 8:g}" stroke-dasharray="{r * 4.5:g} {r * 2.1:g} {r * 9:g}"/>', x, y, 16))


TRACKS = dict(
    jichuguidao=rails("#d9c7a8", "#8a6238", "#5e4038") + bulbs("#ffd23f", "#ff7a4a") + pumpkin(-470, GROUND, 34) + pumpkin(476, GROUND, 28),
    guidimianguidao=kit("haunted/tree", 0, -330, 1.5) + rails(BONE, "#b9ad94", "#4a6a58") + bulbs(SLIME)
    + "".join(grave(x, GROUND, 96 + x % 31, x % 17 - 8) for x in range(-450, 451, 150)) + skull(0, 618, 26, SLIME),
    taitanbingshan=floe(0, 620, 560) + floe(-400, 300, 300) + floe(410, 280, 360) + rails("#ffffff", "#6fa8dc", "#3f6fb0")
    + bulbs("#8ff4ff") + icon("penguin", 4, 52, 70),
    yinhe=planet(-150, -50, 50, "#ff8ac0") + icon("flying-saucer", 200, 300, 110)
    + each(((-170, 330), (190, 20), (40, 450), (-280, 130)), lambda at: star(*at, 20, "#fff3a8")) + rails("#7ff4ff", "#8a6cff", "#4a3aa8")
    + bulbs("#ff5ac8", "#5ff0ff", "#fff3a8"),
)


def car(style, head):
    """It faces left and stands on its wheels; its rider's seat is at 40. What is behind the rider, and what is before."""
    wheels = both(ball(48, 13, 13, IRON) + dot(48, 13, 5, GOLD)) + flat(88, 24, 22, 6, IRON)
    back, side, nose = dict(
        jichu=(box(46, 40, 26, 72, "#5e3626", 10),
               poly([(-80, 74), (80, 74), (68, 16), (-68, 16)], "#a5683f", "soft") + line("M-74-54H74M-70-35H70", "#5e3626", 2.5)
               + box(0, 68, 168, 10, "#8d84b4", 4) + skull(0, 46, 13), pumpkin(-72, 66, 24)),
        guiche=(put(poly(coffin(64, 104), BLOOD), 50, 36, -10),
                poly([(-86, 60), (-40, 78), (82, 66), (82, 26), (-40, 14), (-86, 30)], "#3b2547", "soft") + bat(4, 44, 66, SLIME),
                put(ghost(56, 84, 9), -72, 56, scale="-.8 .8")),
        taitanlunchuan=(put(box(0, 0, 32, 74, "#f0b04a", 3) + box(0, 60, 34, 16, NIGHT, 3), 52, 56, -8),
                        shape("M-92-76H84Q84-16 56-16H-52Q-80-30-92-76Z", "#2c3557", "soft") + box(-3, 66, 178, 12, "#fff", 4)
                        + flat(2, 16, 112, 9, BLOOD, 4)
                        + each((-44, -14, 16, 46), lambda x: dot(x, 46, 7, "#ffe9a8")), icon("ring-buoy", -74, 60, 48)),
        yinhe_feichuan=(poly([(40, 60), (86, 112), (80, 50)], "#ff5a6a") + put(flame(0, 0, 34), 76, 44, -90),
                        box(0, 16, 164, 58, "#e6ebfa", 28, "soft") + flat(44, 17, 12, 56, "#ff5a6a") + ball(-8, 45, 15, GOLD)
                        + dot(-8, 45, 10, "#5fd0ff"),
                        shape("M-58-73Q-94-66-106-45Q-94-24-58-17Z", "#ff5a6a")),
    )[style]
    return back, side + wheels + nose * head


def save_cars():
    for style in ("jichu", "guiche", "taitanlunchuan", "yinhe_feichuan"):
        id = "ft_ghost_gsc" + style
        piece(id, 228, 148, "".join(car(style, True)))
        back = part(f"{style}_back", 228, 140, car(style, False)[0])
        for end in ("head", "body"):
            shown = (image("back", back) + mark("rider", 8, 18, scale="-1 1")
                     + body(part(f"{style}_{end}", 228, 140, car(style, end == "head")[1]), "front"))
            hovers = style == "yinhe_feichuan"
            furniture(f"{id}_{end}", "FuncTerrorAmusement", mark("hull", inside=shown), mark("area", 0, 56, size="156 100"), parts="area",
                      anchors="rider;hull" if hovers else "rider")


def fireworks():
    def burst(colour):
        return each(range(0, 360, 24), lambda a: put(line("M0-34v-34", colour, 4) + dot(0, 82, 5, "#fff3c2"), angle=a)) + skull(0, 3, 18)
    shots = [("green", SLIME, 0, 0, 0), ("pink", "#ff6ad0", 380, 330, .5), ("gold", "#ffd23f", -170, 160, 1)]
    return figure("fireworks", dict(
        width=200, height=200, bones=[dict(name=name, at=[x, y]) for name, _, x, y, _ in shots],
        slots=[dict(name=name, attachment=name) for name, *_ in shots],
        skins=[dict(entries=[dict(slot=name, attachment=dict(picture=part("burst_" + name, 180, 180, burst(colour), 90)))
                             for name, colour, *_ in shots])],
        animations=dict(yanhua=dict(duration=2.4,
                                    bones=[f"{name}.scale{axis} {at}:-1 {at + .5}:0.1 {at + 1.4}:0.35" for name, *_, at in shots for axis
                                           in "XY"],
                                    slots=[dict(slot=name, alpha=f"0:1 {at + .8}:1 {at + 1.4}:0") for name, *_, at
                                           in shots])))), burst(SLIME)


def save_skies():
    def sky(id, *shown):
        furniture(id, "FuncTerrorAmusement", *shown, mark("area", size="170 170"), parts="area")

    show, burst = fireworks()
    piece("ft_dh_ghost_gscyh", 188, 188, dot(0, 0, 93, NIGHT) + burst, 94)
    sky("ft_dh_ghost_gscyh", element("Skeleton", "skeleton", data=show))
    piece("ft_ghost_gscyueliang", 260, 260,
          glow(0, 0, 130, "#f4ffd0") + ball(0, 0, 88, "#f4f8c8", "soft")
          + each(((-34, 26, 17), (28, -30, 22), (30, 40, 10), (-36, -36, 9)), lambda o: dot(*o, "#d5dc9c")) + bat(10, 4, 80), 130)
    sky("ft_ghost_gscyueliang", body("ft_ghost_gscyueliang"))
    piece("ft_ghost_gscyinhe_daxinqiu", 280, 180, planet(0, 0, 76, "#ff9a5a"), 90)
    sky("ft_ghost_gscyinhe_daxinqiu", body("ft_ghost_gscyinhe_daxinqiu", inside=looping(at_y="0:0 3:14 6:0")))

    def veil(colour):
        return (gradient("veil", colour + "00", colour + "d0")
                + each((0, 70),
                       lambda y: put(shape("M-260 20Q-170-50-80 0T100-10T260-30V-130Q180-70 100-110T-80-100T-260-70Z", "url(#veil)", None),
                                     y=-y, opacity=1 - y / 140)))
    piece("ft_ghost_gsctaitanjiguang", 200, 160, flat(0, -80, 200, 160, NIGHT, 24) + put(veil("#6fffc0"), scale=".36 .55"), 80)
    sky("ft_ghost_gsctaitanjiguang",
        image("gradient", part("veil", 520, 240, veil("#ffffff"), 100), '<ColorGradient colors="#5FFFB0;#5FC8FF;#D08CFF"/>', at="0 60",
              scale="1.9 1.5"))


def save_all():
    for name, drawing in TRACKS.items():
        id = "ft_ghost_gsc" + name
        piece(id, 220, 248, flat(0, -120, 220, 248, NIGHT, 20) + clipped("card", "M-110-128H110V120H-110Z", put(drawing, y=-4, scale=.195)),
              120)
        furniture(id, "FuncTerrorAmusement", image("rails", part("track_" + name, 1080, 1220, drawing, 570)),
                  *(mark(layer) for layer in ("climb", "descent", "station")),
                  mark("area", 0, -240, size="720 260"), parts="area", anchors="station;climb;descent")
    save_cars()
    save_skies()
