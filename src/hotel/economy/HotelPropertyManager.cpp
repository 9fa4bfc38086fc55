#include "hotel/economy/HotelPropertyManager.h"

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
    std::string kind(TypeOf<FurnitureType>().EnumNameOf(static_cast<int>(piece.type)));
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
        PropertyManager::UserAddStar(piece->starReward, false);
        granted.push_back(piece);
    }
    if (!granted.empty()) PropertyManager::SaveProperty();
    for (auto& piece : granted) ReportFurniture(*piece, levelBefore, source);
}

}  // namespace

HotelPropertySaveData& HotelPropertyManager::HotelProperty() {
    HotelPropertySaveData& record = property_.Get();
    if (!record.offlinePair.contains(HotelTheme::normal)) {
        const PropertySaveData& older = PropertyManager::PropertySaveData();
        record.offlinePair[HotelTheme::normal] = std::make_shared<HotelOfflineData>(HotelOfflineData{
            .totalSecond = older.totalSecond,
            .offlinePool = older.offlinePool,
            .offlineMarkDT = older.offlineMarkDT.value_or(""),
            .offlineMulti_1 = older.offlineMulti,
            .offlineMulti_2 = older.offlineMultiSPA,
            .offlineMulti_3 = older.offlineMultiGYM,
            .eventMulti = older.eventMulti,
        });
        SaveHotelProperty();
    }
    return record;
}

// ---- themes and stars ----

HotelThemeSaveData& HotelPropertyManager::HotelThemeSaveData() {
    auto& record = themes_.Get();
    if (record.unlockThemes.empty()) record.unlockThemes = {HotelTheme::normal};
    if (record.CurHotelTheme < HotelTheme::normal || record.CurHotelTheme > HotelTheme::sea) record.CurHotelTheme = HotelTheme::normal;
    return record;
}

void HotelPropertyManager::SetCurrentTheme(HotelTheme theme) {
    if (std::exchange(HotelThemeSaveData().CurHotelTheme, theme) != theme) SaveHotelThemeData();
}

void HotelPropertyManager::ThemeUnlock(HotelTheme theme) {
    if (AddOnce(HotelThemeSaveData().unlockThemes, theme)) SaveHotelThemeData();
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
    auto& entry = HotelProperty().offlinePair[ShownTheme()];
    if (!entry) entry = std::make_shared<HotelOfflineData>();
    return *entry;
}

DateTime HotelPropertyManager::GetOfflineDTMark() {
    auto entry = GetHotelOfflineData();
    return entry ? entry->GetOfflineDTMark() : Now();
}

TimeSpan HotelPropertyManager::OfflineCap() const {
    const StarData* level = HotelCrossResources::CurrentStarData();
    float bought = std::ceil(StoreManager::StoreSaveData().offlineLimit * SecondPerHour);
    return TimeSpan::Seconds((level ? level->offlineTime : 0) + double(bought));
}

void HotelPropertyManager::SetOfflineDT() {
    if (std::ranges::none_of(HotelDataManager::I().RoomSaveDataPair(), [](auto& room) { return room.second->HasGuest(); })) return;
    HotelOfflineData& entry = Offline();
    if (!entry.offlineMarkDT.empty() && entry.GetOfflineDTMark() <= Now()) return;
    entry.SetOfflineDTMark();
    entry.totalSecond = 0;
    SaveHotelProperty();
}

void HotelPropertyManager::ClearOffline() {
    auto entry = GetHotelOfflineData();
    if (!entry) return;
    entry->totalSecond = 0;
    entry->offlinePool = {};
    entry->SetOfflineDTMark();
    SaveHotelProperty();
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
    if (!HotelCrossResources::CurrentStarData()) return entry.offlinePool;
    DateTime now = Now();
    double seconds = std::min(now - entry.GetOfflineDTMark(), OfflineCap()).TotalSeconds();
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
    auto& boosts = HotelStoreSaveData();
    Today today = boosts.offlineDT ? TodayAgainst(*boosts.offlineDT) : Today::later;
    if (today == Today::same) return;
    if (today == Today::later) boosts = {};
    boosts.offlineDT = Now().Date();
    SaveHotelStoreData();
}

void HotelPropertyManager::OfflineTimeADD(bool adFlag) {
    ++(adFlag ? HotelStoreSaveData().adTimes_Offline : HotelStoreSaveData().apTimes_Offline);
    SaveHotelStoreData();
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

void HotelPropertyManager::SetOfflineMulti(float multi, RoomType roomType, bool save, bool forceSave) {
    float& bonus = Offline().WaiterBonus(IncomeClass(roomType));
    bool changes = roomType != RoomType::plant && roomType <= RoomType::terrorAmuse && bonus != multi;
    if (changes) {
        GetOfflineProfit(true);
        bonus = multi;
    }
    if ((changes && save) || forceSave) SaveHotelProperty();
}

void HotelPropertyManager::SetEventMulti(float multi) {
    HotelOfflineData& entry = Offline();
    if (entry.eventMulti == multi) return;
    GetOfflineProfit(true);
    entry.eventMulti = multi;
    SaveHotelProperty();
}

float HotelPropertyManager::GetAnimationMulti() const {
    auto& stars = HotelCrossResources::GetStarDatas();
    int level = PropertyManager::UserStarLv();
    return level < std::ssize(stars) ? stars[level].durationMultiple : 1;
}

// ---- what other features hand to the hotel ----

void HotelPropertyManager::DealFurnitureSuitReady() {
    if (auto& waiters = StoreManager::StoreSaveData().WaiterIDSReady(); !waiters.empty()) {
        for (int id : std::exchange(waiters, {})) HotelDataManager::I().HasWaiter(id, false);
        HotelDataManager::I().SaveWaiterSaveData();
        StoreManager::SaveStoreData();
    }
    if (auto& suits = StoreManager::PurchasesTokenData().FurnitureSuitReady(); !suits.empty()) {
        for (const std::string& goods : std::exchange(suits, {})) {
            auto place = std::ranges::find(Common::GOODS_FURNITURES, goods) - Common::GOODS_FURNITURES;
            auto pieces = Common::FurnitureSuit(EFurniture(place));
            UnlockPieces({pieces.begin(), pieces.end()}, BOUGHT);
        }
        StoreManager::SaveData();
    }
    if (auto& waiting = HotelUnlockCache().furniture; !waiting.empty()) {
        UnlockPieces(std::exchange(waiting, {}), SIGNED_IN);
        SaveHotelUnlockCache();
    }
}

void HotelPropertyManager::GrantFurniture(const std::string& id) {
    if (!ModuleManager::I().Foreground(ModuleType::Hotel)) {
        if (AddOnce(HotelUnlockCache().furniture, id)) SaveHotelUnlockCache();
        return;
    }
    auto piece = HotelCrossResources::GetFurnitureUnLockData(id);
    if (!piece) return;
    HotelDataManager::I().FurnitureUnlock(id);
    int levelBefore = PropertyManager::UserStarLv();
    PropertyManager::UserAddStar(piece->starReward, true);
    SDKManager::OnEvent_UMeng("kw_game_hotel_furniture", "furniture_id", id);
    ReportFurniture(*piece, levelBefore, SIGNED_IN);
}

float HotelCommon::SPEED_UP_MULTI() { return StoreManager::StoreSaveData().serviceCar + 1; }

}  // namespace hotel
