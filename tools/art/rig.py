"""The bones of a figure, side by side for each view, and the order in which its parts lie on each other.

A figure faces right and stands on the ground at its origin. Names of parts: z_ left, y_ right; dabi upper arm, xiaobi
forearm, shou hand, datui thigh, xiaotui shank, jiao foot, shenti body, tun hips, lian face, biaoqing expression, toufa
hair, huzi beard, yanjing glasses, wu what a hand holds; q1 lies in front of, h1 behind the plain layer.
"""
HIP, BACK, UPPER_ARM, FOREARM, THIGH, SHANK = 107, 98, 40, 36, 45, 41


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
HEAD = ["lian", "huzi", "biaoqing", "q1_biaoqing", "toufa", "yanjing", "q1_toufa"]
VIEWS = {
    "zm": View("zm", dict(z=32, y=-32), dict(z=13, y=-13),
               ["h1_shenti", "h1_toufa", *leg("z"), *leg("y"), *TRUNK, *arm("z"), *arm("y"), *HEAD]),
    "qb": View("qb", dict(z=27, y=-29), dict(z=12, y=-12),
               ["h1_shenti", "h1_toufa", *arm("z"), *leg("z"), *leg("y"), *TRUNK, *HEAD, *arm("y")]),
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
