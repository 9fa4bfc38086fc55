/*
 * Plays a clip through the mixer while keeping its own account of time. State, start and the clip
 * being played are noted whether or not the mixer gives a voice, and IsPlaying and Time are worked
 * out from them alone. Short sounds from PlayOnce are kept in a separate list with their own
 * voices.
 */
#include "engine/sound/SoundSource.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/sound/Mixer.h"

COMPONENT(SoundSource)

static double Seconds() { return Session::Get<Clock>().RealTime(); }

void SoundSource::Started() {
    if (playsAtStart) Play();
}

void SoundSource::Disabled() {
    Stop();
    for (auto& over : over_) over.voice->Stop();
    over_.clear();
}

void SoundSource::Play(float from) {
    Stop();
    if (!IsWorking()) return;
    // Copies, so that changing `clip` or `loop` later doesn't alter what is said about the one now
    // playing.
    playing_ = clip;
    loops_ = loop;
    since_ = Seconds() - from;
    state_ = State::playing;
    if (clip) voice_ = Session::Get<Mixer>().Play(*clip.Info(), loop, mute ? 0 : volume, from);
}

void SoundSource::PlayOnce(SoundClip once) {
    constexpr double TOGETHER = 0.05;
    std::erase_if(over_, [](auto& over) { return over.voice->IsEnded(); });
    double now = Seconds();
    // The same clip at 10.00 and 10.03 is heard once; at 10.06 it is played again.
    bool heard = std::ranges::any_of(over_, [&](auto& over) { return over.clip == once && now - over.since < TOGETHER; });
    if (!once || heard || !IsWorking()) return;
    if (auto voice = Session::Get<Mixer>().Play(*once.Info(), false, mute ? 0 : 1)) over_.push_back({once, now, voice});
}

void SoundSource::Stop() {
    state_ = State::stopped;
    if (auto voice = std::exchange(voice_, nullptr)) voice->Stop();
}

void SoundSource::Pause() {
    if (!IsPlaying()) return;
    // Turns a start into a span, and Resume turns it back: begun at 10 and paused at 14 gives 4;
    // resumed at 20 gives a start of 16.
    since_ = Seconds() - since_;
    state_ = State::paused;
    if (voice_) voice_->SetPaused(true);
}

void SoundSource::Resume() {
    if (state_ != State::paused) return;
    since_ = Seconds() - since_;
    state_ = State::playing;
    if (voice_) voice_->SetPaused(false);
}

double SoundSource::Played() const { return state_ == State::paused ? since_ : Seconds() - since_; }

bool SoundSource::IsPlaying() const {
    return state_ == State::playing && playing_.Length() > 0 && (loops_ || Played() < playing_.Length());
}

float SoundSource::Time() const {
    if (state_ != State::paused && !IsPlaying()) return 0;
    // Seven seconds into a looped clip of 3 gives 1. The length isn't 0 here, since only a clip
    // that IsPlaying accepts can be paused.
    return static_cast<float>(std::fmod(Played(), playing_.Length()));
}

void SoundSource::SetVolume(float value) {
    volume = value;
    if (voice_) voice_->SetVolume(mute ? 0 : volume);
}

void SoundSource::SetMute(bool value) {
    mute = value;
    SetVolume(volume);
    for (auto& over : over_) over.voice->SetVolume(mute ? 0 : 1);
}
