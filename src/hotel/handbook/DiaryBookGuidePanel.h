#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/handbook/HandbookGuest.h"

namespace hotel {

// A guest's finished diary, still closed. Every way out of here opens it.
class DiaryBookGuidePanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;

private:
    void Close() override;

    Ref<Image> detailImg, bgImg, bookImg;
    Ref<TextBlend> nameText;
    HandbookGuest guest;
    FIELDS(DiaryBookGuidePanel, detailImg, bgImg, bookImg, nameText)
};

}  // namespace hotel
