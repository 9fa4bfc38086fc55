/*
 * Opens the sound device and brings sounds to it. Play and Prepare start on the main thread; files
 * are read and decoded by a worker, and the result comes back through the main queue, where it is
 * stored or handed to the voices. The device's callback mixes those voices on SDL's own thread.
 * Short sounds are kept decoded by file, while long ones get a reader of their own for each
 * playing.
 */
#include "engine/sound/Mixer.h"

#include <SDL.h>

#include "engine/assets/Assets.h"
#include "engine/assets/Workers.h"
#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "engine/sound/SoundClip.h"

static constexpr float LONGEST_DECODED = 8;  // seconds; longer sounds are decoded while they play
static constexpr int PAIRS_AT_ONCE = 512;

Mixer::Mixer() {
    if (Session::Current().Options().silent) return;
    SDL_AudioSpec wanted{};
    wanted.freq = SAMPLE_RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = PAIRS_AT_ONCE;
    // The callback keeps this pointer, so the voices must stay in place until the device is
    // closed.
    wanted.userdata = &voices_;
    wanted.callback = [](void* voices, Uint8* bytes, int size) {
        static_cast<Voices*>(voices)->Mix(reinterpret_cast<float*>(bytes), size / static_cast<int>(2 * sizeof(float)));
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device_) {
        Log::Info(std::string("No sound: ") + SDL_GetError());
        return;
    }
    SDL_PauseAudioDevice(device_, 0);
    Session::Current().Each(Phase::Free, {this, [this] { voices_.FreeEnded(); }});
    // A count of 1 means that only this map holds the samples; a reader that still plays them
    // holds them too and so keeps them here.
    Session::Get<Assets>().freeUnused.Add(
        {this, [this] { std::erase_if(short_, [](auto& entry) { return entry.second.use_count() == 1; }); }});
}

Mixer::~Mixer() {
    if (Session::Current().Options().silent) return;
    // Closing ends the callback, and it happens before the members, and with them the voices, are
    // destroyed.
    if (device_) SDL_CloseAudioDevice(device_);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// The voice is returned before its file is read, so the caller can already stop, pause or change
// it.
std::shared_ptr<Voice> Mixer::Play(const SoundInfo& sound, bool loop, float volume, float from) {
    if (!device_ || sound.file.empty()) return nullptr;
    auto voice = std::make_shared<Voice>(loop, volume);
    if (auto decoded = short_.find(sound.file); decoded != short_.end()) voices_.Add(voice, ReadSamples(decoded->second));
    else Read(sound, voice, from);
    return voice;
}

void Mixer::Prepare(const SoundInfo& sound) {
    if (device_ && sound.length <= LONGEST_DECODED && !sound.file.empty() && !short_.contains(sound.file)) Read(sound, nullptr);
}

void Mixer::Read(const SoundInfo& sound, std::shared_ptr<Voice> voice, float from) {
    struct Result {
        std::unique_ptr<SampleReader> reader;
        std::shared_ptr<const Samples> samples;
    };
    auto& queue = Session::Get<MainQueue>();
    // The path is looked up here, before the worker starts. The mixer may be gone when the result
    // arrives, which is why `self` is checked there.
    Session::Get<Workers>().Run([&queue, sound, voice, from, self = Ref(this), path = Session::Get<Catalogue>().PathOf(sound.file)] {
        auto result = std::make_shared<Result>();
        bool good = Guarded("sound " + sound.name, [&] {
            result->reader = ReadOgg(ReadFile(path));
            if (sound.length > LONGEST_DECODED) return result->reader->GoTo(from);
            // The extra second leaves room for a file somewhat longer than the catalogue says.
            result->samples = std::make_shared<const Samples>(Decode(*result->reader, sound.length + 1));
        });
        if (!good) result->samples = std::make_shared<const Samples>();  // silent from now on
        queue.Post([self, file = sound.file, voice, result] {
            if (!self) return;
            if (result->samples) self->short_[file] = result->samples;
            if (voice) self->voices_.Add(voice, result->samples ? ReadSamples(result->samples) : std::move(result->reader));
        });
    });
}
