#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"

namespace hotel {

// A banner that leads to the suits. The sheet has a tab for them, and doesn't show it.
class SuitEntrance : public MonoBase {
public:
    void Started() override;
    void InitDisplay(float width, const std::vector<int>& logos, Action<> go);  // shows any one of these suits

private:
    Ref<Image> detailImg;
    Ref<ButtonPro> goBtn;
    std::vector<Picture> logoSprite;
    FIELDS(SuitEntrance, detailImg, goBtn, logoSprite)

    Action<> goClickCall;
};

}  // namespace hotel
