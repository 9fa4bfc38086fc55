/*
 * Eases a fill bar towards the car's share of its round and sets a marker for each delivery.
 * Follow carries the last shown value from frame to frame; Clear forgets it, so the next round
 * starts at its true place without sliding there.
 */
#include "hotel/screens/services/CarTimeLineBar.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "hotel/house/building/Pictures.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/ServiceSaveData.h"

namespace hotel {

COMPONENT(CarTimeLineBar)

constexpr float FILL_MIN_WIDTH = 30, FILL_MAX_WIDTH = 588, FOLLOW_RATE = 10;

void CarTimeLineBar::Follow(const ServiceCarTimeLine& round, bool spedUp) {
    float share = round.timmer / HotelCommon::SPEED_UNIT_SECOND;
    // During a speed-up the bar is held full from the first frame or once a round completes, and
    // stays so until spedUp is false.
    processFlag = spedUp && (processFlag || share >= 1 || !lastProcess);
    if (processFlag) share = 1;
    // Closes part of the gap each frame: at 0.02 s, a fifth of it. The cap at 1 prevents
    // overshooting after a long frame.
    lastProcess = std::lerp(lastProcess.value_or(share), share, std::min(1.f, Session::Get<Clock>().Delta() * FOLLOW_RATE));
    fillRect->SetWidth(std::lerp(FILL_MIN_WIDTH, FILL_MAX_WIDTH, std::min(*lastProcess, 1.f)));
    PlaceMarkers(round);
}

void CarTimeLineBar::PlaceMarkers(const ServiceCarTimeLine& round) {
    if (platformPool.Used().size() == round.infos.size()) return;  // all rounds are laid out alike
    platformPool.ReturnAll();
    for (auto& delivery : round.infos) {
        Image& marker = platformPool.Take(processCon.Get());
        ShowOnItsPivot(marker, platformSps[!delivery.key.empty()]);
        // Measured from the centre: a delivery at a quarter of the round sits at 588 * (0.25 -
        // 0.5) = -147.
        marker.node->SetAnchoredPosition({FILL_MAX_WIDTH * (delivery.time / HotelCommon::SPEED_UNIT_SECOND - 0.5f), 0});
    }
}

void CarTimeLineBar::Clear() {
    platformPool.ReturnAll();
    lastProcess.reset();
    processFlag = false;
}

}  // namespace hotel
