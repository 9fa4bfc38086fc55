/*
 * Checks how SDKManager passes the game's wishes to the native library and brings the answers
 * back. phone.Play sets how adverts will turn out, phone.Settle lets answers arrive, and callbacks
 * append words to heard, so one string shows both which callbacks ran and in what order. What went
 * to the library is read with phone.Told(). The last test uses no fixture: it builds a phone from
 * each row's settings and checks the switches that OnlineParamManager, ABTestManager and
 * FestivalManager derive from them.
 */
#include "platform/services/SDKManager.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/FestivalManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "platform/services/EventManager.h"
#include "platform/services/OnlineParamManager.h"
#include "platform/services/RewardedAdvert.h"
#include "testing/TestPhone.h"

// An empty panel that the fixture registers as TipsPanel, the one that must appear when a video is
// wanted and there is none.
class NoticePanel : public UIPanelBase {
public:
    FIELDS(NoticePanel)
};
COMPONENT(NoticePanel)

namespace {

// Derives from Object because the callbacks are registered with their owner, as {this, lambda}.
struct SDKManagerTest : testing::Test, Object {
    SDKManagerTest() { phone.AddPanel("<NoticePanel/>", "TipsPanel"); }

    // Lets the library answer, and the game ask whether there are adverts.
    void Frames(int count = 1) {
        // Each round settles the phone before the update, so that SDKManager::OnUpdate sees the
        // answers that are due. The tests treat 60 rounds as one second, which is why several of
        // them run 61.
        for (int i = 0; i < count; ++i) {
            phone.Settle();
            SDKManager::OnUpdate();
        }
    }
    // Hands over the words and empties the string, so the next check sees just what came since
    // this one.
    std::string Heard() { return std::exchange(heard, ""); }
    void Watch() {
        // The advert's name and the 12 come back in the log as ID and roomID, which
        // AVideoPaysWhenItWasWatched compares.
        SDKManager::ShowIncentiveVideo({this, [this](bool earned) { heard += earned ? "earned " : "nothing "; }}, "ad_hotel_diamond", "12");
    }

