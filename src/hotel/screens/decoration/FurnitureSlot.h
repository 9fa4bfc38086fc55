#pragma once
#include "framework/base/BigNum.h"
#include "hotel/records/RoomData.h"
#include "hotel/records/RoomSaveData.h"

class Text;

namespace hotel {

// One place for furniture in one room, and what the player can do with it. After a change, ShowChange redraws and saves the room.
struct FurnitureSlot {
    std::shared_ptr<RoomSaveData> room;
    FurnitureType type{};
    int index = 0;

    static FurnitureSlot At(int room, FurnitureType type, int index);

    FurnitureSaveData& Piece() const { return *room->GetFurnitureSaveData(type, index); }
    std::shared_ptr<FurnitureDisplayData> Look() const;  // of its piece; may be null
    std::string TypeName() const;

    bool IsAffordable() const;
    void WriteOffer(Text& coins, Text& stars) const;
    // Takes the price, pays the stars, and opens the seats and the pieces that come with it.
    void Build() const;
    void ReportBuild(int levelBefore, int number) const;  // `number` tells the slots of one kind apart

    bool Put(const FurnitureDisplayData& piece) const;            // into this room's slot of the piece's kind; false when none is built
    bool PutEverywhere(const FurnitureDisplayData& piece) const;  // in all the room's built slots of its kind
    void ShowChange() const;

private:
    const FurnitureData& Offer() const;
    std::pair<int, int> Seats() const;
};

}  // namespace hotel
