#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "engine/touch/ScrollView.h"
#include "framework/panels/MonoBase.h"

namespace store {

// The bags at the top of the store, one at a time: moves on by itself, follows a swipe, and has a dot for each.
class StoreHotLists : public MonoBase, public DragHandler {
public:
    Node* Holder() const { return topScrollRect->content.Get(); }
    void RepairLayout();  // after bags came or went: back to the first, or hidden without any
    int Index() const { return curIndex; }

    void Woken() override { topScrollRect->eventHelper = this; }
    void OnUpdate() override;
    void OnBeginDrag(const TouchEvent& touch) override;
    void OnDrag(const TouchEvent& touch) override;
    void OnEndDrag(const TouchEvent& touch) override;

private:
    int Count() const { return static_cast<int>(Holder()->ChildCount()); }
    float PositionOf(int index) const { return Count() > 1 ? static_cast<float>(index) / (Count() - 1) : 0; }
    int SnapTarget() const;
    void ScrollRectFocus(int index, bool force);
    void Arrived();

    Ref<ScrollView> topScrollRect;
    Ref<Image> dot;  // the first, and the model of the others

    std::vector<Ref<Image>> botBtns;
    int curIndex = 0;
    bool action = false;  // on its way to a bag
    float timmer = 0, beginValue = 0;
    Tween tween;
    Ref<ScrollView> list;  // around it, while a finger that came down here scrolls that
    FIELDS(StoreHotLists, topScrollRect, dot)
};

}  // namespace store
