/*
 * Exercises the main panel in a started game: the buttons of each mode, the counters, the star
 * bar, the hotel's event, the way between tabs, and the Halloween decorations. Tests send messages
 * through the module manager or play scripts of taps, then look up parts of the live panel by
 * name. The fixture lets the game run for a second before a test begins, and after it demands that
 * no errors were counted.
 */
#include <gtest/gtest.h>

#include "app/Sight.h"
#include "doors/Main.h"
#include "doors/Travel.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "helpers/WholeStory.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/records/HotelEnums.h"
#include "hub/main/MainModule.h"

namespace hub {
namespace {

using hotel::HotelMode;
using hotel::TaskStatus;

// Stands in for a feature, and notes what it is told.
struct Listener : IModule {
    void Notification(int id, const Args&) override {
        // Negative ids are left out, because the test compares the whole list with the ids it
        // expects from the taps.
        if (id >= 0) heard.push_back(id);
    }
    std::vector<int> heard;
};

class MainPanelTest : public testing::Test {
protected:
    void SetUp() override {
        game.Start({.guides = R"("travel_enter": true,)"});
        game.Play("wait 1");
    }
    void TearDown() override { game.Play("expect errors 0"); }

    // Gives the panel 0.3 seconds to react. A test that wants to see the very moment of a change
    // calls the module manager itself instead.
    template <class... A>
    void Tell(const ModuleMessage<void(A...)>& message, doors::Declared<A>... values) {
        ModuleManager::I().Notification(message, values...);
        game.Play("wait 0.3");
    }
    // Searches anew at each call, so it also works after the panel has been left and opened again.
    // The panel has to be live and the name has to exist, since both results are dereferenced.
    static Node& Part(const std::string& name) { return *UIPanelManager::I().Live("MainPanel")->node->FindBelow(name); }
    // Joins the names of the visible parts with single spaces, in the order asked for and not that
    // of the screen, so a whole set of buttons is compared as one string. Nothing visible gives an
    // empty string.
    static std::string Seen(std::initializer_list<const char*> names) {
        std::string seen;
        for (const char* name : names)
            if (Sight::IsVisible(Part(name))) seen += (seen.empty() ? "" : " ") + std::string(name);
        return seen;
    }
    static std::string Seen() {
        return Seen(
            {"starCon", "coinBtn", "apBtn", "diamondBtn", "newStoreBtn", "signBtn", "serviceBtn", "taskBtn", "displayCloseBtn", "tabs"});
    }

