/*
 * Times fireballs at the detective or, once he has entered it, at the tank, and lets a well-aimed
 * bottle end them. OnUpdate counts the pause and calls Attack; the fall it starts ends in Land,
 * which leads either to Die or to a fade and EndAttack. Words sent by triggers change the stage
 * through GoOnTo, while touches set the tank's direction or fire the bottle. The stage lives in
 * the number of huoQiu, and isAttacking keeps a second ball from starting before EndAttack has
 * closed the first.
 */
#include <algorithm>
#include <cmath>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/FogCtrl.h"
#include "cases/kit/LvDetectiveDie.h"
#include "cases/kit/LvUtils.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/ModuleType.h"

namespace cases {

// What Heats the Hotel: a dragon coughs fireballs at the detective until a tank has shot him his syrup; the room behind him
// is full of smoke. How that stands is the number of the fireball's trigger, so that a save keeps it.
class Level_058 : public DecodeLevelBase, public IActionEvent<std::string> {
    enum class TankMove { None, Left, Right };
    // These are the values written to huoQiu's number. OVER is final, since GoOnTo refuses to
    // leave it.
    enum Stage { ON_FOOT, IN_TANK, OVER };

    JqTrigger* Find(const std::string& key) const { return adapter->GetTriggerScriptBySearchKey(key); }
    Node& Detective() const { return *adapter->playerCtrl()->node; }

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        fogMark = Find("fogMark");
        tank = Find("T7")->node;
        sub1 = Find("sub1")->node;
        fireButton = Find("fireButton");
        tank_left_btn = Find("tank_left_btn");
        tank_right_btn = Find("tank_right_btn");
        tank_shoot_point = Find("tank_shoot_point")->node;
        tank_trace_point = Find("tank_trace_point")->node;
        huoQiu = Find("huoQiu");
        huoQiuShadow = Find("huoQiuShadow");
        detectiveDie = adapter->GetTriggerScriptBySearchKey<LvDetectiveDie>("detectiveDie");
        jiuping_path = Find("jiuping_path")->node;
        shoot_jiuping = Find("shoot_jiuping")->node;
        anim_guaiwu_c = adapter->GetTriggerScriptBySearchKey<Skeleton>("anim_guaiwu_c");
        anim_guaiwu_t = adapter->GetTriggerScriptBySearchKey<Skeleton>("anim_guaiwu_t");
        auto audios = adapter->GetObjInHelpCtrl<SoundClip>("audios", 0);
        audio_boom = audios.at(0);
        audio_projector = audios.at(1);
        audio_tanke = audios.at(2);
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& words) override {
        std::string key = words.empty() ? "" : words[0];
        if (key == "enterSub1") {
            // Sets the pause back to zero, so that whoever enters has the full interval before the
            // next attack.
            EndAttack();
        } else if (key == "enterSub2") {
            // An existing fog is kept, and none is made once fogMark has the number 1, so entering
            // again neither doubles the fog nor brings it back.
            if (!fogCtrl && fogMark->stateValue != 1) fogCtrl = LvUtils::FogInit(adapter.Get(), Find("sub2")->node, Find("T8")->node);
        } else if (key == "enterTank") {
            adapter->SwitchPlayerMove(false, false);
            // The hidden detective stays where he was; from here on the tank is the target, and
            // ExitTank later moves him to it.
            Detective().SetActive(false);
            GoOnTo(IN_TANK);
        } else if (key == "exitTank") {
            ExitTank();
        } else if (key == "skipTankShoot") {
            GoOnTo(OVER);
            // Stops a ball in mid-fall, whose end would otherwise call Land.
            huoQiuSeq.Kill();
            huoQiuShadow->HideItem();
            huoQiu->HideItem();
        }
    }

    // Callers need not ask whether the fight is over: ExitTank requests ON_FOOT after a victory
    // too, and the number stays OVER.
    void GoOnTo(Stage stage) {
        if (huoQiu->stateValue != OVER) huoQiu->stateValue = stage;
    }

    void OnUpdate() override {
        // The pause counts only while the room is shown and no attack runs. After a miss the
        // starts lie 5 + 1.5 + 0.4 = 6.9 apart: pause, fall and fade.
        if (huoQiu->stateValue != OVER && sub1->IsActiveInTree() && !isAttacking) {
            huoQiu_att_timer += Session::Get<Clock>().Delta();
            if (huoQiu_att_timer >= HUOQIU_ATT_INTERVAL) Attack();
        }
        if (tankMove != TankMove::None) {
            float x = tank->AnchoredPosition().x + (tankMove == TankMove::Left ? -TANK_MOVE_SPEED : TANK_MOVE_SPEED);
            // Holds the tank within its track: a step right from 348 gives 353, which becomes 350.
            tank->SetAnchoredX(std::clamp(x, TANK_MOVE_RANGE.x, TANK_MOVE_RANGE.y));
        }
        if (!fogCtrl) return;
        // Zero keeps the fog alive; any other number of fogMark clears it away below.
        if (fogMark->stateValue == 0) return fogCtrl->OnUpdate();
        Passage::Dissolve(*fogCtrl->node);
        // The reference is emptied in the same step, so the next frame returns at the null test
        // instead of using the destroyed fog.
        std::exchange(fogCtrl, nullptr)->node->Destroy();
    }

