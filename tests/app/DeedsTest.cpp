// Every deed with money or goods, closed at every moment: afterwards it is done or hasn't begun, and never half of it.
//
// In each frame of the six seconds after its touch, the save must say so, also when the phone's clock was set back just before. Some
// deeds go on when the game starts again; these are also killed on their way. SOAK=1 kills all of them at many moments, and closes them
// in order at a few.
#include <gtest/gtest.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "app/PlayScript.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "helpers/PlayLines.h"
#include "helpers/TestFolder.h"

namespace {

using nlohmann::json;

struct Deed {
    const char* name;
    const char* way;  // to it, from where the deed before it ended
    const char* touch;
    const char* changes;  // what must be different in the save, beside the purse
    bool goesOn = false;  // when the game starts again
};

// A game in which one deed follows the other.
struct Visit {
    const char* name;
    const char* opens;  // "load", or "case KEY"
    const char* save;
    const char* otherwise;  // members that it has instead
    const char* way;
    std::vector<Deed> deeds;
    friend void PrintTo(const Visit& visit, std::ostream* out) { *out << visit.name; }
};

constexpr const char* SERVE = "tap like optionPrefab/detailImg optionContent/detailImg";

const Visit VISITS[] = {
    {"YoungHotel",
     "load",
     "saves/hotel.json",
     "{}",
     "until MainPanel 20; wait 1; tap hotelTab; until RoomUnlock/unlockBtn 20; wait 2",
     {
         {"a room is built", "", "tap RoomUnlock/unlockBtn", "RoomSaveData2.1.CurRoomState", true},
         {"it is finished for diamonds", "", "tap RoomUnlock/diamondButton", "RoomSaveData2.1.CurRoomState"},
         {"a piece is bought", "tap any FurnitureHighLight; wait 0.7", "tap FurnitureOpenPanel/okBtn",
          "UnlockData.FurnitureIDS TaskSaveData.furnitureBuy"},
         {"a service is unlocked", "hotel service ServicesUnlockPanel xq_sw_pizza; wait 1", "tap ServicesUnlockPanel/okBtn",
          "UnlockData.ServiceIDS"},
         {"staff works for diamonds", "panel WaiterPanel; wait 1", "tap waiter310005/diamondBtn",
          "WaiterSaveData2.dataInfoPair.310005.adTimes"},
         {"staff works for an advert", "", "tap waiter310004/adButton", "WaiterSaveData2.dataInfoPair.310004.adTimes"},
         {"a piece is given", "key back; wait 1", "panel FurnitureGiftPanel", "UnlockData.FurnitureIDS"},
     }},
    {"Production",
     "load",
     "saves/hotel.json",
     "{}",
     "until MainPanel 20; wait 1; tap hotelTab; until RoomUnlock/unlockBtn 20; wait 2; "
     "hotel production; wait 1",
     {
         {"the production room is built", "", "tap Room_PLANT/unlockBtn", "RoomSaveData2.2.CurRoomState"},
         {"a machine is bought",
          "clock +31s; until Room_PLANT/VisitorContent/PlantNPCAvatar; wait 2; "
          "tap Room_PLANT/front1/taskBtn; wait 1",
          "tap FurnitureOpenPanel/okBtn", "UnlockData.FurnitureIDS HotelPlantSaveData.unlockPlantTypes"},
         {"it is given an order", "tap Room_PLANT/front1/taskBtn; wait 1; tap HotelPlantPanel/xq_sw_shui; wait 1",
          "tap PlantOperatePanel/okBtn", "HotelPlantSaveData.operateDataPairs.water.queue"},
         {"its work is hurried", "tap HotelPlantPanel/closeBtn; wait 1; tap PlantNPCAvatar/adBtn; wait 1", "tap PlantADPanel/adBtn",
          "HotelPlantSaveData.operateDataPairs.water.queue"},
         {"its goods are collected", "", "tap any Room_PLANT/serviceBubbleCon/CoinOption",
          "HotelPlantSaveData.operateDataPairs.water.count"},
     }},
    {"FullHotel",
     "load",
     "saves/hotel_full.json",
     "{}",
     "until MainPanel 20; wait 1; tap hotelTab; wait 3",
     {
         {"the car is unloaded", "panel ServicePurchasePanel; wait 0.7", "tap rvOkBtn",
          "ServicePurchaseSaveData.serviceCacheCountPair AllServiceSaveData.serviceCountPair.xq_sw_hanbao"},
         {"staff is hired for good", "key back; wait 1; tap waiterBtn; wait 0.7; tap giftTab; wait 0.5", "tap any buyBtn",
          "WaiterSaveData2.owned"},
         {"a piece is shown for an advert",
          "key back; wait 0.5; key back; wait 0.5; key back; wait 1; tap MainPanel/displayBtn; wait 0.7; "
          "tap any FurnitureHighLight; wait 1",
          "tap ft_bj_matong/adButton", "UnlockData.FurnitureIDS"},
         {"a suit is bought", "tap suitTab; wait 0.5", "tap inapp_fur_xy/diamondBtn", "UnlockData.FurnitureIDS"},
     }},
    {"VariantB",
     "load",
     "saves/hotel_full.json",
     "{}",
     "group Resource_20230515 B; until MainPanel 20; wait 1; tap hotelTab; wait 3",
     {
         {"an event's gift is bought", "tap EventDetail/button; wait 2; tap any EventAvatar; wait 0.7",
          "tap NewHotelEventPanel/diamondButton", "HotelEventSaveData.status TaskSaveData.collectCoin"},
         {"a piece is shown for coins", "tap MainPanel/displayBtn; wait 0.7; tap any FurnitureHighLight; wait 1",
          "tap ft_bj_matong/coinBtn", "UnlockData.FurnitureIDS"},
     }},
    {"Earnings",
     "load",
     "saves/hotel.json",
     "{}",
     "until MainPanel 20; wait 1; tap hotelTab; until RoomUnlock/unlockBtn 20; clock +5m; wait 12; "
     "restart; clock +1h; until NewOfflinePanel/okBtn 20; wait 1",
     {
         {"earnings are taken", "", "tap NewOfflinePanel/okBtn", "TaskSaveData.collectCoin"},
         {"earnings are doubled by an advert", "restart; clock +1h; until NewOfflinePanel/okBtn 20; wait 1", "tap NewOfflinePanel/adButton",
          "TaskSaveData.collectCoin"},
         {"earnings are doubled for diamonds", "restart; clock +1h; until NewOfflinePanel/okBtn 20; wait 1",
          "tap NewOfflinePanel/diamondButton", "TaskSaveData.collectCoin"},
     }},
    {"Task",
     "load",
     "saves/hotel.json",
     R"({"TaskSaveData": {"curTaskID": 500001, "serviceFinish": 2, "serviceFinishTemp": 2}})",
     "until MainPanel 20; wait 1; tap hotelTab; wait 3; tap MainPanel/taskBtn; wait 0.7",
     {
         {"a task is rewarded", "", "tap TaskPurePanel/okBtn", "TaskSaveData.rewardIDs"},
     }},
    {"Guests",
     "load",
     "saves/everything.json",
     R"({"HotelThemeSaveData": {"CurHotelTheme": 0}, "SignInData": {"LastSignIn": 1768305600000}})",
     "clock 2026-01-13 22:21:30; until NewOfflinePanel 20; wait 1; key back; wait 2",
     {
         {"coins and stars are gathered", "drag 700 1300 700 800 0.8; wait 0.5", "tap any CoinOption/cellRect",
          "ProfitSaveData.roomsProfit.2"},
         {"a page of a diary is found", "", "tap any DiaryBubbleOption",
          "RoomSaveData2.2.diaryBubblePairs VisitorDiarySaveData.300024.unlockDiaryCache"},
         {"a guest of the gym is served", "key back; wait 1; tap any optionPrefab; wait 1", SERVE,
          "ProfitSaveData.roomsProfit.7 AllServiceSaveData.serviceCountPair.xq_js_maojin "
          "TaskSaveData.serviceFinish VisitorDiarySaveData.300024.likingValue",
          true},
     }},
    {"HauntedGuests",
     "load",
     "saves/everything.json",
     R"({"HotelThemeSaveData": {"CurHotelTheme": 1}, "SignInData": {"LastSignIn": 1768132800000}})",
     "clock 2026-01-11 23:03:12; until HotelPanel 20; wait 5",
     {
         {"a haunted guest is served", "tap any optionPrefab; wait 1", SERVE,
          "ProfitSaveData.roomsProfit AllServiceSaveData.serviceCountPair TaskSaveData.serviceFinish", true},
     }},
    {"SeaGuests",
     "load",
     "saves/everything.json",
     R"({"SignInData": {"LastSignIn": 1768305600000}})",
     "clock 2026-01-13 22:21:30; until HotelPanel 20; wait 4",
     {
         {"a guest of a cabin is served", "tap any optionPrefab; wait 1", SERVE,
          "ProfitSaveData.roomsProfit.18 AllServiceSaveData.serviceCountPair "
          "TaskSaveData.serviceFinish VisitorDiarySaveData.300006.likingValue",
          true},
     }},
    {"OlderVersion",
     "load",
     "tour/old_version.json",
     "{}",
     "until CompensatePanel 30; wait 1",
     {
         {"an update makes up for what it took", "", "tap CompensatePanel/okBtn", "RoomsOwed"},
     }},
    {"Garden",
     "load",
     "tour/gardener.json",
     R"({"PropertySaveData": {"profit": {"TempValue": 50, "Unit": 1}}})",
     "wait 6; enter garden; until goFpGameBtn; wait 0.5",
     {
         {"energy is refilled by an advert", "tap GardenMainPanel/apBtn; wait 0.5", "tap GardenAPGuidePanel/adButton", "GardenData.Ap"},
         {"something is built", "tap spring_table/lockBtn; wait 1", "tap buildingBtn",
          "GardenData.UnLockArchitectureData.spring_table GardenData.cloverNum "
          "GardenFlowerRoomData.fruitData"},
         {"its clover is rewarded", "key back; wait 1; tap cloverBtn; wait 0.5", "tap cloverShopGroup/0", "GardenData.DiamondStatusData.1"},
         {"a card is turned", "key back; wait 1; tap goFpGameBtn; wait 1.5", "tap any zhezhao",
          "GardenData.Ap GardenFPgameSaveData.positionData"},
     }},
    {"Bomb",
     "load",
     "saves/everything.json",
     R"({"SignInData": {"LastSignIn": 1768305600000}})",
     "clock 2026-01-13 22:21:30; wait 6; enter garden; until goFpGameBtn; wait 1; tap goFpGameBtn; "
     "wait 1.5",
     {
         {"a bomb is used", "", "tap any gameBgGroup/icon", "GardenFPgameSaveData.positionData", true},
     }},
    {"Plots",
     "load",
     "garden/flowers.json",
     "{}",
     "wait 6; enter garden; until goFlowerRoomBtn; wait 0.5; tap goFlowerRoomBtn; wait 0.2; "
     "tap gameBgGroup/0; wait 0.3",
     {
         {"a seed is sown", "", "tap backGroup/FengLing", "GardenFPgameSaveData.backData.FengLing GardenFlowerRoomData.flowerData.0"},
         {"a plant is fed", "", "tap gameBgGroup/0", "GardenFPgameSaveData.backData.HuaFei_Lv1 GardenFlowerRoomData.flowerData.0"},
         {"a flower is cut", "tap gameBgGroup/0; wait 3; tap gameBgGroup/0; wait 3", "tap gameBgGroup/0",
          "GardenFlowerRoomData.fruitData.FengLing GardenFlowerRoomData.landData.0"},
         {"a plot is bought", "tap gameBgGroup/10; wait 0.5", "tap zsLockBtn", "GardenFlowerRoomData.landData.3"},
         {"a plot is opened by an advert", "tap gameBgGroup/10; wait 0.5", "tap landLockPanel/adButton", "GardenFlowerRoomData.landData.4"},
     }},
    {"Orders",
     "load",
     "garden/orders.json",
     "{}",
     "wait 6; enter garden; until goFlowerRoomBtn; garden orders; tap goFlowerRoomBtn; wait 0.1; "
     "tap orderBtn; wait 0.5",
     {
         {"an order is sent", "tap orderGroup/0; wait 0.5", "tap outBtn",
          "GardenFlowerRoomData.fruitData.FengLing GardenFlowerRoomOrderData.orderStatus.0", true},
         {"it is paid", "key back; wait 0.3; clock +5m; wait 0.1; tap orderGroup/0; wait 0.5", "tap lingquBtn",
          "GardenFlowerRoomOrderData.orderStatus.0 GardenFlowerRoomOrderData.successOrderNum"},
         {"an order comes back by an advert", "tap orderGroup/1; wait 0.5; tap outBtn; wait 1", "tap adBtn",
          "GardenFlowerRoomOrderData.orderStatus.1"},
         {"an order is turned down", "key back; wait 0.5; tap orderGroup/2; wait 0.5; tap deleteBtn", "tap yesBtn",
          "GardenFlowerRoomOrderData.orderStatus.2"},
         {"the next one comes by an advert", "", "tap orderGroup/2/Ad_update", "GardenFlowerRoomOrderData.orderStatus.2"},
     }},
    {"DailyGift",
     "load",
     "hub/gift_due.json",
     "{}",
     "until SignInPanel 20; wait 1",
     {
         {"a daily gift is taken", "", "tap SignInPanel/obtain", "SignInData.SignInCount"},
         {"a daily gift is doubled", "clock +24h; restart; until SignInPanel 20; wait 1", "tap SignInPanel/ad", "SignInData.SignInCount"},
     }},
    {"ThirdDay",
     "load",
     "store/third_day.json",
     "{}",
     "until SignInPanel 20; wait 1",
     {
         {"the third gift is taken", "", "tap SignInPanel/obtain", "SignInData.SignInCount UnlockData.FurnitureIDS"},
         {"a suit is bought in the store",
          "key back; wait 0.5; key back; wait 1; tap MainPanel/casesTab; wait 1; tap newStoreBtn; "
          "wait 0.5; tap itemsTab; wait 0.5; drag 540 500 540 900; wait 2",
          "tap inapp_fur_xk/priceText", "UnlockData.FurnitureIDS"},
         {"hints are bought for diamonds", "key back; key back; wait 0.5; panel PureStorePanel 3; wait 0.5", "tap inapp_hint_5/priceText",
          ""},
         {"coins are bought for diamonds", "key back; key back; wait 0.5; panel PureStorePanel 5; wait 0.5", "tap inapp_coin_1/priceText",
          ""},
     }},
    {"SeventhDay",
     "load",
     "store/seventh_day.json",
     "{}",
     "until SignInPanel 20; wait 1",
     {
         {"the seventh gift is taken", "", "tap SignInPanel/obtain", "SignInData.SignInCount CloakSaveDataPath.ownSkinsDic.suit"},
     }},
    {"Store",
     "load",
     "store/pass.json",
     "{}",
     "until LevelPanel/case_021 20; wait 1",
     {
         {"a bag is bought", "tap newStoreBtn; wait 1; tap inapp_bag_decode/buyBtn; until ShopCard/okBtn; wait 0.5", "tap ShopCard/okBtn",
          "StoreSaveData.bag_decode"},
         {"diamonds are bought", "key back; wait 0.5; tap diamondsTab; wait 0.5; tap inapp_diamond_2/priceText; until ShopCard; wait 0.4",
          "tap ShopCard/okBtn", "StoreSaveData.buyDiamonds"},
         {"an advert pays diamonds", "key back; wait 0.5", "tap list/2/adButton", ""},
         {"an advert pays energy", "key back; key back; wait 0.5; panel APGuidePanel; wait 0.5", "tap APGuidePanel/adButton", ""},
         {"a fault is made up for", "key back; key back; wait 0.5; panel CommonCompensatePanel 25; wait 0.5", "key back",
          "StoreSaveData.compensatePass"},
         {"the pass pays what is due", "panel PassPanel; wait 0.5", "tap btnCon/getBtn", "PassSaveData.mGot"},
         {"its paid track is bought",
          "key back; wait 0.5; tap PassPanel/buyBtn; wait 0.5; tap PassSalePanel/buyBtn; "
          "until ShopCard/okBtn; wait 0.4",
          "tap ShopCard/okBtn", "StoreSaveData.pass_Terror PassSaveData.exp"},
     }},
    {"Clothes",
     "load",
     "dressup/shopper.json",
     R"({"PropertySaveData": {"diamond": 1000}})",
     "until LevelPanel; wait 1; dressing room; until toufa_001; wait 0.5",
     {
         {"clothes are bought", "tap toufa_008; tap CloakRoomPanel/buyBtn; wait 1", "tap CloakRoomBuyPanel/buyBtn",
          "CloakSaveDataPath.ownSkinsDic.toufa"},
         {"lost clothes are made up for", "tap CloakBuySucessPanel/wearBtn; wait 1; panel SkinCompensatePanel 25; wait 0.5",
          "tap SkinCompensatePanel/okBtn", ""},
         {"a face is bought",
          "key back; wait 1; tap cloakModeBtn; wait 0.5; tap biaoqing_004; wait 0.5; tap faceBuyBtn; "
          "wait 0.5",
          "tap saveBtn", "CloakSaveDataPath.curSkinDic.biaoqing"},
     }},
    {"Journey",
     "load",
     "saves/traveller.json",
     "{}",
     "online off; until MainPanel/travelTab 30; wait 1; tap MainPanel/travelTab; until HousePanel; "
     "wait 1",
     {
         {"a journey begins", "", "tap goBtn", "TravelCacheSaveData.state TravelCacheSaveData.curTravel"},
         {"an advert ends it", "wait 3", "tap adButton", "TravelCacheSaveData.state TravelCacheSaveData.curTravel AllPhotoSaveData", true},
         {"its photo is hung", "tap OkBtn; wait 2; tap room_Boy/frame1; wait 1", "tap PhotoSelectPanel/scrollRectCells/0",
          "HomeInfoSaveData.photoWall"},
         {"its photo is thrown away", "key back; wait 1; tap photoBtn; wait 0.5; tap PhotoPanel/deleBtn; tap deleSelectBtn",
          "tap deleConfirmBtn", "HomeInfoSaveData.photoWall AllPhotoSaveData"},
     }},
    {"NextCase",
     "load",
     "hub/first_solved.json",
     "{}",
     "until LevelPanel/case_021 20; wait 1",
     {
         {"a case is begun", "", "tap chapter_00/optionContent/1", "LevelSaveData.levelDatas.1.status"},
         {"a hint is used", "wait 3; key back; wait 1", "tap tipBtn", "LevelSaveData.levelDatas.1.unlockTips"},
     }},
    {"Won",
     "case test",
     "cases/box.json",
     "{}",
     "until TargetDetailPanel; key back; wait 1; tap skipBtn; tap adButton; wait 1",
     {
         {"a case is won", "", "tap adButton", "LevelSaveData.rewardLvs LevelSaveData.levelDatas.0.status", true},
         {"its treasure is taken", "", "tap BoxRewardPanel/body/btnCon/closeBtn", "LevelSaveData.boxRewardIds"},
         {"its coins are doubled", "key back; wait 1", "tap WinPanel/adButton", ""},
     }},
    {"TreasureAndMore",
     "case test",
     "cases/box.json",
     "{}",
     "until TargetDetailPanel; key back; wait 1; tap skipBtn; tap adButton; wait 1; tap adButton; "
     "until BoxRewardPanel; wait 2",
     {
         {"a treasure is doubled", "", "tap BoxRewardPanel/adButton", "LevelSaveData.boxRewardIds"},
     }},
    {"Chat",
     "case fortune",
     "cases/chat.json",
     "{}",
     "until Dialog_2; wait 1.5; tap reply1; until Dialog_9; wait 1.5; tap reply2; until Dialog_13; "
     "wait 1.5; tap reply2; until Dialog_20; wait 1.5; tap reply1; until Dialog_41 20; wait 1.5",
     {
         {"a chat is won", "", "tap reply1", "LevelSaveData.rewardLvs LevelSaveData.levelDatas.25.status"},
     }},
    {"PiggyBank",
     "case 007",
     "cases/bank.json",
     "{}",
     "until TargetDetailPanel; key back; wait 1; tap lobby/face; until cowbell; wait 0.5",
     {
         {"the piggy bank gets a diamond", "", "tap cowbell", "LevelSundrySaveData.firstPayCount LevelSaveData.levelDatas.4.depositTags"},
         {"it is emptied", "tap DecodePanel/FirstPayBtn; wait 0.5; tap FirstGuidePanel/okBtn; wait 0.5", "tap FirstConfirmPanel/okBtn",
          "LevelSundrySaveData.firstFlag"},
     }},
    {"Questions",
     "case testmurder",
     "cases/questions.json",
     "{}",
     "wait 4; tap clueSortBtn; wait 1; tap analysisBtn; wait 0.6",
     {
         {"a hint about clues is used", "", "tap topConRect/hints", "LevelSaveData.levelDatas.0.unlockTips"},
         {"a question is answered", "drag clueGrid/c_knife slotRow/slotPrefab; wait 0.3", "tap okBtn",
          "LevelProcessData_testmurder.clueQCompleteList"},
     }},
    {"Accusation",
     "case testmurder",
     "cases/accusation.json",
     "{}",
     "until InterrogatePanel; wait 1",
     {
         {"an advert pays a hint", "", "tap InterrogatePanel/adButton", ""},
         {"somebody innocent is accused", "key back; wait 0.5; tap personLine/lady; wait 0.3", "tap okBtn",
          "LevelSaveData.levelDatas.0.status"},
         {"an advert ends the wait", "", "tap LosePanel/body/adButton", "LevelSaveData.levelDatas.0.status"},
         {"the murder is solved", "tap personLine/cook; wait 0.3", "tap okBtn", "LevelSaveData.rewardLvs"},
     }},
    {"Clock",
     "case testmurder",
     "cases/clock.json",
     "{}",
     "until TimeBubblePanel 30; wait 0.5; tap btnRect; wait 0.5",
     {
         {"an advert stops the clock", "", "tap adButton", "LevelSaveData.levelDatas.0.timeFree"},
     }},
    {"Diary",
     "load",
     "tour/diarist.json",
     R"({"PropertySaveData": {"diamond": 100}})",
     "group Resource_20230515 B; until MainPanel 20; wait 1; tap hotelTab; wait 1",
     {
         {"a service is bought", "tap MainPanel/serviceBtn; wait 0.7; tap optionContent/0; wait 0.7", "tap ServiceItemPanel/okBtn",
          "AllServiceSaveData.serviceCountPair.xq_sw_hanbao"},
         {"a full diary is rewarded",
          "key back; wait 0.5; tap handbookTab; wait 1; tap 300003; wait 1.5; key back; "
          "until DiaryBookPanel; wait 2",
          "tap diaBtn", "VisitorDiarySaveData.300003.diaryAward"},
     }},
    {"Handbook",
     "load",
     "saves/everything.json",
     R"({"VisitorDiarySaveData": {"300001": {"unlockDiaryCache": ["Diary_300001_1", "Diary_300001_2"]}},
           "SignInData": {"LastSignIn": 1768305600000}})",
     "group Resource_20230515 B; clock 2026-01-13 22:21:30; until HotelPanel 20; wait 4; "
     "tap handbookTab; wait 1; tap 300001; wait 1",
     {
         {"a new guest is rewarded", "", "tap guestDetail/diamondBtn", "IllustratedSaveData.visitorReward"},
         {"a full page is rewarded", "tap titleCon/1; wait 1", "tap diamondBtn_page", "VisitorDiarySaveData.300001.awardDiary_page"},
         {"a new piece is rewarded", "tap IllustratedPanel/fBtn; wait 1; tap AllLayout/1/0; wait 1", "tap furnitureDetail/diamondBtn",
          "UnlockData.FurnitureAwardIDS"},
     }},
    {"EarningsInParts",
     "load",
     "saves/hotel_full.json",
     "{}",
     "group Resource_20230515 B; until MainPanel 20; wait 1; tap hotelTab; wait 3; clock +5m; "
     "wait 12; restart; clock +1h; until NewOfflinePanel/resAdBtn 20; wait 1",
     {
         {"a part of a day is bought", "", "tap NewOfflinePanel/resApBtn", "HotelStoreSaveData.apTimes_Offline TaskSaveData.collectCoin"},
     }},
    {"Skipped",
     "case test",
     "cases/box.json",
     R"({"PropertySaveData": {"tips": 30}})",
     "until TargetDetailPanel; key back; wait 1; tap skipBtn; wait 0.5",
     {
         {"a case is skipped for hints", "", "tap SkipPanel/body/okBtn", "LevelSaveData.rewardLvs"},
     }},
};

