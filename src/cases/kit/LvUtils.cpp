#include "cases/kit/LvUtils.h"

#include <cmath>
#include <numbers>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/FogCtrl.h"
#include "doors/Skin.h"
#include "engine/scene/Template.h"
#include "framework/assets/ResourcesUtils.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

FogCtrl* LvUtils::FogInit(IJqTriggerAdapter* adapter, Node* scene, Node* other) {
    auto* fog = ResourcesUtils::Load<Template>(ResourcesType::common, DecodeCommon::FOG_CTRL_PATH)->Make(scene)->Get<FogCtrl>();
    fog->InitLayout();
    fog->Init(adapter->playerCtrl()->node->AddChild("tempP"), other);
    return fog;
}

float LvUtils::TurnplateDrag(const TouchEvent& touch, JqTrigger* target) {
    Vec2 center = target->node->Position(), before = touch.position - touch.delta;
    float from = GetAngleOfLine(before.x, before.y, center.x, center.y);
    float to = GetAngleOfLine(touch.position.x, touch.position.y, center.x, center.y);
    target->node->SetAngle(target->node->Angle() + to - from);
    return from * to >= 0 ? to - from : std::abs(std::abs(to) - std::abs(from));
}

float LvUtils::GetAngleOfLine(float touchX, float touchY, float centerX, float centerY) {
    return static_cast<float>(std::atan2(double{touchY} - centerY, double{touchX} - centerX) * 180 / std::numbers::pi);
}

void LvUtils::JqTriggerSetEnabled(IJqTriggerAdapter*, const std::vector<Ref<JqTrigger>>& triggers, bool enabled) {
    for (const Ref<JqTrigger>& trigger : triggers) trigger->ChangeRaycast(enabled);
}

void LvUtils::MoveTargetToDoor(IJqTriggerAdapter* adapter, TargetCtrl* target, JqTrigger* sceneContent, JqTrigger* door,
                               SceneTargetDir facing) {
    if (!door->door && !door->supportDoor) return;
    target->node->SetSiblingIndex(door->node->SiblingIndex() + 1);
    target->node->SetLocalPosition(sceneContent->node->FromWorld(door->node->Position()) + door->doorOffSet);
    target->StopAnimation(facing);
    adapter->SaveTargetSeat(target, false);
}

void LvUtils::SetDetectiveBox(IJqTriggerAdapter* adapter, Vec2 size, Vec2 offset) {
    auto* box = adapter->playerCtrl()->node->Get<BoxCollider>();
    box->size = size;
    box->offset = offset;
}

bool LvUtils::IsWhiteRace() { return !ModuleManager::I().Invoke(MSG_Skin_Race); }

TargetCtrl* LvUtils::CopyDetective(IJqTriggerAdapter* adapter, Node* parent) {
    PlayerCtrl* detective = adapter->playerCtrl();
    auto* copy = detective->node->Clone(parent)->Get<TargetCtrl>();
    copy->PlayerSk->SetSkin(detective->PlayerSk->OwnSkin());
    return copy;
}

}  // namespace cases
