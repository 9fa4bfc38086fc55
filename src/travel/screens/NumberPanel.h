#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/InputFieldBlend.h"
#include "travel/logic/UICommon.h"

namespace travel {

// A pop-up in which a number is typed and confirmed. Its button is grey until there is one.
class NumberPanel : public DialogPanel {
public:
    void Initialized() override;
    void OnStart() override;
    void UpdatePanel() override;
    void UpdateText() override;

protected:
    virtual void Confirm(const std::string& number) = 0;
    void AskAgain(const Panel<>& self, const std::string& refused);

private:
    void Typed(const std::string& text);

    Ref<InputFieldBlend> inputField;
    Ref<ButtonPro> okBtn;
    std::string hintKey, typed;
    FIELDS(NumberPanel, inputField, okBtn, hintKey)
};

void DrawSwitch(ButtonPro& button, bool on);
void CopyNumber(const std::string& number, const char* button);  // to the clipboard

}  // namespace travel
