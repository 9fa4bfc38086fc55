/*
 * Runs a loop between the wardrobe's try-ons and the screen: a tap on a cell changes the try-ons,
 * and Refresh then redraws the figure, the cells and the button that fits their status. The
 * pop-ups answer through the messages bound in OnAwake, whose handlers save, add or drop items.
 * UpdatePanel resets the try-ons to the saved outfit before it loads the figure, and OnLoaded does
 * the first drawing. The fields mode, option and curPart decide which items ShowPart asks the
 * wardrobe for.
 */
#include "dressup/screens/CloakRoomPanel.h"

#include "doors/Hotel.h"
#include "doors/Main.h"
#include "doors/Travel.h"
#include "dressup/outfit/UICommon.h"
#include "dressup/screens/Reports.h"
#include "dressup/screens/RoomGuide.h"
#include "engine/base/PlayCommand.h"
#include "engine/touch/Input.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/PurseTexts.h"
#include "platform/language/I18n.h"

namespace dressup {

COMPONENT(CloakRoomPanel)

PLAY_COMMAND("dressing room", "", [](const PlayWords&) { UIPanelManager::I().ShowPanel(CLOAK_ROOM_PANEL); })

namespace {

constexpr float LOADING_SECONDS = 0.8f, OPTION_MOVE_DUA = 0.1f;
constexpr float FACE_MODE_PLAYER_CONTENT_POS_Y = -830, FACE_MODE_PLAYER_CONTENT_SCALE = 2, PLAYER_CONTENT_ANIM_DUA = 0.25f;

SkinStoreManager& Wardrobe() { return SkinStoreManager::I(); }

void AskForNewFace() {
    UIPanelManager::I().ShowPanel(CLOAK_ROOM_FACE_SAVE_PANEL, Wardrobe().TryOnData().curSkinDic);
    ReportClick("char_set");
}

}  // namespace

void CloakRoomPanel::OnAwake() {
    On(Cloak_Room_refreshProfit, {this, &CloakRoomPanel::RefreshCounters});
    On(Cloak_Room_Exit, {this, &CloakRoomPanel::Exit});
    On(Cloak_Room_Show_Buy_Success, {this, &CloakRoomPanel::OnBought});
    On(Cloak_Room_Wear_Skin, {this, [this](SkinDic items) { Wardrobe().WearSkins(items), Refresh(); }});
    On(Cloak_Room_Mode_Switch, {this, &CloakRoomPanel::CloakModeSwitch});
    // Unlike the two option buttons, this keeps curPart, so the same tab is open after the switch.
    On(Cloak_Room_Option_Switch, {this, [this] { Wardrobe().SaveSkinsSyncToTryOnSkins(), OptionSwitch(); }});
    // Saving must come first: CloakModeSwitch copies the saved outfit over the try-ons, and the
    // paid face would be lost.
    On(Cloak_Room_Face_Save, {this, [this] { Wardrobe().TryOnSkinsSyncToSaveSkins(false), CloakModeSwitch(); }});
    On(Cloak_Room_Show_Buy, {this, &CloakRoomPanel::OpenCheckout});
    grid->onTab.Add({this, [this](ShopPart part) { ShowPart(part, true); }});
    grid->onItem = {this, &CloakRoomPanel::PartItemClick};
}

void CloakRoomPanel::OnStart() {
    closeBtn->onClick.Add({this, &CloakRoomPanel::Escape});
    wearBtn->onClick.Add({this, &CloakRoomPanel::Save});
    faceBuyBtn->onClick.Add(&AskForNewFace);
    for (auto& button : {buyBtn, signBuyBtn, payPackageBtn, passBtn}) button->onClick.Add({this, &CloakRoomPanel::OpenCheckout});
    // Both buttons run the same toggle. That works because RefreshOption disables the button of
    // the option that is already open, so a tap can only come from the other one.
    for (auto& button : {allOptionBtn, mineOptionBtn}) button->onClick.Add({this, [this] { curPart = ShopPart::all, OptionSwitch(); }});
    topCoinBtn->onClick.Add({this, [] { UIPanelManager::I().ShowStorePanel(StoreType::Coins, true, false); }});
    topDiamondBtn->onClick.Add({this, [] { UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, false); }});
    playerBtn->onClick.Add({playerSk.Get(), &StoreFigure::PlayNextIdle});
    // If there is a question to ask, the mode stays as it is until the pop-up sends its answer as
    // a message.
    cloakModeBtn->onClick.Add({this, [this] {
        if (!AsksFirst(false)) CloakModeSwitch();
    }});
}

void CloakRoomPanel::InitLayout() {
    UpdateSkinPanel::InitLayout();
    PlaceTopBar(*topRect, centerRect.Get());
}

// ---- opening and closing ----

