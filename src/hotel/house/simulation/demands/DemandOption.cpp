/*
 * Fills an entry of the demand list and, on alarm, runs a colour and a swing tween without end,
 * until Attent(false) kills both.
 */
#include "hotel/house/simulation/demands/DemandOption.h"

#include "engine/draw/Image.h"
#include "engine/touch/Button.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/demands/ServiceIcon.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

COMPONENT(DemandOption)

constexpr Color COL_ATTENT = HotelCommon::Rgb(255, 90, 56);
constexpr float PULSE_SECONDS = 0.3f, SHAKE_SECONDS = 0.1f, SHAKE_DEGREES = 8;

void DemandOption::Started() {
    demandBtn->onClick.Add({this, [this] { ClickCall(); }});
}

void DemandOption::Init(const ServiceData& service, const VisitorDisplayData* guest) {
    Attent(false);
    RefreshServiceData(service);
    if (Picture head = guest ? HotelResources::I().GetVisitorHeadSprite(guest->head) : Picture()) headImg->SetPicture(head);
    node->SetActive(true);
}

void DemandOption::RefreshServiceData(const ServiceData& service) { ShowServiceIcon(*detailImg, service); }

void DemandOption::Attent(bool value) {
    if (std::exchange(attent, value) == value) return;
    tweener.Kill();
    shake.Kill();
    // A killed tween stops midway, so colour and angle are put back by hand.
    bgImg->SetColor({});
    node->SetAngle(0);
    if (!value) return;
    tweener = Tween::Color(&*bgImg, COL_ATTENT, PULSE_SECONDS).Ease(Ease::Linear).Loops(-1, Loop::yoyo);
    // Swings between -8 and 8 degrees, 0.1 seconds each way.
    shake = Tween::Rotate(node, SHAKE_DEGREES, SHAKE_SECONDS).From(-SHAKE_DEGREES).Ease(Ease::Linear).Loops(-1, Loop::yoyo);
    // Moves the urgent entry to the front of its siblings; the end of the alarm doesn't move it
    // back.
    node->SetAsFirst();
}

}  // namespace hotel
