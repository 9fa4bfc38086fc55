#include "cases/engine/panel/DecodePanel.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/records/CaseList.h"
#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/JqTrigger.h"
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
constexpr Vec2 RRConPOS_Skip{-101, -220}, RRCon_POS_murder{-110, -70};
constexpr int MSG_Skin_Unload = 26;

// What "TutorialPanel" can explain.
enum TutMode { tips = 2, openMap = 3, capture = 4, suspectTarget = 7, murder = 35 };
constexpr int TUTORIAL_DONE = 1;  // its message: the player did it

void TutorialNext(const Args& args) { UIPanelManager::I().Notification(UICommon::TUTORIAL_PANEL, TUTORIAL_DONE, args); }

std::string AddressOf(std::string pattern, const std::string& key) { return pattern.replace(pattern.find("{0}"), 3, key); }

UIPanelManager& Panels() { return UIPanelManager::I(); }

void ReportHint(const std::string& place, const std::string& id) {
    SDKManager::OnEvent_UMeng_Property({"tips", 1, 1});
    SDKManager::OnEvent_Depth_ProfitDataReduce(PropertyManager::GetProfitString({{LevelRewardType::hint, "1"}}),
                                               PropertyManager::GetProfitString(std::vector{LevelRewardType::hint}), "hint", id, place);
    QvPropertyData spent;
    spent.hint = 1;
    SDKManager::OnEventQv_ProfitData("use", "hint", spent);
}

}  // namespace

// ---- a panel's ----

void DecodePanel::OnStart() {
    auto wire = [this](const Ref<ButtonPro>& button, void (DecodePanel::*click)()) { button->onClick.Add({this, click}); };
    backBtn->onClick.Add({this, [] { ShowCasePanel(UICommon::DECODE_PAUSE_PANEL); }});
    wire(tarBtn, &DecodePanel::TarBtnClick);
    wire(clueSortBtn, &DecodePanel::ClueSortBtnClick);
    wire(tipBtn, &DecodePanel::TipBtnClick);
    wire(suspectBtn, &DecodePanel::SuspectBtnClick);
    wire(switchRoleBtn, &DecodePanel::SwitchRoleBtnClick);
    wire(skipDramaBtn, &DecodePanel::SkipDramaBtnClick);
    mapBtn->onClick.Add({this, [this] {
        ShowCasePanel(UICommon::DECODE_SUBLEVEL_PANEL, {CurLevelCommand, CurLevelSaveData, decodeTipInfo});
        TutorialNext({openMap});
    }});
    skipBtn->onClick.Add({this, [this] { ShowCasePanel(UICommon::SKIP_PANEL, {CurLevelCommand->LevelListData}); }});
    if (PckOptionView) PckOptionView->OnStart();
    if (!TipTextCtrl) return;
    TipTextCtrl->OnStart();
    TipTextCtrl->CloseClickCall = {this, &DecodePanel::CloseTipText};
    TipTextCtrl->OkClickCall = {this, [this](const std::string& hint) { Invoke(DecodePanel_TipsSkip, {hint}); }};
}

void DecodePanel::Show(const Args& args) {
    pause = true;
    CurLevelCommand = args.Get<std::shared_ptr<DecodeLevelCommand>>(0, nullptr);
    UIPanelBase::Show(args);
}

void DecodePanel::UpdatePanel() {
    UpdateText();
    if (!CurLevelCommand || !CurLevelCommand->curLvConfigAsset) return;
    Invoke(DecodePanel_FirstBtnRefresh, {});
    bool murderCase = ListData().murderMark;
    skipBtn->node->SetActive(!murderCase);
    RRBtnCon->SetAnchoredPosition(murderCase ? RRCon_POS_murder : RRConPOS_Skip);
    ReLoadingLevel(false);
}

void DecodePanel::UpdateText() {
    skipGuideText->SetText(I18n::GetText("Case_button_opskip"));
    if (TipTextCtrl) TipTextCtrl->OnRefreshText();
}

void DecodePanel::InitLayout() {
    UIPanelBase::InitLayout();
    float top = Panels().GetSafeAreaTop(), bottom = SDKManager::GetBannerHeight() + Panels().GetSafeAreaBottom();
    topBtnCon->SetAnchoredPosition({0, -offTH / 2 - top});
    offPosY = std::max(top, 0.0f) / 2 - std::max(bottom, 0.0f) / 2;
    offScale = std::min(1.0f, (Panels().RealCanvasSize().y - offTH - offBH - top - bottom) / offLimit);
    skipDramaBtn->node->SetAnchoredY(bottom + 124);
    if (PckOptionView) PckOptionView->Fit(bottom);
}

