/*
 * Lets the player answer one question by moving clues between a pool and a row of slots. Show
 * finds the question, and UpdatePanel fills the pool clues_, then builds the slots and the grid
 * from it. A clue that is dropped on an empty slot leaves the pool, and one that is closed, or
 * cleared by the hint, goes back to it; ShowGrid has to follow each such change, as it redraws the
 * cells and the check button. OkBtnClick takes the energy and lets Check compare the slots with
 * the answer, save the progress and choose which result is shown.
 */
#include "cases/screens/accusation/ClueSortOutPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/screens/goals/ClueTypeOption.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/views/ItemPictures.h"
#include "framework/base/Common.h"
#include "framework/panels/ScreenUtils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/widgets/PurseTexts.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

template <class T>
bool Has(const std::vector<T>& list, const T& entry) {
    return std::find(list.begin(), list.end(), entry) != list.end();
}

}  // namespace

// The type itself is the index, so TITLES must keep the order of ClueQAType and have an entry for
// each of its values.
const char* TitleOf(ClueQAType type) {
    constexpr const char* TITLES[] = {"Case_text_cause", "Case_text_liar", "Case_text_weapon", "Case_text_motive", "Case_text_key"};
    return TITLES[static_cast<int>(type)];
}

// ---- a panel's ----

void ClueSortOutPanel::OnStart() {
    closeBtn->onClick.Add({this, [this] { Escape(); }});
    apBtn->onClick.Add({this, [] { ShowCaseStore(StoreType::Ap); }});
    tipBtn->onClick.Add({this, &ClueSortOutPanel::TipBtnClick});
    okBtn->onClick.Add({this, &ClueSortOutPanel::OkBtnClick});
}

void ClueSortOutPanel::Show(const Args& args) {
    std::string question;
    std::tie(curData, curLevelSaveData, curInterrogateAsset, question, curLevelCommand) = UICommon::CLUE_SORTOUT_PANEL.Read(args);
    const auto& questions = curInterrogateAsset->QADatas;
    // The arguments name the question only by its key, so its data and its place in the list are
    // looked up here, before the base class shows the panel.
    for (size_t i = 0; i < questions.size(); ++i)
        if (questions[i].QdetailKey == question) qaData = questions[i], qaIndex = static_cast<int>(i);
    UIPanelBase::Show(args);
}

void ClueSortOutPanel::InitLayout() {
    constexpr float OKBTN_POSY = 213, OKBTN_OFFY = 40, GAP = 18, QUESTION_TOP = 170;
    UIPanelBase::InitLayout();
    PlaceTopBar(*topConRect);
    // The button stands at 213 or higher: it moves up once banner, safe area and 40 together need
    // more. A banner of 100 with a safe area of 34 gives 174, so 213 stays; a banner of 150 gives
    // 224.
    float bottom = std::max(OKBTN_POSY, SDKManager::GetBannerHeight() + UIPanelManager::I().GetSafeAreaBottom() + OKBTN_OFFY);
    float top = QUESTION_TOP + UIPanelManager::I().GetSafeAreaTop();
    okBtn->node->SetAnchoredY(bottom + okBtn->node->Height() / 2);
    lackText->node->SetAnchoredY(bottom - lackText->node->Height() / 2);
    questionRect->SetAnchoredY(-top);
    // The shelf takes what is left between the question and the button, with a gap of 18 at both
    // ends. With bottom at 213 and a button 100 high, it begins at 331.
    shelf->SetOffsets({shelf->OffsetMin().x, bottom + okBtn->node->Height() + GAP},
                      {shelf->OffsetMax().x, -top - questionRect->Height() - GAP});
}

void ClueSortOutPanel::UpdateText() {
    labelText->SetText(fmt::format("NO.{}", qaIndex + 1));
    titleText->SetText(I18n::GetText(TitleOf(qaData.QAType)));
    questionText->SetText(CaseText(qaData.QdetailKey));
    okText->SetText(I18n::GetText("Case_button_verify"));
    costText->SetText(std::to_string(Common::AP_ACTION_COST));
    lackText->SetText(I18n::GetText("Case_text_energylack"));
}

void ClueSortOutPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    // OnHide sends the same notification with false, so the two must stay a pair.
    UIPanelManager::I().Notification(DecodePanel_muteAllAudio, true);
    logoImg->SetPicture(IconOf(qaData.QAType));

    // What has answered another question isn't offered again.
    clues_ = curLevelSaveData->clueItemList;
    // Only the copy in clues_ is thinned out. The saved list stays whole, and ShowGrid still needs
    // it to tell which clues were found.
    for (const QAAssetData& question : curInterrogateAsset->QADatas)
        if (Has(curLevelSaveData->clueQCompleteList, question.QdetailKey))
            std::erase_if(clues_, [&](const std::string& clue) { return Has(question.AKeys, clue); });
    // The slots come before the grid, because ShowGrid ends in RefreshOKBtn, which counts the
    // filled slots.
    ShowSlots();
    ShowGrid();
    RefreshCurrencies();
    if (TutorialManager::Data().decodeLevel_clueSortDetail) return;
    // The grid has only just been filled, so the guide waits for the end of the frame before it
    // points at the first cell. A grid without clues gets no guide.
    Run(node, {this, [this]() -> Routine {
        co_await EndOfFrame();
        if (clueGrid->node->ChildCount() > 0) ShowCaseTutorial(TutMode::clueSortDetil, {clueGrid->node->Child(size_t{0})});
    }});
}

void ClueSortOutPanel::OnHide() {
    // The picture of a dragged clue hangs on the panel itself, so it has to go back to its cell
    // before the panel is left.
    LetGo();
    UIPanelManager::I().Notification(DecodePanel_muteAllAudio, false);
}

bool ClueSortOutPanel::Escape() {
    HideThis();
    return true;
}

void ClueSortOutPanel::OnAwake() {
    On(SortOutPanel_ap_refresh, {this, &ClueSortOutPanel::RefreshCurrencies});
    On(SortOutPanel_back_to_detail, {this, [this] {
        UIPanelManager::I().Notification(ClueDetailPanel_refresh_UI);
        CaseTutorialDone(TutMode::murder_question);
        Escape();
    }});
    On(SortOutPanel_back_to_level, {this, [this] {
        UIPanelManager::I().Notification(ClueDetailPanel_back_to_level);
        Escape();
    }});
}

// Energy decides about the check button too, so a change of the purse has to refresh both.
// SortOutPanel_ap_refresh leads here while the panel is open.
void ClueSortOutPanel::RefreshCurrencies() {
    PurseTexts{.energy = apText, .hints = tipsText}.Refresh();
    RefreshOKBtn();
}

// ---- the answer and the clues ----

void ClueSortOutPanel::ShowSlots() {
    constexpr float SPACING = 50;
    // The list is emptied before the nodes are destroyed, so it doesn't keep slots that are gone.
    for (auto& slot : std::exchange(clueSortList, {})) slot->node->Destroy();
    auto count = static_cast<float>(qaData.AKeys.size());
    // Up to three slots keep their full size. Beyond that each further one costs a tenth: four are
    // drawn at 0.8, five at 0.7.
    float scale = count > 3 ? 1.2f - 0.1f * count : 1;
    for (size_t i = 0; i < qaData.AKeys.size(); ++i) {
        auto* slot = slotPrefab->node->Clone(slotRow->node)->Get<ClueSortOption>();
        slot->node->SetActive(true);
        slot->node->SetScale(scale);
        slot->Put("");
        // The slot has emptied itself before it calls this, so the clue is in the pool only, and
        // the count of filled slots is already right when ShowGrid refreshes the button. The clue
        // returns to the end of the grid, not to its former place.
        slot->CloseClickCall = {this, [this](const std::string& clue) {
            clues_.push_back(clue);
            ShowGrid();
        }};
        clueSortList.push_back(slot);
    }
    // With more than three slots the free width is shared out among the gaps and both ends. Four
    // slots of 200 in a row of 1000 take 640 at scale 0.8, which leaves 360 for five gaps, 72
    // each.
    slotRow->spacing = count > 3 ? (slotRow->node->Width() - scale * slotPrefab->node->Width() * count) / (count + 1) : SPACING;
    slotRow->Rebuild();
}

void ClueSortOutPanel::ShowGrid() {
    using enum ClueSortGridOptionStatus;
    LetGo();  // another finger has emptied a slot, or bought the hint
    clueDetail->Hide();
    // The cells go only after LetGo, since curSelectOption points to one of them and its picture
    // would otherwise be left hanging on the panel.
    clueGrid->node->DestroyChildren();
    auto add = [this](const std::string& clue, ClueSortGridOptionStatus status) {
        cluePrefab->node->Clone(clueGrid->node)->Get<ClueSortGridOption>()->Init(clue, status);
    };
    bool hint = HintIsBought();
    // A bought hint marks the right clues in the pool and adds those that were not found yet. If
    // the answer is A and B, and the player has found A and C, then A gets Tips, C stays Normal
    // and B is appended as TipsUnknown. A clue lying in a slot is in clueItemList, so it isn't
    // added a second time.
    for (const std::string& clue : clues_) add(clue, hint && IsAnswer(clue) ? Tips : Normal);
    if (hint)
        for (const std::string& clue : qaData.AKeys)
            if (!Has(curLevelSaveData->clueItemList, clue)) add(clue, TipsUnknown);
    RefreshOKBtn();
}

