"""Makes of outfits.py all that the game reads in content/SkinResources: the catalogues, the tables by which still figures
find and place every picture, and the skeletons. The front view is drawn a second time, large, into content/art/wardrobe.
"""
import math

import clips
import figures
import outfits
import people
import rig

OUT = people.OUT.parents[1] / "SkinResources"
CLOSE_UP = 3
SHOP_PARTS = ["lian", "toufa", "biaoqing", "shenti", "tun", "xiezi", "skin_color", "suit"]
UNIT_PARTS = dict(lian=0, toufa=1, biaoqing=2, shenti=3, tun=4, z_dabi=6, y_dabi=7, z_xiaobi=8, y_xiaobi=9, z_datui=10, y_datui=11,
                  z_xiaotui=12, y_xiaotui=13, z_jiao=14, y_jiao=15, z_shou=16, y_shou=17)
VIEW_NUMBERS = dict(zm=0, qb=1, qc=2, bm=3, bc=4)
BODY = ["shenti", "tun", *(f"{side}_{part}" for side in "zy" for part in ("dabi", "xiaobi", "datui", "xiaotui", "jiao", "shou"))]
SKIN_FOLDERS = dict(lian="lianxing", toufa="toufa", biaoqing="biaoqing", shenti="shangyi", tun="xiabanshen", xiezi="xiezi")
DRAWN_BY = dict(lian=["lian"], toufa=["toufa", "q1_toufa", "h1_toufa"], shenti=["shenti2", "dabi2", "xiaobi2", "h1_tun"],
                tun=["tun2", "q1_tun", "datui2", "xiaotui2"], xiezi=["jiao2"])
LARGE = {}  # the close-up pictures, and the palettes that each is needed in


# --- the catalogue ---

def items_of(wardrobe):
    """(name, part, how it is come by, look) of everything but suits and skin colours."""
    for part, folder in SKIN_FOLDERS.items():
        for number, (how, look) in enumerate(wardrobe[part], 1):
            yield f"{'lian' if part == 'lian' else folder}_{number:03}", part, how, look
    yield "lian_zombie", "lian", dict(isSuit=True), dict(head="undead")
    for number, (how, *looks) in enumerate(wardrobe["suit"], 1):
        flags = {flag: value for flag, value in how.items() if flag in ("isSign", "isPayPackage", "isPass", "passLv")}
        for name, part, look in members_of(number, looks):
            yield name, part, dict(flags, isSuit=True), look


def members_of(number, looks):
    return [(f"{SKIN_FOLDERS[part]}_{number:02}", part, look) for part, look in zip(("shenti", "tun", "xiezi"), looks) if look]


def shown(shop_part, look, view):
    """What an item shows in a view: (part, picture)."""
    if shop_part != "biaoqing":
        drawn = figures.dress(view, dict(look, skin="rosy"))
        return [(part, picture) for part, picture, *_ in drawn if part.removeprefix("z_").removeprefix("y_") in DRAWN_BY[shop_part]]
    side = figures.SIDES[view]
    if view in ("bm", "bc"):
        return []
    return [("biaoqing", f"face_{side}_{look['face']}")] + [("q1_biaoqing", f"touch_{side}_{look['touch']}")] * bool(look["touch"])


def unit_of(part):
    """A slot's part as units name it, and the layer: z_dabi2 is z_dabi on layer 0, h1_tun is tun on -1."""
    layer = 1 if "q1_" in part else -1 if "h1_" in part else 0
    return part.replace("q1_", "").replace("h1_", "").rstrip("2"), layer


def units_of(shop_part, look):
    """Unit part -> its pictures, view by view."""
    units = {}
    for view, number in VIEW_NUMBERS.items():
        for part, picture in shown(shop_part, look, view):
            figures.note(figures.WORN, picture)
            unit, layer = unit_of(part)
            units.setdefault(unit, []).append(dict(view=number, texture=picture, layer=layer))
    return units


