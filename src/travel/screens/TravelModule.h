#pragma once
#include "framework/modules/ModuleManager.h"

struct Message;

namespace travel {

// The hub's travel tab: a house with a wall of photos, and journeys alone or with friends that bring new ones.
class TravelModule : public IModule {
public:
    void Init() override;
    void Enter() override;
    void Exit() override;

private:
    void OnLoaded();
    void OnMessageReceived(const Message& message);
};

}  // namespace travel
