#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/OrderedMap.h"
#include "engine/motion/Ease.h"

// A cut-out figure as its file content/**/*.skeleton.json tells it: bones, slots that show pictures on them, skins that
// say which picture a slot's key means, animations. See docs/skeletons.md.
struct BoneData {
    std::string name, parent;
    Vec2 at;
    float angle = 0;
    Vec2 scale{1, 1};
    FIELDS(BoneData, name, parent, at, angle, scale)
};
struct SlotData {
    std::string name, bone;
    std::string attachment;   // the key shown at first; empty: none
    Color color;
    FIELDS(SlotData, name, bone, attachment, color)
};
struct Attachment {
    Picture picture;
    Vec2 at;                  // on the bone
    float angle = 0;
    Vec2 scale{1, 1};
    Vec2 size;                // zero: the picture's own
    Vec2 pivot{0.5f, 0.5f};
    Color color;
    FIELDS(Attachment, picture, at, angle, scale, size, pivot, color)
};
struct SkinEntry {
    std::string slot, key;
    Attachment attachment;
    FIELDS(SkinEntry, slot, key, attachment)
};
struct SkinData {
    std::string name = "default";
    std::vector<SkinEntry> entries;
    FIELDS(SkinData, name, entries)
};
struct BoneTrack {
    std::string bone, property;   // "angle", "x", "y", "scaleX", "scaleY", added to the bone's own
    Curve curve;
    FIELDS(BoneTrack, bone, property, curve)
};
struct SlotKey {
    float time = 0;
    std::string attachment;
    FIELDS(SlotKey, time, attachment)
};
struct SlotTrack {
    std::string slot;
    std::vector<SlotKey> keys;
    Curve alpha;
    FIELDS(SlotTrack, slot, keys, alpha)
};
struct SkeletonEvent {
    float time = 0;
    std::string name;
    FIELDS(SkeletonEvent, time, name)
};
struct SkeletonAnimation {
    float duration = 1;
    std::vector<BoneTrack> bones;
    std::vector<SlotTrack> slots;
    std::vector<SkeletonEvent> events;
    FIELDS(SkeletonAnimation, duration, bones, slots, events)
};
struct SkeletonData {
    std::string like;              // address of the figure whose bones, slots, animations and size this one takes over
                                   // where it has none of its own: a hundred guests move alike
    float width = 0, height = 0;
    std::vector<BoneData> bones;   // parents first
    std::vector<SlotData> slots;   // in drawing order
    std::vector<SkinData> skins;
    OrderedMap<std::string, SkeletonAnimation> animations;
    FIELDS(SkeletonData, like, width, height, bones, slots, skins, animations)
};

// A skeleton's data by address, shared by all figures that show it.
class SkeletonAsset {
public:
    SkeletonAsset() = default;
    explicit SkeletonAsset(std::shared_ptr<const SkeletonData> data, std::string address = "") : data_(std::move(data)), address_(std::move(address)) {}
    explicit operator bool() const { return data_ != nullptr; }
    bool operator==(const SkeletonAsset&) const = default;
    const SkeletonData* operator->() const { return data_.get(); }
    std::string ToText() const { return address_; }
    bool FromText(std::string_view address);

private:
    std::shared_ptr<const SkeletonData> data_;
    std::string address_;
};
