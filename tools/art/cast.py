"""Who there is, and what they wear. A new person is one line here; `build` makes somebody a "child" or "stout", `gait` is one
of GAITS in clips.py."""


def look(skin, hair, top, sleeve, hips, legs, shoe, **more):
    return dict(skin=skin, hair=hair, top="top_" + top, sleeve=sleeve, hips="hips_" + hips, legs=legs, shoe=shoe, **more)


# Those who walk about a case scene, seen from all sides.
WALKERS = {
    "detective": look("light", "short_black", "trench_brown", "brown", "coat_brown", "navy", "shoe_black", hat="hat_fedora_brown"),
    "detective_woman": look("rosy", "bob_red", "trench_red", "red", "coat_red", "black", "boot_brown", hat="hat_fedora_red", lashes=True),
    "helper": look("brown", "ponytail_black", "hoodie_yellow", "yellow", "trousers_blue", "blue", "shoe_red"),
}
CAST = {
    "lady": look("rosy", "curly_white", "blouse_violet", "violet", "gown_violet", "violet", "shoe_black", glasses="glasses_round"),
    "cook": look("tan", "buzz_black", "chef_red", "white", "trousers_grey", "grey", "shoe_black", hat="hat_chef", over="over_apron", beard="beard_moustache_black", build="stout"),
    "butler": look("rosy", "parted_grey", "waistcoat_black", "white", "trousers_black", "black", "shoe_black"),
    "maid": look("brown", "bun_black", "dress_black", "short_black", "skirt_black", None, "shoe_black", over="over_apron", hat="hat_maid_black", lashes=True),
    "business_man": look("deep", "buzz_grey", "suit_navy", "navy", "trousers_navy", "navy", "shoe_brown", build="stout"),
    "girl": look("light", "pigtails_red", "stripes_yellow", "short_yellow", "skirt_teal", None, "shoe_red", hat="bow_pink", lashes=True, build="child"),
    "gardener": look("dark", "curly_black", "tshirt_orange", "short_orange", "trousers_green", "green", "boot_brown", hat="hat_straw", over="over_overall_green"),
    "police_officer": look("tan", "bob_brown", "police_blue", "blue", "trousers_navy", "navy", "shoe_black", hat="hat_police_navy", lashes=True),
    "doctor": look("dark", "ponytail_black", "doctor_teal", "white", "trousers_teal", "teal", "shoe_white", glasses="glasses_round"),
    "artist": look("rosy", "wavy_pink", "sweater_black", "black", "trousers_blue", "blue", "boot_red", hat="hat_beret_red", lashes=True),
    "waiter": look("brown", "short_black", "waistcoat_red", "white", "trousers_black", "black", "shoe_black"),
    "bellhop": look("light", "short_red", "uniform_red", "red", "trousers_black", "black", "shoe_black", hat="hat_bellhop_red"),
    "grandfather": look("light", "balding_white", "sweater_green", "green", "trousers_brown", "brown", "shoe_brown", beard="beard_full_white", glasses="glasses_round", build="stout"),
    "singer": look("dark", "mohawk_pink", "vest_red", "red", "trousers_black", "black", "boot_red", glasses="glasses_sun"),
    "boy": look("tan", "short_blond", "hoodie_orange", "orange", "trousers_blue", "shorts_blue", "shoe_red", hat="hat_cap_blue", build="child"),
    "magician": look("light", "parted_black", "waistcoat_violet", "white", "trousers_black", "black", "shoe_black", hat="hat_top_black", beard="beard_moustache_black", cape="cape_violet"),
    "student": look("yellow", "ponytail_brown", "stripes_teal", "short_teal", "skirt_navy", None, "shoe_white", glasses="glasses_round"),
    "zombie": look("green", "spiky_grey", "torn_brown", "short_brown", "trousers_navy", "shorts_navy", "shoe_brown", face="undead", gait="shambling"),
    "ghost": look("pale", "long_white", "back_white", "white", "ghost_white", None, None, face="happy", gait="floating"),
    "vampire": look("pale", "parted_black", "suit_black", "black", "trousers_black", "black", "shoe_black", cape="cape_red", face="evil"),
    "witch": look("green", "long_red", "dress_violet", "violet", "gown_violet", "violet", "boot_black", hat="hat_witch_violet", face="happy", lashes=True),
    "werewolf": look("dark", "spiky_brown", "shirt_red", "red", "trousers_blue", "blue", "boot_brown", hat="ears_wolf_brown", beard="beard_full_brown"),
    "diver": look("light", "short_blond", "wetsuit_navy", "navy", "trousers_navy", "navy", "flipper_yellow", hat="hat_diver_orange", cape="tank"),
    "mermaid": look("tan", "wavy_red", "shells_violet", None, "tail_teal", None, None, face="happy", gait="floating", lashes=True),
    "cat": look("light", "bob_black", "sweater_pink", "pink", "skirt_black", None, "boot_pink", hat="ears_cat_black", face="happy", lashes=True),
    "imp": look("brown", "spiky_red", "shirt_black", "black", "trousers_red", "red", "boot_black", hat="horns", cape="cape_black", face="evil"),
    "cowboy": look("light", "short_brown", "vest_brown", "white", "trousers_blue", "blue", "boot_brown", hat="hat_cowboy_brown", beard="beard_moustache_brown"),
    "pirate": look("tan", "wavy_black", "stripes_red", "short_red", "trousers_brown", "brown", "boot_black", hat="hat_pirate_black", beard="beard_full_black", glasses="eyepatch", build="stout"),
    "astronaut": look("brown", "short_black", "sweater_white", "white", "trousers_white", "white", "boot_orange", hat="hat_astronaut_orange"),
    "teacher": look("tan", None, "blouse_teal", "teal", "gown_navy", "navy", "shoe_brown", hat="hat_scarf_teal", glasses="glasses_round", build="stout"),
    "santa": look("rosy", "balding_white", "robe_red", "red", "trousers_red", "red", "boot_black", hat="hat_santa", beard="beard_full_white", face="happy", build="stout"),
    "birthday_child": look("dark", "curly_black", "stripes_violet", "short_violet", "trousers_orange", "shorts_orange", "shoe_blue", hat="hat_party_blue", face="happy", build="child"),
    "viking": look("light", "long_blond", "vest_brown", "short_white", "trousers_brown", "brown", "boot_brown", hat="hat_viking", beard="beard_full_blond", build="stout"),
    "captain": look("light", "short_white", "suit_navy", "navy", "trousers_white", "white", "shoe_black", hat="hat_captain_navy", beard="beard_full_white", build="stout"),
    "sailor": look("deep", "buzz_black", "sailor_blue", "white", "trousers_navy", "navy", "shoe_white"),
    "player": look("brown", "mohawk_blond", "jersey_red", "short_red", "trousers_white", "shorts_white", "shoe_black"),
    "listener": look("yellow", "bob_black", "hoodie_violet", "violet", "trousers_black", "black", "shoe_white", hat="headphones_pink"),
    "ninja": look("light", None, "robe_black", "black", "trousers_black", "black", "boot_black", hat="hat_ninja_black"),
    "bather": look("rosy", "bun_brown", "robe_white", "white", "gown_white", "white", "shoe_pink", lashes=True),
    "bride": look("dark", "bun_black", "dress_white", "short_white", "gown_white", "white", "shoe_white", hat="hat_flowers", face="happy", lashes=True),
    "mummy": look("green", None, "bandage_white", "white", "trousers_white", "white", None, hat="hat_mummy", face="undead", gait="shambling"),
    "stranger": look("tan", "short_black", "trench_black", "black", "coat_black", "black", "shoe_black", hat="hat_fedora_black", glasses="glasses_sun"),
    "queen": look("rosy", "bob_blond", "dress_pink", "short_pink", "gown_pink", "pink", "shoe_pink", hat="hat_crown", lashes=True),
}
