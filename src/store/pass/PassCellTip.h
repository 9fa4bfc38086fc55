#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace store {

// The bubble that says for a moment what a reward is.
class PassCellTip : public MonoBase {
public:
    void InitDisplay(const std::string& words, const Node& target, const Picture& picture);
    void Hide(bool hard);

private:
    Ref<Node> arrowRect, leftAn, rightAn;  // it stays between the last two
    Ref<Image> detailImg;
    Ref<TextBlend> text;
    Tween sequence;
    FIELDS(PassCellTip, arrowRect, leftAn, rightAn, detailImg, text)
};

}  // namespace store
