"""Animals: the parts that they are put together from, as content/art/animals/*.svg, and how they move, as
content/animals/*.skeleton.json.

Those on four legs share the bones and clips of animal.skeleton.json; those who walk upright are people with an animal's
head and fur. All heads lie on the canvas of people's heads, so that every mood of people.py fits them. Drawn, as people
are, at twice the size.
"""
import math

import figures
import people
from clips import Clip, bent, stepping
from people import FINE, HEAD, NECK, SOFT, capsule, line, save, t

OUT, FIGURES = people.OUT.parent / "animals", figures.OUT.parent / "animals"


# --- heads, turned a little to the right: eyes at 162 and 236, 207, a mouth around 202, 254 ---

def ears(left, right, inner_left, inner_right):
    return t(left) + t(right) + t(inner_left, "$bare", FINE) + t(inner_right, "$bare", FINE)


def oval(x, y, rx, ry, fill, how=FINE, turn=0):
    turned = f' transform="rotate({turn} {x} {y})"' if turn else ""
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{fill}" {how}{turned}/>'


DARK = "#3a2440"
SKULL = "M172 92C240 92 280 140 280 202 280 264 230 298 172 298 112 298 62 264 62 202 62 140 104 92 172 92Z"
WHISKERS = line("M112 238 62 228M112 252 60 256M262 240 306 230M262 252 308 256", 4, "$dark")
NOSE = t("M189 226Q204 220 219 226 218 240 204 243 190 240 189 226Z", "$bare", FINE)
CAT_EARS = ears("M74 176Q58 64 78 46 92 38 150 100ZM74 176", "M204 98Q254 36 270 44 286 60 272 176Z", "M92 130Q82 82 90 74 100 76 124 104Z", "M232 102Q254 72 262 72 268 84 262 130Z")
HEADS = {
    "cat": CAT_EARS + t(SKULL) + line("M174 108V140M146 112 150 136M202 112 198 136", 11, "$dark") + oval(204, 252, 46, 30, "$belly") + NOSE + WHISKERS,
    "dog": t(SKULL) + oval(206, 250, 56, 38, "$belly") + oval(206, 229, 19, 13, DARK)
    + t("M112 104Q50 92 34 176 26 254 62 262 104 250 122 136Z", "$dark") + t("M232 104Q290 96 306 172 312 238 284 246 254 230 228 134Z", "$dark"),
    "fox": ears("M70 180Q50 60 70 36 90 34 156 104Z", "M196 104Q258 34 280 38 296 60 280 180Z", "M88 130Q78 82 84 70 98 76 124 106Z", "M230 106Q254 74 268 70 274 84 266 130Z")
    + t("M172 94C240 94 276 134 284 190Q300 226 316 240 270 296 190 300 92 300 28 240 48 224 62 190C68 134 104 94 172 94Z")
    + t("M40 240Q110 210 150 240 180 262 204 216 222 260 250 238 284 216 308 240 264 292 190 296 100 296 40 240Z", "$belly", FINE) + oval(204, 231, 16, 11, DARK),
    "raccoon": ears("M70 160Q50 76 74 62 110 54 150 104Z", "M200 104Q240 54 270 62 292 78 274 160Z", "M88 122Q78 92 88 84 104 82 122 102Z", "M232 102Q250 82 262 84 270 94 262 122Z")
    + t("M172 94C240 94 276 134 282 190Q294 216 306 232 270 296 190 300 92 300 38 232 52 216 62 190C68 134 104 94 172 94Z")
    + t("M50 218Q70 178 122 172 176 166 190 214 204 166 250 172 286 178 296 216 276 246 236 242 214 240 204 226 190 244 150 246 90 252 50 218Z", "$dark", FINE)
    + oval(162, 207, 26, 28, "$belly", "") + oval(236, 207, 22, 28, "$belly", "") + oval(204, 256, 46, 28, "$belly") + oval(204, 234, 16, 11, DARK),
    "rabbit": t("M104 120Q60 40 72-20 96-40 116-10 140 50 150 110Z") + t("M190 110Q194 40 222-14 246-36 264-10 270 50 236 124Z")
    + t("M106 90Q82 36 88 4 98-8 106 10 122 54 128 92Z", "$bare", FINE) + t("M210 92Q216 44 234 10 246-2 250 12 250 54 226 94Z", "$bare", FINE)
    + t(SKULL) + oval(204, 254, 46, 28, "$belly") + NOSE,
    "mouse": oval(76, 110, 58, 60, "$tone", SOFT) + oval(268, 110, 52, 58, "$tone", SOFT) + oval(80, 114, 38, 40, "$bare") + oval(266, 114, 32, 38, "$bare")
    + t("M172 102C236 102 274 146 276 204 276 262 232 298 180 298 112 298 64 262 66 204 68 146 108 102 172 102Z") + oval(206, 252, 42, 28, "$belly") + oval(206, 232, 17, 13, "$bare") + WHISKERS,
    "pig": t(SKULL) + t("M70 152Q44 84 76 74 128 76 146 118 116 156 70 152Z", "$dark") + t("M272 152Q298 84 268 74 222 76 208 118 234 154 272 152Z", "$dark")
    + line("M176 276Q204 292 234 274", 7, "#a53b62") + oval(208, 240, 44, 31, "$light", SOFT) + oval(194, 240, 8, 12, "$dark", "") + oval(224, 240, 8, 12, "$dark", ""),
    "monkey": oval(66, 204, 36, 40, "$tone", SOFT) + oval(280, 204, 30, 40, "$tone", SOFT) + oval(64, 206, 20, 24, "$belly") + oval(284, 206, 15, 24, "$belly") + t(SKULL)
    + t("M200 158Q232 128 258 156 282 186 262 226 278 290 204 292 126 290 138 226 116 186 142 156 170 130 200 158Z", "$belly", FINE) + oval(198, 236, 5, 4, "$dark", "") + oval(214, 236, 5, 4, "$dark", ""),
    "frog": oval(150, 194, 46, 50, "$tone", SOFT) + oval(246, 194, 42, 50, "$tone", SOFT) + t("M176 186C256 186 304 212 304 246 304 286 240 306 178 306 106 306 42 286 42 246 42 212 96 186 176 186Z")
    + t("M58 270Q176 290 292 268 270 306 178 306 82 306 58 270Z", "$belly", "") + oval(198, 236, 4, 3, "$dark", "") + oval(214, 236, 4, 3, "$dark", ""),
    "horse": t("M150 100Q40 90 40 190 20 290 70 350 110 330 110 240 120 160 190 120Z", "$dark") + t("M100 130Q80 40 104 20 140 40 152 110Z") + t("M214 110Q232 40 262 26 276 60 256 134Z")
    + t("M106 112Q98 66 108 48 128 66 138 108Z", "$bare", FINE) + t("M176 98C236 98 270 140 270 200 270 262 240 304 198 304 130 304 84 262 84 202 84 140 116 98 176 98Z")
    + t("M128 112Q150 60 206 76 240 92 222 150 196 138 190 172 166 140 128 112Z", "$dark"),
    "poodle": t("M96 120Q40 120 36 180 20 210 40 236 50 268 84 256 112 240 122 150Z", "$light") + t("M172 110C236 110 272 150 274 206 274 264 232 298 176 298 112 298 70 262 70 206 70 150 108 110 172 110Z")
    + oval(208, 252, 52, 34, "$belly") + oval(208, 230, 18, 13, DARK) + t("M92 138Q66 110 96 88 98 50 142 56 170 26 206 50 248 44 252 86 282 110 252 140 220 158 200 140 170 164 142 144 114 160 92 138Z", "$light")
    + t("M250 130Q296 122 302 172 318 202 300 226 288 250 266 240 250 220 248 160Z", "$light"),
}
# Lies over the mouth: heads too long for a person's.
MUZZLES = {
    "horse": t("M160 214Q200 196 242 210 262 262 258 306 244 346 204 344 160 340 154 300 152 250 160 214Z", "$belly") + oval(186, 300, 8, 11, "$dark", "") + oval(228, 300, 8, 11, "$dark", "") + line("M184 324Q206 338 232 324", 6, "$dark"),
    "pig": oval(206, 246, 46, 34, "$light", SOFT) + oval(192, 246, 8, 12, "$dark", "") + oval(222, 246, 8, 12, "$dark", "") + line("M178 286Q206 300 236 284", 6, "$dark"),
}


