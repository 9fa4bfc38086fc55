#pragma once
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

enum class FingerCtrlType { click, drag };

// A finger that taps or drags until it is hidden.
class FingerEffect : public MonoBase {
public:
    void Show(FingerCtrlType type);

private:
    Ref<Skeleton> skeleton;
    FIELDS(FingerEffect, skeleton)
};

}  // namespace hotel
