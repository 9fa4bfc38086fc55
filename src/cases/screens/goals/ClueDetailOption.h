#pragma once
#include "cases/engine/records/PckItem.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The card of a clue or a suspect: picture, name, and what is known.
class ClueDetailOption : public MonoBase {
public:
    void InitDisplay(const std::string& tag, bool suspect);
    FIELDS(ClueDetailOption, detail, titleText, detailText)

private:
    Ref<Node> detail;
    Ref<TextBlend> titleText, detailText;
    Ref<PckItem> curPckItem;
};

}  // namespace cases
