#include "cases/screens/views/SuspectOptionCtrl.h"

#include "cases/screens/views/ItemPictures.h"
#include "framework/base/ModuleType.h"

namespace cases {

void SuspectOptionCtrl::Init(const Args& args) {
    constexpr float MAX_SIZE = 268, HIDE_SCALE = 0.12f, SECONDS = 0.5f;
    auto command = args.Get<std::shared_ptr<PckItemCommand>>(1);
    tweener.Kill();
    flight.Kill();
    node->SetActive(true);
    node->SetPosition(args.Get<Node*>(3)->Position());
    node->SetScale(1);
    node->SetAsLast();
    ShowItemPicture(curItem, command->tag + "_c", detailImg.Get(), MAX_SIZE);
    flight = Tween::Move(node, args.Get<Node*>(2)->Position(), SECONDS).Ease(Ease::Flash).SetModuleType(ModuleType::Decode);
    tweener =
        Tween::Scale(node, HIDE_SCALE, SECONDS).Ease(Ease::Flash).SetModuleType(ModuleType::Decode).OnComplete({this, [this, command] {
        node->SetActive(false);
        command->animationCallBack();
    }});
}

COMPONENT(SuspectOptionCtrl)

}  // namespace cases
