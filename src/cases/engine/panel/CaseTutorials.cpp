/*
 * Decides whether a lesson is due and hands it to the tutorial panel, or to the guide of the first
 * case. A lesson asks the player's tutorial data whether it is done, and all but the map's also
 * ask for the key of the case. The data is only read here, so a lesson stays due until its mark is
 * set elsewhere. The things a lesson points at are looked up in the running scene, and without a
 * scene nothing is shown.
 */
#include "cases/engine/panel/CaseTutorials.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"

namespace cases {

bool CaseTutorials::IsNewPlayersCase() const {
    return panel_.Config().key == TutorialManager::TUT_1_LEVEL && !TutorialManager::Data().decodeLevel_1;
}

bool CaseTutorials::HintsAreNew() const {
    return panel_.Config().key == TutorialManager::TUT_2_LEVEL && !TutorialManager::Data().decodeLevel_tips;
}

// The numbers and names are those of things in the case that each lesson is made for.
void CaseTutorials::ShowTutorial(Lesson lesson, const std::string& value) {
    const Ref<DecodeCtrl>& scene = panel_.Scene();
    if (!scene) return;
    const TutorialData& shown = TutorialManager::Data();
    const std::string& key = panel_.Config().key;
    // A thing that isn't found gives a null place, which is still passed on, so the places after
    // it keep their positions.
    auto at = [](JqTrigger* thing) { return thing ? thing->node : nullptr; };
    auto thing = [&](int id) { return at(scene->GetJqTriggerByID(id)); };
    auto named = [&](const char* name) { return at(scene->GetTriggerScriptBySearchKey(name)); };
    switch (lesson) {
        case Lesson::firstCase:
            if (IsNewPlayersCase()) LeadThrough();
            return;
        case Lesson::hints:
            if (HintsAreNew()) ShowCaseTutorial(TutMode::tips, {panel_.tipBtn->node, thing(17), thing(44)});
            return;
        case Lesson::map:
            Run(panel_.node, {&panel_, [this]() -> Routine {
                co_await Seconds(1.5f);  // the way that has just opened is seen first
                // The mark is read after the wait, not before it, since the lesson may have been
                // done in those 1.5 seconds.
                if (!TutorialManager::Data().decodeLevel_map) ShowCaseTutorial(TutMode::openMap, {panel_.mapBtn->node});
            }});
            return;
        case Lesson::capture:
            if (shown.decodeLevel_capture || key != TutorialManager::TUT_4_LEVEL) return;
            // The value picks the thing: "drawer" gives 50, so the lesson points at trigger 50. A
            // value not named here gives 0 and shows nothing.
            if (int id = value == "MAN" ? 44 : value == "drawer" ? 50 : value == "box" ? 57 : 0)
                ShowCaseTutorial(TutMode::capture, {thing(id)});
            return;
        case Lesson::murder:
            if (shown.decodeLevel_murder || key != TutorialManager::TUT_15_LEVEL) return;
            return ShowCaseTutorial(TutMode::murder, {named("Man1"), named("PocketClick"), named("TicketShow"), panel_.tarBtn->node});
    }
}

// Can be called again in the same case: the guide is made once, then brought to the front and set
// up anew. It goes on from the step and sub-step kept in the player's data, not from the first.
void CaseTutorials::LeadThrough() {
    if (!tutorialCtrl) tutorialCtrl = MakeCaseView<FirstCaseGuide>("cases/views/TutorialCtrl", panel_.node);
    tutorialCtrl->node->SetScale(1);
    tutorialCtrl->node->SetAsLast();
    tutorialCtrl->InitLayout();
    tutorialCtrl->Init(panel_.Config(), *panel_.Scene(), panel_, Panels().GetSafeAreaTop());
    tutorialCtrl->ShowStep(TutorialManager::Data().DecodeTutStep, TutorialManager::Data().DecodeTutStepSub);
    panel_.CurLevelSaveData->showGuide = true;
}

// An empty value says that whatever is being explained is done; any other names the thing for the
// capture lesson.
void CaseTutorials::TutorialNextStep(const std::string& value) {
    if (value.empty()) CaseTutorialDone();
    else ShowTutorial(Lesson::capture, value);
}

void CaseTutorials::OnRefreshText() {
    if (tutorialCtrl) tutorialCtrl->OnRefreshText();
}

void CaseTutorials::CaseIsLeft() {
    if (tutorialCtrl) tutorialCtrl->node->Destroy();
}

}  // namespace cases
