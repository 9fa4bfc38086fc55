/*
 * Runs one frame's listeners in a set order: fixed update, update, then as many periodic ones as
 * the time limit allows. Periodic additions and removals wait in two lists, where the latest
 * request for a listener replaces the opposite one, and reach the running list only before a round
 * begins.
 */
#include "toolkit/components/CallProvider.h"

#include <cmath>

namespace toolkit {

COMPONENT(CallProvider)

static bool Has(const std::vector<Action<>>& listeners, const Action<>& listener) {
    return std::find(listeners.begin(), listeners.end(), listener) != listeners.end();
}

void CallProvider::AddPeriodicUpdateListener(const Action<>& listener) {
    CallProvider& provider = Instance();
    std::erase(provider.puToRemove, listener);
    if (!Has(provider.puToAdd, listener)) provider.puToAdd.push_back(listener);
}

void CallProvider::RemovePeriodicUpdateListener(const Action<>& listener) {
    CallProvider& provider = Instance();
    std::erase(provider.puToAdd, listener);
    if (!Has(provider.puToRemove, listener)) provider.puToRemove.push_back(listener);
}

void CallProvider::SetMaxPeriodicUpdateDuration(float value) {
    if (!std::isfinite(value))
        throw ArgumentError(
            "value",
            "The maximum periodic update duration cannot be NaN or infinite. For unbounded updates, use the update callback instead of the periodic update callback.");
    // Zero or less becomes 0.0001, so a limit once set can't go back to the 0 at which nobody is
    // called.
    Instance().maxPeriodicUpdateDuration = std::max(value, 0.0001f);
}

// Each frame of the engine is one fixed step.
void CallProvider::EachFrame() {
    Guarded("fixed update", [&] { FixedUpdateTick(); });
    UpdateTick();
}

void CallProvider::UpdateTick() {
    updateController.Invoke();
    PeriodicUpdateTick();
}

void CallProvider::ApplyPeriodicChanges() {
    // Backwards, so that an erase shifts only entries already looked at.
    for (size_t i = periodicUpdateListeners.size(); i-- > 0;) {
        const Action<>& listener = periodicUpdateListeners[i];
        if (listener && !Has(puToRemove, listener)) continue;  // here, and so is its owner
        periodicUpdateListeners.erase(periodicUpdateListeners.begin() + i);
        // Keeps the index on the same listener: with A, B, C, D and index 2 at C, erasing B makes
        // it 1, still C. Erasing D while the index is 3 wraps it to 0.
        if (i < periodicUpdateIndex) --periodicUpdateIndex;
        else if (periodicUpdateIndex == periodicUpdateListeners.size()) periodicUpdateIndex = 0;
    }
    for (const Action<>& listener : puToAdd)
        if (!Has(periodicUpdateListeners, listener)) periodicUpdateListeners.push_back(listener);
    puToRemove.clear();
    puToAdd.clear();
}

void CallProvider::PeriodicUpdateTick() {
    ApplyPeriodicChanges();
    if (periodicUpdateListeners.empty()) return;
    size_t start = periodicUpdateIndex;
    periodicStopwatch.Restart();
    // Tested only between listeners, so a slow one can exceed the limit.
    while (periodicStopwatch.Milliseconds() < maxPeriodicUpdateDuration) {
        try {
            periodicUpdateListeners[periodicUpdateIndex]();
        } catch (const std::exception& error) {
            Log::Error(std::string("A periodic update listener threw an exception while being executed.\n") + error.what());
        }
        // Moves on after a logged error, too, so a listener that throws can't hold up the rest.
        periodicUpdateIndex = (periodicUpdateIndex + 1) % periodicUpdateListeners.size();
        if (periodicUpdateIndex == start) break;
    }
}

}  // namespace toolkit
