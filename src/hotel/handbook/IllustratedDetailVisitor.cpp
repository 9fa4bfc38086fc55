/*
 * Fills the details of one guest and handles the taps in them. InitDisplay takes the guest, builds
 * the hobbies, hearts and tabs, then OnRefreshText sets the texts and FillPage lays out the open
 * page. Tabs and rewards change the guest's record first and then send messages, from which the
 * cell and the panel redraw their marks. Two guides run through the same methods, each told by a
 * flag of TutorialManager.
 */
#include "hotel/handbook/IllustratedDetailVisitor.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(IllustratedDetailVisitor)

namespace {

constexpr float PAGE_MARGINS = 100, AROUND_THE_PAGE = 456;
constexpr float HALF_A_BUTTON = 60;  // the guest's reward sits on the page's lower edge

bool GuidingToFirstEntry() { return TutorialManager::Now().HotelDiaryPopTut; }
bool GuidingToPageReward() { return TutorialManager::Data().newHotelDiaryPopTut_start; }

}  // namespace

void IllustratedDetailVisitor::Woken() {
    hobbies.Copies(&*favoritePrefab);
    tabs.Copies(&*titlePrefab);
    entries.Copies(&*diaryPrefab);
}

void IllustratedDetailVisitor::Started() {
    diaryBookBtn->onClick.Add({this, [this] { guest.OpenBook(); }});
    diamondBtn->onClick.Add({this, &IllustratedDetailVisitor::TakeGuestReward});
    diamondBtn_page->onClick.Add({this, &IllustratedDetailVisitor::TakePageReward});
}

void IllustratedDetailVisitor::InitDisplay(float arrowX, HandbookGuest shown) {
    guest = std::move(shown);
    arrowRect->SetAnchoredX(arrowX);
    FillHead();
    curPage = 0;
    OnRefreshText();

    if (GuidingToFirstEntry()) Handbook::GuideOn(TutMode::hotel_diaryBubble2, diamondBtn->node);
    if (!GuidingToPageReward()) return;
    // due holds the guest's id and then the page whose reward waits, which is also the index of
    // its tab.
    if (auto due = HotelDataManager::TutDiary_Reward(); !due.empty() && due[0] == guest.Id()) GuideNextFrame(Tab(due[1]).node);
}

void IllustratedDetailVisitor::FillHead() {
    hobbies.ReturnAll();
    for (auto& id : guest.data->hobbies)
        if (auto service = HotelResources::I().GetServiceData(id)) hobbies.Take(&*favoriteCon).InitDisplay(*service);

    auto hearts = heartCon->AllInTree<IlluHeart>();
    // Four of 8 entries over 5 hearts give 2.5. Each heart takes what is left and lowers it by
    // one: 2.5, 1.5, 0.5, -0.5, -1.5, which SetProcess clamps to two full, one half and two empty.
    // The max keeps a guest without entries from dividing by zero.
    float full = static_cast<float>(guest.Collected() * std::ssize(hearts)) / static_cast<float>(std::max(guest.Entries(), 1));
    for (IlluHeart* heart : hearts) heart->SetProcess(full--);
    diaryBookBtn->node->SetActive(guest.Collected() >= guest.Entries());

    tabs.ReturnAll();
    // The bound is inclusive: page 0 has its tab besides those of the diary's pages, so a page
    // number is also an index into the used tabs.
    for (int page = 0; page <= std::min<int>(DIARY_PAGE_MAX, std::ssize(guest.diary->diaryWithPage)); ++page) {
        IlluTitleOption& tab = tabs.Take(&*titleCon);
        tab.InitDisplay(page, {this, &IllustratedDetailVisitor::TitleClick}, guest);
        tab.RedMark(Contains(guest.Record().redMarkByPage, page));
    }
}

void IllustratedDetailVisitor::OnRefreshText() {
    // Before the first InitDisplay there is no guest to read from.
    if (curPage < 0) return;
    nameText->SetText(guest.Name());
    favoriteText->SetText(I18n::GetText("Hotel_handbook_text_hobby"));
    likingText->SetText(I18n::GetText("Hotel_favor"));
    detailText->SetText(Handbook::DiaryText(guest.diary->des));
    diaBtnText_tip->SetText(I18n::GetText("Guide_rewardcollect"));
    diaBtnText->SetText(Handbook::RewardCaption());
    diaBtnText_page->SetText(Handbook::RewardCaption());
    FillPage();
}

void IllustratedDetailVisitor::TitleClick(int page) {
    // A tap on the open tab ends here. Otherwise curPage is already the new page, as MarkPageSeen
    // and FillPage expect.
    if (std::exchange(curPage, page) == page) return;
    if (page > 0) MarkPageSeen();
    FillPage();
    if (page == 1 && GuidingToFirstEntry()) Handbook::GuideToHotel();
    if (page > 0 && GuidingToPageReward()) GuideNextFrame(diamondBtn_page->node);
}

