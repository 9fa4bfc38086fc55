#include "cases/screens/goals/ClueTypeOption.h"

#include "framework/base/Utils.h"

namespace cases {

void ClueTypeOption::Init(const Args& args) {
    qaAssetData = args.Get<QAAssetData>(0);
    const QAAssetData& question = qaAssetData;
    thisBtn->onClick.AddOnce({this, [this] { clickCall(qaAssetData); }});
    if (auto type = static_cast<size_t>(question.QAType); type < typeIcons.size()) typeImg->SetPicture(typeIcons[type]);
    numberIcon->SetActive(question.AKeys.size() > 1);
    numberText->SetText(std::to_string(question.AKeys.size()));
    SetComplete(false);
    SetSelected(false);
}

void ClueTypeOption::SetSelected(bool selected) { bgImg->SetColor(Utils::GetColor(selected ? "#FFBE00" : "#FFE9C9")); }

COMPONENT(ClueTypeOption)

}  // namespace cases
