"""How people move: every clip by the name under which the game asks for it, and the things that hands hold meanwhile."""
import math

from people import MOODS
from rig import BACK, FOREARM, SHANK, THIGH, UPPER_ARM, VIEWS


class Clip:
    """One animation of one view; angles are added to hanging limbs, forward is positive."""

    def __init__(self, view, length):
        self.view, self.length, self.bones, self.slots = view, length, {}, {}  # a later track takes an earlier one's place
        self.prefix = view and view + "_"

    def keys(self, bone, prop, *points):
        """points: (share of the length, value)."""
        self.bones[f"{self.prefix}{bone}.{prop}"] = " ".join(f"{t * self.length:.3g}:{v:.3g}" for t, v in points)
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
        self.slots[self.prefix + slot] = " ".join(f"{t * self.length:.3g}:{key}" for t, key in points)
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
    "magnifier": ("magnifying-glass-tilted-right", 66, 118, (18, 20)), "lens": ("magnifying-glass-tilted-left", 66, -148, (-14, 20)),
    "book": ("open-book", 76, 90, (20, 8)),
    "game": ("video-game", 60, 90, (18, 4)), "horse": ("carousel-horse", 70, 90, (30, 6)), "drink": ("tropical-drink", 56, 90, (6, 12)),
    "camera": ("camera-with-flash", 58, 90, (14, 10)), "microphone": ("microphone", 52, 90, (2, 14)),
    "brush": ("broom", 110, 90, (16, -24)),
    "trumpet": ("megaphone", 72, 90, (24, 12)), "ball": ("soccer-ball", 46, 90, (8, 22)), "hat": ("top-hat", 60, 90, (10, 22)),
    "doll": ("teddy-bear", 66, 90, (14, 12)), "cards": ("joker", 48, 90, (10, 18)), "rod": ("fishing-pole", -130, 90, (46, 34)),
    "bubbles": ("bubbles", 64, 90, (40, 8)), "spade": ("garden/spade", 96, 90, (12, -14)),
    "can": ("garden/watering_can", 84, 90, (32, -14)), "menu": ("clipboard", 64, 90, (18, 14)),
    "sponge": ("sponge", 46, 90, (4, 6)), "tray": ("pot-of-food", 66, 90, (10, 30)), "heart": ("red-heart", 50, 90, (8, 24)),
    "bowl": ("steaming-bowl", 60, 90, (14, 20)), "axe": ("axe", 90, 90, (12, 22)),
    "cup": ("hot-beverage", 52, 90, (8, 12)), "skewer": ("oden", 70, 90, (16, 22)), "bone": ("bone", 60, 90, (14, 14)),
    "phone": ("mobile-phone", 50, 90, (6, 16)),
    "idea": ("light-bulb", 70, 90, (4, 56)),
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


def blinking(clip):
    own, blink = clip.prefix + "biaoqing", 0.11 / clip.length
    return clip.show("biaoqing", (0, own), (0.45, "asleep"), (0.45 + blink, own), (0.9, "asleep"), (0.9 + blink, own))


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
    return blinking(clip) if view in ("zm", "qb", "qc") else clip


def walking(view, length=0.72, reach=26, lean=3, elbow=18):
    clip = Clip(view, length)
    if view in ("zm", "bm"):  # towards or away from the eye: the legs shorten in turn
        side = 1 if view == "zm" else -1
        for s, phase in (("z", 0), ("y", 0.5)):
            out = 8 * side * (1 if s == "z" else -1)
            (clip.sway(s + "_datui", -0.1, 0.1, phase, prop="scaleY").sway(s + "_dabi", out, 5, phase)
             .sway(s + "_xiaobi", out * 1.2, 4, phase))
        return clip.sway("tun", 1.5, 1.5, 0, 2, "y").sway("shenti", 0, 2.5).sway("lian", 0, -2)
    back = -1 if view == "bc" else 1
    for s, phase in (("z", -0.25), ("y", 0.25)):  # the left leg ahead, the left arm behind
        (clip.sway(s + "_datui", 4, reach, phase).sway(s + "_xiaotui", -reach * 0.85, reach * 0.75, phase - 0.22)
         .sway(s + "_jiao", 6, 8, phase))
        # seen aslant, arms stay beside the trunk
        middle, swing = (0, 0.95) if view == "qc" else (math.copysign(7, VIEWS[view].arms[s]) - 4, 0.6)
        clip.sway(s + "_dabi", middle, -reach * swing, phase).sway(s + "_xiaobi", elbow, 10 * swing, phase + 0.5)
    clip.sway("fa", 0, 2.5, 0.3, 2).sway("pifeng", -9 * back, 4, 0.3, 2)
    return clip.sway("tun", 1, 2, 0.62, 2, "y").sway("qun", 0, 3, 0.3, 2).hold(shenti=-lean * back).sway("lian", lean * back, 1.5, 0, 2)


