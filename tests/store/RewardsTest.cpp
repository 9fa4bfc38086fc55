#include "StoreTest.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "platform/services/UnstableTimeManager.h"
#include "standins/Phone.h"
#include "store/goods/RewardGizmos.h"
#include "store/rewards/QuestionnaireManager.h"
#include "store/rewards/SignInCard.h"
#include "store/rewards/SignInPanel.h"
#include "store/rewards/TestFlightManager.h"
#include "store/widgets/ADButton.h"
#include "store/widgets/CoinParticle.h"
#include "store/widgets/DiamondButton.h"
#include "store/widgets/TipsRewardData.h"

namespace store {
namespace {

class Rewards : public StoreTest {
protected:
    template <class T>
    T& Make(const char* address) {
        return *Session::Get<Templates>().Get(address).Make(Panels().CanvasRoot())->Get<T>();
    }
};

TEST_F(Rewards, PopUpInOrderAndNoneIsLostToACallbackThatQueuesMore) {
    std::vector<int> closed;
    auto queue = [&](int hints, Action<> then = {}) {
        Panels().EnqueueRewardPop({.type = IncentiveType::tips, .para = hints, .callBack = {&owner, [&closed, hints, then] {
            closed.push_back(hints);
            then();
        }}});
    };
    queue(1);
    queue(2);
    queue(3, {&owner, [&] { queue(4), queue(5); }});
    for (int hints = 1; hints <= 5; ++hints) Play(fmt::format("wait 0.4\nexpect text normalCon/valueText +{}\nkey back", hints));
    Play("expect no RewardPanel");
    EXPECT_EQ(closed, (std::vector{1, 2, 3, 4, 5}));
}

TEST_F(Rewards, SixCoinsFlyToTheirCounter) {
    int arrived = 0;
    Vec2 from{300, 400}, to{900, 1700};
    Panels().ShowTipsReward(TipsRewardData{.oriPos = from, .onlyFly = true, .tarPos = to, .callBack = {&owner, [&] { ++arrived; }}});
    Play("wait 0.017");
    auto flying = Panels().Live("TipsRewardPanel")->node->AllInTree<CoinParticle>(Node::Which::Active);
    ASSERT_EQ(flying.size(), 6u);
    for (auto* coin : flying) EXPECT_LE(std::hypot(coin->node->Position().x - from.x, coin->node->Position().y - from.y), 100);
    Play("wait 0.7");
    EXPECT_EQ(arrived, 0);
    Play("wait 0.45");
    EXPECT_EQ(arrived, 1);
}

TEST_F(Rewards, AnAdvertButtonFollowsTheVideosAlsoAfterItWasHidden) {
    int clicks = 0;
    Play("advert none");
    auto& button = Make<ADButton>("store/ADButton");
    button.node->SetName("ad");
    button.Init("Shop_button_get", "Case_text_adloading", {&owner, [&] { ++clicks; }}, true);
    Play("wait 1.1\nexpect text ad/label Loading...");
    button.node->SetActive(false);
    Play("advert watched\nwait 1.1");
    EXPECT_FALSE(SDKManager::HasIncentiveVideo());  // nobody asks
    button.node->SetActive(true);
    Play("wait 1.1\nexpect text ad/label Get\ntap ad");

    button.Active(false);
    button.node->SetActive(false);
    button.node->SetActive(true);
    SDKManager::InvokeIncentiveListener();
    Play("tap 540 960");
    EXPECT_FALSE(button.IsReady());
    EXPECT_EQ(clicks, 1);
}

TEST_F(Rewards, ADiamondButtonShowsItsPriceAndCaption) {
    int clicks = 0;
    Make<DiamondButton>("store/DiamondButton").Init(105, "Case_button_shop", {&owner, [&] { ++clicks; }}, true);
    Play("wait 0.1\nexpect text priceText 105\nexpect text label Store\ntap label");
    EXPECT_EQ(clicks, 1);
}

TEST_F(Rewards, AnOutfitHasNoAmount) {
    auto& icon = Make<RewardGizmos>("store/RewardGizmos");
    icon.Init(IncentiveType::skinMan, 1, nullptr);
    Play("expect no valueText");
    icon.Init(IncentiveType::coin, BigNum(12500), StoreManager::Find(EGoodsType::coin, 4));
    Play("expect text valueText +12.5K");
}

TEST_F(Rewards, TheCompensationIsPaidAndNoted) {
    Play("panel CommonCompensatePanel 50\nwait 0.4\nexpect text diamondText +50\ntap okBtn\nexpect save StoreSaveData.compensatePass true");
    EXPECT_EQ(Purse::Now().diamonds, 50);
}

// ---- the daily gift ----

class DailyGift : public StoreTest {
protected:
    // What each card shows: x taken, V to be taken now, or to come.
    std::string OpenWeek() {
        SignInPanel::ShowPanel(false);
        Play("wait 1.2");
        std::string week;
        for (auto* card : Sight::Find("body").AllInTree<SignInCard>()) {
            auto shows = [&](const char* sign) { return card->node->FindBelow(sign)->IsActiveInTree(); };
            week += shows("badge") ? 'x' : shows("anim") ? 'V' : '.';
        }
        return week;
    }
    void Take(const std::string& button = "obtain") {
        Play("tap " + button + "\nwait 0.5");
        CloseReward();
    }
};

TEST_F(DailyGift, ComesOnceATrustedDayAndWaitsForThoseWhoMissOne) {
    WithoutOffers();
    EXPECT_EQ(OpenWeek(), "V......");
    Play("tap day3\nwait 0.3\nexpect text messageBox/text \"Furniture +1\\nCoins +2K\\nEnergy +10\"");
    Picture("daily_first");
    Take();
    EXPECT_EQ(Purse::Now(), (Purse{0, 1, 80, 2200}));
    Play("key back\nclock +24h");
    EXPECT_EQ(OpenWeek(), "x......");
    Play("expect no obtain\ntap signed\nwait 0.3\nexpect TipsPanel");

    Restart();  // no server answers here, so the trusted time starts from the device's
    EXPECT_EQ(OpenWeek(), "xV.....");
    Take();
    Restart("clock +48h");
    EXPECT_EQ(OpenWeek(), "xxV....");
    Picture("daily_third");
    Play("tap ad\nwait 0.6\nexpect group1/logo\nexpect text group2/0/valueText +4K\nexpect text group2/1/valueText +20");
    Picture("reward_daily");
    std::string told = Session::Get<standins::Phone>().Library().Log();
    EXPECT_LT(told.find("kw_sign"), told.find("ad_success")) << "the gift is reported before its advert";
    Restart();
    EXPECT_EQ(Purse::Now(), (Purse{0, 1, 120, 6200}));
    EXPECT_EQ(neighbours.granted, std::vector<std::string>{"ft_xk_hua"});
    Play("expect save SignInData.SignInCount 3");
}

TEST_F(DailyGift, TheFirstWeekStaysForItsLastDayAndThenGivesWay) {
    SignInPanel::Change().SignInCount = 6;
    EXPECT_EQ(OpenWeek(), "xxxxxxV");
    Take();
    Play("key back");
    EXPECT_EQ(OpenWeek(), "xxxxxxx");
    EXPECT_EQ(neighbours.granted, std::vector<std::string>{"daily outfit"});

    Play("clock +24h");
    UnstableTimeManager::Instance().RequestTime();
    Play("wait 0.5\nexpect no SignInPanel\nexpect SignInTwoPanel");
    Take();
    Picture("daily_later");
    EXPECT_EQ(Purse::Now(), (Purse{10, 1, 100, 6200}));
}

TEST_F(DailyGift, TakenOnAWrongDateLeavesTheNextInPlace) {
    WithoutOffers();
    Restart("clock 2099-01-01 12:00:00");
    OpenWeek();
    Take();
    Restart("clock 2026-01-02 12:00:00");
    EXPECT_EQ(OpenWeek(), "xV.....");
    Take();
    EXPECT_EQ(OpenWeek(), "xx.....");
}

TEST_F(DailyGift, IsDoubledByAnAdvertAlsoWhenAnotherFingerWouldCloseThePanel) {
    WithoutOffers();
    OpenWeek();
    Input& input = Session::Get<Input>();
    input.Press(0, Sight::Find("SignInPanel/ad").WorldRect().Center());
    input.Press(1, Sight::Find("SignInPanel/closeBtn").WorldRect().Center());
    Play("wait 0.05");
    input.Release(0), input.Release(1);
    Play("wait 0.6\nexpect RewardPanel");
    EXPECT_EQ(Purse::Now().coins, 4200);
}

TEST_F(DailyGift, PaysNothingWithoutTheTrustedTime) {
    Play("online off");
    OpenWeek();
    Play("tap obtain\nexpect no RewardPanel\nonline on\ntap networkError\nwait 0.1\nexpect no networkError");
    Take();
    EXPECT_EQ(Purse::Now().coins, 2200);
}

// ---- favours ----

using Favours = StoreTest;

TEST_F(Favours, ThreeStarsLeadToFeedbackAndFiveEndTheAsking) {
    ASSERT_TRUE(EventManager::ShowNewRate(6));
    Play("wait 0.9\nexpect no rateBtn");
    Picture("rate");
    Play("tap star3\nexpect no handRect\ntap rateBtn\nexpect no NewRatePanel\nwait 0.1\nexpect no PageCard");
    Restart();
    ASSERT_TRUE(EventManager::ShowNewRate(6));
    Play("wait 0.4\ndrag star1 1079 900\ntap rateBtn\nwait 0.1\nexpect text PageCard/title \"Thank you!\"");
    Restart();
    EXPECT_FALSE(EventManager::ShowNewRate(6));
    Play("panel RatePanel\nwait 0.4\ntap rateBtn\nwait 0.1\nexpect PageCard\nexpect no RatePanel");
}

TEST_F(Favours, ASurveyIsOfferedAtItsMomentsUntilItHasPaid) {
    using enum QuestionnaireTrigger;
    auto campaign = [&](int showType) {
        Restart(fmt::format(
            R"(param Questionnaire "{{'id':'q','showType':{},'switch_on':true,'reward':25,'hotel':[3],'url':{{'en':'https://example.org/en'}}}}")",
            showType));
    };
    campaign(2);
    EXPECT_FALSE(QuestionnaireManager::ShowPanel(hotel, "3"));
    campaign(0);
    EXPECT_FALSE(QuestionnaireManager::ShowPanel(hotel, "2") || QuestionnaireManager::ShowPanel(chapter, "3"));
    EXPECT_EQ(QuestionnaireManager::Link(), "https://example.org/en");

    int closed = 0;
    ASSERT_TRUE(QuestionnaireManager::ShowPanel(hotel, "3", {&owner, [&] { ++closed; }}));
    Play("wait 0.4");
    Picture("survey");
    Play("key back\nexpect no RewardPanel");
    EXPECT_EQ(closed, 1);
    ASSERT_TRUE(QuestionnaireManager::ShowPanel(hotel, "3"));
    Play("wait 0.4\ntap okBtn\nkey home\nwait 0.2\ntap okBtn2\nwait 0.4\nexpect text normalCon/valueText +25");
    Restart();
    EXPECT_EQ(Purse::Now().energy, 105);
    EXPECT_FALSE(QuestionnaireManager::ShowPanel(hotel, "3"));
}

TEST_F(Favours, TestersAreInvitedWhenTheyHaveComeFarEnoughUntilTheyJoin) {
    Restart(
        R"(param IOSTestflight_OnlinePara "{'id':'t','showType':3,'switch_on':true,'offset':10,'hour':48,'url':'https://example.org'}")");
    neighbours.solvedCases = 10;
    EXPECT_FALSE(TestFlightManager::I().Enable());
    Play("clock +49h");
    neighbours.solvedCases = 9;
    EXPECT_FALSE(TestFlightManager::I().Enable());
    neighbours.solvedCases = 10;
    EXPECT_TRUE(TestFlightManager::I().ShowPanel());
    EXPECT_FALSE(TestFlightManager::I().ShowPanel());
    EXPECT_TRUE(TestFlightManager::I().Enable());
    Play("wait 0.4\ntap okBtn");
    Restart();
    EXPECT_FALSE(TestFlightManager::I().Enable());
}

}  // namespace
}  // namespace store
