#pragma once
#include <random>
#include <string>

// The file with a few wounds: bytes changed, cut out or doubled, or its end missing.
inline std::string Damaged(std::string file, std::mt19937& random) {
    for (unsigned wounds = 1 + random() % 3; wounds > 0 && !file.empty(); --wounds) {
        size_t at = random() % file.size(), length = 1 + random() % 40;
        switch (random() % 9) {
            case 0:
            case 1: file[at] = char(random()); break;
            case 2:
            case 3: file[at] = char('0' + random() % 10); break;
            case 4:
            case 5: file.erase(at, length); break;
            case 6:
            case 7: file.insert(at, file.substr(random() % file.size(), length)); break;
            case 8: file.resize(at); break;
        }
    }
    return file;
}
