#pragma once
#include "cases/engine/records/InterrogateAsset.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The button of one question of a murder case.
class ClueTypeOption : public MonoBase {
public:
    Action<const QAAssetData&> clickCall;

    void Init(const Args& args) override;  // [QAAssetData]
    void SetSelected(bool selected);
    void SetComplete(bool complete) { completeIcon->SetActive(complete); }

    FIELDS(ClueTypeOption, thisBtn, bgImg, typeImg, typeIcons, numberIcon, numberText, completeIcon)

private:
    Ref<ButtonPro> thisBtn;
    Ref<Image> bgImg, typeImg;
    std::vector<Picture> typeIcons;  // by ClueQAType
    Ref<Node> numberIcon;            // how many clues answer it, when it takes several
    Ref<TextBlend> numberText;
    Ref<Node> completeIcon;
    QAAssetData qaAssetData;
};

}  // namespace cases
