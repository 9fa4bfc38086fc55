/*
 * Turns a text's fields into glyph quads and answers where carets, letters and selections lie.
 * Shaped() makes glyphs, LinesFor() breaks them into lines for a width, and Lines() places these
 * in the node; drawing and the caret methods both start from there. The results stay in `work_`,
 * which is compared at each request with what it was made from. Layouts are measured at `fontSize`
 * with y downwards, and Start() brings them into the node's units with y upwards.
 */
#include "engine/text/Text.h"

#include <span>

#include "engine/base/Session.h"
#include "engine/draw/Texture.h"
#include "engine/text/Fonts.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

COMPONENT(Text)

struct Text::Work {
    // What it was made from.
    std::string text, font, language;
    bool tags;
    TextDirection direction;
    std::vector<Picture> sprites;

    ShapedText shaped;
    // A new Work begins without lines, so neither text nor font has to be part of this key.
    struct Lines {
        float size, width, spacing;
        TextLayout layout;
    };
    std::vector<Lines> lines;  // a text is mostly asked for the same few widths
    struct Fitted {
        Vec2 room;
        float from, to, spacing;
        bool operator==(const Fitted&) const = default;
    } fittedFor{};
    float fitted = 0;
};

struct Text::Drawn {
    // Points into `work_->lines`: good only until the text is shaped anew or LinesFor() adds
    // another layout.
    const TextLayout& layout;
    size_t lines;  // as many as are seen
    float scale;   // of the layout, where the text was made to fit
    Vec2 corner;   // upper left, of all the room there is
    float width;   // of that room
    float column;  // 0, 0.5 or 1: how much of a line's spare room lies before it

    // Where the line begins on its baseline.
    Vec2 Start(const TextLayout::Line& line) const { return corner + Vec2{(width - line.width * scale) * column, -line.baseline * scale}; }
};

// Defined here because `unique_ptr` needs the whole of Work to destroy it, and the header only
// declares it.
Text::Text() = default;
Text::~Text() = default;

void Text::SetText(std::string value) {
    if (value == text) return;
    text = std::move(value);
    Restyle();
}

void Text::SetFontSize(float value) {
    if (value == fontSize) return;
    fontSize = value;
    Restyle();
}

// Alignment moves lines without changing their size, so nothing has to be arranged.
void Text::SetAlign(Align value) {
    align = value;
    Redraw();
}

void Text::Restyle() {
    Redraw();
    Resize();
    node->SizeWanted();
}

void Text::Resize() {
    if (fitWidth || fitHeight) MustArrange();
}

// ---- measures ----

const ShapedText& Text::Shaped() const {
    Fonts& fonts = Session::Get<Fonts>();
    // Sprites count because their proportions set the widths of clusters. Size and spacing are
    // left out, since shapes are measured in sizes of the text.
    if (work_ && work_->text == text && work_->font == font && work_->tags == tags && work_->direction == direction &&
        work_->sprites == sprites && work_->language == fonts.Language())
        return work_->shaped;

    std::vector<float> widths;
    // A picture of 64 by 32 gives 2. A missing one, or one without height, counts as square.
    for (Picture picture : sprites) widths.push_back(picture && picture->size.y > 0 ? picture->size.x / picture->size.y : 1);
    StyledText styled = tags ? ReadMarkup(text, sprites.size()) : ReadPlain(text);
    // Filled by position, so the order of Work's members matters. The old Work goes with its lines
    // and its fitted size, and references into it end here.
    work_ = std::make_unique<Work>(Work{text, font, fonts.Language(), tags, direction, sprites, Shape(styled, font, direction, widths)});
    return work_->shaped;
}

const TextLayout& Text::LinesFor(float width) const {
    // Has to come first: it may replace `work_`, whose lines are used below.
    const ShapedText& shaped = Shaped();
    if (!wrap) width = 0;
    auto& lines = work_->lines;
    for (auto& known : lines)
        if (known.size == fontSize && known.width == width && known.spacing == lineSpacing) return known.layout;
    constexpr size_t MOST = 4;
    // The entry made first is dropped. This moves the others, so layouts handed out earlier must
    // no longer be used.
    if (lines.size() == MOST) lines.erase(lines.begin());
    return lines.emplace_back(fontSize, width, lineSpacing, ArrangeLines(shaped, fontSize, width, lineSpacing)).layout;
}

