#pragma once
#include "engine/draw/Image.h"
#include "hotel/screens/money/OfflinePanel.h"
#include "store/widgets/DiamondButton.h"

namespace hotel {

// The pop-up of the earnings while away, with an offer for diamonds beside the advert. In variant B both add a fixed part
// of what a whole absence can earn, a few times a day.
class NewOfflinePanel : public OfflinePanel {
public:
    void OnAwake() override;
    void InitLayout() override;
    void UpdatePanel() override;
    void OnUpdate() override;

    void ResAPBtnClick();  // the part for energy; no button offers it

private:
    void ShowOffers(bool doubles) override;
    bool MayDouble() const override;
    bool ShowsDays() const override { return true; }
    void ShowDailyOffers();
    static void ShowDailyClaim(Node& button, BigNum part, int left);
    void ShowResetTime();
    void RefreshTopBar();
    void DiamondBtnClick();
    void PayPartAndEarnings(bool forAdvert);

    Ref<DiamondButton> diamondButton, resApBtn;
    Ref<ADButton> resAdBtn;
    Ref<Text> diamondValueText, coinSpText, diamondText, apText;
    Ref<Node> normalCon, resCon, timeGuide, topBar;
    std::vector<Ref<TextBlend>> resetTexts;
    std::vector<Picture> resApBtnSps;  // on offer, used up
    FIELDS(NewOfflinePanel, diamondButton, resApBtn, resAdBtn, diamondValueText, coinSpText, diamondText, apText, normalCon, resCon,
           timeGuide, topBar, resetTexts, resApBtnSps)

    BigNum resPartNum;
    bool apMaxFlag = false;
};

}  // namespace hotel
