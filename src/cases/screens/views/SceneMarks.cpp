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
    skeleton->ClearTracks();
    skeleton->Play(curState ? "men" : "suo", false);
    skeleton->Queue(curState ? "men3" : "suo3", curState);
    if (!curState) skeleton->Queue("suo2", true);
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
