#pragma once
#include "engine/motion/Tween.h"
#include "framework/base/ViewPool.h"
#include "hub/main/StarDetailOption.h"

namespace hotel {
struct StarData;
}

namespace hub {

// The bubble under the star bar: how many stars the hotel's next level still needs, and what it brings.
class StarDetail : public MonoBase {
public:
    void Woken() override { optionPool.Copies(detailOptionPrefab.Get()); }
    void Show(bool hideForce);  // closes it when it is open
    void Hide();
    bool IsShown() const { return showing; }

    FIELDS(StarDetail, allContent, optionContent, maxGuideCon, maxGuideText, detailOptionPrefab, starValue)

private:
    void ShowNextLevel(const hotel::StarData& now, const hotel::StarData& next);

    Ref<Node> allContent, optionContent, maxGuideCon, detailOptionPrefab;
    Ref<TextBlend> starValue, maxGuideText;
    ViewPool<StarDetailOption> optionPool;
    Tween tween;
    bool showing = false;
};

}  // namespace hub