def fitted(part, look=None):
    """What brings a part to the middle of a cell: how large it may be there, and how high it is on the figure."""
    scale, height = dict(lian=(1.75, 250), biaoqing=(1.75, 250), toufa=(1.36, 258), shenti=(1.85, 156), tun=(1.7, 64), xiezi=(3, 14),
                         suit=(1.04, 102))[part]
    if part == "tun" and ("shorts" in (look.get("legs") or "") or "tutu" in look["hips"]):
        height = 88
    return {field: dict(scale=round(scale * share, 2), x=0, y=round(-height * scale * share)) for field, share
            in (("shopAdjust", 1), ("buyAdjust", 0.66))}


def catalogue(wardrobe):
    items, units = [], []
    for name, part, how, look in items_of(wardrobe):
        drawn = units_of(part, look)
        units += [dict(id=f"{name}_{unit}", part=UNIT_PARTS[unit], slots=slots) for unit, slots in drawn.items()]
        items.append(dict(skinName=name, part=SHOP_PARTS.index(part), units=[f"{name}_{unit}" for unit in drawn], **how,
                          **fitted(part, look)))
    for number, (how, *looks) in enumerate(wardrobe["suit"], 1):
        members = [name for name, _, _ in members_of(number, looks)]
        items.append(dict(skinName=f"taozhuang_{number:03}", part=SHOP_PARTS.index("suit"), suitSkinNames=members, **how, **fitted("suit")))
    for number, name in enumerate(outfits.SKIN_COLOURS, 1):
        colour = figures.SKINS[name]
        items.append(dict(skinName=f"skinColor_{number:03}", part=SHOP_PARTS.index("skin_color"), color=colour, storeColor=colour,
                          isDefault=number == 1, isBlack=number > 5))
    return items, units


# The skins of earlier versions, which players are paid back for.
OLD_SKINS = [dict(ID=10001, costType=0, isDefault=True), dict(ID=10002, costType=3, costValue=5000),
             dict(ID=10003, costType=1, costValue=50), dict(ID=10004, costType=2)]


# --- where the pictures of a still figure lie: its origin is between the feet ---

def layout(view, pose):
    places = {"root": (0, 0, 0)}
    for bone in rig.VIEWS[view].bones():
        px, py, angle = places[bone["parent"]]
        x, y = bone["at"]
        cos, sin = math.cos(math.radians(angle)), math.sin(math.radians(angle))
        places[bone["name"]] = px + x * cos - y * sin, py + x * sin + y * cos, angle + pose.get(bone["name"][3:], 0)
    ankle = rig.HIP - 3 - rig.THIGH - rig.SHANK
    rise = ankle - min(places[f"{view}_{side}_jiao"][1] for side in "zy") + pose.get("lift", 0)

    keys = {}
    for part in rig.VIEWS[view].order:
        if part.endswith(("wu", "huzi", "yanjing", "1_shenti", "1_biaoqing")):
            continue
        x, y, angle = places[f"{view}_{rig.bone_of(part)}"]
        plain = part.rstrip("2")
        key = f"{view}_{plain}" if plain in ("lian", "biaoqing") or "1_" in plain else f"{view}_{plain}2"
        if part in ("toufa", "q1_toufa"):
            key = "zm_q1_toufa" if view == "zm" else f"{view}_toufa"
            x += figures.HAIR_SHIFT.get(view, 0)
        keys[key] = dict(x=round(x, 1), y=round(y + rise, 1), anglesZ=round(angle, 1))
    return dict(containerZ=pose.get("turn", 0), view=VIEW_NUMBERS[view], pos=keys)


def draw_order(view):
    """Unit part -> layer ("b" is the bare body) -> index; the lowest lies in front."""
    order = {}
    for index, part in enumerate(reversed(rig.VIEWS[view].order)):
        unit, layer = unit_of(part)
        if unit in UNIT_PARTS:
            order.setdefault(UNIT_PARTS[unit], {})["b" if part in BODY else str(layer)] = index
    return [dict(part=part, info=info) for part, info in order.items()]


def bare_body(view, needed):
    """The body's own pictures, by the names under which still figures ask for them: zm_shenti ..."""
    for part, picture, _, _, mirrored in figures.dress(view, dict(skin="rosy")):
        if part in BODY:
            size, (x, y), body, _ = people.DRAWN[picture]
            if mirrored:
                x, body = size[0] - x, f'<g transform="translate({size[0]} 0) scale(-1 1)">{body}</g>'
            people.save(f"{view}_{part}", size, (x, y), body)
            figures.note(needed, f"{view}_{part}")


