#include "store/screens/older/OlderCell.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "store/core/StoreManager.h"

namespace store {

void OlderCell::SetGoods(GoodsEnum goods) {
    curType = goods;
    node->SetName(std::string(TypeOf<GoodsEnum>().EnumNameOf(static_cast<int>(goods))));
    node->SetOpacity(1);
}

void OlderCell::BtnClick() {
    if (curType == GoodsEnum::diamond_1 && (AdvertsUsedUp() || StoreManager::DiamondPerLimit())) return;
    StoreManager::Payment(curType, mainStore, diamondCost, {}, callBack);
}

void OlderCell::Visible(float upper, float lower) {
    float y = node->Position().y, half = node->Height() / 2;
    node->SetOpacity(y + half >= lower && y - half <= upper ? 1 : 0);
}

std::string OlderCell::MoneyPrice(const std::string& productId) {
    const ProductDetails* product = StoreManager::GetGoodsInfoWithKey(productId);
    return product ? product->Price : Common::BUR_GUIDE;
}

bool OlderCell::AdvertsUsedUp() { return StoreManager::PurchasesTokenData().adTimes >= Common::ADTIMES_PER_DAY; }

std::string OlderCell::TimeToNewDay() {
    StoreManager::CheckDaily();
    TimeSpan left = StoreManager::PurchasesTokenData().GetAdDTMark() + Common::DIAMOND_VIDEO_INTERVAL - Session::Get<Clock>().Now();
    return Utils::ToStringFormat(left, Common::DT_FORMAT_HOUR);
}

}  // namespace store
