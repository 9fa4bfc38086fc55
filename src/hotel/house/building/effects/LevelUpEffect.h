#pragma once
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// Sparks over new furniture, once.
class LevelUpEffect : public MonoBase {
public:
    int typeFlag = 0;  // 0: it goes back to its pool by itself

    using MonoBase::Init;
    void Init(Action<> call);

private:
    Ref<Skeleton> skeleton;
    FIELDS(LevelUpEffect, typeFlag, skeleton)
};

}  // namespace hotel
