/*
 * Shows a place as built or not: GetLock gives the state, and the lock button, shows and hides
 * follow it.
 */
#include "garden/scenes/BuildSite.h"

#include "engine/scene/Node.h"
#include "garden/model/GardenManager.h"

namespace garden {

COMPONENT(BuildSite)

void BuildSite::Refresh() {
    bool isBuilt = GardenManager::I().GetLock(item);
    lockBtn->node->SetActive(!isBuilt);
    for (auto& piece : shows) piece->SetActive(isBuilt);
    for (auto& piece : hides) piece->SetActive(!isBuilt);
}

}  // namespace garden
