#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/ScrollRectPro.h"

namespace hub {

// Base of the screens that are a title and a list of rows. See content/hub/ListHead.xml and ListRow.xml for their looks.
class ListPanel : public UIPanelBase {
public:
    void OnStart() override;
    void InitLayout() override;
    bool Escape() override;

    FIELDS(ListPanel, topRect, scrollRect, closeBtn)

protected:
    void ScrollToTop();

    Ref<Node> topRect;
    Ref<ScrollRectPro> scrollRect;
    Ref<ButtonPro> closeBtn;
};

}  // namespace hub
