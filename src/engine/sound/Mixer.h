#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/base/Ref.h"
#include "engine/sound/Voice.h"

struct SoundInfo;

// The sound device and what it plays. Without one, or when the session is silent, nothing is read and nothing is heard.
class Mixer : public Object {
public:
    Mixer();
    ~Mixer() override;

    // nullptr without a device. Only a long sound, such as music, may begin further on.
    std::shared_ptr<Voice> Play(const SoundInfo& sound, bool loop, float volume, float from = 0);
    // Decodes a short sound now, so that it is heard at once when it is played.
    void Prepare(const SoundInfo& sound);

private:
    void Read(const SoundInfo& sound, std::shared_ptr<Voice> voice, float from = 0);

    uint32_t device_ = 0;
    Voices voices_;
    std::map<std::string, std::shared_ptr<const Samples>> short_;  // by file
};
