// DecodePanel: its buttons and guides, and what reaches it as a UICommand.
#include "cases/engine/panel/DecodePanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/records/CaseList.h"
#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Moment.h"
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
    text.SetLayout(TextBlend::Axis::Vertical);
    bubble.SetHeight(text.node->Height() + padding);
}

void ReportHint(const std::string& place, const std::string& id) {
    SDKManager::OnEvent_UMeng_Property({"tips", 1, 1});
    ProfitReport{"hint", id, place}.Spent({{LevelRewardType::hint, 1}});
}

}  // namespace

// ---- buttons and guides ----

bool DecodePanel::AllAnswered() const {
    return curInterrogateAsset && CurLevelSaveData->clueQCompleteList.size() == curInterrogateAsset->QADatas.size();
}

bool DecodePanel::CanAccuse() const {
    return AllAnswered() && CurLevelSaveData->suspectItemList.size() >= curInterrogateAsset->datas.size();
}

void DecodePanel::BackBtnClick() { Panels().ShowPanel(UICommon::DECODE_PAUSE_PANEL, true); }

void DecodePanel::TarBtnClick() {
    auto config = CurLevelCommand->curLvConfigAsset;
    if (CanAccuse()) {  // the last answer was left by the back key, and not every clue was needed for it
        EnterInterrogatePanel();
    } else if (config->clue) {
        if (!TutorialManager::Data().decodeLevel_murder && config->key == TutorialManager::TUT_15_LEVEL) CaseTutorialDone(TutMode::murder);
        Panels().ShowPanel(UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL, config, CurLevelSaveData, curInterrogateAsset, CurLevelCommand);
    } else if (config->multiTarget) {
        Panels().ShowPanel(UICommon::MULTI_TARGET_DETAIL_PANEL, config, CurLevelSaveData, curMultiTargetAsset);
    } else {
        Panels().ShowPanel(UICommon::DECODE_TARGET_DETAIL_PANEL, config, {});
    }
}

void DecodePanel::ClueSortBtnClick() {
    if (Config().clue) AllAnswered() ? EnterInterrogatePanel() : TarBtnClick();
    clueReadyGuideRect->SetActive(false);
}

void DecodePanel::TipBtnClick() {
    auto* scene = Played();
    if (!scene) return;
    switchReadyGuideRect->SetActive(false);  // a hint may point there
    bool mustPay = false;
    const TipEntityAsset* hint = scene->Hints.CheckTip(mustPay);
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
    CaseTutorialDone(TutMode::tips);
}

void DecodePanel::SuspectBtnClick() {
    if (!Config().clue) return;
    if (!TutorialManager::Data().decodeLevel_suspectTarget) CaseTutorialDone(TutMode::suspectTarget);
    Panels().ShowPanel(UICommon::DECODE_SUSPECT_DETAIL_PANEL, CurLevelCommand->curLvConfigAsset, CurLevelSaveData, curInterrogateAsset);
}

void DecodePanel::SwitchRoleBtnClick() {
    if (!Played()) return;
    Played()->SwitchRole(CurTargetType::None, -1);
    switchReadyGuideRect->SetActive(false);
    TutorialManager::Data().switch_role_btn = true;
    TutorialManager::SaveData();
}

void DecodePanel::SwitchRoleBtnRefresh() {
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
    tarBtn->node->SetActive(false);
    suspectBtn->node->SetActive(false);
    clueSortBtn->node->SetActive(true);
    ShowBubble(*clueReadyGuideRect, *clueReadyGuideText, "Case_guide_identity_text_step3", 80);
}

void DecodePanel::CheckClueReady(size_t clues, size_t suspects) {
    if (!curInterrogateAsset) return;
    bool enough = AllAnswered() || clues >= static_cast<size_t>(curInterrogateAsset->clues);
    if (enough && suspects >= curInterrogateAsset->datas.size()) ClueReady();
}

void DecodePanel::EnterInterrogatePanel() {
    SDKManager::ShowBanner();
    InterrogateCommand command{curInterrogateAsset, CurLevelCommand->curLvConfigAsset, CurLevelSaveData->clueItemList, {}};
    Panels().ShowPanel(UICommon::INTERROGATE_PANEL, command);
}

void DecodePanel::ShowMap() { Panels().ShowPanel(UICommon::DECODE_SUBLEVEL_PANEL, CurLevelCommand, CurLevelSaveData, decodeTipInfo); }