# --- bodies, tails and legs ---

BODY, MIDDLE = (320, 220), (160, 110)
TRUNK = "M36 106C32 56 70 42 120 46 170 50 214 34 250 44 292 58 302 100 286 140 266 180 212 182 162 178 110 182 66 178 48 152 38 138 36 124 36 106Z"
BELLY = t("M84 168Q160 140 282 138 262 180 212 181 162 178 120 181 98 180 84 168Z", "$belly", "")
COLLAR = t("M186 40Q232 90 298 62L302 84Q240 116 176 62Z", "#e04c5b", FINE) + oval(256, 102, 13, 13, "#ffc95c")
BODIES = {
    "plain": t(TRUNK) + BELLY,
    "striped": t(TRUNK) + BELLY + line("M92 52 86 92M128 52 124 98M164 52 162 94", 13, "$dark") + COLLAR,
    "collar": t(TRUNK) + BELLY + COLLAR,
    "saddled": t(TRUNK) + t("M104 40Q150 56 196 40L202 116Q150 130 98 116Z", "#3f86e4", FINE) + t("M118 40Q150 26 186 40 178 66 150 66 126 66 118 40Z", "#7a4550", FINE),
}
TAILS = {  # size, where it begins, drawing
    "thin": ((150, 220), (130, 200), line("M130 200Q60 190 62 120 64 60 34 40", 26, "$tone")),
    "wagging": ((150, 180), (130, 160), line("M130 160Q70 150 66 92 66 50 96 36", 28, "$tone")),
    "hair": ((150, 200), (130, 40), t("M140 30Q70 0 40 70 10 140 34 186 70 190 92 130 106 74 140 58Z", "$dark")),
    "ball": ((90, 90), (64, 46), oval(44, 44, 36, 36, "$light", SOFT)),
    "bare": ((180, 130), (164, 30), line("M164 30Q110 30 104 74 96 120 20 104", 13, "$bare")),
    "curl": ((100, 100), (84, 60), line("M84 60Q44 76 34 48 34 20 60 26 80 36 58 56 36 70 16 60", 12, "$dark")),
    "brush": ((220, 260), (190, 230), t("M196 246Q90 258 50 170 26 90 80 20 140 50 150 120 160 180 204 206Z") + t("M44 142Q30 80 80 20 130 46 144 100 120 84 106 112 84 88 74 122 58 110 44 142Z", "$belly", FINE)),
    "ringed": ((220, 260), (190, 230), t("M196 246Q90 258 50 170 26 90 80 20 140 50 150 120 160 180 204 206Z") + line("M46 150Q90 150 140 96M70 200Q120 180 154 140M116 232Q140 200 174 180M58 92Q84 96 118 62", 17, "$dark")),
}