using Values = std::map<std::string, std::string>;

// The purse, and what else a deed changes.
class Books {
public:
    explicit Books(const std::string& changes) {
        for (const char* currency : {"profit", "ap", "tips", "star", "diamond"})
            paths_.push_back(std::string("PropertySaveData.") + currency);
        std::istringstream words(changes);
        paths_.insert(paths_.end(), std::istream_iterator<std::string>(words), {});
    }

    // As a game would find them that was killed now.
    Values Read() {
        Values values;
        for (const std::string& path : paths_) {
            size_t record = std::min(path.find('.'), path.size());
            std::string members = path.substr(record);
            std::ranges::replace(members, '.', '/');
            const json& all = Record(path.substr(0, record));
            json::json_pointer at(members);
            values[path] = all.contains(at) ? all[at].dump() : "nothing";
        }
        return values;
    }

private:
    const json& Record(const std::string& key) {
        auto& [known, record] = records_[key];
        Store& store = Session::Get<Store>();
        std::string text = store.GetText(key).value_or(std::to_string(store.GetInt(key)));
        if (known != text) record = json::parse(known = text);
        return record;
    }

    std::vector<std::string> paths_;
    std::map<std::string, std::pair<std::string, json>> records_;
};

class Deeds : public testing::TestWithParam<Visit> {
protected:
    struct Moment {
        std::string save;
        DateTime date;
    };
    struct Outcome {
        const Deed& deed;
        Values before, after;
        std::vector<Moment> moments;
    };

