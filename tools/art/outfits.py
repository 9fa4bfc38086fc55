"""What the detective can wear. An item is one line: how it is come by, and what it adds to a look of cast.py. Saves know
items by their number, which is their place here: add new ones at the end of a list."""
from fashion import expression


def coins(n):
    return dict(costType=2, costValue=n)


def diamonds(n):
    return dict(costType=1, costValue=n)


def battle_pass(level, price):
    """Sold for that price while no season of the pass gives it away."""
    return dict(price, isPass=True, passLv=level)


PASS_PRIZES = [battle_pass(1, coins(10000)), battle_pass(2, diamonds(200))]
CHOSEN, DEFAULT, UNDERWEAR, SIGN, VIP = {}, dict(isDefault=True), dict(isUnderwear=True), dict(isSign=True), dict(isPayPackage=True)
FREE = dict(coins(500), isFree=True)
DEFAULT_HAIR = dict(DEFAULT, **coins(500))  # for whoever began with other hair


def face(style, kind, brows, mouth, touch=None):
    return dict(face=expression(style, kind, brows, mouth), touch=touch)


def hair(style, hat=None):
    return dict(hair=style, hat=hat and "hat_" + hat)


def top(name, sleeve, coat=None):
    return dict(top="top_" + name, sleeve=sleeve, hips=coat and "hips_coat_" + coat)


def trousers(legs):
    return dict(legs=legs, hips="hips_trousers_" + legs.split("_")[-1])


def skirt(name):
    return dict(hips="hips_" + name)


def shoes(name):
    return dict(shoe=name)


def first_is_default(*looks):
    return [(CHOSEN if i else DEFAULT, look) for i, look in enumerate(looks)]


SKIN_COLOURS = ["light", "rosy", "olive", "tan", "brown", "dark", "deep"]  # the last two count as dark ones

# A suit is (how it is come by, top, bottom, shoes or None). Its members carry its number, in two digits.
MAN = dict(
    eyes="round",
    lian=first_is_default(*(dict(head=name) for name in ("head", "head_jaw", "head_long", "head_plump"))),
    biaoqing=first_is_default(
        face("round", "open", "calm", "smile"), face("round", "smile", "raised", "laugh"), face("sleepy", "open", "keen", "smirk"),
        face("round", "open", "calm", "small", "moustache"),
        face("dots", "open", "calm", "smile", "glasses"), face("round", "wink", "raised", "grin"), face("bushy", "open", "keen", "level"),
        face("staring", "open", "raised", "oh"),
        face("dots", "open", "soft", "grin", "freckles"), face("almond", "open", "calm", "small"),
        face("sleepy", "open", "soft", "level", "moustache"), face("almond", "open", "keen", "smirk")),
    toufa=[(DEFAULT_HAIR, hair("short_black", "trilby_brown")), (coins(500), hair("parted_brown")), (coins(500), hair("buzz_black")),
           (coins(800), hair("short_blond")), (coins(1200), hair("curly_red")),
           (coins(2000), hair("spiky_black")), (coins(2500), hair("short_red", "wool_teal")), (diamonds(30), hair("mohawk_pink")),
           (diamonds(50), hair("parted_grey", "bowler_black")),
           (diamonds(80), hair("short_brown", "deerstalker_green"))],
    shenti=[(UNDERWEAR, top("tank_white", None)), (FREE, top("stripes_red", "short_red")), (coins(600), top("shirt_blue", "blue")),
            (coins(800), top("hoodie_yellow", "yellow")),
            (coins(1000), top("jersey_green", "short_green")), (coins(1500), top("holiday_teal", "short_teal")),
            (coins(2000), top("turtleneck_black", "black")),
            (coins(3000), top("argyle_violet", "white")), (diamonds(40), top("puffer_orange", "orange")),
            (diamonds(60), top("waistcoat_red", "white")), (diamonds(80), top("suit_navy", "navy"))],
    tun=[(UNDERWEAR, trousers("shorts_brief_navy")), (coins(500), trousers("grey")), (coins(700), trousers("shorts_orange")),
         (coins(1000), trousers("jeans_blue")),
         (coins(1500), trousers("track_red")), (coins(2500), trousers("cargo_green")), (diamonds(30), trousers("check_brown")),
         (diamonds(40), trousers("flare_violet")), (diamonds(60), skirt("kilt_red"))],
    xiezi=[(DEFAULT, shoes("shoe_black")), (coins(500), shoes("sandal_brown")), (coins(900), shoes("sneaker_red")),
           (coins(1500), shoes("boot_brown")), (diamonds(20), shoes("bunny_blue")),
           (diamonds(40), shoes("brogue_brown"))],
    suit=[(DEFAULT, top("trench_brown", "brown", "brown"), trousers("navy"), None),
          (coins(5000), top("tails_black", "black"), trousers("black"), shoes("brogue_black")),
          (diamonds(150), top("inverness_green", "green", "green"), trousers("breeches_brown"), shoes("boot_brown")),
          (SIGN, top("police_blue", "blue"), trousers("navy"), shoes("boot_black")),
          (PASS_PRIZES[0], top("biker_black", "black"), trousers("jeans_navy"), shoes("boot_red")),
          (VIP, top("royal_red", "royal_red"), trousers("white"), shoes("rider_black")),
          (PASS_PRIZES[1], top("trench_white", "white", "white"), trousers("check_violet"), shoes("brogue_violet"))])

