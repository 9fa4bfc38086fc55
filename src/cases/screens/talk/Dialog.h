#pragma once
#include "cases/engine/records/DialogAsset.h"
#include "cases/screens/talk/SpokenLines.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// One bubble of a dialogue, with the one who speaks beside it.
class Dialog : public Component {
public:
    // `revealed` comes once, when all that is said can be read.
    void Show(const DialogModel& model, std::string_view package, Action<> revealed);
    void EffectEnd() { lines->EffectEnd(); }

    FIELDS(Dialog, body, headRect, headImg, figure, frameImg, lines)

private:
    Ref<Node> body;        // drawn for somebody at the left, mirrored for the right
    Ref<Node> headRect;    // holds the detective's head, as the player dressed it
    Ref<Skeleton> figure;  // whoever has a portrait; the detective too as long as nobody can dress him
    Ref<Image> headImg;    // any other speaker
    Ref<Node> frameImg;
    Ref<SpokenLines> lines;
};

}  // namespace cases
