#pragma once
#include <string>

#include "cases/engine/scripts/MonoCtrlBase.h"
#include "engine/draw/Image.h"
#include "framework/base/Direction.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

enum class FixedAxis { horizontal, vertical };  // the side of a balloon that stays as it was drawn
ENUM_NAMES(FixedAxis, horizontal, vertical)

// A speech balloon of a comic. When it is first seen it takes the size of its words and types them; the triggers hear when
// it has finished.
class ComicDialogCtrl : public MonoCtrlBase {
public:
    void Started() override;

    FIELDS(ComicDialogCtrl, dialogKey, textKey, dir, fixedAxis, showEffect, bgFrame, tipText)

private:
    std::string dialogKey, textKey;
    Direction dir = Direction::None;
    FixedAxis fixedAxis = FixedAxis::horizontal;
    bool showEffect = true;
    Ref<Image> bgFrame;
    Ref<TextBlend> tipText;
};

}  // namespace cases
