#pragma once
#include "cases/screens/chapters/LevelOption.h"

namespace cases {

// A case of a chapter: a photograph, pinned up a little askew. What it shows is a secret until the case is open.
class LevelSimpleOption : public LevelOption {
public:
    void RefreshData() override;
    void Select(bool selected) override;
    void SetRotate(float angle) { rootRect->SetAngle(angle); }
    void Show(float screenHeight, float delay);  // comes up from below the screen

    FIELDS(LevelSimpleOption, selectMask, norMask, rootRect, unlockMark, lvIndexText, waitLabelText)

private:
    Ref<Node> selectMask, norMask, rootRect, unlockMark;
    Ref<TextBlend> lvIndexText, waitLabelText;
    Tween tweener;
};

}  // namespace cases
