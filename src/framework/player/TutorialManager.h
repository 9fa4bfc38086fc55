#pragma once
#include "framework/player/TutorialData.h"

// What the guided first steps of all features share: the record of those that were shown, and which one is going on.
class TutorialManager {
public:
    static void Init();
    static const struct TutorialData& Data();
    static struct TutorialData& Change();
    static bool FirstTime(bool TutorialData::* guide);  // from then on it counts as shown

    // What is going on in this run; never saved.
    struct Switches {
        bool ShowTutorial = false;  // a guide of the hotel runs
        bool HotelDemandTutorial = false, HotelDiaryBookFlag = false, HotelTaskTutorial = false, HotelDiaryPopTut = false,
             HotelVisitorTut = false, WaiterTutorial = false;
        bool PauseVisitorTimmer = false;  // no new guests for the moment
        bool RepairStarMark = false;
        bool PopDaily = false;  // the daily sign-in has been offered
    };
    static Switches& Now();

    static void OpenTutorial();
    static void CloseHotelTutorail_Demand();

    // Asked for by an update of the game, whose new version must not be saved without them.
    static void Reset_hotel();                                   // its first steps are shown again
    static constexpr const char* Compensate_Mark = "RoomsOwed";  // in the save, until the player has been paid

    static constexpr int HOTEL_VISITOR_TUT = 300001, FIRST_ROOM_ID = 100001, RATE_ROOM_ID = 100002, WAITER_ROOM_ID = 100003,
                         HOTEL_THEME_ROOM_ID = 100005, HOTEL_THEME_ROOM_ID_SEA_GUIDE = 101006, RATE_ROOM_INDEX = 2, WAITER_ROOM_INDEX = 3,
                         TUT_SKIN_LEVEL = 6, TUT_TRAVEL_LEVEL = 9, HOTEL_UNLOCK_A = 4, HOTEL_UNLOCK_B = 10, HOTEL_UNLOCK = 4, RATE_POP = 2;
    static constexpr const char *TUT_START_CHAPTER = "00", *TUT_1_LEVEL = "021", *TUT_2_LEVEL = "001", *TUT_3_LEVEL = "002",
                                *TUT_4_LEVEL = "004", *TUT_15_LEVEL = "015", *COMIC_00 = "00", *COMIC_02 = "02", *COMIC_HOTEL_NEXT = "01",
                                *TUT_FURNITURE_ID = "ft_bj_chuang";
};
