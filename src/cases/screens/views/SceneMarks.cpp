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

float AngleOf(SceneTargetDir direction) {
    return direction == SceneTargetDir::Left ? -90 : direction == SceneTargetDir::Right ? 90 : direction == SceneTargetDir::Up ? 180 : 0;
}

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

void FocusMarkCtrl::Init(const Args& args) {
    auto* trigger = args.Get<JqTrigger*>(0);
    if (!trigger) return;
    auto* scene = args.Get<Node*>(1);
    PutOn(*node, scene, scene->FromWorld(trigger->node->Position()) + trigger->focusMarkOffSet);
    node->SetAngle(AngleOf(trigger->focusMarkDir));
}

void PckTipCtrl::Init(const Args& args) {
    constexpr float TEXT_OFF_X = 44, TEXT_OFF_Y = 44;
    tipText->SetText(args.Get<std::string>(0));
    tipText->node->SetWidth(std::min(tipText->PreferredWidth(), node->Width() - TEXT_OFF_X));
    tipText->node->SetHeight(tipText->PreferredHeight());
    node->SetHeight(tipText->node->Height() + TEXT_OFF_Y);
}

void TipsHandle::Started() {
    thisBtn->onClick.Add({this, [this] { clickCall(); }});
}

COMPONENT(FocusMarkCtrl)
COMPONENT(PckTipCtrl)
COMPONENT(TipsHandle)
COMPONENT(DoorMarkCtrl)
COMPONENT(DialogMarkCtrl)
COMPONENT(TipMaskCtrl)

}  // namespace cases
