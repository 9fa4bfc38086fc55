#pragma once
#include "hotel/records/SaveFields.h"

namespace hotel {

enum class HotelEventStatus { none, idle, action, timeCold };  // no event, offered, running, the pause before the next
ENUM_NAMES(HotelEventStatus, none, idle, action, timeCold)

// The phase that a theme's timed event is in.
struct HotelEventSaveData {
    int curID = -1;
    int timeCold = 0;  // seconds that the phase lasts
    HotelEventStatus status = HotelEventStatus::none;
    TimeMark markDT;  // when it began
    bool showDialog = true;

    void SetDTMark() { markDT.Set(); }
    DateTime GetDTMark() const { return markDT.OrFirstAsked(); }
    DateTime End() const { return GetDTMark() + TimeSpan::Seconds(timeCold); }
    void Clear() { *this = {}; }

    FIELDS(HotelEventSaveData, curID, timeCold, status, markDT, showDialog)
};

}  // namespace hotel
