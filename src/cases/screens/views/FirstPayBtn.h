#pragma once
#include <vector>

#include "cases/engine/panel/CaseViews.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

// Of these ever fuller pictures, shows the one for so many diamonds; none for an empty bank.
void ShowBankArt(const std::vector<Ref<Node>>& lvObjs, int count);

// Leads to the piggy bank, and shows how full it is. It comes with the first deposit and goes when the bank is emptied.
class FirstPayBtn : public BankButton {
public:
    void Init(bool isInCase, float itsLift) override { inCase = isInCase, lift = itsLift; }
    void OnStart() override;
    void RefreshCount() override;

    FIELDS(FirstPayBtn, thisBtn, lvObjs)

private:
    Ref<ButtonPro> thisBtn;
    std::vector<Ref<Node>> lvObjs;  // ever fuller
    bool inCase = true;
    float lift = 0;  // of the bank's pop-up
};

}  // namespace cases
