"""The parts that animals are put together from, drawn as people's are: at twice the size, in the palettes of the family
fur. All heads lie on the canvas of people's heads, so that every mood of people.py fits them.
"""
import people
from people import FINE, HEAD, NECK, SOFT, capsule, line, save, t

# --- heads, turned a little to the right: eyes at 162 and 236, 207, a mouth around 202, 254 ---

def ears(left, right, inner_left, inner_right):
    return t(left) + t(right) + t(inner_left, "$bare", FINE) + t(inner_right, "$bare", FINE)


def oval(x, y, rx, ry, fill, how=FINE, turn=0):
    turned = f' transform="rotate({turn} {x} {y})"' if turn else ""
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{fill}" {how}{turned}/>'


DARK = "#3a2440"
SKULL = "M172 92C240 92 280 140 280 202 280 264 230 298 172 298 112 298 62 264 62 202 62 140 104 92 172 92Z"
WHISKERS = line("M112 238 62 228M112 252 60 256M262 240 306 230M262 252 308 256", 4, "$dark")
NOSE = t("M189 226Q204 220 219 226 218 240 204 243 190 240 189 226Z", "$bare", FINE)
CAT_EARS = ears("M74 176Q58 64 78 46 92 38 150 100ZM74 176", "M204 98Q254 36 270 44 286 60 272 176Z", "M92 130Q82 82 90 74 100 76 124 104Z", "M232 102Q254 72 262 72 268 84 262 130Z")
HEADS = {
    "cat": CAT_EARS + t(SKULL) + line("M174 108V140M146 112 150 136M202 112 198 136", 11, "$dark") + oval(204, 252, 46, 30, "$belly") + NOSE + WHISKERS,
    "dog": t(SKULL) + oval(206, 250, 56, 38, "$belly") + oval(206, 229, 19, 13, DARK)
    + t("M112 104Q50 92 34 176 26 254 62 262 104 250 122 136Z", "$dark") + t("M232 104Q290 96 306 172 312 238 284 246 254 230 228 134Z", "$dark"),
    "fox": ears("M70 180Q50 60 70 36 90 34 156 104Z", "M196 104Q258 34 280 38 296 60 280 180Z", "M88 130Q78 82 84 70 98 76 124 106Z", "M230 106Q254 74 268 70 274 84 266 130Z")
    + t("M172 94C240 94 276 134 284 190Q300 226 316 240 270 296 190 300 92 300 28 240 48 224 62 190C68 134 104 94 172 94Z")
    + t("M40 240Q110 210 150 240 180 262 204 216 222 260 250 238 284 216 308 240 264 292 190 296 100 296 40 240Z", "$belly", FINE) + oval(204, 231, 16, 11, DARK),
    "raccoon": ears("M70 160Q50 76 74 62 110 54 150 104Z", "M200 104Q240 54 270 62 292 78 274 160Z", "M88 122Q78 92 88 84 104 82 122 102Z", "M232 102Q250 82 262 84 270 94 262 122Z")
    + t("M172 94C240 94 276 134 282 190Q294 216 306 232 270 296 190 300 92 300 38 232 52 216 62 190C68 134 104 94 172 94Z")
    + t("M50 218Q70 178 122 172 176 166 190 214 204 166 250 172 286 178 296 216 276 246 236 242 214 240 204 226 190 244 150 246 90 252 50 218Z", "$dark", FINE)
    + oval(162, 207, 26, 28, "$belly", "") + oval(236, 207, 22, 28, "$belly", "") + oval(204, 256, 46, 28, "$belly") + oval(204, 234, 16, 11, DARK),
    "rabbit": t("M104 120Q60 40 72-20 96-40 116-10 140 50 150 110Z") + t("M190 110Q194 40 222-14 246-36 264-10 270 50 236 124Z")
    + t("M106 90Q82 36 88 4 98-8 106 10 122 54 128 92Z", "$bare", FINE) + t("M210 92Q216 44 234 10 246-2 250 12 250 54 226 94Z", "$bare", FINE)
    + t(SKULL) + oval(204, 254, 46, 28, "$belly") + NOSE,
    "mouse": oval(76, 110, 58, 60, "$tone", SOFT) + oval(268, 110, 52, 58, "$tone", SOFT) + oval(80, 114, 38, 40, "$bare") + oval(266, 114, 32, 38, "$bare")
    + t("M172 102C236 102 274 146 276 204 276 262 232 298 180 298 112 298 64 262 66 204 68 146 108 102 172 102Z") + oval(206, 252, 42, 28, "$belly") + oval(206, 232, 17, 13, "$bare") + WHISKERS,
    "pig": t(SKULL) + t("M70 152Q44 84 76 74 128 76 146 118 116 156 70 152Z", "$dark") + t("M272 152Q298 84 268 74 222 76 208 118 234 154 272 152Z", "$dark")
    + line("M176 276Q204 292 234 274", 7, "#a53b62") + oval(208, 240, 44, 31, "$light", SOFT) + oval(194, 240, 8, 12, "$dark", "") + oval(224, 240, 8, 12, "$dark", ""),
    "monkey": oval(66, 204, 36, 40, "$tone", SOFT) + oval(280, 204, 30, 40, "$tone", SOFT) + oval(64, 206, 20, 24, "$belly") + oval(284, 206, 15, 24, "$belly") + t(SKULL)
    + t("M200 158Q232 128 258 156 282 186 262 226 278 290 204 292 126 290 138 226 116 186 142 156 170 130 200 158Z", "$belly", FINE) + oval(198, 236, 5, 4, "$dark", "") + oval(214, 236, 5, 4, "$dark", ""),
    "frog": oval(150, 194, 46, 50, "$tone", SOFT) + oval(246, 194, 42, 50, "$tone", SOFT) + t("M176 186C256 186 304 212 304 246 304 286 240 306 178 306 106 306 42 286 42 246 42 212 96 186 176 186Z")
    + t("M58 270Q176 290 292 268 270 306 178 306 82 306 58 270Z", "$belly", "") + oval(198, 236, 4, 3, "$dark", "") + oval(214, 236, 4, 3, "$dark", ""),
    "crocodile": t("M120 180 88 138 84 176 48 168 60 204 22 210 52 236 26 262 70 262 120 240Z", "$dark") + oval(150, 176, 44, 44, "$tone", SOFT) + oval(240, 176, 40, 44, "$tone", SOFT) + t("M172 170C244 170 284 196 284 236 284 282 232 304 174 304 108 304 58 282 58 236 58 196 100 170 172 170Z"),
    "horse": t("M150 100Q40 90 40 190 20 290 70 350 110 330 110 240 120 160 190 120Z", "$dark") + t("M100 130Q80 40 104 20 140 40 152 110Z") + t("M214 110Q232 40 262 26 276 60 256 134Z")
    + t("M106 112Q98 66 108 48 128 66 138 108Z", "$bare", FINE) + t("M176 98C236 98 270 140 270 200 270 262 240 304 198 304 130 304 84 262 84 202 84 140 116 98 176 98Z")
    + t("M128 112Q150 60 206 76 240 92 222 150 196 138 190 172 166 140 128 112Z", "$dark"),
    "poodle": t("M96 120Q40 120 36 180 20 210 40 236 50 268 84 256 112 240 122 150Z", "$light") + t("M172 110C236 110 272 150 274 206 274 264 232 298 176 298 112 298 70 262 70 206 70 150 108 110 172 110Z")
    + oval(208, 252, 52, 34, "$belly") + oval(208, 230, 18, 13, DARK) + t("M92 138Q66 110 96 88 98 50 142 56 170 26 206 50 248 44 252 86 282 110 252 140 220 158 200 140 170 164 142 144 114 160 92 138Z", "$light")
    + t("M250 130Q296 122 302 172 318 202 300 226 288 250 266 240 250 220 248 160Z", "$light"),
}
# What lies over a mouth that isn't a person's.
MUZZLES = {
    "crocodile": t("M150 240Q220 216 300 226 334 232 332 258 326 292 262 298 190 302 152 288 136 264 150 240Z") + t("M164 266l10 18 12-17 12 18 12-17 12 18 12-17 12 18 12-17 12 17 12-18 12 16 10-18Q240 256 164 266Z", "#fff", FINE)
    + oval(288, 238, 7, 5, "$dark", "") + oval(312, 240, 6, 5, "$dark", ""),
    "horse": t("M160 214Q200 196 242 210 262 262 258 306 244 346 204 344 160 340 154 300 152 250 160 214Z", "$belly") + oval(186, 300, 8, 11, "$dark", "") + oval(228, 300, 8, 11, "$dark", "") + line("M184 324Q206 338 232 324", 6, "$dark"),
    "pig": oval(206, 246, 46, 34, "$light", SOFT) + oval(192, 246, 8, 12, "$dark", "") + oval(222, 246, 8, 12, "$dark", "") + line("M178 286Q206 300 236 284", 6, "$dark"),
}


