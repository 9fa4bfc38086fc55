"""Puts the parts of animal_parts.py together into animals that move, as content/animals/*.skeleton.json.

Those on four legs share bones and clips, and so do birds; those who walk upright are people with an animal's head and fur.
"""
import math

import figures
import people
from animal_parts import MUZZLES, parts
from builds import BUILDS
from clips import CASE_VIEWS, Clip, bent, hand, in_each_mood, manner, standing, stepping, striding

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
        neck = max(self.long, 1)
        made = [dict(name="ground"), dict(name="root", parent="ground"), dict(name="body", parent="root", at=(0, self.body)),
                dict(name="tail", parent="body", at=(-58, 22)), dict(name="head", parent="body", at=(30 + 20 * neck, 50 * neck - 26)),
                dict(name="hand", parent="head", at=(60, 24))]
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
        clip = (self.planted(Clip("", length), **pose).sway("head", 0, 2, 0.1).sway("tail", 0, 8, 0.2, 2)
                .sway("body", 0, 0.012, prop="scaleY"))
        return blinking(clip, mood)

    def lying(self):
        """On the belly, the forearms flat on the ground."""
        drop = 0.72
        clip = self.planted(Clip("", 3.2), drop, 0, hind=12)
        reach = math.degrees(math.acos((1 - drop) * (self.upper + self.lower) / self.upper))
        for leg in PACE:
            if leg.endswith("fore"):
                for part, angle in (("", reach), ("_shank", 90 - reach), ("_foot", -90)):
                    clip.keys(leg + part, "angle", (0, angle))
        return clip.sway("body", 0, 0.03, prop="scaleY")

    def going(self, length, reach, ground=0.6, lift=14, pace=PACE, bob=1.5):
        clip, steps = Clip("", length), [i / 16 for i in range(17)]
        height = self.upper + self.lower - 5
        reach, lift = reach * min(self.long, 1), lift * min(self.long, 1)
        for leg, begins in pace.items():
            angles = [stepping(self.upper, self.lower, height, reach, (t + begins) % 1, lift, ground) for t in steps]
            for part, points in zip(("", "_shank", "_foot"), zip(*angles)):
                clip.keys(leg + part, "angle", *zip(steps, points))
        return clip.sway("body", -4, bob, 0.1, 2, "y").sway("head", 0, 3, 0.2, 2).sway("tail", 0, 10, 0.1)

    def clips(self):
        trot = dict(near_hind=0, far_fore=0.04, far_hind=0.5, near_fore=0.54)
        asleep = self.lying().hold(head=-10, tail=52).keys("head", "y", (0, -26)).keys("head", "x", (0, 8)).show("face", (0, "asleep"))
        eats = (self.planted(Clip("", 1), 0.24, -14, fore=12).keys("head", "y", (0, -24)).keys("head", "x", (0, 10))
                .sway("head", -12, 6, 0, 2).sway("tail", 0, 8))
        sits = self.resting(3.2, drop=0.3, pitch=30, hind=22, fore=-14).sway("head", -26, 2, 0.1)
        happy = self.going(0.44, 12, 0.5, 20, trot, 4).sway("tail", 0, 26, 0, 2).show("face", (0, "happy"))
        leap = (self.planted(Clip("", 0.7), 0.1).keys("root", "y", (0, 0), (0.15, -6), (0.5, 84), (0.85, -6), (1, 0))
                .keys("body", "angle", (0, 0), (0.3, 14), (0.7, -12), (1, 0)))
        pounce = (self.planted(Clip("", 0.7), 0.16, 0, fore=8).keys("body", "x", (0, 0), (0.2, -18), (0.5, 40), (1, 0))
                  .keys("head", "angle", (0, 0), (0.2, 10), (0.5, -14), (1, 0))
                  .show("face", (0, "angry")))
        adrift = self.going(1.8, 14, 0.5, 10).sway("root", 30, 12, prop="y")
        return {
            "daiji": self.resting(), "daiji2": self.resting(1.2, "happy").sway("tail", 0, 24, 0, 3).sway("head", 4, 6, 0, 2),
            "zoulu": self.going(0.6, 24), "paobu": self.going(0.36, 30, 0.45, 18, trot, 4),
            "zuozhe": sits, "shuijiao": asleep, "chifan": eats.show("face", (0, "happy")), "kaixin": happy, "tiao": leap, "gongji": pounce,
            "yun": self.resting(0.8, "dead").sway("head", 0, 16), "you": adrift, "piao": adrift,
            "feibudong": self.going(0.3, 16, 0.5, 16).sway("root", 20, 6, prop="y").show("face", (0, "worried")),
            "idle": "daiji", "idle2": "daiji2", "walk": "zoulu", "zou": "zoulu", "zoulu2": "paobu", "animation": "kaixin",
            "lie": blinking(self.lying(), "face").keys("head", "y", (0, -8)).sway("tail", 30, 10), "sit": "zuozhe", "sleep": "shuijiao",
            "eat": "chifan", "run": "paobu", "cheer": "kaixin",
        } | in_each_mood("daiji", "face")


