#include <fmt/format.h>

#include "HotelOnScreen.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/records/HotelPanels.h"
#include "standins/Phone.h"

namespace hotel {
namespace {

// Doubled braces stand for single ones in the result: kw_star, starLevel and 1 give
// "Name":"kw_star","Data":{"Data":{"starLevel":"1"}}. This is the inside of a record, without its
// outer braces.
std::string Counted(std::string_view name, std::string_view key, std::string_view value) {
    return fmt::format(R"("Name":"{}","Data":{{"Data":{{"{}":"{}"}}}})", name, key, value);
}
std::string AdvertStep(std::string_view step, std::string_view place) { return Counted("kw_ad_reward_show", step, place); }
// The line break at the end belongs to the match: without it, an amount of 15 would also be found
// in 150.
std::string Diamonds(std::string_view purpose, int amount) {
    return fmt::format("event_name=res_use res_id=diamond res_evt_key={} amount={}\n", purpose, amount);
}

class HotelAnalytics : public HotelOnScreen {
protected:
    // Each of the records went out once since the last call, and in this order; one that begins with ! didn't.
    void ExpectSent(const std::vector<std::string>& records) {
        // Takes only the part after the last call. If the log has started afresh, read must be set
        // back to 0 first, since substr raises when it starts beyond the end.
        std::string log = Session::Get<standins::Phone>().Library().Log().substr(read);
        read += log.size();
        size_t previous = 0;
        for (std::string_view record : records) {
            if (record.starts_with('!')) {
                // Absence is checked in the whole new part, wherever the record stands in the
                // list, and it leaves the order alone.
                EXPECT_EQ(log.find(record.substr(1)), log.npos) << record << " in\n" << log;
                continue;
            }
            size_t at = log.find(record);
            // Equal first and last positions mean that it occurs once. For the order, a record at
            // 80 fails after one at 120. A fragment has to be specific enough not to match two
            // records.
            EXPECT_TRUE(at != log.npos && at >= previous && at == log.rfind(record)) << record << " in\n" << log;
            // A missing record leaves the position as it was, so those behind it are still judged
            // fairly.
            if (at != log.npos) previous = at;
        }
    }

    struct Step {
        std::string line;  // of a play script
        std::vector<std::string> records;
    };
    void ExpectSteps(const std::vector<Step>& steps) {
        for (auto& [line, records] : steps) {
            SCOPED_TRACE(line);
            // Drops what was sent between the steps, so that each line answers for its own records
            // only.
            ExpectSent({});
            Play(line);
            // Records that come later than this count for no step, as the next one skips them.
            // Slower effects need a wait in the line itself.
            Pass(0.6);
            ExpectSent(records);
        }
    }
    void OpenWithDiamonds(int topRoom) {
        Open(topRoom, [] { Lodge(FIRST); });
        // A round sum that the balances below start from: 85 is left after one payment of 15.
        PropertyManager::Change().diamond = 100;
        Play("no offer"), Play("advert watched");
    }

