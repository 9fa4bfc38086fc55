#include "cases/screens/goals/TargetListOption.h"

#include "cases/screens/views/ItemPictures.h"

namespace cases {

void TargetListOption::Init(const std::string& clue) {
    constexpr float MAX_SIZE = 270;
    Value = clue;
    ShowItemPicture(curPckItem, Value, detailImg->node, MAX_SIZE);
}

void TargetListOption::Show(bool found) {
    Material look;
    if (!found) look.kind = MaterialKind::grey;
    for (Graphic* part : detailImg->node->AllInTree<Graphic>()) part->SetMaterial(look);
}

COMPONENT(TargetListOption)

}  // namespace cases
