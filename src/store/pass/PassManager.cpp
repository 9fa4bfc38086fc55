/*
 * Turns what the player does into task progress, points and levels. An event raises its counters
 * in the save and then calls CheckTaskCompleted, at once or after the running case. That records
 * newly finished tasks, adds up their points and passes them to PassExpAdd, which has
 * CalcPassLevel derive the level afresh from the total. Red marks and tips follow from there, but
 * no tip comes up over the pass screen itself.
 */
#include "store/pass/PassManager.h"

#include <algorithm>
#include <climits>

#include "doors/LvCommon.h"
#include "doors/Main.h"
#include "doors/Skin.h"
#include "engine/base/Clock.h"
#include "framework/base/Day.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"
#include "store/core/AddOnce.h"
#include "store/core/PurchasePath.h"
#include "store/pass/PassPanels.h"

namespace store {

namespace {

using Task = EPassTaskType;
using Save = PassSaveData;

// Ties a task type to its two counters in the save, one for the season and one for the day. With
// waitsForCase, the check is put off while a case is in the foreground.
struct Counter {
    Task type;
    int Save::*season, Save::*today;
    bool waitsForCase = false;
};
constexpr Counter COUNTERS[] = {
    {Task::visitorEnter, &Save::visitorEnter, &Save::visitorEnterDaily},
    {Task::serviceCompleted, &Save::serviceCompleted, &Save::serviceCompletedDaily},
    {Task::gardenPlant, &Save::gardenPlant, &Save::gardenPlantDaily},
    {Task::decodeEnter, &Save::decodeEnter, &Save::decodeEnterDaily, true},
    {Task::coinCollect, &Save::coinCollect, &Save::coinCollectDaily},
    {Task::diaryRead, &Save::diaryRead, &Save::diaryReadDaily},
    {Task::decodeCompleted, &Save::decodeCompleted, &Save::decodeCompletedDaily, true},
    {Task::roomUnlock, &Save::roomUnlock, &Save::roomUnlockDaily},
    {Task::furnitureBuy, &Save::furnitureBuy, &Save::furnitureBuyDaily},
    {Task::waiterGet, &Save::waiterGet, &Save::waiterGetDaily},
    {Task::incentive, &Save::incentive, &Save::incentiveDaily, true},
    {Task::diamondCost, &Save::diamondCost, &Save::diamondCostDaily, true},
};

// Null for a type without a row, such as passBuy. Count and Counted use the result unchecked, so a
// new counted type needs its row first.
const Counter* CounterOf(Task type) {
    auto* found = std::ranges::find(COUNTERS, type, &Counter::type);
    return found == std::end(COUNTERS) ? nullptr : found;
}

const Save& Record() { return Save::Instance(); }
bool ScreenIsShown() { return UIPanelManager::I().CheckPanelShow(PASS_PANEL); }

void ShowRedMarks() {
    UIPanelManager::I().Notification(Pass_refreshRedMark);
    ModuleManager::I().Notification(MSG_Main_PassRedmark);
}

// The purchase is itself a task, passBuy, so it may pay points at once.
void TierBought() { PassManager::I().CheckTaskCompleted(); }

}  // namespace

START_UP(store, PurchasePath::PassBought().Add(&TierBought))

void PassManager::Init() {
    Load();
    // Works on what Load has read, so it comes second. The true keeps the first calculation from
    // raising marks or tips.
    CalcPassLevel(true);
    SDKManager::OnEventQv_Array_Property({{"property_name", "user_set"}, {"latest_pass_stars", PassLevel}});
}

// ---- levels ----

void PassManager::PassExpAdd(int value) {
    Save::Change().exp += value;
    CalcPassLevel(false);
    SDKManager::OnEvent_Qv_CommonDataRefreshPassStarLv();
}

// Takes each level's limit off the total until the rest no longer covers one. With limits 10, 20,
// 30 and 25 points: 25 covers 10, which leaves level 2 with 15 of 20. The last level is never
// passed, so 100 points give level 3 with 70 of 30. PassLevel thus stays within the table.
void PassManager::CalcPassLevel(bool init) {
    int before = std::exchange(PassLevel, 1);
    CacheExp = Record().exp;
    for (const PassConfig& level : PassConfigs) {
        // A negative limit also ends the track; ChaceExp_Max then still holds the limit of the
        // level before.
        if (level.lvLimit < 0) break;
        ChaceExp_Max = level.lvLimit;
        if (CacheExp < level.lvLimit || &level == &PassConfigs.back()) break;
        ++PassLevel;
        CacheExp -= level.lvLimit;
    }
    if (init || PassLevel == before || ScreenIsShown()) return;
    if (!std::exchange(Save::Change().redMarkReward, true)) ShowRedMarks();
    if (!Record().open) return;
    // The tip lists only the level just reached, even when several were gained at once.
    PassPrizes prizes = UnclaimedPrizes(PassConfigs[PassLevel - 1]);
    if (!prizes.empty()) UIPanelManager::I().ShowPanel(PASS_TIPS_PANEL, PassTip::levelUp, PassLevel, prizes);
}

// ---- tasks ----

void PassManager::CheckDaily() {
    // A save without a date counts as an older day and gets a full reset.
    Today today = Record().DailyDT ? TodayAgainst(*Record().DailyDT) : Today::later;
    if (today == Today::same) return;
    Save& record = Save::Change();
    record.DailyDT = Session::Get<Clock>().Now().Date();
    // When the clock was set back, the date follows it, but the day's counters and finished tasks
    // stay, so this doesn't bring a second round of daily tasks.
    if (today == Today::earlier) return;
    record.ResetDaily();
    record.GotTaskDaily().clear();
}

int PassManager::GetCurTaskValue(Task type, bool daily) const {
    if (type == Task::passBuy) return StoreRecords::StoreSaveData().pass_Terror;
    const Counter* counter = CounterOf(type);
    return counter ? Record().*(daily ? counter->today : counter->season) : 0;
}

// Counters run on while the pass isn't open, so a season task finished meanwhile pays at the first
// check after it opens.
void PassManager::CheckTaskCompleted() {
    if (!Record().open) return;
    int points = CompleteDailyTasks();
    points += CompleteLongTasks();
    if (points < 1) return;
    PassExpAdd(points);
    ShowRedMarks();
    if (!ScreenIsShown()) UIPanelManager::I().ShowPanel(PASS_TIPS_PANEL, PassTip::task, points, {});
}

int PassManager::CompleteDailyTasks() {
    int points = 0;
    for (const PassTaskDailyConfig& task : PassTaskDailyConfigs) {
        // AddOnce must come last: it records the id as well as telling whether it was new, so an
        // unreached task would be marked as paid.
        if (GetCurTaskValue(task.taskType, true) < task.taskValue || !AddOnce(Save::Change().GotTaskDaily(), task.id)) continue;
        points += task.reward;
        ++Save::Change().gotTaskCount;
        Save::Change().redMarkTaskDaily = true;
        OnEvent(true, task.id);
    }
    return points;
}

int PassManager::CompleteLongTasks() {
    int points = 0;
    for (const PassTaskConfig& task : PassTaskConfigs) {
        int value = GetCurTaskValue(task.taskType, false);
        // Stages must rise in value, as the first one out of reach ends the loop. A value of 12
        // against 5, 10, 20 pays the first two, each once under its own key.
        for (size_t stage = 0; stage < task.taskValues.size() && value >= task.taskValues[stage]; ++stage) {
            if (!AddOnce(Save::Change().GotTask(), task.StageKey(stage))) continue;
            points += task.rewards.at(stage);
            Save::Change().redMarkTask = true;
            OnEvent(false, task.id);
        }
    }
    return points;
}

void PassManager::OnEvent(bool daily, const std::string& id) const {
    // The callers record a task before they report it, so the amount already includes it.
    int amount = daily ? Record().gotTaskCount : static_cast<int>(Record().GotTask().size());
    SDKManager::OnEventQv_Array(
        {{"event_name", "counting"}, {"target_key", daily ? "ordinary" : "important"}, {"target_id", id}, {"amount", amount}});
}

void PassManager::DecodeCheck() {
    // The flag is cleared first, and however many events set it during a case, one check settles
    // them.
    if (std::exchange(decodeCheckFlag, false)) CheckTaskCompleted();
}

// ---- counters ----

void PassManager::Count(Task type) {
    const Counter& counter = *CounterOf(type);
    if (Record().*counter.season == INT_MAX) return;
    ++(Save::Change().*counter.season);
    ++(Save::Change().*counter.today);
    Counted(type);
}

void PassManager::WaiterGet(int num) {
    if (Record().waiterGet == INT_MAX) return;
    // The number is a total, so it replaces both counters instead of adding to them.
    Save::Change().waiterGet = Save::Change().waiterGetDaily = num;
    Counted(Task::waiterGet);
}

void PassManager::DiamondCost(int cost) {
    Save& record = Save::Change();
    // The sum is made in 64 bits, as it could overflow an int before the comparison.
    if (int64_t{record.diamondCost} + cost > INT_MAX) {
        record.diamondCost = INT_MAX;
    } else {
        record.diamondCost += cost;
        record.diamondCostDaily += cost;
    }
    Counted(Task::diamondCost);
}

void PassManager::Counted(Task type) {
    if (CounterOf(type)->waitsForCase && ModuleManager::I().Foreground(ModuleType::Decode)) SetDecodeCheck();
    else CheckTaskCompleted();
}

// ---- what was granted ----

void PassManager::GetSkin(int type) {
    if (AddOnce(Save::Change().GotSkin(), type)) ModuleManager::I().Notification(MSG_Skin_Pass_Skin, type);
}
void PassManager::GetHotel(int type) { AddOnce(Save::Change().GotHotel(), type); }
void PassManager::GetVisitor(int vId) { AddOnce(Save::Change().GotVisitor(), vId); }
void PassManager::GetDecode(const std::string& lvKey) {
    if (AddOnce(Save::Change().GotDecode(), lvKey)) ModuleManager::I().Notification(MSG_LvCommon_MarkMurders);
}

}  // namespace store
