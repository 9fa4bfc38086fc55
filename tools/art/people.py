"""The parts that people are put together from. make.py writes them to content/art/people/.

Drawn here at twice its size: a grown-up is 600 high, and 300 in the game. Each picture's pivot is the joint it
turns about. All parts of a head share one canvas, so they lie on each other by that pivot alone. Skin is white: the
game tints it.
"""
import math
import pathlib

OUT = pathlib.Path(__file__).parents[2] / "content/art/people"
SOFT = 'filter="url(#soft)"'
FINE = 'filter="url(#fine)"'


DRAWN = {}


def save(name, size, joint, body, family=None):
    """joint: from the top left of the canvas."""
    DRAWN[name] = size, joint, body, family


def pivot(name):
    (w, h), joint, *_ = DRAWN[name]
    return joint[0] / w, 1 - joint[1] / h


def write(name, palettes, folder=OUT, size=1):
    """palettes: those that somebody wears; none means all."""
    (w, h), _, body, family = DRAWN[name]
    x, y = pivot(name)
    colours = f' data-palettes="{" ".join([family, *sorted(palettes)])}"' if family else ""
    lines = "\n".join("  " + line.strip() for line in body.strip().split("\n"))
    folder.mkdir(parents=True, exist_ok=True)
    (folder / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{round(w / 2 * size)}" '
        f'height="{round(h / 2 * size)}" viewBox="0 0 {w} {h}" data-pivot="{x:.4g} {y:.4g}"{colours}>\n'
        f"  <!-- Written by tools/art/make.py. -->\n{lines}\n</svg>\n")


# --- heads: neck at the joint, chin just below it ---

HEAD, NECK = (340, 380), (170, 290)


def head(name, body, palettes=None):
    save(name, HEAD, NECK, body, palettes)


SKULL = "M170 98C234 98 268 142 268 198 268 256 226 296 170 296 114 296 72 256 72 198 72 142 106 98 170 98Z"
SQUARE = "M170 98C236 98 266 136 268 190 270 262 232 298 170 298 108 298 70 262 72 190 74 136 104 98 170 98Z"
POINTED = "M170 98C236 98 270 140 268 192 264 246 214 300 170 300 126 300 76 246 72 192 70 140 104 98 170 98Z"
LONG = ("M170 98C234 98 266 140 266 196 266 240 250 262 240 284 228 314 204 320 "
        "180 320 140 320 120 304 102 276 86 252 74 232 74 196 74 140 106 98 170 98Z")
PLUMP = ("M170 98C232 98 262 140 266 190 268 208 284 222 282 250 278 292 224 304 "
         "174 304 120 304 64 292 60 250 58 222 72 208 74 190 78 140 108 98 170 98Z")
JAW = ("M170 98C236 98 266 138 266 190 268 230 276 262 266 290 256 314 220 314 "
       "182 314 132 314 96 312 82 286 70 260 72 226 74 190 74 138 104 98 170 98Z")
HEADS = dict(head=SKULL, head2=SQUARE, head3=POINTED, head_long=LONG, head_plump=PLUMP, head_jaw=JAW)
PROFILE = "M166 98C232 98 262 138 264 180Q284 208 274 218 268 222 266 228 262 296 186 296 112 296 74 250 74 194 74 138 106 98 166 98Z"


def ear(x):
    return (f'<ellipse cx="{x}" cy="212" rx="17" ry="22" fill="#fff" {FINE}/>'
            f'<ellipse cx="{x}" cy="213" rx="8" ry="12" fill="#8a4a5a" fill-opacity=".22"/>')


def nose(x):
    return (f'<ellipse cx="{x}" cy="226" rx="12" ry="9" fill="#8a4a5a" fill-opacity=".3"/>'
            f'<ellipse cx="{x - 1}" cy="223" rx="11" ry="8" fill="#fff"/>')


def heads():
    for name, outline in HEADS.items():
        skull = f'<path d="{outline}" fill="#fff" {SOFT}/>'
        head(name + "_front", ear(70) + ear(270) + "\n" + skull + "\n" + nose(170))
        head(name + "_quarter", ear(78) + "\n" + skull + "\n" + nose(204))
        head(name + "_side", f'<path d="{PROFILE}" fill="#fff" {SOFT}/>\n' + ear(150))
        head(name + "_back", ear(70) + ear(270) + "\n" + skull)
        head(name + "_back_quarter", skull + "\n" + ear(252))


# Noses of those who are seen turned to the right. They lie over the small one of the head, and over a moustache.
NOSES = {
    "round": "M206 208C224 208 232 218 232 228 232 240 220 246 206 246 192 246 182 240 182 228 182 218 192 208 206 208Z",
    "pointed": "M196 200Q204 194 210 204 222 220 246 228 252 236 240 239 214 244 194 238 186 230 192 218Z",
    "hooked": "M194 190Q204 184 214 194 240 212 240 238 238 248 226 243 206 242 194 238 186 232 190 220Z",
    "broad": "M204 212Q216 212 220 222 234 224 232 235 228 243 204 243 180 243 177 235 176 224 189 222 193 212 204 212Z",
}
# What lies on the skin of a face.
MARKS = {
    "freckles": "".join(f'<circle cx="{x}" cy="{y}" r="3" fill="#b0643c" fill-opacity=".6"/>' for x, y
                        in ((128, 236), (142, 243), (154, 235), (134, 249), (244, 238), (255, 234), (251, 246))),
    "wrinkles": '<path d="M132 206l-12-4M133 214l-12 4M148 234q14 6 26 0M228 234q10 5 20 0M164 250q-5 10 1 20'
                'M231 253q4 7 0 14" fill="none" stroke="#8a4a5a" stroke-opacity=".3" stroke-width="4" stroke-linecap="round"/>',
    "stubble": '<path d="M104 244Q130 258 168 244 204 234 232 244 250 248 256 242 '
               '246 294 184 296 122 294 104 244Z" fill="#3a2440" fill-opacity=".17"/>',
    "mole": '<circle cx="238" cy="256" r="4.5" fill="#5a3a48"/>',
    "sugar": '<g fill="#fff"><ellipse cx="150" cy="254" rx="22" ry="15" opacity=".85"/>'
             '<ellipse cx="250" cy="252" rx="17" ry="14" opacity=".85"/>'
             '<circle cx="176" cy="274" r="5"/><circle cx="136" cy="232" r="4"/><circle cx="228" cy="274" r="5"/></g>',
}


def features():
    for name, d in NOSES.items():
        head("nose_" + name,
             f'<path d="{d}" transform="translate(-1 4)" fill="#8a4a5a" fill-opacity=".26"/><path d="{d}" fill="#ffeceb" {FINE}/>')
    for name, body in MARKS.items():
        head("marks_" + name, body)


def undead():
    """The face of a detective who was bitten: green, with its expression drawn in."""
    for side, eyes_at in dict(front=(130, 210), quarter=(162, 236), side=(232,), back=(), back_quarter=()).items():
        green = DRAWN["head_" + side][2].replace('fill="#fff"', 'fill="#a5cf7f"')
        head("undead_" + side, green + "\n" + eyes("odd", eyes_at) + (line(f"M{eyes_at[-1] - 50} 256h34", 7, "#4b6c38") if eyes_at else ""))


# --- faces, on the same canvas ---

DARK = "#3a2440"


def eye(x, y=207, rx=14, ry=19):
    return (f'<ellipse cx="{x}" cy="{y}" rx="{rx + 3}" ry="{ry + 2}" fill="#fff"/>'
            f'<ellipse cx="{x + 0.5}" cy="{y + 1}" rx="{rx}" ry="{ry}" fill="{DARK}"/>'
            f'<ellipse cx="{x + 1}" cy="{y + 10}" rx="{rx - 5}" ry="7" fill="#8a5a78" fill-opacity=".7"/>'
            f'<circle cx="{x - 4}" cy="{y - 7}" r="5.5" fill="#fff"/>'
            f'<circle cx="{x + 5}" cy="{y + 6}" r="2.5" fill="#fff" fill-opacity=".8"/>')


def line(d, width=7, colour=DARK):
    return f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


