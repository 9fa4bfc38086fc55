#pragma once
#include <string>

#include "engine/draw/Image.h"
#include "engine/effects/ColorGradient.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

// The button of every rewarded advert: shimmers while a video is ready, and is grey until then. Its owner calls OnStart,
// OnUpdate each frame, and OnHide.
class ADButton : public MonoBase {
public:
    using MonoBase::Init;
    // What it says while a video is ready and while none is: keys of texts, or the texts themselves.
    void Init(const std::string& key1, const std::string& key2, Action<> action, bool withKey);
    void InitWithDisable(const std::string& key1, bool withKey);  // grey for good
    void Active(bool active);
    void TutActive();  // looks ready, for a guide that points at it
    void OnStart() override;
    void OnUpdate() override;
    void OnHide() override;
    void OnRefreshText() override;
    bool IsReady() const { return play; }

    FIELDS(ADButton, thisBtn, adText, adImg, gradient)

private:
    void UpdateBtn(bool ready);
    void Write(const std::string& text);

    Ref<ButtonPro> thisBtn;
    Optional<TextBlend> adText;
    Ref<Image> adImg;
    Ref<ColorGradient> gradient;

    std::string key_str1, key_str2, adStr1, adStr2;
    bool wKey = false, play = false;
    Action<> btnClickCall;
};