    void Play(const std::string& lines) { PlayLines(script, lines, ';'); }
    void Open(const std::string& save) { Play(fmt::format("{} {}", visit.opens, save)); }
    void Start() {
        json save = json::parse(std::ifstream("tests/play/" + std::string(visit.save)));
        save.merge_patch(json::parse(visit.otherwise));
        Play("clock 2026-01-01 12:00:00; no offer; advert watched");
        Open(folder.Write("start.json", save.dump()));
        Play(visit.way);
    }

    static void ExpectWhole(const Outcome& outcome, const Values& values, const std::string& when) {
        if (values == outcome.before || values == outcome.after) return;
        std::string found;
        for (auto& [path, value] : values)
            found +=
                fmt::format("\n  {}: {}\n    before: {}\n    after:  {}", path, value, outcome.before.at(path), outcome.after.at(path));
        ADD_FAILURE() << outcome.deed.name << ", " << when << found;
    }

    Outcome DoUndisturbed(const Deed& deed) {
        Play(deed.way);
        Play(setBack);
        Books books(deed.changes);
        Outcome outcome{deed, books.Read()};
        std::vector<Values> frames;
        Object watching;
        Session::Current().Each(Phase::Free, {&watching, [&] { frames.push_back(books.Read()); }});
        Play(deed.touch);
        double passed = 0;
        for (double moment :
             soaks ? std::vector{0.02, 0.2, 0.4, 0.6, 0.8, 1.0, 1.3, 1.6, 2.0, 3.0, 4.0} : std::vector<double>(deed.goesOn, 0.6)) {
            std::string name = fmt::format("{}-{}.json", outcomes.size(), moment);
            Play(fmt::format("wait {}; keep {}", moment - std::exchange(passed, moment), name));
            outcome.moments.push_back({folder / name, Session::Get<Clock>().Now()});
        }
        Play(fmt::format("wait {}", 6 - passed));
        outcome.after = frames.back();
        EXPECT_NE(outcome.after, outcome.before) << deed.name;
        for (auto& [path, value] : outcome.after)
            if (!path.starts_with("PropertySaveData")) EXPECT_NE(value, outcome.before[path]) << deed.name << ", " << path;
        for (size_t frame = 0; frame < frames.size() && !HasFailure(); ++frame)
            ExpectWhole(outcome, frames[frame], fmt::format("in frame {}", frame));
        return outcome;
    }

