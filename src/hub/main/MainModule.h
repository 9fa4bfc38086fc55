#pragma once
#include "framework/modules/ModuleManager.h"

namespace hub {

// The hub as a module. It keeps nothing: what other features tell or ask it goes on to its screen.
class MainModule : public IModule {
public:
    void Init() override;
    void Enter() override;
    void Exit() override;

private:
    template <class R, class... A>
    void Relay(const ModuleMessage<R(A...)>& heard, const PanelMessage<R(A...)>& told);
};

struct MainHelper {
    static void CheckQuestionnaireBtnShow();  // notes, once, that a questionnaire waits for the player
};

}  // namespace hub
