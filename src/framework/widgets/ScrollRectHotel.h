#pragma once
#include "framework/widgets/ScrollRectPro.h"

// The hotel's floors. Its receiver hears of drags only: a tap that no room takes means nothing.
class ScrollRectHotel : public ScrollRectPro {
public:
    bool pause = false;  // a note of the hotel's screen, that it moves the floors itself; fingers still do

    void OnPress(const TouchEvent&) override {}
    void OnRelease(const TouchEvent&) override {}
    void OnClick(const TouchEvent&) override {}
    FIELDS(ScrollRectHotel)
};
