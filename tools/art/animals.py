"""Puts the parts of animal_parts.py together into animals that move, as content/animals/*.skeleton.json.

Those on four legs share bones and clips, and so do birds; those who walk upright are people with an animal's head and fur.
"""
import math

import figures
import people
from animal_parts import MUZZLES, oval, parts
from clips import Clip, bent, hand, standing, stepping, striding
from people import SOFT, line, t

OUT, FIGURES = people.OUT.parent / "animals", figures.OUT.parent / "animals"


def blinking(clip, mood):
    """When there is time for it."""
    blink = (0.6, "asleep"), (0.6 + 0.12 / clip.length, mood)
    return clip.show("face", (0, mood), *(blink if clip.length > 1 else ()))


# --- on four legs: units of a grown-up's height of 300, made smaller by `root` ---

ANKLE = 7
UPPER, LOWER = 32, 26
HIPS = dict(hind=-40, fore=38)
PACE = dict(near_hind=0, near_fore=0.25, far_hind=0.5, far_fore=0.75)  # when each leg begins its step
FAR = (0.8, 0.74, 0.86)  # what lies in the shade


class Legs:
    """Bones and clips of all whose legs are `long` times a cat's."""

    def __init__(self, long=1):
        self.long, self.upper, self.lower = long, UPPER * long, LOWER * long
        self.body = self.upper + self.lower + ANKLE + 12  # the middle of the trunk, standing

    def bones(self):
        made = [dict(name="ground"), dict(name="root", parent="ground"), dict(name="body", parent="root", at=(0, self.body)),
                dict(name="tail", parent="body", at=(-58, 22)), dict(name="head", parent="body", at=(30 + 20 * self.long, 50 * self.long - 26)), dict(name="hand", parent="head", at=(60, 24))]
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
        return blinking(clip, mood)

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


def limbs(*legs):
    return [leg + part for leg in legs for part in ("_foot", "_shank", "")]


def slots(head, *order):
    """In drawing order; face and what covers its mouth come last, on the head."""
    return [dict(name="shadow", bone="ground", attachment="shadow"), *(dict(name=name, attachment=name) for name in order),
            *(dict(name=name, bone=head, attachment=name) for name in ("face", "muzzle")), dict(name="thing", bone="hand")]


# --- birds ---

def bird_bones():
    places = dict(tail=(-44, -30), far_leg=(14, -68), near_leg=(-16, -68), far_wing=(52, 4), near_wing=(-48, 4), hand=(6, -22))
    return [dict(name="ground"), dict(name="root", parent="ground"), dict(name="body", parent="root", at=(0, 82)), *(dict(name=name, parent="root" if "leg" in name else "body", at=at if "leg" not in name else (at[0], 14)) for name, at in places.items())]


def bird_clips():
    def clip(length, mood="face", flaps=0, spread=0.0):
        made = Clip("", length).sway("body", 0, 0.012, prop="scaleY").sway("tail", 0, 5)
        for wing, side in (("near_wing", -1), ("far_wing", 1)):
            made.sway(wing, side * spread, side * spread * 0.6 if flaps else side * 3, 0, flaps or 1)
        return blinking(made, mood)

    def waddling(length, reach, lean, **more):
        made = clip(length, **more).sway("body", 0, lean).sway("body", 2, 2, 0.12, 2, "y")
        for leg, phase in (("near_leg", 0), ("far_leg", 0.5)):
            on_ground = lambda t: (t + phase) % 1 < 0.5
            steps = [i / 16 for i in range(17)]
            made.keys(leg, "x", *((t, reach * (1 - 4 * ((t + phase) % 1)) if on_ground(t) else -reach * math.cos(2 * math.pi * ((t + phase) % 1 - 0.5))) for t in steps))
            made.keys(leg, "y", *((t, 0 if on_ground(t) else 12 * math.sin(2 * math.pi * ((t + phase) % 1 - 0.5))) for t in steps))
        return made

    flying = clip(0.5, "happy", 1, 70).sway("root", 50, 8, 0.5, prop="y").hold(body=-10, near_leg=-40, far_leg=-40)
    happy = clip(0.5, "happy", 1, 60).keys("root", "y", (0, 0), (0.5, 24), (1, 0))
    strums = waddling(1.2, 0, 5, mood="happy").show("thing", (0, "guitar")).hold(near_wing=46).sway("far_wing", -50, 16, 0, 4)
    return {
        "daiji": clip(2.4), "daiji2": clip(1.2, "happy", 3, 24).sway("body", 0, 5), "zoulu": waddling(0.6, 14, 6), "paobu": waddling(0.36, 18, 8, flaps=2, spread=40), "kaixin": happy,
        "chifan": clip(0.8, "happy").keys("body", "angle", (0, 0), (0.3, -34), (0.45, -26), (0.6, -34), (1, 0)), "shuijiao": clip(3.2, "asleep").keys("body", "y", (0, -8)), "yanzou": strums, "piao": flying,
        "tiao": clip(0.7, "happy", 1, 60).keys("root", "y", (0, 0), (0.15, -4), (0.5, 80), (0.85, -4), (1, 0)), "gongji": clip(0.7, "angry", 2, 50).keys("body", "x", (0, 0), (0.2, -14), (0.5, 36), (1, 0)),
        "yun": clip(0.8, "dead").sway("body", 0, 12), "feibudong": clip(0.3, "worried", 1, 60).sway("root", 12, 5, prop="y"),
        "idle": "daiji", "idle2": "daiji2", "walk": "zoulu", "zou": "zoulu", "zoulu2": "paobu", "you": "piao", "animation": "kaixin",
    }


