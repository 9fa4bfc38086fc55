/*
 * Rebuilds the column at each call from cards kept by tag, so a card is cloned only the first time
 * its tag is found. Question marks are reused as well and fill up the number still missing.
 */
#include "cases/screens/goals/FoundList.h"

namespace cases {

void FoundList::Show(Kind kind, const std::vector<std::string>& found, size_t all) {
    // All cards leave the column first, so one whose tag is not in found stays out of it.
    for (auto& [tag, shown] : clueOptionPair) shown->node->SetParent(tempTran.Get());
    for (const std::string& tag : found) {
        auto& shown = clueOptionPair[tag];
        if (!shown) shown = card->node->Clone(tempTran.Get())->Get<ClueDetailOption>();
        shown->node->SetParent(node);
        shown->node->SetAsLast();
        shown->InitDisplay(tag, kind == Kind::suspects);
    }
    // The sizes are unsigned, so the difference would wrap if more were found than all. 3 of 8
    // leaves 5; 4 of 3 leaves 0.
    size_t missing = all > found.size() ? all - found.size() : 0;
    while (unknowGroup->ChildCount() < missing) unknown->Clone(unknowGroup.Get())->SetActive(true);
    for (size_t i = 0; i < unknowGroup->ChildCount(); ++i) unknowGroup->Child(i)->SetActive(i < missing);
    unknowGroup->SetActive(missing > 0);
    // The cards were each moved to the end, so the question marks must follow them.
    unknowGroup->SetAsLast();
}

COMPONENT(FoundList)

}  // namespace cases
