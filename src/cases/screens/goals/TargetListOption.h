#pragma once
#include "cases/engine/records/PckItem.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

namespace cases {

// One goal of a case that has several.
class TargetListOption : public MonoBase {
public:
    std::string Value;                     // the clue that it is
    void Init(const Args& args) override;  // [clue]
    void Show(bool found);
    FIELDS(TargetListOption, detailImg)

private:
    Ref<Image> detailImg;
    Ref<PckItem> curPckItem;
};

}  // namespace cases
