#include "hotel/screens/staff/WaiterBuffTip.h"

#include "engine/scene/Node.h"
#include "framework/base/ModuleType.h"

namespace hotel {

COMPONENT(WaiterBuffTip)

void WaiterBuffTip::InitDisplay(const std::string& tip, Node* parent, Node* target) {
    constexpr float WIDTH_MAX = 200, WIDTH_OFF = 79, HEIGHT_OFF = 100;
    sequence.Kill();
    node->SetParent(parent, Node::Keep::LocalValues);
    node->SetAsLast();
    node->SetPosition(target->Position());
    text->SetText(tip);
    text->SetLayoutWithFixed(TextBlend::Axis::Horizontal, WIDTH_MAX);
    node->SetSize(text->node->Size() + Vec2{WIDTH_OFF, HEIGHT_OFF});
    node->SetScale(0);

    Sequence pop;
    pop.Append(Tween::Scale(node, 1, 0.15f).Ease(Ease::OutSine)).AppendPause(1.5f).Append(Tween::Scale(node, 0, 0.1f));
    sequence = pop.SetModuleType(ModuleType::Hotel);
}

}  // namespace hotel
