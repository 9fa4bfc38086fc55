/*
 * Keeps each guest's liking and hands out diary entries as it grows. LikingADD raises the value;
 * Extract compares it with the next limit and draws an entry. Records are changed through shared
 * pointers, so SaveData must follow to mark them as changed.
 */
#include "hotel/economy/DiaryManager.h"

#include "doors/Main.h"
#include "engine/scene/Node.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"

namespace hotel {

std::shared_ptr<VisitorDiarySaveData> DiaryManager::GetDiarySaveData(int guest) {
    if (auto& known = Lookup(*diaries_, guest)) return known;
    return diaries_.Change()[guest] = std::make_shared<VisitorDiarySaveData>(VisitorDiarySaveData{guest});
}

void DiaryManager::LikingADD(int guest) {
    GetDiarySaveData(guest)->likingValue += HotelCommon::LIKING_VALUE_PER;
    SaveData();
}

const VisitorDiaryInfo* DiaryManager::Extract(int guest) {
    auto data = HotelResources::I().GetVisitorDiaryData(guest);
    if (!data) return nullptr;
    auto diary = GetDiarySaveData(guest);
    diary->poolIndex = std::max(diary->poolIndex, 0);
    // poolIndex counts the entries given out: with limits 10 and 30, one entry out and a liking of
    // 20, nothing drops yet.
    if (diary->poolIndex >= std::ssize(data->favorLimit) || diary->likingValue < data->favorLimit.at(diary->poolIndex)) return nullptr;
    for (int group = 1; auto* entries = data->GetDiaryInfosByGroup(group); ++group) {
        std::vector<int>& drawn = diary->GetGroupCache(group);
        // A group that is used up is passed over, so the next one opens only when the groups
        // before it are fully drawn.
        if (drawn.size() >= entries->size()) continue;
        const VisitorDiaryInfo& entry = (*entries)[Utils::RandomNum(drawn, static_cast<int>(entries->size()))];
        diary->DiaryUnlock(entry.diaryText);
        ++diary->poolIndex;
        SaveData();
        return &entry;
    }
    return nullptr;
}

void DiaryManager::ShowRedMark(bool onlyRefresh) {
    // The mark is set in either case; onlyRefresh sends the message even if it was set already.
    bool isNew = !std::exchange(HotelDataManager::I().DemandSaveData.Change().illustrationsNewMark, true);
    if (isNew || onlyRefresh) ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn);
}

}  // namespace hotel
