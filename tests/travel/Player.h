/*
 * Runs a whole game by lines of script and reads its state through the globals of travel, which
 * speak of the game that is open. Each Player loads the same save into a folder of its own.
 * Register goes through Enter, and Leave has to close the game before the other player's turn.
 * TwoGames gives two players one backend.
 */
#pragma once
#include <gtest/gtest.h>

#include <set>

#include "app/PlayScript.h"
#include "helpers/PlayLines.h"
#include "helpers/TestFolder.h"
#include "standins/backend/BackendServer.h"
#include "travel/logic/TravelDataManager.h"

namespace travel {

// A whole game with a save of its own. A process runs one at a time, so players take turns: each closes theirs for the other.
class Player {
public:
    explicit Player(const std::string& site = "") {  // none: with a backend of its own
        if (!site.empty()) Play("backend " + site + "api/");
        Play("no offer; load " + Quoted("tests/play/saves/traveller.json") + "; restart");
    }
    void Play(const std::string& lines) { PlayLines(script, lines, ';'); }
    void Enter() {
        Play(
            "until MainPanel/travelTab 30; wait 1; hide panel NewOfflinePanel; hide panel SignInPanel; tap MainPanel/travelTab; until HousePanel; wait 1");
    }
    void Register() {
        Enter();
        Play("tap roomBtn; until LoginPanel; wait 0.5; tap googleBtn; until RoomInfoPanel; wait 0.5");
        // Kept because Home() and Me() speak of the open game only: after Leave the other player
        // still needs this room and uid.
        room = Home().RoomID;
        uid = Me().uid;
    }
    void ExpectTip(const std::string& text) { Play("expect text TipsPanel/guideText \"" + text + "\""); }
    void Leave() { Play("expect errors 0; restart"); }

    std::string room, uid;

private:
    TestFolder folder;
    PlayScript script{folder / "travel.play", "build/content", folder.path};
};

inline std::set<std::string> Owned() {
    std::set<std::string> hashes;
    for (auto* photos : {&*Data().AllPhotoSaveData, &*Data().AllMailSaveData})
        for (auto& [hash, photo] : *photos) EXPECT_TRUE(hashes.insert(hash).second) << "in the album and among the mail";
    return hashes;
}

class TwoGames : public testing::Test {
protected:
    void StartBackend(int port = 0) {
        server.emplace(standins::Backend::Options{folder / "backend.db", "", Common::DEFAULT_FRIEND_UID, Common::DEFAULT_FRIEND_ROLE_ID},
                       "127.0.0.1", port);
    }

    TestFolder folder;
    std::optional<standins::BackendServer> server;
    // Members are built in the order of their declaration: the backend needs folder, and a and b
    // need the site, so it starts here, between them.
    const std::string site = (StartBackend(), server->Site());
    Player a{site}, b{site};
};

}  // namespace travel
