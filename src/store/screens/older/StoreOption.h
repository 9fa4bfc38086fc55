#pragma once
#include "store/goods/StoreGizmos.h"
#include "store/screens/older/OlderCell.h"

namespace store {

// A pack or a suit of furniture in the older stores: content/store/StoreOption.xml. Serves the goods up to fur_kb_3.
class StoreOption : public OlderCell {
public:
    // Without a `price`, that of the table holds.
    void InitDisplay(GoodsEnum goods, bool inMainStore, int price, Action<> tooFewDiamonds);
    void RefreshInfo() override { RefreshPrice(); }
    void RefreshPrice();
    void OnRefreshText() override;
    void OnUpdate() override;
    void OnHide() override;

private:
    enum Look { PLAIN, READY, NOT_READY };  // the last two of an advert
    bool IsSuit() const { return curType >= GoodsEnum::fur_xy; }
    bool IsAdvert() const { return curType == GoodsEnum::diamond_1 || curType == GoodsEnum::tip_1 || curType == GoodsEnum::ap_30; }
    void ShowPack();
    void ShowDiscount();
    void UpdateBtn(bool ready);
    void DiamondPerTimmer(const std::string& left) { adText->SetText(left); }

    Ref<Node> adObj, suit, themeMarkBgImg;
    Ref<Image> bgImg, offImg, detailImg;
    Ref<TextBlend> adText, offText, furnitureText, priceText;
    Ref<StoreGizmos> gizmos;
    std::vector<Color> offMarkCols;
    std::vector<Picture> detailSprites;
    std::vector<Picture> bgSprites;  // by Look
    int advertsShown = 0;            // today's count, as the label has it
    FIELDS(StoreOption, adObj, suit, themeMarkBgImg, bgImg, offImg, detailImg, adText, offText, furnitureText, priceText, gizmos,
           offMarkCols, detailSprites, bgSprites)
};

}  // namespace store
