#pragma once
#include "dressup/figure/StoreFigure.h"
#include "dressup/screens/ItemGrid.h"
#include "engine/assets/Assets.h"
#include "framework/panels/UIPanelBase.h"

namespace dressup {

// Base of the two screens on which the detective stands large above a list of items.
class UpdateSkinPanel : public UIPanelBase {
public:
    void OnHide() override;

protected:
    // Behind the loading screen, whose bar takes so many seconds. Gender none: the figures of both.
    void LoadFigure(Gender gender, float seconds, Action<> loaded);

    Ref<Node> topRect, playerCon;
    Ref<StoreFigure> playerSk;
    Ref<ItemGrid> grid;
    FIELDS(UpdateSkinPanel, topRect, playerCon, playerSk, grid)

private:
    AnyLoad figures_;
    Tween loadingTweener;
};

}  // namespace dressup
