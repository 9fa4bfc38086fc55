#pragma once
#include "framework/base/BigNum.h"
#include "store/core/StoreAdverts.h"
#include "store/core/StoreCatalogue.h"
#include "store/core/StoreRecords.h"

namespace store {

// The one place where goods are paid for and granted. The catalogue, the records and the adverts are reached through it as
// well, and have a header each. See docs/store.md.
class StoreManager : public StoreCatalogue, public StoreRecords, public StoreAdverts {
public:
    static void Init();

    // Takes diamonds, plays an advert or asks the phone's shop, as the row says; grants it and queues its pop-up.
    // `diamondCost` is the price of furniture and of waiters, `coinRewNum` what a pack of coins gives. `call` hears true once
    // diamonds or money were paid, false when there are too few diamonds, and nothing of adverts.
    static void Payment(EGoodsType goodsType, int subType, bool mainStore, int diamondCost, BigNum coinRewNum, Action<bool> call);
    // The same by the tables of GoodsTables.h, for the older stores. `call` runs when there are too few diamonds.
    static void Payment(GoodsEnum goodsType, bool mainStore, int diamondCost, BigNum coinRewNum, Action<> call);

    static void Reward(const BagContents& contents);
    static void UnlockFurniture(const std::string& fID);
    static void HasWaiterGift(EWaiterGift gift);
    static void DealFurnitureSuitReady();  // the hotel takes the waiters and suits that wait for it
    static void PassCompensate() {}        // the hotel asks once it is ready; nobody is owed anything for the pass

    // ---- a gift or a bag was bought: the first is also called at once ----
    static void RegisterDetailRefreshCall(Action<> listener);
    static void UnRegisterDetailRefreshCall(const Action<>& listener = {});
    static void RegisterNewDetailRefreshCall(Action<EGoodsType, EGift> listener);
    static void UnRegisterNewDetailRefreshCall(const Action<EGoodsType, EGift>& listener = {});
    // ---- a suit of furniture was bought ----
    static void RegisterFurnitureRefreshCall(Action<const std::string&> listener);
    static void UnRegisterFurnitureRefreshCall(const Action<const std::string&>& listener = {});

private:
    friend class PurchasePath;
    // Hands over anything but gifts, bags and the pass, and queues its pop-up.
    static void Grant(EGoodsType kind, int subType, BigNum amount, GoodsEnum shownAs = GoodsEnum::none);
    static void GiftBought(EGift gift);
    struct Sale;
    static bool SellForDiamonds(const Sale& sale, Action<> tooFew);
};

}  // namespace store
