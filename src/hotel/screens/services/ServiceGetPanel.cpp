/*
 * Plays a short reveal of a service and flies its picture to the matching cell. UpdatePanel resets
 * the parts and starts a timed sequence: Reveal at 0.35 s, closing at 0.8 s, then a flight of 0.36
 * s, about 1.16 s in all. Escape can start the closing early.
 */
#include "hotel/screens/services/ServiceGetPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/Halo.h"

namespace hotel {

COMPONENT(ServiceGetPanel)

constexpr Vec2 HANDLE_ORI_POS{133, 141};
constexpr float HALO_SPEED = 180, REVEAL_AT = 0.35f, CLOSE_AT = 0.8f, FLIGHT_SECONDS = 0.36f;

void ServiceGetPanel::Show(const Args& args) {
    std::tie(serviceData) = SERVICE_GET_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void ServiceGetPanel::UpdatePanel() {
    hide = false;
    sequence.Kill();
    for (Node* part : {baseSke.Get(), skeletonMask->node, holoRect.Get()}) part->SetActive(true);
    panelBG->SetColor(panelCol);
    TurnHalo(*holoRect, HALO_SPEED);
    detailImg->SetPicture(HotelResources::I().GetServiceSprite(serviceData->texture));
    skeletonMask->Play("fanye", false);
    // The last flight left the picture at a cell, so it is brought back to its start.
    tarContent->SetAnchoredPosition(HANDLE_ORI_POS);
    tarContent->SetActive(false);
    sequence = Sequence()
                   .InsertCall(REVEAL_AT, {this, &ServiceGetPanel::Reveal})
                   .InsertCall(CLOSE_AT, {this, &ServiceGetPanel::CloseBtnClick})
                   .SetModuleType(ModuleType::Hotel);
}

void ServiceGetPanel::Reveal() {
    tarContent->SetActive(true);
    TurnHalo(*tarHoloRect, HALO_SPEED);
}

void ServiceGetPanel::CloseBtnClick() {
    hide = true;
    // Stops the timed calls, or an early Escape would be followed by a second closing at 0.8 s.
    sequence.Kill();
    // When closed before 0.35 s, the picture hasn't appeared yet and must be shown to have
    // something to fly.
    if (!tarContent->IsActive()) Reveal();
    panelBG->SetAlpha(0);
    for (Node* part : {baseSke.Get(), skeletonMask->node, holoRect.Get()}) part->SetActive(false);

    Node* cell = UIPanelManager::I().NotificationFunc(Service_pictureOf, serviceData->ID);
    // With no cell to fly to, the panel hides at once.
    if (!cell) return HideThis();
    sequence = Tween::Move(tarContent.Get(), cell->Position(), FLIGHT_SECONDS)
                   .Ease(Ease::Linear)
                   .SetModuleType(ModuleType::Hotel)
                   .OnComplete({this, [this] { HideThis(); }});
}

bool ServiceGetPanel::Escape() {
    // Once closing has begun, Escape is not handled here and the flight isn't restarted.
    if (hide) return false;
    CloseBtnClick();
    return true;
}

}  // namespace hotel