# --- bodies, tails and legs ---

BODY, MIDDLE = (330, 300), (160, 190)  # drawn around 160, 110
TRUNK = "M36 106C32 56 70 42 120 46 170 50 214 34 250 44 292 58 302 100 286 140 266 180 212 182 162 178 110 182 66 178 48 152 38 138 36 124 36 106Z"
BELLY = t("M84 168Q160 140 282 138 262 180 212 181 162 178 120 181 98 180 84 168Z", "$belly", "")
COLLAR = t("M186 40Q232 90 298 62L302 84Q240 116 176 62Z", "#e04c5b", FINE) + oval(256, 102, 13, 13, "#ffc95c")
BODIES = {
    "plain": t(TRUNK) + BELLY,
    "striped": t(TRUNK) + BELLY + line("M92 52 86 92M128 52 124 98M164 52 162 94", 13, "$dark") + COLLAR,
    "collar": t(TRUNK) + BELLY + COLLAR,
    "saddled": t("M196 70Q214-20 250-60L316-50Q322 40 284 110Z") + t(TRUNK) + t("M104 40Q150 56 196 40L202 116Q150 130 98 116Z", "#3f86e4", FINE) + t("M118 40Q150 26 186 40 178 66 150 66 126 66 118 40Z", "#7a4550", FINE),
}
TAILS = {  # size, where it begins, drawing
    "thin": ((150, 220), (130, 200), line("M130 200Q60 190 62 120 64 60 34 40", 26, "$tone")),
    "wagging": ((150, 180), (130, 160), line("M130 160Q70 150 66 92 66 50 96 36", 28, "$tone")),
    "hair": ((150, 200), (130, 40), t("M140 30Q70 0 40 70 10 140 34 186 70 190 92 130 106 74 140 58Z", "$dark")),
    "ball": ((90, 90), (64, 46), oval(44, 44, 36, 36, "$light", SOFT)),
    "bare": ((180, 130), (164, 30), line("M164 30Q110 30 104 74 96 120 20 104", 13, "$bare")),
    "curl": ((100, 100), (84, 60), line("M84 60Q44 76 34 48 34 20 60 26 80 36 58 56 36 70 16 60", 12, "$dark")),
    "brush": ((220, 260), (190, 230), t("M196 246Q90 258 50 170 26 90 80 20 140 50 150 120 160 180 204 206Z") + t("M44 142Q30 80 80 20 130 46 144 100 120 84 106 112 84 88 74 122 58 110 44 142Z", "$belly", FINE)),
    "pointed": ((240, 200), (206, 60), t("M214 84Q140 130 100 140 60 150 14 190 20 120 70 70 130 10 200 24Z") + line("M52 94 34 76M88 62 74 40M130 38 122 14M170 26V4", 14, "$dark")),
    "ringed": ((220, 260), (190, 230), t("M196 246Q90 258 50 170 26 90 80 20 140 50 150 120 160 180 204 206Z") + line("M46 150Q90 150 140 96M70 200Q120 180 154 140M116 232Q140 200 174 180M58 92Q84 96 118 62", 17, "$dark")),
}


