#pragma once
#include <memory>

#include "cases/engine/records/LevelConfigAsset.h"
#include "cases/list/LevelRewardData.h"
#include "engine/base/Action.h"

namespace cases {

// What designers say of the list of cases: chapters and cases, treasure boxes, progress to wipe. Loaded once.
class LevelListResources {
public:
    // Nothing when it is loaded already. Without `invoke` it waits for a loading pass that somebody else starts.
    static void LoadResources(bool invoke, Action<> completed);
    static std::shared_ptr<const cases::LevelConfigAsset> LevelConfigAsset();  // nullptr until then
    static std::shared_ptr<const cases::LevelDataClearAsset> LevelDataClearAsset();
    // Without the cases whose Config is lost, and the chapters that this leaves empty.
    static std::shared_ptr<const cases::LevelConfigAsset> Playable(cases::LevelConfigAsset planned);

    struct Box {
        int threshold = 0;  // so many solved cases open it
        LevelRewardData reward;
    };
    // In the order of the table, each by the number of solved cases since the first.
    static const std::vector<Box>& RewardPairWithLevelIndex();

private:
    static void CountBoxes(const std::shared_ptr<const LevelRewardList>& list);
};

}  // namespace cases
