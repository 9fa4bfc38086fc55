/*
 * Leads one case from loading to unloading, with the state field deciding what may happen at each
 * moment. Show stores the command, UpdatePanel calls ReLoadingLevel, and that picks a room and
 * queues the assets; ResourcesCompleted then sets up the scene and either plays the opening or
 * goes straight on. DestroyDrama is the step that enters State::playing, and since Played() hands
 * out the scene just in that state, touches don't reach it sooner. UnLoadLevel leads back to
 * State::empty from wherever the case stands. The room travels in CurLevelCommand->subLevelIndex,
 * where a negative number means that none is chosen yet.
 */
#include "cases/engine/panel/DecodePanel.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/panel/DramaCtrl.h"
#include "cases/engine/records/CaseList.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/LvCommonResources.h"
#include "cases/engine/records/UICommon.h"
#include "doors/Skin.h"
#include "engine/base/Log.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

// The room that the screen leaves to the case: above it the buttons, below it the inventory.
constexpr float offLimit = 1530, offTH = 155, offBH = 235;

// Fills the key in at the first "{0}": "a/{0}/b" with the key "c1" becomes "a/c1/b". The pattern
// must contain the mark, because replace throws when find comes back with npos.
std::string AddressOf(std::string pattern, const std::string& key) { return pattern.replace(pattern.find("{0}"), 3, key); }

}  // namespace

// ---- a panel's ----

void DecodePanel::OnAwake() {
    On(DecodePanel_levelCompleted, {this, [this](bool real) { ending.LevelCompleted(real); }});
    // This message may come before a scene was loaded, hence the test.
    On(DecodePanel_operateReset, {this, [this] {
        if (DecodeCtrl) DecodeCtrl->OperateReset();
    }});
    On(DecodePanel_saveProcess, {this, &DecodePanel::SaveProcess});
    On(DecodePanel_restart, {this, [this](bool winRestart, bool skipDrama) { ending.Restart(winRestart, skipDrama); }});
    On(DecodePanel_muteAllAudio, {this, [](bool mute) { AudioManager::MuteAllSound(mute); }});
    On(DecodePanel_refreshTipsText, {this, [this] { tipsText->SetText(std::to_string(PropertyManager::UserGetTips())); }});
    // Makes the panel invisible but keeps the case loaded. ReLoadingLevel sets the opacity back to
    // 1 when the panel is updated again.
    On(DecodePanel_fakeHide, {this, [this](bool bannerToo) {
        node->SetOpacity(0);
        if (bannerToo) SDKManager::HideBanner();
    }});
    On(DecodePanel_exit, {this, [this] { CaseList::I().levelExit(ListData()); }});
    On(DecodePanel_apGuide, {this, [this](Action<> paid) { talk.ShowApGuide(paid); }});
    On(DecodePanel_switchLevelInvoke, {this, &DecodePanel::EnterRoom});
    On(DecodePanel_Func_targetBtn, {this, [this] { return tlRect_detail.Get(); }});
    On(DecodePanel_TimeFree, {this, &DecodePanel::BuyTimeOff});
    On(DecodePanel_FirstBtnRefresh, {this, [this] { buttons.FirstBtnRefresh(); }});
    On(DecodePanel_Func_GetFirstBtn, {this, [this] { return FirstPayBtn->node; }});
}

void DecodePanel::OnStart() {
    buttons.OnStart();
    talk.OnStart();
    PckOptionView->OnStart();
    skipDramaBtn->onClick.Add({this, &DecodePanel::SkipDramaBtnClick});
}