def running(length, reach=38, lean=8):
    return walking("qb", length, reach, lean, 70)


def bent(upper, lower, x, down):
    """The angles by which a limb of two bones ends at x, down from its joint; the second bends forward."""
    reach = min(max(math.hypot(x, down), abs(upper - lower) + 1), upper + lower - 0.5)
    line = math.atan2(x, down)
    first = line - math.acos((upper ** 2 + reach ** 2 - lower ** 2) / (2 * upper * reach))
    second = line + math.acos((lower ** 2 + reach ** 2 - upper ** 2) / (2 * lower * reach))
    return math.degrees(first), math.degrees(second - first)


def stepping(upper, lower, height, reach, at, lift=16, ground=0.5):
    """The angles of thigh, shank and foot at a moment of a pace (0 to 1). For its first part, `ground`, the foot stands while
    the body passes from `reach` behind it to `reach` ahead; then it swings forward. `height`: from the ankle to the hip."""
    swing = max(at - ground, 0) / (1 - ground)
    x = -reach * math.cos(math.pi * swing) if swing else reach * (1 - 2 * at / ground)
    thigh, knee = bent(upper, lower, -x, height - lift * math.sin(math.pi * swing))
    return -thigh, -knee, thigh + knee - 30 * math.sin(math.pi * swing) * (1 - swing)


def striding(view, speed, length=0.55):
    """Walks over the ground at that speed: the legs follow the feet, which don't slide."""
    reach = speed * length / 4
    lowest = math.sqrt((THIGH + SHANK - 0.5) ** 2 - reach ** 2)  # the hip above the ankles with the legs apart
    highest = THIGH + SHANK - 2
    height = lambda t: highest - (highest - lowest) * math.cos(2 * math.pi * t) ** 2
    clip, steps = walking(view, length), [i / 16 for i in range(17)]
    for side, ahead in (("z", 0), ("y", 0.5)):
        angles = [stepping(THIGH, SHANK, height(t), reach, (t + ahead) % 1) for t in steps]
        for bone, points in zip(("datui", "xiaotui", "jiao"), zip(*angles)):
            clip.keys(f"{side}_{bone}", "angle", *zip(steps, points))
        clip.keys(side + "_datui", "x", (0, -0.6 * VIEWS[view].legs[side]))  # one foot before the other, not beside it
    return clip.keys("tun", "y", *((t, height(t) - THIGH - SHANK) for t in steps))


def seated(length=2.4, hip=-36, draped=True):
    """draped: skirts have a picture for it. Those of somebody who is dressed while the game runs are tipped instead."""
    clip = (Clip("qb", length).keys("tun", "y", (0, hip)).hold(z_datui=82, y_datui=74, z_xiaotui=-78, y_xiaotui=-72)
            .hold("scaleY", pifeng=-0.4))
    if draped:
        clip.show("q1_tun", (0, "seated")).show("h1_tun", (0, "seated"))
    else:
        clip.hold(qun=40).hold("scaleY", qun=-0.42)
    return clip.sway("shenti", 0, 0.8, prop="y").sway("lian", 0, 1.5, 0.1)


