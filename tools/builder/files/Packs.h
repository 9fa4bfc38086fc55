#pragma once
#include <map>
#include <string>
#include <vector>

#include "builder/files/Files.h"

namespace builder {

// Which assets reach the player later, as downloads: content/packs.xml names the folders of each pack.
class Packs {
public:
    Packs() = default;
    explicit Packs(const Path& file);

    // "packs/NAME/" for what belongs to a pack, else nothing: there the game finds its file.
    std::string Place(const std::string& address) const;

    const std::vector<std::string>& Names() const { return names; }

private:
    std::vector<std::string> names;
    std::string except;  // files of this name come with the game, in whichever folder
    std::map<std::string, std::string> packOfFolder;
};

}  // namespace builder