WOMAN = dict(
    eyes="lashes",
    lian=first_is_default(*(dict(head=name) for name in ("head", "head_plump", "head_long", "head3"))),
    biaoqing=first_is_default(
        face("lashes", "open", "calm", "smile"), face("lashes", "smile", "raised", "laugh"), face("haughty", "open", "keen", "smirk"),
        face("doll", "open", "soft", "small"),
        face("lashes", "open", "calm", "small", "glasses"), face("lashes", "wink", "raised", "grin"), face("cat", "open", "keen", "smirk"),
        face("doll", "open", "raised", "oh"),
        face("doll", "open", "calm", "grin", "freckles"), face("cat", "open", "calm", "small", "mole"),
        face("haughty", "open", "soft", "level"), face("lashes", "open", "keen", "level")),
    toufa=[(DEFAULT_HAIR, hair("bob_brown", "trilby_red")), (coins(500), hair("ponytail_black")), (coins(500), hair("bob_blond")),
           (coins(800), hair("bun_brown")), (coins(1200), hair("pigtails_red")),
           (coins(2000), hair("curly_black")), (coins(2500), hair("long_blond")), (diamonds(30), hair("wavy_pink")),
           (diamonds(50), hair("long_black", "beret_violet")),
           (diamonds(80), hair("wavy_red", "deerstalker_green"))],
    shenti=[(UNDERWEAR, top("tank_white", None)), (FREE, top("stripes_teal", "short_teal")),
            (coins(600), top("blouse_pink", "short_puff_pink")), (coins(800), top("hoodie_violet", "violet")),
            (coins(1000), top("dress_yellow", "short_yellow")), (coins(1500), top("holiday_orange", "short_orange")),
            (coins(2000), top("turtleneck_black", "black")),
            (coins(3000), top("argyle_green", "white")), (diamonds(40), top("puffer_blue", "blue")),
            (diamonds(60), top("waistcoat_red", "white")), (diamonds(80), top("suit_navy", "navy"))],
    tun=[(UNDERWEAR, trousers("shorts_brief_navy")), (coins(500), skirt("skirt_navy")), (coins(700), trousers("shorts_orange")),
         (coins(1000), trousers("jeans_blue")),
         (coins(1500), skirt("pencil_grey")), (coins(2500), skirt("kilt_red")), (diamonds(30), trousers("flare_violet")),
         (diamonds(40), skirt("gown_teal")), (diamonds(60), skirt("tutu_pink"))],
    xiezi=[(DEFAULT, shoes("boot_brown")), (coins(500), shoes("sandal_orange")), (coins(900), shoes("sneaker_teal")),
           (coins(1500), shoes("pump_red")), (diamonds(20), shoes("bunny_pink")),
           (diamonds(40), shoes("rider_black"))],
    suit=[(DEFAULT, top("trench_red", "red", "red"), trousers("black"), None),
          (coins(5000), top("bodice_black", None), skirt("gown_black"), shoes("pump_black")),
          (diamonds(150), top("inverness_green", "green", "green"), trousers("breeches_brown"), shoes("brogue_brown")),
          (SIGN, top("police_blue", "blue"), skirt("pencil_navy"), shoes("boot_black")),
          (PASS_PRIZES[0], top("biker_black", "black"), trousers("jeans_navy"), shoes("boot_red")),
          (VIP, top("bodice_violet", "short_puff_violet"), skirt("ball_violet"), shoes("pump_violet")),
          (PASS_PRIZES[1], top("trench_white", "white", "white"), trousers("check_violet"), shoes("brogue_violet"))])

