#include "store/screens/PureStoreOption.h"

#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(PureStoreOption)

bool PureStoreOption::IsFree() const {
    return curGoodsInfo.IsAdvertRow() && curGoodsInfo.type == EGoodsType::diamond && StoreManager::HotelRVFreeFlag();
}

void PureStoreOption::Dress() {
    PackOption::Dress();
    ShowWayToPay();
    if (!curGoodsInfo.IsAdvertRow()) return;
    StoreManager::AdvertInStore(curGoodsInfo.type, mainStore).Offered();
    SDKManager::AddIncentiveListener({this, &PureStoreOption::UpdateBtn}, true);
    if (curGoodsInfo.type == EGoodsType::diamond) StoreManager::AddDiamondPerTimmerAction({this, &PureStoreOption::DiamondPerTimmer});
}

void PureStoreOption::ShowWayToPay() {
    priceText->SetActive(!curGoodsInfo.IsAdvertRow());
    adObj->SetActive(curGoodsInfo.IsAdvertRow() && !IsFree());
    freeText->SetActive(IsFree());
    bgImg->SetPicture(bgSprites.at(IsFree() ? FREE : PLAIN));
}

void PureStoreOption::UpdateBtn(bool ready) {
    tempAdFlag = ready;
    if (IsFree()) return;
    bool mustWait = curGoodsInfo.type == EGoodsType::diamond && StoreManager::DiamondPerLimit();
    bgImg->SetPicture(bgSprites.at(ready && !mustWait ? READY : NOT_READY));
    if (!mustWait) adText->SetText(I18n::GetText(ready ? "Shop_button_get" : "Case_text_adloading"));
}

void PureStoreOption::BtnClick() {
    if (!IsFree()) return BtnClickCall();
    StoreManager::ClaimFreeDiamonds(curGoodsInfo.value);
    ShowWayToPay();
    UpdateBtn(tempAdFlag);
}

void PureStoreOption::OnHide() {
    SDKManager::RemoveIncentiveListener({this, &PureStoreOption::UpdateBtn});
    StoreManager::RemoveDiamondPerTimmerAction({this, &PureStoreOption::DiamondPerTimmer});
}

}  // namespace store
