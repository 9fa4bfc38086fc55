"""Puts the parts of people.py together into figures that move, as content/people/*.skeleton.json, and into busts for
talks, as content/art/portrait/*.svg. A bust has no face: portrait/face_happy and its like lie over it.

person.skeleton.json holds the bones and all clips; each guest, waiter and suspect of CAST is a short file that only
says what it wears. Run make.py after changing anything here, and look at the result.

A figure faces right and stands on the ground at its origin. Names of parts: z_ left, y_ right; dabi upper arm, xiaobi
forearm, shou hand, datui thigh, xiaotui shank, jiao foot, shenti body, tun hips, lian face, biaoqing expression, toufa
hair; q1 lies in front of, h1 behind the plain layer.
"""
import json
import math
import pathlib
import re
from xml.etree import ElementTree

import people

OUT = pathlib.Path(__file__).parents[2] / "content/people"
HIP, BACK, UPPER_ARM, FOREARM, THIGH, SHANK = 107, 98, 40, 36, 45, 41
SKINS = dict(rosy="#ffe0c4", light="#f9c99f", tan="#eab07f", brown="#cf8f60", dark="#a96f4b", deep="#85543b", yellow="#ffc83d",
             green="#a5cf7f", pale="#dfeaff")


def colour(text):
    return [round(int(text[i:i + 2], 16) / 255, 3) for i in (1, 3, 5)]


# --- the bones of one view ---

class View:
    """Where things sit when a figure is seen from one side, and in which order they lie on each other."""

    def __init__(self, name, arms, legs, order, head=0):
        self.name, self.arms, self.legs, self.order, self.head = name, arms, legs, order, head

    def bones(self):
        v = self.name + "_"
        bones = [dict(name=v + "gen", parent="root", at=(0, 0)), dict(name=v + "tun", parent=v + "gen", at=(0, HIP)),
                 dict(name=v + "qun", parent=v + "tun", at=(0, 0)),
                 dict(name=v + "shenti", parent=v + "tun", at=(0, 0)), dict(name=v + "lian", parent=v + "shenti", at=(self.head, BACK)),
                 dict(name=v + "fa", parent=v + "lian", at=(0, 0)), dict(name=v + "pifeng", parent=v + "shenti", at=(0, BACK))]
        for side in "zy":
            arm, leg = self.arms[side], self.legs[side]
            bones += [dict(name=f"{v}{side}_dabi", parent=v + "shenti", at=(arm, BACK - 12)),
                      dict(name=f"{v}{side}_xiaobi", parent=f"{v}{side}_dabi", at=(0, -UPPER_ARM)),
                      dict(name=f"{v}{side}_shou", parent=f"{v}{side}_xiaobi", at=(0, -FOREARM)),
                      dict(name=f"{v}{side}_datui", parent=v + "tun", at=(leg, -3)),
                      dict(name=f"{v}{side}_xiaotui", parent=f"{v}{side}_datui", at=(0, -THIGH)),
                      dict(name=f"{v}{side}_jiao", parent=f"{v}{side}_xiaotui", at=(0, -SHANK))]
        return bones


def limb(side, *parts):
    return [f"{side}_{part}" for part in parts]


def arm(side):
    return limb(side, "shou", "wu", "xiaobi", "xiaobi2", "dabi", "dabi2")


def leg(side):
    return limb(side, "jiao", "xiaotui", "jiao2", "datui", "xiaotui2", "datui2")


TRUNK = ["tun", "tun2", "h1_tun", "shenti", "shenti2", "q1_tun", "q1_shenti"]
HEAD = ["lian", "huzi", "biaoqing", "toufa", "yanjing", "q1_toufa"]
VIEWS = {
    "zm": View("zm", dict(z=32, y=-32), dict(z=13, y=-13), ["h1_shenti", "h1_toufa", *leg("z"), *leg("y"), *TRUNK, *arm("z"), *arm("y"), *HEAD]),
    "qb": View("qb", dict(z=27, y=-29), dict(z=12, y=-12), ["h1_shenti", "h1_toufa", *arm("z"), *leg("z"), *leg("y"), *TRUNK, *HEAD, *arm("y")]),
    "qc": View("qc", dict(z=2, y=-2), dict(z=5, y=-5), ["h1_shenti", *arm("z"), *leg("z"), *leg("y"), *TRUNK, *HEAD, *arm("y")], head=1),
    "bm": View("bm", dict(z=-32, y=32), dict(z=-13, y=13), [*leg("z"), *leg("y"), *arm("z"), *arm("y"), *TRUNK, "h1_shenti", *HEAD]),
    "bc": View("bc", dict(z=-27, y=29), dict(z=-11, y=11), [*arm("z"), *leg("z"), *leg("y"), *TRUNK, "h1_shenti", *HEAD, *arm("y")]),
}


SWINGING = dict(q1_tun="qun", h1_tun="qun", h1_toufa="fa", h1_shenti="pifeng")


def bone_of(part):
    """The bone that a slot's picture hangs on. What swings has one of its own: skirts and coats (qun), hair behind the head
    (fa), capes (pifeng)."""
    if part in SWINGING:
        return SWINGING[part]
    plain = part.replace("q1_", "").replace("h1_", "").rstrip("2")
    if plain in ("biaoqing", "toufa", "huzi", "yanjing"):
        return "lian"
    return plain.replace("wu", "shou")


def key_of(view, part):
    """The key under which a slot shows what is worn: clothes go by the name of the bare part that they cover."""
    if part.endswith("toufa") and view == "zm":
        return f"{view}_{part}"
    return f"{view}_{part}".replace("_q1_", "_").replace("_h1_", "_").rstrip("2")


# --- clothes ---

SIDES = dict(zm="front", qb="quarter", qc="side", bm="back", bc="back_quarter")


def first(*names):
    return next((name for name in names if plain_name(name) in people.DRAWN), None)


def plain_name(name):
    return name if name in people.DRAWN else name.rsplit("_", 1)[0]


def with_view(name, view):
    """top_trench_brown seen from behind is top_trench_back_brown, else top_back_brown."""
    if view in ("zm", "qb") or not name:
        return name
    end = "side" if view == "qc" else "back"
    kind, _, cloth = name.rpartition("_")
    return first(f"{kind}_{end}_{cloth}", f"{kind.split('_')[0]}_{end}_{cloth}", name)


