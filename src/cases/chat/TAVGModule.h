#pragma once
#include "framework/modules/ModuleManager.h"

namespace cases {

// How the list of cases starts, restarts and ends a chat.
class TAVGModule : public IModule {
public:
    void Init() override;
    void Exit() override;
};

}  // namespace cases