def seated_front(length=4.8):
    """The thighs point at us: a lap hides them, and the shanks hang from that."""
    clip = (blinking(Clip("qb", length)).keys("tun", "y", (0, -36)).hold("y", z_datui=34, y_datui=34).hold("x", z_datui=4, y_datui=-4)
            .hold("scaleY", pifeng=-0.4))
    clip.show("q1_tun", (0, "front")).show("h1_tun", (0, ""))
    for side, out in (("z", 1), ("y", -1)):
        (clip.show(side + "_datui", (0, "")).show(side + "_datui2", (0, "")).show(side + "_jiao", (0, "front"))
         .show(side + "_jiao2", (0, "front")))
        clip.hold(**{side + "_dabi": 16 * out, side + "_xiaobi": -14 * out})
    return clip.sway("shenti", 0, 0.8, 0, 2, "y").sway("lian", 0, 1.5, 0.1)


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
    return (Clip("qb", length).hold(gen=90).keys("gen", "x", (0, 98)).keys("gen", "y", (0, 24))
            .hold(z_dabi=14, z_xiaobi=10, y_dabi=12, y_xiaobi=12)
            .sway("shenti", 0, 1.2, prop="y").face("asleep"))


def reading(thing, clip=None):
    """Both hands hold it, the eyes are on it."""
    return hand(hand(clip or standing("qb"), "y", (22, 62), (22, 65), 2, thing), "z", (58, 60), (58, 63), 2).hold(lian=-6)


def dance(kind, length=1.0):
    clip = Clip("qb", length).face("happy")
    if kind == 0:
        arms(clip, (-44, -50), (44, 50), 28)
    elif kind == 1:
        arms(clip, (-116, -26), (116, 26), 14, 2)
    elif kind == 2:
        clip.sway("y_dabi", -66, 40).sway("z_dabi", 66, 40).hold(y_xiaobi=-50, z_xiaobi=50)
    elif kind == 3:
        hand(clip, "y", (-2, 40), (20, 56), 2).sway("z_dabi", 124, 20, 0, 2).hold(z_xiaobi=10)
    else:
        clip.sway("gen", 0, 10).hold(y_dabi=-90, z_dabi=90).sway("y_xiaobi", -40, 40, 0, 2).sway("z_xiaobi", 40, 40, 0, 2)
    clip.sway("tun", 0, 4, 0, 2, "y").sway("tun", 0, 6, 0, 1, "x").sway("shenti", 0, 7).sway("lian", 0, -8)
    return clip.sway("z_datui", 10, 12).sway("z_xiaotui", -12, 12).sway("y_datui", -4, 12, 0.5).sway("y_xiaotui", -12, 12, 0.5)


def crouching(length=2.0):
    clip = (Clip("qb", length).keys("tun", "y", (0, -46))
            .hold(z_datui=96, z_xiaotui=-128, z_jiao=32, y_datui=78, y_xiaotui=-124, y_jiao=46, shenti=-14, qun=34)
            .hold("scaleY", qun=-0.52, pifeng=-0.4))
    return clip.sway("lian", 8, 1.5)


def on_floor(length=2.4):
    clip = (Clip("qb", length).keys("tun", "y", (0, -84))
            .hold(z_datui=84, z_xiaotui=-6, z_jiao=20, y_datui=74, y_xiaotui=-4, y_jiao=18, qun=84).hold("scaleX", qun=-0.6)
            .hold("scaleY", pifeng=-0.56))
    return clip.sway("shenti", 0, 0.8, prop="y").sway("lian", 0, 1.5, 0.1)


def talking(clip):
    """With both hands."""
    hand(hand(clip, "y", (16, 56), (34, 72)), "z", (56, 64), (62, 50))
    return clip.face("talking", "qb_biaoqing", "talking", "happy", "talking", "qb_biaoqing")


def resting(clip):
    """One hand beside the hip, the other on a knee."""
    return hand(hand(clip, "y", (-26, 12)), "z", (48, 18))


def flexing(clip):
    """Lifts each fist in turn. The dumbbells are the gym's, and follow the hands."""
    for side, out, phase in (("y", -1, 0), ("z", 1, 0.5)):
        clip.sway(side + "_dabi", out * 56, out * 26, phase).sway(side + "_xiaobi", out * 56, out * 26, phase)
    return clip


def eating(clip):
    return hand(hand(clip, "y", (34, 56), (24, 100), 1, "bowl"), "z", (46, 40)).face("qb_biaoqing", "talking", "happy", "qb_biaoqing")


def drinking(clip):
    return hand(clip, "y", (24, 62), (26, 100), 1, "drink").face("qb_biaoqing", "asleep", "happy")