def limbs(*legs):
    return [leg + part for leg in legs for part in ("_foot", "_shank", "")]


def slots(head, *order):
    """In drawing order; face and what covers its mouth come last, on the head."""
    return [dict(name="shadow", bone="ground", attachment="shadow"), *(dict(name=name, attachment=name) for name in order),
            *(dict(name=name, bone=head, attachment=name) for name in ("face", "muzzle")), dict(name="thing", bone="hand")]


# --- the dog, who walks through cases as the detective does. He has more pictures, by the keys "front", "back" and "short" ---

def dog_slots():
    made = slots("head", "tail", *limbs("far_hind", "far_fore"), "body", *limbs("near_hind", "near_fore"), "head")
    return [made[0], dict(name="head_behind", bone="head"), *made[1:], dict(name="tail_before", bone="tail")]


def dog_views(fur, size):
    shown = [("head", "front", "head_dog_front"), ("head_behind", "back", "head_dog_back"), ("body", "front", "body_dog_front"),
             ("body", "back", "body_dog_back"), ("tail_before", "back", "tail_dog")]
    made = [dict(slot=slot, key=key, attachment=drawn(part, fur, size)) for slot, key, part in shown]
    made.append(dict(slot="body", key="short", attachment=drawn("body_dog", fur, size) | dict(scale=(0.76, 1))))
    made.append(dict(slot="face", key="front", attachment=figures.attachment(people.face_name("front", "animal", "plain"))))
    for leg in PACE:
        tint = dict(color=FAR) if leg.startswith("far") else {}
        made += [dict(slot=leg, key="front", attachment=drawn("fore_leg", fur, size) | tint),
                 dict(slot=leg + "_foot", key="front", attachment=drawn("paw_front", fur, size) | tint)]
    return made


def pet_bust(rig):
    """The chest under the head, without legs and tail, and the hat of those who have one."""
    head = next(bone for bone in rig["bones"] if bone["name"] == "head")
    chest = dict(name="chest", parent="body", at=(head["at"][0], 24), scale=(1.3, 1.3))
    own = dict(body=dict(bone="chest", attachment="front"), thing=dict(bone="head", attachment="hat"))
    shown = ("head", "face", "muzzle")
    return dict(moved=[chest],
                slots=[slot if slot["name"] in shown else {key: slot[key] for key in slot if key != "attachment"}
                       | own.get(slot["name"], {})
                                      for slot in rig["slots"]])


def dog_bust():
    """His chest under his head, and nothing else of him: his back would stick out of a portrait's frame."""
    bones = {bone["name"]: bone for bone in Legs().bones()}
    (neck_x, neck_y), (_, height) = bones["head"]["at"], bones["body"]["at"]
    shown = dict(body="front", head="head", face="face", muzzle="muzzle")
    bare = [{key: value for key, value in slot.items() if key != "attachment"} for slot in dog_slots()]
    return dict(moved=[bones["body"] | dict(at=(neck_x, height)), bones["head"] | dict(at=(0, neck_y))],
                slots=[slot | dict(attachment=shown[slot["name"]]) if slot["name"] in shown else slot for slot in bare])


