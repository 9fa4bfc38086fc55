/*
 * Counts what the player does in the hotel and measures it against the goal of the current task.
 * An event reaches a Check_ method, which changes the saved record and then calls RefreshTaskMark;
 * that finds the current task through PopTaskData, has CheckCompleted measure it, and sends out
 * the result. Counters with Temp in their name restart with a task that needs them, while rooms
 * and furniture are counted from the room records. The sum for the themes that aren't shown is
 * kept for the session and changes only in CaluUnlockCount.
 */
#include "hotel/economy/TaskManager.h"

#include "doors/Main.h"
#include "framework/base/Saved.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

using namespace HotelCommon;

namespace {

struct Built {
    int rooms = 0, furniture = 0;

    // A room is skipped if dataOf finds no row for its id, or if it is a plant room. Furniture
    // counts only while it is displayed.
    void Add(const Table<int, RoomSaveData>& records, std::shared_ptr<RoomData> (*dataOf)(int id)) {
        for (auto& [id, room] : records) {
            if (!dataOf(id) || room->RoomType == RoomType::plant) continue;
            rooms += room->CurRoomState != RoomState::lock;
            for (auto& piece : room->Pieces())
                furniture +=
                    piece->openDisplay && CanDisplay(piece->FurnitureType) && piece->FurnitureType != FurnitureType::Terror_Amuse_Scene;
        }
    }
};

struct Tasks {
    Saved<TaskSaveData> record{TaskSaveDataPath};
    Built inOtherThemes;
};

// Works on a copy, so adding the shown theme leaves the stored sum as it was, however often this
// is called.
Built BuiltEverywhere() {
    Built built = Session::Get<Tasks>().inOtherThemes;
    built.Add(HotelDataManager::I().RoomSaveDataPair(), &HotelCrossResources::GetRoomData);
    return built;
}

TaskProgress Progress(bool reached, float process, const std::string& count, const std::string& goal) {
    return {reached ? TaskStatus::completed : TaskStatus::doing, goal, process, count + "/" + goal};
}
// Only the text stops at the goal: a count of 25 for a goal of 20 gives "20/20", but a process of
// 1.25.
TaskProgress Progress(int count, int goal) {
    return Progress(count >= goal, static_cast<float>(count) / goal, std::to_string(std::min(count, goal)), std::to_string(goal));
}
TaskProgress Progress(BigNum count, BigNum goal) {
    return Progress(count >= goal, count / goal, std::min(count, goal).ToString(), goal.ToString());
}

}  // namespace

const TaskSaveData& TaskManager::TaskSaveData() { return *Session::Get<Tasks>().record; }
TaskSaveData& TaskManager::Change() { return Session::Get<Tasks>().record.Change(); }

void TaskManager::Check_ServiceFinish() {
    ++Change().serviceFinish;
    ++Change().serviceFinishTemp;
    RefreshTaskMark();
}

// Tasks of type furnitureBuy don't read this counter: CheckCompleted measures them by the
// furniture on display.
void TaskManager::Check_FurnitureBuy() {
    ++Change().furnitureBuy;
    RefreshTaskMark();
}

void TaskManager::Check_CollectCoin(BigNum coins) {
    Change().collectCoin += coins;
    Change().collectCoinTemp += coins;
    RefreshTaskMark();
}

void TaskManager::Check_ClientEnter(int count) {
    Change().clientEnter += count;
    Change().clientEnterTemp += count;
    RefreshTaskMark();
}

// Default furniture doesn't count, and a key enters fDisList only once, so the size of the list is
// the number of different pieces.
void TaskManager::Check_FurnitureDisplay(const std::string& key) {
    for (const Ids* defaults : {&FURNITURE_DEFAULT_UNLOCK, &FURNITURE_DEFAULT_UNLOCK_TERROR, &FURNITURE_DEFAULT_UNLICK_TERROR_MUSEUM,
                                &FURNITURE_DEFAULT_UNLICK_TERROR_BALLROOM, &FURNITURE_DEFAULT_UNLICK_TERROR_AMUSE})
        if (Contains(*defaults, key)) return;
    if (Contains(TaskSaveData().fDisList, key)) return;
    Change().fDisList.push_back(key);
    RefreshTaskMark();
}

void TaskManager::RefreshTaskMark() {
    ModuleManager::I().Notification(MSG_Main_taskMark, CheckCompleted());
    UIPanelManager::I().Notification(Task_progressed);
}

std::shared_ptr<TaskData> TaskManager::PopTaskData() {
    auto& tasks = HotelResources::I().GetTaskDatas();
    if (tasks.empty()) return nullptr;
    // The search stops before the last task, which is therefore the answer once those before it
    // are rewarded, even if it is rewarded too: with 1 and 2 of three collected, 3 stays current
    // for good. An empty list must have returned by now, as end() - 1 needs an element.
    auto task = *std::find_if(tasks.begin(), tasks.end() - 1, [](auto& one) { return !RewardCompleted(*one); });
    if (TaskSaveData().curTaskID == task->id) return task;
    auto& record = Change();
    // With the id noted, later calls return above, so the counters are reset once per task and not
    // at each look.
    record.curTaskID = task->id;
    if (task->condition.contains(TaskType::serviceFinish)) record.serviceFinishTemp = 0;
    if (task->condition.contains(TaskType::collectCoin)) record.collectCoinTemp = 0;
    if (task->condition.contains(TaskType::clientEnter)) record.clientEnterTemp = 0;
    return task;
}

std::pair<std::shared_ptr<TaskData>, TaskStatus> TaskManager::GetCurrentTask() {
    auto task = PopTaskData();
    return {task, task ? CheckCompleted(*task).status : TaskStatus::doing};
}

TaskProgress TaskManager::CheckCompleted(const TaskData& task) {
    if (RewardCompleted(task)) return {TaskStatus::sucess};
    if (task.condition.empty()) return {};
    // Only the first condition is measured, even if the task has more.
    auto [type, goal] = *task.condition.begin();
    auto& record = TaskSaveData();
    switch (type) {
        case TaskType::serviceFinish: return Progress(record.serviceFinishTemp, goal);
        case TaskType::clientEnter: return Progress(record.clientEnterTemp, goal);
        case TaskType::collectCoin: return Progress(record.collectCoinTemp, BigNum(goal));
        case TaskType::serviceUnlcok: return Progress(static_cast<int>(HotelDataManager::I().UnlockData().ServiceIDS.size()), goal);
        case TaskType::furnitureDisplay: return Progress(static_cast<int>(record.fDisList.size()), goal);
        case TaskType::roomUnlock:
        case TaskType::furnitureBuy:
            // Without room records a count would leave out the shown theme, so the task just reads
            // as unfinished.
            if (HotelDataManager::I().RoomSaveDataPair().empty()) return {};
            return Progress(type == TaskType::roomUnlock ? BuiltEverywhere().rooms : BuiltEverywhere().furniture, goal);
    }
    return {};
}

void TaskManager::GetReward(const TaskData& task) { AddOnce(Change().rewardIDs, task.id); }

void TaskManager::CaluUnlockCount() {
    // Starts from zero, so a repeated call doesn't add up. After a change of theme it has to run
    // again, or the sum would still hold the theme now shown and lack the one that was left.
    Built& built = Session::Get<Tasks>().inOtherThemes = {};
    built.Add(HotelDataManager::I().OtherRSDPair(), &HotelCrossResources::GetOtherRoomData);
}

int TaskManager::GetRoomUnlockCount() { return BuiltEverywhere().rooms; }

}  // namespace hotel