def reactions():
    """Each is played once, and ends as it began."""
    def moving(length, *moments, **tracks):
        """tracks: bone or bone__property -> how far it is from its rest at each of the moments."""
        clip, rest = standing("qb", length), dict(z_dabi=8, y_dabi=-7, z_xiaobi=16, y_xiaobi=17)
        for track, values in tracks.items():
            bone, _, prop = track.partition("__")
            clip.keys(bone, prop or "angle", (0, rest.get(track, 0)), *zip(moments, values), (1, rest.get(track, 0)))
        return clip

    own = "qb_biaoqing"
    take = moving(1.2, 0.1, 0.24, 0.42, 0.8, gen__y=(0, 34, 0, 0), shenti__y=(-8, 4, -3, 0), shenti=(-3, 9, 7, 6),
                  lian__scaleY=(-0.1, 0.14, 0, 0.02),
                  y_dabi=(-7, -84, -54, -50), y_xiaobi=(17, -60, -86, -84), z_dabi=(8, 88, 58, 54), z_xiaobi=(16, 60, 86, 84))
    shrug = moving(1.5, 0.25, 0.75, y_dabi=(-24, -26), y_xiaobi=(-86, -90), z_dabi=(24, 26), z_xiaobi=(86, 90), y_shou=(24, 24),
                   z_shou=(-24, -24),
                   y_dabi__y=(4, 4), z_dabi__y=(4, 4), lian=(-6, -8), lian__y=(-2, -3))
    idea = moving(1.8, 0.25, 0.38, 0.5, 0.85, z_dabi=(20, 112, 104, 106), z_xiaobi=(60, 52, 56, 54), z_shou=(0, -74, -70, -70),
                  lian=(-8, 8, 5, 5), gen__y=(0, 12, 0, 0))
    return dict(
        take=take.show("biaoqing", (0, "asleep"), (0.14, "surprised"), (0.95, own)),
        shrug=shrug.show("biaoqing", (0, own), (0.15, "sad"), (0.9, own)),
        idea=idea.show("biaoqing", (0, "worried"), (0.3, "surprised"), (0.5, "happy"), (0.95, own))
        .show("z_wu", (0, ""), (0.36, "idea"), (0.86, "")),
        point=moving(1.4, 0.2, 0.8, z_dabi=(92, 88), z_xiaobi=(4, 4), shenti=(-4, -4)).show("biaoqing", (0, "talking"), (0.9, own)),
        wave=moving(1.4, 0.2, 0.35, 0.5, 0.65, 0.8, z_dabi=(108,) * 5, z_xiaobi=(60, 16, 60, 16, 56), lian=(4,) * 5)
        .show("biaoqing", (0, "happy"), (0.9, own)),
        nod=moving(0.9, 0.25, 0.5, 0.75, lian=(-10, 2, -10)).show("biaoqing", (0, "happy"), (0.9, own)),
        bow=moving(2.2, 0.25, 0.65, shenti=(-62, -64), lian=(-14, -16), z_dabi=(96, 98), z_xiaobi=(10, 8), y_dabi=(40, 42),
                   y_xiaobi=(86, 84)).show("biaoqing", (0, "happy"), (0.9, own)))


def in_each_mood(rest, slot="qb_biaoqing"):
    """Clips named as the moods are: at rest, with that face."""
    return {mood: Mood(rest, mood, slot) for mood in MOODS if mood != "plain"} | dict(plain=rest)


class Mood:
    """Another clip with another face. Who talks opens and shuts the mouth."""

    def __init__(self, like, mood, slot):
        self.like, self.mood, self.slot = like, mood, slot

    def data(self, views):
        faces = [f"{0.16 * i:.3g}:{self.slot if i % 2 else 'talking'}" for i in range(12)] if self.mood == "talking" else ["0:" + self.mood]
        return dict(like=self.like, slots=[" ".join([self.slot, *faces])])


