#pragma once
#include <fmt/format.h>

#include "engine/base/Log.h"

// A developer's own lines in the log, marked so that they are easy to find among the others.
class ULog {
public:
    static void Log(const auto& value) { LogFormat("{}", value); }
    static void Warning(const auto& value) { WarningFormat("{}", value); }
    static void Error(const auto& value) { ErrorFormat("{}", value); }

    static void LogFormat(std::string_view format, const auto&... values) { ::Log::Info(Marked(format, values...)); }
    static void WarningFormat(std::string_view format, const auto&... values) { ::Log::Warning(Marked(format, values...)); }
    static void ErrorFormat(std::string_view format, const auto&... values) { ::Log::Error(Marked(format, values...)); }

private:
    static std::string Marked(std::string_view format, const auto&... values) {
        return "[ULog] " + fmt::format(fmt::runtime(format), values...);
    }
};
