// DecodePanel: its buttons and guides, and what its scene and other panels tell it.
#include "cases/engine/panel/DecodePanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/CaseReward.h"
#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/records/CaseList.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

// As high as its text.
void ShowBubble(Node& bubble, TextBlend& text, const char* key, float padding) {
    bubble.SetActive(true);
    text.SetText(I18n::GetText(key));
    // The height read next must be that of the new text, so the layout is done first. A text 100
    // high with a padding of 60 makes a bubble of 160.
    text.SetLayout(TextBlend::Axis::Vertical);
    bubble.SetHeight(text.node->Height() + padding);
    Tween::Opacity(&bubble, 1, 0.2f).From(0);
}

// Called just for hints that were paid for: free ones are opened without a report.
void ReportHint(const std::string& place, const std::string& id) {
    SDKManager::OnEvent_UMeng_Property({"tips", 1, 1});
    ProfitReport{"hint", id, place}.Spent({{LevelRewardType::hint, 1}});
}

}  // namespace

// ---- buttons and guides ----

bool DecodePanel::AllAnswered() const {
    // Compares the numbers of answers and questions, not their content. Without the record it is
    // false, which also protects callers that read the record afterwards.
    return curInterrogateAsset && CurLevelSaveData->clueQCompleteList.size() == curInterrogateAsset->QADatas.size();
}

bool DecodePanel::CanAccuse() const {
    // AllAnswered comes first because it makes sure that curInterrogateAsset is there before its
    // suspects are counted.
    return AllAnswered() && CurLevelSaveData->suspectItemList.size() >= curInterrogateAsset->datas.size();
}

void DecodePanel::BackBtnClick() { Panels().ShowPanel(UICommon::DECODE_PAUSE_PANEL, true); }

void DecodePanel::TarBtnClick() {
    auto config = CurLevelCommand->curLvConfigAsset;
    if (CanAccuse()) {  // the last answer was left by the back key, and not every clue was needed for it
        EnterInterrogatePanel();
    } else if (config->clue) {
        // Pressing the button is itself the end of this lesson, so it is ticked off before the
        // panel opens.
        if (!TutorialManager::Data().decodeLevel_murder && config->key == TutorialManager::TUT_15_LEVEL) CaseTutorialDone(TutMode::murder);
        Panels().ShowPanel(UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL, config, CurLevelSaveData, curInterrogateAsset, CurLevelCommand);
    } else if (config->multiTarget) {
        Panels().ShowPanel(UICommon::MULTI_TARGET_DETAIL_PANEL, config, CurLevelSaveData, curMultiTargetAsset);
    } else {
        Panels().ShowPanel(UICommon::DECODE_TARGET_DETAIL_PANEL, config, {});
    }
}

void DecodePanel::ClueSortBtnClick() {
    // ClueReady may show this button while answers are still missing, because enough clues suffice
    // for it. The press then goes on to TarBtnClick, where CanAccuse is false for the same reason,
    // so the clue panel opens instead of the interrogation.
    if (Config().clue) AllAnswered() ? EnterInterrogatePanel() : TarBtnClick();
    HideClueReadyGuide();
}

void DecodePanel::TipBtnClick() {
    auto* scene = Played();
    if (!scene) return;
    Passage::HideSoftly(*switchReadyGuideRect);  // a hint may point there
    bool mustPay = false;
    // CheckTip picks the hint and reports through mustPay whether it costs one.
    const TipEntityAsset* hint = scene->Hints.CheckTip(mustPay);
    if (HintsAreNew() && ListData().unlockTips.empty()) mustPay = false;  // whoever is shown what hints are gets the first one
    // Three ways from here: a free hint opens at once, an empty purse leads to the store without a
    // hint, and otherwise one hint is taken off, opened and reported.
    if (!mustPay) {
        scene->Hints.OpenTip(hint);
    } else if (PropertyManager::UserGetTips() < 1) {
        AudioManager::PlayOnce(SoundClip::Find("hse_noHint"), AudioType::decode);
        ShowCaseStore(StoreType::Tips);
    } else {
        AudioManager::PlayOnce(SoundClip::Find("hse_hint"), AudioType::decode);
        PropertyManager::UserReduceTips(1);
        scene->Hints.OpenTip(hint);
        ReportHint(Config().key + ":" + hint->closeMark, hint->id);
    }
    // The lesson counts as done in all three ways, even if the press only led to the store.
    CaseTutorialDone(TutMode::tips);
}

