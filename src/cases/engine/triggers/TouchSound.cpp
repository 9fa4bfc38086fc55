#include "cases/engine/triggers/TouchSound.h"

#include <cctype>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Image.h"

namespace cases {

namespace {

constexpr struct {
    std::string_view sound, things;
} MATERIALS[] = {
    {"tap_wood",
     " arch armchair bar barrel beam bench board booth broom bookcase box bunk cabinet cask chair chest clock coffin counter crate"
     " cupboard desk door drawer drawers easel fiddle frame gallows hatbox hatch house ladder locker mallet mast nightstand"
     " organ painting palette panel pegs pencil piano pier pigeonholes plank planks pole rack raft shelf shelves shutter sideboard sill"
     " sledge spoon stage stairs stall stool surface table television till trapdoor trunk wardrobe windmill "},
    {"tap_metal",
     " anchor armour axle bars bell boiler buoy burner cage can cannon carousel coin cowbell crank crown damper dial"
     " drain elbow engine faucet fork fridge gate gauge gear gears generator grate gutter handle helmet hook horseshoe"
     " kettle key keys knife knob lamp lantern lever lid lock machine medal microscope oven padlock pan pedal pin pins pipe pot"
     " radiator ring safe saw scale scissors screw shovel sink socket spade spring stove switchboard tank tap tee tin"
     " tongs tray trophy urn valve watch weight wheel winch wire "},
    {"tap_glass",
     " bottle bottles bulb flask glass glasses jar lens mirror pane porthole portholes screen shade spectacles telescope"
     " tube vial window "},
    {"tap_china", " basin bowl cup cups dish fang figurine jug mug plate saucer sugar tea teapot tile tiles tooth tub vase "},
    {"tap_stone", " brick bust coal gem grave lump pearl rock shell slab snowman statue stone tunnel wall "},
    {"tap_cloth",
     " apron bag bed beds belt blanket cake cloth coat cord cushion curtain curtains doll duster flag glove gloves gown hat"
     " hose knot mitten net parasol pillow pocket quilt rope sampler scarf scarecrow sheet shoe slipper sock socks sponge"
     " tarpaulin tent thread towel trampoline trousers umbrella wool yarn "},
    {"tap_paper",
     " bill bills book calendar card cards chart diary envelope flyer form ledger letter magazine map menu newspaper note"
     " notebook pad page paper papers parcel passport photo photograph picture portrait portraits poster prints recipe roll"
     " scrap scraps sketch ticket "},
    {"rustle",
     " bush cactus feather fern flower flowers grass hay herbs leaf leaves lettuces nest plant straw thicket tree trees tulip"
     " violets weed "},
    {"splash", " foam lake mud pond pool puddle suds water "},
    {"keypad", " btn button keyboard "},
    {"pop",
     " audience baker bird boy cat chef clerk cook count cow crab dame dancers dog dragon fish gambler gardener gent ghost giant"
     " girl guard guest hand hands hamster horse host king knight lady man monkey mouse mummy musician nurse owl painter parrot pig pirate queen"
     " sergeant sleeper snake soldier staff teacher thief waiter walker warder "},
};

// The last known word says what it is: "closeup/key_white@170", "teaCup".
SoundClip SoundOfWords(const std::string& names) {
    std::string_view last;
    std::string word;
    for (char letter : names + ' ') {
        if (!std::islower(letter)) {
            for (auto& [sound, things] : MATERIALS)
                if (!word.empty() && things.find(' ' + word + ' ') != things.npos) last = sound;
            word.clear();
        }
        if (std::isalpha(letter)) word += static_cast<char>(std::tolower(letter));
    }
    return SoundClip::Find(last);
}

}  // namespace

SoundClip TouchSound(const Node& thing) {
    auto* trigger = thing.Get<JqTrigger>();
    if (SoundClip tap = trigger ? trigger->TapSound() : SoundClip()) return tap;
    auto* image = thing.Get<Image>();
    for (const std::string& names : {image ? image->picture.ToText() : "", thing.Name()})
        if (SoundClip known = SoundOfWords(names)) return known;
    return SoundClip::Find("tap");
}

}  // namespace cases
