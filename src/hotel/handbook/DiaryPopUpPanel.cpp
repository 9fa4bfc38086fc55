/*
 * Shows one diary entry and decides on closing what follows. An entry found in the hotel flies to
 * the handbook's tab, and on arrival EntryArrived starts at most one guide. An entry opened
 * elsewhere only leads back to the hotel, if that guide is still under way.
 */
#include "hotel/handbook/DiaryPopUpPanel.h"

#include "doors/Main.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/handbook/Handbook.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(DiaryPopUpPanel)

namespace {

// Added to the height of the text: a text 300 high gives a panel of 820.
constexpr float AROUND_THE_TEXT = 520;

// The first case that fits wins, so the other guides wait for a later entry. Each case sets its
// flag in the saved tutorial data before it starts, which keeps it from starting again.
void EntryArrived(Node* handbookTab, bool explainBook) {
    TutorialData& done = TutorialManager::Change();
    auto& now = TutorialManager::Now();
    if (now.HotelDemandTutorial && !done.hotel_diaryBubble) {
        done.hotel_diaryBubble = true;
        if (ABTestManager::Hotel_RES()) {
            now.HotelDiaryPopTut = true;
            Handbook::StartGuide(TutMode::hotel_diaryBubble2, handbookTab);
        } else {
            // Outside the Hotel_RES group the diary guide is left out, and the tutorial goes on
            // with this message.
            UIPanelManager::I().Notification(Hotel_Tutorial_Publicity);
        }
    } else if (!done.newHotelDiaryPopTut && ABTestManager::Hotel_RES() && !HotelDataManager::TutDiary_Reward().empty()) {
        done.newHotelDiaryPopTut = done.newHotelDiaryPopTut_start = true;
        Handbook::StartGuide(TutMode::newHotelDiaryPopTut, handbookTab);
    } else if (explainBook) {
        done.hotel_DiaryBook = now.HotelDiaryBookFlag = true;
        Handbook::StartGuide(TutMode::hotel_diaryBook, handbookTab);
    }
}

}  // namespace

void DiaryPopUpPanel::Show(const Args& args) {
    std::tie(guest.data, guest.display, guest.diary, diaryInfoKey, fromHotel) = DIARY_POPUP_PANEL.Read(args);
    if (UIPanelManager::I().CheckPanelShow(HOTEL_SERVICE_PANEL)) UIPanelManager::I().HidePanel(HOTEL_SERVICE_PANEL);
    DialogPanel::Show(args);
}

void DiaryPopUpPanel::UpdatePanel() {
    bgImg->SetColor(Handbook::QualityColor(guest.data->quality));
    detailImg->SetPicture(guest.Stamp());
    UpdateText();
}

void DiaryPopUpPanel::UpdateText() {
    titleText->SetText(I18n::GetFormattedText("Hotel_favor_title_diary", {guest.Name()}));
    detailText->SetText(Handbook::DiaryText(diaryInfoKey));
    // Has to come after SetText, because the height depends on the text just set.
    TweenTarget->SetHeight(detailText->node->Height() + AROUND_THE_TEXT);
}

void DiaryPopUpPanel::Close() {
    auto& panels = UIPanelManager::I();
    const TutorialData& done = TutorialManager::Data();
    if (fromHotel) {
        // The screen is blocked until the entry has arrived, so only for one that flies.
        bool explainBook =
            panels.PopQueueIsClear() && !done.hotel_DiaryBook && !HotelDataManager::I().IlluSaveData->unlockDiaryBook.empty();
        if (explainBook) {
            panels.ShowPanel(TUTORIAL_PANEL, {TutMode::none});
            panels.Notification(Hotel_normalMode, true);
        }
        // Comes before HideThis, as the flight starts from where this panel stands.
        FlyToHandbook(explainBook);
    } else if (TutorialManager::Now().HotelDiaryPopTut && !done.hotel_publicity_click) {
        Handbook::GuideToHotel();
    }
    HideThis(true);
}

void DiaryPopUpPanel::FlyToHandbook(bool explainBook) {
    Node* tab = ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn);
    // Without the tab there is no target, so nothing flies and EntryArrived isn't called.
    if (!tab) return;
    HotelCoinEffect* entry = HotelDisplayManager::I().PopDiaryEffect();
    entry->node->SetParent(tab);
    entry->node->SetPosition(TweenTarget->Position());
    // The callback holds only copies of the tab and the flag, nothing of this panel, which is
    // already hidden when the entry lands.
    entry->Play(OP_Type::diary, {tab, [=] { EntryArrived(tab, explainBook); }}, tab);
}

}  // namespace hotel
