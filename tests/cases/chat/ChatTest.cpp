/*
 * Replaces the chat graph of one case with a tiny one, opens the case and plays it by script. The
 * graphs cover a broken link, a solved end and a failed end, and the record in LevelManager is
 * checked after the last two.
 */
#include <gtest/gtest.h>

#include "cases/list/LevelManager.h"
#include "helpers/WholeStory.h"

namespace cases {
namespace {

// Node 1 leads to 7, which doesn't exist. The chat must close, show the list again and log exactly
// one error.
TEST(Chat, ADamagedGraphLeadsBackToTheList) {
    WholeStory game;
    game.Replace("cases/linen/Chat", R"({"nodes": [{"ID": 1, "nextID": [7]}]})");
    game.Start({});
    LevelManager::I().OpenCase("linen");
    game.Play(R"(until LevelPanel
        expect no TAVGPanel
        expect errors 1)");
}

// Node 1 has nothing to say, so no dialog appears and the end is offered as the only reply. Its
// roleID of -999 makes it a solved end; the next test differs in that number alone and fails the
// case.
TEST(Chat, ASilentStartOffersAnEndAsAReply) {
    WholeStory game;
    game.Replace("cases/linen/Chat", R"({"protagonist": 1, "nodes": [{"ID": 1, "contentsType": "null", "nextID": [-1]},
                                                                     {"ID": -1, "roleID": -999, "contents": "soap"}]})");
    game.Start({});
    LevelManager::I().OpenCase("linen");
    game.Play(R"(until reply1
        wait 1.5
        expect no Dialog_1
        expect no reply2
        expect text reply1/replyText "Offer it soap."
        tap reply1
        until TAVGFinishPanel 1)");
    auto record = LevelManager::I().GetLevelData("linen");
    ASSERT_TRUE(record->success());

    int took = record->sucessTime;
    // Completing a solved case again must not overwrite its time.
    LevelManager::I().LevelCompleted(*record, false);  // as a skip does that comes just after the end
    EXPECT_EQ(record->sucessTime, took);
}

TEST(Chat, AFailureCanBeLeftAndSolvesNothing) {
    WholeStory game;
    game.Replace("cases/linen/Chat", R"({"protagonist": 1, "nodes": [{"ID": 1, "contentsType": "null", "nextID": [-1]},
                                                                     {"ID": -1, "roleID": -1, "contents": "soap"}]})");
    game.Start({});
    LevelManager::I().OpenCase("linen");
    game.Play(R"(until reply1
        wait 1.5
        tap reply1
        until TAVGFinishPanel/exitBtn
        wait 0.6
        shot chat_failed.png
        tap TAVGFinishPanel/exitBtn
        until LevelPanel
        expect no TAVGFinishPanel
        expect no TAVGPanel
        expect errors 0)");
    EXPECT_FALSE(LevelManager::I().GetLevelData("linen")->success());
}

}  // namespace
}  // namespace cases