def garden_clips():
    """What visitors do at the things that are built in the garden."""
    holding_on = lambda clip: hand(hand(clip, "y", (34, 56)), "z", (58, 58)).face("happy")
    kicking = seated(1.8).sway("z_xiaotui", -50, 34).sway("y_xiaotui", -46, 34).sway("shenti", 2, 7).sway("gen", 4, 4, 0, 2, "y")
    swimming = arms(standing("qb", 1.4), (-70, -10), (70, 10), 22).keys("tun", "y", (0, -84)).sway("gen", 0, 4, prop="y").face("happy")
    swimming.hold("scaleX", z_datui=-1, y_datui=-1, qun=-1).hold("scaleY", z_datui=-1, y_datui=-1, qun=-1, pifeng=-0.4)
    return {
        "garden_jiaoshui": hand(hand(standing("qb", 1.4), "y", (30, 60), (34, 52), 1, "can"), "z", (58, 64), (62, 56)).face("happy"),
        "garden_hekafei": hand(resting(seated(3)), "y", (28, 58), (26, 100), 1, "cup").face("qb_biaoqing", "asleep", "happy"),
        "garden_qiuqian": arms(kicking, (-50, -100), (50, 100)).face("happy"),
        "garden_penquan_rengyingbi": standing("qb", 1.3).keys("y_dabi", "angle", (0, 0), (0.25, -40), (0.42, 120), (1, 10))
        .face("qb_biaoqing", "happy"),
        "garden_penquan_xuyuan": hand(hand(standing("qb", 2), "y", (28, 80)), "z", (34, 82)).hold(lian=-8).face("asleep"),
        "garden_youyong": swimming,
        "garden_tangyi": arms(seated(3.2, -28).hold(shenti=32, z_xiaotui=-14, y_xiaotui=-8), (-150, -110), (20, 40)).face("asleep"),
        "garden_chikaochuan": hand(standing("qb", 1.8), "y", (34, 66), (22, 92), 1, "skewer").face("qb_biaoqing", "talking", "happy"),
        "garden_wenhua": arms(standing("qb", 3), (-24, -20), (-10, -20)).sway("shenti", -16, 6).hold(lian=-8).face("asleep", "happy"),
        "garden_dougou": hand(crouching(0.9), "z", (70, 60), (78, 90), 1, "bone").face("happy"),
        "garden_zipai": hand(standing("qb", 2).sway("y_dabi", -120, 8).hold(y_xiaobi=-40), "z", (92, 122), thing="phone")
        .face("happy", "surprised"),
        "garden_huati": arms(on_floor(0.8), (-124, -22), (124, 22), 10).face("happy"),
        "garden_huabing": arms(walking("qb", 1.6, 20, 12), (-70, -6), (70, 6), 12).face("happy"),
        "garden_muma": holding_on(seated(1.5)),
    }


