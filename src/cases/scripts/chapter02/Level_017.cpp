#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "framework/widgets/TextBlend.h"
#include "platform/language/I18n.h"

namespace cases {

// The Blank Letters: a text of the case appears on a sheet, in the brown of scorched lemon juice.
class Level_017 : public DecodeLevelBase, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* sheet, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        auto* writing = sheet->node->Get<TextBlend>();
        writing->SetText(I18n::GetText(keys[0], "DECODE"));
        writing->SetColor(INK);
    }

    static constexpr Color INK{0.38039216f, 0.19215687f, 0.15050167f, 1};
};
CASE_SCRIPT(decode, "017", Level_017)

}  // namespace cases
