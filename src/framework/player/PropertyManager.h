#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "framework/base/BigNum.h"
#include "framework/base/Common.h"
#include "framework/base/Goods.h"

// What the player owns. Saved under "PropertySaveData".
struct PropertySaveData {
    BigNum profit{Common::PROPERTY_INIT_COIN};  // coins
    int ap = Common::AP_RECOVER_LIMIT;          // energy
    int tips = Common::PROPERTY_INIT_TIPS;      // hints
    int star = 0;
    int starLevelTemp = 0;  // the first that was reached while the hotel was away, still to be announced
    int starLevel = 0;
    int diamond = 0;
    std::optional<std::string> apMarkDT;  // when the next energy point began to grow; none: nothing grows
    // What older saves knew of the hotel's income while away; it reads them once.
    double totalSecond = 0;
    BigNum offlinePool;
    std::optional<std::string> offlineMarkDT;
    float offlineMulti = 0, offlineMultiSPA = 0, offlineMultiGYM = 0, eventMulti = 0;

    bool showTimmer() const { return apMarkDT && !apMarkDT->empty(); }
    void SetAPDTMark();  // from now on, unless one grows already
    DateTime GetAPDTMark() const;

    FIELDS(PropertySaveData, profit, ap, tips, star, starLevelTemp, starLevel, diamond, apMarkDT, totalSecond, offlinePool, offlineMarkDT,
           offlineMulti, offlineMultiSPA, offlineMultiGYM, eventMulti)
};

// The currencies. Every change is saved with its frame, and told to all modules. Energy grows by the clock, also while the game
// is closed. Whoever takes coins looks first whether there are enough.
class PropertyManager {
public:
    static const struct PropertySaveData& PropertySaveData();
    static struct PropertySaveData& Change();

    static BigNum UserGetProfit();  // whole coins
    static int UserGetAP() { return PropertySaveData().ap; }
    static int UserGetTips() { return PropertySaveData().tips; }
    static int UserGetDiamond() { return PropertySaveData().diamond; }
    static int UserStar() { return PropertySaveData().star; }
    static int UserStarLv() { return PropertySaveData().starLevel; }

    static void UserAddProfit(BigNum amount);
    static void UserReduceProfit(BigNum amount);  // not below 0
    static void UserAddAP(int count);
    static void UserReduceAP(int count);
    static void UserAddTips(int count);
    static void UserReduceTips(int count);
    static void UserAddDiamond(int count);
    static void UserReduceDiamond(int count);
    static void UserAddStar(int count);

    // Takes them if there are enough, and tells analytics what for. If not, the screen says so in its own way.
    static bool PayDiamonds(int price, const std::string& purpose);
    static void GiveDiamonds(int count, const std::string& source);

    // Pay what flies to its counter. It is the player's at once, but the counters, and the level of the stars, wait for the
    // answer: it lands the amount, and so does its end.
    static Action<> SendProfit(BigNum amount);
    static Action<> SendStar(int count);
    // What the counters show.
    static BigNum ShownProfit();
    static int ShownStar();

    static void DealStar();  // the hotel asks for it: is a new star level due, or one to be announced?

    // "coins:12.5K,hint:4", for analytics.
    static std::string GetProfitString(const std::vector<LevelRewardType>& kinds);
    static std::string GetProfitString(const OrderedMap<LevelRewardType, std::string>& values);

    // Listeners hear the time to the next energy point, each frame while one grows. None is there twice.
    static void AddApCallBack(Action<TimeSpan> listener);
    static void RemoveApCallBack(const Action<TimeSpan>& listener);
    static void ClearApCallBack();

    // What analytics wants to know: diamonds paid and given, and for what; energy spent, hints spent, a star level reached.
    static Signal<int, const std::string&>& DiamondsPaid();
    static Signal<int, const std::string&>& DiamondsGiven();
    static Signal<int>& ApSpent();
    static Signal<int>& TipsSpent();
    static Signal<int>& StarLevelReached();

    static void Init();  // credits the energy of the time away
    static void OnUpdate();

private:
    static void TellAll();
};