// Stays true in the case of this lesson until the lesson is noted as done. Meanwhile TipBtnClick
// can give the first hint for free, and ShowTipText leaves the text box closed.
bool DecodePanel::HintsAreNew() const { return Config().key == TutorialManager::TUT_2_LEVEL && !TutorialManager::Data().decodeLevel_tips; }

void DecodePanel::SuspectBtnClick() {
    if (!Config().clue) return;
    if (!TutorialManager::Data().decodeLevel_suspectTarget) CaseTutorialDone(TutMode::suspectTarget);
    Panels().ShowPanel(UICommon::DECODE_SUSPECT_DETAIL_PANEL, CurLevelCommand->curLvConfigAsset, CurLevelSaveData, curInterrogateAsset);
}

void DecodePanel::SwitchRoleBtnClick() {
    if (!Played() || !Played()->MayLeave()) return;
    // Whoever has used the button once is no longer shown the bubble by SwitchRoleGuide.
    TutorialManager::Change().switch_role_btn = true;
    Passage::HideSoftly(*switchReadyGuideRect);
    Played()->SwitchPlayer(CurTargetType::None, -1);
}

void DecodePanel::SwitchRoleBtnRefresh() {
    // The figure's number is the index into the pictures, so switchRoleBtnSps must keep the order
    // of CurTargetType. A number beyond the list, or a negative one, which becomes huge as size_t,
    // leaves the last picture in place.
    auto figure = static_cast<size_t>(CurLevelSaveData->curTargetCtrl);
    if (figure < switchRoleBtnSps.size()) switchRoleImg->SetPicture(switchRoleBtnSps[figure]);
    bool isDetective = CurLevelSaveData->curTargetCtrl == CurTargetType::Player;  // shown as the player dressed him
    switchRoleImg->node->SetActive(!isDetective);
    switchRoleBtn->node->Child("ownPortrait")->SetActive(isDetective);
}

void DecodePanel::SwitchRoleGuide() {
    if (TutorialManager::Data().switch_role_btn) return;
    ShowBubble(*switchReadyGuideRect, *switchReadyGuideText, "Identity_text_seeother", 60);
}

void DecodePanel::ClueReady() {
    // One button takes the place of two, and from now on ClueSortBtnClick decides where it leads.
    tarBtn->node->SetActive(false);
    suspectBtn->node->SetActive(false);
    clueSortBtn->node->SetActive(true);
    // The bubble gives way to a monologue about a suspect and returns after it, again and again.
    // The loop has no end of its own; HideClueReadyGuide stops it.
    clueReadyGuide_ = Run(node, {this, [this]() -> Routine {
        auto wouldCover = [this] { return MonologCtrl && MonologCtrl->TellsOfSuspect(); };
        for (;;) {
            co_await Until([=] { return !wouldCover(); });
            ShowBubble(*clueReadyGuideRect, *clueReadyGuideText, "Case_guide_identity_text_step3", 80);
            co_await Until(wouldCover);
            clueReadyGuideRect->SetActive(false);
        }
    }});
}

void DecodePanel::HideClueReadyGuide() {
    // Stopped before hiding, or the routine could bring the bubble back.
    clueReadyGuide_.Stop();
    clueReadyGuideRect->SetActive(false);
}

void DecodePanel::CheckClueReady(size_t clues, size_t suspects) {
    if (!curInterrogateAsset) return;
    // Clues are enough when all questions are answered or when the required number is reached, but
    // each suspect is needed in any case. With 5 clues required and 3 suspects, 5 clues and 2
    // suspects aren't ready, while 5 and 3 are. The cast avoids comparing a signed number with an
    // unsigned one.
    bool enough = AllAnswered() || clues >= static_cast<size_t>(curInterrogateAsset->clues);
    if (enough && suspects >= curInterrogateAsset->datas.size()) ClueReady();
}

void DecodePanel::EnterInterrogatePanel() {
    SDKManager::ShowBanner();
    InterrogateCommand command{curInterrogateAsset, CurLevelCommand->curLvConfigAsset, CurLevelSaveData->clueItemList, {}};
    Panels().ShowPanel(UICommon::INTERROGATE_PANEL, command);
}

