#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/records/DialogAsset.h"
#include "cases/screens/talk/BubblePlace.h"
#include "cases/screens/talk/SpokenLines.h"
#include "engine/motion/Tween.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

class JqTrigger;

// What somebody thinks, in a bubble at a thing of the scene, over all that stands beside it; it goes with the thing. Closed,
// it leaves a button that opens it again; a suspect also has one that tells who that is and puts him on the list.
class MonologCtrl : public MonologView {
public:
    void Woken() override;
    void Started() override;
    void LateFrame() override;
    void Hide() override;
    void Init(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken) override;

    bool TellsOfSuspect() const override { return reading.IsRunning(); }

    Rect Bubble() const { return place->Bubble(); }

    FIELDS(MonologCtrl, suspectBtn, noted, logBtn, logCloseBtn, frameBtn, place, logContent, lines)

private:
    void SayAgain();
    void ShowBtn();
    void LogBtnClick();
    void SuspectBtnClick();
    void CloseBtnClick();
    void FrameClick();
    void Open(ButtonPro& pressed);
    void Fit(Vec2 textSize, float leastHeight);
    float WidestText() const;
    Routine ExplainSuspects();

    Ref<ButtonPro> suspectBtn, logBtn, logCloseBtn, frameBtn;
    Ref<Node> noted;  // ticks the suspect's button off
    Ref<BubblePlace> place;
    Ref<Node> logContent;  // the bubble; among the buttons it takes the place of the one that opened it
    Ref<SpokenLines> lines;
    Ref<JqTrigger> thing;
    std::shared_ptr<MonologAsset> curAsset;
    Tween reading;  // until a suspect's description makes room for what it covers
    Action<> susBtnClickCall;
    Vec2 ownSize, contentScale{1, 1};
};

}  // namespace cases
