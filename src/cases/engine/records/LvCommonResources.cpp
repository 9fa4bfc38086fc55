/*
 * Keeps the shared sounds in a session object, filled once the load that Init queues calls back.
 * GetAudioClip checks what it finds against that list, so a clip outside it comes back empty.
 */
#include "cases/engine/records/LvCommonResources.h"

#include <algorithm>

#include "cases/engine/records/LevelCommon.h"
#include "framework/assets/AddressablesUtils.h"

namespace cases {

namespace {
struct CaseSounds : Object {
    std::vector<SoundClip> clips;
};
CaseSounds& Held() { return Session::Get<CaseSounds>(); }
}  // namespace

void LvCommonResources::Init() {
    // The old clips go first, so none is handed out while the new load is pending.
    UnLoad();
    AddressablesUtils::LoadAssetsAsync<SoundClip>(ResourcesType::decode, LevelCommon::ADDRESS_COMMON_AUDIO,
                                                  {&Held(), [](auto& clips) { Held().clips = clips; }});
}

void LvCommonResources::UnLoad() { Held().clips.clear(); }

SoundClip LvCommonResources::GetAudioClip(const std::string& name) {
    SoundClip clip = SoundClip::Find(name);
    return std::ranges::count(Held().clips, clip) ? clip : SoundClip();
}

}  // namespace cases
