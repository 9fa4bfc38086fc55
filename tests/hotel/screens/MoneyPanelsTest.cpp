#include "../life/RunningHotel.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/simulation/Compensation.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/services/OnlineParamManager.h"

namespace hotel {
namespace {

class MoneyPanels : public RunningHotel {
protected:
    void SetUp() override {
        Open(SECOND);
        Play("no offer");
        Play("advert watched");
        PropertyManager::Change().diamond = 100;
    }
    void Show(const std::string& panel) {
        Play("panel " + panel);
        Pass(0.5);
    }
    double GainOf(const std::string& line) {
        double before = Purse();
        Play(line);
        Pass(0.5);
        return Purse() - before;
    }
    static double Income(int minutes) { return HotelPropertyManager::I().GetOfflineProfitWithSecond(minutes * 60).ToDouble(); }
    static WaiterStatus Status() { return WaiterManager::I().GetWaiterStatus(WAITER); }
};

TEST_F(MoneyPanels, AnAbsencePaysItsEarningsTheBonusOrTheDouble) {
    struct {
        const char *away, *panel, *button;
        int minutes;
    } claims[] = {{"+12m", "NewOfflinePanel", "okBtn", 12},
                  {"+12m", "NewOfflinePanel", "adButton", 12 + 15},
                  {"+20m", "NewOfflinePanel", "diamondButton", 40},
                  {"+20m", "OfflinePanel", "adButton", 40}};
    for (auto& [away, panel, button, minutes] : claims) {
        Play(std::string("clock ") + away);
        Show(panel);
        BigNum counted = TaskManager::TaskSaveData().collectCoin;
        double gain = GainOf(std::string("tap ") + panel + "/" + button);
        EXPECT_NEAR(gain, Income(minutes), Income(1) / 2) << button;
        EXPECT_NEAR((TaskManager::TaskSaveData().collectCoin - counted).ToDouble(), gain, 1) << "a task may ask for coins";
        EXPECT_LT(HotelPropertyManager::I().GetOfflineProfit(false).ToDouble(), Income(1));
    }
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 85);
}

TEST_F(MoneyPanels, VariantBAddsAPartThreeTimesADay) {
    ABTestManager::SetVariant(ABType_RES::B);
    double part = Income(static_cast<int>(HotelPropertyManager::I().OfflineCap().TotalMinutes())) / 3;
    for (double expected : {part, part, part, 0.0}) {
        Show("NewOfflinePanel");
        Play("shot daily.png");
        EXPECT_NEAR(GainOf("tap resAdBtn"), expected, Income(1));
    }
    Play("clock +1h");
    Show("NewOfflinePanel");
    EXPECT_NEAR(GainOf("tap resApBtn"), part + Income(60), Income(1));
}

TEST_F(MoneyPanels, NonsenseInTheOnlineParametersPaysOneWholePartOrNothing) {
    auto showWith = [this](const std::string& parameter) {
        Play("param " + parameter);
        OnlineParamManager::Init();
        ABTestManager::SetVariant(ABType_RES::B);
        Show("NewOfflinePanel");
    };
    double whole = Income(static_cast<int>(HotelPropertyManager::I().OfflineCap().TotalMinutes()));
    for (const char* parts : {"OfflinePartPerAd 0", "OfflinePartPerAd -2"}) {
        showWith(parts);
        EXPECT_NEAR(GainOf("tap resApBtn"), whole, 1) << parts;
    }
    showWith("OfflineMaxLimit -1");
    Play("expect text resAdBtn/leftText 0");
    EXPECT_EQ(GainOf("tap resAdBtn"), 0);
}

TEST_F(MoneyPanels, AWaiterIsHiredShiftByShiftUntilTheThirdKeepsIt) {
    Show("NewWaiterPanel");
    Node& cell = *UIPanelManager::I().Live(NEW_WAITER_PANEL.name)->node->FindBelow("waiter310001");
    Rect advert = cell.FindBelow("adButton")->WorldRect(), diamonds = cell.FindBelow("diamondBtn")->WorldRect();
    EXPECT_NEAR(advert.Center().y, diamonds.Center().y, 1);
    EXPECT_GE(std::abs(advert.Center().x - diamonds.Center().x), (advert.w + diamonds.w) / 2);
    for (const char* button : {"diamondBtn", "adButton", "diamondBtn"}) {
        EXPECT_EQ(Status(), WaiterStatus::idle);
        Play(std::string("tap waiter310001/") + button);
        Pass(0.5);
        EXPECT_EQ(Status(), WaiterStatus::work);
        Play("expect no waiter310001/diamondBtn");
        Play("tap waiter310002/spa");
        Pass(0.3);
        Play("shot staff.png");
        Play("clock +21m");
        Pass(0.2);
    }
    EXPECT_EQ(Status(), WaiterStatus::work);
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 70);
    Play("expect save WaiterSaveData2.owned.0 310001");