def person_clips():
    """Everything guests, waiters and suspects do, by the names that the game asks for."""
    bike = lambda t, mood: (hand(hand(seated(t, 6), "y", (40, 42)), "z", (62, 44)).sway("z_datui", 50, 22).sway("z_xiaotui", -60, 24, 0.25)
                            .sway("y_datui", 50, 22, 0.5)
                            .sway("y_xiaotui", -60, 24, 0.75).hold(shenti=-12).face(mood))
    lift = lambda t, mood: flexing(standing("qb", t)).face(mood)
    yoga = lambda t, mood: (standing("qb", t).hold(y_datui=0, y_jiao=0, z_datui=52, z_xiaotui=-120).sway("y_dabi", -74, 3)
                            .sway("z_dabi", 74, 3).hold(y_xiaobi=-76, z_xiaobi=76).face(mood))
    # nothing sticks out of a blanket
    tucked = lambda t: lying(t).hold(z_dabi=-6, z_xiaobi=0, y_dabi=8).hold("scaleX", qun=-0.3, z_jiao=-0.4, y_jiao=-0.4)
    cheering = lambda clip: arms(clip, (-124, -22), (124, 22), 10).face("happy")
    photo = lambda clip: hand(hand(clip, "y", (34, 116), thing="camera"), "z", (62, 112))
    made = {
        "daiji": standing("qb"), "daiji_2": arms(standing("qb"), (-42, 80), (46, -84), 1), "zoulu": striding("qb", 200, 0.7),
        "shuohua": talking(standing("qb", 1.8)), "kaixin": cheering(standing("qb", 0.8)),
        "shengqi": arms(standing("qb", 0.6), (-44, 82), (48, -86), 3).face("angry"),
        "haipa": hand(hand(standing("qb", 0.3), "y", (2, 98), (4, 98)), "z", (46, 102), (44, 102)).face("worried"),
        "siwang": lying().face("dead"),
        "tiaowu": dance(0), "tiaowu1": dance(1), "tiaowu2": dance(2), "tiaowu3": dance(3), "tiaowu4": dance(4), "tiaowu4_4": dance(4, 0.7),
        "sikao": hand(hand(standing("qb"), "y", (24, 96)), "z", (24, 52)).hold(lian=-4).face("worried"),
        "zuozhe": resting(seated()), "zuodishang": resting(on_floor()).face("worried"), "zuo_shuohua": talking(seated(1.8)),
        "chifan": eating(seated(1.6)), "heshui": drinking(seated()), "shuijiao": tucked(3.2),
        "kanshu": reading("book", seated()), "kanshu_muma": reading("horse", seated()),
        "kanshu_youxiji": reading("game", seated()).face("happy"),
        "spa2": tucked(3.2), "spa": tucked(1.2).face("happy"), "sangna2": resting(seated()),
        "sangna": resting(seated()).face("happy", "asleep"),
        "xizao2": resting(seated()),
        "xizao": hand(hand(seated(1.2), "y", (10, 44), (30, 84), 1, "sponge"), "z", (56, 110), (60, 120)).face("happy"),
        "donggandanche_kuaile": bike(0.7, "happy"), "donggandanche_jiannan": bike(1.6, "worried"),
        "juyaling_kaixin": lift(0.9, "happy"), "juyaling_jiannan": lift(2.2, "worried"),
        "paobu_kuaile": running(0.5).face("happy"), "paobu_jiannan": running(0.8, 30, 14).face("worried"),
        "yujia_kuaile": yoga(2.4, "happy"), "yujia_jiannan": yoga(0.6, "worried"),
        "yundao": (Clip("qb", 0.9).keys("gen", "angle", (0, 0), (0.25, -8), (0.8, 95), (1, 90))
                   .keys("gen", "x", (0, 0), (0.25, 0), (0.8, 98)).keys("gen", "y", (0, 0), (0.8, 24))
                   .face("surprised", "surprised", "dead")),
        "yundao_idle": lying(1.6).face("dead"),
        "tou": arms(lying(), (8, 20), (10, 16)).face("asleep"),
        "paizhao": photo(standing("qb")),
        "paizhao2": hand(arms(standing("qb"), (0, 0), (20, 20), 2), "y", (44, 130), thing="camera").face("happy"),
        "paizhao3": photo(crouching()),
        "paizhao4": hand(arms(standing("qb"), (-140, -20), (0, 0), 2), "z", (70, 110), thing="camera").face("happy"),
        "shafa_chi": eating(seated(1.6)), "shafa_he": drinking(resting(seated(2.4))),
        "shafa_qiu": hand(hand(seated(0.8), "y", (24, 56), (30, 80), 1, "ball"), "z", (58, 80), (56, 56)).face("happy"),
        "shafa_maozi": hand(hand(seated(1.6), "y", (28, 50), thing="hat"), "z", (52, 80), (56, 100)).face("surprised", "happy"),
        "shafa_wanou": hand(hand(seated(1.6), "y", (20, 56), (24, 66), 1, "doll"), "z", (54, 54), (54, 64)).face("happy"),
        "guoshanche": cheering(seated(0.5)).sway("shenti", 0, 6).face("talking", "surprised"),
        "piao": standing("qb", 2).sway("gen", 10, 8, prop="y").hold(z_datui=-8, y_datui=-14, z_xiaotui=-14, y_xiaotui=-18),
        "haiyang_diaoyu": hand(hand(seated(), "y", (34, 50), (34, 54), 1, "rod"), "z", (60, 56)),
        "haiyang_puke": hand(hand(seated(), "y", (28, 66), thing="cards"), "z", (60, 48), (54, 66)).face("qb_biaoqing", "happy"),
        "haiyang_chuipaopao": hand(resting(seated(1.6)), "y", (28, 104), (32, 106), 1, "bubbles").face("surprised", "happy"),
        "haiyang_duishazi": hand(hand(crouching(1.2), "y", (40, 44), (52, 22), 1, "spade"), "z", (64, 44), (68, 24)).face("happy"),
        "haiyang_qianshui": (Clip("qb", 1.2).hold(gen=-78).keys("gen", "x", (0, -110)).sway("gen", 60, 5, prop="y").sway("z_datui", 0, 18)
                             .sway("y_datui", 0, -18)
                             .sway("z_dabi", 130, 40).sway("y_dabi", 30, 40, 0.5).hold(lian=40).sway("z_xiaobi", 20, 14)
                             .sway("y_xiaobi", 20, 14).face("happy")),
        "haiyang_paopaoqiu": arms(standing("qb", 1.6), (-100, -10), (100, 10), 14).sway("gen", 12, 10, prop="y").face("happy"),
        "haiyang_lashengzi": hand(standing("qb", 1.0), "z", (54, 132), (54, 104)).face("happy"),
        "haiyang_diancai": reading("menu", seated()),
        # waiters and those who come for an event
        "dakai": hand(standing("qb", 0.8), "z", (84, 70), (56, 70)), "guanshang": hand(standing("qb", 0.8), "z", (56, 70), (84, 70)),
        "zoulu_shuazi": hand(striding("qb", 200, 0.7), "y", (26, 60), thing="brush"),
        "shua": hand(hand(standing("qb", 0.7), "y", (22, 56), (40, 56), 1, "brush"), "z", (44, 74), (62, 74)),
        "laba": hand(standing("qb", 0.9), "y", (30, 106), (32, 108), 1, "trumpet").face("talking", "happy"),
        "xinfeifusu": hand(hand(crouching(0.6), "y", (38, 34), (40, 18)), "z", (48, 34), (50, 18)).face("worried"),
        "daiji2": standing("qb", 1.2).sway("y_dabi", -140, 12).hold(y_xiaobi=-20).face("happy"),
        "feibudong": arms(standing("qb", 0.5), (-60, -20), (60, 20), 24).face("worried"),
        "animation": hand(hand(standing("qb", 1.6), "y", (20, 84), thing="microphone"), "z", (70, 70), (88, 100)).sway("shenti", 0, 3)
        .face("talking", "happy", "talking", "surprised"),
        "gongji": (standing("qb", 0.8).keys("gen", "x", (0, 0), (0.2, -14), (0.5, 40), (1, 0))
                   .keys("shenti", "angle", (0, 0), (0.2, 8), (0.5, -16), (1, 0))
                   .keys("y_dabi", "angle", (0, 0), (0.2, 100), (0.5, 70), (1, 0))
                   .keys("z_dabi", "angle", (0, 0), (0.2, 150), (0.5, 80), (1, 0)).face("evil")),
        **helper_clips(), **garden_clips(),
    }
    return made | reactions() | in_each_mood("daiji") | dict(
        wash=hand(hand(standing("qb", 1.6), "y", (22, 58), (30, 68), 2), "z", (64, 68), (58, 58), 2).hold(lian=-4),
        sit_front=seated_front(), sit_front_talk=Mood("sit_front", "talking", "qb_biaoqing"),
        sit_front_asleep=seated_front().sway("lian", -12, 2).face("asleep"),
        sit_front_worried=Mood("sit_front", "worried", "qb_biaoqing"), sit_front_happy=Mood("sit_front", "happy", "qb_biaoqing"),
        idle="daiji", idle2="daiji2", walk="zoulu", run="paobu", talk="shuohua", sit="zuozhe", sit_talk="zuo_shuohua", think="sikao",
        cheer="kaixin", rage="shengqi",
        tremble="haipa", sleep=lying(), lie_dead="siwang")


