/*
 * Gives the sea tests their room and guest numbers and short ways to reach records, furniture,
 * guests and bubbles by room and seat. Guests are numbered SAILOR + seat when lodged, and the
 * lookup by seat relies on that.
 */
#pragma once
#include "../building/HotelOnScreen.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"

namespace hotel {

// The running hotel under the sea.
class SeaHotel : public HotelOnScreen {
protected:
    using State = RoomVisitorState;
    using Animation = VisitorAnimationState;

    static constexpr int CABIN = 102001, SUITE = 102003, BATH = 102004, CANTEEN = 102006, DIVERS = 102007;
    static constexpr int SAILOR = 300033, DECK_BOY = 312001;  // the other guests and waiters follow these
    static constexpr const char *CARDS = "sea_yl_cards", *NAP = "sea_sh_shell", *ROD = "sea_yl_rod", *BUCKET = "sea_yl_bucket";

    static FurnitureSaveData& Slot(int room, FurnitureType type, int index = 0) { return *Record(room).GetFurnitureSaveData(type, index); }
    static Furniture& Piece(int room, FurnitureType type, int index = 0) {
        // Rooms with several pieces of a type keep lists; the others hold one piece per type, and
        // there the index is ignored.
        return View(room).allFurniture.empty() ? *View(room).furniturePair[type] : *View(room).allFurniture[type].at(index);
    }
    static void Refurnish(int room) { Panels().Notification(Hotel_furnitureChanged, Controller(room).curRoomSaveData); }

    // Each seat gets another guest.
    static void LodgeAll(int room, int seats) {
        for (int seat = 0; seat < seats; ++seat) Lodge(room, seat, SAILOR + seat);
    }
    static Visitor* GuestOn(int room, int seat) {
        for (Visitor* guest : View(room).room->node->AllInTree<Visitor>())
            if (guest->ID == SAILOR + seat) return guest;
        // Null when the guest has no figure in the room, which tests use to see that it has left.
        return nullptr;
    }
    static VisitorDemand& Bubble(int room, int seat) {
        auto bubbles = View(room).DemandCon->AllInTree<VisitorDemand>();
        // If no bubble has this seat, the position equals the size and at() throws.
        return *bubbles.at(std::ranges::find(bubbles, seat, &VisitorDemand::FuncIndex) - bubbles.begin());
    }
    static void Give(int room, const std::string& service, int seat = NO_SEAT) {
        // Refills to 9 on every call, so the stock afterwards tells of the last service alone.
        SetStock(service, 9);
        Ask(room, service, seat);
        Serve(room, seat);
    }
};

}  // namespace hotel
