#pragma once
#include "engine/scene/Node.h"
#include "framework/base/Value.h"

// Base of every view, list cell and scene piece. Its owner makes it, fills it, ticks it and refreshes it: nothing here runs
// by itself.
class MonoBase : public Component {
public:
    virtual void Init(const Args& args) {}
    virtual void Invoke(int id, const Args& args) {}
    virtual void InitLayout(Vec2 anchorMin, Vec2 anchorMax, Vec2 offsetMin, Vec2 offsetMax);
    virtual void OnAwake() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnHide() {}
    virtual void OnDestrory() {}
    virtual void OnRefreshText() {}

    FIELDS(MonoBase)
};
