#pragma once
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The energy that the next case costs, flying off a button.
class ApReduceGuide : public MonoBase {
public:
    void Play(const std::string& text, Action<> completed);
    void Hide();
    FIELDS(ApReduceGuide, valueText, pathTran)

private:
    Ref<TextBlend> valueText;
    std::vector<Ref<Node>> pathTran;
    Tween tweener;
};

}  // namespace cases