void DecodePanel::ShowMap() { Panels().ShowPanel(UICommon::DECODE_SUBLEVEL_PANEL, CurLevelCommand, CurLevelSaveData, decodeTipInfo); }

void DecodePanel::SwitchLevel(int room) {
    if (!Config().multiple) return;
    if (room == -1 && !Config().hasMap) room = CurLevelSaveData->curSubIndex;
    FadeCtrlContent(false);  // first: the next room may begin with a dialogue
    if (room == -1) ShowMap();
    else EnterRoom(room);
}

void DecodePanel::EnterRoom(int room) {
    if (!Config().multiple) return;
    CurLevelCommand->subLevelIndex = room;
    if (state == State::choosing) Panels().ShowPanel(PanelName(), {CurLevelCommand});
    else DecodeCtrlStart();
}

void DecodePanel::MapBtnClick() {
    if (!Played() || !Played()->MayLeave()) return;
    ShowMap();
    CaseTutorialDone(TutMode::openMap);
    TutorialManager::Change().decodeLevel_map = true;  // found without its guide, too
}

// Needs a case with several rooms, a map for them, and a save in which the map was unlocked or
// shown from the start.
void DecodePanel::RefreshMapBtn() { mapBtn->node->SetActive(Config().multiple && Config().hasMap && CurLevelSaveData->showMap); }

// The first steps through certain cases. Their triggers have fixed numbers.
void DecodePanel::ShowTutorial(Guide guide, const std::string& value) {
    // The lessons point at things in the scene, so there are none without it.
    if (!DecodeCtrl) return;
    const TutorialData& shown = TutorialManager::Data();
    auto isDue = [&](bool wasShown, const std::string& key) { return !wasShown && Config().key == key; };
    // Turns a trigger that wasn't found into a null node instead of following a null pointer.
    auto at = [](JqTrigger* thing) { return thing ? thing->node : nullptr; };
    auto thing = [&](int id) { return at(DecodeCtrl->GetJqTriggerByID(id)); };
    switch (guide) {
        case Guide::firstCase:
            if (!IsNewPlayersCase()) return;
            // Made once and used again on later calls, which is why scale and order are set anew
            // each time.
            if (!tutorialCtrl) tutorialCtrl = MakeCaseView<FirstCaseGuide>("cases/views/TutorialCtrl", node);
            tutorialCtrl->node->SetScale(1);
            tutorialCtrl->node->SetAsLast();
            tutorialCtrl->InitLayout();
            tutorialCtrl->Init(Config(), *DecodeCtrl, *this, Panels().GetSafeAreaTop());
            // Continues at the step and substep that were stored, not at the beginning.
            tutorialCtrl->ShowStep(shown.DecodeTutStep, shown.DecodeTutStepSub);
            // Keeps ShowLevelGuide from opening the goal's panel as well.
            CurLevelSaveData->showGuide = true;
            return;
        case Guide::hints:
            if (HintsAreNew()) ShowCaseTutorial(TutMode::tips, {tipBtn->node, thing(17), thing(44)});
            return;
        case Guide::map:
            Run(node, {this, [this]() -> Routine {
                co_await Seconds(1.5f);  // the way that has just opened is seen first
                // Asked after the pause and not before, because the player may have opened the map
                // on his own meanwhile.
                if (!TutorialManager::Data().decodeLevel_map) ShowCaseTutorial(TutMode::openMap, {mapBtn->node});
            }});
            return;
        case Guide::capture:
            // The value names what was found and selects the trigger to point at, so "drawer"
            // leads to 50. Any other value gives 0, which counts as false here, and no lesson is
            // shown.
            if (isDue(shown.decodeLevel_capture, TutorialManager::TUT_4_LEVEL))
                if (int id = value == "MAN" ? 44 : value == "drawer" ? 50 : value == "box" ? 57 : 0)
                    ShowCaseTutorial(TutMode::capture, {thing(id)});
            return;
        case Guide::murder: {
            if (!isDue(shown.decodeLevel_murder, TutorialManager::TUT_15_LEVEL)) return;
            auto named = [&](const char* key) { return at(DecodeCtrl->GetTriggerScriptBySearchKey(key)); };
            return ShowCaseTutorial(TutMode::murder, {named("Man1"), named("PocketClick"), named("TicketShow"), tarBtn->node});
        }
    }
}

// ---- commands ----

