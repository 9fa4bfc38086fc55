/*
 * Declares a dialog that previews a face and charges for it, but leaves the wardrobe's change to
 * the panel that receives its message.
 */
#pragma once
#include "dressup/figure/DetectivePreviewItem.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace dressup {

// Takes the diamonds for a new face.
class CloakRoomFaceSavePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;

private:
    // Closes the dialog only after a payment that went through.
    void Pay();

    Ref<ButtonPro> saveBtn, cancelBtn;
    Ref<TextBlend> faceCostText;
    Ref<DetectivePreviewItem> previewItem;
    FIELDS(CloakRoomFaceSavePanel, saveBtn, cancelBtn, faceCostText, previewItem)
};

}  // namespace dressup
