/*
 * Moves the detective between three towers by cannon and runs the ghost of the last one. An action
 * first picks a cannon as curDapaoInfo_; then taps load and fire it. Firing writes the landing
 * into landingMark_ and switches the level, and the next enterSub action reads that mark in
 * ZhentanLanding and drops a copy onto the spot. Entering sub2 also starts the ghost, which
 * OnUpdate moves while haunting_ is set. The seated and falling figures are copies, listed in
 * copyZhentans_ so that their skins can follow the player's.
 */
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/LvDetectiveDie.h"
#include "cases/kit/LvUtils.h"
#include "cases/scripts/chapter06/TowerGhost.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Three Towers: cannons shoot the detective from one to the next, and a ghost haunts the last.
class Level_056 : public DecodeLevelBase, public IActionEvent<std::string> {
    // All cannons that point one way share a close-up.
    struct Cannon {
        struct Shot {
            Ref<Node> holder;  // of the copy who sits in the room's cannon
            int landing = NO_LANDING;
        };
        Ref<JqTrigger> taps;  // its number counts them
        Ref<Node> content;    // holds the copy who sits in the close-up's cannon
        Vec2 origin;
        bool left = false;
        // Indexed by the tower aimed at. An entry with no holder has no figure to launch in the
        // room.
        std::array<Shot, 3> toTower;
    };

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto trigger = [&](const char* key, int helper) { return adapter->GetObjInHelpCtrl<JqTrigger*>(key, helper).at(0); };
        t4_ = trigger("t4", 0);
        ghost_.Init(adapter->GetObjInHelpCtrl<Node*>("nvgui", 1), trigger("t6", 1));
        detectiveDie_ = adapter->GetObjInHelpCtrl<LvDetectiveDie*>("zhentanDie", 1).at(0);
        auto holders = adapter->GetObjInHelpCtrl<Node*>("zhentanContent", 2);
        // t7_ has no shot to tower 0 and t8_ none to tower 2. The landing numbers index LANDINGS:
        // a shot at tower 1 lands with 1 from t7_ and with 2 from t8_, which differ in pose.
        t7_ = {trigger("t7", 2), holders.at(0), T7_ZHENTAN_CONTENT_ORI_POS, false, {{{}, {holders.at(2), 1}, {holders.at(3), 3}}}};
        t8_ = {trigger("t8", 2), holders.at(1), T8_ZHENTAN_CONTENT_ORI_POS, true, {{{holders.at(4), 0}, {holders.at(5), 2}, {}}}};
        landingMark_ = adapter->GetTriggerScriptBySearchKey("landingMark");
        playerCtrl_ = adapter->playerCtrl();
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        const std::string& key = keys[0];
        if (key == "changeDapaoInfo") {
            curDapaoInfo_ = trigger;
        } else if (key == "t7_dapaoClick" || key == "t8_dapaoClick") {
            // A tap before any changeDapaoInfo is ignored, because TapCannon takes its target from
            // that trigger.
            if (curDapaoInfo_) TapCannon(key == "t7_dapaoClick" ? t7_ : t8_, trigger);
        } else if (key == "enterSub0" || key == "enterSub1") {
            haunting_ = false;
            ZhentanLanding();
        } else if (key == "enterSub2") {
            ZhentanLanding();
            LvUtils::SetDetectiveBox(adapter.Get(), {93, 32}, {0, 4});
            haunting_ = true;
            ghost_.Start();
        } else if (key == "stopGhost") {
            haunting_ = false;
        } else if (key == "zhentanDie") {
            Die();
        } else if (key == "copyZhentanSkin") {
            CopyZhentanSkin();
        }
    }

    void OnUpdate() override {
        if (!haunting_) return;
        float seconds = Session::Get<Clock>().Delta();
        // Patrol does nothing while she rests, and Rest nothing while she is out. Rest is called
        // in either mode, so her stay in the cage runs out even when the chase is on.
        if (t4_->stateValue == 1) ghost_.Patrol(seconds);
        else if (t4_->stateValue == 0) ghost_.Chase(playerCtrl_->node->AnchoredPosition());
        ghost_.Rest(seconds);
    }

    // The first tap loads it, the second fires.
    void TapCannon(const Cannon& cannon, JqTrigger* tapped) {
        const Cannon::Shot& shot = cannon.toTower.at(curDapaoInfo_->stateValue);
        // Copies are made once and used again for later shots. They come before CopyZhentanSkin so
        // that new ones get the skin as well.
        if (!cannon.content->ChildCount()) CopyZhentan(cannon.content.Get(), 1.9f, cannon.left);
        if (shot.holder && !shot.holder->ChildCount()) CopyZhentan(shot.holder.Get(), 0.8f, cannon.left);
        CopyZhentanSkin();
        adapter->SwitchPlayerMove(false, false);
        playerCtrl_->node->SetActive(false);
        ++cannon.taps->stateValue;
        curDapaoInfo_->ShowItem();
        // With the count at 0, the first tap makes it 1 and stops here; the next makes it 2 and
        // goes on to fire.
        if (cannon.taps->stateValue == 1) return cannon.content->SetActive(true);

        landingMark_->stateValue = shot.landing;
        // No further tap may count during the flight; the completion turns touches on again.
        tapped->ChangeRaycast(false);
        if (shot.holder) {  // in the room he leaves the barrel, too, the way it points
            // The copy made above. After the flight it goes back to the holder's origin, since
            // later shots use it again.
            Node* flying = shot.holder->Children().front();
            Tween::AnchoredMoveY(flying, FLY_DIS.y, FLY_DUA)
                .Ease(Ease::InQuad)
                .SetModuleType(ModuleType::Decode)
                .OnComplete({flying, [flying] { flying->SetLocalPosition({}); }});
        }
        // From {121, 7} a shot to the right ends at {981, 867}; to the left the x offset is
        // negated, so {-59, 5} goes to {-919, 865}. The completion can hold the cannon by
        // reference because it is a member, t7_ or t8_.
        Tween::AnchoredMove(cannon.content.Get(), cannon.origin + Vec2{cannon.left ? -FLY_DIS.x : FLY_DIS.x, FLY_DIS.y}, FLY_DUA)
            .Ease(Ease::InQuad)
            .SetModuleType(ModuleType::Decode)
            .OnComplete({this, [this, &cannon, tapped] {
            adapter->SwitchLevels(curDapaoInfo_->stateValue);
            tapped->ChangeRaycast(true);
            cannon.content->SetAnchoredPosition(cannon.origin);
        }});
    }

    // A copy drops from the sky onto the place where the detective has come in, who waits out of sight meanwhile.
    void ZhentanLanding() {
        using enum PlayerState;
        using Landing = std::pair<const char*, PlayerState>;
        constexpr std::array<Landing, 4> LANDINGS{{{"sub0", flank_idle}, {"sub1", font_idle}, {"sub1", flank_idle}, {"sub2", flank_idle}}};
        if (landingMark_->stateValue == NO_LANDING) return;
        auto mark = static_cast<size_t>(landingMark_->stateValue);
        // A mark past the table falls back to sub0; so does a negative one other than NO_LANDING,
        // as the cast makes it huge. Mark 2 gives sub1 with flank_idle.
        auto [tower, pose] = mark < LANDINGS.size() ? LANDINGS[mark] : Landing{"sub0", font_idle};

        adapter->SwitchPlayerMove(false, false);
        Node* room = adapter->GetTriggerScriptBySearchKey(tower)->node;
        if (!landingZhentan_) {
            landingZhentan_ = CopyZhentan(room, 0.9f, false);
            landingZhentan_->node->SetName("landingZhentan");
            landingZhentan_->node->Get<BoxCollider>()->SetEnabled(false);
        }
        Node* falling = landingZhentan_->node;
        // Read before the player is moved out to x -2000, and captured by value, since the drop
        // and the final step both need the real spot.
        Vec2 place = playerCtrl_->node->AnchoredPosition();
        // The same copy serves every tower, so it must move under the room entered now.
        falling->SetParent(room);
        falling->SetAnchoredPosition({place.x, LANDING_ORI_Y});
        falling->SetActive(true);
        landingZhentan_->StopAnimation(pose, false);
        playerCtrl_->node->SetAnchoredPosition({-2000, 0});
        playerCtrl_->StopAnimation(pose, false);
        Tween::AnchoredMoveY(falling, place.y, LANDING_ANIM_DUA)
            .Ease(Ease::Linear)
            .SetModuleType(ModuleType::Decode)
            .OnComplete({this, [this, falling, place] {
            landingMark_->stateValue = NO_LANDING;
            adapter->SwitchPlayerMove(true, false);
            falling->SetActive(false);
            playerCtrl_->node->SetAnchoredPosition(place);
        }});
    }

    void Die() {
        ghost_.Hide();
        t8_.toTower[MIDDLE_TOWER].holder->SetActive(false);
        haunting_ = false;
        adapter->SwitchPlayerMove(false, true);
        // A mark left over from a shot would make the next enterSub action play a landing.
        landingMark_->stateValue = NO_LANDING;
        detectiveDie_->Play(playerCtrl_.Get(), {this, [this] {
            adapter->SwitchLevels(MIDDLE_TOWER);
            adapter->SwitchPlayerMove(true, false);
        }});
    }

    TargetCtrl* CopyZhentan(Node* parent, float scale, bool mirrored) {
        TargetCtrl* copy = LvUtils::CopyDetective(adapter.Get(), parent);
        copy->StopAnimation(PlayerState::font_flank_idle, mirrored);
        copy->node->SetLocalPosition({});
        copy->node->SetAngles({});
        copy->node->SetScale(scale);
        // CopyZhentanSkin reaches only the copies in this list.
        copyZhentans_.emplace_back(copy);
        return copy;
    }

    void CopyZhentanSkin() {
        for (const Ref<TargetCtrl>& copy : copyZhentans_) copy->PlayerSk->SetSkin(playerCtrl_->PlayerSk->OwnSkin());
    }

    static constexpr int NO_LANDING = -1, MIDDLE_TOWER = 1;
    static constexpr Vec2 T7_ZHENTAN_CONTENT_ORI_POS{121, 7}, T8_ZHENTAN_CONTENT_ORI_POS{-59, 5}, FLY_DIS{860, 860};
    static constexpr float FLY_DUA = 0.4f, LANDING_ORI_Y = 500, LANDING_ANIM_DUA = 0.3f;
    Ref<TargetCtrl> playerCtrl_, landingZhentan_;
    std::vector<Ref<TargetCtrl>> copyZhentans_;
    Cannon t7_, t8_;               // to the right, to the left
    Ref<JqTrigger> curDapaoInfo_;  // its number is the tower at which the chosen cannon points
    Ref<JqTrigger> landingMark_;
    TowerGhost ghost_;
    bool haunting_ = false;
    Ref<JqTrigger> t4_;  // its number is 1 while the music plays
    Ref<LvDetectiveDie> detectiveDie_;
};
CASE_SCRIPT(decode, "056", Level_056)

}  // namespace cases