def dress(view, look):
    """Slot by slot what a look shows in a view: (part, picture, tint, shift, mirrored)."""
    skin = colour(SKINS[look["skin"]])
    side, away = SIDES[view], view in ("bm", "bc")
    foot = "side" if view in ("qb", "qc", "bc") else "front"
    ghost = (look.get("hips") or "").startswith(("hips_ghost", "hips_tail"))
    shown = []

    def put(part, picture, tint=None, shift=0, mirrored=False):
        if picture:
            shown.append((part, picture, tint, shift, mirrored))

    for s in "zy":
        sleeve, trousers, shoe = look.get("sleeve"), look.get("legs"), look.get("shoe")
        put(s + "_shou", "skin_hand", skin, 0, (s == "z") != away)
        put(s + "_xiaobi", "skin_arm_lower", skin)
        put(s + "_dabi", "skin_arm_upper", skin)
        if sleeve and sleeve.startswith("short_"):
            put(s + "_dabi2", "sleeve_" + sleeve)
        elif sleeve:
            put(s + "_xiaobi2", "sleeve_lower_" + sleeve)
            put(s + "_dabi2", "sleeve_upper_" + sleeve)
        if ghost:
            continue
        put(s + "_jiao", "skin_foot_" + foot, skin)
        put(s + "_xiaotui", "skin_leg_lower", skin)
        put(s + "_datui", "skin_leg_upper", skin)
        if shoe:
            kind, cloth = shoe.split("_")
            put(s + "_jiao2", f"{kind}_{foot}_{cloth}")
        if trousers and trousers.startswith("shorts"):
            put(s + "_datui2", trousers)
        elif trousers:
            put(s + "_xiaotui2", "trouser_lower_" + trousers)
            put(s + "_datui2", "trouser_upper_" + trousers)
    put("tun", "skin_hips" if view != "qc" else None, skin)
    put("shenti", "skin_torso_side" if view == "qc" else "skin_torso", skin)
    put("shenti2", with_view(look.get("top"), view), None, 1 if view == "qb" else 0)
    hips = look.get("hips")
    put("tun2" if hips and "trousers" in hips else "h1_tun" if hips and "coat" in hips else "q1_tun", with_view(hips, view))
    put("h1_shenti", look.get("cape"))
    if not away and view != "qc":
        put("q1_shenti", look.get("over"), None, 1 if view == "qb" else 0)

    put("lian", f"{look.get('head', 'head')}_{side}", skin)
    turned = -3 if view == "qb" else -4 if view == "bc" else 0
    if not away:
        put("biaoqing", f"face_{side}_{look.get('face', 'plain')}")
    if look.get("hair"):
        style, tone = look["hair"].split("_")
        seen = "side" if view == "qc" else "back" if away else "front"
        put("toufa", f"hair_{seen}_{style}_{tone}", None, turned)
        if seen == "front":
            put("h1_toufa", first(f"hair_under_{style}_{tone}"), None, turned)
    put("q1_toufa", look.get("hat"), None, turned / 2)
    if view in ("zm", "qb"):
        put("huzi", look.get("beard"), None, 0 if view != "qb" else 1 if "full" in look.get("beard", "") else 15)
        glasses = look.get("glasses")
        if view == "qb" and glasses and glasses + "_quarter" in people.DRAWN:
            put("yanjing", glasses + "_quarter")
        elif glasses != "lashes":
            put("yanjing", glasses, None, 15 if view == "qb" else 0)
    if look.get("glasses") == "lashes" and view in ("zm", "qc"):
        put("yanjing", "lashes_" + side)
    return shown


CHILD = dict(width=130, height=256, bones=[dict(name="root", scale=(0.8, 0.8)), dict(name="qb_lian", parent="qb_shenti", at=(0, BACK), scale=(1.2, 1.2))])
STOUT = 1.2  # how much wider a trunk is


def build(look):
    """What makes somebody smaller or wider than the common figure."""
    if look.get("build") == "child":
        return CHILD
    if look.get("build") == "stout":
        return dict(width=170, bones=[dict(name=f"qb_{side}_dabi", parent="qb_shenti", at=(round(x * STOUT), BACK - 12)) for side, x in VIEWS["qb"].arms.items()])
    return {}


def width_of(part, look):
    return STOUT if look.get("build") == "stout" and part in TRUNK else 1


WORN = {}  # the palettes that each picture is needed in


def attachment(picture, tint=None, shift=0, mirrored=False, width=1):
    plain = plain_name(picture)
    WORN.setdefault(plain, set()).update({picture[len(plain) + 1:]} - {""})
    made = dict(picture="people/" + picture)
    if shift:
        made["at"] = (shift, 0)
    if mirrored or width != 1:
        made["scale"] = (-width if mirrored else width, 1)
    if tint:
        made["color"] = tint
    return made


def entries(views, look):
    made = []
    for view in views:
        for part, *how in dress(view, look):
            entry = dict(slot=f"{view}_{part}", key=key_of(view, part), attachment=attachment(*how, width=width_of(part, look)))
            if entry["key"] == entry["slot"]:
                del entry["key"]
            made.append(entry)
    return made


def bare(views):
    """Where pictures go in slots that are empty at first, for those who are dressed while the game runs."""
    made = []
    for view in views:
        turned = dict(qb=4, bc=-4).get(view, 0)
        for part in VIEWS[view].order:
            shift = turned / 2 if part == "q1_toufa" else turned if "toufa" in part else 0
            if not part.endswith("wu"):
                made.append(dict(slot=f"{view}_{part}", key=key_of(view, part), attachment=dict(at=(shift, 0)) if shift else {}))
    return made


def moods(views):
    return [dict(slot=f"{view}_biaoqing", key=mood, attachment=attachment(f"face_{SIDES[view]}_{mood}"))
            for view in views if view in ("zm", "qb", "qc") for mood in people.MOODS]


# --- clips ---

