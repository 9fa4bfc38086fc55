#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// One room on the map.
class SubLevelOption : public MonoBase {
public:
    Action<> ClickCall;
    void Init(const Args& args) override;  // [name, picture, whether it is locked]
    FIELDS(SubLevelOption, thisBtn, detailImg, nameText, lockCon)

private:
    Ref<ButtonPro> thisBtn;
    Ref<Image> detailImg;
    Ref<TextBlend> nameText;
    Ref<Node> lockCon;
};

}  // namespace cases