    WholeStory game;
};

TEST_F(MainPanelTest, EachModeHasItsButtons) {
    EXPECT_EQ(Seen(), "coinBtn apBtn newStoreBtn signBtn tabs");
    EXPECT_EQ(Part("signGroup").Scale(), (Vec2{1, 1}));
    const char* inHotel = "starCon coinBtn diamondBtn newStoreBtn signBtn serviceBtn taskBtn tabs";
    for (auto [mode, seen] : {std::pair{HotelMode::normal, inHotel},
                              {HotelMode::service, "starCon coinBtn diamondBtn"},
                              {HotelMode::display, "displayCloseBtn"},
                              {HotelMode::plant, inHotel}}) {
        Tell(MSG_Main_mode_change, mode, false);
        EXPECT_EQ(Seen(), seen);
    }
    EXPECT_EQ(Part("con_TLB").AnchoredPosition(), (Vec2{98, -740}));
    EXPECT_EQ(Part("con_TRT").AnchoredPosition().x, -98);
    EXPECT_EQ(Part("taskGroup").AnchoredPosition(), (Vec2{-98, 164.16f}));

    // Sent without a wait, to catch the first moment of a slide. The loop ended in plant mode,
    // which has the same buttons, so the group must still be at 98.
    ModuleManager::I().Notification(MSG_Main_mode_change, HotelMode::normal, false);
    EXPECT_EQ(Part("con_TLB").AnchoredPosition().x, 98) << "what is there doesn't slide in again";
    Tell(MSG_Main_mode_change, HotelMode::service, false);
    // Coming from service mode, con_B is in place at once, while con_TLB is still at -142 and has
    // 240 units to go until 98.
    ModuleManager::I().Notification(MSG_Main_mode_change, HotelMode::normal, true);
    EXPECT_EQ(Part("con_B").AnchoredPosition().y, 0);
    EXPECT_EQ(Part("con_TLB").AnchoredPosition().x, -142);
}

TEST_F(MainPanelTest, TheTaskButtonShakesWhileThereIsWorkAndGoesWhenAllIsDone) {
    Tell(MSG_Main_mode_change, HotelMode::normal, false);
    Tell(MSG_Main_taskMark, TaskStatus::doing);
    // A shaking button also passes through angle 0, so the moment of looking matters: 0.3 seconds
    // in Tell and 6.75 here make 7.05 after the message.
    game.Play("wait 6.75");
    EXPECT_NE(Part("taskBtn").Angle(), 0);
    Tell(MSG_Main_taskMark, TaskStatus::sucess);
    // Normal mode otherwise shows the button, so leaving it and coming back proves that the
    // finished state is remembered.
    Tell(MSG_Main_mode_change, HotelMode::service, false);
    Tell(MSG_Main_mode_change, HotelMode::normal, false);
    EXPECT_EQ(Seen({"taskBtn"}), "");
    Tell(MSG_Main_taskMark, TaskStatus::completed);
    EXPECT_EQ(Seen({"taskBtn"}), "taskBtn");
    EXPECT_EQ(Part("taskBtn").Angle(), 0);
}

TEST_F(MainPanelTest, TravelChoosesItsButtonsAndHearsOfEachTap) {
    auto travel = std::make_shared<Listener>();
    ModuleManager::I().AddModule(ModuleType::Travel, travel);
    ModuleManager::I().AddModule(ModuleType::Account, std::make_shared<Listener>());
    game.Play("tap travelTab \n expect no LevelPanel \n wait 0.3");
    EXPECT_TRUE(ModuleManager::I().HasModule(ModuleType::Travel));
    EXPECT_EQ(Seen(), "newStoreBtn tabs");
    Tell(MSG_Main_Travel_BtnShow, true, true, false);
    Tell(MSG_Main_Travel_RefreshBtnShow, 2);
    EXPECT_EQ(Seen({"goBtn", "refreshLogo", "leaveLogo"}), "leaveLogo");
    EXPECT_TRUE(Sight::IsVisible(*ModuleManager::I().Invoke(MSG_Main_Travel_Get_Btn, 4))) << "a guide can point at it at once";
    Tell(MSG_Main_Travel_RoomInfoShow, true, "1234");
    // A second text sent while the first is still up must not replace it: the script reads 1234,
    // and after its wait finds no text at all.
    Tell(MSG_Main_Travel_RoomInfoShow, true, "5678");
    game.Play(R"(expect text travelRoomInfoText 1234
        shot hub_travel.png
        tap roomBtn
        tap friendsBtn
        tap goBtn
        tap photoBtn
        tap mailBtn
        tap refreshBtn
        wait 3
        expect no travelRoomInfoText
        tap casesTab
        expect no mailBtn
        expect no goBtn
        expect LevelPanel)");
    // One id for each of the six buttons, in the order of the taps. As the whole list is compared,
    // a message too many would fail as well.
    EXPECT_EQ(travel->heard, (std::vector{MSG_Travel_OpenRoomInfo.id, MSG_Travel_OpenFriends.id, MSG_Travel_Go.id, MSG_Travel_OpenAlbum.id,
                                          MSG_Travel_OpenMail.id, MSG_Travel_RefreshOrLeave.id}));
}

TEST_F(MainPanelTest, CountersFollowWhatThePlayerHas) {
    game.Play("clock 2027-03-01 10:00:00");
    PropertyManager::UserAddProfit(12300);
    // One point spent starts a timer of two minutes: after half a second it reads 01:59, and once
    // the clock has moved on by two minutes the count is 80 and the timer gone.
    PropertyManager::UserReduceAP(1);
    game.Play(R"(wait 0.5
        expect text coinBtn/count 12.5K
        expect text apTimmerText 01:59
        clock +2m
        wait 0.1
        expect text apBtn/count 80
        expect no apTimmerObj)");
}

TEST_F(MainPanelTest, TheStarBarTellsOfTheNextLevel) {
    Tell(MSG_Main_mode_change, HotelMode::normal, false);
    const auto& levels = hotel::HotelCrossResources::GetStarDatas();
    // The level and stars are written straight into the record, so the panel has to be refreshed
    // before the bar's width means anything.
    auto reach = [](int level, int stars) {
        PropertyManager::Change().starLevel = level;
        PropertyManager::Change().star = stars;
        UIPanelManager::I().PropertyRefresh();
        return Part("starRect").Width();
    };
    ASSERT_GT(levels.size(), 3u);
    // An empty bar is 40 wide and a full one 202. Level 1 fills from the value of entry 0 to that
    // of entry 1: exactly at the first it is still empty, and 5 stars beyond the second don't make
    // it wider.
    EXPECT_EQ(reach(0, 0), 40);
    EXPECT_EQ(reach(1, levels[0].starValue), 40);
    EXPECT_EQ(reach(1, levels[1].starValue + 5), 202);

    // The search starts at entry 1 so that the level taken from it can't fall below 0. An entry
    // found at index 4 gives level 3: the stars are set 3 below the value of entry 3, so the
    // detail must read 3, and it lists the rewards of entry 4.
    auto bringsARoom = std::find_if(levels.begin() + 1, levels.end(), [](auto& level) { return level.rewardTypes.size() > 1; });
    int level = static_cast<int>(bringsARoom - levels.begin()) - 1;
    reach(level, levels[level].starValue - 3);
    game.Play(fmt::format(R"(tap starCon
        wait 0.5
        expect text starLvText Lv.{}
        expect text starValue 3
        shot hub_stars.png)",
                          level));
    EXPECT_EQ(Part("optionContent").ChildCount(), bringsARoom->rewardTypes.size());
    game.Play("tap starCon \n expect no starDetail");