bool ClueSortOutPanel::IsAnswer(const std::string& clue) const { return Has(qaData.AKeys, clue); }
bool ClueSortOutPanel::HintIsBought() const { return curLevelCommand->LevelListData->TipsUnlock(qaData.QdetailKey); }

// Empty slots are left out, so the size of the result tells how many are filled. RefreshOKBtn and
// OkBtnClick compare it with the number of keys in the answer.
std::vector<std::string> ClueSortOutPanel::Placed() const {
    std::vector<std::string> placed;
    for (auto& slot : clueSortList)
        if (!slot->Value.empty()) placed.push_back(slot->Value);
    return placed;
}

void ClueSortOutPanel::RefreshOKBtn() {
    bool energy = PropertyManager::UserGetAP() >= Common::AP_ACTION_COST;
    lackText->node->SetActive(!energy);
    costText->node->Parent()->SetActive(energy);
    bool ready = energy && Placed().size() == qaData.AKeys.size();
    // Only the picture changes. A grey button can still be pressed, which is why OkBtnClick tests
    // energy and slots again.
    okBtn->node->Get<Image>()->SetPicture(Picture::Find(ready ? "ui/button_orange" : "ui/button_grey"));
}

// ---- touches ----

void ClueSortOutPanel::OnClick(const TouchEvent& touch) {
    // The touch may land on a part inside the cell, so the cell is searched for among the parents.
    // A click beside the clues closes the detail.
    auto* clue = touch.pressed ? touch.pressed->GetInParents<ClueSortGridOption>() : nullptr;
    if (clue) ShowDetail(*clue);
    else clueDetail->Hide();
}

void ClueSortOutPanel::ShowDetail(const ClueSortGridOption& clue) {
    CaseTutorialDone(TutMode::clueSortDetil);
    // A clue that only the hint has revealed has not been found yet, so its text is withheld.
    bool known = clue.Status != ClueSortGridOptionStatus::TipsUnknown;
    clueDetail->Init(known ? CaseText(DecodeCommon::Clue_detail, clue.Value) : I18n::GetText("Identity_text_notfind"), *clue.node);
    // The guide knows one slot only, so once broken off it must not come back at a later question.
    if (InTutorial() && curLevelSaveData->clueQCompleteList.empty()) GuideToTheAnswer();
}

bool ClueSortOutPanel::InTutorial() const {
    return curData->key == TutorialManager::TUT_15_LEVEL && !TutorialManager::Data().decodeLevel_murder_question;
}

// Cells are recognised by their node's name, which has to be the key of the clue. If the first
// clue of the answer isn't in the grid, for instance because it lies in a slot already, no guide
// appears. The first slot exists whenever AKeys isn't empty, as ShowSlots makes one for each key.
void ClueSortOutPanel::GuideToTheAnswer() {
    for (Node* cell : clueGrid->node->Children())
        if (!qaData.AKeys.empty() && cell->Name() == qaData.AKeys.front())
            return ShowCaseTutorial(TutMode::murder_question, {cell, clueSortList.front()->node, okBtn->node});
}

void ClueSortOutPanel::OnDrag(const TouchEvent& touch) {
    if (!curSelectOption) {
        if (!TutorialManager::Data().decodeLevel_clueSortDetail) return;  // first the player learns to read a clue
        auto* clue = touch.pressed ? touch.pressed->GetInParents<ClueSortGridOption>() : nullptr;
        // A clue is lifted only by an upward movement beyond the limit, measured from where the
        // finger went down. Until then each move of the drag comes through these tests again.
        bool risen = touch.position.y - touch.pressPosition.y > DecodeCommon::PCK_ITEM_SELECT_LIMIT_Y;
        if (!risen || !clue || !clue->Picture() || clue->Status == ClueSortGridOptionStatus::TipsUnknown) return;
        clueDetail->Hide();
        curSelectOption = clue;
        finger_ = touch.id;
        // The picture leaves its cell and becomes the panel's last child, so that it can follow
        // the finger over the rest of the panel.
        clue->Picture()->node->SetParent(node);
        clue->Picture()->node->SetAsLast();
    }
    // Other fingers may move meanwhile, but only the one that lifted the clue carries it.
    if (touch.id == finger_) curSelectOption->Picture()->node->SetPosition(touch.position);
}

// Does nothing if no clue is held, so OnHide and ShowGrid can call it without asking.
void ClueSortOutPanel::LetGo() {
    if (curSelectOption) curSelectOption->RecoveItem();
    curSelectOption = nullptr;
}

