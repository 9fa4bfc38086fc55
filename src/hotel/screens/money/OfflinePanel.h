#pragma once
#include "engine/base/DateTime.h"
#include "framework/base/BigNum.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "store/widgets/ADButton.h"

namespace hotel {

// What the hotel earned while the player was away. An advert adds a quarter of an hour's income, or as much again once the
// player was away for longer than that. The game opens NewOfflinePanel, which offers more.
class OfflinePanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnHide() override;

protected:
    static constexpr const char *MORE_KEY = "ad_hotel_moreReward", *AD_LOADING_TEXT = "Case_text_adloading";

    virtual void ShowOffers(bool doubles);
    virtual bool MayDouble() const { return true; }
    virtual bool ShowsDays() const { return false; }

    static BigNum Earned();
    static void WriteGain(Text& text, BigNum coins);
    static void AdvertOffered();
    static void Watch(Action<> watched);
    void ShowAmount(Node& button, Text& amount, bool doubles);
    BigNum RaisedAmount() const { return Earned() + (changeState ? Earned() : baseNum); }
    void Pay(BigNum coins, const char* key = MORE_KEY);  // in place of what was earned; closes the pop-up

    Ref<Text> coinText, timeText, maxText, adValueText;
    Ref<Node> fillRect;
    Ref<ButtonPro> okBtn;
    Ref<ADButton> adButton;
    Vec2 POS_AD_TEXT{34, 30}, POS_AD_TEXT_NORMAL{34, 0};  // of a caption above an amount, and of one alone
    FIELDS(OfflinePanel, coinText, timeText, maxText, adValueText, fillRect, okBtn, adButton, POS_AD_TEXT, POS_AD_TEXT_NORMAL)

private:
    void UpdateProcess();
    void OkBtnClick();

    BigNum tempNum, baseNum;
    bool changeState = false;  // the offers double the earnings
    float timmer = 0;
};

}  // namespace hotel
