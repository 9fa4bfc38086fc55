#pragma once
#include "travel/logic/TravelResourcesManager.h"
#include "travel/protocol/Records.h"

namespace travel {

// Draws a place, and poses for up to three travellers. What `drawn` has counted least is likeliest.
PhotoData ComposePhoto(const std::vector<RoleData>& travellers, const PhotoConfig& places, const PoseConfig& poses, ExtractPool& drawn);

}  // namespace travel
