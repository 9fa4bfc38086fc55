/*
 * Collects assets and turns them into the text of the catalogue. Labels attach to assets that are
 * already in the list, so Add has to come before ReadLabels. Text sorts the list in place before
 * it writes one tab-separated row an asset.
 */
#include "builder/files/Catalogue.h"

#include <fnmatch.h>

#include <algorithm>
#include <sstream>

#include "builder/files/Problem.h"

namespace builder {

void Catalogue::ReadLabels(const Path& path, const std::string& folder) {
    std::istringstream lines(ReadFile(path));
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        // Without a '#', find gives npos; min turns that into the line's length, and nothing is
        // erased.
        line.erase(std::min(line.find('#'), line.size()));
        size_t colon = line.find(':');
        std::string label, pattern;
        // Rows that are empty or only a comment leave here, before the missing colon could count
        // as a mistake.
        if (!(std::istringstream(line.substr(0, colon)) >> label)) continue;
        if (colon == line.npos) throw Problem(path.string(), number, "a label, a colon and addresses are needed");
        std::istringstream patterns(line.substr(colon + 1));
        while (patterns >> pattern) {
            bool found = false;
            for (auto& asset : assets) {
                if (fnmatch((folder + pattern).c_str(), asset.address.c_str(), 0) != 0) continue;
                found = true;
                if (std::find(asset.labels.begin(), asset.labels.end(), label) == asset.labels.end()) asset.labels.push_back(label);
            }
            if (!found) throw Problem(path.string(), number, "nothing has the address " + folder + pattern);
        }
    }
}

std::string Catalogue::Text() {
    auto place = [](const Asset& asset) { return std::tie(asset.kind, asset.address); };
    std::sort(assets.begin(), assets.end(), [&](auto& a, auto& b) { return place(a) < place(b); });
    std::string text;
    for (size_t i = 0; i < assets.size(); ++i) {
        const Asset& asset = assets[i];
        // After sorting, equal kinds and addresses are neighbours, so comparing with the row
        // before is enough.
        if (i > 0 && place(asset) == place(assets[i - 1]))
            throw std::runtime_error("two files make the " + asset.kind + " " + asset.address + ": " + assets[i - 1].file + " and " +
                                     asset.file);
        text += asset.kind + '\t' + asset.address + '\t' + asset.file + '\t';
        for (auto& label : asset.labels) text += (&label == &asset.labels[0] ? "" : " ") + label;
        text += '\t' + asset.numbers + '\n';
    }
    return text;
}

}  // namespace builder
