"""The chapters' comics: each is a list of shots, and each shot a stage with what stands on it and what is said.

Places are counted from the middle of a shot's lower edge. The words are `Comic_CHAPTER_SHOT` in content/texts/LevelList.
"""
from pathlib import Path

OUT = Path(__file__).resolve().parents[2] / "content/comics"
WIDE, HALF, HIGH, GAP = 1000, 490, 530, 20  # a page is three rows, each of one wide shot or two halves
LIGHT_HAND, DARK_HAND = "medium-light", "medium-dark"


def tag(kind, *inside, **attributes):
    text = "".join(f' {key.replace("__", ".")}="{value}"' for key, value in attributes.items() if value is not None)
    if not inside:
        return f"<{kind}{text}/>"
    lines = "\n".join(inside).replace("\n", "\n  ")
    return f"<{kind}{text}>\n  {lines}\n</{kind}>"


# --- what stands in a shot ---

def moves(loop=True, **curves):
    tracks = [tag("track", property=name.replace("_", "."), curve=curve) for name, curve in curves.items()]
    return tag("Animator", tag("clip", *tracks, name="move", loop=str(loop).lower()))


def once(**curves):
    return moves(False, **curves)


def thing(picture, x, y, *inside, **more):
    return tag("Image", *inside, picture=picture, anchor="bottom", at=f"{x} {y}", **more)


def icon(name, x, y, width, *inside, **more):
    return thing(f"icon:{name}" + ("@400" if width > 200 else ""), x, y, *inside, size=f"{width} {width}", **more)


def group(x, y, *inside, **more):
    return tag("Node", *inside, anchor="bottom", at=f"{x} {y}", size="0 0", **more)


def shadow(x, y, width):
    return thing("room/shadow", x, y + 4, size=f"{width:.0f} {width / 4:.0f}")


def stands(picture, x, y, width, *inside, **more):
    return shadow(x, y, width) + "\n" + thing(picture, x, y, *inside, **more)


def figure(data, clip, x, y, *inside, scale=1, left=False, **more):
    drawn = tag("Skeleton", data=data if "/" in data else "people/" + data, animation=clip, anchor="bottom",
                scale=f"{-scale if left else scale} {scale}", skin="near", **more)
    return group(x, y, *([shadow(0, 0, 150 * scale)] if y > 0 else []), drawn, *inside)


def you(clip, x, y, *inside, scale=1, left=False):
    drawn = tag("Skeleton", tag("OwnDetective"), data="people/detective", animation=clip, anchor="bottom",
                scale=f"{-scale if left else scale} {scale}")
    return group(x, y, shadow(0, 0, 150 * scale), drawn, *inside)


def you_still(mood, x, y, scale, *inside, pose=-1, **more):
    return group(x, y, tag("OwnDetective", pose=pose, mood=mood), *inside, scale=scale, **more)


def you_seated(x, y):
    return tag("Skeleton", name="zhentanSk", data="people/detective", anchor="bottom", at=f"{x} {y}")


def your_hand(name, number, key, x, y, width, *inside, **more):
    """The comic's script finds it by its key and gives it the player's skin."""
    found = tag("JqTrigger", id=200 + number, canSearch="true", searchKey=key)
    return icon(f"{name}-{LIGHT_HAND}", x, y, width, found, *inside, **more)


def glow(x, y, width, color="#FFE9A8C0", *inside):
    return thing("ui/light", x, y, *inside, size=f"{width} {width}", color=color)


def tint(color, *inside):
    return tag("Image", *inside, stretch="0", color=color)


def print_(key, x, y, width, size):
    return tag("TextBlend", tag("Localization", key=key, extName="LevelList"), anchor="bottom", at=f"{x} {y}", size=f"{width} {size * 3}",
               font="title", fontSize=size, bestFit="true", color="#3A2C52")


def paper(x, y, width, height, *inside, angle=0):
    return thing("ui/paper", x, y, *inside, size=f"{width} {height}", angle=angle)


BOB = moves(at_y="0:0 1:12 2:0")
SHIVER = moves(angle="0:-3 0.08:3 0.16:-3")
SWING = moves(angle="0:-7 0.7:7 1.4:-7")


