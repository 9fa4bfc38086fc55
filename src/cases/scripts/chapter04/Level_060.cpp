/*
 * Drives a scene with two parts that meet in this class: a wood whose three layers shift and grow
 * as the player walks, and two spider webs. A string message names a place, which is looked up in
 * VIEWS and handed to GoTo; a number message goes to one of the webs by its range. GoTo stops the
 * running movement and fog change before it starts new ones. Init must have filled the nodes
 * before a message arrives.
 */
#include <string_view>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/scripts/chapter04/SpiderWeb.h"
#include "engine/draw/Image.h"
#include "framework/base/ModuleType.h"

namespace cases {

namespace {

enum class Fog { hide, fadeOut, fadeIn };
enum class Carrot { hide, show, unchanged };

// A place in the wood. Its three layers lie at the same x; the farthest keeps its height and size.
struct View {
    std::string_view key, arrows;
    float x, middleScale, middleY, nearScale, nearY;
    Fog fog;
    Carrot carrot;
};

// A step to the right shifts the layers left, from 0 to -159 to -315. From "0,0" to "0,1" the near
// layer grows to 1.5 but the middle one to 1.2, and this difference gives the depth.
constexpr View VIEWS[] = {
    {"0,0", "UR", 0, 1, -29, 1, -158, Fog::hide, Carrot::hide},
    {"0,1", "UDL", 0, 1.2f, -29, 1.5f, -264, Fog::fadeOut, Carrot::hide},
    {"0,2", "D", 0, 1.2f, -50, 2.5f, -380, Fog::fadeIn, Carrot::unchanged},
    {"1,0", "LR", -159, 1, -29, 1, -158, Fog::hide, Carrot::hide},
    {"2,0", "UL", -315, 1, -29, 1, -158, Fog::hide, Carrot::hide},
    {"2,1", "D", -315, 1.2f, -29, 1.5f, -264, Fog::hide, Carrot::show},
    {"1,-1", "UR", 300, 1.2f, -29, 1.5f, -264, Fog::fadeOut, Carrot::hide},
};

}  // namespace

// Footprints into the Fog: a wood that is walked by arrows, and two webs in it that hold fireflies.
class Level_060 : public DecodeLevelBase, public IActionEvent<int>, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto wood = adapter->GetObjInHelpCtrl<Node*>("UI_Move", 0);
        size_t next = 0;
        // The group must hold these nine in exactly this order, and at() throws when it is
        // shorter. The arrows come as up, down, left, right, because GoTo matches them to "UDLR"
        // by index.
        for (auto* node : {&bg0_, &bg1_, &bg2_, &arrows_[0], &arrows_[1], &arrows_[2], &arrows_[3], &huLuoBo_, &miWu_})
            *node = wood.at(next++);
        roundWeb_.Init(adapter->GetObjInHelpCtrl<Node*>("zhizhuGame1", 1));
        tangledWeb_.Init(adapter->GetObjInHelpCtrl<Node*>("zhizhuGame2", 2));
    }

    void InvokeAction(JqTrigger*, const std::vector<int>& values) override {
        // The ranges become thread indexes from 0: 12 is thread 11 of the round web, 13 is thread
        // 0 of the tangled one. Other numbers do nothing, but an empty list throws.
        int value = values.at(0);
        if (value >= 1 && value <= 12) roundWeb_.Tap(value - 1);
        else if (value >= 13 && value <= 19) tangledWeb_.Tap(value - 13);
        else if (value == 101) roundWeb_.SetUp();
        else if (value == 102) tangledWeb_.SetUp();
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        for (const View& view : VIEWS)
            if (!keys.empty() && keys[0] == view.key) GoTo(view);
    }

    void GoTo(const View& view) {
        constexpr float FAR_Y = 159, TIME = 0.5f;
        for (size_t i = 0; i < std::size(arrows_); ++i) arrows_[i]->SetActive(view.arrows.find("UDLR"[i]) != view.arrows.npos);
        // Or a quick walker would bring the last place's fog along, or lose this one's.
        move_.Kill();
        fog_.Kill();
        move_ = Sequence()
                    .Append(Tween::LocalMove(bg0_.Get(), {view.x, FAR_Y}, TIME))
                    .Join(Tween::Scale(bg1_.Get(), view.middleScale, TIME))
                    .Join(Tween::LocalMove(bg1_.Get(), {view.x, view.middleY}, TIME))
                    .Join(Tween::Scale(bg2_.Get(), view.nearScale, TIME))
                    .Join(Tween::LocalMove(bg2_.Get(), {view.x, view.nearY}, TIME))
                    .SetModuleType(ModuleType::Decode);
        if (miWu_) ChangeFog(view.fog);
        if (huLuoBo_ && view.carrot != Carrot::unchanged) huLuoBo_->SetActive(view.carrot == Carrot::show);
    }

    void ChangeFog(Fog change) {
        // A fade-in waits for the end of move_, so GoTo must have built the new movement before it
        // calls this.
        if (change == Fog::hide) miWu_->SetActive(false);
        else if (change == Fog::fadeOut) FadeFog(0, 1).OnComplete({this, [this] { miWu_->SetActive(false); }});
        else move_.OnComplete({this, [this] { miWu_->SetActive(true), FadeFog(0.8f, 2); }});
    }

    Tween& FadeFog(float alpha, float seconds) {
        // Kept in fog_ and returned by reference, so the completion that ChangeFog adds belongs to
        // the tween that GoTo can kill.
        return fog_ = Tween::Color(miWu_->Get<Image>(), {1, 1, 1, alpha}, seconds).SetModuleType(ModuleType::Decode);
    }

    Ref<Node> bg0_, bg1_, bg2_, arrows_[4], huLuoBo_, miWu_;  // the layers from far to near, and at last carrot and fog
    Tween move_, fog_;
    RoundWeb roundWeb_;
    TangledWeb tangledWeb_;
};
CASE_SCRIPT(decode, "060", Level_060)

}  // namespace cases
