#pragma once

namespace hub {

// What the hub shows around a tab, or around a mode of the hotel.
struct MainLayout {
    enum Piece : unsigned {
        // groups that slide
        TOP = 1 << 0,
        TABS = 1 << 1,
        STORE = 1 << 2,
        SIGN_IN = 1 << 3,
        PIGGY_BANK = 1 << 4,
        HOTEL_BUTTONS = 1 << 5,
        DEMANDS = 1 << 6,
        TASK = 1 << 7,
        DECORATING = 1 << 8,
        LIST_SWITCH = 1 << 9,
        TRAVEL = 1 << 10,  // may stay: the house says which of its buttons it wants
        // counters
        STARS = 1 << 11,
        COINS = 1 << 12,
        ENERGY = 1 << 13,
        DIAMONDS = 1 << 14,
        DIAMONDS_IN_B = 1 << 15,  // only in that variant of the game
        // others
        DIARY_GUIDE = 1 << 16,
        FESTIVAL_VEIL = 1 << 17,
    };
    unsigned groups, counters, others;

    bool Has(Piece piece) const { return (groups | counters | others) & piece; }
};

namespace layouts {

using enum MainLayout::Piece;

// clang-format off
constexpr MainLayout
    HOTEL     {TOP | TABS | STORE | SIGN_IN | HOTEL_BUTTONS | DEMANDS | TASK, STARS | COINS | DIAMONDS,       DIARY_GUIDE | FESTIVAL_VEIL},
    SERVICES  {TOP | DEMANDS,                                                 STARS | COINS | DIAMONDS,       DIARY_GUIDE | FESTIVAL_VEIL},
    DECORATION{DECORATING,                                                    STARS | COINS | DIAMONDS,       DIARY_GUIDE | FESTIVAL_VEIL},
    SHOP      {TOP | TABS,                                                    COINS | ENERGY | DIAMONDS,      DIARY_GUIDE},
    CASES     {TOP | TABS | STORE | SIGN_IN | PIGGY_BANK | LIST_SWITCH,       COINS | ENERGY,                 DIARY_GUIDE | FESTIVAL_VEIL},
    HANDBOOK  {TOP | TABS,                                                    COINS | ENERGY | DIAMONDS_IN_B, 0},
    HOUSE     {TOP | TABS | STORE | TRAVEL,                                   0,                              DIARY_GUIDE};
// clang-format on

}  // namespace layouts

}  // namespace hub
