"""What the haunted hotel shows off: the museum's exhibits, and the ballroom's lamp and stages."""
from haunted_shapes import *
from hotel_templates import body, element, image, looping, mark

BESIDE = 104  # how far an exhibit stands from its photographer
VELVET = "#8c2a52"


def plinth(height=54):
    return (shadow(140) + box(0, 0, 124, 14, LEDGE, 3) + box(0, 12, 100, height - 20, STONE, 3, "soft")
            + box(0, height - 12, 120, 12, LEDGE, 3) + box(0, height / 2 - 8, 44, 15, GOLD, 3))


def dome(drawing):
    return (plinth() + box(0, 54, 96, 14, VELVET, 7) + drawing + shape("M-54-54V-150a54 54 0 0 1 108 0V-54Z", "#cfeaff38", None)
            + line("M-54-54V-150a54 54 0 0 1 108 0V-54M-40-120v-28q2-26 22-36", "#ffffff90", 3))


def armour():
    steel = "#b9c2dc"
    return (plinth(30)
            + both(box(15, 30, 22, 62, steel, 8) + ball(15, 62, 11, "#d8dff2") + box(20, 28, 32, 12, steel, 6)
                   + box(40, 92, 17, 52, steel, 8) + ball(35, 144, 16, "#d8dff2")) + box(0, 86, 58, 66, steel, 18, "soft")
            + flat(0, 96, 56, 7, GOLD)
            + shape("M0-200q24-34 46-6-22-6-34 12Z", BLOOD) + box(0, 152, 46, 50, steel, 20) + flat(0, 170, 38, 13, NIGHT, 6)
            + eyes(0, 176, 4.5, SLIME) + box(-56, 30, 6, 186, "#8a6238", 3) + shape("M-56-206q-30-6-26 20 0 26 26 16Z", "#d8dff2"))


def sarcophagus():
    stripes = each(range(4), lambda i: flat(0, 148 + i * 14, 78 - i * 7, 7, "#2f5fc4"))
    return (plinth(30) + shape("M-28-30Q-52-110-46-160Q-44-212 0-212T46-160Q52-110 28-30Z", GOLD, "soft") + stripes
            + oval(0, 168, 21, 25, "#ffe08a") + eyes(0, 172, 5, "#fff") + line("M-32-128 22-100M32-128-22-100", "#2f5fc4", 9)
            + each((48, 66, 84), lambda y: flat(0, y, 40, 5, "#35c2bb")) + line("M44-124q22 4 16 26t10 28", BONE, 7))


def finger():
    """Of stone; it beckons."""
    def joint(length, width, further):
        return (further + box(0, -width / 3, width, length + width * .6, "#9aa4b8", 14, "soft")
                + line(f"M{-width * .3:g} {-length + 6}h{width * .6:g}M{-width * .2:g} {-length + 14}h{width * .4:g}", "#5f6884", 3))
    tip = joint(34, 36, poly([(-15, 40), (15, 40), (-6, 82)], "#e8d89a"))
    return put(joint(74, 48, put(joint(50, 42, put(tip, y=52, angle=52)), y=78, angle=46)) + box(0, 14, 56, 16, GOLD, 6)
               + ball(0, 22, 11, BLOOD), 22, 56, -14)


EXHIBITS = dict(
    jiaoxingjia=plinth(30) + glow(0, 150, 80, SLIME) + kit("haunted/cauldron", 0, 30, .6) + bone(34, 162, 50, 60),
    langrenya=dome(shape("M-24-68Q-22-140 26-178Q10-124 26-68Z", BONE, "soft") + box(0, 66, 56, 12, GOLD, 4)),
    nahanhuakuang=shadow(140) + line("M-50-2-10-210M50-2 10-210M0-200V-10", "#5e3626", 8)
    + kit("furniture/painting_scream", 0, 56, .7, "walnut") + box(0, 48, 140, 10, "#8a6238", 3),
    yuangubushoujia=plinth() + chain(-52, 62, 4)
    + each((-1, 1),
           lambda s: put(shape("M0 0Q64-16 58-104L46-88 44-104 32-78 26-90 22-60 12-66 12-36 2-40Z", "#a49fc0"), 0, 62, scale=f"{s} 1"))
    + box(0, 54, 80, 14, IRON, 5) + icon("cheese-wedge", 0, 72, 36),
    kulou=dome(glow(0, 110, 52, "#c98cff") + skull(0, 112, 34, "#9a4cff")),
    yinxingdujiaoshou=plinth(30)
    + line("M-52-34V-84Q-54-110-24-110H14L26-150Q34-170 50-160L74-136 66-124 48-130 42-92V-34H28V-74H-34V-34ZM-52-96q-26 2-22 40",
           "#ffffffb0", 3).replace("/>", ' stroke-dasharray="7 9"/>')
    + poly([(40, 164), (52, 160), (64, 208)], GOLD) + each((-43, 35), lambda x: box(x, 30, 20, 7, GOLD, 3)) + star(-20, 140, 9, "#fff3c2")
    + star(4, 176, 6, "#fff3c2"),
    falaoguancai=sarcophagus(), kuijia=armour(),
    jurenshouzhi=plinth(40) + finger() + box(0, 38, 104, 12, VELVET, 6),
)


