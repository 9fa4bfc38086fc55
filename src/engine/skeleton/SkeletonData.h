#pragma once
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/assets/AssetKind.h"
#include "engine/assets/Picture.h"
#include "engine/base/OrderedMap.h"
#include "engine/motion/Ease.h"

// A cut-out figure as its file content/**/*.skeleton.json tells it: bones, slots that show pictures on them, skins that
// say which picture a slot's key means, animations. See docs/skeletons.md.
struct BoneData {
    std::string name, parent;
    Vec2 at;  // from the parent's end of it, turned and scaled with that
    float angle = 0;
    Vec2 scale{1, 1};
    FIELDS(BoneData, name, parent, at, angle, scale)
};
struct SlotData {
    std::string name, bone;  // empty: the bone of the same name
    std::string attachment;  // the key shown at first; empty: none
    Color color;
    FIELDS(SlotData, name, bone, attachment, color)
};
struct Attachment {
    Picture picture;  // none: nothing is shown
    Vec2 at;          // on the bone
    float angle = 0;
    Vec2 scale{1, 1};
    Vec2 size;                  // zero: the picture's own
    std::optional<Vec2> pivot;  // the point of the picture that lies there, in shares of it; none: the picture's own
    Color color;
    FIELDS(Attachment, picture, at, angle, scale, size, pivot, color)
};
struct SkinEntry {
    std::string slot, key;  // an empty key is the slot's name
    Attachment attachment;
    FIELDS(SkinEntry, slot, key, attachment)
};
struct SkinData {
    std::string name = "default";
    std::vector<SkinEntry> entries;
    FIELDS(SkinData, name, entries)
};

// What an animation changes on a bone. All of it is added to the bone's own.
enum class BoneProperty { angle, x, y, scaleX, scaleY };
ENUM_NAMES(BoneProperty, angle, x, y, scaleX, scaleY)
// In short: "head.angle 0:0 0.5:12 1:0".
struct BoneTrack {
    std::string bone;
    BoneProperty property = BoneProperty::angle;
    Curve curve;
    bool FromShort(std::string_view text);
    FIELDS(BoneTrack, bone, property, curve)
};
struct SlotKey {
    float time = 0;
    std::string attachment;
    FIELDS(SlotKey, time, attachment)
};
// In short: "face 0:open 2:shut 2.1:open".
struct SlotTrack {
    std::string slot;
    std::vector<SlotKey> keys;
    Curve alpha;
    bool FromShort(std::string_view text);
    FIELDS(SlotTrack, slot, keys, alpha)
};
// In short: "0.5:step".
struct SkeletonEvent {
    float time = 0;
    std::string name;
    bool FromShort(std::string_view text);
    FIELDS(SkeletonEvent, time, name)
};
struct SkeletonAnimation {
    std::string like;    // an animation of the same figure whose tracks come first
    float duration = 0;  // 0: until the last key
    std::vector<BoneTrack> bones;
    std::vector<SlotTrack> slots;
    std::vector<SkeletonEvent> events;
    FIELDS(SkeletonAnimation, like, duration, bones, slots, events)
};
struct SkeletonData {
    std::string like;  // address of the figure whose bones, slots, animations and size this one takes over
                       // where it has none of its own of that name: a hundred guests move alike
    float width = 0, height = 0;
    float mix = -1;               // seconds in which one animation flows into the next; negative: not said
    std::vector<BoneData> bones;  // parents first
    std::vector<SlotData> slots;  // in drawing order
    std::vector<SkinData> skins;
    OrderedMap<std::string, SkeletonAnimation> animations;
    FIELDS(SkeletonData, like, width, height, mix, bones, slots, skins, animations)

    const SkeletonAnimation* FindAnimation(const std::string& name) const;
    std::vector<std::string> AnimationNames() const;  // in the order of the file
    const SkinData* FindSkin(const std::string& name) const;
    int FindBone(const std::string& name) const;  // -1: none
    int FindSlot(const std::string& name) const;

    // Once all members are there: takes over what it lacks from the one that `like` names, and logs what doesn't fit.
    void Finish(const std::string& address, std::shared_ptr<const SkeletonData> model);

    std::vector<int> parents;    // of each bone; -1: none
    std::vector<int> slotBones;  // of each slot

private:
    std::shared_ptr<const SkeletonData> model_;
    std::unordered_map<std::string, int> boneIndex_, slotIndex_;
};

// A skeleton's data by address, shared by all figures that show it.
class SkeletonAsset {
public:
    SkeletonAsset() = default;
    explicit SkeletonAsset(std::shared_ptr<const SkeletonData> data, std::string address = "")
        : data_(std::move(data)), address_(std::move(address)) {}
    // An empty one when there is no such skeleton.
    static SkeletonAsset Find(const std::string& address);

    explicit operator bool() const { return data_ != nullptr; }
    bool operator==(const SkeletonAsset& other) const { return data_ == other.data_; }
    const SkeletonData* operator->() const { return data_.get(); }
    const SkeletonData* Get() const { return data_.get(); }
    const std::string& Address() const { return address_; }

    std::string ToText() const { return address_; }
    // Where the address is unknown, that is logged, and the figure shows nothing.
    bool FromText(std::string_view address);

private:
    std::shared_ptr<const SkeletonData> data_;
    std::string address_;
};

// The skeletons of this run. Each is read once.
class Skeletons : public Object {
public:
    // nullptr when there is none, or none that can be read: that is logged once.
    std::shared_ptr<const SkeletonData> Find(const std::string& address);
    // Gives one by hand, as tests do. Raises JsonError.
    void Add(const std::string& address, std::string_view json);

private:
    OrderedMap<std::string, std::shared_ptr<const SkeletonData>> read_;
};

template <>
struct AssetKind<SkeletonAsset> {
    static constexpr std::string_view NAME = "skeleton";
    using Value = SkeletonAsset;
    static std::function<Value()> Read(const Asset& asset, const std::string& path);
};
