"""What furniture does while a guest uses it, and who comes for an event: content/hotel/. Figures and animations have the
names that the hotel asks for."""
import figures

OUT = figures.OUT.parent / "hotel"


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
                skins=[dict(entries=[dict(slot=name, attachment=dict(picture=pictures[i % len(pictures)], size=size)) for i, name in enumerate(names)])],
                animations={animation: dict(duration=max(start for _, _, start in places) + length, bones=moves, slots=fades)})


BUBBLES = [(-70, 0, 0), (20, 8, 0.2), (66, 0, 0.35), (-30, 4, 0.55), (48, 10, 0.8), (-56, 6, 1.0), (0, 0, 1.2)]


def curtain():
    """Drawn open, it takes a quarter of the rail."""
    shut, opened = "cloth.scaleX 0:-0.72 0.6:0", "cloth.scaleX 0:0 0.6:-0.72"
    return dict(width=260, height=400, bones=[dict(name="rail", at=[0, 385]), dict(name="cloth", parent="rail", at=[-122, -4])],
                slots=[dict(name="cloth", attachment="cloth"), dict(name="rail", attachment="rail")],
                skins=[dict(entries=[dict(slot="cloth", attachment=dict(picture="hotel/curtain")), dict(slot="rail", attachment=dict(picture="hotel/rail"))])],
                animations=dict(lianzi1=dict(bones=[shut]), lianzi2=dict(bones=[opened]), lianzi1_duan=dict(like="lianzi1"), lianzi2_duan=dict(like="lianzi2")))


def blanket():
    return dict(width=330, height=150, bones=[dict(name="blanket")], slots=[dict(name="blanket", attachment="blanket")],
                skins=[dict(entries=[dict(slot="blanket", attachment=dict(picture="hotel/blanket"))])],
                animations=dict(gaibei=dict(bones=["blanket.scaleY 0:0 1.2:0.07 2.4:0"])))


def massage():
    """Two hands drum."""
    hand = dict(picture="people/skin_hand", scale=[2, 2], color=[1, 0.85, 0.73])
    return dict(width=200, height=120, bones=[dict(name="left", at=[-42, 30]), dict(name="right", at=[42, 30])],
                slots=[dict(name="left", attachment="left"), dict(name="right", attachment="right")],
                skins=[dict(entries=[dict(slot="left", attachment=hand),
                                     dict(slot="right", attachment=dict(hand, scale=[-2, 2]))])],
                animations=dict(chui=dict(bones=["left.y 0:0 0.18:36 0.36:0", "right.y 0:36 0.18:0 0.36:36"])))


def sauna():
    """Black coals begin to glow; glowing ones steam, and go black again."""
    steam = [f"steam{i}.y 0:0 1.6:90" for i in (1, 2)]
    mist = [dict(slot=f"steam{i}", alpha="0:0 0.5:0.8 1.6:0") for i in (1, 2)]
    none = [dict(slot=f"steam{i}", alpha="0:0") for i in (1, 2)]
    return dict(width=150, height=190, bones=[dict(name="coals"), dict(name="glow"), dict(name="steam1", at=[-28, 46]), dict(name="steam2", at=[30, 54])],
                slots=[dict(name=name, attachment=name) for name in ("coals", "glow", "steam1", "steam2")],
                skins=[dict(entries=[dict(slot="coals", attachment=dict(picture="hotel/coals")), dict(slot="glow", attachment=dict(picture="hotel/coals_hot")),
                                     dict(slot="steam1", attachment=dict(picture="marks/steam")), dict(slot="steam2", attachment=dict(picture="marks/steam"))])],
                animations=dict(heitan=dict(duration=1, slots=[dict(slot="glow", alpha="0:0"), *none]),
                                heibianhong=dict(slots=[dict(slot="glow", alpha="0:0 1:1"), *none]),
                                hongtan=dict(bones=steam, slots=[dict(slot="glow", alpha="0:1 0.8:0.8 1.6:1"), *mist]),
                                hongbianhei=dict(slots=[dict(slot="glow", alpha="0:1 1:0"), *none])))


def mood():
    """Bobs above a guest who leaves."""
    faces = dict(kaixin="icon:smiling-face-with-hearts", shengqi="icon:pouting-face")
    moves = dict(kaixin=["face.y 0:0 0.4:12 0.8:0"], shengqi=["face.angle 0:-8 0.1:8 0.2:-8"])
    return dict(width=84, height=96, bones=[dict(name="face", at=[0, 42])], slots=[dict(name="face", attachment="kaixin")],
                skins=[dict(entries=[dict(slot="face", key=key, attachment=dict(picture=picture, size=(84, 84))) for key, picture in faces.items()])],
                animations={key: dict(bones=moves[key], slots=[f"face 0:{key}"]) for key in faces})


THEMES = ("Normal", "Terror", "Sea")
EVENTS = {
    # name: (who plays it, in which hotels)
    "youling": ("animals/spook", THEMES),
    "nvhai": ("people/girl", ["Normal"]),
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


def save_visitors():
    """Those of the events, and the guest whom nobody knows yet."""
    folder, rows = OUT / "visitors", []
    for name, (player, _) in EVENTS.items():
        figures.save(name + "_SkeletonData", dict(like=player), folder)
    figures.save("unknown_SkeletonData", dict(like="people/stranger"), folder)
    for theme in THEMES:
        rows += [f"Spine_Event_{theme}: " + " ".join(name + "_SkeletonData" for name, (_, themes) in EVENTS.items() if theme in themes),
                 f"Spine_UnknownVisitor_{theme}: unknown_SkeletonData"]
    (folder / "labels.txt").write_text("\n".join(rows) + "\n")


def save_all():
    save_visitors()
    figures.save("mood", mood(), OUT)
    figures.save("bath_curtain", curtain(), OUT)
    figures.save("toilet", rising("zhengqi", "marks/steam", [(-44, 0, 0), (40, 6, 0.3), (0, 14, 0.6)], (70, 109), 110, 1.2, 10), OUT)
    figures.save("washbasin", rising("paopao", "marks/bubble", BUBBLES, (44, 44), 120, 1.0, 16), OUT)
    figures.save("bathtub", rising("paopao", "marks/bubble", [(1.8 * x, y, start) for x, y, start in BUBBLES], (56, 56), 150, 1.2, 20), OUT)
    figures.save("dining_table", rising("yinyue", "marks/note", [(-60, 0, 0), (50, 10, 0.5), (-10, 4, 1.0)], (56, 70), 130, 1.5, 24), OUT)
    figures.save("bed", blanket(), OUT)
    figures.save("massage_table", massage(), OUT)
    figures.save("sauna", sauna(), OUT)
