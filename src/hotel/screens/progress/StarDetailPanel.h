#pragma once
#include "framework/base/ViewPool.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/ScrollRectPro.h"
#include "hotel/screens/progress/StarRow.h"

namespace hotel {

// The ladder of star levels that open something, up to the next hotel that the player hasn't reached.
class StarDetailPanel : public DialogPanel {
public:
    void OnAwake() override;
    void InitLayout() override;
    void UpdatePanel() override;
    void OnHide() override;

private:
    void Close() override { HideThis(true); }
    Node* Spawn();  // the row of the player's level, if that has one
    void ScrollTo(Node* row);
    void LeadTo(int level, StarRewardType reward);

    Ref<Node> optionObj, themeDetailObj, topConRect;
    Ref<ScrollRectPro> scroll;
    FIELDS(StarDetailPanel, optionObj, themeDetailObj, topConRect, scroll)

    ViewPool<StarRow> optionPool, themeDetailPool;
};

}  // namespace hotel
