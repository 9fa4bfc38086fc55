#include "cases/screens/views/SceneMarks.h"

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

namespace {
void PutOn(Node& mark, Node* parent, Vec2 place) {
    mark.SetActive(true);
    mark.SetParent(parent);
    mark.SetAsLast();
    mark.SetScale(1);
    mark.SetLocalPosition(place);
}
}  // namespace

void DoorMarkCtrl::Init(const Args& args) {
    auto* trigger = args.Get<JqTrigger*>(0);
    if (!trigger) return;
    PutOn(*node, trigger->node, trigger->doorMarkOffSet);
    skeleton->SetMirrored(trigger->doorMarkFilpX);
    curState = args.Get<bool>(1);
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
    skeleton->Queue(curState ? OPEN_TRANS : LOCK_TRANS, curState);
    if (!curState) skeleton->Queue(LOCK_IDLE, true);
}

void DialogMarkCtrl::Init(const Args& args) {
    auto* trigger = args.Get<JqTrigger*>(0);
    if (!trigger) return;
    PutOn(*node, trigger->node, trigger->dialogMarkOffSet);
    markRect->SetScale({trigger->dialogMarkFilpX ? -1.0f : 1.0f, 1});
}

COMPONENT(DoorMarkCtrl)
COMPONENT(DialogMarkCtrl)
COMPONENT(TipMaskCtrl)

}  // namespace cases
