/*
 * Runs one page's tab: it reports taps with its page number, widens when focused and picks its
 * picture from the guest's record.
 */
#include "hotel/handbook/IlluTitleOption.h"

#include "framework/base/ABTestManager.h"

namespace hotel {

COMPONENT(IlluTitleOption)

void IlluTitleOption::Started() {
    button->onClick.Add({this, [this] { PageBtnCall(curPage); }});
}

bool IlluTitleOption::InitDisplay(int page, Action<int> chosen, const HandbookGuest& owner) {
    curPage = page;
    PageBtnCall = std::move(chosen);
    guest = owner;
    return RefreshDiamondMark();
}

void IlluTitleOption::Focus(bool focused) {
    constexpr float WIDE = 200, NARROW = 108;
    bgColImg->SetColor(focused ? col_Focus : col_Nor);
    node->SetWidth(focused ? WIDE : NARROW);
}

// A page without an entry list is never full. The result stays true after the reward is taken;
// only the picture goes back, once awardDiary_page holds the page's key.
bool IlluTitleOption::RefreshDiamondMark() {
    auto& record = guest.Record();
    auto* entries = guest.diary->GetDiaryInfosByPage(curPage);
    bool full = ABTestManager::Hotel_RES() && entries &&
                std::ranges::all_of(*entries, [&](auto& entry) { return record.DiaryIsUnlock(entry.diaryText); });
    bool due = full && !Contains(record.awardDiary_page, record.PageKey(curPage));
    logoImg->SetPicture(due ? logoSprites.back() : logoSprites.at(curPage));
    return full;
}

}  // namespace hotel
