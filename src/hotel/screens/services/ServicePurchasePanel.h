/*
 * Holds the state that links the purchase manager's callbacks with the player's taps on the car's
 * screen. The callbacks change spUpFlag and carPause, and the road's speed and both speed-up
 * buttons are derived from these, so a change to either flag has to be followed by a refresh.
 */
#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "hotel/records/ServiceSaveData.h"
#include "hotel/screens/services/CarTimeLineBar.h"
#include "hotel/screens/services/ServiceCar.h"
#include "store/widgets/ADButton.h"
#include "store/widgets/DiamondButton.h"

namespace hotel {

class CoinOption;

// The service car's screen: what it brings arrives before the player's eyes, and can be hurried and collected.
class ServicePurchasePanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnAnimationCompleted(PanelActionType type, bool destroy) override;
    void OnHide() override;
    // The tutorial can't be left by the back key, since its next step needs this screen.
    bool Escape() override { return !tutFlag && DialogPanel::Escape(); }

private:
    // Outside the tutorial, no further speed-up can be started while one runs or while the car is
    // full.
    bool Blocked() const { return spUpFlag || carPause; }
    float RoadSpeed() const;
    void BuildCar();
    void RefreshCountUI();
    void RefreshPromises();
    void RefreshADBtn();
    void ChangeSpeed(float from);
    void Timmer(bool running, const std::string& timeLeft);
    void ServiceGotListener(const std::vector<ServiceCarTimeLineInfo>& deliveries);
    void ServiceVisibleListener(const ServiceCarTimeLine& round) { bar->Follow(round, spUpFlag); }
    void Load(CoinOption& bubble);
    void DiamondBtnClick();
    void AdBtnClick();
    void OkBtnClick();

    Color maxCol;
    Ref<TextBlend> countText, rvBtnText, adValueText, diaValueText;
    Ref<Image> maxGuideImg;
    Ref<ADButton> rvAdBtn;
    Ref<DiamondButton> diamondButton;
    Ref<ButtonPro> rvOkBtn;
    Ref<CarTimeLineBar> bar;
    Ref<Node> maxMark, optionContent, carContent, guideRect, adTextRect, diamondTextRect, numRectAd, numRectDia;
    // Both entries are read by index, so the list needs at least two.
    std::vector<Ref<Node>> anchors;  // where bubbles end, where they appear
    FIELDS(ServicePurchasePanel, maxCol, countText, rvBtnText, adValueText, diaValueText, maxGuideImg, rvAdBtn, diamondButton, rvOkBtn, bar,
           maxMark, optionContent, carContent, guideRect, adTextRect, diamondTextRect, numRectAd, numRectDia, anchors)

    Ref<ServiceCar> serviceCar;
    // Bubbles still sliding; each leaves the list on arrival, and OnHide returns the rest.
    std::vector<Ref<CoinOption>> bubbles;
    Tween tweener;
    bool spUpFlag = false, carPause = false;  // a speed-up runs; the car is full
    bool tutFlag = false;
    // Seconds since the promised amounts were last refreshed.
    float timmer = 0;
};

}  // namespace hotel