# Poses for photos, by number: the angles of bones from the front (z is on the right of the picture), how high it jumps (lift) and
# how the whole figure leans (turn).
LEFT_AT_HIP, LEFT_HANGS = dict(y_dabi=-42, y_xiaobi=92), dict(y_dabi=-10, y_xiaobi=-6)
APART = dict(z_datui=10, y_datui=-10, z_jiao=-10, y_jiao=10)
POSES = [
    dict(LEFT_HANGS, z_dabi=105, z_xiaobi=45, lian=5),  # 0 waves
    dict(APART, z_dabi=122, z_xiaobi=18, y_dabi=-122, y_xiaobi=-18),  # 1 cheers
    dict(APART, **LEFT_AT_HIP, z_dabi=42, z_xiaobi=-92, lian=-4),  # 2 hands on hips
    dict(z_dabi=118, y_dabi=-118, z_datui=22, y_datui=-22, z_xiaotui=8, y_xiaotui=-8, lift=34),  # 3 jumps like a star
    dict(APART, **LEFT_AT_HIP, z_dabi=100, z_xiaobi=4, shenti=-5, lian=-5),  # 4 points to the right
    dict(LEFT_HANGS, z_dabi=108, z_xiaobi=78, lian=-3),  # 5 salutes
    dict(y_dabi=-8, y_xiaobi=92, z_dabi=14, z_xiaobi=-158, lian=8),  # 6 thinks
    dict(APART, z_dabi=12, z_xiaobi=-108, y_dabi=-12, y_xiaobi=104, lian=-5, shenti=2),  # 7 folds the arms
    dict(LEFT_AT_HIP, z_dabi=134, z_xiaobi=4, shenti=7, lian=6, z_datui=20, z_jiao=-20, y_datui=-4),  # 8 dances
    dict(z_dabi=92, y_dabi=-92, y_datui=-20, y_xiaotui=-26, z_datui=8, lian=6, turn=-10),  # 9 flies to the right
    dict(APART, z_dabi=84, z_xiaobi=84, y_dabi=-84, y_xiaobi=-84),  # 10 shows muscles
    dict(z_dabi=26, z_xiaobi=92, z_shou=-30, y_dabi=-26, y_xiaobi=-92, y_shou=30, lian=10),  # 11 shrugs
    dict(z_dabi=62, z_xiaobi=30, y_dabi=22, y_xiaobi=62, shenti=4, lian=7, z_datui=16, z_jiao=14),  # 12 presents what is on the right
    dict(y_dabi=-32, y_xiaobi=-16, z_dabi=132, z_xiaobi=12, y_datui=-14, y_xiaotui=-40, lift=14, turn=-6),  # 13 gives five to the right
    dict(LEFT_AT_HIP, z_dabi=88, z_xiaobi=-14, shenti=-6, lian=-9, y_datui=-8),  # 14 lays an arm around who is on the right
    dict(z_dabi=76, z_xiaobi=24, y_dabi=-112, y_xiaobi=-22, z_datui=28, z_xiaotui=18, y_datui=-8, lian=-6, turn=8),  # 15 kicks
    dict(z_dabi=6, z_xiaobi=-58, y_dabi=-6, y_xiaobi=58, lian=-9, z_datui=4, z_xiaotui=-14),  # 16 is shy
    # 17 leans in from the left, waving
    dict(y_dabi=-104, y_xiaobi=-52, z_dabi=42, z_xiaobi=-92, shenti=-12, lian=-8, y_datui=-16, y_jiao=16),
]
