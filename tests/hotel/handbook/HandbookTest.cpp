/*
 * Plays the guests' diaries and the handbook through the running hotel. A bubble in a room is
 * popped, its entries are read in a popup, and the handbook then shows the guest's hearts, pages,
 * marks and rewards, and a book once the diary is complete. Begin sets the usual scene, PopBubble
 * or OpenGuest goes on from it, and the checks look both at the nodes on screen and at the save
 * behind them. Panels and flying rewards take time, so taps are followed by a stretch of simulated
 * time.
 */
#include "../life/RunningHotel.h"
#include "doors/Main.h"
#include "engine/touch/ScrollView.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/handbook/FavoriteOption.h"
#include "hotel/handbook/FurnitureSections.h"
#include "hotel/handbook/IllustratedOption.h"
#include "hotel/house/simulation/rooms/DiaryBubbleOption.h"
#include "platform/language/I18n.h"

namespace hotel {
namespace {

class HandbookTest : public RunningHotel {
protected:
    // The guest comes first in the name, unlike in the arguments: Entry(3, 300040) gives
    // "Diary_300040_3".
    static std::string Entry(int number, int guest = GUEST) { return fmt::format("Diary_{}_{}", guest, number); }
    static VisitorDiarySaveData& Diary(int guest = GUEST) { return *DiaryManager::I().GetDiarySaveData(guest); }
    // Writes entries 1 to the given number straight into the save, so no bubble, popup or flight
    // goes with them.
    static void Collect(int entries, int guest = GUEST) {
        for (int number = 1; number <= entries; ++number) Diary(guest).DiaryCacheUnlock(Entry(number, guest));
        DiaryManager::I().SaveData();
    }
    // The panel must be open, since Live gives nothing for a closed one. Fetch the node again
    // after a panel has been reopened.
    static Node& Part(const char* panel, const std::string& name) { return *UIPanelManager::I().Live(panel)->node->FindBelow(name); }
    static Node& Part(const std::string& name) { return Part("IllustratedPanel", name); }
    static int Diamonds() { return PropertyManager::UserGetDiamond(); }

