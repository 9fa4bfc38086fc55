// Turns content/ into what the game reads. See docs/content.md.
#include <cstdio>
#include <cstring>
#include <exception>

#include "builder/ContentBuilder.h"

int main(int count, char** words) {
    try {
        if (count == 4 && strcmp(words[1], "sheet") == 0) {
            builder::ContentBuilder({}).ShowSheet(words[2], words[3]);
            return 0;
        }
    } catch (const std::exception& error) {
        fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    fprintf(stderr, "content_builder sheet BEGINNING out.png   shows the pictures whose names begin like that\n");
    return 2;
}
