/*
 * Runs the buttons around a case: it decides which of them are visible and what a click on them
 * does. OnStart connects them, CaseOpens and CaseBegins then set them up from the configuration of
 * the level, and OfferAccusation changes them again towards the end. The class keeps its state in
 * the panel, the saved level and the tutorial records, so the refresh methods read from there and
 * have to run after a change. Clicks that need the scene first ask whether one is being played,
 * and those that would leave it also ask whether that is allowed now.
 */
#include "cases/engine/panel/CaseButtons.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/Passage.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

// Of the column at the right.
constexpr Vec2 RRConPOS_Skip{-101, -220}, RRCon_POS_murder{-110, -70};

// Counts one hint as spent, so it belongs after a paid hint and not after a free one.
void ReportHint(const std::string& place, const std::string& id) {
    SDKManager::OnEvent_UMeng_Property({"tips", 1, 1});
    ProfitReport{"hint", id, place}.Spent({{LevelRewardType::hint, 1}});
}

}  // namespace

void CaseButtons::OnStart() {
    // Stores a pointer to the method together with this object, so the handlers need both this
    // object and the panel to be there when a click comes.
    auto wire = [this](const Ref<ButtonPro>& button, void (CaseButtons::*click)()) {
        button->onClick.Add({&panel_, [this, click] { (this->*click)(); }});
    };
    wire(panel_.backBtn, &CaseButtons::BackBtnClick);
    wire(panel_.tarBtn, &CaseButtons::TarBtnClick);
    wire(panel_.clueSortBtn, &CaseButtons::ClueSortBtnClick);
    wire(panel_.tipBtn, &CaseButtons::TipBtnClick);
    wire(panel_.suspectBtn, &CaseButtons::SuspectBtnClick);
    wire(panel_.switchRoleBtn, &CaseButtons::SwitchRoleBtnClick);
    // The bubble that points to the other figure is a button as well and does the same as the one
    // it explains.
    wire(panel_.switchReadyGuideRect->Get<ButtonPro>(), &CaseButtons::SwitchRoleBtnClick);
    wire(panel_.mapBtn, &CaseButtons::MapBtnClick);
    // The level is read at the click and not here, so the button serves whichever case is open by
    // then.
    panel_.skipBtn->onClick.Add({&panel_, [this] { Panels().ShowPanel(UICommon::SKIP_PANEL, panel_.CurLevelCommand->LevelListData); }});
    panel_.FirstPayBtn->OnStart();
}

// ---- which of them there are ----

void CaseButtons::CaseOpens() {
    FirstBtnRefresh();
    // A murder case cannot be skipped. Without that button the column moves up, from -220 to -70.
    bool murderCase = panel_.ListData().murderMark;
    panel_.skipBtn->node->SetActive(!murderCase);
    panel_.RRBtnCon->SetAnchoredPosition(murderCase ? RRCon_POS_murder : RRConPOS_Skip);
    FixTargetStamp();
}

void CaseButtons::FixTargetStamp() {
    const Picture& stamp = panel_.Config().targetStamp;
    panel_.tarDetailImg->SetPicture(stamp);
    // With a stamp of its own the case shows that picture; without one the plain sign takes its
    // place, so one of the two is visible.
    panel_.tarDetailImg->node->SetActive(bool(stamp));
    panel_.tarBtn->node->Child("sign")->SetActive(!stamp);
}

void CaseButtons::CaseBegins() {
    const LevelConfigAssetData& config = panel_.Config();
    // Undoes what OfferAccusation did in an earlier case: the target button is back and the one
    // for sorting clues is hidden.
    panel_.topBtnCon->SetActive(true);
    panel_.tarBtn->node->SetActive(true);
    panel_.clueSortBtn->node->SetActive(false);
    panel_.suspectBtn->node->SetActive(config.clue);
    DisplaySwitchRoleBtn(config.supportMode);
    // The portrait matters only where there is another figure to change to.
    if (config.supportMode) SwitchRoleBtnRefresh();
}

