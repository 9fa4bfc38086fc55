"""The detective's wardrobe: what can be worn, and the tables by which the dressing room and the previews find and place
every picture. The pictures are the parts of people.py.

An item is a line in ITEMS: its name, who can wear it, how it is come by, and what it adds to a figure's look.
"""
import json
import math

import clips
import figures
import people
import rig

OUT = people.OUT.parents[1] / "SkinResources"
SHOP_PARTS = ["lian", "toufa", "biaoqing", "shenti", "tun", "xiezi", "skin_color", "suit"]
UNIT_PARTS = dict(lian=0, toufa=1, biaoqing=2, shenti=3, tun=4, z_dabi=6, y_dabi=7, z_xiaobi=8, y_xiaobi=9, z_datui=10, y_datui=11,
                  z_xiaotui=12, y_xiaotui=13, z_jiao=14, y_jiao=15, z_shou=16, y_shou=17)
VIEW_NUMBERS = dict(zm=0, qb=1, qc=2, bm=3, bc=4)
BODY = ["shenti", "tun", *(f"{side}_{part}" for side in "zy" for part in ("dabi", "xiaobi", "datui", "xiaotui", "jiao", "shou"))]
MAN, WOMAN, BOTH = "m", "w", "mw"


def coins(n):
    return dict(costType=2, costValue=n)


def diamonds(n):
    return dict(costType=1, costValue=n)


DEFAULT, UNDERWEAR, SIGN, FREE, PAID, MEMBER = (dict([(field, True)]) for field in ("isDefault", "isUnderwear", "isSign", "isFree", "isPayPackage", "isSuit"))


def battle_pass(level):
    return dict(isPass=True, passLv=level)


def clothes(prefix, *items):
    """items: (number, who, how, look)"""
    return [(f"{prefix}_{number:02}", who, how, look) for number, who, how, look in items]


ITEMS = {
    "lian": clothes("lian", (1, BOTH, DEFAULT, dict(head="head")), (2, BOTH, {}, dict(head="head2")), (3, BOTH, {}, dict(head="head3")))
    + [("lian_zombie", BOTH, MEMBER, dict(head="undead"))],
    "biaoqing": clothes("biaoqing", (1, BOTH, DEFAULT, dict(face="plain")), (2, BOTH, {}, dict(face="happy")), (3, BOTH, {}, dict(face="surprised")),
                        (4, BOTH, {}, dict(face="angry")), (5, BOTH, {}, dict(face="worried"))),
    "toufa": clothes("toufa", (1, MAN, DEFAULT, dict(hair="short_black")), (2, MAN, coins(200), dict(hair="parted_black")), (3, MAN, coins(300), dict(hair="spiky_blond")),
                     (4, BOTH, coins(400), dict(hair="curly_red")), (5, MAN, diamonds(60), dict(hair="buzz_black")), (6, WOMAN, DEFAULT, dict(hair="bob_brown")),
                     (7, WOMAN, coins(200), dict(hair="ponytail_black")), (8, WOMAN, coins(300), dict(hair="long_blond")), (9, WOMAN, coins(400), dict(hair="pigtails_red")),
                     (10, WOMAN, diamonds(60), dict(hair="wavy_pink")), (11, MAN, diamonds(120), dict(hair="short_brown", hat="hat_fedora_brown")),
                     (12, WOMAN, diamonds(120), dict(hair="bob_brown", hat="hat_fedora_red")), (13, BOTH, SIGN, dict(hair="short_brown", hat="hat_cap_blue")),
                     (14, BOTH, battle_pass(10), dict(hair="mohawk_pink")), (15, BOTH, diamonds(90), dict(hair="bun_grey"))),
    "shenti": clothes("shangyi", (0, BOTH, UNDERWEAR, dict(top="top_tshirt_white", sleeve="short_white")), (1, MAN, DEFAULT, dict(top="top_shirt_blue", sleeve="blue")),
                      (2, WOMAN, DEFAULT, dict(top="top_blouse_teal", sleeve="teal")), (3, BOTH, FREE, dict(top="top_stripes_red", sleeve="short_red")),
                      (4, BOTH, coins(500), dict(top="top_hoodie_yellow", sleeve="yellow")), (5, BOTH, coins(800), dict(top="top_sweater_green", sleeve="green")),
                      (6, WOMAN, {**PAID, **MEMBER}, dict(top="top_dress_violet", sleeve="short_violet")), (7, BOTH, diamonds(80), dict(top="top_waistcoat_red", sleeve="white")),
                      (8, BOTH, MEMBER, dict(top="top_trench_brown", sleeve="brown", hips="hips_coat_brown")), (9, BOTH, battle_pass(20), dict(top="top_police_blue", sleeve="blue")),
                      (10, BOTH, SIGN, dict(top="top_suit_navy", sleeve="navy"))),
    "tun": clothes("xiabanshen", (0, BOTH, UNDERWEAR, dict(legs="shorts_white", hips="hips_trousers_white")), (1, MAN, DEFAULT, dict(legs="navy", hips="hips_trousers_navy")),
                   (2, WOMAN, DEFAULT, dict(hips="hips_skirt_navy")), (3, BOTH, coins(400), dict(legs="brown", hips="hips_trousers_brown")),
                   (4, BOTH, coins(500), dict(legs="shorts_blue", hips="hips_trousers_blue")), (5, WOMAN, diamonds(60), dict(hips="hips_skirt_red")),
                   (6, WOMAN, {**PAID, **MEMBER}, dict(hips="hips_gown_violet")), (7, BOTH, MEMBER, dict(legs="navy", hips="hips_trousers_navy")),
                   (8, BOTH, SIGN, dict(legs="black", hips="hips_trousers_black"))),
    "xiezi": clothes("xiezi", (1, BOTH, DEFAULT, dict(shoe="shoe_black")), (2, BOTH, coins(200), dict(shoe="shoe_red")), (3, BOTH, coins(300), dict(shoe="boot_brown")),
                     (4, BOTH, diamonds(40), dict(shoe="shoe_white")), (6, WOMAN, {**PAID, **MEMBER}, dict(shoe="boot_violet"))),
}
SUITS = [("taozhuang_01", BOTH, diamonds(200), ["shangyi_08", "xiabanshen_07"]), ("taozhuang_06", WOMAN, PAID, ["shangyi_06", "xiabanshen_06", "xiezi_06"])]
SKIN_COLOURS = ["rosy", "light", "tan", "brown", "dark", "deep", "olive"]
DRAWN_BY = dict(lian=["lian"], biaoqing=["biaoqing", "q1_biaoqing"], toufa=["toufa", "q1_toufa", "h1_toufa"], shenti=["shenti2", "dabi2", "xiaobi2", "h1_tun"],
                tun=["tun2", "q1_tun", "datui2", "xiaotui2"], xiezi=["jiao2"])


