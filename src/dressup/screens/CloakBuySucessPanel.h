#pragma once
#include "dressup/figure/DetectivePreviewItem.h"
#include "framework/dialogs/DialogPanel.h"

namespace dressup {

// After a purchase: shows the detective in what was bought, and offers to keep it on. Showing it changes nothing.
class CloakBuySucessPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;

private:
    Ref<ButtonPro> wearBtn;
    Ref<DetectivePreviewItem> previewItem;
    SkinDic skinDic;
    FIELDS(CloakBuySucessPanel, wearBtn, previewItem)
};

}  // namespace dressup