# Head and trunk in one: faces lie on them as on heads. Beaks cover the mouth.
EGG = "M172 96C246 96 288 152 290 236 296 346 252 420 174 420 92 420 48 346 54 236 58 152 98 96 172 96Z"
BIRDS = {
    "penguin": t(EGG) + t("M204 190Q180 140 136 156 92 172 100 232 68 404 178 404 284 404 262 232 276 172 240 156 216 148 204 190Z", "$belly", FINE),
    "owl": t("M70 170Q54 84 66 62 110 70 150 104ZM204 104Q246 70 282 62 296 90 282 170Z") + t(EGG) + oval(178, 330, 78, 76, "$belly") + line("M134 300q12 14 24 0M178 300q12 14 24 0M156 336q12 14 24 0M200 336q12 14 22 0M150 370q12 14 24 0", 6, "$tone")
    + oval(158, 208, 46, 48, "$belly") + oval(240, 208, 40, 48, "$belly"),
    "parrot": t("M150 110Q140 40 190 44 176 60 190 70 216 50 232 66 214 80 216 110Z", "$dark") + t(EGG) + oval(158, 210, 42, 40, "$belly") + oval(238, 210, 36, 40, "$belly") + oval(180, 340, 74, 62, "$light", SOFT),
    "bird": t("M128 118Q90 60 120 44 150 56 166 80 176 50 206 54 200 80 196 112Z") + t(EGG) + oval(180, 340, 80, 66, "$light", SOFT),
}
SHAPE = "M292 206C292 268 230 302 160 298 60 292-20 256-62 214-20 160 60 114 160 110 236 108 292 146 292 206Z"
LOWER = t("M284 240Q250 300 160 298 60 292-20 250L-52 222Q90 270 284 240Z", "$belly", "")
DORSAL = t("M30 150Q70 50 180 56 160 90 196 124Z", "$dark")
FISHES = {
    "koi": DORSAL + t(SHAPE) + LOWER + t("M60 128Q110 110 130 112 150 160 110 190 60 190 60 128ZM-10 180Q30 150 44 156 60 210 20 236-20 226-10 180Z", "$belly", FINE),
    "fish": DORSAL + t(SHAPE) + LOWER + line("M70 160q20 40 0 84M30 174q16 30 0 60", 7, "$light"),
    "shark": t("M60 140Q90 20 150 10 140 70 190 124Z") + t(SHAPE) + LOWER + line("M92 180v40M70 184v34M48 188v28", 7, "$dark"),
    "dolphin": t("M70 136Q90 50 160 44 140 90 186 122Z") + t(SHAPE) + t("M216 230Q290 220 340 240 352 262 330 272 260 292 216 278Z") + LOWER,
}
BEAKS = {
    "pointed": t("M172 236Q200 208 234 230 266 252 278 262 236 290 200 286 166 272 172 236Z", "$bare") + line("M184 254Q226 252 266 262", 4, "$dark"),
    "short": t("M170 236Q204 212 238 236 240 268 204 286 168 268 170 236Z", "$bare") + line("M182 250Q204 262 228 250", 4, "$dark"),
    "hooked": t("M170 232Q210 192 248 230 264 276 236 304 230 284 206 284 166 276 170 232Z", "$bare"),
}


