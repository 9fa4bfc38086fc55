/*
 * Shows a short tip at a cell, kept between two anchors, which shrinks away by itself.
 */
#include "store/pass/PassCellTip.h"

#include <algorithm>

#include "store/pass/PassIcons.h"

namespace store {

namespace {
constexpr float WIDTH_MAX = 400, WIDTH_OFF = 79, POS_Y_OFF = 90, SHRINK_SECONDS = 0.1f;
}

COMPONENT(PassCellTip)

void PassCellTip::InitDisplay(const std::string& words, const Node& target, const Picture& picture) {
    // Stops a tip that is still playing and sets the scale to 0, from which the new one grows.
    Hide(true);
    PassIcons::Show(*detailImg, picture);
    text->SetText(words);
    text->node->SetWidth(std::min(text->WantedSize(WIDTH_MAX).x + 1, WIDTH_MAX));
    node->SetWidth(std::max(text->node->Width(), picture ? detailImg->node->Width() : 0) + WIDTH_OFF);

    Vec2 cell = node->Parent()->FromWorld(target.Position());
    float half = node->Width() / 2;
    // With anchors at -300 and 300 and a width of 200, a cell at 280 puts the tip at 200, and the
    // arrow moves by 80 to stay at the cell.
    float x = std::max(std::min(cell.x, rightAn->LocalPosition().x - half), leftAn->LocalPosition().x + half);
    node->SetLocalPosition({x, cell.y + POS_Y_OFF});
    arrowRect->SetAnchoredX(cell.x - x);

    Sequence appear;
    appear.Append(Tween::Scale(node, 1, 0.15f).Ease(Ease::OutSine)).AppendPause(1.5f).Append(Tween::Scale(node, 0, SHRINK_SECONDS));
    // Kept so that Hide can stop it.
    sequence = appear;
}

void PassCellTip::Hide(bool hard) {
    sequence.Kill();
    if (hard) node->SetScale(0);
    else sequence = Tween::Scale(node, 0, SHRINK_SECONDS);
}

}  // namespace store