def parts():
    for name, body in HEADS.items():
        save(f"head_{name}", HEAD, NECK, body, "fur")
    for name, body in MUZZLES.items():
        save(f"muzzle_{name}", HEAD, NECK, body, "fur")
    for name, body in BODIES.items():
        save(f"body_{name}", BODY, MIDDLE, body, "fur")
    for name, (size, joint, body) in TAILS.items():
        save(f"tail_{name}", size, joint, body, "fur")
    save("belly", people.TORSO, people.HIP, oval(121, 190, 44, 70, "$belly"), "fur")
    fur = people.LIMB.format("$light", "$tone", "$dark").replace('offset="1"', 'offset="1.7"')
    capsule("fore_leg", 54, 2 * UPPER, fur, "fur", end=42)
    capsule("hind_leg", 78, 2 * UPPER, fur, "fur", end=44)
    capsule("shank", 42, 2 * LOWER, fur, "fur", end=38)
    save("paw", (84, 48), (32, 18), t("M10 18Q32 0 54 12 78 18 78 34 78 44 68 44H14Q4 30 10 18Z") + line("M56 30V40M66 31V40", 4, "$dark"), "fur")
    save("hoof", (64, 48), (32, 18), t("M12 10H52L60 44H6Z", "$dark", FINE), "fur")