    // At this level there is no further one to tell of, so the detail shows a guide text in place
    // of the missing stars.
    reach(static_cast<int>(levels.size()) - 1, 0);
    game.Play("tap starCon \n wait 0.5 \n expect maxGuideText \n expect no starValue");
    EXPECT_EQ(Part("starDetail").Size(), (Vec2{512, 326}));
    Tell(MSG_Main_StarDetail_hide);
    EXPECT_EQ(Seen({"starDetail"}), "");
}

TEST_F(MainPanelTest, TheHotelsEventIsShownWithWhatItsVisitorSays) {
    using hotel::HotelEventStatus;
    TutorialData& shown = TutorialManager::Change();
    // Guides that would come up in the hotel are marked as shown, so that they don't get in the
    // way of the taps.
    shown.hotel_enter = shown.hotel_enter2 = shown.hotel_unlockRoom = shown.hotel_unlockFurniture = shown.hotel_unlockFurniture2 = true;
    shown.hotel_demand = shown.hotel_coin = shown.hotel_publicity_click = shown.hotel_task = shown.hotel_offline = true;
    Tell(MSG_Main_hotel_open);
    game.Play("tap hotelTab \n until HotelPanel \n wait 3 \n expect no LevelPanel \n expect no EventDetail");
    auto& event = hotel::HotelEventManager::I().Change();
    // Puts the same visitor into the wanted state with a fresh time mark, then tells the panel to
    // take up the changed record.
    auto begin = [&](HotelEventStatus status) {
        constexpr int SINGER = 400002;
        event.curID = SINGER, event.status = status, event.timeCold = 60;
        event.SetDTMark();
        Tell(MSG_Main_hotelEvent_DetailInit);
    };
    begin(HotelEventStatus::idle);
    game.Play(R"(expect text EventDetail/guideText "Shall I sing for your guests?"
        expect look EventDetail singer
        expect no EventDetail/logoObj
        shot hub_hotel.png
        tap EventDetail/button
        expect no EventDetail/guideBtn)");
    // The first tap closed the dialog, and that is kept in the event's record and not just on the
    // panel. The next tap opens it again.
    EXPECT_FALSE(event.showDialog);
    game.Play("tap EventDetail/button \n expect EventDetail/guideBtn");
    Tell(MSG_Main_hotelEventHideGuide, true);
    EXPECT_EQ(Seen({"guideBtn"}), "");

    begin(HotelEventStatus::action);
    game.Play("expect look EventDetail musical-notes \n tap EventDetail/button \n expect no EventDetail/guideBtn");
    begin(HotelEventStatus::timeCold);
    game.Play("expect no EventDetail \n tap casesTab \n expect no HotelPanel \n expect LevelPanel");
}

TEST_F(MainPanelTest, TheHandbookIsMarkedUntilItIsOpened) {
    hotel::HotelDataManager::I().DemandSaveData.Change().illustrationsNewMark = true;
    // Compares addresses: the caller must get the tab's own node.
    EXPECT_EQ(ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn), &Part("handbookTab"));
    game.Play("expect handbookTab/mark \n tap handbookTab \n expect no handbookTab/mark \n expect no LevelPanel");
    // Opening the handbook has to clear the saved flag too, or the mark could return with the next
    // refresh.
    EXPECT_FALSE(hotel::HotelDataManager::I().DemandSaveData->illustrationsNewMark);
}

