/*
 * A fixture for tests of the wardrobe that reads back what was stored through FileUtils, and fails
 * any test during which an error was logged, even if its own checks pass.
 */
#pragma once
#include <gtest/gtest.h>

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "framework/base/FileUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "helpers/LoggedErrors.h"
#include "testing/TestPhone.h"

namespace dressup {

// The game's modules and its real wardrobe, on an empty save.
struct DressupGame : testing::Test {
    DressupGame() { StartUp::RegisterModules(); }
    ~DressupGame() override { EXPECT_EQ(errors.lines, std::vector<std::string>()); }

    static SkinStoreManager& Wardrobe() { return SkinStoreManager::I(); }
    static ModuleManager& Modules() { return ModuleManager::I(); }
    static CloakSaveData Stored() { return FileUtils::ReadOrNew<CloakSaveData>("CloakSaveDataPath"); }
    static void MakeDetective(Gender gender) { Wardrobe().SaveNewFace(gender, SkinStoreManager::GetDefaultPartSkinDic(gender)); }

    // Declared before the phone, so that it also hears errors from setting the phone up.
    LoggedErrors errors;
    TestPhone phone{"{}", "build/content"};
};

}  // namespace dressup
