/*
 * Passes log entries of level Error and above on to SDKManager::LogException, by way of the main
 * queue.
 */
#include "framework/start/ErrorReports.h"

#include "engine/base/Session.h"
#include "platform/services/SDKManager.h"

ErrorReports::ErrorReports() : queue_(Session::Get<MainQueue>()) { Log::Listen(&ErrorReports::Take, this); }
ErrorReports::~ErrorReports() { Log::StopListening(&ErrorReports::Take, this); }

void ErrorReports::Take(const Log::Entry& entry, void* reports) {
    constexpr std::string_view EXPECTED = "Failed to retrieve asset pack";
    if (entry.level < Log::Level::Error || entry.message.starts_with(EXPECTED)) return;
    // The lambda owns the finished text, so it needs nothing from entry once Take has returned.
    static_cast<ErrorReports*>(reports)->queue_.Post(
        [report = entry.message + "\n\nstackTrace >>> \n" + entry.trace] { SDKManager::LogException(report); });
}
