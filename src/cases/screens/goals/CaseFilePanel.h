#pragma once
#include "cases/screens/goals/FoundList.h"
#include "engine/touch/ScrollView.h"
#include "framework/dialogs/DialogPanel.h"

namespace cases {

// Base of the pages of a murder case's file: a bar at the top with a button that closes it, and below it a long list that
// begins at its top whenever the page is opened.
class CaseFilePanel : public DialogPanel {
public:
    void InitLayout() override;

    FIELDS(CaseFilePanel, topConRect, scroll, optionGroup)

protected:
    Ref<Node> topConRect;
    Ref<ScrollView> scroll;
    Ref<FoundList> optionGroup;
};

}  // namespace cases
