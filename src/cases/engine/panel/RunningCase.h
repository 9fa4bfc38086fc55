#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/engine/records/TipAsset.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/engine/walk/SupportCtrl.h"

namespace cases {

// What a case consists of while it is played. Its screen gathers it and hands it to the controllers.
struct RunningCase {
    std::shared_ptr<DecodeLevelCommand> CurLevelCommand;
    std::shared_ptr<DecodeLevelSaveData> CurLevelSaveData;
    std::shared_ptr<const InterrogateAsset> curInterrogateAsset;  // these three: none when the case has none
    std::shared_ptr<const MultiTargetAsset> curMultiTargetAsset;
    std::shared_ptr<const TipAsset> curTipAsset;
    std::shared_ptr<DecodeTipInfo> decodeTipInfo;
    Ref<cases::PlayerCtrl> PlayerCtrl;
    Ref<cases::SupportCtrl> SupportCtrl;  // none in most cases

    const LevelConfigAssetData& Config() const { return *CurLevelCommand->curLvConfigAsset; }
    LevelListData& ListData() const { return *CurLevelCommand->LevelListData; }
};

}  // namespace cases
