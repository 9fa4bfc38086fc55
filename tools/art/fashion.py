"""What only the detective wears, drawn like the parts of people.py and on the same canvases."""
import people
from people import (CLOTH, CREW, FINE, FULL, HIP, JACKET_L, JACKET_R, LAPELS, SHIRT, SIDE, SKIRTS, SOFT, TORSO, VNECK, WAIST, buttons,
                    capsule, head, line, save, t)

GOLD, INK, CREAM = "#ffc95c", "#2a233f", "#fff6ee"

# --- expressions ---

# For each side: where the eyes are, the middle of the mouth and half its width.
SIDES = dict(front=((130, 210), 170, 24), quarter=((162, 236), 202, 21), side=((232,), 242, 16))
people.EYES.update(cat=(people.almond, 5, True, people.PAINTED), doll=(people.shining, 4, True, people.PAINTED))
BROWS = dict(calm=(180, 172, 176), raised=(176, 166, 172), keen=(172, 174, 184), soft=(184, 175, 170))
MOUTHS = dict(smile="M{a} 254Q{m} 268 {b} 253", small="M{d} 258Q{m} 266 {e} 258", smirk="M{d} 262Q{m} 268 {b} 250", level="M{d} 260H{e}",
              laugh=people.MOODS["happy"][2], grin=people.MOODS["talking"][2], oh=people.MOODS["surprised"][2])


def expression(style, kind, brows, mouth):
    """Draws it from every side, and with shut eyes for a blink. `kind` is one of people.eyes, or "wink"."""
    name = "_".join((style, kind, brows, mouth))
    _, thickness, _, lips = people.EYES[style]
    for side, (xs, middle, half) in SIDES.items():
        cheeks = dict(front=(106, 234), quarter=(134, 252), side=(206,))[side]
        rest = ("".join(f'<ellipse cx="{x}" cy="240" rx="15" ry="11" fill="#ff5a6e" fill-opacity=".24"/>' for x in cheeks)
                + people.brows(BROWS[brows], xs, thickness) + people.mouth(MOUTHS[mouth], middle, half, lips))
        eyes = people.eyes("open", xs[:1], style) + people.eyes("smile", xs[1:], style) if kind == "wink" else people.eyes(kind, xs, style)
        head(f"face_{side}_{name}", eyes + "\n" + rest)
        head(f"face_{side}_{name}_blink", people.eyes("smile" if kind == "smile" else "shut", xs, style) + "\n" + rest)
    return name


def touches():
    """What stays on a face whatever its mood."""
    for side, (xs, m, half) in SIDES.items():
        head(f"touch_{side}_freckles",
             "".join(f'<circle cx="{x + dx}" cy="{y}" r="2.8" fill="#a0522d" fill-opacity=".6"/>' for x in xs for dx, y
                     in ((-14, 236), (0, 242), (12, 235), (-8, 248))))
        head(f"touch_{side}_mole", f'<circle cx="{m + half + 8 if side == "front" else m - half - 8}" cy="250" r="4" fill="#4e3242"/>')
        head(f"touch_{side}_moustache", f'<g transform="translate({m} 0) scale({half / 30:.2g} 1)">'
             + t("M0 236Q-20 226-42 238-56 244-64 230-62 256-30 254-8 251 0 245 8 251 30 254 62 256 64 230 56 244 42 238 20 226 0 236Z",
                 "#54384a", FINE) + "</g>")
        rims = "".join(f'<circle cx="{x}" cy="208" r="28"/>' for x in xs)
        arms = dict(front="M158 204Q170 196 182 204M102 204 74 198M238 204 266 198", quarter="M190 204Q199 197 208 204M134 204 86 198",
                    side="M204 204 160 200")[side]
        head(f"touch_{side}_glasses",
             f'<g fill="#fff" fill-opacity=".14" stroke="#4a3a5c" stroke-width="6">{rims}</g>' + line(arms, 6, "#4a3a5c"))


# --- hats ---

def hats():
    check = "M110 76Q96 104 98 138M170 58V132M230 76Q244 104 242 138M88 108Q170 84 252 108"
    head("hat_deerstalker",
         t("M68 152Q64 58 170 56 276 58 272 152 170 126 68 152Z") + line(check, 6, "$dark")
         + t("M72 144Q170 112 268 144 292 168 262 166 170 140 78 166 48 168 72 144Z", "$dark")
         + t("M170 54Q140 26 132 46 136 64 170 58 204 64 208 46 200 26 170 54Z", "$light", FINE), "cloth")
    head("hat_trilby",
         '<g transform="rotate(-7 170 130)">' + t("M82 128Q80 44 130 36 152 34 170 46 188 34 210 36 260 44 258 128 170 146 82 128Z")
         + t("M80 104Q170 124 260 104L262 132Q170 152 78 132Z", "$dark", "")
         + t("M34 130Q30 114 60 120 170 146 280 120 310 114 306 130 284 160 170 160 56 160 34 130Z") + "</g>", "cloth")