// The command is stored before the base class shows the panel, so that whatever this sets off
// already finds the new one.
void DecodePanel::Show(const Args& args) {
    std::tie(CurLevelCommand) = UICommon::DECODE_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void DecodePanel::UpdatePanel() {
    UpdateText();
    // Without a command or its config there is nothing to load, and only the texts are refreshed.
    if (!CurLevelCommand || !CurLevelCommand->curLvConfigAsset) return;
    buttons.CaseOpens();
    ReLoadingLevel(false);
}

void DecodePanel::UpdateText() {
    skipGuideText->SetText(I18n::GetText("Case_button_opskip"));
    TipTextCtrl->OnRefreshText();
    tutorials.OnRefreshText();
}

void DecodePanel::InitLayout() {
    UIPanelBase::InitLayout();
    float top = Panels().GetSafeAreaTop(), bottom = SDKManager::GetBannerHeight() + Panels().GetSafeAreaBottom();
    topBtnCon->SetAnchoredPosition({0, -offTH / 2 - top});
    offPosY = std::max(top, 0.0f) / 2 - std::max(bottom, 0.0f) / 2;
    // The case shrinks to the height left between buttons, inventory, safe areas and banner, but
    // never grows. On a canvas 1920 high with top 60 and bottom 160, 1920 - 155 - 235 - 60 - 160 =
    // 1310 are left, and 1310 / 1530 gives a scale of about 0.86.
    offScale = std::min(1.0f, (Panels().RealCanvasSize().y - offTH - offBH - top - bottom) / offLimit);
    skipDramaBtn->node->SetAnchoredY(bottom + 124);
    PckOptionView->Fit(bottom);
}

void DecodePanel::OnUpdate() {
    static constexpr AnyPanel HOLDING[] = {UICommon::DECODE_PAUSE_PANEL,         UICommon::DECODE_RESTART_PANEL,
                                           UICommon::DECODE_TARGET_DETAIL_PANEL, UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL,
                                           UICommon::MULTI_TARGET_DETAIL_PANEL,  PURE_STORE_PANEL};
    // While one of these panels is open, neither the scene nor DecodeManager gets its update, so
    // the case stands still behind it.
    bool isHeld = std::ranges::any_of(HOLDING, [](const AnyPanel& panel) { return Panels().CheckPanelShow(panel); });
    if (!IsLoaded() || isHeld) return;
    // Loaded but not played means that the opening runs. DramaCtrl is set then, because a case
    // without an opening leaves that state within ResourcesCompleted.
    if (auto* scene = Played()) scene->OnUpdate();
    else DramaCtrl->OnUpdate();
    DecodeManager::I().OnUpdate();
}

bool DecodePanel::Escape() {
    // An open hint is closed first, and the next press reaches the back button. While touches are
    // switched off the key does nothing, yet the result is still true.
    if (TipTextCtrl->node->IsActiveInTree()) TipTextCtrl->Hide();
    else if (node->IsTouchable()) buttons.BackBtnClick();
    return true;
}

// Registered in ResourcesCompleted and removed in UnLoadLevel, so it is called for a loaded case
// and not while one is still loading.
void DecodePanel::AppResumeCall() {
    if (Panels().AppResumeDecode({UICommon::DECODE_PANEL.name})) Panels().ShowPanel(UICommon::DECODE_PAUSE_PANEL, false);
}

// ---- touches ----

void DecodePanel::OnPress(const TouchEvent& touch) {
    auto* cell = touch.pressed ? touch.pressed->GetInParents<InventoryCell>() : nullptr;
    // A press on a filled inventory cell leaves the tips open; a press on an empty cell or
    // anywhere else closes them.
    if (!cell || cell->Value.empty()) PckOptionView->CloseTips();
    if (auto* scene = Played()) scene->OnPointerDown(touch);
}
// Like the other touch handlers, this drops the touch unless the case is being played, since
// Played() is null during loading and the opening.
void DecodePanel::OnRelease(const TouchEvent& touch) {
    if (auto* scene = Played()) scene->OnPointerUp(touch);
}
void DecodePanel::OnClick(const TouchEvent& touch) {
    if (auto* scene = Played()) scene->OnPointerClick(touch);
}
void DecodePanel::OnBeginDrag(const TouchEvent& touch) {
    if (auto* scene = Played()) scene->OnBeginDrag(touch);
}
void DecodePanel::OnDrag(const TouchEvent& touch) {
    if (auto* scene = Played()) scene->OnDrag(touch);
}
void DecodePanel::OnEndDrag(const TouchEvent& touch) {
    if (auto* scene = Played()) scene->OnEndDrag(touch);
}

// ---- loading ----

void DecodePanel::ReLoadingLevel(bool skipDrama) {
    AudioManager::MuteAllSound(false);
    Panels().PropertyRefresh();
    // The panel may come back invisible after DecodePanel_fakeHide or with its touches switched
    // off, so both are restored before anything else is decided.
    node->SetOpacity(1);
    node->SetTouchable(true);
    TipTextCtrl->node->SetActive(false);
    // A case that is already loaded isn't loaded twice. DestroyDrama ends an opening that may
    // still run and lets the scene start again.
    if (IsLoaded()) {
        DestroyDrama();
        return buttons.RefreshMapBtn();
    }
    Panels().ShowLoading();
    EventManager::PlayCaseGame();
    // Cleared by hand, because QueueAssets sets a record only if its address exists. Otherwise a
    // case without one would keep that of the case before.
    curInterrogateAsset = nullptr, curMultiTargetAsset = nullptr, curTipAsset = nullptr;
    decodeTipInfo = std::make_shared<DecodeTipInfo>();
    if (!ChooseRoom()) return;

    // ResourcesCompleted goes on only in this state, which is how it notices that the player left
    // during loading.
    state = State::loading;
    dramaGroup->SetActive(true);
    dramaGroup->SetOpacity(1);
    QueueAssets(skipDrama);
    buttons.RefreshMapBtn();
}

// False when the player must choose it on the map, which shows this panel again.
bool DecodePanel::ChooseRoom() {
    const LevelConfigAssetData& config = Config();
    CurLevelSaveData = DecodeManager::I().GetDecodeLevelSaveData(config.key);
    // A reference, so the room chosen below is written into the command. The command's own room
    // comes first, then the saved one, then the config's. With -1 in the command and in the save,
    // a case with several rooms and an enterSubLevel of 2 begins in room 2, and one with -1 there
    // opens the map; a case with a single room takes 0.
    int& room = CurLevelCommand->subLevelIndex;
    if (room >= 0) return true;
    // Must come before the saved room is read, or a restart would lead back to where the player
    // was.
    if (CurLevelCommand->restart || tutorials.IsNewPlayersCase()) ForgetProgress();
    room = CurLevelSaveData->curSubIndex;
    if (room >= 0) return true;
    CurLevelSaveData->showMap = config.showMap && config.multiple && config.hasMap;
    room = config.multiple ? config.enterSubLevel : 0;
    if (room >= 0) return true;
    // Set before the panel hides itself: OnHide unloads nothing in this state, and EnterRoom
    // learns from it that the panel has to be shown again.
    state = State::choosing;
    Panels().EndLoading();
    ShowMap();
    Panels().HidePanel(PanelName());
    return false;
}

// In the save too: the list no longer knows that the case was over, and a finished scene could never be solved again.
void DecodePanel::ForgetProgress() {
    CurLevelSaveData->ClearData();
    DecodeUtils::SaveData(*CurLevelSaveData, Config().key);
}

void DecodePanel::QueueAssets(bool skipDrama) {
    constexpr ResourcesType DECODE = ResourcesType::decode;
    const std::string& key = Config().key;
    // Loads a record if the case has one, and otherwise leaves the member null. The callback runs
    // after this method has returned; its reference stays valid because it names a member of the
    // panel, not a local.
    auto record = [&]<class T>(const char* address, std::shared_ptr<const T>& to) {
        if (std::string full = AddressOf(address, key); AddressablesUtils::Has<T>(full))
            AddressablesUtils::LoadAssetAsync<T>(DECODE, full, {this, [&to](const std::shared_ptr<const T>& loaded) { to = loaded; }});
    };
    if (Config().clue) record(DecodeCommon::ADDRESS_INTERROGATEASSET, curInterrogateAsset);
    else if (Config().multiTarget) record(DecodeCommon::ADDRESS_MUITITARGETASSET, curMultiTargetAsset);
    record(DecodeCommon::ADDRESS_TIPASSET, curTipAsset);

    // What is put into this panel, by the component that leads it.
    auto scene = [&]<class T>(const std::string& address, const Ref<Node>& parent, Ref<T>& to) {
        // The copy stays inactive until ResourcesCompleted or PlayDrama switches it on. If nothing
        // was loaded, the member isn't set, and ResourcesCompleted tests for that.
        AddressablesUtils::LoadAssetAsync<Template>(DECODE, address, {this, [&to, parent](const std::shared_ptr<const Template>& loaded) {
            if (!loaded) return;
            Node* made = loaded->Make(parent.Get());
            made->SetAsFirst();
            made->SetActive(false);
            to = made->Get<T>();
        }});
    };
    AddressablesUtils::LoadAssetsAsync<Template>(DECODE, "cases/" + key);  // what it shows by name: items, clues, suspects
    scene(AddressOf(DecodeCommon::ADDRESS_LEVEL_CTRLPANEL, key), caseArea, DecodeCtrl);
    std::string drama = AddressOf(DecodeCommon::ADDRESS_LEVEL_DRAMAPANEL, key);
    // showDrama in the save means that the opening was already shown, so it is neither loaded nor
    // played again.
    if (!CurLevelSaveData->showDrama && !skipDrama && AddressablesUtils::Has<Template>(drama)) scene(drama, dramaGroup, DramaCtrl);
    scene(DecodeCommon::ADDRESS_PLAYER, caseArea, PlayerCtrl);
    if (Config().supportMode) scene(DecodeCommon::ADDRESS_SUPPORT, caseArea, SupportCtrl);

    if (std::string texts = AddressOf(DecodeCommon::ADDRESS_LEVEL_LANGUAGE, key); AddressablesUtils::Has<TextPackage>(texts))
        AddressablesUtils::LoadAssetAsync<TextPackage>(DECODE, texts, {this, [](const std::shared_ptr<const TextPackage>& loaded) {
            I18n::Instance().AddExt(DecodeCommon::LANGUAGE_DECODE, loaded);
        }});
    AddressablesUtils::LoadAssetsAsync<Template>(DECODE, "cases/marks");
    LvCommonResources::Init();

    AddressablesUtils::AddLoadedCall({this, [this] { Panels().EndLoading({this, &DecodePanel::ResourcesCompleted}); }});
    AddressablesUtils::LoadingInvoke();
}

void DecodePanel::ResourcesCompleted() {
    if (state != State::loading) return;  // it was left meanwhile
    const LevelConfigAssetData& config = Config();
    // Scene and player are required. The opening, the records and the supporter may be missing.
    if (!DecodeCtrl || !PlayerCtrl) throw std::runtime_error("The scene of case " + config.key + " can't be loaded");
    // Rooms count from 0, so with three rooms a saved 3 is already outside.
    if (CurLevelSaveData->curSubIndex >= DecodeCtrl->RoomCount()) {
        Log::Error("Case " + config.key + " was saved in a room that it doesn't have, and begins anew");
        // What was just made has to go first, or the new loading would put a second scene beside
        // it.
        UnLoadLevel();
        return BeginAnew(false);
    }
    SDKManager::AddAppResumeListener({this, &DecodePanel::AppResumeCall});
    InitTimeLimit();
    buttons.CaseBegins();
    PlayMusic();
    if (TutorialManager::Data().decodeLevel_1) SDKManager::ShowBanner();

    // From here on IsLoaded() is true, so progress can be saved and UnLoadLevel calls LeaveCase.
    state = State::opening;
    DecodeCtrl->node->SetActive(true);
    DecodeCtrl->SetOffSet(offScale, offPosY);
    DecodeCtrl->Play(*this, *this);
    PlayerCtrl->ChangeSkin(CurLevelSaveData->detectiveSkin);
    evidence.CaseBegins();
    // With an opening, the step to State::playing waits until the opening ends or is skipped.
    // Without one, DestroyDrama takes that step at once, and the goal follows.
    if (DramaCtrl) return PlayDrama();
    DestroyDrama();
    ShowLevelGuide();
}

void DecodePanel::PlayMusic() {
    auto& dark = AudioCommon::CHAPTER_HARROR;
    // Clue cases keep their own music even in a dark chapter, because clue is tested first.
    bool horror = std::find(std::begin(dark), std::end(dark), CurLevelCommand->chapterID) != std::end(dark);
    AudioManager::PlayBGM(Config().clue ? AudioCommon::Case_master_murder
                          : horror      ? AudioCommon::Case_master_harror
                                        : AudioCommon::Case_master_Case);
}

void DecodePanel::SaveProcess() {
    if (IsLoaded()) DecodeCtrl->SaveLevelProgress();
}

void DecodePanel::OnHide() {
    // While the player chooses on the map, the panel hides but keeps its command and save data for
    // the return.
    if (state != State::choosing) UnLoadLevel();
}

// Called from OnHide and again from Destroyed; the state test turns the second call into nothing.
void DecodePanel::UnLoadLevel() {
    if (state == State::empty) return;
    // Noted before the state changes, since IsLoaded() is false from the next line on. The state
    // goes first so that a save asked for during the teardown is ignored.
    bool wasLoaded = IsLoaded();
    state = State::empty;
    DecodeManager::I().TimeLimitClear();
    if (DecodeCtrl && wasLoaded) DecodeCtrl->LeaveCase();
    if (DecodeCtrl) DecodeCtrl->OnDestrory();
    if (DramaCtrl) DramaCtrl->OnDestrory();
    if (PlayerCtrl) PlayerCtrl->node->Destroy();
    if (SupportCtrl) SupportCtrl->node->Destroy();
    tutorials.CaseIsLeft();
    evidence.CaseIsLeft();
    if (PckOptionView) PckOptionView->OnDestrory();  // these two are gone already when the panel itself is destroyed
    if (TipTextCtrl) TipTextCtrl->node->SetActive(false);

    I18n::Instance().RemoveExt(DecodeCommon::LANGUAGE_DECODE);
    AudioManager::ReleaseAllSound();
    ModuleManager::I().Notification(MSG_Skin_DisposeDetectiveCache, ModuleType::Decode, "");
    // Coroutines and tweens are stopped by module type. Whatever is started for the case must
    // carry ModuleType::Decode, as dramaTween does, or these two calls miss it.
    Utils::StopAllCoroutineWithType(ModuleType::Decode);
    Utils::KillAllTween(ModuleType::Decode);
    // Comes after the nodes made from these resources were told to go.
    AddressablesUtils::ReleaseAll(ResourcesType::decode);
    SDKManager::ClearIncentiveListener();
    SDKManager::RemoveAppResumeListener({this, &DecodePanel::AppResumeCall});
}

void DecodePanel::BeginAnew(bool skipDrama) {
    ForgetProgress();
    // Makes ChooseRoom decide anew instead of keeping the room in the command. The case has to be
    // unloaded by then, because ReLoadingLevel merely continues one that is loaded.
    CurLevelCommand->subLevelIndex = -1;
    ReLoadingLevel(skipDrama);
}

// ---- rooms and close-ups ----

void DecodePanel::ShowMap() { Panels().ShowPanel(UICommon::DECODE_SUBLEVEL_PANEL, CurLevelCommand, CurLevelSaveData, decodeTipInfo); }

void DecodePanel::SwitchLevel(int room) {
    if (!Config().multiple) return;
    // Without a map, -1 turns into the current room, which is then entered once more: in room 2, a
    // call with -1 enters room 2.
    if (room == -1 && !Config().hasMap) room = CurLevelSaveData->curSubIndex;
    fades.Cover();  // first: the next room may begin with a dialogue
    if (room == -1) ShowMap();
    else EnterRoom(room);
}

void DecodePanel::EnterRoom(int room) {
    if (!Config().multiple) return;
    CurLevelCommand->subLevelIndex = room;
    // After the map the panel is hidden and nothing is loaded, so it is shown again and ChooseRoom
    // accepts the room just set. During play the loaded scene simply starts in it.
    if (state == State::choosing) Panels().ShowPanel(PanelName(), {CurLevelCommand});
    else DecodeCtrlStart();
}

Node* DecodePanel::MakeInCtrlContent(const std::string& view) {
    auto* made = MakeCaseView<CaseView>("cases/views/" + view, node);
    DecodeCtrl->InCtrlContent(*made);
    return made->node;
}

// ---- the opening ----

void DecodePanel::PlayDrama() {
    if (tutorials.IsNewPlayersCase()) {  // the guide begins elsewhere, and the room is a surprise
        TutorialHideTop(false);
        skipBtn->node->SetActive(false);
        caseArea->SetOpacity(0);
    }
    PckOptionView->node->SetOpacity(0);  // the button that skips the opening takes its place
    DramaCtrl->node->SetActive(true);
    DramaCtrl->SetOffSet(offScale, offPosY);
    DramaCtrl->Play(*this, *this);
    // Noted when the opening starts, not when it ends, so an opening left halfway counts as shown
    // once the progress is saved.
    CurLevelSaveData->showDrama = true;
}

void DecodePanel::SkipDramaBtnClick() {
    // The state stays at opening for the half second of the fade, so a second press is caught by
    // the running tween.
    if (state != State::opening || dramaTween.IsRunning()) return;
    dramaTween = Tween::Opacity(dramaGroup.Get(), 0, 0.5f).SetModuleType(ModuleType::Decode).OnComplete({this, &DecodePanel::DestroyDrama});
    ShowLevelGuide();
}

// Serves as the end of the opening and as the way past it when there is none, so DramaCtrl may be
// null. It also brings back the room and the inventory that PlayDrama had hidden.
void DecodePanel::DestroyDrama() {
    dramaTween.Kill();
    if (DramaCtrl) DramaCtrl->OnDestrory();
    DramaCtrl = nullptr;
    dramaGroup->SetActive(false);
    caseArea->SetOpacity(1);
    PckOptionView->node->SetOpacity(1);
    // Set before the scene starts, so that whatever SceneStart sets off already finds the case in
    // play.
    state = State::playing;
    DecodeCtrlStart();
    tutorials.ShowTutorial(CaseTutorials::Lesson::firstCase);
}

void DecodePanel::DecodeCtrlStart() {
    if (DecodeCtrl) fades.BlendCloseUps(*DecodeCtrl->ctrlRect);
    fades.CoverAtOnce();
    if (DecodeCtrl) DecodeCtrl->SceneStart();
}

void DecodePanel::ShowLevelGuide() {
    if (tutorials.IsNewPlayersCase()) CurLevelSaveData->showGuide = true;  // the guide through it shows the goal
    // exchange returns the old value. The first time it is false and the goal is shown, with
    // ShowTimeLimit handed on as what follows; later it is true, and the goal is skipped.
    if (std::exchange(CurLevelSaveData->showGuide, true)) return ShowTimeLimit();
    Panels().ShowPanel(UICommon::DECODE_TARGET_DETAIL_PANEL, CurLevelCommand->curLvConfigAsset,
                       Action<>{this, &DecodePanel::ShowTimeLimit});
}

void DecodePanel::ShowTimeLimit() {
    if (!IsLoaded()) return;
    Action<> begin{this, [this] {
        // Asked again, because this may run from the time limit's panel, when the case could have
        // been left.
        if (!IsLoaded()) return;
        tutorials.ShowTutorial(CaseTutorials::Lesson::hints);
        tutorials.ShowTutorial(CaseTutorials::Lesson::murder);
        // Once the limit is bought off, the lessons still come, but the clock is neither shown nor
        // started.
        if (ListData().timeFree) return;
        tlRect_detail->SetActive(Config().timeLimit);
        tlText_detail->SetText(DecodeManager::I().GetTimeLimitValue());
        DecodeManager::I().TimeLimitBegin();
    }};
    if (Config().timeLimit && !ListData().timeFree) Panels().ShowPanel(UICommon::TIME_LIMIT_PANEL, begin);
    else begin();
}

// ---- the time limit ----

void DecodePanel::InitTimeLimit() {
    bool timeFree = ListData().timeFree;
    timeFreeRect->SetActive(timeFree);
    // The clock stays hidden until ShowTimeLimit starts it; here the manager just receives its two
    // callbacks, one for the remaining time as text and one for the bubble. The bubble is placed
    // by 0.64 * 0.5 = 0.32 of the scene's height: a scene at y = -100 gives -32.
    tlRect_detail->SetActive(false);
    if (timeFree) return;
    DecodeManager::I().TimeLimitInit(
        Config(), CurLevelCommand->LevelListData, {this, [this](const std::string& left) { tlText_detail->SetText(left); }},
        {this, [this] { Panels().ShowPanel(UICommon::TIME_BUBBLE_PANEL, DecodeCtrl->node->AnchoredPosition().y * 0.64f * 0.5f); }});
}

void DecodePanel::BuyTimeOff() {
    // A repeated message finds timeFree already true and changes nothing.
    if (std::exchange(ListData().Change().timeFree, true)) return;
    Panels().HidePanel(UICommon::TIME_BUBBLE_PANEL, true);
    tlRect_detail->SetActive(false);
    timeFreeRect->SetActive(true);
    DecodeManager::I().TimeLimitClear();
}

COMPONENT(DecodePanel)

}  // namespace cases
