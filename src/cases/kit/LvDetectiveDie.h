#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

namespace cases {

class TargetCtrl;

// The ghost that rises from whom a trap has got. Its node is hidden except while it plays.
class LvDetectiveDie : public MonoBase {
public:
    Ref<Image> ghostRect;
    float dieDua = 2, moveY = 300;  // how long and how far it rises

    void Play(TargetCtrl* target, Action<> risen);
    // The movement alone: the picture appears in the middle of the body, rises and fades.
    static Sequence Rise(Image* picture, const Node& body, float height, float seconds);

    FIELDS(LvDetectiveDie, ghostRect, dieDua, moveY)

private:
    Tween dieSeq_;
};

}  // namespace cases
