#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// A heart that fills as a guest's diary does.
class IlluHeart : public MonoBase {
public:
    void SetProcess(float share) { fillImg->SetFill(std::clamp(share, 0.0f, 1.0f)); }

private:
    Ref<Image> fillImg;
    FIELDS(IlluHeart, fillImg)
};

}  // namespace hotel