    size_t read = 0;
};

TEST_F(HotelAnalytics, HearsOfAServiceItsCoinsAndWhatTheyBuy) {
    Open(FIRST, [] {
        Lodge(FIRST, NO_SEAT, EPIC_GUEST);
        // Leaves the sofa unopened, so that there is something to buy at the end.
        Record(FIRST).GetFurnitureSaveData(FurnitureType::sofa, 0)->openDisplay = false;
    });
    // The balances follow from this: 600 + 50 for the service = 650, - 220 for the room = 430, -
    // 70 for the sofa = 360.
    PropertyManager::Change().profit = 600;
    ExpectSent({});

    Ask(FIRST, EAT), Serve(FIRST);
    // The coins of a service lie in piles first. They aren't in the balance until they are
    // collected below, which is why the two are checked apart.
    PassUntil([] { return Piles(FIRST, OP_Type::coin).size() == 5; });
    ExpectSent({
        R"({"key":"services","layer":"100001","target_id":"300006","target_sub_id":"xq_sw_hanbao","value_before":0,"value_after":0,)"
        R"("use_tools":null,"gain_tools":"coins:50,star:1"})",
        R"({"event_name":"services_finish","target_id":"xq_sw_hanbao","flags":"coins,star"})",
    });

    // Now the coins arrive. The item list counts them in thousands, so 50 is written as 0.05.
    Controller(FIRST).SelectCoin(5);
    Pass(1.5);
    ExpectSent({
        R"({"type":1,"res_value":"coins:50","res_keep":"coins:650","key":"services","key_sub":null,"position":"100001"})",
        R"({"event_name":"get","get_evt_key":"services","item_list":"{\"coins\":0.05,)",
    });

    LookAt(SECOND);
    Tap(Part(SECOND, "unlockBtn"));
    ExpectSent({
        R"({"key":"floor_unlock","layer":"100002","target_id":null,"target_sub_id":null,"value_before":0,"value_after":0,)"
        R"("use_tools":"coins:220","gain_tools":null})",
        R"({"type":2,"res_value":"coins:220","res_keep":"coins:430","key":"floor_unlock","key_sub":"100002","position":null})",
        R"({"event_name":"use","get_evt_key":"floor_unlock","item_list":"{\"coins\":0.22,)",
        R"({"event_name":"floor_unlock","target_id":"100002","flags":"coins"})",
    });

    LookAt(FIRST);
    // The first tap only opens the panel; the purchase and its records come with okBtn.
    Tap(*Frame(FIRST, FurnitureType::sofa).node);
    Play("until FurnitureOpenPanel");
    Pass(0.5);
    Play("tap FurnitureOpenPanel/okBtn");
    ExpectSent({
        R"({"key":"furniture_unlock","layer":"100001","target_id":"sofa",)",
        R"({"type":2,"res_value":"coins:70","res_keep":"coins:360","key":"furniture_unlock","key_sub":"sofa",)",
        R"({"event_name":"use","get_evt_key":"furniture_unlock","item_list":"{\"coins\":0.07,)",
        R"({"event_name":"furniture_unlock",)",
    });
}

TEST_F(HotelAnalytics, HearsOfEachStepOfAnAdvertUnderItsPlace) {
    // Three panels whose adverts report the same steps and differ only in the place and the ID.
    struct {
        const char *panel, *button, *place, *id;
    } adverts[] = {{"NewOfflinePanel", "adButton", "累积双倍", "ad_hotel_moreReward"},
                   {"NewWaiterPanel", "waiter310001/adButton", "招募服务员", "ad_hotel_servicer"},
                   {"ServicePurchasePanel", "rvAdBtn", "运货车加速", "ad_hotel_carSpUp"}};
    OpenWithDiamonds(SECOND);
    for (auto [panel, button, place, id] : adverts) {
        std::string tap = fmt::format("tap {}/{}", panel, button), offer = fmt::format(R"({{"ID":"{}","ready":true)", id);
        std::string click = AdvertStep("ad_click", place), shown = AdvertStep("ad_show", place), earned = AdvertStep("ad_success", place);
        // Showing the panel already reports the offer, but no click. The same button is then
        // tapped twice: a cancelled advert reports click and showing without success, a watched
        // one all three.
        ExpectSteps({{fmt::format("panel {}", panel), {AdvertStep("ui_show", place), offer, "!" + click, "!" + AdvertStep("fail", place)}},
                     {"advert cancelled", {}},
                     {tap, {offer, click, shown, "!" + earned}},
                     {"advert watched", {}},
                     {tap, {offer, click, shown, earned}},
                     {fmt::format("hide panel {}", panel), {}}});
    }
}

TEST_F(HotelAnalytics, CountsTheTapThatHurriesABuildAsAnotherShowing) {
    OpenWithDiamonds(FIRST);
    // Enough for the 220 coins that the second room costs.
    PropertyManager::Change().profit = 600;
    LookAt(SECOND);
    std::string place = "楼层解锁加速", offer = R"({"ID":"ad_hotel_skip",)", room = R"("roomID":"100002")";
    // The first tap starts the build and reports the offer to hurry it. The second one reports
    // ui_show again where other places report ad_click, and that before the advert is shown.
    ExpectSteps({{"tap " + Place(Part(SECOND, "unlockBtn").Position()), {AdvertStep("ui_show", place), offer, room}},
                 {"tap any RoomUnlock/rvAdBtn",
                  {offer, room, AdvertStep("ui_show", place), AdvertStep("ad_show", place), AdvertStep("ad_success", place),
                   "!" + AdvertStep("ad_click", place)}}});
}

TEST_F(HotelAnalytics, HearsOfAnAcceptedEventUnlessItBringsStars) {
    for (auto [id, word] : {std::pair{400001, "金币"}, {400002, "加速"}, {400003, "星星"}, {400004, "宣传"}}) {
        SCOPED_TRACE(id);
        // No events while the hotel opens, as the floors that decide which may come are set only
        // afterwards. The position goes back to 0 because the log begins again with the new game.
        eventful = false, read = 0;
        OpenWithDiamonds(SECOND + 1);
        // Floor 0 lets this event come at once, and 99 keeps the others out of reach.
        for (auto& [other, event] : HotelResources::I().GetEventDataPair()) event->unlockFloor = other == id ? 0 : 99;
        eventful = true;
        Pass(4);
        auto event = HotelResources::I().GetEventData(id);
        // Worked out before the tap, from the same 900 seconds of profit that the event pays. The
        // other events report an empty gain.
        std::string gain = id == 400001 ? "coins:" + HotelPropertyManager::I().GetOfflineProfitWithSecond(900).ToString() : "";
        // Put in front of a record, the ! turns it into one that must not be sent. The diamonds
        // are reported for every kind of event.
        std::string never = event->type == HotelEventType::star ? "!" : "";

        ExpectSent({});
        Panels().ShowPanel(HOTEL_EVENT_PANEL, event);
        Pass(0.5);
        ExpectSent({AdvertStep("ui_show", fmt::format("{}_特殊事件", word)), R"({"ID":"ad_hotel_event",)"});
        ExpectSteps({{"tap HotelEventPanel/diamondButton",
                      {Diamonds("ad_hotel_event", 15),
                       never + fmt::format(R"({{"key":"special","layer":null,"target_id":"{}","target_sub_id":null,"value_before":0,)"
                                           R"("value_after":0,"use_tools":null,"gain_tools":"{}"}})",
                                           id, gain),
                       never + fmt::format(R"({{"event_name":"special_event","target_id":"{}",)", id)}}});
    }
}

TEST_F(HotelAnalytics, HearsOfAnEventBeforeTheSuccessOfItsAdvert) {
    OpenWithDiamonds(SECOND + 1);
    for (auto& [id, event] : HotelResources::I().GetEventDataPair()) event->unlockFloor = id == 400001 ? 0 : 99;
    eventful = true;
    Pass(4);
    Panels().ShowPanel(HOTEL_EVENT_PANEL, HotelResources::I().GetEventData(400001));
    Pass(0.5);
    std::string place = "金币_特殊事件";
    // The order is the point here: the record of the event has to stand between the showing of the
    // advert and its success.
    ExpectSteps({{"tap HotelEventPanel/rvAdBtn", {AdvertStep("ad_show", place), R"({"key":"special",)", AdvertStep("ad_success", place)}}});
}

TEST_F(HotelAnalytics, HearsOfTheLevelUpSheetsButtonThoughItCostsNothing) {
    Open(FIRST);
    // Two ways into the same sheet. Without the 1, its button reports an item at a price of 0.0;
    // with it, another button is tapped and nothing of the kind may be sent.
    ExpectSteps({{"hotel improve 100001", {}},
                 {"tap HotelLevelUpPanel/lvUpBtn", {R"({"item":"Furniture_lvUp_all","num":1,"price":0.0})"}},
                 {"hotel improve 100001 1", {}},
                 {"tap HotelLevelUpPanel/lvBtn", {"!Furniture_lvUp"}}});
}

TEST_F(HotelAnalytics, HearsHowEachShiftOfAWaiterWasPaid) {
    OpenWithDiamonds(SECOND);
    // The values count the shifts: 0 to 1 for the one paid with 15 of the 100 diamonds, 1 to 2 for
    // the one paid with an advert. The 21 minutes between them let the first shift run out, so
    // that the waiter can be hired again. The 2 in 310001_2 is the same count.
    ExpectSteps({
        {"panel NewWaiterPanel", {}},
        {"tap waiter310001/diamondBtn",
         {Diamonds("waiter", 15), Counted("kw_diamond_detail", "other_detail", "招募服务员"),
          R"({"key":"waiter","layer":null,"target_id":"310001","target_sub_id":null,"value_before":0,"value_after":1,)"
          R"("use_tools":"Diamonds:15","gain_tools":null})",
          R"({"type":2,"res_value":"Diamonds:15","res_keep":"Diamonds:85","key":"waiter","key_sub":"310001","position":null})",
          R"({"event_name":"recruit_waiter","target_id":"310001","flags":"Diamonds"})",
          R"({"event_name":"use","get_evt_key":"recruit_waiter","item_list":"{\"coins\":0.0,\"diamonds\":15,)"}},
        {"clock +21m", {}},
        {"tap waiter310001/adButton",
         {AdvertStep("ad_success", "招募服务员"), Counted("kw_game_hotel_service", "service", "310001_2"),
          R"({"key":"waiter","layer":null,"target_id":"310001","target_sub_id":null,"value_before":1,"value_after":2,)"
          R"("use_tools":"incentive","gain_tools":null})",
          R"({"event_name":"recruit_waiter","target_id":"310001","flags":"incentive"})"}},
    });
}

TEST_F(HotelAnalytics, HearsOfDiamondsForTheCarAndForItems) {
    OpenWithDiamonds(FIRST);
    // From 100 diamonds, 15 for the car leave 85 and 6 for the item leave 79. The 79 also proves
    // that the second tap on the car took nothing.
    ExpectSteps({
        {"panel ServicePurchasePanel", {}},
        {"tap ServicePurchasePanel/diamondButton", {Diamonds("hotel_carSpUp", 15)}},
        {"tap ServicePurchasePanel/diamondButton", {"!res_use"}},  // it is fast already
        {"hide panel ServicePurchasePanel", {}},
        {"hotel service ServiceItemPanel xq_sw_hanbao", {}},
        {"tap ServiceItemPanel/addBtn", {}},
        {"tap ServiceItemPanel/okBtn",
         {Diamonds("service_buy", 6),
          R"({"type":2,"res_value":"Diamonds:6","res_keep":"Diamonds:79","key":"services_buy","key_sub":"xq_sw_hanbao",)",
          R"({"event_name":"services_buy","target_id":"xq_sw_hanbao","flags":"Diamonds"})",
          R"({"key":"services_buy","layer":null,"target_id":"xq_sw_hanbao","target_sub_id":null,"value_before":0,"value_after":0,)",
          R"({"event_name":"use","get_evt_key":"services_buy","item_list":"{\"coins\":0.0,\"diamonds\":6,)"}},
    });
}

TEST_F(HotelAnalytics, HearsOfATaskThatIsSoughtClaimedAndLeft) {
    OpenWithDiamonds(FIRST);
    // With no coins to start with, the balance after the task equals its reward.
    PropertyManager::Change().profit = 0;
    auto& reward = HotelResources::I().GetTaskDatas()[0]->reward;
    // Only coins and diamonds are set here; the 2 stars and the 2 xq_sw_hanbao expected below are
    // what the task holds already.
    reward[TaskRewardType::coin] = 1500, reward[TaskRewardType::diamond] = 4;
    // The same button does two things. While the task is unfinished it leads the player to the
    // work, which is reported as mission_goto, and the panel isn't reported as closed.
    ExpectSteps({{"panel TaskPurePanel", {}},
                 {"tap TaskPurePanel/sub1/okBtn",
                  {Counted("kw_game_hotel_test", "test_daily", "500001"), "event_name=mission target_key=mission_goto mission_id=500001\n",
                   "!mission_close"}}});
    // Two finished services complete the task, so that the button now claims the reward.
    TaskManager::Check_ServiceFinish(), TaskManager::Check_ServiceFinish();
    // The 1500 coins appear in three forms: in full as a gain, as 1.5K in the balance and as 1.5
    // in the item list. The diamonds go from 100 to 104. After the claim the next task takes its
    // place, so closing the panel reports 500002.
    ExpectSteps({
        {"panel TaskPurePanel", {}},
        {"tap TaskPurePanel/sub1/okBtn",
         {Counted("kw_game_hotel_test", "testfin_daily", "500001"), "event_name=res_get res_id=diamond res_evt_key=hotel_task amount=4\n",
          R"({"key":"task","layer":null,"target_id":"500001","target_sub_id":null,"value_before":0,"value_after":0,"use_tools":null,)"
          R"("gain_tools":"coins:1500,star:2,Diamonds:4,xq_sw_hanbao:2"})",
          R"({"type":1,"res_value":"coins:1.5K,Diamonds:4","res_keep":"coins:1.5K,Diamonds:104","key":"task",)",
          R"({"event_name":"get","get_evt_key":"task","item_list":"{\"coins\":1.5,\"diamonds\":4,\"star\":2,\"stamina\":0,\"hint\":0}"})",
          R"({"event_name":"task","target_id":"500001","flags":"coins,star,Diamonds,xq_sw_hanbao"})",
          "event_name=mission target_key=mission_receive mission_id=500001\n"}},
        {"wait 1.5", {}},
        {"key back", {"event_name=mission target_key=mission_close mission_id=500002 flags=completed\n"}},
    });
}

TEST_F(HotelAnalytics, HearsOfTheStarLevelThatIsReached) {
    Open(FIRST);
    // Levels count from 1 and the table from 0, so level 1 is its first entry.
    auto starsFor = [](int level) { return HotelCrossResources::GetStarDatas()[level - 1].starValue; };
    // Totals to reach, not amounts to add: one star short of level 1, then just enough for it,
    // then straight to level 3. The jump must report 3 alone and never mention 2.
    struct {
        int stars;
        std::vector<std::string> records;
    } rises[] = {{starsFor(1) - 1, {"!kw_star", "!hotel_stars"}},
                 {starsFor(1), {R"({"hotel_stars":1,"area_id":"Hotel_normal",)", Counted("kw_star", "starLevel", "1")}},
                 {starsFor(3), {R"({"hotel_stars":3,)", Counted("kw_star", "starLevel", "3"), "!" + Counted("kw_star", "starLevel", "2")}}};
    for (auto& [stars, records] : rises) {
        ExpectSent({});
        // UserAddStar adds, so the difference brings the player to exactly the total of this row.
        PropertyManager::UserAddStar(stars - PropertyManager::UserStar());
        ExpectSent(records);
    }
}

}  // namespace
}  // namespace hotel
