// LevelManager: one case from its entry to its end.
#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "cases/list/LevelMilestones.h"
#include "cases/list/LvCommonModule.h"
#include "doors/Decode.h"
#include "doors/LvCommon.h"
#include "doors/Main.h"
#include "doors/Tavg.h"
#include "engine/assets/Assets.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

// How an attempt stands, as analytics numbers it.
enum class LevelState { BEGUN, LOST, SOLVED, RESTARTED = 4, LEFT, SKIPPED };
// The values count on from 1, so EXIT is 2, WITH_HINTS 4 and RESTART 6. An entry put in the middle
// would shift the codes after it.
enum FinishCode { WITHOUT_HINTS = 1, EXIT, SKIP, WITH_HINTS, LOSS, RESTART };

void TellState(const LevelListData& data, LevelState state) { SDKManager::OnEvent_UMeng_LevelInfo({static_cast<int>(state), data.ID}); }
// The list of opened hints goes along only with WITH_HINTS; the other codes send an empty one.
void TellFinish(const LevelListData& data, FinishCode code) {
    EventManager::DepthDecodeExit(2, data.index, data.ID, code, code == WITH_HINTS ? data.unlockTips : std::vector<std::string>());
}

}  // namespace

// ---- in and out ----

void LevelManager::DecodeEnter(std::shared_ptr<LevelListData> data, std::shared_ptr<LevelConfigAssetData> config) {
    // The other modules are left first and the start is recorded, then the command is filled, and
    // only then are the case's modules entered and given it. The config must not be null, as its
    // type is read below.
    ModuleManager& modules = ModuleManager::I();
    modules.ModuleExit(ModuleType::Main | ModuleType::Hotel | ModuleType::Account | ModuleType::Travel | ModuleType::Illustrated);
    LevelBegin(*data);
    auto command = std::make_shared<DecodeLevelCommand>();
    command->chapterID = LevelSaveData().curChapter;
    command->curLvConfigAsset = config;
    command->LevelListData = data;
    // A case that was solved or marked for a restart begins afresh, with its total time at 0.
    // skipFlag prevents that for one entry, because it is cleared right after.
    if ((data->completed || data->restartMark) && !data->skipFlag) {
        command->restart = true;
        data->completed = data->restartMark = false;
        data->timeLimitTotal = 0;
    }
    data->Change().skipFlag = false;
    UIPanelManager::I().DecodeExit(false);
    modules.ModuleEnter(ModuleType::LvCommon);
    // DecodeRestart goes by this type to choose which panel gets its message, so it has to be set
    // on each entry.
    CurLevelType = config->type;
    bool chat = CurLevelType == LevelType::TAVG;
    ModuleType kind = chat ? ModuleType::Tavg : ModuleType::Decode;
    // The module is entered before the message, so that it is there to receive the command.
    modules.ModuleEnter(kind);
    modules.Notification(chat ? MSG_TAVG_enter : MSG_DecodePanel, command);
    modules.EnterForeground(ModuleType::Decode);
}

bool LevelManager::OpenCase(const std::string& key) {
    // A case can be opened by key before the list panel was ever shown, so the lists are built
    // here if the table is at hand. RepairListData does its work only once, so later calls cost
    // little.
    if (auto list = Session::Get<Assets>().Get<LevelConfigAsset>(LevelCommon::ADDRESS_LEVELCONFIG))
        RepairListData(*LevelListResources::Playable(*list));
    LevelListResources::LoadResources(true, {});
    // The listed config is preferred; a case outside the lists is still playable from its own
    // folder. With neither, the answer is false and nothing has been entered.
    auto config = GetLevelConfig(key);
    if (!config) config = OwnConfig(key);
    if (!config) return false;
    auto data = GetLevelData(key);
    // A case without a record gets one with index 0 outside the murder list, so reports that add 1
    // count it as case 1.
    if (!data) Change().levelDatas.push_back(data = std::make_shared<LevelListData>(key, 0, false));
    DecodeEnter(data, config);
    return true;
}

// Runs for a first entry and for a restart alike, so each attempt has its own start in the
// reports.
void LevelManager::LevelBegin(LevelListData& data) {
    EventManager::DecodeEnter(data.ID);
    // Each list keeps its own current case, which Current reads back; curLevelKey holds the latest
    // of either list.
    LevelListSaveData& saved = Change();
    (data.murderMark ? saved.curLvKeyMurder : saved.curLvKey) = data.ID;
    saved.curLevelKey = data.ID;
    data.SetStartDTMark();
    // Indexes count from 0 and milestones from 1: the case at index 4 is reported as 5.
    LevelMilestones::Begun(data.index + 1, MaxLevel());
    TellState(data, LevelState::BEGUN);
    SDKManager::OnEvent_Qv_CommonData("Decode", data.ID, data.index + 1);
    EventManager::DepthDecodeEnter(1, data.index, data.ID, 0);
}

