#pragma once
#include "cases/chat/TAVGData.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelBase.h"
#include "store/widgets/ADButton.h"

namespace cases {

// Tells how a chat has ended. After the good end the player goes on; after another they try again, skip it for an advert, or leave.
class TAVGFinishPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void OnHide() override { running.Kill(); }

    FIELDS(TAVGFinishPanel, dim, thisBtn, resultImg, roleIconTran, successBtnConGroup, failBtnConGroup, barBgTran, topBarTran,
           bottomBarTran, particleTop, particleBottom, resultIconFinalTran, successSp, failSp, resultText, replayBtn, nextBtn, exitBtn,
           adBtn, sparkles)

private:
    void Reset(Picture partner);
    void Play();
    void Sparkle(Skeleton& sparkle);
    void TypeResult();
    void EffectEndCall();

    Ref<Image> dim, resultImg, roleIconTran;
    Ref<Node> successBtnConGroup, failBtnConGroup, barBgTran, topBarTran, bottomBarTran, particleTop, particleBottom, resultIconFinalTran;
    Picture successSp, failSp;
    Ref<TextBlend> resultText;
    Ref<Button> thisBtn;
    Ref<ButtonPro> replayBtn, nextBtn, exitBtn;
    Ref<ADButton> adBtn;
    std::vector<Ref<Skeleton>> sparkles;
    TAVGNode end;
    bool textEffectShow = false;
    Tween running;
};

}  // namespace cases
