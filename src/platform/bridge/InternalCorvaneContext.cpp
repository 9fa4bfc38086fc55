/*
 * Sets up the bridge's context for a run and tells the library of the start.
 */
#include "platform/bridge/InternalCorvaneContext.h"

#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "platform/bridge/NativeBridge.h"

InternalCorvaneContext::InternalCorvaneContext() : CorvaneSyncContext(Session::Get<MainQueue>()) {}

void InternalCorvaneContext::Install() {
    Session::Get<InternalCorvaneContext>();
    try {
        Session::Get<NativeBridge>().CorvaneStarted();
    } catch (const std::exception& error) {
        // Without the library the game goes on, with a warning.
        Log::Warning(error.what());
    }
}
