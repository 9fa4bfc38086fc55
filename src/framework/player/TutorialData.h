#pragma once
#include "engine/base/Fields.h"

// Which guided first steps the player has been shown, feature by feature. Saved under "TutorialData"; once true, a flag
// stays true.
struct TutorialData {
    bool showRatePanel = false;
    int DecodeTutStep = 1, DecodeTutStepSub = 1;
    bool decodeLevel_1 = false, decodeLevel_tips = false, decodeLevel_map = false, decodeLevel_capture = false,
         decodeLevel_clueTarget = false, decodeLevel_suspectCapture = false, decodeLevel_suspectTarget = false,
         decodeLevel_clueReady = false, decodeLevel_interClue = false, decodeLevel_inter = false, decodeLevel_apGuide = false,
         decodeLevel_murder = false, decodeLevel_murder_clue_detail = false, decodeLevel_murder_question = false,
         decodeLevel_clueSortDetail = false, decode_Open = false, hotel_enter = false, hotel_enter2 = false, hotel_unlockRoom = false,
         hotel_unlockFurniture = false, hotel_unlockFurniture2 = false, hotel_demand = false, hotel_coin = false,
         hotel_publicity_click = false, hotel_task = false, hotel_offline = false, hotel_waiter = false, hotel_display = false,
         hotel_display2 = false;
    int hotel_demandStep = 0;
    bool showQuestionnaire = false, hotel_questionnaire = false, hotel_questionBtnShow = false, tavg_normal_option = false,
         tavg_special_option = false, hotel_serviceCar = false, hotel_demandAttent = false, hotel_diaryBubble = false,
         hotel_DiaryBook = false, hotel_themeSwitchBtn = false, hotel_themeSwitch = false, hotel_themeUnlock_Terror = false,
         garden_Unlock = false, hotel_seaGuide = false, hotel_themeUnlock_Sea = false, switch_role_btn = false, travel_enter = false,
         travel_goTravel = false, travel_photo = false, travel_roomInfo = false, travel_friend = false;
    int travel_roomInfoOrFriend = 0;
    bool skin_enter_store = false, skin_buy_notfree = false, skin_wear = false, skin_store_mine = false, skin_store_face = false,
         travel_firstToLogin = false, skin_freeWindow = false, garden_enter = false, garden_getfeiliao = false, garden_getseed = false,
         garden_get = false;
    int garden_getTutStep = 1;
    bool garden_goflowerroom = false, garden_plant = false, garden_build = false, garden_order = false, garden_orderOver = false,
         passGuideShow = false, newHotelDiaryPopTut = false, newHotelDiaryPopTut_start = false;
    int TutStep = 1;

    FIELDS(TutorialData, showRatePanel, DecodeTutStep, DecodeTutStepSub, decodeLevel_1, decodeLevel_tips, decodeLevel_map,
           decodeLevel_capture, decodeLevel_clueTarget, decodeLevel_suspectCapture, decodeLevel_suspectTarget, decodeLevel_clueReady,
           decodeLevel_interClue, decodeLevel_inter, decodeLevel_apGuide, decodeLevel_murder, decodeLevel_murder_clue_detail,
           decodeLevel_murder_question, decodeLevel_clueSortDetail, decode_Open, hotel_enter, hotel_enter2, hotel_unlockRoom,
           hotel_unlockFurniture, hotel_unlockFurniture2, hotel_demand, hotel_coin, hotel_publicity_click, hotel_task, hotel_offline,
           hotel_waiter, hotel_display, hotel_display2, hotel_demandStep, showQuestionnaire, hotel_questionnaire, hotel_questionBtnShow,
           tavg_normal_option, tavg_special_option, hotel_serviceCar, hotel_demandAttent, hotel_diaryBubble, hotel_DiaryBook,
           hotel_themeSwitchBtn, hotel_themeSwitch, hotel_themeUnlock_Terror, garden_Unlock, hotel_seaGuide, hotel_themeUnlock_Sea,
           switch_role_btn, travel_enter, travel_goTravel, travel_photo, travel_roomInfo, travel_friend, travel_roomInfoOrFriend,
           skin_enter_store, skin_buy_notfree, skin_wear, skin_store_mine, skin_store_face, travel_firstToLogin, skin_freeWindow,
           garden_enter, garden_getfeiliao, garden_getseed, garden_get, garden_getTutStep, garden_goflowerroom, garden_plant, garden_build,
           garden_order, garden_orderOver, passGuideShow, newHotelDiaryPopTut, newHotelDiaryPopTut_start, TutStep)
};