# --- tops ---

HEM = "M58 250Q120 268 182 250L182 266Q120 286 58 266Z"


def flower(x, y):
    return ("".join(f'<circle cx="{x + dx}" cy="{y + dy}" r="6" fill="{CREAM}"/>' for dx, dy
                    in ((0, -8), (8, -2), (5, 7), (-5, 7), (-8, -2))) + f'<circle cx="{x}" cy="{y}" r="4.5" fill="{GOLD}"/>')


FLOWERS = "".join(flower(*at) for at in ((80, 124), (158, 136), (90, 184), (152, 204), (82, 238)))
QUILT = "M56 112Q120 132 184 112M56 160Q120 180 184 160M58 208Q120 228 182 208"
SHOULDER_CAPE = "M120 50Q176 50 194 88L206 168Q120 196 34 168L46 88Q64 50 120 50Z"
CAPE_CHECK = "M76 70 64 174M164 70 176 174M46 112Q120 134 194 112M42 146Q120 170 198 146"

# name: (from the front, what is added from behind and from the side)
TOPS = {
    "tank": (t("M84 60H98Q120 122 142 60H156Q160 116 184 130V262C166 280 74 280 56 262V130Q80 116 84 60Z"), ""),
    "turtleneck": (t(FULL) + t("M92 40H148L152 74Q120 92 88 74Z", "$light", FINE) + line("M94 110V250M120 112V256M146 110V250", 5, "$dark")
                   + t(HEM, "$dark", ""), t(HEM, "$dark", "")),
    "argyle": (t(FULL, "#f8f5fc") + t("M82 56 120 124 158 56 176 66Q188 150 184 262 120 286 56 262 52 150 64 66Z")
               + t("m82 156 19 30-19 30-19-30Zm76 0 19 30-19 30-19-30Z", "$light", "")
               + t("m120 156 19 30-19 30-19-30Z", "$dark", "") + line("M84 60 120 124 156 60", 8, "$dark") + t(HEM, "$dark", ""),
               t(HEM, "$dark", "")),
    "holiday": (t(VNECK) + FLOWERS + line("M120 112V272", 4, "$dark") + people.COLLAR.format("$light"), FLOWERS),
    "biker": (t(CREW, "#f8f5fc")
              + t("M86 56 104 150 106 272Q74 274 56 258 50 150 52 108 54 68 86 56Z"
                  "M154 56 136 150 134 272Q166 274 184 258 190 150 188 108 186 68 154 56Z")
              + t("M88 50 60 92 82 100 72 122 104 156ZM152 50 180 92 158 100 168 122 136 156Z", "$light", FINE)
              + line("M66 196l24 14M174 196l-24 14M104 160V268M136 160V268", 4, "#cfd3e8"), t(HEM, "$dark", "")),
    "puffer": (t("M120 48C162 48 190 64 194 108 198 150 196 220 190 264 166 284 74 284 50 264 44 220 42 150 46 108 50 64 78 48 120 48Z")
               + line(QUILT, 6, "$dark") + line("M120 80V274", 6, "$light")
               + t("M80 44Q120 72 160 44 174 64 162 82 120 104 78 82 66 64 80 44Z", CREAM),
               line(QUILT.replace("56", "68").replace("184", "172"), 6, "$dark")),
    "inverness": (t(FULL) + buttons(120, (206, 238), GOLD) + t(SHOULDER_CAPE, "$light") + line(CAPE_CHECK, 5, "$tone")
                  + line("M120 84V180", 5, "$dark") + people.COLLAR.format("$dark"),
                  t(SHOULDER_CAPE, "$light") + line(CAPE_CHECK, 5, "$tone")),
    "tails": (SHIRT + t(JACKET_L) + t(JACKET_R) + LAPELS.format("$dark") + buttons(120, (118, 146), INK)
              + t("M120 84Q96 64 94 84 96 104 120 88 144 104 146 84 144 64 120 84Z", "#e04c5b", FINE) + flower(164, 128), ""),
    "royal": (t(FULL) + t("M92 50H148L150 80Q120 94 90 80Z", GOLD, FINE) + t("M66 84 88 70 184 226 180 258Z", "#f8f5fc", FINE)
              + buttons(142, (112, 138), GOLD) + buttons(96, (186, 214), GOLD)
              + t("m124 140 8 16 18 2-13 13 3 18-16-9-16 9 3-18-13-13 18-2Z", GOLD, FINE) + t(HEM, GOLD, FINE), t(HEM, GOLD, FINE)),
    "bodice": (t("M56 104Q88 84 120 116 152 84 184 104C188 150 178 212 174 268 160 280 80 280 66 268 62 212 52 150 56 104Z")
               + line("M58 106Q88 86 120 118 152 86 182 106", 9, "$light")
               + line("M106 140l28 22-28 22 28 22-28 22M134 140l-28 22 28 22-28 22 28 22", 4, GOLD) + line("M96 68Q120 100 144 68", 5, GOLD)
               + f'<circle cx="120" cy="88" r="8" fill="#7fd0ff" {FINE}/>', ""),
}