class Clip:
    """One animation of one view; angles are added to hanging limbs, forward is positive."""

    def __init__(self, view, length):
        self.view, self.length, self.bones, self.slots = view, length, {}, {}  # a later track takes an earlier one's place

    def keys(self, bone, prop, *points):
        """points: (share of the length, value)."""
        self.bones[f"{self.view}_{bone}.{prop}"] = " ".join(f"{t * self.length:.3g}:{v:.3g}" for t, v in points)
        return self

    def hold(self, prop="angle", **bones):
        for bone, value in bones.items():
            self.keys(bone, prop, (0, value))
        return self

    def sway(self, bone, middle, swing, phase=0.0, times=1, prop="angle"):
        """Up and down, `times` in a pass, `phase` of a period late."""
        steps = [i / (8 * times) for i in range(8 * times + 1)]
        return self.keys(bone, prop, *((t, middle + swing * math.sin(2 * math.pi * (times * t - phase))) for t in steps))

    def show(self, slot, *points):
        """points: (share of the length, key); an empty key shows nothing."""
        self.slots[f"{self.view}_{slot}"] = " ".join(f"{t * self.length:.3g}:{key}" for t, key in points)
        return self

    def face(self, *moods):
        return self.show("biaoqing", *((i / len(moods), mood) for i, mood in enumerate(moods)))

    def thing(self, name, side="y"):
        return self.show(side + "_wu", (0, name))

    def data(self, views):
        if len(views) > 1:
            self.hold("scaleX", gen=1).hold("scaleY", gen=1)
        made = dict(duration=self.length, bones=[f"{track} {points}" for track, points in self.bones.items()])
        if self.slots:
            made["slots"] = [f"{slot} {points}" for slot, points in self.slots.items()]
        return made


# Things that hands hold: key, picture or icon, size (negative: mirrored), how it lies in the hand (angle, and its middle as seen then).
THINGS = {
    "magnifier": ("magnifying-glass-tilted-right", 66, 118, (18, 20)), "lens": ("magnifying-glass-tilted-left", 66, -148, (-14, 20)), "book": ("open-book", 76, 90, (20, 8)),
    "game": ("video-game", 60, 90, (18, 4)), "horse": ("carousel-horse", 76, 90, (10, 24)), "spoon": ("spoon", 46, 90, (8, 12)), "drink": ("tropical-drink", 56, 90, (6, 12)),
    "camera": ("camera-with-flash", 58, 90, (14, 10)), "dumbbell": ("nut-and-bolt", 44, 130, (6, 4)), "brush": ("broom", 110, 90, (16, -24)),
    "trumpet": ("megaphone", 72, 90, (24, 12)), "ball": ("soccer-ball", 46, 90, (8, 22)), "hat": ("top-hat", 60, 90, (10, 22)),
    "doll": ("teddy-bear", 66, 90, (14, 12)), "cards": ("joker", 48, 90, (10, 18)), "rod": ("fishing-pole", -130, 90, (46, 34)),
    "bubbles": ("bubbles", 64, 90, (40, 8)), "spade": ("garden/spade", 96, 90, (12, -14)), "can": ("garden/watering_can", 84, 90, (32, -14)), "menu": ("clipboard", 64, 90, (18, 14)),
    "sponge": ("sponge", 46, 90, (4, 6)), "tray": ("pot-of-food", 66, 90, (10, 30)), "heart": ("red-heart", 50, 90, (8, 24)), "bowl": ("bowl-with-spoon", 56, 90, (16, 14)), "axe": ("axe", 90, 90, (12, 22)),
}


def things(view):
    made = []
    for side in "zy":
        for key, (icon, size, raised, (x, y)) in THINGS.items():
            turn = math.radians(-raised)
            at = round(x * math.cos(turn) - y * math.sin(turn), 1), round(x * math.sin(turn) + y * math.cos(turn), 1)
            shown = dict(picture=icon if "/" in icon else "icon:" + icon, size=(abs(size), abs(size)), at=at, angle=-raised)
            made.append(dict(slot=f"{view}_{side}_wu", key=key, attachment=shown if size > 0 else dict(shown, scale=(-1, 1))))
    return made


def standing(view, length=4.8):
    """Breathes, blinks, keeps the arms loose and leans from one leg to the other."""
    breaths = max(round(length / 2.4), 1)
    clip = Clip(view, length).sway("shenti", 0, 0.8, 0, breaths, "y").sway("lian", 0, 1.2, 0.1, breaths)
    clip.sway("fa", 0, 1.2, 0.3, breaths).sway("pifeng", 0, 1.2, 0.2, breaths)
    out = dict(zm=(8, -8), bm=(-8, 8), qb=(8, -7), bc=(-8, 7), qc=(10, -6))[view]
    clip.sway("z_dabi", out[0], 1.5, 0, breaths).sway("y_dabi", out[1], -1.5, 0, breaths)
    if view in ("qb", "qc"):
        clip.hold(z_xiaobi=16, y_xiaobi=17)
    else:
        clip.hold(z_xiaobi=out[0] / 2, y_xiaobi=out[1] / 2)
    if view != "qc":
        lean = 1.2 if length > 2 else 0
        apart = dict(z=3, y=-3) if view in ("zm", "qb") else dict(z=-3, y=3)
        clip.sway("tun", 0, lean * 1.5, prop="x")
        for side, angle in apart.items():
            clip.sway(side + "_datui", angle, -lean).sway(side + "_jiao", -angle, lean)
    if view in ("zm", "qb", "qc"):
        clip.show("biaoqing", (0, f"{view}_biaoqing"), (0.45, "asleep"), (0.45 + 0.11 / length, f"{view}_biaoqing"), (0.9, "asleep"), (0.9 + 0.11 / length, f"{view}_biaoqing"))
    return clip


def walking(view, length=0.72, reach=26, lean=3):
    clip = Clip(view, length)
    if view in ("zm", "bm"):  # towards or away from the eye: the legs shorten in turn
        side = 1 if view == "zm" else -1
        for s, phase in (("z", 0), ("y", 0.5)):
            out = 8 * side * (1 if s == "z" else -1)
            clip.sway(s + "_datui", -0.1, 0.1, phase, prop="scaleY").sway(s + "_dabi", out, 5, phase).sway(s + "_xiaobi", out * 1.2, 4, phase)
        return clip.sway("tun", 1.5, 1.5, 0, 2, "y").sway("shenti", 0, 2.5).sway("lian", 0, -2)
    back = -1 if view == "bc" else 1
    for s, phase in (("z", 0), ("y", 0.5)):
        clip.sway(s + "_datui", 4, reach, phase).sway(s + "_xiaotui", -reach * 0.85, reach * 0.75, phase - 0.22).sway(s + "_jiao", 6, 8, phase)
        clip.sway(s + "_dabi", 0, -reach * 0.95, phase).sway(s + "_xiaobi", 18, 10, phase + 0.5)
    clip.sway("fa", 0, 2.5, 0.3, 2).sway("pifeng", -9 * back, 4, 0.3, 2)
    return clip.sway("tun", 1, 2, 0.12, 2, "y").sway("qun", 0, 3, 0.3, 2).hold(shenti=-lean * back).sway("lian", lean * back, 1.5, 0, 2)


