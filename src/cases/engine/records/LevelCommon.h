#pragma once

// The fixed values of the list of cases.
namespace cases::LevelCommon {

constexpr const char *ADDRESS_LEVELCONFIG = "LevelList/LevelConfigAsset", *ADDRESS_LEVELDATACLEARINFO = "LevelList/LevelDataClearAsset",
                     *ADDRESS_LEVELLIST_LEVEL_REWARD = "LevelList/LevelRewardData", *ADDRESS_LEVELLIST_LANGUAGE = "LevelList/LevelList",
                     *ADDRESS_COMMON_AUDIO = "DecodeCommonAudio";

// ---- texts ----
constexpr const char *LANGUAGE_LEVELLIST = "LevelList", *LEVEL_LABEL_FORMAT = "NO.{0}";
constexpr char LANGUAGE_NEWLINE_MARK = '#', LANGUAGE_NEWLINE = '\n';

// ---- the piggy bank, in diamonds ----
constexpr int PAY_INCENTIVE_COUNT = 60;                                     // it is full
constexpr int PAY_INCENTIVE_PER_DIAMOND = 2;                                // a deposit is worth
constexpr int PAY_INCENTIVE_LIMIT[] = {0, 1, 21, 41, PAY_INCENTIVE_COUNT};  // from where on it looks fuller

}  // namespace cases::LevelCommon
