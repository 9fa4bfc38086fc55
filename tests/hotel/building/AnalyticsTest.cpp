#include "HotelOnScreen.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "standins/Phone.h"

namespace hotel {
namespace {

class HotelAnalytics : public HotelOnScreen {
protected:
    // Each of the records went out once since the last call, and in this order.
    void ExpectSent(std::initializer_list<std::string_view> records) {
        std::string log = Session::Get<standins::Phone>().Library().Log().substr(read);
        read += log.size();
        size_t previous = 0;
        for (std::string_view record : records) {
            size_t at = log.find(record);
            EXPECT_TRUE(at != log.npos && at >= previous && at == log.rfind(record)) << record << " in\n" << log;
            if (at != log.npos) previous = at;
        }
    }

    size_t read = 0;
};

TEST_F(HotelAnalytics, HearsOfAServiceItsCoinsAndWhatTheyBuy) {
    Open(FIRST, [] {
        Lodge(FIRST, NO_SEAT, EPIC_GUEST);
        Record(FIRST).GetFurnitureSaveData(FurnitureType::sofa, 0)->openDisplay = false;
    });
    PropertyManager::PropertySaveData().profit = 600;
    ExpectSent({});

    Ask(FIRST, EAT), Serve(FIRST);
    PassUntil([] { return Piles(FIRST, OP_Type::coin).size() == 5; });
    ExpectSent({
        R"({"key":"services","layer":"100001","target_id":"300006","target_sub_id":"xq_sw_hanbao","value_before":0,"value_after":0,)"
        R"("use_tools":null,"gain_tools":"coins:50,star:1"})",
        R"({"event_name":"services_finish","target_id":"xq_sw_hanbao","flags":"coins,star"})",
    });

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
        R"("use_tools":"coins:350","gain_tools":null})",
        R"({"type":2,"res_value":"coins:350","res_keep":"coins:300","key":"floor_unlock","key_sub":"100002","position":null})",
        R"({"event_name":"use","get_evt_key":"floor_unlock","item_list":"{\"coins\":0.35,)",
        R"({"event_name":"floor_unlock","target_id":"100002","flags":"coins"})",
    });

    LookAt(FIRST);
    Tap(*Frame(FIRST, FurnitureType::sofa).node);
    Play("until FurnitureOpenPanel");
    Pass(0.5);
    Play("tap FurnitureOpenPanel/okBtn");
    ExpectSent({
        R"({"key":"furniture_unlock","layer":"100001","target_id":"sofa",)",
        R"({"type":2,"res_value":"coins:70","res_keep":"coins:230","key":"furniture_unlock","key_sub":"sofa",)",
        R"({"event_name":"use","get_evt_key":"furniture_unlock","item_list":"{\"coins\":0.07,)",
        R"({"event_name":"furniture_unlock",)",
    });
}

}  // namespace
}  // namespace hotel
