#pragma once
#include <memory>

#include "cases/engine/records/PckItem.h"
#include "cases/engine/records/PckItemCommand.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// A clue that was just found. When it is closed it flies to where all clues are kept.
class CluePanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void EnterAnimation() override;
    void QuitAnimation(bool destroy, bool force) override;
    void OnHide() override;

    FIELDS(CluePanel, bgImg, maskImg, titleText, detailText)

private:
    Ref<Node> bgImg;    // holds the picture
    Ref<Node> maskImg;  // darkens the case
    Ref<TextBlend> titleText, detailText;
    Ref<PckItem> curPckItem;
    std::shared_ptr<cases::PckItemCommand> PckItemCommand;
    Ref<Node> moveTarget;
};

}  // namespace cases
