#pragma once
#include "engine/scene/Node.h"

namespace hotel {

// Of a sign's emblems and labels, shows those of the hotel's star level; the last stand for all levels beyond.
void ShowStarLevel(const std::vector<Ref<Node>>& logos, const std::vector<Ref<Node>>& starLvs);

}  // namespace hotel
