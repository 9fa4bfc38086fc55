#pragma once
#include <string>

#include "cases/engine/records/DecodeClipData.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// A figure that the player sends through a case. Its node's pivot is where it stands; the path finder moves it and chooses
// how it walks. It remembers how it last stood still, for the save and for new clothes.
class TargetCtrl : public Component {
public:
    Ref<Skeleton> PlayerSk;  // the body
    Ref<Skeleton> switchSk;  // what plays around it when the player changes over to it

    const CurTargetType targetType;
    const bool isPlayer;                             // the detective
    PlayerState curPlayerState = PlayerState::None;  // the walk that plays
    PlayerState SaveState = PlayerState::None;       // how it stands
    bool SaveFilpX = false;                          //   and whether it is mirrored

    // As it stood when the case was saved.
    void Init(const TargetSeatInfo& seat);

    // The side views face right; mirrored they face left. Repeating a walk only turns it round.
    void PlayAnimation(PlayerState walk, bool mirrored, bool loop = true);
    // The same in steps that fit its present size.
    void Walk(PlayerState walk, bool mirrored);
    // Ends a walk in the way of standing that belongs to it. Who stands goes on standing.
    void StopAnimation();
    void StopAnimation(PlayerState state, bool mirrored);
    void StopAnimation(SceneTargetDir facing);  // None: as the walk ends

    // Once, and stands on as before; while walking it has no time for that.
    void Shrug();

    void SwitchAnimation(bool play);
    void ChangeColor(Color color) { PlayerSk->SetColor(color); }

    static std::string GetAnimationWithState(PlayerState state);
    FIELDS(TargetCtrl, PlayerSk, switchSk)

protected:
    TargetCtrl(CurTargetType type) : targetType(type), isPlayer(type == CurTargetType::Player) {}

private:
    void SwitchAnimationEnded(const std::string& animation);
    int switchAnimCount_ = 0;
};

}  // namespace cases
