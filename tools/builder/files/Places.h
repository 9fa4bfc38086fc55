#pragma once
#include <algorithm>

#include "builder/files/Files.h"

namespace builder {

// The folders and files that a build works with.
struct Places {
    Path content = "content";
    Path output = "build/content";
    Path sources = "src";  // searched for the icons that code names
    Path icons = "node_modules/@iconify-json/fluent-emoji/icons.json";
    Path tests;   // more templates, tables and texts, which only tests get; empty: none
    Path shared;  // where all trees of this machine keep their results; empty: nowhere

    std::vector<SourceFile> ReadContent(const std::vector<std::string>& endings) const {
        std::vector<SourceFile> files = ReadFiles(content, endings);
        std::ranges::move(ReadFiles(tests, endings), std::back_inserter(files));
        return files;
    }
};

}  // namespace builder
