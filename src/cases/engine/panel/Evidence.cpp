/*
 * Leads each find from the flash to its card and on to the question whether the player may accuse
 * somebody. Capture plays the flash, its callback opens the card through ShowClue, and the
 * animation callback stored in the command runs CheckClueReady. Once enough is known, a routine
 * keeps a guide bubble on the screen until HideClueReadyGuide stops it.
 */
#include "cases/engine/panel/Evidence.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

void Evidence::CaseBegins() {
    HideClueReadyGuide();
    if (CanAccuse()) EnterInterrogatePanel();
    // The counts come from the save here, so a case that was resumed with enough clues offers the
    // accusation again without a new find.
    CheckClueReady(panel_.CurLevelSaveData->clueItemList.size(), panel_.CurLevelSaveData->suspectItemList.size());
}

void Evidence::CaseIsLeft() {
    if (SuspectOptionCtrl) SuspectOptionCtrl->node->Destroy();
}

// ---- a find ----

void Evidence::Capture(std::shared_ptr<PckItemCommand> found) {
    // The sizes are read now and not when the callback runs, so the check judges the state at the
    // time of this find.
    if (found)
        found->animationCallBack = {
            &panel_, [this, clues = found->tagList.size(), suspects = found->suspectList.size()] { CheckClueReady(clues, suspects); }};
    // The flash is made at the first find and reused; moving it last among its siblings puts it
    // after views added since.
    if (!CaptureCtrl) CaptureCtrl = panel_.MakeInCtrlContent("CaptureCtrl")->Get<CaptureFlash>();
    CaptureCtrl->node->SetAsLast();
    CaptureCtrl->PlayCapture({&panel_, [this, found] {
        if (found) ShowClue(found);
    }});
}

void Evidence::ShowClue(std::shared_ptr<PckItemCommand> found) {
    if (found->itemType == PckItemType::clue) {
        Panels().ShowPanel(UICommon::CLUE_PANEL, panel_.CurLevelCommand->curLvConfigAsset, found, panel_.tarBtn->node);
    } else if (found->itemType == PckItemType::suspect) {
        if (!SuspectOptionCtrl) SuspectOptionCtrl = MakeCaseView<SuspectCard>("cases/views/SuspectOptionCtrl", panel_.node);
        SuspectOptionCtrl->Init(found, *panel_.suspectBtn->node, *panel_.Scene()->GetCtrlContent());
    }
}

// ---- to accuse somebody ----

bool Evidence::AllAnswered() const {
    auto& murder = panel_.curInterrogateAsset;
    // False without a murder asset, which is also what lets CanAccuse dereference that asset after
    // this test.
    return murder && panel_.CurLevelSaveData->clueQCompleteList.size() == murder->QADatas.size();
}

bool Evidence::CanAccuse() const {
    return AllAnswered() && panel_.CurLevelSaveData->suspectItemList.size() >= panel_.curInterrogateAsset->datas.size();
}

void Evidence::CheckClueReady(size_t clues, size_t suspects) {
    auto& murder = panel_.curInterrogateAsset;
    if (!murder) return;
    // Answered questions can stand in for missing clues, but nothing stands in for suspects: with
    // 5 clues and 3 suspects asked for, 5 clues and 2 suspects are not enough.
    bool enough = AllAnswered() || clues >= static_cast<size_t>(murder->clues);
    if (enough && suspects >= murder->datas.size()) ClueReady();
}

void Evidence::ClueReady() {
    panel_.buttons.OfferAccusation();
    clueReadyGuide_ = Run(panel_.node, {&panel_, [this]() -> Routine {
        auto wouldCover = [this] { return panel_.talk.TellsOfSuspect(); };
        // Never ends by itself: the bubble goes while the talk tells of a suspect and comes back
        // afterwards.
        for (;;) {
            co_await Until([=] { return !wouldCover(); });
            ShowBubble(*panel_.clueReadyGuideRect, *panel_.clueReadyGuideText, "Case_guide_identity_text_step3", 80);
            co_await Until(wouldCover);
            panel_.clueReadyGuideRect->SetActive(false);
        }
    }});
}

void Evidence::HideClueReadyGuide() {
    // The routine is stopped before the bubble is hidden, or it could show it again.
    clueReadyGuide_.Stop();
    panel_.clueReadyGuideRect->SetActive(false);
}

void Evidence::EnterInterrogatePanel() {
    SDKManager::ShowBanner();
    InterrogateCommand command{
        panel_.curInterrogateAsset, panel_.CurLevelCommand->curLvConfigAsset, panel_.CurLevelSaveData->clueItemList, {}};
    Panels().ShowPanel(UICommon::INTERROGATE_PANEL, command);
}

}  // namespace cases
