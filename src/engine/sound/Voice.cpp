/*
 * Mixes the playing voices into the device's buffer without locks. Add pushes a voice onto an
 * atomic list; Mix takes that list over into its own, sums the voices and marks the finished ones,
 * and FreeEnded lets go of those.
 */
#include "engine/sound/Voice.h"

#include <algorithm>

bool Voice::MixInto(float* pairs, int count) {
    bool stopped = stopped_, paused = paused_;
    // The gain glides from the last buffer's to the new one, which avoids clicks. A stopped or
    // paused voice thus sounds for one more buffer, fading to 0; after that a paused one isn't
    // read, so it keeps its place.
    float from = gain_, to = stopped || paused ? 0 : volume_.load();
    if (from == 0 && stopped) return false;
    if (from == 0 && paused) return true;
    gain_ = to;

    constexpr int PART = 512;
    float part[2 * PART];
    bool rewound = false;
    for (int done = 0; done < count;) {
        int got = reader_->Read(part, std::min(PART, count - done));
        if (got == 0) {
            // Nothing even after rewinding means an empty sound, which would otherwise loop here
            // forever.
            if (!loop_ || rewound) return false;
            reader_->GoTo(0);
            rewound = true;
            continue;
        }
        rewound = false;
        for (int i = 0; i < got; ++i, ++done) {
            float gain = from + (to - from) * static_cast<float>(done) / static_cast<float>(count);
            pairs[2 * done] += gain * part[2 * i];
            pairs[2 * done + 1] += gain * part[2 * i + 1];
        }
    }
    return !stopped;
}

void Voices::Add(std::shared_ptr<Voice> voice, std::unique_ptr<SampleReader> reader) {
    if (voice->stopped_) {  // while its file was read
        voice->ended_ = true;
        return;
    }
    voice->reader_ = std::move(reader);
    voice->gain_ = voice->paused_ ? 0 : voice->volume_.load();
    // Reader and gain are set before the exchange makes the voice visible to Mix. When the
    // exchange fails, it puts the current head into `next_` for the next try.
    voice->next_ = added_;
    while (!added_.compare_exchange_weak(voice->next_, voice.get())) {
    }
    all_.push_back(std::move(voice));
}

void Voices::FreeEnded() {
    std::erase_if(all_, [](auto& voice) { return voice->IsEnded(); });
}

void Voices::Mix(float* pairs, int count) {
    for (Voice* fresh = added_.exchange(nullptr); fresh;) {
        Voice* next = fresh->next_;
        fresh->next_ = heard_;
        heard_ = fresh;
        fresh = next;
    }
    std::fill_n(pairs, 2 * count, 0.0f);
    // `place` is the link that leads to the voice, so the first is taken out like any other. That
    // happens before `ended_` is set, as the voice may be gone afterwards.
    for (Voice** place = &heard_; Voice* voice = *place;) {
        if (voice->MixInto(pairs, count)) {
            place = &voice->next_;
        } else {
            *place = voice->next_;
            voice->ended_ = true;  // from here on the main thread may free it
        }
    }
    for (int i = 0; i < 2 * count; ++i) pairs[i] = std::clamp(pairs[i], -1.0f, 1.0f);
}
