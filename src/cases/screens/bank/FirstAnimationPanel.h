#pragma once
#include <vector>

#include "engine/motion/Routine.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/touch/Button.h"
#include "framework/panels/UIPanelBase.h"

namespace cases {

// The cat comes for a diamond that was found, tosses it into the bank on its back, and leaves for the bank's button.
class FirstAnimationPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void OnHide() override { Stop(); }
    bool Escape() override { return HideThis(), true; }

    FIELDS(FirstAnimationPanel, thisBtn, cat, skeletonGraphic, catPath, diaPath, lvObjs, diamondCon, diamondAnchor, diaPathCon)

private:
    Routine Fetch();
    void Stop();

    Ref<Button> thisBtn;
    Ref<Skeleton> skeletonGraphic;
    Ref<Node> cat, diamondCon, diamondAnchor, diaPathCon, moveTarget;
    std::vector<Ref<Node>> catPath;  // where the cat stops, and where it comes from
    std::vector<Ref<Node>> diaPath;  // what the toss bends towards, and where it ends
    std::vector<Ref<Node>> lvObjs;
};

}  // namespace cases
