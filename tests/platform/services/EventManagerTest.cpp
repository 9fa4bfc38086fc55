/*
 * Checks the text that game events leave in the native library's log, as phone.Told() hands it
 * back. The tests call EventManager, or the panel and player managers, and compare the log with
 * lines built by Event, Guide, Case and Depth. Told() gives what was logged since it was last
 * called, so a comparison is exact only if earlier output has been read first. Each test gets a
 * new TestPhone from the fixture, while phone.Restart() within a test keeps what was stored, which
 * is how once-an-install events and left-over play time are checked.
 */
#include "platform/services/EventManager.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/UserManager.h"
#include "platform/services/SDKManager.h"
#include "testing/TestPhone.h"

// An empty panel, there so that the tests have something to show and hide. The tag in the markup
// given to AddPanel is this class name.
class RatePanel : public UIPanelBase {
public:
    FIELDS(RatePanel)
};
COMPONENT(RatePanel)

namespace {

using E = EventManager;

// What a named event looks like in the native library's log.
std::string Event(const std::string& name, const std::string& pairs) {
    // The pairs are inserted as they are, so they must already be quoted JSON: kw_star with
    // "starLevel":"3" becomes kw_star
    // {"Platform":4,"Name":"kw_star","Data":{"Data":{"starLevel":"3"}}} and a newline.
    return name + R"( {"Platform":4,"Name":")" + name + R"(","Data":{"Data":{)" + pairs + "}}}\n";
}
// A guide step leaves two lines, first the kw_game_lead event and then the plain guide line. Whole
// strings are compared, so their order counts.
std::string Guide(const std::string& key, const std::string& step) {
    return Event("kw_game_lead", "\"" + key + "\":\"" + step + "\"") + "guide event_name=guide guide_evt_key=" + key + " step_id=" + step +
           "\n";
}
std::string Case(const std::string& key, const std::string& value) {
    return Event("kw_game_decode_all", "\"" + key + "\":\"" + value + "\"");
}
// The hints are raw JSON, null or an array of Data objects. Level 004 and position 5 are fixed, so
// this fits just the calls made in TellsEachTimeWhatCounts.
std::string Depth(int finish, const std::string& hints) {
    return R"(DepthDataLevel {"Level":"004","finishType":)" + std::to_string(finish) + R"(,"score":0,"hints":)" + hints +
           ",\"position\":5}\n";
}

struct EventManagerTest : testing::Test {
    // The milestone tests rely on exactly these names: waiters 6 and 8, and minutes 25, 30 and 70.
    // Adding one here changes what they must expect.
    TestPhone phone{
        R"({"services":{"adjust_waiter_6":"w6","adjust_waiter_8":"w8","adjust_online_25":"o25","adjust_online_30":"o30","adjust_online_70":"o70"}})"};
};

TEST_F(EventManagerTest, TellsOnceAnInstallWhatHappensForTheFirstTime) {
    struct Row {
        // A plain function pointer, so the lambdas can't capture anything; they act on the static
        // functions of EventManager.
        void (*happens)();
        std::string told;
    };
    // The order of the rows matters, because they share one install. ServiceFinish tells of tea
    // since the row before has shown it, and HintStep for Man is silent since HintShow has already
    // told 004_Man.
    const Row rows[] = {
        {[] { E::SplashOpen(); }, Event("kw_user_step_ani", R"("count":"1")")},
        {[] { E::SplashFinish(); }, Event("kw_user_step_anifin", R"("count":"1")")},
        {[] { E::EnterGame(); }, Event("kw_user_step_main", R"("count":"1")")},
        {[] { E::StarLv(3); }, Event("kw_star", R"("starLevel":"3")")},
        {[] { E::HotelThemeEnter("sea"); }, Event("kw_hotelnew", R"("kw_hotelnew":"sea")")},
        {[] { E::RoomUnlock(7, false); }, Event("kw_game_hotel_room", R"("floor":"7")")},
        {[] { E::RoomUnlock(8, true); }, Event("kw_factory", R"("kw_fac_room":"8")") + Event("kw_game_hotel_room", R"("floor":"8")")},
        {[] { E::RoomFurnitureBuy(7, "bed", 2, false); }, Event("kw_game_hotel_room", R"("furniture_lv":"7_bed_2")")},
        {[] { E::RoomFurnitureBuy(8, "press", 1, true); },
         Event("kw_factory", R"("kw_fac_equipment":"press")") + Event("kw_game_hotel_room", R"("furniture_lv":"8_press_1")")},
        {[] { E::ServiceUnlock("tea"); }, Event("kw_game_hotel_match", R"("match_lv":"tea")")},
        {[] { E::ServiceShow("tea"); }, Event("kw_game_hotel_match", R"("match_show":"tea")")},
        {[] { E::ServiceFinish("tea"); }, Event("kw_game_hotel_match", R"("match_finish":"tea")")},
        {[] { E::ServiceFinish("never shown"); }, ""},
        {[] { E::TutorialShow_level_1("4"); }, Guide("decode_lead1", "4")},
        {[] { E::TutorialShow_level_2("4"); }, ""},  // the guides of the first cases share their steps
        {[] { E::TutorialShow_level_3("5"); }, Guide("decode_lead3", "5")},
        {[] { E::TutorialShow_hotel("5_1"); }, Guide("hotel_lead", "5_1")},
        {[] { E::TutorialShow_hotel_Plant("5_1"); }, Guide("fac_lead", "5_1")},
        {[] { E::TutorialShow_Garden("5_1"); }, Guide("garden_lead", "5_1")},
        {[] { E::GardenEnter(); }, Event("kw_garden", R"("garden_enter":"1")")},
        {[] { E::identity_show("7"); }, Event("kw_game_decode_identity_all", R"("decode_identity_enter":"7")")},
        {[] { E::identity_sucess("7"); }, Event("kw_game_decode_identity_all", R"("decode_identity_Success":"7")")},
        {[] { E::HintShow("004", "Man"); },
         Case("decode_hintdetail", "004_Man") + "progre_step_hint event_name=progre_step_hint step_id=004_Man\n"},
        {[] { E::HintStep("004", "Man"); }, ""},
        {[] { E::HintStep("004", "Key"); },
         Case("decode_hintdetail", "004_Key") + "progre_step_completed event_name=progre_step_completed step_id=004_Key\n"},
        {[] { E::DecodeEnter("004"); }, Case("decode_enter", "004")},
        {[] { E::DecodeExit("004"); }, Case("decode_resume", "004")},
        {[] { E::DecodeLose("004"); }, Case("decode_fail", "004")},
        {[] { E::DecodeRestart("004"); }, Case("decode_refresh", "004")},
        {[] { E::DecodeSkip("004"); }, Case("decode_skip", "004")},
        {[] { E::DecodeSucess("004", 2); }, Case("decode_fin_withint", "004") + Case("decode_fin", "004") + Case("dencode_hint", "004_2")},
        {[] { E::DecodeSucess("005", 0); }, Case("decode_fin_nohint", "005") + Case("decode_fin", "005") + Case("dencode_hint", "005_0")},
        {[] { E::HotelTaskGoto("3"); }, Event("kw_game_hotel_test", R"("test_daily":"3")")},
        {[] { E::HotelTaskReward("3"); }, Event("kw_game_hotel_test", R"("testfin_daily":"3")")},
        {[] { E::ComicEnter("02"); }, Case("decode_chapterEN", "02")},
        {[] { E::ComicExit("02", true); }, Case("decode_chapterFin", "02")},
        {[] { E::ComicExit("03", false); }, Case("decode_chapterFail", "03")},
    };
    for (auto& row : rows) {
        row.happens();
        EXPECT_EQ(phone.Told(), row.told);
    }
    // What has been told is remembered across the restart, so the second walk through the same
    // rows has to be silent except for the services.
    phone.Restart();
    for (auto& row : rows) {
        // A service that has ended may be shown again.
        bool shownAgain = row.told.find("match_show") != row.told.npos || row.told.find("match_finish") != row.told.npos;
        row.happens();
        EXPECT_EQ(phone.Told(), shownAgain ? row.told : "");
    }
}

TEST_F(EventManagerTest, TellsEachTimeWhatCounts) {
    // The second round must log exactly what the first did, which sets these events apart from the
    // ones told once an install.
    for (int time = 0; time < 2; ++time) {
        E::UserTips(2);
        E::DepthDecodeEnter(1, 4, "004", 0);
        E::DepthDecodeExit(2, 4, "004", 3, std::vector<std::string>{"Man", "Key"});
        // Entering gives finish type 0 and null hints; leaving gives the 3 that was passed and one
        // Data object for each hint in the vector.
        EXPECT_EQ(phone.Told(), Event("um_plus_game_use",
                                      R"("game_item":"提示","game_amount":"2","game_coin":"-1","game_level":"-1","game_user_level":"-1")") +
                                    Depth(0, "null") + Depth(3, R"([{"Data":"Man"},{"Data":"Key"}])"));
    }
}

TEST_F(EventManagerTest, ADateThatIsMonthsAheadIsToldInHours) {
    // The date passed lies 60 days less six minutes before the clock's time: 60 * 24 = 1440 hours,
    // less 0.1, gives 1439.9.
    E::ActualTime(Session::Get<Clock>().Now() - TimeSpan::Days(60) + TimeSpan::Minutes(6));
    EXPECT_NE(phone.Told().find(R"("kw_actual":"1439.9")"), std::string::npos);
}

TEST_F(EventManagerTest, TheFirstThreeCasesAreSteps) {
    std::string told;
    for (int i = 0; i < 5; ++i) {
        E::PlayCaseGame();
        // Takes one line at a time off the front and keeps its first word without the leading 13
        // characters, the length of kw_user_step_. Each line must end in a newline: otherwise find
        // gives npos, npos + 1 is 0, and the loop wouldn't end.
        for (std::string log = phone.Told(); !log.empty(); log = log.substr(log.find('\n') + 1))
            told += log.substr(13, log.find(' ') - 13) + " ";
    }
    EXPECT_EQ(told, "game_pre game_1st game_2nd game_3th ");
}

TEST_F(EventManagerTest, WaitersAreToldAtTheirMilestonesOnly) {
    // The total runs 5, 7, 8. It has to land on a milestone to be told, so jumping from 5 to 7
    // leaves w6 out for good, while 8 is hit exactly.
    E::WaiterCountAdd(5);
    E::WaiterCountAdd(2);  // past the sixth
    EXPECT_EQ(phone.Told(), "");
    E::WaiterCountAdd(1);
    EXPECT_EQ(phone.Told(), "w8 {\"Platform\":1,\"Name\":\"w8\"}\n");
}

TEST_F(EventManagerTest, PlayTimeIsToldWhenAnAreaIsLeftOrAtTheNextStart) {
    struct Row {
        ETimmerType area;
        int seconds;
        const char* told;
    };
    // Sixty calls of TimmerAdd count as one second, so the time here is counted in calls and
    // doesn't depend on how fast the test runs.
    auto spend = [](int seconds) {
        for (int i = 0; i < seconds * 60; ++i) E::TimmerAdd();
    };
    // Four seconds in the hotel or the main garden are too short to be told and six are enough,
    // while the Skin area is told after two.
    for (auto& [area, seconds, told] :
         std::initializer_list<Row>{{ETimmerType::Hotel, 4, ""},
                                    {ETimmerType::Hotel, 6, "hotel_time {\"event_name\":\"hotel_time\",\"time_cost\":6}\n"},
                                    {ETimmerType::Garden_Main, 4, ""},
                                    {ETimmerType::Garden_Main, 6, "counting event_name=counting target_key=time_garden amount=6\n"},
                                    {ETimmerType::Garden_Flip, 6, "counting event_name=counting target_key=time_flip amount=6\n"},
                                    {ETimmerType::Garden_Plant, 6, "counting event_name=counting target_key=time_planting_land amount=6\n"},
                                    {ETimmerType::Travel, 6, "counting event_name=counting target_key=time_travel amount=6\n"},
                                    {ETimmerType::Skin, 2, "counting event_name=counting target_key=time_first_char_set amount=2\n"}}) {
        E::TimmerInit(area);
        spend(seconds);
        E::EventTimmer(area, false);
        EXPECT_EQ(phone.Told(), told);
        E::EventTimmer(area, false);  // it has ended
        // Empties the log after the second call, so that the next row is compared with its own
        // output alone.
        phone.Told();
    }

    // The game is killed during a visit to the hotel: what was written by then comes at the next start.
    E::TimmerInit(ETimmerType::Hotel);
    // Two services shown and one finished must come back as show_times=2 and finish_times=1.
    E::ServiceShow("tea");
    E::ServiceShow("cake");
    E::ServiceFinish("tea");
    // Twelve seconds are spent but ten are told after the restart: the last two had not been
    // written yet when the game ended.
    spend(12);
    phone.Restart();
    E::GlobalTimmerInit();
    std::string told = phone.Told();
    EXPECT_NE(
        told.find(
            "services_times event_name=services_times show_times=2 finish_times=1\nhotel_time {\"event_name\":\"hotel_time\",\"time_cost\":10}\n"),
        told.npos)
        << told;
    // The left-over visit is told at one start and then forgotten, so another start must not
    // repeat it.
    phone.Restart();
    E::GlobalTimmerInit();
    EXPECT_EQ(phone.Told().find("hotel_time"), std::string::npos);
}

TEST_F(EventManagerTest, TheFirstDayIsMeasuredUpToSeventyMinutes) {
    UserManager::Init();
    E::GlobalTimmerInit();
    phone.Told();
    std::string told;
    for (int minutes = 1; minutes <= 80; ++minutes) {
        // 60 calls a second for 60 seconds make one minute.
        for (int i = 0; i < 3600; ++i) E::TimmerAdd();
        // Notes the minute and the first word of the log, so a wrong moment shows up as clearly as
        // a wrong name.
        if (std::string log = phone.Told(); !log.empty()) told += std::to_string(minutes) + ":" + log.substr(0, log.find(' ')) + " ";
    }
    EXPECT_EQ(told, "25:o25 30:o30 70:o70 ");  // the settings name no others
}

TEST_F(EventManagerTest, CurrenciesAndPanelsAreToldByThemselves) {
    phone.AddPanel(R"(<RatePanel level="popup"/>)", "RatePanel");
    E::GlobalTimmerInit();
    phone.Told();
    UIPanelManager::I().ShowPanel("RatePanel");
    UIPanelManager::I().HidePanel("RatePanel");
    EXPECT_EQ(phone.Told(), "PanelShow 4 3 RatePanel\nPanelHide 5 3 RatePanel\n");

    PropertyManager::UserReduceAP(15);
    EXPECT_EQ(phone.Told(), "Progress 2 1 {\"item\":\"Level_unlock\",\"num\":15,\"price\":0.5}\n");
    // The event carries the amount asked for, 3, and not what the player had.
    PropertyManager::UserReduceTips(3);  // more than the one there is
    EXPECT_EQ(phone.Told(), Event("um_plus_game_use",
                                  R"("game_item":"提示","game_amount":"3","game_coin":"-1","game_level":"-1","game_user_level":"-1")"));

    // The area named here is remembered: it returns as area_id in the line logged when the star
    // level is reached.
    SDKManager::OnEvent_Qv_CommonData("Hotel_sea");
    phone.Told();
    PropertyManager::Change().starLevel = 2;
    PropertyManager::StarLevelReached()(2);
    EXPECT_EQ(phone.Told(), R"(QvCommonData {"hotel_stars":2,"area_id":"Hotel_sea","scene_id":null,"pos":-1,"pass_stars":-1})"
                            "\n" +
                                Event("kw_star", R"("starLevel":"2")"));
}

TEST_F(EventManagerTest, AsksForARatingWhenItIsWelcome) {
    // The panel is registered under the name NewRatePanel, though its tag is RatePanel.
    phone.AddPanel("<RatePanel/>", "NewRatePanel");
    E::Init();
    auto asks = [](std::initializer_list<int> cases) {
        std::string asked;
        for (int highest : cases) asked += E::ShowNewRate(highest) ? "y" : "n";
        return asked;
    };
    // Case 6 is welcome even twice in a row, while 5, 7 and 12 are not. From the next line on, 13
    // is welcome too, but just the first time that day.
    EXPECT_EQ(asks({5, 6, 6, 7, 12}), "nyynn");
    EXPECT_EQ(asks({13, 13, 20}), "ynn");  // once a day
    // A new day allows one more question at 13, after Init has run again.
    Session::Get<Clock>().MoveNow(TimeSpan::Days(1));
    E::Init();
    EXPECT_EQ(asks({13, 13}), "yn");
    // Once the rating is confirmed, neither 6 nor 13 leads to a question.
    E::Change().NewRateConfirm = true;
    EXPECT_EQ(asks({6, 13}), "nn");
}

}  // namespace
