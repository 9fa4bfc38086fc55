/*
 * Plays music and short sounds over three channels on one node, and the sounds of a case over
 * sources that are added to a second node as needed. Init comes first: it makes nodes and channels
 * and starts to load the common clips. Until these are there, PlayBGM just notes the name and
 * PlayOnce does nothing. The state is one Audio object in the session. Two tweens may move the
 * music's volume at the same time, one for the change of tunes, one for lowering it under other
 * sounds.
 */
#include "framework/player/AudioManager.h"

#include <deque>
#include <map>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"
#include "engine/sound/SoundSource.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/base/FestivalManager.h"
#include "framework/player/UserManager.h"

namespace {

constexpr float FADE_SECONDS = 1, COIN_SECONDS = 1;
// In seconds. A longer tune goes on where it was left, a shorter one starts from the beginning.
constexpr float LONGEST_FOR_A_MOMENT = 120;

struct Audio : Object {
    Ref<Node> commonNode, decodeNode;
    // The index is the AudioType; the first channel also carries the music.
    Ref<SoundSource> channels[3];
    // A source is either here with its clip or in idle, never in both.
    std::vector<std::pair<SoundClip, Ref<SoundSource>>> paired;  // the sounds of a case
    std::deque<Ref<SoundSource>> idle;
    std::vector<SoundClip> commonClips;   // all music is among them
    bool ready = false;                   // the common clips are there
    // curBgm is the tune last accepted, which may still be waiting for the one before it to fade
    // out.
    std::string curBgm, startBGM;         // startBGM: asked for before that
    std::map<std::string, float> leftAt;  // the second of each tune
    float faded = 0;                      // the volume of the music between two tunes
    float share = 1;                      // what is left of that under something that matters more
    bool lowered = false;
    Tween bgmTweener, shareTweener, fanfare, collectCoinTween;
    int soundsBegun = 0;
    std::map<std::string, double> begunAt;  // by name, when each last did
    bool mute = false, decodeMute = false;

    SoundSource* Find(SoundClip clip) {
        for (auto& [known, source] : paired)
            if (known == clip) return source.Get();
        return nullptr;
    }
    void Begins(SoundClip clip) {
        ++soundsBegun;
        begunAt[clip.Name()] = Session::Get<Clock>().RealTime();
    }
    bool IsCommon(const std::string& name) const {
        SoundClip clip = SoundClip::Find(name);
        return clip && std::find(commonClips.begin(), commonClips.end(), clip) != commonClips.end();
    }
    SoundSource& Master() { return *channels[0]; }
    // Moves one of the two factors and sets the volume to their product, so that a fade and a
    // lowering can overlap: faded 0.5 with share 0.2 gives 0.1.
    Tween Slide(float Audio::* part, float to, float seconds) {
        return Tween::Value(this->*part, to, seconds, {Master().node, [this, part](float value) {
            this->*part = value;
            Master().SetVolume(faded * share);
        }}).Ease(Ease::Linear);
    }
    Tween Fade(float to) { return Slide(&Audio::faded, to, FADE_SECONDS); }
    void Share() {
        constexpr float UNDER = 0.2f, DOWN = 0.2f, UP = 1.5f;
        // Two reasons can hold the music down, and it rises only when both are gone. Hence the
        // callers change their own reason and leave the decision to this method.
        bool under = lowered || fanfare.IsRunning();
        shareTweener.Kill();
        shareTweener = Slide(&Audio::share, under ? UNDER : 1, under ? DOWN : UP);
    }
    void Begin(const std::string& name) {
        SoundSource& music = Master();
        // Has to be noted before the clip is replaced, as it belongs to the old tune.
        leftAt[music.clip.Name()] = music.Time();
        music.clip = SoundClip::Find(name);
        music.loop = true;
        // A tune of 180 seconds that was left at 75 goes on at 75; one of 60 seconds starts at 0,
        // as does a long one that is heard for the first time.
        music.Play(music.clip.Length() > LONGEST_FOR_A_MOMENT ? leftAt[name] : 0);
        bgmTweener = Fade(AudioCommon::BGM_MAX_VOLUME);
    }
};
Audio& TheAudio() { return Session::Get<Audio>(); }

}  // namespace

