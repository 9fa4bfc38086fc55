#pragma once
#include "framework/base/ViewPool.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/screens/SlidingCard.h"
#include "hotel/screens/tasks/TaskRewardOption.h"

namespace hotel {

// The card of one task: what to do, how far it is, what it pays, and the button that leads there or claims.
class TaskSubContent : public SlidingCard {
public:
    void Woken() override { taskRewardPool.Copies(taskRewardPrefab.Get()); }
    void InitDisplay(const TaskData& task, const TaskProgress& progress, Action<> ok, Action<> close);
    TaskRewardOption& CellOf(TaskRewardType type) { return *taskRewardList[type]; }
    void Interactable(bool value, TaskStatus status);
    void Shake(int delayTenths);  // stamps it as done

private:
    Color fillGreen, fillYellow;
    std::vector<Picture> btnSprites;  // claim, go, neither
    Ref<Node> taskRewardPrefab, optionCon, markObj;
    Ref<Image> btnImg, processFillImg;
    Ref<Text> processText;
    Ref<TextBlend> taskTitleText, detailText, okText;
    FIELDS(TaskSubContent, fillGreen, fillYellow, btnSprites, taskRewardPrefab, optionCon, markObj, btnImg, processFillImg, processText,
           taskTitleText, detailText, okText)

    ViewPool<TaskRewardOption> taskRewardPool;
    std::map<TaskRewardType, Ref<TaskRewardOption>> taskRewardList;
};

}  // namespace hotel
