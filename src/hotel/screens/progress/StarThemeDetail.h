#pragma once
#include "hotel/screens/progress/StarRow.h"

namespace hotel {

// A star level that opens a whole hotel.
class StarThemeDetail : public StarRow {
public:
    using StarRow::Init;
    void Init(int level, StarRewardType reward) override;

private:
    Ref<TextBlend> starLvText;
    FIELDS(StarThemeDetail, starLvText)
};

}  // namespace hotel
