#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

// One entry on a page of a guest's details: its first words, or question marks until it is found.
class IlluDiaryOption : public MonoBase {
public:
    void Started() override;
    void InitDisplay(const std::string& key, bool collected, Action<std::string> chosen);

private:
    void ShowFirstWords();

    Ref<TextBlend> titleText;
    Ref<Image> logoImg, bgColImg;
    Ref<ButtonPro> button;
    Ref<Node> markObj;
    Color col_Nor, col_Got, col_logo_Nor, col_logo_Got;
    std::string titltKey;
    Action<std::string> btnClickCall;
    FIELDS(IlluDiaryOption, titleText, logoImg, bgColImg, button, markObj, col_Nor, col_Got, col_logo_Nor, col_logo_Got)
};

}  // namespace hotel
