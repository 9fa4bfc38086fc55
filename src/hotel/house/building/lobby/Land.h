#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

// The ground below the lobby, with an arrow that can show how far the building is pulled.
class Land : public MonoBase {
public:
    void OnUpdate() override;
    void OnRefreshText() override;

    void SetFlag(bool overGround);
    void SetProcess(float rate);
    void ShowGuide(bool show) { guideText->node->SetActive(show); }
    void ShowProcess(bool show) { fillImg->node->SetActive(show); }

private:
    Ref<Node> tAnchor, bAnchor;
    Ref<TextBlend> guideText;
    Ref<Image> fillImg;
    FIELDS(Land, tAnchor, bAnchor, guideText, fillImg)
};

}  // namespace hotel
