#pragma once
#include "engine/draw/Graphic.h"
#include "engine/scene/LayoutGroup.h"

enum class TextDirection { automatic, leftToRight, rightToLeft };
ENUM_NAMES(TextDirection, automatic, leftToRight, rightToLeft)

// Text in any script, measured at once. Knows the tags <b>, <i>, <size=40>, <color=#RRGGBB> and the inline picture
// <sprite=0>, the picture number 0 of `sprites`. In right-to-left text a left alignment turns right unless `keepSide`.
class Text : public Graphic {
public:
    std::string text;
    std::string font = "regular";    // a name of content/fonts.xml: regular, bold, title
    float size = 36;
    Align align = Align::middleCenter;
    float lineSpacing = 1;
    bool wrap = true;                // breaks lines at the node's width
    bool bestFit = false;            // the largest size from minSize to size at which all of it fits
    float minSize = 18;
    TextDirection direction = TextDirection::automatic;
    bool keepSide = false;
    std::vector<Picture> sprites;

    void SetText(std::string value);
    void SetFontSize(float value);
    void SetAlign(Align value);

    // Of the text as it stands: on one line, or wrapped to a width.
    Vec2 WantedSize(float width) const override;
    // Clusters in reading order, each with the number of UTF-16 units it stands for: what appears letter by letter.
    size_t ClusterCount() const;
    void ShowClusters(size_t count);     // the rest keeps its place, unseen
    void ShowAll() { ShowClusters(SIZE_MAX); }

    void Unsized() override { fitWidth = fitHeight = true; }

    FIELDS(Text, text, font, size, align, lineSpacing, wrap, bestFit, minSize, direction, keepSide, sprites)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    size_t shown_ = SIZE_MAX;
};