template <class View>
View& DecodePanel::InCtrlContent(Ref<View>& view, const char* name) {
    // The view is made on first use and then kept in the caller's member. The scene must exist, as
    // it takes the view in among its close-ups.
    if (!view) {
        view = MakeCaseView<View>(std::string("cases/views/") + name, node);
        DecodeCtrl->InCtrlContent(*view);
    }
    return *view;
}

void DecodePanel::OpenDialog(std::shared_ptr<DialogAsset> asset) {
    // Once the case is unloaded, a late call from a trigger ends here and doesn't build a view for
    // a scene that is gone.
    if (state == State::empty) return;
    DialogView& dialog = InCtrlContent(DialogCtrl, "DialogCtrl");
    // Thoughts and the guide are cleared away first, so that the dialogue doesn't share the screen
    // with them.
    CloseMonolog();
    HideApGuide();
    FadeCtrlContent(true);
    dialog.Init(std::move(asset), *DecodeCtrl);
}

void DecodePanel::CloseDialog() {
    if (!DialogCtrl || !DialogCtrl->node->IsActive()) return;
    // Blended while the dialogue is still shown, since it is the dialogue that fades away.
    BlendCtrlContent(*DecodeCtrl->ctrlRect);
    DialogCtrl->Hide();
}

void DecodePanel::PutDialogAway() {
    if (DialogCtrl) DialogCtrl->PutAway();
}

void DecodePanel::OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken) {
    if (state == State::empty) return;  // whoever leaves hears no more
    // Made in caseArea and not in the panel's own node, so a monologue belongs to the scene and is
    // hidden together with it when the opening sets that area's opacity to 0.
    if (!MonologCtrl) MonologCtrl = MakeCaseView<MonologView>("cases/views/MonologCtrl", caseArea.Get());
    MonologCtrl->Init(anchor, std::move(asset), std::move(suspectTaken));
}

void DecodePanel::CloseMonolog() {
    if (MonologCtrl) MonologCtrl->Hide();
}

void DecodePanel::Capture(std::shared_ptr<PckItemCommand> found) {
    // The counts are taken now and checked when the item's animation calls back. The callback
    // holds the two numbers and not the item, because a command that owned a callback holding
    // itself would never be freed. A capture without a find just flashes.
    if (found)
        found->animationCallBack = {
            this, [this, clues = found->tagList.size(), suspects = found->suspectList.size()] { CheckClueReady(clues, suspects); }};
    // This one does hold the item, so that it lives until the flash is over.
    Action<> flashed{this, [this, found] {
        if (found) ShowClue(found);
    }};
    CaptureFlash& flash = InCtrlContent(CaptureCtrl, "CaptureCtrl");
    flash.node->SetAsLast();
    flash.PlayCapture(flashed);
}

void DecodePanel::ShowClue(std::shared_ptr<PckItemCommand> found) {
    // Clues and suspects have a display of their own; for other types nothing is shown here.
    if (found->itemType == PckItemType::clue) {
        Panels().ShowPanel(UICommon::CLUE_PANEL, CurLevelCommand->curLvConfigAsset, found, tarBtn->node);
    } else if (found->itemType == PckItemType::suspect) {
        // The card is kept and filled again for the next suspect.
        if (!SuspectOptionCtrl) SuspectOptionCtrl = MakeCaseView<SuspectCard>("cases/views/SuspectOptionCtrl", node);
        SuspectOptionCtrl->Init(found, *suspectBtn->node, *DecodeCtrl->GetCtrlContent());
    }
}

void DecodePanel::LevelCompleted(bool real) {
    if (ListData().restartMark) return;  // the clock was faster
    // The list learns of the result before the reward is paid, and progress is saved after both.
    CaseList::I().levelCompleted(ListData(), real);
    CaseReward::I().Pay(*CurLevelCommand->curLvConfigAsset);
    SaveProcess();
    Panels().HidePanel(UICommon::TIME_BUBBLE_PANEL, true);
    // A real solution waits for the last words to be read; otherwise the win panel opens at once.
    if (real) Run(DecodeCtrl->node, WinAfterSilence());  // whoever leaves meanwhile has seen enough
    else Panels().ShowPanel(UICommon::WIN_PANEL, CurLevelCommand);
}

Routine DecodePanel::WinAfterSilence() {
    // This also blocks the back key, since Escape asks whether the node takes touches before it
    // presses the back button.
    node->SetTouchable(false);
    co_await ReadingTime::Now().Passes(DecodeCtrl->node);
    node->SetTouchable(true);
    Panels().ShowPanel(UICommon::WIN_PANEL, CurLevelCommand);
}

