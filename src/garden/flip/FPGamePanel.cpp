/*
 * Runs the panel of a card game whose state lies in FPgameManager; the cards in AllGeZi only show
 * that record and are built anew for each board. OnStart wires the buttons, then shows the
 * recorded board through InitGameUI or moves on to the next through UpdateGameUIData. The cards
 * call back to find their neighbours, count flips and have props explained. They share the
 * canClick flag with the panel: a prop clears it when it starts, and ReleaseProps sets it again.
 */
#include "garden/flip/FPGamePanel.h"

#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"
#include "garden/model/Guide.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace garden {

COMPONENT(FPGamePanel)

namespace {
FPgameManager& Game() { return FPgameManager::I(); }

void OpenBackpack() {
    UIPanelManager::I().ShowPanel(FlowerRomBack_Panel);
    UIPanelManager::I().Notification(ClickSeed_FlowerRomBack_Panel);
}

void BeginGuide() {
    Guide::Show(TutMode::garden_getfeiliao);
    Guide::MarkDone(&TutorialData::garden_getfeiliao);
}
}  // namespace

void FPGamePanel::OnAwake() {
    On(FPGame_UpdateProperty, {this, &FPGamePanel::ShowEnergy});
    // Both answer with a node, or with null if no card holds the item.
    On(GetFeiLiaoBtn, {this, [this] { return FirstCardWith(FPitem::HuaFei_Lv1); }});
    On(GetSeedBtn, {this, [this] { return FirstCardWith(FPitem::FengLing); }});
}

void FPGamePanel::Show(const Args& args) {
    // Without a callback in the arguments, the one stored earlier stays.
    if (auto [closed] = FPGame_Panel.Read(args); closed) ClickCall = closed;
    GardenPanel::Show(args);
}

void FPGamePanel::UpdatePanel() {
    // A prop clears this flag and a later timer sets it again. Setting it here keeps props usable
    // if that timer never ran.
    Game().Change().canClick = true;
    ShowEnergy();
    SDKManager::OnEvent_UMeng("kw_garden", "flop_enter", "1");
    opeCount = 0;
    EventManager::TimmerInit(ETimmerType::Garden_Flip);
}

void FPGamePanel::OnStart() {
    GardenPanel::OnStart();
    backBtn->onClick.Add(&OpenBackpack);
    apBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(GardenAPGuide_Panel); }});
    noBtn->onClick.Add({this, [this] { itemTip->SetActive(false); }});
    yesBtn->onClick.Add({this, &FPGamePanel::Confirm});
    sureBtn->onClick.Add({this, &FPGamePanel::Confirm});
    WireDesignerSettings();

    if (Game().GameSaveData().isone_upData) Game().DealGuidedBoard();
    if (Game().PositionData_AllClickGet_Protect()) UpdateGameUIData();
    else InitGameUI();
    if (Guide::LockFor(&TutorialData::garden_getfeiliao)) BeginGuide();
}

void FPGamePanel::WireDesignerSettings() {
    // Pairs each input field with the number it edits, so that filling in and reading back go over
    // one table. Being static, it can be used in the lambda below without a capture.
    static constexpr std::pair<Ref<InputField> FPGamePanel::*, int FPgameData::*> NUMBERS[] = {
        {&FPGamePanel::dj_num, &FPgameData::dj_num},
        {&FPGamePanel::cw_num, &FPgameData::cw_num},
        {&FPGamePanel::shalou_num, &FPgameData::shalou}};
    for (auto [field, number] : NUMBERS) (this->*field)->SetValue(std::to_string(Game().GameSaveData().*number));
    settingBtn->onClick.Add({this, [this] { settingUI->SetActive(true); }});
    changeBtn->onClick.Add({this, [this] {
        // atoi makes 0 of a text that doesn't begin with a number.
        for (auto [field, number] : NUMBERS) Game().Change().*number = std::atoi((this->*field)->Value().c_str());
        settingUI->SetActive(false);
        UpdateGameUIData();
    }});
}

// An open tip is answered before the panel can close. For a prop the answer must be Confirm:
// canClick was cleared before the explanation, and using the prop leads to its release.
void FPGamePanel::Back() {
    if (!itemTip->IsActive()) Close();
    else if (noBtn->node->IsActive()) itemTip->SetActive(false);
    else Confirm();  // an explanation has no other answer
}