# --- skeletons ---

def level_figure(wardrobe):
    """Bare, and dressed by the game picture by picture."""
    views = list(rig.VIEWS)
    bare = figures.entries(views, dict(skin="light", eyes=wardrobe["eyes"])) + figures.moods(views, wardrobe["eyes"])
    return dict(like="people/walker", skins=[dict(name="default", entries=bare)])


def idles():
    """What the figure does while it is looked at."""
    wave = clips.standing("zm", 1.6).face("happy").hold(z_dabi=62).sway("z_xiaobi", 92, 18, 0, 2).sway("lian", 4, 2)
    proud = clips.standing("zm").hold(z_dabi=42, y_dabi=-42, z_xiaobi=-92, y_xiaobi=92)
    return dict(daiji=clips.standing("zm"), zhaoshou=wave, chayao=proud, tiaowu=clips.walker_clips()["zhengmian_tiaowu"])


BARE_KEYS = {f"zm_{part}": f"zm_{part}2" for part in BODY if part.endswith(("shenti", "tun", "datui", "xiaotui"))}


def close_up(part, picture, key=None):
    figures.note(LARGE, picture)
    (width, height), *_ = people.DRAWN[figures.plain_name(picture)]
    return dict(slot=f"zm_{part}", key=key or rig.key_of("zm", part),
                attachment=dict(picture="wardrobe/" + picture, size=(width / 2, height / 2)))


def store_figure(wardrobe):
    """The figure of the dressing room: one skin for each item."""
    body = [close_up(part, f"zm_{part}", BARE_KEYS.get(f"zm_{part}")) for part in BODY]
    moods = [close_up("biaoqing", people.face_name("front", wardrobe["eyes"], mood), mood) for mood in people.MOODS]
    data = figures.skeleton(["zm"], idles(), body + moods)
    for slot in data["slots"]:
        if slot["name"] in BARE_KEYS:
            slot["attachment"] = BARE_KEYS[slot["name"]]
    for name, part, _, look in items_of(wardrobe):
        entries = [close_up(*each) for each in shown(part, look, "zm")]
        if part == "biaoqing":
            entries.append(close_up("biaoqing", f"face_front_{look['face']}_blink", "asleep"))
        data["skins"].append(dict(name=f"{SKIN_FOLDERS[part]}/{name}", entries=entries))
    return data


def save(name, data):
    figures.write_json(OUT / f"Config/{name}.json", data)


def save_all():
    bare_body("zm", LARGE)
    bare_body("bc", figures.WORN)
    standing = dict(z_dabi=10, y_dabi=-10, z_xiaobi=4, y_xiaobi=-4, z_datui=3, y_datui=-3, z_jiao=-3, y_jiao=3)
    poses = {str(number): layout("zm", pose) for number, pose in enumerate(outfits.POSES)}
    for gender, prefix, wardrobe in (("Man", "nan", outfits.MAN), ("Woman", "nv", outfits.WOMAN)):
        items, units = catalogue(wardrobe)
        save(gender + "CloakData", [{key: value for key, value in item.items() if key not in ("isPass", "passLv")} for item in items])
        save(gender + "CloakDataPass", items)
        save(gender + "AllSkinPartsConfig", units)
        save(gender + "ImagezmConfig", dict(zm=layout("zm", standing)))
        save(gender + "ImagebcConfig", dict(bc=layout("bc", {bone: -angle for bone, angle in standing.items()})))
        save(gender + "ImageTravelConfig", poses)
        figures.save(prefix + "luomo_SkeletonData", level_figure(wardrobe), OUT / "Spine/Level")
        figures.save(prefix + "mo_SkeletonData", store_figure(wardrobe), OUT / "Spine/Store")
    save("SkinUnitIndex", [dict(postureKeys=["zm", *poses], info=draw_order("zm")), dict(postureKeys=["bc"], info=draw_order("bc"))])
    save("SkinData", OLD_SKINS)
    for name, palettes in LARGE.items():
        people.write(name, palettes, figures.ART / "wardrobe", CLOSE_UP)
