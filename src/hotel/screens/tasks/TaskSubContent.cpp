#include "hotel/screens/tasks/TaskSubContent.h"

#include "framework/base/ModuleType.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(TaskSubContent)

constexpr float FILL_MAX = 560, SHAKE_SCALE = 0.8f, shakeDur = 0.12f, shakeDelay = 0.1f, mark_Scale_Ori = 4, mark_dur = 0.2f;

void TaskSubContent::InitDisplay(const TaskData& task, const TaskProgress& progress, Action<> ok, Action<> close) {
    OkClickCall = std::move(ok);
    CloseClickCall = std::move(close);
    taskTitleText->SetText(I18n::GetText(task.name));
    detailText->SetText(I18n::GetFormattedText(task.des, {progress.targetStr}));
    Interactable(true, progress.status);
    okText->SetText(I18n::GetText(progress.status == TaskStatus::completed ? "Main_button_reward" : "Main_button_towork"));
    markObj->SetActive(false);

    processFillImg->node->SetWidth(FILL_MAX * std::clamp(progress.process, 0.f, 1.f));
    processFillImg->SetColor(progress.process >= 1 ? fillYellow : fillGreen);
    processText->SetText(progress.processText);

    taskRewardPool.ReturnAll();
    taskRewardList.clear();
    for (auto& [type, amount] : task.reward) {
        taskRewardList[type] = &taskRewardPool.Take(optionCon.Get());
        taskRewardList[type]->InitDisplay(type, BigNum(amount).ToString());
    }
    for (auto& [service, count] : task.rewardService) taskRewardPool.Take(optionCon.Get()).InitDisplay(service, std::to_string(count));
}

void TaskSubContent::Interactable(bool value, TaskStatus status) {
    okBtn->interactable = value;
    btnImg->SetPicture(btnSprites[!value ? 2 : status != TaskStatus::completed]);
}

void TaskSubContent::Shake(int delayTenths) {
    float start = delayTenths * shakeDelay;
    tweener.Complete();
    markObj->SetScale(mark_Scale_Ori);
    tweener = Sequence()
                  .InsertCall(start, {this, [this] { markObj->SetActive(true); }})
                  .Insert(start, Tween::Scale(markObj.Get(), 1, mark_dur).Ease(Ease::Flash))
                  .Insert(start + 0.8f * mark_dur, Tween::Scale(node, SHAKE_SCALE, shakeDur).Ease(Ease::Flash).Loops(2, Loop::yoyo))
                  .SetModuleType(ModuleType::Hotel);
}

}  // namespace hotel
