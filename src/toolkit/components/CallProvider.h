#pragma once
#include "toolkit/components/SingletonBehaviour.h"
#include "toolkit/core/CallController.h"
#include "toolkit/core/Stopwatch.h"

namespace toolkit {

// Gives code that is no component a place in the frame: every step, every frame, and late in every frame, when everything has
// moved. Periodic listeners share a few milliseconds a frame: each frame goes on where the last one stopped, and calls nobody
// twice. All of them are gone when the scene changes.
class CallProvider : public SingletonBehaviour<CallProvider> {
public:
    static void AddUpdateListener(const Action<>& listener) { Instance().updateController.AddListener(listener); }
    static void RemoveUpdateListener(const Action<>& listener) { Instance().updateController.RemoveListener(listener); }
    static void AddFixedUpdateListener(const Action<>& listener) { Instance().fixedUpdateController.AddListener(listener); }
    static void RemoveFixedUpdateListener(const Action<>& listener) { Instance().fixedUpdateController.RemoveListener(listener); }
    static void AddOnGuiListener(const Action<>& listener) { Instance().onGuiController.AddListener(listener); }
    static void RemoveOnGuiListener(const Action<>& listener) { Instance().onGuiController.RemoveListener(listener); }

    static void AddPeriodicUpdateListener(const Action<>& listener);
    static void RemovePeriodicUpdateListener(const Action<>& listener);
    // Milliseconds a frame. Nobody is called before it is set.
    static float MaxPeriodicUpdateDuration() { return Instance().maxPeriodicUpdateDuration; }
    static void SetMaxPeriodicUpdateDuration(float value);

    // For the passes of an editor, which this engine doesn't have: nobody is ever called.
    static void AddEditorOnlyUpdateListener(const Action<>&) {}
    static void RemoveEditorOnlyUpdateListener(const Action<>&) {}
    static void AddOnGizmosListener(const Action<>&) {}
    static void RemoveOnGizmosListener(const Action<>&) {}

    void EachFrame() override;
    void LateFrame() override { onGuiController.Invoke(); }

private:
    void FixedUpdateTick() { fixedUpdateController.Invoke(); }
    void UpdateTick();
    void PeriodicUpdateTick();
    void ApplyPeriodicChanges();

    CallController<> fixedUpdateController, onGuiController, updateController;
    std::vector<Action<>> periodicUpdateListeners, puToAdd, puToRemove;
    Stopwatch periodicStopwatch;
    size_t periodicUpdateIndex = 0;  // who is the first of the next frame
    float maxPeriodicUpdateDuration = 0;
};

}  // namespace toolkit
