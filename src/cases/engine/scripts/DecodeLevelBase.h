#pragma once
#include <string>

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "engine/touch/TouchEvent.h"

namespace cases {

// Base of the scripts of those cases whose puzzles need more than triggers. It hears its triggers through IActionEvent and
// reaches the scene through the adapter.
class DecodeLevelBase : public Object {
public:
    SceneWindow adapter;
    bool mask = true;  // no OnUpdate while it is set

    // The scene stands as it was saved. An override calls this one, or clears the mask itself.
    virtual void Init(IJqTriggerAdapter* window) { adapter = window, mask = false; }
    virtual void OnUpdate() {}
    // Touches that began on a trigger, before the trigger itself hears of them.
    virtual void OnPointerDown(const TouchEvent& touch) {}
    virtual void OnPointerUp(const TouchEvent& touch) {}
    virtual void OnBeginDrag(const TouchEvent& touch) {}
    virtual void OnDrag(const TouchEvent& touch) {}
    virtual void OnEndDrag(const TouchEvent& touch) {}
    virtual void OnFocusShow(const std::string& focusKey) {}
    virtual void OnFocusHide(const std::string& focusKey) {}

    void Update() {
        if (!mask) OnUpdate();
    }
    void PointerDown(const TouchEvent& touch) { OnPointerDown(touch); }
    void PointerUp(const TouchEvent& touch) { OnPointerUp(touch); }
    void BeginDrag(const TouchEvent& touch) { OnBeginDrag(touch); }
    void Drag(const TouchEvent& touch) { OnDrag(touch); }
    void EndDrag(const TouchEvent& touch) { OnEndDrag(touch); }
    void FocusShow(const std::string& focusKey) { OnFocusShow(focusKey); }
    void FocusHide(const std::string& focusKey) { OnFocusHide(focusKey); }
};

}  // namespace cases
