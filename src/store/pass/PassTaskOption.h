#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "store/pass/PassBar.h"

namespace store {

// A task of the pass, or the stage at which it stands.
class PassTaskOption : public MonoBase {
public:
    struct Progress {
        std::string des;
        int current, target, points;
        bool done;
    };
    void InitDisplay(const Progress& task, Action<> go);
    void Started() override {
        getBtn->onClick.Add({this, [this] { clickCall(); }});
    }

private:
    Ref<Image> bgImg;
    std::vector<Picture> bgSps;  // under way, reached
    Ref<TextBlend> guideText, valueText;
    Ref<PassBar> bar;
    Ref<ButtonPro> getBtn;
    Ref<Node> gotMark;
    Action<> clickCall;
    FIELDS(PassTaskOption, bgImg, bgSps, guideText, valueText, bar, getBtn, gotMark)
};

}  // namespace store