def unit_of(part):
    """A slot's part as units name it, and the layer: z_dabi2 is z_dabi on layer 0, h1_tun is tun on -1."""
    layer = 1 if "q1_" in part else -1 if "h1_" in part else 0
    return part.replace("q1_", "").replace("h1_", "").rstrip("2"), layer


def is_drawn_by(shop_part, part):
    return (part[2:] if part[:2] in ("z_", "y_") else part) in DRAWN_BY[shop_part]


def shown(shop_part, look, who, view):
    """What an item shows in a view, as figures.dress tells it."""
    return [each for each in figures.dress(view, dict(look, skin="rosy", lashes=who == WOMAN)) if is_drawn_by(shop_part, each[0])]


def pictures(shop_part, look, who):
    """What an item shows: unit part -> its pictures, view by view."""
    units = {}
    for view, number in VIEW_NUMBERS.items():
        for part, picture, _, shift, _ in shown(shop_part, look, who, view):
            figures.attachment(picture, None, shift)  # notes that it is needed
            unit, layer = unit_of(part)
            units.setdefault(unit, []).append(dict(view=number, texture=picture, layer=layer))
    return units


def catalogue(who):
    items, units = [], []
    for part, choices in ITEMS.items():
        for name, wearers, how, look in choices:
            if who not in wearers:
                continue
            drawn = pictures(part, look, who)
            units += [dict(id=f"{name}_{unit}", part=UNIT_PARTS[unit], slots=slots) for unit, slots in drawn.items()]
            items.append(dict(skinName=name, part=SHOP_PARTS.index(part), units=[f"{name}_{unit}" for unit in drawn], **how))
    for name, wearers, how, members in SUITS:
        if who in wearers:
            items.append(dict(skinName=name, part=SHOP_PARTS.index("suit"), suitSkinNames=members, **how))
    for i, name in enumerate(SKIN_COLOURS):
        colour = dict(color=figures.SKINS[name], storeColor=figures.SKINS[name])
        items.append(dict(skinName=f"skin_color_{i + 1:02}", part=SHOP_PARTS.index("skin_color"), **colour, **(DEFAULT if i == 1 else {}), **(dict(isBlack=True) if i > 3 else {})))
    return items, units


# --- where the pictures of a preview lie: its origin is between the feet ---

POSES = {  # angles of left and right upper arm and forearm, and of the whole figure
    "1": (8, -8, 4, -4, 0), "2": (150, -8, 20, -4, 0), "3": (150, -150, 20, -20, 0), "4": (40, -40, -110, 110, 0), "5": (96, -96, 0, 0, 8), "6": (20, -160, 100, -10, -6),
}


