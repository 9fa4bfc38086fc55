#pragma once
#include "builder/files/Files.h"

namespace builder {

// The folders and files that a build works with.
struct Places {
    Path content = "content";
    Path output = "build/content";
    Path sources = "src";  // searched for the icons that code names
    Path icons = "node_modules/@iconify-json/fluent-emoji/icons.json";
    Path shared;  // where all trees of this machine keep their results; empty: nowhere
};

}  // namespace builder