def redraw(name, like, more):
    """One of the common limbs with something on it. `more` is drawn around the joint."""
    size, (x, y), body, family = people.DRAWN[like]
    save(name, size, (x, y), body + f'\n<g transform="translate({x:g} {y:g})">{more}</g>', family)


def tops():
    for name, (front, behind) in TOPS.items():
        save(f"top_{name}", TORSO, HIP, front, "cloth")
        save(f"top_{name}_back", TORSO, HIP, t(FULL) + behind, "cloth")
        save(f"top_{name}_side", TORSO, HIP, t(SIDE) + f'<g transform="translate(120 0) scale(.84 1) translate(-120 0)">{behind}</g>',
             "cloth")
    save("sleeve_short_puff", (76, 84), (38, 28),
         f'<ellipse cx="38" cy="38" rx="31" ry="33" fill="$tone" {SOFT}/>' + line("M22 68Q38 76 54 68", 8, "$light"), "cloth")
    redraw("sleeve_upper_royal", "sleeve_upper",
           t("M-22 0Q-22-22 0-22 22-22 22 0V14H-22Z", GOLD, FINE) + line("M-16 12v12M-5 12v14M5 12v14M16 12v12", 6, GOLD))
    redraw("sleeve_lower_royal", "sleeve_lower", t("M-21 50H21V70Q0 78-21 70Z", GOLD, FINE))


# --- bottoms ---

def bottoms():
    def trousers(name, upper, lower):
        redraw(f"trouser_upper_{name}", "trouser_upper", upper)
        redraw(f"trouser_lower_{name}", "trouser_lower", lower)

    trousers("cargo", t("M-18 42H18V78Q0 86-18 78Z", "$dark", FINE) + t("M-20 38H20V52H-20Z", "$light", FINE),
             t("M-24 66H24V82H-24Z", "$dark", FINE))
    trousers("track", line("M-6 20V92M6 20V92", 5, "#fff"), line("M-6 0V74M6 0V74", 5, "#fff"))
    trousers("check", line("M-10 14V96M10 14V96M-24 34H24M-23 66H23", 4, "$light"),
             line("M-10 0V76M10 0V76M-22 10H22M-21 42H21", 4, "$light"))
    trousers("jeans", line("M-14 62h26M-10 72h20", 5, "$light"), t("M-25 60H25V82Q0 90-25 82Z", "$light", FINE))
    trousers("flare", "", "")
    capsule("trouser_lower_flare", 50, 76, CLOTH, "cloth", end=70, shade=52, cuff="$light")
    capsule("trouser_upper_breeches", 62, 84, CLOTH, "cloth", end=62, shade=56, rooted="$tone")
    capsule("trouser_lower_breeches", 46, 80, people.LIMB.format("#fff", "#f4ead2", "#cdbb94"), "cloth", end=37, shade=44)
    redraw("trouser_lower_breeches", "trouser_lower_breeches", t("m0 30 11 15-11 15-11-15Z", "$tone", ""))
    capsule("shorts_brief", 56, 34, CLOTH, "cloth", end=56, rooted="$tone", cuff="$light")

    def skirt(name, body):
        save("hips_" + name, SKIRTS, WAIST, body, "cloth")

    skirt("kilt",
          t("M102 20H218L240 138Q160 160 80 138Z")
          + line("M130 28 118 142M190 28 202 142M98 62Q160 76 222 62M90 104Q160 122 230 104", 10, "$dark")
          + line("M160 30V146M94 84Q160 100 226 84", 4, GOLD) + t("M102 18H218L220 36H100Z", INK, FINE))
    skirt("pencil",
          t("M102 20H218Q232 70 216 150 160 162 104 150 88 70 102 20Z") + t("M102 18H218L221 38H99Z", "$dark", FINE)
          + buttons(190, (70, 98, 126), GOLD))
    skirt("tutu", t("M104 30H216Q270 70 284 112q-20 22-42 8-18 24-42 8-18 20-40 4-22 16-40-4-24 16-42-8-22 14-42-8Q50 70 104 30Z", "$light")
          + t("M102 20H218Q250 48 258 78q-18 20-40 6-16 20-38 6-20 14-40 0-22 14-38-6-22 14-40-6Q70 48 102 20Z"))
    skirt("ball",
          t("M102 20H218Q296 90 304 224 160 266 16 224 24 90 102 20Z", "$light")
          + t("M102 20H160Q140 170 22 196 34 80 102 20ZM218 20H160Q180 170 298 196 286 80 218 20Z")
          + line("M158 30Q138 168 26 194M162 30Q182 168 294 194", 7, GOLD) + t("M100 16H220L226 36Q160 52 94 36Z", GOLD, FINE))


