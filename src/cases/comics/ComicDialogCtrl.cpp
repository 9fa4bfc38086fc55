/*
 * Sets up a balloon in one go: words, side, layout, typing and last the frame. The words are laid
 * out inside the frame as drawn, and the frame then closes round them.
 */
#include "cases/comics/ComicDialogCtrl.h"

#include "cases/comics/ComicPanel.h"
#include "cases/engine/records/LevelCommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace cases {

COMPONENT(ComicDialogCtrl)

void ComicDialogCtrl::Started() {
    constexpr Vec2 FRAME_OFF{60, 60};
    node->SetActive(true);
    tipText->SetText(I18n::GetText(textKey, LevelCommon::LANGUAGE_LEVELLIST));
    if (dir == Direction::Left || dir == Direction::Right) bgFrame->node->SetScale({dir == Direction::Left ? -1.0f : 1.0f, 1});
    tipText->node->SetSize(bgFrame->node->Size() - FRAME_OFF);
    // The words may grow along the axis that isn't fixed: a 300 by 200 frame gives them 240 by
    // 140, and if they then take 240 by 180 the frame becomes 300 by 240.
    tipText->SetLayout(fixedAxis == FixedAxis::vertical ? TextBlend::Axis::Horizontal : TextBlend::Axis::Vertical);
    if (showEffect)
        tipText->PlayEffect({this, [this] {
            if (!dialogKey.empty()) UIPanelManager::I().Notification(ComicPanel_balloonRevealed, dialogKey);
        }});
    bgFrame->node->SetSize(tipText->node->Size() + FRAME_OFF);
}

}  // namespace cases
