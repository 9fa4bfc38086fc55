/*
 * Drives two skeletons of a spa machine, the guest's and the machine's own. InitVisitor dresses
 * the guest, passes the machine's finished clips on to the caller and leaves the guest waiting;
 * ChangeState then switches parts, poses and the machine's motion together.
 */
#include "hotel/house/building/furniture/SpaEquipment.h"

#include "hotel/records/HotelCommon.h"

namespace hotel {

namespace {
using namespace HotelCommon;

struct SpaPoses {
    const char *aniIdle, *aniInvoke;
};
constexpr SpaPoses SPA_POSES[] = {  // by SpaEquipType
    {VISITOR_ACTION_MASSAGE_READY, VISITOR_ACTION_MASSAGE},
    {VISITOR_ACTION_SAUNA_READY, VISITOR_ACTION_SAUNA},
    {VISITOR_ACTION_BATHE_READY, VISITOR_ACTION_BATHE}};
}  // namespace

COMPONENT(SpaEquipment)

void SpaEquipment::InitVisitor(int vID, AnimationCall animationCompleted, int) {
    // Once a guest is set up, further calls do nothing until the mark is set again, so a waiting
    // or bathing guest isn't started over.
    if (!refreshMark) return;
    refreshMark = false;
    LoadVisitor(*manSkeleton, vID);
    // The callback given last must be the only one; an earlier one left in place would hear of
    // this guest's clips as well.
    equipSkeleton->onComplete.Clear();
    equipSkeleton->onComplete.Add({this, [animationCompleted](const std::string& name) { animationCompleted(name, 0); }});
    ChangeState(EquipState::waiting, true, 0, 0);
}

void SpaEquipment::ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) {
    Equipment::ChangeState(state, newAction, timeCold, subIndex);
    bool inUse = state == EquipState::inUse;
    if (equipType == SpaEquipType::Massage) {
        parts.at(1)->SetActive(state == EquipState::free);     // the folded towel
        parts.at(2)->SetActive(state == EquipState::waiting);  // the one over the guest
    } else if (equipType == SpaEquipType::Sauna) {
        parts.at(1)->SetActive(!inUse);  // the cold coals
    }

    equipSkeleton->node->SetActive(inUse);
    // The node is switched on above before its clip is started.
    if (inUse) PlayMachine(newAction, timeCold);
    const SpaPoses& poses = SPA_POSES[static_cast<size_t>(equipType)];
    if (working) ChangeAnimation(*manSkeleton, inUse ? poses.aniInvoke : poses.aniIdle);
    else manSkeleton->node->SetActive(false);
}

void SpaEquipment::PlayMachine(bool newAction, float timeCold) {
    if (equipType != SpaEquipType::Sauna)
        return equipSkeleton->Play(equipType == SpaEquipType::Massage ? FURNITURE_MASSAGE_ACTION : FURNITURE_BATHE_ACTION, true);
    float heating = equipSkeleton->DurationOf(FURNITURE_SAUNA_UP_ACTION);
    equipSkeleton->Play(FURNITURE_SAUNA_UP_ACTION, false);
    equipSkeleton->Queue(FURNITURE_SAUNA_WORKING_ACTION, true);
    // A heating of 2 and a timeCold of 10 queue the cooling down at 12, so the warm-up doesn't eat
    // into the time of use.
    equipSkeleton->Queue(FURNITURE_SAUNA_DOWN_ACTION, false, heating + timeCold);
    // Resumed work skips the warm-up.
    if (!newAction) equipSkeleton->SetTime(heating);
}

void SpaEquipment::AnimationClear(int subIndex) {
    Equipment::AnimationClear(subIndex);
    // This also takes away clips still queued, such as the sauna's cooling down.
    equipSkeleton->ClearTracks();
}

void SpaEquipment::ShowOthers(bool value) {
    Equipment::ShowOthers(value);
    // The guest of a free machine stays hidden, even for true.
    if (working) manSkeleton->node->SetActive(value);
}

}  // namespace hotel