def save_exhibits():
    beam = part("beam", 220, 330,
                gradient("beam", "#fff3c200", "#fff3c268") + poly([(-20, 330), (20, 330), (108, 10), (-108, 10)], "url(#beam)", None)
                + oval(0, 10, 108, 10, "#fff3c250", None))
    for name, drawing in EXHIBITS.items():
        id = "ft_ghost_scs" + name
        piece(id, 172, 240, drawing)
        furniture(id, "FuncTerrorMuseum", image("beam", beam, at=f"{BESIDE} -8", opacity="0.6"), body(id, at=f"{BESIDE} 0"),
                  image("limelight", beam, at=f"{BESIDE} -8"), effectObjs="limelight")


def save_lamp():
    id = "ft_dh_ghost_bdpt_1"
    tiles = ("".join(flat(x, y, 13, 13, ("#ffffffb0", "#c9b6ff90", "#8fe8ff90", "#ffffff40")[(x * 3 + y * 7) // 15 % 4], 2) for x
                     in range(-45, 46, 15) for y in range(-150, -50, 15)))
    piece(id, 200, 164,
          chain(0, 0, 4) + both(wing_of_the_ball()) + ball(0, -100, 50, "#8d84c8", "soft")
          + clipped("ball", "M-48 100a48 48 0 1 0 96 0a48 48 0 1 0-96 0Z", tiles) + eyes(0, -96, 9)
          + both(poly([(5, -120), (15, -119), (10, -134)], "#fff", None)), 164)
    colours = ("#ff5ac8", "#5ff0ff", SLIME, "#ffd23f", "#b48cff")
    rays = part("rays", 500, 200,
                "".join(put(gradient(f"ray{i}", colour + "90", colour + "00")
                            + poly([(0, 0), (-22, -196), (22, -196)], f"url(#ray{i})", None), angle=(i - 2) * 31) for i, colour
                        in enumerate(colours)), 200)
    furniture(id, "ComplexFurniture", image("rays", rays, looping(angle="0:-14 1.6:14 3.2:-14"), at="0 -100", scale="1.9"),
              body(id, inside=looping(angle="0:3 1.6:-3 3.2:3")))


def wing_of_the_ball():
    return shape("M40 84Q64 50 98 58Q86 70 90 88Q74 82 70 102Q58 94 46 110Z", NIGHT)


def deck(fill, rim):
    """A stage whose top is at 30."""
    return (shadow(220) + box(0, 0, 200, 26, fill, 5) + box(0, 22, 214, 10, rim, 4)
            + each(range(-80, 81, 32), lambda x: dot(x, 11, 5, ("#ff5ac8", "#5ff0ff", SLIME)[x // 32 % 3])))


def pole():
    return each(range(4), lambda i: bone(0, 62 + i * 62, 52, 90, 9)) + skull(0, 296, 16, "#ff5ac8")


STAGES = dict(  # by their kind
    Tombstone=("mubei",
               deck(STONE, "#6fa04a") + grave(-10, 30, 170, 3) + crack(26, 180) + pumpkin(78, 30, 22)
               + put(bone(0, 20, 34, 90, 6) + each((-30, 0, 30), lambda a: put(box(0, 0, 5, 18, BONE, 2), 0, 40, a)), -86, 30, 12)),
    Pipe=("pipe", deck(IRON, "#ff5ac8")),
    Treadmill=("treadmill",
               shadow(220) + line("M84-20 96-130h-34", "#a49fc0", 8) + shape("M112-186a36 36 0 1 0 0 56 30 30 0 0 1 0-56Z", "#fff3a8")
               + box(0, 0, 210, 30, IRON, 15) + each(range(-88, 89, 44), lambda x: skull(x, 17, 9))),
    Maiko=("maiko",
           shape(lancet(190, 230, 30), VELVET, "soft") + shape(lancet(150, 200, 30), "#3a1440", "inset")
           + each(range(-60, 61, 30), lambda x: dot(x, 226 - abs(x) * .72, 6, "#fff3a8")) + deck("#3b2547", GOLD)
           + kit("furniture/microphone_stand", 62, 30, .44, "white") + box(-84, 30, 44, 62, NIGHT, 5) + ball(-84, 52, 15, STONE)
           + ball(-84, 79, 7, STONE)),
)


def save_stages():
    for kind, (name, drawing) in STAGES.items():
        id, climbed = "ft_ghost_bd" + name, kind == "Pipe"
        piece(id, 236, 324 if climbed else 272, drawing + pole() * climbed)
        dancer = element("Skeleton", "skeleton", scale="0.6", active="false")
        shown, fields = [body(id), dancer], {}
        if climbed:
            bones = part("pole", 40, 316, pole())
            shown = [body(part("pole_deck", 236, 44, drawing, 8)), image("behind", bones), dancer, image("before", bones),
                     mark("foot", 0, 30), mark("top", 0, 120)]
            fields = dict(ctrls="behind;before;foot;top")
        furniture(id, "DanceryEquipment", *shown, mark("anchor", 0, 30), mark("effectAnchor", -24, -6),
                  mark("ctrlArea", 0, 120, size="200 230"), mark("demandAnchor", 10, 180), mark("waiterAnchor", 90, 0), equipType=kind,
                  parts="ctrlArea", **fields)


def save_all():
    save_exhibits()
    save_lamp()
    save_stages()