TEST_F(MainPanelTest, HidesWithItsTabBehindAFullScreen) {
    Tell(MSG_Main_fakeHide, true);
    game.Play("expect no MainPanel \n expect no LevelPanel");
    Tell(MSG_Main_fakeHide, false);
    game.Play("expect MainPanel \n expect LevelPanel/case_021");
}

TEST_F(MainPanelTest, TheTaskGuideComesOnlyInsideAGuideAndIsNoted) {
    Tell(MSG_Main_tutorial_publicity_click_complete);
    EXPECT_FALSE(TutorialManager::Data().hotel_task);
    TutorialManager::Now().ShowTutorial = TutorialManager::Now().HotelVisitorTut = true;
    // Inside a guide it takes two messages: after the first hotel_task is still false, after the
    // second it is saved as true. The earlier one, sent outside a guide, must not count.
    Tell(MSG_Main_tutorial_publicity_click_complete);
    EXPECT_FALSE(TutorialManager::Data().hotel_task);
    Tell(MSG_Main_tutorial_publicity_click_complete);
    MainHelper::CheckQuestionnaireBtnShow();
    game.Play("expect save TutorialData.hotel_task true \n expect save TutorialData.hotel_questionBtnShow true");
}

TEST_F(MainPanelTest, HalloweenKeepsItsNumbersAndLeavesNothingBehind) {
    auto open = [] { ModuleManager::I().Notification(MSG_MAIN_PANEL_Open, MAIN_TAB_CASES, false); };
    auto figures = [] { return Part("FestivalTransitions").AllInTree<Skeleton>().size(); };
    // The number of skeletons before the festival is the measure for what may be left after it.
    size_t authored = figures();
    // The module is left before the festival is set, so that the panel opens with Halloween
    // already in force.
    ModuleManager::I().ModuleExit(ModuleType::Main);
    FestivalManager::Set(EFestival::Halloween);
    open();
    EXPECT_GE(Part("batCon").ChildCount(), 30u);
    EXPECT_LE(Part("batCon").ChildCount(), 50u);
    int rests = 0;
    for (int i = 0; i < 30; ++i) {
        game.Play("wait 1");
        ASSERT_GE(Part("ghostCon").ChildCount(), 1u);
        ASSERT_LE(Part("ghostCon").ChildCount(), 5u);
        // frozen adds 0 or 1 for each of the 30 looks, a second apart. The spider must rest in 13
        // to 23 of them, which leaves room for chance around one half.
        rests += Part("spider").Get<Skeleton>()->frozen;
    }
    EXPECT_GT(rests, 12);
    EXPECT_LT(rests, 24);
    EXPECT_EQ(Part("batCon").ChildCount(), 0u);
    // Sends out bats again just before leaving, so that the exit has something to clear away. The
    // count must then be back at its first value.
    Tell(MSG_MAIN_Festival_BatFly);
    ModuleManager::I().ModuleExit(ModuleType::Main);
    EXPECT_EQ(figures(), authored);
    open();
    game.Play("wait 0.1");
    // Opened anew, the panel must begin with a single ghost and not with those of the last visit.
    EXPECT_EQ(Part("ghostCon").ChildCount(), 1u);
}

}  // namespace
}  // namespace hub
