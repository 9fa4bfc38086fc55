/*
 * Picks one of four looks by mode, puts the text in it and gives long texts more time before they
 * fade.
 */
#include "framework/dialogs/TipsPanel.h"

#include "framework/panels/UIPanelManager.h"

COMPONENT(TipsPanel)

void TipsPanel::Show(const Args& args) {
    UIPanelBase::Show(args);
    std::pair<Node*, Text*> styles[] = {{bgImg_nor.Get(), guideText.Get()},
                                        {bgImg_decode.Get(), guideText_decode.Get()},
                                        {bgImg_service.Get(), guideText_service.Get()},
                                        {bgImg_bottom.Get(), bottomText.Get()}};
    constexpr float SECONDS_A_LETTER = 0.045f;
    float reading = 0;
    auto chosen = static_cast<size_t>(args.Get(1, TipsMode::normal));
    // A mode outside the table leaves looks and text as they were, and reading stays 0.
    if (chosen < std::size(styles)) {
        for (size_t i = 0; i < std::size(styles); ++i) styles[i].first->SetActive(i == chosen);
        styles[chosen].second->SetText(args.Get<std::string>(0));
        // 40 letters ask for 1.8 seconds; FadeAway still prefers a longer hideDelay.
        reading = SECONDS_A_LETTER * static_cast<float>(styles[chosen].second->LetterCount());
    }
    FadeAway(node, reading);
}
