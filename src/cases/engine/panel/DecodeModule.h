#pragma once
#include "doors/Decode.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

// The door of the scene cases to all other features.
class DecodeModule : public IModule {
public:
    void Init() override;
    void Exit() override;
};

}  // namespace cases
