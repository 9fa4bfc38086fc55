#include "hotel/screens/production/PlantMachine.h"

#include <fmt/format.h>

#include "doors/TutorialPanel.h"
#include "engine/effects/Shine.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/Pictures.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/production/HotelPlantManager.h"

namespace hotel {

COMPONENT(PlantMachine)

constexpr Color WHITE{1, 1, 1, 1}, Col_work = HotelCommon::Rgb(255, 193, 0);

void PlantMachine::Started() { taskBtn->onClick.Add({this, &PlantMachine::TaskBtnClick}); }

void PlantMachine::InitDisplay(int room, int index, const FurnitureDisplayData& look) {
    RoomID = room;
    FuncIndex = index;
    CurPlantType = HotelCommon::ToPlantType(look.equipType);
    bounds.reset();
    node->SetScale(1);
    node->SetLocalPosition({});

    HotelResources& resources = HotelResources::I();
    detailImg->SetPicture(resources.GetServiceSprite(HotelPlantManager::I().ServiceOf(CurPlantType).texture));
    for (size_t i = 0; i < images.size(); ++i)
        ShowOnItsPivot(*images[i], i < look.textures.size() ? resources.GetFurnitureSprite(look.textures[i], look.type) : Picture());
    Lock(false);
    workState = true;
    Work(false);
}

void PlantMachine::Lock(bool locked) {
    CurLock = locked;
    lockLogoObj->SetActive(locked);
    detailEffect->SetEnabled(locked);
    for (auto& image : images) image->SetColor(locked ? HotelCommon::COLOR_LOCK : WHITE);
}

void PlantMachine::RefreshQueue() {
    HotelPlantManager& plant = HotelPlantManager::I();
    int queue = CurLock ? 0 : plant.GetOperateData(CurPlantType).queue;
    numText->node->SetActive(queue > 0);
    numText->SetText(fmt::format("{}/{}", queue, plant.ServiceOf(CurPlantType).queueLimit));
    taskBtnImg->SetColor(queue > 0 ? Col_work : WHITE);
}

void PlantMachine::Work(bool working) {
    RefreshQueue();
    if (std::exchange(workState, working) == working) return;
    skeleton->node->SetActive(working);
    sequence.Kill();
    rootRect->SetScale(1);
    if (!working) return;

    Sequence shake;
    shake.AppendCall({this, [this] { skeleton->Play("idle", false); }});
    for (Vec2 scale : {Vec2{1.1f, 1}, Vec2{1, 1}, Vec2{1, 1.14f}, Vec2{1, 1}})
        shake.Append(Tween::Scale(rootRect.Get(), scale, 0.1f).Ease(Ease::Flash));
    sequence = shake.AppendPause(0.8f).Loops(-1).SetModuleType(ModuleType::Hotel);
}

void PlantMachine::TaskBtnClick() {
    if (CurLock) HotelPlantManager::UnlockPlantMachine(RoomID, FurnitureType::plantMachine, FuncIndex);
    else UIPanelManager::I().Notification(Hotel_machineTapped, RoomID, CurPlantType);
    if (std::exchange(guided, false)) UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand_plant});
}

Node* PlantMachine::GetTutBtn() {
    guided = true;
    return taskBtn->node;
}

Bounds PlantMachine::GetCtrlAreaBounds() {
    if (bounds) return *bounds;
    std::vector<const Node*> parts;
    for (auto& image : images)
        if (image->node->IsActive()) parts.push_back(image->node);
    Bounds body = Bounds::Around(*rootRect, parts);
    Vec2 center = node->FromWorld(body.center);
    skeleton->node->SetLocalPosition(center - Vec2{0, 0.3f * body.size.y});
    centerRect->SetLocalPosition(center);
    taskBtnImg->node->SetLocalPosition(center + Vec2{0, 0.5f * body.size.y});
    return *(bounds = Bounds::Around(*rootRect, parts, HotelCommon::FURNITURE_HIGHLIGHT_EXPAND));
}

std::vector<Shine*> PlantMachine::GetUIShinies() {
    std::vector<Shine*> shines;
    for (auto& image : images) {
        Shine* shine = shines.emplace_back(image->node->GetOrAdd<Shine>());
        shine->seconds = 1;
        shine->SetEnabled(false);
    }
    return shines;
}

}  // namespace hotel