def parts():
    for name, body in BIRDS.items():
        save(f"bird_{name}", (HEAD[0], 440), NECK, body, "fur")
    for name, body in BEAKS.items():
        save(f"beak_{name}", HEAD, NECK, body, "fur")
    for name, body in FISHES.items():
        save(f"body_{name}", (HEAD[0] + 110, HEAD[1]), (NECK[0] + 90, NECK[1]), f'<g transform="translate(90 0)">{body}</g>', "fur")
    save("fish_tail", (160, 190), (146, 94), t("M152 94Q100 62 30 10 6 60 52 94 6 130 30 180 100 126 152 94Z", "$dark"), "fur")
    save("fin", (110, 110), (88, 22), t("M98 12Q40 30 10 92 50 110 86 84 106 56 98 12Z", "$dark"), "fur")
    save("wing", (110, 180), (62, 30), t("M60 10Q100 12 100 70 96 138 48 172 10 138 14 80 20 12 60 10Z") + line("M36 122Q50 140 62 122M34 92Q54 112 76 92", 6, "$dark"), "fur")
    save("webbed_foot", (96, 44), (36, 12), t("M22 12Q36 2 52 12L88 30Q92 42 78 40H16Q2 40 10 28Z", "$bare", FINE), "fur")
    save("feathers", (130, 200), (110, 24), t("M122 34Q60 80 30 190 10 180 12 150 30 60 96 10Z", "$dark"), "fur")
    for name, body in HEADS.items():
        save(f"head_{name}", HEAD, NECK, body, "fur")
    for name, body in MUZZLES.items():
        save(f"muzzle_{name}", HEAD, NECK, body, "fur")
    for name, body in BODIES.items():
        save(f"body_{name}", BODY, MIDDLE, f'<g transform="translate(0 80)">{body}</g>', "fur")
    for name, (size, joint, body) in TAILS.items():
        save(f"tail_{name}", size, joint, body, "fur")
    save("belly", people.TORSO, people.HIP, oval(121, 190, 44, 70, "$belly"), "fur")
    fur = people.LIMB.format("$light", "$tone", "$dark").replace('offset="1"', 'offset="1.7"')
    capsule("fore_leg", 54, 64, fur, "fur", end=42)
    capsule("hind_leg", 78, 64, fur, "fur", end=44)
    capsule("shank", 42, 52, fur, "fur", end=38)
    save("paw", (84, 48), (32, 18), t("M10 18Q32 0 54 12 78 18 78 34 78 44 68 44H14Q4 30 10 18Z") + line("M56 30V40M66 31V40", 4, "$dark"), "fur")
    save("hoof", (64, 48), (32, 18), t("M12 10H52L60 44H6Z", "$dark", FINE), "fur")
