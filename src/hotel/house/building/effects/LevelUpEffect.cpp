/*
 * Plays a skeleton animation once, then calls back. With typeFlag 0 it is pushed to its pool
 * first; otherwise it stays with its owner.
 */
#include "hotel/house/building/effects/LevelUpEffect.h"

#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

COMPONENT(LevelUpEffect)

void LevelUpEffect::Init(Action<> call) {
    node->SetActive(true);
    node->SetScale(1);
    skeleton->Reset();
    skeleton->onComplete.Add({this, [this, call] {
        if (typeFlag == 0) HotelDisplayManager::I().PushLvUpEffect(this);
        call();
    }});
    skeleton->Play("idle", false);
}

}  // namespace hotel