void AudioManager::Init() {
    Audio& audio = TheAudio();
    Node& root = Session::Get<Scene>().Root();
    audio.decodeNode = root.AddChild("Audio_Decode");
    audio.commonNode = root.AddChild("Audio_Master");
    for (auto& channel : audio.channels) channel = audio.commonNode->Add<SoundSource>();
    // Follows the making of the channels, because Mute passes over those that don't exist yet.
    Mute(!UserManager::UserData().music);
    // They come with what the first screen loads.
    AddressablesUtils::LoadAssetsAsync<SoundClip>(ResourcesType::common, AudioCommon::ADDRESS_COMMON_AUDIO, {&audio, [&audio](auto& clips) {
        audio.commonClips = clips;
        audio.ready = true;
        PlayBGM(audio.startBGM);
    }});
    // While the clips are loading, this choice merely lands in startBGM, and the callback above
    // plays it.
    switch (FestivalManager::Current()) {
        case EFestival::Halloween: PlayBGM(AudioCommon::Case_master_halloween); break;
        case EFestival::Xmas: PlayBGM(AudioCommon::Case_BGM_Xmas); break;
        default: PlayBGM(AudioCommon::Case_master_hotel_Normal);
    }
}

// ---- music ----

void AudioManager::PlayBGM(const std::string& name) {
    Audio& audio = TheAudio();
    // Each request before the clips arrive replaces the one before, so the latest is played.
    if (!audio.ready) audio.startBGM = name;
    // A name that isn't among the common clips leaves the current tune playing.
    if (!audio.ready || name == audio.curBgm || !audio.IsCommon(name)) return;
    audio.bgmTweener.Kill();
    if (audio.curBgm.empty()) {
        // Nothing has to fade out before the first tune, so it begins at once, from silence.
        audio.Master().SetVolume(0);
        audio.Begin(name);
    } else {
        audio.bgmTweener = audio.Fade(0).OnComplete({&audio, [&audio, name] { audio.Begin(name); }});
    }
    // Set while the old tune may still be fading, so that asking again for the same name doesn't
    // restart the fade.
    audio.curBgm = name;
}

std::string AudioManager::GetCurBGM() { return TheAudio().curBgm; }

void AudioManager::LowerMusic(bool lowered) {
    Audio& audio = TheAudio();
    audio.lowered = lowered;
    // Before Init there is no channel to slide; the wish is kept in lowered for the next Share.
    if (audio.channels[0]) audio.Share();
}

// ---- short sounds ----

void AudioManager::PlayOnce(SoundClip clip, AudioType type) {
    auto index = static_cast<size_t>(type);
    Audio& audio = TheAudio();
    if (!clip || index >= 3 || !audio.ready) return;
    audio.Begins(clip);
    audio.channels[index]->PlayOnce(clip);
}

void AudioManager::PlayFanfare(const std::string& name) {
    Audio& audio = TheAudio();
    SoundClip clip = SoundClip::Find(name);
    if (!clip || !audio.ready) return;
    PlayOnce(clip, AudioType::decode);
    audio.fanfare.Kill();
    // Runs as long as the clip does, and Share takes the music down meanwhile. With a clip of 3
    // seconds the music falls to a fifth within 0.2 seconds, starts to rise at 3 and is back at
    // 4.5, unless LowerMusic still holds it down.
    audio.fanfare = Tween::Delay(&audio, clip.Length()).OnComplete({&audio, [&audio] { audio.Share(); }});
    audio.Share();
}

int AudioManager::SoundsBegun() { return TheAudio().soundsBegun; }

void AudioManager::PlayCollectCoin() {
    Audio& audio = TheAudio();
    // Coins that arrive within a second of the last sound add none of their own.
    if (audio.collectCoinTween.IsRunning()) return;
    audio.collectCoinTween = Tween::Delay(&audio, COIN_SECONDS);
    PlayOnce(AudioCommon::hse_collectCoin);
}

// ---- mute ----

