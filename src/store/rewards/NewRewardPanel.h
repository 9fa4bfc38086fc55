#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/BagContentView.h"

namespace store {

// Welcomes the buyer of the VIP bag with all that is in it.
class NewRewardPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdateText() override { content->Show(bag); }

private:
    void Close() override { HideThis(true); }

    Ref<BagList> content;
    GoodsInfo bag;
    FIELDS(NewRewardPanel, content)
};

}  // namespace store