# --- on four legs: units of a grown-up's height of 300, made smaller by `root` ---

ANKLE = 7
UPPER, LOWER = 32, 26
HIPS = dict(hind=-40, fore=38)
PACE = dict(near_hind=0, near_fore=0.25, far_hind=0.5, far_fore=0.75)  # when each leg begins its step
FAR = (0.8, 0.74, 0.86)  # what lies in the shade


class Legs:
    """Bones and clips of all whose legs are `long` times a cat's."""

    def __init__(self, long=1):
        self.upper, self.lower = UPPER * long, LOWER * long
        self.body = self.upper + self.lower + ANKLE + 12  # the middle of the trunk, standing

    def bones(self):
        made = [dict(name="ground"), dict(name="root", parent="ground"), dict(name="body", parent="root", at=(0, self.body)),
                dict(name="tail", parent="body", at=(-58, 22)), dict(name="head", parent="body", at=(50, 24)), dict(name="hand", parent="head", at=(60, 24))]
        for leg in PACE:
            made += [dict(name=leg, parent="body", at=(self.hip(leg), -14)), dict(name=leg + "_shank", parent=leg, at=(0, -self.upper)),
                     dict(name=leg + "_foot", parent=leg + "_shank", at=(0, -self.lower))]
        return made

    def hip(self, leg):
        return HIPS[leg[-4:]] + (8 if leg.startswith("far") else 0)

    def planted(self, clip, drop=0.0, pitch=0.0, **feet):
        """Lowers the trunk by a share of the legs' length and turns it; the feet stay on the ground, or move by so much."""
        drop *= self.upper + self.lower
        clip.keys("body", "y", (0, -drop)).keys("body", "angle", (0, pitch))
        turn = math.radians(pitch)
        for leg in PACE:
            hip = self.hip(leg)
            x, y = hip * math.cos(turn) + 14 * math.sin(turn), hip * math.sin(turn) - 14 * math.cos(turn) + self.body - drop
            thigh, knee = bent(self.upper, self.lower, x - hip - feet.get(leg[-4:], 0), y - ANKLE)
            for part, angle in zip(("", "_shank", "_foot"), (-thigh - pitch, -knee, thigh + knee)):
                clip.keys(leg + part, "angle", (0, angle))
        return clip

    def resting(self, length=2.4, mood="face", **pose):
        clip = self.planted(Clip("", length), **pose).sway("head", 0, 2, 0.1).sway("tail", 0, 8, 0.2, 2).sway("body", 0, 0.012, prop="scaleY")
        return clip.show("face", (0, mood), (0.6, "asleep"), (0.6 + 0.12 / length, mood))

    def going(self, length, reach, ground=0.6, lift=14, pace=PACE, bob=1.5):
        clip, steps = Clip("", length), [i / 16 for i in range(17)]
        height = self.upper + self.lower - 5
        for leg, begins in pace.items():
            angles = [stepping(self.upper, self.lower, height, reach, (t + begins) % 1, lift, ground) for t in steps]
            for part, points in zip(("", "_shank", "_foot"), zip(*angles)):
                clip.keys(leg + part, "angle", *zip(steps, points))
        return clip.sway("body", -4, bob, 0.1, 2, "y").sway("head", 0, 3, 0.2, 2).sway("tail", 0, 10, 0.1)

    def clips(self):
        trot = dict(near_hind=0, far_fore=0.04, far_hind=0.5, near_fore=0.54)
        asleep = self.planted(Clip("", 3.2), 0.72, 0, fore=26, hind=12).hold(head=-10, tail=52).keys("head", "y", (0, -26)).keys("head", "x", (0, 8)).sway("body", 0, 0.03, prop="scaleY").show("face", (0, "asleep"))
        eats = self.planted(Clip("", 1), 0.24, -14, fore=12).keys("head", "y", (0, -24)).keys("head", "x", (0, 10)).sway("head", -12, 6, 0, 2).sway("tail", 0, 8)
        sits = self.resting(3.2, drop=0.3, pitch=30, hind=22, fore=-14).sway("head", -26, 2, 0.1)
        happy = self.going(0.44, 12, 0.5, 20, trot, 4).sway("tail", 0, 26, 0, 2).show("face", (0, "happy"))
        leap = self.planted(Clip("", 0.7), 0.1).keys("root", "y", (0, 0), (0.15, -6), (0.5, 84), (0.85, -6), (1, 0)).keys("body", "angle", (0, 0), (0.3, 14), (0.7, -12), (1, 0))
        pounce = (self.planted(Clip("", 0.7), 0.16, 0, fore=8).keys("body", "x", (0, 0), (0.2, -18), (0.5, 40), (1, 0)).keys("head", "angle", (0, 0), (0.2, 10), (0.5, -14), (1, 0))
                  .show("face", (0, "angry")))
        adrift = self.going(1.8, 14, 0.5, 10).sway("root", 30, 12, prop="y")
        return {
            "daiji": self.resting(), "daiji2": self.resting(1.2, "happy").sway("tail", 0, 24, 0, 3).sway("head", 4, 6, 0, 2), "zoulu": self.going(0.6, 24), "paobu": self.going(0.36, 30, 0.45, 18, trot, 4),
            "zuozhe": sits, "shuijiao": asleep, "chifan": eats.show("face", (0, "happy")), "kaixin": happy, "tiao": leap, "gongji": pounce,
            "yun": self.resting(0.8, "dead").sway("head", 0, 16), "you": adrift, "piao": adrift, "feibudong": self.going(0.3, 16, 0.5, 16).sway("root", 20, 6, prop="y").show("face", (0, "worried")),
            "idle": "daiji", "idle2": "daiji2", "walk": "zoulu", "zou": "zoulu", "zoulu2": "paobu", "animation": "kaixin",
        }


