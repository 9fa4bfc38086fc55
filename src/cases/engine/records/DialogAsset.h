#pragma once
#include <string>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/Fields.h"

namespace cases {

enum class DialogSide { Left, Right };
ENUM_NAMES(DialogSide, Left, Right)

// One bubble of a dialogue.
struct DialogModel {
    DialogSide side = DialogSide::Left;
    bool customHead = false;  // somebody else than the detective speaks
    Picture head;             // "portrait/lady", or any other picture
    std::string face;         // the mood of a portrait, "angry", or another of its figure's clips
    std::string nameKey;
    std::vector<std::string> keys;  // its lines: text keys, or templates whose names begin with "p_"
    FIELDS(DialogModel, side, customHead, head, face, nameKey, keys)
};

// A conversation that a trigger opens.
struct DialogAsset {
    std::string key;  // triggers hear that it has ended (Dialog_EffectCall)
    std::vector<DialogModel> dialogs;
    FIELDS(DialogAsset, key, dialogs)
};

enum class MonologSide { Left, Right, Up, Down };
ENUM_NAMES(MonologSide, Left, Right, Up, Down)

// Thoughts in a bubble at a trigger. The short form is its lines: monologAsset="021_desk; 021_desk_2".
struct MonologAsset {
    MonologSide side = MonologSide::Left;
    bool isSuspect = false;  // the player can take the suspect `suspectKey` from it
    std::string suspectKey;
    int triggerID = 0;              // the trigger that hears of it (OnSuspectCollect)
    std::vector<std::string> keys;  // as in a dialogue
    bool FromShort(std::string_view text);
    bool operator==(const MonologAsset&) const = default;
    FIELDS(MonologAsset, side, isSuspect, suspectKey, triggerID, keys)
};

}  // namespace cases
