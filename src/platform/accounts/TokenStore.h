#pragma once
#include <string>

// Keeps the login's token out of the save: in the desktop's keyring, a token for each save. Where there is no keyring, and
// in runs that only a script plays, it lasts as long as the run, and the next one logs in anew.
class TokenStore {
public:
    static std::string Read(const std::string& uid);  // empty when there is none of that user
    static void Write(const std::string& uid, const std::string& token);
    static void Delete();
};
