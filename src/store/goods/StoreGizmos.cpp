#include "store/goods/StoreGizmos.h"

#include "framework/base/BigNum.h"
#include "framework/base/Utils.h"

namespace store {

COMPONENT(StoreGizmos)

std::string AmountText(const Value& amount) { return amount.Is<int>() ? std::to_string(amount.As<int>()) : amount.As<BigNum>().ToString(); }

void StoreGizmos::Init(IncentiveType type, const Value& value, bool about, GoodsEnum goods) {
    node->SetScale(1);
    SetLogo(type, goods);
    valueText->SetText((about ? "≈" : "+") + AmountText(value));
}

void StoreGizmos::SetLogo(IncentiveType type, GoodsEnum goods) {
    bool isUnique = type >= IncentiveType::skinMan && type <= IncentiveType::signFurniture;
    logo->SetPicture(PictureOf(type, goods));
    if (isUnique) logo->node->SetSize({400, 400});
    else logo->SetNativeSize();
    ShowText(!isUnique);
}

Picture StoreGizmos::PictureOf(IncentiveType type, GoodsEnum goods) const {
    auto pack = [&](const std::vector<Picture>& sizes, int plain) {
        return goods == GoodsEnum::none ? sprites.at(plain) : sizes.at(Utils::StoreGizmosIndex(goods));
    };
    switch (type) {
        case IncentiveType::ap: return pack(apSp, 0);
        case IncentiveType::coin: return pack(coinSp, 1);
        case IncentiveType::diamond: return pack(diamondSp, 2);
        case IncentiveType::tips: return pack(tipSp, 3);
        case IncentiveType::star: return sprites.at(4);
        case IncentiveType::skinMan: return sprites.at(5);
        case IncentiveType::skinWoman: return sprites.at(6);
        case IncentiveType::signFurniture: return sprites.at(7);
        default: return sprites.at(0);
    }
}

}  // namespace store
