/*
 * Fills two kinds of list cell, one for a clue and one for a question, and passes clicks on to a
 * callback that the owner sets. Init stores the data that a later click hands over.
 */
#include "cases/screens/goals/ClueCells.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/screens/goals/ClueTypeOption.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/views/ItemPictures.h"

namespace cases {

void ClueListOption::Started() {
    // Value is read at the click, so a cell given another key by Init reports the new one.
    thisBtn->onClick.Add({this, [this] { ClickCall(node, Value, false); }});
}

void ClueListOption::Init(const std::string& key, PckItem* picture) {
    constexpr float MAX_SIZE = 250;
    Value = key;
    curItem = picture;
    nameText->SetText(CaseText(DecodeCommon::Clue_name, key));
    if (picture) FitItemPicture(*picture, detailImg.Get(), MAX_SIZE);
}

void QATypeOption::Started() {
    thisBtn->onClick.Add({this, [this] { clickCall(node, qAAssetData, this); }});
}

void QATypeOption::Init(const QAAssetData& question) {
    qAAssetData = question;
    // The icon depends on the question's type, so the question must be stored first.
    ChangeState(0);
}

void QATypeOption::ChangeState(int state) { image->SetPicture(IconOf(qAAssetData.QAType, state == 1)); }

COMPONENT(ClueListOption)
COMPONENT(QATypeOption)

}  // namespace cases
