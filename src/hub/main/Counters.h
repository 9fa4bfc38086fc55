#pragma once
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "hub/main/MainLayout.h"
#include "hub/main/StarDetail.h"

namespace hub {

// What the player has, above the hub's screens: the hotel's stars, coins, energy and diamonds. What is won flies there.
class Counters : public Component {
public:
    Ref<ButtonPro> coinBtn, apBtn, diamondBtn;
    Ref<StarDetail> starDetail;

    void Woken() override;
    void EachFrame() override;
    void Show(const MainLayout& layout);
    void RefreshCurrencies();
    void RefreshStar();

    FIELDS(Counters, coinBtn, apBtn, diamondBtn, starDetail, coinText, apText, diamondText, starCon, starBtn, starLvText, starRect)

private:
    Ref<TextBlend> coinText, apText, diamondText, starLvText;
    Ref<ButtonPro> starBtn;
    Ref<Node> starCon, starRect;
};

}  // namespace hub