def bent(upper, lower, x, down):
    """The angles by which a limb of two bones ends at x, down from its joint; the second bends forward."""
    reach = min(max(math.hypot(x, down), abs(upper - lower) + 1), upper + lower - 0.5)
    line = math.atan2(x, down)
    first = line - math.acos((upper ** 2 + reach ** 2 - lower ** 2) / (2 * upper * reach))
    second = line + math.acos((lower ** 2 + reach ** 2 - upper ** 2) / (2 * lower * reach))
    return math.degrees(first), math.degrees(second - first)


def striding(view, speed, length=0.55):
    """Walks over the ground at that speed: the legs follow the feet, which don't slide."""
    reach = speed * length / 4
    lowest = math.sqrt((THIGH + SHANK - 0.5) ** 2 - reach ** 2)  # the hip above the ankles with the legs apart
    highest = THIGH + SHANK - 2
    height = lambda t: highest - (highest - lowest) * math.cos(2 * math.pi * t) ** 2
    clip, steps = walking(view, length), [i / 16 for i in range(17)]
    for side, ahead in (("z", 0), ("y", 0.5)):
        legs = dict(datui=[], xiaotui=[], jiao=[])
        for t in steps:
            at = (t + ahead) % 1
            swing = max(at * 2 - 1, 0)  # 0 on the ground
            x = -reach * math.cos(math.pi * swing) if swing else reach * (1 - 4 * at)
            upper, knee = bent(THIGH, SHANK, -x, height(t) - 16 * math.sin(math.pi * swing))
            legs["datui"].append((t, -upper))
            legs["xiaotui"].append((t, -knee))
            legs["jiao"].append((t, upper + knee - 30 * math.sin(math.pi * swing) * (1 - swing)))
        for bone, points in legs.items():
            clip.keys(f"{side}_{bone}", "angle", *points)
    return clip.keys("tun", "y", *((t, height(t) - THIGH - SHANK) for t in steps))


def seated(length=2.4, hip=-36):
    clip = Clip("qb", length).keys("tun", "y", (0, hip)).hold(z_datui=82, y_datui=74, z_xiaotui=-78, y_xiaotui=-72, qun=40).hold("scaleY", qun=-0.42, pifeng=-0.4)
    return clip.sway("shenti", 0, 0.8, prop="y").sway("lian", 0, 1.5, 0.1)


def arms(clip, near, far, swing=0.0, times=1):
    """near and far: (upper arm, forearm)."""
    clip.sway("y_dabi", near[0], swing, 0, times).sway("y_xiaobi", near[1], swing * 0.6, 0.15, times)
    return clip.sway("z_dabi", far[0], swing, 0.3, times).sway("z_xiaobi", far[1], swing * 0.6, 0.45, times)


def hand(clip, side, place, to=None, times=1, thing=None, phase=0.0):
    """A hand at a place of the body, seen from the hips (the mouth is at 16, 116), or going from there `to` another and
    back. What it holds stays upright."""
    to = to or place
    steps = 8 * times if to != place else 0
    angles = dict(dabi=[], xiaobi=[], shou=[])
    for i in range(steps + 1):
        t = i / max(steps, 1)
        share = (1 - math.cos(2 * math.pi * (times * t - phase))) / 2
        x, y = (a + (b - a) * share for a, b in zip(place, to))
        upper, elbow = bent(UPPER_ARM, FOREARM, x - VIEWS["qb"].arms[side], BACK - 12 - y)
        angles["dabi"].append((t, upper))
        angles["xiaobi"].append((t, elbow))
        angles["shou"].append((t, THINGS[thing][2] - upper - elbow if thing else 0))
    for bone, points in angles.items():
        clip.keys(f"{side}_{bone}", "angle", *points)
    return clip.thing(thing, side) if thing else clip


def lying(length=3.2):
    """On the back, head left, the body's middle at the origin."""
    return (Clip("qb", length).hold(gen=90).keys("gen", "x", (0, 98)).keys("gen", "y", (0, 24)).hold(z_dabi=14, z_xiaobi=10, y_dabi=12, y_xiaobi=12)
            .sway("shenti", 0, 1.2, prop="y").face("asleep"))


def reading(thing, clip=None):
    """Both hands hold it, the eyes are on it."""
    return hand(hand(clip or standing("qb"), "y", (22, 62), (22, 65), 2, thing), "z", (58, 60), (58, 63), 2).hold(lian=-6)


def dance(kind, length=1.0):
    clip = Clip("qb", length).face("happy")
    if kind == 0:
        hand(hand(clip, "y", (14, 46), (36, 88)), "z", (56, 88), (68, 46))
    elif kind == 1:
        arms(clip, (-150, -20), (150, 20), 18, 2)
    elif kind == 2:
        clip.sway("y_dabi", -70, 60).sway("z_dabi", 70, 60).hold(y_xiaobi=-60, z_xiaobi=60)
    elif kind == 3:
        hand(clip, "y", (-2, 40), (20, 56), 2).sway("z_dabi", 140, 24, 0, 2).hold(z_xiaobi=10)
    else:
        clip.sway("gen", 0, 10).hold(y_dabi=-90, z_dabi=90).sway("y_xiaobi", -40, 40, 0, 2).sway("z_xiaobi", 40, 40, 0, 2)
    clip.sway("tun", 0, 4, 0, 2, "y").sway("tun", 0, 6, 0, 1, "x").sway("shenti", 0, 7).sway("lian", 0, -8)
    return clip.sway("z_datui", 10, 12).sway("z_xiaotui", -12, 12).sway("y_datui", -4, 12, 0.5).sway("y_xiaotui", -12, 12, 0.5)


def crouching(length=2.0):
    clip = Clip("qb", length).keys("tun", "y", (0, -46)).hold(z_datui=96, z_xiaotui=-128, z_jiao=32, y_datui=78, y_xiaotui=-124, y_jiao=46, shenti=-14, qun=34).hold("scaleY", qun=-0.52, pifeng=-0.4)
    return clip.sway("lian", 8, 1.5)


