/*
 * Puts up the piece that the save record names for this place and reports whether anything
 * changed. Init shows the node before it hands the display data to the subclass's Build, and a
 * refresh may add shine, sound and level-up effect.
 */
#include "hotel/house/building/furniture/Furniture.h"

#include "engine/effects/Shine.h"
#include "engine/motion/Tween.h"
#include "framework/player/AudioManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/effects/LevelUpEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

bool Furniture::Init(const RoomSaveData& roomSaveData, bool refresh) {
    curRoomType = roomSaveData.RoomType;
    // The kind and the index together find the record; with no entry, or an ID unknown to the
    // resources, the place stays as it was.
    auto saved = roomSaveData.GetFurnitureSaveData(furnitureType, FuncIndex);
    if (!saved) return false;
    auto displayData = HotelResources::I().GetFurnitureDisplayData(saved->ID);
    if (!displayData) {
        Log::Error("The hotel has no furniture " + saved->ID);
        return false;
    }
    // A piece already on show is not built twice. After Furniture::HideDisplay `show` is false, so
    // the same ID goes through Build again.
    if (curID == displayData->ID && show) return false;
    curID = displayData->ID;

    ShowDisplay();
    Build(*displayData);
    if (refresh && HotelCommon::CanDisplay(furnitureType)) PlayShiny();
    return true;
}

void Furniture::HideDisplay() {
    show = false;
    node->SetActive(false);
}

void Furniture::ShowDisplay() {
    show = true;
    node->SetActive(true);
}

void Furniture::PlayShiny() {
    for (Shine* shine : node->AllInTree<Shine>(Node::Which::Active)) {
        auto runOnce = [shine] {
            shine->SetEnabled(true);
            shine->Play();
            Tween::Delay(shine, shine->seconds).OnComplete({shine, [shine] { shine->SetEnabled(false); }});
        };
        // A delay of 0, the base's answer, plays at once without a tween.
        if (ShineDelay() > 0) Tween::Delay(shine, ShineDelay()).OnComplete({shine, runOnce});
        else runOnce();
    }
    AudioManager::PlayOnce(HotelResources::I().GetAudioClip(AudioCommon::hse_lvUp), AudioType::hotel);
    LevelUpEffect* effect = HotelDisplayManager::I().PopLvUpEffect();
    effect->node->SetParent(node);
    effect->node->SetAsLast();
    effect->node->SetLocalPosition({});
    effect->Init(Action<>());
}

}  // namespace hotel
