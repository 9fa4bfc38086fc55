#pragma once
#include "cases/engine/records/InterrogateAsset.h"
#include "framework/dialogs/DialogPanel.h"

namespace cases {

// All clues that were collected, on the way to the line-up.
class ClueSortPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    FIELDS(ClueSortPanel, horCons, ClueHandle)

private:
    void Close() override;

    std::vector<Ref<Node>> horCons;  // the two rows
    Ref<Node> ClueHandle;            // what their cells are copies of
    InterrogateCommand command;
};

}  // namespace cases
