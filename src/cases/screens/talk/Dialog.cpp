#include "cases/screens/talk/Dialog.h"

#include "doors/Skin.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(Dialog)

void Dialog::Show(const DialogModel& model, std::string_view package, Action<> revealed) {
    constexpr Vec2 FRAME_OFF{104, 84};
    constexpr float HEADS_WIDTH = 400, BELOW = 50;

    bool isDetective = !model.customHead || !model.head;
    if (!isDetective && model.head.ToText().starts_with("portrait/")) {
        figure->SetData(SkeletonAsset::Find(model.head.ToText()));
        figure->SetSkin("near");
    } else if (!isDetective) {
        headImg->SetPicture(model.head);
        headImg->node->SetActive(true);
        figure->node->SetActive(false);
    } else if (Node* head = ModuleManager::I().Invoke(MSG_Detective_Head, {}, {})) {
        head->SetParent(headRect.Get(), Node::Keep::LocalValues);
        head->SetAnchoredPosition({});
        ModuleManager::I().Notification(MSG_Detective_Mood, head, model.face);
        figure->node->SetActive(false);
    }
    figure->Play(model.face.empty() ? "plain" : model.face, true);

    Vec2 side{model.side == DialogSide::Left ? 1.0f : -1.0f, 1};
    body->SetScale(side);
    headRect->SetScale(side);
    lines->node->SetScale(side);

    Vec2 size = lines->Show(model.keys, package, node->Width() - HEADS_WIDTH - FRAME_OFF.x, std::move(revealed)) + FRAME_OFF;
    frameImg->SetSize(size);
    node->SetHeight(std::max(size.y, headRect->Height()) + BELOW);
}

}  // namespace cases