def slots():
    legs = lambda *names: [leg + part for leg in names for part in ("_foot", "_shank", "")]
    order = ["tail", *legs("far_hind", "far_fore"), "body", *legs("near_hind", "near_fore"), "head", "face", "muzzle"]
    on_head = lambda name: dict(bone="head") if name in ("face", "muzzle") else {}
    return [dict(name="shadow", bone="ground", attachment="shadow"), *(dict(name=name, **on_head(name), attachment=name) for name in order), dict(name="thing", bone="hand")]


UPRIGHT = {
    # name: (fur, tail, size, clothes)
    "fox": ("fox", "brush", 0.72, dict(top="top_waistcoat_violet")),
    "raccoon": ("grey", "ringed", 0.62, {}),
    "frog": ("leaf", None, 0.5, {}),
    "monkey": ("bay", "wagging", 0.6, {}),
}
PETS = {
    # name: (fur, head, body, tail, foot, size)
    "cat": ("ginger", "cat", "striped", "thin", "paw", 0.6),
    "black_cat": ("night", "cat", "plain", "thin", "paw", 0.6),
    "dog": ("golden", "dog", "collar", "wagging", "paw", 0.7),
    "poodle": ("grey", "poodle", "plain", "ball", "paw", 0.64),
    "rabbit": ("snow", "rabbit", "plain", "ball", "paw", 0.46),
    "mouse": ("grey", "mouse", "plain", "bare", "paw", 0.36),
    "rat": ("ash", "mouse", "plain", "bare", "paw", 0.42),
    "pig": ("pink", "pig", "plain", "curl", "hoof", 0.74),
    "horse": ("bay", "horse", "saddled", "hair", "hoof", 1.1),
}


def worn(fur, head, body, tail, foot, size, long=1):
    made = [dict(slot="shadow", attachment=dict(picture="ui/shadow", size=(round(190 * size), round(44 * size))))]

    def put(slot, part, tall=1, **tint):
        made.append(dict(slot=slot, attachment=drawn(part, fur, size, tall) | tint))

    put("tail", "tail_" + tail)
    put("body", "body_" + body)
    put("head", "head_" + head)
    if head in MUZZLES:
        put("muzzle", "muzzle_" + head)
    for leg in PACE:
        tint = dict(color=FAR) if leg.startswith("far") else {}
        put(leg, leg[-4:] + "_leg", long, **tint)
        put(leg + "_shank", "shank", long, **tint)
        put(leg + "_foot", foot, **tint)
    return made


