// Turns content/ into what the game reads. See docs/content.md.
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <exception>

#include "builder/ContentBuilder.h"
#include "builder/pictures/PictureBuilder.h"

int main(int count, char** words) {
    builder::Places places;
    // An empty XDG_CACHE_HOME counts as unset, and HOME is tried instead; with neither,
    // places.shared keeps the default it has in Places.
    if (const char* cache = getenv("XDG_CACHE_HOME"); cache && *cache) places.shared = builder::Path(cache) / "detective-content";
    else if (const char* home = getenv("HOME")) places.shared = builder::Path(home) / ".cache/detective-content";
    try {
        if (count == 4 && strcmp(words[1], "sheet") == 0) {
            builder::Output output(places.output, places.shared);
            builder::PictureBuilder(places, builder::Packs(), output).Show(words[2], words[3]);
            return 0;
        }
        // Three words mean a build with tests/content. A fourth is accepted here only if it is
        // --for-players, and then places.tests keeps its default; another fourth word falls
        // through to the usage text.
        if (count == 3 || (count == 4 && strcmp(words[3], "--for-players") == 0)) {
            if (count == 3) places.tests = "tests/content";
            places.content = words[1];
            places.output = words[2];
            for (auto& remark : builder::ContentBuilder(places).Build()) printf("%s\n", remark.c_str());
            return 0;
        }
    } catch (const std::exception& error) {
        // A failed build or sheet returns 1, so a caller can tell it from wrong arguments, which
        // return 2.
        fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    fprintf(stderr,
            "content_builder content build/content   builds what changed, with tests/content unless --for-players follows\n"
            "content_builder sheet ui/card OUT.png     shows the pictures whose names begin like that\n"
            "content_builder sheet icon:key OUT.png    shows the icons with that word in their names\n");
    return 2;
}
