#include "doors/Skin.h"
#include "engine/scene/Node.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

// Shows the head of the player's detective, 184 wide, as it is dressed whenever the node is shown.
class OwnPortrait : public Component {
public:
    std::string mood = "plain";
    FIELDS(OwnPortrait, mood)

    void Enabled() override {
        if (head) head->Destroy();
        head = ModuleManager::I().Invoke(MSG_Detective_Head, {}, {});
        if (!head) return;
        head->SetParent(node, Node::Keep::LocalValues);
        head->SetAnchoredPosition({});
        ModuleManager::I().Notification(MSG_Detective_Mood, head.Get(), mood);
    }

private:
    Ref<Node> head;
};
COMPONENT(OwnPortrait)

}  // namespace cases