def dog_clips():
    legs = Legs()
    trot = dict(near_hind=0, far_fore=0.04, far_hind=0.5, near_fore=0.54)

    def from_behind(clip):
        return (clip.show("head", (0, "")).show("face", (0, "")).show("head_behind", (0, "back")).show("tail", (0, ""))
                .show("tail_before", (0, "back")))

    def head_on(view, walks):
        """The near legs are the pair that is closer to us."""
        clip = (Clip("", 0.4 if walks else 2.4).show("body", (0, "front" if view == "zm" else "back")).hold("x", head=-50, tail=58)
                .sway("tail", -24, 22, 0, 1 if walks else 4))
        for leg, x, phase in (("near_hind", -17, 0), ("near_fore", 17, 0.5), ("far_hind", -27, 0.5), ("far_fore", 27, 0)):
            (clip.keys(leg, "x", (0, x - legs.hip(leg))).sway(leg, (10 if "far" in leg else 0) + 6 * walks, 6 * walks, phase, prop="y")
             .show(leg, (0, "front")).show(leg + "_foot", (0, "front")))
        clip.sway("body", 0, 3 * walks).sway("head", 0, 4, 0.2).sway("body", 0, 1 + walks, 0, 2, "y")
        return (clip.show("head", (0, "front")).show("face", (0, "front")).hold("y", head=-10) if view == "zm"
                else from_behind(clip).hold("y", tail=-8))

    def aslant(view, clip):
        rise = 7 if view == "bc" else -7  # of his front
        for leg in PACE:
            ahead = 1 if "fore" in leg else -1
            clip.keys(leg, "x", (0, -11 * ahead + (8 if "far" in leg else -4))).keys(leg, "y", (0, rise * ahead + 4))
        clip.show("body", (0, "short")).hold("x", head=-14, tail=14).hold("y", head=rise, tail=-rise)
        return from_behind(clip) if view == "bc" else clip

    def seen(view, walks):
        if view in ("zm", "bm"):
            return head_on(view, walks)
        clip = legs.going(0.32, 27, 0.5, 16, trot, 3) if walks else legs.resting().sway("tail", 0, 18, 0, 5)
        return clip if view == "qc" else aslant(view, clip)

    # the game lifts him
    leap = (Clip("", 1.6).keys("body", "angle", (0, 20), (0.5, 0), (0.9, -16), (1, 0)).hold(tail=30).show("face", (0, "happy"))
            .show("shadow", (0, "")))
    for leg in PACE:
        leap.keys(leg, "angle", *(((0, 70), (0.5, 76), (1, 20)) if "fore" in leg else ((0, -40), (0.5, -70), (1, -30))))
    low = (lambda length: legs.planted(Clip("", length), 0.72, 0, fore=26, hind=-20).hold(tail=56).hold("x", head=22).hold("y", head=-40)
           .show("face", (0, "worried")))
    made = {name + ending: seen(view, not ending) for name, view in CASE_VIEWS.items() for ending in ("", "_idle")}
    return made | dict(zhengmian_tiaowu=head_on("zm", True).keys("root", "y", (0, 0), (0.5, 22), (1, 0)),
                       zhengce_zuo_idle=legs.clips()["zuozhe"],
                       zhengce_zuo_shuohua=legs.clips()["zuozhe"]
                       .show("face", *((i / 12, "face" if i % 2 else "talking") for i in range(12))),
                       tiao=leap, dunxia=low(0.15), dunxia2=low(1))


# --- birds ---