Vec2 Text::WantedSize(float width) const { return LinesFor(width).size; }

float Text::DrawnSize() const {
    if (!bestFit || minSize >= fontSize) return fontSize;
    // Called for its effect: `work_` has to match the fields before its fitted size is read.
    Shaped();
    Work::Fitted wanted{node->Size(), minSize, fontSize, lineSpacing};
    if (work_->fittedFor == wanted) return work_->fitted;

    auto fits = [&](float tried) {
        float scale = tried / fontSize;
        Vec2 room = wanted.room / scale;
        TextLayout lines = ArrangeLines(work_->shaped, fontSize, wrap ? room.x : 0, lineSpacing);
        return !lines.cutsWords && lines.size.x <= room.x + 0.01f && lines.size.y <= room.y + 0.01f;
    };
    // Whole sizes; the largest is tried first, since most texts fit.
    float fitting = fontSize;
    if (!fits(fontSize)) {
        // `low` is taken to fit and `high` not to. From 18 to 36 the first try is 18 + 9 = 27 and,
        // if that fits, the next is 18 + 13 = 31. `minSize` itself isn't tried; it is the answer
        // when no larger size fits.
        int low = 0, high = static_cast<int>(std::ceil(fontSize - minSize));
        while (high - low > 1) {
            int middle = (low + high) / 2;
            (fits(minSize + static_cast<float>(middle)) ? low : high) = middle;
        }
        fitting = minSize + static_cast<float>(low);
    }
    work_->fittedFor = wanted;
    return work_->fitted = fitting;
}

Text::Drawn Text::Lines() const {
    float scale = fontSize > 0 ? DrawnSize() / fontSize : 1;
    Rect rect = node->LocalRect();
    // Asked for in units of the unscaled layout: at a scale of 0.5 a node 200 wide holds lines of
    // 400.
    const TextLayout& layout = LinesFor(rect.w / scale);
    // Three columns by three rows: the value 5 is column 2, row 1.
    int column = static_cast<int>(align) % 3, row = static_cast<int>(align) / 3;
    if (column == 0 && work_->shaped.rightToLeft && !keepSide) column = 2;
    size_t lines = layout.lines.size();
    while (cut && lines > 1 && layout.lines[lines - 1].bottom * scale > rect.h + 0.01f) --lines;
    // Row 0 puts the text at the upper edge, row 2 at the lower one. With 40 used of 100, row 1
    // lowers it by 30. A negative rest makes a text in row 1 stick out equally above and below.
    float spare = rect.h - (lines ? layout.lines[lines - 1].bottom * scale : 0);
    return {layout, lines, scale, {rect.x, rect.y + rect.h - spare * row / 2}, rect.w, column / 2.0f};
}

// ---- letters ----

size_t Text::LetterCount() const { return Shaped().letters; }

void Text::ShowLetters(size_t letters) {
    if (letters == shown_) return;
    shown_ = letters;
    Redraw();
}

// How far from the line's left end a caret stands before that letter of a cluster, or behind its last one. Inside a ligature
// the letters share the width.
static float EdgeIn(const ShapedText& shaped, const TextLayout& layout, uint32_t index, size_t letter, float size) {
    auto& cluster = shaped.clusters[index];
    // The letter must not lie before the cluster. Letter 11 in a ligature of two that begins at 10
    // gives 0.5; anything behind the cluster gives 1.
    float share = std::min(1.0f, static_cast<float>(letter - cluster.letter) / static_cast<float>(cluster.letters));
    // Read from the right, a cluster begins at its right edge.
    if (shaped.runs[cluster.run].level & 1) share = 1 - share;
    return layout.lefts[index] + share * cluster.width * shaped.SizeOf(cluster, size);
}

