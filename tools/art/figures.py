"""Puts the parts of people.py together into figures that move, as content/people/*.skeleton.json, and into busts for
talks, as content/art/portrait/*.svg. A bust has no face: portrait/face_happy and its like lie over it.

person.skeleton.json holds the bones and all clips; each guest, waiter and suspect of CAST is a short file that only
says what it wears. Run make.py after changing anything here, and look at the result.
"""
import json
import pathlib
import re
from xml.etree import ElementTree

import people
from cast import CAST, WALKERS
from clips import CASE_VIEWS, GAITS, Clip, person_clips, standing, things, walker_clips
from rig import BACK, TRUNK, VIEWS, bone_of, key_of

OUT = pathlib.Path(__file__).parents[2] / "content/people"
SKINS = dict(rosy="#ffe0c4", light="#f9c99f", tan="#eab07f", brown="#cf8f60", dark="#a96f4b", deep="#85543b", yellow="#ffc83d",
             green="#a5cf7f", pale="#dfeaff")


def colour(text):
    return [round(int(text[i:i + 2], 16) / 255, 3) for i in (1, 3, 5)]


# --- clothes ---

SIDES = dict(zm="front", qb="quarter", qc="side", bm="back", bc="back_quarter")
HAIR_SHIFT = dict(bc=-4)  # hats go half as far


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
    turned = HAIR_SHIFT.get(view, 0)
    if not away:
        put("biaoqing", f"face_{side}_{look.get('face', 'plain')}")
        put("q1_biaoqing", "lashes_" + side if look.get("lashes") else None)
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
        else:
            put("yanjing", glasses, None, 15 if view == "qb" else 0)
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
        turned = HAIR_SHIFT.get(view, 0)
        for part in VIEWS[view].order:
            shift = turned / 2 if part == "q1_toufa" else turned if "toufa" in part else 0
            if not part.endswith("wu"):
                made.append(dict(slot=f"{view}_{part}", key=key_of(view, part), attachment=dict(at=(shift, 0)) if shift else {}))
    return made


def moods(views):
    return [dict(slot=f"{view}_biaoqing", key=mood, attachment=attachment(f"face_{SIDES[view]}_{mood}"))
            for view in views if view in ("zm", "qb", "qc") for mood in people.MOODS]


# --- files ---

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
                animations=animations(clips, views))


def animations(clips, views):
    return {name: clip.data(views) if isinstance(clip, Clip) else dict(like=clip) for name, clip in clips.items()}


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


# --- busts: as large as the parts are drawn, neck at the same place as in the figures ---

ART = people.OUT.parent
BUST, BUST_NECK = (360, 400), (180, 300)
SHOWN = ["h1_shenti", "h1_toufa", "z_dabi", "z_dabi2", "shenti", "shenti2", "q1_shenti", "lian", "huzi", "q1_biaoqing", "toufa", "yanjing", "q1_toufa", "y_dabi", "y_dabi2"]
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
        if part in parts and not parts[part][0].startswith(("glasses_sun", "eyepatch")):  # the face would lie on them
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
        data = dict(like="people/person", **build(worn), skins=[dict(name="default", entries=entries(["qb"], worn))])
        if "gait" in worn:
            data["animations"] = animations(GAITS[worn["gait"]], ["qb"])
        save(name, data)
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
