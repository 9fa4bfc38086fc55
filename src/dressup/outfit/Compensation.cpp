/*
 * Pays for the old skins in diamonds and hands over clothes that are still owed. A flag in the
 * user data closes each debt: CompensateSkin for the diamonds, which stays set until
 * SettleOldSkins is called, and for the clothes a mark set right after they are given.
 */
#include "dressup/outfit/Compensation.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "dressup/outfit/UICommon.h"
#include "engine/base/Session.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "store/core/StoreRecords.h"

namespace dressup {
namespace {

constexpr int OLD_SIGN_SKIN = 10004, DIAMONDS_FOR_A_COIN_SKIN = 10;

struct Offer {
    bool made = false;  // in this run; both the case list and the hotel ask for it
};

bool OwnedOldSkin(int id) { return std::ranges::count(SkinStoreManager::I().OldSaved().ownIDs, id); }

}  // namespace

void CompensateOldSkins() {
    // An empty table must not count as a debt of 0, which would clear the flag.
    if (!UserManager::UserData().CompensateSkin || SkinStoreResources::OldSkinDataList().empty()) return;
    int diamonds = 0;
    for (const SkinData& skin : SkinStoreResources::OldSkinDataList()) {
        if (!OwnedOldSkin(skin.ID)) continue;
        if (skin.costType == SkinDataCostType::coin) diamonds += DIAMONDS_FOR_A_COIN_SKIN;
        if (skin.costType == SkinDataCostType::diamond) diamonds += skin.costValue;
    }
    // One owned coin skin and one that cost 30 diamonds make 10 + 30 = 40. A sum of 0 is settled
    // without a pop-up, and the mark in Session keeps a second call from queueing another.
    if (diamonds == 0) SettleOldSkins();
    else if (!std::exchange(Session::Get<Offer>().made, true)) UIPanelManager::I().EnqueuePanelPop(SKIN_COMPENSATE_PANEL, diamonds);
}

void SettleOldSkins() { UserManager::Change().CompensateSkin = false; }

void GrantVipClothes() {
    SkinStoreManager::I().AddPayPackageSkin();
    UserManager::ChangeCompensateData().vipBag = true;
}

void RepairOwedClothes() {
    const UserCompensateData& done = UserManager::CompensateData();
    if (!done.compensateSkin && OwnedOldSkin(OLD_SIGN_SKIN)) {
        SkinStoreManager::I().GetSignSkin();
        UserManager::ChangeCompensateData().compensateSkin = true;
    }
    if (!done.vipBag && store::StoreRecords::StoreSaveData().bag_vip) GrantVipClothes();
}

}  // namespace dressup
