#pragma once
#include "cases/engine/records/DecodeClipData.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"

namespace cases {

// What a save keeps of the things of a scene, and how it is put back: a drawer that was open is open again when the player
// returns.
std::vector<DecodeClipData> SaveTriggers(const SceneTriggers& triggers, Node* scene);
void RestoreTriggers(const std::vector<DecodeClipData>& saved, IJqTriggerAdapter& scene);

}  // namespace cases