# --- stages ---

def room(palette, pattern, floor="boards", horizon=150):
    return "\n".join([thing(f"room/wall_{palette}", 0, horizon, pivot="0.5 0", size=f"{WIDE} 560"),
                      thing(f"room/pattern_{pattern}", 0, horizon + 40, pivot="0.5 0"),
                      thing(f"room/floor_{palette}", 0, horizon, pivot="0.5 1", size=f"{WIDE} 300"),
                      thing(f"room/floor_{floor}", 0, horizon, pivot="0.5 1", size="1080 300"),
                      tag("Image", stretch="0", picture="room/light")])


def backdrop(picture, **more):
    return tag("Image", stretch="0", picture=picture, **more)


def burst(color):
    return tint(color) + "\n" + thing("ui/rays", 0, 220, moves(angle="linear 0:0 30:-360"), size="1300 1300", color="#FFFFFF70")


def vista(chapter, x=0):
    return thing(f"chapters/{chapter}@1120", x, HIGH / 2)


LOBBY, SALON, STUDY, ATTIC = room("cream", "panels",
                                  "check"), room("rose", "flowers"), room("sage", "stripes"), room("haunted", "stone", "stone")
TABLE_TOP = backdrop("closeup/surface_wood_walnut")
NIGHT = "\n".join([backdrop("hub/sky_night"), thing("hub/city_far", 0, 60), thing("hub/city_near", 0, 40), thing("hub/street", 0, -20)])
SEA = "\n".join([backdrop("garden/sky_summer"), thing("hub/cloud", 300, 440), thing("hub/cloud", -330, 380, scale=0.7)])
WAVES = thing("sea/water", 0, 0, moves(at_y="0:0 1.2:-10 2.4:0"), pivot="0.5 0", size="1000 150", color="#FFFFFFF0")
FOG = "\n".join(glow(x, 130, 620, "#D9D4F070", moves(at_x=f"0:0 4:{way} 8:0")) for x, way in ((-330, 80), (60, -90), (380, 60)))


def shot(width, *inside, at=None, left=False, aside=False, sound="page"):
    """`at` is the balloon's middle and width; its tail is on the left unless `left` mirrors it. An aside has no speaker."""
    return dict(width=width, inside=inside, at=at or (0, width - 40), left=left, aside=aside, sound=sound)


