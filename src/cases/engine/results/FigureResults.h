#pragma once
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"

// What results do with the detective and the second figure, and with the rooms that they walk through.
namespace cases::results {

struct PlayerComeIn : TriggerResult {
    float playerScale = 0.9f;
    Color playerColor;
    SceneTargetDir playerDir = SceneTargetDir::Down;
    void Ask(IJqTriggerAdapter& window) override { window.PlayerComeIn(playerScale, playerDir, playerColor); }
    RESULT(PlayerComeIn, playerScale, playerColor, playerDir)
};

struct SupportComeIn : TriggerResult {
    float supportScale = 1;
    Color supportColor;
    SceneTargetDir supportDir = SceneTargetDir::Down;
    void Ask(IJqTriggerAdapter& window) override { window.SupportComeIn(supportScale, supportDir, supportColor); }
    RESULT(SupportComeIn, supportScale, supportColor, supportDir)
};

// `moveCb` is shown on arrival.
struct PlayerMove : TriggerResult {
    Vec3 playerMovePos;
    CurTargetType playerMoveType = CurTargetType::Player;
    Optional<JqTrigger> moveCb;
    void Ask(IJqTriggerAdapter& window) override { window.PlayerMove(playerMovePos, moveCb.Get(), playerMoveType); }
    RESULT(PlayerMove, playerMovePos, playerMoveType, moveCb)
};

// He is there at once, without a walk.
struct PlayerPosition : TriggerResult {
    Vec3 playerPos;
    CurTargetType playerPosRole = CurTargetType::None;
    SceneTargetDir playerPosDir = SceneTargetDir::Down;
    void Ask(IJqTriggerAdapter& window) override { window.PlayerPosition(playerPos, playerPosDir, playerPosRole); }
    RESULT(PlayerPosition, playerPos, playerPosRole, playerPosDir)
};

// Whether he may walk. Who may not must see what keeps him: it may have been set off before he left.
struct SwitchPlayerMove : TriggerResult {
    bool PlayerCanMove = false, killAction = false;
    void Run(JqTrigger& trigger) override {
        if (!trigger.window) return;
        if (!PlayerCanMove) trigger.window->BringIntoView(trigger);
        trigger.window->SwitchPlayerMove(PlayerCanMove, killAction);
    }
    void Recover(JqTrigger& trigger) override {
        Run(trigger);
        if (trigger.window && !PlayerCanMove) trigger.window->ReopenCloseUp();  // he can't do so himself
    }
    RESULT(SwitchPlayerMove, PlayerCanMove, killAction)
};

struct PlayerAnimation : TriggerResult {
    PlayerState playerState = PlayerState::dance;
    bool playerAnimFilpX = false;
    void Ask(IJqTriggerAdapter& window) override { window.PlayerAnimation(playerState, playerAnimFilpX); }
    RESULT(PlayerAnimation, playerState, playerAnimFilpX)
};

// He appears, over so many seconds.
struct PlayerAlphaTrans : TriggerResult {
    float playerAlphaTransDua = 1;
    void Ask(IJqTriggerAdapter& window) override { window.PlayerAlphaTrans(playerAlphaTransDua); }
    RESULT(PlayerAlphaTrans, playerAlphaTransDua)
};

struct ChangePlayerScale : TriggerResult {
    float changePlayerScale = 1;
    bool changePlayerAnim = true;
    void Ask(IJqTriggerAdapter& window) override { window.ChangePlayerScale(changePlayerScale, changePlayerAnim); }
    RESULT(ChangePlayerScale, changePlayerScale, changePlayerAnim)
};

struct ChangeDetictiveSkin : TriggerResult {
    DetectiveSkin detectiveSkin = DetectiveSkin::normal;
    void Ask(IJqTriggerAdapter& window) override { window.ChangeDetectiveSkin(detectiveSkin); }
    RESULT(ChangeDetictiveSkin, detectiveSkin)
};

// ---- which of the two is moved ----

// The player moves that one from now on; None: the other one.
struct SwitchPlayer : TriggerResult {
    CurTargetType switchPlayerType = CurTargetType::Player;
    int switchPlayerSceneID = -1;
    void Ask(IJqTriggerAdapter& window) override { window.SwitchPlayer(switchPlayerType, switchPlayerSceneID); }
    RESULT(SwitchPlayer, switchPlayerType, switchPlayerSceneID)
};

struct DisplaySwitchRoleBtn : TriggerResult {
    bool displaySwitchRoleBtn = true;
    void Ask(IJqTriggerAdapter& window) override { window.DisplaySwitchRoleBtn(displaySwitchRoleBtn); }
    RESULT(DisplaySwitchRoleBtn, displaySwitchRoleBtn)
};

// That figure may come into any room next, wherever it stood.
struct ResetTargetSeatSceneID : TriggerResult {
    CurTargetType resetSeatSceneIDType = CurTargetType::Player;
    void Ask(IJqTriggerAdapter& window) override { window.ResetTargetSeatSceneID(resetSeatSceneIDType); }
    RESULT(ResetTargetSeatSceneID, resetSeatSceneIDType)
};

// ---- rooms ----

// To another room; -1: to the map, and without one he stays in the room.
struct SwitchLevels : TriggerResult {
    int switchLevelID = -1;
    void Ask(IJqTriggerAdapter& window) override { window.SwitchLevels(switchLevelID); }
    bool ChangesWords() const override { return true; }
    RESULT(SwitchLevels, switchLevelID)
};

// By which door the next room is entered.
struct ChangeDoor : TriggerResult {
    Optional<JqTrigger> door_entrance, door_exit;
    void Ask(IJqTriggerAdapter& window) override { window.ChangeDoor(door_entrance.Get(), door_exit.Get()); }
    RESULT(ChangeDoor, door_entrance, door_exit)
};

// Where hints point while their thing is out of view.
struct ChangePass_Exit : TriggerResult {
    Optional<JqTrigger> pass_exit;
    void Ask(IJqTriggerAdapter& window) override { window.ChangePassExit(pass_exit.Get()); }
    RESULT(ChangePass_Exit, pass_exit)
};

// The sign at a door: open or locked.
struct DoorMark : TriggerResult {
    Optional<JqTrigger> doorMarkTrigger;
    bool doorOpen = false;
    void Ask(IJqTriggerAdapter& window) override { window.DoorMarkCtrl(doorMarkTrigger.Get(), doorOpen); }
    RESULT(DoorMark, doorMarkTrigger, doorOpen)
};

// Once something stands elsewhere, the ways lead around it.
struct RefreshRoadBlock : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.RefreshRoadBlocks(); }
    RESULT(RefreshRoadBlock)
};

struct UnlockMap : TriggerResult {
    bool unlockMap = true;
    void Ask(IJqTriggerAdapter& window) override { window.UnlockMap(unlockMap); }
    RESULT(UnlockMap, unlockMap)
};

// A room on the map.
struct UnlockMapLevelID : TriggerResult {
    std::string unlockMapLevelID;
    void Ask(IJqTriggerAdapter& window) override { window.UnlockMapLevelID(unlockMapLevelID); }
    RESULT(UnlockMapLevelID, unlockMapLevelID)
};

}  // namespace cases::results