// -1: the player chooses on the map; without one he stays, and who isn't in the room yet comes in.
void DecodePanel::ShowSubLevel(int room) {
    if (room == -1 && !Config().hasMap) room = CurLevelSaveData->curSubIndex;
    FadeCtrlContent(false, {});  // first: the next room may begin with a dialogue
    if (room == -1) ShowMap();
    else Invoke(DecodePanel_switchLevelInvoke, {room});
}

void DecodePanel::MapBtnClick() {
    if (!Played()) return;
    ShowMap();
    CaseTutorialDone(TutMode::openMap);
}

void DecodePanel::RefreshMapBtn() { mapBtn->node->SetActive(Config().multiple && Config().hasMap && CurLevelSaveData->showMap); }

// The first steps through certain cases. Their triggers have fixed numbers.
void DecodePanel::ShowTutorial(Guide guide, const std::string& value) {
    if (!DecodeCtrl) return;
    const TutorialData& shown = TutorialManager::Data();
    auto isDue = [&](bool wasShown, const std::string& key) { return !wasShown && Config().key == key; };
    auto at = [](JqTrigger* thing) { return thing ? thing->node : nullptr; };
    auto thing = [&](int id) { return at(DecodeCtrl->GetJqTriggerByID(id)); };
    switch (guide) {
        case Guide::firstCase:
            if (!IsNewPlayersCase()) return;
            if (!tutorialCtrl) tutorialCtrl = MakeCaseView<FirstCaseGuide>("cases/views/TutorialCtrl", node);
            tutorialCtrl->node->SetScale(1);
            tutorialCtrl->node->SetAsLast();
            tutorialCtrl->InitLayout();
            tutorialCtrl->Init({CurLevelCommand->curLvConfigAsset, DecodeCtrl, this, Panels().GetSafeAreaTop(), offScale});
            tutorialCtrl->ShowStep(shown.DecodeTutStep, shown.DecodeTutStepSub);
            CurLevelSaveData->showGuide = true;
            return;
        case Guide::hints:
            if (isDue(shown.decodeLevel_tips, TutorialManager::TUT_2_LEVEL))
                ShowCaseTutorial(TutMode::tips, {tipBtn->node, thing(17), thing(44)});
            return;
        case Guide::map:
            if (shown.decodeLevel_map) return;
            Run(node, {this, [this]() -> Routine {
                co_await EndOfFrame();
                ShowCaseTutorial(TutMode::openMap, {mapBtn->node});
            }});
            return;
        case Guide::capture:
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
    if (!view) {
        view = MakeCaseView<View>(std::string("cases/views/") + name, node);
        DecodeCtrl->InCtrlContent(*view);
    }
    return *view;
}

void DecodePanel::OpenDialog(const Args& args) {
    CaseView& dialog = InCtrlContent(DialogCtrl, "DialogCtrl");
    Invoke(DecodePanel_closeMonolog, {});
    Invoke(DecodePanel_apGuide_hide, {});
    FadeCtrlContent(true, {});
    dialog.node->SetActive(true);
    dialog.Init(args);
}

void DecodePanel::Capture(const Args& args) {
    auto command = args.Get<std::shared_ptr<PckItemCommand>>(0, nullptr);
    if (command)
        command->animationCallBack = {
            this, [this, clues = command->tagList.size(), suspects = command->suspectList.size()] { CheckClueReady(clues, suspects); }};
    Action<> flashed{this, [this, args] {
        if (!args.IsEmpty()) ShowClue(args);
    }};
    CaptureFlash& flash = InCtrlContent(CaptureCtrl, "CaptureCtrl");
    flash.node->SetAsLast();
    flash.PlayCapture(flashed);
}

void DecodePanel::ShowClue(const Args& args) {
    auto command = args.Get<std::shared_ptr<PckItemCommand>>(0);
    if (command->itemType == PckItemType::clue) {
        Panels().ShowPanel(UICommon::CLUE_PANEL, CurLevelCommand->curLvConfigAsset, command, tarBtn->node);
    } else if (command->itemType == PckItemType::suspect) {
        if (!SuspectOptionCtrl) SuspectOptionCtrl = MakeCaseView<CaseView>("cases/views/SuspectOptionCtrl", node);
        SuspectOptionCtrl->Init({Config().key, command, suspectBtn->node, DecodeCtrl->GetCtrlContent()});
    }
}

void DecodePanel::LevelCompleted(bool real) {
    if (ListData().restartMark) return;  // the clock was faster
    CaseList::I().levelCompleted(ListData(), real);
    Invoke(DecodePanel_saveProcess, {});
    Panels().HidePanel(UICommon::TIME_BUBBLE_PANEL, true);
    if (real) Run(node, WinAfterSilence());
    else Panels().ShowPanel(UICommon::WIN_PANEL, CurLevelCommand);
}

// The last words stay for a second, and nothing can disturb them.
Routine DecodePanel::WinAfterSilence() {
    constexpr double SILENCE = 1;
    node->SetTouchable(false);
    while (!Moment::Now().IsSilentFor(SILENCE)) co_await NextFrame();
    node->SetTouchable(true);
    Panels().ShowPanel(UICommon::WIN_PANEL, CurLevelCommand);
}

void DecodePanel::RepairMask(Node* scene, Node* closeUps) {
    auto cover = [](Node& mask, const Node& area) {
        mask.SetPosition(area.Position());
        mask.SetSize(area.WorldRect().Size());
    };
    cover(*sceneMask, *scene);
    cover(*drama_sceneMask, *scene);
    cover(*ctrlMask, *closeUps);
    cover(*drama_ctrlMask, *closeUps);
    cover(*ctrlRest, *closeUps);
    cover(*ctrlFadeImg->node, *closeUps);
    CoverCtrlContent();
}

void DecodePanel::CoverCtrlContent() {
    Tween::KillAll(ctrlFadeImg.Get());
    ctrlFadeImg->SetColor(DecodeCommon::DECODE_BG_COLOR);
    ctrlFadeImg->takesTouches = true;
    ctrlFadeImg->node->SetActive(true);
}

void DecodePanel::FadeCtrlContent(bool uncover, Action<> then) {
    Tween::KillAll(ctrlFadeImg.Get());
    ctrlFadeImg->node->SetActive(true);
    ctrlFadeImg->takesTouches = !uncover;  // nobody presses what he can't see
    Tween::Alpha(ctrlFadeImg.Get(), uncover ? 0 : 1, DecodeCommon::CTRL_FADE_DUR)
        .Ease(Ease::Flash)
        .SetModuleType(ModuleType::Decode)
        .OnComplete({this, [=, this] {
        if (uncover) ctrlFadeImg->node->SetActive(false);
        then();
    }});
}

void DecodePanel::ShowTipText(const Args& args) {
    if (!TipMaskCtrl) {
        TipMaskCtrl = MakeCaseView<CaseView>("cases/views/TipMaskCtrl", DecodeCtrl->GetSceneContent());
        TipMaskCtrl->InitLayout();
    }
    TipMaskCtrl->Init({});
    bool explained = TutorialManager::Data().decodeLevel_tips || Config().key != TutorialManager::TUT_2_LEVEL;
    if (!explained) return;
    Invoke(DecodePanel_closeMonolog, {});  // the hint lies where thoughts do
    TipTextCtrl->Init(args);
}

void DecodePanel::TipTextOkClick(const std::string& hint) {
    if (DecodeCtrl) DecodeCtrl->Invoke(DecodeCtrl_hintSkip, {hint});
}

void DecodePanel::TipTextCloseClick() {
    TipTextCtrl->node->SetActive(false);
    if (TipMaskCtrl) TipMaskCtrl->Hide();
}

void DecodePanel::UnlockMap(bool show) {
    if (!Config().multiple || !Config().hasMap) return;
    CurLevelSaveData->showMap = show;
    LevelRecords::I().SaveLevelDatas();
    RefreshMapBtn();
    ShowCaseTip("Case_text_mapopen", TipsMode::decode);
    ShowTutorial(Guide::map);
}

void DecodePanel::BuyTimeOff() {
    if (std::exchange(ListData().timeFree, true)) return;
    LevelRecords::I().SaveLevelDatas();
    Panels().HidePanel(UICommon::TIME_BUBBLE_PANEL, true);
    tlRect_detail->SetActive(false);
    timeFreeRect->SetActive(true);
    DecodeManager::I().TimeLimitClear();
}

void DecodePanel::Invoke(int command, const Args& args) {
    UIPanelBase::Invoke(command, args);
    auto hide = [](const Ref<CaseView>& view) {
        if (view) view->Hide();
    };
    switch (command) {
        case DecodePanel_showTips: return PckOptionView->Invoke(PckView_showTips, args);
        case DecodePanel_closeTips: return PckOptionView->Invoke(PckView_closeTips, args);
        case DecodePanel_openMonolog:
            if (state == State::empty) return;  // whoever leaves hears no more
            if (!MonologCtrl) MonologCtrl = MakeCaseView<CaseView>("cases/views/MonologCtrl", caseArea.Get());
            return MonologCtrl->Init(args);
        case DecodePanel_closeMonolog: return hide(MonologCtrl);
        case DecodePanel_initPck: return PckOptionView->Init(args);
        case DecodePanel_openDialog: return state == State::empty ? void() : OpenDialog(args);
        case DecodePanel_closeDialog:
            if (DialogCtrl && args.Get(0, false)) return DialogCtrl->PutAway();  // [true]: only if nothing more is to be said
            return hide(DialogCtrl);
        case DecodePanel_refreshPck: return PckOptionView->Invoke(PckView_addItem, args);
        case DecodePanel_capture: return Capture(args);
        case DecodePanel_levelCompleted: return LevelCompleted(args.Get(0, true));
        case DecodePanel_switchLevel: return Config().multiple ? ShowSubLevel(args.Get<int>(0)) : void();
        case DecodePanel_repairMask: return RepairMask(args.Get<Node*>(0), args.Get<Node*>(1));
        case DecodePanel_ctrlContentFade: return FadeCtrlContent(args.Get<bool>(0), args.Get<Action<>>(1, {}));
        case DecodePanel_freezeLevel:
            CurLevelSaveData->freeze = true;
            Invoke(DecodePanel_saveProcess, {});
            return void(Panels().ShowPanel(UICommon::LOSE_PANEL, LoseType::Operate, Config().key));
        case DecodePanel_showClue: return ShowClue(args);
        case DecodePanel_dramaFinish: return SkipDramaBtnClick();
        case DecodePanel_dramaCtrlMask: return drama_ctrlMask->SetActive(args.Get<bool>(0));
        case DecodePanel_operateReset: return DecodeCtrl ? DecodeCtrl->Invoke(DecodeCtrl_operateReset, {}) : void();
        case DecodePanel_showTipText: return ShowTipText(args);
        case DecodePanel_saveProcess: return IsLoaded() ? DecodeCtrl->SaveLevelProgress() : void();
        case DecodePanel_restart: return Restart(args.Get(0, false), args.Get(1, false));
        case DecodePanel_muteAllAudio: return AudioManager::MuteAllSound(args.Get<bool>(0));
        case DecodePanel_unlockMap: return UnlockMap(args.Get<bool>(0));
        case DecodePanel_refreshTipsText: return tipsText->SetText(std::to_string(PropertyManager::UserGetTips()));
        case DecodePanel_fakeHide: node->SetOpacity(0); return args.Get(0, true) ? SDKManager::HideBanner() : void();
        case DecodePanel_tutorialNextStep: {
            auto value = args.Get<std::string>(0, "");
            return value.empty() ? CaseTutorialDone() : ShowTutorial(Guide::capture, value);
        }
        case DecodePanel_exit: return CaseList::I().levelExit(ListData());
        case DecodePanel_apGuide: return InCtrlContent(ApGuideCtrl, "ApGuideCtrl").Init(args);
        case DecodePanel_apGuide_hide: return hide(ApGuideCtrl);
        case DecodePanel_tipMask_hide: return hide(TipMaskCtrl);
        case DecodePanel_switchLevelInvoke:
            if (!Config().multiple) return;
            CurLevelCommand->subLevelIndex = args.Get<int>(0);
            if (state == State::choosing) Panels().ShowPanel(PanelName(), {CurLevelCommand});
            else DecodeCtrlStart();
            return;
        case DecodePanel_TimeFree: return BuyTimeOff();
        case DecodePanel_TipsClose: return TipTextCloseClick();
        case DecodePanel_TipsSkip: return TipTextOkClick(args.Get<std::string>(0, ""));
        case DecodePanel_FirstBtnRefresh:
            if (LevelRecords::I().sundry.firstFlag && DecodeCtrl) DecodeCtrl->HideDeposits();  // the bank was emptied just now
            return FirstPayBtn->RefreshCount();
        case DecodePanel_displaySwitchRoleBtn:
            switchRoleBtn->node->SetActive(args.Get<bool>(0));
            return args.Get<bool>(0) ? SwitchRoleGuide() : switchReadyGuideRect->SetActive(false);
        default: return;
    }
}

Value DecodePanel::InvokeFunc(int id, const Args& args) {
    if (id == DecodePanel_Func_GetFirstBtn) return FirstPayBtn->node;
    if (id == DecodePanel_Func_targetBtn) return tlRect_detail;
    return UIPanelBase::InvokeFunc(id, args);
}

}  // namespace cases
