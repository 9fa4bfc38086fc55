#!/usr/bin/env python3
"""Writes all the hotel's tables (content/Hotel_*/Config, content/Config/FurnitureSaleInfo*) from the lists and formulas here.
See docs/hotel-tables.md."""
import json
import re
from collections import namedtuple
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]


def enum(name):
    """The numbers of an enumeration, as the game's own header gives them."""
    body = re.search(r"enum class %s \{(.*?)\}" % name, (ROOT / "src/hotel/records/HotelEnums.h").read_text(), re.S)[1]
    numbers, number = {}, -1
    for member, given in re.findall(r"(\w+)(?: = (-?\d+))?", body):
        number = numbers[member] = int(given) if given else number + 1
    return numbers


THEME, THEME_FLAG, ROOM, SLOT, QUALITY, COST = map(enum, "HotelTheme EThemeFlag RoomType FurnitureType AvatarQuality ECostType".split())
TAB, ACTION, ROOM_FLAG, STATE = map(enum, "ServiceType VisitorActionType EServiceFlag VisitorAnimationState".split())
THEMES = ["normal", "terror", "sea"]
LEVELS = range(26)


def price(amount):
    """Rounded to two digits that count, and to fives."""
    step = max(5, 10 ** (len(str(int(amount))) - 2))
    return round(amount / step) * step


def write(path, table):
    def rows(value):
        if isinstance(value, list):
            return "[\n" + ",\n".join("  " + json.dumps(row) for row in value) + "\n]" if value else "[]"
        return json.dumps(value)

    text = (rows(table) if isinstance(table, list) else "{\n" + ",\n".join(f' "{key}": {rows(value)}' for key, value in table.items())
            + "\n}")
    file = ROOT / "content" / (path + ".json")
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(f"// Written by tools/tables/hotel.py.\n{text}\n")


def write_for(theme, name, table):
    write(f"Hotel_{theme.title()}/Config/{name}", table)


# ---- rooms ----

# Each floor from the bottom up: its kind, the star level that it needs, its background.
TOWERS = {
    "normal": [("normal", 0, "room_1"), ("normal", 0, "room_2"), ("normal", 1, "room_3"), ("plus", 2, "plus_1"), ("normal", 2, "room_4"),
               ("spa", 3, "spa_1"), ("normal", 3, "room_5"), ("gym", 4, "gym_1"), ("plus", 4, "plus_2"), ("normal", 5, "room_6"),
               ("plus", 6, "plus_3")],
    "terror": [("terror", 5, "terror_1"), ("terror", 5, "terror_2"), ("terrorMuseum", 6, "museum_1"), ("terror", 6, "terror_3"),
               ("terrorBallroom", 7, "ballroom_1"), ("terror", 8, "terror_4"), ("terrorAmuse", 9, "amuse_1")],
    "sea": [("seaGuest", 8, "sea_guest_1"), ("seaGuest", 8, "sea_guest_2"), ("seaGuestVIP", 10, "sea_vip_1"), ("seaBath", 11, "sea_bath_1"),
            ("seaGuest", 11, "sea_guest_3"), ("seaCanteen", 12, "sea_canteen_1"), ("seaDiver", 13, "sea_diver_1")],
}
FIRST_TIER = {"normal": 0, "terror": 6, "sea": 9}  # stars and building times grow with a floor's tier
CURTAINS = {"room_2": "xy", "room_3": "aj", "room_4": "xk", "room_5": "bj", "room_6": "lg", "plus_2": "xk", "plus_3": "aj"}

# Prices are told in nights: what all floors built so far earn while the player is away. So they follow the incomes by themselves,
# and a night always buys something, but never everything. A floor's place is its turn in the order of building, through all hotels.
ORDER = sorted(((theme, floor) for theme in THEMES for floor in range(len(TOWERS[theme]))),
               key=lambda one: (TOWERS[one[0]][one[1]][1], THEMES.index(one[0]), one[1]))
NIGHT_MINUTES = 120  # no more income than that waits for the player
ROOM_NIGHTS, FURNISHING_NIGHTS = 0.45, 1.0  # of the first floors; the last cost half as much again


def income(place):
    """Coins a minute."""
    return round(4 * 1.05**place)


def profit_multiple(level):
    return round(1 + 0.1 * level, 1)


def night(place, level):
    """What the floors before this one earn in a night."""
    return NIGHT_MINUTES * profit_multiple(level) * sum(map(income, range(place)))


# A room's slots in order: their kind, what they cost beside each other, and the machine that stands there at first.
GUEST_SLOTS = [("bathCurtain", 0), ("nightstool", 60), ("washbasin", 60), ("bed", 80), ("diningTable", 50), ("sofa", 70), ("wallLamp", 40),
               ("painting", 40)]
