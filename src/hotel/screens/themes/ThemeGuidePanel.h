#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

enum class ThemeGuide;

// A letter that tells of the haunted hotel, the garden or the sea. The garden's flies to its gate.
class ThemeGuidePanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }
    void QuitAnimation(bool destroy, bool force) override;
    bool Escape() override;
    void OnHide() override;

private:
    std::vector<Picture> logoSps;  // in the order of ThemeGuide
    Ref<Image> panelBG, logoImg;
    Ref<TextBlend> detailText;
    Ref<ButtonPro> okBtn;
    FIELDS(ThemeGuidePanel, logoSps, panelBG, logoImg, detailText, okBtn)

    ThemeGuide type{};
};

}  // namespace hotel
