#pragma once
#include "engine/scene/Node.h"
#include "engine/touch/TouchEvent.h"

namespace hotel {

// The lit sign with the hotel's star level. A tap shows what each level brings.
class StarSign : public Component, public ClickHandler {
public:
    void OnClick(const TouchEvent& touch) override;
    FIELDS(StarSign)
};

// Of a sign's emblems and labels, shows those of the hotel's star level; the last stand for all levels beyond.
void ShowStarLevel(const std::vector<Ref<Node>>& logos, const std::vector<Ref<Node>>& starLvs);

}  // namespace hotel
