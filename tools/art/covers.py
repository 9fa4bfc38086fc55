"""The cases' covers, content/art/cover/: a thing in a spotlight, and two hints at its feet."""
import people

OUT = people.OUT.parent / "cover"
COVERS = """
knife      #8f2f52 #4a1d46 kitchen-knife drop-of-blood wine-glass
necklace   #3f7a8c #1d3a5e gem-stone prayer-beads top-hat
cat        #d98a4a #8a4450 black-cat fish bell
letter     #b04a6a #5a2658 love-letter candle pen
painting   #6d57c8 #35296e framed-picture key artist-palette
train      #3f6fb4 #223a78 locomotive ticket luggage
mirror     #5a7f8c #28405e mirror spider-web candle
poison     #5c9a55 #24513f alembic skull-and-crossbones hot-beverage
ghost      #6f5ba6 #2f2458 ghost candle key
violin     #b5673c #63303a violin musical-score rose
clock      #a07c46 #553a3a mantelpiece-clock hourglass-not-done key
ship       #2f8fc0 #1b3f78 sailboat anchor compass
circus     #e0604a #8a2f58 circus-tent clown-face balloon
bank       #6a8f5a #2f5248 money-bag locked coin
opera      #a33c5a #4a1f4e performing-arts rose ticket
snow       #7fa8dc #41589c mountain footprints scarf
doll       #d07a9a #7a3a6e nesting-dolls ribbon teddy-bear
camera     #77709e #3a3464 camera film-frames magnifying-glass-tilted-left
cake       #eb8fa8 #a04a72 birthday-cake fork-and-knife candle
museum     #c98d55 #6b4348 amphora sparkles lady-beetle
chess      #6f6a88 #2c2848 chess-pawn crown hourglass-done
book       #8a6a4a #45323c closed-book spider-web old-key
laboratory #4fa8a0 #235a6e microscope test-tube dna
garden     #6fae5a #32664a hibiscus seedling footprints
casino     #c0405a #58204e joker game-die coin
crown      #7a4fb8 #3a2468 crown gem-stone scroll
telephone  #4b86d8 #274a94 telephone envelope hot-beverage
robot      #6f9ab0 #34506e robot gear battery
wolf       #5b6a8c #252c50 wolf full-moon footprints
observatory #4a4a98 #1e1c4e telescope crescent-moon star
"""
DRAWING = """<svg xmlns="http://www.w3.org/2000/svg" width="330" height="430">
  <!-- Written by tools/art/make.py. -->
  <linearGradient id="wall" x2="0" y2="1"><stop stop-color="{light}"/><stop offset="1" stop-color="{dark}"/></linearGradient>
  <linearGradient id="beam" x2="0" y2="1"><stop stop-color="#fff4d0" stop-opacity=".75"/>\
<stop offset="1" stop-color="#ffdfa8" stop-opacity=".12"/></linearGradient>
  <radialGradient id="halo"><stop stop-color="#fff0c4" stop-opacity=".55"/>\
<stop offset="1" stop-color="#ffdfa8" stop-opacity="0"/></radialGradient>
  <filter id="haze" x="-.2" y="-.1" width="1.4" height="1.2"><feGaussianBlur stdDeviation="7"/></filter>
  <radialGradient id="shadow"><stop stop-color="#1a0f2e" stop-opacity=".6"/>\
<stop offset="1" stop-color="#1a0f2e" stop-opacity="0"/></radialGradient>
  <rect width="330" height="430" rx="34" fill="{dark}"/>
  <rect width="330" height="422" rx="34" fill="url(#wall)" filter="url(#soft)"/>
  <path d="M146 10h38L306 326Q165 366 24 326Z" fill="url(#beam)" filter="url(#haze)"/>
  <ellipse cx="165" cy="216" rx="150" ry="140" fill="url(#halo)"/>\
<ellipse cx="165" cy="330" rx="142" ry="30" fill="#ffedc0" fill-opacity=".34" filter="url(#haze)"/>
  <g fill="#fff3cf" fill-opacity=".7"><circle cx="96" cy="150" r="2.5"/><circle cx="240" cy="120" r="2"/>\
<circle cx="208" cy="70" r="1.8"/><circle cx="122" cy="92" r="2"/><circle cx="258" cy="210" r="2.5"/><circle cx="66" cy="238" r="2"/></g>
  <ellipse cx="165" cy="316" rx="100" ry="20" fill="url(#shadow)"/>
  <icon name="{thing}" x="65" y="118" width="200" height="200"/>
  <icon name="{left}" x="26" y="290" width="84" height="84"/>
  <icon name="{right}" x="220" y="290" width="84" height="84"/>
</svg>
"""


def save_all():
    OUT.mkdir(exist_ok=True)
    for row in COVERS.strip().splitlines():
        name, light, dark, thing, left, right = row.split()
        (OUT / f"{name}.svg").write_text(DRAWING.format(light=light, dark=dark, thing=thing, left=left, right=right))
