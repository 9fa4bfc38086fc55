#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Image.h"

namespace cases {

// The Dark Lighthouse: "mima1" to "mima4" turn the wheels of the sea chest. The scene itself tests their code.
class Level_Murder007 : public DecodeLevelBase, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        mimasprites_ = adapter->GetObjInHelpCtrl<Picture>("mimasprite", 1);
        for (JqTrigger* wheel : adapter->GetObjInHelpCtrl<JqTrigger*>("sub0", 0)) {
            wheels_.emplace_back(wheel);
            Draw(*wheel);  // a save keeps its digit, not its picture
        }
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        for (size_t i = 0; i < wheels_.size(); ++i) {
            if (keys.empty() || keys[0] != "mima" + std::to_string(i + 1)) continue;
            wheels_[i]->stateValue = (wheels_[i]->stateValue + 1) % 10;
            Draw(*wheels_[i]);
        }
    }

    void Draw(JqTrigger& wheel) { wheel.node->Get<Image>()->SetPicture(mimasprites_.at(wheel.stateValue)); }

    std::vector<Ref<JqTrigger>> wheels_;
    std::vector<Picture> mimasprites_;  // by digit
};
CASE_SCRIPT(decode, "Murder007", Level_Murder007)

}  // namespace cases
