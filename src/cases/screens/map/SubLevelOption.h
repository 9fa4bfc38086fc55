#pragma once
#include "engine/draw/Image.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// One room on the map.
class SubLevelOption : public Component {
public:
    Action<> ClickCall;
    void Init(const std::string& name, const Picture& picture, bool locked);
    FIELDS(SubLevelOption, thisBtn, detailImg, nameText, lockCon)

private:
    Ref<ButtonPro> thisBtn;
    Ref<Image> detailImg;
    Ref<TextBlend> nameText;
    Ref<Node> lockCon;
};

}  // namespace cases
