#pragma once
#include <string>
#include <vector>

#include "engine/base/Action.h"

namespace cases {

class JqTrigger;

enum class PckItemType { usable, clue, suspect, deposit };
enum class PckItemCtrlType { remove, add };

// Something was found or used up. Handed around as a shared_ptr.
struct PckItemCommand {
    bool initGrid = false;             // the bar is filled anew from tagList
    std::vector<std::string> tagList;  // all of its kind that the player has now
    std::vector<std::string> suspectList;
    PckItemCtrlType ctrlType = PckItemCtrlType::remove;
    PckItemType itemType = PckItemType::usable;
    std::string tag;
    Ref<JqTrigger> trigger;      // what was picked up in the scene
    Action<> animationCallBack;  // when it has flown to its place
};

}  // namespace cases
