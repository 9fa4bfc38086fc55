#include "cases/screens/map/SubLevelPanel.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/CaseText.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"

namespace cases {

void SubLevelPanel::InitLayout() {
    DialogPanel::InitLayout();
    PlaceTopBar(*topConRect, viewContent.Get());
    Vec2 canvas = UIPanelManager::I().RealCanvasSize();
    bgRect->SetScale(
        std::max({1.0f, canvas.x / DecodeCommon::REFERENCE_RESOLUTION_WIDTH, canvas.y / DecodeCommon::REFERENCE_RESOLUTION_HEIGHT}));
}

void SubLevelPanel::Show(const Args& args) {
    DialogPanel::Show(args);
    AudioManager::MuteAllSound(true);
    tipText->SetText(std::to_string(PropertyManager::UserGetTips()));
    Clear();
    std::tie(curLevelCommand, curLevelSaveData, decodeTipInfo) = UICommon::DECODE_SUBLEVEL_PANEL.Read(args);
    if (!tipArrow) tipArrow = MakeCaseView<HintArrow>(DecodeCommon::ADDRESS_TIPARROWCTRL, node);
    tipArrow->Hide();
    Load();
}

// The player may choose a room before the case itself is there.
void SubLevelPanel::Load() {
    auto address = [this](const char* pattern) { return CorvaneSDKTextUtils::Format(pattern, {curLevelCommand->curLvConfigAsset->key}); };
    AddressablesUtils::LoadAssetAsync<SubLevelAsset>(ResourcesType::decode, address(DecodeCommon::ADDRESS_SUBLEVELASSET),
                                                     {this, [this](auto& loaded) { subLevelAsset = loaded; }});
    std::string texts = address(DecodeCommon::ADDRESS_LEVEL_LANGUAGE);
    if (!I18n::Instance().HasExt(DecodeCommon::LANGUAGE_DECODE) && AddressablesUtils::Has<TextPackage>(texts))
        AddressablesUtils::LoadAssetAsync<TextPackage>(
            ResourcesType::decode, texts, {this, [](auto& loaded) { I18n::Instance().AddExt(DecodeCommon::LANGUAGE_DECODE, loaded); }});
    AddressablesUtils::AddLoadedCall({this, &SubLevelPanel::Fill});
    AddressablesUtils::LoadingInvoke();
}

void SubLevelPanel::Clear() {
    if (!optionPool) optionPool = std::make_unique<ObjPool<SubLevelOption>>(subLvOptionPrefab->node, tempTran.Get());
    for (auto& option : std::exchange(optionList, {})) {
        option->node->SetParent(tempTran.Get());
        optionPool->PushOne(option.Get());
    }
    selectOption->node->SetParent(tempTran.Get());
}

void SubLevelPanel::Fill() {
    if (!subLevelAsset) return;
    Clear();
    for (const SubLevelAssetData& place : subLevelAsset->subLvDatas) {
        int room = std::stoi(place.levelID);
        SubLevelOption* option = selectOption.Get();
        if (room != curLevelCommand->subLevelIndex) optionList.push_back(option = optionPool->PopOne());
        const auto& opened = curLevelSaveData->mapUnLockIDs;
        bool locked = place.isLock && std::find(opened.begin(), opened.end(), place.levelID) == opened.end();
        option->Init(CaseText(DecodeCommon::Sub_level_title, place.levelID), place.stamp, locked);
        option->node->SetName("room" + place.levelID);
        option->node->SetParent(viewContent.Get());
        option->node->SetAnchoredPosition(place.position);
        Tween::Scale(option->node, 0.5f, 1, 0.3f).Ease(Ease::OutBack);
        option->ClickCall = locked ? Action<>() : Action<>{this, [this, room] { Go(room); }};
        if (LeadsToHint(place)) tipArrow->Init(*option->node, SceneTargetDir::Down, {0, option->node->Height() / 2 + 20});
    }
}

bool SubLevelPanel::LeadsToHint(const SubLevelAssetData& place) const {
    if (decodeTipInfo->status != DecodeTipStatus::tip) return false;
    std::string target = std::to_string(decodeTipInfo->targetSceneID);
    return place.levelID == target ||
           std::find(place.tipsRelateIDs.begin(), place.tipsRelateIDs.end(), target) != place.tipsRelateIDs.end();
}

void SubLevelPanel::Go(int room) {
    UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, room);
    HideThis();
}

// Whoever hasn't chosen a room yet leaves the case.
void SubLevelPanel::Close() {
    DialogPanel::Close();
    if (curLevelCommand->subLevelIndex < 0) UIPanelManager::I().DecodeExit(true);
}

void SubLevelPanel::OnHide() { AudioManager::MuteAllSound(false); }

COMPONENT(SubLevelPanel)

}  // namespace cases
