#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"

// The bytes of a file, or its first ones. Raises std::runtime_error when it can't be read.
std::string ReadFile(const std::string& path, size_t most = SIZE_MAX);

// One row of the catalogue that the content builder wrote.
struct Asset {
    std::string_view kind;  // picture, template, table, text, sound, font or pack
    std::string_view address;
    std::string_view file;     // below the content folder
    std::string_view labels;   // with spaces between
    std::string_view numbers;  // what the builder noted about it

    bool HasLabel(std::string_view label) const;
};

// All that this run can ask for, known from the start.
class Catalogue : public Object {
public:
    Catalogue();

    // nullptr when there is none.
    const Asset* Find(std::string_view kind, std::string_view address) const;
    // In the order of their addresses.
    const std::vector<Asset>& All() const { return assets_; }
    // Those with that label, or in that folder.
    std::vector<const Asset*> Labelled(std::string_view kind, std::string_view label) const;

    // Where a file of the content folder lies.
    std::string PathOf(std::string_view file) const { return folder_ + "/" + std::string(file); }

private:
    std::string folder_, text_;
    std::vector<Asset> assets_;
};
