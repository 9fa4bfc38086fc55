/*
 * Fills or empties one answer slot and switches its label, close button and picture to match.
 */
#include "cases/screens/accusation/ClueSortOption.h"

#include "cases/screens/views/ItemPictures.h"
#include "platform/language/I18n.h"

namespace cases {

void ClueSortOption::Put(const std::string& clue) {
    constexpr float MAX_SIZE = 220;
    Value = clue;
    closeBtn->onClick.AddOnce({this, [this] {
        // Copied first, because the Put below empties Value before CloseClickCall is told which
        // clue came out.
        std::string back = Value;
        Put("");
        CloseClickCall(back);
    }});
    label->SetText(I18n::GetText("Case_text_dragClue"));
    label->node->SetActive(clue.empty());
    closeBtn->node->SetActive(!clue.empty());
    if (clue.empty()) RemoveItemPicture(curPckItem);
    else ShowItemPicture(curPckItem, clue, detail.Get(), MAX_SIZE);
}

COMPONENT(ClueSortOption)

}  // namespace cases
