/*
 * Marks a row by its level: a turning halo on the player's own, a lock on higher ones. The old
 * halo tween is killed first, since Init may run again on the same row.
 */
#include "hotel/screens/progress/StarRow.h"

#include "engine/touch/Button.h"
#include "framework/player/PropertyManager.h"
#include "hotel/screens/Halo.h"

namespace hotel {

void StarRow::Started() {
    node->Get<Button>()->onClick.Add({this, [this] { chosen(); }});
}

void StarRow::Init(int level, StarRewardType) {
    bool current = level == PropertyManager::UserStarLv();
    holoTweener.Kill();
    holoRect->SetActive(current);
    if (current) holoTweener = TurnHalo(*holoRect, -90);
    lockMark->SetActive(level > PropertyManager::UserStarLv());
    ShowArrow(true);
}

}  // namespace hotel
