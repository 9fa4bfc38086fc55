// content_check content build/content: loads all that designers made and says what the game can't use.
#include <cstdio>
#include <exception>

#include "check/ContentCheck.h"

int main(int count, char** words) {
    if (count != 3) return fprintf(stderr, "content_check content build/content\n"), 2;
    stderr = fopen("/dev/null", "w");  // what the game logs comes back as mistakes, with their places
    try {
        ContentCheck check(words[1], words[2]);
        auto mistakes = check.Run();
        for (auto& mistake : mistakes) printf("%s\n", mistake.c_str());
        printf("%d passed, %zu failed\n", mistakes.empty(), mistakes.size());
        return mistakes.empty() ? 0 : 1;
    } catch (const std::exception& error) {
        return printf("%s\n", error.what()), 1;
    }
}
