#pragma once
#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

class Voice;

// Plays one clip, and short ones over it. What it says about itself follows the session's clock, so it is the same
// without a sound card. Falls silent with its node.
class SoundSource : public Component {
public:
    SoundClip clip;
    bool loop = false;
    bool playsAtStart = false;
    float volume = 1;
    bool mute = false;

    void Play();  // from the beginning
    void Stop();  // also what plays over it
    void Pause();
    void Resume();
    void PlayOnce(SoundClip once, float volume = 1);  // over the clip
    bool IsPlaying() const;                           // the clip, not what plays over it
    float Time() const;                               // of the clip, in seconds
    void SetVolume(float value);
    void SetMute(bool value);

    void Started() override;
    void Disabled() override;
    FIELDS(SoundSource, clip, loop, playsAtStart, volume, mute)

private:
    struct Sounding {
        std::shared_ptr<Voice> voice;
        float volume;  // its share of the source's
    };
    void Begin(const SoundClip& what, bool loops, float share);
    void Apply();
    double Played() const;

    enum class State { stopped, playing, paused } state_ = State::stopped;
    SoundClip playing_;
    bool loops_ = false;
    double since_ = 0;  // playing: when the clip began; paused: how long it had played
    std::vector<Sounding> sounding_;
};
