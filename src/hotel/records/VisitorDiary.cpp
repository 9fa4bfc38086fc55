/*
 * Sorts a diary's entries for lookup by page, group and key, and records which entries were
 * collected.
 */
#include "hotel/records/VisitorDiary.h"

#include "platform/services/SDKManager.h"

namespace hotel {

void VisitorDiaryData::CollectDiaryInfo() {
    diaryWithPage.clear();
    diaryWithGroup.clear();
    diaryWithKey.clear();
    for (const VisitorDiaryInfo& entry : diaryDetails) {
        diaryWithPage[entry.page].push_back(entry);
        diaryWithGroup[entry.group].push_back(entry);
        // When a key occurs twice the later entry wins here, while the page and group lists keep
        // both.
        diaryWithKey[entry.diaryText] = entry;
    }
}

void VisitorDiarySaveData::DiaryCacheUnlock(const std::string& key) {
    // The event is sent only the first time that a key is added.
    if (AddOnce(unlockDiaryCache, key)) SDKManager::OnEvent_UMeng("kw_game_hotel_guest", "guest_secret", std::to_string(id) + "_" + key);
}

}  // namespace hotel
