#pragma once
#include <vector>

#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace hub {

// While somebody visits the hotel with an offer: their head, the time that is left, and a bubble with what they say. A tap leads
// to them.
class HotelEventDetail : public MonoBase {
public:
    void Woken() override;
    void OnStart() override;  // follows the hotel's events from now on, until OnHide
    void OnHide() override;
    void OnRefreshText() override;
    void GuideBtnClick();
    void GuideHide() { ShowGuide(false); }

    FIELDS(HotelEventDetail, button, headImg, headSprites, logoObj, timmerText, guideBtn, guideText)

private:
    void EventStatusChange();
    void Timmer(const std::string& text) { timmerText->SetText(text); }
    void ShowGuide(bool show);

    Ref<ButtonPro> button, guideBtn;
    Ref<Image> headImg;
    std::vector<Picture> headSprites;
    Ref<Node> logoObj;
    Ref<TextBlend> timmerText, guideText;

    const char* curGuideKey = nullptr;
};

}  // namespace hub
