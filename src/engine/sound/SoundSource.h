#pragma once
#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

class Voice;

// Plays one clip, such as music, and short ones over it, which neither its volume nor a change of the clip touches. What it
// says about the clip follows the session's clock, so it is the same without a sound card. Falls silent with its node.
class SoundSource : public Component {
public:
    SoundClip clip;
    bool loop = false;
    bool playsAtStart = false;
    float volume = 1;
    bool mute = false;  // also what plays over the clip

    void Play(float from = 0);  // a long clip may begin at a later second
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const;
    float Time() const;  // in seconds
    void SetVolume(float value);
    void SetMute(bool value);

    void PlayOnce(SoundClip once);  // over the clip; equal ones that begin together are one, or it would be a blast

    void Started() override;
    void Disabled() override;
    FIELDS(SoundSource, clip, loop, playsAtStart, volume, mute)

private:
    double Played() const;

    enum class State { stopped, playing, paused } state_ = State::stopped;
    SoundClip playing_;
    bool loops_ = false;
    double since_ = 0;  // playing: when the clip began; paused: how long it had played
    std::shared_ptr<Voice> voice_;
    struct Over {
        SoundClip clip;
        double since;
        std::shared_ptr<Voice> voice;
    };
    std::vector<Over> over_;
};
