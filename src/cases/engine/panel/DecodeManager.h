#pragma once
#include <memory>
#include <string>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/LevelConfigAsset.h"
#include "cases/engine/records/LevelListData.h"
#include "framework/base/Manager.h"

namespace cases {

// Keeps how far the player is in each case, and runs the clock of those that have one.
class DecodeManager : public ManagerOf<DecodeManager> {
public:
    void Init() override {}

    // The same record for as long as the game runs.
    std::shared_ptr<DecodeLevelSaveData> GetDecodeLevelSaveData(const std::string& caseKey);

    // ---- the clock: what is left of it stays in the case's record ----
    bool timePause = true;
    void TimeLimitInit(const LevelConfigAssetData& config, std::shared_ptr<LevelListData> data, Action<const std::string&> text,
                       Action<> bubble);
    void TimeLimitBegin();
    void TimeLimitClear();
    std::string GetTimeLimitValue() const;  // "00:43"
    void OnUpdate() override;               // called by the case's screen

private:
    OrderedMap<std::string, std::shared_ptr<DecodeLevelSaveData>> decodeLevelSaveDataPair;
    bool timeBgin = false;
    Action<const std::string&> TimeLimitCall;
    Action<> TimeBubbleCall;
    std::shared_ptr<LevelListData> curTLData;  // none: the case has no clock
};

}  // namespace cases
