#include "hotel/screens/decoration/FurnitureDisplayOptionView.h"

#include "doors/HotelPanel.h"
#include "engine/touch/Input.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/PayDiamonds.h"
#include "hotel/economy/Refusal.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/decoration/SlotTexts.h"
#include "platform/language/I18n.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(FurnitureDisplayOptionView)

namespace {

constexpr Color SubCol_Focus = HotelCommon::Rgb(137, 45, 12), SubCol_UnFocus = HotelCommon::Rgb(207, 86, 42);
constexpr const char *PLACE = "解锁家具", *REPLACE_KEY = "furniture_replace";

const HotelCommon::Ids FurnitureSuits_Normal{"inapp_fur_lg", "inapp_fur_xy", "inapp_fur_aj", "inapp_fur_xk", "inapp_fur_bj"};
const HotelCommon::Ids FurnitureSuits_Terror{"inapp_fur_kb_1", "inapp_fur_kb_2", "inapp_fur_kb_3"};

// The sea hotel offers what fits the room, and for three kinds of rooms that is nothing.
HotelCommon::Ids SuitsFor(RoomType room) {
    if (room == RoomType::seaGuest) return {"inapp_fur_sea_guest_1", "inapp_fur_sea_guest_2", "inapp_fur_sea_guest_3"};
    if (room == RoomType::seaGuestVIP) return {"inapp_fur_sea_vip_1", "inapp_fur_sea_vip_2", "inapp_fur_sea_vip_3"};
    return ByTheme(HotelManagers::I().HotelTheme(), FurnitureSuits_Normal, FurnitureSuits_Terror, {});
}

RewardedAdvert Advert() { return {PLACE, "ad_hotel_fur", "adjust_ad_hotel_furniture"}; }

bool Owns(const std::string& piece) { return HotelDataManager::I().FurnitureIsUnlock(piece); }

std::string KindOf(const FurnitureDisplayData& piece) { return FurnitureSlot{.type = piece.type}.TypeName(); }

}  // namespace

void FurnitureDisplayOptionView::Woken() {
    displayPool.Copies(displayOptionPrefab.Get());
    suitPool.Copies(suitOptionPrefab.Get());
}

void FurnitureDisplayOptionView::Started() {
    lvUpBtn->onClick.Add({this, &FurnitureDisplayOptionView::UnlockFurniture});
    for (Sub sub : {Sub::furniture, Sub::suits}) subBtns.at(size_t(sub))->onClick.Add({this, [this, sub] { ChangeSub(sub); }});
}

void FurnitureDisplayOptionView::Init(FurnitureSlot place) {
    slot = std::move(place);
    curSubType = Sub::furniture;
    subBtns.at(size_t(Sub::suits))->node->SetActive(!SuitsFor(slot.room->RoomType).empty());
    OpenSub();
}

void FurnitureDisplayOptionView::ChangeSub(Sub sub) {
    if (std::exchange(curSubType, sub) != sub) OpenSub();
}

void FurnitureDisplayOptionView::OpenSub() {
    TheInput().WindowsChange();  // another price may lie where the last one did
    for (auto& tab : subBtns) {
        bool current = tab == subBtns[size_t(curSubType)];
        tab->node->Get<Image>()->SetColor(current ? SubCol_Focus : SubCol_UnFocus);
        tab->node->Child("arrow")->SetActive(current);
    }
    displayPool.ReturnAll();
    suitPool.ReturnAll();
    bool offersBuild = curSubType == Sub::furniture && !slot.Piece().openDisplay;
    detail->node->SetActive(offersBuild);
    insertButton->SetActive(offersBuild);
    if (curSubType == Sub::furniture) OpenFurnitureView();
    else OpenFurnitureSuit();
    scrollRect->StopMoving();
    scrollRect->SetNormalizedPosition({0, 1});
}

// ---- one slot ----

void FurnitureDisplayOptionView::OpenFurnitureView() {
    UIPanelManager::I().Notification(Hotel_focusFurniture, slot.type, slot.index);
    titleText->SetText(SlotTitle(slot.type, slot.Piece().openDisplay));
    if (slot.Piece().openDisplay) return SpawnDisplay();
    if (auto look = slot.Look()) detail->InitDisplay(*look, false);
    slot.WriteOffer(*coinText, *starText);
}

void FurnitureDisplayOptionView::SpawnDisplay() {
    bool sells = false;
    for (auto& unlock : HotelResources::I().GetFurnitureUnlockDatasWithType(slot.type)) {
        FurnitureDisplayOption& option = displayPool.Take(scrollRect->content.Get());
        option.InitDisplay(HotelResources::I().GetFurnitureDisplayData(unlock->ID));
        option.BtnClickCall = {this, &FurnitureDisplayOptionView::OptionClick};
        sells |= unlock->limitType == 1 && !Owns(unlock->ID);
    }
    RefreshOptions();
    if (!sells) return;
    Advert().Offered();
    SDKManager::InvokeIncentiveListener();
}

