#include "framework/player/PropertyManager.h"

#include <climits>
#include <cmath>

#include "doors/Hotel.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/Saved.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/InFlight.h"

namespace {

struct Property {
    Saved<struct PropertySaveData> data{Common::PropertySaveDataPath};
    InFlight<BigNum> coins;
    InFlight<int> stars;
    Signal<TimeSpan> ApTimmerCall;
    Signal<int> apSpent, tipsSpent, starLevelReached;
    Signal<int, const std::string&> diamondsPaid, diamondsGiven;
    struct {
        BigNum of;
        double mantissa = 0;
    } remainder;  // what the purse's last digit has rounded off; not saved
};
Property& TheProperty() { return Session::Get<Property>(); }

constexpr TimeSpan AP_PERIOD{Common::REAL_AP_RECOVER_TIMECOLD * TimeSpan::SECOND};

// A counter stops at the largest number; it never wraps round.
void Add(int& counter, int count) { counter = static_cast<int>(std::clamp<int64_t>(int64_t{counter} + count, INT_MIN, INT_MAX)); }

int LevelOfStars() { return ModuleManager::I().Invoke(MSG_Hotel_StarLevel); }

bool RaiseLevel(struct PropertySaveData& data) {
    int level = LevelOfStars();
    if (level <= data.starLevel) return false;
    if (data.starLevelTemp == 0) data.starLevelTemp = data.starLevel + 1;
    data.starLevel = level;
    ModuleManager::I().Notification(MSG_Hotel_BankOfflineProfit, true);
    PropertyManager::StarLevelReached()(level);
    return true;
}

// The hotel pays the gift of each level that it hears of, so it hears of each once.
void AnnounceLevel(struct PropertySaveData& data) {
    if (!ModuleManager::I().Foreground(ModuleType::Hotel)) return;
    if (int first = std::exchange(data.starLevelTemp, 0); first > 0) ModuleManager::I().Notification(MSG_Hotel_StarLevelUp, first - 1);
    ModuleManager::I().Notification(MSG_Hotel_ThemeUnlockCheck);
}

// The points that have grown since the mark go to the player; what is left of a period is lost, and the next one begins now.
void Grow(struct PropertySaveData& data) {
    int64_t periods = (Now() - data.GetAPDTMark()).ticks / AP_PERIOD.ticks;
    data.ap = std::max(data.ap, static_cast<int>(std::min<int64_t>(data.ap + periods, Common::AP_RECOVER_LIMIT)));
    data.apMarkDT.reset();
    if (data.ap < Common::AP_RECOVER_LIMIT) data.SetAPDTMark();
}

}  // namespace

void PropertySaveData::SetAPDTMark() {
    if (!showTimmer()) apMarkDT = Now().ToMark();
}
DateTime PropertySaveData::GetAPDTMark() const { return showTimmer() ? Utils::StringToDateTime(*apMarkDT) : Now(); }

const struct PropertySaveData& PropertyManager::PropertySaveData() { return *TheProperty().data; }
struct PropertySaveData& PropertyManager::Change() { return TheProperty().data.Change(); }
void PropertyManager::AddApCallBack(Action<TimeSpan> listener) { TheProperty().ApTimmerCall.AddOnce(std::move(listener)); }
void PropertyManager::RemoveApCallBack(const Action<TimeSpan>& listener) { TheProperty().ApTimmerCall.Remove(listener); }
void PropertyManager::ClearApCallBack() { TheProperty().ApTimmerCall.Clear(); }
Signal<int, const std::string&>& PropertyManager::DiamondsPaid() { return TheProperty().diamondsPaid; }
Signal<int, const std::string&>& PropertyManager::DiamondsGiven() { return TheProperty().diamondsGiven; }
Signal<int>& PropertyManager::ApSpent() { return TheProperty().apSpent; }
Signal<int>& PropertyManager::TipsSpent() { return TheProperty().tipsSpent; }
Signal<int>& PropertyManager::StarLevelReached() { return TheProperty().starLevelReached; }

void PropertyManager::TellAll() { ModuleManager::I().Notification(MSG_PROFIT_REFRESH); }

// BigNum's own sum and difference drop what is two units smaller: with a million in the purse, every pile on the hotel's
// floors and every small price. Here all of it counts. From a billion on the purse's last digit is a thousand coins, so what
// that rounds off is carried into the next change.
static BigNum Moved(BigNum purse, BigNum amount, int sign) {
    constexpr int MILLIONS = 2;
    auto& remainder = TheProperty().remainder;
    int unit = std::max(purse.Power(), amount.Power());
    auto inUnit = [](double mantissa, int from, int to) { return mantissa / std::pow(1000.0, to - from); };
    double held = purse.Mantissa() + (remainder.of == purse ? remainder.mantissa : 0);
    double exact = inUnit(held, purse.Power(), unit) + sign * inUnit(amount.Mantissa(), amount.Power(), unit);
    BigNum moved(exact, unit);
    remainder = {moved, moved.Power() < MILLIONS ? 0 : inUnit(exact, unit, moved.Power()) - moved.Mantissa()};
    return moved;
}

// Income by the minute leaves fractions, which add up unseen: three thirds are a coin.
static BigNum WholeCoins(BigNum coins) {
    constexpr double ROUNDED_OFF = 0.001;
    return coins.Power() == 0 ? BigNum(std::floor(coins.Mantissa() + ROUNDED_OFF)) : coins;
}
BigNum PropertyManager::UserGetProfit() { return WholeCoins(PropertySaveData().profit); }

