#pragma once
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/engine/scripts/MonoCtrlBase.h"
#include "engine/effects/Outline.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// A suspect in the line-up. Those whom the player has picked shine.
class SuspectItem : public MonoCtrlBase {
public:
    int _Index = 0;  // the place in the line
    Action<SuspectItem*, const InterrogateAssetData&> ClickCall;
    void Init(const InterrogateAssetData& suspect);
    void ShowEffect(bool show) { outline_->SetEnabled(show); }
    void Caught();
    FIELDS(SuspectItem, thisBtn, detailImg, caughtAnimation)

private:
    std::string caughtAnimation = "rage";  // of a culprit who is named
    Ref<ButtonPro> thisBtn;
    Ref<Node> detailImg;
    Ref<Outline> outline_;
    InterrogateAssetData curData;
};

// The name below a suspect.
class SuspectSign : public MonoCtrlBase {
public:
    void Init(const std::string& name) { nameText->SetText(name); }
    FIELDS(SuspectSign, nameText)

private:
    Ref<TextBlend> nameText;
};

}  // namespace cases
