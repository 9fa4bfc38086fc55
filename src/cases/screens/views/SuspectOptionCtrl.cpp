/*
 * Shows a found suspect's picture at the close-up, then moves and shrinks it into a button, and
 * runs the command's callback when the shrinking ends.
 */
#include "cases/screens/views/SuspectOptionCtrl.h"

#include "cases/screens/views/ItemPictures.h"
#include "framework/base/ModuleType.h"

namespace cases {

void SuspectOptionCtrl::Init(std::shared_ptr<PckItemCommand> found, Node& button, Node& closeUps) {
    constexpr float MAX_SIZE = 268, HIDE_SCALE = 0.12f, SECONDS = 0.5f;
    // Both tweens of an earlier flight must stop, or they would pull the reset node along.
    tweener.Kill();
    flight.Kill();
    node->SetActive(true);
    node->SetPosition(closeUps.Position());
    node->SetScale(1);
    node->SetAsLast();
    ShowItemPicture(curItem, found->tag + "_c", detailImg.Get(), MAX_SIZE);
    flight = Tween::Move(node, button.Position(), SECONDS).Ease(Ease::Flash).SetModuleType(ModuleType::Decode);
    // Capturing the shared pointer keeps the command alive until the callback has run.
    tweener = Tween::Scale(node, HIDE_SCALE, SECONDS).Ease(Ease::Flash).SetModuleType(ModuleType::Decode).OnComplete({this, [this, found] {
        node->SetActive(false);
        found->animationCallBack();
    }});
}

COMPONENT(SuspectOptionCtrl)

}  // namespace cases
