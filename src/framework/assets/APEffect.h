#pragma once
#include "engine/base/Action.h"
#include "framework/panels/MonoBase.h"

// The energy that flies to what the player pays it for. CommonResourcesManager lends it out, and gets it back when it has
// arrived, or when its target is gone.
class APEffect : public MonoBase {
public:
    void Show();
    void Play(Action<> arrived, Node* target);
    FIELDS(APEffect)
};