def layout(view, pose):
    left, right, left_low, right_low, turn = pose
    angles = dict(z_dabi=left, y_dabi=right, z_xiaobi=left_low, y_xiaobi=right_low)
    places = {"root": (0, 0, 0)}
    for bone in rig.VIEWS[view].bones():
        px, py, angle = places[bone["parent"]]
        x, y = bone["at"]
        turned = math.radians(angle)
        places[bone["name"]] = (px + x * math.cos(turned) - y * math.sin(turned), py + x * math.sin(turned) + y * math.cos(turned),
                                angle + angles.get(bone["name"][3:], 0))
    keys = {}
    for part in rig.VIEWS[view].order:
        if part.endswith(("wu", "huzi", "yanjing")) or part in ("h1_shenti", "q1_biaoqing"):
            continue
        x, y, angle = places[f"{view}_{rig.bone_of(part)}"]
        plain = part.rstrip("2")
        key = f"{view}_{plain}" if plain in ("lian", "biaoqing") or "1_" in plain else f"{view}_{plain}2"
        if part == "toufa":
            key = "zm_q1_toufa" if view == "zm" else f"{view}_toufa"
        keys[key] = dict(x=round(x, 1), y=round(y, 1), anglesZ=round(angle, 1))
    return dict(containerZ=turn, view=VIEW_NUMBERS[view], pos=keys)


def draw_order(view):
    """Unit part -> layer ("b" is the bare body) -> index; the lowest lies in front."""
    order = {}
    for index, part in enumerate(reversed(rig.VIEWS[view].order)):
        unit, layer = unit_of(part)
        if unit in UNIT_PARTS:
            bare = unit in BODY and not part.endswith("2") and layer == 0
            order.setdefault(UNIT_PARTS[unit], {})["b" if bare else str(layer)] = index
    return [dict(part=part, info=info) for part, info in order.items()]


# --- the figure of the dressing room: one skin for each item ---

SKIN_FOLDERS = dict(lian="lianxing", toufa="toufa", biaoqing="biaoqing", shenti="shangyi", tun="xiabanshen", xiezi="xiezi")
BARE_KEYS = {f"zm_{part}": f"zm_{part}2" for part in BODY if part.endswith(("shenti", "tun", "datui", "xiaotui"))}


def poses():
    """What the figure does while it is looked at."""
    wave = clips.standing("zm", 1.6).face("happy").hold(z_dabi=150).sway("z_xiaobi", 20, 24, 0, 2)
    proud = clips.standing("zm", 2.4).hold(z_dabi=40, y_dabi=-40, z_xiaobi=-104, y_xiaobi=104)
    return dict(daiji=clips.standing("zm"), zhaoshou=wave, chayao=proud, tiaowu=clips.walker_clips()["zhengmian_tiaowu"])


def store_figure(who):
    def worn(parts):
        return [dict(slot=f"zm_{part}", key=BARE_KEYS.get(f"zm_{part}", f"zm_{part}"), attachment=figures.attachment(*how)) for part, *how in parts]

    body = [each for each in figures.dress("zm", dict(skin="rosy")) if each[0] in BODY]
    data = figures.skeleton(["zm"], poses(), [{**entry, "attachment": {**entry["attachment"], "color": (1, 1, 1)}} for entry in worn(body)] + figures.moods(["zm"]))
    for slot in data["slots"]:
        if "attachment" in slot:
            slot["attachment"] = BARE_KEYS.get(slot["name"], slot["name"])
    for part, choices in ITEMS.items():
        for name, wearers, _, look in choices:
            if who in wearers:
                data["skins"].append(dict(name=f"{SKIN_FOLDERS[part]}/{name}", entries=worn(shown(part, look, who, "zm"))))
    return data


def bare_body(view):
    """The body's own pictures, by the names under which previews ask for them: zm_shenti ..."""
    for part, picture, _, _, mirrored in figures.dress(view, dict(skin="rosy")):
        if part in BODY:
            size, joint, body, _ = people.DRAWN[picture]
            people.DRAWN[f"{view}_{part}"] = size, joint, f'<g transform="translate({size[0]} 0) scale(-1 1)">{body}</g>' if mirrored else body, None
            figures.WORN[f"{view}_{part}"] = set()


def save(name, data):
    path = OUT / f"Config/{name}.json"
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(figures.text(data) + "\n")


def save_all():
    for view in ("zm", "bc"):
        bare_body(view)
    front, back = POSES["1"], tuple(-angle for angle in POSES["1"])
    for gender, who in (("Man", MAN), ("Woman", WOMAN)):
        items, units = catalogue(who)
        save(gender + "CloakData", items)
        save(gender + "AllSkinPartsConfig", units)
        save(gender + "ImagezmConfig", dict(zm=layout("zm", front)))
        save(gender + "ImagebcConfig", dict(bc=layout("bc", back)))
        save(gender + "ImageTravelConfig", {number: layout("zm", pose) for number, pose in POSES.items()})
    figures.save("nanluomo_SkeletonData", dict(like="people/detective"), OUT / "Spine/Level")
    figures.save("nvluomo_SkeletonData", dict(like="people/detective_woman"), OUT / "Spine/Level")
    figures.save("nanmo_SkeletonData", store_figure(MAN), OUT / "Spine/Store")
    figures.save("nvmo_SkeletonData", store_figure(WOMAN), OUT / "Spine/Store")
    (OUT / "Spine/labels.txt").write_text("Spine_Detective_Level: Level/*\n")
    save("SkinUnitIndex", [dict(postureKeys=["zm", *POSES], info=draw_order("zm")), dict(postureKeys=["bc"], info=draw_order("bc"))])