BIRDS = {
    # name: (feathers, beak, tail, size)
    "penguin": ("polar", "short", None, 0.76),
    "owl": ("oak", "short", None, 0.66),
    "parrot": ("scarlet", "hooked", "feathers", 0.56),
    "bird": ("scarlet", "pointed", "feathers", 0.4),
}


def feathered(name, feathers, beak, tail, size):
    made = [dict(slot="shadow", attachment=dict(picture="ui/shadow", size=(round(150 * size), round(36 * size))))]
    for slot, part in dict(body="bird_" + name, muzzle="beak_" + beak, near_wing="wing", far_wing="wing", near_leg="webbed_foot", far_leg="webbed_foot", tail=tail).items():
        if part:
            made.append(dict(slot=slot, attachment=drawn(part, feathers, size) | dict(far_wing=dict(scale=(-1, 1)), tail=dict(angle=-40)).get(slot, {})))
    return made


# --- fishes ---

def fish_bones():
    return [dict(name="ground"), dict(name="root", parent="ground"), dict(name="body", parent="root", at=(24, 0)), dict(name="tail", parent="body", at=(-112, 38)),
            dict(name="fin", parent="body", at=(-12, 24)), dict(name="hand", parent="body", at=(60, 20))]


def fish_clips():
    def swimming(length, strokes=1, mood="face"):
        clip = Clip("", length).sway("tail", -0.3, 0.3, 0, 2 * strokes, "scaleX").sway("tail", 0, 6, 0, strokes).sway("fin", 0, 18, 0.2, strokes).sway("root", 30, 7, prop="y").sway("body", 0, 3, 0.2)
        return blinking(clip, mood)

    leap = swimming(1.2, 2, "happy").keys("root", "y", (0, 30), (0.45, 130), (0.9, 20), (1, 30)).keys("root", "x", (0, 0), (0.25, -20), (0.7, 20), (1, 0))
    made = {
        "daiji": swimming(2.4), "you": swimming(1.2, 1), "zoulu": swimming(1, 1), "paobu": swimming(0.6, 1), "kaixin": swimming(0.8, 1, "happy").sway("body", 0, 14), "chifan": swimming(1, 1, "talking").sway("body", -12, 6, 0, 2),
        "animation": leap.keys("body", "angle", (0, 0), (0.25, 34), (0.7, -34), (1, 0)), "shuijiao": swimming(3.6, 1, "asleep"), "yun": swimming(0.9, 1, "dead").sway("body", 0, 16),
        "gongji": swimming(0.7, 2, "angry").keys("body", "x", (0, 0), (0.2, -20), (0.5, 60), (1, 0)), "feibudong": swimming(0.4, 1, "worried"),
    }
    return made | dict(idle="daiji", idle2="kaixin", daiji2="kaixin", walk="zoulu", zou="zoulu", zoulu2="paobu", piao="you", tiao="animation")


