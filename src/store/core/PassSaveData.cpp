#include "store/core/PassSaveData.h"

#include "engine/base/Session.h"
#include "framework/base/Common.h"
#include "framework/base/Saved.h"

namespace store {

namespace {
struct Record {
    Saved<PassSaveData> data{Common::PassSaveDataPath};
};
}  // namespace

const PassSaveData& PassSaveData::Instance() { return *Session::Get<Record>().data; }
PassSaveData& PassSaveData::Change() { return Session::Get<Record>().data.Change(); }

void PassSaveData::ResetDaily() {
    visitorEnterDaily = serviceCompletedDaily = gardenPlantDaily = decodeEnterDaily = coinCollectDaily = diaryReadDaily = 0;
    decodeCompletedDaily = roomUnlockDaily = furnitureBuyDaily = waiterGetDaily = incentiveDaily = diamondCostDaily = 0;
}

}  // namespace store
