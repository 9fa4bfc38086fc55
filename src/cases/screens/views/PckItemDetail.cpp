/*
 * Enlarges an item beside its cell by growing the node from a fifth of its size, and shrinks it
 * away again on Hide.
 */
#include "cases/screens/views/PckItemDetail.h"

#include "cases/screens/views/ItemPictures.h"
#include "framework/base/ModuleType.h"

namespace cases {

void PckItemDetail::Show(Vec2 cell, bool toTheRight, const std::string& tag) {
    constexpr float MAX_SIZE = 360, POSY = 18, START_SCALE = 0.2f;
    float side = toTheRight ? 1 : -1;
    ShowItemPicture(curPckItem, tag, frame.Get(), MAX_SIZE, POSY);
    // To the left, the node's own scale is mirrored too, and -1 times -1 gives 1.
    frame->SetScale({side, 1});  // what it holds stays the right way round
    node->SetActive(true);
    node->SetPosition(cell);
    // A shrink still under way would otherwise end in HideAtOnce and close what has just been
    // opened.
    tweener.Kill();
    node->SetScale({START_SCALE * side, START_SCALE});
    tweener = Tween::Scale(node, Vec2{side, 1}, 0.3f).SetModuleType(ModuleType::Decode);
}

void PckItemDetail::Hide() {
    if (!node->IsActive()) return;
    tweener.Kill();
    tweener = Tween::Scale(node, 0, 0.2f).SetModuleType(ModuleType::Decode).OnComplete({this, &PckItemDetail::HideAtOnce});
}

void PckItemDetail::HideAtOnce() {
    tweener.Kill();
    node->SetActive(false);
}

COMPONENT(PckItemDetail)

}  // namespace cases
