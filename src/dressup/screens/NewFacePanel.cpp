/*
 * Leads through three steps: the gender, the suggested heads and the custom face. The picks gather
 * in curSkinConfig, which the figure, the grid and the save pop-up are all given. ShowStep
 * switches what is visible and leaves the picks alone, while BeginFace starts them afresh.
 * Confirming in the pop-up sends New_Face_Create_Finish, and only then does Finish store the face
 * and hide the panel.
 */
#include "dressup/screens/NewFacePanel.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/UICommon.h"
#include "dressup/screens/Reports.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"

namespace dressup {

COMPONENT(NewFacePanel)

namespace {
constexpr const char *BTN_ENABLE_YELLOW_COLOR = "#FFBE00", *BUY_TEXT_ENABLE_COLOR = "#432504";
constexpr float LOADING_SECONDS = 0.6f, ANIM_DUA = 0.25f;
constexpr float CUSTOM_PLAYER_CONTENT_POS_Y = 460, CUSTOM_PLAYER_CONTENT_SCALE = 1.5f;
constexpr float RANDOM_PLAYER_CONTENT_POS_Y = 755, RANDOM_PLAYER_CONTENT_SCALE = 1.3f;
}  // namespace

void NewFacePanel::OnAwake() {
    On(New_Face_Create_Finish, {this, &NewFacePanel::Finish});
    grid->onTab.Add({this, [this](ShopPart part) { ShowPart(part, true); }});
    grid->onItem = {this, &NewFacePanel::ChooseItem};
}

void NewFacePanel::OnStart() {
    for (auto& card : {manChooseItem, womanChooseItem}) card->bgBtn->onClick.Add({this, [this, card] { ChooseGender(card->gender); }});
    for (auto& head : randomItems) head->bgBtn->onClick.Add({this, [this, head] { ChooseHead(*head); }});
    genderNextBtn->onClick.Add({this, &NewFacePanel::BeginFace});
    backBtn->onClick.Add({this, [this] { ShowStep(Step::gender); }});
    closeBtn->onClick.Add({this, [this] { ShowStep(Step::suggestions); }});
    randomBtn->onClick.Add({this, [this] { SuggestHeads(), ReportClick("face_change_set"); }});
    customBtn->onClick.Add({this, &NewFacePanel::BeginCustom});
    // Both save buttons open the same pop-up, with the gender and outfit as they are at the tap.
    for (auto& save : {randomSaveBtn, customNextBtn})
        save->onClick.Add({this, [this] { UIPanelManager::I().ShowPanel(NEW_FACE_SAVE_PANEL, selectGender, curSkinConfig.curSkinDic); }});
}

void NewFacePanel::InitLayout() {
    UpdateSkinPanel::InitLayout();
    PlaceTopBar(*topRect);
}

void NewFacePanel::Show(const Args& args) {
    std::tie(hideCall) = NEW_FACE_PANEL.Read(args);
    UpdateSkinPanel::Show(args);
}

void NewFacePanel::UpdatePanel() {
    ShowStep(Step::gender);
    // The tabs are limited to what ShowPart is meant to list here: everything, toufa and the face
    // parts.
    grid->ShowTabs([](ShopPart part) { return part == ShopPart::all || part == ShopPart::toufa || IsFacePart(part); });
    // The cards are filled in the callback of the load, not before it.
    LoadFigure(Gender::none, LOADING_SECONDS, {this, [this] { manChooseItem->Create(), womanChooseItem->Create(); }});
}

// Also puts the figure back to its normal size and height, so BeginCustom has to call this before
// it starts its zoom.
void NewFacePanel::ShowStep(Step step) {
    genderCon->SetActive(step == Step::gender);
    faceCon->SetActive(step != Step::gender);
    for (Node* shown : {randomCon.Get(), backBtn->node}) shown->SetActive(step == Step::suggestions);
    for (Node* shown : {customCon.Get(), closeBtn->node, customNextBtn->node}) shown->SetActive(step == Step::custom);
    // A zoom still running would overwrite the scale and position set below.
    zoom_.Kill();
    playerCon->SetScale(RANDOM_PLAYER_CONTENT_SCALE);
    playerCon->SetAnchoredY(RANDOM_PLAYER_CONTENT_POS_Y);
}

// ---- the gender ----

void NewFacePanel::ChooseGender(Gender gender) {
    selectGender = gender;
    for (auto& card : {manChooseItem, womanChooseItem}) card->SetSelected(card->gender == gender);
    // The button takes its enabled look only now, though it can be tapped before; BeginFace
    // handles a tap without a gender.
    genderNextBtn->node->Get<Image>()->SetColor(Utils::GetColor(BTN_ENABLE_YELLOW_COLOR));
    genderNextBtnText->SetColor(Utils::GetColor(BUY_TEXT_ENABLE_COLOR));
}

void NewFacePanel::AskForGender() {
    constexpr float GROWN = 1.08f, SECONDS = 0.6f;
    AudioManager::PlayOnce("tap");
    for (auto& card : {manChooseItem, womanChooseItem}) Tween::Scale(card->node, GROWN, 1, SECONDS).Ease(Ease::OutElastic);
}

void NewFacePanel::BeginFace() {
    if (selectGender == Gender::none) return AskForGender();
    ReportClick("select_gender");
    ShowStep(Step::suggestions);
    // Going back to the gender step and on again drops the earlier picks, even for the same
    // gender, since items are looked up by gender.
    curSkinConfig.curSkinDic = SkinStoreManager::GetDefaultPartSkinDic(selectGender);
    playerSk->SetGender(selectGender);
    playerSk->UpdatePlayerSkin(curSkinConfig.curSkinDic);
    playerSk->PlayIdle();
    // Starts again with the first suggestions, as Suggest chooses by this count.
    randomHeadCount = 0;
    SuggestHeads();
}

// ---- a suggested head ----

void NewFacePanel::SuggestHeads() {
    // All heads of one press get the same count, which goes up afterwards: the first press passes
    // 0. The figure keeps its present head until a new one is tapped, though the marks are
    // cleared.
    for (int i = 0; i < std::ssize(randomItems); ++i) randomItems[i]->Suggest(selectGender, i, randomHeadCount);
    ++randomHeadCount;
}

void NewFacePanel::ChooseHead(NewFaceRandomItem& head) {
    if (head.IsSelect()) return;
    // Only the parts that the head names are replaced; the rest of the outfit stays.
    for (auto& [part, name] : head.Head()) curSkinConfig.curSkinDic[part] = name;
    for (auto& each : randomItems) each->SetSelected(each == &head);
    playerSk->UpdatePlayerSkin(curSkinConfig.curSkinDic);
}

// ---- a head of one's own ----

void NewFacePanel::BeginCustom() {
    ShowStep(Step::custom);
    // Starts one full height away from its resting place at 0, so that the tween below has a way
    // to slide.
    customCon->SetAnchoredY(-customCon->Height());
    // Kept in zoom_ so that ShowStep can stop it when the player leaves early.
    zoom_ = Sequence()
                .Append(Tween::AnchoredMoveY(customCon.Get(), 0, ANIM_DUA))
                .Join(Tween::Scale(playerCon.Get(), CUSTOM_PLAYER_CONTENT_SCALE, ANIM_DUA))
                .Join(Tween::AnchoredMoveY(playerCon.Get(), CUSTOM_PLAYER_CONTENT_POS_Y, ANIM_DUA));
    ShowPart(ShopPart::all, false);
    ReportClick("face_custom");
}

void NewFacePanel::ShowPart(ShopPart part, bool animate) {
    SkinStoreManager::Items items;
    // The tab for everything joins two lists, lian first and then biaoqing; other parts show only
    // under their own tabs.
    for (ShopPart each : part == ShopPart::all ? std::vector{ShopPart::lian, ShopPart::biaoqing} : std::vector{part})
        std::ranges::copy(SkinStoreManager::I().GetAllCloakDatas(selectGender, each), std::back_inserter(items));
    grid->Show(part, items, selectGender, curSkinConfig, animate);
}

void NewFacePanel::ChooseItem(const CloakData& item) {
    // Written first, because the marks in the grid and the figure are both drawn from it.
    curSkinConfig.curSkinDic[item.part] = item.skinName;
    grid->Refresh(curSkinConfig);
    playerSk->UpdatePlayerSkin(curSkinConfig.curSkinDic);
    // The outfit may no longer match a suggested head. Clearing the marks also lets the same head
    // be tapped again, as ChooseHead ignores a marked one.
    for (auto& head : randomItems) head->SetSelected(false);
}

// ---- the end ----

void NewFacePanel::Finish() {
    // The only place where this panel stores the face, so it comes before hiding.
    SkinStoreManager::I().SaveNewFace(selectGender, curSkinConfig.curSkinDic);
    HideThis(true);
}

void NewFacePanel::OnHide() {
    UpdateSkinPanel::OnHide();
    // The save pop-up does not close itself on confirming, so it is hidden here.
    UIPanelManager::I().HidePanel(NEW_FACE_SAVE_PANEL, true);
    // Called last, once this panel's own clean-up is done.
    hideCall();
}

}  // namespace dressup
