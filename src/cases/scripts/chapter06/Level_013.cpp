/*
 * Runs a light puzzle on a grid of three by three. The numbers of the close-up's triggers hold
 * which candles burn, and the flames of both views are redrawn from them. Nothing can be played
 * until both candle lists have arrived with nine entries each. A solving move and the skip both
 * end in Solve, which also removes the fog that OnUpdate drives.
 */
#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/FogCtrl.h"
#include "cases/kit/KeyedCall.h"
#include "engine/scene/Template.h"
#include "framework/assets/ResourcesUtils.h"

namespace cases {

// The Moaning in the Crypt: nine candles, each of which flips its neighbours too. The room is dark until all of them burn.
class Level_013 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "lightGameInit_c" || call.key == "lightGameInit_t") {
            (call.key == "lightGameInit_c" ? cItems_ : tItems_) = call.objects;
            // The two lists come in separate calls, in either order, so the first one draws
            // nothing.
            if (IsSetUp()) DrawFlames();
        } else if (call.key == "lightGame") {
            Move(call.ints.at(0), *trigger);
        } else if (call.key == "fogInit") {
            // Stored before the early return, so Solve can mark the room even when no fog is made.
            subTrigger_ = call.objects.at(0).As<JqTrigger*>();
            if (subTrigger_->stateValue != 0 || fogCtrl_) return;
            auto fog = ResourcesUtils::Load<Template>(ResourcesType::common, DecodeCommon::FOG_CTRL_PATH);
            fogCtrl_ = fog->Make(subTrigger_->node->Parent())->Get<FogCtrl>();
            fogCtrl_->InitLayout();
        }
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty() || keys[0] != "skipLightGame" || !IsSetUp()) return;
        for (int cell = 0; cell < CELLS; ++cell) Lit(cell) = 1;
        DrawFlames();
        Solve(*trigger);
    }

    void OnUpdate() override {
        if (!fogCtrl_ || subTrigger_->stateValue != 0) return;
        if (!fogCtrl_->show) {
            Node *room = subTrigger_->node, *detective = adapter->playerCtrl()->node, *rack = room->FindBelow("T1");
            // Setup waits for a later update until the detective is below the room's node and the
            // rack is found.
            if (!rack || !detective->IsBelow(room)) return;
            fogCtrl_->Init(detective->AddChild("tempP"), rack);
        }
        fogCtrl_->OnUpdate();
    }

    void Move(int cell, JqTrigger& solved) {
        if (isHandlingGame_ || !IsSetUp()) return;
        isHandlingGame_ = true;
        for (int other = 0; other < CELLS; ++other) {
            // Steps between the two cells, rows plus columns, so diagonals stay as they are. Cell
            // 4 flips 1, 3, 4, 5 and 7; cell 2 flips 1, 2 and 5 but not 3, which is one row down
            // and two columns away.
            int steps = std::abs(other / LightItemsCol - cell / LightItemsCol) + std::abs(other % LightItemsCol - cell % LightItemsCol);
            if (steps <= 1) Lit(other) = !Lit(other);
        }
        DrawFlames();
        if (std::ranges::all_of(tItems_, [](const EngineObject& item) { return item.As<JqTrigger*>()->stateValue != 0; })) Solve(solved);
        isHandlingGame_ = false;
    }

    void Solve(JqTrigger& solved) {
        solved.ShowItem();
        // A number other than 0 makes OnUpdate return before it uses the destroyed fog.
        if (subTrigger_) subTrigger_->stateValue = 1;
        if (fogCtrl_) fogCtrl_->node->Destroy();
    }

    void DrawFlames() {
        for (int cell = 0; cell < CELLS; ++cell) {
            Burn(*tItems_[cell].As<Node*>()->Child("BR_t_liang"), Lit(cell) == 1);
            Burn(*cItems_[cell].As<Node*>()->Child("BR_c_liang"), Lit(cell) == 1);
        }
    }

    static void Burn(Node& flame, bool lit) {
        // Flames already in the right state are left alone, so only the changed ones play a
        // motion. Leaving starts while the node is still active, coming once it is active again.
        if (flame.IsActive() == lit) return;
        if (!lit) Passage::Leave(flame, {Motion::rise});
        flame.SetActive(lit);
        if (lit) Passage::Come(flame, {Motion::rise});
    }

    bool IsSetUp() const { return tItems_.size() == CELLS && cItems_.size() == CELLS; }
    int& Lit(int cell) { return tItems_[cell].As<JqTrigger*>()->stateValue; }

    static constexpr int LightItemsCol = 3, LightItemsRow = 3, CELLS = LightItemsCol * LightItemsRow;
    std::vector<EngineObject> tItems_, cItems_;  // the candles of the close-up and of the room, row by row
    Ref<FogCtrl> fogCtrl_;
    Ref<JqTrigger> subTrigger_;  // the room; its number is 1 once it is lit
    bool isHandlingGame_ = false;
};
CASE_SCRIPT(decode, "013", Level_013)

}  // namespace cases