MOODS = {
    # name: (eyes, brows: outer, middle, inner height, mouth)
    "plain": ("open", (178, 170, 174), "M{a} 254Q{m} 266 {b} 253"),
    "happy": ("smile", (178, 169, 174), "mouth:M{a} 250H{b}Q{b} 278 {m} 278 {a} 278 {a} 250Z"),
    "worried": ("open", (182, 174, 163), "M{a} 264Q{m} 250 {b} 264"),
    "angry": ("open", (166, 174, 188), "M{a} 264Q{m} 253 {b} 264"),
    "talking": ("open", (174, 166, 170), "mouth:M{a} 253Q{m} 256 {b} 251 {b} 276 {m} 276 {a} 276 {a} 253Z"),
    "surprised": ("wide", (166, 154, 160), "mouth:M{m} 250Q{e} 250 {e} 264 {e} 280 {m} 280 {d} 280 {d} 264 {d} 250 {m} 250Z"),
    "sad": ("low", (186, 180, 168), "M{d} 266Q{m} 256 {e} 266"),
    "smug": ("low", (170, 166, 178), "M{d} 261Q{m} 267 {b} 251"),
    "asleep": ("shut", (182, 174, 176), "M{d} 258Q{m} 264 {e} 258"),
    "evil": ("open", (164, 172, 184), "fangs"),
    "undead": ("odd", (176, 170, 176), "M{a} 256H{b}"),
    "dead": ("cross", (180, 174, 172), "M{a} 260Q{m} 254 {b} 260"),
}


def lidded(x, y=203):
    """The lower part of an eye, under its lid."""
    return (f'<path d="M{x - 18} {y}H{x + 18}Q{x + 18} 226 {x} 226 {x - 18} 226 {x - 18} {y}Z" fill="#fff"/>'
            f'<path d="M{x - 9} {y}H{x + 14}Q{x + 15} 223 {x + 2} 223 {x - 10} 223 {x - 9} {y}Z" fill="{DARK}"/>'
            f'<circle cx="{x - 1}" cy="{y + 8}" r="3" fill="#fff"/>'
            f'<path d="M{x - 19} {y}Q{x} {y - 28} {x + 19} {y}Z" fill="#6a3a6a" fill-opacity=".2"/>' + line(f"M{x - 19} {y}H{x + 19}", 6))


def dot(x):
    return f'<ellipse cx="{x}" cy="208" rx="9" ry="13" fill="{DARK}"/><circle cx="{x - 2.5}" cy="203" r="3.4" fill="#fff"/>'


def staring(x, pupil=9):
    return (f'<ellipse cx="{x}" cy="206" rx="20" ry="23" fill="#fff" stroke="#8a4a5a" '
            f'stroke-opacity=".25" stroke-width="3"/><circle cx="{x + 3}" cy="208" '
            f'r="{pupil}" fill="{DARK}"/><circle cx="{x}" cy="204" r="3" fill="#fff"/>')


def almond(x):
    return (f'<path d="M{x - 19} 210Q{x} 184 {x + 19} 210 {x} 230 {x - 19} 210Z" fill="#fff"/>'
            f'<circle cx="{x + 1}" cy="208" r="11.5" fill="{DARK}"/><circle cx="{x - 3}" cy="204" r="3.6" fill="#fff"/>'
            + line(f"M{x - 19} 209Q{x} 184 {x + 19} 209", 5))


def shining(x):
    return (f'<ellipse cx="{x}" cy="207" rx="15" ry="18" fill="{DARK}"/><circle cx="{x - 4}" '
            f'cy="200" r="6" fill="#fff"/><circle cx="{x + 6}" cy="214" r="2.8" fill="#fff"/>')


# Kinds of eyes: (an open one, how thick the brows are, whether there are lashes, the colour of the lips).
LIPS, PAINTED = "#7c2f45", "#c4304f"
EYES = {
    "round": (eye, 7, False, LIPS), "lashes": (eye, 5, True, PAINTED), "dots": (dot, 7, False, LIPS), "bushy": (dot, 15, False, LIPS),
    "staring": (staring, 8, False, LIPS),
    "sleepy": (lidded, 7, False, LIPS), "haughty": (lidded, 4, True, PAINTED), "almond": (almond, 7, False, LIPS),
    "animal": (shining, 6, False, LIPS),
}


def eyes(kind, xs, style="round"):
    drawn = []
    opened, _, lashes, _ = EYES[style]
    for i, x in enumerate(xs):
        drawn.append({
            "open": opened(x), "low": lidded(x, 205), "wide": staring(x, 7),
            "odd": f'<circle cx="{x}" cy="208" r="{22 - 7 * i}" fill="#fffbe2"/><circle cx="{x + 2}" cy="210" r="6" fill="{DARK}"/>',
            "smile": line(f"M{x - 14} 212Q{x} 192 {x + 14} 212", 8), "shut": line(f"M{x - 14} 208Q{x} 220 {x + 14} 208", 7),
            "cross": line(f"M{x - 11} 198l22 22m0-22-22 22", 7),
        }[kind])
        if lashes and kind not in ("odd", "cross"):
            way, y = 1 if x > 200 else -1, 209 if kind in ("smile", "shut") else 203 if kind == "low" or opened is lidded else 198
            drawn.append(line(f"M{x + 13 * way} {y}l{10 * way}-9M{x + 15 * way} {y + 3}l{12 * way}-2", 4.5))
    return "".join(drawn)


def brows(heights, xs, width):
    outer, middle, inner = heights
    ways = (1, -1)[:len(xs)]
    return line("".join(f"M{x - 16 * way} {outer}Q{x} {middle} {x + 16 * way} {inner}" for x, way in zip(xs, ways)), width, "#4e3242")


def mouth(shape, m, half, lips=LIPS):
    places = dict(m=m, a=m - half, b=m + half, d=m - half * 0.6, e=m + half * 0.6)
    places = {k: f"{v:g}" for k, v in places.items()}
    if shape == "fangs":
        return f'<path d="M{m - 16} 256h11l-5 17ZM{m + 5} 256h11l-6 17Z" fill="#fff"/>' + mouth("M{a} 251Q{m} 264 {b} 251", m, half, lips)
    if not shape.startswith("mouth:"):
        return line(shape.format(**places), 7, lips)
    d = shape[6:].format(**places)
    return (f'<path d="{d}" fill="#6c1f3a" stroke="{lips}" stroke-width="4" stroke-linejoin="round"/>'
            f'<ellipse cx="{m}" cy="271" rx="{half * 0.48:g}" ry="5.5" fill="#f0788a"/>')


def face_name(side, style, mood):
    return f"face_{side}_{mood}" if style == "round" else f"face_{side}_{style}_{mood}"


def faces():
    # For each side: where the eyes are, the cheeks and their widths, the mouth and half its width.
    sides = dict(front=((130, 210), ((106, 17), (234, 17)), 170, 24), quarter=((162, 236), ((134, 17), (239, 9)), 202, 21),
                 side=((232,), ((206, 15),), 242, 16))
    for side, (xs, cheeks, middle, half) in sides.items():
        blush = ('<g fill="#ff5a6e" fill-opacity=".24">' + "".join(f'<ellipse cx="{x}" cy="240" rx="{rx}" ry="11"/>' for x, rx in cheeks)
                 + "</g>")
        for style, (_, thickness, _, lips) in EYES.items():
            for mood, (kind, heights, shape) in MOODS.items():
                calm_animal = style == "animal" and mood in ("plain", "happy", "talking", "asleep")
                if calm_animal and not shape.startswith("mouth:"):
                    shape = "M{a} 254Q{d} 266 {m} 253 {e} 266 {b} 254"
                head(face_name(side, style, mood),
                     "\n".join([blush, eyes(kind, xs, style), "" if calm_animal else brows(heights, xs, thickness),
                                mouth(shape, middle + 2 * calm_animal, half, lips)]))


# --- hair: front and quarter share their pictures; "under" lies behind the head ---

H = 'fill="$tone" ' + SOFT
CAP_BACK = "M170 86C246 86 280 140 278 204 276 246 258 268 238 282Q170 298 102 282C82 268 64 246 62 204 60 140 94 86 170 86Z"
CAP_SIDE = ("M170 86C224 86 262 112 266 158 236 168 222 150 206 160 192 190 186 196 "
            "172 196 176 236 160 262 130 280 84 262 62 230 62 190 62 130 104 86 170 86Z")


def t(d, fill="$tone", how=SOFT):
    """A shape in the palette's tone, made round."""
    return f'<path d="{d}" fill="{fill}" {how}/>'


SHORT_BACK = ("M170 86C246 86 280 140 278 190 276 208 264 214 258 226 250 262 214 282 "
              "170 284 126 282 90 262 82 226 76 214 64 208 62 190 60 140 94 86 170 86Z")
SHORT_SIDE = ("M170 86C224 86 262 112 266 158 236 166 222 150 206 160 198 170 194 182 "
              "186 198 180 204 174 202 170 196 172 186 164 182 152 182 134 184 128 198 "
              "130 216 130 240 118 256 100 254 76 238 62 218 62 190 62 130 104 86 170 86Z")
