/*
 * Writes the record to storage under a key of the case's own.
 */
#include "cases/engine/records/DecodeLevelSaveData.h"

#include "framework/base/FileUtils.h"

namespace cases {

void DecodeUtils::SaveData(const DecodeLevelSaveData& record, const std::string& caseKey) { FileUtils::SaveData(KeyOf(caseKey), record); }

}  // namespace cases
