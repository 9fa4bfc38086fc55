#pragma once
#include <string>
#include <vector>

#include "engine/base/Log.h"

// What is logged as an error while it lives. Other threads may log, but not while a test reads the lines.
struct LoggedErrors {
    LoggedErrors() { Log::Listen(&Hear, this); }
    ~LoggedErrors() { Log::StopListening(&Hear, this); }
    LoggedErrors(const LoggedErrors&) = delete;

    static void Hear(const Log::Entry& entry, void* errors) {
        if (entry.level >= Log::Level::Error) static_cast<LoggedErrors*>(errors)->lines.push_back(entry.message);
    }
    std::vector<std::string> lines;
};
