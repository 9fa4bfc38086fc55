"""What furniture does while a guest uses it, and who comes for an event: content/hotel/. Figures and animations have the
names that the hotel asks for."""

import figures
import haunted_rooms
import hotel_furniture
import hotel_rooms
import sea_furniture
import sea_rooms
import workshop

OUT = figures.OUT.parent / "hotel"
FURNITURE = OUT / "furniture"


def rising(animation, picture, places, size, height, length, sway=0):
    """places: (x, y, when it starts) of each piece; it grows, rises and fades, again and again."""
    names = [f"piece{i + 1}" for i in range(len(places))]
    moves, fades = [], []
    for i, (name, (_, _, start)) in enumerate(zip(names, places)):
        end, side = start + length, (-1) ** i
        moves += [f"{name}.y {start}:0 {end:g}:{height}", f"{name}.x {start}:0 {(start + end) / 2:g}:{side * sway} {end:g}:0",
                  f"{name}.scaleX {start}:-0.6 {end:g}:0.1", f"{name}.scaleY {start}:-0.6 {end:g}:0.1"]
        waits = f"0:0 {start}:0" if start else "0:0"
        fades.append(dict(slot=name, alpha=f"{waits} {start + length * 0.25:g}:0.95 {start + length * 0.6:g}:0.95 {end:g}:0"))
    pictures = picture if isinstance(picture, list) else [picture]
    return dict(width=240, height=height + size[1], bones=[dict(name=name, at=[x, y]) for name, (x, y, _) in zip(names, places)],
                slots=[dict(name=name, attachment=name) for name in names],
                skins=[dict(entries=[dict(slot=name, attachment=dict(picture=pictures[i % len(pictures)], size=size)) for i, name
                                     in enumerate(names)])],
                animations={animation: dict(duration=max(start for _, _, start in places) + length, bones=moves, slots=fades)})


BUBBLES = [(-70, 0, 0), (20, 8, 0.2), (66, 0, 0.35), (-30, 4, 0.55), (48, 10, 0.8), (-56, 6, 1.0), (0, 0, 1.2)]


def one_picture(picture, animations, at=(0, 0), **attachment):
    return dict(width=200, height=200, bones=[dict(name="it", at=list(at))], slots=[dict(name="it", attachment="it")],
                skins=[dict(entries=[dict(slot="it", attachment=dict(picture=picture, **attachment))])], animations=animations)