STRANDS_BACK = "M112 128Q96 200 116 262M150 108Q142 190 150 274M190 108Q198 190 190 274M228 128Q244 200 224 262"
STRANDS_SIDE = "M110 128Q80 180 104 252M150 106Q104 150 128 236M200 102Q156 120 150 176"
SHORT_STRANDS = dict(side="M108 126Q80 170 94 228M152 104Q108 138 112 196M204 102Q166 116 160 158",
                     back="M112 128Q96 194 118 248M150 108Q140 190 152 266M190 108Q200 190 188 266M228 128Q244 194 222 248")
SHORT = ("short", "parted", "buzz")


def strands(d):
    return f'<path d="{d}" fill="none" stroke="$dark" stroke-opacity=".3" stroke-width="6" stroke-linecap="round"/>'


HAIR = {
    "short": dict(
        front=t("M62 206C50 120 100 82 172 82 246 82 290 122 278 206 268 190 262 168 250 "
                "150 214 158 160 150 134 130 124 156 94 164 84 172 74 184 70 196 62 206Z"),
        side=t(SHORT_SIDE), back=t(SHORT_BACK)),
    "parted": dict(
        front=t("M62 210C44 128 96 76 168 80 250 74 296 126 278 210 266 188 262 166 246 "
                "152 196 166 146 150 124 120 118 154 92 164 84 176 74 190 70 200 62 210Z")
        + t("M124 120Q150 78 206 84 160 92 146 124Z", "$light", FINE),
        side=t(SHORT_SIDE) + t("M266 158Q240 110 186 96 236 92 266 158Z", "$light", FINE), back=t(SHORT_BACK)),
    "buzz": dict(
        front=t("M68 188C66 124 108 90 170 90 232 90 274 124 272 188 262 150 226 136 170 136 114 136 78 150 68 188Z"),
        side=t("M170 90C222 90 256 116 262 150 226 136 190 140 180 190L170 200C160 "
               "180 140 180 136 204 130 240 100 250 84 240 40 140 110 90 170 90Z"), back=t(SHORT_BACK)),
    "curly": dict(
        front='<g ' + H
        + '><circle cx="84" cy="160" r="32"/><circle cx="104" cy="118" r="36"/><circle cx="150" cy="96" r="38"/>'
          '<circle cx="200" cy="98" r="38"/><circle cx="242" cy="124" r="34"/><circle cx="264" cy="162" r="27"/>'
          '<circle cx="66" cy="196" r="22"/><circle cx="284" cy="200" r="20"/></g>',
        side='<g ' + H
        + '><circle cx="92" cy="220" r="34"/><circle cx="84" cy="168" r="36"/><circle cx="108" cy="122" r="38"/>'
          '<circle cx="158" cy="98" r="38"/><circle cx="210" cy="104" r="36"/><circle cx="244" cy="136" r="28"/>'
          '<circle cx="124" cy="180" r="40"/><circle cx="112" cy="254" r="26"/></g>',
        back='<g ' + H
        + '><circle cx="90" cy="160" r="36"/><circle cx="124" cy="116" r="40"/><circle cx="216" cy="116" r="40"/>'
          '<circle cx="170" cy="104" r="40"/><circle cx="250" cy="160" r="36"/><circle cx="84" cy="212" r="32"/>'
          '<circle cx="256" cy="212" r="32"/><circle cx="130" cy="190" r="50"/>'
          '<circle cx="210" cy="190" r="50"/><circle cx="112" cy="256" r="32"/><circle cx="228" cy="256" r="32"/>'
          '<circle cx="170" cy="254" r="38"/><circle cx="170" cy="160" r="50"/></g>'),
    "bun": dict(
        under='<circle cx="170" cy="66" r="42" ' + H + '/>',
        front=t("M62 208C50 126 100 84 170 84 240 84 290 126 278 208 262 156 226 122 170 120 114 122 78 156 62 208Z"),
        side='<circle cx="92" cy="92" r="42" ' + H + '/>' + t(CAP_SIDE), back=t(CAP_BACK) + '<circle cx="170" cy="74" r="42" ' + H + '/>'),
    "bob": dict(
        under=t("M170 84C262 84 296 150 294 216 294 262 286 296 270 310H70C54 296 46 262 46 216 44 150 78 84 170 84Z"),
        front=t("M52 250C40 130 86 80 170 80 254 80 300 130 288 250 270 262 262 232 262 "
                "190 232 190 200 170 186 140 164 192 110 190 80 190 80 232 70 262 52 250Z"),
        side=t("M170 84C226 84 262 112 266 162 232 172 214 164 204 152 204 220 "
               "196 280 176 306H74C52 290 48 250 52 196 56 124 100 84 170 84Z"),
        back=t("M170 84C262 84 296 150 292 226 292 270 286 300 270 312H70C54 300 48 270 48 226 44 150 78 84 170 84Z")),
    "long": dict(
        under=t("M170 84C266 84 300 150 298 226 306 300 310 344 292 364 250 376 90 376 48 364 30 344 34 300 42 226 40 150 74 84 170 84Z"),
        front=t("M46 330C32 120 86 80 170 80 254 80 308 120 294 330 270 300 272 230 262 "
                "190 222 178 192 148 176 116 158 150 118 180 80 190 68 230 70 300 46 330Z"),
        side=t("M170 84C226 84 262 112 266 162 236 160 214 150 204 136 204 220 206 320 "
               "190 360 130 380 60 372 46 350 44 300 46 250 52 196 56 124 100 84 170 84Z"),
        back=t("M170 84C266 84 300 150 298 226 306 300 310 344 292 364 250 376 90 376 48 364 30 344 34 300 42 226 40 150 74 84 170 84Z")),
    "ponytail": dict(
        under=t("M100 110C10 110 0 210 30 290 44 260 40 210 84 190Z"),
        front=t("M62 208C50 126 100 84 170 84 240 84 290 126 278 208 262 160 240 140 214 128 180 160 110 156 84 170 74 182 70 196 62 208Z"),
        side=t("M96 120C20 110 0 200 30 300 52 270 44 210 92 190Z") + t(CAP_SIDE),
        back=t(CAP_BACK) + t("M146 112Q170 96 194 112 228 220 184 340 170 360 156 340 112 220 146 112Z") + line("M170 150V300", 6, "$dark")
        + t("M144 108H196V130H144Z", "$light", FINE)),
    "pigtails": dict(
        under=t("M70 180C10 180 0 250 30 310 60 300 70 250 84 230ZM270 180C330 180 340 250 310 310 280 300 270 250 256 230Z"),
        front=t("M62 208C50 126 100 84 170 84 240 84 290 126 278 208 262 180 256 168 246 "
                "160 210 164 180 146 170 120 160 146 130 164 94 160 84 168 78 180 62 208Z"),
        side=t("M116 190C60 200 50 270 70 330 110 320 130 250 140 214Z") + t(CAP_SIDE),
        back=t("M70 180C10 180 0 250 30 310 60 300 70 250 84 230ZM270 180C330 180 340 250 310 310 280 300 270 250 256 230Z") + t(CAP_BACK)),
    "spiky": dict(
        front=t("M60 210 50 152 74 150 64 104 104 112 112 66 148 92 176 52 200 90 240 64 240 110 282 104 268 150 292 "
                "156 280 210C270 186 262 168 250 156L222 172 204 146 178 170 154 146 126 172 98 156C84 168 70 186 60 210Z"),
        side=t("M132 280 90 270 92 244 58 238 72 204 42 180 72 160 56 118 96 118 100 76 138 94 "
               "166 56 194 90 232 70 238 108 274 112 264 158 232 150 206 168 180 150 172 196Z"),
        back=t("M96 284 62 260 72 232 44 204 68 180 50 138 84 130 88 88 128 100 152 58 180 92 218 "
               "62 228 102 268 96 264 138 292 150 274 186 294 212 268 234 276 264 240 284 170 296Z")),
    "balding": dict(
        under=t("M76 172C58 184 54 220 66 242 76 258 90 262 100 262H240C250 262 264 258 274 242 286 220 282 184 264 172Z"),
        front=t("M70 190C68 172 74 156 84 148 92 156 88 176 80 196ZM270 190C272 172 266 156 256 148 248 156 252 176 260 196Z", how=FINE),
        side=t("M74 170Q120 150 148 178 176 170 176 196L164 200Q140 190 138 226 136 256 104 262 60 232 74 170Z"),
        back=t("M62 176Q170 236 278 176 284 250 238 282 170 298 102 282 56 250 62 176Z")),
    "wavy": dict(
        under=t("M170 84C270 84 304 150 298 210 320 236 300 260 312 290 300 326 270 320 "
                "250 330H90C70 320 40 326 28 290 40 260 20 236 42 210 36 150 70 84 170 84Z"),
        front=t("M44 296C20 276 46 250 40 226 30 120 90 78 170 78 250 78 310 120 300 226 294 250 320 276 296 "
                "296 270 280 282 240 262 196 236 200 214 176 212 150 190 176 120 184 92 168 70 220 74 270 44 296Z"),
        side=t("M170 82C226 82 262 112 266 160 240 172 216 160 204 146 210 180 224 200 208 226 222 "
               "260 210 300 182 326H66C34 310 52 280 38 254 50 230 42 210 50 190 56 120 100 82 170 82Z"),
        back=t("M170 82C270 82 304 150 298 210 320 236 300 260 312 290 300 326 270 320 "
               "250 332H90C70 320 40 326 28 290 40 260 20 236 42 210 36 150 70 82 170 82Z")),
    "mohawk": dict(
        front=t("M136 130C120 70 140 24 170 14 200 24 220 70 204 130 190 142 150 142 136 130Z"),
        side=t("M250 138C270 80 230 20 160 24 80 26 30 100 44 200 50 240 70 262 92 264 66 190 90 130 160 116 200 108 230 120 250 138Z"),
        back=t("M140 280C120 180 120 60 170 14 220 60 220 180 200 280 190 290 150 290 140 280Z")),
}


