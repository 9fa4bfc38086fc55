/*
 * Gives the garden's tests short names for its managers and a fixture that plays the real game
 * from a script. Each test has a folder of its own, loads a player, starts the game and enters the
 * garden, and at the end no error may be left over.
 */
#pragma once
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "app/PlayScript.h"
#include "app/Sight.h"
#include "engine/base/Clock.h"
#include "framework/base/FileUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "garden/model/FPgameManager.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"
#include "garden/model/Guide.h"
#include "garden/model/UICommon.h"
#include "helpers/PlayLines.h"
#include "helpers/Soak.h"
#include "helpers/TestFolder.h"

namespace garden {

inline GardenManager& Garden() { return GardenManager::I(); }
inline FPgameManager& Flip() { return FPgameManager::I(); }
inline FlowerRoomManager& Plots() { return FlowerRoomManager::I(); }

// The real game, played by lines of a play script with C++ in between.
class InGarden : public testing::Test {
protected:
    // A test that provokes errors has to expect them itself before it ends, as the one with the
    // damaged record does.
    void TearDown() override { Play("expect errors 0"); }

    void Play(const std::string& lines) { PlayLines(script, lines, ';'); }
    void NewPlayer() { Play("load " + Quoted("tests/play/saves/detective.json")); }
    void StartGame() { Play("wait 6"); }
    void Enter() { Play("enter garden; until GardenMainPanel; wait 0.1"); }
    // As a player who needs no guides any more.
    void Begin() {
        // The guides are marked after the player is loaded and before the garden is entered, where
        // they would start.
        NewPlayer();
        StartGame();
        Guide::MarkAllDone();
        Enter();
    }
    static bool Sees(const std::string& path) {
        return std::ranges::any_of(Sight::Named(path), [](Node* node) { return Sight::IsVisible(*node); });
    }

    // The folder is declared before the script, which is built from its path and destroyed before
    // it.
    TestFolder folder;
    PlayScript script{folder / "garden.play", "build/content", folder.path};
};

}  // namespace garden
