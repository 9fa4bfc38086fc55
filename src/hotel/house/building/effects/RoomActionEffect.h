#pragma once
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// The workers of a room that is being built.
class RoomActionEffect : public MonoBase {
public:
    using MonoBase::Init;
    void Init();
    void Hide();

private:
    Ref<Skeleton> skeleton;
    FIELDS(RoomActionEffect, skeleton)
};

}  // namespace hotel
