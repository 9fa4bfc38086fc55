"""The chapters' pictures, content/art/chapters/: photographs put together from what the game has drawn already."""
import math
import re
from xml.etree import ElementTree

import people

ART = people.OUT.parent
WIDTH, HEIGHT = 700, 400
PALETTES = {(family.get("name"), palette.get("name")): palette.attrib
            for family in ElementTree.parse(ART / "palettes.xml").iter("family") for palette in family}


def put(picture, x, bottom, height, angle=0):
    """ "icon:bed", "hub/moon" or "furniture/sofa:oak", standing on a point."""
    turn = f'transform="rotate({angle} {x} {bottom - height / 2:g})"'
    name, _, palette = picture.partition(":")
    if name == "icon":
        return f'<g {turn}><icon name="{palette}" x="{x - height / 2:g}" y="{bottom - height}" width="{height}" height="{height}"/></g>'
    head, body = re.search(r"<svg([^>]*)>(.*)</svg>", (ART / f"{name}.svg").read_text(), re.S).groups()
    said = dict(re.findall(r'([\w-]+)="([^"]*)"', head))
    if palette:
        colors = PALETTES[said["data-palettes"].split()[0], palette]
        body = re.sub(r"\$(\w+)", lambda color: colors.get(color[1], color[0]), body)
    for own in re.findall(r'\bid="([^"]+)"', body):
        body = re.sub(rf'(id="|url\(#|href="#){own}(?=[")])', rf'\g<1>{re.sub("[/:]", "_", picture)}_{own}', body)
    width = height * float(said["width"]) / float(said["height"])
    return (f'<g {turn}><svg x="{x - width / 2:g}" y="{bottom - height}" width="{width:g}" height="{height}" '
            f'viewBox="0 0 {said["width"]} {said["height"]}">{body}</svg></g>')


def band(top, bottom, upper, lower):
    return (f'<linearGradient id="band{top}" x2="0" y2="1"><stop stop-color="{upper}"/>'
            f'<stop offset="1" stop-color="{lower}"/></linearGradient>'
            f'<rect y="{top}" width="{WIDTH}" height="{bottom - top}" fill="url(#band{top})"/>')


def stars():
    return ("".join(f'<circle cx="{i * 137 % WIDTH}" cy="{i * i * 53 % 190}" r="{1 + i % 3 * .6:g}" fill="#fff3cf" fill-opacity=".8"/>'
                    for i in range(34)))


def gable(x, top, color):
    windows = "".join(f'<rect x="{x + dx}" y="{y}" width="22" height="32" rx="10" fill="{"#ffe29a" if (x + dx + y) % 3 else "#54448e"}"/>'
                      for dx in (-36, 14) for y in range(top + 74, 270, 52))
    return (f'<path d="M{x - 58} 330V{top + 60}L{x} {top}l58 60V330Z" fill="{color}" filter="url(#soft)"/>{windows}'
            f'<path d="M{x - 62} {top + 62} {x} {top - 2}l62 64" fill="none" stroke="#5'
            'a3468" stroke-width="12" stroke-linecap="round" stroke-linejoin="round"/>')


def five_to_nine(x, y):
    def hand(turns, start, end, width):
        across, up = math.sin(turns * math.tau), math.cos(turns * math.tau)
        return (f'<path d="M{x + across * start:.0f} {y - up * start:.0f} {x + across * end:.0f} {y - up * end:.0f}" '
                f'stroke="#3a2c52" stroke-width="{width}" stroke-linecap="round"/>')
    return (f'<circle cx="{x}" cy="{y}" r="146" fill="#d99a3c" filter="url(#soft)"/>'
            f'<circle cx="{x}" cy="{y}" r="124" fill="#fff1c9" filter="url(#inset)"/>'
            + "".join(hand(hour / 12, 100, 112, 7) for hour in range(12)) + hand(8.92 / 12, 0, 62, 14) + hand(55 / 60, 0, 90, 9)
            + f'<circle cx="{x}" cy="{y}" r="13" fill="#d99a3c"/>')


