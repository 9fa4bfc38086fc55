/*
 * Closes on a tap but not on a scroll: the panel takes its clicks and drags itself, as the scroll
 * view's event helper, and a click counts only while no drag is under way.
 */
#pragma once
#include "engine/touch/ScrollView.h"
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/Pieces.h"
#include "store/pass/PassPrizeView.h"

namespace store {

// What a claim has just paid. A tap anywhere closes it.
class PassRewardPanel : public DialogPanel, public ClickHandler, public DragHandler {
public:
    void Show(const Args& args) override;
    void OnHide() override { optionPool.ReturnAll(); }

    void OnClick(const TouchEvent&) override;
    void OnBeginDrag(const TouchEvent&) override { isDraging = true; }
    void OnDrag(const TouchEvent&) override {}
    void OnEndDrag(const TouchEvent&) override { isDraging = false; }

private:
    Ref<ScrollView> scrollRect;
    Ref<GridGroup> gridLayout;
    Ref<PassIcons> icons;
    Ref<PassPrizeView> optionObj;
    Pieces<PassPrizeView> optionPool;
    // True from the start of a drag to its end; Show clears it for each opening.
    bool isDraging = false;
    FIELDS(PassRewardPanel, scrollRect, gridLayout, icons, optionObj)
};

}  // namespace store
