#pragma once
#include <string>

// Keeps the login's token out of the save: in a file beside it that only its owner can read.
class TokenFile {
public:
    static std::string Read(const std::string& uid);  // empty when there is none of that user
    static void Write(const std::string& uid, const std::string& token);
    static void Delete();
};
