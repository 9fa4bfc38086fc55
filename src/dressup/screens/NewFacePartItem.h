#pragma once
#include "dressup/figure/SkinPreviewItem.h"
#include "dressup/screens/ItemCell.h"

namespace dressup {

// A cell with the picture of an item that costs nothing.
class NewFacePartItem : public ItemCell {
public:
    void Draw(Gender gender, const std::string& skinColor) override;
    void RefreshUI(const CloakTryOnData& outfit) override;

private:
    Ref<SkinPreviewItem> previewItem;
    FIELDS(NewFacePartItem, previewItem)
};

}  // namespace dressup
