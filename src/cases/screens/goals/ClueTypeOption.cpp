/*
 * Draws the button of a question, whose icon follows from the question's type and whether it is
 * selected. A click hands the stored question to clickCall.
 */
#include "cases/screens/goals/ClueTypeOption.h"

#include <fmt/format.h>

#include "framework/base/Utils.h"

namespace cases {

Picture IconOf(ClueQAType type, bool highlighted) {
    // Indexed by the enum's number, so the order must match ClueQAType and a new kind needs a name
    // here. Number 1, highlighted, gives "case/game_clue_lie_hl".
    constexpr const char* NAMES[] = {"death", "lie", "lethal", "motivation", "key"};
    return Picture::Find(fmt::format("case/game_clue_{}{}", NAMES[static_cast<int>(type)], highlighted ? "_hl" : ""));
}

void ClueTypeOption::Init(const QAAssetData& question) {
    qaAssetData = question;
    thisBtn->onClick.AddOnce({this, [this] { clickCall(qaAssetData); }});
    // A question with one answer key shows no number; from two on it does.
    numberIcon->SetActive(question.AKeys.size() > 1);
    numberText->SetText(std::to_string(question.AKeys.size()));
    SetComplete(false);
    // Picks the icon by the stored question, so it must follow the assignment above.
    SetSelected(false);
}

void ClueTypeOption::SetSelected(bool selected) {
    selected_ = selected;
    bgImg->SetColor(Utils::GetColor(selected ? "#FFBE00" : "#FFE9C9"));
    typeImg->SetPicture(IconOf(qaAssetData.QAType, selected));
    numberIcon->SetScale(selected ? 1.15f : 1);
}

COMPONENT(ClueTypeOption)

}  // namespace cases
