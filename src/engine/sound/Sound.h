#pragma once
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

struct SoundInfo;  // length and file of a clip

// A sound by its address, the clip's name.
class SoundClip {
public:
    SoundClip() = default;
    static SoundClip Find(std::string_view address);
    explicit operator bool() const { return info_; }
    bool operator==(const SoundClip&) const = default;
    std::string Name() const { return ToText(); }
    float Length() const;
    std::string ToText() const;
    bool FromText(std::string_view address);

private:
    friend class SoundSource;
    const SoundInfo* info_ = nullptr;
};

// Plays one clip, and short ones over it. Its state follows the session's clock: the same without a sound card.
class SoundSource : public Component {
public:
    SoundClip clip;
    bool loop = false;
    bool playsAtStart = false;
    float volume = 1;
    bool mute = false;

    void Play();
    void Stop();
    void Pause();
    void Resume();
    void PlayOnce(SoundClip once, float volume = 1);
    bool IsPlaying() const;
    float Time() const;
    void SetVolume(float value);
    void SetMute(bool value);

    void Started() override;
    void Disabled() override;
    FIELDS(SoundSource, clip, loop, playsAtStart, volume, mute)
};
