/*
 * Places the top bar where a panel has one, and reports the back key as handled even while a guide
 * blocks it.
 */
#include "garden/model/GardenPanel.h"

#include "garden/model/Guide.h"

namespace garden {

void GardenPanel::OnStart() {
    if (btns) PlaceTopBar(*btns);
}

bool GardenPanel::Escape() {
    if (!Guide::IsLocked()) Back();
    return true;
}

}  // namespace garden