def parts(y, step, x=0):
    names = ("gong", "spring", "dial", "weight")
    return ("\n".join(thing("story/" + name, x + (i % 2 - 0.5) * step, y - i // 2 * step, size=f"{step - 10} {step - 10}") for i, name
                      in enumerate(names)))


COMICS = {
    "00": [
        shot(WIDE, SALON, thing("room/window_night_walnut", -330, 350, scale=0.8),
             stands("furniture/clock_grandfather_walnut", 420, 110, 150),
             stands("furniture/chair_walnut", 250, 80, 130), figure("lady", "talk", -170, 50, scale=1.15),
             stands("furniture/table_walnut", 90, 20, 340), icon("fork-and-knife-with-plate", 10, 215, 90), icon("candle", 95, 245, 90),
             icon("fork-and-knife-with-plate", 180, 215, 90, once(opacity="0:0 1:0 1.4:1", at_y="0:50 1:50 1.4:0")), at=(60, 600)),
        shot(HALF, burst("#8060BD"), your_hand("palm-up-hand", 1, "shot2_hand", -50, 130, 380),
             icon("old-key", 0, 190, 170, once(at_y="0:260 0.5:260 1:0 1.15:24 1.3:0", angle="0:90 0.5:90 1.1:0")), sound="keys",
             left=True),
        shot(HALF, burst("#F58A3C"), you_still("surprised", 0, -260, 2.0, pose=11)),
        shot(WIDE, NIGHT, thing("hub/moon", 400, 420, scale=0.7), thing("hub/hotel", -250, 70, scale=0.39),
             thing("hub/lamp_post", 450, 50, scale=0.7),
             figure("lady", "happy", 320, 40, left=True), you_still("happy", 100, 40, 0.95, pose=1), at=(210, 520), left=True),
        shot(WIDE, SALON, thing("furniture/painting_portrait_walnut", 380, 380), stands("furniture/chair_side_walnut", -250, 50, 150),
             you_seated(-240, 50),
             figure("cook", "cheer", 260, 50, left=True), stands("furniture/table_round_walnut", -20, 30, 280),
             icon("shortcake", -30, 172, 120, moves(scale="steps 0:1 1:0.85 2:0.7 3:0.55 4:1"), pivot="0.5 0.1"),
             figure("animals/raccoon", "idle", -420, 30), at=(-20, 640), sound="eating"),
        shot(HALF, TABLE_TOP, thing("closeup/letter", -10, 190, scale=0.55, angle=6),
             your_hand("writing-hand", 2, "01_shot6", 165, 170, 280,
                       moves(at_x="0:0 0.2:-26 0.35:-8 0.55:-40 0.9:0", at_y="0:0 0.15:10 0.3:-8 0.6:8 0.9:0")), aside=True),
        shot(HALF, burst("#35A7A0"), icon("bellhop-bell", 0, 110, 230, once(angle="0:0 0.5:0 0.6:6 0.7:-5 0.8:3 0.9:0")),
             your_hand("backhand-index-pointing-down", 3, "01_shot7", 20, 320, 200, once(at_y="0:40 0.5:-20 0.9:0")), aside=True,
             sound="se_ding"),
        shot(WIDE, NIGHT, thing("hub/hotel", -230, 60, scale=0.8), glow(-230, 150, 380), you_still("happy", -230, 50, 0.62, pose=0),
             figure("stranger", "smug", 310, -560, scale=2.7, left=True), *(you_still("happy", x, 138, 0.16, pose=0) for x in (205, 295)),
             at=(-110, 560), left=True, sound="drone_by"),
    ],
    "01": [
        shot(WIDE, room("dusk", "cracks"), thing("room/window_rain_oak", 360, 350, scale=0.8), stands("furniture/bed_oak", 270, 70, 440),
             icon("bucket", 20, 80, 120), icon("droplet", 20, 150, 36, moves(at_y="linear 0:380 0.9:0")),
             figure("helper", "talk", -170, 40),
             you("worried", -370, 40), at=(-40, 640), sound="water_drop"),
        shot(HALF, LOBBY, figure("animals/raccoon", "wash", -70, 40, scale=1.4), icon("open-book", 100, 170, 140, SWING),
             thing("closeup/foam", 90, 110, scale=0.36),
             icon("bucket", 100, 60, 150), icon("bubbles", 170, 270, 90, BOB), aside=True, sound="splash"),
        shot(HALF, ATTIC, thing("room/door_haunted", 90, 130, scale=0.85), thing("closeup/padlock", 90, 260, SWING, scale=0.18),
             figure("helper", "worried", -130, 30), sound="door_locked"),
        shot(WIDE, LOBBY, thing("room/lift", 230, 130, SHIVER, scale=0.85), stands("furniture/plant_palm_oak", 440, 80, 160),
             icon("bell", 230, 490, 70, SWING),
             figure("helper", "worried", -330, 40), you("surprised", -130, 40), at=(-210, 520), left=True, sound="se_ding"),
    ],
    "02": [
        shot(WIDE, LOBBY, stands("furniture/reception_walnut", -290, 90, 480, scale=0.8), glow(320, 260, 300), icon("hook", 320, 270, 130),
             icon("chains", 320, 180, 90, SWING),
             figure("police_officer", "rage", 110, 30), you("plain", -150, 20), at=(40, 760), left=True),
        shot(HALF, SALON, figure("lady", "sad", -60, -170, scale=2), thing("closeup/surface_cloth_white", 0, 0, size="500 130"),
             icon("egg", 140, 110, 110), aside=True, sound="clock"),
        shot(HALF, vista("02", -130), tint("#1B143650"), figure("stranger", "walk", 0, 20, once(at_x="0:-140 4:60")), aside=True),
        shot(WIDE, NIGHT, thing("hub/lamp_post", -400, 60, scale=0.8), icon("railway-car", 380, 220, 380, once(at_x="0:0 6:120")),
             you("paobu", -120, 40, once(at_x="0:-200 5:80"), icon("dashing-away", -140, 70, 110, SHIVER, angles="0 180 0")), at=(-60, 520),
             sound="footsteps"),
    ],
    "03": [
        shot(WIDE, STUDY, thing("furniture/evidence_board", 220, 330, scale=1.15),
             *(paper(x, 330, 120, 150, thing("story/violet", 0, 20, scale=0.5), angle=a) for x, a in ((140, 6), (300, -5))),
             stands("furniture/lamp_floor_oak", -430, 70, 120), you("talk", -120, 30), at=(-210, 480), left=True),
        shot(HALF, STUDY, thing("furniture/carpet_oak", 0, 60, scale=0.8),
             you("cemian", 0, 40, moves(at_x="linear 0:-130 2:130 4:-130", scale_x="steps 0:1 2:-1 4:1")), sound="footsteps"),
        shot(HALF, TABLE_TOP,
             thing("closeup/photo", 0, 190,
                   tag("Node", tag("Mask"), room("teal", "panels", horizon=60), you_still("asleep", -60, -150, 1.4, angle=-10),
                                                                  figure("stranger", "happy", 110, -220, scale=1.5, left=True),
                                                                  thing("closeup/blanket_walnut", -60, 0, scale=0.5),
                                                                  at="0 40", size="366 360"), scale=0.9, angle=-4), left=True),
        shot(HALF, burst("#E04C5B"), thing("furniture/chair_oak", -70, 30, scale=0.8, angle=50),
             you_still("angry", 30, 50, 1.05, once(at_y="0:-60 0.3:30 0.6:0"), pose=3), sound="jump"),
        shot(HALF, vista("03"), thing("room/arch", 140, 0, scale=0.7), you_still("smug", -100, 10, 1.05, pose=4)),
    ],
    "04": [
        shot(WIDE, STUDY, thing("room/window_day_oak", -300, 300), thing("closeup/surface_wood_oak", 0, 20, size="1020 170"),
             glow(60, 220, 460),
             *(thing("story/violet", 60, 90, angle=a, scale=1.2) for a in (22, 0, -22)), thing("closeup/glass_empty", 60, 140, scale=0.75),
             you_still("plain", 350, -120, 1.5, pose=6),
             at=(-200, 520), aside=True),
        shot(HALF, vista("04"), figure("gardener", "talk", -70, -260, scale=1.8), thing("story/violet", 140, 60, SWING)),
        shot(HALF, SALON, figure("lady", "sad", -40, -170, scale=2), thing("story/violet", 130, 0, angle=14),
             icon("droplet", -10, 190, 30, moves(at_y="0:0 1.5:-50", opacity="0:1 1.5:0"))),
        shot(WIDE, backdrop("hub/sky_night"), thing("garden/hills_summer", 0, -60, color="#4A4A86"),
             *(thing("garden/tree_summer", x, 90, color="#55558F") for x in (-420, 120, 420)),
             group(260, 190, glow(0, 0, 300), icon("red-paper-lantern", 0, 0, 70, SWING), moves(at_x="0:-60 4:90 8:-60")), FOG,
             you("beice_idle", -220, 10), at=(60, 640), aside=True, sound="hoot"),
    ],
    "05": [
        shot(WIDE, backdrop("garden/grass_summer"), thing("garden/bush_summer", 380, 250, scale=2),
             icon("gloves", 250, 250, 220, once(at_x="0:0 1:0 3:150"), color="#554A70"),
             glow(-90, 170, 420), icon("admission-tickets", -90, 170, 260, once(at_y="0:160 1.2:0", angle="0:40 0.6:-14 1.2:0")),
             at=(-100, 720), aside=True),
        shot(HALF, room("sky", "tiles", "tiles"), paper(-110, 170, 240, 260, parts(185, 105), angle=4),
             figure("cook", "think", 130, 10, left=True, scale=1.05), left=True),
        shot(HALF, backdrop("hub/sky_night"), glow(0, 200, 640, "#FFD24AD0", once(opacity="0:0 0.8:0 1.2:1")),
             icon("ferris-wheel", 0, 190, 380), aside=True, sound="switch"),
        shot(WIDE, vista("05"), tint("#0E0A20", once(opacity="steps 0:0 1.2:0.8 1.3:0.1 1.5:0.8 1.6:0.2 1.9:0.8")),
             icon("eyes", 20, 130, 80, once(opacity="0:0 2.2:0 2.5:1")),
             you("surprised", -340, 10), at=(0, 620), aside=True),
    ],
    "06": [
        shot(WIDE, STUDY, tint("#1B143680"), glow(240, 250, 760), stands("furniture/lamp_floor_oak", 430, 50, 130),
             paper(200, 220, 300, 320, thing("story/dial", 0, 160, size="220 220"),
                   icon("counterclockwise-arrows-button", 100, 260, 80, moves(angle="linear 0:0 3:360")), angle=-5),
             you_still("surprised", -150, -90, 1.45, pose=12), at=(-110, 700)),
        shot(HALF, TABLE_TOP, paper(0, 190, 440, 330, parts(240, 130, -75),
                                    *(icon("check-mark", x, y, 60) for x in (-100, 30) for y in (200, 70)),
                                    icon("bell", 135, 240, 110, SWING), icon("crescent-moon", 135, 110, 110, SWING)), aside=True),
        shot(HALF, backdrop("hub/sky_night"), thing("hub/moon", 60, 230, scale=1.5),
             group(0, 220, icon("envelope", 0, -100, 140, SWING), icon("bat", 0, 0, 260), BOB), sound="Bat3"),
        shot(WIDE, backdrop("garden/sky_summer"), thing("garden/hills_summer", 0, -180), glow(230, 300, 900, "#241D3CFF"),
             thing("haunted/castle", 230, 40, scale=0.46),
             icon("cloud-with-lightning-and-rain", 230, 440, 240, moves(opacity="steps 0:1 1.4:0.5 1.5:1 1.6:0.5 1.7:1")),
             icon("sun", -430, 250, 110), you("beice_idle", -220, 10),
             at=(-220, 500), sound="thunder"),
    ],
    "07": [
        shot(WIDE, LOBBY, stands("furniture/reception_walnut", 230, 80, 520, scale=0.9), stands("furniture/plant_palm_oak", -420, 80, 160),
             you("happy", -170, 30),
             *(thing("marks/note", x, 280, moves(at_y=f"0:0 {t}:50 {2 * t}:0"), scale=0.7) for x, t in ((-60, 0.6), (10, 0.8), (80, 0.7))),
             at=(0, 720), aside=True, sound="piano_3"),
        shot(HALF, burst("#8060BD"), figure("lady", "surprised", -50, -170, scale=2),
             icon("teacup-without-handle", 150, 70, 130, once(at_y="0:150 0.8:0", angle="0:0 0.8:-130")), sound="glass_break"),
        shot(HALF, backdrop("closeup/surface_cloth_oak"), paper(0, 190, 420, 340, *(
            icon(name, (i % 3 - 1) * 125, 245 - i // 3 * 145, 105, *([thing("ui/wrong", 0, 50)] if i < 5 else []))
            for i, name
            in enumerate(("mans-shoe", "womans-boot", "ballet-shoes", "hiking-boot", "womans-sandal",
                          "high-heeled-shoe"))), angle=3), aside=True),
        shot(WIDE, room("teal", "dots"), thing("room/window_day_oak", 380, 340, scale=0.8),
             stands("furniture/trunk_open_walnut", -60, 40, 240), you("worried", -300, 30),
             figure("animals/raccoon", "wash", 170, 30, scale=1.2), icon("bucket", 340, 80, 140), icon("bubbles", 370, 190, 90, BOB),
             icon("socks", -60, 200, 90, moves(at_x="linear 0:0 1.4:400", at_y="0:0 0.7:130 1.4:-60")), at=(-100, 620), sound="splash"),
    ],
    "08": [
        shot(WIDE, SEA, icon("rocket", -230, 160, 300, SWING, angle=30), you_still("happy", -110, 40, 0.9, pose=0),
             icon("ring-buoy", -110, 130, 150),
             figure("animals/dog", "run", 260, 80, once(at_x="0:120 5:-80"), left=True, scale=1.2), WAVES, at=(40, 560), sound="splash"),
        shot(HALF, SEA, figure("mermaid", "talk", 0, -110, once(at_y="0:-200 0.8:0"), scale=1.55), WAVES),
        shot(HALF, backdrop("sea/water"),
             paper(0, 195, 420, 350, print_("Comic_08_headline", 0, 260, 370, 40), icon("ferry", -70, 95, 150, angle=-22),
                   icon("package", 110, 85, 100), angle=-3), left=True),
        shot(WIDE, SEA, tint("#F58A3C50"),
             group(250, 90, icon("sailboat", 0, 160, 380, color="#6D6488"), icon("pirate-flag", 50, 330, 130), once(at_x="0:220 4:0")),
             you_still("worried", -300, 30, 0.95, pose=5), figure("animals/dog", "surprised", -130, 90), WAVES, at=(-190, 540),
             sound="gust"),
    ],
    "09": [
        shot(WIDE, room("slate", "brick", "tiles"),
             paper(270, 260, 380, 260, icon("world-map", 0, 130, 240),
                   *(thing("travel/pin", x, y, scale=0.5) for x, y in ((-70, 140), (10, 90), (70, 150), (-20, 170)))),
             stands("furniture/filing_cabinet", -410, 90, 170), figure("police_officer", "think", -20, 30), you("happy", -250, 30),
             at=(-120, 700), left=True),
        shot(HALF, burst("#3F4F8C"), figure("police_officer", "angry", 0, -400, scale=2.5, left=True), sound="heartbeat"),
        shot(HALF, burst("#E04C5B"), you_still("surprised", 0, -90, 1.55, pose=16),
             icon("link", 0, 70, 130, once(scale="0:3 0.3:1"), angle=45), aside=True, sound="lock_open"),
        shot(WIDE, NIGHT, thing("hub/lamp_post", -430, 60, scale=0.8),
             group(250, 170, icon("police-car", 0, 0, 380, SHIVER, angles="0 180 0"), once(at_x="0:-60 6:140")),
             figure("animals/dog", "run", -230, 30, thing("near/hat_fedora_brown", 125, -10, scale=0.5), once(at_x="0:-100 6:90"),
                    scale=1.3), at=(-60, 640), aside=True, sound="machine"),
    ],
    "10": [
        shot(WIDE, NIGHT, thing("hub/hotel", 250, 60, scale=0.7), glow(250, 150, 380),
             figure("animals/dog", "walk", -360, 30, once(at_x="0:-60 5:80")),
             you("zhengce", -170, 30, thing("story/shoebox", 50, 120, scale=0.6), once(at_x="0:-60 5:80")), at=(-190, 560)),
        shot(HALF, LOBBY, thing("furniture/clock_grandfather_walnut", 160, 60, SHIVER, scale=0.8),
             icon("alarm-clock", -180, 290, 90, SHIVER), icon("mantelpiece-clock", -170, 70, 120, SHIVER),
             you("surprised", -10, 20), aside=True, sound="clock"),
        shot(HALF, ATTIC, thing("room/door_haunted@460", 0, -160),
             your_hand("raised-back-of-hand", 1, "C3_p1_3_dashou_1", -150, 230, 150, SHIVER),
             your_hand("raised-back-of-hand", 2, "C3_p1_3_dashou_2", 150, 230, 150, SHIVER, angles="0 180 0"),
             you("beimian_idle", 0, -200, scale=1.5), sound="door_locked"),
        shot(HALF, ATTIC, glow(60, 420, 700), thing("closeup/gear_large_orange", 150, 300, moves(angle="linear 0:0 8:360")),
             thing("closeup/gear_small_grey", -50, 340, moves(angle="linear 0:0 5:-360")),
             you("beice_idle", -90, 10), aside=True),
        shot(HALF, backdrop("hub/sky_night"), glow(70, 260, 760), thing("story/dial", 80, 250, scale=0.75),
             you_still("surprised", -130, -240, 1.6), sound="heartbeat"),
    ],
}


# --- pages, and the trigger that turns them ---

def balloon(key, at, left, aside, **_):
    x, width = at
    look = dict(tail__active="false", bgFrame__color="#FFE9A8") if aside else {}
    return tag("Use", template="comics/Balloon", name="balloon", anchor="top", at=f"{x} -14", textKey=key, dialogKey=key,
               dir="Left" if left else "Right", bgFrame__size=f"{width} 120", **look)


def pages_of(chapter, shots):
    pages, row, taken = [], 0, 0
    for number, one in enumerate(shots, 1):
        if row % 3 == 0 and not taken:
            pages.append([])
        width = one["width"]
        x, y = taken + (width - WIDE) / 2, (1 - row % 3) * (HIGH + GAP)
        picture = tag("Node", tag("Mask"), *one["inside"], name="picture", size=f"{width} {HIGH}")
        pages[-1].append((number, tag("Image", tag("JqTrigger", id=number), tag("FadesAsOne"),
                                      once(opacity="0:0 0.3:1", scale="0:0.9 0.25:1.02 0.4:1"), picture,
                                      balloon(f"Comic_{chapter}_{number}", **one), name=f"shot{number}", at=f"{x:.0f} {y}",
                                      size=f"{width + 12} {HIGH + 12}", color="#FFFDF8", active="false")))
        taken += width + GAP
        if taken > WIDE:
            row, taken = row + 1, 0
    return pages


def story(chapter, shots, pages):
    """A shot stays until its words are typed and a moment has passed, or until a tap."""
    turns = {after[0][0]: ";".join(f"shot{number}" for number, _ in page) for page, after in zip(pages, pages[1:])}

    def go_to(number):
        if number > len(shots):
            return [tag("ComicsFinish")]
        return [tag("ChangeSprite", showItems=f"shot{number}", hideItems=turns.get(number)),
                tag("PlaySound", soundClip=shots[number - 1]["sound"])]

    clauses = [tag("clauses", tag("None", *go_to(1)))]
    for number in range(1, len(shots) + 1):
        then, page_ends = go_to(number + 1), number + 1 in turns or number == len(shots)
        clauses.append(tag("clauses", tag("Dialog_EffectCall", dialogAssetKey=f"Comic_{chapter}_{number}"),
                           tag("Click", *then, tag("ChangeLogicID", logicItem=".", logicid=2 * number))))
        clauses.append(tag("clauses", tag("WaitTime", *then, waitTime=3.5 if page_ends else 1.5), tag("Click", *then)))
    return tag("Image", tag("JqTrigger", *clauses, id=100), name="story", stretch="0", color="#FFFFFF01")


def dark_hands(*names):
    pictures = "; ".join(f"picture:icon:{name}-{DARK_HAND}@400" for name in names)
    return [tag("HelperCtrl", tag("groups", key="blackSps", paramMonoObj=pictures), ID=0)]


HELPERS = {"00": dark_hands("palm-up-hand", "palm-up-hand", "writing-hand", "backhand-index-pointing-down"),
           "10": dark_hands("raised-back-of-hand", "raised-back-of-hand")}


def save_all():
    for chapter, shots in COMICS.items():
        pages = pages_of(chapter, shots)
        seated = "zhentanSk" if chapter == "00" else None
        comic = tag("Node", tag("ComicCtrl", zhentanSk=seated), *HELPERS.get(chapter, []),
                    tag("Use", template="ui/Background", name="background"),
                    tag("Node", tag("ReadingRow"), *(drawn for page in pages for _, drawn in page), name="page", at="0 -50",
                        size=f"{WIDE} {3 * HIGH + 2 * GAP}"),
                    story(chapter, shots, pages),
                    tag("Node", name="DialogContent", anchor="bottom", pivot="0.5 0", at="0 60", size="982 592"),
                    stretch="0", active="false")
        (OUT / chapter).mkdir(exist_ok=True)
        (OUT / chapter / "ComicCtrl.xml").write_text(f"<!-- Generated by tools/art/comics.py. -->\n{comic}\n")
