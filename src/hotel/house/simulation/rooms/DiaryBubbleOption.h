#pragma once
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

class Button;

namespace hotel {

// A page of a guest's diary that floats in a room. It only floats, spins and reports a tap.
class DiaryBubbleOption : public MonoBase {
public:
    int Index = 0;  // its seat in the room

    using MonoBase::Init;
    void Init(int index, Action<DiaryBubbleOption*> clicked);
    void Started() override;
    void Show();

private:
    Ref<Node> cellRect, holoRect;
    Ref<Button> thisBtn;
    FIELDS(DiaryBubbleOption, cellRect, holoRect, thisBtn)

    Action<DiaryBubbleOption*> ClickCall;
    Tween tweener, holoTweener;
};

}  // namespace hotel
