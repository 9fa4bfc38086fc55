#include "engine/sound/SoundSource.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/sound/Mixer.h"

COMPONENT(SoundSource)

static double Now() { return Session::Get<Clock>().RealTime(); }

void SoundSource::Started() {
    if (playsAtStart) Play();
}

void SoundSource::Disabled() { Stop(); }

void SoundSource::Begin(const SoundClip& what, bool loops, float share) {
    std::erase_if(sounding_, [](auto& sounding) { return sounding.voice->IsEnded(); });
    if (!what) return;
    if (auto voice = Session::Get<Mixer>().Play(*what.Info(), loops, mute ? 0 : volume * share)) sounding_.push_back({voice, share});
}

void SoundSource::Play() {
    Stop();
    if (!IsWorking()) return;
    playing_ = clip;
    loops_ = loop;
    since_ = Now();
    state_ = State::playing;
    Begin(clip, loop, 1);
}

void SoundSource::PlayOnce(SoundClip once, float share) {
    if (IsWorking()) Begin(once, false, share);
}

void SoundSource::Stop() {
    state_ = State::stopped;
    for (auto& sounding : sounding_) sounding.voice->Stop();
    sounding_.clear();
}

void SoundSource::Pause() {
    if (!IsPlaying()) return;
    since_ = Now() - since_;
    state_ = State::paused;
    for (auto& sounding : sounding_) sounding.voice->SetPaused(true);
}

void SoundSource::Resume() {
    if (state_ != State::paused) return;
    since_ = Now() - since_;
    state_ = State::playing;
    for (auto& sounding : sounding_) sounding.voice->SetPaused(false);
}

double SoundSource::Played() const { return state_ == State::paused ? since_ : Now() - since_; }

bool SoundSource::IsPlaying() const {
    return state_ == State::playing && playing_.Length() > 0 && (loops_ || Played() < playing_.Length());
}

float SoundSource::Time() const {
    if (state_ != State::paused && !IsPlaying()) return 0;
    return static_cast<float>(std::fmod(Played(), playing_.Length()));
}

void SoundSource::Apply() {
    for (auto& sounding : sounding_) sounding.voice->SetVolume(mute ? 0 : volume * sounding.volume);
}

void SoundSource::SetVolume(float value) {
    volume = value;
    Apply();
}

void SoundSource::SetMute(bool value) {
    mute = value;
    Apply();
}
