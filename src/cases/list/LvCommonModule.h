#pragma once
#include "framework/modules/ModuleManager.h"

namespace cases {

// What scene cases and chat cases have in common: closes the list's panels when a case begins, and the case's when it ends.
// Also connects running cases with the list of cases.
class LvCommonModule : public IModule {
public:
    enum Message { CLOSE_END_PANELS, SOLVED_CASES /* asked: their keys */, MURDER_RED_MARK, REFRESH_LIST };

    void Init() override;
    void Enter() override;
    void Exit() override;
    void Notification(int id, const Args& args) override;
    Value Invoke(int id, const Args& args) override;
};

}  // namespace cases
