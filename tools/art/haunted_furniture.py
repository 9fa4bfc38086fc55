"""The furniture of the haunted hotel's guest rooms: one function for each kind, with a shape for each suit, and its template."""
from collections import namedtuple

from haunted_shapes import *
from hotel_templates import body, element, image, looping, mark

Suit = namedtuple("Suit", "wood dark cloth soft fire ids")
SUITS = dict(
    haunted=Suit("#6f6494", "#41385f", "#6fa04a", "#c5e08c", ("#5fdc5a", "#e4ff9a"),
                 "jcchuang jcchuanglian jcbilu jcjingzi jcyugang02 jcshafa02 jcdengzhao"),
    crime=Suit("#9aa6bd", "#4a5470", "#4f74a8", "#dfe8f5", ("#ff7a2e", "#ffe98a"),
               "srChuang srChuangHu srZhuoZi_2 srJingZi srYuGang srYiZi srDiaoDeng"),
    pirate=Suit("#a5683f", "#5e3626", "#d8453f", "#fbeed6", ("#3ec5ff", "#d6f7ff"),
                "hdchuang02 hdchuanhu01 hdbilu07 hdjingzi01 hdyugang01 hdyizi02 hddeng"),
    vampire=Suit("#3b2547", "#20122c", BLOOD, "#f06a7e", ("#c45cff", "#ffd6ff"),
                 "xxgguancai xxgchuanghu01 xxgbilu xxgjingzi xxgyugang02 xxgshafa02 xxgbideng"),
)
GLASS = "#9db8d6"