    TestPhone phone;
    std::string heard;
};

TEST_F(SDKManagerTest, ShakesHandsOnce) {
    SDKManager::Init({this, [this] { heard += "ready "; }});
    // A second Init is ignored altogether: it sends no further Started line, and its callback is
    // not called either.
    SDKManager::Init({this, [this] { heard += "twice "; }});
    EXPECT_EQ(phone.Told(), "Started 25 0 \n");
    // The greeting is sent during Init, but the callback has to wait until the library has
    // answered.
    phone.Settle();
    EXPECT_EQ(Heard(), "ready ");
}

TEST_F(SDKManagerTest, WhoeverListensHearsOfWatchedAdverts) {
    SDKManager::Init();
    phone.Settle();
    // Writes down the message's key, so that "earned 35 " also proves the order: first the
    // reward's own callback, then the general message.
    SDKManager::MessageListener().AddMessageReceivedListener(
        {this, [this](const Message& message) { heard += std::to_string(message.Key) + " "; }});
    phone.Play("advert", {"watched"});
    // The callback does nothing; the listener is there so that somebody is waiting for a video
    // when Frames runs.
    SDKManager::AddIncentiveListener({this, [] {}}, false);
    Frames();
    Watch();
    phone.Settle();
    EXPECT_EQ(Heard(), "earned 35 ");
}

TEST_F(SDKManagerTest, HearsOfAReturnOnlyAfterLeaving) {
    SDKManager::Init();
    // The same listener is added twice, yet one return must give a single "back ".
    for (int i = 0; i < 2; ++i) SDKManager::AddAppResumeListener({this, [this] { heard += "back "; }});
    // Tells the game that it has gained or lost the focus and returns what was heard of it.
    // Gaining it counts as a return just after it was lost, so the first and the last call below
    // stay silent.
    auto focus = [&](bool has) {
        Session::Get<Input>().SetFocus(has);
        phone.Settle();
        return Heard();
    };
    EXPECT_EQ(focus(true), "");
    EXPECT_EQ(focus(false), "");
    EXPECT_EQ(focus(true), "back ");
    EXPECT_EQ(focus(true), "");
}

TEST_F(SDKManagerTest, TellsTheLibraryWhatThePlayerWants) {
    struct Row {
        void (*wants)();
        const char* told;
    };
    // The rows share one phone, and reading the log after each row keeps them apart.
    for (auto& [wants, told] : std::initializer_list<Row>{
             {[] { SDKManager::CopyPaste("A & B"); }, "Clipboard 15 0 A & B\n"},
             {[] { SDKManager::LogException("it broke"); }, "ErrorReport 9 0 it broke\n"},
             {[] { SDKManager::CheckScreenTime(); }, "ScreenTime 23 0 \n"},
             {[] { SDKManager::ScreenTimePopUp(); }, "ScreenTimePopUp 21 0 \n"},
             {[] { SDKManager::Logout(); }, "Logout 36 0 \n"},
             {[] { SDKManager::Rate(SDKManager::Rate_External); }, "Rate {\"Data\":\"0\"}\n"},
             {[] { SDKManager::OnEvent_UMeng_LevelInfo({2, "004"}); }, "Progress 2 0 {\"state\":2,\"level\":\"004\"}\n"},
             {[] { SDKManager::OnEvent_UMeng_Property({"tips", 2, 1}); }, "Progress 2 1 {\"item\":\"tips\",\"num\":2,\"price\":1.0}\n"},
             {[] { SDKManager::OnEvent_Depth_ProfitDataAdd("+5", "20", "hint"); },
              "ProfitData {\"type\":1,\"res_value\":\"+5\",\"res_keep\":\"20\",\"key\":\"hint\",\"key_sub\":null,\"position\":null}\n"},
             {[] { SDKManager::OnEvent_Depth_ProfitDataReduce("-5", "20", "hint", "a", "b"); },
              "ProfitData {\"type\":2,\"res_value\":\"-5\",\"res_keep\":\"20\",\"key\":\"hint\",\"key_sub\":\"a\",\"position\":\"b\"}\n"},
             {[] { SDKManager::OnEvent_Qv_CommonData("Hotel_normal"); },
              "QvCommonData {\"hotel_stars\":0,\"area_id\":\"Hotel_normal\",\"scene_id\":null,\"pos\":-1,\"pass_stars\":-1}\n"},
             {[] {
        // The item list is a JSON text inside a JSON text, hence the escaped quotes. The fraction
        // of 1.5 survives, and the five numbers follow the order coins, diamonds, star, stamina,
        // hint.
        SDKManager::OnEventQv_ProfitData("pay", "shop", {1.5f, 2, 3, 4, 5});
    }, "pay {\"event_name\":\"pay\",\"get_evt_key\":\"shop\",\"item_list\":\"{\\\"coins\\\":1.5,\\\"diamonds\\\":2,\\\"star\\\":3,\\\"stamina\\\":4,\\\"hint\\\":5}\"}\n"},
             {[] { SDKManager::OnEventQv_StoreShow(); }, "pay_btnshow {\"event_name\":\"pay_btnshow\"}\n"},
             {[] {
        // Three calls joined by commas leave a single line: the repeated one with true is not told
        // again, and the one with an empty name is not told at all.
        SDKManager::OnEvent_Adjust("abc", true), SDKManager::OnEvent_Adjust("abc", true), SDKManager::OnEvent_Adjust("", false);
    }, "abc {\"Platform\":1,\"Name\":\"abc\"}\n"}}) {
        wants();
        EXPECT_EQ(phone.Told(), told);
    }
}

TEST_F(SDKManagerTest, LooksForAVideoOnceASecondWhileSomebodyWaits) {
    phone.Play("advert", {"none"});
    Frames();
    EXPECT_FALSE(SDKManager::HasIncentiveVideo());
    SDKManager::AddIncentiveListener({this, [this](bool has) { heard += has ? "yes " : "no "; }}, true);
    Frames(2);
    EXPECT_EQ(Heard(), "no ");
    phone.Play("advert", {"watched"});
    // With the two frames before, this makes 32, still less than a second since the last look, so
    // the new video goes unnoticed. The next 40 make 72, and by then it has been found.
    Frames(30);
    EXPECT_EQ(Heard(), "");
    Frames(40);
    EXPECT_EQ(Heard(), "yes ");
    EXPECT_TRUE(SDKManager::HasIncentiveVideo());
}

TEST_F(SDKManagerTest, AVideoPaysWhenItWasWatched) {
    // No video has been found yet. The callback isn't called at all, not even with false; the
    // player gets the TipsPanel and the library a NoAdvert line.
    Watch();
    EXPECT_EQ(Heard(), "");
    EXPECT_EQ(phone.Told(), "NoAdvert 34 0 \n");
    EXPECT_TRUE(UIPanelManager::I().CheckPanelShow("TipsPanel"));

    SDKManager::AddIncentiveListener({this, [this](bool has) { heard += has ? "yes " : "no "; }}, false);
    // The words trace a whole round: "yes " when a video is found, "no " when showing it uses it
    // up, then the outcome, and a last "yes " when the next one is there.
    for (auto [answer, wanted] : {std::pair("watched", "yes no earned "), {"cancelled", "yes no nothing "}}) {
        phone.Play("advert", {answer});
        Frames(61);
        Watch();
        std::string told = phone.Told();
        // Compares just the beginning of the log, as more may follow the request.
        EXPECT_TRUE(told.starts_with(R"(IncentiveVideo {"Data":"{\"ID\":\"ad_hotel_diamond\",\"ready\":true,\"roomID\":\"12\"}"})"))
            << told;
        phone.Settle();
        EXPECT_EQ(Heard(), std::string(wanted) + "yes ") << answer;
        // The reward event belongs to a video watched to its end, so a cancelled one must not log
        // it.
        EXPECT_EQ(phone.Told().find("kw_ad_reward_show_all") != std::string::npos, answer == std::string("watched"));
        heard.clear();
        // With nothing new to load, showing the video that is left over takes the phone back to
        // having none. Without this the next round would not begin with "yes ".
        phone.Play("advert", {"none"});
        SDKManager::ShowIncentiveVideo({}, "x");  // uses it up
        phone.Settle();
        heard.clear();
        phone.Told();
    }
}

// Who has bought the game's rewards doesn't have to watch anything; in the other variant there are no adverts at all then.
TEST_F(SDKManagerTest, AdvertsFollowWhatThePlayerBought) {
    struct Row {
        bool noads, noIncentive;
        ABType_RES variant;
        bool isFree, hasInterstitials;
    };
    // Having noads stops the interstitials alone. With noIncentive, variant A gives the reward
    // without a video and keeps the interstitials, while variant B has neither; variant B alone
    // changes nothing.
    for (auto& [noads, noIncentive, variant, isFree, hasInterstitials] :
         std::initializer_list<Row>{{false, false, ABType_RES::A, false, true},
                                    {true, false, ABType_RES::A, false, false},
                                    {false, true, ABType_RES::A, true, true},
                                    {false, true, ABType_RES::B, false, false},
                                    {false, false, ABType_RES::B, false, true}}) {
        // The effect of SetSuperR from the row before ends with the restart. The panel has to be
        // registered again afterwards.
        phone.Restart();
        phone.AddPanel("<NoticePanel/>", "TipsPanel");
        UserManager::Change().noads = noads;
        // The plus turns each lambda into a function pointer; two lambdas have different types and
        // could not stand on both sides of the colon.
        SDKManager::Rules().noIncentive = noIncentive ? +[] { return true; } : +[] { return false; };
        ABTestManager::SetVariant(variant);
        // No real video can be found, so a true HasIncentiveVideo comes from the player's purchase
        // alone.
        phone.Play("advert", {"none"});
        SDKManager::AddIncentiveListener({this, [] {}}, false);
        Frames();
        EXPECT_EQ(SDKManager::HasIncentiveVideo(), isFree);
        phone.Told();
        Watch();
        // A free reward is paid during the call itself, without settling the phone.
        EXPECT_EQ(Heard(), isFree ? "earned " : "");
        phone.Told();
        // The number is logged one higher than it is passed, so 4 becomes 5_completed.
        SDKManager::ShowInterstitialAds(4, "completed");
        EXPECT_EQ(phone.Told(), hasInterstitials ? "Interstitial {\"Data\":\"5_completed\"}\n" : "");
        SDKManager::SetSuperR();
        SDKManager::ShowInterstitialAds(4, "completed");
        EXPECT_EQ(phone.Told(), "");
        EXPECT_EQ(SDKManager::GetBannerHeight(), 0);
    }
}

TEST_F(SDKManagerTest, EachStepOfAnOfferIsTold) {
    const RewardedAdvert hint{"Case", "ad_case_hint", ""};
    // Goes through the log line by line and lists the known words found in each. The closing quote
    // is part of the search, so ad_click is not found inside kw_ad_click_first. Words of one line
    // come out in the order of this list, so "fail " before "ui_show " means that it stood on an
    // earlier line.
    auto steps = [this] {
        phone.Settle();
        std::string seen;
        for (std::string told = phone.Told(); !told.empty(); told = told.substr(told.find('\n') + 1))
            for (std::string step : {"ui_show", "fail", "ad_click", "ad_show", "ad_success", "kw_ad_click_first", "roomID"})
                if (told.substr(0, told.find('\n')).find(step + '"') != told.npos) seen += step + " ";
        return seen;
    };
    for (auto [answer, told] : {std::pair("none", "fail ui_show roomID "), {"watched", "ui_show roomID "}}) {
        phone.Play("advert", {answer});
        hint.Offered();  // before anybody has looked for a video
        EXPECT_EQ(steps(), told);
    }
    SDKManager::AddIncentiveListener({this, [] {}}, false);
    // The first click is told once, so the second round lacks kw_ad_click_first. The cancelled
    // round lacks ad_success and doesn't call the callback, which leaves one "earned " for both.
    for (auto [answer, told] :
         {std::pair("cancelled", "roomID kw_ad_click_first ad_click ad_show "), {"watched", "roomID ad_click ad_show ad_success "}}) {
        phone.Play("advert", {answer});
        Frames(61);
        hint.Watch({this, [this] { heard += "earned "; }});
        EXPECT_EQ(steps(), told);
    }
    EXPECT_EQ(Heard(), "earned ");
}

TEST_F(SDKManagerTest, AFirstClickOutsideACaseNamesNone) {
    SDKManager::IncenticeFirstClick();
    EXPECT_NE(phone.Told().find(R"("click":null)"), std::string::npos);
}

TEST(OnlineParamManager, SwitchesFollowTheParameters) {
    struct Row {
        const char* settings;
        DateTime now;
        bool isB, hidesFirst, hidesPrison;
        int perAdvert, limit;
        EFestival festival;
    };
    const DateTime summer = DateTime::Of(2026, 7, 1);
    const std::string festivals =
        R"({"parameters":{"holidayConfig":"{\"Halloween\":{\"beginTime\":\"2026-10-25\",\"endTime\":\"2026-11-02\"},)"
        R"(\"Xmas\":{\"beginTime\":\"2026-12-20\",\"endTime\":\"2027-01-05\"}}"}})";
    // Only a capital B selects the variant. A missing number gives 3, and "4 or so" gives 0
    // instead of 4. On the channel mi both levels are hidden unless a parameter says otherwise, as
    // Hide001 set to 0 does. Broken JSON or unreadable dates mean no festival. The dates with
    // slashes put the month first: June 1 to August 1 includes July 1, whereas January 6 to 8
    // would not.
    for (auto& row : std::initializer_list<Row>{
             {"{}", summer, false, false, false, 3, 3, EFestival::None},
             {R"({"experiments":{"Resource_20230515":"B"}})", summer, true, false, false, 3, 3, EFestival::None},
             {R"({"experiments":{"Resource_20230515":"b"}})", summer, false, false, false, 3, 3, EFestival::None},
             {R"({"channel":"mi"})", summer, false, true, true, 3, 3, EFestival::None},
             {R"({"channel":"mi","parameters":{"Hide001":"0","HidePrison":"1"}})", summer, false, false, true, 3, 3, EFestival::None},
             {R"({"channel":"taptap","parameters":{"Hide001":"1"}})", summer, false, false, false, 3, 3, EFestival::None},
             {R"({"parameters":{"OfflinePartPerAd":"5","OfflineMaxLimit":"4 or so"}})", summer, false, false, false, 5, 0, EFestival::None},
             {R"({"parameters":{"holidayConfig":"{broken"}})", summer, false, false, false, 3, 3, EFestival::None},
             {R"({"parameters":{"holidayConfig":"{\"Xmas\":{\"beginTime\":\"soon\",\"endTime\":\"\"}}"}})", summer, false, false, false, 3,
              3, EFestival::None},
             {R"({"parameters":{"holidayConfig":"{\"Xmas\":{\"beginTime\":\"06/01/2026 00:00:00\",\"endTime\":\"08/01/2026\"}}"}})", summer,
              false, false, false, 3, 3, EFestival::Xmas},
             {festivals.c_str(), DateTime::Of(2026, 11, 1), false, false, false, 3, 3, EFestival::Halloween},
             {festivals.c_str(), DateTime::Of(2027, 1, 1), false, false, false, 3, 3, EFestival::Xmas},
             {festivals.c_str(), DateTime::Of(2027, 1, 10), false, false, false, 3, 3, EFestival::None}}) {
        SCOPED_TRACE(row.settings);
        TestPhone phone(row.settings);
        // The clock is set before Init, so the festival dates are judged by the row's moment. Xmas
        // runs over the turn of the year: January 1 is inside it, January 10 is past its end.
        Session::Get<Clock>().SetNow(row.now);
        OnlineParamManager::Init();
        EXPECT_EQ(ABTestManager::Hotel_RES(), row.isB);
        EXPECT_EQ(OnlineParamManager::HideLevel001(), row.hidesFirst);
        EXPECT_EQ(OnlineParamManager::HidePrison(), row.hidesPrison);
        EXPECT_EQ(OnlineParamManager::OfflinePartPerAd(), row.perAdvert);
        EXPECT_EQ(OnlineParamManager::OfflineMaxLimit(), row.limit);
        EXPECT_EQ(FestivalManager::Current(), row.festival);
    }
}

}  // namespace
