#pragma once
#include "engine/scene/Node.h"

namespace cases {

// What the owner of a part of a running case calls.
struct ICtrlBase {
    virtual ~ICtrlBase() = default;
    virtual void InitLayout() = 0;
    virtual void OnAwake() = 0;
    virtual void OnStart() = 0;
    virtual void OnUpdate() = 0;
    virtual void OnDestrory() = 0;
};

// Base of the controllers, figures and marks of a running case. Nothing calls them by itself: each is initialised, with what
// it needs, ticked and ended by its owner.
class MonoCtrlBase : public Component, public ICtrlBase {
public:
    void InitLayout() override {}
    void OnAwake() override {}
    void OnStart() override {}
    void OnUpdate() override {}
    void OnDestrory() override {}
    virtual void OnRefreshText() {}

    FIELDS(MonoCtrlBase)
};

}  // namespace cases
