#pragma once
#include "dressup/screens/ItemCell.h"

namespace dressup {

// The swatch of a skin colour.
class CloakRoomColorItem : public ItemCell {
public:
    void Draw(Gender gender, const std::string& skinColor) override;
    FIELDS(CloakRoomColorItem)
};

}  // namespace dressup