void DecodePanel::OnUpdate() {
    if (pause) return;
    if (sceneStatus == SceneStatus::drama) {
        if (DramaCtrl) DramaCtrl->OnUpdate();
    } else if (DecodeCtrl) {
        DecodeCtrl->OnUpdate();
    }
    DecodeManager::I().OnUpdate();
}

bool DecodePanel::Escape() {
    if (TipTextCtrl && TipTextCtrl->node->IsActiveInTree()) TipTextCtrl->Hide();
    else ShowCasePanel(UICommon::DECODE_PAUSE_PANEL);
    return true;
}

void DecodePanel::AppResumeCall() {
    if (Panels().AppResumeDecode({UICommon::DECODE_PANEL})) ShowCasePanel(UICommon::DECODE_PAUSE_PANEL, {false});
}

// ---- touches ----

void DecodePanel::OnPress(const TouchEvent& touch) {
    auto* cell = touch.pressed ? touch.pressed->GetInParents<InventoryCell>() : nullptr;
    if (!cell || cell->Value.empty()) Invoke(DecodePanel_closeTips, {});
    if (sceneStatus == SceneStatus::decode && DecodeCtrl) DecodeCtrl->OnPointerDown(touch);
}
void DecodePanel::OnRelease(const TouchEvent& touch) {
    if (sceneStatus == SceneStatus::decode && DecodeCtrl) DecodeCtrl->OnPointerUp(touch);
}
void DecodePanel::OnClick(const TouchEvent& touch) {
    if (sceneStatus == SceneStatus::decode && DecodeCtrl) DecodeCtrl->OnPointerClick(touch);
}
void DecodePanel::OnBeginDrag(const TouchEvent& touch) {
    if (sceneStatus == SceneStatus::decode && DecodeCtrl) DecodeCtrl->OnBeginDrag(touch);
}
void DecodePanel::OnDrag(const TouchEvent& touch) {
    if (sceneStatus == SceneStatus::decode && DecodeCtrl) DecodeCtrl->OnDrag(touch);
}
void DecodePanel::OnEndDrag(const TouchEvent& touch) {
    if (sceneStatus == SceneStatus::decode && DecodeCtrl) DecodeCtrl->OnEndDrag(touch);
}

// ---- loading ----

bool DecodePanel::IsNewPlayersCase() const { return Config().key == TutorialManager::TUT_1_LEVEL && !TutorialManager::Data().decodeLevel_1; }

void DecodePanel::ReLoadingLevel(bool skipDrama) {
    AudioManager::MuteAllSound(false);
    Panels().PropertyRefresh();
    node->SetOpacity(1);
    if (TipTextCtrl) TipTextCtrl->node->SetActive(false);
    if (state == State::ready) {
        DestroyDrama();
        pause = false;
        return RefreshMapBtn();
    }
    Panels().ShowLoading();
    EventManager::PlayCaseGame();
    curInterrogateAsset = nullptr, curMultiTargetAsset = nullptr, curTipAsset = nullptr;
    decodeTipInfo = std::make_shared<DecodeTipInfo>();
    if (!ChooseRoom()) return;

    state = State::loading;
    sceneStatus = SceneStatus::drama;
    dramaTween.Kill();
    dramaGroup->SetActive(true);
    dramaGroup->SetOpacity(1);
    tarDetailImg->SetPicture(Config().targetStamp);
    tarDetailImg->node->SetActive(bool(Config().targetStamp));
    tarBtn->node->Child("sign")->SetActive(!Config().targetStamp);
    QueueAssets(skipDrama);
    RefreshMapBtn();
}

// False when the player must choose it on the map, which shows this panel again.
bool DecodePanel::ChooseRoom() {
    const LevelConfigAssetData& config = Config();
    CurLevelSaveData = DecodeManager::I().GetDecodeLevelSaveData(config.key);
    int& room = CurLevelCommand->subLevelIndex;
    if (room >= 0) return true;
    if (CurLevelCommand->restart || IsNewPlayersCase()) CurLevelSaveData->ClearData();
    room = CurLevelSaveData->curSubIndex;
    if (room >= 0) return true;
    CurLevelSaveData->showMap = config.showMap && config.multiple && config.hasMap;
    room = config.multiple ? config.enterSubLevel : 0;
    if (room >= 0) return true;
    state = State::choosing;
    Panels().EndLoading();
    if (ShowCasePanel(UICommon::DECODE_SUBLEVEL_PANEL, {CurLevelCommand, CurLevelSaveData, decodeTipInfo})) {
        Panels().HidePanel(PanelName());
        return false;
    }
    room = 0;
    return true;
}

