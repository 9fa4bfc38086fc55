#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "garden/model/GardenPanel.h"
#include "garden/model/GardenTables.h"

namespace garden {

// A step of the clover track: how much clover it asks for, or the button that pays its diamonds.
class CloverShopDiamondItemOption : public MonoBase {
public:
    void Show(const DiamondRewardData& row);

private:
    void ShowStatus();
    void Click();

    Ref<ButtonPro> click;
    Ref<Node> lockIcon, cloverIcon;
    Ref<Image> bg, diamondIcon;
    Ref<Text> btnTxt, btnTxt2, diamondReward;
    DiamondRewardData step;
    FIELDS(CloverShopDiamondItemOption, click, lockIcon, cloverIcon, bg, diamondIcon, btnTxt, btnTxt2, diamondReward)
};

// The clover track: diamonds for all the clover that building has brought so far. Clover is never spent.
class CloverShopPanel : public GardenPanel {
public:
    void UpdatePanel() override;

private:
    Ref<Node> cloverShopGroup, cloverShopPrefab;
    FIELDS(CloverShopPanel, cloverShopGroup, cloverShopPrefab)
};

}  // namespace garden