def tape(x, y, length, angle=0):
    return put(flat(0, -7, length, 14, "#ffd42e")
               + each(range(-length // 2 + 4, length // 2 - 14, 22),
                      lambda at: poly([(at, -7), (at + 9, -7), (at + 15, 7), (at + 6, 7)], NIGHT, None)), x, y, angle)


def exhibit_tag(x, y, dots):
    return (poly([(x - 13, y), (x + 13, y), (x + 8, y + 26), (x - 8, y + 26)], "#ffd42e")
            + each(range(dots), lambda i: flat(x + (i - (dots - 1) / 2) * 5, y + 7, 3, 12, NIGHT)))


def patch(x, y, fill, angle=12):
    return put(flat(0, -10, 24, 20, fill, 3) + line("M-8-13v6M0-13v6M8-13v6M-8 7v6M0 7v6M8 7v6", NIGHT + "90", 1.5), x, y, angle)


def rope(d):
    return line(d, "#8a6238", 6) + line(d, "#e3c28a", 4).replace("/>", ' stroke-dasharray="4 5"/>')


def claw(x, fill):
    return shape(f"M{x - 9}-24h18q-4 12 6 24h-30q10-12 6-24Z", fill)


def wing(x, y, size, fill, ribs):
    """Spread to the right."""
    return put(shape("M0 0Q10-70 60-100Q66-78 100-74Q84-56 98-34Q76-34 74-8Q50-22 40 4Z", fill)
               + line("M8-8 60-96M8-8 96-72M8-8 94-35M8-8 72-10", ribs, 2.5), x, y, scale=size / 100)


# ---- beds: the head is on the left, the mattress's top at 62 ----

def bed(suit, s):
    mattress = box(0, 40, 216, 24, s.soft, 9) + box(-78, 58, 56, 22, "#fbf8ff", 11)
    return shadow(250) + dict(
        haunted=flat(0, 4, 210, 26, NIGHT)
        + line("M-112-2V-140q-4-34 22-36 20 2 12 20M112-2V-92q4-30-18-30-16 2-10 16M-112-120q30-30 44 0 -8 26-24 10", s.dark, 9)
        + grave(-92, 40, 104, 4, s.wood)
        + cobweb(-108, 150, 54) + mattress + put(box(0, 22, 232, 20, s.wood, 4), angle=-1) + skull(-114, 166, 13) + skull(114, 112, 11),
        crime=each((-110, 110), lambda x: box(x, 0, 9, 128 if x < 0 else 92, s.wood, 4) + ball(x, 132 if x < 0 else 96, 8, s.wood))
        + line("M-110-120q22-16 44 0v58M-95-126v64M-80-126v64", s.wood, 5)
        + mattress + box(0, 32, 226, 10, s.dark, 3),
        pirate=flat(0, 4, 150, 20, NIGHT) + box(66, 50, 8, 168, s.dark, 3) + shape("M62-204Q10-176-4-112H62Z", s.soft)
        + patch(36, 136, s.cloth) + shape("M70-216h50l-10 14 10 16h-50Z", NIGHT) + skull(91, 204, 8) + mattress
        + shape("M-128-104Q-112-96-108-54H104Q110-78 128-86Q126-12 76-10H-76Q-126-14-128-104Z", s.wood, "soft")
        + line("M-116-42H116M-104-26H102", s.dark, 2.5) + each((-56, 0, 56), lambda x: ball(x, 34, 9, GOLD) + dot(x, 34, 5, NIGHT))
        + both(box(66, 0, 26, 13, s.dark, 3)),
        vampire=mattress + both(claw(84, GOLD)) + poly([(-124, 58), (124, 58), (112, 16), (-112, 16)], s.wood, "soft")
        + box(0, 52, 252, 10, GOLD, 4) + bat(0, 33, 64, GOLD) + both(line("M62-40q14 16 28 0", GOLD, 4)),
    )[suit]


def coffin_lid(s):
    """Stands open behind the mattress; its pivot is the middle of its hinge."""
    corners = [(-118, 0), (118, 0), (118, 52), (-52, 104), (-118, 74)]
    return (poly(corners, s.wood, "soft") + poly([(x * .9, y * .86 + 2) for x, y in corners], s.cloth, "inset")
            + line("M-100-4-44-84M-56-4-6-72M-8-4 34-60M40-4 72-48M-100-60-56-4M-60-82-8-4M-4-70 40-4M52-54 86-4", s.dark + "60", 2))


def suitcase():
    return (box(0, 0, 86, 28, "#a5683f", 5) + both(flat(24, 0, 6, 28, "#5e3626")) + box(0, 10, 12, 8, GOLD, 2)
            + shape("M-18-14h14l-4 16h-12Z", SHEET, None))


def cover(suit, s, sleeper=False):
    """Low on a bed that is made; over its sleeper it has a hump."""
    hem = 54 if suit in ("pirate", "vampire") and not sleeper else 36
    top = "Q-44-102-14-102Q30-104 56-92Q84-108 98-94Q110-80 108-62" if sleeper else "Q-44-72-30-72H96Q108-72 108-62"
    edge = "".join(f"L{108 - i * 19} {-hem + (12 if i % 2 else 0) * (suit == 'haunted')}" for i in range(9))
    y = 80 if sleeper else 60
    return (shape(f"M-44-62{top}{edge}Z", s.cloth) + box(-36, hem, 20, (100 if sleeper else 74) - hem, s.soft, 8) + dict(
        haunted=patch(10, y - 6, "#9a6ac9") + patch(68, y - 10, "#e8a13f", -16),
        crime=line(f"M-8 {-y + 2}q10-10 24-4l16-6 4 8 34-4 2 8-30 6 26 8-4 6-44-8q-20 6-28-14", "#fff", 2.5),
        pirate=each((0, 34, 68), lambda x: flat(x, hem + 1, 14, y - hem + 10, s.soft)),
        vampire=each((6, 44, 82), lambda x: bat(x, y + 2, 24, s.dark)))[suit])


def creature(suit):
    """What gropes about from under the bed: an arm in two joints, and eyes."""
    skin = dict(haunted="#8fd65a", pirate="#d46ad0")[suit]
    upper = part(f"{suit}_arm", 36, 92, box(0, -6, 28, 94, skin, 14) + each((20, 46, 68), lambda y: dot(6, y, 4.5, "#ffffff70")), 8)
    fingers = (box(0, -8, 24, 52, skin, 12)
               + each((-48, -16, 14, 44), lambda a: put(box(0, 0, 11, 44, skin, 5) + poly([(-5, 41), (5, 41), (0, 55)], BONE), 0, 42, a))
               + ball(0, 46, 18, skin))
    tip = (shape("M-13 6Q-18-50-4-80Q10-102 30-88Q40-72 24-66Q26-80 14-74Q4-56 13 6Z", skin)
           + each((10, 32, 54), lambda y: dot(4 - y / 18, y, 4, "#ffffff70")))
    hand = part(f"{suit}_hand", 104, 112, fingers if suit == "haunted" else tip, 10)
    shown = dict(eyes=part("eyes", 48, 20, eyes(0, 0, 7), 10), arm=upper, hand=hand)
    return figure(f"{suit}_creature", dict(
        width=200, height=200,
        bones=[dict(name="eyes", at=[-20, 16]), dict(name="arm", at=[70, 14], angle=-24),
               dict(name="hand", parent="arm", at=[0, 76], angle=58)],
        slots=[dict(name=name, attachment=name) for name in shown],
        skins=[dict(entries=[dict(slot=name, attachment=dict(picture=picture)) for name, picture in shown.items()])],
        animations=dict(shenchulai=dict(bones=["arm.scaleX 0:-1 0.7:0", "arm.scaleY 0:-1 0.7:0", "arm.angle 0:-50 0.7:0",
                                               "eyes.scaleY 0:-1 0.3:0"]),
                        xunhuan=dict(bones=["arm.angle 0:0 0.4:16 0.9:0", "hand.angle 0:0 0.2:-18 0.55:30 0.9:0",
                                            "eyes.x 0:0 0.4:8 0.9:0"]))))


def tap_target(y, size):
    """With a hand that shows what to do."""
    return element("Image", "ctrlBtn",
                   "<Button/>"
                   + image("hint", "ui/hand", looping(scale="0:1 0.2:0.78 0.4:1"), at="34 -30", size="64 74", takesTouches="false"),
                   at=f"0 {y}", size=size, color="#00000000", active="false")


def save_bed(id, suit, s):
    behind, before, fields = [], [], dict(skeletons="creature")
    stamp = bed(suit, s) + cover(suit, s)
    if suit == "vampire":
        stamp = put(coffin_lid(s), y=58) + stamp
        behind = [image("rattling", part("coffin_lid", 244, 110, coffin_lid(s), 2), at="0 58")]
        calm = [(-116, 60), (100, 60), (118, 60)], part("candle", 58, 66, candle(0, 0, 24, fire=s.fire))
        haunting = each(((-70, 190, .3), (30, 170, .22), (96, 200, .26)),
                        lambda at: element("Skeleton", "bat", at=f"{at[0]} {at[1]}", scale=at[2], data="marks/bat", animation="animation"))
    elif suit == "crime":
        stamp += put(suitcase(), 20, 2) + exhibit_tag(-70, -4, 1) + tape(0, 30, 236, -3)
        before = [image("rattling", part("suitcase", 92, 32, suitcase(), 2), at="20 2")]
        calm = [(-70, -4), (-36, -8), (92, -6)], part("tag", 30, 30, exhibit_tag(0, 0, 1), 2)
        haunting = image("prints",
                         part("prints", 250, 130,
                              each(((-100, 60), (-56, 100), (10, 84), (60, 110), (100, 70)),
                                   lambda at: put(oval(0, 0, 9, 10, BLOOD, None)
                                                  + each((-40, -14, 10, 34, 80), lambda a: put(flat(0, 10, 5, 14, BLOOD, 2.5), angle=a)),
                                                  *at, at[0] / 4))),
                         looping(opacity="0:0.2 0.5:1 1:0.2"), at="0 60")
    if suit in ("vampire", "crime"):
        before += ([image(f"calm{i}", calm[1], at=f"{x} {y}") for i, (x, y) in enumerate(calm[0])]
                   + [mark("haunting", inside=haunting, active="false")])
        fields = dict(bedCtrlParts="calm0;rattling;calm1;calm2;haunting")
    else:
        before = [element("Skeleton", "creature", data=creature(suit), active="false")]
    piece(id, 264, 232, stamp)
    furniture(id, "FurnTerror", mark("still", inside="".join([
        *behind, body(part(f"{suit}_bed", 264, 232, bed(suit, s) + (tape(0, 30, 236, -3) if suit == "crime" else ""), 8)),
        image("made", part(f"{suit}_cover", 224, 80, cover(suit, s))), mark("sitting", 20, 26), mark("lying", 24, 56),
        image("blanket", part(f"{suit}_blanket", 224, 110, cover(suit, s, True)), looping(scale_y="0:1 1.2:1.04 2.4:1")),
        *before]), touchable="false"),
        mark("area", 0, 84, size="240 170"), tap_target(80, "250 190"), mark("bar", 0, 200), parts="area", anchors="sitting;lying;bar",
        effectObjs="made;blanket", **fields)


# ---- windows and mirrors hang by their middle ----

def pane(suit):
    return dict(haunted=lancet(110, 160, -80), crime="M-62-62H62V62H-62Z", pirate="M-58 0a58 58 0 1 0 116 0a58 58 0 1 0-116 0Z",
                vampire=lancet(124, 170, -84))[suit]


def view(suit):
    sky = dict(haunted=("#2a3f6e", "#5fa08a"), crime=("#1d2547", "#45598c"), pirate=("#1b3560", "#4f9fb0"),
               vampire=("#3a1040", "#d8465a"))[suit]
    far = dict(haunted=grave(-22, -80, 40, 8, NIGHT) + line("M30 80V20l-16-22M30 34l20-24", NIGHT, 6),
               crime=each(((-44, 70), (-12, 46), (22, 84), (52, 56)),
                          lambda h: flat(h[0], -62, 30, h[1], NIGHT) + flat(h[0], h[1] - 80, 8, 8, "#ffdf8e")),
               pirate=shape("M-60 22q15-14 30 0t30 0 30 0 30 0V60H-60Z", "#17607e", None), vampire=bat(-18, 6, 40) + bat(26, -26, 28))[suit]
    return clipped("pane" + suit, pane(suit),
                   gradient("view" + suit, *sky) + flat(0, -90, 140, 180, f"url(#view{suit})") + glow(18, 30, 44, "#f4ffd0")
                   + dot(18, 30, 19, "#f4ffd0") + far)


def window_frame(suit, s):
    rim = line(pane(suit), dict(haunted=LEDGE, crime=s.wood, pirate=GOLD, vampire=s.wood)[suit], 15 if suit == "pirate" else 11)
    return rim + dict(
        haunted=line("M0-78V80M-54 14H54", s.dark, 4) + box(0, -92, 144, 13, LEDGE, 3)
        + both(shape("M-84-76h40q-4 50-20 76l4 44-10-14-6 26-8-20Z", s.soft + "d0")) + line("M-90-78 90-74", s.dark, 6),
        crime=each(range(3), lambda i: put(box(0, 52 - i * 11, 124, 7, s.soft, 2), angle=i * 2.5))
        + line("M30 18 12 4M30 18l22-12M30 18l8 24M30 18 8 30M30 18l24 12", "#ffffffb0", 2) + box(0, -74, 148, 11, s.dark, 3)
        + tape(0, -26, 160, 14),
        pirate=each(range(0, 360, 45), lambda a: put(ball(0, 58, 4, s.dark), angle=a)) + rope("M-84-70q40 30 84-6 44 36 84 6")
        + icon("anchor", -72, -74, 50),
        vampire=line("M-21-56V84M21-56V84M-60-6q20-44 39-4 21-44 42 0 19-40 39 4", s.wood, 4) + both(wing(58, -16, 44, s.cloth, s.dark))
        + box(0, -96, 156, 13, s.wood, 3) + ball(0, 86, 9, s.cloth),
    )[suit]


def fright(suit):
    """Who looks in."""
    return dict(haunted=put(ghost(84, 130, 17), -4, -84),
                pirate=put(skull(0, -4, 32, "#5ff0ff") + shape("M-50-20Q-30-30-22-52Q0-62 22-52Q30-30 50-20Q0-36-50-20Z", NIGHT)
                           + box(0, -70, 60, 30, BLOOD, 10), y=-4),
                crime=shape("M-56 62Q-52 18-16 14H16Q52 18 56 62Z", NIGHT, None) + dot(0, 4, 25, NIGHT) + oval(0, 20, 44, 7, NIGHT, None)
                + flat(0, 20, 46, 26, NIGHT, 9) + eyes(0, 4, 5, "#fff"),
                vampire=bat(0, 0, 150) + dot(0, 4, 22, NIGHT)
                + both(poly([(4, 20), (20, 14), (19, 42)], NIGHT, None) + poly([(3, -8), (11, -7), (7, -22)], "#fff", None))
                + eyes(0, 7, 6, "#ff5a5a"))[suit]


def save_window(id, suit, s):
    flash = clipped("flash", pane(suit), flat(0, -90, 140, 180, "#e9ffd8") + fright(suit))
    piece(id, 212, 200, view(suit) + window_frame(suit, s), 100)
    furniture(id, "FurnTerror", body(id),
              image("fright", part(f"{suit}_fright", 212, 200, flash + window_frame(suit, s), 100),
                    looping(opacity="steps 0:1 0.1:0 0.18:1 0.3:0.3 0.36:1 1.5:1")), mark("victim", 150, 0),
              mark("area", size="150 150"), parts="area", anchors="victim", effectObjs="fright", touchable="false")


def mirror(suit, s):
    def glass(d):
        return shape(d, GLASS, "inset") + line("M-24 8 8-34M-16 26 22-24", "#ffffff70", 5)
    round_ = "M-44 0a44 56 0 1 0 88 0a44 56 0 1 0-88 0Z"
    return dict(
        haunted=each(range(0, 360, 30), lambda a: ball(52 * math.sin(math.radians(a)), 64 * math.cos(math.radians(a)), 9, s.wood))
        + oval(0, 0, 53, 65, s.wood) + glass(round_) + crack(14, 44, .9) + skull(0, 66, 12) + cobweb(-50, 40, 36),
        crime=box(0, -62, 104, 124, s.dark, 5) + glass("M-44-54H44V54H-44Z") + line("M14-30q2-14 14-10t-2 18v8m0 10v1", BLOOD, 4)
        + box(0, -70, 120, 9, s.wood, 3) + tape(-38, 50, 56, 40),
        pirate=each(range(0, 360, 45), lambda a: put(box(0, 40, 9, 34, s.wood, 4) + ball(0, 72, 7, s.wood), angle=a + 22))
        + ball(0, 0, 60, s.wood) + ball(0, 0, 53, GOLD) + glass("M-48 0a48 48 0 1 0 96 0a48 48 0 1 0-96 0Z"),
        vampire=both(wing(40, -6, 42, s.wood, GOLD)) + poly(coffin(116, 146, -73), GOLD) + poly(coffin(106, 136, -68), s.wood)
        + glass("M" + " ".join(f"{x:g} {-y:g}" for x, y in coffin(92, 122, -61)) + "Z") + ball(0, 70, 8, s.cloth),
    )[suit]


def save_mirror(id, suit, s):
    piece(id, 172, 168, mirror(suit, s), 84)
    double = element("Skeleton", "reflection", at="0 -142", scale="-0.62 0.62", data="people/ghost", animation="evil", color="#C8FFD0",
                     active="false")
    furniture(id, "FurnTerror", body(id, takesTouches="false"), mark("glass", 0, 4, "<Mask/>" + double, size="78 88", touchable="false"),
              tap_target(0, "170 170"), mark("bar", 0, 84),
              mark("area", size="110 130"), parts="area", anchors="bar", skeletons="reflection")


# ---- what stands ----

def fireplace(suit, s):
    logs = (bone(0, 12, 56, 10) + bone(0, 12, 56, -12) if suit == "haunted"
            else each((10, -12), lambda a: put(box(0, -6, 64, 12, "#5e3626", 6), 0, 12, a)))
    return shadow(200) + dict(
        haunted=box(0, 0, 176, 140, s.wood, 22, "soft") + masonry(-84, 84, 4, 136, "#ffffff22", 44, 26)
        + shape("M-58 0V-50Q-56-86 0-86T58-50V0Z", NIGHT, "inset")
        + both(poly([(20, 84), (44, 76), (34, 54)], BONE) + poly([(0, 86), (20, 84), (10, 68)], BONE))
        + both(shape("M16-102 62-122Q62-96 40-96Z", "#ffe95c", None) + dot(40, 105, 5, NIGHT)) + box(0, 134, 200, 14, s.dark, 4)
        + candle(-80, 148, 20, fire=s.fire) + candle(78, 148, 28, fire=s.fire),
        crime=box(0, 0, 168, 134, "#a8564e", 3, "soft") + masonry(-84, 84, 0, 132, "#ffffff20", 34, 17)
        + box(0, 0, 104, 88, NIGHT, 4, "inset") + box(0, 130, 196, 14, s.soft, 3) + icon("mantelpiece-clock", -70, 142, 44)
        + icon("envelope", 72, 142, 32)
        + tape(0, 102, 190, -6) + exhibit_tag(82, -6, 2),
        pirate=box(52, 90, 26, 84, IRON, 3) + box(52, 164, 38, 12, IRON, 3) + both(claw(54, IRON))
        + shape("M-66-18Q-96-76-66-134H66Q96-76 66-18Z", s.wood, "soft")
        + line("M-34-132q-12 56 0 112M0-132v112M34-132q12 56 0 112", s.dark, 2)
        + each((22, 116), lambda y: box(0, y, 152, 10, IRON, 4)) + shape("M-48-6V-56a48 40 0 0 1 96 0V-6Z", NIGHT, "inset")
        + icon("fish", -36, 130, 46),
        vampire=both(box(80, 0, 28, 140, s.wood, 3) + poly([(64, 146), (96, 146), (80, 186)], s.wood))
        + box(0, 0, 150, 134, s.wood, 3, "soft") + line(lancet(104, 108), GOLD, 7) + shape(lancet(102, 106), NIGHT, "inset")
        + box(0, 132, 200, 14, s.cloth, 3) + bat(0, 119, 54, GOLD) + both(flat(80, 14, 6, 104, GOLD, 3)),
    )[suit] + logs


def save_fireplace(id, suit, s):
    blaze = part(f"{suit}_fire", 150, 130,
                 glow(0, 40, 74, s.fire[0]) + flame(-20, 0, 46, *s.fire) + flame(22, 0, 52, *s.fire) + flame(0, 0, 74, *s.fire), 20)
    flicker = looping(scale_y="0:1 0.2:1.12 0.45:0.92 0.6:1.08 0.8:1", scale_x="0:1 0.3:0.92 0.8:1")
    piece(id, 212, 200, fireplace(suit, s) + flame(0, 14, 56, *s.fire))
    furniture(id, "FurnTerror", body(part(f"{suit}_fireplace", 212, 200, fireplace(suit, s), 8)),
              image("embers", blaze, flicker, at="0 14", scale="0.55"), image("blaze", blaze, flicker, at="0 14"), mark("hearth", -96, -26),
              mark("area", 0, 70, size="180 130"), parts="area", anchors="hearth", effectObjs="blaze", touchable="false")


def tub(suit, s):
    """What is behind the bather, and what is before."""
    def water(fill):
        return oval(0, 76, 80, 12, fill)
    return dict(
        haunted=(line("M-76-70V-176q0-22 26-22t26 16", "#b0764a", 7) + shape("M-42-166q18-26 36 0Z", "#b0764a")
                 + each(((-30, 150), (-18, 134)), lambda at: oval(*at, 3, 6, SLIME, None)) + water(SLIME),
                 both(claw(56, s.dark)) + shape("M-88-72H88Q86-16 50-16H-50Q-86-16-88-72Z", "#c9cfc4", "soft")
                 + each(((-44, 40, 13), (34, 32, 9), (54, 50, 6)), lambda o: dot(*o, "#b0764a90")) + box(0, 66, 188, 12, "#e4e8dc", 6)
                 + shape("M-20-76h62v14q-6 8-10 0v16q-7 10-13 0v-14q-12 6-18-2v8q-8 8-12 0Z", SLIME)),
        crime=(line("M-84-60V-200H84V-60", s.wood, 5) + shape("M-82-198h70l-10 44-12-16-6 50-14-22-8 70h-20Z", "#bfe6e0")
               + shape("M20-84q-4-34 22-34t24 30q8 6 4 14H16Z", NIGHT + "30", None) + water("#9fdcf5"),
               box(0, 0, 180, 72, s.soft, 4, "soft") + masonry(-88, 88, 2, 66, s.cloth + "50", 24, 21) + box(0, 66, 190, 11, "#fff", 5)
               + icon("duck", 66, 72, 36) + tape(0, 34, 186, 8) + exhibit_tag(-74, -6, 3)),
        pirate=(box(-74, 60, 7, 130, s.dark, 3) + line("M-74-186h44", s.dark, 6) + put(icon("bucket", 0, 0, 46), -44, 150, -50)
                + water("#6fd0e8") + shape("M56-76q26-20 14-46-8-14 8-18 22 6 12 38-2 16-12 26Z", "#d46ad0"),
                shape("M-70 0Q-90-40-88-78Q0-62 88-78Q90-40 70 0Z", s.wood, "soft")
                + line("M-48-70l8 68M-16-68l2 66M16-68l-2 66M48-70l-8 68", s.dark, 2) + line("M-86-56Q0-42 86-56M-77-16Q0-6 77-16", IRON, 8)
                + skull(0, 36, 11)),
        vampire=(both(wing(30, 66, 66, s.wood, GOLD)) + water("#ef3a55"),
                 oval(0, 6, 50, 8, GOLD) + box(0, 6, 26, 22, GOLD, 4) + shape("M-88-76H88Q82-22 0-20Q-82-22-88-76Z", s.wood, "soft")
                 + box(0, 68, 186, 11, GOLD, 5) + each((-44, 0, 44), lambda x: poly([(x, 58), (x + 9, 47), (x, 36), (x - 9, 47)], s.cloth))
                 + candle(80, 78, 20, fire=s.fire)),
    )[suit]


def save_tub(id, suit, s):
    back, front = tub(suit, s)
    piece(id, 212, 216, shadow(180) + back + front)
    furniture(id, "FurnTerror", body(part(f"{suit}_tub", 212, 216, shadow(180) + back, 8)), mark("bather", -10, 22),
              body(part(f"{suit}_tub_front", 220, 148, front, 8), "front"),
              element("Skeleton", "foam", at="0 76", data="hotel/splashing", animation="animation"), mark("area", 0, 70, size="170 140"),
              parts="area", anchors="bather", effectObjs="foam", touchable="false")


def sofa(suit, s):
    """Its seat's top is at 50."""
    return shadow(216) + dict(
        haunted=both(claw(80, s.dark))
        + shape("M-92-40V-104Q-100-146-62-128Q-30-112 0-130Q30-112 62-128Q100-146 92-104V-40Z", s.cloth, "soft") + eyes(0, 98, 13)
        + shape("M-74-56Q0-88 74-56Z", NIGHT, None)
        + each(range(-52, 53, 21), lambda x: poly([(x - 8, 70 - abs(x) / 6), (x + 8, 70 - abs(x) / 6), (x, 54)], BONE, None))
        + box(0, 18, 190, 22, s.wood, 6) + box(0, 34, 164, 20, "#d9607e", 9) + both(box(92, 20, 28, 56, s.cloth, 13))
        + patch(-66, 100, "#9a6ac9") + line("M92-76q-12-4 0-8t0-8 0-8", "#c9cfe0", 2.5),
        crime=both(line("M78-2l-6-18", s.dark, 7)) + each((-44, 44), lambda x: box(x, 44, 88, 76, s.cloth, 10, "soft"))
        + line("M8-56V-78q0-10 12-12a13 13 0 1 1 22 0q14 2 26-14l7 6q-8 16-20 22v20", "#fff", 3) + box(0, 18, 196, 18, s.dark, 4)
        + box(0, 32, 176, 20, s.cloth, 7) + both(box(96, 18, 18, 58, s.dark, 5)) + icon("dagger", -56, 84, 46) + exhibit_tag(100, 76, 4),
        pirate=shape("M-92-46V-106Q-92-138 0-138T92-106V-46Z", s.wood, "soft")
        + shape("M-78-46V-102Q-78-124 0-124T78-102V-46Z", s.cloth, "inset") + bone(0, 86, 62, 28, 6) + bone(0, 86, 62, -28, 6)
        + skull(0, 96, 15)
        + each(range(-76, 77, 19), lambda x: ball(x, 50 + x % 5, 11, GOLD)) + box(0, 0, 196, 46, s.wood, 5, "soft")
        + both(box(64, 0, 14, 46, IRON, 2)) + box(0, 40, 204, 9, GOLD, 3) + box(0, 16, 22, 26, GOLD, 4) + dot(0, 28, 4, NIGHT),
        vampire=both(wing(14, 44, 98, s.cloth, s.dark) + claw(76, GOLD)) + shape(lancet(76, 104, 40), s.wood, "soft")
        + shape(lancet(58, 88, 44), s.soft, "inset") + ball(0, 142, 7, GOLD) + box(0, 18, 186, 18, s.wood, 5)
        + box(0, 32, 168, 21, s.cloth, 10)
        + both(box(90, 20, 16, 46, s.wood, 5) + skull(90, 76, 11)),
    )[suit]


def save_sofa(id, suit, s):
    def prop(name, thing, **curves):
        return mark(name,
                    inside='<BoneFollower turns="false"/>' + image("thing", "icon:" + thing, looping(**curves), at="38 30", size="44 44"),
                    active="false")
    piece(id, 236, 164, sofa(suit, s))
    furniture(id, "FurnTerror", body(id), mark("seat", 0, 8), prop("hat", "bat", at_y="0:0 1.4:70 1.6:70", scale="0:0 0.4:1 1.4:1.2 1.6:0"),
              prop("doll", "ghost", at_y="0:6 0.8:22 1.6:6", opacity="0:0.2 0.8:0.9 1.6:0.2"),
              mark("area", 0, 62, size="200 120"), parts="area", anchors="seat", effectObjs="hat;doll", touchable="false")


def lamp(suit, s):
    """Hangs by its top."""
    return dict(
        haunted=chain(0, 0, 3) + poly([(-26, -56), (26, -56), (0, -34)], IRON) + box(0, -104, 44, 50, s.soft, 4)
        + put(ghost(60, 84, 8), 0, -102, scale=.5) + line("M-22 56V104M22 56V104", IRON, 4) + box(0, -112, 54, 9, IRON, 3),
        crime=line("M0 0v54", NIGHT, 3) + poly([(-18, -84), (18, -84), (52, -128), (-52, -128)], "#fff3c230", None)
        + ball(0, -86, 11, "#fff3c2") + shape("M-40 84Q-36 56-9 54V46H9V54Q36 56 40 84Z", "#3f8f6a"),
        pirate=rope("M0 0v40") + line("M-14 52a14 14 0 0 1 28 0", GOLD, 4) + oval(0, -84, 25, 27, "#ffe9a8") + flame(0, -100, 30)
        + line("M-22 72 22 96M22 72-22 96", s.dark, 2.5) + box(0, -62, 36, 12, GOLD, 4) + box(0, -116, 42, 11, GOLD, 4),
        vampire=chain(0, 0, 5) + line("M-42 84q2 22 42 18 40 4 42-18M0 64v40", GOLD, 4)
        + each((-42, -18, 18, 42), lambda x: candle(x, -86 - (abs(x) < 20) * 12, 20, fire=s.fire))
        + put(bat(0, 0, 56, s.wood), 0, -114, 180),
    )[suit]


def save_lamp(id, suit, s):
    piece(id, 144, 132, lamp(suit, s), 132)
    light = part(f"{suit}_light", 220, 220, glow(0, 0, 108, s.fire[1]).replace(".75", ".45"), 110)
    furniture(id, "FurnTerror", image("light", light, looping(opacity="0:1 1.6:0.8 1.7:0.2 1.8:1 1.9:0.4 2:1 3.1:1"), at="0 -84"),
              body(id, inside=looping(angle="0:-4 1.4:4 2.8:-4")), mark("area", 0, -76, size="80 90"), parts="area", touchable="false")


def offer(suit, s):
    """The suit as the store shows it."""
    room = (gradient("card", "#4a3d80", "#2b2350") + flat(0, 0, 520, 440, "url(#card)") + masonry(-260, 260, 120, 440, "#ffffff14")
            + flat(0, 0, 520, 120, "#4d3c5c") + cobweb(-260, 440, 130))
    shown = (put(view(suit) + window_frame(suit, s), -110, 320, scale=.9) + put(lamp(suit, s), 20, 440)
             + put(mirror(suit, s), 140, 336, scale=.85) + put(fireplace(suit, s) + flame(0, 14, 56, *s.fire), 140, 104)
             + put((put(coffin_lid(s), y=58) if suit == "vampire" else "") + bed(suit, s) + cover(suit, s), -104, 50, scale=1.1)
             + put(sofa(suit, s), 140, 20, scale=.8))
    return clipped("round", "M-216 0a44 44 0 0 1-44-44V-396a44 44 0 0 1 44-44H216a44 44 0 0 1 44 44V-44a44 44 0 0 1-44 44Z", room + shown)


def save_all():
    for number, (suit, s) in enumerate(SUITS.items()):
        for name, save_kind in zip(s.ids.split(), (save_bed, save_window, save_fireplace, save_mirror, save_tub, save_sofa, save_lamp)):
            save_kind("ft_ghost_" + name, suit, s)
        if number:
            save(f"suits/kb_{number}", 520, 440, offer(suit, s))
