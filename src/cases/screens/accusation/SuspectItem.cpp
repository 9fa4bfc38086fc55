/*
 * Shows one suspect and hands a tap on to ClickCall with that suspect's data.
 */
#include "cases/screens/accusation/SuspectItem.h"

#include "cases/engine/records/DecodeCommon.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

void SuspectItem::Init(const InterrogateAssetData& suspect) {
    curData = suspect;
    // The outline also marks the first Init, so later ones add no second listener. ShowEffect
    // needs it, hence Init comes first.
    if (!outline_) {
        thisBtn->onClick.Add({this, [this] { ClickCall(this, curData); }});
        outline_ = detailImg->Add<Outline>();
        outline_->SetColor(DecodeCommon::UI_SHADOW_EffectColor);
        outline_->SetWidth(DecodeCommon::UI_SHADOW_EffectDistance);
    }
    ShowEffect(false);
}

void SuspectItem::Caught() {
    if (auto* figure = detailImg->Get<Skeleton>()) figure->Play(caughtAnimation, true);
}

COMPONENT(SuspectItem)
COMPONENT(SuspectSign)

}  // namespace cases
