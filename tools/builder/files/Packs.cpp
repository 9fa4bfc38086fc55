/*
 * Reads which folders belong to which pack and answers where an asset's file goes. The constructor
 * fills a map from folder to pack, which Place searches from the address upwards.
 */
#include "builder/files/Packs.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>

#include "builder/files/Problem.h"
#include "builder/files/Xml.h"

namespace builder {

Packs::Packs(const Path& path) {
    XmlFile file(path.string(), ReadFile(path));
    except = file.document.child("packs").attribute("except").value();
    for (auto pack : file.document.child("packs").children()) {
        std::string name = pack.attribute("name").value(), folder;
        if (name.empty() || std::find(names.begin(), names.end(), name) != names.end()) file.Fail(pack, "a pack needs a name of its own");
        names.push_back(name);
        std::istringstream folders(pack.attribute("folders").value());
        // emplace leaves an existing entry alone and says so, which reveals a folder named twice.
        while (folders >> folder)
            if (!packOfFolder.emplace(folder, name).second) file.Fail(pack, folder + " is in another pack already");
    }
}

std::string Packs::Place(const std::string& address) const {
    if (Path(address).filename() == except) return "";
    // For "ui/shop/card" it tries that, then "ui/shop", then "ui", so the deepest listed folder
    // wins.
    for (Path folder = address; !folder.empty(); folder = folder.parent_path())
        if (auto pack = packOfFolder.find(folder.generic_string()); pack != packOfFolder.end()) return "packs/" + pack->second + "/";
    return "";
}

}  // namespace builder
