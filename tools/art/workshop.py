"""The hotel's production room: its cellar, its sliding door and its machines."""
from hotel_rooms import BRASS, FLOOR, LOW, WHITE, WIDTH, floor, shelf, shell, walls
from shapes import *

STEEL, IRON, COPPER, FIRE = "#c9d3e6", "#4a4566", "#e08a52", "#ff9a3c"


def dial(x, y):
    return ball(x, y, 15, BRASS) + dot(x, y, 11, WHITE) + line(f"M{x} {-y}l6-6", "#d9405a", 3)


def cellar():
    pipes = (box(0, 366, WIDTH, 16, COPPER, 0) + each(range(-450, 500, 150), lambda x: box(x, 362, 14, 24, BRASS, 3))
             + each((-260, 260), lambda x: box(x, FLOOR, 14, 284, COPPER, 0) + dial(x, 300) + ring(x, 200, 17, "#d9405a", 6)))
    lamps = each((-390, 390),
                 lambda x: glow(x, 320, 130) + dot(x, 344, 11, "#fff3c2") + shape(f"M{x - 30}-344q4-24 30-24t30 24Z", "#3f8f8a"))
    return walls("teal", "tiles", LOW) + floor("slate") + pipes + lamps + shelf(0, 200, "salt", "jar") + shell(LOW)


def door():
    return (box(0, 0, 272, 396, "#8f9bbd", 2) + each(range(24, 390, 44), lambda y: flat(0, y, 250, 5, SHADE + "28", 2))
            + flat(0, 0, 272, 36, "#ffd23f")
            + each(range(-130, 110, 54), lambda x: poly([(x, 0), (x + 24, 0), (x + 44, 36), (x + 20, 36)], IRON, None))
            + ball(0, 270, 44, BRASS) + dot(0, 270, 34, "#cdeaf8") + both(each((60, 376), lambda y: dot(120, y, 5, STEEL))))


def feet(width):
    return shadow(width + 24) + both(box(width / 2 - 18, 0, 18, 20, IRON, 4))


def grill():
    return (feet(170) + box(0, 14, 170, 78, "#e5534f", 12) + box(-24, 26, 96, 46, IRON, 8, "inset")
            + each((-52, -24, 4), lambda x: icon("fire", x, 30, 34)) + dial(56, 52)
            + both(box(74, 96, 9, 54, STEEL, 2)) + box(0, 88, 184, 14, STEEL, 5)
            + each((-38, 0, 38), lambda x: box(x, 102, 32, 11, "#7a4330", 6))
            + poly([(-92, 144), (92, 144), (56, 180), (-56, 180)], STEEL) + scallops(184, 146, 6, "#e5534f", WHITE))


def cooler():
    return (feet(130) + box(0, 14, 130, 96, "#4aa3e8", 14) + box(-14, 24, 66, 62, "#2b5d9c", 8, "inset") + box(-14, 72, 16, 16, STEEL, 3)
            + box(-14, 26, 28, 32, "#cdeaf8", 4)
            + each((46, 72), lambda y: ball(42, y, 9, BRASS)) + box(0, 112, 104, 72, "#dff4ff", 30) + flat(0, 116, 94, 46, "#7fd0f7", 22)
            + each(((-22, 134), (8, 146), (26, 130)), lambda at: dot(*at, 5, WHITE)) + box(0, 104, 112, 14, STEEL, 5))


def oven():
    return (feet(176) + box(48, 130, 30, 54, IRON, 3) + shape("M-84-60a84 100 0 0 1 168 0Z", "#d9805a")
            + each((-48, 0, 48), lambda x: flat(x, 134 - abs(x) * .4, 28, 10, "#ffffff38", 3))
            + shape("M-50-60a50 58 0 0 1 100 0Z", "#3a2030", "inset") + glow(0, 76, 46, FIRE) + oval(0, 70, 36, 8, "#ffd98a")
            + each((-16, 2, 18), lambda x: oval(x, 71, 5, 3, "#e5534f", None))
            + box(0, 14, 176, 44, "#b8626a", 6) + each((-44, -15, 15, 44), lambda x: ball(x, 33, 12, "#e8b582"))
            + box(0, 52, 190, 12, "#fff1dc", 4))


def mixer():
    return (feet(160) + box(0, 14, 160, 26, "#f28fb8", 10) + box(56, 34, 44, 120, "#f28fb8", 14) + box(-22, 92, 10, 50, STEEL, 3)
            + oval(-22, 98, 46, 13, "#fff1dc")
            + shape("M-74-98h104q-4 58-52 58t-52-58Z", STEEL) + box(4, 134, 150, 48, "#f7a8c8", 24) + flat(4, 154, 150, 7, WHITE)
            + dial(56, 104))


def save_all():
    save("hotel_rooms/workshop", WIDTH, LOW, cellar())
    save("hotel_rooms/workshop_door", 272, 396, door())
    for product, machine in dict(hamburger=grill, water=cooler, pizza=oven, cake=mixer).items():
        save("hotel_furniture/machine_" + product, 204, 196, machine(), below=8)
