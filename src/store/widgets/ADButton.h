#pragma once
#include <string>

#include "engine/draw/Image.h"
#include "engine/effects/ColorGradient.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

// The button of every rewarded advert, content/store/ADButton.xml: shimmers while a video is ready, and is grey until then.
// Its owner calls Init and nothing else; it asks for videos only while it is on the screen.
class ADButton : public MonoBase {
public:
    using MonoBase::Init;
    // What it says while a video is ready and while none is: keys of texts, or the texts themselves. Without any, the owner
    // writes the label.
    void Init(const std::string& key1, const std::string& key2, Action<> action, bool withKey);
    void InitWithDisable(const std::string& key1, bool withKey);  // grey until the next Init
    void Active(bool active);                                     // off: the same, with the words that it has
    void TutActive();                                             // looks ready, for a guide that points at it
    void Effect(bool on);                                         // off: grey, but it can still be pressed
    void OnRefreshText() override;
    bool IsReady() const { return play; }

    void Started() override;
    void EachFrame() override;
    void Enabled() override;
    void Disabled() override;

private:
    void Listen(bool on);
    void UpdateBtn(bool ready);
    void Write(const std::string& text);

    Ref<ButtonPro> thisBtn;
    Optional<TextBlend> adText;
    Ref<Image> adImg;
    Ref<ColorGradient> gradient;

    std::string key_str1, key_str2, adStr1, adStr2;
    bool wKey = false, play = false, listens = false;
    Action<> btnClickCall;
    FIELDS(ADButton, thisBtn, adText, adImg, gradient)
};
