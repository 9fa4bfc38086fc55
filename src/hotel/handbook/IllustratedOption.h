#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/handbook/Handbook.h"
#include "hotel/handbook/HandbookGuest.h"
#include "hotel/handbook/IlluHeart.h"

namespace hotel {

// One cell of the handbook: a guest or a piece of furniture, or its shadow while the player doesn't know it, with marks for
// what waits inside.
class IllustratedOption : public MonoBase {
public:
    Action<IllustratedOption*> BtnClickCall;  // never of a locked one
    HandbookGuest guest;
    std::shared_ptr<FurnitureDisplayData> fdd;  // none: it shows the guest

    void Started() override;
    void InitDisplay(HandbookGuest shown);
    void InitDisplay(std::shared_ptr<FurnitureDisplayData> piece);
    void Focus(bool focused);
    void RefreshRedMark();
    void OnRefreshText() override;

private:
    void Dress(AvatarQuality quality, HotelTheme home);
    void ShowBookMark(bool show);

    std::vector<Picture> themeLogoSprites;  // haunted, sea
    Ref<Node> diaryBookMark, diamondMark, focuObj, maskObj, redMark;
    Ref<TextBlend> heartFillText, nameText;
    Ref<Image> detailImg, bgColImg, themeMarkBgImg, themeMarkLogoImg;
    Ref<IlluHeart> heartObj;
    Ref<ButtonPro> button;
    std::string nameStr;
    bool unlock = false, showThemeMark = false;
    Tween wiggle;
    FIELDS(IllustratedOption, themeLogoSprites, diaryBookMark, diamondMark, focuObj, maskObj, redMark, heartFillText, nameText, detailImg,
           bgColImg, themeMarkBgImg, themeMarkLogoImg, heartObj, button)
};

}  // namespace hotel