void DecodePanel::RepairMask(const Node& scene, const Node& closeUps) {
    // Gives a mask the place and the size of the area as they are on screen now. Two masks follow
    // the scene, and four nodes follow the close-ups, the fading cover among them.
    auto cover = [](Node& mask, const Node& area) {
        mask.SetPosition(area.Position());
        mask.SetSize(area.WorldRect().Size());
    };
    cover(*sceneMask, scene);
    cover(*drama_sceneMask, scene);
    cover(*ctrlMask, closeUps);
    cover(*drama_ctrlMask, closeUps);
    cover(*ctrlRest, closeUps);
    cover(*ctrlFadeImg->node, closeUps);
    CoverCtrlContent();
}

void DecodePanel::CoverCtrlContent() {
    // A fade that is still running would otherwise go on changing the cover after it was set here.
    Tween::KillAll(ctrlFadeImg.Get());
    ctrlFadeImg->SetColor(DecodeCommon::DECODE_BG_COLOR);
    ctrlFadeImg->takesTouches = true;
    ctrlFadeImg->node->SetActive(true);
    switchReadyGuideRect->SetOpacity(1);
}

void DecodePanel::FadeCtrlContent(bool uncover, Action<> then) {
    // A new fade replaces the running one and starts from the opacity reached so far, so changing
    // direction halfway makes no jump.
    Tween::KillAll(ctrlFadeImg.Get());
    ctrlFadeImg->node->SetActive(true);
    ctrlFadeImg->takesTouches = !uncover;  // nobody presses what he can't see
    Tween::Alpha(ctrlFadeImg.Get(), uncover ? 0 : 1, DecodeCommon::CTRL_FADE_DUR)
        .Ease(Ease::Flash)
        .SetModuleType(ModuleType::Decode)
        .OnStep({this, [this] { switchReadyGuideRect->SetOpacity(ctrlFadeImg->color.a); }})  // it lies on the notebook
        .OnComplete({this, [=, this] {
        // Switched off once it is fully transparent. BlendCtrlContent relies on this and takes an
        // inactive cover as one that hides nothing.
        if (uncover) ctrlFadeImg->node->SetActive(false);
        then();
    }});
}

// Without the notebook between them, which hadn't covered the last one yet.
void DecodePanel::BlendCtrlContent(const Node& closeUps) {
    // What the cover already hides needn't fade: at an alpha of 0.25 the old close-ups start at
    // 0.75, and at 1 nothing is blended. The cover is cleared only if FadeAway found something to
    // dissolve, or the change would be abrupt.
    float covered = ctrlFadeImg->node->IsActive() ? ctrlFadeImg->color.a : 0;
    if (covered < 1 && FadeAway(closeUps, 1 - covered)) ctrlFadeImg->SetAlpha(0);
}

bool DecodePanel::FadeAway(const Node& area, float opacity) {
    Node* last = Passage::Dissolve(area, opacity);
    // Nothing was there to dissolve, and the caller leaves its cover as it is.
    if (!last) return false;
    last->SetParent(node);
    last->SetSiblingIndex(ctrlFadeImg->node->SiblingIndex() + 1);  // also while the notebook comes
    return true;
}

void DecodePanel::ShowApGuide(Action<> paid) { InCtrlContent(ApGuideCtrl, "ApGuideCtrl").Init(std::move(paid)); }

void DecodePanel::HideApGuide() {
    if (ApGuideCtrl) ApGuideCtrl->Hide();
}

void DecodePanel::ShowTipText(const std::string& hintID, std::shared_ptr<const TipInfo> step) {
    if (!TipMaskCtrl) {
        TipMaskCtrl = MakeCaseView<CaseView>("cases/views/TipMaskCtrl", DecodeCtrl->GetSceneContent());
        TipMaskCtrl->InitLayout();
    }
    // The mask is made once and switched on again for each hint.
    TipMaskCtrl->node->SetActive(true);
    // During the lesson about hints the mask is enough, and the text box stays closed.
    if (HintsAreNew()) return;
    CloseMonolog();  // the hint lies where thoughts do
    TipTextCtrl->Init(hintID, std::move(step));
    constexpr float OVER_ROOM = 342, OVER_CLOSE_UPS = -429;  // an open close-up is what the hint speaks of
    TipTextCtrl->node->SetAnchoredPosition({0, DecodeCtrl->curFocusKey.empty() ? OVER_CLOSE_UPS : OVER_ROOM});
}

