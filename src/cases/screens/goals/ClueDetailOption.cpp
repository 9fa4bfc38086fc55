/*
 * Fills one card from a tag: the flag for suspects picks the name, the text and the picture that
 * belong to the tag.
 */
#include "cases/screens/goals/ClueDetailOption.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/views/ItemPictures.h"

namespace cases {

void ClueDetailOption::InitDisplay(const std::string& tag, bool suspect) {
    constexpr float MAX_SIZE = 240;
    titleText->SetText(CaseText(suspect ? DecodeCommon::Suspect_name : DecodeCommon::Clue_name, tag));
    detailText->SetText(CaseText(suspect ? DecodeCommon::Suspect_detail : DecodeCommon::Clue_detail, tag));
    // A suspect's picture goes by another key than its texts: tag "a" asks for "a_c", while a
    // clue's tag is used unchanged.
    ShowItemPicture(curPckItem, suspect ? tag + "_c" : tag, detail.Get(), MAX_SIZE);
}

COMPONENT(ClueDetailOption)

}  // namespace cases
