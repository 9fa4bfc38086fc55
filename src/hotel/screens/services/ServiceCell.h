#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/GreyEffect.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

// What all cells of a service have: its picture and name on a plate that can be tapped.
class ServiceCell : public MonoBase {
public:
    using Service = std::shared_ptr<hotel::ServiceData>;
    Service ServiceData;
    Action<Service, Node*> BtnClickCall;  // with the cell

    using MonoBase::Init;
    virtual void Init(Service data);
    void Started() override;
    Node* GetDetailImgRect() const { return detailImg->node; }

protected:
    static constexpr float MAX_SIZE = 200, ORI_POSY = 36;

    void Draw(bool lit, bool grey, float pictureY);
    void ShowName();

    Ref<Image> detailImg, bgImg;
    Ref<GreyEffect> detailEffect;
    Ref<TextBlend> nameText;
    Ref<ButtonPro> button;
    std::vector<Picture> bgSprites;  // dark, lit
    FIELDS(ServiceCell, detailImg, bgImg, detailEffect, nameText, button, bgSprites)
};

}  // namespace hotel
