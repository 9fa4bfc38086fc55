#pragma once
#include "framework/base/DateTimeEx.h"
#include "store/core/StoreRecords.h"

namespace store {

constexpr const char* PassDecodeList[] = {"Murder007", "Murder008", "Murder009", "Murder010"};  // only the pass opens them

// How far the player has come in the pass, and what it has paid. Saved under "PassSaveData". It stands here because the
// cases and the hotel read what it has granted.
struct PassSaveData {
    static const PassSaveData& Instance();
    static PassSaveData& Change();

    bool redMarkReward = false, redMarkTaskDaily = false, redMarkTask = false;  // something new on that tab
    std::optional<DateTimeEx> DailyDT;                                          // the midnight of the last new day
    bool open = false;                                                          // the pass is running
    int exp = 0;
    std::optional<OrderedMap<std::string, int>> hotelServiceCache;
    std::optional<std::vector<int>> mGotSkin, mGotHotel;
    mutable std::optional<std::vector<std::string>> mGotDecode;
    std::optional<std::vector<int>> mGotVisitor;
    mutable std::optional<std::vector<std::string>> mGot;           // rewards that were claimed: "level_track_place"
    mutable std::optional<std::vector<std::string>> mGotTaskdaily;  // tasks that were done today
    int gotTaskCount = 0;
    mutable std::optional<std::vector<std::string>> mGotTask;  // stages that were reached: "task_stage"
    // What the tasks count, in the season and today.
    int visitorEnter = 0, visitorEnterDaily = 0, serviceCompleted = 0, serviceCompletedDaily = 0, gardenPlant = 0, gardenPlantDaily = 0,
        decodeEnter = 0, decodeEnterDaily = 0, coinCollect = 0, coinCollectDaily = 0, diaryRead = 0, diaryReadDaily = 0,
        decodeCompleted = 0, decodeCompletedDaily = 0, roomUnlock = 0, roomUnlockDaily = 0, furnitureBuy = 0, furnitureBuyDaily = 0,
        waiterGet = 0, waiterGetDaily = 0, incentive = 0, incentiveDaily = 0, diamondCost = 0, diamondCostDaily = 0;

    OrderedMap<std::string, int>& HotelServiceCache() { return Made(hotelServiceCache); }
    std::vector<int>& GotSkin() { return Made(mGotSkin); }
    std::vector<int>& GotHotel() { return Made(mGotHotel); }
    std::vector<std::string>& GotDecode() { return Made(mGotDecode); }
    const std::vector<std::string>& GotDecode() const { return Made(mGotDecode); }
    std::vector<int>& GotVisitor() { return Made(mGotVisitor); }
    std::vector<std::string>& Got() { return Made(mGot); }
    const std::vector<std::string>& Got() const { return Made(mGot); }
    std::vector<std::string>& GotTaskDaily() { return Made(mGotTaskdaily); }
    const std::vector<std::string>& GotTaskDaily() const { return Made(mGotTaskdaily); }
    std::vector<std::string>& GotTask() { return Made(mGotTask); }
    const std::vector<std::string>& GotTask() const { return Made(mGotTask); }
    void ResetDaily();

    FIELDS(PassSaveData, redMarkReward, redMarkTaskDaily, redMarkTask, DailyDT, open, exp, hotelServiceCache, mGotSkin, mGotHotel,
           mGotDecode, mGotVisitor, mGot, mGotTaskdaily, gotTaskCount, mGotTask, visitorEnter, visitorEnterDaily, serviceCompleted,
           serviceCompletedDaily, gardenPlant, gardenPlantDaily, decodeEnter, decodeEnterDaily, coinCollect, coinCollectDaily, diaryRead,
           diaryReadDaily, decodeCompleted, decodeCompletedDaily, roomUnlock, roomUnlockDaily, furnitureBuy, furnitureBuyDaily, waiterGet,
           waiterGetDaily, incentive, incentiveDaily, diamondCost, diamondCostDaily)
};

}  // namespace store
