#include "hotel/screens/progress/StarRow.h"

#include "engine/touch/Button.h"
#include "framework/player/PropertyManager.h"
#include "hotel/screens/Halo.h"

namespace hotel {

std::optional<RoomType> RoomOf(StarRewardType reward) {
    switch (reward) {
        case StarRewardType::plus: return RoomType::plus;
        case StarRewardType::spa: return RoomType::spa;
        case StarRewardType::gym: return RoomType::gym;
        case StarRewardType::terror_Museum: return RoomType::terrorMuseum;
        case StarRewardType::terror_Ballroom: return RoomType::terrorBallroom;
        case StarRewardType::terror_Amusement: return RoomType::terrorAmuse;
        case StarRewardType::sea_guest: return RoomType::seaGuest;
        case StarRewardType::sea_vip: return RoomType::seaGuestVIP;
        case StarRewardType::sea_diver: return RoomType::seaDiver;
        case StarRewardType::sea_bath: return RoomType::seaBath;
        case StarRewardType::sea_canteen: return RoomType::seaCanteen;
        default: return {};
    }
}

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
