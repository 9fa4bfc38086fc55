#include "cases/screens/accusation/ClueListDetail.h"

#include "cases/screens/accusation/ClueResultData.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/views/ItemPictures.h"
#include "platform/language/I18n.h"

namespace cases {

void ClueListDetail::Init(const Args& args) {
    constexpr float MAX_SIZE = 180;
    auto question = args.Get<QAAssetData>(0);
    node->SetActive(true);
    closeBtn->onClick.AddOnce({this, [this] {
        Hide();
        CloseClick();
    }});
    titleText->SetText(I18n::GetText(TitleOf(question.QAType)));
    detailText->SetText(CaseText(question.winGuide));
    optionGroup->DestroyChildren();
    for (const std::string& clue : question.AKeys) {
        Node* place = clueGridOption->Clone(optionGroup.Get());
        place->SetActive(true);
        if (PckItem* picture = MakeItemPicture(clue, place)) FitItemPicture(*picture, place, MAX_SIZE);
    }
}

COMPONENT(ClueListDetail)

}  // namespace cases
