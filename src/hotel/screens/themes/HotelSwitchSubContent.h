#pragma once
#include "engine/draw/Image.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/HotelEnums.h"
#include "hotel/screens/SlidingCard.h"

namespace hotel {

// The card of one hotel in the switcher.
class HotelSwitchSubContent : public SlidingCard {
public:
    void InitDisplay(HotelTheme theme, Action<> ok, Action<> close);

private:
    void ShowTitle(HotelTheme theme);

    std::vector<Picture> btnSprites;    // open, locked
    std::vector<Picture> logoSprites;   // by theme
    std::vector<Picture> titleLogoSps;  // haunted, sea
    Ref<Node> lockMark, btnLockMark, coinsMark;
    Ref<Image> btnImg, titleImg, logoImg, titleLogoImg;
    Ref<TextBlend> titleText, detailText, okText;
    FIELDS(HotelSwitchSubContent, btnSprites, logoSprites, titleLogoSps, lockMark, btnLockMark, coinsMark, btnImg, titleImg, logoImg,
           titleLogoImg, titleText, detailText, okText)
};

}  // namespace hotel
