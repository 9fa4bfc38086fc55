#pragma once
#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"

// Tells the native library, which reports them, of the errors in the log, whatever thread they happen on.
class ErrorReports : public Object {
public:
    ErrorReports();
    ~ErrorReports() override;

private:
    static void Take(const Log::Entry& entry, void* reports);

    MainQueue& queue_;
};