def on_floor(length=2.4):
    clip = Clip("qb", length).keys("tun", "y", (0, -84)).hold(z_datui=84, z_xiaotui=-6, z_jiao=20, y_datui=74, y_xiaotui=-4, y_jiao=18, qun=84).hold("scaleX", qun=-0.6).hold("scaleY", pifeng=-0.56)
    return clip.sway("shenti", 0, 0.8, prop="y").sway("lian", 0, 1.5, 0.1)


def talking(clip):
    """With both hands."""
    hand(hand(clip, "y", (16, 56), (34, 72)), "z", (56, 64), (62, 50))
    return clip.face("talking", "qb_biaoqing", "talking", "happy", "talking", "qb_biaoqing")


def resting(clip):
    """Hands on the knees."""
    return hand(hand(clip, "y", (14, 16)), "z", (48, 18))


def eating(clip):
    return hand(hand(clip, "y", (34, 56), (24, 104), 1, "spoon"), "z", (46, 40), thing="bowl").face("qb_biaoqing", "talking", "happy", "qb_biaoqing")


def drinking(clip):
    return hand(clip, "y", (24, 62), (26, 100), 1, "drink").face("qb_biaoqing", "asleep", "happy")


def person_clips():
    """Everything guests, waiters and suspects do, by the names that the game asks for."""
    bike = lambda t, mood: (hand(hand(seated(t, 6), "y", (40, 42)), "z", (62, 44)).sway("z_datui", 50, 22).sway("z_xiaotui", -60, 24, 0.25).sway("y_datui", 50, 22, 0.5)
                            .sway("y_xiaotui", -60, 24, 0.75).hold(shenti=-12).face(mood))
    lift = lambda t, mood: hand(hand(standing("qb", t), "y", (8, 34), (20, 84), thing="dumbbell"), "z", (56, 84), (52, 34), thing="dumbbell").face(mood)
    yoga = lambda t, mood: (standing("qb", t).hold(y_datui=0, y_jiao=0, z_datui=52, z_xiaotui=-120).sway("y_dabi", -168, 3).sway("z_dabi", 168, 3).hold(y_xiaobi=-12, z_xiaobi=12).face(mood))
    cheering = lambda clip: arms(clip, (-140, -20), (140, 20), 14).face("happy")
    photo = lambda clip: hand(hand(clip, "y", (34, 116), thing="camera"), "z", (62, 112))
    made = {
        "daiji": standing("qb"), "daiji_2": arms(standing("qb"), (-28, 96), (34, -96), 1), "zoulu": striding("qb", 200, 0.7),
        "shuohua": talking(standing("qb", 1.8)), "kaixin": cheering(standing("qb", 0.8)),
        "shengqi": arms(standing("qb", 0.6), (-30, 96), (36, -96), 3).face("angry"), "haipa": hand(hand(standing("qb", 0.3), "y", (2, 98), (4, 98)), "z", (46, 102), (44, 102)).face("worried"),
        "siwang": lying().face("dead"),
        "tiaowu": dance(0), "tiaowu1": dance(1), "tiaowu2": dance(2), "tiaowu3": dance(3), "tiaowu4": dance(4), "tiaowu4_4": dance(4, 0.7),
        "sikao": hand(hand(standing("qb"), "y", (24, 96)), "z", (24, 52)).hold(lian=-4).face("worried"),
        "zuozhe": resting(seated()), "zuodishang": hand(hand(on_floor(), "y", (24, 18)), "z", (52, 18)).face("worried"), "zuo_shuohua": talking(seated(1.8)),
        "chifan": eating(seated(1.6)), "heshui": drinking(standing("qb", 2.4)), "shuijiao": lying(),
        "kanshu": reading("book"), "kanshu_muma": reading("horse"), "kanshu_youxiji": reading("game").face("happy"),
        "spa2": lying(), "spa": lying(1.2).face("happy"), "sangna2": resting(seated()), "sangna": resting(seated()).face("happy", "asleep"),
        "xizao2": resting(seated()), "xizao": hand(hand(seated(1.2), "y", (10, 44), (30, 84), 1, "sponge"), "z", (56, 110), (60, 120)).face("happy"),
        "donggandanche_kuaile": bike(0.7, "happy"), "donggandanche_jiannan": bike(1.6, "worried"),
        "juyaling_kaixin": lift(0.9, "happy"), "juyaling_jiannan": lift(2.2, "worried"),
        "paobu_kuaile": walking("qb", 0.5, 38, 8).face("happy"), "paobu_jiannan": walking("qb", 0.8, 30, 14).face("worried"),
        "yujia_kuaile": yoga(2.4, "happy"), "yujia_jiannan": yoga(0.6, "worried"),
        "yundao": (Clip("qb", 0.9).keys("gen", "angle", (0, 0), (0.25, -8), (0.8, 95), (1, 90)).keys("gen", "x", (0, 0), (0.25, 0), (0.8, 98)).keys("gen", "y", (0, 0), (0.8, 24))
                   .face("surprised", "surprised", "dead")),
        "yundao_idle": lying(1.6).face("dead"),
        "tou": arms(lying(), (8, 20), (10, 16)).face("asleep"),
        "paizhao": photo(standing("qb")), "paizhao2": hand(arms(standing("qb"), (0, 0), (20, 20), 2), "y", (44, 130), thing="camera").face("happy"),
        "paizhao3": photo(crouching()), "paizhao4": hand(arms(standing("qb"), (-140, -20), (0, 0), 2), "z", (70, 110), thing="camera").face("happy"),
        "shafa_chi": eating(seated(1.6)), "shafa_he": drinking(resting(seated(2.4))),
        "shafa_qiu": hand(hand(seated(0.8), "y", (24, 56), (30, 80), 1, "ball"), "z", (58, 80), (56, 56)).face("happy"),
        "shafa_maozi": hand(hand(seated(1.6), "y", (28, 50), thing="hat"), "z", (52, 80), (56, 100)).face("surprised", "happy"),
        "shafa_wanou": hand(hand(seated(1.6), "y", (20, 56), (24, 66), 1, "doll"), "z", (54, 54), (54, 64)).face("happy"),
        "guoshanche": cheering(seated(0.5)).sway("shenti", 0, 6).face("talking", "surprised"),
        "piao": standing("qb", 2).sway("gen", 10, 8, prop="y").hold(z_datui=-8, y_datui=-14, z_xiaotui=-14, y_xiaotui=-18),
        "haiyang_diaoyu": hand(hand(seated(), "y", (34, 50), (34, 54), 1, "rod"), "z", (60, 56)),
        "haiyang_puke": hand(hand(seated(), "y", (28, 66), thing="cards"), "z", (60, 48), (54, 66)).face("qb_biaoqing", "happy"),
        "haiyang_chuipaopao": hand(standing("qb", 1.6), "y", (28, 104), (32, 106), 1, "bubbles").face("surprised", "happy"),
        "haiyang_duishazi": hand(hand(crouching(1.2), "y", (40, 44), (52, 22), 1, "spade"), "z", (64, 44), (68, 24)).face("happy"),
        "haiyang_qianshui": (Clip("qb", 1.2).hold(gen=-78).keys("gen", "x", (0, -110)).sway("gen", 60, 5, prop="y").sway("z_datui", 0, 18).sway("y_datui", 0, -18)
                             .sway("z_dabi", 130, 40).sway("y_dabi", 30, 40, 0.5).hold(lian=40).sway("z_xiaobi", 20, 14).sway("y_xiaobi", 20, 14).face("happy")),
        "haiyang_paopaoqiu": arms(standing("qb", 1.6), (-100, -10), (100, 10), 14).sway("gen", 12, 10, prop="y").face("happy"),
        "haiyang_lashengzi": hand(standing("qb", 1.0), "z", (54, 132), (54, 104)).face("happy"), "haiyang_diancai": reading("menu"),
        "garden_jiaoshui": hand(hand(standing("qb", 1.4), "y", (30, 60), (34, 52), 1, "can"), "z", (58, 64), (62, 56)).face("happy"),
        # waiters and those who come for an event
        "dakai": hand(standing("qb", 0.8), "z", (84, 70), (56, 70)), "guanshang": hand(standing("qb", 0.8), "z", (56, 70), (84, 70)),
        "zoulu_shuazi": hand(striding("qb", 200, 0.7), "y", (26, 60), thing="brush"), "shua": hand(hand(standing("qb", 0.7), "y", (22, 56), (40, 56), 1, "brush"), "z", (44, 74), (62, 74)),
        "laba": hand(standing("qb", 0.9), "y", (30, 106), (32, 108), 1, "trumpet").face("talking", "happy"),
        "xinfeifusu": hand(hand(crouching(0.6), "y", (38, 34), (40, 18)), "z", (48, 34), (50, 18)).face("worried"),
        "daiji2": standing("qb", 1.2).sway("y_dabi", -140, 12).hold(y_xiaobi=-20).face("happy"), "feibudong": arms(standing("qb", 0.5), (-60, -20), (60, 20), 24).face("worried"),
        "animation": hand(standing("qb", 1.6), "z", (50, 84), (74, 100)).sway("shenti", 0, 3).face("talking", "happy", "talking", "surprised"),
        "gongji": (standing("qb", 0.8).keys("gen", "x", (0, 0), (0.2, -14), (0.5, 40), (1, 0)).keys("shenti", "angle", (0, 0), (0.2, 8), (0.5, -16), (1, 0))
                   .keys("y_dabi", "angle", (0, 0), (0.2, 100), (0.5, 70), (1, 0)).keys("z_dabi", "angle", (0, 0), (0.2, 150), (0.5, 80), (1, 0)).face("evil")),
        **helper_clips(),
    }
    return made | dict(idle=made["daiji"], idle2=made["daiji2"], walk=made["zoulu"])