    Play("tap giftTab");
    Play("shot teams.png");
    Play("expect text NewWaiterPanel/list/1/priceText 140");
    Play("expect text NewWaiterPanel/list/2/priceText 310");
    Play("key back");
    Play("until StoreGiftGuidePanel");
    Play("expect text StoreGiftGuidePanel/priceText 310");
}

TEST_F(MoneyPanels, TheWholeTeamStartsAtOnceAndLeavesNoOther) {
    PropertyManager::Change().diamond = 1000;
    Show("NewWaiterPanel");
    auto width = [](const char* tab) { return UIPanelManager::I().Live(NEW_WAITER_PANEL.name)->node->FindBelow(tab)->Width(); };
    EXPECT_GT(width("staffTab"), width("giftTab"));
    Play("tap giftTab");
    EXPECT_LT(width("staffTab"), width("giftTab"));
    Play("tap NewWaiterPanel/list/2/buyBtn");
    Play("until RewardPanel");
    Pass(1);
    Play("key back");
    Pass(0.5);
    Play("expect NewWaiterPanel/waiter310005");
    Play("expect no NewWaiterPanel/giftTab");
    EXPECT_EQ(Status(), WaiterStatus::work);
}

TEST_F(MoneyPanels, TheSmallTeamsCostAsMuchAsTheWholeOneAndLeaveNothingToOffer) {
    PropertyManager::Change().diamond = 340;
    Show("NewWaiterPanel");
    Play("tap giftTab");
    for (int team = 0; team < 2; ++team) {
        Play("tap NewWaiterPanel/list/0/buyBtn");
        Play("until RewardPanel");
        Pass(1);
        Play("key back");
        Pass(0.5);
    }
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 0);
    Play("expect no NewWaiterPanel/giftTab");
    Play("key back");
    Pass(1);
    Play("expect no StoreGiftGuidePanel");
}

TEST_F(MoneyPanels, AHotelWithoutStaffShowsAnEmptyList) {
    const_cast<Table<int, WaiterData>&>(HotelResources::I().GetWaiterDataPair(HotelTheme::normal)).clear();
    Show("NewWaiterPanel");
    Play("expect no waiter310001");
    Play("key back");
    Play("expect no NewWaiterPanel");
}

TEST_F(MoneyPanels, ThePlainStaffListCountsWhoIsHired) {
    Show("WaiterPanel");
    Play("tap waiter310005/diamondBtn");
    Pass(0.2);
    Play("shot plain_staff.png");
    Play("expect text WaiterPanel/title \"Staff (1/5)\"");
    EXPECT_TRUE(HotelDataManager::I().WaiterSaveData().owned.empty());
}

TEST_F(MoneyPanels, AnEventIsDeclinedForNothingOrAcceptedForDiamonds) {
    ABTestManager::SetVariant(ABType_RES::B);
    for (auto& [id, event] : HotelResources::I().GetEventDataPair()) {
        UIPanelManager::I().ShowPanel(NEW_HOTEL_EVENT_PANEL, event);
        Pass(0.5);
        Play("shot event" + std::to_string(id) + ".png");
        bool paysAtOnce = event->type == HotelEventType::coin || event->type == HotelEventType::star;
        Play(std::string(paysAtOnce ? "expect" : "expect no") + " NewHotelEventPanel/valueText");
        if (event->type == HotelEventType::speed) Play("expect text guideText2 \"For 5 minutes you get 1 extra for every coin.\"");
        Play("tap NewHotelEventPanel/closeBtn");
    }
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 100);
    UIPanelManager::I().ShowPanel(HOTEL_EVENT_PANEL, HotelResources::I().GetEventData(400001));
    Pass(0.5);
    Play("tap HotelEventPanel/diamondButton");
    Play("expect no HotelEventPanel");
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 85);
}

TEST_F(MoneyPanels, APlayerOfAnOlderVersionIsGivenStockOnce) {
    CompensateInfo gift = (*HotelResources::I().GetCompensateCarDatas().Get(PropertyManager::UserStarLv()))->items.at(0);
    int before = Stock(gift.itemID);
    UserManager::Change().CompensateCar = true;
    GrantCompensations();
    Pass(0.5);
    Shot("stock_gift");
    Play("tap CompensateCarPanel/okBtn");
    GrantCompensations();
    Play("expect no CompensateCarPanel");
    EXPECT_EQ(Stock(gift.itemID), before + gift.value);
}

TEST_F(MoneyPanels, TheBackKeyClaimsACompensation) {
    UIPanelManager::I().ShowPanel(COMPENSATE_PANEL, std::make_shared<CompensateData>(1, 900, 10));
    Pass(0.5);
    Play("shot compensation.png");
    Play("expect look CompensatePanel +900 +10");
    EXPECT_NEAR(GainOf("key back"), 900, 0.01);
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 110);
}

}  // namespace
}  // namespace hotel