// Only sends messages: the end panels close first, then the running panel restarts the case. The
// reports of a restart are made in LevelRestart.
void LevelManager::DecodeRestart(bool winRestart) {
    SDKManager::HideBanner();
    ModuleManager& modules = ModuleManager::I();
    modules.Notification(MSG_LvCommon_CloseEndPanels);
    if (CurLevelType == LevelType::TAVG) modules.Notification(MSG_TAVG_restart, winRestart);
    else modules.Notification(MSG_DecodePanel_restart, winRestart, false);
}

void LevelManager::LevelRestart(LevelListData& data, bool winRestart) {
    EventManager::DecodeRestart(data.ID);
    TellState(data, LevelState::RESTARTED);
    // The attempt that is broken off gets its finish here, before LevelBegin starts the next. With
    // winRestart that is left out, as a solved attempt has its finish from LevelCompleted.
    if (!winRestart) TellFinish(data, RESTART);
    LevelBegin(data);
}

// Leaving, losing and skipping follow one pattern: the event, the state and the finish code. None
// of the three changes the case's progress.
void LevelManager::LevelExit(LevelListData& data) {
    EventManager::DecodeExit(data.ID);
    TellState(data, LevelState::LEFT);
    TellFinish(data, EXIT);
}

void LevelManager::LevelFail(LevelListData& data) {
    EventManager::DecodeLose(data.ID);
    TellState(data, LevelState::LOST);
    TellFinish(data, LOSS);
}

void LevelManager::LevelSkip(LevelListData& data) {
    EventManager::DecodeSkip(data.ID);
    TellState(data, LevelState::SKIPPED);
    TellFinish(data, SKIP);
}

// ---- solved ----

void LevelManager::LevelCompleted(LevelListData& data, bool real) {
    // A case can be solved again after a restart, but its key stays in the list just once.
    if (std::find(CompletedLevelList.begin(), CompletedLevelList.end(), data.ID) == CompletedLevelList.end())
        CompletedLevelList.push_back(data.ID);
    // This has to come before EarnBox, which counts the solved cases and must find this one among
    // them.
    data.Complete();
    EarnBox();
    LevelMilestones::Solved(data.index + 1, data.murderMark ? MaxLevelMurder() : MaxLevel(), data.murderMark);
    EventManager::DecodeSucess(data.ID, static_cast<int>(data.unlockTips.size()));
    // Without `real` the progress, the milestone and the success event stand, but no finish or
    // state is told.
    if (!real) return;
    TellFinish(data, data.unlockTips.empty() ? WITHOUT_HINTS : WITH_HINTS);
    TellState(data, LevelState::SOLVED);
}

void LevelManager::NextLevelWaitUnlock(LevelListData& data, bool murder) {
    auto wait = [](const std::shared_ptr<LevelListData>& next) {
        // Only a locked case moves on, so solving an old case again doesn't set back a next one
        // that is already open.
        if (next && next->status == LevelStatus::lock) next->Change().status = LevelStatus::waitUnlock;
    };
    // The red mark makes this happen once: it rises to 1 here, and a second win of the same case
    // finds it no longer below 1. The first murder case then waits for its energy.
    if (data.murderUnlockMark && LevelSaveData().murderRedMark < 1) {
        Change().BackListCall.push_back(BackCall::murders);
        MurderRedMarkSet(1);
        wait(GetLevelData(0, true));
    }
    wait(GetLevelData(data.index + 1, murder));
}

void LevelManager::CheckTut(LevelListData& data) {
    // FirstTime is asked only when the number fits, since asking also records it. Numbers count
    // from 0, so 8 is the ninth case.
    if (data.index_display == 8 && TutorialManager::FirstTime(&TutorialData::travel_enter))
        Change().BackListCall.push_back(BackCall::travel);
    else if (data.index_display == 5 && TutorialManager::FirstTime(&TutorialData::skin_freeWindow))
        Change().BackListCall.push_back(BackCall::newClothes);
}