void FPGamePanel::Close() {
    std::exchange(ClickCall, {})();
    HideThis();
}

void FPGamePanel::OnHide() {
    if (opeCount > 0) SDKManager::OnEventQv_Array({{"event_name", "counting"}, {"target_key", "times_flip"}, {"amount", opeCount}});
    EventManager::EventTimmer(ETimmerType::Garden_Flip, false);
}

void FPGamePanel::ShowEnergy() { apTxt->SetText(BigNum(GardenManager::I().GetGardenAp()).ToString()); }

Node* FPGamePanel::FirstCardWith(FPitem item) const {
    auto found = std::ranges::find(AllGeZi, item, [](auto& card) { return card->Item(); });
    return found == AllGeZi.end() ? nullptr : (*found)->node;
}

// ---- the board ----

void FPGamePanel::InitGameUI() {
    // Both parents have to be emptied, because a magnifier moves its icon from its card to
    // aboveCards, where it would outlast the card.
    gameBgGroup->DestroyChildren();
    aboveCards->DestroyChildren();
    AllGeZi.clear();
    // Cards are added in the order of their cells, since Card uses the cell as the index into
    // AllGeZi.
    for (int cell = 0; cell < CELLS; ++cell) {
        AllGeZi.push_back(optionPrefab->Clone(gameBgGroup.Get())->Get<ItemOption>());
        AllGeZi.back()->Deal(this, cell);
    }
    PointOutHourglass();
}

void FPGamePanel::UpdateGameUIData() {
    SDKManager::OnEvent_UMeng("kw_garden", "flop_fresh", std::to_string(++Game().Change().Level));
    PlayClip("useShaLou");
    // Stops a delayed release that was started on the old board from reaching into the new one.
    propLock.Kill();
    itemTip->SetActive(false);
    // The record has to change before the cards are built, because Deal draws each card from it.
    Game().UpdateGame();
    InitGameUI();
    // Each entry lists the cells of one diagonal, and its index sets the delay of the wave: the
    // covers of diagonal 5 begin to fade in after 5 * 0.08 = 0.4 seconds.
    auto& diagonals = Game().GameSaveData().UpGeZi;
    for (int diagonal = 0; diagonal < std::ssize(diagonals); ++diagonal)
        for (int cell : diagonals[diagonal]) Card(cell)->Appear(diagonal);
}

void FPGamePanel::AddShaLou() {
    if (auto cell = Game().AddShaLou()) Card(*cell)->ShowRecord();
}

void FPGamePanel::PointOutHourglass() {
    if (!Game().PositionData_AllClickGet2()) return;
    for (auto& card : AllGeZi)
        if (card->Item() == FPitem::ShaLou) card->Wobble();
}

// Moves on without a question if the manager's check holds; otherwise the tip asks first, and its
// Yes leads to the same next board.
void FPGamePanel::TapHourglass(ItemOption* card) {
    if (Game().PositionData_AllClickGet()) UpdateGameUIData();
    else Explain(card);
}

void FPGamePanel::ReleaseProps(float afterSeconds) {
    auto release = [] { Game().Change().canClick = true; };
    // The handle is kept so that a new board can cancel the wait.
    if (afterSeconds > 0) propLock = After(afterSeconds, {this, release});
    else release();
}

// ---- the tip ----

void FPGamePanel::Explain(ItemOption* card) {
    // Kept for Confirm, which reads the card's item to choose between the next board and using the
    // prop.
    item_tip = card;
    auto* prop = GardenResources::I().GetFPPropData(card->Item());
    tip_title->SetText(prop ? Words(prop->PropName) : "");
    tip_txt->SetText(prop ? Words(prop->PropDes) : "");
    tip_icon->SetPicture(GardenResources::I().ItemPicture(card->Item()));
    bool endsBoard = card->Item() == FPitem::ShaLou;
    // Back tells a question from a mere explanation by whether this button is active.
    noBtn->node->SetActive(endsBoard);
    yesBtn->node->SetActive(endsBoard);
    sureBtn->node->SetActive(!endsBoard);
    itemTip->SetActive(true);
}

void FPGamePanel::Confirm() {
    itemTip->SetActive(false);
    if (item_tip->Item() == FPitem::ShaLou) UpdateGameUIData();
    else item_tip->UseProp();
}

}  // namespace garden
