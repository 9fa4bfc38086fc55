#pragma once
#include "engine/skeleton/Skeleton.h"
#include "framework/widgets/ButtonPro.h"
#include "store/goods/BagContentView.h"
#include "store/goods/PriceTag.h"
#include "store/goods/StoreOptionBase.h"

namespace store {

std::string GiftTitle(const GoodsInfo& row);  // empty for the gifts that have none

// The wide cell of a gift, a bag or a team of waiters: content/store/GiftOption.xml. A bag shows its contents, and tells more
// when it is tapped.
class StoreDetailMultiOption : public StoreOptionBase {
public:
    void Started() override;
    void OnRefreshText() override;

private:
    void Dress() override;
    void ShowFigure();

    Ref<ButtonPro> buyBtn, thisBtn;
    Ref<Image> bgImg, detailImg;
    Ref<TextBlend> titleText, guideText;
    Ref<PriceTag> price;
    Ref<BagList> gizmosCon;
    Ref<Skeleton> figure;
    std::vector<Color> bgCols, bgColsWG;                   // by EGift, then the VIP bag of a woman; by EWaiterGift
    std::vector<Picture> detailSprites, detailSprites_WG;  // by EGift; by EWaiterGift
    std::vector<SkeletonAsset> skeletonDatas;              // who presents the first bag, the third, the VIP bag of a man and of a woman
    FIELDS(StoreDetailMultiOption, buyBtn, thisBtn, bgImg, detailImg, titleText, guideText, price, gizmosCon, figure, bgCols, bgColsWG,
           detailSprites, detailSprites_WG, skeletonDatas)
};

}  // namespace store