// Catches up for cases solved earlier. The keys are those that RepairListData noted at indexes 5
// and 8, so the lists must be built by then. The clothes are just recorded as told; travel also
// has its button opened.
void LevelManager::CheckTut_Init() {
    auto solved = [this](const std::string& key) {
        return std::find(CompletedLevelList.begin(), CompletedLevelList.end(), key) != CompletedLevelList.end();
    };
    if (solved(TUT_Lv_Skin)) TutorialManager::FirstTime(&TutorialData::skin_freeWindow);
    if (solved(TUT_Lv_Travel) && TutorialManager::FirstTime(&TutorialData::travel_enter))
        ModuleManager::I().Notification(MSG_Main_Travel_Open);
}

static const char* PopUpOf(BackCall news) {
    // All news but murders leads to the clothes panel, so travel must be taken out before this is
    // asked.
    return (news == BackCall::murders ? UICommon::MURDER_UNLOCK_PANEL : UICommon::NEW_CLOTHES_PANEL).name;
}

// What stood or waited there when the game was killed comes back at the next start.
void LevelManager::InvokeBackCall() {
    if (!LevelSaveData().BackListCall.empty()) {
        // The saved queue is emptied as it is taken, so the same news isn't handled again by the
        // next call.
        std::vector<BackCall> news = std::exchange(Change().BackListCall, {});
        if (std::erase(news, BackCall::travel)) {
            ShowCaseTutorial(TutMode::travel_enter, {ModuleManager::I().Invoke(MSG_Main_Travel_Get_Btn, -1)});
            ModuleManager::I().Notification(MSG_Main_Travel_Open);
        }
        // The rest stays unread in the save until PopUpClosed removes it, and so outlasts a game
        // that ends before the panel is closed.
        Change().unread.insert(Change().unread.end(), news.begin(), news.end());
    }
    // The loop goes over a copy, which stays valid if unread changes meanwhile. told_ keeps a
    // pop-up from being queued twice while unread still names it.
    for (BackCall news : std::vector(LevelSaveData().unread))
        if (told_.insert(news).second) UIPanelManager::I().EnqueuePanelPop(PopUpOf(news));
}

void LevelManager::PopUpClosed(const std::string& panel) {
    auto isRead = [&](BackCall news) { return PopUpOf(news) == panel; };
    // It may be told of panels that carry no news, so Change() is called only when something is to
    // be removed.
    if (std::ranges::any_of(LevelSaveData().unread, isRead)) std::erase_if(Change().unread, isRead);
}

// ---- on to the next ----

LevelManager::Step LevelManager::DecodeNextReady(bool murder) {
    constexpr Step BACK_TO_THE_LIST{true, 0};
    auto data = Current(murder);
    if (!data) return BACK_TO_THE_LIST;
    auto next = GetLevelData(data->index + 1, murder);
    if (!next) {
        NoMoreLevel(murder);
        return BACK_TO_THE_LIST;
    }
    // Murder cases are listed without a break mark, so this concerns the normal list.
    // CheckComicUnlock may clear curLvKey, so the next case has to be set after it.
    if (data->breakMark) {
        CheckComicUnlock(*data);
        Change().curLvKey = next->ID;
        return BACK_TO_THE_LIST;
    }
    // Waiting news is shown at the list, so the player goes there first and no energy is taken
    // yet.
    if (!LevelSaveData().BackListCall.empty()) return BACK_TO_THE_LIST;
    Step paid = DecodeUnlock(*next, *GetLevelConfig(next->ID));
    // The status is read after the payment, which may have opened the case. With enough energy for
    // a cost of 5 this gives {false, 5}; a case still locked costs nothing and stops.
    return {paid.stop || next->status != LevelStatus::open, paid.cost};
}

void LevelManager::DecodeNextEnter(bool murder) {
    auto data = Current(murder);
    auto next = data ? GetLevelData(data->index + 1, murder) : nullptr;
    // Neither status nor energy is checked here, so DecodeNextReady has to have answered without a
    // stop.
    if (next) DecodeEnter(next, GetLevelConfig(next->ID));
}

void LevelManager::NoMoreLevel(bool murder) {
    const auto& others = murder ? normalList_ : murderList_;
    // The panel waits until the other list is finished too, judged by its last case; an empty list
    // counts as finished.
    if (others.empty() || GetLevelData(others.back())->success()) UIPanelManager::I().ShowPanel(UICommon::NO_MORE_LEVEL_PANEL);
}

// The initialiser registers the opener as the program starts, so StartUp can open a case without
// knowing LevelManager.
[[maybe_unused]] static const bool opensCases =
    StartUp::SetCaseOpener([](const std::string& key) { return LevelManager::I().OpenCase(key); });

}  // namespace cases
