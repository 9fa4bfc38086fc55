/*
 * Runs one SeatWork per seat and leaves the drawing to the subclass. Work ends by time in OnUpdate
 * or through EndWork, and both ways call back; StopAction drops it silently.
 */
#include "hotel/house/building/furniture/HostFurniture.h"

namespace hotel {

void HostFurniture::PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int subIndex) {
    work.at(subIndex) = SeatWork::Working(std::move(action), duration, type);
    if (duration > 0 || force) ShowWork(work[subIndex], newAction, subIndex);
    else EndWork(subIndex);
}

void HostFurniture::WaitTimmer(Action<> action, float duration, int subIndex) {
    work.at(subIndex) = SeatWork::Waiting(std::move(action), duration);
}

void HostFurniture::StopAction(int subIndex) {
    work.at(subIndex) = {};
    AnimationClear(subIndex);
}

void HostFurniture::EndWork(int subIndex) {
    // Clears before the callback, which may start the seat's next work; the other way round would
    // wipe the new animation.
    AnimationClear(subIndex);
    work.at(subIndex).Finish();
}

void HostFurniture::OnUpdate() {
    // Time stands still for all seats while the place is hidden.
    if (!node->IsActive()) return;
    for (int seat = 0; seat < std::ssize(work); ++seat) {
        if (work[seat].playing == SeatWork::Playing::idle || !work[seat].Elapse()) continue;
        if (work[seat].playing == SeatWork::Playing::waiting) work[seat].Finish();
        else if (EndsByTime()) EndWork(seat);
    }
}

}  // namespace hotel