void CloakRoomPanel::UpdatePanel() {
    SDKManager::OnEvent_Qv_CommonData("char_custom");
    // OnHide sends the same message with false, so the two must stay paired.
    ModuleManager::I().Notification(MSG_Main_fakeHide, true);
    UIPanelManager::I().PropertyRefresh();
    // Try-ons live in the wardrobe and not in this panel, so they are reset before anything is
    // drawn from them.
    Wardrobe().SaveSkinsSyncToTryOnSkins();
    RoomGuide::Entered();
    LoadFigure(Wardrobe().Record().gender, LOADING_SECONDS, {this, &CloakRoomPanel::OnLoaded});
}

void CloakRoomPanel::OnLoaded() {
    RefreshCounters();
    diamondCostText->SetText(std::to_string(FACE_COST_DIAMONDS));
    playerSk->SetGender(Wardrobe().Record().gender);
    ShowMode();
    // While the guide's wear step is due, the room opens on the shenti tab instead of all.
    ShowPart(RoomGuide::WearIsDue() ? ShopPart::shenti : ShopPart::all, false);
    Refresh();
    if (!RoomGuide::WearIsDue()) return RoomGuide::PointAtNextButton(mineOptionBtn->node, cloakModeBtn->node);
    // Scrolling is locked so that the cell the guide points at stays in place; PartItemClick
    // unlocks it. Refresh has run by now, so the cells are up to date.
    grid->scrollRect->vertical = false;
    RoomGuide::PointAtFreeItem(grid->FreeCell(), wearBtn->node);
}

// Only the statuses wear and buy raise the question; with sign, pass, payPackage or noChange the
// caller goes on at once. Leaving with unpaid items opens the panel with true, true, false: an
// exit, something to buy, no mode switch. True as the result means that the caller must hold back.
bool CloakRoomPanel::AsksFirst(bool isExit) {
    CloakSelectStatus status = Wardrobe().GetCloakSelectStatus();
    if (status != CloakSelectStatus::wear && status != CloakSelectStatus::buy) return false;
    UIPanelManager::I().ShowPanel(CLOAK_SAVE_PANEL, isExit, status == CloakSelectStatus::buy, !isExit);
    return true;
}

bool CloakRoomPanel::Escape() {
    if (!AsksFirst(true)) HideThis(true);
    return true;
}

// Here face mode only steps back to the clothes, and that switch drops the try-ons. Escape, when
// it has nothing to ask, closes the room in either mode.
void CloakRoomPanel::Exit() {
    if (mode == CloakRoomMode::face) CloakModeSwitch();
    else HideThis(true);
}

void CloakRoomPanel::OnHide() {
    UpdateSkinPanel::OnHide();
    ModuleManager& modules = ModuleManager::I();
    // These go out at every close, whether or not anything was saved.
    modules.Notification(MSG_Main_fakeHide, false);
    modules.Notification(MSG_Hotel_RefreshCashier);
    modules.Notification(MSG_Main_Skin_Change);
    modules.Notification(MSG_Travel_SkinChanged);
    // The pop-ups send their answers to this room, so none of them may stay open after it.
    for (const AnyPanel& popUp :
         std::initializer_list<AnyPanel>{CLOAK_ROOM_BUY_PANEL, CLOAK_BUY_SUCCESS_PANEL, CLOAK_SAVE_PANEL, CLOAK_ROOM_FACE_SAVE_PANEL})
        UIPanelManager::I().HidePanel(popUp, true);
}

// ---- trying on ----

void CloakRoomPanel::ShowPart(ShopPart part, bool animate) {
    // Remembered so that OptionSwitch and OnBought can draw the same part again.
    curPart = part;
    grid->Show(part, Wardrobe().GetCloakDatas(part, mode, option), Wardrobe().Record().gender, Wardrobe().TryOnData(), animate);
}

// Refresh has to come before the guide is told, since it sets keepButton anew for the item just
// tried on. In face mode, or when nothing differs from the saved outfit, keepButton is null here.
void CloakRoomPanel::PartItemClick(const CloakData& item) {
    Wardrobe().TryOn(item);
    Refresh();
    RoomGuide::ItemTried(grid->FreeCell(), keepButton);
    grid->scrollRect->vertical = true;
}

// Call this after each change to the try-ons, the saved outfit or the mode: it asks for the status
// afresh and keeps none of it but keepButton. It doesn't choose which items are listed; that is
// ShowPart's work.
void CloakRoomPanel::Refresh() {
    using enum CloakSelectStatus;
    playerSk->UpdatePlayerSkin(Wardrobe().TryOnData().curSkinDic);
    grid->Refresh(Wardrobe().TryOnData());

    CloakSelectStatus status = Wardrobe().GetCloakSelectStatus();
    bool isFace = mode == CloakRoomMode::face;
    // Cleared first, so that it never points at a button from an earlier status that is now
    // hidden.
    keepButton = nullptr;
    // Each status belongs to one button, so at most one of the five is shown. In face mode all
    // five are hidden and faceBuyBtn takes their place, for any status but noChange.
    for (auto& [button, shownFor] :
         {std::pair{wearBtn, wear}, {buyBtn, buy}, {signBuyBtn, sign}, {passBtn, pass}, {payPackageBtn, payPackage}}) {
        bool isShown = !isFace && status == shownFor;
        button->node->SetActive(isShown);
        if (isShown) keepButton = button->node;
    }
    faceBuyBtn->node->SetActive(isFace && status != noChange);
    buyText->SetText(I18n::GetFormattedText("Dress_button_buydress", {static_cast<int>(Wardrobe().GetTryOnNoBuySkinNameDic(true).size())}));
}

