#pragma once
#include "cases/engine/records/DialogAsset.h"
#include "cases/screens/talk/SpokenLines.h"
#include "engine/draw/Image.h"

namespace cases {

// One bubble of a dialogue, with the one who speaks beside it.
class Dialog : public Component {
public:
    // `revealed` comes once, when all that is said can be read.
    void Show(const DialogModel& model, std::string_view package, Action<> revealed);
    void EffectEnd() { lines->EffectEnd(); }

    FIELDS(Dialog, body, headRect, headImg, face, frameImg, lines)

private:
    Ref<Node> body;      // drawn for somebody at the left, mirrored for the right
    Ref<Node> headRect;  // holds the detective's head, as the player dressed it
    Ref<Image> headImg;  // everybody else; the detective too as long as nobody can dress him
    Ref<Image> face;     // over the busts, which have none
    Ref<Node> frameImg;
    Ref<SpokenLines> lines;
};

}  // namespace cases