def hair():
    for name, parts in HAIR.items():
        for part, body in parts.items():
            if part in ("side", "back") and name not in ("curly", "balding", "mohawk", "spiky", "buzz"):
                body += strands(SHORT_STRANDS[part] if name in SHORT else STRANDS_SIDE if part == "side" else STRANDS_BACK)
            head(f"hair_{part}_{name}", body, "hair")


# --- beards, glasses, hats ---

def extras():
    beard = t("M76 206Q84 244 118 240 170 224 222 240 256 244 264 206 280 310 170 312 60 310 76 206Z")
    head("beard_full", beard, "hair")
    head("beard_goatee",
         t("M146 278Q170 288 194 278 194 314 170 332 146 314 146 278Z", how=FINE)
         + t("M168 242Q146 236 128 250 150 252 170 247 190 252 212 250 194 236 172 242Z", how=FINE), "hair")
    head("beard_walrus", t("M170 230Q126 222 112 266 140 268 170 252 200 268 228 266 214 222 170 230Z", how=FINE), "hair")
    head("beard_moustache",
         t("M170 236Q148 224 124 238 108 246 98 234 104 260 138 256 162 252 170 "
           "245 178 252 202 256 236 260 242 234 232 246 216 238 192 224 170 236Z", how=FINE), "hair")
    head("glasses_round",
         '<g fill="#dff3ff" fill-opacity=".16" stroke="#4a3a5c" stroke-width="7">'
         '<circle cx="130" cy="208" r="29"/><circle cx="210" cy="208" r="29"/></g>'
         + line("M159 204Q170 196 181 204M101 204 74 196M239 204 266 196", 7, "#4a3a5c"))
    head("glasses_round_quarter",
         '<g fill="#dff3ff" fill-opacity=".16" stroke="#4a3a5c" stroke-width="7">'
         '<circle cx="162" cy="208" r="30"/><ellipse cx="236" cy="208" rx="25" ry="29"/></g>'
         + line("M192 204Q202 196 211 204M132 204 84 198", 7, "#4a3a5c"))
    for view, pair in dict(glasses_huge=(104, 236), glasses_huge_quarter=(120, 252)).items():
        lens = (lambda x: f'<circle cx="{x}" cy="196" r="60" fill="#e4f4ff" stroke="#9d2c49" stroke-width="12"/>'
                          f'<circle cx="{x + 5}" cy="200" r="27" fill="#5a3230"/><circle cx="{x + 5}" cy="200" r="14" fill="#2a2036"/>'
                + line(f"M{x - 32} 184q4-22 26-26", 8, "#fff"))
        head(view, "".join(map(lens, pair)))
    lash = lambda x, way: line(f"M{x + 13 * way} 195l{9 * way}-8M{x + 16 * way} 202l{11 * way}-4", 5)
    head("lashes_front", lash(130, -1) + lash(210, 1))
    head("lashes_quarter", lash(162, -1) + lash(236, 1))
    head("lashes_side", lash(232, 1))
    head("glasses_sun_quarter",
         t("M126 188H196Q198 232 162 232 128 232 126 188ZM208 188H266Q264 232 236 232 210 232 208 188Z", "#2e2542", FINE)
         + line("M122 190H264M122 190 84 196", 8, "#2e2542"))
    head("glasses_sun",
         t("M96 188H164Q166 232 132 232 98 232 96 188ZM176 188H244Q242 232 208 232 174 232 176 188Z", "#2e2542", FINE)
         + line("M90 190H250M90 190 72 196M250 190 268 196", 8, "#2e2542"))
    head("glasses_square_quarter",
         '<g fill="#dff3ff" fill-opacity=".16" stroke="#b8384f" stroke-width="8" '
         'stroke-linejoin="round"><path d="M122 180 194 188Q196 234 162 234 126 234 122 180Z"/>'
         '<path d="M272 180 208 188Q206 234 236 234 268 234 272 180Z"/></g>' + line("M194 198H208M124 190 84 196", 7, "#b8384f"))
    head("monocle_quarter",
         '<ellipse cx="236" cy="208" rx="25" ry="28" fill="#dff3ff" fill-opacity=".25" stroke="#e8b040" stroke-width="6"/>'
         + line("M256 226Q276 280 240 312", 3, "#e8b040"))
    head("hat_bowler",
         t("M86 138Q78 44 170 42 262 44 254 138Z") + t("M86 116Q170 136 254 116V140H86Z", "$dark", "")
         + t("M50 130Q170 156 290 130 296 164 170 168 44 164 50 130Z"), "cloth")
    head("hat_night",
         t("M262 140Q250 40 160 36 50 36 28 170 60 110 88 110 80 126 78 140Z")
         + line("M120 52Q140 90 128 130M190 48Q210 90 204 134", 14, "$light")
         + t("M68 122Q170 146 272 122 284 148 268 158 170 180 72 158 56 148 68 122Z", "#fff")
         + '<circle cx="28" cy="178" r="20" fill="#fff" ' + SOFT + "/>", "cloth")
    head("hat_pith",
         t("M72 140Q70 40 170 38 270 40 268 140Z", "#efdcae") + t("M72 116Q170 138 268 116V142H72Z", "#9b6a4c", "")
         + t("M66 132Q170 152 274 132L312 168Q170 180 28 168Z", "#efdcae"))
    head("hat_wool",
         t("M72 140Q70 52 170 50 270 52 268 140Z") + t("M62 122Q170 104 278 122 286 150 276 164 170 146 64 164 54 150 62 122Z", "$light")
         + '<circle cx="170" cy="42" r="22" fill="$light" ' + SOFT + "/>", "cloth")
    head("hat_feather",
         t("M120 96Q40 80 30 4 110 16 138 88Z", "$light") + t("M96 106Q100 44 176 46 246 52 244 108Z")
         + t("M36 122Q150 70 300 104 310 122 280 126 170 116 56 142 26 142 36 122Z")
         + '<circle cx="128" cy="94" r="15" fill="#ffc95c" ' + FINE + "/>", "cloth")
    band = '<path d="M74 124Q170 146 266 124L270 152Q170 176 70 152Z" fill="{}"/>'
    head("hat_fedora", t("M80 136Q74 36 130 26 152 24 170 38 188 24 210 26 266 36 260 136 170 160 80 136Z") + "\n" + band.format("$dark")
         + "\n" + t("M16 152Q10 130 44 138 170 176 296 138 330 130 324 152 300 188 170 188 40 188 16 152Z", "$tone"), "cloth")
    head("hat_chef",
         t("M98 140Q40 120 60 70 76 30 122 44 140 8 178 14 214 8 228 46 276 40 284 84 286 124 242 140Z", "#fff")
         + t("M94 122H246V164Q170 180 94 164Z", "#f4f1fa"))
    head("hat_police",
         t("M54 104Q60 44 170 44 280 44 286 104 280 132 250 134H90Q60 132 54 104Z") + t("M86 126H254V156Q170 172 86 156Z", "$dark")
         + t("M92 154Q170 172 248 154 250 184 170 188 90 184 92 154Z", "#2a233f")
         + '<path d="m170 62 9 17 19 3-14 14 4 19-18-9-18 9 4-19-14-14 19-3Z" fill="#ffc95c" ' + FINE + '/>', "cloth")
    head("hat_straw",
         t("M86 136Q84 54 170 50 256 54 254 136Z", "#f3cd7e") + '<path d="M86 116Q170 138 254 116V142Q170 164 86 142Z" fill="#e0605e"/>'
         + t("M6 148Q90 128 170 130 250 128 334 148 300 186 170 186 40 186 6 148Z", "#f3cd7e"))
    head("hat_beret",
         t("M66 140Q20 90 90 66 180 30 262 70 316 110 272 142 170 170 66 140Z") + '<path d="M150 48q4-20 20-14l-6 18Z" fill="$dark"/>',
         "cloth")
    head("hat_top",
         t("M74 134 76 12Q170-6 264 12L266 134Z") + '<path d="M75 98Q170 120 265 98L266 136Q170 152 74 136Z" fill="#e04c5b"/>'
         + t("M34 126Q42 116 64 124 170 154 276 124 298 116 306 126 302 168 170 174 38 168 34 126Z"), "cloth")
    head("hat_cap",
         t("M72 156Q66 72 170 70 274 72 268 156 170 128 72 156Z")
         + t("M84 146Q170 118 262 146 300 176 268 178 170 148 78 176 60 170 84 146Z", "$dark"), "cloth")
    head("hat_witch", t("M92 140Q130 90 128 30 180-10 226 30 190 30 204 60 216 110 248 140Z") + "\n" + band.format("#f58a3c")
         + "\n" + t("M4 156Q80 128 170 136 260 128 336 156 300 190 170 190 40 190 4 156Z"), "cloth")
    head("hat_crown",
         t("M84 140 66 58 120 96 170 40 220 96 274 58 256 140Q170 164 84 140Z", "#ffc95c") + '<g ' + FINE
         + '><circle cx="170" cy="124" r="11" fill="#e04c5b"/><circle cx="122" cy="118" '
           'r="8" fill="#3f86e4"/><circle cx="218" cy="118" r="8" fill="#3f86e4"/></g>')
    head("hat_maid",
         t("M76 134Q60 90 96 92 104 62 134 76 150 50 170 66 190 50 206 76 236 62 244 92 280 90 264 134 170 84 76 134Z", "#fff")
         + t("M74 142Q170 88 266 142L262 154Q170 104 78 154Z", "$tone", FINE), "cloth")
    head("hat_bellhop",
         t("M106 116 112 44Q170 28 228 44L234 116Q170 140 106 116Z")
         + '<path d="M104 96Q170 118 236 96L236 118Q170 142 104 118Z" fill="#ffc95c" ' + FINE + "/>", "cloth")
    head("hat_diver",
         t("M66 184 132 186V210L66 206Z", "#453d5c", FINE)
         + f'<path d="M168 272Q84 300 88 220V70" fill="none" stroke="$tone" stroke-width="19" stroke-linecap="round" {FINE}/>'
         + t("M74 52H102V84H74Z", "#453d5c", FINE)
         + '<path d="M152 170H250Q278 172 278 202 276 236 244 238 222 238 212 222 '
           '202 212 192 222 182 238 156 238 122 236 122 202 122 172 152 170Z" '
           f'fill="#8fd6ff" fill-opacity=".2" stroke="$tone" stroke-width="13" {FINE}/>',
         "cloth")
    head("ears_wolf",
         t("M76 150Q44 60 66 34 116 60 134 104ZM264 150Q296 60 274 34 224 60 206 104Z")
         + t("M84 130Q66 86 72 62 100 80 114 106ZM256 130Q274 86 268 62 240 80 226 106Z", "#f5a0a8", ""), "hair")
    head("ears_cat", t("M78 146 70 56 142 94ZM262 146 270 56 198 94Z") + t("M88 124 84 80 118 98ZM252 124 256 80 222 98Z", "#f5a0a8", ""),
         "hair")
    head("horns", t("M96 118Q50 100 60 44 84 80 126 92ZM244 118Q290 100 280 44 256 80 214 92Z", "#f4e4c8"))
    head("hat_cowboy", t("M88 138Q84 60 118 40 150 30 170 54 190 30 222 40 256 60 252 138 170 158 88 138Z") + "\n" + band.format("$dark")
         + "\n" + t("M6 96Q24 150 100 152 170 166 240 152 316 150 334 96 338 190 250 188 170 194 90 188 2 190 6 96Z"), "cloth")
    head("hat_pirate",
         t("M20 150Q40 40 170 30 300 40 320 150 250 110 170 112 90 110 20 150Z")
         + t("M70 142Q170 100 270 142L266 164Q170 128 74 164Z", "$light", FINE)
         + '<circle cx="170" cy="70" r="20" fill="#fff" ' + FINE
         + '/><path d="M158 88h24v10h-24Z" fill="#fff"/><circle cx="163" cy="70" '
           'r="5" fill="#2a233f"/><circle cx="178" cy="70" r="5" fill="#2a233f"/>', "cloth")
    head("hat_astronaut",
         '<circle cx="170" cy="190" r="134" fill="#cdeeff" fill-opacity=".1"/>'
         '<circle cx="170" cy="190" r="126" fill="none" stroke="#f6f3fc" stroke-width="24" ' + SOFT + "/>"
         + '<path d="M84 136A104 104 0 0 1 146 92" fill="none" stroke="#fff" '
           'stroke-opacity=".8" stroke-width="11" stroke-linecap="round"/><g fill="$tone" ' + FINE
         + '><rect x="22" y="168" width="26" height="52" rx="12"/><rect x="292" y="168" width="26" height="52" rx="12"/></g>', "cloth")
    head("hat_scarf",
         t("M170 70C254 70 290 130 288 206 290 262 270 300 262 330 220 350 120 350 78 "
           "330 70 300 50 262 52 206 50 130 86 70 170 70ZM170 122C112 122 84 158 86 "
           "206 88 250 126 286 170 286 214 286 252 250 254 206 256 158 228 122 170 122Z").replace("/>", ' fill-rule="evenodd"/>'), "cloth")
    head("hat_santa",
         t("M78 130Q90 30 190 20 290 26 304 132 270 90 236 84 252 110 262 140 170 160 78 130Z", "#e0475a")
         + t("M66 120Q170 152 274 120 292 150 270 164 170 190 70 164 48 150 66 120Z", "#fff")
         + '<circle cx="304" cy="142" r="24" fill="#fff" ' + SOFT + "/>")
    head("hat_party",
         t("M112 124 170 6 228 124Q170 146 112 124Z") + line("M142 66Q170 80 198 66M126 98Q170 116 214 98", 9, "$light")
         + '<circle cx="170" cy="17" r="15" fill="#ffc95c" ' + FINE + "/>", "cloth")
    head("hat_viking",
         t("M66 130Q30 110 20 34 60 60 100 76ZM274 130Q310 110 320 34 280 60 240 76Z", "#fbf0d6")
         + t("M70 146Q70 46 170 42 270 46 270 146 170 170 70 146Z", "#a9adc8")
         + t("M64 130Q170 158 276 130L274 158Q170 186 66 158Z", "#ffc95c", FINE))
    head("hat_captain",
         t("M54 100Q60 44 170 44 280 44 286 100 280 130 250 132H90Q60 130 54 100Z", "#f8f5fc")
         + t("M86 122H254V154Q170 170 86 154Z", "$tone") + t("M92 152Q170 170 248 152 250 182 170 186 90 182 92 152Z", "#2a233f")
         + '<path d="M170 66v40M154 78h32M150 92q4 16 20 16t20-16" fill="none" stroke="#ffc95c" stroke-width="7" stroke-linecap="round"/>',
         "cloth")
    head("headphones",
         '<path d="M62 200Q52 78 170 76T278 200" fill="none" stroke="$dark" stroke-width="16" stroke-linecap="round"/><g fill="$tone" '
         + SOFT + '><rect x="40" y="176" width="40" height="72" rx="18"/><rect x="260" y="176" width="40" height="72" rx="18"/></g>',
         "cloth")
    head("hat_ninja",
         t("M170 84C250 84 282 140 282 200 282 262 234 306 170 306 106 306 58 262 58 200 58 140 "
           "90 84 170 84ZM84 184Q78 232 100 238 170 248 240 238 262 232 256 184 170 168 84 184Z").replace("/>", ' fill-rule="evenodd"/>')
         + t("M64 150Q170 124 276 150L274 170Q170 146 66 170Z", "$light", FINE), "cloth")
    head("hat_mummy",
         t("M170 84C250 84 282 140 282 200 282 262 234 306 170 306 106 306 58 262 58 200 58 140 "
           "90 84 170 84ZM84 184Q78 232 100 238 170 248 240 238 262 232 256 184 170 168 84 184Z", "#f4ead2")
         .replace("/>", ' fill-rule="evenodd"/>')
         + line("M74 140Q170 100 262 136M92 112Q170 150 274 160M66 250Q160 290 264 262M100 284Q180 260 258 240", 6, "#cdbb94"))
    head("hat_flowers",
         '<g fill="#5fb96a" ' + FINE + '><ellipse cx="100" cy="118" rx="24" ry="12"/><ellipse cx="240" cy="118" rx="24" ry="12"/></g>'
         + "".join(
        f'<circle cx="{x}" cy="{y}" r="{r}" fill="{c}" {FINE}/><circle cx="{x}" cy="{y}" r="{r * 0.4:g}" fill="#ffe07c"/>' for x, y, r, c in
        ((84, 132, 20, "#ff9fc0"), (122, 106, 22, "#fff"), (170, 96, 25, "#f2607a"), (218, 106, 22, "#fff"), (256, 132, 20, "#ff9fc0"))))
    head("eyepatch",
         line("M70 158 266 196", 7, "#2a233f") + t("M182 188Q210 176 234 194 234 230 206 234 178 228 182 188Z", "#2a233f", FINE))
    head("sawdust", "".join(  # strewn over the face, in place of glasses
        f'<ellipse rx="6" ry="2.5" fill="{("#cc852c", "#ffe9b8")[i % 2]}" '
        f'transform="translate({148 + 9 * i ** 0.5 * math.cos(i * 2.4):.4g} {212 + 9 * i ** 0.5 * math.sin(i * 2.4):.4g}) '
        f'rotate({i * 47 % 180})"/>' for i in range(70)))
    head("bow",
         t("M170 84Q120 40 112 78 108 120 170 92 232 120 228 78 220 40 170 84Z") + '<circle cx="170" cy="86" r="13" fill="$light" ' + FINE
         + '/>', "cloth")


