#pragma once
#include "engine/base/Fields.h"
#include "framework/base/Direction.h"

// The words that a case scene is written with. Saves keep their values.
namespace cases {

// What a trigger can answer: see docs/cases.md for when each comes.
enum class ActionType {
    None = 0,
    WaitTime,
    Click,
    PressDown,
    PressUp,
    BeginDrag,
    Drag,
    EndDrag,
    GoalItemFound,
    Hide,
    Show,
    Shake,
    Create,
    Slide,
    MultiFinger,
    MultiSlide,
    MultiPress,
    UVScroll,
    Rotate,
    Erasure,
    DoubleFingerZoom,
    Gyroscope,
    GyroAttitude,
    NativeKeyDown,
    IncentiveVideo,
    PhoneCharging,
    PckItem,
    OnTargetMoveCompleted,
    OnPlayerExit = 28,
    PlayerComeIn = 30,
    SceneStart,
    TriggerEventTimeOut,
    OperateReset,
    OnPlayerEnter,
    OnPlayerStay,
    OnFocusShow,
    OnFocusHide,
    OnHintSkip,
    OnSuspectCollect,
    Dialog_FocusChanged,
    Dialog_EffectCall,
    OnSwitchRole
};
ENUM_NAMES(ActionType, None, WaitTime, Click, PressDown, PressUp, BeginDrag, Drag, EndDrag, GoalItemFound, Hide, Show, Shake, Create, Slide,
           MultiFinger, MultiSlide, MultiPress, UVScroll, Rotate, Erasure, DoubleFingerZoom, Gyroscope, GyroAttitude, NativeKeyDown,
           IncentiveVideo, PhoneCharging, PckItem, OnTargetMoveCompleted, OnPlayerExit, PlayerComeIn, SceneStart, TriggerEventTimeOut,
           OperateReset, OnPlayerEnter, OnPlayerStay, OnFocusShow, OnFocusHide, OnHintSkip, OnSuspectCollect, Dialog_FocusChanged,
           Dialog_EffectCall, OnSwitchRole)

// A larger one is worse.
enum class ConditionState { Success, Runing, Fail };

// What a result hands to the case's script.
enum class ActionParamType { void_, bool_, int_, float_, string, Object, objectArray };
ENUM_NAMES(ActionParamType, void_, bool_, int_, float_, string, Object, objectArray)

enum class TriggerAnimationType { Move, Rotate, Scale, Color, FrameAnim, Path, Animation, Osseo };
ENUM_NAMES(TriggerAnimationType, Move, Rotate, Scale, Color, FrameAnim, Path, Animation, Osseo)

enum class CompareType { Less, Greater, Equals, LessEquals, GreaterEquals, NoEquals };
ENUM_NAMES(CompareType, Less, Greater, Equals, LessEquals, GreaterEquals, NoEquals)
enum class TransformType { Position, Rotation, Scale, RotationIn360 };
ENUM_NAMES(TransformType, Position, Rotation, Scale, RotationIn360)
enum class AnimationOperationType { Play, Stop, Pause, Resume, Kill };
ENUM_NAMES(AnimationOperationType, Play, Stop, Pause, Resume, Kill)
enum class OperationType { Minus, Add, Set };
ENUM_NAMES(OperationType, Minus, Add, Set)
enum class Axis { X, Y, Z };
ENUM_NAMES(Axis, X, Y, Z)
enum class ErasureDir { None, UD, LR };
ENUM_NAMES(ErasureDir, None, UD, LR)
enum class SlideVector { nullVector, left, right, up, down };
enum class NativeKey { soundPlus, soundMinus };
ENUM_NAMES(NativeKey, soundPlus, soundMinus)

enum class CurTargetType { None = -1, Player, Support };
ENUM_NAMES(CurTargetType, None, Player, Support)
enum class DetectiveSkin { normal, zombie, wutou };  // wutou: without a head
ENUM_NAMES(DetectiveSkin, normal, zombie, wutou)
// Each walk is followed by the way it stands still.
enum class PlayerState {
    None = -1,
    font_walk,
    font_idle,
    back_walk,
    back_idle,
    flank_walk,
    flank_idle,
    font_flank_walk,
    font_flank_idle,
    back_flank_walk,
    back_flank_idle,
    dance,
    zhengce_zuo_idle,    // sits, seen from the side
    zhengce_zuo_shuohua  // and speaks
};
ENUM_NAMES(PlayerState, None, font_walk, font_idle, back_walk, back_idle, flank_walk, flank_idle, font_flank_walk, font_flank_idle,
           back_flank_walk, back_flank_idle, dance, zhengce_zuo_idle, zhengce_zuo_shuohua)

// Who runs the triggers: a case, its opening scene, or a comic.
enum class TriggerCtrlType { decode, drama, comic };
ENUM_NAMES(TriggerCtrlType, decode, drama, comic)

}  // namespace cases