def bird_bones():
    places = dict(tail=(-44, -30), far_leg=(14, -68), near_leg=(-16, -68), far_wing=(52, 4), near_wing=(-48, 4), hand=(6, -22))
    return [dict(name="ground"), dict(name="root", parent="ground"), dict(name="body", parent="root", at=(0, 82)),
            *(dict(name=name, parent="root" if "leg" in name else "body", at=at if "leg" not in name else (at[0], 14)) for name, at
              in places.items())]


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
            made.keys(leg, "x",
                      *((t,
                         reach * (1 - 4 * ((t + phase) % 1)) if on_ground(t) else -reach * math.cos(2 * math.pi * ((t + phase) % 1 - 0.5)))
                        for t in steps))
            made.keys(leg, "y", *((t, 0 if on_ground(t) else 12 * math.sin(2 * math.pi * ((t + phase) % 1 - 0.5))) for t in steps))
        return made

    flying = clip(0.5, "happy", 1, 70).sway("root", 50, 8, 0.5, prop="y").hold(body=-10, near_leg=-40, far_leg=-40)
    for leg in ("near_leg", "far_leg"):
        flying.keys(leg, "x", (0, -6)).keys(leg, "y", (0, 12))
    happy = clip(0.5, "happy", 1, 60).keys("root", "y", (0, 0), (0.5, 24), (1, 0))
    strums = waddling(1.2, 0, 5, mood="happy").show("thing", (0, "guitar")).hold(near_wing=46).sway("far_wing", -50, 16, 0, 4)
    return {
        "daiji": clip(2.4), "daiji2": clip(1.2, "happy", 3, 24).sway("body", 0, 5), "zoulu": waddling(0.6, 14, 6),
        "paobu": waddling(0.36, 18, 8, flaps=2, spread=40), "kaixin": happy,
        "chifan": clip(0.8, "happy").keys("body", "angle", (0, 0), (0.3, -34), (0.45, -26), (0.6, -34), (1, 0)),
        "shuijiao": clip(3.2, "asleep").keys("body", "y", (0, -8)), "yanzou": strums, "piao": flying,
        "tiao": clip(0.7, "happy", 1, 60).keys("root", "y", (0, 0), (0.15, -4), (0.5, 80), (0.85, -4), (1, 0)),
        "gongji": clip(0.7, "angry", 2, 50).keys("body", "x", (0, 0), (0.2, -14), (0.5, 36), (1, 0)),
        "yun": clip(0.8, "dead").sway("body", 0, 12), "feibudong": clip(0.3, "worried", 1, 60).sway("root", 12, 5, prop="y"),
        "idle": "daiji", "idle2": "daiji2", "walk": "zoulu", "zou": "zoulu", "zoulu2": "paobu", "you": "piao", "animation": "kaixin",
    }


BIRDS = {
    # name: (feathers, beak, tail, size)
    "penguin": ("polar", "short", None, 0.76),
    "owl": ("oak", "short", None, 0.66),
    "parrot": ("scarlet", "hooked", "feathers", 0.56),
    "bird": ("cherry", "pointed", "feathers", 0.4),
}


def feathered(name, feathers, beak, tail, size):
    made = [dict(slot="shadow", attachment=dict(picture="ui/shadow", size=(round(150 * size), round(36 * size))))]
    for slot, part in dict(body="bird_" + name, muzzle="beak_" + beak, near_wing="wing", far_wing="wing", near_leg="webbed_foot",
                           far_leg="webbed_foot", tail=tail).items():
        if part:
            made.append(dict(slot=slot,
                             attachment=drawn(part, feathers, size)
                             | dict(far_wing=dict(scale=(-1, 1)), tail=dict(angle=-40)).get(slot, {})))
    return made


# --- fishes ---

def fish_bones():
    return [dict(name="ground"), dict(name="root", parent="ground"), dict(name="body", parent="root", at=(24, 0)),
            dict(name="tail", parent="body", at=(-112, 38)),
            dict(name="fin", parent="body", at=(-12, 24)), dict(name="hand", parent="body", at=(60, 20))]