FISHES = {
    # name: (scales, size)
    "carp": ("koi", 0.6),
    "fish": ("lagoon", 0.42),
    "shark": ("grey", 1.0),
    "dolphin": ("lagoon", 0.9),
}


def scaly(name, scales, size):
    parts = dict(body="body_" + ("koi" if name == "carp" else name), tail="fish_tail", fin="fin")
    return [dict(slot=slot, attachment=drawn(part, scales, size)) for slot, part in parts.items()]


# --- who there is ---

UPRIGHT = {
    # name: (fur, tail, size, clothes)
    "fox": ("fox", "brush", 0.72, dict(top="top_waistcoat_violet")),
    "raccoon": ("grey", "ringed", 0.62, {}),
    "frog": ("leaf", None, 0.5, {}),
    "monkey": ("bay", "wagging", 0.6, {}),
    "crocodile": ("leaf", "pointed", 0.8, dict(top="top_shirt_red", sleeve="short_red")),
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
    for slot, part, place in (("qb_lian", "head_" + name, {}), ("qb_q1_shenti", "belly", {}), ("qb_yanjing", "muzzle_" + name, {}),
                              ("qb_h1_shenti", "tail_" + str(tail), dict(at=(-12, -92), angle=38))):
        if part in people.DRAWN and not (part == "belly" and clothes):
            entries.append(dict(slot=slot, key=figures.key_of("qb", slot[3:]), attachment=drawn(part, fur, size * 1.25) | place))
    axe = dict(zou_fuzi=hand(striding("qb", 200, 0.7), "z", (60, 46), thing="axe"), idle_fuzi=hand(standing("qb"), "z", (60, 46), (62, 66), 2, thing="axe"))
    clips = dict(zou="zoulu", zoulu2="paobu") | (axe if name == "crocodile" else {})
    return dict(like="people/person", width=round(150 * size), height=round(320 * size), animations=figures.animations(clips, ["qb"]), skins=[dict(name="default", entries=entries)],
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


def save_rig(name, bones, slots, clips, size):
    moods = [dict(slot="face", key="face" if mood == "plain" else mood, attachment=dict(picture="people/face_quarter_" + mood)) for mood in people.MOODS]
    held = [dict(slot="thing", key="guitar", attachment=dict(picture="icon:guitar", size=(120, 120)))]
    figures.save(name, dict(width=size[0], height=size[1], mix=0.12, bones=bones, slots=slots, skins=[dict(name="default", entries=moods + held)], animations=figures.animations(clips, [""])), FIGURES)


def save_like(rig, name, scale, size, entries):
    figures.save(name, dict(like="animals/" + rig, width=round(size[0] * scale), height=round(size[1] * scale), bones=[dict(name="root", parent="ground", scale=(scale, scale))],
                            skins=[dict(name="default", entries=entries)]), FIGURES)


def save_all():
    parts()
    for name, long in dict(animal=1, tall_animal=1.7).items():
        legs = Legs(long)
        save_rig(name, legs.bones(), slots("head", "tail", *limbs("far_hind", "far_fore"), "body", *limbs("near_hind", "near_fore"), "head"), legs.clips(), (190, 210))
    save_rig("feathered", bird_bones(), slots("body", "tail", "far_wing", "far_leg", "near_leg", "body", "near_wing"), bird_clips(), (140, 160))
    for name, (*look, size) in PETS.items():
        long = 1.7 if name == "horse" else 1
        save_like("tall_animal" if long > 1 else "animal", name, size, (190, 130 + 80 * long), worn(*look, size, long))
    for name, look in BIRDS.items():
        save_like("feathered", name, look[-1], (140, 170), feathered(name, *look))
    save_rig("swimmer", fish_bones(), slots("body", "tail", "body", "fin"), fish_clips(), (260, 150))
    for name, look in FISHES.items():
        save_like("swimmer", name, look[-1], (240, 160), scaly(name, *look))
    for name, look in UPRIGHT.items():
        figures.save(name, upright(name, *look), FIGURES)
    lying_cat()
    for name, furs in WORN.items():
        people.write(name, furs, OUT, max(furs.values()))


