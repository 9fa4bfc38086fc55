/*
 * Passes messages, frame time, touches and focus changes on to the crocodile and the werewolf
 * hunt, which hold their own state, and handles the dog's way through the vents itself. A crawl
 * places the dog at the far vent at once, hides it, and brings it back after a second together
 * with the controls.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/walk/SupportCtrl.h"
#include "cases/scripts/chapter09/Crocodile.h"
#include "cases/scripts/chapter09/WerewolfHunt.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/ModuleType.h"

namespace cases {

// Full Moon on the Wall: a crocodile to be caged, two vents that take the dog past it, and werewolves to be shot with mints.
class Level_064 : public DecodeLevelBase, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        // The base goes first, since the next line already needs the adapter.
        DecodeLevelBase::Init(window);
        auto audios = adapter->GetObjInHelpCtrl<SoundClip>("audios", 0);
        crocodile_.Init(window, audios.at(0), audios.at(1));
        hunt_.Init(window, audios.at(2));
    }

    // Going in at the left vent brings the dog out at the right one, so each vent key leads to the
    // opposite position. Unknown words do nothing.
    void InvokeAction(JqTrigger*, const std::vector<std::string>& words) override {
        if (words.empty()) return;
        const std::string& key = words[0];
        if (key == "eYuEatZhentan") crocodile_.GoForDetective();
        else if (key == "eYuGotoMeat") crocodile_.GoForMeat();
        else if (key == "b2KaiguanClick") crocodile_.DropCage();
        else if (key == "skipCatchCrocodile") crocodile_.Skip();
        else if (key == "passLeftTongfengkou") CrawlTo(SUB1_DOG_RIGHT_FENGKOU_POS);
        else if (key == "passRightTongfengkou") CrawlTo(SUB1_DOG_LEFT_FENGKOU_POS);
        else if (key == "refreshZiDan") hunt_.Load();
        else if (key == "c1_game_skip") hunt_.Skip();
    }

    void OnUpdate() override {
        float seconds = Session::Get<Clock>().Delta();
        crocodile_.Update(seconds);
        hunt_.Update(seconds);
    }

    // Presses are passed on whatever they hit; the hunt compares them with its own button.
    void OnPointerDown(const TouchEvent& touch) override { hunt_.Press(touch.pressed.Get()); }
    void OnPointerUp(const TouchEvent& touch) override { hunt_.Release(touch.pressed.Get()); }
    void OnFocusShow(const std::string& focusKey) override {
        if (focusKey == SCOPE) hunt_.OpenScope();
    }
    void OnFocusHide(const std::string& focusKey) override {
        if (focusKey == SCOPE) hunt_.CloseScope();
    }

    void CrawlTo(Vec2 vent) {
        SupportCtrl* dog = adapter->supportCtrl();
        dog->node->SetAnchoredPosition(vent);
        // Puts the dog ahead of Block_eyu in the sibling order, which counts on both having the
        // same parent.
        dog->node->SetSiblingIndex(adapter->GetTriggerScriptBySearchKey("Block_eyu")->node->SiblingIndex() - 1);
        dog->StopAnimation(PlayerState::font_idle, false);
        SetCrawling(true);
        // Without this, the delay of an earlier crawl would end the new one too soon: begun 0.6
        // seconds later, it would last just 0.4.
        sub1DogMoveSeq_.Kill();
        sub1DogMoveSeq_ = Tween::Delay(this, 1).SetModuleType(ModuleType::Decode).OnComplete({this, [this] { SetCrawling(false); }});
    }

    // Movement, role button and dog change together, so that nobody can walk off or switch roles
    // while the dog is hidden.
    void SetCrawling(bool crawling) {
        adapter->SwitchPlayerMove(!crawling, false);
        adapter->DisplaySwitchRoleBtn(!crawling);
        adapter->supportCtrl()->node->SetActive(!crawling);
    }

    static constexpr Vec2 SUB1_DOG_LEFT_FENGKOU_POS{-360, 30}, SUB1_DOG_RIGHT_FENGKOU_POS{430, 30};
    static constexpr std::string_view SCOPE = "tC1";
    Crocodile crocodile_;
    WerewolfHunt hunt_;
    Tween sub1DogMoveSeq_;
};
CASE_SCRIPT(decode, "064", Level_064)

}  // namespace cases
