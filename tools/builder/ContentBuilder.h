#pragma once
#include <string>
#include <vector>

#include "builder/files/Catalogue.h"
#include "builder/files/Output.h"
#include "builder/files/Packs.h"
#include "builder/files/Places.h"

namespace builder {

// Turns the folder that designers edit into the folder that the game reads. What didn't change isn't made again.
class ContentBuilder {
public:
    explicit ContentBuilder(const Places& places);

    // Raises with one line for each mistake found, its file and line first. Gives remarks that are worth reading.
    std::vector<std::string> Build();

private:
    std::vector<Asset> BuildTexts(std::vector<std::string>& remarks);
    std::vector<Asset> BuildSounds();
    std::vector<Asset> CopyFiles();

    Places places;
    Packs packs;
    Output output;
};

}  // namespace builder
