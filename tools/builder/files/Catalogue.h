#pragma once
#include <string>
#include <vector>

#include "builder/files/Files.h"

namespace builder {

// One thing that the game can ask for.
struct Asset {
    std::string kind;     // picture, template, table, skeleton, text, sound, font or pack
    std::string address;  // see docs/content.md
    std::string file;     // below the output folder
    std::string numbers;  // what the game should know without opening it
    std::vector<std::string> labels{};
};

// The list of all assets, which the game reads when it starts.
class Catalogue {
public:
    void Add(Asset asset) { assets.push_back(std::move(asset)); }

    // A labels.txt: in each row a label, a colon, and the addresses that carry it, which begin with `folder`.
    void ReadLabels(const Path& file, const std::string& folder);

    // Raises when two assets of one kind share an address.
    std::string Text();

private:
    std::vector<Asset> assets;
};

}  // namespace builder
