#pragma once
#include <gtest/gtest.h>

#include "helpers/LoggedErrors.h"
#include "helpers/StoreGame.h"
#include "store/goods/StoreOptionBase.h"

namespace store {

struct Purse {
    int diamonds = 0, hints = 0, energy = 0;
    double coins = 0;

    static Purse Now() {
        using P = PropertyManager;
        return {P::UserGetDiamond(), P::UserGetTips(), P::UserGetAP(), std::round(P::UserGetProfit().ToDouble())};
    }
    bool operator==(const Purse&) const = default;
    friend std::ostream& operator<<(std::ostream& out, const Purse& p) {
        return out << fmt::format("{} diamonds, {} hints, {} energy, {} coins", p.diamonds, p.hints, p.energy, p.coins);
    }
};

class StoreTest : public testing::Test, protected StoreGame {
protected:
    StoreTest() : StoreGame(std::getenv("STORE_PICTURES") ? std::getenv("STORE_PICTURES") : "") {}
    void SetUp() override {
        Play("advert watched");
        Start();
    }
    void TearDown() override { EXPECT_EQ(errors.lines, std::vector<std::string>{}); }

    void Restart(const std::string& meanwhile = "") {
        Play("restart\n" + meanwhile);
        Start();
    }
    void RestartAsVariantB() {
        variant = ABType_RES::B;
        Restart();
    }
    // Watched adverts bring no offer any more.
    void WithoutOffers() { UserManager::Change().noads = true; }
    void Open(StoreType type, bool popUp, Action<> closed = {}) {
        Panels().ShowStorePanel(type, popUp, false, std::move(closed));
        Play("wait 0.4");
    }
    void CloseReward() { Play("wait 0.4\ntap RewardPanel/okBtn"); }
    void ConfirmPurchase() { Play("wait 0.1\ntap ShopCard/okBtn\nwait 0.4"); }

    // The rows that an open store shows.
    std::vector<std::string> Cells(const AnyPanel& store) {
        std::vector<std::string> ids;
        for (auto* cell : Panels().Live(store.name)->node->AllInTree<StoreOptionBase>(Node::Which::Active)) ids.push_back(cell->Goods().id);
        return ids;
    }
    // For whoever wants to see it: STORE_PICTURES=/tmp build/check/store_tests
    void Picture(const std::string& name) {
        if (std::getenv("STORE_PICTURES")) Play("shot " + name + ".png");
    }

    LoggedErrors errors;
    Object owner;  // of callbacks
};

}  // namespace store
