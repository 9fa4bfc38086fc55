#include "hotel/screens/tasks/TaskPurePanel.h"

#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(TaskPurePanel)

namespace {

constexpr int EFFECT_COUNT = 5, LOBBY = -1;

struct Currency {
    LevelRewardType kind;
    const char* name;  // for analytics
    void (*add)(int amount);
};
// In the order of TaskRewardType.
constexpr std::array<Currency, 4> CURRENCIES{{
    {LevelRewardType::coin, "coins", [](int amount) { PropertyManager::UserAddProfit(BigNum(amount)); }},
    {LevelRewardType::star, "star", &PropertyManager::UserAddStar},
    {LevelRewardType::stamina, "stamina", &PropertyManager::UserAddAP},
    {LevelRewardType::diamond, "Diamonds", [](int amount) { PropertyManager::GiveDiamonds(amount, "hotel_task"); }},
}};
const Currency& CurrencyOf(TaskRewardType type) { return CURRENCIES.at(static_cast<int>(type) - 1); }

void ReportStep(const char* step, const TaskData& task) {
    SDKManager::OnEventQv_Array({{"event_name", "mission"}, {"target_key", step}, {"mission_id", task.id}});
}

void ReportClaim(const TaskData& task, int levelBefore) {
    std::string names, gains, id = std::to_string(task.id);
    auto list = [&](const std::string& name, int amount) {
        const char* comma = names.empty() ? "" : ",";
        names += comma + name;
        gains += comma + name + ":" + std::to_string(amount);
    };
    OrderedMap<LevelRewardType, std::string> gained;
    std::vector<LevelRewardType> kinds;
    QvPropertyData snapshot;
    for (auto& [type, amount] : task.reward) {
        const Currency& currency = CurrencyOf(type);
        list(currency.name, amount);
        if (type == TaskRewardType::star) {
            snapshot.star = amount;
            continue;
        }
        kinds.push_back(currency.kind);
        gained[currency.kind] = type == TaskRewardType::coin ? BigNum(amount).ToString() : std::to_string(amount);
        if (type == TaskRewardType::coin) snapshot.coins = BigNum(amount).ToKilo();
        if (type == TaskRewardType::stamina) snapshot.stamina = amount;
        if (type == TaskRewardType::diamond) snapshot.diamonds = amount;
    }
    for (auto& [service, count] : task.rewardService) list(service, count);

    SDKManager::OnEvent_Depth_FloorData(
        {.key = "task", .target_id = id, .value_before = levelBefore, .value_after = PropertyManager::UserStarLv(), .gain_tools = gains});
    SDKManager::OnEvent_Depth_ProfitDataAdd(PropertyManager::GetProfitString(gained), PropertyManager::GetProfitString(kinds), "task");
    SDKManager::OnEventQv_ProfitData("get", "task", snapshot);
    SDKManager::OnEvent_Qv_FloorData("task", id, names);
    ReportStep("mission_receive", task);
}

// Answers its number, or 0 when there is none.
int MoveToFirst(bool (*isWanted)(const RoomSaveData&)) {
    for (auto& [id, room] : HotelDataManager::I().RoomSaveDataPair()) {
        if (room->RoomType == RoomType::plant || !HotelCrossResources::GetRoomData(id) || !isWanted(*room)) continue;
        UIPanelManager::I().Notification(Hotel_moveTo, id);
        return id;
    }
    return 0;
}

bool IsFull(const RoomSaveData& room) { return room.CurRoomState == RoomState::full; }
bool IsLocked(const RoomSaveData& room) { return room.CurRoomState == RoomState::lock; }
bool IsStillClosed(const RoomSaveData& room) { return !room.IsLivedIn(); }
bool HasGreenPlus(const RoomSaveData& room) {
    auto isMissing = [](auto& piece) { return !piece->openDisplay && HotelCommon::CanDisplay(piece->FurnitureType); };
    return room.IsLivedIn() && std::ranges::any_of(room.Pieces(), isMissing);
}

// Brings the player to where the task is done. Answers what to say when that isn't seen at once.
const char* LeadTo(const TaskData& task) {
    UIPanelManager& panels = UIPanelManager::I();
    const HotelCacheManager& rooms = HotelCacheManager::I();
    auto asksFor = [&task](TaskType kind) { return task.condition.contains(kind); };
    switch (task.goTo) {
        case TaskGoToType::fullRoom: {
            int room = MoveToFirst(IsFull);
            if (!room) return "TaskTip_nobodyStays";
            if (asksFor(TaskType::serviceFinish) && rooms.DemandRoom.empty()) return "TaskTip_nobodyAsks";
            return asksFor(TaskType::collectCoin) && !std::ranges::count(rooms.CoinRoom, room) ? "TaskTip_noCoins" : nullptr;
        }
        case TaskGoToType::roomUnlock:
            if (!asksFor(TaskType::furnitureBuy)) return MoveToFirst(IsLocked) ? nullptr : "TaskTip_allFloors";
            return MoveToFirst(HasGreenPlus) || MoveToFirst(IsStillClosed) ? "TaskTip_greenPlus" : "TaskTip_allFloors";
        case TaskGoToType::street: panels.Notification(Hotel_moveTo, LOBBY); return nullptr;
        case TaskGoToType::serviceUnlock: panels.Notification(Hotel_serviceMode, nullptr); return nullptr;
        case TaskGoToType::furnitureDisplay:
            if (!TutorialManager::Data().hotel_display) return "TaskTip_greenPlus";  // the first room's furniture opens that mode
            panels.Notification(Hotel_displayMode);
            return nullptr;
        case TaskGoToType::furnitureBuy: return nullptr;
    }
    return nullptr;
}

bool TourGoesOn() {
    return ABTestManager::Hotel_RES() && TutorialManager::Now().HotelTaskTutorial && TutorialManager::Now().HotelDemandTutorial &&
           !TutorialManager::Data().hotel_offline;
}

}  // namespace

