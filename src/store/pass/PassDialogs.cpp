/*
 * Runs the small pop-ups that sell or explain the pass. Each Show unpacks its arguments into
 * fields before it calls the base, so that UpdateText and the buttons work with the values of this
 * opening. The base wires the button that leads to the pass screen, which is why an OnStart that
 * overrides it must call it first. The sale panel shows itself a second time, as a confirmation,
 * after a payment.
 */
#include "store/pass/PassDialogs.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(PassSalePanel)
COMPONENT(PassGuidePanel)
COMPONENT(PassSaleGuidePanel)
COMPONENT(PassUnlockGuidePanel)

void PassDialog::OnStart() { goBtn->onClick.Add({this, &PassDialog::GoBtnClick}); }

void PassDialog::GoBtnClick() {
    Close();
    // The 0 opens the track at the player's own level; 1 would open it at its end.
    UIPanelManager::I().ShowPanel(PASS_PANEL, 0);
}

// ---- PassSalePanel ----

static const char* TextOf(PassOffer offer) {
    switch (offer) {
        case PassOffer::decode: return "Pass_rewarddecode";
        case PassOffer::skin: return "Pass_rewardskin";
        case PassOffer::character: return "Pass_rewardcharacter";
        case PassOffer::bought: return "Pass_successbuy";
        default: return "Pass_rewardall";
    }
}

void PassSalePanel::OnStart() {
    PassDialog::OnStart();
    buyBtn->onClick.Add({this, &PassSalePanel::BuyBtnClick});
}

void PassSalePanel::Show(const Args& args) {
    std::tie(type, payCall) = PASS_SALE_PANEL.Read(args);
    // Once the pass is bought, buyBtn itself leads there, so a second button would be redundant.
    goBtn->node->SetActive(type != PassOffer::bought);
    PassDialog::Show(args);
}

void PassSalePanel::UpdateText() {
    guideText->SetText(I18n::GetText(TextOf(type)));
    if (type == PassOffer::bought) return buyText->SetText(I18n::GetText("Dress_button_guide1"));
    const GoodsInfo* goods = StoreManager::Find(EGoodsType::passVip, 0);
    buyText->SetText(StoreManager::MoneyPrice(goods ? goods->id : ""));
}

void PassSalePanel::BuyBtnClick() {
    if (type == PassOffer::bought) GoBtnClick();
    else StoreManager::Payment(EGoodsType::passVip, 0, false, 0, {}, {this, &PassSalePanel::Paid});
}

void PassSalePanel::Paid(bool paid) {
    // A payment that didn't go through leaves the offer open for another try.
    if (!paid) return;
    Close();
    payCall();
    UIPanelManager::I().ShowPanel(PASS_SALE_PANEL, PassOffer::bought, {});
}

// ---- PassGuidePanel ----

void PassGuidePanel::Show(const Args& args) {
    auto [go, target] = PASS_GUIDE_PANEL.Read(args);
    goFlag = go;
    // A target is kept only when go is set; without one, QuitAnimation closes in the ordinary way.
    targetRect = go ? target : nullptr;
    // The flight in QuitAnimation leaves the background at opacity 0 and the letter elsewhere, so
    // both are set back here.
    panelBG->SetOpacity(1);
    TweenTarget->SetAnchoredPosition({0, 70});
    PassDialog::Show(args);
}

void PassGuidePanel::UpdateText() { btnText->SetText(I18n::GetText(goFlag ? "Dress_button_guide1" : "Travel_button_know")); }

void PassGuidePanel::QuitAnimation(bool destroy, bool force) {
    constexpr float SECONDS = 0.3f;
    if (!targetRect) return PassDialog::QuitAnimation(destroy, force);
    Tweener_.Kill();
    panelBG->SetOpacity(0);
    Sequence flight;
    flight.Append(Tween::Move(TweenTarget.Get(), targetRect->Position(), SECONDS).Ease(Ease::Linear))
        .Join(Tween::Scale(TweenTarget.Get(), 0.1f, SECONDS).Ease(Ease::Linear));
    // The base finishes the closing only after the flight of 0.3 seconds, so both flags are
    // captured by value. Tweener_ keeps the sequence, so that a later Kill can stop it.
    Tweener_ = flight.OnComplete({this, [this, destroy, force] { PassDialog::QuitAnimation(destroy, force); }});
}

// ---- the hints ----

void PassSaleGuidePanel::OnStart() {
    PassDialog::OnStart();
    backBtn->onClick.Add({this, [this] { Close(); }});
}

void PassUnlockGuidePanel::Show(const Args& args) {
    auto [type, picture] = PASS_UNLOCK_GUIDE_PANEL.Read(args);
    curType = type;
    if (type == PassUnlock::reward || type == PassUnlock::guest) {
        visitorMark->SetActive(type == PassUnlock::guest);
        detailImg->node->SetActive(type == PassUnlock::reward);
        // Without a picture the image keeps the one it has.
        if (picture) detailImg->SetPicture(picture);
    }
    PassDialog::Show(args);
}

void PassUnlockGuidePanel::UpdateText() {
    detailText->SetText(I18n::GetText(curType == PassUnlock::guest ? "Pass_notyet" : "Pass_attention"));
}

}  // namespace store
