#pragma once
#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/screens/UpdateSkinPanel.h"
#include "framework/widgets/TextBlend.h"

namespace dressup {

// The dressing room: tries on clothes, or in its other mode faces. Trying on never touches the saved outfit, and nothing is
// paid here: its pop-ups do that. It lives from one opening to its close.
class CloakRoomPanel : public UpdateSkinPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override;

private:
    void OnLoaded();
    void ShowPart(ShopPart part, bool animate);
    void PartItemClick(const CloakData& item);
    void Refresh();  // figure, cells and buttons
    void RefreshCounters();
    void RefreshOption();
    void OptionSwitch();
    void CloakModeSwitch();
    void ShowMode();
    bool AsksFirst(bool isExit);  // the question about try-ons, where there is something to lose
    void Exit();
    void Save();
    void OpenCheckout();
    void OnBought(SkinDic paid);

    Ref<Node> centerRect, optionConRect, selectOptionBgRect, clothesIconObj, faceIconObj, shopBg;
    Ref<ButtonPro> closeBtn, wearBtn, buyBtn, allOptionBtn, mineOptionBtn, topCoinBtn, topDiamondBtn, cloakModeBtn, faceBuyBtn, playerBtn,
        signBuyBtn, payPackageBtn, passBtn;
    Ref<TextBlend> coinText, diamondText, diamondCostText, buyText, allOptionText, mineOptionText;

    Node* keepButton = nullptr;  // shown for what is tried on: wears or buys it
    CloakRoomMode mode = CloakRoomMode::clothes;
    CloakRoomOption option = CloakRoomOption::all;
    ShopPart curPart = ShopPart::all;
    Tween playerConSeq;

    FIELDS(CloakRoomPanel, centerRect, optionConRect, selectOptionBgRect, clothesIconObj, faceIconObj, shopBg, closeBtn, wearBtn, buyBtn,
           allOptionBtn, mineOptionBtn, topCoinBtn, topDiamondBtn, cloakModeBtn, faceBuyBtn, playerBtn, signBuyBtn, payPackageBtn, passBtn,
           coinText, diamondText, diamondCostText, buyText, allOptionText, mineOptionText)
};

}  // namespace dressup
