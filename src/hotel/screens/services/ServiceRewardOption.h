#pragma once
#include "engine/draw/Image.h"
#include "framework/base/BigNum.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

// One thing among the rewards, and how much of it.
class ServiceRewardOption : public MonoBase {
public:
    void InitDisplay(BigNum coins);
    void InitDisplay(const std::string& service, int count);

private:
    void Draw(Picture picture, float side, const std::string& amount);

    Picture coinSp;
    Ref<Image> detailImg;
    Ref<TextBlend> numText;
    FIELDS(ServiceRewardOption, coinSp, detailImg, numText)
};

}  // namespace hotel
