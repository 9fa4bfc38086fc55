/*
 * Keeps the attachments that dress a figure as a flat list of slot, key and attachment, and can
 * gather their pictures on one texture. Set replaces the entry with the same slot and key or
 * appends a new one, and both AddAll go through it, so each pair occurs once. Repacked arranges
 * the pictures in rows, copies their pixels and returns a copy of the skin that holds the new
 * sheet. SpotOf then looks in that sheet first and falls back to the picture's own page.
 */
#include "engine/skeleton/Skin.h"

#include <algorithm>
#include <map>

#include "engine/assets/Pixels.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/draw/PictureTextures.h"
#include "engine/draw/Texture.h"

// A texture with many pictures, and where they lie on it.
struct Skin::Sheet {
    std::shared_ptr<Texture> texture;
    std::map<const PictureInfo*, Rect> places;
};

// A skin has one sheet at most: the other's replaces this one's, and pictures that lie only on the
// former sheet are found on their pages again.
void Skin::AddAll(const Skin& other) {
    for (const SkinEntry& entry : other.entries_) Set(entry.slot, entry.key, entry.attachment);
    if (other.sheet_) sheet_ = other.sheet_;
}

void Skin::AddAll(const SkinData& data) {
    for (const SkinEntry& entry : data.entries) Set(entry.slot, entry.key, entry.attachment);
}

void Skin::Set(const std::string& slot, const std::string& key, Attachment attachment) {
    if (auto* old = const_cast<Attachment*>(Get(slot, key))) *old = std::move(attachment);
    else entries_.push_back({slot, key, std::move(attachment)});
}

const Attachment* Skin::Get(const std::string& slot, const std::string& key) const {
    for (const SkinEntry& entry : entries_)
        if (entry.key == key && entry.slot == slot) return &entry.attachment;
    return nullptr;
}

Attachment Skin::Redressed(const Attachment& old, Picture picture) {
    Attachment dressed = old;
    dressed.picture = picture;
    dressed.size = {};
    dressed.pivot.reset();
    return dressed;
}

// Places are found by the picture's info, not by slot or key, so a picture set after repacking
// still resolves, to its own page.
Skin::Spot Skin::SpotOf(Picture picture) const {
    if (!picture) return {};
    if (sheet_)
        if (auto found = sheet_->places.find(picture.Info()); found != sheet_->places.end()) return {sheet_->texture, found->second};
    return {Session::Get<PictureTextures>().PageOf(picture), picture->onPage};
}

// ---- one texture for all ----

namespace {

constexpr int PADDING = 2;

struct Piece {
    const PictureInfo* picture;
    int width, height;
    int x = 0, y = 0;
    bool fits = false;
};

// In rows, the highest first. Answers how high they become together; pieces that would lie beyond `largest` are left out.
int Arrange(std::vector<Piece>& pieces, int width, int largest) {
    int x = PADDING, y = PADDING, row = 0, height = 0;
    for (Piece& piece : pieces) {
        // With a width of 128, pieces of 60x50, 60x40 and 60x30 go to (2, 2), (64, 2) and, since
        // 126 + 60 + 2 is too wide, to (2, 54) in a new row; the height becomes 86.
        if (x + piece.width + PADDING > width) {
            x = PADDING;
            y += row + PADDING;
            row = 0;
        }
        // Set anew on each call, so the same pieces can be arranged again at another width. A
        // piece left out takes no room, and later ones are still tried.
        piece.fits = x + piece.width + PADDING <= width && y + piece.height + PADDING <= largest;
        if (!piece.fits) continue;
        piece.x = x;
        piece.y = y;
        x += piece.width + PADDING;
        row = std::max(row, piece.height);
        height = std::max(height, y + piece.height + PADDING);
    }
    return height;
}

bool AllFit(const std::vector<Piece>& pieces) {
    return std::all_of(pieces.begin(), pieces.end(), [](auto& piece) { return piece.fits; });
}

}  // namespace

Skin Skin::Repacked(int largest) const {
    std::vector<Piece> pieces;
    for (const SkinEntry& entry : entries_) {
        const PictureInfo* info = entry.attachment.picture.Info();
        bool known = std::any_of(pieces.begin(), pieces.end(), [&](auto& piece) { return piece.picture == info; });
        // A picture that several entries show is packed once; one without a page is not packed at
        // all.
        if (info && !info->page.empty() && !known) pieces.push_back({info, int(info->onPage.w), int(info->onPage.h)});
    }
    std::stable_sort(pieces.begin(), pieces.end(), [](auto& a, auto& b) { return a.height > b.height; });
    int width = std::min(128, largest), height = Arrange(pieces, width, width);
    // Tries squares of 128, 256, 512 and so on, the last one cut to `largest`. The texture is then
    // only as high as the rows need.
    while (!AllFit(pieces) && width < largest) {
        width = std::min(width * 2, largest);
        height = Arrange(pieces, width, width);
    }
    if (!AllFit(pieces)) Log::Warning("The skin " + name + " doesn't fit into one texture of " + std::to_string(largest));

    Pixels pixels(width, std::max(height, 1));
    auto sheet = std::make_shared<Sheet>();
    // Page by page, since each has to be read.
    std::stable_sort(pieces.begin(), pieces.end(), [](auto& a, auto& b) { return a.picture->page < b.picture->page; });
    for (const Piece& piece : pieces) {
        if (!piece.fits) continue;
        auto whole = Picture(piece.picture).Read();
        // The rim's y counts from the bottom, but rows of pixels from the top: in a picture 100
        // high with a rim of 10 below, a piece 30 high starts at row 60.
        int left = int(piece.picture->rim.x), top = whole->height - int(piece.picture->rim.y) - piece.height;
        pixels.Put(whole->Part(left, top, piece.width, piece.height), piece.x, piece.y);
        sheet->places[piece.picture] = {float(piece.x), float(piece.y), float(piece.width), float(piece.height)};
    }
    sheet->texture = std::make_shared<Texture>(std::move(pixels));

    Skin packed = *this;
    packed.sheet_ = std::move(sheet);
    return packed;
}
