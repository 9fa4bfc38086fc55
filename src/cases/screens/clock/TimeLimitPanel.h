#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Three, two, one, start: then a case's clock runs, and the sign flies to where it stands.
class TimeLimitPanel : public UIPanelBase {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void QuitAnimation(bool destroy, bool force) override;
    void OnHide() override;

    FIELDS(TimeLimitPanel, textBg, face, guideRect, beginBgRect, beginText, guideText)

private:
    void Step();

    Ref<Node> textBg;       // the clock
    Ref<Node> face;         // over its hands, behind the number
    Ref<Node> guideRect;    // holds it
    Ref<Node> beginBgRect;  // "Start"
    Ref<TextBlend> beginText, guideText;
    Ref<Node> tarBtnRect;  // the case's clock
    int TimeIndex = 3;
    Action<> CloseCall;
    Tween sequence;
};

}  // namespace cases
