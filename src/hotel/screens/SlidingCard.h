#pragma once
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"

namespace hotel {

// One of two cards that take turns in a pop-up: the first grows out of the middle, each further one pushes out the one before.
class SlidingCard : public MonoBase {
public:
    // Brings the card whose turn it is, counted from 0, from that far to the side. `grown` follows the first turn.
    template <class Card>
    static Card& Turn(Card& first, Card& second, int turn, float offset, Action<> grown = {}) {
        bool isFirst = turn % 2 == 0;
        if (turn == 0) first.Reset(true, std::move(grown)), second.Reset(false);
        else first.Play(isFirst, offset), second.Play(!isFirst, offset);
        return isFirst ? first : second;
    }

    void Started() override;
    void Reset(bool show, Action<> grown = {});
    void Play(bool show, float offset);

protected:
    Ref<ButtonPro> okBtn, closeBtn;
    FIELDS(SlidingCard, okBtn, closeBtn)

    Action<> OkClickCall, CloseClickCall;
    Tween tweener;
};

}  // namespace hotel
