#pragma once
#include <string>
#include <vector>

#include "hotel/records/SaveFields.h"

// A guest's diary: what is written in it, and how much of it the player has found. Its texts are in the package "HotelDiary".
namespace hotel {

constexpr int DIARY_PAGE_MAX = 4;  // as many as the handbook has tabs for

struct VisitorDiaryInfo {
    int page = 0;           // of the handbook, from 1
    int group = 0;          // from 1: one group is used up before the next begins
    std::string diaryText;  // the key of its text, and its name everywhere
    FIELDS(VisitorDiaryInfo, page, group, diaryText)
};

struct VisitorDiaryData {
    using Entries = std::vector<VisitorDiaryInfo>;

    int id = 0;
    std::string des, nicknameText, stamp, storyText;
    int diaryBookType = 0;        // the look of its book: 0, 1 or 2
    std::vector<int> favorLimit;  // the liking needed for the first entry, the second...
    Entries diaryDetails;
    OrderedMap<int, Entries> diaryWithPage, diaryWithGroup;
    OrderedMap<std::string, VisitorDiaryInfo> diaryWithKey;

    void CollectDiaryInfo();
    void AfterRead() { CollectDiaryInfo(); }
    const VisitorDiaryInfo* GetDiaryInfo(const std::string& key) const { return diaryWithKey.Get(key); }
    const Entries* GetDiaryInfosByPage(int page) const { return diaryWithPage.Get(page); }
    const Entries* GetDiaryInfosByGroup(int group) const { return diaryWithGroup.Get(group); }

    FIELDS(VisitorDiaryData, id, des, nicknameText, stamp, storyText, diaryBookType, favorLimit, diaryDetails)
};

struct DiaryFavorLimitData {
    std::vector<int> Threshold;
    FIELDS(DiaryFavorLimitData, Threshold)
};

// An entry is first drawn and floats in a room, then collected by a tap, then listed in the handbook. Whoever changes this
// has DiaryManager save it.
struct VisitorDiarySaveData {
    int id = 0;
    int likingValue = 0;
    int poolIndex = 0;                           // entries drawn
    bool openDiary = false, diaryAward = false;  // its book was opened; its reward was taken
    SavedList<std::string> unlockDiary;          // drawn
    SavedList<std::string> awardDiary_page;      // pages whose reward was taken: see PageKey
    SavedList<std::string> awardDiary;           // listed
    SavedList<std::string> unlockDiaryCache;     // collected
    SavedList<int> redMarkByPage;
    SavedMap<int, std::vector<int>> groupCache;  // the places drawn in each group

    std::vector<std::string>& UnlockDiary() { return unlockDiary; }
    std::vector<std::string>& AwardDiary_page() { return awardDiary_page; }
    std::vector<std::string>& AwardDiary() { return awardDiary; }
    std::vector<std::string>& UnlockDiaryCache() { return unlockDiaryCache; }
    std::vector<int>& RedMarkByPage() { return redMarkByPage; }
    std::vector<int>& GetGroupCache(int group) { return groupCache[group]; }
    std::string PageKey(int page) const { return std::to_string(id) + "_" + std::to_string(page); }

    void DiaryUnlock(const std::string& key) { AddOnce(unlockDiary, key); }
    void DiaryCacheUnlock(const std::string& key);
    bool DiaryIsUnlock(const std::string& key) const { return Contains(unlockDiaryCache, key); }
    void DiaryGetReward(const std::string& key) { AddOnce(awardDiary, key); }
    void DiaryGetReward_page(const std::string& pageKey) { AddOnce(awardDiary_page, pageKey); }

    FIELDS(VisitorDiarySaveData, id, likingValue, poolIndex, openDiary, diaryAward, unlockDiary, awardDiary_page, awardDiary,
           unlockDiaryCache, redMarkByPage, groupCache)
};

}  // namespace hotel
