#pragma once
#include "engine/draw/Image.h"
#include "framework/widgets/ButtonPro.h"
#include "store/goods/PriceTag.h"
#include "store/goods/StoreOptionBase.h"

namespace store {

// How a pack of diamonds, coins, hints or energy looks in either store: content/store/Pack.xml.
class PackView : public Component {
public:
    void Show(const GoodsInfo& row, BigNum coins);
    void RefreshText(const GoodsInfo& row);

private:
    Ref<Image> gizmoImg;
    Ref<TextBlend> gizmoText, coinText, resValueText;
    Ref<Node> resOffMarkRect;                                 // says that the first purchase pays double
    std::vector<Picture> diamondSps, coinSps, apSps, tipSps;  // by row; the last one serves for all further ones
    FIELDS(PackView, gizmoImg, gizmoText, coinText, resValueText, resOffMarkRect, diamondSps, coinSps, apSps, tipSps)
};

// Base of the cells in the stores' grids. Only the price buys: whoever touches the picture wants to look at it.
class PackOption : public StoreOptionBase {
public:
    void Started() override { button->onClick.Add({this, &PackOption::BtnClick}); }
    void OnRefreshText() override { pack->RefreshText(curGoodsInfo); }
    void RefreshInfo() override { price->ShowPrice(curGoodsInfo, diamondCost); }

protected:
    void Dress() override;
    virtual void BtnClick() { BtnClickCall(); }

    Ref<ButtonPro> button;
    Ref<PackView> pack;
    Ref<PriceTag> price;
    FIELDS(PackOption, button, pack, price)
};

}  // namespace store