void IllustratedDetailVisitor::RefreshPage(int page) {
    if (page != curPage) return;
    FillPage();
    Tab(page).RefreshDiamondMark();
}

void IllustratedDetailVisitor::MarkPageSeen() {
    VisitorDiarySaveData& record = guest.Record();
    Tab(curPage).RedMark(false);
    // The record drops the page before the messages go out, as the cell's red mark depends on
    // whether redMarkByPage is empty.
    std::erase(record.redMarkByPage, curPage);
    for (auto& entry : guest.diary->diaryDetails)
        if (entry.page == curPage && record.DiaryIsUnlock(entry.diaryText)) record.DiaryGetReward(entry.diaryText);
    DiaryManager::I().SaveData();
    UIPanelManager::I().Notification(Illustrated_Option_RefreshRedMark, guest.Id());
    UIPanelManager::I().Notification(Illustrated_CheckRedMark, IllustrationType::Visitor);
}

void IllustratedDetailVisitor::FillPage() {
    for (auto& tab : tabs.Used()) tab->Focus(tab == &Tab(curPage));
    bool overview = curPage == 0, reward = overview && guest.RewardIsDue();
    detailText->node->SetActive(overview);
    diamondBtn->node->SetActive(reward);
    pageRe_dia->SetActive(HotelDataManager::AllDiaryIsUnlock_Page(guest.Record(), curPage));

    entries.ReturnAll();
    // The button's half is added to the page and again to the whole. A text 200 high makes 200 +
    // 100 + 60 = 360 and 360 + 456 + 60 = 876 with the reward, 300 and 756 without.
    float forButton = reward ? HALF_A_BUTTON : 0;
    float page = (overview ? detailText->node->Height() : ListEntries()) + PAGE_MARGINS + forButton;
    detailBgRect->SetHeight(page);
    node->SetHeight(page + AROUND_THE_PAGE + forButton);
    detailArrowRect->SetPosition({Tab(curPage).node->Position().x, detailArrowRect->Position().y});
}

float IllustratedDetailVisitor::ListEntries() {
    for (auto& entry : guest.diary->diaryDetails)
        if (entry.page == curPage)
            entries.Take(&*conLayout)
                .InitDisplay(entry.diaryText, guest.Record().DiaryIsUnlock(entry.diaryText),
                             {this, &IllustratedDetailVisitor::IlluDiaryOptionClick});
    return conLayout->Height();
}

// The guide is still busy with the tap that led here.
void IllustratedDetailVisitor::GuideNextFrame(Node* target) {
    Run(node, {target, [target]() -> Routine {
        co_await NextFrame();
        Handbook::GuideOn(TutMode::newHotelDiaryPopTut, target);
    }});
}

void IllustratedDetailVisitor::TakeGuestReward() {
    HotelDataManager::I().IlluReward(guest.Id());
    PayDiamond(*diamondBtn);
    // Fills the page again once the reward is recorded, so that RewardIsDue decides anew on the
    // button and the height.
    FillPage();
    if (GuidingToFirstEntry()) Handbook::GuideOn(TutMode::hotel_diaryBubble2, Tab(1).node);
}

void IllustratedDetailVisitor::TakePageReward() {
    if (std::exchange(TutorialManager::Change().newHotelDiaryPopTut_start, false)) Handbook::GuideOn(TutMode::newHotelDiaryPopTut);
    // Recorded and saved before the message is sent: the panel answers it by calling RefreshPage
    // here, which reads the record for pageRe_dia and the tab's diamond.
    guest.Record().DiaryGetReward_page(guest.Record().PageKey(curPage));
    DiaryManager::I().SaveData();
    UIPanelManager::I().Notification(Illustrated_RefreshPage, curPage);
    PayDiamond(*diamondBtn_page);
}

void IllustratedDetailVisitor::PayDiamond(const ButtonPro& from) {
    UIPanelManager::I().Notification(Illustrated_Option_RefreshRedMark, guest.Id());
    UIPanelManager::I().Notification(Illustrated_Diamond, from.node->Position(), "illus_visitor", IllustrationType::Visitor);
}

void IllustratedDetailVisitor::IlluDiaryOptionClick(std::string key) {
    if (GuidingToFirstEntry()) Handbook::GuideOn(TutMode::hotel_diaryBubble2);
    if (!guest.Record().DiaryIsUnlock(key)) return UIPanelManager::I().ShowTips(I18n::GetText("Hotel_service_text_noitem"));
    UIPanelManager::I().EnqueuePanelPop(DIARY_POPUP_PANEL, guest.data, guest.display, guest.diary, key, false);
}

}  // namespace hotel