SLOTS = {
    "normal": GUEST_SLOTS,
    "plus": GUEST_SLOTS + [("ceilingLamp", 70), ("television", 100)],
    "spa": [("spaFunction", 90, 0), ("spaFunction", 140, 1), ("spaFunction", 190, 2)],
    "gym": [("gymFunction", 50 + 15 * seat, machine) for seat, machine in enumerate([0, 3, 2, 1, 4, 0])],
    "terror": [("Terror_Bed", 80), ("Terror_Window", 50), ("Terror_Fireplace", 60), ("Terror_Mirror", 40), ("Terror_Tub", 70),
               ("Terror_Sofa", 50), ("Terror_WallLamp", 40)],
    "terrorMuseum": [("Terror_Museum", 90 + 45 * seat) for seat in range(3)],
    "terrorBallroom": [("Terror_Ballroom_Lamp", 60, 0)] + [("Terror_Ballroom_Func", 80 + 30 * seat, 1) for seat in range(3)],
    "terrorAmuse": [("Terror_Amuse_Sky", 60), ("Terror_Amuse_Scene", 0)] + [("Terror_Amuse_Coaster", 50 + 15 * car) for car in range(5)],
    "seaGuest": [("Sea_Table", 60), ("Sea_Window", 50), ("Sea_Bed", 90), ("Sea_Bed", 140)],
    "seaGuestVIP": [("Sea_WindowVIP", 40), ("Sea_Lamp", 40), ("Sea_BedVIP", 80), ("Sea_Byobu", 40), ("Sea_Bonsai", 50),
                    ("Sea_TableVIP", 60),
                    ("Sea_SofaVIP", 70)],
    "seaBath": [("Sea_Painting", 50), ("Sea_Shower", 80), ("Sea_Flow", 60), ("Sea_Tub", 160)],
    "seaCanteen": [("Sea_CanteenWindow", 40)] + [("Sea_CanteenTable", cost) for cost in (50, 60, 90, 100)] + [("Sea_Counter", 50)],
    "seaDiver": [("Sea_Mount", 130, 0), ("Sea_Mount", 200, 1)],
}
ROOM_NAMES = {"plus": "luxury", "spa": "SPA", "gym": "Gym", "terrorMuseum": "Collection", "terrorBallroom": "Disco",
              "terrorAmuse": "Roller",
              "seaGuest": "FourRoom", "seaGuestVIP": "VIPRoom", "seaBath": "Bathroom", "seaCanteen": "Restaurant", "seaDiver": "DivingRoom"}
BUILD_SECONDS = [30, 60, 120, 180, 300, 420, 600, 900, 1200, 1500, 1800, 2100, 2400, 2700, 3000, 3300]  # by tier; countdowns show no hours


def room_id(theme, floor):
    return 100001 + 1000 * THEME[theme] + floor


