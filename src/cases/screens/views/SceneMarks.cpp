/*
 * Places small marks on things of a scene and sets them to suit the trigger they belong to. PutOn
 * does the common part for the door, dialogue and focus marks: it shows the mark, moves it under
 * its parent and resets its scale. The door mark also remembers its state, to change animation
 * only when that differs.
 */
#include "cases/screens/views/SceneMarks.h"

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

namespace {
void PutOn(Node& mark, Node* parent, Vec2 place) {
    mark.SetActive(true);
    mark.SetParent(parent);
    mark.SetAsLast();
    // Scale and place are set after the parent, as both are relative to it.
    mark.SetScale(1);
    mark.SetLocalPosition(place);
}
}  // namespace

float AngleOf(SceneTargetDir direction) {
    return direction == SceneTargetDir::Left ? -90 : direction == SceneTargetDir::Right ? 90 : direction == SceneTargetDir::Up ? 180 : 0;
}

void DoorMarkCtrl::Init(JqTrigger& door, bool open) {
    PutOn(*node, door.node, door.doorMarkOffSet);
    skeleton->SetMirrored(door.doorMarkFilpX);
    curState = open;
    // Played without comparing states, since a mark put on a new door has to start afresh.
    PlayAnimation();
}

void DoorMarkCtrl::ChangeState(bool open) {
    if (curState == open) return;
    curState = open;
    PlayAnimation();
}

void DoorMarkCtrl::PlayAnimation() {
    constexpr const char *OPEN_OPEN = "men", *OPEN_TRANS = "men3", *LOCK_LOCK = "suo", *LOCK_TRANS = "suo3", *LOCK_IDLE = "suo2";
    skeleton->ClearTracks();
    skeleton->Play(curState ? OPEN_OPEN : LOCK_LOCK, false);
    // An open door goes from "men" to "men3"; a locked one from "suo" through "suo3" to "suo2".
    // The last of each chain is queued with true.
    skeleton->Queue(curState ? OPEN_TRANS : LOCK_TRANS, curState);
    if (!curState) skeleton->Queue(LOCK_IDLE, true);
}

void DialogMarkCtrl::Init(JqTrigger& speaker) {
    PutOn(*node, speaker.node, speaker.dialogMarkOffSet);
    markRect->SetScale({speaker.dialogMarkFilpX ? -1.0f : 1.0f, 1});
}

void FocusMarkCtrl::Init(const JqTrigger& thing, Node& scene) {
    // The mark hangs under the scene, not the thing, so the thing's world position is converted
    // first.
    PutOn(*node, &scene, scene.FromWorld(thing.node->Position()) + thing.focusMarkOffSet);
    node->SetAngle(AngleOf(thing.focusMarkDir));
}

void PckTipCtrl::Init(const std::string& text) {
    constexpr float TEXT_OFF_X = 44, TEXT_OFF_Y = 44;
    tipText->SetText(text);
    // The width must be set before the height is read, as it decides the wrapping. In a bubble 300
    // wide, a text of 400 is held to 256.
    tipText->node->SetWidth(std::min(tipText->PreferredWidth(), node->Width() - TEXT_OFF_X));
    tipText->node->SetHeight(tipText->PreferredHeight());
    node->SetHeight(tipText->node->Height() + TEXT_OFF_Y);
}

void TipsHandle::Started() {
    // Reads clickCall at the click, so it can be set after this has run.
    thisBtn->onClick.Add({this, [this] { clickCall(); }});
}

COMPONENT(FocusMarkCtrl)
COMPONENT(PckTipCtrl)
COMPONENT(TipsHandle)
COMPONENT(DoorMarkCtrl)
COMPONENT(DialogMarkCtrl)
COMPONENT(TipMaskCtrl)

}  // namespace cases
