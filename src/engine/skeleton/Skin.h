#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/skeleton/SkeletonData.h"

class Texture;

// Which attachment each (slot, key) shows; made at run time to dress a figure. Later entries replace earlier ones.
class Skin {
public:
    std::string name;
    explicit Skin(std::string name = "") : name(std::move(name)) {}

    void AddAll(const Skin& other);
    void AddAll(const SkinData& data);
    void Set(const std::string& slot, const std::string& key, Attachment attachment);
    const Attachment* Get(const std::string& slot, const std::string& key) const;
    void Clear() { entries_.clear(); }
    const std::vector<SkinEntry>& Entries() const { return entries_; }

    // The same attachment showing another picture, in that one's own size and about its own pivot; the place on the bone
    // and the mirroring stay. An empty picture shows nothing.
    static Attachment Redressed(const Attachment& old, Picture picture);

    // The same skin with all its pictures in one texture of its own, which is as large as they need and at most `largest`
    // wide and high. What doesn't fit stays where it is.
    Skin Repacked(int largest) const;

    // Where the pixels of one of its pictures are: in that texture, or on the picture's own page.
    struct Spot {
        std::shared_ptr<Texture> texture;  // nullptr: nowhere
        Rect pixels;
    };
    Spot SpotOf(Picture picture) const;

private:
    struct Sheet;
    std::vector<SkinEntry> entries_;
    std::shared_ptr<const Sheet> sheet_;
};