def room(theme, floor):
    kind, level, _ = TOWERS[theme][floor]
    tier, place = FIRST_TIER[theme] + floor, ORDER.index((theme, floor))
    nights = night(place, level) * (1 + place / len(ORDER) / 2)
    coin = max(nights * FURNISHING_NIGHTS, 400) / sum(cost for _, cost, *_ in SLOTS[kind])

    def slot(kind, cost, machine=0):
        return dict(furnitureType=SLOT[kind], equipType=machine, FCoinCost=price(cost * coin), FStarReward=2 + tier // 2 if cost else 0)

    return dict(ID=room_id(theme, floor), roomType=ROOM[kind], displayID=room_id(theme, floor),
                unlockCoinCost=price(max(nights * ROOM_NIGHTS, 100)), unlockLevelLimit=level, unlockTimeCold=BUILD_SECONDS[tier],
                starReward=5 + 3 * tier, coinReward=income(place), furnitures=[slot(*one) for one in SLOTS[kind]])


def room_display(theme, floor):
    kind, _, background = TOWERS[theme][floor]
    return dict(ID=room_id(theme, floor), material="hotel_rooms/" + background,
                curtain=f"ft_{CURTAINS.get(background, 'fg')}_lianzi" if kind in ("normal", "plus") else "",
                stair="ft_stair_" + kind if kind in ("plus", "gym") else "", nameKey="Hotel_text_update" + ROOM_NAMES.get(kind, "Room"))


ROOMS = {theme: [room(theme, floor) for floor in range(len(TOWERS[theme]))] for theme in THEMES}

# The production room, which only scripts open. Its machines stand in the back and the front row by turns.
MACHINES = dict(hamburger="xq_sw_hanbao", water="xq_sw_shui", pizza="xq_sw_pizza", cake="xq_sw_cake")
PRODUCT = enum("PlantEquipType")
WORKSHOP = dict(ID=100501, roomType=ROOM["plant"], serviceType=TAB["cook"], displayID=100501, unlockCoinCost=300, unlockTimeCold=30,
                starReward=5,
                furnitures=[dict(furnitureType=SLOT["plantMachine"], equipType=PRODUCT[product], FCoinCost=100 * 2**place, FStarReward=2)
                            for place, product in enumerate(MACHINES)])
WORKSHOP_DISPLAY = dict(ID=WORKSHOP["displayID"], material="hotel_rooms/workshop", plantNPC=10001, titleColor="#D9822B",
                        nameKey="Fac_text_snakes")
MACHINE_DISPLAYS = [dict(ID="machine_" + product, type=SLOT["plantMachine"], equipType=PRODUCT[product], plantLayer=place % 2,
                         nameKey="Name_" + makes, detailKey="Fac_text_equipment", stamp="hotel_furniture/machine_" + product,
                         textures=["hotel_furniture/machine_" + product]) for place, (product, makes) in enumerate(MACHINES.items())]

# ---- star levels ----

# The list of levels names the first of each.
LEVEL_BRINGS = {2: ["plus"], 3: ["spa"], 4: ["gym"], 5: ["hotel_Terror"], 6: ["terror_Museum"], 7: ["terror_Ballroom"],
                8: ["hotel_Sea", "sea_guest"], 9: ["terror_Amusement"], 10: ["sea_vip"], 11: ["sea_bath"], 12: ["sea_canteen"],
                13: ["sea_diver"]}
STARS_A_LEVEL = 90  # once all floors stand: furniture brings them


def pool_id(level, step=0):
    return 100 + 10 * level + step


def star_level(level):
    """A level ends with the last piece of the rooms that it allows; tasks, events, legendary guests and dearer furniture
    get there sooner."""
    stars = sum(one["starReward"] + sum(slot["FStarReward"] for slot in one["furnitures"])
                for tower in ROOMS.values() for one in tower if one["unlockLevelLimit"] <= level)
    stars += STARS_A_LEVEL * max(level - max(LEVEL_BRINGS), 0)
    return dict(starValue=stars // 5 * 5, profitMultiple=profit_multiple(level), serviceStar=1 + level // 4, visitorPool=pool_id(level),
                rewardTypes=[enum("StarRewardType")[kind] for kind in ["coinSp"] + LEVEL_BRINGS.get(level, [])],
                offlineTime=60 * NIGHT_MINUTES,
                durationMultiple=round(1 - 0.02 * level, 2))


# ---- furniture ----

Piece = namedtuple("Piece", "id slot suit machine sold", defaults=[0, True])
SUITS = ["fg", "bj", "xy", "lg", "aj", "xk"]  # the first is what a room comes with
SUIT_SLOTS = dict(chuang="bed", zhuoyi="diningTable", shafa="sofa", hua="painting", deng="wallLamp", shuichi="washbasin",
                  matong="nightstool",
                  lianzi="bathCurtain")
TERROR_SUITS = {  # in the order of the room's slots
    "haunted": "jcchuang jcchuanglian jcbilu jcjingzi jcyugang02 jcshafa02 jcdengzhao",
    "crime": "srChuang srChuangHu srZhuoZi_2 srJingZi srYuGang srYiZi srDiaoDeng",
    "pirate": "hdchuang02 hdchuanhu01 hdbilu07 hdjingzi01 hdyugang01 hdyizi02 hddeng",
    "vampire": "xxgguancai xxgchuanghu01 xxgbilu xxgjingzi xxgyugang02 xxgshafa02 xxgbideng",
}
FAIRGROUND = dict(Sky="yueliang taitanjiguang yinhe_daxinqiu", Scene="guidimianguidao yinhe",
                  Coaster="guiche taitanlunchuan yinhe_feichuan")
SEA_SUITS = ["coral", "shell", "golden", "diamond"]
SEA_SUIT_SLOTS = ("Sea_Table Sea_Bed Sea_WindowVIP Sea_Lamp Sea_BedVIP Sea_Byobu Sea_Bonsai Sea_TableVIP Sea_SofaVIP Sea_Shower "
                  "Sea_Tub Sea_CanteenTable Sea_Mount").split()
SEA_SINGLE_SLOTS = "Sea_Window Sea_Painting Sea_Flow Sea_CanteenWindow Sea_Counter".split()

FURNITURE = [
    *(Piece(f"ft_{suit}_{name}", slot, suit, sold=suit != "fg" and name != "lianzi") for suit in SUITS for name, slot
      in SUIT_SLOTS.items()),
    *(Piece(f"ft_{suit}_{name}", slot, suit, sold=suit != "bj")
      for suit in ("bj", "zt", "xd") for name, slot in dict(diaodeng="ceilingLamp", dianshi="television").items()),
    *(Piece("ft_stair_" + kind, "stair", None, sold=False) for kind in ("plus", "gym")),
    *(Piece("function_" + name, "spaFunction", None, machine) for machine, name in enumerate(["spa", "sauna", "bathe"])),
    *(Piece("gym_" + name, "gymFunction", None, machine) for machine, name
      in enumerate(["bike", "yoga", "dumbbell", "treadmill", "hotWheels"])),
    *(Piece("ft_ghost_" + name, slot, suit, sold=suit != "haunted")
      for suit, names in TERROR_SUITS.items() for name, (slot, _) in zip(names.split(), SLOTS["terror"])),
    *(Piece("ft_ghost_scs" + name, "Terror_Museum", None)
      for name in "jiaoxingjia langrenya nahanhuakuang yuangubushoujia kulou yinxingdujiaoshou falaoguancai kuijia jurenshouzhi".split()),
    Piece("ft_dh_ghost_bdpt_1", "Terror_Ballroom_Lamp", None, sold=False),
    *(Piece("ft_ghost_bd" + name, "Terror_Ballroom_Func", None, machine, machine > 1)
      for machine, name in enumerate(["mubei", "pipe", "treadmill", "maiko"], 1)),
    Piece("ft_dh_ghost_gscyh", "Terror_Amuse_Sky", None, sold=False),
    Piece("ft_ghost_gscjichuguidao", "Terror_Amuse_Scene", None, sold=False),
    Piece("ft_ghost_gsctaitanbingshan", "Terror_Amuse_Scene", None),
    Piece("ft_ghost_gscjichu", "Terror_Amuse_Coaster", None, sold=False),
    *(Piece("ft_ghost_gsc" + name, "Terror_Amuse_" + slot, None) for slot, names in FAIRGROUND.items() for name in names.split()),
    *(Piece(f"{slot}_{number}", slot, suit, sold=number > 1) for number, suit in enumerate(SEA_SUITS, 1) for slot in SEA_SUIT_SLOTS),
    *(Piece(slot + "_1", slot, "coral", sold=False) for slot in SEA_SINGLE_SLOTS),
    Piece("Sea_Sand", "Sea_Sand", None, sold=False),
]
# A piece's texts are Name_ID and Desc_ID, but these have names of their own: a suited kind in the order of the suits.
TEXTS = {
    "ft_dh_ghost_bdpt_1": "ft_ghost_bddengqiu", "Sea_Painting_1": "ft_sea_hua4", "Sea_Flow_1": "ft_sea_wateryd",
    "Sea_Counter_1": "ft_sea_lltbk",
    "Sea_CanteenTable_2": "ft_sea_kzbk", "Sea_CanteenTable_3": "ft_sea_kzhj", "Sea_CanteenTable_4": "ft_sea_kzzs",
    **{f"{kind}_{number}": "ft_sea_" + name for kind, names in dict(
        Sea_Table="cjmz cjbk cjhj cjzs", Sea_Bed="sxpmz sxp sxphj sxpzs", Sea_WindowVIP="doorsm doormh doorhj doorzs",
        Sea_Lamp="lightshuimu lightsm lighthj lightzs", Sea_BedVIP="bedsm bedbk bedhj bedzs", Sea_Byobu="pfsm pfbk pfyw pfzs",
        Sea_Bonsai="plant plantmh plantsh plantblue", Sea_TableVIP="desksh desksm deskhj deskzs",
        Sea_SofaVIP="chairsm chairbk chairhj chairzs",
        Sea_Shower="linyuyd linyubk linyuhd linyumz", Sea_Tub="yuchiyd yuchibk yuchihd yuchimz", Sea_Mount="wugui shuimu haitun yaoyu",
    ).items() for number, name in enumerate(names.split(), 1)},
}
ANIMATIONS = dict(bathCurtain="curtain_{}", nightstool="toilet", washbasin="washbasin", diningTable="dining_table", bed="blanket_{}",
                  Sea_Mount="seahorse_{}")
DIAMONDS_A_PIECE = 15  # or an advert
# Variant B, that of new players, takes coins too, from few to very many: by suit, or else by kind of room, what a middling piece
# costs in coins and diamonds. The store's prices of whole suits (GoodsConfig_RES) are the sums of these diamonds.
PIECE_PRICES = {
    "bj": (600, 10), "xy": (1500, 10), "lg": (3000, 15), "zt": (4000, 15), "aj": (6000, 15), "xk": (10000, 20), "xd": (15000, 20),
    "spa": (4000, 15), "gym": (7000, 15), "crime": (25000, 20), "pirate": (35000, 20), "vampire": (45000, 25),
    "terrorMuseum": (40000, 25), "terrorBallroom": (50000, 25), "terrorAmuse": (55000, 30),
    "shell": (55000, 30), "golden": (70000, 35), "diamond": (130000, 40),
}


def furniture_display(piece):
    drawn_in_slot = SLOT[piece.slot] <= SLOT["stair"]  # the others are templates of their own
    picture = "hotel_furniture/" + piece.id
    text = TEXTS.get(piece.id, piece.id)
    parts = ["", "_turned", "_made"] if piece.slot == "bed" else [""] if drawn_in_slot else []
    return dict(ID=piece.id, type=SLOT[piece.slot], equipType=piece.machine, nameKey="Name_" + text,
                detailKey="Desc_" + text, stamp=picture + ("_stamp" if piece.slot in ("bed", "bathCurtain") else ""),
                textures=[picture + part for part in parts], aniName=ANIMATIONS.get(piece.slot, "").format(piece.suit),
                quality=QUALITY["superior" if piece.sold else "normal"])


def furniture_unlock(piece):
    stars = (3 if SLOT[piece.slot] < SLOT["Terror_Bed"] else 5) if piece.sold else 0
    return dict(ID=piece.id, type=SLOT[piece.slot], equipType=piece.machine, limitType=int(piece.sold), starReward=stars)


def piece_price(piece):
    """Coins and diamonds. A bed costs twice as much as a lamp."""
    kind, size = next(((kind, cost) for kind, slots in SLOTS.items() for slot, cost, *_ in slots if slot == piece.slot), (None, 0))
    coins, diamonds = PIECE_PRICES.get(piece.suit) or PIECE_PRICES.get(kind, PIECE_PRICES["bj"])
    return price(coins * min(max(size, 40), 80) / 60), diamonds


def furniture_prices(piece):
    coins, diamonds = piece_price(piece)
    return dict(id=piece.id, cost=[dict(costType=COST["diamond"], costValue=diamonds), dict(costType=COST["coin"], costValue=coins)])


# ---- services ----

# `rooms` may ask for it from `level` on. Drinks stand on the tab of the kitchen: the panel offers no other.
Service = namedtuple("Service", "id rooms tab action level icon machine", defaults=["hamburger"])
CITY, SEA = "normal plus", "seaGuest seaGuestVIP"
SERVICES = {
    "normal": [
        Service("xq_sw_hanbao", CITY, "cook", "eat", 0, "hamburger"),
        Service("xq_sw_shui", CITY, "cook", "drink", 0, "services/water", "water"),
        Service("xq_sh_pillow", CITY, "daily", "sleep", 0, "services/pillow", "pillow"),
        Service("xq_yl_book", CITY, "disport", "read", 0, "open-book", "book"),
        Service("xq_sh_paper", CITY, "daily", "toilet", 1, "roll-of-paper", "toiletRoll"),
        Service("xq_sh_toothbrush", CITY, "daily", "wash", 1, "toothbrush", "toothbrush"),
        Service("xq_sw_pizza", CITY, "cook", "eat", 2, "pizza", "pizza"),
        Service("xq_yl_radio", CITY, "disport", "dance", 2, "radio", "radio"),
        Service("xq_sw_milk", CITY, "cook", "drink", 3, "glass-of-milk", "milk"),
        Service("xq_yl_toy", CITY, "disport", "toy", 3, "teddy-bear", "toy"),
        Service("xq_sh_soap", CITY, "daily", "wash", 4, "soap", "towel"),
        Service("xq_sw_cake", CITY, "cook", "eat", 5, "shortcake", "cake"),
        Service("xq_yl_game", CITY, "disport", "nswitch", 6, "video-game", "videoGame"),
        Service("xq_sw_lemonade", CITY, "cook", "drink", 7, "cup-with-straw", "coke"),
        Service("xq_sw_lobster", CITY, "cook", "eat", 8, "lobster", "lobster"),
        Service("operation_demand_spa", "spa", "other", "none", 3, "lotion-bottle", "spa"),
        Service("xq_spa_piao", "spa", "other", "none", 3, "admission-tickets", "spa"),
        Service("operation_demand_gym1", "gym", "other", "none", 4, "beverage-box", "gym1"),
        Service("operation_demand_gym2", "gym", "other", "none", 4, "banana", "gym2"),
        Service("xq_js_maojin", "gym", "other", "none", 4, "services/towel", "towel"),
    ],
    "terror": [
        Service("kb_sw_soup", "terror", "cook", "eat", 0, "pot-of-food", "terror_soup"),
        Service("kb_sw_blood", "terror", "cook", "drink", 0, "drop-of-blood", "terror_blood"),
        Service("kb_sh_candle", "terror", "daily", "sleep", 0, "candle"),
        Service("kb_yl_scroll", "terror", "disport", "read", 0, "scroll"),
        Service("kb_sh_potion", "terror", "daily", "bath", 0, "test-tube"),
        Service("kb_qt_salts", "terror", "other", "stun", 0, "salt"),
        Service("kb_sw_pie", "terror", "cook", "eat", 6, "pie", "terror_pie"),
        Service("kb_yl_ball", "terror", "disport", "dance", 6, "crystal-ball"),
        Service("kb_yl_hat", "terror", "disport", "nswitch", 7, "top-hat"),
        Service("kb_yl_doll", "terror", "disport", "toy", 7, "nesting-dolls"),
        Service("kb_sw_eyeball", "terror", "cook", "eat", 8, "eye", "terror_eyeball"),
        Service("kb_yl_jiaojuan", "terrorMuseum", "disport", "none", 6, "film-frames"),
        Service("kb_qt_xiangji", "terrorMuseum", "other", "none", 6, "camera"),
        Service("kb_qt_mic", "terrorBallroom", "other", "none", 7, "microphone"),
        Service("kb_qt_juice", "terrorBallroom", "other", "none", 7, "tropical-drink"),
        Service("kb_yl_chepiao", "terrorAmuse", "disport", "none", 9, "ticket"),
        Service("kb_yl_yangqi", "terrorAmuse", "disport", "none", 9, "wind-face"),
    ],
    "sea": [
        Service("sea_yl_cards", SEA, "disport", "dance", 0, "joker"),
        Service("sea_sh_shell", SEA, "daily", "sleep", 0, "spiral-shell"),
        Service("sea_yl_rod", SEA, "disport", "read", 0, "fishing-pole"),
        Service("sea_yl_bubbles", SEA, "disport", "nswitch", 0, "bubbles"),
        Service("sea_yl_bucket", SEA, "disport", "toy", 0, "bucket"),
        Service("sea_qt_plant", "seaGuestVIP", "other", "toilet", 10, "potted-plant"),
        Service("sea_qt_balloon", "seaGuestVIP", "other", "stun", 10, "hotel_sea/giant_bubble"),
        Service("sea_sh_cuozao", "seaBath", "daily", "wash", 11, "sponge"),
        Service("sea_sh_linyu", "seaBath", "daily", "wash", 11, "shower"),
        Service("sea_sh_shampoo", "seaBath", "daily", "bath", 11, "lotion-bottle"),
        Service("sea_sh_shuazi", "seaBath", "daily", "bath", 11, "hotel_sea/back_brush"),
        Service("sea_sw_baozi", "seaCanteen", "cook", "eat", 12, "dumpling"),
        Service("sea_sw_cishen", "seaCanteen", "cook", "eat", 12, "sushi"),
        Service("sea_sw_kaoyu", "seaCanteen", "cook", "eat", 12, "fish"),
        Service("sea_sw_lm", "seaCanteen", "cook", "eat", 12, "steaming-bowl"),
        Service("sea_sw_shenghao", "seaCanteen", "cook", "eat", 12, "oyster"),
        Service("sea_sw_yezhi", "seaCanteen", "cook", "drink", 12, "coconut"),
        Service("sea_yl_qsmianzhao", "seaDiver", "disport", "none", 13, "diving-mask"),
        Service("sea_yl_qsyanjing", "seaDiver", "disport", "none", 13, "goggles"),
        Service("sea_yl_yangqi", "seaDiver", "disport", "none", 13, "hotel_sea/air_tanks"),
    ],
}
OPENS_AT = {"normal": 0, "terror": 5, "sea": 8}
DRAWN_BY_LEVEL = {"normal", "plus", "terror", "seaGuest", "seaGuestVIP"}  # all other rooms have fixed lists


def pay(theme, level):
    return price(50 * 1.15 ** max(level, OPENS_AT[theme]))


def service(theme, one):
    rooms = one.rooms.split()
    return dict(ID=one.id, hotelTheme=THEME[theme], flags=sum(ROOM_FLAG[kind] for kind in rooms), plantType=PRODUCT[one.machine],
                type=TAB[one.tab], nameKey="Name_" + one.id, texture=one.icon if "/" in one.icon else "icon:" + one.icon,
                cd=30 + 10 * one.level,
                actionType=ACTION[one.action], cost=4 * pay(theme, one.level), profit=pay(theme, one.level), starReward=2,
                unlockLevel=one.level if rooms[0] in DRAWN_BY_LEVEL else -1, queueLimit=5, initialNum=6 if one.level == 0 else 3)


def car(theme, level):
    """It brings an item every 24 seconds at first, and ten for a speed-up, with a little to spare for what each round's end drops."""
    speed = 150 + 15 * level
    items = [one.id for one in SERVICES[theme] if one.level <= level]
    return dict(starLevel=level, onlineSpeed=speed, offlineSpeed=speed // 5, coin=pay(theme, level) // 10,
                speedUp=round(10.4 * 3600 / 5 / speed, 2), itemLimit=15 + 3 * level, itemID=items, itemWeight=[10] * len(items))


def gifts(level):
    """What a level adds to the menus. The last ones add nothing, and bring some of everything."""
    menus = [(max(one.level, OPENS_AT[theme]), one.id) for theme in THEMES for one in SERVICES[theme]]
    return [id for opens, id in menus if opens == level][:8] or [id for _, id in menus][level % 8::8]


ACTION_SECONDS = {
    (2, 3): "idle walk think",
    (3, 5): "think_sit think_sitDown demand stun toilet wash drink drink_sofa fireTherapy",
    (5, 7): "dance eat eat_sofa read nswitch toy juggling read_Magic magicHat doll photo extraScene poker fishing bubbles sand watering "
            "shower sea_order",
    (8, 10): "sleep terrorSleep massage sauna bathe bike yoga dumbbell treadmill hotWheels dance1 dance2 dance3 dance4 float_ sea_bath",
    (10, 14): "coaster dive sea_rider",
}

# ---- guests ----

# A guest of the city hotel comes from `level` on, and also spends holidays under the sea; only the `brave` dare to stay in the
# haunted hotel. Saves hold the ids: a new guest takes the next free one, wherever he stands.
Guest = namedtuple("Guest", "id figure quality level hobbies brave", defaults=[False])
GUESTS = {
    "normal": [
        Guest(300001, "business_man", "normal", 0, "hanbao pillow"),
        Guest(300002, "student", "normal", 0, "book shui", True),
        Guest(300003, "driver", "normal", 0, "pillow radio"),
        Guest(300004, "girl", "normal", 0, "toy cake"),
        Guest(300005, "player", "superior", 0, "shui hanbao pizza"),
        Guest(300006, "magician", "epic", 0, "book cake toy", True),
        Guest(300007, "gardener", "normal", 1, "shui soap"),
        Guest(300008, "boy", "normal", 1, "game hanbao"),
        Guest(300009, "artist", "superior", 1, "radio cake book", True),
        Guest(300010, "teacher", "normal", 2, "book milk"),
        Guest(300011, "cook", "normal", 2, "pizza lobster"),
        Guest(300012, "cowboy", "superior", 2, "milk hanbao pillow"),
        Guest(300013, "doctor", "normal", 3, "soap toothbrush"),
        Guest(300014, "listener", "normal", 3, "radio lemonade"),
        Guest(300015, "singer", "epic", 3, "radio lemonade pizza"),
        Guest(300016, "police_officer", "normal", 4, "cake paper"),
        Guest(300017, "bride", "superior", 4, "cake radio soap"),
        Guest(300018, "birthday_child", "normal", 5, "cake toy"),
        Guest(300019, "ninja", "superior", 5, "pillow shui game", True),
        Guest(300020, "grandmother", "superior", 6, "book cake milk"),
        Guest(300021, "astronaut", "epic", 6, "pillow pizza paper"),
        Guest(300022, "governor", "superior", 7, "book paper shui", True),
        Guest(300023, "santa", "epic", 8, "milk cake toy"),
        Guest(300024, "queen", "epic", 9, "lobster cake soap"),
    ],
    "terror": [
        Guest(300025, "zombie", "normal", 0, "soup candle"),
        Guest(300026, "ghost", "normal", 0, "candle salts"),
        Guest(300027, "cat", "normal", 0, "ball potion"),
        Guest(300028, "vampire", "epic", 0, "blood candle scroll"),
        Guest(300029, "werewolf", "superior", 0, "pie potion soup"),
        Guest(300030, "imp", "normal", 6, "hat eyeball"),
        Guest(300031, "witch", "superior", 6, "potion scroll ball"),
        Guest(300032, "mummy", "epic", 7, "candle doll scroll"),
    ],
    "sea": [
        Guest(300033, "sailor", "normal", 0, "cards lm"),
        Guest(300034, "bather", "normal", 0, "shampoo bucket"),
        Guest(300035, "keeper", "normal", 0, "rod kaoyu"),
        Guest(300036, "diver", "superior", 0, "qsmianzhao bubbles shenghao"),
        Guest(300037, "mermaid", "epic", 0, "shell bubbles shampoo"),
        Guest(300038, "viking", "normal", 9, "kaoyu shuazi"),
        Guest(300039, "pirate", "superior", 9, "cards bucket yezhi"),
        Guest(300040, "captain", "epic", 10, "rod cishen shell"),
    ],
}
CAST = [(theme, guest) for theme in THEMES for guest in GUESTS[theme]]


def hotels(home, guest):
    return [home] if home != "normal" else ["normal", "terror", "sea"] if guest.brave else ["normal", "sea"]


def visitor(theme, guest):
    by_last_word = {one.id.rsplit("_", 1)[1]: one.id for one in SERVICES[theme]}
    if unknown := set(guest.hobbies.split()) - by_last_word.keys():
        raise SystemExit(f"Guest {guest.id} likes {', '.join(unknown)}. What this hotel has: {', '.join(by_last_word)}")
    return dict(ID=guest.id, quality=QUALITY[guest.quality], themeFlag=sum(THEME_FLAG[hotel] for hotel in hotels(theme, guest)),
                hobbies=[by_last_word[word] for word in guest.hobbies.split()], moveSpeed=120 + 10 * (guest.id * 3 % 5))


def visitor_display(guest):
    return dict(ID=guest.id, aniName="people/" + guest.figure, nameKey=f"GuestName_{guest.id}", detailKey=f"GuestDetail_{guest.id}",
                stamp="portrait/" + guest.figure, head="portrait/" + guest.figure)


def diary(theme, guest):
    """Three pages of two entries. Five hearts are a liking of 1000; a stay brings 30."""
    text = f"Diary_{guest.id}_"
    return dict(id=guest.id, des=text + "des", nicknameText=text + "nickname", stamp="portrait/" + guest.figure,
                storyText=text + "story", diaryBookType=THEME[theme], favorLimit=[10, 60, 150, 300, 500, 800],
                diaryDetails=[dict(page=1 + entry // 2, group=1 + entry // 2, diaryText=f"{text}{entry + 1}") for entry in range(6)])


def pools(theme, level):
    """A level's newcomers arrive first; after them everybody does, for good."""
    known = [guest.id for home, guest in CAST if theme in hotels(home, guest) and guest.level <= level]
    new = [guest.id for home, guest in CAST if home == theme and max(guest.level, OPENS_AT[theme]) == level] or known
    return [dict(id=pool_id(level), operate=len(new), tarID=pool_id(level, 1), visitors=new),
            dict(id=pool_id(level, 1), operate=1000, tarID=pool_id(level, 1), visitors=known)]


# ---- staff and events ----

STAFF = {
    "normal": ["butler", "maid", "bellhop", "housekeeper", "waiter"],
    "terror": ["crypt_porter", "grey_maid", "bone_waiter", "bat_boy", "phantom_butler"],
    "sea": ["deck_boy", "pearl_maid", "crab_waiter", "octopus_cook", "admiral"],
}


def waiter(theme, rank, figure):
    """The last of each hotel is hired for diamonds alone, and never rests. In the store's teams (GoodsConfig) he costs 100, the
    others 10 for each hire: a third less than one by one."""
    best = rank == len(STAFF[theme]) - 1
    id = 310001 + 1000 * THEME[theme] + rank
    bonus = [0.25] * 3 if best else [0.15 if kind == rank % 3 else 0.05 for kind in range(3)]
    return dict(costType=COST["diamond"] + (0 if best else COST["incentive"]), productID="inapp_staff_" + theme if best else "",
                hotelTheme=THEME[theme], id=id, workTime=600 + 300 * rank, restTime=0 if best else 600, adMax=1 if best else 3 + 2 * rank,
                head="portrait/" + figure, aniName="people/" + figure, nameKey=f"WaiterName_{id}", offlineMultiple=bonus)


EVENTS = [  # kind, rooms needed, weight, what it gives
    ("coin", 2, 30, dict(coinOutput=900)),
    ("speed", 3, 25, dict(duration=300, incomeMultiple=1.0)),
    ("star", 3, 20, dict(starOutput=5)),
    ("publicity", 2, 25, dict(duration=180)),
]


def event(theme, kind, rooms, weight, value):
    number = enum("HotelEventType")[kind]
    return dict(id=400000 + 1000 * THEME[theme] + number, unlockFloor=rooms, weight=weight, type=number,
                value=dict(coolDown=[120, 240], leaveTime=60, **value))


# ---- tasks ----

# In their order: what to do, how much of it, and the star level at which a player gets there. Counts of rooms and furniture are
# of all time; a new hotel knows six services.
TASKS = [
    ("serviceFinish", 2, 0), ("furnitureBuy", 4, 0), ("collectCoin", 300, 0), ("roomUnlock", 2, 0), ("clientEnter", 3, 0),
    ("serviceUnlcok", 6, 0), ("furnitureDisplay", 1, 0), ("furnitureBuy", 14, 1), ("serviceFinish", 15, 1), ("roomUnlock", 4, 2),
    ("collectCoin", 4000, 2), ("clientEnter", 12, 3), ("furnitureBuy", 38, 3), ("roomUnlock", 8, 4), ("furnitureDisplay", 5, 4),
    ("serviceFinish", 60, 5), ("roomUnlock", 14, 6), ("collectCoin", 60000, 7), ("clientEnter", 50, 8), ("roomUnlock", 25, 13),
]
GO_TO = dict(serviceFinish="fullRoom", furnitureBuy="roomUnlock", collectCoin="fullRoom", roomUnlock="roomUnlock", clientEnter="street",
             serviceUnlcok="serviceUnlock", furnitureDisplay="furnitureDisplay")


def task(place, variant_b):
    """A fifth of a night, and by turns stars, energy or diamonds. Variant B, in which diamonds buy more, gives half as many."""
    kind, goal, level = TASKS[place]
    extra = [dict(star=2 + level), dict(stamina=10), dict(diamond=(4 + 2 * level) // (2 if variant_b else 1))][place % 3]
    items = [one.id for one in SERVICES["normal"] if one.level <= level]
    floors = sum(TOWERS[theme][floor][1] <= level for theme, floor in ORDER)
    return dict(id=500001 + place, name=f"TaskName_{enum('TaskType')[kind]}", des="TaskDes_" + kind, condition={kind: goal},
                reward=dict(coin=price(night(floors, level) / 5), **extra), rewardService={items[place % len(items)]: 2},
                goTo=enum("TaskGoToType")[GO_TO[kind]])


def write_all():
    for theme in THEMES:
        write_for(theme, "RoomData", dict(overGround=ROOMS[theme], underGround=[WORKSHOP] if theme == "normal" else []))
        write_for(theme, "StarData", [star_level(level) for level in LEVELS])
        write_for(theme, "VisitorPoolData", [pool for level in LEVELS for pool in pools(theme, level)])
        write_for(theme, "HotelEventData", [event(theme, *one) for one in EVENTS])
        write_for(theme, "WaiterData", [waiter(theme, rank, figure) for rank, figure in enumerate(STAFF[theme])])
        write_for(theme, "MiscellaneousData", dict(demand=dict(timeCold=[18, 15, 13, 12, 11, 10, 9, 8])))
        write_for(theme, "ServicePurchaseData", [car(theme, level) for level in LEVELS])

    for name, table in {
        "RoomDisplayData": [room_display(theme, floor) for theme in THEMES for floor in range(len(TOWERS[theme]))] + [WORKSHOP_DISPLAY],
        "FurnitureDisplayData": [furniture_display(piece) for piece in FURNITURE] + MACHINE_DISPLAYS,
        "FurnitureUnLockData": [furniture_unlock(piece) for piece in FURNITURE],
        "ServicesData": [service(theme, one) for theme in THEMES for one in SERVICES[theme]],
        "VisitorData": [visitor(*one) for one in CAST],
        "VisitorDisplayData": [visitor_display(guest) for _, guest in CAST],
        "VisitorDiaryData": [diary(*one) for one in CAST],
        "VisitorAnimationData": [dict(type=STATE[state], duration=span) for span, states in ACTION_SECONDS.items() for state
                                 in states.split()],
        "TaskData": [task(place, False) for place in range(len(TASKS))],
        "TaskData_RES": [task(place, True) for place in range(len(TASKS))],
        "StarRewardData": [dict(level=level, rewardService={id: 3 for id in gifts(level)}) for level in LEVELS[1:]],
        "CompensateCar": [dict(starLevel=level, items=[dict(itemID=id, value=2 + level) for id in gifts(0)]) for level in LEVELS],
        "Compensate": [dict(floor=rooms, coin=price(500 * 1.8**rooms), diamond=10 * rooms) for rooms in range(1, 6)],
    }.items():
        write_for("common", name, table)

    either = dict(costType=COST["diamond"] + COST["incentive"], costValue=DIAMONDS_A_PIECE)
    write("Config/FurnitureSaleInfo", {piece.slot: either for piece in FURNITURE})
    write("Config/FurnitureSaleInfo_RES", [furniture_prices(piece) for piece in FURNITURE])


if __name__ == "__main__":
    write_all()