    // No guide is under way, and the first room has bubbles with these entries.
    void Begin(ABType_RES variant, int collected = 0, std::vector<int> floating = {}) {
        Open(FIRST, [&] {
            TutorialManager::Change().newHotelDiaryPopTut_start = false;
            Collect(collected);
            for (int number : floating) Record(FIRST).diaryBubblePairs[0].push_back({GUEST, Entry(number)});
        });
        Tap("MainPanel/hotelTab");
        ABTestManager::SetVariant(variant);
    }
    // The default pause lets a panel settle; tests pass a shorter one to catch an animation
    // halfway.
    void Tap(const std::string& path, double seconds = 0.6) { Play("tap " + path), Pass(seconds); }
    // Calls the button's handler directly, so the bubble need not be in view. There has to be one
    // in the first room.
    void PopBubble() { View(FIRST).CoinContent->GetInTree<DiaryBubbleOption>()->node->GetInTree<Button>()->onClick(), Pass(0.5); }
    void OpenHandbook() { Tap("MainPanel/handbookTab"); }
    void OpenGuest() { OpenHandbook(), Tap("300001"); }
};

TEST_F(HandbookTest, TheSecondServiceLeavesABubbleThatOutlivesAKillAndMarksItsPageAndCell) {
    Open(SECOND, [] {
        for (int room : {FIRST, SECOND}) Lodge(room), Record(room).ServiceCount = 2;  // each leaves after one more
        HotelDataManager::I().IlluVisitorRead(GUEST);                                 // or its cell is marked as new
    });
    // With this limit the first service leaves no bubble and the second, in the other room, does.
    HotelResources::I().GetVisitorDiaryData(GUEST)->favorLimit[0] = 20;
    SetStock(EAT, 2);
    ServeToTheEnd(SECOND, EAT);
    PassUntil([] { return !GuestIn(SECOND); });
    Play("expect no DiaryBubbleOption");
    ServeToTheEnd(FIRST, EAT);
    Play("until DiaryBubbleOption 3");

    KillFor("+1s");
    OpenHandbook();
    // A bubble that still floats counts for nothing in the handbook: its entry is collected when
    // it is popped.
    for (std::string mark : {"redMark", "heartObj"}) Play("expect no 300001/" + mark);
    Tap("MainPanel/hotelTab");
    Play("expect no handbookTab/mark");
    Tap("DiaryBubbleOption/bubble");
    // The entry is in the save while its popup is still open, so closing the popup is not what
    // collects it.
    ASSERT_EQ(Diary().unlockDiary.size(), 1u);
    EXPECT_EQ(Part("DiaryPopUpPanel", "detailText").Get<Text>()->text, Handbook::DiaryText(Diary().unlockDiary[0]));
    Tap("DiaryPopUpPanel/closeBtn", 0.1);
    // How far the page that flies out of the closed popup still is from the handbook's tab. The
    // mark on the tab is checked after the flight.
    auto toGo = [] { return (Part("MainPanel", "page").Position() - Part("MainPanel", "handbookTab").Position()).Length(); };
    float far = toGo();
    Pass(0.3);
    EXPECT_LT(toGo(), far / 2);
    Pass(0.5);
    Play("expect handbookTab/mark");

    KillFor("+1s");
    Play("expect no DiaryBubbleOption");
    OpenGuest();
    // One entry of six is 16.67 percent, and the fraction is cut off, not rounded.
    Play("expect text 300001/heartFillText \"16%\"");
    Play("expect 300001/redMark");
    // Tab 0 is the guest's description, so the diary's first page is tab 1.
    Play("expect titleCon/1/redMark");
    Play("expect no titleCon/2/redMark");
}

TEST_F(HandbookTest, TwoEntriesOfOneBubbleAreReadInTurnAndMarkTheirPages) {
    Begin(ABType_RES::A, 0, {1, 3});
    PopBubble();
    Play("shot entry.png");
    // The second popup opens after the first is closed, and each closing sends its own page to the
    // tab.
    for (int number : {1, 3}) {
        EXPECT_EQ(Part("DiaryPopUpPanel", "detailText").Get<Text>()->text, Handbook::DiaryText(Entry(number)));
        Tap("DiaryPopUpPanel/closeBtn", 0.2);
        Play("expect handbookTab/page");
        Pass(0.5);
    }
    Play("expect no DiaryPopUpPanel");
    Play("expect no handbookTab/page");

    OpenGuest();
    Play("expect text 300001/heartFillText \"33%\"");
    Tap("titleCon/1");
    Play("shot page.png");
    Play("expect no guestDetail/detailText");  // the guest's description has its own page
    // A page has two places. Entry 1 is new in the first of them, while entry 2 is not found yet
    // and so has no mark.
    Play("expect conLayout/0/markObj");
    Play("expect no conLayout/1/markObj");
    EXPECT_GT(Part("titleCon").Child(1)->Width(), Part("titleCon").Child(2)->Width());
    Play("expect no titleCon/1/redMark");
    // Entry 3 lies on the second page, so the guest stays marked until that page has been opened
    // too.
    Play("expect 300001/redMark");
    Tap("titleCon/2");
    Play("expect no 300001/redMark");

    // The second place of this page belongs to entry 4, which is not collected: it gives a tip
    // instead of a popup.
    Tap("conLayout/1");
    Play("expect text TipsPanel \"You haven't found this yet.\"");
    Play("expect no DiaryPopUpPanel");
    Tap("conLayout/0");
    Tap("DiaryPopUpPanel/closeBtn", 0.2);
    // Reading an entry again from the handbook sends no page to the tab, unlike the first reading.
    Play("expect no handbookTab/page");

    Collect(5);
    // The first tap closes the open details and the second builds them again with the new entries.
    for (int tap = 0; tap < 2; ++tap) Tap("300001");
    Play("expect no diaryBookBtn");  // one entry is missing
    EXPECT_EQ(Part("favoriteCon").AllInTree<FavoriteOption>(Node::Which::Active).size(),
              HotelResources::I().GetVisitorData(GUEST)->hobbies.size());
}

TEST_F(HandbookTest, ThreeOfTenEntriesFillOneHeartAndAHalfWhateverElseTheSaveNames) {
    Begin(ABType_RES::A, 3);
    auto diary = HotelResources::I().GetVisitorDiaryData(GUEST);
    // Adds entries 7 to 10 to the guest's six, which makes ten.
    for (int page = 4; page <= 7; ++page) diary->diaryDetails.push_back({page, page, Entry(page + 3)});
    diary->CollectDiaryInfo();
    // Names in the save that the tables don't know must neither change the percentage nor get in
    // the way of opening the handbook.
    Diary().DiaryCacheUnlock("Diary_of_nobody");
    HotelDataManager::I().VisitorUnlock(399999);
    HotelDataManager::I().IlluVisitorDiaryUnlock(399999);
    OpenGuest();

    Play("expect text 300001/heartFillText \"30%\"");
    Play("expect no 300002/heartObj");
    std::vector<float> fills;
    for (Node* heart : Part("heartCon").Children()) fills.push_back(heart->Child("fillImg")->Get<Image>()->fill);
    // 30 percent of five hearts is 1.5: one full, one half and three empty.
    EXPECT_EQ(fills, (std::vector<float>{1, 0.5f, 0, 0, 0}));
    // The tabs stop at five, the description among them, although the added pages go up to 7.
    EXPECT_EQ(Part("titleCon").ChildCount(), 5u);
    for (std::string absent : {"diaryBookBtn", "diamondBtn", "300001/diamondMark", "visitorRedMark"})
        Play("expect no IllustratedPanel/" + absent);
}

TEST_F(HandbookTest, DetailsOpenBelowTheirRowAndNeverForAStranger) {
    Begin(ABType_RES::A);
    // A guest who is not unlocked is a stranger: the cell stays, with question marks for a name.
    std::erase(HotelDataManager::I().ChangeUnlockData().VisitorIDS, 300002);
    OpenHandbook();
    Play("expect text 300002/nameText \"? ? ? ?\"");
    Tap("300002");
    Play("expect no guestDetail");
    for (std::string guest : {"300010", "300001"}) {
        // Opening details can move the list, so each round starts from the same position with the
        // guest's cell in reach.
        Part("ScrollRect").Get<ScrollView>()->SetNormalizedPosition({0, 1});
        Tap(guest);
        Play("expect reach titleCon/1");  // also below the lowest row in sight
        // The details are put into the list itself, right after the row that holds the guest's
        // cell.
        EXPECT_EQ(Part("guestDetail").SiblingIndex(), Part(guest).Parent()->SiblingIndex() + 1);
        EXPECT_NEAR(Part("guestDetail").Child("arrowRect")->Position().x, Part(guest).Position().x, 0.1);
    }
    EXPECT_FALSE(Contains(HotelDataManager::I().IlluSaveData->visitor, GUEST));
    Play("expect no 300001/redMark");  // he is news no longer
    Play("language Arabic");
    Play("shot arabic.png");
    Play("language German");
    // The details stay open through a change of language and take the new name.
    Play("expect text guestDetail/nameText \"Herr Saldo\"");
    Tap("300001");
    Play("expect no guestDetail");
}

TEST_F(HandbookTest, ADiamondIsPaidOnceThoughItsFlightIsCutShort) {
    Begin(ABType_RES::B, 2);
    int before = Diamonds();
    OpenGuest();
    Play("shot guest.png");
    Tap("guestDetail/diamondBtn", 0.2);
    // Changes to the furniture 0.2 seconds after the tap, while the diamond is still on its way.
    Tap("fBtn", 1);
    EXPECT_EQ(Diamonds(), before + 1);

    Tap("vBtn");
    Play("expect 300001/diamondMark");  // its first page is full
    Tap("300001");
    Tap("titleCon/1");
    Play("shot page_reward.png");
    Tap("diamondBtn_page", 0.2);
    Play("expect no pageRe_dia");
    Play("expect event res_get 2");

    // The second diamond is cut short by a restart, so it has to be in the save already. The first
    // came from the guest and this one from the full page, which makes two in all.
    Play("restart");
    Play("until MainPanel");
    Enter();
    ABTestManager::SetVariant(ABType_RES::B);
    Pass(1);
    OpenGuest();
    EXPECT_EQ(Diamonds(), before + 2);
    Play("expect no guestDetail/diamondBtn");
    Play("expect no 300001/diamondMark");
    Tap("titleCon/1");
    Play("expect no pageRe_dia");
}

TEST_F(HandbookTest, FurnitureOfAllHotelsIsListedByKindAndRewardedOnce) {
    Begin(ABType_RES::B);
    auto sections = FurnitureSections();
    std::set<FurnitureType> beds;
    // One section gathers the beds of the different hotels, though each hotel has furniture types
    // of its own.
    for (auto& piece : sections.at(3).pieces) beds.insert(piece->type);
    using enum FurnitureType;
    EXPECT_EQ(beds, (std::set{bed, Terror_Bed, Sea_Bed, Sea_BedVIP}));

    std::string curtain = sections[0].pieces[0]->ID;
    // The stair is unlocked too but can't be tapped, so it must not keep the red mark alight once
    // the curtain's reward is taken.
    HotelDataManager::I().ChangeUnlockData().FurnitureIDS = {curtain, "ft_stair_gym"};  // a stair has no cell
    int before = Diamonds();
    OpenHandbook();
    Tap("fBtn");
    Play("expect furnitureRedMark");
    Tap(curtain);
    Play("shot furniture.png");
    Tap("furnitureDetail/diamondBtn");
    EXPECT_EQ(Diamonds(), before + 1);
    for (std::string gone : {"furnitureDetail/diamondBtn", "furnitureRedMark", "diamondMark"}) Play("expect no " + gone);
    Part("ScrollRect").Get<ScrollView>()->SetNormalizedPosition({0, 0.3f});
    Play("shot furniture_unknown.png");
}

TEST_F(HandbookTest, TheLastEntryBringsTheBookWhichPaysOnceAndGivesTheMusicBack) {
    Begin(ABType_RES::B, 5, {6});
    PopBubble();
    Tap("DiaryPopUpPanel/closeBtn");
    Play("expect MainPanel/DiaryGuide");
    Play("shot hint.png");
    // Noted before the book brings its own music, to compare once the book is closed.
    std::string music = AudioManager::GetCurBGM();
    int before = Diamonds();
    OpenHandbook();
    Play("expect no MainPanel/DiaryGuide");
    Play("expect 300001/diaryBookMark");
    Tap("300001");
    Play("shot closed_book.png");
    Tap("DiaryBookGuidePanel/closeBtn", 0.48);
    Play("shot opening.png");
    Pass(0.8);
    Play("expect music Bgm_diaryBook");
    Play("expect no spineCon");

    Text& story = *Part("DiaryBookPanel", "detailText").Get<Text>();
    // The story is written out letter by letter, so the size of its mesh tells how much is shown.
    // A tap brings the rest at once.
    size_t begun = story.CurrentMesh().indices.size();
    Tap("DiaryBookPanel/scrollRect", 0.1);
    EXPECT_GT(story.CurrentMesh().indices.size(), 4 * begun);
    Play("shot book.png");
    Tap("diaBtn", 1);
    EXPECT_EQ(Diamonds(), before + 5);
    Play("shot book_reward.png");
    Play("expect reach RewardPanel/okBtn");
    // The first press closes the reward and leaves the book open; the second closes the book.
    Play("key back");
    Play("expect no RewardPanel");
    Play("key back");
    Pass(1);
    EXPECT_EQ(AudioManager::GetCurBGM(), music);

    Play("expect no 300001/diaryBookMark");
    // Once opened, the book comes up without the closed cover in between, and its reward is gone.
    Tap("diaryBookBtn", 1.2);
    Play("expect DiaryBookPanel/titleText_1");
    Play("expect no diaBtn");
}

TEST_F(HandbookTest, TheFirstBookIsPointedOutOnceAndThenTheListIsFree) {
    Begin(ABType_RES::A, 5, {6});
    // Makes the tutorial due again. The flag is saved as soon as the tutorial shows, before any of
    // its steps is taken.
    TutorialManager::Change().hotel_DiaryBook = false;
    PopBubble();
    Tap("DiaryPopUpPanel/closeBtn", 2);
    Play("expect save TutorialData.hotel_DiaryBook true");
    Tap("hole", 2);
    ScrollView& list = *Part("ScrollRect").Get<ScrollView>();
    // The list is held still while the tutorial points at a cell, and is free again by the time
    // the book is open.
    EXPECT_FALSE(list.vertical);
    Tap("hole", 1);
    Play("expect no TutorialPanel");
    Tap("DiaryBookGuidePanel/closeBtn", 1.2);
    Play("expect text DiaryBookPanel/titleText_1 \"Mr. Ledger\"");
    EXPECT_TRUE(list.vertical);
}

TEST_F(HandbookTest, TheGuideToAPagesRewardHoldsTheListWithItsGuestInViewUntilThatIsTaken) {
    constexpr int FAR_DOWN = 300040;
    auto press = [this](Node& button) { button.GetInTree<Button>()->onClick(), Pass(0.8); };
    Begin(ABType_RES::B, 0, {1});
    // Two entries fill this guest's first page, so the reward is here; the guest of the bubble has
    // one entry and none to take.
    Collect(2, FAR_DOWN);
    TutorialManager::Change().newHotelDiaryPopTut = false;
    PopBubble();
    Tap("DiaryPopUpPanel/closeBtn", 0.2);
    // The guide starts after the page has flown to the tab: not yet at 0.2 seconds, but by 0.7.
    Play("expect save TutorialData.newHotelDiaryPopTut_start false");
    Pass(0.5);
    Play("expect save TutorialData.newHotelDiaryPopTut_start true");

    press(Part("MainPanel", "handbookTab"));
    ScrollView& list = *Part("ScrollRect").Get<ScrollView>();
    EXPECT_FALSE(list.vertical);
    // The steps are the guest's cell, the tab of the first page and the reward on that page. Each
    // target must lie inside the list and above the bottom bar, or the player could not tap it
    // with the list held still.
    for (std::string step : {std::to_string(FAR_DOWN), std::string("titleCon"), std::string("diamondBtn_page")}) {
        Node& target = step == "titleCon" ? *Part(step).Child(1) : Part(step);
        EXPECT_TRUE(list.node->ContainsPoint(target.Position()) && target.Position().y > UICommon::MAIN_BOTTOM_HEIGHT) << step;
        press(target);
    }
    EXPECT_TRUE(list.vertical);
    Play("expect save TutorialData.newHotelDiaryPopTut_start false");
}

TEST_F(HandbookTest, LeavingDropsTheEntriesThatWaitToBeRead) {
    Begin(ABType_RES::A, 0, {1, 2});
    PopBubble();
    Leave();
    EXPECT_FALSE(UIPanelManager::I().Live("DiaryPopUpPanel"));
    EXPECT_TRUE(UIPanelManager::I().PopQueueIsClear());
    // Popping the bubble collected both entries, so dropping the unread popup loses nothing from
    // the save.
    EXPECT_TRUE(Diary().DiaryIsUnlock(Entry(2)));
}

}  // namespace
}  // namespace hotel
