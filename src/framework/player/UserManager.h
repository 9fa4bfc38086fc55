#pragma once
#include <string>

#include "engine/base/DateTime.h"
#include "framework/base/NullIfEmpty.h"

struct SystemLanguageExtend;

// The player's settings, and what the game remembers of its own versions. Saved under "UserSettingData".
struct UserData {
    bool CompensateSkin = false, CompensateCar = false;  // owed since an update; the features pay
    bool boxReward = false;
    NullIfEmpty<std::string> version, lastVersion;
    bool music = true, vibrate = true;
    int curLanguageID = -1;  // -1: not chosen yet
    bool noads = false;
    NullIfEmpty<std::string> markDT;  // the first run

    void SetDTMark();  // once
    DateTime GetDTMark() const;
    bool InTimmerMinutes(int minutes) const;  // since the first run
    bool InTimmerHour(int hours) const { return InTimmerMinutes(hours * 60); }
    bool InFirstDay() const;

    FIELDS(UserData, CompensateSkin, CompensateCar, boxReward, version, lastVersion, music, vibrate, curLanguageID, noads, markDT)
};

// Repairs and grants that happen once. Saved under "UserCompensateData".
struct UserCompensateData {
    bool compensateSkin = false, vipBag = false, RepairSeaGuest = false;
    FIELDS(UserCompensateData, compensateSkin, vipBag, RepairSeaGuest)
};

// Keeps the settings and, at start-up, carries older saves over to this version.
class UserManager {
public:
    static void Init();
    static const struct UserData& UserData();
    static struct UserData& Change();
    static const struct UserCompensateData& CompensateData();
    static struct UserCompensateData& ChangeCompensateData();

    static const SystemLanguageExtend& curLanguage();  // English where the chosen one has no texts any more
    static void SetLanguage(const SystemLanguageExtend& language);
    static bool RTL();          // the player reads from right to left
    static bool OldUser();      // has played an older version
    static int DeleFileFlag();  // 1 or 2: the hotel must delete its old records when it starts
    static void ResetDeleFileFlag();
};
