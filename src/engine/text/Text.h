#pragma once
#include "engine/draw/Graphic.h"
#include "engine/scene/LayoutGroup.h"

class GlyphPage;
struct ShapedText;
struct TextLayout;

enum class TextDirection { automatic, leftToRight, rightToLeft };
ENUM_NAMES(TextDirection, automatic, leftToRight, rightToLeft)

// Text in any script, measured at once. Knows the tags <b>, <i>, <size=40>, <color=#RRGGBB> and the inline picture
// <sprite=0>, the picture number 0 of `sprites`. In right-to-left text a left alignment turns right unless `keepSide`.
class Text : public Graphic {
public:
    std::string text;
    std::string font = "regular";  // a name of content/fonts.xml: regular, bold, title
    float fontSize = 36;
    Align align = Align::middleCenter;
    float lineSpacing = 1;
    bool wrap = true;      // breaks lines at the node's width
    bool cut = false;      // leaves out the last lines where the node isn't high enough
    bool bestFit = false;  // the largest from minSize to fontSize at which all of it fits
    float minSize = 18;
    bool tags = true;  // off: tags are letters like all others
    TextDirection direction = TextDirection::automatic;
    bool keepSide = false;
    std::vector<Picture> sprites;

    Text();
    ~Text() override;

    virtual void SetText(std::string value);
    void SetFontSize(float value);
    void SetAlign(Align value);
    // After changing any other field above while the game runs.
    void Restyle();

    // Of the text as it stands: on one line, or wrapped to a width.
    Vec2 WantedSize(float width) const override;

    // Letter by letter: only what begins within the first `letters` is seen, the rest keeps its place. They are counted
    // in UTF-16 units, without tags; a letter with its marks, or a ligature, appears as one.
    size_t LetterCount() const;
    void ShowLetters(size_t letters);
    void ShowAll() { ShowLetters(SIZE_MAX); }

    // The size it is drawn at: smaller than `fontSize` where it was made to fit.
    float DrawnSize() const;
    // Where a caret stands before that letter: a line without width, around the node's pivot.
    Rect CaretAt(size_t letter) const;
    // The letter before which a caret stands that was put there by a finger.
    size_t LetterAt(Vec2 world) const;
    // What lies behind the letters from the first one to the one before `end`: a rectangle a line, or more where directions mix.
    std::vector<Rect> PlacesOf(size_t first, size_t end) const;

    void Unsized() override { fitWidth = fitHeight = true; }
    void Woken() override { Resize(); }
    void BeforeDrawing(float pixelsPerUnit) override;

    FIELDS(Text, text, font, fontSize, align, lineSpacing, wrap, cut, bestFit, minSize, tags, direction, keepSide, sprites)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    void Resize();  // where the node's size follows the text

    struct Work;  // what was made of the fields, kept until they change
    const ShapedText& Shaped() const;
    const TextLayout& LinesFor(float width) const;
    struct Drawn;  // the lines at their place in the node
    Drawn Lines() const;
    // False when the page is full.
    bool AddLines(Mesh& mesh, GlyphPage& page, float sharpness) const;
    bool AddCluster(Mesh& mesh, GlyphPage& page, uint32_t index, Vec2 pen, float scale, float sharpness) const;

    // How its own units lie on the screen's pixels.
    struct Grid {
        float pixels = 0;  // in a unit; 0: not seen yet
        int offset = 0;    // of the node's height on the screen from a whole pixel, in eighths
        bool operator==(const Grid&) const = default;
    };

    mutable std::unique_ptr<Work> work_;
    size_t shown_ = SIZE_MAX;
    Grid drawnFor_, seen_;
};
