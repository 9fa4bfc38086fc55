#pragma once
#include <string>

#include "engine/sound/SoundClip.h"

enum class AudioType { master, hotel, decode };

// The clips that several features play.
namespace AudioCommon {
constexpr float BGM_MAX_VOLUME = 0.7f;
constexpr const char *ADDRESS_COMMON_AUDIO = "CommonAudio", *Case_master_Case = "case_nomal", *Case_master_murder = "case_murder",
                     *Case_master_harror = "case_harror", *Case_master_hotel_Normal = "Hotel_Normal",
                     *Case_master_hotel_Terror = "Hotel_Terror", *Case_master_hotel_Sea = "Hotel_Sea",
                     *Case_master_halloween = "Bgm_Halloween", *Case_BGM_Xmas = "Bgm_Xmas", *Comic = "chapter_chasing Theme",
                     *Hotel_Bgm_diaryBook = "Bgm_diaryBook", *Decode_Bgm_Dog = "se_game1", *Case_BGM_Travel = "Hotel_Travel",
                     *BGM_Garden = "Bgm_Garden";
constexpr const char *hse_button = "hse_button", *hse_noCoin = "hse_noCoin", *hse_collectCoin = "hse_collectCoin", *hse_batFly = "Bat3",
                     *hse_evidence = "hse_evidence", *hse_flooropen = "hse_flooropen", *hse_guestcoming = "hse_guestcoming",
                     *hse_coin = "hse_coin", *hse_demand = "hse_demand", *hse_lvUp = "hse_lvUp", *hse_tips = "hse_tips";
constexpr const char* CHAPTER_HARROR[] = {"06", "10", "11"};
}  // namespace AudioCommon

// Music by its clip's name, short sounds on three channels, and the looping sounds of a case, each with a source of its own.
// Silent until the first screen has loaded; the music asked for last by then begins.
class AudioManager {
public:
    static void Init();

    // Fades from what plays now. Nothing for what plays already, and for what is no common clip. A tune goes on where it was
    // left, unless it is short: that belongs to a moment, and begins anew.
    static void PlayBGM(const std::string& name);
    static std::string GetCurBGM();
    static void LowerMusic(bool lowered);  // while something is told

    static void PlayOnce(const std::string& name) { PlayOnce(SoundClip::Find(name), AudioType::master); }
    static void PlayOnce(SoundClip clip, AudioType type);
    static void PlayFanfare(const std::string& name);  // of a case; the music goes down under it
    static void PlayCollectCoin();                     // at most once a second
    static int SoundsBegun();                          // short ones and those of a case, since the start

    // The player's own switch, and that of a case.
    static void Mute(bool mute);
    static bool IsMute();
    static void MuteAllSound(bool mute);
    static void DecodeMute(bool mute);

    static void PlaySound(SoundClip clip, bool loop, float volume = 1);
    static void StopSound(SoundClip clip);
    static void PauseSound(SoundClip clip);
    static void ResumeSound(SoundClip clip);
    static void KillSound(SoundClip clip);
    static void ReleaseAllSound();

    static void Vibrate();  // when the player likes it
};
