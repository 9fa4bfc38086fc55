#pragma once
#include <string>

#include "cases/engine/panel/CaseViews.h"
#include "engine/motion/Routine.h"
#include "engine/touch/TouchEvent.h"

class Likeness;

namespace cases {

class Consequences;
class DecodeCtrl;
struct Errand;

// What the finger takes out of the inventory and drops onto a thing.
class CarriedItem {
public:
    explicit CarriedItem(DecodeCtrl& ctrl) : ctrl_(ctrl) {}

    void Follow(const TouchEvent& touch);  // takes it once the finger has risen far enough
    void Drop(const TouchEvent& touch);
    // At the end of an errand: whom the drop has sent lays it where that shows something.
    void Deliver(const Errand& errand);
    void SceneEnds();
    Consequences* OfDrop() const { return ofDrop_; }

private:
    void Take(const TouchEvent& touch);
    void DropAt(Vec2 point, const std::string& item, Likeness* dropped);
    bool Give(const std::string& item, JqTrigger& target, Vec2 point, Likeness* dropped);
    Routine PassOn(std::string item, Ref<JqTrigger> closeUp);
    Vec2 Hands() const;
    Vec2 PlaceFor(const JqTrigger& target, Vec2 point, const Consequences& consequences) const;
    void Refuse();

    DecodeCtrl& ctrl_;
    Ref<InventoryCell> curSelectPckGridOption;
    Ref<PckItem> curSelectPckItem;
    int finger_ = 0;
    RoutineHandle passing_;           // to a close-up
    Consequences* ofDrop_ = nullptr;  // while they come about
    int refusals_ = 0;
};

}  // namespace cases
