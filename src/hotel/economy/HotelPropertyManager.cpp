#include "hotel/economy/HotelPropertyManager.h"

#include "engine/base/Enum.h"
#include "framework/base/Day.h"
#include "framework/base/GoodsTables.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"

namespace hotel {

using namespace HotelCommon;
using store::StoreManager;

namespace {

constexpr const char *BOUGHT = "Diamonds", *SIGNED_IN = "signIn";

void ReportFurniture(const FurnitureUnLockData& piece, int levelBefore, const char* source) {
    std::string kind = NameOf(piece.type);
    SDKManager::OnEvent_Depth_FloorData({"furniture", "", kind, piece.ID, levelBefore, PropertyManager::UserStarLv(), source, ""});
    SDKManager::OnEvent_Qv_FloorData("furniture_replace", piece.ID, source);
}

// Unlocks the pieces that the player lacks, with their stars, and tells analytics how they came.
void UnlockPieces(const std::vector<std::string>& ids, const char* source) {
    int levelBefore = PropertyManager::UserStarLv();
    Rows<FurnitureUnLockData> granted;
    for (auto& id : ids) {
        auto piece = HotelCrossResources::GetFurnitureUnLockData(id);
        if (!piece || HotelDataManager::I().FurnitureIsUnlock(id)) continue;
        HotelDataManager::I().FurnitureUnlock(id);
        PropertyManager::UserAddStar(piece->starReward);
        granted.push_back(piece);
    }
    for (auto& piece : granted) ReportFurniture(*piece, levelBefore, source);
}

}  // namespace

const HotelPropertySaveData& HotelPropertyManager::HotelProperty() {
    if (!property_->offlinePair.contains(HotelTheme::normal)) {
        const PropertySaveData& older = PropertyManager::PropertySaveData();
        property_.Change().offlinePair[HotelTheme::normal] = std::make_shared<HotelOfflineData>(HotelOfflineData{
            .totalSecond = older.totalSecond,
            .offlinePool = older.offlinePool,
            .offlineMarkDT = older.offlineMarkDT.value_or(""),
            .offlineMulti_1 = older.offlineMulti,
            .offlineMulti_2 = older.offlineMultiSPA,
            .offlineMulti_3 = older.offlineMultiGYM,
            .eventMulti = older.eventMulti,
        });
    }
    return *property_;
}

// ---- themes and stars ----

const HotelThemeSaveData& HotelPropertyManager::HotelThemeSaveData() {
    if (themes_->unlockThemes.empty()) themes_.Change().unlockThemes = {HotelTheme::normal};
    if (themes_->CurHotelTheme < HotelTheme::normal || themes_->CurHotelTheme > HotelTheme::sea)
        themes_.Change().CurHotelTheme = HotelTheme::normal;
    return *themes_;
}

void HotelPropertyManager::SetCurrentTheme(HotelTheme theme) {
    if (HotelThemeSaveData().CurHotelTheme != theme) themes_.Change().CurHotelTheme = theme;
}

void HotelPropertyManager::ThemeUnlock(HotelTheme theme) {
    if (!ThemeIsUnlock(theme)) themes_.Change().unlockThemes.push_back(theme);
}

void HotelPropertyManager::DealHotelThemeUnlock() {
    if (PropertyManager::UserStarLv() >= THEME_UMLOCK_TERROR) ThemeUnlock(HotelTheme::terror);
    if (PropertyManager::UserStarLv() >= THEME_UNLOCK_SEA) ThemeUnlock(HotelTheme::sea);
}

int HotelPropertyManager::UserStarLvCalu() const {
    auto& stars = HotelCrossResources::GetStarDatas();
    int level = 0;
    while (level + 1 < std::ssize(stars) && stars[level].starValue <= PropertyManager::UserStar()) ++level;
    return level;
}

// ---- income while away ----

std::shared_ptr<HotelOfflineData> HotelPropertyManager::GetHotelOfflineData() { return Lookup(HotelProperty().offlinePair, ShownTheme()); }

HotelOfflineData& HotelPropertyManager::Offline() {
    HotelProperty();
    auto& entry = property_.Change().offlinePair[ShownTheme()];
    if (!entry) entry = std::make_shared<HotelOfflineData>();
    return *entry;
}

DateTime HotelPropertyManager::GetOfflineDTMark() {
    auto entry = GetHotelOfflineData();
    return entry ? Now() - entry->Away() : Now();
}

TimeSpan HotelPropertyManager::OfflineCap() const {
    const StarData* level = HotelCrossResources::CurrentStarData();
    float bought = std::ceil(StoreManager::StoreSaveData().offlineLimit * SecondPerHour);
    return TimeSpan::Seconds((level ? level->offlineTime : 0) + double(bought));
}

void HotelPropertyManager::SetOfflineDT() {
    if (std::ranges::none_of(HotelDataManager::I().RoomSaveDataPair(), [](auto& room) { return room.second->HasGuest(); })) return;
    HotelOfflineData& entry = Offline();
    if (!entry.offlineMarkDT.empty()) return;
    entry.SetOfflineDTMark();
    entry.totalSecond = 0;
}

bool HotelPropertyManager::CoinsWaitIn(HotelTheme theme) {
    auto& entry = Lookup(HotelProperty().offlinePair, theme);
    return theme != ShownTheme() && entry && entry->Away() >= OfflineCap();
}

void HotelPropertyManager::NoteEarnings() {
    for (auto& [theme, entry] : property_.Change().offlinePair)
        if (entry) entry->awaySecond = entry->Away().TotalSeconds();
}

void HotelPropertyManager::ClearOffline() {
    if (!GetHotelOfflineData()) return;
    HotelOfflineData& entry = Offline();
    entry.totalSecond = 0;
    entry.offlinePool = {};
    entry.SetOfflineDTMark();
}

bool HotelPropertyManager::ShowOfflinePanel() {
    if (!TutorialManager::Data().hotel_offline || Now() - GetOfflineDTMark() <= OFFLINE_MIN) return false;
    UIPanelManager::I().EnqueuePanelPop(NEW_OFFLINE_PANEL);
    return true;
}

BigNum HotelPropertyManager::IncomeOf(double minutes) {
    constexpr RoomType ONE_OF_EACH_CLASS[] = {RoomType::normal, RoomType::spa, RoomType::gym, RoomType::terrorAmuse};
    auto rates = HotelDataManager::I().GetRoomProfit(false);
    int classes = ShownTheme() == HotelTheme::other ? 0 : ShownTheme() == HotelTheme::normal ? INCOME_CLASSES - 1 : INCOME_CLASSES;
    BigNum income;
    for (int i = 0; i < classes; ++i) income += rates[i] * minutes * GetProfitMulti(true, ONE_OF_EACH_CLASS[i]);
    return income;
}

BigNum HotelPropertyManager::GetOfflineProfit(bool cumulate) {
    HotelOfflineData& entry = Offline();
    if (!HotelCrossResources::HasRooms() || !HotelCrossResources::CurrentStarData()) return entry.offlinePool;
    double seconds = std::min(entry.Away(), OfflineCap()).TotalSeconds();
    if (seconds <= entry.totalSecond) return entry.offlinePool;
    BigNum total = IncomeOf((seconds - entry.totalSecond) / SecondPerMinute) + entry.offlinePool;
    if (cumulate) {
        entry.totalSecond = seconds;
        entry.offlinePool = total;
    }
    return total;
}

BigNum HotelPropertyManager::GetOfflineProfitWithSecond(int seconds) { return IncomeOf(seconds / SecondPerMinute); }

BigNum HotelPropertyManager::GetOfflineProfitWithSecondStore(int seconds) {
    BigNum rate;
    for (BigNum ofClass : HotelDataManager::I().GetRoomProfit(true)) rate += ofClass;
    return rate * (seconds / SecondPerMinute * GetProfitMulti());
}

void HotelPropertyManager::CheckDaily() {
    Today today = boosts_->offlineDT ? TodayAgainst(*boosts_->offlineDT) : Today::later;
    if (today == Today::same) return;
    if (today == Today::later) boosts_.Change() = {};
    boosts_.Change().offlineDT = Now().Date();
}

void HotelPropertyManager::OfflineTimeADD(bool adFlag) {
    auto& boosts = boosts_.Change();
    ++(adFlag ? boosts.adTimes_Offline : boosts.apTimes_Offline);
}

// ---- multipliers ----

float HotelPropertyManager::GetProfitMulti() const {
    const StarData* level = HotelCrossResources::CurrentStarData();
    return level ? level->profitMultiple : 1;
}

float HotelPropertyManager::GetProfitMulti(bool offline, RoomType roomType) {
    auto entry = GetHotelOfflineData();
    float waiters = entry && offline ? entry->WaiterBonus(IncomeClass(roomType)) : 0;
    return (offline ? GetProfitMulti() : 1) * (waiters + 1 + (entry ? entry->eventMulti : 0));
}

void HotelPropertyManager::SetOfflineMulti(float multi, RoomType roomType) {
    float& bonus = Offline().WaiterBonus(IncomeClass(roomType));
    if (roomType == RoomType::plant || roomType > RoomType::terrorAmuse || bonus == multi) return;
    GetOfflineProfit(true);
    bonus = multi;
}

void HotelPropertyManager::SetEventMulti(float multi) {
    HotelOfflineData& entry = Offline();
    if (entry.eventMulti == multi) return;
    GetOfflineProfit(true);
    entry.eventMulti = multi;
}

float HotelPropertyManager::GetAnimationMulti() const {
    auto& stars = HotelCrossResources::GetStarDatas();
    int level = PropertyManager::UserStarLv();
    return level < std::ssize(stars) ? stars[level].durationMultiple : 1;
}

// ---- what other features hand to the hotel ----

void HotelPropertyManager::DealFurnitureSuitReady() {
    if (!StoreManager::StoreSaveData().WaiterIDSReady().empty())
        for (int id : std::exchange(StoreManager::ChangeStoreData().WaiterIDSReady(), {})) HotelDataManager::I().HasWaiter(id);
    if (!StoreManager::PurchasesTokenData().FurnitureSuitReady().empty()) {
        for (const std::string& goods : std::exchange(StoreManager::ChangePurchases().FurnitureSuitReady(), {})) {
            auto place = std::ranges::find(Common::GOODS_FURNITURES, goods) - Common::GOODS_FURNITURES;
            auto pieces = Common::FurnitureSuit(EFurniture(place));
            UnlockPieces({pieces.begin(), pieces.end()}, BOUGHT);
        }
    }
    if (!unlockCache_->furniture.empty()) UnlockPieces(std::exchange(unlockCache_.Change().furniture, {}), SIGNED_IN);
}

void HotelPropertyManager::GrantFurniture(const std::string& id) {
    if (!ModuleManager::I().Foreground(ModuleType::Hotel)) {
        AddOnce(unlockCache_.Change().furniture, id);
        return;
    }
    auto piece = HotelCrossResources::GetFurnitureUnLockData(id);
    if (!piece) return;
    HotelDataManager::I().FurnitureUnlock(id);
    int levelBefore = PropertyManager::UserStarLv();
    PropertyManager::UserAddStar(piece->starReward);
    SDKManager::OnEvent_UMeng("kw_game_hotel_furniture", "furniture_id", id);
    ReportFurniture(*piece, levelBefore, SIGNED_IN);
}

bool HotelPropertyManager::HasFurniture(const std::string& id) {
    return HotelDataManager::I().FurnitureIsUnlock(id) || Contains(unlockCache_->furniture, id);
}

float HotelCommon::SPEED_UP_MULTI() { return StoreManager::StoreSaveData().serviceCar + 1; }

}  // namespace hotel
