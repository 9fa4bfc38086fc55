#pragma once
#include <fstream>
#include <string>

// What this process takes of the memory now; with "RssFile:", for the code of programs and libraries alone.
inline double MemoryInMB(const std::string& kind = "VmRSS:") {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with(kind)) return std::stod(line.substr(kind.size())) / 1024;
    return 0;
}
