#pragma once
#include "framework/panels/UIPanelBase.h"
#include "hotel/screens/tasks/TaskRewardEffect.h"
#include "hotel/screens/tasks/TaskSubContent.h"

namespace hotel {

// The hotel's current task. Its button leads to where the task is done; once it is, it pays, and the next one slides in.
class TaskPurePanel : public UIPanelBase {
public:
    void OnAwake() override;
    void UpdatePanel() override;
    bool Escape() override;
    void OnHide() override;

private:
    void RefreshTask();
    void ShowProgress(const TaskProgress& progress);
    void RefreshProgress();
    void OKBtnClick();
    void GoToTask();
    void Claim();
    void NextTask();
    void CloseBtnClick();

    Ref<TaskSubContent> sub1, sub2;
    Ref<Node> taskEffectObj;
    FIELDS(TaskPurePanel, sub1, sub2, taskEffectObj)

    ViewPool<TaskRewardEffect> taskEffectPool;
    Ref<TaskSubContent> subContent;  // the card in front
    std::shared_ptr<TaskData> task;
    TaskStatus status = TaskStatus::doing;
    int subIndex = 0;      // cards since it was shown
    bool isGoing = false;  // to do the task
};

}  // namespace hotel