def shambling():
    return {"zoulu": arms(striding("qb", 200, 0.8), (74, 8), (88, 4), 5).sway("lian", -9, 5), "walk": "zoulu"}


def floating():
    """For those without legs."""
    adrift = lambda length, lean: standing("qb", length).sway("gen", 14, 8, prop="y").hold(gen=-lean).sway("qun", -lean, 6, 0.2)
    return {"daiji": adrift(2.4, 0), "zoulu": adrift(1.2, 8).sway("y_dabi", -30, 8).sway("z_dabi", 30, 8), "idle": "daiji", "walk": "zoulu"}


GAITS = dict(shambling=shambling(), floating=floating())  # clips that take the place of the common ones
STANCES = dict(  # how somebody stands: the angles of bones
    akimbo=dict(y_dabi=-46, y_xiaobi=88, z_dabi=48, z_xiaobi=-90, lian=3),
    demure=dict(y_dabi=-18, y_xiaobi=66, z_dabi=20, z_xiaobi=-30, lian=-3),
    stooped=dict(shenti=-9, lian=8, y_dabi=0, y_xiaobi=26, z_dabi=16, z_xiaobi=20),
    lofty=dict(shenti=3, lian=6, y_dabi=-16, y_xiaobi=108, z_dabi=14, z_xiaobi=-4),
    jaunty=dict(y_dabi=-46, y_xiaobi=88, shenti=2, lian=-5))