def helper_clips():
    """What only the second avatar of a case does."""
    leap = (Clip("qb", 0.7).keys("gen", "y", (0, 0), (0.15, -6), (0.5, 70), (0.85, -6), (1, 0)).keys("z_datui", "angle", (0, 30), (0.5, 60), (1, 10))
            .keys("z_xiaotui", "angle", (0, -50), (0.5, -80), (1, -10)).keys("y_datui", "angle", (0, 20), (0.5, -20), (1, 4)).keys("y_xiaotui", "angle", (0, -50), (0.5, -50), (1, -6))
            .keys("z_dabi", "angle", (0, -30), (0.5, 130), (1, 10)).keys("y_dabi", "angle", (0, -40), (0.5, -130), (1, 0)).face("happy"))
    duck = resting(crouching())
    return {"paobu": walking("qb", 0.5, 38, 8), "tiao": leap, "dunxia": duck, "dunxia2": duck}


CASE_VIEWS = dict(zhengmian="zm", beimian="bm", cemian="qc", zhengce="qb", beice="bc")


WALK = 300  # how fast the floor passes below an avatar of its usual size


def walker_clips():
    """The clips by which an avatar walks about a case scene."""
    made = {}
    for name, view in CASE_VIEWS.items():
        made[name] = walking(view, 0.55) if view in ("zm", "bm") else striding(view, WALK if view == "qc" else WALK * 0.7)
        made[name + "_idle"] = standing(view)
    made["zhengmian_idle"].sway("y_dabi", -24, 1.5).sway("y_xiaobi", -124, 2).thing("lens")
    for name in ("zhengce_idle", "cemian_idle"):
        made[name].sway("y_dabi", 30, 1.5).sway("y_xiaobi", 88, 2).thing("magnifier")
    front = Clip("zm", 1.0).sway("tun", 0, 4, 0, 2, "y").sway("shenti", 0, 7).sway("lian", 0, -8).face("happy")
    made["zhengmian_tiaowu"] = front.sway("z_dabi", 110, 40).sway("y_dabi", -110, 40).sway("z_xiaobi", 40, 30).sway("y_xiaobi", -40, 30).sway("z_datui", 4, 6).sway("y_datui", -4, 6)
    made["zhengce_zuo_idle"] = resting(seated())
    made["zhengce_zuo_shuohua"] = talking(seated(1.8))
    made.update(helper_clips())
    return made


