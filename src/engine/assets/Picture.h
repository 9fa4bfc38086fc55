#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/AssetKind.h"
#include "engine/base/Math.h"

struct Pixels;

// What the content builder noted about a picture. Lives as long as the session.
struct PictureInfo {
    std::string address;
    std::string page;  // the atlas page file that holds it; empty: the picture is missing or has no pixels
    Rect onPage;       // in its pixels, from its upper left corner; without the transparent rim
    Vec2 size;         // of the whole picture, in canvas units
    Vec2 rim;          // from the whole picture's lower left corner to the kept part's
    Vec4 border;       // left, bottom, right, top: what a sliced image doesn't stretch
    Vec2 pivot{0.5f, 0.5f};
};

// A picture by its address: "ui/card", "room/wall_blue", "icon:bed". A plain value; pictures are equal when they are the
// same one. Its size is known at once, its pixels are read when it is first drawn or asked for.
class Picture {
public:
    Picture() = default;
    explicit Picture(const PictureInfo* info) : info_(info) {}
    // An empty one when there is no such picture.
    static Picture Find(std::string_view address);

    explicit operator bool() const { return info_; }
    bool operator==(const Picture&) const = default;
    const PictureInfo* operator->() const { return info_; }
    const PictureInfo* Info() const { return info_; }

    // The whole picture in memory, its transparent rim included; a damaged one is all transparent. Reads its page file
    // at once, so keep what it gives for as long as you ask.
    std::shared_ptr<const Pixels> Read() const;

    std::string ToText() const { return info_ ? info_->address : ""; }
    // Where the address is unknown, that is logged once, and the picture has neither size nor pixels.
    bool FromText(std::string_view address);

private:
    const PictureInfo* info_ = nullptr;
};

// Once loaded, its pixels are there when it is first drawn.
template <>
struct AssetKind<Picture> {
    static constexpr std::string_view NAME = "picture";
    using Value = Picture;
    static std::function<Value()> Read(const Asset& asset, const std::string& path);
};
