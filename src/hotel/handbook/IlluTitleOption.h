#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "hotel/handbook/HandbookGuest.h"

namespace hotel {

// The tab of one page in a guest's details. It shows a diamond while the page's reward waits.
class IlluTitleOption : public MonoBase {
public:
    void Started() override;
    bool InitDisplay(int page, Action<int> chosen, const HandbookGuest& owner);
    void Focus(bool focused);
    void RedMark(bool show) { redMark->SetActive(show); }
    bool RefreshDiamondMark();  // whether the page is full, where that is rewarded

private:
    Ref<Node> redMark;
    std::vector<Picture> logoSprites;  // by page; the last is the reward's
    Ref<Image> logoImg, bgColImg;
    Ref<ButtonPro> button;
    Color col_Nor, col_Focus;
    int curPage = 0;
    Action<int> PageBtnCall;
    HandbookGuest guest;
    FIELDS(IlluTitleOption, redMark, logoSprites, logoImg, bgColImg, button, col_Nor, col_Focus)
};

}  // namespace hotel
