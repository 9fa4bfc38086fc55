#pragma once
#include "cases/engine/records/PckItem.h"
#include "engine/draw/Image.h"

namespace cases {

// One goal of a case that has several.
class TargetListOption : public Component {
public:
    std::string Value;  // the clue that it is
    void Init(const std::string& clue);
    void Show(bool found);
    FIELDS(TargetListOption, detailImg)

private:
    Ref<Image> detailImg;
    Ref<PckItem> curPckItem;
};

}  // namespace cases
