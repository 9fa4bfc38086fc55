#pragma once
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/GreyEffect.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

enum class PlanterState { none = -1, lock, open, work };

// One machine in the production sheet: its product, and while it works its line and the time to the next unit.
class PlanterOption : public MonoBase {
public:
    using MonoBase::Init;
    void Started() override;
    void Init(bool open, std::shared_ptr<ServiceData> product, Action<std::shared_ptr<ServiceData>> click);
    PlantEquipType PlantType() const { return serviceData->plantType; }

    void WorkState(bool working) { ChangeState(working ? PlanterState::work : PlanterState::open); }
    void QueueDataChange();
    void TimeCold(float seconds);
    void ThisBtnClick();

private:
    void ChangeState(PlanterState target);

    Ref<Node> titleObj;
    Ref<Text> valueText, nameText, timeColdText;
    Ref<GreyEffect> uIEffect;
    Ref<Image> detailImg, bgImg, timeColdImg, dBgImg;
    Ref<ButtonPro> thisBtn;
    std::vector<Picture> bgSprites;  // working, open, locked
    std::vector<Color> dBgCols;
    FIELDS(PlanterOption, titleObj, valueText, nameText, timeColdText, uIEffect, detailImg, bgImg, timeColdImg, dBgImg, thisBtn, bgSprites,
           dBgCols)

    PlanterState CurState = PlanterState::none;
    std::shared_ptr<ServiceData> serviceData;
    Action<std::shared_ptr<ServiceData>> ClickCall;
};

}  // namespace hotel
