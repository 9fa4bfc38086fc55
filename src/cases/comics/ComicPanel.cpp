/*
 * Takes a comic from loading to its end. Show keeps the chapter, UpdatePanel leaves other modules
 * and asks for the comic and its texts, CheckCompleted ends the loading screen, and
 * ResourcesCompleted sets the comic going. The comic then calls back through OpenDialog and
 * HidePanel; the skip button and Escape end in HidePanel too, but without success. ComicCtrl is
 * empty until a comic has been made, so the methods that use it ask first.
 */
#include "cases/comics/ComicPanel.h"

#include <fmt/format.h>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "doors/Hotel.h"
#include "doors/Skin.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/ResourcesUtils.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"

namespace cases {

COMPONENT(ComicPanel)

namespace {

constexpr const char* ZHENTAN_SIT_IDLE_NAME = "zhengce_zuo_idle";

void OpenHotel() {
    LevelManager::I().CheckChapterOpen();
    LevelManager::I().CheckHotelOpen();
    ModuleManager::I().Notification(MSG_Hotel_TutorialCheck);
}

}  // namespace

void ComicPanel::OnAwake() {
    On(ComicPanel_balloonRevealed, {this, [this](std::string key) {
        if (ComicCtrl) ComicCtrl->DialogEffectEnd(key);
    }});
}

void ComicPanel::OnStart() {
    skipBtn->onClick.Add({this, [this] { HidePanel(false); }});
}

void ComicPanel::OnUpdate() {
    if (ComicCtrl) ComicCtrl->OnUpdate();
}

void ComicPanel::InitLayout() {
    UIPanelBase::InitLayout();
    PlaceTopBar(*topCon);
}

void ComicPanel::Show(const Args& args) {
    // The chapter is read before the base shows the panel, as UpdatePanel builds the comic's
    // address from it.
    std::tie(curKey) = UICommon::COMIC_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void ComicPanel::UpdatePanel() {
    using namespace LevelCommon;
    UIPanelBase::UpdatePanel();
    AudioManager::DecodeMute(false);
    EventManager::ComicEnter(curKey);
    CaseTutorialDone(TutMode::hotel_enter);
    // The fade in QuitAnimation leaves the node at 0, and a panel shown again would stay unseen.
    node->SetOpacity(1);
    UIPanelManager::I().ShowLoading();
    ModuleManager::I().ModuleExit(ModuleType::Hotel | ModuleType::Account | ModuleType::Travel | ModuleType::Illustrated);
    // The balloons take their words from these texts. They are asked for only while missing, and
    // as levelList rather than comic, so OnHide doesn't release them with the comic.
    if (!I18n::Instance().HasExt(LANGUAGE_LEVELLIST))
        AddressablesUtils::LoadAssetAsync<TextPackage>(ResourcesType::levelList, ADDRESS_LEVELLIST_LANGUAGE,
                                                       {this, [](auto& texts) { I18n::Instance().AddExt(LANGUAGE_LEVELLIST, texts); }});
    if (ComicCtrl) ComicCtrl->OnDestrory();
    std::string address = fmt::format(DecodeCommon::ADDRESS_COMIC_CTRLPANEL, curKey);
    AddressablesUtils::InstantiateAsync(ResourcesType::comic, address, node, {this, [this](Node* comic) {
        if (!comic) return;
        comic->SetAsFirst();
        ComicCtrl = comic->Get<cases::ComicCtrl>();
    }});
    AddressablesUtils::AddLoadedCall({this, &ComicPanel::CheckCompleted});
    AddressablesUtils::LoadingInvoke();
}

void ComicPanel::CheckCompleted() { UIPanelManager::I().EndLoading({this, &ComicPanel::ResourcesCompleted}); }

void ComicPanel::ResourcesCompleted() {
    if (!ComicCtrl) return;
    if (Skeleton* detective = ComicCtrl->ZhentanSk())
        ModuleManager::I().Invoke(MSG_Skin_Init_Level_Sk, ModuleType::Decode, detective, ZHENTAN_SIT_IDLE_NAME, false, false, false);
    AudioManager::PlayBGM(AudioCommon::Comic);
    ComicCtrl->node->SetActive(true);
    ComicCtrl->SetOffSet(1, 0);
    // Comes last, so that the detective is dressed and the node active before the comic plays.
    ComicCtrl->Play(*this, curKey);
}

void ComicPanel::OpenDialog(std::shared_ptr<DialogAsset> asset) {
    if (!ComicCtrl) return;
    // Made for the first dialog and then used again for later ones.
    if (!DialogCtrl) {
        DialogCtrl = MakeCaseView<cases::DialogCtrl>("cases/views/DialogCtrl", node);
        ComicCtrl->InCtrlContent(*DialogCtrl);
    }
    DialogCtrl->Init(std::move(asset), *ComicCtrl);
}

bool ComicPanel::Escape() {
    HidePanel(false);
    return true;
}

void ComicPanel::HidePanel(bool success) {
    // Skipping, Escape and the comic's own end all meet here; once the panel isn't shown, a
    // further call reports no second exit.
    if (!IsShown()) return;
    EventManager::ComicExit(curKey, success);
    // FirstTime is asked just for COMIC_00, as the test of the chapter comes first.
    bool opensHotel = curKey == TutorialManager::COMIC_00 && TutorialManager::FirstTime(&TutorialData::hotel_enter2);
    if (opensHotel) {  // while the comic still keeps other pop-ups waiting
        LevelManager::I().CheckHotelOpen2();
        ModuleManager::I().Notification(MSG_Hotel_ShowUnlock, &OpenHotel);
    }
    HideThis(true);
    // OpenHotel makes this check itself, so it is made here only when the hotel isn't being
    // opened.
    if (!opensHotel) LevelManager::I().CheckChapterOpen();
}

void ComicPanel::QuitAnimation(bool destroy, bool force) {
    if (force) return UIPanelBase::QuitAnimation(destroy, force);
    // An earlier fade is stopped, so that two don't pull at the same opacity.
    Tweener_.Kill();
    Tweener_ = Tween::Opacity(node, 0, 0.35f).From(1).Ease(Ease::Flash);
    Tweener_.OnComplete({this, [this, destroy] { UIPanelBase::QuitAnimation(destroy, false); }});
}

void ComicPanel::OnHide() {
    if (ComicCtrl) ComicCtrl->OnDestrory();
    ModuleManager::I().Notification(MSG_Skin_DisposeDetectiveCache, ModuleType::Decode, {});
    // What is still moving is stopped before the comic's assets go, so that no tween or coroutine
    // works on a released one.
    Utils::KillAllTween(ModuleType::Decode);
    Utils::StopAllCoroutineWithType(ModuleType::Decode);
    AddressablesUtils::ReleaseAll(ResourcesType::comic);
    ResourcesUtils::UnloadAll(ResourcesType::comic);
    AudioManager::ReleaseAllSound();
    AudioManager::PlayBGM(AudioCommon::Case_master_Case);
}

}  // namespace cases
