#pragma once
#include "cases/screens/chapters/LevelListView.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

// Stands above the last chapter: more cases will come; until then there may be other games.
class LevelEnd : public LevelListView {
public:
    void Woken() override;
    void Fit();  // with the card of other games, if there is one

    FIELDS(LevelEnd, moreBtn)

private:
    Ref<ButtonPro> moreBtn;
};

}  // namespace cases
