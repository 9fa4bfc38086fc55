#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/HotelEnums.h"

namespace hotel {

// Tells that the player's level has opened another hotel, and takes them there.
class ThemeUnlockPanel : public UIPanelBase {
public:
    void OnStart() override { closeBtn->onClick.Add({this, &ThemeUnlockPanel::OkBtnClick}); }
    void Show(const Args& args) override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }
    bool Escape() override { return OkBtnClick(), true; }  // there is no other way out

private:
    void OkBtnClick();

    std::vector<Picture> logoSps;  // by theme
    Ref<Image> logoImg;
    Ref<TextBlend> detailText;
    Ref<ButtonPro> closeBtn;
    FIELDS(ThemeUnlockPanel, logoSps, logoImg, detailText, closeBtn)

    HotelTheme curTheme{};
};

}  // namespace hotel
