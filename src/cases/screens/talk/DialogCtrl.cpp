#include "cases/screens/talk/DialogCtrl.h"

#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/TriggerEnums.h"

namespace cases {

COMPONENT(DialogCtrl)

void DialogCtrl::Init(const Args& args) {
    dialogAsset = args.Get<std::shared_ptr<DialogAsset>>(0);
    host = args.Get<MonoCtrlBase*>(1);
    package = args.Get<TriggerCtrlType>(2) == TriggerCtrlType::comic ? LevelCommon::LANGUAGE_LEVELLIST : DecodeCommon::LANGUAGE_DECODE;
    effectCall = args.Get<Action<const std::string&>>(3);
    for (auto& dialog : std::exchange(dialogList, {})) dialog->node->Destroy();
    diaCount = dialogAsset ? dialogAsset->dialogs.size() : 0;
    DialogNext();
}

void DialogCtrl::OnClick(const TouchEvent& touch) {
    if (auto* clicks = dynamic_cast<ClickHandler*>(host.Get())) clicks->OnClick(touch);
    DialogNext();
}

void DialogCtrl::DialogNext() {
    if (!dialogAsset) return;
    if (!dialogList.empty()) dialogList.back()->EffectEnd();
    if (dialogList.size() == dialogAsset->dialogs.size()) return;

    const DialogModel& model = dialogAsset->dialogs[dialogList.size()];
    auto* dialog = dialogObj->node->Clone(scrollRect->content.Get())->Get<Dialog>();
    dialogList.push_back(dialog);
    more->SetActive(dialogList.size() < dialogAsset->dialogs.size());
    dialog->node->SetActive(true);
    dialog->Show(model, package, {this, &DialogCtrl::CheckEnd});
    scrollRect->SetNormalizedPosition({0, 0});
    if (host) host->Invoke(DecodeCommand::DecodeCtrl_changeFocus, {});
}

void DialogCtrl::CheckEnd() {
    if (--diaCount == 0) effectCall(dialogAsset->key);
}

}  // namespace cases
