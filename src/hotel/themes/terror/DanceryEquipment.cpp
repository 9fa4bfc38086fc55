/*
 * Plays the figure on a ballroom stage: dancing while the equipment is in use, tired at the effect
 * anchor in the other states. ChangeState drives it and stops the old loop before it picks place
 * and animation. The pole stage alone then gets a looping climb, held in sequence until the next
 * change of state kills it.
 */
#include "hotel/themes/terror/DanceryEquipment.h"

#include "framework/base/ModuleType.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

using namespace HotelCommon;

namespace {

constexpr const char* DANCES[] = {  // by DanceryEquipType
    VISITOR_ACTION_DANCE, VISITOR_ACTION_DANCE_2, VISITOR_ACTION_DANCE_4_4, VISITOR_ACTION_DANCE_3, VISITOR_ACTION_DANCE_1};
enum PoleCtrl { POLE_BEHIND, POLE_BEFORE, FOOT, TOP };

}  // namespace

COMPONENT(DanceryEquipment)

void DanceryEquipment::ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) {
    Equipment::ChangeState(state, newAction, timeCold, subIndex);
    bool dances = state == EquipState::inUse, pole = equipType == DanceryEquipType::Pipe;
    // Killed before anything is set, as a running climb would go on moving and mirroring the
    // figure. ShowPole(true) then undoes the half of the round that has the pole in front.
    sequence.Kill();
    if (pole) ShowPole(true);
    if (!working) return skeleton->node->SetActive(false);
    skeleton->SetMirrored(false);
    skeleton->node->SetLocalPosition((dances ? anchor : effectAnchor)->LocalPosition());
    ChangeAnimation(*skeleton, dances ? DANCES[static_cast<size_t>(equipType)] : VISITOR_ACTION_DUMBBELL_TIRED);
    if (pole && dances) ClimbPole();
}

void DanceryEquipment::ShowPole(bool behindDancer) {
    ctrls.at(POLE_BEHIND)->SetActive(behindDancer);
    ctrls.at(POLE_BEFORE)->SetActive(!behindDancer);
}

// Up with a turn half way, a moment at the top, and down on the other side.
void DanceryEquipment::ClimbPole() {
    Node* dancer = skeleton->node;
    Vec2 foot = ctrls.at(FOOT)->AnchoredPosition(), top{foot.x, ctrls.at(TOP)->AnchoredPosition().y};
    auto pose = [this](bool climbs) {
        return Action<>{this, [this, climbs] {
            ShowPole(climbs);
            skeleton->SetMirrored(!climbs);
            ChangeAnimation(*skeleton, climbs ? VISITOR_ACTION_DANCE_4_4 : VISITOR_ACTION_DANCE_4);
        }};
    };
    // One round lasts 1.9 seconds: up from 0 to 1, a rest until 1.3, down in 0.6. It ends mirrored
    // with the pole in front, so pose(true) at 0 resets both for the next loop.
    Sequence round;
    round.InsertCall(0, pose(true))
        .Insert(0, Tween::AnchoredMove(dancer, top, 1).From(foot).Ease(Ease::Linear))
        .InsertCall(0.5f, {this, [this] { skeleton->SetMirrored(true); }})
        .InsertCall(1.3f, pose(false))
        .Insert(1.3f, Tween::AnchoredMove(dancer, foot, 0.6f).Ease(Ease::InSine));
    sequence = round.Loops(-1).SetModuleType(ModuleType::Hotel);
}

}  // namespace hotel
