/*
 * Follows the hotel's event through two callbacks, one for a change of status and one for the text
 * of the time left, registered in OnStart and taken back in OnHide. A change of status picks the
 * guest by theme and event type, then sets head, logo and words. Whether the bubble is open lives
 * in the hotel's save data, so ShowGuide keeps the node and the saved flag in step.
 */
#include "hub/main/HotelEventDetail.h"

#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "platform/language/I18n.h"

namespace hub {

COMPONENT(HotelEventDetail)

namespace {

using hotel::HotelEventManager;
using hotel::HotelEventStatus;

struct Guest {
    const char* says;
    size_t head;  // in `headSprites`
};
// By HotelEventType: coins, speed, stars, publicity.
constexpr Guest NORMAL[] = {
    {"Hotel_special_text_ghost1", 0}, {"Hotel_special_text_mermaid1", 1}, {"Hotel_special_text_fox1", 2}, {"Hotel_text_lala1", 3}};
// Rows follow the same order as NORMAL, and there must be four of them here and in SEA: GuestOf
// checks the index against the size of NORMAL alone.
constexpr Guest TERROR[] = {{"Hotel_special_text_ghost1", 0},
                            {"HotelTerror_special_text_multiple1", 5},
                            {"HotelTerror_special_text_star1", 6},
                            {"HotelTerror_special_text_guest1", 7}};
constexpr Guest SEA[] = {{"HotelSea_special_text_box1", 8},
                         {"HotelSea_special_text_fish1", 9},
                         {"HotelSea_special_text_eyu1", 10},
                         {"HotelSea_special_text_qie1", 11}};
// No table row points to this head. It replaces head 1 while the event of NORMAL's second guest is
// running.
constexpr size_t HEAD_WHILE_SINGING = 4;

Guest GuestOf(hotel::HotelEventType type) {
    const Guest* guests = hotel::ByTheme(hotel::HotelManagers::I().HotelTheme(), +NORMAL, +TERROR, +SEA);
    // Types count from 1, so type 2 gives row 1. Past the four rows a guest borrows the words of
    // the third row and takes the index as head: type 6 gives head 5. Type 0 wraps to a huge
    // index, which the size check in EventStatusChange keeps away from the pictures.
    size_t index = static_cast<size_t>(type) - 1;
    return index < std::size(NORMAL) ? guests[index] : Guest{guests[2].says, index};
}

}  // namespace

void HotelEventDetail::Woken() {
    for (auto& tapped : {button, guideBtn}) tapped->onClick.Add({this, &HotelEventDetail::GuideBtnClick});
}

void HotelEventDetail::OnStart() {
    HotelEventManager::I().AddEventChangedCall({this, &HotelEventDetail::EventStatusChange}, {this, &HotelEventDetail::Timmer});
}

void HotelEventDetail::OnHide() {
    // Peek may give null, and then there is nothing to unregister from. The callbacks must be the
    // same pair that OnStart added.
    if (auto* events = Session::Peek<HotelEventManager>())
        events->RemoveEventChangedCall({this, &HotelEventDetail::EventStatusChange}, {this, &HotelEventDetail::Timmer});
}

void HotelEventDetail::EventStatusChange() {
    const auto& saved = HotelEventManager::I().HotelEventSaveData();
    bool running = saved.status == HotelEventStatus::action;
    // Idle and action are the two states with something to show; in the others the whole widget is
    // hidden.
    if (!running && saved.status != HotelEventStatus::idle) return node->SetActive(false);
    auto event = hotel::HotelResources::I().GetEventData(saved.curID);
    // An id without event data leaves the widget as it was.
    if (!event) return;
    Guest guest = GuestOf(event->type);
    // This compares addresses, not letters. It works because GuestOf copies the pointer straight
    // out of the table.
    bool singer = guest.says == NORMAL[1].says;
    size_t head = singer && running ? HEAD_WHILE_SINGING : guest.head;
    node->SetActive(true);
    logoObj->SetActive(!singer);
    if (head < headSprites.size()) headImg->SetPicture(headSprites[head]);
    // The key is kept, not the translated text, so that OnRefreshText can write the words again in
    // another language.
    curGuideKey = guest.says;
    OnRefreshText();
    // During a tutorial the bubble closes, and ShowGuide clears the saved flag with it.
    ShowGuide(saved.showDialog && !TutorialManager::Now().ShowTutorial);
}

void HotelEventDetail::OnRefreshText() {
    if (curGuideKey) guideText->SetText(I18n::GetText(curGuideKey));
}

void HotelEventDetail::GuideBtnClick() {
    HotelEventManager::I().FocusEventRoom();
    const auto& saved = HotelEventManager::I().HotelEventSaveData();
    // A tap toggles the bubble while the guest is idle. In any other state it closes it.
    ShowGuide(saved.status == HotelEventStatus::idle && !saved.showDialog);
}

void HotelEventDetail::ShowGuide(bool show) {
    guideBtn->node->SetActive(show);
    HotelEventManager& events = HotelEventManager::I();
    // Change() is called only for a real difference, so repeating a state doesn't touch the save
    // data.
    if (events.HotelEventSaveData().showDialog != show) events.Change().showDialog = show;
}

}  // namespace hub