Rect Text::CaretAt(size_t letter) const {
    Drawn drawn = Lines();
    const ShapedText& shaped = work_->shaped;
    float drawnSize = fontSize * drawn.scale, above = shaped.font->Above() * drawnSize, height = above + shaped.font->Below() * drawnSize;
    if (drawn.layout.lines.empty()) {
        Rect rect = node->LocalRect();
        float row = static_cast<float>(static_cast<int>(align) / 3) / 2;
        return {rect.x + rect.w * drawn.column, rect.y + (rect.h - height) * (1 - row), 0, height};
    }
    // The last line that begins at or before the letter wins, so a caret at a wrap stands on the
    // later line. A line without clusters, after a final break, takes only the caret behind the
    // whole text.
    const TextLayout::Line* line = &drawn.layout.lines.front();
    for (auto& next : drawn.layout.lines)
        if (next.from < shaped.clusters.size() ? shaped.clusters[next.from].letter <= letter : letter >= shaped.letters) line = &next;

    // Stays only if the line has no clusters. Otherwise each cluster up to the letter overwrites
    // it, and the last one decides.
    float x = shaped.rightToLeft ? line->width : 0;
    for (uint32_t i = line->from; i < line->to && shaped.clusters[i].letter <= letter; ++i)
        x = EdgeIn(shaped, drawn.layout, i, letter, fontSize);
    Vec2 start = drawn.Start(*line);
    return {start.x + x * drawn.scale, start.y + above - height, 0, height};
}

size_t Text::LetterAt(Vec2 world) const {
    Vec2 point = node->FromWorld(world);
    size_t nearest = 0;
    float least = INFINITY;
    for (size_t letter = 0, count = LetterCount(); letter <= count; ++letter) {
        Rect caret = CaretAt(letter);
        float away = std::abs(point.x - caret.x) + 1000 * std::max({0.0f, caret.y - point.y, point.y - caret.y - caret.h});
        if (away < least) least = away, nearest = letter;
    }
    return nearest;
}

std::vector<Rect> Text::PlacesOf(size_t first, size_t end) const {
    Drawn drawn = Lines();
    const ShapedText& shaped = work_->shaped;
    std::vector<Rect> places;
    for (const TextLayout::Line& line : drawn.layout.lines) {
        Vec2 start = drawn.Start(line);
        float top = start.y + (line.baseline - line.top) * drawn.scale, bottom = start.y + (line.baseline - line.bottom) * drawn.scale;
        int side = -1;  // the level of directions: what shares one lies side by side
        for (uint32_t i = line.from; i < line.to; ++i) {
            auto& cluster = shaped.clusters[i];
            size_t from = std::max(first, size_t{cluster.letter}), to = std::min(end, size_t{cluster.letter} + cluster.letters);
            if (from >= to) continue;
            auto edge = [&](size_t letter) { return start.x + EdgeIn(shaped, drawn.layout, i, letter, fontSize) * drawn.scale; };
            // In a right-to-left run the later letter has the left edge.
            auto [left, right] = std::minmax({edge(from), edge(to)});
            // Chosen clusters of the same level in a row widen one rectangle: levels 0, 0, 1, 0
            // leave three. Since `side` starts at -1 for each line, nothing is joined to the line
            // before.
            if (int before = std::exchange(side, shaped.runs[cluster.run].level); before == side) {
                left = std::min(left, places.back().x);
                right = std::max(right, places.back().Max().x);
                places.pop_back();
            }
            places.push_back(Rect::Between({left, bottom}, {right, top}));
        }
    }
    return places;
}

// ---- drawing ----

// Letters are drawn anew for the pixels that they cover, once the text has come to rest; on its way it is only scaled.
void Text::BeforeDrawing(float pixelsPerUnit) {
    const Affine& world = node->World();
    Grid grid{pixelsPerUnit * std::sqrt(std::abs(world.Determinant()))};
    if (grid.pixels <= 0) return;
    float height = world.move.y * pixelsPerUnit;
    // A height of 10.3 gives 2; 10.97 rounds to 8, which is 0 again. A turned text keeps 0.
    if (world.xy == 0 && world.yx == 0) grid.offset = static_cast<int>(std::lround((height - std::floor(height)) * 8)) % 8;
    bool rests = grid == seen_;
    seen_ = grid;
    // Drawn for 2 pixels a unit, a text now at 2.6 waits until two calls in a row see the same
    // grid; at 3 it is drawn anew at once. Before the first drawing `drawnFor_` is 0, so nothing
    // counts as close.
    bool isClose = grid.pixels > drawnFor_.pixels * 0.5f && grid.pixels < drawnFor_.pixels * 1.5f;
    if (grid == drawnFor_ || (isClose && !rests)) return;
    drawnFor_ = grid;
    Redraw();
}

