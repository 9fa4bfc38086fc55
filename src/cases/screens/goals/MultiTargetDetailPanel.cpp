/*
 * Shows the goals of a case in rows and marks those already in the saved clue list. Show reads the
 * data before the base class shows the panel; UpdatePanel builds the options when there are none
 * yet and then sets the state of each. The time limit block and the height of the guide text
 * depend on whether the case has a limit.
 */
#include "cases/screens/goals/MultiTargetDetailPanel.h"

#include <algorithm>

#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/CaseText.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

namespace {
constexpr float viewConPOSY = 50, HEIGHT_GUIDE_ORI = 180, HEIGHT_GUIDE_TL = 124;
}

void MultiTargetDetailPanel::Show(const Args& args) {
    std::tie(curData, curLevelSaveData, multiTargetAsset) = UICommon::MULTI_TARGET_DETAIL_PANEL.Read(args);
    PausingPanel::Show(args);
}

void MultiTargetDetailPanel::InitLayout() {
    PausingPanel::InitLayout();
    PlaceTopBar(*topConRect);
    // The content hangs lower by the height of the safe area: with 40 at the top, y becomes 10.
    viewContent->SetAnchoredPosition({0, viewConPOSY - UIPanelManager::I().GetSafeAreaTop()});
}

void MultiTargetDetailPanel::UpdateText() {
    titleText->SetText(CaseText(DecodeCommon::Level_title));
    guideText->SetText(CaseText(DecodeCommon::Level_detail));
    auto record = LevelRecords::I().GetLevelData(curData->key);
    // A case without a record counts as not free of the limit, so the normal block is shown.
    bool timeFree = record && record->timeFree;
    tlTimeFreeObj->SetActive(timeFree);
    tlNormalObj->SetActive(!timeFree);
    tlTimeText->SetText(DecodeManager::I().GetTimeLimitValue());
}

void MultiTargetDetailPanel::UpdatePanel() {
    PausingPanel::UpdatePanel();
    if (!multiTargetAsset || multiTargetAsset->tarList.empty()) return;
    // The options are kept, so later calls only set their state again and add no second set.
    if (targetOptionList.empty()) Build();
    const auto& found = curLevelSaveData->clueItemList;
    for (auto& option : targetOptionList) option->Show(std::find(found.begin(), found.end(), option->Value) != found.end());
    tlObj->SetActive(curData->timeLimit);
    // With a time limit the guide text gets 124 instead of 180, 56 less.
    guideText->node->SetHeight(curData->timeLimit ? HEIGHT_GUIDE_TL : HEIGHT_GUIDE_ORI);
}

// Rows of three. One that isn't full stands wider.
void MultiTargetDetailPanel::Build() {
    constexpr size_t COLUMNS = 3;
    constexpr float OPEN_SPACE = 64, FULL_SPACE = 16, OPTION_HEIGHT = 358, LAYOUT_SPACE = 32, VIEW_OFF_HEIGHT = 309, VIEW_MIN_HEIGHT = 667,
                    BG_OFF_HEIGHT = 160;
    HorizontalGroup* row = nullptr;
    for (const std::string& key : multiTargetAsset->tarList) {
        // The size is checked before the new option is added, so 0, 3 and 6 each begin a row.
        // targetOptionList must be empty on entry, or row could still be null below.
        if (targetOptionList.size() % COLUMNS == 0) {
            row = rowPrefab->node->Clone(layoutContent.Get())->Get<HorizontalGroup>();
            row->node->SetActive(true);
            row->spacing = OPEN_SPACE;
        }
        auto* option = optionPrefab->node->Clone(row->node)->Get<TargetListOption>();
        option->node->SetActive(true);
        option->Init(key);
        targetOptionList.push_back(option);
        if (targetOptionList.size() % COLUMNS == 0) {
            // A row begins with the wide spacing and is closed up only when its third option
            // arrives. With 4 goals the first row has 16 and the second keeps 64.
            row->spacing = FULL_SPACE;
            row->Rebuild();
        }
    }
    // The whole-number division rounds up before the cast: 7 goals give 9 / 3 = 3 rows, 6 give 8 /
    // 3 = 2.
    float rows = static_cast<float>((targetOptionList.size() + COLUMNS - 1) / COLUMNS);
    // There is one gap fewer than rows. For 3 rows the list is 1074 + 64 = 1138, the view 1447 and
    // the background 1287. A single row gives 358 + 309 = 667, just the minimum.
    float list = OPTION_HEIGHT * rows + LAYOUT_SPACE * (rows - 1), view = std::max(list + VIEW_OFF_HEIGHT, VIEW_MIN_HEIGHT);
    layoutContent->SetHeight(list);
    viewContent->SetHeight(view);
    bgRect->SetHeight(view - BG_OFF_HEIGHT);
}

COMPONENT(MultiTargetDetailPanel)

}  // namespace cases
