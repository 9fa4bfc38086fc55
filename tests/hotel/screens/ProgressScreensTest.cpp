#include "../building/HotelOnScreen.h"
#include "app/Sight.h"
#include "engine/draw/Image.h"
#include "engine/touch/ScrollView.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/handbook/FavoriteOption.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/progress/StarRow.h"

namespace hotel {

namespace {

struct ProgressScreens : HotelOnScreen {
    static bool Shows(const AnyPanel& panel) { return Panels().CheckPanelShow(panel); }
    static Node& Of(const AnyPanel& panel) { return *Panels().Live(panel.name)->node; }
    static void RiseTo(int level) {
        PropertyManager::UserAddStar(HotelCrossResources::GetStarDatas()[level - 1].starValue - PropertyManager::UserStar());
    }
    static void FinishFirstTask() {
        for (int i = TaskManager::PopTaskData()->condition.begin()->second; i > 0; --i) TaskManager::Check_ServiceFinish();
    }
    void OpenTasks() {
        Panels().ShowPanel(TASK_PURE_PANEL);
        Pass(0.4);
    }
    // With a first task of that kind, as later ones are.
    void GoTo(TaskType kind) {
        auto& tasks = HotelResources::I().GetTaskDatas();
        auto later = std::find_if(tasks.begin() + 1, tasks.end(), [kind](auto& task) { return task->condition.contains(kind); });
        tasks[0]->condition = {{kind, 1000}};
        tasks[0]->goTo = (*later)->goTo;
        OpenTasks();
        Play("tap TaskPurePanel/sub1/okBtn");
        Pass(0.6);
    }
};

TEST_F(ProgressScreens, ANewLevelLeadsToItsItemsTheLadderAndTheGardensLetter) {
    Open(FIRST);
    TutorialManager::Change().garden_Unlock = false;
    int pizzas = Stock("xq_sw_pizza"), paper = Stock(TOILET);
    RiseTo(2);
    Pass(1);
    Play("expect text StarLevelUpPanel/lvText Lv.0");
    Play("tap StarLevelUpPanel/okBtn");
    Pass(1.2);
    Play("expect text StarLevelUpPanel/lvText Lv.2");
    Play("shot level.png");
    Play("tap StarLevelUpPanel/okBtn");
    EXPECT_EQ(Stock("xq_sw_pizza"), pizzas + 3);
    EXPECT_EQ(Stock(TOILET), paper + 3);  // of the level between
    Pass(0.4);
    Play("expect look ServiceRewardPanel roll-of-paper toothbrush pizza radio");
    Play("tap 540 960");
    Pass(0.6);
    Play("expect text StarDetailPanel/ladder/3/lvText_Large Lv.2");
    Play("shot ladder.png");
    auto rows = Of(STAR_DETAIL_PANEL).AllInTree<StarRow>(Node::Which::Active);
    ASSERT_EQ(rows.size(), 4u);  // up to the haunted hotel
    EXPECT_FALSE(rows[0]->node->Child("arrowObj")->IsActive());
    Play("tap StarDetailPanel/closeBtn");
    Pass(0.6);
    Play("shot letter.png");
    Play("tap ThemeGuidePanel/okBtn");
    Pass(0.4);
    EXPECT_FALSE(Panels().Live(THEME_GUIDE_PANEL.name));
}

TEST_F(ProgressScreens, TheLadderLeadsToTheFloorOfALevelOrSaysThatItNeedsStars) {
    Open(SPA);
    Node& luxury = *View(PLUS).room->node;
    auto isSeen = [&] { return luxury.IsActiveInTree() && std::abs(luxury.WorldRect().Center().y - 960) < 500; };
    RiseTo(2);
    for (const char* close : {"key back", "tap 540 960"}) Pass(0.6), Play(close);
    Pass(0.6);
    EXPECT_FALSE(isSeen());
    Play("tap StarDetailPanel/ladder/2");
    ExpectTip("Hotel_text_starattention");
    Play("tap StarDetailPanel/ladder/3");
    Pass(1);
    EXPECT_FALSE(Panels().Live(STAR_DETAIL_PANEL.name));
    EXPECT_TRUE(isSeen());
}

TEST_F(ProgressScreens, TheLadderOpensAtTheLevelThatThePlayerHas) {
    Open(FIRST);
    PropertyManager::Change().starLevel = 6;
    Panels().ShowPanel(STAR_DETAIL_PANEL);
    Pass(0.5);
    Node& current = Sight::Find("StarDetailPanel/ladder/starLvLarge/lvText_Large");
    EXPECT_EQ(Sight::TextOf(current), "Lv.6");
    float height = current.GetInParents<StarRow>()->node->Position().y;
    EXPECT_NEAR(height, current.GetInParents<ScrollView>()->Viewport().WorldRect().Center().y, 50);
    for (StarRow* row : Of(STAR_DETAIL_PANEL).AllInTree<StarRow>(Node::Which::Active)) {
        float above = row->node->Position().y - height;
        EXPECT_EQ(row->node->FindBelow("lockMark")->IsActive(), above > 1) << above;
        if (Node* passed = row->node->FindBelow("passedMark")) EXPECT_EQ(passed->IsActive(), above < -1) << above;
    }
}

TEST_F(ProgressScreens, TheBackKeyCutsTheCelebrationShortAndStillPays) {
    Open(FIRST);
    int paper = Stock(TOILET);
    RiseTo(1);
    Pass(0.3);
    Play("key back");
    EXPECT_EQ(Stock(TOILET), paper + 3);
}

TEST_F(ProgressScreens, ATaskPaysOnceAndTheNextFollowsItsLastIcon) {
    Open(FIRST);
    OpenTasks();
    Play("shot task.png");
    double purse = Purse();
    Play("tap TaskPurePanel/sub1/okBtn");  // not done yet: it leads there
    EXPECT_FALSE(Shows(TASK_PURE_PANEL));

    HotelResources::I().GetTaskDatas()[1]->condition = {{TaskType::serviceFinish, 9}};
    auto taskMark = [] { return Sight::Find("MainPanel/taskMarkImg").Get<Image>()->picture.ToText(); };
    int burgers = Stock(EAT);
    OpenTasks();
    FinishFirstTask();  // the hotel goes on behind it
    Pass(0.1);
    Play("expect text TaskPurePanel/processText 2/2");
    Play("tap TaskPurePanel/sub1/okBtn");
    Play("tap TaskPurePanel/sub1/okBtn");
    EXPECT_EQ(Purse(), purse + 190);
    EXPECT_EQ(Stock(EAT), burgers + 2);
    Pass(0.4);
    Play("shot claimed.png");
    EXPECT_FALSE(Of(TASK_PURE_PANEL).Child("sub2")->IsActive());
    std::string done = taskMark();
    Pass(1.2);
    Play("expect TaskPurePanel/sub2/okBtn");
    Play("expect no TaskPurePanel/sub1/okBtn");
    EXPECT_NE(taskMark(), done);
}

TEST_F(ProgressScreens, ATaskIsDoneWhenTheRoundedCountNoLongerGrows) {
    Open(FIRST);
    HotelResources::I().GetTaskDatas()[0]->condition = {{TaskType::collectCoin, 4000}};
    OpenTasks();
    for (auto [coins, button] : {std::pair(3997, "button_orange"), {3, "button_green"}}) {
        TaskManager::Check_CollectCoin(BigNum(coins));
        Pass(0.1);
        Play("expect text TaskPurePanel/processText 4K/4K");
        Play(std::string("expect look TaskPurePanel/sub1/okBtn ") + button);
    }
}

TEST_F(ProgressScreens, EachTaskLeadsSomewhereOrSaysWhyNot) {
    Open(SECOND);
    GoTo(TaskType::serviceFinish);
    ExpectTip("TaskTip_nobodyStays");
    HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    GoTo(TaskType::serviceFinish);
    ExpectTip("TaskTip_nobodyAsks");
    GoTo(TaskType::collectCoin);
    ExpectTip("TaskTip_noCoins");
    GoTo(TaskType::furnitureBuy);
    Play("expect reach RoomUnlock/unlockBtn");
    ExpectTip("TaskTip_greenPlus");
    for (auto& [id, room] : HotelDataManager::I().RoomSaveDataPair()) room->CurRoomState = RoomState::free;
    GoTo(TaskType::roomUnlock);
    ExpectTip("TaskTip_allFloors");
    GoTo(TaskType::furnitureBuy);
    ExpectTip("TaskTip_greenPlus");
    for (auto& [id, room] : HotelDataManager::I().RoomSaveDataPair())
        for (auto& piece : room->Pieces()) piece->openDisplay = true;
    GoTo(TaskType::furnitureBuy);
    ExpectTip("TaskTip_allFloors");
}

TEST_F(ProgressScreens, FurnitureIsWantedWhereTheFirstGreenPlusIs) {
    constexpr int BARE = GYM - 1;
    Open(GYM, [] { Record(BARE).GetFurnitureSaveData(FurnitureType::painting, 0)->openDisplay = false; });
    GoTo(TaskType::furnitureBuy);
    EXPECT_TRUE(View(BARE).room->node->WorldRect().Contains(Screen().WorldRect().Center()));
}

TEST_F(ProgressScreens, ATasksBarStopsAtItsGoal) {
    Open(FIRST);
    FinishFirstTask(), FinishFirstTask();
    OpenTasks();
    Play("expect text TaskPurePanel/processText 2/2");
    TaskManager::Change().collectCoinTemp = 5000;
    EXPECT_EQ(TaskManager::CheckCompleted({.condition = {{TaskType::collectCoin, 300}}}).processText, "300/300");
}

TEST_F(ProgressScreens, TheLastTaskClosesThePanelEvenWithNothingToFly) {
    Open(FIRST);
    auto& tasks = HotelResources::I().GetTaskDatas();
    for (size_t i = 1; i < tasks.size(); ++i) TaskManager::GetReward(*tasks[i]);
    tasks[0]->reward.clear();
    FinishFirstTask();
    OpenTasks();
    Play("tap TaskPurePanel/sub1/okBtn");
    EXPECT_FALSE(Shows(TASK_PURE_PANEL));
}

TEST_F(ProgressScreens, NewGuestsAreIntroducedOneAfterTheOther) {
    Open(SECOND, [] { Lodge(FIRST), Lodge(SECOND, NO_SEAT, EPIC_GUEST); });
    for (int room : {FIRST, SECOND}) UIManager::I().EnqueueVisitorPop(GuestIn(room));
    Text& name = *Of(VISITOR_UNLOCK_PANEL).FindBelow("title")->Get<Text>();
    std::string first = name.text;
    Pass(0.5);
    Play("shot guest.png");
    Play("tap VisitorUnlockPanel/closeBtn");
    Play("key back");  // in flight
    EXPECT_EQ(name.text, first);
    Pass(1.2);
    EXPECT_NE(name.text, first);
    EXPECT_EQ(Of(VISITOR_UNLOCK_PANEL).AllInTree<FavoriteOption>(Node::Which::Active).size(),
              HotelResources::I().GetVisitorData(EPIC_GUEST)->hobbies.size());
    Play("tap VisitorUnlockPanel/closeBtn");
    Pass(0.6);
    EXPECT_FALSE(Shows(VISITOR_UNLOCK_PANEL));
}

TEST_F(ProgressScreens, ANewGuestWaitsForThePopUpThatIsOpen) {
    Open(SECOND, [] { Lodge(FIRST); });
    Play("panel CompensateCarPanel");
    UIManager::I().EnqueueVisitorPop(GuestIn(FIRST));
    Pass(1);
    EXPECT_FALSE(Shows(VISITOR_UNLOCK_PANEL));
    Play("key back");
    Pass(0.2);
    EXPECT_TRUE(Shows(VISITOR_UNLOCK_PANEL));
}

TEST_F(ProgressScreens, GuestsWhoWaitToBeIntroducedAreForgottenWhenTheHotelIsLeft) {
    Open(SECOND, [] { Lodge(FIRST), Lodge(SECOND, NO_SEAT, EPIC_GUEST); });
    for (int room : {FIRST, SECOND}) UIManager::I().EnqueueVisitorPop(GuestIn(room));
    Pass(0.5);
    ASSERT_TRUE(Shows(VISITOR_UNLOCK_PANEL));
    Leave();
    Pass(1.5);
    EXPECT_FALSE(Shows(VISITOR_UNLOCK_PANEL));

    Enter();
    UIManager::I().EnqueueVisitorPop(GuestIn(FIRST));
    Pass(0.5);
    Play("tap VisitorUnlockPanel/closeBtn");
    Pass(1.5);
    EXPECT_FALSE(Shows(VISITOR_UNLOCK_PANEL));
}

TEST_F(ProgressScreens, TheBubbleOfTheNextLevelClosesWhenTheBuildingIsDragged) {
    Open(SECOND);
    Play("tap MainPanel/hotelTab");
    Pass(0.5);
    Play("tap MainPanel/starCon");
    Play("until MainPanel/starDetail");
    Play("drag 640 900 640 700");
    Play("expect no MainPanel/starDetail");
}

TEST_F(ProgressScreens, TheKeyFliesByItselfAndThenCallsOnce) {
    Open(FIRST);
    int calls = 0;
    Panels().ShowPanel(HOTEL_UNLOCK_PANEL, {&Screen(), [&] { ++calls; }});
    Pass(0.6);
    Play("shot key.png");
    Pass(0.8);
    EXPECT_EQ(calls, 0);
    Pass(1);
    EXPECT_EQ(calls, 1);
}

TEST_F(ProgressScreens, TheSwitcherMovesOnByItselfOnceAndKeepsLockedHotelsShut) {
    Open(FIRST);
    TutorialManager::Change().hotel_themeSwitch = false;
    Panels().ShowPanel(HOTEL_SWITCH_PANEL);
    Pass(1.1);
    Play("expect text HotelSwitchPanel/sub2/titleText \"Haunted Hotel\"");
    Play("shot haunted.png");
    Play("tap HotelSwitchPanel/sub2/okBtn");
    Play("expect TipsPanel");
    EXPECT_EQ(HotelManagers::I().HotelTheme(), HotelTheme::normal);
    Play("tap HotelSwitchPanel/rightBtn");
    Play("tap HotelSwitchPanel/rightBtn");
    Pass(0.7);
    Play("expect no HotelSwitchPanel/rightBtn");
    Play("expect no HotelSwitchPanel/sub2/okBtn");
    Play("key back");

    Panels().ShowPanel(HOTEL_SWITCH_PANEL);
    Pass(1.1);
    Play("expect text HotelSwitchPanel/sub1/titleText \"Hotel Meanwhile\"");
    Play("expect no HotelSwitchPanel/sub1/okBtn");
    Play("shot city.png");
}

TEST_F(ProgressScreens, TheLevelUpSheetGoesBackToAllPiecesAndCostsNothing) {
    Open(FIRST);
    double purse = Purse();
    Panels().ShowPanel(HOTEL_LEVEL_UP_PANEL, Controller(FIRST).curRoomSaveData);
    Panels().Notification(LvUp_open, FurnitureType::bed, 0);
    Pass(0.4);
    Play("expect HotelLevelUpPanel/onePiece");
    EXPECT_EQ(Of(HOTEL_LEVEL_UP_PANEL).FindBelow("detailImg")->Get<Image>()->picture.ToText(), "hotel_furniture/ft_fg_chuang_stamp");
    Play("tap HotelLevelUpPanel/backBtn");
    Play("expect no HotelLevelUpPanel/backBtn");
    Play("tap HotelLevelUpPanel/lvUpBtn");
    Play("shot improve.png");
    EXPECT_EQ(Purse(), purse);
}

}  // namespace

}  // namespace hotel
