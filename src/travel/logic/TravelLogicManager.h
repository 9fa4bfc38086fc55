#pragma once
#include "engine/base/Action.h"
#include "framework/base/Manager.h"
#include "travel/protocol/Records.h"
#include "travel/protocol/ToastData.h"

class ProcedureFsm;

namespace travel {

enum class EInitOperate { Login, Register, InitTeam, Done };

// Starts travelling up, registers the player when a screen needs that, hears of what happens in the team's room, and publishes the house.
class TravelLogicManager : public ManagerOf<TravelLogicManager> {
public:
    bool TravelTutFlag = false;  // this is the first journey
    bool Initialized = false;    // the start-up is over
    bool Running = false;        // the house is on the screen

    void Init() override {}

    // ---- starting up ----
    void OnStart() override;
    void RegisterInfo() { RunProcedure(true); }
    void ResumeStart();  // begins again if it has come to a halt, as it does without a network
    void InitSwitch(EInitOperate step);
    void InitSwitchNext();
    void InitSwitchLast();
    void AddFsmDoneAction(Action<> action) { FsmDoneCall.push_back(std::move(action)); }
    void InvokeFsmDoneAction();
    void OpenFriendPanel();
    void OpenRoomInfoPanel();

    // ---- push messages ----
    void OpenToastChannel();
    void CloseToastChannel();  // and nothing runs any more
    static void SwitchToastChannel(bool on);
    void UpdateToastDtOffset();
    void ReceiveToast(const ToastData& toast);
    void CheckPhoto(const ToastData& toast, const Photo& photo);

    // ---- publishing ----
    void SkinChanged();
    void SkinUpload();
    void PhotoWallUpload();
    void RoomDataUpload();

    Photo GetNewPhoto(const std::string& captain, const std::vector<std::string>& members);

private:
    void RunProcedure(bool online);
    void OpenAsCaptain(const Panel<>& panel);
    bool IsStartWaiting() const;  // for the backend
    void FetchPhoto(const ToastData& toast);

    bool SkinUploadFlag = false;           // the outfit may have changed
    bool outfitIsOwed = false;             // it has, and others don't see that yet
    std::weak_ptr<bool> uploading;         // lives as long as its request
    DateTime InitDtOffset, ToastDtOffset;  // by the backend's clock: the end of the start-up, the last look at the team
    std::shared_ptr<ProcedureFsm> initFsm;
    std::vector<Action<>> FsmDoneCall;
    const Panel<>* loginCallOpenPanel = nullptr;
};

inline TravelLogicManager& Logic() { return TravelLogicManager::I(); }

}  // namespace travel
