#pragma once
#include "engine/motion/Tween.h"
#include "engine/touch/ScrollView.h"

namespace store {

// Brings a place of an upright list to the top of its view, as far as the list's end allows. The content hangs on its top.
class ScrollFocus {
public:
    static float DepthOf(const ScrollView& list, const Node& item) { return -list.content->FromWorld(item.Position()).y; }
    void To(ScrollView& list, float depth, bool hard);

private:
    Tween scrollTween;
};

}  // namespace store
