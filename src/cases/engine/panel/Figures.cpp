/*
 * Brings the figures into the shown room and keeps their seats, the records of room, position,
 * order and pose, in step with where they stand. ComeIn either restores a figure from its seat or
 * places it at a door, where StepAside may move it to a neighbouring door. SwitchPlayer saves the
 * seat of the figure that is left, hands control to the other and shows the room of that one.
 */
#include "cases/engine/panel/Figures.h"

#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

bool Figures::ComeIn(TargetCtrl& figure, JqTrigger* door, float scale, SceneTargetDir direction, Color color) {
    TargetSeatInfo& seat = *scene_.GetSeatInfo(figure.targetType);
    Node& room = *scene_.curSceneContent;
    int here = scene_.CurLevelSaveData->curSubIndex;
    // A seat in room -1 means none yet. With room 2 shown and a seat in room 1, the figure the
    // player moves is let in, while the other stays where it is.
    if (seat.sceneID != -1 && seat.sceneID != here && &figure != scene_.GetCurTarget()) return false;
    Node& place = *figure.node;
    // Must be read before the seat is given the new room below.
    bool stoodHere = seat.sceneID == here;
    if (!stoodHere && !door) throw std::logic_error("Room " + room.Name() + " has no door to come in by");
    seat.sceneID = here;
    // SaveSeat ignores a seat without init, so this has to be set before the call further down.
    seat.init = true;
    place.SetActive(true);
    figure.ChangeColor(color);
    place.SetParent(&room);
    place.SetScale(scale);
    if (stoodHere) {
        place.SetLocalPosition({seat.localPosition.x, seat.localPosition.y});
        figure.StopAnimation(seat.playerState, seat.filpX);
        place.SetSiblingIndex(seat.siblingIndex);
    } else {
        // Placed directly after its door among the siblings.
        place.SetSiblingIndex(door->node->SiblingIndex() + 1);
        PutAtDoor(figure, *door);
        figure.StopAnimation(direction);
        StepAside(figure, *door);
        // Saved last, when StepAside has settled the final place.
        SaveSeat(&figure, false);
    }
    return true;
}

void Figures::PutAtDoor(TargetCtrl& figure, const JqTrigger& door) {
    figure.node->SetLocalPosition(scene_.curSceneContent->FromWorld(door.node->Position()) + door.doorOffSet);
}

// Where the other figure stands in front of the door, the one that enters takes the door beside it.
void Figures::StepAside(TargetCtrl& figure, const JqTrigger& door) {
    constexpr float TARGET_COINCIDE_WH = 80;
    TargetCtrl* other = scene_.OtherTarget() ? scene_.TargetOf(figure.isPlayer ? CurTargetType::Support : CurTargetType::Player) : nullptr;
    if (!other) return;
    TargetSeatInfo& seat = *scene_.GetSeatInfo(other->targetType);
    Node& room = *scene_.curSceneContent;
    // Door minus seat: for a door at (100, 200) and a seat at (130, 150) this is (-30, 50). That
    // counts as met, as 30 is within 40 to the side and 50 lies between 0 and 80.
    Vec2 away = room.FromWorld(door.node->Position()) - Vec2{seat.localPosition.x, seat.localPosition.y};
    bool isMet = std::abs(away.x) <= TARGET_COINCIDE_WH / 2 && away.y >= 0 && away.y <= TARGET_COINCIDE_WH;
    if (seat.sceneID != scene_.CurLevelSaveData->curSubIndex || !isMet) return;
    JqTrigger* beside = FindDoor(other->targetType, door.doorPair);
    if (!beside) return;
    PutAtDoor(figure, *beside);
    other->node->SetParent(&room);
    // Both go to the end first, so that taking them out cannot shift the doors afterwards. The
    // index of the second door is read after the first insertion and so includes it: beside 0 and
    // door 1 become beside 0, figure 1, door 2, other 3.
    figure.node->SetAsLast();
    other->node->SetAsLast();
    figure.node->SetSiblingIndex(beside->node->SiblingIndex() + 1);
    other->node->SetSiblingIndex(door.node->SiblingIndex() + 1);
    // The other figure keeps its position but has a new index, which its seat must follow.
    seat.siblingIndex = static_cast<int>(other->node->SiblingIndex());
}

// With an empty pair the first door active in the tree is taken; with a pair the first door that
// carries it, active or not. Null if there is none.
JqTrigger* Figures::FindDoor(CurTargetType type, const std::string& pair) const {
    bool support = scene_.Config().supportMode && type == CurTargetType::Support;
    for (JqTrigger* trigger : scene_.curSceneContent->AllInTree<JqTrigger>())
        if ((support ? trigger->supportDoor : trigger->door) &&
            (pair.empty() ? trigger->node->IsActiveInTree() : trigger->doorPair == pair))
            return trigger;
    return nullptr;
}

void Figures::SaveSeat(TargetCtrl* figure, bool leaving) {
    if (!figure || (!figure->isPlayer && !scene_.Config().supportMode)) return;
    TargetSeatInfo& seat = *scene_.GetSeatInfo(figure->targetType);
    if (!seat.init) return;
    Vec2 at = figure->node->LocalPosition();
    seat.localPosition = {at.x, at.y};
    seat.siblingIndex = static_cast<int>(figure->node->SiblingIndex());
    seat.playerState = figure->SaveState;
    seat.filpX = figure->SaveFilpX;
    // After leaving, further saves of this seat are ignored until ComeIn sets init again.
    seat.init = !leaving;
}

// ---- the other figure ----

void Figures::SwitchPlayer(CurTargetType type, int room) {
    scene_.SwitchPlayerMove(true, true);  // first: the room may have him stand still
    TargetCtrl* last = scene_.GetCurTarget();
    last->StopAnimation();
    last->SwitchAnimation(false);
    // Saved after the animation has stopped, and before control passes on.
    SaveSeat(last, false);
    // A reference into the save, so the assignments below change who is moved.
    CurTargetType& moved = scene_.CurLevelSaveData->curTargetCtrl;
    if (type != CurTargetType::None) moved = type;
    else moved = moved == CurTargetType::Player ? CurTargetType::Support : CurTargetType::Player;
    scene_.DecodePanel->buttons.SwitchRoleBtnRefresh();
    scene_.DecodePanel->fades.BlendRoom(*scene_.sceneRect);  // the other one may see it otherwise
    scene_.OnSwitchRole(moved);
    // Asked again after each call that may lead away from this scene, before more of it is
    // touched.
    if (!scene_.IsHere()) return;
    if (room == -1) room = scene_.GetSeatInfo(moved)->sceneID;
    if (room == scene_.curSubIndex) scene_.Hints.RecoverTips();
    else scene_.DecodePanel->SwitchLevel(room);
    if (!scene_.IsHere()) return;
    scene_.GetCurTarget()->SwitchAnimation(true);
    scene_.DecodePanel->fades.Cover();
    scene_.HideAllFocus();
    scene_.RefreshRoadBlocks();
}

}  // namespace cases
