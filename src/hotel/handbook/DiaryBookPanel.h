#pragma once
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/touch/ScrollView.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/handbook/HandbookGuest.h"

namespace hotel {

// A guest's finished diary: it opens, and its story writes itself to a music of its own. A tap shows all of it at once.
class DiaryBookPanel : public DialogPanel, public ClickHandler {
public:
    void OnStart() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;
    void OnClick(const TouchEvent& touch) override;

private:
    void Close() override { HideThis(true); }
    void OpenCover();
    void TypeStory();
    void TakeReward();

    Ref<ScrollView> scrollRect;
    Ref<ButtonPro> diaBtn;
    Ref<Node> spineCon, topConRect, guideView, guideGroup;
    Ref<Image> spineBgImg, guideBgImg, guideHeadBgImg, spineDetailImg, guideHeadImg, guideDetailImg;
    Ref<TextBlend> titleText_1, titleText_2, detailText, diaValueText;
    Ref<Skeleton> skeleton;
    HandbookGuest guest;
    std::optional<std::string> lastBgm;
    bool effectShow = false;  // the story is being written
    FIELDS(DiaryBookPanel, scrollRect, diaBtn, spineCon, topConRect, guideView, guideGroup, spineBgImg, guideBgImg, guideHeadBgImg,
           spineDetailImg, guideHeadImg, guideDetailImg, titleText_1, titleText_2, detailText, diaValueText, skeleton)
};

}  // namespace hotel