bool Text::AddLines(Mesh& mesh, GlyphPage& page, float sharpness) const {
    Drawn drawn = Lines();
    mesh.texture = page.Paint();
    for (const TextLayout::Line& line : std::span(drawn.layout.lines).first(drawn.lines)) {
        // On whole pixels a baseline is sharp.
        Vec2 start = drawn.Start(line);
        float offset = static_cast<float>(drawnFor_.offset) / 8;
        // With 1 pixel a unit and an offset of 2 eighths, 10.4 becomes round(10.65) - 0.25 =
        // 10.75, which lands on a whole pixel once the node's own 0.25 is added.
        start.y = (std::round(start.y * drawnFor_.pixels + offset) - offset) / drawnFor_.pixels;
        for (uint32_t cluster = line.from; cluster < line.to; ++cluster) {
            Vec2 pen = start + Vec2{drawn.layout.lefts[cluster] * drawn.scale, 0};
            if (!AddCluster(mesh, page, cluster, pen, drawn.scale, sharpness)) return false;
        }
    }
    return true;
}

bool Text::AddCluster(Mesh& mesh, GlyphPage& page, uint32_t index, Vec2 pen, float scale, float sharpness) const {
    constexpr float LARGEST = 400;
    const ShapedText& shaped = work_->shaped;
    auto& cluster = shaped.clusters[index];
    auto& run = shaped.runs[cluster.run];
    // Hidden letters count as done, because false would mean a full page.
    if (cluster.letter >= shown_) return true;
    float units = shaped.SizeOf(cluster, fontSize) * scale;
    // Rounding to steps keeps down the number of sizes asked of the page. The glyph still gets its
    // exact size, since its quad is scaled by `units / pixels`.
    float pixels = std::clamp(std::round(units * drawnFor_.pixels * sharpness / GlyphPage::STEP) * GlyphPage::STEP, 1.0f, LARGEST);
    auto add = [&](const GlyphPage::Spot& spot, Vec2 at, float unit, Color tint) {
        const Rect& place = spot.pixels;
        if (place.w > 0)
            mesh.AddQuad({at.x + place.x * unit, at.y + place.y * unit, place.w * unit, place.h * unit}, spot.share, Packed(tint));
    };

    if (run.style.picture >= 0) {
        float middle = (shaped.font->Above() - shaped.font->Below()) / 2, height = INLINE_PICTURE_HEIGHT;
        auto& picture = Session::Get<GlyphAtlas>().PixelsOf(sprites[run.style.picture]);
        auto* spot = page.Inline(picture, static_cast<int>(std::ceil(pixels * height)));
        if (!spot) return false;
        // The rim on both sides is taken off, so that the picture itself, not its spot, gets the
        // wanted height.
        float unit = height * units / (spot->pixels.h - 2 * GlyphPage::RIM);
        // Only the alpha of the text's colour reaches a picture.
        add(*spot, pen + Vec2{INLINE_PICTURE_GAP, middle - height / 2} * units, unit, Color{}.WithAlpha(color.a));
        return true;
    }

    Color tint = run.style.color ? run.style.color->WithAlpha(run.style.color->a * color.a) : color;
    for (uint32_t i = cluster.glyph; i < cluster.glyph + cluster.glyphs; ++i) {
        auto& glyph = shaped.glyphs[i];
        auto* spot = page.Glyph(*run.file, glyph.id, pixels, run.style.italic);
        if (!spot) return false;
        add(*spot, pen + glyph.offset * units, units / pixels, tint);
        pen.x += glyph.advance * units;
    }
    return true;
}

void Text::BuildMesh(Mesh& mesh) {
    // AddLines() divides by it, so it can't stay 0 when nothing has been measured yet.
    if (drawnFor_.pixels == 0) drawnFor_.pixels = 1;
    GlyphAtlas& atlas = Session::Get<GlyphAtlas>();
    auto& runs = Shaped().runs;
    bool pictures = std::any_of(runs.begin(), runs.end(), [](auto& run) { return run.style.picture >= 0; });
    if (AddLines(mesh, atlas.Page(pictures), 1)) return;
    // A full page is followed by an empty one; a text that overfills even that is drawn less sharply.
    for (float sharpness = 1; sharpness > 0.01f; sharpness /= 2) {
        // The rounds run from 1 down to 1/64, seven in all; after the last one the mesh keeps what
        // found room.
        atlas.StartAnew(pictures);
        // A failed try leaves its quads behind, and they refer to the page as it was.
        mesh.Clear();
        if (AddLines(mesh, atlas.Page(pictures), sharpness)) return;
    }
}
