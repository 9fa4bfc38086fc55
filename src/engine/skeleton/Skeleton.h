#pragma once
#include "engine/base/Signal.h"
#include "engine/draw/Graphic.h"
#include "engine/motion/Animations.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/skeleton/Skin.h"

// A cut-out figure on the canvas. Its origin, where it stands, is the node's pivot. Game rules hang on its events: they
// arrive exactly once, off screen and under opacity 0 too. An animation that the data lacks counts as finished in the
// next frame, and is logged. It rests while its node is inactive, and goes on from there.
//
// What it shows is always up to date: nothing has to be applied after a call.
class Skeleton : public Graphic, public Animated {
public:
    SkeletonAsset data;
    std::string animation;  // plays by itself from the start
    bool loop = true;
    std::string skin = "default";
    float speed = 1;
    bool frozen = false;

    struct Entry {  // what a track plays
        std::string animation;
        bool loop = false;
        float time = 0, duration = 0;  // within the pass
    };

    // Data swapped while the game runs: as new, except that the mirroring stays.
    void SetData(SkeletonAsset value);
    // As new: tracks, listeners and all that was set on slots and bones are cleared.
    void Reset();
    void Play(const std::string& name, bool loop, int track = 0);  // restarts when it is the same
    // After the present one; a delay counts from that one's start, 0 means when it ends (its pass, for an endless one).
    void Queue(const std::string& name, bool loop, float delay = 0, int track = 0);
    void Empty(float mix = 0, int track = 0);   // back to the setup pose
    void ClearTracks();                         // at once, all of them
    const Entry* Current(int track = 0) const;  // nullptr: nothing was played
    void SetTime(float time, int track = 0);
    bool Has(const std::string& name) const { return data && data->FindAnimation(name); }
    float DurationOf(const std::string& name) const;
    std::vector<std::string> Animations() const { return data ? data->AnimationNames() : std::vector<std::string>(); }

    void SetSkin(const std::string& name);            // one of the file's
    void SetSkin(Skin value);                         // over that one, which shows what this lacks
    const Skin& OwnSkin() const { return ownSkin_; }  // what that gave it, for its twin to wear
    // Whatever the animations say, until Reset. An empty key: none.
    void SetAttachment(const std::string& slot, const std::string& key);
    void SetMirrored(bool mirrored);  // facing the other way
    bool IsMirrored() const { return mirrored_; }
    // All pictures of the present skin in one texture of its own, at most `largest` wide and high.
    void Repack(int largest = 1024);

    // The bone's place and angle on the canvas; false when there is none.
    bool BonePlace(const std::string& bone, Vec2& position, float& angle) const;
    void SetBoneScale(const std::string& bone, Vec2 scale);

    // With the animation's name. Complete comes at the end of every pass.
    Signal<const std::string&> onStart, onComplete;
    Signal<const std::string&, const std::string&> onEvent;  // animation, event

    Skeleton();
    ~Skeleton() override;
    void Woken() override;
    void Enabled() override { Begin(Turn::skeletons); }
    void Disabled() override { Rest(Turn::skeletons); }
    void Unsized() override;
    void Animate(float seconds) override;
    Vec2 WantedSize(float width) const override;

    FIELDS(Skeleton, data, animation, loop, skin, speed, frozen)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    struct Playing;
    struct Track;
    struct Pose;
    Track& TrackAt(int index);
    void SetUp();
    void Start(Track& track, const std::string& name, bool loop, float time, float mix);
    void StartNext(Track& track, float time);
    void Advance(Track& track, float seconds);
    bool TellEvents(Track& track, float until);
    void Changed();
    const Pose& CurrentPose() const;
    void Apply(const Playing& playing, Pose& pose) const;
    const Attachment* Find(const std::string& slot, const std::string& key) const;
    const Attachment* Shown(size_t slot, const std::string& key);

    std::vector<std::unique_ptr<Track>> tracks_;
    Skin ownSkin_;
    int repackTo_ = 0;                                             // done when it is first drawn
    mutable std::vector<std::optional<std::string>> attachments_;  // by slot, where SetAttachment chose one
    mutable std::vector<Vec2> boneScales_;
    std::vector<std::pair<const std::string*, const Attachment*>> found_;  // by slot: the last key, and what it meant
    bool mirrored_ = false;
    mutable std::unique_ptr<Pose> pose_;
    mutable bool posed_ = false;
};
