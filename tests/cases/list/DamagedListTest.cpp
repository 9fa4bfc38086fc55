#include <gtest/gtest.h>

#include "cases/list/LevelManager.h"
#include "helpers/WholeStory.h"

namespace cases {

TEST(DamagedList, BoxesCountUpToTheMistake) {
    const struct {
        const char* text;
        size_t boxes;
    } table[] = {
        {"[{\"id\": 1,", 0},
        {R"([{"id": 1, "levelNum": 3}, {"id": 2, "levelNum": 0}, {"id": 3, "levelNum": 2}])", 1},
    };
    for (auto& row : table) {
        WholeStory story;
        story.Replace("LevelList/LevelRewardData", row.text);
        story.Start({});
        story.Play("expect errors 1");
        EXPECT_EQ(LevelListResources::RewardPairWithLevelIndex().size(), row.boxes) << row.text;
        EXPECT_EQ(LevelManager::I().GetCurrentRewardData().box != nullptr, row.boxes > 0) << row.text;
    }
}

TEST(DamagedList, ACaseWhoseOwnTableIsDamagedKeepsItsPlace) {
    WholeStory story;
    story.Replace("cases/cuckoo/Config", "{\"coin\": ");
    story.Start({});
    story.Play("expect errors 1");
    EXPECT_EQ(LevelManager::I().GetLevelData("cuckoo")->chapterID, "00");
}

TEST(DamagedList, WithoutAListOfCasesTheHubStillOpens) {
    WholeStory story;
    story.Replace("LevelList/LevelConfigAsset", "{\"chapters\": [");
    story.Play("load " + Quoted("tests/play/saves/detective.json"));
    story.Play("until MainPanel 30 \n wait 3 \n expect errors 1 \n expect MainPanel");
}

TEST(DamagedList, ASaveMayNameACaseThatIsGone) {
    WholeStory story;
    story.Start({.list = R"("curLevelKey": "gone", "curLvKey": "gone", "curChapter": "77", "curChapterSpread": "77",)"});
    story.Play("expect errors 0");
    EXPECT_TRUE(LevelManager::I().GetLevelData("021")->success());
}

}  // namespace cases
