#include "hotel/records/EconomySaveData.h"

namespace hotel {

TimeSpan HotelOfflineData::Away() {
    if (offlineMarkDT.empty()) return {};
    if (DateTime written; offlineDtMark.empty()) offlineDtMark.Set(written.FromMark(offlineMarkDT) ? Now() - written : TimeSpan());
    TimeSpan away = offlineDtMark.Ago();
    if (away.TotalSeconds() < totalSecond) SetOfflineDTMark(away = TimeSpan::Seconds(totalSecond));
    return away;
}

void HotelOfflineData::SetOfflineDTMark(TimeSpan ago) {
    offlineDtMark.Set(ago);
    offlineMarkDT = (Now() - ago).ToMark();
}

void HotelOfflineData::AfterRead() {
    constexpr double YEAR = 365 * 86400;
    totalSecond = std::clamp(totalSecond, 0.0, YEAR);  // a save may say anything
}

}  // namespace hotel
