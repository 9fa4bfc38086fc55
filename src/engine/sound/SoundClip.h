#pragma once
#include <string>
#include <string_view>

#include "engine/assets/AssetKind.h"

// What the content builder noted about a sound. Lives as long as the session.
struct SoundInfo {
    std::string name, file;  // without a file: it is missing, and silent
    float length = 0;        // in seconds
};

// A sound by its name. A plain value; its samples are read when it is first played.
class SoundClip {
public:
    SoundClip() = default;
    // An empty one when there is no such sound.
    static SoundClip Find(std::string_view name);

    explicit operator bool() const { return info_; }
    bool operator==(const SoundClip&) const = default;
    const SoundInfo* Info() const { return info_; }
    std::string Name() const { return info_ ? info_->name : ""; }
    float Length() const { return info_ ? info_->length : 0; }

    std::string ToText() const { return Name(); }
    // Where the name is unknown, that is logged once, and the sound is silent.
    bool FromText(std::string_view name);

private:
    const SoundInfo* info_ = nullptr;
};

// Once loaded, a short one is played without delay.
template <>
struct AssetKind<SoundClip> {
    static constexpr std::string_view NAME = "sound";
    using Value = SoundClip;
    static std::function<Value()> Read(const Asset& asset, const std::string& path);
};