# --- bodies: hips at the joint, neck 196 above it ---

TORSO, HIP = (240, 300), (120, 262)
TRUNK = "M120 58C156 58 178 68 182 104 184 150 174 210 170 262 156 272 84 272 70 262 66 210 56 150 58 104 62 68 84 58 120 58Z"
TRUNK_SIDE = "M118 58C152 58 166 80 168 112 172 160 168 216 165 260 150 272 92 272 77 260 74 216 68 160 72 112 76 78 94 58 118 58Z"
LIMB = ('<linearGradient id="g" gradientUnits="userSpaceOnUse" x1="LEFT" x2="RIGHT">'
        '<stop stop-color="{0}"/><stop offset=".3" stop-color="{1}"/>'
        '<stop offset=".6" stop-color="{1}"/><stop offset="1" stop-color="{2}"/></linearGradient>\n')
SKIN = LIMB.format("#fff", "#fdf8f9", "#d6bccb")
CLOTH = LIMB.format("$light", "$tone", "$dark")


def capsule(name, width, length, fill, palettes=None, end=None, shade=None, rooted=None, cuff=""):
    """A limb that hangs down from its joint to the next one. Its light and shade are `shade` wide: where two limbs agree in
    that, no seam shows between them. At the joint it is plain `rooted`, the colour of the trunk that it grows from."""
    end = end or width
    r, e, x = width / 2, end / 2, max(width, end) / 2 + 4
    top, shade = r + 4, (shade or width) / 2
    d = (f"M{x - r:g} {top:g}A{r:g} {r:g} 0 0 "
         f"1 {x + r:g} {top:g}L{x + e:g} {top + length:g}A{e:g} {e * (0.3 if cuff else 1):g} 0 0 1 {x - e:g} {top + length:g}Z")
    body = fill.replace("LEFT", f"{x - shade * 1.25:g}").replace("RIGHT", f"{x + shade * 1.25:g}") + f'<path d="{d}" fill="url(#g)"/>'
    if rooted:
        body += (f'\n<linearGradient id="root" gradientUnits="userSpaceOnUse" x2="0" y1="{top - 6:g}" y2="{top + 34:g}">'
                 f'<stop stop-color="{rooted}"/><stop offset="1" stop-color="{rooted}" stop-opacity="0"/></linearGradient>'
                 f'<path d="{d}" fill="url(#root)"/>')
    if cuff:
        body += line(f"M{x - e + 3:g} {top + length:g}Q{x:g} {top + length + e * 0.4:g} {x + e - 3:g} {top + length:g}", 7, cuff)
    height = int(r + length + e) + 8
    save(name, (int(2 * x), height + height % 2), (x, top), body, palettes)


