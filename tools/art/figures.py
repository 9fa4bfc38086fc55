"""Puts the parts of people.py together into figures that move, as content/people/*.skeleton.json, and into their portraits.

person.skeleton.json holds the bones and all clips; each guest, waiter and suspect of CAST is a short file that only
says what it wears. Run make.py after changing anything here, and look at the result.
"""
import json
import math
import pathlib
import re
from xml.etree import ElementTree

import builds
import people
from builds import BUILDS
from cast import CAST, WALKERS
from clips import CASE_VIEWS, STANCES, fitting_furniture, manner, person_clips, standing, things, walker_clips
from rig import BACK, TRUNK, VIEWS, bone_of, key_of

OUT = pathlib.Path(__file__).parents[2] / "content/people"
SKINS = dict(rosy="#ffe0c4", light="#f9c99f", olive="#e6bd8a", tan="#eab07f", brown="#cf8f60", dark="#b47a54", deep="#946043",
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
        if shoe and s != look.get("bare_foot"):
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
        put("biaoqing", people.face_name(side, look.get("eyes", "round"), look.get("face", "plain")))
        put("q1_biaoqing", "lashes_" + side if look.get("lashes") else None)
        if view == "qb" and look.get("nose"):
            put("q1_biaoqing", "nose_" + look["nose"], skin)
    if look.get("hair"):
        style, tone = look["hair"].split("_")
        seen = "side" if view == "qc" else "back" if away else "front"
        put("toufa", f"hair_{seen}_{style}_{tone}", None, turned)
        if seen == "front":
            put("h1_toufa", first(f"hair_under_{style}_{tone}"), None, turned)
    hat = look.get("hat")
    put("toufa" if hat and "scarf" in hat else "q1_toufa", hat, None, turned / 2)  # glasses sit on a headscarf, and under a brim
    if view in ("zm", "qb"):
        if view == "qb" and look.get("marks"):
            put("huzi", "marks_" + look["marks"])
        put("huzi", look.get("beard"), None, 0 if view != "qb" else 1 if "full" in look.get("beard", "") else 15)
        glasses = look.get("glasses")
        if view == "qb" and glasses and glasses + "_quarter" in people.DRAWN:
            put("yanjing", glasses + "_quarter")
        else:
            put("yanjing", glasses, None, 15 if view == "qb" else 0)
    return shown


def build_of(look):
    return BUILDS[look.get("build", "common")]


def fitted(part, picture, look):
    """A picture as it is on somebody of that build, and how much wider it is drawn."""
    plain, build = plain_name(picture), build_of(look)
    if part in TRUNK:
        return builds.fitted(plain, look.get("build", "common")) + picture[len(plain):], 1
    limbs = dict(dabi=build.arms, xiaobi=build.arms, shou=max(build.arms, 1), datui=build.legs, xiaotui=build.legs, pifeng=build.shoulders)
    return picture, limbs.get(bone_of(part).split("_")[-1], 1)


WORN = {}  # the palettes that each picture is needed in
NEAR = {}  # the same for those that are seen from close by, and drawn twice as fine


def note(needed, picture):
    plain = plain_name(picture)
    needed.setdefault(plain, set()).update({picture[len(plain) + 1:]} - {""})


def attachment(picture, tint=None, shift=0, mirrored=False, width=1):
    note(WORN, picture)
    made = dict(picture="people/" + picture)
    if shift:
        made["at"] = (shift, 0)
    if mirrored or width != 1:
        made["scale"] = (-width if mirrored else width, 1)
    if tint:
        made["color"] = tint
    return made


def entry(view, part, key, look, picture, *how):
    picture, width = fitted(part, picture, look)
    made = dict(slot=f"{view}_{part}", key=key, attachment=attachment(picture, *how, width=width))
    if key == made["slot"]:
        del made["key"]
    return made


def entries(views, look):
    return [entry(view, part, key_of(view, part), look, *how) for view in views for part, *how in dress(view, look)]


def sitting(look):
    """What takes the place of skirts and shoes while somebody sits: "seated" is seen from the side, "front" from in front."""
    _, kind, cloth = look.get("hips", "hips_none_").split("_")
    made = []
    if kind in ("skirt", "gown", "coat"):
        made.append(("h1_tun" if kind == "coat" else "q1_tun", "seated", f"seated_{kind}_{cloth}"))
    if kind in ("ghost", "tail"):
        made += [("q1_tun", key, look["hips"]) for key in ("seated", "front")]
    elif cloth:
        made.append(("q1_tun", "front", f"lap_{'skirt' if kind == 'coat' else kind}_{cloth}"))
    made += [(part, "front", *how) for part, *how in dress("zm", look) if "jiao" in part]
    made = [entry("qb", part, key, look, *how) for part, key, *how in made]
    if kind in ("ghost", "tail"):
        made[0]["attachment"]["angle"] = 74  # forward as legs are, or it would hang through the bottom of a tub
    return made


def without_hat(look):
    """Capes come off too. Ears and horns stay, and so does what somebody wears in the place of hair."""
    stays = not look["hair"] or not look.get("hat", "").startswith(("hat_", "headphones"))
    return dict(look, cape=None, hat=look.get("hat") if stays else None)


def in_towel(look):
    """Those who keep their heads covered get a robe; those without legs bathe as they are."""
    if look.get("gait") == "floating":
        return without_hat(look)
    wrap = dict(top="top_towel_white", sleeve=None) if look["hair"] else dict(top="top_robe_white", sleeve="white")
    return dict(without_hat(look), **wrap, hips="hips_skirt_white", legs=None, shoe=None, over=None)


def for_sports(look):
    """In the colour of their own top; long where the head stays covered."""
    if look.get("gait") == "floating":
        return without_hat(look)
    cloth, short = look["top"].rsplit("_", 1)[1], bool(look["hair"])
    return dict(without_hat(look), top="top_tshirt_" + cloth, sleeve="short_" * short + cloth, hips="hips_trousers_navy",
                legs="shorts_" * short + "navy", shoe="shoe_white", over=None)


def changed(name, look, other):
    """A skin with what differs in the other look; an empty attachment takes a thing off."""
    def by_place(look):
        return {(each["slot"], each.get("key")): each for each in entries(["qb"], look) + sitting(look)}

    before, after = by_place(look), by_place(other)
    made = [dict(each, attachment={}) for place, each in before.items() if place not in after]
    return dict(name=name, entries=made + [each for place, each in after.items() if each != before.get(place)])


def near(worn):
    """The skin "near": the same in finer pictures, for close-ups."""
    def finer(picture, **place):
        name = picture.split("/")[1]
        (w, h), *_ = people.DRAWN[plain_name(name)]
        note(NEAR, name)
        return {"picture": "near/" + name, "size": (w / 2, h / 2), **place}

    fine = [each for each in worn if each["slot"].split("_")[0] not in ("qc", "bm", "bc", "zm")
            and each["attachment"]["picture"].startswith(("people/", "animals/"))]
    return dict(name="near", entries=[dict(each, attachment=finer(**each["attachment"])) for each in fine])


def skins(worn):
    return [dict(name="default", entries=worn), near(worn)]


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


def moods(views, eyes="round"):
    return [dict(slot=f"{view}_biaoqing", key=mood, attachment=attachment(people.face_name(SIDES[view], eyes, mood)))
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
    return {name: dict(like=clip) if isinstance(clip, str) else clip.data(views) for name, clip in clips.items()}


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


def write_json(file, data):
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(f"// Written by tools/art/make.py.\n{text(data)}\n")


def read_json(file):
    return json.loads(file.read_text().partition("\n")[2])


def save(name, data, folder=OUT):
    write_json(folder / f"{name}.skeleton.json", data)


# --- portraits: as large as the parts are drawn, and every face at the same place ---

ART = people.OUT.parent
BUST, BUST_NECK = (360, 400), (180, 300)
PALETTES = {(family.get("name"), palette.get("name")): palette.attrib
            for family in ElementTree.parse(ART / "palettes.xml").iter("family") for palette in family}


# Who shows them in a chat, where a face is a picture.
CHAT_MOODS = dict(witch=("happy", "worried"), helper=("happy", "surprised", "worried"), stranger=("happy", "surprised"))


def placed(picture, label):
    """A part's drawing with its joint at the origin. The label keeps its ids apart from those of other parts."""
    plain = plain_name(picture)
    _, joint, body, family = people.DRAWN[plain]
    if family:
        body = re.sub(r"\$(\w+)", lambda word: PALETTES[family, picture[len(plain) + 1:]][word[1]], body)
    body = re.sub(r'(id="|url\(#)(g|root)\b', rf"\g<1>\g<2>-{label}", body)
    return f'<g transform="translate({-joint[0]:g} {-joint[1]:g})">{body}</g>'


def save_portrait(name, address, rig, own, head, moved=(), lean=0, **instead):
    """portrait/NAME is a figure, the one at `address` with its face where a portrait has it, and a picture of that at rest.
    rig and own: the data of the figure that it is like, and its own. head: the name of its bone. lean: the angle of the torso.
    moved and instead: bones and other data in which the portrait's figure differs; they leave the head where it is."""
    bones = {bone["name"]: bone for bone in rig["bones"] + own.get("bones", [])}

    def place(name):
        """x, y and scale; at rest no bone is turned."""
        bone = bones[name]
        x, y, wide, high = place(bone["parent"]) if "parent" in bone else (0, 0, 1, 1)
        (dx, dy), (sx, sy) = bone.get("at", (0, 0)), (1, 1) if name.endswith("_gen") else bone.get("scale", (1, 1))
        return x + dx * wide, y + dy * high, wide * sx, high * sy

    neck_x, neck_y, *head_scale = place(head)
    zoom = 2 / max(head_scale)
    top = rig["bones"][0]["name"]
    leaning_x = neck_x - (neck_y - place(bones[head]["parent"])[1]) * math.sin(math.radians(lean))
    root = dict(name=top, at=(round(-leaning_x * zoom), round(BUST[1] - BUST_NECK[1] - neck_y * zoom)),
                scale=[round(zoom * each, 3) for each in place(top)[2:]])
    save(name, dict(like=address, width=BUST[0], height=BUST[1], bones=[root, *moved], **instead), OUT.parent / "portrait")

    worn = {(each["slot"], each.get("key", each["slot"])): each["attachment"] for each in own["skins"][1]["entries"]}
    for mood in ("", *CHAT_MOODS.get(name, ())):
        save_bust(name + "_" + mood if mood else name, rig, worn, place, (neck_x, neck_y), zoom, mood)


def save_bust(name, rig, worn, place, neck, zoom, mood):
    """The picture of a portrait at rest. worn: what each slot shows; place: where its bone is."""
    neck_x, neck_y = neck
    drawn = []
    for number, slot in enumerate(rig["slots"]):
        label = f"{name}{number}"
        key = mood if mood and slot["name"].endswith("_biaoqing") and (slot["name"], mood) in worn else slot.get("attachment")
        if not (shown := worn.get((slot["name"], key))):
            continue
        x, y, wide, high = place(slot.get("bone", slot["name"]))
        (dx, dy), (sx, sy) = shown.get("at", (0, 0)), shown.get("scale", (1, 1))
        x, y = BUST_NECK[0] + (x + dx * wide - neck_x) * zoom, BUST_NECK[1] - (y + dy * high - neck_y) * zoom
        if y > BUST[1] + 30 and "shenti" not in slot["name"] and slot["name"] != "body":
            continue
        body = (f'<g transform="translate({x:.4g} {y:.4g}) scale({wide * sx * zoom / 2:.3g} {high * sy * zoom / 2:.3g}) '
                f'rotate({-shown.get("angle", 0)})">{placed(shown["picture"][len("near/"):], label)}</g>')
        if "color" in shown:
            red, green, blue = shown["color"]
            body = (f'<filter id="tint-{label}" color-interpolation-filters="sRGB">'
                    f'<feColorMatrix values="{red} 0 0 0 0 0 {green} 0 0 0 0 0 {blue} 0 0 0 0 0 1 0"/></filter>'
                    f'<g filter="url(#tint-{label})">{body}</g>')
        drawn.append(body)
    lines = "\n".join("  " + line.strip() for line in "\n".join(drawn).split("\n"))
    ((ART / f"portrait/{name}.svg")
     .write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{BUST[0]}" height="{BUST[1]}" '
                 f'data-pivot="0.5 0">\n  <!-- Written by tools/art/make.py. -->\n{lines}\n</svg>\n'))


PERSON = skeleton(["qb"], person_clips(), moods(["qb"]) + things("qb"))
# the hands in which furniture puts its own things: from the hat, by the doll, two dumbbells
PROPS = dict(maozi="y", wanou="y", yaling="y", yaling2="z")
PERSON["bones"] += [dict(name=prop, parent=f"qb_{side}_shou", at=(0, 0)) for prop, side in PROPS.items()]
HOTEL_GUESTS = re.findall(r'"aniName": "(.*?)"', (OUT.parent / "Hotel_Common/Config/VisitorDisplayData.json").read_text())


def save_all():
    save("person", PERSON)
    for name, look in CAST.items():
        build = build_of(look)
        worn = entries(["qb"], look) + sitting(look) + moods(["qb"], look.get("eyes", "round"))
        data = dict(like="people/person", **build.box(), bones=build.bones(), skins=skins(worn),
                    animations=animations(manner(look, build), ["qb"]))
        if "people/" + name in HOTEL_GUESTS:
            data["skins"] += [changed("hatless", look, without_hat(look)), changed("towel", look, in_towel(look)),
                              changed("sports", look, for_sports(look))]
            data["animations"] |= fitting_furniture(build)
        save(name, data)
        save_portrait(name, "people/" + name, PERSON, data, "qb_lian", lean=STANCES.get(look.get("stance"), {}).get("shenti", 0))

    views = list(VIEWS)
    held = [thing for view in views for thing in things(view) if thing["key"] in ("magnifier", "lens", "idea")]
    walker = skeleton(views, walker_clips(), bare(views) + moods(views) + held)
    save("walker", walker)
    for name, look in WALKERS.items():
        data = dict(like="people/walker", skins=skins(entries(views, look) + moods(views, look.get("eyes", "round"))))
        if name == "helper":  # has no magnifier
            data["animations"] = {clip + "_idle": standing(view).data(views) for clip, view in CASE_VIEWS.items()}
        save(name, data)
        save_portrait(name, "people/" + name, walker, data, "qb_lian")