# --- shoes ---

FRONT, PROFILE = "M16 12Q40 0 64 12 82 56 40 57 -2 56 16 12Z", "M10 10Q34 0 58 10 68 24 90 28 108 34 106 52H10Q2 30 10 10Z"


def shoes():
    def pair(name, front, side):
        """Both are drawn where people.py has its shoes, with room above for a shaft."""
        save(name + "_front", (96, 130), (48, 86), f'<g transform="translate(8 66)">{front}</g>', "cloth")
        save(name + "_side", (124, 130), (40, 86), f'<g transform="translate(6 66)">{side}</g>', "cloth")

    pair("sneaker", t(FRONT) + t("M12 40Q40 26 68 40 74 60 40 60 6 60 12 40Z", "#fff", FINE) + line("M30 16H50M29 25H51", 4, "#fff"),
         t(PROFILE) + t("M6 42H84Q88 28 96 30 110 38 108 56H6Z", "#fff", FINE) + line("M50 22l8-8M62 30l7-8", 4, "#fff"))
    pair("brogue", t(FRONT, CREAM) + t("M10 38Q26 42 40 30 54 42 70 38 74 58 40 58 6 58 10 38Z") + line("M32 16H48M32 23H48", 3, "$dark"),
         t(PROFILE, CREAM) + t("M74 25Q108 30 107 56H66Q82 40 74 25ZM8 14Q30 26 30 56H8Q2 34 8 14Z") + t("M8 50H107V57H8Z", "$dark", ""))
    pair("sandal",
         t("M8 46Q40 56 72 46 72 60 40 60 8 60 8 46Z", "$dark", FINE) + line("M14 38Q40 26 66 38M22 16Q40 24 58 16M40 20V32", 8, "$tone"),
         t("M10 48H100V57H10Z", "$dark", FINE) + line("M76 30 70 48M16 20 54 18 36 48", 8, "$tone"))
    pair("pump",
         t("M13 26Q40 46 67 26 78 50 40 62 2 50 13 26Z") + t("M40 42Q26 30 24 42 26 52 40 44 54 52 56 42 54 30 40 42Z", "$light", FINE)
         + line("M22 12Q40 20 58 12", 5, "$tone"),
         t("M10 20Q44 44 76 27 104 34 110 54H56L28 46 24 58H12Q4 36 10 20Z") + f'<circle cx="80" cy="31" r="8" fill="$light" {FINE}/>')
    pair("rider",
         t("M19-44H61V10Q84 56 40 57-4 56 19 10Z") + t("M19-50H61V-28H19Z", "$light", FINE) + line("M19 16Q40 26 61 16", 5, GOLD),
         t("M13-44H55V12Q66 24 90 28 108 34 106 55H10Q6 20 12 10Z") + t("M13-50H55V-28H13Z", "$light", FINE) + line("M13 18H57", 5, GOLD))
    ear = f'<ellipse cx="{{}}" cy="8" rx="7" ry="17" fill="$light" {FINE}/>'
    pair("bunny",
         f'<ellipse cx="40" cy="35" rx="36" ry="24" fill="$tone" {SOFT}/>' + ear.format(24) + ear.format(56)
         + f'<g fill="{INK}"><circle cx="28" cy="36" r="3.5"/><circle cx="52" cy="36" r="3.5"/>'
           '<circle cx="40" cy="44" r="4.5" fill="#e04c5b"/></g>',
         t("M8 16Q40 8 64 18 108 14 108 42 108 56 90 56H14Q2 40 8 16Z") + ear.format(72)
         + f'<circle cx="90" cy="34" r="3.5" fill="{INK}"/><circle cx="107" cy="41" r="4.5" fill="#e04c5b"/>')


for draw in (touches, hats, tops, bottoms, shoes):
    draw()
