#pragma once
#include "engine/base/DateTime.h"

// Where today stands to the day for which something is counted. An earlier one means that the clock was set back: then the counts
// stay but become today's, so that nothing is paid twice and nobody waits longer than until midnight.
enum class Today { earlier, same, later };

Today TodayAgainst(DateTime midnight);
