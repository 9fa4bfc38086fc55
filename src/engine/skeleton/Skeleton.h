#pragma once
#include "engine/base/Signal.h"
#include "engine/draw/Graphic.h"
#include "engine/skeleton/SkeletonData.h"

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
    // The same attachment showing another picture: its size, scale and pivot, the old one's place on the bone.
    static Attachment Redressed(const Attachment& old, Picture picture);

private:
    std::vector<SkinEntry> entries_;
};

// A cut-out figure on the canvas. Game rules hang on its events: they arrive exactly once, off screen and under opacity
// 0 too. An animation that the data lacks counts as finished in the next frame, and is logged.
class Skeleton : public Graphic {
public:
    SkeletonAsset data;
    std::string animation;      // plays by itself from the start
    bool loop = true;
    std::string skin = "default";
    float speed = 1;
    bool frozen = false;

    struct Entry {              // what a track plays
        std::string animation;
        bool loop = false;
        float time = 0, duration = 0, mix = 0;
    };

    // Data swapped while the game runs: tracks and listeners are cleared, the mirroring stays.
    void SetData(SkeletonAsset value);
    void Reset();
    void Play(const std::string& name, bool loop, int track = 0);            // restarts when it is the same
    // After the present one; a delay counts from that one's start, 0 means when it ends.
    void Queue(const std::string& name, bool loop, float delay = 0, int track = 0);
    void Empty(float mix = 0, int track = 0);                                // back to the setup pose
    void ClearTracks();
    const Entry* Current(int track = 0) const;
    void SetTime(float time, int track = 0);
    bool Has(const std::string& name) const;
    float DurationOf(const std::string& name) const;
    std::vector<std::string> Animations() const;
    void ApplyPose();                                                        // now, not at the next frame

    void SetSkin(const std::string& name);
    void SetSkin(std::shared_ptr<const Skin> value);
    void SetAttachment(const std::string& slot, const std::string& key);     // empty: none
    void SetMirrored(bool mirrored);                                         // facing the other way
    // All pictures of the present skin in one texture of its own, at most `largest` wide and high.
    void Repack(int largest = 1024);

    // The bone's place and angle on the canvas; false when there is none.
    bool BonePlace(const std::string& bone, Vec2& position, float& angle) const;
    void SetBoneScale(const std::string& bone, Vec2 scale);

    // With the animation's name. Complete comes at the end of every pass.
    Signal<const std::string&> onStart, onComplete;
    Signal<const std::string&, const std::string&> onEvent;  // animation, event

    void Woken() override;
    void Unsized() override;

    FIELDS(Skeleton, data, animation, loop, skin, speed, frozen)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    std::shared_ptr<struct SkeletonState> state_;
};

// Keeps its node on a bone of a figure.
class BoneFollower : public Component {
public:
    Optional<Skeleton> skeleton;
    std::string bone;
    bool turns = true;
    void LateFrame() override;
    FIELDS(BoneFollower, skeleton, bone, turns)
};
