#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/handbook/HandbookGuest.h"

namespace hotel {

// One entry of a guest's diary. One that was found in the hotel flies to the handbook's tab afterwards, where the guides
// about diaries begin.
class DiaryPopUpPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;

private:
    void Close() override;
    void FlyToHandbook(bool explainBook);

    Ref<Image> detailImg, bgImg;
    Ref<TextBlend> titleText, detailText;
    HandbookGuest guest;
    std::string diaryInfoKey;
    bool fromHotel = false;
    FIELDS(DiaryPopUpPanel, detailImg, bgImg, titleText, detailText)
};

}  // namespace hotel
