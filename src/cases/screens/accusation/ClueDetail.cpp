/*
 * Fits the bubble to its text and hangs it below the given cell, with the arrow pointing at the
 * cell.
 */
#include "cases/screens/accusation/ClueDetail.h"

namespace cases {

void ClueDetail::Started() { closeBtn->onClick.Add({this, &ClueDetail::Hide}); }

void ClueDetail::Init(const std::string& text, const Node& cell) {
    constexpr float frameH_OFF = 110, POSY_OFF = -126;
    node->SetActive(true);
    detailText->SetText(text);
    // Each step uses the height set before it. A text 200 high gives a bubble 310 high, placed 155
    // + 126 = 281 below the cell.
    detailText->node->SetHeight(detailText->PreferredHeight());
    node->SetHeight(detailText->node->Height() + frameH_OFF);
    node->SetLocalPosition({0, node->Parent()->FromWorld(cell.Position()).y - node->Height() / 2 + POSY_OFF});
    arrow->SetPosition({cell.Position().x, arrow->Position().y});
}

COMPONENT(ClueDetail)

}  // namespace cases
