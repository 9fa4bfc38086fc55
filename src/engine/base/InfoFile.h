#pragma once
#include <string>

namespace Log {

// While this lives, mere information goes into that file and no longer to standard error, which is left for what went wrong.
class InfoFile {
public:
    explicit InfoFile(const std::string& file);
    ~InfoFile();
    InfoFile(const InfoFile&) = delete;
    InfoFile& operator=(const InfoFile&) = delete;
};

}  // namespace Log
