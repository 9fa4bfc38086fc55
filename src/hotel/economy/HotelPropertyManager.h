#pragma once
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"
#include "hotel/records/EconomySaveData.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

// The hotel's progress and its income while the player is away. Unlike the hub's managers it lives for the whole run, since
// the store and the star counter ask it while no hotel is shown.
class HotelPropertyManager : public ManagerOf<HotelPropertyManager> {
public:
    void Init() override {}

    const hotel::HotelThemeSaveData& HotelThemeSaveData();
    const hotel::HotelStoreSaveData& HotelStoreSaveData() const { return *boosts_; }

    // ---- themes and stars ----
    void SetCurrentTheme(HotelTheme theme);
    void ThemeUnlock(HotelTheme theme);
    bool ThemeIsUnlock(HotelTheme theme) { return Contains(HotelThemeSaveData().unlockThemes, theme); }
    void DealHotelThemeUnlock();  // all that the star level allows
    int UserStarLvCalu() const;   // the level that the player's stars reach
    void RepairStarValue() {}     // stars that a player has are never taken away, and no version gave too few

    // ---- the shown theme's income while away: it grows from a mark until that is as old as the star level allows ----
    std::shared_ptr<HotelOfflineData> GetHotelOfflineData();  // null before it first earned
    DateTime GetOfflineDTMark();
    TimeSpan OfflineCap() const;
    void SetOfflineDT();  // sets the first mark, once a guest has come
    void ClearOffline();  // after it was collected
    bool ShowOfflinePanel();
    bool CoinsWaitIn(HotelTheme theme);      // another than the shown one, which earns no more until somebody collects
    void NoteEarnings();                     // of all themes: a clock that is set back takes nothing of them
    BigNum GetOfflineProfit(bool cumulate);  // `cumulate` banks it, so that later changes of the rates don't touch it
    BigNum GetOfflineProfitWithSecond(int seconds);
    BigNum GetOfflineProfitWithSecondStore(int seconds);  // of all themes, without bonuses
    void CheckDaily();
    void OfflineTimeADD(bool adFlag);

    // ---- multipliers ----
    float GetProfitMulti() const;  // of the star level
    float GetProfitMulti(bool offline, RoomType roomType);
    void SetOfflineMulti(float multi, RoomType roomType);  // the waiters' bonus
    void SetEventMulti(float multi);
    float GetAnimationMulti() const;

    // ---- what other features hand to the hotel ----
    void DealFurnitureSuitReady();
    void GrantFurniture(const std::string& id);  // now, or when the hotel is next shown
    bool HasFurniture(const std::string& id);    // also what waits for that

private:
    const HotelPropertySaveData& HotelProperty();
    HotelOfflineData& Offline();  // to be changed
    BigNum IncomeOf(double minutes);

    Saved<HotelPropertySaveData> property_{HotelCommon::HotelPropertySaveDataPath};
    Saved<hotel::HotelThemeSaveData> themes_{HotelCommon::HotelThemeSaveDataPath};
    Saved<hotel::HotelUnlockCache> unlockCache_{HotelCommon::HotelUnlockCacheSaveDataPath};
    Saved<hotel::HotelStoreSaveData> boosts_{HotelCommon::HotelStoreSaveDataPath};
};

}  // namespace hotel