def skeleton(views, clips, entries):
    bones, slots = [dict(name="root")], []
    for view in views:
        for bone in VIEWS[view].bones():
            if len(views) > 1 and bone["name"].endswith("_gen"):
                bone["scale"] = (0, 0)  # each clip shows its own view
            bones.append(bone)
        for part in VIEWS[view].order:
            slot = dict(name=f"{view}_{part}")
            if bone_of(part) != part:
                slot["bone"] = f"{view}_{bone_of(part)}"
            if not part.endswith("wu"):
                slot["attachment"] = key_of(view, part)
            slots.append(slot)
    return dict(width=150, height=300, mix=0.12, bones=bones, slots=slots, skins=[dict(name="default", entries=entries)],
                animations={name: clip.data(views) for name, clip in clips.items()})


def text(value, indent=""):
    """JSON with a line for everything that fits on one."""
    line = json.dumps(value)
    if len(line) + len(indent) < 160 or not isinstance(value, (dict, list)):
        return line
    inner = indent + "  "
    if isinstance(value, dict):
        parts, ends = [f"{json.dumps(key)}: {text(part, inner)}" for key, part in value.items()], "{}"
    else:
        parts, ends = [text(part, inner) for part in value], "[]"
    return ends[0] + "\n" + ",\n".join(inner + part for part in parts) + "\n" + indent + ends[1]


def save(name, data, folder=OUT):
    folder.mkdir(parents=True, exist_ok=True)
    (folder / f"{name}.skeleton.json").write_text(text(data) + "\n")


# --- who there is ---

def look(skin, hair, top, sleeve, hips, legs, shoe, **more):
    return dict(skin=skin, hair=hair, top="top_" + top, sleeve=sleeve, hips="hips_" + hips, legs=legs, shoe=shoe, **more)


# Those who walk about a case scene, seen from all sides.
WALKERS = {
    "detective": look("light", "short_black", "trench_brown", "brown", "coat_brown", "navy", "shoe_black", hat="hat_fedora_brown"),
    "detective_woman": look("rosy", "bob_red", "trench_red", "red", "coat_red", "black", "boot_brown", hat="hat_fedora_red", glasses="lashes"),
    "helper": look("brown", "ponytail_black", "hoodie_yellow", "yellow", "trousers_blue", "blue", "shoe_red"),
}
CAST = {
    "lady": look("rosy", "curly_white", "blouse_violet", "violet", "gown_violet", "violet", "shoe_black", glasses="glasses_round"),
    "cook": look("tan", "buzz_black", "chef_red", "white", "trousers_grey", "grey", "shoe_black", hat="hat_chef", over="over_apron", beard="beard_moustache_black", build="stout"),
    "butler": look("rosy", "parted_grey", "waistcoat_black", "white", "trousers_black", "black", "shoe_black"),
    "maid": look("brown", "bun_black", "dress_black", "short_black", "skirt_black", None, "shoe_black", over="over_apron", hat="hat_maid_black", glasses="lashes"),
    "business_man": look("deep", "buzz_grey", "suit_navy", "navy", "trousers_navy", "navy", "shoe_brown", build="stout"),
    "girl": look("light", "pigtails_red", "stripes_yellow", "short_yellow", "skirt_teal", None, "shoe_red", hat="bow_pink", glasses="lashes", build="child"),
    "gardener": look("dark", "curly_black", "tshirt_orange", "short_orange", "trousers_green", "green", "boot_brown", hat="hat_straw", over="over_overall_green"),
    "police_officer": look("tan", "bob_brown", "police_blue", "blue", "trousers_navy", "navy", "shoe_black", hat="hat_police_navy", glasses="lashes"),
    "doctor": look("dark", "ponytail_black", "doctor_teal", "white", "trousers_teal", "teal", "shoe_white", glasses="glasses_round"),
    "artist": look("rosy", "wavy_pink", "sweater_black", "black", "trousers_blue", "blue", "boot_red", hat="hat_beret_red", glasses="lashes"),
    "waiter": look("brown", "short_black", "waistcoat_red", "white", "trousers_black", "black", "shoe_black"),
    "bellhop": look("light", "short_red", "uniform_red", "red", "trousers_black", "black", "shoe_black", hat="hat_bellhop_red"),
    "grandfather": look("light", "balding_white", "sweater_green", "green", "trousers_brown", "brown", "shoe_brown", beard="beard_full_white", glasses="glasses_round", build="stout"),
    "singer": look("dark", "mohawk_pink", "wetsuit_red", "red", "trousers_black", "black", "boot_red", glasses="glasses_sun"),
    "boy": look("tan", "spiky_blond", "hoodie_orange", "orange", "trousers_blue", "shorts_blue", "shoe_red", hat="hat_cap_blue", build="child"),
    "magician": look("pale", "parted_black", "waistcoat_violet", "white", "trousers_black", "black", "shoe_black", hat="hat_top_black", beard="beard_moustache_black", cape="cape_violet"),
    "student": look("yellow", "ponytail_brown", "stripes_teal", "short_teal", "skirt_navy", None, "shoe_white", glasses="glasses_round"),
    "zombie": look("green", "spiky_grey", "tshirt_brown", "short_brown", "trousers_navy", "navy", "shoe_brown", face="undead"),
    "ghost": look("pale", "long_white", "back_white", "white", "ghost_white", None, None, face="happy"),
    "vampire": look("pale", "parted_black", "suit_black", "black", "trousers_black", "black", "shoe_black", cape="cape_red", face="evil"),
    "witch": look("green", "long_red", "dress_violet", "violet", "gown_violet", "violet", "boot_black", hat="hat_witch_violet", face="happy", glasses="lashes"),
    "werewolf": look("dark", "spiky_brown", "shirt_red", "red", "trousers_blue", "blue", "boot_brown", hat="ears_wolf_brown", beard="beard_full_brown"),
    "diver": look("light", "short_blond", "wetsuit_black", "black", "trousers_black", "black", "flipper_yellow", hat="hat_diver_orange"),
    "mermaid": look("tan", "wavy_red", "tshirt_violet", None, "tail_teal", None, None, face="happy", glasses="lashes"),
    "cat": look("light", "bob_black", "sweater_pink", "pink", "skirt_black", None, "boot_pink", hat="ears_cat_black", face="happy", glasses="lashes"),
    "imp": look("brown", "spiky_red", "shirt_black", "black", "trousers_red", "red", "boot_black", hat="horns", cape="cape_black", face="evil"),
    "cowboy": look("light", "short_brown", "vest_brown", "white", "trousers_blue", "blue", "boot_brown", hat="hat_cowboy_brown", beard="beard_moustache_brown"),
    "pirate": look("tan", "wavy_black", "stripes_red", "short_red", "trousers_brown", "brown", "boot_black", hat="hat_pirate_black", beard="beard_full_black", glasses="eyepatch", build="stout"),
    "astronaut": look("brown", "short_black", "sweater_white", "white", "trousers_white", "white", "boot_orange", hat="hat_astronaut_orange"),
    "teacher": look("tan", None, "blouse_teal", "teal", "gown_navy", "navy", "shoe_brown", hat="hat_scarf_teal", glasses="glasses_round", build="stout"),
    "santa": look("rosy", "balding_white", "robe_red", "red", "trousers_red", "red", "boot_black", hat="hat_santa", beard="beard_full_white", face="happy", build="stout"),
    "birthday_child": look("dark", "curly_black", "stripes_violet", "short_violet", "trousers_orange", "shorts_orange", "shoe_blue", hat="hat_party_blue", face="happy", build="child"),
    "viking": look("light", "long_blond", "vest_brown", "short_white", "trousers_brown", "brown", "boot_brown", hat="hat_viking", beard="beard_full_blond", build="stout"),
    "captain": look("light", "short_white", "suit_navy", "navy", "trousers_white", "white", "shoe_black", hat="hat_captain_navy", beard="beard_full_white", build="stout"),
    "sailor": look("deep", "buzz_black", "sailor_blue", "white", "trousers_navy", "navy", "shoe_white"),
    "player": look("brown", "mohawk_blond", "jersey_red", "short_red", "trousers_white", "shorts_white", "shoe_black"),
    "listener": look("yellow", "bob_pink", "hoodie_violet", "violet", "trousers_black", "black", "shoe_white", hat="headphones_pink"),
    "ninja": look("light", None, "robe_black", "black", "trousers_black", "black", "boot_black", hat="hat_ninja_black"),
    "bather": look("rosy", "bun_brown", "robe_white", "white", "gown_white", "white", "shoe_pink", glasses="lashes"),
    "bride": look("dark", "bun_black", "dress_white", "short_white", "gown_white", "white", "shoe_white", hat="hat_flowers", face="happy", glasses="lashes"),
    "mummy": look("green", None, "bandage_white", "white", "trousers_white", "white", None, hat="hat_mummy", face="undead"),
    "queen": look("rosy", "bob_blond", "dress_pink", "short_pink", "gown_pink", "pink", "shoe_pink", hat="hat_crown", glasses="lashes"),
}


