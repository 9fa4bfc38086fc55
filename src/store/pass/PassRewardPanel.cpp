/*
 * Fills a scrolling grid with a pooled cell for each prize before the dialog opens.
 */
#include "store/pass/PassRewardPanel.h"

#include <algorithm>

#include "store/pass/PassPanels.h"

namespace store {

COMPONENT(PassRewardPanel)

void PassRewardPanel::Show(const Args& args) {
    constexpr int COLUMNS = 3;
    auto [prizes] = PASS_REWARD_PANEL.Read(args);
    isDraging = false;
    scrollRect->eventHelper = this;
    optionPool.ReturnAll();
    for (const PassPrize& prize : prizes) optionPool.Take(optionObj, gridLayout->node).InitDisplay(prize, *icons);
    // Two prizes make two columns, five make three; an empty list still gets one.
    gridLayout->columns = std::clamp<int>(std::ssize(prizes), 1, COLUMNS);
    gridLayout->Rebuild();
    // Never lower than the scroll view, so a few prizes still fill it.
    gridLayout->node->SetHeight(std::max(gridLayout->WantedSize(gridLayout->node->Width()).y, scrollRect->node->Height()));
    gridLayout->node->SetAnchoredY(0);
    DialogPanel::Show(args);
}

void PassRewardPanel::OnClick(const TouchEvent&) {
    if (!isDraging) Close();
}

}  // namespace store
