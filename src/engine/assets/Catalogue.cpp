/*
 * Reads catalogue.tsv once into rows sorted by kind and address, and answers lookups from them:
 * Find by binary search, Labelled by a walk over all. The rows are views into text_, and callers
 * get pointers into assets_, so neither may change after the constructor.
 */
#include "engine/assets/Catalogue.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <stdexcept>
#include <tuple>

#include "engine/base/Log.h"
#include "engine/base/Session.h"

std::string ReadFile(const std::string& path, size_t most) {
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    // Opened at its end, so tellg gives the size; a file that didn't open gets 0 here and fails at
    // the read below.
    std::string bytes(file ? std::min(size_t(std::max<std::streamoff>(file.tellg(), 0)), most) : 0, '\0');
    if (!file.seekg(0).read(bytes.data(), std::streamsize(bytes.size()))) throw std::runtime_error(path + " can't be read");
    return bytes;
}

static std::string_view Cut(std::string_view& text, char end) {
    size_t at = std::min(text.find(end), text.size());
    std::string_view part = text.substr(0, at);
    // Takes the separator away too; without one the whole text was the part, and nothing is left.
    text.remove_prefix(std::min(at + 1, text.size()));
    return part;
}

bool Asset::HasLabel(std::string_view label) const {
    for (std::string_view rest = labels; !rest.empty();)
        if (Cut(rest, ' ') == label) return true;
    return false;
}

static auto Place(const Asset& asset) { return std::tie(asset.kind, asset.address); }

Catalogue::Catalogue() : folder_(Session::Current().Options().contentFolder) {
    if (folder_.empty()) return;
    if (!Guarded("catalogue", [&] { text_ = ReadFile(PathOf("catalogue.tsv")); })) return;
    int damaged = 0, firstDamaged = 0, line = 0;
    for (std::string_view rest = text_; !rest.empty();) {
        ++line;
        std::string_view row = Cut(rest, '\n');
        // Four tabs make five columns; other rows, blank ones too, are skipped and counted, and
        // the rest still load.
        if (std::count(row.begin(), row.end(), '\t') != 4) {
            if (damaged++ == 0) firstDamaged = line;
            continue;
        }
        std::string_view kind = Cut(row, '\t'), address = Cut(row, '\t'), file = Cut(row, '\t'), labels = Cut(row, '\t');
        assets_.push_back({kind, address, file, labels, row});
    }
    if (damaged > 0)
        Log::Error(fmt::format("{}/catalogue.tsv, line {}: not a row of five columns{}", folder_, firstDamaged,
                               damaged > 1 ? fmt::format(", like {} others", damaged - 1) : ""));
    auto before = [](const Asset& a, const Asset& b) { return Place(a) < Place(b); };
    // Find relies on this order. Among rows with the same kind and address the first in the file
    // stays first, and that is the one found.
    if (!std::is_sorted(assets_.begin(), assets_.end(), before)) std::stable_sort(assets_.begin(), assets_.end(), before);
}

const Asset* Catalogue::Find(std::string_view kind, std::string_view address) const {
    auto wanted = std::tie(kind, address);
    auto found = std::lower_bound(assets_.begin(), assets_.end(), wanted, [](auto& asset, auto& place) { return Place(asset) < place; });
    return found != assets_.end() && Place(*found) == wanted ? &*found : nullptr;
}

std::vector<const Asset*> Catalogue::Labelled(std::string_view kind, std::string_view label) const {
    std::vector<const Asset*> found;
    // With the slash, room takes in room/wall_blue but not roomy/wall.
    std::string folder = std::string(label) + "/";
    for (const Asset& asset : assets_)
        if (asset.kind == kind && (asset.HasLabel(label) || asset.address.starts_with(folder))) found.push_back(&asset);
    return found;
}
