#pragma once
#include "garden/flowers/FlowerItemOption.h"
#include "garden/flowers/SeedItemOption.h"
#include "garden/model/GardenPanel.h"
#include "store/widgets/ADButton.h"

namespace garden {

// The flower room: 24 plots, the drawer of seeds, the offer of the next plot, and the ways to the flip game, the backpack and the
// orders. It leads new players through their first planting.
class FlowerRoomPanel : public GardenPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnHide() override;

    // ---- for its plots ----
    void OpenDrawer(FlowerItemOption* plot);
    void OfferPlot();
    void LackTipShow(FPitem missing);
    void GuideAfterFirstFeeding();

private:
    void Back() override;
    void Close() override;
    void BuildPlots();
    void ResetPanel();
    void GoFPGame();
    void CloseBackPanel();  // the drawer
    void ZhongZhiClick(FPitem kind);
    void CloseOffer();
    void LandLockClick();
    void LandLockClick_Ad();
    void UnlockNextPlot(const char* paidWith);
    void ShowRedTip_Order();
    void BeginGuides();
    void BeginPlantingGuide();
    void PointAtOrders();

    Ref<Node> gameBgGroup, optionPrefab, redTip_order;
    Ref<ButtonPro> updataBtn, backBtn, gameBtn, orderBtn;
    // the drawer
    Ref<Node> backPanel, backGroup, item_xuanzhong;
    Ref<SeedItemOption> seedOptionPrefab;
    Ref<Button> zheZhao, closeBack;
    // the offer of a plot
    Ref<Node> landLockPanel;
    Ref<ButtonPro> closeLandBtn, zsLockBtn;
    Ref<ADButton> adButton;
    Ref<Text> zs_num;
    // the tip on what is missing
    Ref<Node> lackTipPanel;
    Ref<ButtonPro> closeLackTipBtn, goGameBtn;
    Ref<Image> lackTipIcon;
    Ref<Text> lackTipTxt;

    std::vector<Ref<FlowerItemOption>> AllLand;
    Ref<FlowerItemOption> current_item;  // that the drawer is open for
    Tween slide;
    std::optional<int> returnId;  // the order whose return will light the red mark
    FIELDS(FlowerRoomPanel, gameBgGroup, optionPrefab, redTip_order, updataBtn, backBtn, gameBtn, orderBtn, backPanel, backGroup,
           item_xuanzhong, seedOptionPrefab, zheZhao, closeBack, landLockPanel, closeLandBtn, zsLockBtn, adButton, zs_num, lackTipPanel,
           closeLackTipBtn, goGameBtn, lackTipIcon, lackTipTxt)
};

}  // namespace garden
