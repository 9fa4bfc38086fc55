#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "framework/base/Common.h"
#include "framework/base/NullIfEmpty.h"
#include "framework/base/Saved.h"

namespace cases {

enum class LevelStatus { lock, waitUnlock, open, freeze };
ENUM_NAMES(LevelStatus, lock, waitUnlock, open, freeze)

// News of a solved case, for when the player is back on the list.
enum class BackCall { murders, newClothes, travel };
ENUM_NAMES(BackCall, murders, newClothes, travel)

// What is saved of one case beyond its scene: status, clock, hints bought, when it was solved.
struct LevelListData {
    std::string ID;  // the case's key
    int index = 0, index_display = 0;
    std::string chapterID;
    bool breakMark = false;  // the last of its chapter
    bool murderUnlockMark = false, murderMark = false;
    float timeLimitTotal = 0;  // seconds left; 0: the next visit starts the clock anew
    bool restartMark = false;  // the clock ran out
    bool timeFree = false;     // the clock was bought off
    bool completed = false;    // in this run-through
    LevelStatus status = LevelStatus::lock;
    NullIfEmpty<std::string> markDT;  // since when it is frozen,
    int timeCold = 0;                 // and for how many seconds
    std::vector<std::string> unlockTips, unlockFocus;
    NullIfEmpty<std::string> startLvDT;  // since when it is being tried
    int sucessTime = 0;                  // seconds it took; above 0: solved
    int skipAdCount = 0;
    bool skipFlag = false;
    std::vector<std::string> depositTags;

    LevelListData() = default;
    LevelListData(std::string key, int place, bool murder)
        : ID(std::move(key)), index(place), murderMark(murder), status(place == 0 && !murder ? LevelStatus::open : LevelStatus::lock) {}

    LevelListData& Change();  // see Saved: what this frame does to it is saved

    bool success() const { return sucessTime > 0; }
    bool hasDeposit() const { return !depositTags.empty(); }
    void DepositCollect(const std::string& tag);
    bool DepositCollected(const std::string& tag) const;
    void AddUnlockFocus(const std::string& key);
    void AddUnlockTips(const std::string& id);
    bool FocusUnlock(const std::string& key) const;
    bool TipsUnlock(const std::string& id) const;

    void SetStartDTMark();  // keeps the first start
    void ResetStartDTMark() { startLvDT.clear(); }
    DateTime GetStartDTMark() const;
    void Complete();  // solved just now
    void SetDTMark();
    DateTime GetDTMark() const;
    TimeSpan GetTimeColdTS() const { return {timeCold * TimeSpan::SECOND}; }
    TimeSpan FreezeTimeLeft();  // nothing or less once it may be played again

    FIELDS(LevelListData, ID, index, index_display, chapterID, breakMark, murderUnlockMark, murderMark, timeLimitTotal, restartMark,
           timeFree, completed, status, markDT, timeCold, unlockTips, unlockFocus, startLvDT, sucessTime, skipAdCount, skipFlag,
           depositTags)
};

// Saved under "LevelSaveData".
struct LevelListSaveData {
    int murderRedMark = 0;  // 0: not announced, 1: opened, 2: looked at
    int version = 0;        // of the last wipe
    std::string curChapter = "00", curChapterSpread = "00";
    std::string curLvKey = "021", curLevelKey = "021";
    NullIfEmpty<std::string> curLvKeyMurder;
    std::vector<std::shared_ptr<LevelListData>> levelDatas;
    std::vector<std::string> rewardLvs;  // cases whose reward was paid
    std::vector<std::string> comicUnlock, comicShow;
    std::vector<int> boxRewardIds;
    std::vector<std::string> chapterOpen, murderShowd;
    std::vector<BackCall> BackListCall;  // still to be told
    std::vector<BackCall> unread;        // told by a pop-up that hasn't been closed yet
    FIELDS(LevelListSaveData, murderRedMark, version, curChapter, curChapterSpread, curLvKey, curLvKeyMurder, curLevelKey, levelDatas,
           rewardLvs, comicUnlock, comicShow, boxRewardIds, chapterOpen, murderShowd, BackListCall, unread)
};

// The piggy bank. Saved under "LevelSundrySaveData".
struct LevelSundrySaveData {
    bool firstFlag = false;  // it was emptied
    int firstPayCount = 0;   // diamonds in it
    FIELDS(LevelSundrySaveData, firstFlag, firstPayCount)
};

// The saved state of all cases, for everybody who reads or marks it.
class LevelRecords : public Object {
public:
    static LevelRecords& I();

    Saved<LevelListSaveData> list{Common::LevelSaveDataPath};
    Saved<LevelSundrySaveData> sundry{Common::LevelSundrySaveDataPath};
    // nullptr when nothing is known of that case.
    std::shared_ptr<LevelListData> GetLevelData(const std::string& key) const;
};

}  // namespace cases
