#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// A camera that flashes again and again until it is hidden.
class Capture : public MonoBase {
public:
    void PlayCapture();
    void Hide();

private:
    Ref<Node> cam;
    std::vector<Ref<Image>> imgs;
    std::vector<Picture> sprites;
    Tween flashes;
    FIELDS(Capture, cam, imgs, sprites)
};

}  // namespace hotel
