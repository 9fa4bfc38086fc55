/*
 * Declares two list cells that keep their own data and report a click through a public callback.
 * The owner fills a cell with Init and sets its callback; Started ties the button to it.
 */
#pragma once
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/engine/records/PckItem.h"
#include "engine/draw/Image.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

// Cells for lists of clues and questions. No screen has them at present.
namespace cases {

class ClueListOption : public Component {
public:
    std::string Value;  // the clue's key
    // Gets the cell's node, its key, and a flag that is passed as false here.
    Action<Node*, const std::string&, bool> ClickCall;

    void Started() override;
    void Init(const std::string& key, PckItem* picture);
    // True only when the last Init was given a picture item.
    bool HasDetail() const { return bool(curItem); }
    FIELDS(ClueListOption, thisBtn, detailImg, nameText)

private:
    Ref<ButtonPro> thisBtn;
    Ref<Node> detailImg;
    Ref<TextBlend> nameText;
    Ref<PckItem> curItem;
};

class QATypeOption : public Component {
public:
    // Hands over the cell itself too, so that the receiver can call ChangeState on it.
    Action<Node*, const QAAssetData&, QATypeOption*> clickCall;

    void Started() override;
    void Init(const QAAssetData& question);
    void ChangeState(int state);  // 1: highlighted
    FIELDS(QATypeOption, thisBtn, image)

private:
    Ref<ButtonPro> thisBtn;
    Ref<Image> image;
    QAAssetData qAAssetData;
};

}  // namespace cases
