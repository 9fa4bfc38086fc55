#include <algorithm>
#include <utility>

#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "engine/base/Action.h"

namespace cases {

// On the parent of a picture, since nothing runs on one that is hidden.
class ParentsFrames : public Component {
public:
    Action<bool> call;  // true: what has changed meanwhile is simply there

    void Enabled() override {
        isBack_ = true;
        call(true);  // no frame passes under the goal's card
    }
    void LateFrame() override { call(std::exchange(isBack_, false)); }

private:
    bool isBack_ = false;
};

// A picture in a room comes and leaves as that thing of a close-up does, whether the close-up is open or not.
class ShownWith : public Component {
public:
    Ref<Node> thing;

    void Woken() override { node->Parent()->Add<ParentsFrames>()->call = {this, &ShownWith::Follow}; }
    virtual void Follow(bool atOnce) {
        bool isThere = IsThere();
        if (isThere == node->IsActive()) return;
        auto* its = thing && !atOnce ? thing->Get<JqTrigger>() : nullptr;
        if (its && !isThere) Passage::Leave(*node, FromAfar(its->leaves));
        node->SetActive(isThere);
        if (its && isThere) Passage::Come(*node, FromAfar(its->comes));
    }
    FIELDS(ShownWith, thing)

protected:
    bool IsThere() const {
        if (!thing || !thing->IsActive()) return false;
        auto* item = thing->Get<JqTrigger>();
        return !item || !item->found || item->clueItem;  // a clue stays where it was found
    }

private:
    // What comes from the edge of a close-up, or leaves to it, would cross the whole room, so there it fades.
    static std::vector<Motion> FromAfar(std::vector<Motion> how) {
        constexpr Motion FLIGHTS[] = {Motion::drop, Motion::left, Motion::right, Motion::up, Motion::down, Motion::carry};
        std::ranges::replace_if(how, [&](Motion motion) { return std::ranges::count(FLIGHTS, motion) > 0; }, Motion::fade);
        return how;
    }
};
COMPONENT(ShownWith)

// The opposite: it is there as long as that thing isn't.
class HiddenWith : public ShownWith {
public:
    void Follow(bool) override { node->SetActive(!IsThere()); }
    FIELDS(HiddenWith)
};
COMPONENT(HiddenWith)

}  // namespace cases
