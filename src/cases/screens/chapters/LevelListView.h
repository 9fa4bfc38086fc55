#pragma once
#include "framework/panels/MonoBase.h"

namespace cases {

// Anything that scrolls by in a list of cases. It isn't drawn while it lies outside the screen, but keeps its place.
class LevelListView : public MonoBase {
public:
    void OnUpdate() override;

    FIELDS(LevelListView, canvasGroup, tAnchor, bAnchor)

protected:
    Ref<Node> canvasGroup, tAnchor, bAnchor;
};

}  // namespace cases
