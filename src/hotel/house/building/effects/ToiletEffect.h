#pragma once
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// What is seen of a guest behind the closed curtain.
class ToiletEffect : public MonoBase {
public:
    int type = 0;  // its pool: 0 the toilet's, 1 the washbasin's

    using MonoBase::Init;
    void Init();
    void Hide();

private:
    Ref<Skeleton> skeleton;
    FIELDS(ToiletEffect, type, skeleton)
};

}  // namespace hotel
