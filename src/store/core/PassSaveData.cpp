#include "store/core/PassSaveData.h"

#include "engine/base/Session.h"
#include "framework/base/Common.h"
#include "framework/base/FileUtils.h"

namespace store {

namespace {
struct Record {
    PassSaveData data = FileUtils::ReadOrNew<PassSaveData>(Common::PassSaveDataPath);
};
}  // namespace

PassSaveData& PassSaveData::Instance() { return Session::Get<Record>().data; }
void PassSaveData::Save() const { FileUtils::SaveData(Common::PassSaveDataPath, *this); }

void PassSaveData::ResetDaily() {
    visitorEnterDaily = serviceCompletedDaily = gardenPlantDaily = decodeEnterDaily = coinCollectDaily = diaryReadDaily = 0;
    decodeCompletedDaily = roomUnlockDaily = furnitureBuyDaily = waiterGetDaily = incentiveDaily = diamondCostDaily = 0;
}

}  // namespace store