    // ---- the fireball ----

    void Attack() {
        // Set before anything else and cleared in EndAttack, so that OnUpdate starts no second
        // ball during the fall, the fade or the death scene.
        isAttacking = true;
        bool inTank = huoQiu->stateValue == IN_TANK;
        Node *ball = huoQiu->node, *shadow = huoQiuShadow->node;
        // The aim is taken once, here. The shadow does not follow its target, so whoever moves far
        // enough during the fall is missed.
        shadow->SetPosition(inTank ? tank_trace_point->Position() : Detective().Position());
        shadow->SetScale(0.1f);
        ball->SetAnchoredPosition({(inTank ? *tank : Detective()).AnchoredPosition().x, HUOQIU_ORI_Y});
        // The fade after a miss leaves both at alpha 0; without this the next ball would fall
        // unseen.
        huoQiu->ChangeColor({1, 1, 1, 1});
        huoQiuShadow->ChangeColor({1, 1, 1, 1});
        ShowFireball(true);

        huoQiuSeq.Kill();
        Sequence fall;
        // The ball drops to the height of its shadow while the shadow grows from 0.1 to full size,
        // both in the same time and with the same easing.
        fall.Append(Tween::AnchoredMoveY(ball, shadow->AnchoredPosition().y, HUOQIU_ATT_DUA).Ease(Ease::Flash))
            .Join(Tween::Scale(shadow, 1, HUOQIU_ATT_DUA).Ease(Ease::Flash));
        huoQiuSeq = fall.SetModuleType(ModuleType::Decode).OnComplete({this, &Level_058::Land});
        Cough(*anim_guaiwu_c);
        if (anim_guaiwu_t->node->IsActiveInTree()) Cough(*anim_guaiwu_t);
    }

    static void Cough(Skeleton& dragon) {
        dragon.Play("gongji", false);
        dragon.Queue("idle", true);
    }

    void Land() {
        adapter->PlaySound(audio_boom, false, 1);
        // A hit skips the fade: Die hides the ball itself and calls EndAttack only when its scene
        // has finished.
        if (Hits()) return Die();
        Sequence fade;
        // Both fades start at 0 and so run together. The attack counts as running until they end,
        // which delays the next pause.
        for (JqTrigger* each : {huoQiu.Get(), huoQiuShadow.Get()})
            fade.Insert(0, Tween::Color(each->GetGraphic(), {1, 1, 1, 0}, HUOQIU_DISMISS_DUA));
        fade.SetModuleType(ModuleType::Decode).OnComplete({this, &Level_058::EndAttack});
    }

    // Measures from the shadow, where the ball was aimed. In the tank only the sideways distance
    // counts, up to 120 + 140 / 2 = 190, so 190 is a hit and 195 a miss. On foot he must be within
    // 120 sideways and 80 in height.
    bool Hits() const {
        if (!sub1->IsActiveInTree()) return false;  // he has left, and may stand at the same spot of another room
        Vec2 blast = huoQiuShadow->node->AnchoredPosition();
        if (huoQiu->stateValue == IN_TANK)
            return std::abs(tank->AnchoredPosition().x - blast.x) <= HUOQIU_ATT_HALF_SIZE.x + TAMK_CHECK_WIDTH / 2;
        Vec2 away = Detective().AnchoredPosition() - blast;
        // The stage is asked again because a bottle may have ended the fight while this ball was
        // falling; with OVER nobody is hit.
        return huoQiu->stateValue == ON_FOOT && std::abs(away.x) <= HUOQIU_ATT_HALF_SIZE.x && std::abs(away.y) <= HUOQIU_ATT_HALF_SIZE.y;
    }

    void Die() {
        ShowFireball(false);
        adapter->SwitchPlayerMove(false, false);
        // Must come before the puff is placed, which takes his position: he has been hidden since
        // he entered the tank, perhaps far from where it stands now.
        if (huoQiu->stateValue == IN_TANK) StandAtTank();
        CloseCockpit();
        Detective().SetActive(false);  // only smoke and his ghost are left
        Find("puff")->node->SetPosition(Detective().Position());
        Find("puff")->ShowItem();
        detectiveDie->Play(adapter->playerCtrl(), {this, [this] {
            tank->SetAnchoredPosition(TANK_DEFAULT_POS);
            // Gives him back his movement, looks and stage. It also stands him at the tank, so the
            // move to the door has to follow it.
            ExitTank();
            JqTrigger* door = Find(Find("Door1_1")->node->IsActiveInTree() ? "Door1_1" : "Door1_2");
            // The door's world position is turned into the room's own coordinates, as the local
            // position needs.
            Detective().SetLocalPosition(sub1->FromWorld(door->node->Position()));
            EndAttack();
        }});
    }

    // The common end of an attack, whether it missed, killed or was cut short by entering the
    // room. Hiding the ball alone would leave isAttacking set and stop further attacks.
    void EndAttack() {
        isAttacking = false;
        huoQiu_att_timer = 0;
        ShowFireball(false);
    }

