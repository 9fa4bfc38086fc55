#pragma once
#include <string>

#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

// A button with a price in diamonds and a caption, content/store/DiamondButton.xml. Its owner calls Init, and takes the
// diamonds itself.
class DiamondButton : public MonoBase {
public:
    using MonoBase::Init;
    void Init(int cost, const std::string& textKey, Action<> action, bool withKey);  // the caption's key, or the caption itself
    void OnRefreshText() override;

    void Started() override;
    void Enabled() override { OnRefreshText(); }

private:
    Ref<ButtonPro> thisBtn;
    Ref<TextBlend> btnText, priceText;

    std::string curTextKey;
    bool wKey = false;
    Action<> btnClickCall;
    FIELDS(DiamondButton, thisBtn, btnText, priceText)
};
