#include <algorithm>
#include <random>
#include <set>

#include "StoreTest.h"
#include "engine/store/Store.h"
#include "helpers/Soak.h"
#include "platform/services/UnstableTimeManager.h"
#include "store/rewards/SignInPanel.h"

namespace store {
namespace {

// Buys at random, taps twice, backs out, lets days pass and has the game killed, and keeps books of its own by the tables.
// SOAK=80 takes 20,000 steps.
class Books : public StoreTest, public testing::WithParamInterface<ABType_RES> {
protected:
    bool Chance(int inHundred) { return Below(100) < inHundred; }
    int Below(size_t count) { return static_cast<int>(random() % count); }

    void Credit(EGoodsType kind, int amount) {
        if (kind == EGoodsType::diamond) books.purse.diamonds += amount;
        if (kind == EGoodsType::tip) books.purse.hints += amount;
        if (kind == EGoodsType::ap) books.purse.energy += amount;
        if (kind == EGoodsType::coin) books.purse.coins += amount;
    }

    void BuyForDiamonds(const GoodsInfo& row, int taps) {
        int asked = Below(120) - 10, coins = Chance(10) ? 0 : Below(900);
        bool takesAsked = row.type == EGoodsType::furniture || row.type == EGoodsType::waiterGift;
        int price = takesAsked ? asked : row.Price();
        bool isFault = price < 0 || row.type == EGoodsType::waiter;
        while (taps--) {
            StoreManager::Payment(row.type, row.goodsType, true, asked, coins, {});
            EXPECT_EQ(std::exchange(errors.lines, {}).size(), size_t(isFault));
            if (isFault || price > books.purse.diamonds || (row.type == EGoodsType::coin && coins == 0)) continue;
            books.purse.diamonds -= price;
            Credit(row.type, row.type == EGoodsType::coin ? coins : row.value);
        }
    }

    void BuyForAdvert(const GoodsInfo& row, int taps) {
        bool watches = Chance(60), needsNoVideo = books.bought.contains("inapp_bag_vip") && variant == ABType_RES::A;
        Play(watches ? "advert watched" : "advert cancelled");
        SDKManager::AddIncentiveListener({&owner, [] {}}, false);
        Play("wait 1.1");
        for (int tap = 0; tap < taps; ++tap) StoreManager::Payment(row.type, row.goodsType, true, 0, {}, {});
        Credit(row.type, row.value * (needsNoVideo ? taps : watches));
    }

    void BuyForMoney(const GoodsInfo& row, int taps) {
        while (taps--) StoreManager::Payment(row.type, row.goodsType, true, 0, {}, {});
        bool isFirst = !books.bought.contains(row.id), isB = variant == ABType_RES::B;
        if (row.Is(EGift::noads) && isB && books.bought.contains("inapp_bag_vip")) isFirst = false;
        if (!isFirst && (row.type == EGoodsType::gift || row.type == EGoodsType::passVip)) return Play("wait 0.05\nexpect no ShopCard");
        if (Chance(30)) return Play("wait 0.05\ntap ShopCard/closeBtn");
        Play("wait 0.05\ntap ShopCard/okBtn");
        books.bought.insert(row.id);
        Credit(row.type, row.value * (row.type == EGoodsType::diamond && isFirst && isB ? 2 : 1));
        if (row.Is(EGift::apGift)) Credit(EGoodsType::ap, 9999);
        if (row.Is(EGift::gift))
            Credit(EGoodsType::diamond, 50), Credit(EGoodsType::tip, 3), Credit(EGoodsType::coin, 2000), Credit(EGoodsType::ap, 20);
        constexpr EGoodsType KINDS[] = {EGoodsType::diamond, EGoodsType::tip, EGoodsType::ap};
        for (auto [type, amount] : StoreManager::GoodsBagInfoPair(row.id))
            if (type <= ERewardType::ap) Credit(KINDS[static_cast<int>(type)], static_cast<int>(amount));
    }

    void TakeDailyGift(int taps) {
        UnstableTimeManager::Instance().RequestTime();
        Play("wait 0.05");
        auto week = SignInGenerateConfigure::GenTwo();
        while (taps--) SignInPanel::Change().SignIn(week, false);
        if (std::exchange(books.lastGift, day) == day) return;
        constexpr EGoodsType KINDS[] = {EGoodsType::diamond, EGoodsType::coin, EGoodsType::ap};
        for (auto [type, amount] : week[books.gifts++ % 7].Rewards) Credit(KINDS[static_cast<int>(type)], amount);
    }

    // A kill may lose the last moments, but never half of a purchase.
    void Kill() {
        Play("kill");
        Start();
        auto found = std::find_if(unsaved.rbegin(), unsaved.rend(), [](const Ledger& then) {
            return then.purse == Purse::Now() && then.gifts == SignInPanel::Instance().SignInCount &&
                   then.purchases == StoreManager::PurchasesTokenData().tokens->size();
        });
        ASSERT_NE(found, unsaved.rend()) << "The books never said " << Purse::Now();
        books = *found;
    }

    struct Ledger {
        Purse purse{0, 1, 80, 200};
        std::set<std::string> bought;
        size_t purchases = 0;
        int gifts = 0, lastGift = -1;
    } books;
    std::vector<Ledger> unsaved{books};
    int day = 0;
    std::mt19937 random{12};
};

TEST_P(Books, EveryBalanceIsWhatWasGrantedLessWhatWasPaid) {
    variant = GetParam();
    Restart("clock 2026-01-01 01:00:00");
    int steps = 250 * Soak();
    for (int step = 0; step < steps && !HasFailure(); ++step) {
        auto& rows = StoreManager::GoodsInfoWithID();
        GoodsInfo row = (rows.begin() + Below(rows.size()))->second;
        int taps = Chance(25) ? 2 : 1;
        if (Chance(2)) Kill();
        else if (Chance(3)) Play("clock +24h"), ++day, StoreManager::CheckDaily();
        else if (Chance(6)) TakeDailyGift(taps);
        else if (row.costType == ECostType::diamond) BuyForDiamonds(row, taps);
        else if (row.costType == ECostType::incentive) BuyForAdvert(row, taps);
        else BuyForMoney(row, taps);
        Play("wait 0.1");
        for (int closed = 0; closed < 100 && Panels().CheckPanelShow(REWARD_PANEL); ++closed) Panels().Live(REWARD_PANEL.name)->Escape();
        EXPECT_EQ(Purse::Now(), books.purse) << "at step " << step << ", " << row.id;
        books.purchases = StoreManager::PurchasesTokenData().tokens->size();
        unsaved.push_back(books);
        if (Chance(10)) Session::Get<Store>().Flush(), unsaved = {books};
    }
}

INSTANTIATE_TEST_SUITE_P(BothVariants, Books, testing::Values(ABType_RES::A, ABType_RES::B));

}  // namespace
}  // namespace store
