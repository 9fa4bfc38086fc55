#include <algorithm>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/kit/ChiLunLimit.h"
#include "engine/draw/Graphic.h"
#include "engine/motion/Tween.h"
#include "engine/touch/HitTest.h"
#include "framework/player/AudioManager.h"

namespace cases {

// The Silent Composer: a tune opens the piano. Two drawers, pulled to the right lengths, join their grooves into a maze for a
// gear, which opens the third. A pencil then brings out what was last written on the pad in there.
class Murder_010 : public DecodeLevelBase, public IActionEvent<std::string> {
    using enum ChiLunLimit::Dir;
    static constexpr int NOTES = 4, MARKS_TO_SHADE = 7;
    static constexpr Vec2 GEAR_AT_REST{-185, -45};                   // among the drawers
    static constexpr Vec2 MAZE_START{-185, 75}, MAZE_END{15, -200};  // in the maze, which holds the drawers

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        for (Node* bird : Find("tune").node->Children()) bird->Child(size_t{0})->SetActive(false);  // the tune begins anew
        Gear().stateValue = 0;
        Gear().packItem = false;  // until it is through the maze
        // A save keeps the gear's place, but not what it lies in.
        if (IsMazeOpen()) PutGearAt(MAZE_START);
        if (Find("ChouTi3").stateValue == 1) OpenThirdDrawer();
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        if (keys[0] == "OnClickQinJian") Play(trigger->stateValue);
        else if (keys[0] == "CheckChouTiPos" && DoGroovesJoin()) OpenMaze();
        else if (keys[0] == "OnClickChouTi3") OpenThirdDrawer();
        else if (keys[0] == "OnChouTiTiaoGuo") SkipMaze();
    }

    void OnDrag(const TouchEvent& touch) override {
        if (touch.pressed->Name() == "CiLun") PushGear(touch.position);
        else if (touch.pressed->Name() == "HuaBi") Shade(touch.pressed->Child(0)->Position());
        else if (!IsMazeOpen()) Gear().node->SetLocalPosition(GEAR_AT_REST);
    }

    JqTrigger& Find(const char* searchKey) { return *adapter->GetTriggerScriptBySearchKey(searchKey); }
    JqTrigger& Gear() { return Find("chiLun"); }

    void Play(int placeInTune) {
        bool right = placeInTune == curIndex_;
        curIndex_ = right ? curIndex_ + 1 : 1;
        ShowTune();
        if (!right) {
            Passage::Come(*Find("tune").node, {Motion::shake});
            return AudioManager::PlayOnce("se_noteError");
        }
        if (curIndex_ <= NOTES) return;
        Find("gangQinClose").HideItem();
        Find("gangQinOpen").ShowItem();
        AudioManager::PlayOnce("se_ding");
    }

    // As many birds on the piano shine as notes were right.
    void ShowTune() {
        int place = 1;
        for (Node* bird : Find("tune").node->Children()) {
            JqTrigger& shining = *bird->Child(size_t{0})->Get<JqTrigger>();
            bool right = place++ < curIndex_;
            if (right == shining.node->IsActive()) continue;
            right ? shining.ShowItem() : shining.HideItem();
        }
    }

    bool DoGroovesJoin() {
        float upper = Find("ChouTi1").node->LocalPosition().x, lower = Find("ChouTi2").node->LocalPosition().x;
        return upper > 100 && upper < 150 && lower > 120 && lower < 200;
    }

    bool IsMazeOpen() { return !Find("ChouTi1").GetGraphic()->takesTouches; }

    void OpenMaze() {
        for (auto [key, x] : {std::pair{"ChouTi1", 113.f}, {"ChouTi2", 176.f}}) {
            Find(key).node->SetLocalPosition({x, 0});
            Find(key).ChangeRaycast(false);
        }
        LiftGearIntoMaze();
        Passage::Come(*Gear().node, {Motion::pop});
        Gear().ChangeRaycast(true);
        adapter->TipMark("openMaze");
    }

    void LiftGearIntoMaze() {
        Gear().node->SetParent(Find("ChouTi1").node->Parent()->Parent());
        Gear().node->SetAsLast();
        Find("boxedIn").HideItem();
    }

    void PutGearAt(Vec2 place) {
        LiftGearIntoMaze();
        Gear().node->SetLocalPosition(place);
    }

    void SkipMaze() {
        OpenMaze();
        PutGearAt(MAZE_END);
        curChiLunIndex_ = LastGroove();
        FreeGear();
    }

    // It follows the finger along its groove, and round one corner at most. What looks like the corner is the corner.
    void PushGear(Vec2 finger) {
        constexpr float NEARLY = 20;
        const ChiLunLimit& groove = chiLunLimits_[curChiLunIndex_];
        Node& gear = *Gear().node;
        Vec2 wanted = gear.Parent()->FromWorld(finger);
        float along = groove.isHorizontal ? wanted.x : wanted.y, forward = groove.dir == RIGHT || groove.dir == UP ? 1 : -1;
        float start = groove.limitValue.x, end = groove.limitValue.y;
        if ((along - end) * forward > -NEARLY) along = end, ++curChiLunIndex_;
        else if ((along - start) * forward < 0) along = start, --curChiLunIndex_;
        gear.SetLocalPosition(groove.isHorizontal ? Vec2{along, groove.curConstVlaue} : Vec2{groove.curConstVlaue, along});
        if (curChiLunIndex_ > LastGroove()) FreeGear();
        curChiLunIndex_ = std::clamp(curChiLunIndex_, 0, LastGroove());
    }

    int LastGroove() const { return static_cast<int>(chiLunLimits_.size()) - 1; }

    void FreeGear() {
        Gear().stateValue = 1;
        Gear().packItem = true;
        Gear().itemTag = "p16";
    }

    void OpenThirdDrawer() {
        JqTrigger& third = Find("ChouTi3");
        third.stateValue = 1;  // so that it goes on opening after a restart
        for (const char* key : {"ChouTi1", "ChouTi2"}) Tween::LocalMoveX(Find(key).node, 0, 1);
        Tween::LocalMoveX(third.node, 300, 1).OnComplete({&Find("ChouTiShowItem"), &JqTrigger::ShowItem});
    }

    void Shade(Vec2 tip) {
        for (Graphic* under : GraphicsAt(*adapter->This(), tip)) {
            if (under->node->Name() != "HuaBiMask") continue;
            under->node->SetActive(false);
            if (++maskCount_ < MARKS_TO_SHADE) continue;
            Find("ZhiTiao").ShowItem();
            adapter->TipMark("getPaper");
        }
    }

    const std::vector<ChiLunLimit> chiLunLimits_{
        {-185, -95, 75, true, RIGHT},  {75, 10, -95, false, DOWN},     {-95, -160, 10, true, LEFT},
        {10, -110, -160, false, DOWN}, {-160, -85, -110, true, RIGHT}, {-110, -65, -85, false, UP},
        {-85, -40, -65, true, RIGHT},  {-65, -200, -40, false, DOWN},  {-40, 15, -200, true, RIGHT},
    };
    int curChiLunIndex_ = 0;  // the groove that the gear is in
    int curIndex_ = 1;        // the place in the tune of the next note
    int maskCount_ = 0;       // patches of the pad that were shaded
};
CASE_SCRIPT(decode, "Murder010", Murder_010)

}  // namespace cases
