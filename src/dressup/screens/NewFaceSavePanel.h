#pragma once
#include "dressup/figure/DetectivePreviewItem.h"
#include "dressup/screens/DressupDialog.h"

namespace dressup {

// The last look at a new detective before they are stored.
class NewFaceSavePanel : public DressupDialog {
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
