#pragma once
#include <string>

#include "framework/player/AudioManager.h"

namespace cases {

// The sounds that scene cases and chat cases share.
class LvCommonResources {
public:
    static constexpr const char *hse_finditem = "hse_finditem", *hse_error = "hse_error", *hse_hint = "hse_hint",
                                *hse_noHint = "hse_noHint", *hse_succeed = "hse_succeed", *hse_caseSucceed = "hse_casesucceed",
                                *hse_caseFailing = "hse_caseFalling", *hse_evidence = "hse_evidence", *hse_receive_msg = "hse_receive_msg",
                                *hse_send_msg = "hse_send_msg", *hse_tavg_success = "hse_tavg_success";

    static void Init();  // queues them for the next loading pass
    static void UnLoad();
    static SoundClip GetAudioClip(const std::string& name);  // an empty one until they are loaded
    static void Play(const std::string& name) { AudioManager::PlayOnce(GetAudioClip(name), AudioType::decode); }
};

}  // namespace cases
