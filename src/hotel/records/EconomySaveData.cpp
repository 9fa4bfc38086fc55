/*
 * Works out how long a theme has been earning while the player is away, and keeps its text mark
 * and zoned mark in step.
 */
#include "hotel/records/EconomySaveData.h"

namespace hotel {

TimeSpan HotelOfflineData::Away() {
    if (offlineMarkDT.empty()) return {};
    if (DateTime written; offlineDtMark.empty()) offlineDtMark.Set(written.FromMark(offlineMarkDT) ? Now() - written : TimeSpan());
    TimeSpan away = offlineDtMark.Ago(), least = TimeSpan::Seconds(std::max(totalSecond, awaySecond));
    // With totalSecond at 600 and a mark only 100 seconds old, the mark moves to 600 seconds ago.
    if (away < least) SetOfflineDTMark(away = least);
    return away;
}

void HotelOfflineData::SetOfflineDTMark(TimeSpan ago) {
    offlineDtMark.Set(ago);
    offlineMarkDT = (Now() - ago).ToMark();
    awaySecond = ago.TotalSeconds();
}

void HotelOfflineData::AfterRead() {
    constexpr double YEAR = 365 * 86400;
    for (double* seconds : {&totalSecond, &awaySecond}) *seconds = std::clamp(*seconds, 0.0, YEAR);  // a save may say anything
}

}  // namespace hotel