void FurnitureDisplayOptionView::RefreshOptions() {
    for (auto& option : displayPool.Used())
        option->Focus(option->ID() == slot.Piece().ID ? OptionState::use : Owns(option->ID()) ? OptionState::unlock : OptionState::lock);
}

FurnitureDisplayOption* FurnitureDisplayOptionView::GetOption(const std::string& id) const {
    for (auto& option : displayPool.Used())
        if (option->ID() == id) return option.Get();
    return nullptr;
}

void FurnitureDisplayOptionView::UnlockFurniture() {
    if (!slot.IsAffordable()) return OfferCoins();
    int levelBefore = PropertyManager::UserStarLv();
    slot.Build();
    TaskManager::Check_FurnitureBuy();
    slot.ShowChange();
    OpenSub();
    slot.ReportBuild(levelBefore, slot.index);
}

// ---- its pieces ----

void FurnitureDisplayOptionView::OptionClick(Piece piece, ECostType way) {
    if (!Owns(piece->ID)) {
        if (way == ECostType::incentive) BuyForAdvert(piece);
        else if (way != ECostType::free) Buy(*piece, way);
    } else if (way == ECostType::free) {
        slot.Put(*piece);
        slot.ShowChange();
        RefreshOptions();
    }
    pieceClicked(piece->ID);
}

// The list may show another slot by the time that the advert ends.
void FurnitureDisplayOptionView::BuyForAdvert(Piece piece) {
    Advert().Watch({this, [this, piece, room = slot.room->ID] {
        if (!Owns(piece->ID)) Grant(*piece, room, "incentive");
    }});
}

void FurnitureDisplayOptionView::Buy(const FurnitureDisplayData& piece, ECostType way) {
    int price = FurnitureDisplayOption::PricesOf(piece)[way];
    bool diamonds = way == ECostType::diamond;
    if (diamonds) {
        if (!PayDiamonds(price, "furniture")) return Buzz();
    } else if (PropertyManager::UserGetProfit() < BigNum(price)) {
        UIPanelManager::I().ShowStorePanel(StoreType::Coins, true, false);
        return RefuseCoins();
    } else {
        PropertyManager::UserReduceProfit(price);
    }
    Grant(piece, slot.room->ID, diamonds ? "Diamonds" : "coins");
    SDKManager::OnEvent_UMeng("kw_diamond_detail", "other_detail", PLACE);
    ProfitReport{"furniture", KindOf(piece), piece.ID, REPLACE_KEY}.Spent(
        {{diamonds ? LevelRewardType::diamond : LevelRewardType::coin, price}});
    UIPanelManager::I().Notification(diamonds ? HotelDisplay_RefreshDiamond : HotelDisplay_RefreshCoin);
}

void FurnitureDisplayOptionView::Grant(const FurnitureDisplayData& piece, int room, const char* paidWith) {
    int levelBefore = PropertyManager::UserStarLv();
    PropertyManager::UserAddStar(HotelCrossResources::GetFurnitureUnLockData(piece.ID)->starReward);
    UIPanelManager::I().ShowTips(I18n::GetFormattedText("Hotel_text_unlock", {I18n::GetText(piece.nameKey)}));
    HotelDataManager::I().FurnitureUnlock(piece.ID);
    RefreshOptions();

    SDKManager::OnEvent_UMeng("kw_game_hotel_furniture", "furniture_id", piece.ID);
    SDKManager::OnEvent_Depth_FloorData(
        {"furniture", std::to_string(room), KindOf(piece), piece.ID, levelBefore, PropertyManager::UserStarLv(), paidWith});
    SDKManager::OnEvent_Qv_FloorData(REPLACE_KEY, piece.ID, paidWith);
}

// ---- suits ----

void FurnitureDisplayOptionView::OpenFurnitureSuit() {
    lastSuitOption = {};
    for (auto& goods : SuitsFor(slot.room->RoomType))
        suitPool.Take(scrollRect->content.Get()).InitDisplay(goods, {this, &FurnitureDisplayOptionView::SuitOptionClick});
}

void FurnitureDisplayOptionView::SuitOptionClick(FurnitureSuitOption& suit) {
    bool all = true;
    for (const char* id : suit.Pieces()) {
        auto piece = HotelResources::I().GetFurnitureDisplayData(id);
        all &= piece && Owns(id) && slot.PutEverywhere(*piece);
    }
    slot.ShowChange();
    if (lastSuitOption) lastSuitOption->Focus(OptionState::unlock);
    suit.Focus(OptionState::use, all);
    lastSuitOption = &suit;
}

}  // namespace hotel
