#pragma once
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "cases/engine/records/CaseList.h"
#include "cases/engine/records/LevelConfigAsset.h"
#include "cases/list/LevelListResources.h"
#include "framework/base/BigNum.h"
#include "framework/base/Manager.h"

namespace cases {

enum class ChapterStatus { lock, unlock, current };

// Owns the player's way through the cases: which there are, which are open, what follows a solved one, and what is paid for
// it. Every screen changes it through here; the records themselves are in LevelRecords.
class LevelManager : public ManagerOf<LevelManager> {
public:
    void Init() override {}
    const LevelListSaveData& LevelSaveData() const { return *LevelRecords::I().list; }
    LevelListSaveData& Change() { return LevelRecords::I().list.Change(); }

    // ---- the lists; empty until they are built ----
    void RepairListData(const LevelConfigAsset& asset);
    const std::vector<std::string>& NormalList() const { return normalList_; }
    const std::vector<std::string>& MurderList() const { return murderList_; }
    const std::vector<std::string>& ChapterList() const { return chapterList_; }
    std::shared_ptr<LevelListData> GetLevelData(const std::string& key) const { return LevelRecords::I().GetLevelData(key); }
    std::shared_ptr<LevelListData> GetLevelData(int index, bool murder) const;  // nullptr: there is no such case
    std::shared_ptr<LevelConfigAssetData> GetLevelConfig(const std::string& key) const;
    int MaxLevel() const { return static_cast<int>(normalList_.size()); }
    int MaxLevelMurder() const { return static_cast<int>(murderList_.size()); }
    int MurderUnlockLv = 0;  // the place of the case that opens the murder list
    int HotelUnlockLv = 0;   // the place of the case from which on the hotel is open
    std::string TUT_Lv_Skin, TUT_Lv_Travel;
    std::vector<std::string> CompletedLevelList;  // solved cases
    LevelType CurLevelType = LevelType::Decode;

    // ---- of each chapter: its comic may be seen, was seen; its opening was played ----
    bool ComicIsUnlock(const std::string& chapter) const;
    bool ComicIsShowed(const std::string& chapter) const;
    bool ChapterIsOpend(const std::string& chapter) const;
    void ComicUnlock(const std::string& chapter) { Note(&LevelListSaveData::comicUnlock, chapter); }
    void ComicShowed(const std::string& chapter) { Note(&LevelListSaveData::comicShow, chapter); }
    void ChapterOpen(const std::string& chapter) { Note(&LevelListSaveData::chapterOpen, chapter); }

    // ---- what opens by itself ----
    void NewVersionClearLevelData(const LevelDataClearAsset& wipes);
    struct Reached {
        std::vector<std::string> unlocked, completed;  // chapters
    };
    Reached GetUnlockAndCompleted(const std::vector<LevelChapterData>& chapters);
    bool CheckComicShow(const std::string& chapter);
    void CheckChapterOpen();
    void ChapterUnlock(bool murder);  // a won case is being left
    void CheckHotelOpen();
    void CheckHotelOpen2();
    MurderMarks MurderRedMark() const;
    void MurderRedMarkSet(int value);
    bool MurderIsShowd(const std::string& key) const;
    void MurderShowd(const std::string& key) { Note(&LevelListSaveData::murderShowd, key); }
    bool CheckMurderUnlock();  // announces a murder case that follows the chapter just ended
    bool PassDecodeCheck();    // opens the cases that the pass has granted, and locks its others; true: one was opened
    bool PackCanDownload(const std::string& pack) const;
    void PackDownloadPreview();  // fetches what the player will want next
    struct Step {
        bool stop;  // back to the list
        int cost;   // energy that was paid
    };
    Step DecodeUnlock(LevelListData& data, const LevelConfigAssetData& config);  // pays for a case that waits

    // ---- a case from its entry to its end (LevelCourse.cpp) ----
    void DecodeEnter(std::shared_ptr<LevelListData> data, std::shared_ptr<LevelConfigAssetData> config);
    bool OpenCase(const std::string& key);  // also one that isn't in the list; false: there is none
    void DecodeRestart(bool winRestart);
    void LevelBegin(LevelListData& data);
    void LevelRestart(LevelListData& data, bool winRestart);
    void LevelExit(LevelListData& data);
    void LevelFail(LevelListData& data);
    void LevelSkip(LevelListData& data);
    void LevelCompleted(LevelListData& data, bool real);
    void NextLevelWaitUnlock(LevelListData& data, bool murder);
    void CheckTut(LevelListData& data);  // things that a solved case opens elsewhere
    void CheckTut_Init();
    Step DecodeNextReady(bool murder);
    void DecodeNextEnter(bool murder);

    void InvokeBackCall();  // the player is back on the list
    void PopUpClosed(const std::string& panel);

    // ---- rewards ----
    bool GotBoxReward(int id) const;
    void BoxRewardGet(int id);
    struct CurrentBox {
        bool claimed = false;
        int solved = 0;
        const LevelListResources::Box* box = nullptr;  // the next one; none: all were opened
    };
    CurrentBox GetCurrentRewardData() const;
    CurrentBox BoxToShow() const;
    void PayIncentiveReward(int amount);  // the piggy bank

private:
    void Note(std::vector<std::string> LevelListSaveData::* list, const std::string& key);  // once
    static std::shared_ptr<LevelConfigAssetData> OwnConfig(const std::string& key);
    void SetListData(const std::shared_ptr<LevelConfigAssetData>& config, int index, const std::string& chapter, bool breakMark,
                     bool murder, bool murderUnlock);
    std::shared_ptr<LevelListData> Current(bool murder) const;
    void CheckComicUnlock(LevelListData& data);
    void NoMoreLevel(bool murder);
    bool HotelIsDue() const;
    void EarnBox();

    std::vector<std::string> normalList_, murderList_, chapterList_, chapterUnlockCache_;
    OrderedMap<std::string, std::shared_ptr<LevelConfigAssetData>> configs_;
    OrderedMap<std::string, std::string> chapterPreDownloadKey_;  // by pack: the chapter that must be reached first
    std::shared_ptr<LevelListData> lastListed_;                   // while the lists are built
    std::string murderUnlockKey_, nextMurderKey_;
    std::set<BackCall> told_;  // since the game's start
    bool loaded_ = false;
};

}  // namespace cases
