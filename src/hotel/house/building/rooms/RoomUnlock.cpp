/*
 * Covers a room until it opens: first with an offer to buy it, then with the running build and two
 * ways to hurry it, diamonds or an advert. InitDisplay binds the view to a record and must come
 * before all else, and ChangeState picks the half that fits the record's state. OnUpdate unlocks
 * the offer when the star level is reached and reprices the skip each second where the price
 * follows the time left. Both ways of skipping at once end in FinishBuild, which passes the record
 * on to the controller. Views are reused, so state from the last room has to be reset.
 */
#include "hotel/house/building/rooms/RoomUnlock.h"

#include "doors/HotelPanel.h"
#include "doors/Offers.h"
#include "engine/base/Clock.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/HotelTutorialManager.h"
#include "hotel/economy/PayDiamonds.h"
#include "hotel/economy/Refusal.h"
#include "hotel/house/building/effects/RoomActionEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/records/RoomNames.h"
#include "hotel/records/RoomSaveData.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"
#include "store/widgets/ADButton.h"
#include "store/widgets/DiamondButton.h"

namespace hotel {

namespace {
constexpr float REPRICE_SECONDS = 1;
constexpr const char *SKIP_TEXT = "Case_button_adskip", *AD_LOADING_TEXT = "Case_text_adloading";
constexpr const char *SKIP_KEY = "ad_hotel_skip", *PURCHASE_KEY = "floor_unlock";

// "Unlock", from "Unlock {0}". Where the name stands first, "{0} freischalten", a blank and a small letter are left.
std::string UnlockLabel() {
    std::string label = I18n::GetFormattedText("Hotel_text_serviceBuy", {""});
    label.erase(0, label.find_first_not_of(' '));
    // Turns "freischalten" into "Freischalten". Only a to z are raised; a first letter outside
    // ASCII stays as it is.
    if (!label.empty() && label[0] >= 'a' && label[0] <= 'z') label[0] += 'A' - 'a';
    return label;
}

// Holds the record by its own pointer, since the view may be given back and bound to another room
// during this call.
void FinishBuild(std::shared_ptr<RoomSaveData> room) {
    TheInput().WindowsChange();
    room->CurRoomState = RoomState::free;
    HotelLogicManager::I().ChangeRoomState(room);
}
}  // namespace

COMPONENT(RoomUnlock)

const RoomData& RoomUnlock::Data() const { return *HotelCrossResources::GetRoomData(curRSD->ID); }

RewardedAdvert RoomUnlock::Advert() const {
    return {"楼层解锁加速", SKIP_KEY, "adjust_ad_hotel_skip", std::to_string(curRSD->ID), "ui_show"};
}

void RoomUnlock::InitDisplay(int index, float unlockHeight, std::shared_ptr<RoomSaveData> data) {
    roomIndex = index;
    curRSD = std::move(data);

    // The view comes from a pool, and a guide may have had its way with it.
    freeOfCharge = false;
    // A reused view still has its old handler; with a second one added, a single tap would buy
    // twice.
    unlockBtn->onClick.Clear();
    unlockBtn->onClick.Add({this, &RoomUnlock::UnlockBtnClick});
    rvAdLogoObj->SetActive(true);
    rvAdTextRect->SetAnchoredPosition(rvAdTextHome);

    node->SetScale(1);
    node->Stretch();
    node->SetActive(true);
    unlockCon->SetHeight(unlockHeight);
}

void RoomUnlock::ChangeState() {
    bool building = curRSD->CurRoomState == RoomState::action;
    unlockCon->SetActive(!building);
    timmerCon->SetActive(building);
    if (building) ShowBuilding();
    else logoImg->SetPicture(logoSprites.at(static_cast<size_t>(curRSD->RoomType)));
    OnRefreshText();
}

void RoomUnlock::ShowBuilding() {
    Advert().Offered();
    // ChangeState may run several times during a build, and the effect must not be stacked. OnHide
    // lets go of it.
    if (!roomActionEffect) {
        roomActionEffect = HotelDisplayManager::I().PopRoomActionEffect();
        roomActionEffect->node->SetParent(node);
        roomActionEffect->node->SetAsFirst();
        roomActionEffect->Init();
    }
    if (ABTestManager::Hotel_RES()) return PriceSkip();
    skipCost = HotelCommon::HotelRV_DiamondCost;
    diamondButton->Init(skipCost, SKIP_TEXT, {this, &RoomUnlock::DiamondBtnClick}, true);
    rvAdBtn->Init(SKIP_TEXT, AD_LOADING_TEXT, {this, &RoomUnlock::TimeAdBtnClick}, true);
}

void RoomUnlock::OnRefreshText() {
    if (curRSD->CurRoomState == RoomState::action) {
        timmerGuideText->SetText(I18n::GetText("Case_text_waiting"));
        diamondButton->OnRefreshText();
        rvAdBtn->OnRefreshText();
        // Makes PriceSkip pass its check for changes, and the full timer makes it run in the next
        // update. A reused view whose price happens to match the last one gets its buttons set
        // this way.
        refreshADFlag = true;
        timmer = REPRICE_SECONDS;
        return;
    }
    const RoomData& room = Data();
    coinText->SetText(BigNum(room.unlockCoinCost).ToString());
    unlockBtnText->SetText(UnlockLabel());
    unlockTitleText->SetText(I18n::GetText(TitleKey(room.roomType)));
    unlockGuideText->SetText(I18n::GetFormattedText("Hotel_text_levelreach", {room.unlockLevelLimit}));
    isLocked = PropertyManager::UserStarLv() < room.unlockLevelLimit;
    unlockGuideText->node->SetActive(isLocked);
    lockObj->SetActive(isLocked);
    // The flag serves as index: picture 0 for a room that can be bought, 1 for one that is locked.
    unlockBtnImg->SetPicture(unlockBtnSprites.at(isLocked));
    starText->SetText("<sprite=0>+" + std::to_string(room.starReward));
}

void RoomUnlock::OnUpdate() {
    // Stars may be earned while this is on show. The refresh clears isLocked, so this doesn't
    // repeat each frame.
    if (isLocked && curRSD->CurRoomState == RoomState::lock && PropertyManager::UserStarLv() >= Data().unlockLevelLimit) OnRefreshText();
    // Repricing would put the paid buttons back over the free one that a guide has set up.
    if (!ABTestManager::Hotel_RES() || freeOfCharge || curRSD->CurRoomState != RoomState::action) return;
    timmer += Session::Get<Clock>().Delta();
    if (timmer >= REPRICE_SECONDS) PriceSkip();
}

void RoomUnlock::OnHide() {
    if (roomActionEffect) std::exchange(roomActionEffect, {})->Hide();
}

ButtonPro* RoomUnlock::GetTutSkipBtn() {
    freeOfCharge = true;
    // Both texts are the same, so the button reads as a skip whether or not an advert is loaded.
    rvAdBtn->Init(SKIP_TEXT, SKIP_TEXT, {this, [this] { FinishBuild(curRSD); }}, true);
    rvAdLogoObj->SetActive(false);
    rvAdTextRect->SetLocalPosition({});
    rvAdBtn->TutActive();
    return rvAdBtn->node->Get<ButtonPro>();
}

// ---- buying the room ----

void RoomUnlock::UnlockBtnClick() {
    UIPanelManager& panels = UIPanelManager::I();
    const RoomData& room = Data();
    // Both refusals come before anything is taken, with the star level checked first.
    if (PropertyManager::UserStarLv() < room.unlockLevelLimit) return panels.ShowTips(I18n::GetText("Hotel_text_starattention"));
    if (PropertyManager::UserGetProfit() < BigNum(room.unlockCoinCost)) return OfferCoins();

    TheInput().WindowsChange();  // the next floor's button may glide to this place
    // Kept from before the stars are added, for the report. A roomIndex of 2 gives floor 3.
    int levelBefore = PropertyManager::UserStarLv(), floor = roomIndex + 1;
    PropertyManager::UserAddStar(room.starReward);
    PropertyManager::UserReduceProfit(room.unlockCoinCost);
    // A room that takes no time to build gives this view back, and the next floor may take it at once.
    int index = roomIndex;
    panels.Notification(Hotel_unlockRoom, room.ID, curRSD);
    ModuleManager::I().Notification(MSG_Main_floorBought, floor);

    // FirstTime is asked last, so it is only reached on a floor where the waiter can be
    // introduced.
    if (floor >= TutorialManager::WAITER_ROOM_INDEX && room.roomType != RoomType::plant &&
        TutorialManager::FirstTime(&TutorialData::hotel_waiter)) {
        TutorialManager::Now().WaiterTutorial = true;
        panels.Notification(Hotel_Tutorial_Waiter);
    } else {
        HotelTutorialManager::CheckThemeSwitchBtn();
    }
    ReportPurchase(room, index, levelBefore);
}

void RoomUnlock::ReportPurchase(const RoomData& room, int index, int levelBefore) {
    BigNum price = room.unlockCoinCost;
    std::string id = std::to_string(room.ID), paid = "coins:" + price.ToString();
    SDKManager::OnEvent_UMeng_Property({.item = "Room_unlock", .num = 1, .price = price.ToDouble()});
    SDKManager::OnEvent_Depth_FloorData(
        {.key = PURCHASE_KEY, .layer = id, .value_before = levelBefore, .value_after = PropertyManager::UserStarLv(), .use_tools = paid});
    // Runs after the payment, so this is what the player has left.
    SDKManager::OnEvent_Depth_ProfitDataReduce(paid, "coins:" + PropertyManager::UserGetProfit().ToString(), PURCHASE_KEY, id);
    SDKManager::OnEventQv_ProfitData("use", PURCHASE_KEY, {.coins = price.ToKilo()});
    SDKManager::OnEvent_Qv_FloorData(PURCHASE_KEY, id, "coins");

    // With 8 rooms, index 7 completes the hotel. Index 0 and 3 never count, however short the list
    // is.
    bool completesHotel = index != 0 && index != 3 && index + 1 >= std::ssize(HotelCrossResources::GetRoomDatas(true));
    HotelTheme theme = HotelManagers::I().HotelTheme();
    if (completesHotel && theme == HotelTheme::terror) SDKManager::OnEvent_Adjust(Settings::Get("adjust_hotel_terror_complete"), false);
    if (completesHotel && theme == HotelTheme::sea) SDKManager::OnEvent_Adjust(Settings::Get("adjust_hotel_sea_complete"), false);
}

// ---- hurrying ----

// A diamond for each minute that is left, and never fewer than the plain price.
void RoomUnlock::PriceSkip() {
    timmer = 0;
    TimeSpan left = curRSD->BuildTimeLeft();
    // The cast drops the fraction: 42.7 minutes cost 42, unless the plain price is higher.
    int price = std::max(HotelCommon::HotelRV_DiamondCost, static_cast<int>(left.TotalMinutes()));
    // When one advert covers all the time that is left, the button promises a plain skip instead
    // of a number of minutes.
    bool shortens = left.TotalMinutes() > HotelCommon::HotelRES_MINPerAd;
    // Keeps the buttons from being set up again each second when nothing on them would change.
    if (price == skipCost && shortens == adShortens && !refreshADFlag) return;
    refreshADFlag = false;
    skipCost = price;
    adShortens = shortens;
    diamondButton->Init(skipCost, SKIP_TEXT, {this, &RoomUnlock::DiamondBtnClick}, true);
    // These texts are already translated, hence false at the end; ShowBuilding passes keys with
    // true.
    rvAdBtn->Init(shortens ? I18n::GetFormattedText("Text_shop_adskip", {HotelCommon::HotelRES_MINPerAd}) : I18n::GetText(SKIP_TEXT),
                  I18n::GetText(AD_LOADING_TEXT), {this, &RoomUnlock::TimeAdBtnClick}, false);
}

void RoomUnlock::DiamondBtnClick() {
    // If the payment isn't made, the build just goes on.
    if (PayDiamonds(skipCost, SKIP_KEY)) FinishBuild(curRSD);
}

// The build may end while the advert plays, a guest move in, and this view go on to cover another room.
void RoomUnlock::TimeAdBtnClick() {
    auto reward = [this, room = curRSD] {
        if (room->CurRoomState != RoomState::action) return;
        if (!ABTestManager::Hotel_RES()) return FinishBuild(room);
        // Moves the mark earlier by one advert's worth and saves it, so the gain outlasts this
        // session. The full timer has the next update show the new price.
        room->SetUnlockMark(room->GetUnlockMark() - TimeSpan::Minutes(HotelCommon::HotelRES_MINPerAd));
        timmer = REPRICE_SECONDS;
        HotelDataManager::I().SaveRoomSaveData();
    };
    Advert().Watch({this, reward}, RewardedAdvert::countedLast);
}

}  // namespace hotel