void DecodePanel::QueueAssets(bool skipDrama) {
    constexpr ResourcesType DECODE = ResourcesType::decode;
    const std::string& key = Config().key;
    auto record = [&]<class T>(const char* address, std::shared_ptr<const T>& to) {
        if (std::string full = AddressOf(address, key); AddressablesUtils::Has<T>(full))
            AddressablesUtils::LoadAssetAsync<T>(DECODE, full, {this, [&to](const std::shared_ptr<const T>& loaded) { to = loaded; }});
    };
    if (Config().clue) record(DecodeCommon::ADDRESS_INTERROGATEASSET, curInterrogateAsset);
    else if (Config().multiTarget) record(DecodeCommon::ADDRESS_MUITITARGETASSET, curMultiTargetAsset);
    record(DecodeCommon::ADDRESS_TIPASSET, curTipAsset);

    // What is put into this panel, by the component that leads it.
    auto scene = [&]<class T>(const std::string& address, const Ref<Node>& parent, Ref<T>& to) {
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
    hasDrama = !CurLevelSaveData->showDrama && !skipDrama && AddressablesUtils::Has<Template>(drama);
    if (hasDrama) scene(drama, dramaGroup, DramaCtrl);
    scene(DecodeCommon::ADDRESS_PLAYER, caseArea, PlayerCtrl);
    if (Config().supportMode) scene(DecodeCommon::ADDRESS_SUPPORT, caseArea, SupportCtrl);

    if (std::string texts = AddressOf(DecodeCommon::ADDRESS_LEVEL_LANGUAGE, key); AddressablesUtils::Has<TextPackage>(texts))
        AddressablesUtils::LoadAssetAsync<TextPackage>(DECODE, texts, {this, [](const std::shared_ptr<const TextPackage>& loaded) {
            I18n::Instance().AddExt(DecodeCommon::LANGUAGE_DECODE, loaded);
        }});
    if (AddressablesUtils::Has<Template>("cases/marks")) AddressablesUtils::LoadAssetsAsync<Template>(DECODE, "cases/marks");
    AddressablesUtils::LoadAssetsAsync<SoundClip>(DECODE, "DecodeCommonAudio");

    AddressablesUtils::AddLoadedCall({this, [this] { Panels().EndLoading({this, &DecodePanel::ResourcesCompleted}); }});
    AddressablesUtils::LoadingInvoke();
}

void DecodePanel::ResourcesCompleted() {
    if (state != State::loading) return;  // it was left meanwhile
    const LevelConfigAssetData& config = Config();
    if (!DecodeCtrl || !PlayerCtrl) throw std::runtime_error("The scene of case " + config.key + " can't be loaded");
    SDKManager::AppResumeListener().AddOnce({this, &DecodePanel::AppResumeCall});
    topBtnCon->SetActive(true);

    bool timeFree = ListData().timeFree;
    timeFreeRect->SetActive(timeFree);
    tlRect_detail->SetActive(false);
    if (!timeFree)
        DecodeManager::I().TimeLimitInit(config, CurLevelCommand->LevelListData,
                                         {this, [this](const std::string& left) { tlText_detail->SetText(left); }}, {this, [this] {
                                             ShowCasePanel(UICommon::TIME_BUBBLE_PANEL, {DecodeCtrl->node->AnchoredPosition().y * 0.64f * 0.5f});
                                         }});

    tarBtn->node->SetActive(true);
    clueSortBtn->node->SetActive(false);
    clueReadyGuideRect->SetActive(false);
    suspectBtn->node->SetActive(config.clue);
    switchRoleBtn->node->SetActive(config.supportMode);
    switchReadyGuideRect->SetActive(false);
    if (config.supportMode) {
        SwitchRoleBtnRefresh();
        SwitchRoleGuide();
    }
    auto& dark = AudioCommon::CHAPTER_HARROR;
    bool horror = std::find(std::begin(dark), std::end(dark), CurLevelCommand->chapterID) != std::end(dark);
    AudioManager::PlayBGM(config.clue ? AudioCommon::Case_master_murder : horror ? AudioCommon::Case_master_harror : AudioCommon::Case_master_Case);
    if (TutorialManager::Data().decodeLevel_1) SDKManager::ShowBanner();

    state = State::ready;
    DecodeCtrl->node->SetActive(true);
    DecodeCtrl->SetOffSet(offScale, offPosY);
    DecodeCtrl->Play(*this, *this);
    PlayerCtrl->ChangeSkin(CurLevelSaveData->detectiveSkin);
    if (curInterrogateAsset) {
        if (AllAnswered() && CurLevelSaveData->suspectItemList.size() >= curInterrogateAsset->datas.size()) EnterInterrogatePanel();
        CheckClueReady(CurLevelSaveData->clueItemList.size(), CurLevelSaveData->suspectItemList.size());
    }
    if (DramaCtrl) {
        DramaCtrl->node->SetActive(true);
        DramaCtrl->SetOffSet(offScale, offPosY);
        DramaCtrl->Play(*this, *this);
        CurLevelSaveData->showDrama = true;
    }
    pause = false;
    if (hasDrama) return;
    dramaGroup->SetOpacity(0);
    DestroyDrama();
    ShowLevelGuide();
}

void DecodePanel::OnHide() {
    if (state != State::choosing) UnLoadLevel();
}

void DecodePanel::UnLoadLevel() {
    if (state == State::empty) return;
    bool wasReady = state == State::ready;
    state = State::empty;
    pause = true;
    DecodeManager::I().TimeLimitClear();
    if (DecodeCtrl && wasReady) DecodeCtrl->LeaveCase();
    if (DecodeCtrl) DecodeCtrl->OnDestrory();
    if (DramaCtrl) DramaCtrl->OnDestrory();
    for (Component* left : std::initializer_list<Component*>{PlayerCtrl.Get(), SupportCtrl.Get(), tutorialCtrl.Get(), SuspectOptionCtrl.Get()})
        if (left) left->node->Destroy();
    if (PckOptionView) PckOptionView->OnDestrory();
    if (TipTextCtrl) TipTextCtrl->node->SetActive(false);

    I18n::Instance().RemoveExt(DecodeCommon::LANGUAGE_DECODE);
    AudioManager::ReleaseAllSound();
    ModuleManager::I().Notification(ModuleType::Skin, MSG_Skin_Unload, {ModuleType::Decode});
    Utils::StopAllCoroutineWithType(ModuleType::Decode);
    Utils::KillAllTween(ModuleType::Decode);
    AddressablesUtils::ReleaseAll(ResourcesType::decode);
    SDKManager::ClearIncentiveListener();
    SDKManager::AppResumeListener().Remove({this, &DecodePanel::AppResumeCall});
}

void DecodePanel::Restart(bool winRestart, bool skipDrama) {
    LevelListData& data = ListData();
    SDKManager::ShowInterstitialAds(data.index, Common::InterstitialAd_replay);
    UnLoadLevel();
    data.completed = data.restartMark = false;
    data.timeLimitTotal = 0;
    data.ResetStartDTMark();
    data.SetStartDTMark();
    LevelRecords::I().SaveLevelDatas();
    CurLevelSaveData = DecodeManager::I().GetDecodeLevelSaveData(Config().key);
    CurLevelSaveData->ClearData();
    DecodeUtils::SaveData(*CurLevelSaveData, Config().key);
    CurLevelCommand->subLevelIndex = -1;
    ReLoadingLevel(skipDrama);
    CaseList::I().levelRestart(data, winRestart);
}

// ---- the opening ----

void DecodePanel::SkipDramaBtnClick() {
    if (pause || !hasDrama) return;
    hasDrama = false;
    dramaTween = Tween::Opacity(dramaGroup.Get(), 0, 0.5f).Tag(ModuleType::Decode).OnComplete({this, &DecodePanel::DestroyDrama});
    ShowLevelGuide();
}

void DecodePanel::DestroyDrama() {
    if (DramaCtrl) DramaCtrl->OnDestrory();
    dramaGroup->SetActive(false);
    sceneStatus = SceneStatus::decode;
    DecodeCtrlStart();
    ShowTutorial(1);
}

void DecodePanel::DecodeCtrlStart() {
    CoverCtrlContent();
    if (DecodeCtrl) DecodeCtrl->SceneStart();
}

void DecodePanel::ShowLevelGuide() {
    if (IsNewPlayersCase()) CurLevelSaveData->showGuide = true;  // the guide through it shows the goal
    if (std::exchange(CurLevelSaveData->showGuide, true)) return ShowTimeLimit();
    Action<> closed{this, &DecodePanel::ShowTimeLimit};
    if (!ShowCasePanel(UICommon::DECODE_TARGET_DETAIL_PANEL, {CurLevelCommand->curLvConfigAsset, closed})) closed();
}

void DecodePanel::ShowTimeLimit() {
    if (state != State::ready) return;
    Action<> begin{this, [this] {
        if (state != State::ready) return;
        ShowTutorial(2);
        ShowTutorial(7);
        if (ListData().timeFree) return;
        tlRect_detail->SetActive(Config().timeLimit);
        tlText_detail->SetText(DecodeManager::I().GetTimeLimitValue());
        DecodeManager::I().TimeLimitBegin();
    }};
    bool limited = Config().timeLimit && !ListData().timeFree;
    if (!limited || !ShowCasePanel(UICommon::TIME_LIMIT_PANEL, {begin})) begin();
}

// ---- buttons and guides ----

bool DecodePanel::AllAnswered() const {
    return curInterrogateAsset && CurLevelSaveData->clueQCompleteList.size() == curInterrogateAsset->QADatas.size();
}

void DecodePanel::TarBtnClick() {
    auto config = CurLevelCommand->curLvConfigAsset;
    if (config->clue) {
        if (!TutorialManager::Data().decodeLevel_murder && config->key == TutorialManager::TUT_15_LEVEL) TutorialNext({murder});
        ShowCasePanel(UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL, {config, CurLevelSaveData, curInterrogateAsset, CurLevelCommand});
    } else if (config->multiTarget) {
        ShowCasePanel(UICommon::MULTI_TARGET_DETAIL_PANEL, {config, CurLevelSaveData, curMultiTargetAsset});
    } else {
        ShowCasePanel(UICommon::DECODE_TARGET_DETAIL_PANEL, {config});
    }
}

void DecodePanel::ClueSortBtnClick() {
    if (Config().clue) AllAnswered() ? EnterInterrogatePanel() : TarBtnClick();
    clueReadyGuideRect->SetActive(false);
}

void DecodePanel::TipBtnClick() {
    if (!DecodeCtrl || pause) return;
    switchReadyGuideRect->SetActive(false);  // a hint may point there
    bool mustPay = false;
    const TipEntityAsset* hint = DecodeCtrl->Hints.CheckTip(mustPay);
    if (!mustPay) {
        DecodeCtrl->Hints.OpenTip(hint);
    } else if (PropertyManager::UserGetTips() < 1) {
        AudioManager::PlayOnce(SoundClip::Find("hse_noHint"), AudioType::decode);
        ShowCaseStore(StoreType::Tips);
    } else {
        AudioManager::PlayOnce(SoundClip::Find("hse_hint"), AudioType::decode);
        PropertyManager::UserReduceTips(1);
        DecodeCtrl->Hints.OpenTip(hint);
        ReportHint(Config().key + ":" + hint->closeMark, hint->id);
    }
    TutorialNext({tips});
}

void DecodePanel::SuspectBtnClick() {
    if (!Config().clue) return;
    if (!TutorialManager::Data().decodeLevel_suspectTarget) TutorialNext({suspectTarget});
    ShowCasePanel(UICommon::DECODE_SUSPECT_DETAIL_PANEL, {CurLevelCommand->curLvConfigAsset, CurLevelSaveData, curInterrogateAsset});
}

void DecodePanel::SwitchRoleBtnClick() {
    if (!DecodeCtrl || pause) return;
    DecodeCtrl->SwitchRole(CurTargetType::None, -1);
    SwitchRoleBtnRefresh();
    switchReadyGuideRect->SetActive(false);
    TutorialManager::Data().switch_role_btn = true;
    TutorialManager::SaveData();
}

void DecodePanel::SwitchRoleBtnRefresh() {
    auto figure = static_cast<size_t>(CurLevelSaveData->curTargetCtrl);
    if (figure < switchRoleBtnSps.size()) switchRoleImg->SetPicture(switchRoleBtnSps[figure]);
}

void DecodePanel::SwitchRoleGuide() {
    if (TutorialManager::Data().switch_role_btn) return;
    switchReadyGuideRect->SetActive(true);
    switchReadyGuideText->SetText(I18n::GetText("Identity_text_seeother"));
    switchReadyGuideText->SetLayout(TextBlend::Axis::Vertical);
    switchReadyGuideRect->SetHeight(switchReadyGuideText->node->Height() + 60);
}

void DecodePanel::ClueReady() {
    tarBtn->node->SetActive(false);
    suspectBtn->node->SetActive(false);
    clueSortBtn->node->SetActive(true);
    clueReadyGuideRect->SetActive(true);
    clueReadyGuideText->SetText(I18n::GetText("Case_guide_identity_text_step3"));
    clueReadyGuideText->SetLayout(TextBlend::Axis::Vertical);
    clueReadyGuideRect->SetHeight(clueReadyGuideText->node->Height() + 80);
}

void DecodePanel::CheckClueReady(size_t clues, size_t suspects) {
    if (!curInterrogateAsset) return;
    bool enough = AllAnswered() || clues >= static_cast<size_t>(curInterrogateAsset->clues);
    if (enough && suspects >= curInterrogateAsset->datas.size()) ClueReady();
}

void DecodePanel::EnterInterrogatePanel() {
    SDKManager::ShowBanner();
    InterrogateCommand command{curInterrogateAsset, CurLevelCommand->curLvConfigAsset, CurLevelSaveData->clueItemList, {}};
    ShowCasePanel(UICommon::INTERROGATE_PANEL, {command});
}

void DecodePanel::ShowSubLevel(int room) {
    if (room == -1) ShowCasePanel(UICommon::DECODE_SUBLEVEL_PANEL, {CurLevelCommand, CurLevelSaveData, decodeTipInfo});
    else Invoke(DecodePanel_switchLevelInvoke, {room});
    FadeCtrlContent(false, {});
}

void DecodePanel::RefreshMapBtn() { mapBtn->node->SetActive(Config().multiple && Config().hasMap && CurLevelSaveData->showMap); }

// The first steps through certain cases. Their triggers have fixed numbers.
void DecodePanel::ShowTutorial(int type, const std::string& value) {
    const TutorialData& shown = TutorialManager::Data();
    const std::string& key = Config().key;
    auto explain = [&](TutMode mode, std::vector<JqTrigger*> things, Node* button = nullptr) {
        Args args{mode};
        if (button && mode == tips) args.Add(button);
        for (JqTrigger* thing : things)
            if (thing) args.Add(thing->node);
        if (button && mode != tips) args.Add(button);
        ShowCasePanel(UICommon::TUTORIAL_PANEL, args);
    };
    if (!DecodeCtrl) return;
    if (type == 1 && IsNewPlayersCase()) {
        if (!tutorialCtrl) tutorialCtrl = MakeCaseView<FirstCaseGuide>("cases/views/TutorialCtrl", node);
        if (!tutorialCtrl) return;
        tutorialCtrl->node->SetScale(1);
        tutorialCtrl->node->SetAsLast();
        tutorialCtrl->InitLayout();
        tutorialCtrl->Init({CurLevelCommand->curLvConfigAsset, DecodeCtrl, this, Panels().GetSafeAreaTop(), offScale});
        tutorialCtrl->ShowStep(shown.DecodeTutStep, shown.DecodeTutStepSub);
        CurLevelSaveData->showGuide = true;
    } else if (type == 2 && !shown.decodeLevel_tips && key == TutorialManager::TUT_2_LEVEL) {
        explain(tips, {DecodeCtrl->GetJqTriggerByID(17), DecodeCtrl->GetJqTriggerByID(44)}, tipBtn->node);
    } else if (type == 3 && !shown.decodeLevel_map) {
        Run(node, {this, [this]() -> Routine {
            co_await EndOfFrame();
            ShowCasePanel(UICommon::TUTORIAL_PANEL, {openMap, mapBtn->node});
        }});
    } else if (type == 4 && !shown.decodeLevel_capture && key == TutorialManager::TUT_4_LEVEL) {
        int thing = value == "MAN" ? 44 : value == "drawer" ? 50 : value == "box" ? 57 : 0;
        if (thing) explain(capture, {DecodeCtrl->GetJqTriggerByID(thing)});
    } else if (type == 7 && !shown.decodeLevel_murder && key == TutorialManager::TUT_15_LEVEL) {
        auto thing = [&](const char* name) { return DecodeCtrl->GetTriggerScriptBySearchKey(name); };
        explain(murder, {thing("Man1"), thing("PocketClick"), thing("TicketShow")}, clueSortBtn->node);
    }
}

// ---- commands ----

template <class View>
View* DecodePanel::InCtrlContent(Ref<View>& view, const char* name) {
    if (view || !DecodeCtrl) return view.Get();
    view = MakeCaseView<View>(std::string("cases/views/") + name, node);
    if (view) DecodeCtrl->InCtrlContent(*view);
    return view.Get();
}

void DecodePanel::OpenDialog(const Args& args) {
    auto* dialog = InCtrlContent(DialogCtrl, "DialogCtrl");
    Invoke(DecodePanel_closeMonolog, {});
    Invoke(DecodePanel_apGuide_hide, {});
    FadeCtrlContent(true, {});
    if (!dialog) {  // it counts as read
        Run(node, {this, [args]() -> Routine {
            co_await NextFrame();
            args.Get<Action<const std::string&>>(3)(args.Get<std::shared_ptr<DialogAsset>>(0)->key);
        }});
        return;
    }
    dialog->node->SetActive(true);
    dialog->Init(args);
}

void DecodePanel::Capture(const Args& args) {
    auto command = args.Get<std::shared_ptr<PckItemCommand>>(0, nullptr);
    if (command)
        command->animationCallBack = {this, [this, clues = command->tagList.size(), suspects = command->suspectList.size()] {
            CheckClueReady(clues, suspects);
        }};
    Action<> flashed{this, [this, args] {
        if (!args.IsEmpty()) ShowClue(args);
    }};
    auto* flash = InCtrlContent(CaptureCtrl, "CaptureCtrl");
    if (!flash) return flashed();
    flash->node->SetAsLast();
    flash->PlayCapture(flashed);
}

void DecodePanel::ShowClue(const Args& args) {
    auto command = args.Get<std::shared_ptr<PckItemCommand>>(0);
    if (command->itemType == PckItemType::clue) {
        if (!ShowCasePanel(UICommon::CLUE_PANEL, {CurLevelCommand->curLvConfigAsset, command, tarBtn->node})) command->animationCallBack();
    } else if (command->itemType == PckItemType::suspect) {
        if (!SuspectOptionCtrl) SuspectOptionCtrl = MakeCaseView<CaseView>("cases/views/SuspectOptionCtrl", node);
        if (SuspectOptionCtrl) SuspectOptionCtrl->Init({Config().key, command, suspectBtn->node, DecodeCtrl->GetCtrlContent()});
        else command->animationCallBack();
    }
}

void DecodePanel::LevelCompleted(bool real) {
    if (ListData().restartMark) return;  // the clock was faster
    CaseList::I().levelCompleted(ListData(), real);
    Invoke(DecodePanel_saveProcess, {});
    ShowCasePanel(UICommon::WIN_PANEL, {CurLevelCommand});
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
    Tween::Alpha(ctrlFadeImg.Get(), uncover ? 0 : 1, DecodeCommon::CTRL_FADE_DUR).Ease(Ease::Flash).Tag(ModuleType::Decode).OnComplete({this, [=, this] {
        if (uncover) ctrlFadeImg->node->SetActive(false);
        then();
    }});
}

void DecodePanel::ShowTipText(const Args& args) {
    if (!TipMaskCtrl && DecodeCtrl) {
        TipMaskCtrl = MakeCaseView<CaseView>("cases/views/TipMaskCtrl", DecodeCtrl->GetSceneContent());
        if (TipMaskCtrl) TipMaskCtrl->InitLayout();
    }
    if (TipMaskCtrl) TipMaskCtrl->Init({});
    bool explained = TutorialManager::Data().decodeLevel_tips || Config().key != TutorialManager::TUT_2_LEVEL;
    if (TipTextCtrl && explained) TipTextCtrl->Init(args);
}

void DecodePanel::CloseTipText() {
    if (TipTextCtrl) TipTextCtrl->node->SetActive(false);
    if (TipMaskCtrl) TipMaskCtrl->Hide();
}

void DecodePanel::UnlockMap(bool show) {
    if (!Config().multiple || !Config().hasMap) return;
    CurLevelSaveData->showMap = show;
    LevelRecords::I().SaveLevelDatas();
    RefreshMapBtn();
    ShowCaseTip("Case_text_mapopen");
    ShowTutorial(3);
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
    auto toBar = [&](int id) {
        if (PckOptionView) PckOptionView->Invoke(id, args);
    };
    switch (command) {
        case DecodePanel_showTips: return toBar(PckView_showTips);
        case DecodePanel_closeTips: return toBar(PckView_closeTips);
        case DecodePanel_openMonolog:
            if (state == State::empty) return;  // whoever leaves hears no more
            if (!MonologCtrl) MonologCtrl = MakeCaseView<CaseView>("cases/views/MonologCtrl", caseArea.Get());
            return MonologCtrl ? MonologCtrl->Init(args) : void();
        case DecodePanel_closeMonolog: return hide(MonologCtrl);
        case DecodePanel_initPck: return PckOptionView ? PckOptionView->Init(args) : void();
        case DecodePanel_openDialog: return state == State::empty ? void() : OpenDialog(args);
        case DecodePanel_closeDialog: return hide(DialogCtrl);
        case DecodePanel_refreshPck: return toBar(PckView_addItem);
        case DecodePanel_capture: return Capture(args);
        case DecodePanel_levelCompleted: return LevelCompleted(args.Get(0, true));
        case DecodePanel_switchLevel: return Config().multiple ? ShowSubLevel(args.Get<int>(0)) : void();
        case DecodePanel_repairMask: return RepairMask(args.Get<Node*>(0), args.Get<Node*>(1));
        case DecodePanel_ctrlContentFade: return FadeCtrlContent(args.Get<bool>(0), args.Get<Action<>>(1, {}));
        case DecodePanel_freezeLevel: {
            constexpr int OPERATE = 1;  // lost by a wrong step
            CurLevelSaveData->freeze = true;
            Invoke(DecodePanel_saveProcess, {});
            ShowCasePanel(UICommon::LOSE_PANEL, {OPERATE, Config().key});
            return;
        }
        case DecodePanel_showClue: return ShowClue(args);
        case DecodePanel_dramaFinish: return SkipDramaBtnClick();
        case DecodePanel_dramaCtrlMask: return drama_ctrlMask->SetActive(args.Get<bool>(0));
        case DecodePanel_operateReset: return DecodeCtrl ? DecodeCtrl->Invoke(DecodeCtrl_operateReset, {}) : void();
        case DecodePanel_showTipText: return ShowTipText(args);
        case DecodePanel_saveProcess: return state == State::ready && DecodeCtrl ? DecodeCtrl->SaveLevelProgress() : void();
        case DecodePanel_restart: return Restart(args.Get(0, false), args.Get(1, false));
        case DecodePanel_muteAllAudio: return AudioManager::MuteAllSound(args.Get<bool>(0));
        case DecodePanel_unlockMap: return UnlockMap(args.Get<bool>(0));
        case DecodePanel_refreshTipsText: return tipsText->SetText(std::to_string(PropertyManager::UserGetTips()));
        case DecodePanel_fakeHide:
            node->SetOpacity(0);
            return args.Get(0, true) ? SDKManager::HideBanner() : void();
        case DecodePanel_tutorialNextStep: {
            auto value = args.Get<std::string>(0, "");
            return value.empty() ? TutorialNext({}) : ShowTutorial(4, value);
        }
        case DecodePanel_exit: return CaseList::I().levelExit(ListData());
        case DecodePanel_apGuide: {
            auto* guide = InCtrlContent(ApGuideCtrl, "ApGuideCtrl");
            return guide ? guide->Init(args) : args.Get<Action<>>(0, {})();
        }
        case DecodePanel_apGuide_hide: return hide(ApGuideCtrl);
        case DecodePanel_tipMask_hide: return hide(TipMaskCtrl);
        case DecodePanel_switchLevelInvoke:
            if (!Config().multiple) return;
            CurLevelCommand->subLevelIndex = args.Get<int>(0);
            if (state == State::choosing) Panels().ShowPanel(PanelName(), {CurLevelCommand});
            else DecodeCtrlStart();
            return;
        case DecodePanel_TimeFree: return BuyTimeOff();
        case DecodePanel_TipsClose: return CloseTipText();
        case DecodePanel_TipsSkip: return DecodeCtrl ? DecodeCtrl->Invoke(DecodeCtrl_hintSkip, args) : void();
        case DecodePanel_FirstBtnRefresh: {
            const LevelSundrySaveData& bank = LevelRecords::I().sundry;
            if (!FirstPayBtn) return;
            FirstPayBtn->SetActive(!bank.firstFlag && bank.firstPayCount > 0);
            return;
        }
        case DecodePanel_displaySwitchRoleBtn: return switchRoleBtn->node->SetActive(args.Get<bool>(0));
        default: return;
    }
}

Value DecodePanel::InvokeFunc(int id, const Args& args) {
    if (id == DecodePanel_Func_GetFirstBtn) return FirstPayBtn;
    if (id == DecodePanel_Func_targetBtn) return tlRect_detail;
    return UIPanelBase::InvokeFunc(id, args);
}

COMPONENT(DecodePanel)

}  // namespace cases
