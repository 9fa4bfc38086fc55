/*
 * Shows the closed diary of a guest in the colours of its kind; closing the panel passes the same
 * guest on to the panel that opens the book.
 */
#include "hotel/handbook/DiaryBookGuidePanel.h"

#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(DiaryBookGuidePanel)

void DiaryBookGuidePanel::Show(const Args& args) {
    guest = HandbookGuest::Read(args);
    DialogPanel::Show(args);
}

void DiaryBookGuidePanel::UpdatePanel() {
    // Indexed by diaryBookType, like the colours, so 0 gives "book_diary_pop2". The type must be
    // 0, 1 or 2.
    constexpr const char* BookMaskNames[] = {"book_diary_pop2", "book_diary_pop3", "book_diary_pop1"};
    int look = guest.diary->diaryBookType;
    bgImg->SetColor(HotelCommon::DIARY_HEAD_COLORS[look]);
    bookImg->SetPicture(HotelResources::I().GetDiaryBookSprite(BookMaskNames[look]));
    detailImg->SetPicture(guest.Stamp());
    UpdateText();
}

void DiaryBookGuidePanel::UpdateText() { nameText->SetText(I18n::GetFormattedText("Hotel_favor_title_story", {guest.Name()})); }

void DiaryBookGuidePanel::Close() {
    HideThis(true);
    UIPanelManager::I().ShowPanel(DIARY_BOOK_PANEL, guest.data, guest.display, guest.diary);
}

}  // namespace hotel