def fish_clips():
    def swimming(length, strokes=1, mood="face"):
        clip = (Clip("", length).sway("tail", -0.3, 0.3, 0, 2 * strokes, "scaleX").sway("tail", 0, 6, 0, strokes)
                .sway("fin", 0, 18, 0.2, strokes).sway("root", 30, 7, prop="y").sway("body", 0, 3, 0.2))
        return blinking(clip, mood)

    leap = (swimming(1.2, 2, "happy").keys("root", "y", (0, 30), (0.45, 130), (0.9, 20), (1, 30))
            .keys("root", "x", (0, 0), (0.25, -20), (0.7, 20), (1, 0)))
    made = {
        "daiji": swimming(2.4), "you": swimming(1.2, 1), "zoulu": swimming(1, 1), "paobu": swimming(0.6, 1),
        "kaixin": swimming(0.8, 1, "happy").sway("body", 0, 14), "chifan": swimming(1, 1, "talking").sway("body", -12, 6, 0, 2),
        "animation": leap.keys("body", "angle", (0, 0), (0.25, 34), (0.7, -34), (1, 0)), "shuijiao": swimming(3.6, 1, "asleep"),
        "yun": swimming(0.9, 1, "dead").sway("body", 0, 16),
        "gongji": swimming(0.7, 2, "angry").keys("body", "x", (0, 0), (0.2, -20), (0.5, 60), (1, 0)),
        "feibudong": swimming(0.4, 1, "worried"),
    }
    return (made
            | dict(idle="daiji", idle2="kaixin", daiji2="kaixin", walk="zoulu", zou="zoulu", zoulu2="paobu", piao="you", tiao="animation"))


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
    # name: (fur, tail, size, build, clothes)
    "fox": ("fox", "brush", 0.86, "little", dict(top="top_waistcoat_violet")),
    "raccoon": ("grey", "ringed", 0.8, "cub", {}),
    "frog": ("leaf", None, 0.66, "cub", {}),
    "monkey": ("bay", "wagging", 0.84, "child", {}),
    "crocodile": ("leaf", "pointed", 0.9, "stout", dict(top="top_shirt_red", sleeve="short_red")),
    "wolf_guard": ("grey", "shaggy", 1, "tall", dict(kind="wolf", top="top_uniform_green", sleeve="short_green")),
    "wolf_governor": ("bay", "shaggy", 1, "stout", dict(kind="wolf", top="top_suit_brown", sleeve="short_brown", over="over_sash_red")),
    "wolf_sergeant": ("ash", "shaggy", 1, "broad", dict(kind="wolf", top="top_police_blue", sleeve="short_blue")),
}
PETS = {
    # name: (fur, head, body, tail, foot, size)
    "cat": ("ginger", "cat", "striped", "thin", "paw", 0.6),
    "black_cat": ("night", "cat", "plain", "thin", "paw", 0.6),
    "dog": ("golden", "dog", "dog", "dog", "paw", 0.74),
    "poodle": ("grey", "poodle", "plain", "ball", "paw", 0.64),
    "rabbit": ("snow", "rabbit", "plain", "ball", "paw", 0.46),
    "mouse": ("grey", "mouse", "plain", "bare", "paw", 0.36),
    "rat": ("ash", "mouse", "plain", "bare", "paw", 0.42),
    "pony": ("golden", "horse", "saddled", "hair", "hoof", 0.95),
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


def upright(name, fur, tail, size, build, clothes):
    """A person with an animal's head, tail and fur; hands and feet are darker."""
    colours = figures.PALETTES["fur", fur]
    figures.SKINS[fur] = colours["tone"]
    look, built = dict(clothes, skin=fur, build=build, eyes="animal"), BUILDS[build]
    entries = ([entry for entry in figures.entries(["qb"], look) + figures.sitting(look) if entry["slot"] != "qb_lian"]
               + figures.moods(["qb"], "animal"))
    for entry in entries:
        if entry["slot"].endswith(("_shou", "_jiao")):
            entry["attachment"]["color"] = figures.colour(colours["dark"])
    kind = clothes.get("kind", name)
    for slot, part, place in (("qb_lian", "head_" + kind, {}), ("qb_q1_shenti", "belly", dict(scale=(built.outline[2], 1))),
                              ("qb_yanjing", "muzzle_" + kind, {}),
                              ("qb_h1_shenti", "tail_" + str(tail), dict(at=(-20, -96), angle=30))):
        if part in people.DRAWN and not (part == "belly" and clothes):
            entries.append(dict(slot=slot, key=figures.key_of("qb", slot[3:]), attachment=drawn(part, fur, 1) | place))
    axe = dict(zou_fuzi=hand(striding("qb", 200, 0.7), "z", (60, 46), thing="axe"),
               idle_fuzi=hand(standing("qb"), "z", (60, 46), (62, 66), 2, thing="axe"))
    clips = manner(look, built) | dict(zou="zoulu", zoulu2="paobu") | (axe if name == "crocodile" else {})
    return dict(like="people/person", **{side: round(length * size) for side, length in built.box().items()}, bones=built.bones(size),
                skins=figures.skins(entries),
                animations=figures.animations(clips, ["qb"]))


def drawn(part, fur, size, tall=1):
    """Pictures are as fine as they are seen."""
    (w, h), *_ = people.DRAWN[part]
    WORN.setdefault(part, {})[fur] = max(size, WORN.get(part, {}).get(fur, 0))
    return dict(picture=f"animals/{part}_{fur}", size=(w // 2, round(h // 2 * tall, 1)))


WORN = {}  # part: the furs it is needed in, and how large


def faces():
    return [dict(slot="face", key="face" if mood == "plain" else mood,
                 attachment=figures.attachment(people.face_name("quarter", "animal", mood))) for mood in people.MOODS]


RIGS = {}


def save_rig(name, bones, slots, clips, size):
    held = [dict(slot="thing", key="guitar", attachment=dict(picture="icon:guitar", size=(120, 120)))]
    RIGS[name] = dict(width=size[0], height=size[1], mix=0.12, bones=bones, slots=slots, skins=[dict(name="default", entries=held)],
                      animations=figures.animations(clips, [""]))
    figures.save(name, RIGS[name], FIGURES)


def save_like(rig, name, scale, size, entries, **own):
    data = dict(like="animals/" + rig, width=round(size[0] * scale), height=round(size[1] * scale),
                bones=[dict(name="root", parent="ground", scale=(scale, scale))],
                skins=figures.skins(entries + faces()), **own)
    figures.save(name, data, FIGURES)
    if name in TALKING:
        figures.save_portrait(TALKING[name], "animals/" + name, RIGS[rig], data, "head",
                              **(dog_bust() if name == "dog" else pet_bust(RIGS[rig])))


TALKING = dict(cat="ginger_cat", dog="dog", mouse="mouse", rabbit="rabbit")  # pets who have a portrait, and its name


def save_all():
    parts()
    lengths = dict(animal=1, tall_animal=1.7, low_animal=0.5)
    for name, long in lengths.items():
        legs = Legs(long)
        save_rig(name, legs.bones(),
                 slots("head", "tail", *limbs("far_hind", "far_fore"), "body", *limbs("near_hind", "near_fore"), "head"), legs.clips(),
                 (190, 210))
    save_rig("feathered", bird_bones(), slots("body", "tail", "far_wing", "far_leg", "near_leg", "body", "near_wing"), bird_clips(),
             (140, 160))
    for name, (*look, size) in PETS.items():
        rig = dict(horse="tall_animal", mouse="low_animal").get(name, "animal")
        long = lengths[rig]
        entries, own = worn(*look, size, long), {}
        if name in TALKING and name != "dog":
            entries.append(dict(slot="body", key="front",
                                attachment=drawn("body_plain_front" if look[2] == "plain" else "body_dog_front", look[0], size)))
        if name == "mouse":
            entries.append(dict(slot="thing", key="hat",
                                attachment=figures.attachment("hat_party_blue") | dict(at=(0, 18), scale=(0.78, 0.78))))
        if name == "dog":
            entries, own = entries + dog_views(look[0], size), dict(slots=dog_slots(), animations=figures.animations(dog_clips(), [""]))
        save_like(rig, name, size, (190, 130 + 80 * long), entries, **own)
    for name, look in BIRDS.items():
        save_like("feathered", name, look[-1], (140, 170), feathered(name, *look))
    save_rig("swimmer", fish_bones(), slots("body", "tail", "body", "fin"), fish_clips(), (260, 150))
    for name, look in FISHES.items():
        save_like("swimmer", name, look[-1], (240, 160), scaly(name, *look))
    for name, look in UPRIGHT.items():
        data = upright(name, *look)
        figures.save(name, data, FIGURES)
        figures.save_portrait(name, "animals/" + name, figures.PERSON, data, "qb_lian")
    for name, furs in WORN.items():
        people.write(name, furs, OUT, max(furs.values()))


