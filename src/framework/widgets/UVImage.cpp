#include "framework/widgets/UVImage.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"

COMPONENT(UVImage)

void UVImage::EachFrame() {
    if (uSpeed == 0) return;
    Rect moved = window;
    moved.x += uSpeed * Session::Get<Clock>().Delta();
    moved.x -= std::floor(moved.x);
    SetWindow(moved);
}
