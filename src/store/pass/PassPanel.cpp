/*
 * Drives the pass screen: three tabs over two pages, the reward track and a task list that today's
 * and the season's tasks share. Each opening goes through UpdatePanel, which brings the day and
 * the level up to date before it draws. ChangeSub then fills the chosen page and clears its red
 * mark. Level, points and tasks belong to PassManager and the save; the panel reads them again at
 * each refresh.
 */
#include "store/pass/PassPanel.h"

#include <algorithm>

#include "doors/Main.h"
#include "engine/base/Clock.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/PurchasePath.h"
#include "store/pass/PassManager.h"
#include "store/pass/PassPanels.h"

namespace store {

namespace {

// Indexed by Tab, so the order must match REWARDS, DAILY, SEASON, and NONE must never get here.
constexpr bool PassSaveData::* RED_MARKS[] = {&PassSaveData::redMarkReward, &PassSaveData::redMarkTaskDaily, &PassSaveData::redMarkTask};

PassTaskOption::Progress ProgressOf(const PassTaskDailyConfig& task) {
    // Done means recorded as paid, not merely that the value has reached its target.
    bool done = std::ranges::count(PassSaveData::Instance().GotTaskDaily(), task.id) > 0;
    return {task.des, PassManager::I().GetCurTaskValue(task.taskType, true), task.taskValue, task.reward, done};
}

// Of its first open stage, or of the last.
PassTaskOption::Progress ProgressOf(const PassTaskConfig& task) {
    auto done = [&](size_t stage) { return std::ranges::count(PassSaveData::Instance().GotTask(), task.StageKey(stage)) > 0; };
    // With stages 5, 10, 20 and the first two paid, this stops at 20. The last stage is shown even
    // when paid, and a task needs at least one.
    size_t stage = 0;
    while (stage + 1 < task.taskValues.size() && done(stage)) ++stage;
    return {task.des, PassManager::I().GetCurTaskValue(task.taskType, false), task.taskValues.at(stage), task.rewards.at(stage),
            done(stage)};
}

}  // namespace

COMPONENT(PassPanel)

void PassPanel::OnAwake() {
    On(Pass_refreshRedMark, {this, &PassPanel::RefreshRedMarks});
    PurchasePath::PassBought().Add({this, &PassPanel::RefreshPassLevel});
    // Brings the track's drags to OnBeginDrag, which hides the tip before its cell scrolls away.
    scrollRectPass->eventHelper = this;
}

void PassPanel::OnStart() {
    closeBtn->onClick.Add({this, [this] { HideThis(); }});
    infoBtn->onClick.Add(+[] { UIPanelManager::I().ShowPanel(PASS_GUIDE_PANEL, false, nullptr); });
    buyBtn->onClick.Add(+[] { UIPanelManager::I().ShowPanel(PASS_SALE_PANEL, PassOffer::all, {}); });
    getBtn->onClick.Add({this, &PassPanel::GetBtnClick});
    for (Tab tab : {REWARDS, DAILY, SEASON}) subBtns.at(tab)->onClick.Add({this, [this, tab] { ChangeSub(tab); }});
}

void PassPanel::InitLayout() {
    constexpr float BLEED = 4, HEADER = 528, FOOT = 95;
    float top = UIPanelManager::I().GetSafeAreaTop(), bottom = UIPanelManager::I().GetSafeAreaBottom();
    UIPanelBase::InitLayout();
    node->SetOffsets({-BLEED, -BLEED}, {BLEED, BLEED});
    topCon->SetAnchoredY(-top);
    // Leaves room for header and foot inside the safe area: with 60 above and 30 below, the
    // offsets are 125 from the bottom and -588 from the top.
    operateRect->SetOffsets({0, FOOT + bottom}, {0, -HEADER - top});
}

void PassPanel::Show(const Args& args) {
    std::tie(enterType) = PASS_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void PassPanel::UpdatePanel() {
    PassManager::I().CheckDaily();
    PassManager::I().CalcPassLevel(false);
    ModuleManager::I().Notification(MSG_Main_fakeHide, true);
    // Makes ChangeSub see a fresh opening; if the track was the last tab shown, it would otherwise
    // return at once.
    curSub = NONE;
    ChangeSub(REWARDS);
    // Comes after ChangeSub, because on the first opening that is what creates the rows to be
    // refreshed.
    RefreshPassLevel();
    SDKManager::OnEventQv_Array({{"event_name", "counting"}, {"target_key", "goto_pass"}});
}

void PassPanel::OnUpdate() {
    if (curSub != DAILY) return;
    // CheckDaily has set this date when the panel opened. It holds the day without a time, so at
    // 21:30 the countdown shows two and a half hours.
    DateTime dayBegan = *PassSaveData::Instance().DailyDT;
    TimeSpan left = dayBegan + TimeSpan::Days(1) - Session::Get<Clock>().Now();
    if (left.TotalSeconds() > 0)
        return taskDailyText->SetText(I18n::GetFormattedText("Pass_refreshtime", {Utils::ToStringFormat(left, Common::DT_FORMAT_HOUR)}));
    // Midnight has passed with the list open: the new date restarts the countdown, and the tasks
    // are drawn again with their fresh counters.
    PassManager::I().CheckDaily();
    ShowTasks();
}

void PassPanel::OnHide() { ModuleManager::I().Notification(MSG_Main_fakeHide, false); }

bool PassPanel::Escape() {
    HideThis();
    return true;
}

void PassPanel::OnBeginDrag(const TouchEvent&) { passCellTip->Hide(false); }

void PassPanel::ChangeSub(Tab tab) {
    if (tab == curSub) return;
    bool justShown = std::exchange(curSub, tab) == NONE;
    ResetBtnRect();
    // Looking at a tab is what clears its mark, so this comes before both refreshes below.
    PassSaveData::Change().*RED_MARKS[tab] = false;
    passCellTip->Hide(true);
    trackPage->SetActive(tab == REWARDS);
    scrollRectTask->node->SetActive(tab != REWARDS);
    if (tab == REWARDS) ShowTrack(justShown);
    else ShowTasks();
    RefreshRedMarks();
    ModuleManager::I().Notification(MSG_Main_PassRedmark);
}

void PassPanel::ResetBtnRect() {
    constexpr Vec2 focu_Size{275, 93}, unFocu_Size{246, 76};
    constexpr float FONT_SIZE_FOCU = 42, FONT_SIZE_UNFOCU = 36;
    for (Tab tab : {REWARDS, DAILY, SEASON}) {
        bool shown = tab == curSub;
        Node& button = *subBtns.at(tab)->node;
        button.Get<Image>()->SetPicture(subSprites.at(!shown));
        button.SetSize(shown ? focu_Size : unFocu_Size);
        button.GetInTree<TextBlend>()->SetFontSize(shown ? FONT_SIZE_FOCU : FONT_SIZE_UNFOCU);
        button.GetInTree<TextBlend>()->SetColor(shown ? focuCol : unFocuCol);
    }
}

void PassPanel::ShowTrack(bool justShown) {
    const std::vector<PassConfig>& levels = PassManager::I().PassConfigs;
    taskOptionPool.ReturnAll();
    if (levels.empty()) return;
    // The rows are built once and kept, since a second InitDisplay would add their cells again.
    if (rows.Live().empty())
        for (const PassConfig& level : levels)
            rows.Take(passOptionPrefab, scrollRectPass->content.Get()).InitDisplay(level, &level == &levels.back(), *icons, *passCellTip);
    bool toTheEnd = justShown && enterType == 1;
    // At the end of the track the focus is the last row but one: 29 of 30 levels. The lower bound
    // of 1 keeps a track of one level within range.
    int level = toTheEnd ? std::max<int>(std::ssize(levels) - 1, 1) : PassManager::I().PassLevel;
    float middle = scrollRectPass->Viewport().Height() / 2;
    // Half the viewport is taken off to centre the row: a depth of 900 in a viewport of 600
    // scrolls to 600.
    focus.To(*scrollRectPass, ScrollFocus::DepthOf(*scrollRectPass, *rows.Live().at(level - 1)->node) - middle, justShown);
    if (toTheEnd) rows.Live().back()->ShowFirstTip();
}

void PassPanel::ShowTasks() {
    // Generic because the two tables have different types; each picks its own ProgressOf.
    auto list = [this](const auto& tasks) {
        for (const auto& task : tasks) {
            PassTaskOption& cell = taskOptionPool.Take(passTaskPrefab, scrollRectTask->content.Get());
            cell.node->SetName(task.id);
            cell.InitDisplay(ProgressOf(task), {this, [this] { HideThis(); }});
        }
    };
    taskOptionPool.ReturnAll();
    taskDelayRect->SetActive(curSub == DAILY);
    if (curSub == DAILY) list(PassManager::I().PassTaskDailyConfigs);
    else list(PassManager::I().PassTaskConfigs);
    // A scroll still under way would carry the new list off from its top.
    scrollRectTask->StopMoving();
    scrollRectTask->content->SetAnchoredY(0);
}

void PassPanel::RefreshPassLevel() {
    const PassManager& pass = PassManager::I();
    passLvText->SetText(std::to_string(pass.PassLevel));
    lvGuideText->SetText("LV." + std::to_string(pass.PassLevel));
    expBar->Show(pass.CacheExp, pass.ChaceExp_Max);
    buyBtn->node->SetActive(!StoreRecords::StoreSaveData().pass_Terror);
    for (auto& row : rows.Live()) row->RefreshLevel(pass.PassLevel);
}

void PassPanel::RefreshRedMarks() {
    // The notice can also come while the panel is hidden; ChangeSub sets the marks at the next
    // opening.
    if (!node->IsActive()) return;
    for (Tab tab : {REWARDS, DAILY, SEASON}) redMarks.at(tab)->SetActive(PassSaveData::Instance().*RED_MARKS[tab]);
}

void PassPanel::GetBtnClick() {
    std::span levels = PassManager::I().PassConfigs;
    // Claims from the first level up to the player's: at level 4, the first four entries. The
    // minimum matters for an empty table, where PassLevel is still 1.
    ShowPrizes(ClaimLevels(levels.first(std::min<size_t>(PassManager::I().PassLevel, levels.size()))));
    RefreshPassLevel();
}

}  // namespace store