void AudioManager::Mute(bool mute) {
    Audio& audio = TheAudio();
    audio.mute = mute;
    for (auto& channel : audio.channels)
        if (channel) channel->SetMute(mute);
    // A case's sound is heard only if neither flag is set, so lifting one mute must still respect
    // the other.
    for (auto& [clip, source] : audio.paired)
        if (source) source->SetMute(mute || audio.decodeMute);
}

bool AudioManager::IsMute() { return TheAudio().mute; }
// Sets the flag alone. Sources that exist already follow at the next PlaySound, Mute or
// MuteAllSound.
void AudioManager::DecodeMute(bool mute) { TheAudio().decodeMute = mute; }

void AudioManager::MuteAllSound(bool mute) {
    // Reaches the sounds of a case; the three common channels, and with them the music, stay as
    // they are.
    DecodeMute(mute);
    for (auto& [clip, source] : TheAudio().paired)
        if (source) source->SetMute(mute || IsMute());
}

// ---- the sounds of a case ----

void AudioManager::PlaySound(SoundClip clip, bool loop, float volume) {
    Audio& audio = TheAudio();
    if (!clip || !audio.decodeNode) return;
    audio.Begins(clip);
    // A clip has one source at most, so playing it again reuses that one with the new loop and
    // volume.
    SoundSource* source = audio.Find(clip);
    if (!source) {
        if (audio.idle.empty()) {
            source = audio.decodeNode->Add<SoundSource>();
        } else {
            source = audio.idle.front().Get();
            audio.idle.pop_front();
        }
        audio.paired.emplace_back(clip, source);
    }
    source->clip = clip;
    source->loop = loop;
    // An idle source still has the settings of its former clip, so all of them are set anew.
    source->SetMute(audio.mute || audio.decodeMute);
    source->SetVolume(volume);
    source->Play();
}

void AudioManager::StopSound(SoundClip clip) {
    if (auto* source = TheAudio().Find(clip)) source->Stop();
}
void AudioManager::PauseSound(SoundClip clip) {
    if (auto* source = TheAudio().Find(clip)) source->Pause();
}
void AudioManager::ResumeSound(SoundClip clip) {
    if (auto* source = TheAudio().Find(clip)) source->Resume();
}

void AudioManager::KillSound(SoundClip clip) {
    Audio& audio = TheAudio();
    SoundSource* source = audio.Find(clip);
    if (!source) return;
    source->Stop();
    // Unpaired before it goes to idle: otherwise a later StopSound for this clip could stop
    // another that has taken over the source.
    std::erase_if(audio.paired, [&](auto& pair) { return pair.first == clip; });
    audio.idle.push_back(source);
}

void AudioManager::ReleaseAllSound() {
    Audio& audio = TheAudio();
    // Destroys the sources in use and the idle ones. Their node stays, so PlaySound can add new
    // ones afterwards.
    for (auto& [clip, source] : audio.paired)
        if (source) source->Destroy();
    for (auto& source : audio.idle)
        if (source) source->Destroy();
    audio.paired.clear();
    audio.idle.clear();
}

void AudioManager::Vibrate() {
    if (UserManager::UserData().vibrate) Log::Info("The phone vibrates");
}

PLAY_COMMAND("expect music", "NAME", [](const PlayWords& words) {
    // The new tune passes as soon as PlayBGM has accepted it, even while the old one fades out.
    std::string heard = AudioManager::IsMute() ? "silence" : AudioManager::GetCurBGM();
    if (words.at(0) != heard) throw PlayFailure(words[0], heard);
})

// Of the last second, so that it may follow a touch that takes a moment.
PLAY_COMMAND("expect sound", "NAME", [](const PlayWords& words) {
    std::string heard;
    for (auto& [name, at] : TheAudio().begunAt) {
        // Sounds begun 0.8 seconds ago count, those from 1.2 seconds ago don't, and while muted
        // none do.
        if (AudioManager::IsMute() || Session::Get<Clock>().RealTime() - at > 1) continue;
        if (name == words.at(0)) return;
        heard += name + " ";
    }
    throw PlayFailure("to hear " + words.at(0), heard.empty() ? "silence" : heard);
})
