#pragma once
#include <fstream>
#include <string>

// What this process takes of the memory now.
inline double MemoryInMB() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmRSS:")) return std::stod(line.substr(6)) / 1024;
    return 0;
}
