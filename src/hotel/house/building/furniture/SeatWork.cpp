/*
 * Adds the frame's time to the timer; a zero duration is up at the first call.
 */
#include "hotel/house/building/furniture/SeatWork.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"

namespace hotel {

bool SeatWork::Elapse() {
    timmer += Session::Get<Clock>().Delta();
    return timmer >= timeCold;
}

}  // namespace hotel
