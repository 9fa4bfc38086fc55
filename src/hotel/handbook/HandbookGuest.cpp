/*
 * Joins a guest's table rows with its saved record to answer what the player has found and what
 * still waits. Of looks the rows up by id, and Read takes them back from a panel's arguments. The
 * answers are worked out from the records on each call, so they follow a change at once.
 */
#include "hotel/handbook/HandbookGuest.h"

#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/handbook/Handbook.h"

namespace hotel {

HandbookGuest HandbookGuest::Of(int id) {
    auto& tables = HotelResources::I();
    return {tables.GetVisitorData(id), tables.GetVisitorDisplayData(id), tables.GetVisitorDiaryData(id)};
}

// The tuple fills the members in their order, so the panel must be shown with data, display and
// diary, as OpenBook does.
HandbookGuest HandbookGuest::Read(const Args& args) { return std::make_from_tuple<HandbookGuest>(DIARY_BOOK_PANEL.Read(args)); }

std::string HandbookGuest::Name() const { return Handbook::TextOrNothing(display->nameKey); }
Picture HandbookGuest::Stamp() const { return HotelResources::I().GetStampDiarySpriteVisitor(display->stamp); }
VisitorDiarySaveData& HandbookGuest::Record() const { return *DiaryManager::I().GetDiarySaveData(Id()); }

int HandbookGuest::Collected() const {
    auto& record = Record();
    return static_cast<int>(std::ranges::count_if(diary->diaryDetails, [&](auto& entry) { return record.DiaryIsUnlock(entry.diaryText); }));
}

bool HandbookGuest::BookIsUnread() const { return Contains(HotelDataManager::I().IlluSaveData->unlockDiaryBook, Id()); }

bool HandbookGuest::RewardIsDue() const {
    auto& records = HotelDataManager::I();
    return ABTestManager::Hotel_RES() && records.VisitorIsUnlock(Id()) && !Contains(records.IlluSaveData->visitorReward, Id());
}

bool HandbookGuest::SomethingWaits() const {
    auto& record = Record();
    auto unlisted = [&](auto& entry) { return record.DiaryIsUnlock(entry.diaryText) && !Contains(record.awardDiary, entry.diaryText); };
    // The book counts while its reward is untaken, whether it is still unread or was opened
    // before.
    bool bookReward = (BookIsUnread() || record.openDiary) && !record.diaryAward;
    return RewardIsDue() || std::ranges::any_of(diary->diaryDetails, unlisted) || bookReward || HotelDataManager::AllDiaryIsUnlock(record);
}

void HandbookGuest::OpenBook() const {
    // Only the call that turns openDiary from false to true saves and shows the guide's panel;
    // later calls show the book itself.
    bool first = !std::exchange(Record().openDiary, true);
    if (first) DiaryManager::I().SaveData();
    UIPanelManager::I().ShowPanel(first ? DIRAY_BOOK_GUIDE_PANEL : DIARY_BOOK_PANEL, data, display, diary);
    HotelDataManager::I().IlluVisitorDiaryRead(Id(), true);
}

}  // namespace hotel
