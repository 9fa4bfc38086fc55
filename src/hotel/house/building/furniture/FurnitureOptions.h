#pragma once
#include "doors/HotelTypes.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "engine/touch/Button.h"
#include "framework/panels/MonoBase.h"

// Cells of a list that show a piece of furniture.
namespace hotel {

class FurnitureOption : public MonoBase {
public:
    Ref<Text> nameText;
    Ref<Image> detailImg;
    Ref<Button> button;
    Action<> BtnClickCall;

    void Started() override;
    FIELDS(FurnitureOption, nameText, detailImg, button)
};

// With the name of its kind.
class FurnitureLogoOption : public FurnitureOption {
public:
    void InitDisplay(Picture picture, FurnitureType furniture);
    FIELDS(FurnitureLogoOption)
};

// The picture alone.
class FurniturePreOption : public MonoBase {
public:
    Ref<Image> detailImg;

    using MonoBase::Init;
    void Init(Picture picture) { detailImg->SetPicture(picture); }
    FIELDS(FurniturePreOption, detailImg)
};

}  // namespace hotel
