#pragma once
#include <vector>

#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The piggy bank: how full it is, and the one chance to empty it.
class FirstGuidePanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdateText() override;
    void UpdatePanel() override;

    FIELDS(FirstGuidePanel, backBtn, okBtn, detailText, okText, processNumText, holoRect, fillImg, lvObjs, earlySp, fullSp)

private:
    void OkBtnClick();

    Ref<ButtonPro> backBtn, okBtn;
    Ref<TextBlend> detailText, okText;
    Ref<Text> processNumText;
    Ref<Node> holoRect, fillImg;
    std::vector<Ref<Node>> lvObjs;
    Picture earlySp, fullSp;  // of the button that empties it
    Tween holoTweener;
};

}  // namespace cases
