#include "hotel/screens/decoration/FurnitureSlot.h"

#include "doors/HotelPanel.h"
#include "engine/base/Enum.h"
#include "engine/text/Text.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/TaskManager.h"
#include "platform/services/EventManager.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"

namespace hotel {

using namespace HotelCommon;

FurnitureSlot FurnitureSlot::At(int room, FurnitureType type, int index) {
    return {HotelDataManager::I().GetRoomSaveData(room, true), type, index};
}

std::shared_ptr<FurnitureDisplayData> FurnitureSlot::Look() const { return HotelResources::I().GetFurnitureDisplayData(Piece().ID); }

std::string FurnitureSlot::TypeName() const { return NameOf(type); }

const FurnitureData& FurnitureSlot::Offer() const { return *HotelCrossResources::GetRoomData(room->ID)->GetFurnitureData(type, index); }

bool FurnitureSlot::IsAffordable() const { return PropertyManager::UserGetProfit() >= BigNum(Offer().FCoinCost); }

void FurnitureSlot::WriteOffer(Text& coins, Text& stars) const {
    coins.SetText("<sprite=0>" + BigNum(Offer().FCoinCost).ToString());
    stars.SetText("<sprite=0>+" + std::to_string(Offer().FStarReward));
}

std::pair<int, int> FurnitureSlot::Seats() const {
    auto oneIf = [this](bool has) { return std::pair(index, index + has); };
    switch (room->RoomType) {
        case RoomType::spa:
        case RoomType::gym:
        case RoomType::terrorMuseum:
        case RoomType::seaDiver: return oneIf(true);
        case RoomType::terrorBallroom: return oneIf(type != FurnitureType::Terror_Ballroom_Lamp);
        case RoomType::terrorAmuse: return oneIf(type == FurnitureType::Terror_Amuse_Coaster);
        case RoomType::seaBath:
        case RoomType::seaCanteen: return GetSeatRange(type, index);
        default: return {};
    }
}

void FurnitureSlot::Build() const {
    PropertyManager::UserReduceProfit(Offer().FCoinCost);
    PropertyManager::UserAddStar(Offer().FStarReward);
    Piece().openDisplay = true;
    for (auto [seat, end] = Seats(); seat < end; ++seat) room->AddSeat(seat);

    Ids owned = room->RoomType == RoomType::gym            ? FURNITURE_DEFAULT_UNLICK_GYM
                : room->RoomType == RoomType::terrorMuseum ? FURNITURE_DEFAULT_UNLICK_TERROR_MUSEUM
                                                           : Ids{Piece().ID};
    for (const std::string& id : owned) HotelDataManager::I().FurnitureUnlock(id);
}

void FurnitureSlot::ReportBuild(int levelBefore, int number) const {
    constexpr const char* KEY = "furniture_unlock";
    const FurnitureSaveData& piece = Piece();
    if (room->RoomType == RoomType::plant)
        EventManager::RoomFurnitureBuy(room->ID, NameOf(static_cast<PlantEquipType>(piece.EquipType)), piece.EquipType, true);
    else EventManager::RoomFurnitureBuy(room->ID, TypeName(), number, false);

    BigNum price = Offer().FCoinCost;
    SDKManager::OnEvent_Depth_FloorData(
        {KEY, std::to_string(room->ID), TypeName(), piece.ID, levelBefore, PropertyManager::UserStarLv(), "coins:" + price.ToString()});
    ProfitReport{KEY, TypeName(), piece.ID}.Spent({{LevelRewardType::coin, price}});
    SDKManager::OnEvent_Qv_FloorData(KEY, piece.ID, "coins");
}

static bool PutIn(FurnitureSaveData* place, const FurnitureDisplayData& piece) {
    if (!place || !place->openDisplay || place->FurnitureType != piece.type) return false;
    if (place->ID != piece.ID) TaskManager::Check_FurnitureDisplay(piece.ID);
    place->ID = piece.ID;
    place->EquipType = piece.equipType;
    return true;
}

bool FurnitureSlot::Put(const FurnitureDisplayData& piece) const {
    return PutIn(room->GetFurnitureSaveData(piece.type, index).get(), piece);
}

bool FurnitureSlot::PutEverywhere(const FurnitureDisplayData& piece) const {
    return std::ranges::count_if(room->Pieces(), [&](auto& place) { return PutIn(place.get(), piece); }) > 0;
}

void FurnitureSlot::ShowChange() const { UIPanelManager::I().Notification(Hotel_furnitureChanged, room); }

}  // namespace hotel
