#pragma once
#include "cases/engine/panel/DecodePanel.h"
#include "engine/touch/Button.h"
#include "framework/widgets/HollowOutImage.h"
#include "framework/widgets/TextBlend.h"
#include "framework/widgets/TutorialHandCtrl.h"
#include "framework/widgets/TutorialTextCtrl.h"

namespace cases {

// Takes new players by the hand in their first case: what it is about, how to walk, three things to try, how to use an item;
// and once more, for those who don't find on by themselves. It goes on when the case's triggers say so.
class TutorialCtrl : public FirstCaseGuide {
public:
    void Init(const LevelConfigAssetData& config, cases::DecodeCtrl& scene, cases::DecodePanel& panel, float unsafeTop) override;
    void InitLayout() override;
    void ShowStep(int step, int subStep) override;
    void EachFrame() override;
    void OnRefreshText() override;

    FIELDS(TutorialCtrl, topConRect, desk, welcome, skipBtn, pauseBtn, tarBtn, tarImg, veiled, roomCorners, mask, elsewhere, hand, text,
           goal, goalCard, goalImg, goalTitle, goalText, okBtn)

private:
    struct Step;
    static const Step* Find(int step, int subStep);
    void ShowTargetDetail();
    void CloseTargetDetail();
    void PointAt(const Step& shown);
    void ShowMask(const Step& shown);
    void VeilOver(const Node& area);
    void GiveWayToTalk();
    bool SomebodyTalks() const;
    void RestOnceUsed();
    void Next() { ShowStep(curStep, curSubStep + 1); }
    void TutorialNextStep(const std::string& value);
    void SkipBtnClick();
    void LetWalk(bool walk);
    void Insist();

    Ref<Node> topConRect;
    Ref<Node> desk;     // lies where the close-ups are to appear
    Ref<Node> welcome;  // what is seen before there is a case
    Ref<ButtonPro> skipBtn, pauseBtn, tarBtn;
    Ref<Image> tarImg;
    Ref<Node> veiled;  // the part of the screen in which the mask counts
    Ref<Node> roomCorners;
    Ref<HollowOutImage> mask;
    Ref<Button> elsewhere;  // all of the mask but its hole
    Ref<TutorialHandCtrl> hand;
    Ref<TutorialTextCtrl> text;
    Ref<ButtonPro> goal;  // lies behind the card; a tap completes its text
    Ref<Node> goalCard;
    Ref<Image> goalImg;
    Ref<TextBlend> goalTitle, goalText;
    Ref<ButtonPro> okBtn;

    Ref<cases::DecodeCtrl> DecodeCtrl;
    Ref<cases::DecodePanel> DecodePanel;
    int curStep = 1, curSubStep = 1;
    bool effectShow = false;  // the goal is still being typed
    bool listening = false;   // the step has given way to a talk
    bool holding = false;     // something lies in the bag
    float timmer = -1;        // until the second round begins by itself; below 0: it doesn't
};

}  // namespace cases