def skin():
    neck = '<path d="M96 20H144V76Q120 92 96 76Z" fill="#eedbe2"/>\n'
    save("skin_torso", TORSO, HIP, neck + f'<path d="{TRUNK}" fill="#fff" {SOFT}/>')
    save("skin_torso_side", TORSO, HIP, neck + f'<path d="{TRUNK_SIDE}" fill="#fff" {SOFT}/>')
    save("skin_hips", (140, 90), (70, 30), f'<path d="M20 6H120L110 50 70 46 30 50Z" fill="#fff" {SOFT}/>')
    capsule("skin_arm_upper", 38, 80, SKIN, end=34, shade=36, rooted="#fff")
    capsule("skin_arm_lower", 34, 72, SKIN, end=29, shade=36)
    save("skin_hand", (64, 64), (30, 10),
         f'<path d="M14 10Q30-2 46 10 54 14 60 30 62 42 52 40 50 60 30 60 8 58 8 36 8 20 14 10Z" fill="#fff" {FINE}/>'
         '<path d="M22 46v10M35 47v10M49 28l3 11" stroke="#8a4a5a" stroke-opacity=".25" stroke-width="3" stroke-linecap="round"/>')
    capsule("skin_leg_upper", 50, 90, SKIN, end=42, shade=44)
    capsule("skin_leg_lower", 42, 82, SKIN, end=33, shade=44)
    save("skin_foot_front", (72, 52), (36, 16), f'<path d="M16 14Q36 2 56 14 72 50 36 50 0 50 16 14Z" fill="#fff" {FINE}/>')
    save("skin_foot_side", (100, 52), (32, 16), f'<path d="M14 12Q32 2 52 12 60 22 82 26 98 32 94 48H12Q6 30 14 12Z" fill="#fff" {FINE}/>')


# --- clothes ---

def buttons(x, ys, fill="#fff"):
    return f'<g fill="{fill}" {FINE}>' + "".join(f'<circle cx="{x}" cy="{y}" r="5"/>' for y in ys) + "</g>"


CREW = "M90 58Q120 92 150 58C174 62 186 76 188 108 190 150 184 212 184 262 166 280 74 280 56 262 56 212 50 150 52 108 54 76 66 62 90 58Z"
VNECK = "M88 58 120 112 152 58C174 62 186 76 188 108 190 150 184 212 184 262 166 280 74 280 56 262 56 212 50 150 52 108 54 76 66 62 88 58Z"
FULL = "M120 50C158 50 184 66 188 108 190 150 184 212 184 262 166 280 74 280 56 262 56 212 50 150 52 108 56 66 82 50 120 50Z"
SIDE = "M118 52C158 52 175 78 176 112 180 160 177 216 174 264 156 280 86 280 68 264 65 216 59 160 63 112 67 76 88 52 118 52Z"
JACKET_L = "M84 56 118 190 126 279Q74 280 56 262 56 212 50 150 52 108 54 70 62 62 84 56Z"
JACKET_R = "M156 56 116 190 114 279Q166 280 184 262 184 212 190 150 188 108 186 70 178 62 156 56Z"
SHIRT = t("M84 54 120 80 156 54 150 274H90Z", "#f8f5fc", "")
TIE = t("M112 84H128L126 98 132 168 120 184 108 168 114 98Z", "{}", FINE)
COLLAR = t("M92 48 120 82 104 102 80 62ZM148 48 120 82 136 102 160 62Z", "{}", FINE)
LAPELS = t("M84 56 66 100 84 112 76 122 118 190 112 130 92 62ZM156 56 174 100 156 112 164 122 122 190 128 130 148 62Z", "{}", FINE)



def stripes(left, right):
    """Between the sides of a top that is widest at the chest."""
    return line("".join(f"M{left + 4 * i} {130 + 42 * i}Q120 {150 + 42 * i} {right - 4 * i} {130 + 42 * i}" for i in range(3)), 14,
                "$light")