void CaseButtons::OfferAccusation() {
    // The clue button takes the place of both others; ClueSortBtnClick can still lead to the
    // target panel if answers are lacking.
    panel_.tarBtn->node->SetActive(false);
    panel_.suspectBtn->node->SetActive(false);
    panel_.clueSortBtn->node->SetActive(true);
}

// ---- pause, and what the case is about ----

void CaseButtons::BackBtnClick() { Panels().ShowPanel(UICommon::DECODE_PAUSE_PANEL, true); }

void CaseButtons::TarBtnClick() {
    // The order of the questions decides: a possible accusation comes before the clues, and a case
    // with clues is not asked about several targets.
    auto config = panel_.CurLevelCommand->curLvConfigAsset;
    auto saved = panel_.CurLevelSaveData;
    if (panel_.evidence.CanAccuse()) {  // the last answer was left by the back key, and not every clue was needed for it
        panel_.evidence.EnterInterrogatePanel();
    } else if (config->clue) {
        // Counts as learned only in the level that teaches it, and only as long as it is not yet
        // on record.
        if (!TutorialManager::Data().decodeLevel_murder && config->key == TutorialManager::TUT_15_LEVEL) CaseTutorialDone(TutMode::murder);
        Panels().ShowPanel(UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL, config, saved, panel_.curInterrogateAsset, panel_.CurLevelCommand);
    } else if (config->multiTarget) {
        Panels().ShowPanel(UICommon::MULTI_TARGET_DETAIL_PANEL, config, saved, panel_.curMultiTargetAsset);
    } else {
        Panels().ShowPanel(UICommon::DECODE_TARGET_DETAIL_PANEL, config, {});
    }
}

void CaseButtons::ClueSortBtnClick() {
    // Until each answer is given, the click does the same as the target button. The guide goes
    // away in either case.
    if (panel_.Config().clue) panel_.evidence.AllAnswered() ? panel_.evidence.EnterInterrogatePanel() : TarBtnClick();
    panel_.evidence.HideClueReadyGuide();
}

void CaseButtons::SuspectBtnClick() {
    // Without clues there is no panel of suspects, and the lesson stays open.
    if (!panel_.Config().clue) return;
    if (!TutorialManager::Data().decodeLevel_suspectTarget) CaseTutorialDone(TutMode::suspectTarget);
    Panels().ShowPanel(UICommon::DECODE_SUSPECT_DETAIL_PANEL, panel_.CurLevelCommand->curLvConfigAsset, panel_.CurLevelSaveData,
                       panel_.curInterrogateAsset);
}

// ---- a hint, and what it costs ----

void CaseButtons::TipBtnClick() {
    DecodeCtrl* scene = panel_.Played();
    if (!scene) return;
    Passage::HideSoftly(*panel_.switchReadyGuideRect);  // a hint may point there
    bool mustPay = false;
    // CheckTip chooses the hint and reports through mustPay whether it costs anything.
    const TipEntityAsset* hint = scene->Hints.CheckTip(mustPay);
    // Whoever is shown what hints are gets the first one.
    if (panel_.tutorials.HintsAreNew() && panel_.ListData().unlockTips.empty()) mustPay = false;
    if (!mustPay) {
        scene->Hints.OpenTip(hint);
    } else if (PropertyManager::UserGetTips() < 1) {
        // With less than one hint left the store opens instead. Nothing is taken off and no hint
        // is shown, so the player has to click again after buying.
        AudioManager::PlayOnce(SoundClip::Find("hse_noHint"), AudioType::decode);
        ShowCaseStore(StoreType::Tips);
    } else {
        AudioManager::PlayOnce(SoundClip::Find("hse_hint"), AudioType::decode);
        // Paid before it is opened. The report follows and names the level and the closeMark of
        // the hint, joined by a colon.
        PropertyManager::UserReduceTips(1);
        scene->Hints.OpenTip(hint);
        ReportHint(panel_.Config().key + ":" + hint->closeMark, hint->id);
    }
    // Reached from all three ways, so a visit to the store ends the lesson too.
    CaseTutorialDone(TutMode::tips);
}

