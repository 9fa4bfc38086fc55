#pragma once
#include "cases/engine/records/InterrogateAsset.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The answer to a question, with its clues: shown again while the player thinks about the culprit.
class ClueListDetail : public MonoBase {
public:
    Action<> CloseClick;
    void Show(const Node& button, const QAAssetData& question);
    void Hide() { node->SetActive(false); }
    FIELDS(ClueListDetail, closeBtn, arrow, logoImg, titleText, detailText, optionGroup, clueGridOption)

private:
    Ref<ButtonPro> closeBtn;
    Ref<Node> arrow;
    Ref<Image> logoImg;
    Ref<TextBlend> titleText, detailText;
    Ref<Node> optionGroup;     // the row of clues
    Ref<Node> clueGridOption;  // what all places in it are copies of
};

}  // namespace cases