NIGHT = band(0, 400, "#1f1850", "#a4529a") + stars()
CHAPTERS = {
    "00": [NIGHT, put("hub/moon", 590, 120, 84), put("hub/city_far", 350, 320, 274), put("hub/city_near", 350, 330, 234),
           band(318, 400, "#8f76a8", "#3a2f66"), put("hub/hotel", 350, 326, 306), put("hub/lamp_post", 170, 330, 170),
           put("hub/lamp_post", 530, 330, 170), put("icon:taxi", 610, 350, 130), put("icon:luggage", 100, 336, 70)],
    "01": [band(0, 280, "#f6ddb4", "#dcb088"), band(280, 400, "#b97c59", "#7f4c40"), put("room/lift_open", 170, 286, 240),
           put("icon:cow", 176, 310, 170), put("furniture/chandelier:walnut", 450, 110, 110),
           put("furniture/reception:walnut", 450, 320, 160),
           put("furniture/plant_palm:oak", 630, 320, 210)],
    "02": [band(0, 400, "#141a4a", "#4a62b4"), stars(), put("hub/moon", 560, 130, 96), put("garden/hills:winter", 350, 400, 300),
           band(312, 400, "#3c3260", "#261e45"), put("hub/cloud", 220, 120, 54), put("hub/cloud", 330, 84, 36),
           put("icon:railway-car", 545, 322, 170), put("icon:railway-car", 385, 322, 170), put("icon:locomotive", 190, 324, 220)],
    "03": [band(0, 400, "#6a4aa8", "#ffb078"), put("hub/cloud", 560, 80, 50), put("hub/city_far", 350, 300, 274), gable(60, 110, "#e6aeb0"),
           gable(176, 70, "#84c0c2"), gable(524, 84, "#b4cba9"), gable(640, 120, "#a9cdf0"), gable(292, 100, "#f8c877"),
           gable(408, 50, "#ee9f7c"),
           band(322, 400, "#8b86a5", "#5c5680"), put("hub/lamp_post", 118, 340, 190), put("icon:black-cat", 590, 344, 76)],
    "04": [band(0, 400, "#8fd0f0", "#f2f0c8"), put("hub/cloud", 520, 84, 54), put("garden/hills:summer", 350, 400, 300),
           put("garden/greenhouse", 350, 322, 260), put("garden/tree:summer", 100, 330, 290), put("garden/tree:spring", 610, 326, 250),
           put("garden/bush:summer", 220, 346, 90), put("garden/bush:spring", 490, 346, 84), put("icon:butterfly", 230, 110, 54, -20)],
    "05": [band(0, 400, "#3a2a80", "#f08a8a"), stars(), band(310, 400, "#5c9a6a", "#2f5a58"), put("icon:ferris-wheel", 150, 326, 290),
           put("icon:circus-tent", 410, 332, 280), put("icon:carousel-horse", 606, 334, 150), put("icon:balloon", 600, 140, 90, 10)],
    "06": [put("haunted/sky", 350, 1100, 1250), band(316, 400, "#4a3c62", "#261e45"), put("haunted/castle", 330, 326, 310),
           put("haunted/tree", 600, 334, 230), put("haunted/fence", 90, 334, 100), put("haunted/tombstone", 180, 340, 70),
           put("icon:bat", 110, 130, 80, -14)],
    "07": [band(0, 400, "#3f8fd8", "#a9dcf4"), put("travel/desert", 110, 330, 250, -10), put("travel/snow", 590, 330, 250, 10),
           put("travel/blossom", 268, 310, 260, -4), put("travel/tower", 432, 312, 260, 4), put("icon:airplane", 590, 120, 104)],
    "08": [put("sea/water", 350, 1000, 1250), put("sea/reef", 350, 360, 274), band(320, 400, "#efd6a2", "#c49a74"),
           put("sea/submarine", 350, 250, 190, -6),
           put("sea/weed", 60, 340, 190), put("sea/coral:red", 150, 340, 110), put("sea/chest_open", 590, 344, 120),
           put("icon:tropical-fish", 610, 130, 80)],
    "09": [band(0, 290, "#8d93ae", "#656a8b"), band(290, 400, "#8b86a5", "#5c5680"), put("room/window_night:haunted", 470, 200, 160),
           put("furniture/bunk_bed:haunted", 190, 320, 240), put("icon:rat", 480, 326, 80), put("icon:old-key", 590, 330, 76),
           *[put("room/bars", x, 410, 420) for x in (-20, 720)]],
    "10": [NIGHT, put("icon:gear", 130, 230, 190), put("icon:gear", 580, 190, 150, 20), put("icon:gear", 610, 320, 130),
           five_to_nine(350, 172),
           band(322, 400, "#6b3d8c", "#3e2160"), put("icon:high-heeled-shoe", 120, 336, 100)],
}
PHOTOGRAPH = f"""<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{HEIGHT}">
<!-- Generated by tools/art/chapters.py -->
<clipPath id="inside"><rect x="12" y="12" width="{WIDTH - 24}" height="{HEIGHT - 24}" rx="20"/></clipPath>
<rect width="{WIDTH}" height="{HEIGHT}" rx="30" fill="#fffaf0"/>
<g clip-path="url(#inside)">
{{}}
</g>
</svg>
"""


def save_all():
    (ART / "chapters").mkdir(exist_ok=True)
    for key, things in CHAPTERS.items():
        (ART / "chapters" / f"{key}.svg").write_text(PHOTOGRAPH.format("\n".join(things)))
