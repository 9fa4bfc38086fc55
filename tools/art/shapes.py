"""Draws things that stand: x counts from the thing's middle, y up from its foot. Paths are SVG's own, so up is negative there."""
import math
import re

import figures

SHADE = "#241040"
OWN_PAGE = ' data-page="own"'


def lit(how):
    return f' filter="url(#{how})"' if how else ""


def box(x, y, w, h, fill, r=6, how="fine"):
    """x is its middle, y its lower edge."""
    return f'<rect x="{x - w / 2:g}" y="{-y - h:g}" width="{w:g}" height="{h:g}" rx="{r:g}" fill="{fill}"{lit(how)}/>'


def flat(x, y, w, h, fill, r=0):
    return box(x, y, w, h, fill, r, None)


def oval(x, y, rx, ry, fill, how="fine"):
    return f'<ellipse cx="{x:g}" cy="{-y:g}" rx="{rx:g}" ry="{ry:g}" fill="{fill}"{lit(how)}/>'


def ball(x, y, r, fill, how="fine"):
    return oval(x, y, r, r, fill, how)


def dot(x, y, r, fill):
    return ball(x, y, r, fill, None)


def shape(d, fill, how="fine"):
    return f'<path d="{d}" fill="{fill}"{lit(how)}/>'


def poly(points, fill, how="fine"):
    return shape("M" + " ".join(f"{x:.1f} {-y:.1f}" for x, y in points) + "Z", fill, how)


def line(d, colour, width=4):
    return f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def star(x, y, r, fill, how=None):
    return poly([(x + math.sin(i * math.pi / 5) * r * (1, 0.48)[i % 2], y + math.cos(i * math.pi / 5) * r * (1, 0.48)[i % 2]) for i
                 in range(10)], fill, how)


def icon(name, x, y, size):
    return f'<icon name="{name}" x="{x - size / 2:g}" y="{-y - size:g}" width="{size}" height="{size}"/>'


def put(body, x=0, y=0, angle=0, scale=1, opacity=1):
    scale = scale if isinstance(scale, str) else f"{scale:g}"
    return (f'<g transform="translate({x:g} {-y:g}) rotate({-angle:g}) scale({scale})"' + (f' opacity="{opacity}"' if opacity < 1 else "")
            + f">{body}</g>")


def both(body):
    """With its mirror image."""
    return body + put(body, scale="-1 1")


def each(xs, draw):
    return "".join(draw(x) for x in xs)


def shadow(width):
    return oval(0, 1, width / 2, 7, SHADE + "38", None)


def gradient(name, *colours):
    """From top to bottom."""
    stops = "".join(f'<stop offset="{i / (len(colours) - 1):.2g}" stop-color="{colour}"/>' for i, colour in enumerate(colours))
    return f'<linearGradient id="{name}" x2="0" y2="1">{stops}</linearGradient>'


def glow(x, y, r, colour="#ffe9a8"):
    name = "glow" + colour[1:]
    return (f'<radialGradient id="{name}"><stop stop-color="{colour}" stop-opacity=".75"/>'
            f'<stop offset="1" stop-color="{colour}" stop-opacity="0"/></radialGradient>'
            + dot(x, y, r, f"url(#{name})"))


def ring(x, y, r, colour, width, how="fine"):
    circle = lambda r: f"M{x - r:g} {-y:g}a{r:g} {r:g} 0 1 0 {2 * r:g} 0a{r:g} {r:g} 0 1 0 {-2 * r:g} 0Z"
    return shape(circle(r + width / 2) + circle(r - width / 2), colour, how).replace("<path", '<path fill-rule="evenodd"')


def around(count, draw):
    return each(range(count), lambda i: put(draw, angle=360 * i / count))


def spread(width, count):
    """The middles of so many equal parts, each with its number."""
    return [(i, width * ((i + 0.5) / count - 0.5)) for i in range(count)]


def scallops(width, y, count, *colours):
    r = width / count / 2
    return ("".join(shape(f"M{x - r:g} {-y}v{r * 0.6:g}a{r:g} {r * 0.8:g} 0 0 0 {2 * r:g} 0V{-y}Z", colours[i % len(colours)]) for i, x
                    in spread(width, count)))


def dusk(height, strength):
    return (gradient("dusk", SHADE, "#8a5a7a").replace("/>", f' stop-opacity="{strength}"/>', 1)
            .replace('"#8a5a7a"', '"#8a5a7a" stop-opacity=".05"') + flat(0, 0, 982, height, "url(#dusk)"))


def kit(address, x=0, y=0, scale=0.6, palette=None):
    """One of the hand-drawn pictures, standing there."""
    head, body = (figures.ART / f"{address}.svg").read_text().split(">", 1)
    width, height = (float(re.search(f' {side}="([\\d.]+)"', head)[1]) for side in ("width", "height"))
    body = body.rsplit("</svg>", 1)[0].strip()
    if palette:
        colours = figures.PALETTES[re.search('data-palettes="(\\w+)', head)[1], palette]
        body = re.sub(r"\$(\w+)", lambda name: colours[name[1]], body)
    for name in re.findall(' id="(\\w+)"', body):
        own = f"{address.split('/')[1]}_{palette}_{name}"
        body = body.replace(f' id="{name}"', f' id="{own}"').replace(f"url(#{name})", f"url(#{own})")
    return put(put(body, -width / 2, height), x, y, scale=scale)


def save(address, width, height, body, below=0, repeats=False):
    """below: how much of the picture lies under its foot, which is its pivot."""
    file = figures.ART / f"{address}.svg"
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
                    f'viewBox="{-width / 2:g} {below - height:g} {width} {height}" '
                    f'data-pivot="0.5 {below / height:.4g}"{OWN_PAGE * repeats}>\n  '
                    f'<!-- Written by tools/art/make.py. -->\n  {body}\n</svg>\n')


def centred(address, width, height, body):
    save(address, width, height, body, height / 2)
