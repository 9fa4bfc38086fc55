/*
 * Shows a price and a caption, and passes clicks to the action from the latest Init.
 */
#include "store/widgets/DiamondButton.h"

#include "platform/language/I18n.h"

COMPONENT(DiamondButton)

void DiamondButton::Started() {
    thisBtn->onClick.Add({this, [this] { btnClickCall(); }});
}

void DiamondButton::Init(int cost, const std::string& textKey, Action<> action, bool withKey) {
    priceText->SetText(std::to_string(cost));
    wKey = withKey;
    btnClickCall = std::move(action);
    curTextKey = textKey;
    if (wKey) OnRefreshText();
    else btnText->SetText(textKey);
}

void DiamondButton::OnRefreshText() {
    // A caption given as plain text stays as it is; so does the label before Init.
    if (wKey && !curTextKey.empty()) btnText->SetText(I18n::GetText(curTextKey));
}