    void ShowFireball(bool show) {
        huoQiu->node->SetActive(show);
        huoQiuShadow->node->SetActive(show);
    }

    // ---- the tank ----

    void ExitTank() {
        adapter->SwitchPlayerMove(true, false);
        StandAtTank();
        Detective().SetActive(true);
        adapter->playerCtrl()->StopAnimation(PlayerState::font_idle, false);
        CloseCockpit();
        adapter->RefreshRoadBlocks();
        GoOnTo(ON_FOOT);
    }

    // Takes only x from the tank and keeps his own height, so he stays on his line of the floor.
    void StandAtTank() { Detective().SetPosition({tank->Position().x, Detective().Position().y}); }

    void CloseCockpit() {
        Find("t7")->node->SetActive(false);
        adapter->DisplayCtrlFadeImg(false);
    }

    void OnPointerDown(const TouchEvent& touch) override {
        if (TankMove move = Steering(touch); move != TankMove::None) {
            // The direction stays set until the button is let go, and OnUpdate moves the tank by
            // it frame after frame.
            tankMove = move;
            adapter->PlaySound(audio_projector, true, 1);
        } else if (touch.pressed.Get() == fireButton->node) {
            Shoot();
            adapter->PlaySound(audio_tanke, false, 1);
        }
    }

    void OnPointerUp(const TouchEvent& touch) override {
        // Letting go of something other than a steering button must not stop the drive.
        if (Steering(touch) == TankMove::None) return;
        tankMove = TankMove::None;
        adapter->StopSound(audio_projector);
    }

    TankMove Steering(const TouchEvent& touch) const {
        const Node* pressed = touch.pressed.Get();
        return pressed == tank_left_btn->node ? TankMove::Left : pressed == tank_right_btn->node ? TankMove::Right : TankMove::None;
    }

    void Shoot() {
        // One bottle at a time: the button stays dead during the flight and wakes only after a
        // miss.
        fireButton->ChangeRaycast(false);
        // The bottle starts one path's height below 0 and rises to 0, whatever that height is.
        shoot_jiuping->SetAnchoredY(-jiuping_path->Height());
        jiuping_path->SetPosition({tank_shoot_point->Position().x, jiuping_path->Position().y});
        jiuping_path->SetActive(true);
        shoot_jiuping->SetActive(true);
        float x = tank->AnchoredPosition().x;
        // Judged at the moment of firing and carried into the callback, so driving on during the
        // flight changes nothing. At x = -50 the shot is good, at -40 it misses.
        bool good = x >= TANK_SHOOT_RANGE.x && x <= TANK_SHOOT_RANGE.y;
        Tween::AnchoredMoveY(shoot_jiuping.Get(), 0, 0.3f).SetModuleType(ModuleType::Decode).OnComplete({this, [this, good] {
            shoot_jiuping->SetActive(false);
            if (!good) {
                fireButton->ChangeRaycast(true);
                return Find("missed")->ShowItem();
            }
            // Comes first, so that a ball still falling finds no target when it lands.
            GoOnTo(OVER);
            ShowFireball(false);
            for (JqTrigger* button : {tank_left_btn.Get(), tank_right_btn.Get(), Find("goBackButton")}) button->ChangeRaycast(false);
            // A steering button may still be held down; without this the tank would roll on
            // although its buttons are dead.
            tankMove = TankMove::None;
            Find("guaiwu_get_jiu")->ShowItem();
        }});
    }

    static constexpr float HUOQIU_ATT_INTERVAL = 5, HUOQIU_ATT_DUA = 1.5f, HUOQIU_DISMISS_DUA = 0.4f, HUOQIU_ORI_Y = 470;
    static constexpr float TANK_MOVE_SPEED = 5, TAMK_CHECK_WIDTH = 140;  // the speed is per frame
    static constexpr Vec2 HUOQIU_ATT_HALF_SIZE{120, 80}, TANK_DEFAULT_POS{214, -46};
    static constexpr Vec2 TANK_MOVE_RANGE{-195, 350}, TANK_SHOOT_RANGE{-195, -45};  // the least and the greatest x

    Ref<JqTrigger> huoQiu, huoQiuShadow;  // the fireball
    Ref<JqTrigger> fogMark, fireButton, tank_left_btn, tank_right_btn;
    Ref<Node> sub1, tank, tank_shoot_point, tank_trace_point;
    Ref<Node> jiuping_path, shoot_jiuping;       // the bottle's way, and the bottle
    Ref<Skeleton> anim_guaiwu_c, anim_guaiwu_t;  // the dragon in the room, and from the tank
    Ref<LvDetectiveDie> detectiveDie;
    Ref<FogCtrl> fogCtrl;
    SoundClip audio_boom, audio_projector, audio_tanke;

    TankMove tankMove = TankMove::None;
    bool isAttacking = false;
    float huoQiu_att_timer = 0;
    // Holds the fall only; the fade after a miss is not kept here.
    Tween huoQiuSeq;
};
CASE_SCRIPT(decode, "058", Level_058)

}  // namespace cases
