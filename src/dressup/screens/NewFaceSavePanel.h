#pragma once
#include "dressup/figure/DetectivePreviewItem.h"
#include "framework/dialogs/DialogPanel.h"

namespace dressup {

// The last look at a new detective before they are stored.
class NewFaceSavePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void OnHide() override;

private:
    Ref<ButtonPro> okBtn;
    Ref<DetectivePreviewItem> previewItem;
    Gender gender = Gender::none;
    FIELDS(NewFaceSavePanel, okBtn, previewItem)
};

}  // namespace dressup
