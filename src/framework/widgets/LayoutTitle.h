#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/ListPiece.h"
#include "framework/widgets/TextBlend.h"

// The title of a section in a long list. Of type 0 it is a headline, otherwise a thin bar.
class LayoutTitle : public ListPiece {
public:
    void InitText(const std::string& key);
    void InitDisplay(const std::string& key, Color background = {}, int type = 1);
    void SetTextColor(int type);
    void OnRefreshText() override;

private:
    Ref<TextBlend> titleText;
    Ref<Image> bgImg;
    std::vector<Picture> sprites;  // by type
    std::string curKey;
    FIELDS(LayoutTitle, titleText, bgImg, sprites)
};
