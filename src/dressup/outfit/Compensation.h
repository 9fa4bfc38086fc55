#pragma once

// What a player is owed from earlier versions and from the store. Each is paid once, however often it is asked for.
namespace dressup {

void CompensateOldSkins();  // in diamonds, through a pop-up
void SettleOldSkins();      // the diamonds were taken; until then each start offers them
void GrantVipClothes();
void RepairOwedClothes();  // for the old sign-in skin, and for a VIP package whose clothes never came

}  // namespace dressup