void CloakRoomPanel::RefreshCounters() { PurseTexts{.coins = coinText, .diamonds = diamondText}.Refresh(); }

// ---- keeping ----

void CloakRoomPanel::Save() {
    // Saved before Refresh, so that the status is taken against the new outfit.
    Wardrobe().TryOnSkinsSyncToSaveSkins(true);
    Refresh();
    RoomGuide::ActionPressed();
}

void CloakRoomPanel::OpenCheckout() {
    // The cart is worked out when the sheet opens, and the sheet keeps its own rows from then on.
    UIPanelManager::I().ShowPanel(CLOAK_ROOM_BUY_PANEL, Wardrobe().GetTryOnNoBuySkinNameDic(false));
    RoomGuide::ActionPressed();
}

void CloakRoomPanel::OnBought(SkinDic paid) {
    // The items must be the player's before Refresh, or the buttons would still be chosen as if
    // they were unpaid.
    Wardrobe().AddOwnSkins(paid);
    Refresh();
    UIPanelManager::I().ShowPanel(CLOAK_BUY_SUCCESS_PANEL, paid);
    // The purchase may add to the player's own items, so that list is fetched again; with all
    // open, the cells from Refresh are enough.
    if (option == CloakRoomOption::mine) ShowPart(curPart, false);
}

// ---- all or mine; clothes or face ----

void CloakRoomPanel::OptionSwitch() {
    // Changed before ShowPart, which passes it to the wardrobe as a filter.
    option = option == CloakRoomOption::all ? CloakRoomOption::mine : CloakRoomOption::all;
    RefreshOption();
    ShowPart(curPart, false);
    Refresh();
    if (option == CloakRoomOption::mine) RoomGuide::MineOpened();
}

void CloakRoomPanel::RefreshOption() {
    constexpr Color BLACK{0, 0, 0, 1}, WHITE;
    bool isMine = option == CloakRoomOption::mine;
    allOptionBtn->interactable = isMine;
    mineOptionBtn->interactable = !isMine;
    allOptionText->SetColor(isMine ? WHITE : BLACK);
    mineOptionText->SetColor(isMine ? BLACK : WHITE);
    Tween::KillAll(selectOptionBgRect.Get());
    // The marker travels by the room left beside it: in a bar 300 wide, a marker of 140 goes to
    // 160 for mine and back to 0 for all.
    Tween::AnchoredMoveX(selectOptionBgRect.Get(), isMine ? optionConRect->Width() - selectOptionBgRect->Width() : 0, OPTION_MOVE_DUA);
}

// Whatever was tried on is dropped.
void CloakRoomPanel::CloakModeSwitch() {
    TheInput().WindowsChange();
    mode = mode == CloakRoomMode::clothes ? CloakRoomMode::face : CloakRoomMode::clothes;
    // The option bar is hidden in face mode, so with mine left on the player couldn't get back to
    // all.
    if (mode == CloakRoomMode::face) option = CloakRoomOption::all;
    // Has to precede ShowPart and Refresh, which both draw from the try-ons.
    Wardrobe().SaveSkinsSyncToTryOnSkins();
    ShowMode();
    ShowPart(ShopPart::all, false);
    Refresh();
    if (mode == CloakRoomMode::face) RoomGuide::FaceOpened();
}

// Sets up what depends on the mode alone; items, figure and buttons are left to ShowPart and
// Refresh.
void CloakRoomPanel::ShowMode() {
    bool isFace = mode == CloakRoomMode::face;
    for (auto& shown : {optionConRect, faceIconObj, shopBg}) shown->SetActive(!isFace);
    clothesIconObj->SetActive(isFace);
    RefreshOption();
    // The all tab is kept in both modes; any other tab shows only in the mode that IsFacePart
    // assigns it to.
    grid->ShowTabs([=](ShopPart part) { return part == ShopPart::all || IsFacePart(part) == isFace; });

    // A second switch within the quarter second must stop the first move, or both would work on
    // playerCon. The figure goes to twice its size at -830 for faces, and back to size 1 at 0 for
    // clothes.
    playerConSeq.Kill();
    playerConSeq = Sequence()
                       .Append(Tween::Scale(playerCon.Get(), isFace ? FACE_MODE_PLAYER_CONTENT_SCALE : 1, PLAYER_CONTENT_ANIM_DUA))
                       .Join(Tween::AnchoredMoveY(playerCon.Get(), isFace ? FACE_MODE_PLAYER_CONTENT_POS_Y : 0, PLAYER_CONTENT_ANIM_DUA));
    if (isFace) playerSk->StandStill();
    else playerSk->PlayIdle();
}

}  // namespace dressup
