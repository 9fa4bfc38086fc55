#pragma once
#include <memory>
#include <string>
#include <utility>

#include "hotel/records/EconomySaveData.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

struct TaskProgress {
    TaskStatus status = TaskStatus::doing;
    std::string targetStr;    // "20"
    float process = 0;        // 1 at the goal
    std::string processText;  // "7/20"
};

// The hotel's chain of tasks: counts what the player does, and tells the hub how the current one stands. That is the first
// whose reward wasn't collected; paying it is the task screen's job.
class TaskManager {
public:
    static const hotel::TaskSaveData& TaskSaveData();
    static hotel::TaskSaveData& Change();

    // ---- what happens in the hotel ----
    static void Check_ServiceFinish();
    static void Check_FurnitureBuy();
    static void Check_CollectCoin(BigNum coins);
    static void Check_ClientEnter(int count);
    static void Check_FurnitureDisplay(const std::string& key);
    static void Check_RoomUnlock() { RefreshTaskMark(); }
    static void Check_ServiceUnlock() { RefreshTaskMark(); }
    static void Check_FurnitureLvUp() { RefreshTaskMark(); }
    static void RefreshTaskMark();

    // ---- the current task, whose counters start when it is first asked for; null while the hotel isn't loaded ----
    static std::shared_ptr<TaskData> PopTaskData();
    static std::pair<std::shared_ptr<TaskData>, TaskStatus> GetCurrentTask();
    static TaskStatus CheckCompleted() { return GetCurrentTask().second; }
    static TaskProgress CheckCompleted(const TaskData& task);
    static void GetReward(const TaskData& task);  // notes that it was collected
    static bool RewardCompleted(const TaskData& task) { return Contains(TaskSaveData().rewardIDs, task.id); }

    static void CaluUnlockCount();    // counts the themes that aren't shown
    static int GetRoomUnlockCount();  // of all themes
};

}  // namespace hotel
