#pragma once
#include "dressup/figure/StillPicture.h"

namespace dressup {

// Items by themselves, from the front, as the cells of lists show them.
class SkinPreviewItem : public StillPicture {
public:
    // One item, fitted into its cell. Hair is shown on the default face.
    void Create(const CloakData& item, Gender gender, const std::string& skinColor, const std::optional<SkinPartAdjustModel>& adjust);
    void Create(const std::vector<std::string>& items, Gender gender, const std::string& skinColor);

    FIELDS(SkinPreviewItem)
};

}  // namespace dressup
