#pragma once
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"
#include "store/pass/PassClaim.h"
#include "store/pass/PassIcons.h"

namespace store {

// A reward's picture, with its amount if it is counted: in a cell of the track, the tip and the pop-up.
class PassPrizeView : public MonoBase {
public:
    void InitDisplay(const PassPrize& prize, const IGetSprite& icons);
    void ShowPicture(const Picture& picture, float size);

    Ref<Image> logoImg;
    Ref<TextBlend> valueText;

private:
    float countedSize = 156, uniqueSize = 188;
    FIELDS(PassPrizeView, logoImg, valueText, countedSize, uniqueSize)
};

}  // namespace store
