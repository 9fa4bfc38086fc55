/*
 * Lists the cart as pooled rows, adds up the ticked ones and takes the payment. Show fills the
 * rows, and each tap on a row leads to Recount, which prices the ticked items and dresses the buy
 * button to match. Buy counts once more, pays, and sends the paid items to the dressing room,
 * which adds them to the wardrobe. Leaving by Escape slides the sheet out, while a purchase closes
 * it without the slide.
 */
#include "dressup/screens/CloakRoomBuyPanel.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/UICommon.h"
#include "dressup/screens/Reports.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"

namespace dressup {

COMPONENT(CloakRoomBuyPanel)

namespace {
constexpr const char *BUY_BG_ENABLE_COLOR = "#FFD100", *BUY_BG_UNABLE_COLOR = "#909090";
constexpr const char *BUY_TEXT_ENABLE_COLOR = "#432504", *BUY_TEXT_UNABLE_COLOR = "#FFFFFF";
constexpr float SLIDE_SECONDS = 0.35f, BACKDROP_ALPHA = 180 / 255.0f;
}  // namespace

// The pool outlives single showings: rows that aren't in use wait under tempRect.
void CloakRoomBuyPanel::OnAwake() { buyItemPool.emplace(rowPrefab.Get(), tempRect.Get()); }

void CloakRoomBuyPanel::OnStart() {
    closeBtn->onClick.Add({this, &CloakRoomBuyPanel::Escape});
    buyBtn->onClick.Add({this, &CloakRoomBuyPanel::Buy});
}

void CloakRoomBuyPanel::Show(const Args& args) {
    // The exchange empties buyItems before the old rows go back to the pool, so a row that is
    // handed out again below is listed once.
    for (Ref<CloakRoomBuyItem>& row : std::exchange(buyItems, {})) {
        row->node->SetParent(tempRect.Get(), Node::Keep::LocalValues);
        buyItemPool->PushOne(row.Get());
    }
    auto [cart] = CLOAK_ROOM_BUY_PANEL.Read(args);
    for (auto& [part, name] : cart) {
        CloakRoomBuyItem* row = buyItemPool->PopOne();
        row->node->SetParent(rows.Get(), Node::Keep::LocalValues);
        row->Show(*SkinStoreManager::I().Item(name));
        // Assigned and not added, so a reused row doesn't keep a listener from its last showing.
        row->OnClick = {this, &CloakRoomBuyPanel::Recount};
        buyItems.push_back(row);
    }
    // This waits until every row is in, because rows start ticked and the total must cover them
    // all.
    Recount();
    UIPanelBase::Show(args);
}

// Worked out from the rows' ticks at each call, so there is no second list to keep in step with
// them.
SkinDic CloakRoomBuyPanel::Selection() const {
    SkinDic ticked;
    for (auto& row : buyItems)
        if (row->IsSelected()) ticked[row->Item().part] = row->Item().skinName;
    return ticked;
}

bool CloakRoomBuyPanel::Recount() {
    SkinDic ticked = Selection();
    SkinsCost cost = SkinStoreManager::I().CaluSkinsCost(ticked);
    settleCoinItem->SetActive(cost.coin > 0);
    settleCoinText->SetText(BigNum(cost.coin).ToString());
    settleDiamondItem->SetActive(cost.diamond > 0);
    settleDiamondText->SetText(BigNum(cost.diamond).ToString());

    // The first obstacle that applies gives the text: an empty selection, then coins, then
    // diamonds. An exact balance is enough: 500 coins pay a cost of 500, while 499 show the coin
    // text.
    const char* obstacle = ticked.empty()                                         ? "Dress_tip_nodress"
                           : PropertyManager::UserGetProfit() < BigNum(cost.coin) ? "Hotel_text_nomoney"
                           : PropertyManager::UserGetDiamond() < cost.diamond     ? "Shop_text_noDiamond"
                                                                                  : nullptr;
    buyBtnText->SetText(obstacle ? I18n::GetText(obstacle)
                                 : I18n::GetFormattedText("Dress_button_buydress", {static_cast<int>(ticked.size())}));
    buyBtnImg->SetColor(Utils::GetColor(obstacle ? BUY_BG_UNABLE_COLOR : BUY_BG_ENABLE_COLOR));
    buyBtnText->SetColor(Utils::GetColor(obstacle ? BUY_TEXT_UNABLE_COLOR : BUY_TEXT_ENABLE_COLOR));
    return !obstacle;
}

// Money and clothes change hands within one frame, so they reach the disk together.
void CloakRoomBuyPanel::Buy() {
    // The balance may have changed since the last tick, so it is checked again here, right before
    // paying.
    if (!IsShown() || !Recount()) return;
    SkinDic paid = Selection();
    SkinsCost cost = SkinStoreManager::I().CaluSkinsCost(paid);
    // The two costs are independent, and one cart may take both.
    if (cost.coin > 0) PropertyManager::UserReduceProfit(cost.coin);
    if (cost.diamond > 0) PropertyManager::PayDiamonds(cost.diamond, "skin");
    // Sent after the payment: the dressing room's handler makes the clothes the player's own.
    UIPanelManager::I().Notification(Cloak_Room_Show_Buy_Success, paid);
    // Makes QuitAnimation take the base class's way out, so the sheet doesn't slide while the
    // success panel opens.
    quitAnim = false;
    HideThis();
    for (auto& row : buyItems)
        SDKManager::OnEventQv_Array({{"event_name", "unlock"}, {"target_key", "char_clothes"}, {"target_id", row->Item().skinName}});
}

bool CloakRoomBuyPanel::Escape() {
    quitAnim = true;
    HideThis();
    return true;
}

// The sheet starts its own height away from its place and the backdrop clear. With a height of 800
// it moves from -800 to 0 in 0.35 seconds, while the backdrop's alpha rises to 180 / 255, about
// 0.71. Only then is the entrance reported as completed.
void CloakRoomBuyPanel::EnterAnimation() {
    bgImg->SetColor({0, 0, 0, 0});
    contentRect->SetAnchoredY(-contentRect->Height());
    Slide(0, BACKDROP_ALPHA, {this, [this] { OnAnimationCompleted(PanelActionType::enter, false); }});
}

// The slide is only for a plain hide by Escape. A destroying or forced quit goes straight to the
// base class, as it can't wait for a tween to end.
void CloakRoomBuyPanel::QuitAnimation(bool destroy, bool force) {
    if (!quitAnim || destroy || force) return UIPanelBase::QuitAnimation(destroy, force);
    Slide(-contentRect->Height(), 0, {this, [this] { OnAnimationCompleted(PanelActionType::quit, false); }});
}

void CloakRoomBuyPanel::Slide(float to, float backdrop, Action<> arrived) {
    // An Escape during the entrance must stop that slide first, or two tweens would pull the sheet
    // in opposite directions.
    Tweener_.Kill();
    Tweener_ = Sequence()
                   .Append(Tween::AnchoredMoveY(contentRect.Get(), to, SLIDE_SECONDS))
                   .Join(Tween::Alpha(bgImg.Get(), backdrop, SLIDE_SECONDS))
                   .OnComplete(arrived);
}

}  // namespace dressup
