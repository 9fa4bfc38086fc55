/*
 * Places the clock against the 24 hours from midnight: the first instant is same, the instant 24
 * hours on is later.
 */
#include "framework/base/Day.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"

Today TodayAgainst(DateTime midnight) {
    TimeSpan since = Session::Get<Clock>().Now() - midnight;
    return since < TimeSpan() ? Today::earlier : since < TimeSpan::Days(1) ? Today::same : Today::later;
}
