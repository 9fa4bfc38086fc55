#include "travel/screens/NumberPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"
#include "travel/logic/TravelLogicManager.h"

namespace travel {

// Before OnStart, since a number may be filled in as soon as the panel is shown.
void NumberPanel::Initialized() { inputField->AddValueChangedListener({this, &NumberPanel::Typed}); }

void NumberPanel::OnStart() {
    okBtn->onClick.Add({this, [this] {
        if (typed.empty()) inputField->Open();
        Confirm(typed);
    }});
}

void NumberPanel::UpdatePanel() {
    inputField->Init();
    Typed("");
    UpdateText();
}

void NumberPanel::UpdateText() { inputField->InitPlaceHolder(I18n::GetText(hintKey)); }

void NumberPanel::Typed(const std::string& text) {
    typed = text;
    okBtn->node->Get<Image>()->SetPicture(Picture::Find(text.empty() ? "ui/button_grey" : "ui/button_orange"));
}

// So that a slip is mended without typing all of it once more.
void NumberPanel::AskAgain(const Panel<>& self, const std::string& refused) {
    if (!Logic().Running) return;                         // the player has gone elsewhere
    if (!IsShown()) UIPanelManager::I().ShowPanel(self);  // again, it would cover the guide that talks about it
    inputField->SetValue(refused);
}

void DrawSwitch(ButtonPro& button, bool on) { button.node->Get<Image>()->SetPicture(Picture::Find(on ? "ui/switch_on" : "ui/switch_off")); }

void CopyNumber(const std::string& number, const char* button) {
    SDKManager::CopyPaste(number);
    ShowTip("Travel_text_tip3");
    ReportClick(button);
}

}  // namespace travel