void DecodePanel::TipTextOkClick(const std::string& hint) {
    if (DecodeCtrl) DecodeCtrl->HintSkip(hint);
}

void DecodePanel::TipTextCloseClick() {
    // Text and mask belong together: closing the box without the mask would leave the scene
    // masked.
    TipTextCtrl->node->SetActive(false);
    HideTipMask();
}

void DecodePanel::HideTipMask() {
    if (TipMaskCtrl) TipMaskCtrl->Hide();
}

void DecodePanel::TutorialNextStep(const std::string& value) {
    // An empty value ends the current lesson; any other names a find for the capture lesson.
    if (value.empty()) CaseTutorialDone();
    else ShowTutorial(Guide::capture, value);
}

void DecodePanel::DisplaySwitchRoleBtn(bool show) {
    switchRoleBtn->node->SetActive(show);
    // The bubble explains the button, so it comes and goes with it.
    if (show) SwitchRoleGuide();
    else switchReadyGuideRect->SetActive(false);
}

void DecodePanel::FirstBtnRefresh() {
    if (LevelRecords::I().sundry->firstFlag && DecodeCtrl) DecodeCtrl->HideDeposits();  // the bank was emptied just now
    FirstPayBtn->RefreshCount();
}

void DecodePanel::UnlockMap(bool show) {
    if (!Config().multiple || !Config().hasMap) return;
    // Written before the refresh, because RefreshMapBtn reads it to decide whether the button is
    // seen.
    CurLevelSaveData->showMap = show;
    RefreshMapBtn();
    ShowCaseTip("Case_text_mapopen", TipsMode::decode);
    ShowTutorial(Guide::map);
}

void DecodePanel::BuyTimeOff() {
    if (std::exchange(ListData().Change().timeFree, true)) return;
    Panels().HidePanel(UICommon::TIME_BUBBLE_PANEL, true);
    tlRect_detail->SetActive(false);
    timeFreeRect->SetActive(true);
    DecodeManager::I().TimeLimitClear();
}

void DecodePanel::SaveProcess() {
    if (IsLoaded()) DecodeCtrl->SaveLevelProgress();
}

void DecodePanel::FreezeLevel() {
    // Set before saving, so that the stored progress carries the mark too.
    CurLevelSaveData->freeze = true;
    SaveProcess();
    Panels().ShowPanel(UICommon::LOSE_PANEL, LoseType::Operate, Config().key);
}

void DecodePanel::OnAwake() {
    On(DecodePanel_levelCompleted, {this, &DecodePanel::LevelCompleted});
    On(DecodePanel_operateReset, {this, [this] {
        if (DecodeCtrl) DecodeCtrl->OperateReset();
    }});
    On(DecodePanel_saveProcess, {this, &DecodePanel::SaveProcess});
    On(DecodePanel_restart, {this, &DecodePanel::Restart});
    On(DecodePanel_muteAllAudio, {this, [](bool mute) { AudioManager::MuteAllSound(mute); }});
    On(DecodePanel_refreshTipsText, {this, [this] { tipsText->SetText(std::to_string(PropertyManager::UserGetTips())); }});
    On(DecodePanel_fakeHide, {this, [this](bool bannerToo) {
        node->SetOpacity(0);
        if (bannerToo) SDKManager::HideBanner();
    }});
    On(DecodePanel_exit, {this, [this] { CaseList::I().levelExit(ListData()); }});
    On(DecodePanel_apGuide, {this, &DecodePanel::ShowApGuide});
    On(DecodePanel_switchLevelInvoke, {this, &DecodePanel::EnterRoom});
    // This subscription and the last one answer with a node for others to point at or place things
    // by, while the rest return nothing.
    On(DecodePanel_Func_targetBtn, {this, [this] { return tlRect_detail.Get(); }});
    On(DecodePanel_TimeFree, {this, &DecodePanel::BuyTimeOff});
    On(DecodePanel_FirstBtnRefresh, {this, &DecodePanel::FirstBtnRefresh});
    On(DecodePanel_Func_GetFirstBtn, {this, [this] { return FirstPayBtn->node; }});
}

}  // namespace cases
