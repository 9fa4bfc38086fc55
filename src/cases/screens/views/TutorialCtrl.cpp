#include "cases/screens/views/TutorialCtrl.h"

#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/talk/DialogCtrl.h"
#include "engine/base/Clock.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"

namespace cases {

constexpr int LAST_STEP = 5;     // only the skip button leads there
constexpr int ON_THEIR_OWN = 7;  // of step 3: the trunk is open
constexpr int TRUNK_LOCKED = 0;  // of step 4, which is about what was in the trunk: after an early skip it waits, unseen

// What can be seen and touched besides the guide itself.
enum class Open { nothing, lookAtScene, scene, target, all };

struct TutorialCtrl::Step {
    int step, subStep;
    const char* textKey;
    Open open;
    bool hasNext = false;  // a button leads on
    int trigger = 0;       // the hand taps it, or brings the first item there
    float radius = 0;      // of the hole in the mask
    bool mirrored = false;
    bool drag = false;
};

const TutorialCtrl::Step* TutorialCtrl::Find(int step, int subStep) {
    static constexpr Step STEPS[] = {
        {1, 1, "Case_guide_text_step1", Open::nothing, true},
        {3, 1, "Case_guide_text_step3", Open::lookAtScene, true},
        {3, 2, "Case_guide_text_step4", Open::scene},
        {3, 3, "Case_guide_text_step5", Open::target, false, 22, 100, true},
        {3, 4, "Case_guide_text_step6", Open::target, false, 38, 150, true},
        {3, 5, "Case_guide_text_step7", Open::target, false, 19, 150, true},
        {3, 6, "Case_guide_text_step8", Open::all, false, 41, 0, false, true},
        {3, 7, "Case_guide_text_step9", Open::all, true},
        {4, 1, "Case_guide_text_step11", Open::target, false, 46, 150},
        {4, 2, "Case_guide_text_step11", Open::target, false, 41, 150},
        {4, 3, "Case_guide_text_step13", Open::target, false, 41, 150},
        {4, 4, "Case_guide_text_step14", Open::target, false, 19, 150, true},
        {4, 5, "Case_guide_text_step8", Open::all, false, 28, 0, false, true},
    };
    for (const Step& known : STEPS)
        if (known.step == step && known.subStep == subStep) return &known;
    return nullptr;
}

void TutorialCtrl::InitLayout() {
    node->Stretch();
    elsewhere->onClick.AddOnce({this, &TutorialCtrl::Insist});
    skipBtn->onClick.AddOnce({this, &TutorialCtrl::SkipBtnClick});
    pauseBtn->onClick.AddOnce({this, [] { UIPanelManager::I().ShowPanel(UICommon::DECODE_PAUSE_PANEL, true); }});
    tarBtn->onClick.AddOnce({this, &TutorialCtrl::ShowTargetDetail});
    okBtn->onClick.AddOnce({this, &TutorialCtrl::CloseTargetDetail});
    goal->onClick.AddOnce({this, [this] {
        if (effectShow) goalText->EffectEnd();
    }});
}

void TutorialCtrl::Init(const LevelConfigAssetData& config, cases::DecodeCtrl& scene, cases::DecodePanel& panel, float unsafeTop) {
    DecodeCtrl = &scene;
    DecodePanel = &panel;
    topConRect->SetAnchoredPosition({0, -77.5f - unsafeTop});
    node->SetActive(true);
    for (auto& stamp : {tarImg, goalImg}) stamp->SetPicture(config.targetStamp);
    DecodeCtrl->SetTutorialNextStepCall({this, &TutorialCtrl::TutorialNextStep});
    DecodeCtrl->SetStandStillCall({this, &TutorialCtrl::Insist});
    DecodeCtrl->TutorialHideCtrl(true);
    DecodePanel->TutorialHideTop(false);
}

void TutorialCtrl::OnRefreshText() {
    if (const Step* shown = Find(curStep, curSubStep)) text->SetText(I18n::GetText(shown->textKey));
}

// ---- steps ----

void TutorialCtrl::ShowStep(int step, int subStep) {
    curStep = step;
    curSubStep = subStep;
    timmer = -1;
    listening = false;
    if (welcome) welcome->SetActive(step < 3);
    hand->Hide();
    text->Hide();
    if (step > 3 || subStep > 3) DecodeCtrl->TutorialHideCtrl(false);
    tarBtn->node->SetActive(step > 1);
    skipBtn->node->SetActive(step < LAST_STEP);
    pauseBtn->node->SetActive(step >= LAST_STEP);
    DecodePanel->skipBtn->node->SetActive(step >= LAST_STEP);  // one skip button at a time
    const Step* shown = Find(step, subStep);
    desk->SetActive(step == 2 || (shown && shown->open < Open::target));
    if (!shown && step != 2) {
        mask->node->SetActive(false);
        return LetWalk(true);
    }
    EventManager::TutorialShow_level_1(fmt::format("{}_{}", step, subStep));
    if (step == 2) return ShowTargetDetail();
    constexpr float UNTIL_THE_SECOND_ROUND = 15;
    bool onTheirOwn = step == 3 && subStep == ON_THEIR_OWN;
    if (onTheirOwn) timmer = UNTIL_THE_SECOND_ROUND;
    Action<> next;
    if (onTheirOwn) next = {this, [this] { text->Hide(); }};
    else if (step == 1) next = {this, [this] { ShowStep(2, 1); }};
    else if (shown->hasNext) next = {this, &TutorialCtrl::Next};
    text->Init(I18n::GetText(shown->textKey), next);
    if (subStep > 5 || step == 4) LetWalk(!shown->drag);
    if (!shown->drag) DecodePanel->talk.CloseDialog();
    ShowMask(*shown);
    PointAt(*shown);
}

void TutorialCtrl::ShowTargetDetail() {
    goal->node->SetActive(true);
    Tween::KillAll(goalCard.Get());
    Tween::Scale(goalCard.Get(), 0.5f, 1, 0.35f).Ease(Ease::OutQuint);
    goalTitle->SetText(CaseText(DecodeCommon::Level_title));
    goalText->SetText(CaseText(DecodeCommon::Level_detail));
    effectShow = true;
    goalText->PlayEffect({this, [this] { effectShow = false; }});
}

void TutorialCtrl::CloseTargetDetail() {
    goal->node->SetActive(false);
    if (curStep == 2) ShowStep(3, 1);
}

void TutorialCtrl::ShowMask(const Step& shown) {
    constexpr Color COVERED{0.141f, 0.114f, 0.235f, 1}, DIM{0, 0, 0, 0.3f};
    constexpr float CORNER = 36;
    mask->node->SetActive(shown.open != Open::all);
    mask->SetColor(shown.open == Open::target ? DIM : COVERED);
    mask->SetTarget(nullptr);
    mask->cornerSize = {};
    VeilOver(*node);
    Node* scene = DecodeCtrl->GetSceneContent();
    if (shown.open == Open::nothing) {
        mask->SetTarget({}, 0, 1);
    } else if (shown.open == Open::target) {
        JqTrigger* target = DecodeCtrl->GetJqTriggerByID(shown.trigger);
        if (!target) return mask->node->SetActive(false);
        // What a step in the room brings to light lies below the room: that stays bright, and answers.
        if (scene->WorldRect().Contains(target->GetPicCenterWorldPosition())) VeilOver(*scene);
        mask->SetTarget(target->node);
        mask->SetTarget(mask->node->FromWorld(target->GetPicCenterWorldPosition()), shown.radius, 25);
    } else {
        if (shown.open == Open::scene) mask->SetTarget(scene);
        mask->cornerSize = scene->WorldRect().Size() / 2 - Vec2{CORNER, CORNER};
        mask->SetTarget(mask->node->FromWorld(scene->WorldRect().Center()), CORNER, 25);
    }
}

void TutorialCtrl::VeilOver(const Node& area) {
    Rect whole = node->WorldRect(), part = area.WorldRect();
    Vec2 min = part.Min() - whole.Min(), max = part.Max() - whole.Max();
    veiled->SetOffsets(min, max);
    roomCorners->SetActive(&area != node);
    mask->node->SetOffsets(-min, -max);  // stays as large as the screen: its hole may reach past the veil's edge
}

// The text keeps out of the way of what it is about, and of the close-up that was just opened.
void TutorialCtrl::PointAt(const Step& shown) {
    constexpr Vec2 OVER_INVENTORY{0, -402}, UNDER_CEILING{0, 372};
    Node* scene = DecodeCtrl->GetSceneContent();
    Node* item = DecodePanel->GetPckFirstOption();
    Vec2 closeUps = DecodeCtrl->GetCtrlContent()->Position();
    desk->SetPosition(closeUps);
    if (shown.open < Open::target) text->node->SetPosition(closeUps);
    else text->node->SetPosition(item || shown.hasNext ? scene->Position() + UNDER_CEILING : closeUps + OVER_INVENTORY);
    if (shown.open == Open::scene) {
        hand->node->SetPosition(scene->ToWorld({60, -330}));
        return hand->Play(TUT_HAND::click, true, true);
    }
    JqTrigger* target = shown.trigger ? DecodeCtrl->GetJqTriggerByID(shown.trigger) : nullptr;
    if (!target) return;
    Vec2 place = target->GetPicCenterWorldPosition();
    if (shown.drag && item) return hand->Play(item->Position(), place);
    hand->node->SetPosition(place);
    hand->Play(TUT_HAND::click, shown.mirrored, true);
}

bool TutorialCtrl::SomebodyTalks() const {
    return std::ranges::any_of(DecodeCtrl->GetCtrlContent()->AllInTree<DialogCtrl>(),
                               [](const DialogCtrl* dialog) { return dialog->node->IsActive() && !dialog->IsOver(); });
}

// While somebody talks there is nothing to point at: the room waits, undimmed, until the last word. A talk
// that hasn't led on by then leaves the step as it was.
void TutorialCtrl::GiveWayToTalk() {
    const Step* shown = Find(curStep, curSubStep);
    if (!shown || shown->open != Open::target) return;
    bool talk = SomebodyTalks();
    if (std::exchange(listening, talk) == talk) return;
    text->node->SetActive(!talk);
    if (talk) {
        hand->Hide();
        mask->SetColor({0, 0, 0, 0});
        mask->SetTarget(nullptr);
    } else {
        ShowMask(*shown);
        PointAt(*shown);
    }
}

// ---- on ----

void TutorialCtrl::TutorialNextStep(const std::string& value) {
    if (curStep == 3 && curSubStep == ON_THEIR_OWN) {
        if (value == "bed") ShowStep(4, 2);
    } else if (curStep == 4 && curSubStep == TRUNK_LOCKED) {
        if (value == "trunk") Next();
    } else if (curStep == 3 || curStep == 4) {
        Next();
    }
    OnRefreshText();  // all at once: a remark or a talk of the case is being typed now
}

// What was dragged where it belongs needs no more pointing at, also before that has shown.
void TutorialCtrl::RestOnceUsed() {
    const Step* shown = Find(curStep, curSubStep);
    bool hasItem = DecodePanel->GetPckFirstOption();
    if (!std::exchange(holding, hasItem) || hasItem || !shown || !shown->drag) return;
    hand->Hide();
    text->Hide();
}

void TutorialCtrl::EachFrame() {
    GiveWayToTalk();
    RestOnceUsed();
    if (timmer < 0) return;
    timmer = std::max(timmer - Session::Get<Clock>().Delta(), 0.0f);
    if (timmer == 0 && !SomebodyTalks()) ShowStep(4, 1);
}

void TutorialCtrl::SkipBtnClick() {
    goal->node->SetActive(false);
    LetWalk(true);
    ShowStep(curStep + 1, curStep == 3 && curSubStep < ON_THEIR_OWN ? TRUNK_LOCKED : 1);
    if (curStep == LAST_STEP) ShowCaseTip("Case_guide_over");
    else if (curStep == 4 && curSubStep == TRUNK_LOCKED) ShowCaseTip("Case_guide_later");
}

// The answer to all that is touched in the room while something is to be dragged.
void TutorialCtrl::Insist() {
    constexpr float LARGER = 1.1f, SECONDS = 0.15f;
    Tween::KillAll(text->node);
    Tween::Scale(text->node, 1, LARGER, SECONDS).Loops(4, Loop::yoyo);
}

void TutorialCtrl::LetWalk(bool walk) { DecodeCtrl->SwitchPlayerMove(walk, false); }

COMPONENT(TutorialCtrl)

}  // namespace cases