def manner(look, build):
    """The clips that somebody has of their own."""
    made = dict(GAITS.get(look.get("gait"), {}))
    belly = max(build.outline[2] - build.shoulders, 0) * 40
    if "daiji" not in made and ("stance" in look or belly > 8):
        made["daiji"] = standing("qb")
        for bone, angle in STANCES.get(look.get("stance"), dict(y_dabi=-7 - belly, z_dabi=8 + belly)).items():
            made["daiji"].sway(bone, angle, 1.2, 0.1, 2)
    return made | dict(idle="daiji") | in_each_mood("daiji") if "daiji" in made else made


SEAT, SADDLE, NECK = 60, 102, (-107, 24)  # how high the common figure sits, and where its neck is when it lies
ON_FURNITURE = {  # the point that furniture expects at its place, and the hotel's clips in which it does
    (0, SEAT): "zuozhe chifan heshui kanshu kanshu_muma kanshu_youxiji sangna sangna2 "
               "xizao xizao2 shafa_chi shafa_he shafa_qiu shafa_maozi shafa_wanou "
               "guoshanche haiyang_diaoyu haiyang_puke haiyang_chuipaopao haiyang_diancai",
    (0, SADDLE): "donggandanche_kuaile donggandanche_jiannan",
    NECK: "shuijiao tou spa spa2",
}


def fitting_furniture(build):
    """Furniture is made for the common size: a child climbs on to the seat and up to the pillow."""
    if build.size == 1:
        return {}
    return {name: dict(like=name, bones=[f"root.{axis} 0:{far * (1 - build.size):.3g}" for axis, far in zip("xy", point) if far])
            for point, names in ON_FURNITURE.items() for name in names.split()}


def helper_clips():
    """What only the second avatar of a case does."""
    leap = (Clip("qb", 0.7).keys("gen", "y", (0, 0), (0.15, -6), (0.5, 70), (0.85, -6), (1, 0))
            .keys("z_datui", "angle", (0, 30), (0.5, 60), (1, 10))
            .keys("z_xiaotui", "angle", (0, -50), (0.5, -80), (1, -10)).keys("y_datui", "angle", (0, 20), (0.5, -20), (1, 4))
            .keys("y_xiaotui", "angle", (0, -50), (0.5, -50), (1, -6))
            .keys("z_dabi", "angle", (0, -30), (0.5, 130), (1, 10)).keys("y_dabi", "angle", (0, -40), (0.5, -130), (1, 0)).face("happy"))
    duck = resting(crouching())
    return {"paobu": running(0.5), "tiao": leap, "dunxia": duck, "dunxia2": duck}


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
    made["zhengmian_tiaowu"] = (front.sway("z_dabi", 84, 34).sway("y_dabi", -84, 34).sway("z_xiaobi", 34, 10).sway("y_xiaobi", -34, 10)
                                .sway("z_datui", 4, 6).sway("y_datui", -4, 6))
    made["zhengce_zuo_idle"] = resting(seated(draped=False))
    made["zhengce_zuo_shuohua"] = talking(seated(1.8, draped=False))
    return made | helper_clips() | reactions() | dict(idle=standing("qb"), talk=talking(standing("qb", 1.8))) | in_each_mood("idle")
