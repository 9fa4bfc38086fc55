#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/draw/Mask.h"

namespace cases {

// The Giant on the Wall: a lamp's beam rises or sinks, as the mask over it opens or closes from above.
class Level_010 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        if (KeyedCall(lists).key == "skipGame") adapter->PlayerMove(WORN_STONE, trigger, CurTargetType::Player);
    }

    void InvokeAction(JqTrigger* beam, const std::vector<std::string>& keys) override {
        Mask* mask = beam->node->Get<Mask>();
        // Only one moves at a time, and none may be left half way.
        if (isChanging_ && mask != curLightMask_.Get()) Advance(FRAMES);
        curLightMask_ = mask;
        isChanging_ = true;
        frame_ = 0;
        if (keys.at(0) != "lightMaskShow" && keys[0] != "lightMaskHide") return;
        isShow_ = keys[0] == "lightMaskShow";
        Advance(0);
    }

    void OnUpdate() override {
        if (isChanging_) Advance(frame_ + 1);
    }

    void Advance(int frame) {
        frame_ = frame;
        isChanging_ = frame < FRAMES;
        curLightMask_->insets.w = curLightMask_->node->Height() * static_cast<float>(isShow_ ? FRAMES - frame : frame) / FRAMES;
    }

    static constexpr int FRAMES = 60;
    static constexpr Vec3 WORN_STONE{173, -418, 0};
    Ref<Mask> curLightMask_;
    int frame_ = 0;
    bool isShow_ = false, isChanging_ = false;
};
CASE_SCRIPT(decode, "010", Level_010)

}  // namespace cases