# --- busts: as large as the parts are drawn, neck at the same place as in the figures ---

ART = people.OUT.parent
BUST, BUST_NECK = (360, 400), (180, 300)
SHOWN = ["h1_shenti", "h1_toufa", "z_dabi", "z_dabi2", "shenti", "shenti2", "q1_shenti", "lian", "huzi", "toufa", "yanjing", "q1_toufa", "y_dabi", "y_dabi2"]
PALETTES = {(family.get("name"), palette.get("name")): palette.attrib
            for family in ElementTree.parse(ART / "palettes.xml").iter("family") for palette in family}


def placed(picture, x, y, number, width=1):
    """A part's drawing with its joint at x, y."""
    plain = plain_name(picture)
    _, joint, body, family = people.DRAWN[plain]
    if family:
        body = re.sub(r"\$(\w+)", lambda word: PALETTES[family, picture[len(plain) + 1:]][word[1]], body)
    body = body.replace('id="g"', f'id="g{number}"').replace("url(#g)", f"url(#g{number})")
    wide = f" scale({width:g} 1)" if width != 1 else ""
    return f'<g transform="translate({x - joint[0] * width:g} {y - joint[1]:g}){wide}">{body}</g>'


def save_portrait(name, body):
    (ART / "portrait").mkdir(exist_ok=True)
    lines = "\n".join("  " + line.strip() for line in body.split("\n"))
    (ART / f"portrait/{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{BUST[0]}" height="{BUST[1]}" data-pivot="0.5 0">\n{lines}\n</svg>\n')


def portrait(worn):
    x, neck = BUST_NECK
    hips = neck + 2 * BACK
    arms = {side + "_dabi": (x + 2 * at * width_of("shenti", worn), neck + 24) for side, at in VIEWS["qb"].arms.items()}
    places = dict(arms, lian=(x, neck), fa=(x, neck), pifeng=(x, neck), shenti=(x, hips))
    parts = {part: how for part, *how in dress("qb", worn)}
    drawn = []
    for number, part in enumerate(SHOWN):
        if part in parts and "glasses_sun" not in parts[part]:  # the face shows through all others
            picture, tint, shift, _ = parts[part]
            px, py = places[bone_of(part)]
            body = placed(picture, px + 2 * shift, py, number, width_of(part, worn))
            if bone_of(part) not in ("lian", "fa"):  # close to us, shoulders are broader
                body = f'<g transform="translate({x} {neck}) scale(1.3) translate({-x} {-neck})">{body}</g>'
            drawn.append(f'<g filter="url(#skin)">{body}</g>' if tint else body)
    skin = SKINS[worn["skin"]]
    tint = ('<filter id="skin" color-interpolation-filters="sRGB"><feFlood flood-color="%s"/><feComposite in2="SourceAlpha" operator="in" result="tint"/>'
            '<feBlend in="SourceGraphic" in2="tint" mode="multiply"/></filter>\n' % skin)
    return tint + "\n".join(drawn)


def save_all():
    save("person", skeleton(["qb"], person_clips(), moods(["qb"]) + things("qb")))
    for name, worn in CAST.items():
        save(name, dict(like="people/person", **build(worn), skins=[dict(name="default", entries=entries(["qb"], worn))]))
    views = list(VIEWS)
    held = [thing for view in views for thing in things(view) if thing["key"] in ("magnifier", "lens")]
    save("walker", skeleton(views, walker_clips(), bare(views) + moods(views) + held))
    for name, worn in WALKERS.items():
        data = dict(like="people/walker", skins=[dict(name="default", entries=entries(views, worn))])
        if name == "helper":  # has no magnifier
            data["animations"] = {clip + "_idle": standing(view).data(views) for clip, view in CASE_VIEWS.items()}
        save(name, data)

    for name, worn in dict(CAST, **WALKERS).items():
        save_portrait(name, portrait(worn))
    for mood in people.MOODS:
        save_portrait("face_" + mood, placed("face_quarter_" + mood, *BUST_NECK, 0))
