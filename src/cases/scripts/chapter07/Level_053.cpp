/*
 * Keeps the player in a chair until four typed numbers match the code, then releases him; two
 * further calls give him a helmet and set copies of him at two portholes. T1Init has to come
 * before any use of the pad, since it deals out the parts that the other methods work on. Typing
 * fills the display place by place, T1JudgePwd checks the full entry, and OnUpdate blinks either
 * the cursor or the error. ResetPad returns the pad to an empty entry, both on entering and after
 * an error.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"

namespace cases {

// Please Remain Seated: the detective sits belted into a chair until its pad has the code, and later looks out of a rocket.
class Level_053 : public DecodeLevelBase, public IActionEvent<Value> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto sounds = window->GetObjInHelpCtrl<SoundClip>("audio", 0);
        audio_error_ = sounds.at(0), audio_openCage_ = sounds.at(1);
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "t1Init") T1Init(trigger, call.Triggers());
        if (call.key == "wearHelmet") WearHelmet(call.objects.at(0).As<Picture>());
        if (call.key == "moveZhentanToHuojian") BoardRocket(call.objects.at(0).As<Node*>(), call.objects.at(1).As<Node*>());
    }

    // ---- the chair ----

    void T1Init(JqTrigger* closeUp, const std::vector<Ref<JqTrigger>>& parts) {
        t1_ = closeUp;
        // The highest index is read first and with a check, so a list of fewer than 19 parts
        // throws here, before the unchecked ranges and indexes below.
        t1CompleteCb_ = parts.at(18);
        // The order of the parts is fixed: 0 to 3 the places, 4 to 13 the ten buttons, then chair,
        // pad, closed belt, open belt and the completing trigger.
        t1PwdList_.assign(parts.begin(), parts.begin() + 4);
        t1MimaList_.assign(parts.begin() + 4, parts.begin() + 14);
        t1Yizi_ = parts[14], t1MimaBoard_ = parts[15], pidaiClose_ = parts[16], pidaiOpen_ = parts[17];
        // Unbuckle sets the number to 1, so a chair already left does not seat him again.
        if (t1_->stateValue == 0) T1Enter();
    }

    void T1Enter() {
        isT1Playing_ = true;
        ResetPad();  // a save may have caught its buttons locked
        adapter->SwitchPlayerMove(false, false);
        // The player himself is hidden while a copy sits in the chair; StandUp destroys the copy
        // and brings him back.
        adapter->playerCtrl()->node->SetActive(false);
        t1_->ShowItem();
        adapter->DisplayCtrlFadeImg(true);

        TargetCtrl* seated = LvUtils::CopyDetective(adapter.Get(), t1Yizi_->node);
        t1Zhentan_ = seated->node;
        t1Zhentan_->SetAsFirst();
        t1Zhentan_->SetAnchoredPosition(ZHENTAN_SIT_POS);
        t1Zhentan_->SetActive(true);
        seated->PlayAnimation(PlayerState::zhengce_zuo_idle, true);
    }

    void Unbuckle() {
        isT1Playing_ = false;
        // Set before the release is played, so the chair counts as solved even if the sequence
        // does not reach its end.
        t1_->stateValue = 1;
        t1CompleteCb_->ShowItem();
        Action<> openBelt{this, [this] {
            pidaiClose_->HideItem();
            pidaiOpen_->ShowItem();
            adapter->PlaySound(audio_openCage_, false, 1);
        }};
        Sequence release;
        // The pad shrinks from 0.2 to 1.0, the belt opens at 1.2 and he stands up at 2.0.
        release.AppendPause(0.2f).Append(Tween::Scale(t1MimaBoard_->node, 0, 0.8f)).AppendPause(0.2f).AppendCall(openBelt);
        release.AppendPause(0.8f).OnComplete({this, &Level_053::StandUp});
    }

    void StandUp() {
        t1_->HideItem();
        adapter->DisplayCtrlFadeImg(false);
        t1Zhentan_->Destroy();
        adapter->SwitchPlayerMove(true, false);
        adapter->playerCtrl()->node->SetActive(true);
    }

    // ---- the pad ----

    static Image& Face(const JqTrigger& button) { return *button.node->Child(size_t{0})->Get<Image>(); }
    JqTrigger* PressedButton(const TouchEvent& touch) const {
        auto* pressed = touch.pressed->Get<JqTrigger>();
        return std::ranges::count(t1MimaList_, pressed, &Ref<JqTrigger>::Get) ? pressed : nullptr;
    }
    void ShowPlaces(size_t count, bool show = true) {
        for (size_t i = 0; i < count; ++i) t1_->ChangeSprites(t1PwdList_[i].Get(), show);
    }

    void OnPointerDown(const TouchEvent& touch) override {
        JqTrigger* button = PressedButton(touch);
        if (!button) return;
        Face(*button).node->SetScale(T1_ANNIU_SCALE);
        // The display shows the button's own picture, while the code is compared by the button's
        // number; the two must belong together.
        t1PwdList_.at(t1CurIndex_)->node->Get<Image>()->SetPicture(Face(*button).picture);
        t1InputPwd_[t1CurIndex_] = button->stateValue;
        // Passes the old index and then raises it: at index 2, places 0 and 1 are shown and the
        // index becomes 3. The place just filled follows with the next frame's BlinkCursor, or at
        // once in T1JudgePwd if it was the last.
        ShowPlaces(t1CurIndex_++);
        if (t1CurIndex_ == PLACES) T1JudgePwd();
    }
    void OnPointerUp(const TouchEvent& touch) override {
        if (JqTrigger* button = PressedButton(touch)) Face(*button).node->SetScale(1);
    }

    void T1JudgePwd() {
        // The index now stands at 4, past the last place, so no button may be pressed until
        // ResetPad has set it back.
        LvUtils::JqTriggerSetEnabled(adapter.Get(), t1MimaList_, false);
        ShowPlaces(PLACES);
        if (t1InputPwd_ == t1CorrectPwd) return Unbuckle();
        t1PwdErrorTimer_ = 0;
        isT1ShowingError_ = true;
        adapter->PlaySound(audio_error_, false, 1);
        adapter->GetTriggerScriptBySearchKey("wrongCode")->ShowItem();
    }

    void OnUpdate() override {
        float seconds = Session::Get<Clock>().Delta();
        // The error goes first because isT1Playing_ is still true then, and BlinkCursor would read
        // the display at index 4 and throw.
        if (isT1ShowingError_) BlinkError(seconds);
        else if (isT1Playing_) BlinkCursor(seconds);
    }

    void BlinkCursor(float seconds) {
        t1PwdTwinkleTimer_ += seconds;
        if (t1PwdTwinkleTimer_ >= T1_PWD_TWINKLE_DUA) {
            t1PwdTwinkleTimer_ = 0;
            JqTrigger* cursor = t1PwdList_.at(t1CurIndex_).Get();
            t1_->ChangeSprites(cursor, !cursor->node->IsActive());
        }
        // A place may have been typed while the cursor had it hidden, so the filled ones are shown
        // again each frame.
        ShowPlaces(t1CurIndex_);
    }

    void BlinkError(float seconds) {
        t1PwdErrorTimer_ += seconds;
        if (t1PwdErrorTimer_ < T1_PWD_ERROR_DUA) return;
        t1PwdErrorTimer_ = 0;
        // Odd counts hide the display and even ones show it: off at 0.3, on at 0.6, off at 0.9, on
        // at 1.2, and there the fourth change ends the error.
        ShowPlaces(PLACES, ++displayErrorCount_ % 2 == 0);
        if (displayErrorCount_ > 3) ResetPad();
    }

    void ResetPad() {
        isT1ShowingError_ = false;
        displayErrorCount_ = 0;
        t1CurIndex_ = 0;
        t1PwdTwinkleTimer_ = 0;
        t1InputPwd_ = {};
        // The first button's picture stands for an empty place.
        for (const Ref<JqTrigger>& place : t1PwdList_) place->node->Get<Image>()->SetPicture(Face(*t1MimaList_[0]).picture);
        ShowPlaces(PLACES);
        LvUtils::JqTriggerSetEnabled(adapter.Get(), t1MimaList_, true);
    }

    // ---- the rocket ----

    // On his way to the rocket; there the scene has one at each window.
    void WearHelmet(const Picture& picture) {
        constexpr Vec2 OVER_HEAD{0, 240};
        constexpr float SIZE = 0.65f;
        auto* helmet = adapter->playerCtrl()->zhentan->AddChild("helmet")->Add<Image>();
        // It hangs on the player as a picture only and must not catch taps meant for what lies
        // under it.
        helmet->takesTouches = false;
        helmet->SetPicture(picture);
        helmet->SetNativeSize();
        helmet->node->SetScale(SIZE);
        helmet->node->SetLocalPosition(OVER_HEAD);
        Passage::Come(*helmet->node, {});  // to where the bowl then flies
        helmet_ = helmet->node;
    }

    void BoardRocket(Node* porthole, Node* portholeNear) {
        // Only the player wears this helmet, and he is about to be hidden.
        if (helmet_) helmet_->Destroy();
        LookOutOf(porthole, -35);
        adapter->SwitchPlayerMove(false, true);
        adapter->playerCtrl()->node->SetActive(false);
        // Scaling works about the pivot, which LookOutOf puts at the top edge, so the enlarged
        // figure keeps its distance from the top of the porthole.
        LookOutOf(portholeNear, -13)->SetScale(1.6f);
    }

    Node* LookOutOf(Node* holder, float belowTop) {
        constexpr Vec2 TOP{0.5f, 1};
        TargetCtrl* copy = LvUtils::CopyDetective(adapter.Get(), holder);
        // Pivot and anchors both sit at the middle of the top edge, so belowTop is measured from
        // the holder's top whatever its height: -35 puts the figure's top 35 below it.
        copy->node->SetPivot(TOP);
        copy->node->SetAnchors(TOP, TOP);
        copy->node->SetAnchoredPosition({0, belowTop});
        // The copy is switched on explicitly, as the player may already be hidden when it is made.
        copy->node->SetActive(true);
        copy->PlayAnimation(PlayerState::font_idle, false);
        return copy->node;
    }

    static constexpr size_t PLACES = 4;
    static constexpr std::array<int, PLACES> t1CorrectPwd{1, 9, 0, 6};
    static constexpr float T1_ANNIU_SCALE = 0.7f, T1_PWD_TWINKLE_DUA = 0.6f, T1_PWD_ERROR_DUA = 0.3f;
    static constexpr Vec2 ZHENTAN_SIT_POS{-15, -30};

    Ref<JqTrigger> t1_;  // the pad's close-up; its number is 1 once the code was typed
    Ref<JqTrigger> t1Yizi_, t1MimaBoard_, pidaiClose_, pidaiOpen_, t1CompleteCb_;  // chair, pad, belt closed and open
    std::vector<Ref<JqTrigger>> t1PwdList_, t1MimaList_;                           // the display's places, the buttons
    Ref<Node> t1Zhentan_, helmet_;
    SoundClip audio_error_, audio_openCage_;
    std::array<int, PLACES> t1InputPwd_{};
    size_t t1CurIndex_ = 0;
    bool isT1Playing_ = false, isT1ShowingError_ = false;
    float t1PwdTwinkleTimer_ = 0, t1PwdErrorTimer_ = 0;
    int displayErrorCount_ = 0;
};
CASE_SCRIPT(decode, "053", Level_053)

}  // namespace cases