TOPS = {
    "tshirt": t(CREW) + line("M88 62Q120 98 152 62", 7, "$dark"),
    "stripes": t(CREW) + stripes(52, 188)
    + line("M88 62Q120 98 152 62", 7, "$dark"),
    "sweater": t(CREW) + line("M88 60Q120 96 152 60", 12, "$light") + t("M62 252Q120 270 178 252L177 270Q120 284 63 270Z", "$dark", ""),
    "shirt": t(VNECK) + line("M120 112V272", 4, "$dark") + buttons(120, (140, 176, 212, 248), "$light") + COLLAR.format("$light"),
    "blouse": t(CREW) + COLLAR.format("#fff") + t("M120 96Q92 74 90 102 90 120 120 104 150 120 150 102 148 74 120 96Z", "$dark", FINE)
    + buttons(120, (146, 182, 218), "#fff"),
    "hoodie": t(CREW) + line("M88 60Q120 102 152 60", 18, "$dark") + t("M78 206H162L172 252H68Z", "$light", FINE)
    + line("M108 92V128M132 92V128", 5, "#fff"),
    "suit": SHIRT + TIE.format("#e04c5b") + t(JACKET_L) + t(JACKET_R) + LAPELS.format("$light") + buttons(120, (208, 236), "$dark")
    + t("M150 136H172L168 148H150Z", "#fff", FINE),
    "waistcoat": t(FULL, "#f8f5fc") + t("M80 58 120 168 160 58 178 70Q190 150 184 262 120 284 56 262 50 150 62 70Z")
    + buttons(120, (188, 214, 240), "$light") + t("M120 84Q96 62 94 84 96 106 120 88 144 106 146 84 144 62 120 84Z", "$dark", FINE),
    "chef": t(FULL, "#fff") + line("M142 92V270", 4, "#c9c1dc") + buttons(98, (124, 160, 196, 232), "$tone")
    + buttons(134, (124, 160, 196, 232), "$tone")
    + t("M86 52Q120 76 154 52L160 74Q136 92 128 92L134 116 120 104 106 116 112 92Q104 92 80 74Z", "$tone", FINE),
    "police": t(VNECK) + TIE.format("$dark") + COLLAR.format("$light") + '<path d="M66 112H102V142H66ZM138 112H174V142H138Z" fill="$light" '
    + FINE + '/>' + t("m156 92 6 12 13 2-9 9 2 13-12-6-12 6 2-13-9-9 13-2Z", "#ffc95c", FINE)
    + t("M62 250Q120 266 178 250V270Q120 284 62 270Z", "#2a233f", FINE) + t("M108 256H132V278H108Z", "#ffc95c", FINE),
    "doctor": t("M84 54H156V270H84Z", "$tone", "") + COLLAR.format("$light") + t(JACKET_L, "#fff") + t(JACKET_R, "#fff")
    + LAPELS.format("#f1edf8") + line("M92 70Q84 150 104 160M148 70Q156 140 140 156", 7, "#4a4360")
    + '<circle cx="138" cy="166" r="12" fill="#b8bdd8" ' + FINE + '/>',
    "dress": t("M88 64Q120 104 152 64L164 62C186 70 190 84 190 106 192 150 176 212 "
               "172 268 160 280 80 280 68 268 64 212 48 150 50 106 50 84 54 70 76 62Z")
    + t("M68 232Q120 250 172 232V256Q120 272 68 256Z", "$dark", FINE),
    "trench": SHIRT + TIE.format("#e04c5b") + t(JACKET_L) + t(JACKET_R)
    + t("M88 46 58 74 74 128 118 190 106 112ZM152 46 182 74 166 128 122 190 134 112Z", "$light") + buttons(96, (206,), "$dark")
    + buttons(144, (206,), "$dark") + t("M60 226Q120 244 180 226V252Q120 270 60 252Z", "$dark", FINE)
    + t("M104 232H136V264H104Z", "#ffc95c", FINE),
    "jersey": t(CREW) + line("M88 62Q120 98 152 62", 9, "$light") + t("M92 122h20v96H92ZM128 122h20v96h-20Z", "#fff", FINE)
    + line("M56 120V250M184 120V250", 8, "$light"),
    "sailor": t(VNECK, "#f8f5fc") + t("M84 56 120 128 156 56 186 74 168 116 120 140 72 116 54 74Z")
    + line("M78 104 120 126 162 104", 4, "#fff")
    + t("M120 128Q98 112 96 134 98 152 120 138 142 152 144 134 142 112 120 128Z", "#e0475a", FINE),
    "robe": t(FULL) + t("M92 54 132 140 96 274H60L58 180Z", "$light") + t("M148 54 108 140 60 274H180L184 150Z")
    + line("M148 54 104 150", 9, "$light") + t("M60 206Q120 226 180 206V244Q120 262 60 244Z", "$dark", FINE),
    "towel": t("M48 112Q120 128 192 112C192 160 186 212 186 264 166 282 74 282 54 264 54 212 48 160 48 112Z")
    + line("M150 126Q138 200 150 274", 4, "$dark")
    + t("M46 104Q120 120 194 104V132Q120 148 46 132Z", "#7ad6cb", FINE) + t("M140 118 166 114 160 162Z", "#7ad6cb", FINE),
    "bandage": t(FULL, "#f4ead2")
    + line("M54 100Q120 140 188 92M56 150Q130 120 186 160M58 176Q120 214 182 186M60 240Q130 206 180 226", 6, "#cdbb94"),
    "uniform": t(FULL) + t("M94 50 120 84 146 50 158 56 150 92H90L82 56Z", "$light", FINE) + line("M120 92V272", 4, "$dark")
    + buttons(98, (116, 152, 188, 224), "#ffc95c") + buttons(142, (116, 152, 188, 224), "#ffc95c")
    + line("M54 250Q120 268 186 250", 9, "#ffc95c"),
    "vest": t(CREW, "#f8f5fc")
    + t("M90 56Q114 150 106 278 68 276 56 262C56 212 50 150 52 108Q54 68 90 56Z"
        "M150 56Q128 150 136 278 172 276 184 262C184 212 190 150 188 108Q186 68 150 56Z") + buttons(97, (170, 210), "$light"),
    "shells": t(CREW, "$light") + "".join(
        t(f"M{x} 176q-34-10-32-42 8-18 18-12 14-14 28 0 10-6 18 12 2 32-32 42Z")
        + line(f"M{x} 168v-40M{x - 5} 168l-13-32M{x + 5} 168l13-32", 4, "$light") for x in (90, 152)),
    "torn": t("M90 58Q120 92 150 58C174 62 186 76 188 108 190 150 184 212 184 270L164 248 148 "
              "278 128 246 108 276 90 250 72 274 56 256C56 212 50 150 52 108 54 76 66 62 90 58Z")
    + t("M128 140 168 134 172 176 132 182Z", "$light", FINE)
    + line("M124 152h12M126 168h12M146 132v12M154 174v12M84 196l14-16 6 14 12-12", 4, "$dark"),
    "wetsuit": t(FULL) + t("M66 74Q60 170 76 272L58 264Q54 170 54 90ZM174 74Q180 170 164 272L182 264Q186 170 186 90Z", "$light", "")
    + line("M120 60V160", 5, "$light")
    + line("M86 64V240M154 64V240M86 150H154", 11, "#ffc95c") + t("M56 232Q120 250 184 232V256Q120 274 56 256Z", "#ffc95c", FINE),
}
OVER = {
    "apron": t("M84 116H156L164 190 178 300H62L76 190Z", "#fff") + line("M88 118 92 62M152 118 148 62M76 196H66M164 196H174", 8, "#e6e0f2")
    + t("M92 212H148V244Q120 258 92 244Z", "#efeaf6", FINE),
    "pearls": "".join(f'<circle cx="{x}" cy="{y}" r="8" fill="#fff6ee" {FINE}/>' for x, y
                      in ((86, 70), (90, 85), (98, 98), (109, 107), (122, 110), (135, 106), (145, 96), (151, 83), (154, 69))),
    "scarf": t("M132 80 164 76 172 176 140 180Z", "$dark") + t("M80 50Q120 70 160 50 176 66 166 88 120 112 74 88 64 66 80 50Z"),
    "sash": t("M70 68 92 58 186 226 180 262Z", how=FINE) + '<circle cx="132" cy="154" r="15" fill="#ffc95c" ' + FINE + "/>",
    "violet": '<g fill="#a678f0" ' + FINE + ">"
    + "".join(f'<circle cx="{x}" cy="{y}" r="9"/>' for x, y in ((160, 104), (170, 112), (166, 124), (154, 124), (150, 112)))
    + '</g><circle cx="160" cy="115" r="4.5" fill="#ffe07c"/>',
    "overall": t("M82 128H158V190L178 196V268Q120 284 62 268V196L82 190Z") + t("M74 60H92V136H78ZM166 60H148V136H162Z", "$tone", FINE)
    + buttons(88, (140,), "#ffc95c") + buttons(152, (140,), "#ffc95c") + t("M98 158H142V190Q120 202 98 190Z", "$light", FINE),
}

SKIRTS, WAIST = (320, 300), (160, 40)


