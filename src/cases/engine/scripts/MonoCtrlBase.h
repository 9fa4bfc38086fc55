#pragma once
#include "engine/scene/Node.h"
#include "framework/base/Value.h"

namespace cases {

// What the owner of a part of a running case calls.
struct ICtrlBase {
    virtual ~ICtrlBase() = default;
    virtual void Init(const Args& args) = 0;
    virtual void Invoke(int id, const Args& args) = 0;
    virtual void InitLayout() = 0;
    virtual void OnAwake() = 0;
    virtual void OnStart() = 0;
    virtual void OnUpdate() = 0;
    virtual void OnDestrory() = 0;
};

// Base of the controllers, figures and marks of a running case. Nothing calls them by itself: each is initialised, ticked
// and ended by its owner.
class MonoCtrlBase : public Component, public ICtrlBase {
public:
    void Init(const Args& args) override {}
    void Invoke(int id, const Args& args) override {}
    void InitLayout() override {}
    void OnAwake() override {}
    void OnStart() override {}
    void OnUpdate() override {}
    void OnDestrory() override {}
    virtual void OnRefreshText() {}

    FIELDS(MonoCtrlBase)
};

}  // namespace cases
