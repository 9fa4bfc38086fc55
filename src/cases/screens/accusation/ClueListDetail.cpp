/*
 * Fills the panel from one question and builds its row of clues anew at each Show, as the same
 * panel serves different questions.
 */
#include "cases/screens/accusation/ClueListDetail.h"

#include "cases/screens/accusation/ClueResultData.h"
#include "cases/screens/goals/ClueTypeOption.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/views/ItemPictures.h"
#include "platform/language/I18n.h"

namespace cases {

void ClueListDetail::Show(const Node& button, const QAAssetData& question) {
    constexpr float MAX_SIZE = 220;
    node->SetActive(true);
    // Show registers this at every opening, hence for one click only. The panel is hidden first,
    // so CloseClick's listener finds it already gone.
    closeBtn->onClick.AddOnce({this, [this] {
        Hide();
        CloseClick();
    }});
    arrow->SetPosition({button.Position().x, arrow->Position().y});
    logoImg->SetPicture(IconOf(question.QAType));
    titleText->SetText(I18n::GetText(TitleOf(question.QAType)));
    detailText->SetText(CaseText(question.winGuide));
    optionGroup->DestroyChildren();
    for (const std::string& clue : question.AKeys) {
        Node* place = clueGridOption->Clone(optionGroup.Get());
        place->SetActive(true);
        // A clue without a picture still keeps its place in the row, left empty.
        if (PckItem* picture = MakeItemPicture(clue, place)) FitItemPicture(*picture, place, MAX_SIZE);
    }
}

COMPONENT(ClueListDetail)

}  // namespace cases