void ClueSortOutPanel::OnEndDrag(const TouchEvent& touch) {
    if (!curSelectOption || touch.id != finger_) return;
    // Copied before LetGo, which forgets the dragged cell. The picture returns to its cell
    // wherever the finger was lifted; a slot that accepts the clue draws its own.
    std::string clue = curSelectOption->Value;
    LetGo();
    auto* slot = ScreenUtils::UiHitted<ClueSortOption>(touch.position);
    if (!slot) return;
    if (!slot->Value.empty()) {  // the clue in it must be taken out first
        AudioManager::PlayOnce("bonk");
        Passage::Come(*slot->node, {Motion::shake});
        return ShowCaseTip("Case_text_placeTaken");
    }
    slot->Put(clue);
    AudioManager::PlayOnce("fpClick");
    // The clue leaves the pool as soon as the slot has it, so it can't be placed twice. ShowGrid
    // then rebuilds the cells without it.
    std::erase(clues_, clue);
    ShowGrid();
    CaseTutorialDone(TutMode::murder_question);
}

// ---- help ----

void ClueSortOutPanel::TipBtnClick() {
    // A hint belongs to one question and is bought once; a second tap costs nothing.
    if (HintIsBought()) return ShowCaseTip("Hotel_text_hintbought", TipsMode::decode);
    if (PropertyManager::UserGetTips() < 1) {
        AudioManager::PlayOnce(SoundClip::Find("hse_noHint"), AudioType::decode);
        return ShowCaseStore(StoreType::Tips);
    }
    AudioManager::PlayOnce(SoundClip::Find("hse_hint"), AudioType::decode);
    PropertyManager::UserReduceTips(1);
    EventManager::HintShow(curData->key, qaData.QdetailKey);
    // The purchase must be recorded before ShowGrid, which asks HintIsBought for the marks. The
    // wrong slots are cleared before it as well, so that their clues appear in the new grid.
    curLevelCommand->LevelListData->AddUnlockTips(qaData.QdetailKey);
    ClearWrongSlots();
    ShowGrid();
}

// Right clues keep their slots. The grid isn't redrawn here; the caller has to do that.
void ClueSortOutPanel::ClearWrongSlots() {
    for (auto& slot : clueSortList) {
        if (slot->Value.empty() || IsAnswer(slot->Value)) continue;
        clues_.push_back(slot->Value);
        slot->Put("");
    }
}

// ---- the check ----

void ClueSortOutPanel::OkBtnClick() {
    // The back key leaves a right answer standing. Checked once more, it is neither paid nor counted again.
    bool isFree = InTutorial() || Has(curLevelSaveData->clueQCompleteList, qaData.QdetailKey);
    if (!isFree && PropertyManager::UserGetAP() < Common::AP_ACTION_COST) return ShowCaseTip("Case_text_energylack");
    auto answer = Placed();
    // Tested before the energy is taken, so an unfinished answer costs nothing. A complete but
    // wrong one does cost.
    if (answer.size() != qaData.AKeys.size()) return;
    if (!isFree) PropertyManager::UserReduceAP(Common::AP_ACTION_COST);
    clueDetail->Hide();
    UIPanelManager::I().ShowPanel(UICommon::CLUE_RESULT_PANEL, Check(answer));
}

// Expects as many clues as the answer has keys, which OkBtnClick has ensured, and therefore only
// asks whether each belongs to it. Their order in the slots doesn't matter.
ClueResultData ClueSortOutPanel::Check(const std::vector<std::string>& answer) {
    ClueResultData result{ClueResultType::Error, qaData, nullptr};
    if (!std::all_of(answer.begin(), answer.end(), [this](auto& clue) { return IsAnswer(clue); })) return result;
    auto& answered = curLevelSaveData->clueQCompleteList;
    // Each key is entered once, because the size of this list is compared with the number of
    // questions below.
    if (!Has(answered, qaData.QdetailKey)) answered.push_back(qaData.QdetailKey);
    DecodeUtils::SaveData(*curLevelSaveData, curData->key);
    UIPanelManager::I().Notification(ClueDetailPanel_refresh_UI);
    CaseTutorialDone(TutMode::murder_question);
    EventManager::HintStep(curData->key, qaData.QdetailKey);
    result.type = ClueResultType::Correct;
    // While questions are open the result stays Correct, without an interrogateCommand. After the
    // last one it depends on the suspects: with three of four found it becomes FindSuspect, with
    // all four ToPointOut.
    if (answered.size() < curInterrogateAsset->QADatas.size()) return result;
    const auto& suspects = curLevelSaveData->suspectItemList;
    bool all = suspects.size() >= curInterrogateAsset->datas.size();
    result.type = all ? ClueResultType::ToPointOut : ClueResultType::FindSuspect;
    result.interrogateCommand =
        std::make_shared<InterrogateCommand>(curInterrogateAsset, curData, curLevelSaveData->clueItemList, suspects);
    return result;
}

COMPONENT(ClueSortOutPanel)

}  // namespace cases
