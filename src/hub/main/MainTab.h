#pragma once
#include <vector>

#include "engine/draw/Image.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/GreyEffect.h"

namespace hub {

// One tab of the hub's lower bar. The chosen one stands higher, and wears snow at Christmas.
class MainTab : public Component {
public:
    Ref<ButtonPro> button;

    void Select(bool selected);
    void Lock(bool locked);

    FIELDS(MainTab, button, plate, btnSprites, toggleTextBG, festivalMaskImg, uIEffect, lockObj)

private:
    Ref<Image> plate;
    std::vector<Picture> btnSprites;  // as one of many, and chosen
    Ref<Node> toggleTextBG, festivalMaskImg, lockObj;
    Ref<GreyEffect> uIEffect;
};

}  // namespace hub
