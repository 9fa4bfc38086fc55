#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

enum class OptionState { lock = 1, use, unlock };  // not owned; in the room; owned

// Base of the rows of the decoration sheet: a picture and a name, dark while it is for sale.
class DecorCell : public MonoBase {
protected:
    void Dress(OptionState state, float pictureRise = 0);

    Ref<TextBlend> nameText;
    Ref<Node> useMarkObj, detailBgObj;
    Ref<Image> detailImg, bgImg;
    Ref<ButtonPro> thisBtn;
    Color unlockCol, selectCol;
    std::vector<Picture> bgSprite;  // for sale, owned
    FIELDS(DecorCell, nameText, useMarkObj, detailBgObj, detailImg, bgImg, thisBtn, unlockCol, selectCol, bgSprite)
};

}  // namespace hotel
