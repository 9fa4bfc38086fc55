#pragma once
#include "store/goods/StoreGizmos.h"
#include "store/screens/older/OlderCell.h"
#include "store/widgets/ADButton.h"

namespace store {

// The wide card of a special offer in the older full store: content/store/NoadsDetail.xml. Serves the starter gift, the
// energy gift, no adverts, the daily diamonds and those for an advert.
class NoadsDetail : public OlderCell {
public:
    using OlderCell::Init;
    void Init(GoodsEnum goods);
    void RefreshInfo() override;
    void OnRefreshText() override;
    void OnUpdate() override;
    void OnHide() override;

private:
    void LayOut(bool large);
    void ShowGift();
    void UpdateBtn(bool ready);

    Ref<ADButton> adButton;
    Ref<Image> bgImg, detailImg, buyBtnImg;
    Ref<Node> offMark, hotMark, redMark, giftGizmosObj;
    Ref<TextBlend> titleText, guideText, btnText, numText;
    Ref<StoreGizmos> gizmos_diamond, gizmos_tip, gizmos_coin, gizmos_ap;
    std::vector<Color> bgCols;           // the gift, diamonds, energy, no adverts
    std::vector<Picture> detailSprites;  // of the last three
    std::vector<Picture> buyBtnSprites;  // the gift, the others, claimed
    FIELDS(NoadsDetail, adButton, bgImg, detailImg, buyBtnImg, offMark, hotMark, redMark, giftGizmosObj, titleText, guideText, btnText,
           numText, gizmos_diamond, gizmos_tip, gizmos_coin, gizmos_ap, bgCols, detailSprites, buyBtnSprites)
};

}  // namespace store
