#pragma once
#include "cases/engine/records/InterrogateAsset.h"
#include "engine/draw/Image.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The picture of a kind of question.
Picture IconOf(ClueQAType type, bool highlighted = false);

// The button of one question of a murder case.
class ClueTypeOption : public Component {
public:
    Action<const QAAssetData&> clickCall;

    void Init(const QAAssetData& question);
    bool Selected() const { return selected_; }
    void SetSelected(bool selected);
    void SetComplete(bool complete) { completeIcon->SetActive(complete); }

    FIELDS(ClueTypeOption, thisBtn, bgImg, typeImg, numberIcon, numberText, completeIcon)

private:
    Ref<ButtonPro> thisBtn;
    Ref<Image> bgImg, typeImg;
    Ref<Node> numberIcon;  // how many clues answer it, when it takes several
    Ref<TextBlend> numberText;
    Ref<Node> completeIcon;
    QAAssetData qaAssetData;
    bool selected_ = false;
};

}  // namespace cases