void TaskPurePanel::OnAwake() {
    taskEffectPool.Copies(taskEffectObj.Get());
    On(Task_progressed, {this, &TaskPurePanel::RefreshProgress});
}

void TaskPurePanel::UpdatePanel() {
    subIndex = 0;
    RefreshTask();
}

void TaskPurePanel::RefreshTask() {
    status = TaskStatus::doing;
    task = TaskManager::PopTaskData();
    if (!task) return;
    subContent = &SlidingCard::Turn(*sub1, *sub2, subIndex++, node->Width());
    ShowProgress(TaskManager::CheckCompleted(*task));
}

void TaskPurePanel::ShowProgress(const TaskProgress& progress) {
    status = progress.status;
    subContent->InitDisplay(*task, progress, {this, &TaskPurePanel::OKBtnClick}, {this, &TaskPurePanel::CloseBtnClick});
}

// The hotel goes on behind it: the staff may collect what was missing.
void TaskPurePanel::RefreshProgress() {
    if (!task || !node->IsActive() || status != TaskStatus::doing) return;
    TaskProgress progress = TaskManager::CheckCompleted(*task);
    if (progress.status != status) TheInput().WindowsChange();  // the button now pays
    ShowProgress(progress);
}

void TaskPurePanel::OKBtnClick() {
    if (status == TaskStatus::completed) Claim();
    else GoToTask();
}

void TaskPurePanel::GoToTask() {
    EventManager::HotelTaskGoto(std::to_string(task->id));
    const char* tip = LeadTo(*task);
    if (tip && !TourGoesOn()) UIPanelManager::I().ShowTips(I18n::GetText(tip));
    ReportStep("mission_goto", *task);
    isGoing = true;
    HideThis();
}

void TaskPurePanel::Claim() {
    subContent->Interactable(false, status);
    subContent->Shake(3);
    EventManager::HotelTaskReward(std::to_string(task->id));
    int levelBefore = PropertyManager::UserStarLv();
    for (auto& [type, amount] : task->reward) {
        CurrencyOf(type).add(amount);
        TaskRewardOption& cell = subContent->CellOf(type);
        for (int i = 0; i < EFFECT_COUNT; ++i) {
            TaskRewardEffect& icon = taskEffectPool.Take(cell.node);
            icon.Play(cell.Icon(), i, {this, [this, &icon] {
                taskEffectPool.Return(icon);
                if (taskEffectPool.Used().empty()) NextTask();
            }});
        }
    }
    for (auto& [service, count] : task->rewardService) ServicePurchaseManager::I().ServiceModified(true, service, true, count);
    TaskManager::GetReward(*task);
    ReportClaim(*task, levelBefore);
    if (taskEffectPool.Used().empty()) NextTask();
}

void TaskPurePanel::NextTask() {
    RefreshTask();
    ModuleManager::I().Notification(MSG_Main_taskMark, status);
    if (status == TaskStatus::sucess) CloseBtnClick();
}

void TaskPurePanel::CloseBtnClick() {
    const char* flags = status == TaskStatus::completed ? "completed" : status == TaskStatus::sucess ? "allcompleted" : "uncompleted";
    SDKManager::OnEventQv_Array(
        {{"event_name", "mission"}, {"target_key", "mission_close"}, {"mission_id", task ? task->id : -1}, {"flags", flags}});
    HideThis();
}

bool TaskPurePanel::Escape() {
    CloseBtnClick();
    return true;
}

// The first look at the tasks ends the tour of the hotel, or in the other variant leads on to the next thing there.
void TaskPurePanel::OnHide() {
    bool endsTour = !ABTestManager::Hotel_RES(), goesOn = TourGoesOn();
    if (std::exchange(isGoing, false) && endsTour) return;  // the cases can wait until the player has done that
    if (!std::exchange(TutorialManager::Now().HotelTaskTutorial, false)) return;
    if (endsTour) return ModuleManager::I().Notification(MSG_Main_tutorial_decode_enter);
    if (!goesOn) return;
    TutorialManager::Change().hotel_offline = true;
    ModuleManager::I().Notification(MSG_Main_tutorial_Offline);
}

}  // namespace hotel