def curtain(suit):
    """Hangs from the middle of its rail, and gathers at its left end."""
    gathered = hotel_furniture.GATHERED - 1
    return one_picture(f"hotel_furniture/ft_{suit}_lianzi_cloth", at=(-hotel_furniture.CURTAIN_WIDTH // 2, -6), pivot=[0, 1],
                       animations=dict(
        lianzi1=dict(bones=[f"it.scaleX 0:{gathered} 0.6:0"]), lianzi2=dict(bones=[f"it.scaleX 0:0 0.6:{gathered}"]),
        lianzi1_duan=dict(like="lianzi1"), lianzi2_duan=dict(like="lianzi2")))


def blanket(suit):
    return one_picture(f"hotel_furniture/ft_{suit}_chuang_blanket", dict(gaibei=dict(bones=["it.scaleY 0:0 1.2:0.04 2.4:0"])))


def builders():
    """A hammer at work in a cloud of dust."""
    dust = rising("animation", "marks/puff", [(-50, -30, 0), (40, -40, 0.3), (0, -20, 0.6)], (90, 90), 70, 0.6, 20)
    dust["bones"].append(dict(name="hammer", at=[50, -20]))
    dust["slots"].append(dict(name="hammer", attachment="hammer"))
    dust["skins"][0]["entries"].append(dict(slot="hammer", attachment=dict(picture="icon:hammer", size=(120, 120), pivot=[0.85, 0.1])))
    dust["animations"]["animation"]["bones"].append("hammer.angle 0:-30 0.2:25 0.6:-30 0.8:25 1.2:-30")
    dust["animations"]["chuxian"] = dict(like="animation", duration=0.4, bones=["hammer.scaleX 0:-1 0.4:0", "hammer.scaleY 0:-1 0.4:0"])
    return dust


def finger():
    return one_picture("ui/hand",
                       dict(dianji=dict(bones=["it.scaleX 0:0 0.3:-0.2", "it.scaleY 0:0 0.3:-0.2"]),
                            songkai=dict(bones=["it.scaleX 0:-0.2 0.4:0", "it.scaleY 0:-0.2 0.4:0"]),
                                       huadong=dict(bones=["it.x 0:-100 0.8:100 1.4:-100"])))


def garden_sign():
    """Flutters about the garden's gate."""
    flight = dict(bones=["it.x 0:-60 2:60 4:-60", "it.y 0:0 0.7:24 1.5:-6 2.4:20 3.2:-10 4:0", "it.angle 0:-14 2:14 4:-14"])
    figure = one_picture("icon:butterfly", dict(huli=flight, haiyang=dict(flight, slots=["it 0:fish"])), size=(52, 52))
    figure["skins"][0]["entries"].append(dict(slot="it", key="fish", attachment=dict(picture="icon:tropical-fish", size=(60, 60))))
    return figure


def massage():
    """Two padded mallets drum."""
    mallets = dict(far=[84, 30], near=[112, 14])
    return dict(width=200, height=120, bones=[dict(name=name, at=at) for name, at in mallets.items()],
                slots=[dict(name=name, attachment=name) for name in mallets],
                skins=[dict(entries=[dict(slot=name, attachment=dict(picture="hotel/mallet")) for name in mallets])],
                animations=dict(chui=dict(bones=["far.angle 0:0 0.18:-40 0.36:0", "near.angle 0:-40 0.18:0 0.36:-40"])))


def sauna():
    """Black coals begin to glow; glowing ones steam, and go black again."""
    steam = [f"steam{i}.y 0:0 1.6:90" for i in (1, 2)]
    mist = [dict(slot=f"steam{i}", alpha="0:0 0.5:0.8 1.6:0") for i in (1, 2)]
    none = [dict(slot=f"steam{i}", alpha="0:0") for i in (1, 2)]
    return dict(width=150, height=190,
                bones=[dict(name="coals"), dict(name="glow"), dict(name="steam1", at=[-28, 46]), dict(name="steam2", at=[30, 54])],
                slots=[dict(name=name, attachment=name) for name in ("coals", "glow", "steam1", "steam2")],
                skins=[dict(entries=[dict(slot="coals", attachment=dict(picture="hotel/coals")),
                                     dict(slot="glow", attachment=dict(picture="hotel/coals_hot")),
                                     dict(slot="steam1", attachment=dict(picture="marks/steam")),
                                     dict(slot="steam2", attachment=dict(picture="marks/steam"))])],
                animations=dict(heitan=dict(duration=1, slots=[dict(slot="glow", alpha="0:0"), *none]),
                                heibianhong=dict(slots=[dict(slot="glow", alpha="0:0 1:1"), *none]),
                                hongtan=dict(bones=steam, slots=[dict(slot="glow", alpha="0:1 0.8:0.8 1.6:1"), *mist]),
                                hongbianhei=dict(slots=[dict(slot="glow", alpha="0:1 1:0"), *none])))


def mood():
    """Bobs above a guest who leaves."""
    faces = dict(kaixin="icon:smiling-face-with-hearts", shengqi="icon:pouting-face")
    moves = dict(kaixin=["face.y 0:0 0.4:12 0.8:0"], shengqi=["face.angle 0:-8 0.1:8 0.2:-8"])
    return dict(width=84, height=96, bones=[dict(name="face", at=[0, 42])], slots=[dict(name="face", attachment="kaixin")],
                skins=[dict(entries=[dict(slot="face", key=key, attachment=dict(picture=picture, size=(84, 84))) for key, picture
                                     in faces.items()])],
                animations={key: dict(bones=moves[key], slots=[f"face 0:{key}"]) for key in faces})


THEMES = ("Normal", "Terror", "Sea")
EVENTS = {
    # name: (who plays it, in which hotels)
    "youling": ("animals/spook", THEMES),
    "nvhai": ("people/singer", ["Normal"]),
    "changge": ("people/singer", ["Normal"]),
    "huli": ("animals/fox", ["Normal"]),
    "Waiter_cheer": ("people/bellhop", ["Normal"]),
    "alice_witch": ("people/witch", ["Terror"]),
    "nvgui": ("people/ghost", ["Terror"]),
    "wolf": ("people/werewolf", ["Terror"]),
    "jinli": ("animals/carp", ["Sea"]),
    "eyu": ("animals/crocodile", ["Sea"]),
    "qie": ("animals/penguin", ["Sea"]),
}


INCOGNITO = ("woman", "man", "granny")
FACE_LEFT = ("huli", "eyu")  # as the hotel expects of those who bring stars
ENLARGED = dict(jinli=1.5, qie=1.7)  # or they would be overlooked among the guests


def staged(name, player):
    """The bones that make a figure larger, or face the other way."""
    size, side = ENLARGED.get(name, 1), -1 if name in FACE_LEFT else 1
    if size == side == 1:
        return {}
    root = next(bone for bone in figures.read_json(OUT.parent / f"{player}.skeleton.json")["bones"] if bone["name"] == "root")
    return dict(bones=[dict(root, scale=[round(root["scale"][0] * size * side, 3), round(root["scale"][1] * size, 3)])])


def worker():
    """Of a production room: it scrubs away, and can shrink to nothing and come back."""
    def sized(curve):
        return dict(bones=[f"root.scaleX {curve}", f"root.scaleY {curve}"])
    return dict(like="people/baker", animations=dict(jiagong=dict(like="shua"), xiaoshi=sized("0:0 0.4:-1"), chuxian=sized("0:-1 0.4:0")))


def save_visitors():
    """Those of the events, and the guests whom nobody knows yet."""
    folder, rows = OUT / "visitors", []
    for name, (player, _) in EVENTS.items():
        figures.save(name + "_SkeletonData", dict(like=player, **staged(name, player)), folder)
    for name in INCOGNITO:
        figures.save(f"unknown_{name}_SkeletonData", dict(like="people/incognito_" + name), folder)
    for theme in THEMES:
        rows.append(f"Spine_Event_{theme}: " + " ".join(name + "_SkeletonData" for name, (_, themes) in EVENTS.items() if theme in themes))
        if theme != "Terror":  # whose unknown guests are sheet ghosts
            rows.append(f"Spine_UnknownVisitor_{theme}: " + " ".join(f"unknown_{name}_SkeletonData" for name in INCOGNITO))
    (folder / "labels.txt").write_text("# Written by tools/art/make.py.\n" + "\n".join(rows) + "\n")


def save_all():
    save_visitors()
    figures.save("mood", mood(), OUT)
    haunted_rooms.save_all()
    hotel_furniture.save_all()
    hotel_rooms.save_all()
    sea_furniture.save_all()
    sea_rooms.save_all()
    workshop.save_all()
    for suit in hotel_furniture.SUITS:
        figures.save("curtain_" + suit, curtain(suit), FURNITURE)
        figures.save("blanket_" + suit, blanket(suit), FURNITURE)
    figures.save("builders", builders(), OUT)
    figures.save("finger", finger(), OUT)
    figures.save("garden_sign", garden_sign(), OUT)
    figures.save("sparks", rising("idle", "icon:sparkles", [(x * 1.3, y, start / 3) for x, y, start in BUBBLES], (64, 64), 150, 0.7, 16),
                 OUT)
    figures.save("humming", rising("animation", "marks/note", [(-30, 0, 0), (30, 6, 0.6)], (40, 50), 80, 1.2, 12), OUT)
    figures.save("splashing", rising("animation", "marks/bubble", BUBBLES, (36, 36), 90, 1.0, 16), OUT)
    figures.save("toilet", rising("zhengqi", "marks/steam", [(-44, 0, 0), (40, 6, 0.3), (0, 14, 0.6)], (70, 109), 110, 1.2, 10), FURNITURE)
    figures.save("washbasin", rising("paopao", "marks/bubble", BUBBLES, (44, 44), 120, 1.0, 16), FURNITURE)
    figures.save("worker", worker(), OUT)
    figures.save("bathtub", rising("paopao", "marks/bubble", [(1.8 * x, y, start) for x, y, start in BUBBLES], (56, 56), 150, 1.2, 20), OUT)
    figures.save("dining_table", rising("yinyue", "marks/note", [(-60, 0, 0), (50, 10, 0.5), (-10, 4, 1.0)], (56, 70), 130, 1.5, 24),
                 FURNITURE)
    figures.save("massage_table", massage(), OUT)
    figures.save("sauna", sauna(), OUT)
