#pragma once
#include "hub/dialogs/LanOption.h"
#include "hub/dialogs/ListPanel.h"

namespace hub {

// Lists the languages that the game has texts in. A tap changes the whole game to one, at once and for good.
class LanguagePanel : public ListPanel {
public:
    void Initialized() override;
    void UpdatePanel() override;

    FIELDS(LanguagePanel, lanOptionPrefab)

private:
    void LanBtnClick(const SystemLanguageExtend& language);

    Ref<Node> lanOptionPrefab;
    std::vector<Ref<LanOption>> options;
};

}  // namespace hub
