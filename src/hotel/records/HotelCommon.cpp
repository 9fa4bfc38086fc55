/*
 * Sorts rooms by income class and furniture by the seats it serves; MultiVisitor builds on
 * IncomeClass and GetSeatCount on GetSeatRange, so a change to either base carries over.
 */
#include "hotel/records/HotelCommon.h"

namespace hotel::HotelCommon {

bool MultiVisitor(RoomType type) { return IncomeClass(type) > 0 || type == RoomType::seaGuest; }

bool CanDisplay(FurnitureType type) {
    return type != FurnitureType::bathCurtain && type != FurnitureType::stair && type != FurnitureType::Sea_Sand;
}

std::pair<int, int> GetSeatRange(FurnitureType type, int index) {
    constexpr int SINGLE_TABLES = 2;
    switch (type) {
        case FurnitureType::Sea_Shower: return {0, 1};
        case FurnitureType::Sea_Tub: return {1, 3};
        case FurnitureType::Sea_CanteenTable:
            // Tables 0 and 1 have one seat, later ones two: index 1 gives {1, 2}, index 2 gives
            // {2, 4}, index 3 gives {4, 6}, without gaps.
            return index < SINGLE_TABLES ? std::pair(index, index + 1) : std::pair(2 * index - SINGLE_TABLES, 2 * index);
        default: return {0, 0};
    }
}

int GetSeatCount(FurnitureType type, int index) {
    auto [first, end] = GetSeatRange(type, index);
    return end - first;
}

int IncomeClass(RoomType type) {
    using enum RoomType;
    if (type == spa || type == terrorMuseum || type == seaBath) return 1;
    if (type == gym || type == terrorBallroom || type == seaCanteen) return 2;
    return type == terrorAmuse || type == seaDiver ? 3 : 0;
}

}  // namespace hotel::HotelCommon
