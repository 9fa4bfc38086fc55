#pragma once
#include "dressup/screens/CloakRoomBuyItem.h"
#include "framework/base/ObjPool.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"

namespace dressup {

// The checkout: a sheet that lists the unpaid try-ons, and pays for those that are ticked.
class CloakRoomBuyPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void Show(const Args& args) override;
    void EnterAnimation() override;
    void QuitAnimation(bool destroy, bool force) override;
    bool Escape() override;

private:
    SkinDic Selection() const;
    bool Recount();  // whether the ticked rows can be paid
    void Buy();
    void Slide(float to, float backdrop, Action<> arrived);

    Ref<Node> contentRect, tempRect, rowPrefab, rows, settleCoinItem, settleDiamondItem;
    Ref<ButtonPro> closeBtn, buyBtn;
    Ref<Image> bgImg, buyBtnImg;
    Ref<TextBlend> buyBtnText, settleCoinText, settleDiamondText;
    std::optional<ObjPool<CloakRoomBuyItem>> buyItemPool;
    std::vector<Ref<CloakRoomBuyItem>> buyItems;
    bool quitAnim = false;
    FIELDS(CloakRoomBuyPanel, contentRect, tempRect, rowPrefab, rows, settleCoinItem, settleDiamondItem, closeBtn, buyBtn, bgImg, buyBtnImg,
           buyBtnText, settleCoinText, settleDiamondText)
};

}  // namespace dressup
