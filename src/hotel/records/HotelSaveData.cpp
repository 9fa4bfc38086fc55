#include "hotel/records/HotelSaveData.h"

namespace hotel {

DateTime DemandSaveData::GetDTMark() {
    if (markDT.empty()) markDT.Set();
    return markDT.Get();
}

void DemandSaveData::SetPauseDTMark() {
    if (!markDT.empty() && pauseMarkDT.empty()) pauseMarkDT.Set();
}

bool DemandSaveData::RepairDTMark() {
    if (pauseMarkDT.empty()) return false;
    SetDTMark(GetDTMark() + (Now() - GetPauseDTMark()));
    PauseDTClear();
    return true;
}

bool DemandSaveData::SetPauseFakeDTMark() {
    if (markDT.empty() || pauseMarkDT.empty() || !pauseFakeMarkDT.empty()) return false;
    pauseFakeMarkDT.Set();
    return true;
}

bool DemandSaveData::RepairPauseDTMark() {
    if (pauseFakeMarkDT.empty()) return false;
    SetPauseDTMark(GetPauseDTMark() + (Now() - pauseFakeMarkDT.Get()));
    pauseFakeMarkDT.clear();
    return true;
}

}  // namespace hotel