// ---- the map ----

void CaseButtons::MapBtnClick() {
    // The click has no effect while the scene may not be left, and the lesson then remains open.
    if (!panel_.Played() || !panel_.Played()->MayLeave()) return;
    panel_.ShowMap();
    CaseTutorialDone(TutMode::openMap);
    TutorialManager::Change().decodeLevel_map = true;  // found without its guide, too
}

void CaseButtons::RefreshMapBtn() {
    const LevelConfigAssetData& config = panel_.Config();
    // Three things are needed: a level of several scenes that has a map, and the mark in the saved
    // data that it has been found.
    panel_.mapBtn->node->SetActive(config.multiple && config.hasMap && panel_.CurLevelSaveData->showMap);
}

void CaseButtons::UnlockMap(bool show) {
    if (!panel_.Config().multiple || !panel_.Config().hasMap) return;
    // Saved before the refresh, because RefreshMapBtn reads the mark from there.
    panel_.CurLevelSaveData->showMap = show;
    RefreshMapBtn();
    ShowCaseTip("Case_text_mapopen", TipsMode::decode);
    panel_.tutorials.ShowTutorial(CaseTutorials::Lesson::map);
}

// ---- the other figure ----

void CaseButtons::SwitchRoleBtnClick() {
    DecodeCtrl* scene = panel_.Played();
    // Asked before anything is marked, so a click that comes at a bad moment leaves the guide in
    // place.
    if (!scene || !scene->MayLeave()) return;
    TutorialManager::Change().switch_role_btn = true;
    Passage::HideSoftly(*panel_.switchReadyGuideRect);
    scene->SwitchPlayer(CurTargetType::None, -1);
}

void CaseButtons::DisplaySwitchRoleBtn(bool show) {
    panel_.switchRoleBtn->node->SetActive(show);
    // The bubble depends on the button: it may appear with it and is hidden with it.
    if (show) SwitchRoleGuide();
    else panel_.switchReadyGuideRect->SetActive(false);
}

void CaseButtons::SwitchRoleBtnRefresh() {
    CurTargetType moved = panel_.CurLevelSaveData->curTargetCtrl;
    auto figure = static_cast<size_t>(moved);
    // The figure's value is the index of its picture. One beyond the list leaves the picture as it
    // was.
    if (figure < panel_.switchRoleBtnSps.size()) panel_.switchRoleImg->SetPicture(panel_.switchRoleBtnSps[figure]);
    bool isDetective = moved == CurTargetType::Player;  // shown as the player dressed him
    // The two portraits exclude each other: the detective has his own node, and other figures use
    // the picture set above.
    panel_.switchRoleImg->node->SetActive(!isDetective);
    panel_.switchRoleBtn->node->Child("ownPortrait")->SetActive(isDetective);
}

void CaseButtons::SwitchRoleGuide() {
    // Once the player has changed figures, the flag set by SwitchRoleBtnClick keeps the bubble
    // away in later cases too.
    if (TutorialManager::Data().switch_role_btn) panel_.switchReadyGuideRect->SetActive(false);
    else ShowBubble(*panel_.switchReadyGuideRect, *panel_.switchReadyGuideText, "Identity_text_seeother", 60);
}

// ---- the piggy bank ----

void CaseButtons::FirstBtnRefresh() {
    const Ref<DecodeCtrl>& scene = panel_.Scene();
    // The deposits are hidden only if the flag is set and a scene exists; the count on the button
    // is refreshed regardless.
    if (LevelRecords::I().sundry->firstFlag && scene) scene->HideDeposits();  // the bank was emptied just now
    panel_.FirstPayBtn->RefreshCount();
}

}  // namespace cases
