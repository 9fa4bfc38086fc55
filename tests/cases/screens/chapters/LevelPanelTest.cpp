#include <gtest/gtest.h>

#include "app/Sight.h"
#include "cases/list/LevelListResources.h"
#include "cases/list/LevelManager.h"
#include "cases/screens/chapters/LevelSimpleOption.h"
#include "doors/LevelPanel.h"
#include "engine/assets/Catalogue.h"
#include "engine/assets/Packs.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "helpers/WholeStory.h"

namespace cases {
namespace {

// What a player has seen who is in that chapter.
std::string In(int chapter) {
    std::string seen;
    for (int i = 0; i <= chapter; ++i) seen += fmt::format(R"({}"{:02}")", i ? "," : "", i);
    return fmt::format(
        R"("comicUnlock": [{0}], "comicShow": [{0}], "chapterOpen": [{0}], "curChapter": "{1:02}", "curChapterSpread": "{1:02}",)", seen,
        chapter);
}
const std::string ALL_GUIDES = R"("travel_enter": true, "skin_freeWindow": true,)";

TEST(LevelPanel, ListsOnlyCasesThatAreThere) {
    WholeStory game;
    game.Start({});
    auto named = [](const char* key) { return std::make_shared<LevelConfigAssetData>(LevelConfigAssetData{.key = key}); };
    auto list = LevelListResources::Playable({{{"00", {}, {named("unwritten"), named("cake")}}, {"01", {}, {named("planned")}}},
                                              {"cake", {named("unsolved"), named("testmurder")}}});
    ASSERT_EQ(list->chapters.size(), 1u);
    ASSERT_EQ(list->chapters[0].datas.size(), 1u);
    EXPECT_EQ(list->chapters[0].datas[0]->key, "cake");
    EXPECT_EQ(list->murderData.Datas.size(), 1u);
}

TEST(LevelPanel, SpreadsOneChapterAtATimeAndMakesNoViewTwice) {
    WholeStory game;
    game.Start({.solved = 5, .list = In(1) + R"("curLvKey": "005",)"});
    game.Play(R"(wait 1
        expect case_005/selectMask
        expect no case_007/selectMask
        shot list_second_chapter.png)");
    EXPECT_NEAR(Sight::Find("case_005").Position().y, 960, 1);
    EXPECT_EQ(Sight::Find("chapter_01").Height(), 680 + 2 * 548 + 120 - 285);
    auto tilt = [](const char* key) { return std::abs(std::remainder(Sight::Named(key).at(0)->Child("rootRect")->Angle(), 360.0f)); };
    EXPECT_LE(tilt("case_007") + tilt("case_005"), 4);
    EXPECT_EQ(Sight::Named("chapter_05/head").at(0)->Opacity(), 0) << "is far above the screen";

    auto cells = [] { return UIPanelManager::I().Live("LevelPanel")->node->AllInTree<LevelSimpleOption>().size(); };
    size_t made = cells();
    game.Play(R"(tap chapter_01/titleRect
        wait 0.5
        expect no case_005
        expect no chapter_01/board
        shot list_closed.png
        tap chapter_02/titleRect
        wait 0.3
        expect text TipsPanel/guideText "Solve the cases before this one first."
        tap chapter_00/titleRect
        wait 1
        expect case_021
        expect save LevelSaveData.curChapterSpread 00
        expect errors 0)");
    EXPECT_EQ(cells(), made);
}

TEST(LevelPanel, ANewChapterOpensOnceAndBringsTheHotel) {
    WholeStory game;
    game.Start({.solved = 4, .list = R"("comicShow": ["00"], "curChapter": "01", "curLvKey": "",)", .guides = R"("hotel_enter2": true,)"});
    game.Play(R"(expect chapter_01/tieL
        expect no hotelTab/lockObj
        wait 1.2
        expect no chapter_01/lockObj
        expect chapter_01/comicBtn
        expect save LevelSaveData.chapterOpen.1 01
        expect save TutorialData.hotel_enter true)");
    UIPanelManager::I().ShowPanel(LEVEL_PANEL);
    EXPECT_FALSE(Sight::IsVisible(*Sight::Named("chapter_01/tieL").at(0)));
}

TEST(LevelPanel, WithoutEnergyNothingIsSpent) {
    WholeStory game;
    game.Start({.solved = 2, .more = R"("PropertySaveData": {"ap": 9},)"});
    game.Play(R"(wait 1
        tap case_cuckoo
        wait 1
        expect no DecodePanel
        expect save PropertySaveData.ap 9)");
    EXPECT_EQ(LevelManager::I().GetLevelData("cuckoo")->status, LevelStatus::waitUnlock);
}

TEST(LevelPanel, AFrozenCaseOpensByAVideoOrByItself) {
    WholeStory game;
    for (bool video : {true, false}) {
        game.Start({.solved = 2});
        TutorialManager::Now().PopDaily = true;  // another day's gift would lie over the list
        game.Play("clock 2026-03-01 10:00:00");
        auto data = LevelManager::I().GetLevelData("cuckoo");
        data->status = LevelStatus::freeze;
        data->timeCold = 600;
        data->SetDTMark();
        UIPanelManager::I().ShowPanel(LEVEL_PANEL);
        game.Play(R"(clock -24h  # which makes the lock no longer
            wait 0.1
            clock +4m
            wait 1.2
            expect text case_cuckoo/timmerText 05:58
            shot list_frozen.png
            tap case_cuckoo
            wait 0.5
            shot freeze.png
            advert cancelled
            tap FreezePanel/adButton
            wait 1
            expect FreezePanel)");
        EXPECT_EQ(data->status, LevelStatus::freeze);
        if (video) game.Play("advert watched \n tap FreezePanel/adButton \n until DecodePanel \n expect no FreezePanel");
        else
            game.Play(
                "clock +6m \n wait 0.1 \n expect FreezePanel \n key back \n expect no case_cuckoo/markFreeze \n expect no DecodePanel");
        game.Play("expect save LevelSaveData.levelDatas.2.status 2");
    }
}

TEST(LevelPanel, TheFirstCaseStartsByItselfOnlyUntilItIsSolved) {
    WholeStory game;
    game.Start({});
    TutorialManager::Change().decodeLevel_1 = false;
    game.Play(R"(restart
        until LevelPanel/case_021 30
        wait 1
        expect no LoadingPanel
        expect no DecodePanel
        expect save TutorialData.decodeLevel_1 true)");
}

TEST(LevelPanel, MurderCasesAreAnnouncedFetchedAndSeen) {
    WholeStory game;
    game.Play("packs 3");
    game.Start({.solved = 12, .list = In(2) + R"("murderRedMark": 1,)", .guides = ALL_GUIDES});
    game.Play(R"(wait 0.5
        expect listBtn_murder/mark
        expect murderDownProcess
        tap listBtn_murder
        expect text TipsPanel/guideText "Loading..."
        panel MurderUnlockPanel
        wait 3
        shot murder_unlock.png
        key back
        wait 0.25)");
    EXPECT_LT(Distance(Sight::Named("MurderUnlockPanel/body").at(0)->Position(), Sight::Find("listBtn_murder").Position()), 150);
    game.Play(R"(expect no MurderUnlockPanel
        expect text listBtn_murder/caption "Murder cases"
        tap listBtn_murder
        wait 0.5
        expect no ScrollRect_Normal
        expect text case_015/lvLabelText 01
        expect case_015/markWait
        expect case_Murder007/markLock
        expect save LevelSaveData.murderRedMark 2
        shot list_murder.png
        tap listBtn_normal
        wait 0.5
        expect no ScrollRect_Murder
        expect no listBtn_murder/mark
        expect save DeliveredPacks "case_murder case_chapter03")");
}

TEST(LevelPanel, EveryLaterCaseComesWithThePackOfItsChapter) {
    WholeStory game;
    game.Play("packs 1000");
    game.Start({.list = In(0), .guides = ALL_GUIDES});
    auto expectIn = [](const std::string& pack, auto& cases) {
        for (auto& config : cases) {
            std::string folder = "cases/" + config->key + "/";
            for (const Asset& asset : Session::Get<Catalogue>().All())
                if (asset.address.starts_with(folder)) {
                    EXPECT_EQ(Session::Get<Packs>().MissingFor(asset), asset.address == folder + "Config" ? "" : pack) << asset.address;
                }
        }
    };
    auto list = LevelListResources::LevelConfigAsset();
    for (auto& chapter : list->chapters) expectIn(chapter.key < "03" ? "" : "case_chapter" + chapter.key, chapter.datas);
    expectIn("case_murder", list->murderData.Datas);
}

}  // namespace
}  // namespace cases
