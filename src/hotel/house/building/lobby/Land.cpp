/*
 * Draws the ground only while it is on screen and turns a pull rate into the arrow's height and
 * opacity.
 */
#include "hotel/house/building/lobby/Land.h"

#include "hotel/house/building/OnScreen.h"
#include "platform/language/I18n.h"

namespace hotel {

namespace {
constexpr float HEIGHT_MIN = 75, HEIGHT_MAX = 200;
constexpr Vec2 POS_OG{0, 37}, POS_UG{0, -163};
}  // namespace

COMPONENT(Land)

void Land::OnUpdate() { DrawWhileOnScreen(*node, *tAnchor, *bAnchor); }

void Land::OnRefreshText() { guideText->SetText(I18n::GetText("Fac_text_release")); }

void Land::SetFlag(bool overGround) {
    fillImg->node->SetScale(overGround ? 1 : -1);
    fillImg->node->SetAnchoredPosition(overGround ? POS_OG : POS_UG);
}

void Land::SetProcess(float rate) {
    ShowProcess(rate > 0);
    // Opacity is full at half the rate: 0.25 gives alpha 0.5 and height 106.25. Zero or less hides
    // the arrow.
    fillImg->SetColor(Color().WithAlpha(std::clamp(2 * rate, 0.0f, 1.0f)));
    fillImg->node->SetHeight(Lerp(HEIGHT_MIN, HEIGHT_MAX, std::clamp(rate, 0.0f, 1.0f)));
}

}  // namespace hotel
