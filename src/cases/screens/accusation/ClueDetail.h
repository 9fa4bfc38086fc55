#pragma once
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The bubble that tells what is known of a clue. It hangs below the clue's cell.
class ClueDetail : public Component {
public:
    void Started() override;
    void Init(const std::string& text, const Node& cell);
    void Hide() { node->SetActive(false); }
    FIELDS(ClueDetail, closeBtn, arrow, detailText)

private:
    Ref<ButtonPro> closeBtn;
    Ref<Node> arrow;
    Ref<TextBlend> detailText;
};

}  // namespace cases
