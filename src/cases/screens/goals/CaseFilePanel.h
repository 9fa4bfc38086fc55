#pragma once
#include "cases/screens/goals/FoundList.h"
#include "engine/touch/ScrollView.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

// Base of the pages of a murder case's file: a bar at the top with a button that closes it, and below it a long list that
// begins at its top whenever the page is opened.
class CaseFilePanel : public UIPanelBase {
public:
    void OnStart() override;
    void InitLayout() override;
    bool Escape() override;
    void Close();

    FIELDS(CaseFilePanel, topConRect, closeBtn, scroll, optionGroup)

protected:
    Ref<Node> topConRect;
    Ref<ButtonPro> closeBtn;
    Ref<ScrollView> scroll;
    Ref<FoundList> optionGroup;
};

}  // namespace cases