def upright(name, fur, tail, size, clothes):
    """A person with an animal's head, tail and fur; hands and feet are darker."""
    colours = figures.PALETTES["fur", fur]
    figures.SKINS[fur] = colours["tone"]
    entries = [entry for entry in figures.entries(["qb"], dict(clothes, skin=fur)) if entry["slot"] != "qb_lian"]
    for entry in entries:
        if entry["slot"].endswith(("_shou", "_jiao")):
            entry["attachment"]["color"] = figures.colour(colours["dark"])
    for slot, part, place in (("qb_lian", "head_" + name, {}), ("qb_q1_shenti", "belly", {}), ("qb_h1_shenti", "tail_" + str(tail), dict(at=(-12, -92), angle=38))):
        if part in people.DRAWN and not (part == "belly" and clothes):
            entries.append(dict(slot=slot, key=figures.key_of("qb", slot[3:]), attachment=drawn(part, fur, size * 1.25) | place))
    return dict(like="people/person", width=round(150 * size), height=round(320 * size), skins=[dict(name="default", entries=entries)],
                bones=[dict(name="root", scale=(size, size)), dict(name="qb_lian", parent="qb_shenti", at=(0, figures.BACK), scale=(1.25, 1.25))])


def drawn(part, fur, size, tall=1):
    """Pictures are as fine as they are seen."""
    (w, h), *_ = people.DRAWN[part]
    WORN.setdefault(part, {})[fur] = max(size, WORN.get(part, {}).get(fur, 0))
    return dict(picture=f"animals/{part}_{fur}", size=(w // 2, round(h // 2 * tall, 1)))


def lying_cat():
    """The cat from close by, on what she guards."""
    head = "".join(figures.placed(part, 196, 268, number) for number, part in enumerate(("head_cat_ginger", "face_quarter_plain")))
    body = (line("M360 380Q470 400 452 320 440 270 470 240", 34, "$tone") + t("M60 396Q30 250 170 226 330 200 400 300 440 400 366 424 220 440 92 424 66 420 60 396Z")
            + line("M300 232 292 284M342 254 328 300M376 286 358 326", 16, "$dark") + oval(150, 414, 42, 22, "$tone", SOFT) + oval(244, 416, 42, 22, "$tone", SOFT))
    for word, colour in figures.PALETTES["fur", "ginger"].items():
        body = body.replace("$" + word, colour)
    (people.OUT.parent / "closeup/cat.svg").write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="500" height="450">\n  {body}\n  {head}\n</svg>\n')


WORN = {}  # part: the furs it is needed in, and how large


def save_all():
    parts()
    moods = [dict(slot="face", key="face" if mood == "plain" else mood, attachment=dict(picture="people/face_quarter_" + mood)) for mood in people.MOODS]
    plain, tall = Legs(), Legs(1.7)
    for name, legs in dict(animal=plain, tall_animal=tall).items():
        figures.save(name, dict(width=190, height=210, mix=0.12, bones=legs.bones(), slots=slots(), skins=[dict(name="default", entries=moods)],
                                animations={name: clip.data([""]) if isinstance(clip, Clip) else dict(like=clip) for name, clip in legs.clips().items()}), FIGURES)
    for name, (*look, size) in PETS.items():
        long = 1.7 if name == "horse" else 1
        figures.save(name, dict(like="animals/" + ("tall_animal" if long > 1 else "animal"), width=round(190 * size), height=round((150 + 60 * long) * size),
                                bones=[dict(name="root", parent="ground", scale=(size, size))], skins=[dict(entries=worn(*look, size, long))]), FIGURES)
    for name, look in UPRIGHT.items():
        figures.save(name, upright(name, *look), FIGURES)
    lying_cat()
    for name, furs in WORN.items():
        people.write(name, furs, OUT, max(furs.values()))
