#pragma once
#include <optional>

#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/GreyEffect.h"
#include "hotel/house/building/furniture/Bounds.h"
#include "hotel/records/RoomData.h"

class Shine;
class Skeleton;

namespace hotel {

// A machine in a production room, below a button with its product. It is a shadow until it is built, and shakes while it works.
class PlantMachine : public MonoBase {
public:
    void Started() override;
    void InitDisplay(int room, int index, const FurnitureDisplayData& look);
    void Lock(bool locked);
    void Work(bool working);
    void RefreshQueue();

    Bounds GetCtrlAreaBounds();
    std::vector<Shine*> GetUIShinies();  // switched off
    Node* GetTutBtn();                   // its next press moves the guide on
    Vec2 CenterPos() const { return centerRect->Position(); }

private:
    void TaskBtnClick();

    Ref<Skeleton> skeleton;
    Ref<ButtonPro> taskBtn;
    Ref<Image> detailImg, taskBtnImg;
    Ref<GreyEffect> detailEffect;
    Ref<Text> numText;
    Ref<Node> centerRect, rootRect, lockLogoObj;
    std::vector<Ref<Image>> images;
    FIELDS(PlantMachine, skeleton, taskBtn, detailImg, taskBtnImg, detailEffect, numText, centerRect, rootRect, lockLogoObj, images)

    int RoomID = 0, FuncIndex = 0;
    PlantEquipType CurPlantType{};
    bool workState = false, CurLock = false, guided = false;
    std::optional<Bounds> bounds;
    Tween sequence;
};

}  // namespace hotel
