#include "cases/screens/talk/DialogCtrl.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/TriggerEnums.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/player/AudioManager.h"

namespace cases {

COMPONENT(DialogCtrl)

void DialogCtrl::Woken() { closeBtn->onClick.Add({this, &DialogCtrl::Close}); }

void DialogCtrl::Init(std::shared_ptr<DialogAsset> asset, CtrlPanelBase& scene) {
    std::shared_ptr<DialogAsset> interrupted = node->IsActive() && !IsOver() && dialogAsset != asset ? dialogAsset : nullptr;
    node->SetActive(true);
    dialogAsset = std::move(asset);
    host = &scene;
    package = scene.CtrlType == TriggerCtrlType::comic ? LevelCommon::LANGUAGE_LEVELLIST : DecodeCommon::LANGUAGE_DECODE;
    for (auto& dialog : std::exchange(dialogList, {})) dialog->node->Destroy();
    diaCount = dialogAsset ? dialogAsset->dialogs.size() : 0;
    closeBtn->node->SetActive(false);
    hideWhenRead = false;

    auto* rows = scrollRect->content->Get<VerticalGroup>();
    bool remark = diaCount == 1;  // nothing follows it, so it may take the middle
    rows->fitHeight = !remark;
    rows->align = remark ? Align::middleLeft : Align::upperLeft;
    if (remark) rows->node->SetHeight(scrollRect->node->Height());
    DialogNext();
    if (interrupted) host->DialogEffectEnd(interrupted->key);  // nobody will hear the rest, and the story waits for its end
}

void DialogCtrl::OnClick(const TouchEvent& touch) {
    if (auto* clicks = dynamic_cast<ClickHandler*>(host.Get())) clicks->OnClick(touch);
    DialogNext();
}

void DialogCtrl::DialogNext() {
    if (!dialogAsset) return;
    if (!dialogList.empty()) dialogList.back()->EffectEnd();
    if (dialogList.size() == dialogAsset->dialogs.size()) return;

    if (!dialogList.empty()) AudioManager::PlayOnce("talk");  // the first line follows the sound of what was touched
    const DialogModel& model = dialogAsset->dialogs[dialogList.size()];
    auto* dialog = dialogObj->node->Clone(scrollRect->content.Get())->Get<Dialog>();
    dialogList.push_back(dialog);
    more->SetActive(dialogList.size() < dialogAsset->dialogs.size());
    dialog->node->SetActive(true);
    dialog->Show(model, package, {this, &DialogCtrl::CheckEnd});
    scrollRect->SetNormalizedPosition({0, 0});
    if (host) host->DialogFocusChanged();
}

// An earlier bubble that the upper edge would cut is left out, until the player scrolls back.
void DialogCtrl::LateFrame() {
    if (hideWhenRead && IsOver() && (wasLeft || !ReadingTime::I().IsBeingRead())) return Close();
    constexpr float HAT = 30;  // a portrait rises above its row
    Rect view = scrollRect->node->WorldRect();
    bool scrolledBack = scrollRect->IsDragged() || scrollRect->content->WorldRect().y < view.y - HAT;
    for (auto& dialog : dialogList) {
        bool cut = dialog->node->WorldRect().Max().y + HAT > view.Max().y;
        dialog->node->SetOpacity(cut && !scrolledBack && dialog.Get() != dialogList.back().Get() ? 0 : 1);
    }
}

void DialogCtrl::PutAway() {
    hideWhenRead = dialogAsset && dialogList.size() == dialogAsset->dialogs.size();
    wasLeft = hideWhenRead && ReadingTime::I().WasTouchedOn();
    if (wasLeft) dialogList.back()->EffectEnd();
}

void DialogCtrl::Close() { Passage::HideSoftly(*node); }

void DialogCtrl::CheckEnd() {
    if (--diaCount) return;
    closeBtn->node->SetActive(package == DecodeCommon::LANGUAGE_DECODE);
    if (host) host->DialogEffectEnd(dialogAsset->key);
}

}  // namespace cases