    void KillAt(const Moment& moment, const Outcome& outcome) {
        Play("kill; clock " + moment.date.ToText());
        Open(moment.save);
        Play("wait 8");
        ExpectWhole(outcome, Books(outcome.deed.changes).Read(), "killed at " + moment.date.ToText());
    }

    void CloseAfter(double seconds, const char* how, const Outcome& outcome) {
        Start();
        for (const Deed& deed : visit.deeds) {
            Play(deed.way);
            Play(deed.touch);
            if (&deed == &outcome.deed) break;
            Play("wait 6");
        }
        Play(fmt::format("wait {}; {}; wait 8", seconds, how));
        ExpectWhole(outcome, Books(outcome.deed.changes).Read(), fmt::format("{} after {} seconds", how, seconds));
    }

    const Visit& visit = GetParam();
    const bool soaks = std::getenv("SOAK");
    TestFolder folder;
    PlayScript script{"tests/play/deeds.play", "build/content", folder.path};
    std::vector<Outcome> outcomes;
    std::string setBack;  // between the way and the touch
};

TEST_P(Deeds, AreDoneOrNotBegun) {
    Start();
    for (const Deed& deed : visit.deeds) outcomes.push_back(DoUndisturbed(deed));
    for (const Outcome& outcome : outcomes) {
        for (const Moment& moment : outcome.moments) KillAt(moment, outcome);
        if (soaks || outcome.deed.goesOn) CloseAfter(0, "kill", outcome);
        for (double seconds : soaks ? std::vector{0.05, 0.5, 2.0} : std::vector<double>()) CloseAfter(seconds, "restart", outcome);
    }
    Play("expect errors 0");
}

TEST_P(Deeds, AreDoneAlsoWhenTheClockWasSetBack) {
    setBack = "clock -5h; wait 1.1";  // what shows a time looks at it once a second
    Start();
    for (const Deed& deed : visit.deeds) DoUndisturbed(deed);
    Play("expect errors 0");
}

INSTANTIATE_TEST_SUITE_P(AtEveryMoment, Deeds, testing::ValuesIn(VISITS), [](auto& visit) { return std::string(visit.param.name); });

}  // namespace