def clothes():
    for name, body in TOPS.items():
        save(f"top_{name}", TORSO, HIP, body, "cloth")
    for name, body in OVER.items():
        save(f"over_{name}", TORSO, HIP, body, "cloth" if "$" in body else None)
    save("top_back", TORSO, HIP, t(FULL), "cloth")
    save("top_side", TORSO, HIP, t(SIDE), "cloth")
    for view, outline, left, right in ("back", FULL, 58, 182), ("side", SIDE, 70, 170):
        save("top_stripes_" + view, TORSO, HIP, t(outline) + stripes(left, right), "cloth")
    save("top_trench_back", TORSO, HIP,
         t(FULL) + t("M66 74Q120 40 174 74 186 110 178 134 120 160 62 134 54 110 66 74Z")
         + t("M60 226Q120 244 180 226V252Q120 270 60 252Z", "$dark", FINE), "cloth")
    save("top_trench_side", TORSO, HIP,
         t(SIDE) + t("M90 54Q152 46 172 88L166 132Q130 100 80 96Z", "$light")
         + t("M66 226Q120 242 176 226V252Q120 268 66 252Z", "$dark", FINE), "cloth")
    capsule("sleeve_upper", 44, 80, CLOTH, "cloth", end=41, shade=42, rooted="$tone")
    capsule("sleeve_lower", 41, 68, CLOTH, "cloth", end=40, shade=42, cuff="$light")
    capsule("sleeve_short", 44, 46, CLOTH, "cloth", end=50, rooted="$tone", cuff="$light")
    save("sleeve_short_float", (96, 104), (48, 26),
         '<circle cx="48" cy="26" r="22" fill="#e04c5b" ' + SOFT + "/>"
         + "".join(f'<ellipse cx="{x}" cy="62" rx="22" ry="36" fill="#ff8a2c" {FINE}/>' for x in (24, 72))
         + f'<rect x="22" y="30" width="52" height="64" rx="18" fill="#ffa84c" {FINE}/>'
         + '<icon name="duck" x="28" y="42" width="40" height="40"/>')
    capsule("trouser_upper", 58, 90, CLOTH, "cloth", end=50, shade=52, rooted="$tone")
    capsule("trouser_lower", 50, 80, CLOTH, "cloth", end=46, shade=52, cuff="$dark")
    capsule("shorts", 60, 66, CLOTH, "cloth", end=62, rooted="$tone", cuff="$light")
    save("hips_trousers", SKIRTS, WAIST, t("M104 18H216Q220 58 206 74L160 80 114 74Q100 58 104 18Z", how=""), "cloth")
    save("hips_trousers_side", SKIRTS, WAIST, t("M110 18H212Q218 62 196 80H126Q104 62 110 18Z", how=""), "cloth")
    # Somebody who sits: cloth lies on the thighs and falls from the knees; a lap is the same from in front.
    save("seated_skirt", SKIRTS, WAIST,
         t("M102 20H210Q262 14 290 36 308 60 300 104 250 116 214 92 150 96 110 84 88 64 102 20Z")
         + line("M200 44Q256 46 262 98M160 56Q214 60 226 88", 5, "$dark"), "cloth")
    save("seated_gown", SKIRTS, WAIST,
         t("M102 20H210Q262 14 290 36 308 80 312 152 240 176 176 154 176 116 160 96 124 94 108 82 88 62 102 20Z")
         + line("M204 46Q268 50 272 152M168 58Q224 70 224 156", 5, "$dark"), "cloth")
    save("seated_coat", SKIRTS, WAIST, t("M98 16H214Q250 18 262 40 250 96 190 112 120 116 92 96 84 56 98 16Z"), "cloth")
    save("lap_trousers", SKIRTS, WAIST,
         t("M104 30H216L222 66H98Z", "$dark", "") + t("M126 34Q160 34 158 70 156 98 126 98 94 98 92 70 92 34 126 34Z")
         + t("M194 34Q228 34 228 70 226 98 194 98 164 98 162 70 160 34 194 34Z"), "cloth")
    save("lap_skirt", SKIRTS, WAIST,
         t("M104 22H216Q242 40 238 102 160 120 82 102 78 40 104 22Z") + line("M98 54Q126 42 154 56M166 56Q194 42 222 54", 6, "$light")
         + line("M160 68V106M120 72 118 102M200 72 202 102", 5, "$dark"), "cloth")
    save("lap_gown", SKIRTS, WAIST,
         t("M104 22H216Q242 40 238 90L248 152Q160 174 72 152L82 90Q78 40 104 22Z")
         + line("M98 54Q126 42 154 56M166 56Q194 42 222 54", 6, "$light") + line("M160 68V158M120 74 112 154M200 74 208 154", 5, "$dark"),
         "cloth")
    save("hips_skirt", SKIRTS, WAIST,
         t("M102 20H218L252 158Q160 184 68 158Z") + line("M128 50 112 160M160 50V168M192 50 208 160", 5, "$dark"), "cloth")
    save("hips_gown", SKIRTS, WAIST,
         t("M102 20H218Q236 140 272 216 160 250 48 216 84 140 102 20Z")
         + line("M128 60Q120 150 98 222M192 60Q200 150 222 222M160 60V232", 5, "$dark"), "cloth")
    save("hips_coat", SKIRTS, WAIST,
         t("M96 16H158L152 150Q100 160 66 142 84 80 96 16Z") + t("M224 16H162L168 150Q220 160 254 142 236 80 224 16Z"), "cloth")
    save("hips_coat_back", SKIRTS, WAIST, t("M96 16H224Q236 80 254 142 160 168 66 142 84 80 96 16Z") + line("M160 70V154", 6, "$dark"),
         "cloth")
    save("hips_coat_side", SKIRTS, WAIST, t("M104 16H214Q230 80 240 140 160 164 80 142 92 80 104 16Z"), "cloth")
    save("hips_ghost", SKIRTS, WAIST, t("M100 10H220Q250 110 214 176 170 250 30 232 92 206 94 150 92 80 100 10Z"), "cloth")
    save("hips_tail", SKIRTS, WAIST,
         t("M160 196Q100 196 76 256 130 250 160 232 190 250 244 256 220 196 160 196Z", "$light")
         + t("M102 16H218Q222 130 176 214H144Q98 130 102 16Z")
         + line("M116 60q22 22 44 0t44 0M120 100q20 20 40 0t40 0M130 140q15 16 30 0t30 0", 6, "$light"), "cloth")
    save("cape", (320, 500), (160, 54),
         t("M104 40Q160 10 216 40 262 250 292 470 226 496 160 470 94 496 28 470 58 250 104 40Z")
         + t("M116 70Q160 50 204 70L246 450Q160 430 74 450Z", "$dark", ""), "cloth")
    save("tank", (160, 240), (150, 40),
         line("M56 40Q56 8 120 16", 10, "#8b87a5") + f'<rect x="16" y="34" width="84" height="196" rx="38" fill="#fbbf45" {SOFT}/>'
         + t("M16 96H100V116H16ZM16 170H100V190H16Z", "#453d5c", FINE))
    save("flipper_front", (130, 70), (65, 20),
         t("M44 10Q65 0 86 10L124 56Q65 76 6 56Z") + line("M65 24V60M52 26 40 58M78 26 90 58", 5, "$dark"), "cloth")
    save("flipper_side", (170, 60), (34, 20),
         t("M10 10Q34 0 58 10 110 28 164 40 166 54 150 54H10Q2 30 10 10Z") + line("M70 34 150 48", 5, "$dark"), "cloth")
    save("shoe_front", (80, 60), (40, 20),
         t("M16 12Q40 0 64 12 82 56 40 57 -2 56 16 12Z") + t("M8 46Q40 62 72 46 70 58 40 58 10 58 8 46Z", "$dark", ""), "cloth")
    save("shoe_side", (112, 60), (34, 20),
         t("M10 10Q34 0 58 10 68 24 90 28 108 34 106 52H10Q2 30 10 10Z") + t("M8 46H106V56H8Z", "$dark", ""), "cloth")
    save("slipper_front", (80, 60), (40, 20),
         t("M16 22Q40 8 64 22 82 56 40 57 -2 56 16 22Z") + line("M28 20V54M52 20V54M10 38H70", 4, "#e04c5b"), "cloth")
    save("slipper_side", (112, 60), (34, 20),
         t("M6 44H106V54Q56 58 8 54Z", "$light", FINE) + t("M40 14Q60 12 72 22 98 26 108 38 109 48 106 50H38Q28 30 40 14Z")
         + line("M58 17V48M82 27V48M36 34H104", 4, "#e04c5b"), "cloth")
    save("boot_front", (80, 100), (40, 60),
         t("M19 6H61V50Q84 96 40 97 -4 96 19 50Z") + t("M10 86Q40 102 70 86 68 98 40 98 12 98 10 86Z", "$dark", ""), "cloth")
    save("boot_side", (112, 100), (34, 60), t("M13 6H55V54Q66 64 90 68 108 74 106 92H10Q6 60 13 6Z") + t("M8 86H106V96H8Z", "$dark", ""),
         "cloth")


for draw in (heads, features, undead, faces, hair, extras, skin, clothes):
    draw()