void PropertyManager::UserAddProfit(BigNum amount) {
    Change().profit = Moved(PropertySaveData().profit, amount, 1);
    TellAll();
}

void PropertyManager::UserReduceProfit(BigNum amount) {
    Change().profit = Moved(PropertySaveData().profit, amount, -1);  // no BigNum is below 0
    TellAll();
}

void PropertyManager::UserAddAP(int count) {
    auto& data = Change();
    Add(data.ap, count);
    if (data.ap >= Common::AP_RECOVER_LIMIT) {
        data.apMarkDT.reset();
        TheProperty().ApTimmerCall(AP_PERIOD);
    }
    TellAll();
}

void PropertyManager::UserReduceAP(int count) {
    auto& data = Change();
    data.ap = std::max(0, data.ap - count);
    if (data.ap < Common::AP_RECOVER_LIMIT) data.SetAPDTMark();
    TellAll();
    ApSpent()(count);
}

void PropertyManager::UserAddTips(int count) {
    Add(Change().tips, count);
    TellAll();
}

void PropertyManager::UserReduceTips(int count) {
    Change().tips = std::max(0, PropertySaveData().tips - count);
    TellAll();
    TipsSpent()(count);
}

void PropertyManager::UserAddDiamond(int count) {
    Add(Change().diamond, count);
    TellAll();
}

void PropertyManager::UserReduceDiamond(int count) {
    Change().diamond -= count;
    TellAll();
}

bool PropertyManager::PayDiamonds(int price, const std::string& purpose) {
    if (UserGetDiamond() < price) return false;
    UserReduceDiamond(price);
    DiamondsPaid()(price, purpose);
    return true;
}

void PropertyManager::GiveDiamonds(int count, const std::string& source) {
    UserAddDiamond(count);
    DiamondsGiven()(count, source);
}

// ---- stars ----

void PropertyManager::UserAddStar(int count) {
    auto& data = Change();
    Add(data.star, count);
    if (RaiseLevel(data)) AnnounceLevel(data);
    TellAll();
}

void PropertyManager::DealStar() {
    auto& data = Change();
    if (RaiseLevel(data)) TellAll();
    AnnounceLevel(data);
}

// ---- what flies to its counter ----

Action<> PropertyManager::SendProfit(BigNum amount) {
    Action<> landed = TheProperty().coins.Send(amount);
    UserAddProfit(amount);
    return landed;
}

Action<> PropertyManager::SendStar(int count) {
    Action<> landed = TheProperty().stars.Send(count);
    Add(Change().star, count);
    TellAll();
    return landed;
}

BigNum PropertyManager::ShownProfit() {
    BigNum purse = PropertySaveData().profit, flying = TheProperty().coins.Sum();
    return flying < purse ? WholeCoins(purse - flying) : BigNum();
}
int PropertyManager::ShownStar() { return UserStar() - TheProperty().stars.Sum(); }

// ---- for analytics ----

std::string PropertyManager::GetProfitString(const OrderedMap<LevelRewardType, std::string>& values) {
    static const OrderedMap<LevelRewardType, std::string> NAMES{{LevelRewardType::coin, "coins:"},
                                                                {LevelRewardType::diamond, "Diamonds:"},
                                                                {LevelRewardType::stamina, "stamina:"},
                                                                {LevelRewardType::hint, "hint:"}};
    std::string all;
    for (auto& [kind, value] : values) {
        if (kind != values.begin()->first) all += ",";
        if (auto* name = NAMES.Get(kind)) all += *name + value;
    }
    return all;
}

std::string PropertyManager::GetProfitString(const std::vector<LevelRewardType>& kinds) {
    OrderedMap<LevelRewardType, std::string> values;
    for (LevelRewardType kind : kinds) {
        std::string& value = values[kind];
        if (kind == LevelRewardType::coin) value = UserGetProfit().ToString();
        if (kind == LevelRewardType::diamond) value = std::to_string(UserGetDiamond());
        if (kind == LevelRewardType::stamina) value = std::to_string(UserGetAP());
        if (kind == LevelRewardType::hint) value = std::to_string(UserGetTips());
    }
    return GetProfitString(values);
}

// ---- energy ----

void PropertyManager::Init() {
    auto& data = Change();
    if (data.ap < Common::AP_RECOVER_LIMIT) data.SetAPDTMark();
    if (!data.showTimmer() || Now() - data.GetAPDTMark() < AP_PERIOD) return;
    Grow(data);
    TellAll();
}

void PropertyManager::OnUpdate() {
    Property& property = TheProperty();
    bool coins = property.coins.HasLanded(), stars = property.stars.HasLanded();
    if (stars && LevelOfStars() > UserStarLv()) DealStar();
    if (coins || stars) TellAll();

    if (!PropertySaveData().showTimmer()) return;
    TimeSpan left = PropertySaveData().GetAPDTMark() + AP_PERIOD - Now();
    if (left > AP_PERIOD) {  // the clock was set back: the period begins anew
        Change().apMarkDT.reset();
        Change().SetAPDTMark();
        left = AP_PERIOD;
    }
    if (left.ticks < 0) {
        Grow(Change());
        TellAll();
    }
    TheProperty().ApTimmerCall(left);
}
