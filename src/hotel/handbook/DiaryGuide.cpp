/*
 * Puts the head of one guest into the bubble, or hides the bubble if no diary is unread or the
 * guest has no display data.
 */
#include "hotel/handbook/DiaryGuide.h"

#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"

namespace hotel {

COMPONENT(DiaryGuide)

void DiaryGuide::ShowLatest(bool show) {
    if (!show) return Hide();
    auto& unread = HotelDataManager::I().IlluSaveData->unlockDiaryBook;
    // New diaries are taken from the end of the list, so one guest shows even if several wait.
    unread.empty() ? Hide() : InitDisplay(unread.back());
}

void DiaryGuide::InitDisplay(int guest) {
    auto display = HotelResources::I().GetVisitorDisplayData(guest);
    node->SetActive(display != nullptr);  // the tables come with the hotel
    if (display) headImg->SetPicture(HotelResources::I().GetVisitorHeadSprite(display->head));
}

}  // namespace hotel
