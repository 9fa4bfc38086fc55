/*
 * Declares the record of what analytics has already been told, and the static calls through which
 * the rest of the game tells it more. The record is a plain struct of false flags, zero counters
 * and an empty text, so a fresh one means that nothing has been reported yet. Other code reads it
 * through a const reference or alters it through a mutable one, as the advert code does for the
 * first tap on a rewarded video. Play time has calls of its own, which name the area by its enum
 * value.
 */
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"

// What analytics has been told already, and what it counts. Saved under "EventData".
struct EventData {
    // SDKAdverts::IncenticeFirstClick swaps in true and sends its event only if the old value was
    // false, so the first tap is reported once for as long as this record is kept.
    bool firstIncentive = false;
    // Not every case has both halves: 20, 24, 30 and the murder cases have an end flag only, so
    // code that pairs a start with an end can't count on finding both.
    bool case_start_1 = false, case_end_1 = false, case_start_5 = false, case_end_5 = false, case_start_10 = false, case_end_10 = false,
         case_start_13 = false, case_end_13 = false, case_start_16 = false, case_end_16 = false, case_start_25 = false, case_end_25 = false,
         case_start_35 = false, case_end_35 = false, case_start_45 = false, case_end_45 = false, case_start_last = false,
         case_end_last = false, case_end_20 = false, case_end_30 = false, case_end_24 = false, case_end_murder_1 = false,
         case_end_murder_2 = false, case_end_murder_3 = false, case_end_murder_5 = false, case_end_murder_last = false;
    // One flag for each step instead of the number of the furthest one, so the record can hold
    // them in any combination.
    bool kw_user_step_ani = false, kw_user_step_anifin = false, kw_user_step_main = false, kw_user_step_game_pre = false,
         kw_user_step_game_1st = false, kw_user_step_game_2nd = false, kw_user_step_game_3th = false;
    bool garden_Enter = false;
    // Running totals that start from zero, unlike the flags around them, which can only say
    // whether something has happened.
    int playGameCount = 0, waiterCount = 0;
    // Ten marks, five minutes apart from 25 to 70. Each has its own flag, so setting one leaves
    // the others as they are.
    bool timmerOnline_25Min = false, timmerOnline_30Min = false, timmerOnline_35Min = false, timmerOnline_40Min = false,
         timmerOnline_45Min = false, timmerOnline_50Min = false, timmerOnline_55Min = false, timmerOnline_60Min = false,
         timmerOnline_65Min = false, timmerOnline_70Min = false;
    bool NewRateConfirm = false;  // the player went to rate the game
    // Kept as text, not as a DateTime, and empty until something is written, so whoever reads it
    // has to be ready for the empty case.
    std::string RateDailyMartDT;
    bool RateDailyFlag = false, RateLevel2 = false;

    // Every member is named here a second time by hand, so a new one has to be added in both
    // places. The same macro lets FestivalTime be read from JSON by its member names: treat these
    // names, odd spellings included, as part of the saved format.
    FIELDS(EventData, firstIncentive, case_start_1, case_end_1, case_start_5, case_end_5, case_start_10, case_end_10, case_start_13,
           case_end_13, case_start_16, case_end_16, case_start_25, case_end_25, case_start_35, case_end_35, case_start_45, case_end_45,
           case_start_last, case_end_last, case_end_20, case_end_30, case_end_24, case_end_murder_1, case_end_murder_2, case_end_murder_3,
           case_end_murder_5, case_end_murder_last, kw_user_step_ani, kw_user_step_anifin, kw_user_step_main, kw_user_step_game_pre,
           kw_user_step_game_1st, kw_user_step_game_2nd, kw_user_step_game_3th, garden_Enter, playGameCount, waiterCount,
           timmerOnline_25Min, timmerOnline_30Min, timmerOnline_35Min, timmerOnline_40Min, timmerOnline_45Min, timmerOnline_50Min,
           timmerOnline_55Min, timmerOnline_60Min, timmerOnline_65Min, timmerOnline_70Min, NewRateConfirm, RateDailyMartDT, RateDailyFlag,
           RateLevel2)
};

// The areas whose play time is counted.
enum class ETimmerType { None, Hotel, Garden_Main, Garden_Flip, Garden_Plant, Travel, Skin };

// What analytics is told, a call for each happening. Most are sent once per install and key: the call looks after that.
class EventManager {
public:
    static void Init();
    static const EventData& Data();
    // Hands out the record itself, so a caller changes it in place without a setter. Take Data()
    // where nothing is to be altered.
    static EventData& Change();

    static void SplashOpen();
    static void SplashFinish();
    static void EnterGame();
    static void PlayCaseGame();

    static void DepthDecodeEnter(int state, int index, const std::string& lvKey, int finishType);
    // The hints may be missing altogether, which the optional keeps apart from a list that is
    // there but empty.
    static void DepthDecodeExit(int state, int index, const std::string& lvKey, int finishType,
                                const std::optional<std::vector<std::string>>& hints);
    // The plain Decode calls take little more than the level, while the Depth pair above also
    // wants a state, an index and a finish type.
    static void DecodeEnter(const std::string& lv);
    static void DecodeExit(const std::string& lv);
    static void DecodeSucess(const std::string& lv, int tipCount);
    static void DecodeLose(const std::string& lv);
    static void DecodeRestart(const std::string& lv);
    static void DecodeSkip(const std::string& lv);
    static void HintShow(const std::string& lv, const std::string& key);
    static void HintStep(const std::string& lv, const std::string& step);
    static void identity_show(const std::string& id);
    static void identity_sucess(const std::string& id);
    static void ComicEnter(const std::string& key);
    static void ComicExit(const std::string& key, bool success);

    // A step of a guide, such as "3_2".
    static void TutorialShow_level_1(const std::string& step);
    static void TutorialShow_level_2(const std::string& step);
    static void TutorialShow_level_3(const std::string& step);
    static void TutorialShow_hotel(const std::string& step);
    static void TutorialShow_hotel_Plant(const std::string& step);
    static void TutorialShow_Garden(const std::string& step);

    static void StarLv(int level);
    static void HotelThemeEnter(const std::string& theme);
    static void RoomUnlock(int room, bool plant);
    static void RoomFurnitureBuy(int room, const std::string& type, int level, bool machine);
    static void ServiceUnlock(const std::string& key);
    static void HotelServiceShow();  // these two only count, for the hotel's play time
    static void HotelServiceFinish();
    static void ServiceShow(const std::string& key);
    static void ServiceFinish(const std::string& key);
    static void HotelTaskGoto(const std::string& id);
    static void HotelTaskReward(const std::string& id);
    static void WaiterCountAdd(int count);
    static void GardenEnter();
    static void UserTips(int amount);
    static void ActualTime(DateTime trustedNow);

    // Play time: an area runs from TimmerInit until EventTimmer reports it. `init` reports what an earlier run left.
    static void TimmerInit(ETimmerType area);
    static void TimmerRemove(ETimmerType area);
    static void EventTimmer(ETimmerType area, bool init);
    static void GlobalTimmerInit();
    static void TimmerAdd();

    // Opens the rate-us pop-up when it is time; true when it did.
    static bool ShowNewRate(int levelHighest);
};
