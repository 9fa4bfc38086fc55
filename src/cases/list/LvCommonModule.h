#pragma once
#include "framework/modules/ModuleManager.h"

namespace cases {

// What scene cases and chat cases have in common: closes the list's panels when a case begins, and the case's when it ends.
// Also connects running cases with the list of cases.
class LvCommonModule : public IModule {
public:
    void Init() override;
    void Enter() override;
    void Exit() override;
};

}  // namespace cases
