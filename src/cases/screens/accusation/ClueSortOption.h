#pragma once
#include "cases/engine/records/PckItem.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// A place for one clue of an answer.
class ClueSortOption : public MonoBase {
public:
    std::string Value;  // the clue that lies in it; empty: none
    Action<const std::string&> CloseClickCall;
    void Put(const std::string& clue);  // an empty one clears it
    FIELDS(ClueSortOption, closeBtn, label, detail)

private:
    Ref<ButtonPro> closeBtn;
    Ref<TextBlend> label;
    Ref<Node> detail;  // holds the picture
    Ref<PckItem> curPckItem;
};

}  // namespace cases
