/*
 * Declares the view that describes a single piece of furniture and offers its reward. InitDisplay
 * must come before a tap on the reward's button, which uses the piece it kept.
 */
#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

struct FurnitureDisplayData;

// What the handbook says about a piece of furniture, below its cell.
class IllustratedDetail : public MonoBase {
public:
    void Started() override;
    void InitDisplay(float arrowX, std::shared_ptr<FurnitureDisplayData> piece);
    void OnRefreshText() override;

private:
    void TakeReward();

    Ref<ButtonPro> diamondBtn;
    Ref<TextBlend> labelText1, detailText, nameText, diaBtnText;
    Ref<Image> detailImg, bgColImg;
    Ref<Node> arrowRect;
    // Null until InitDisplay, and kept so that texts and reward need no arguments.
    std::shared_ptr<FurnitureDisplayData> fdd;
    FIELDS(IllustratedDetail, diamondBtn, labelText1, detailText, nameText, diaBtnText, detailImg, bgColImg, arrowRect)
};

}  // namespace hotel
