#include "check/CaseCheck.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Session.h"
#include "helpers/TestFolder.h"

namespace {

namespace fs = std::filesystem;
using Mistakes = std::vector<std::string>;

constexpr const char* CASE = R"(<Node>
  <Node name="rooms">
    <Node name="study" stretch="0">
      <Image name="door" at="-300 -70" size="230 430" pivot="0.5 0">
        <JqTrigger id="1" door="true" doorOffSet="0 -60" loopLogic="true"><SceneStart><PlayerComeIn/></SceneStart></JqTrigger>
      </Image>
      <Image name="desk" at="200 -100" size="300 200" pivot="0.5 0">
        <JqTrigger id="2" sceneTrigger="true" stOffSet="0 -70" stDir="Up" focusTrigger="view" roadBlock="true" rbOffSet="0 40" rbSize="300 80"/>
      </Image>
    </Node>
  </Node>
  <Node name="closeUps">
    <Node name="view" active="false">
      <JqTrigger id="3" focus="true" focusKey="desk"><Click><LevelCompleted/></Click></JqTrigger>
    </Node>
  </Node>
</Node>)";

// The case with some words in place of others.
std::string With(std::initializer_list<std::pair<const char*, const char*>> changes) {
    std::string scene = CASE;
    for (auto& [right, wrong] : changes) scene.replace(scene.find(right), std::string(right).size(), wrong);
    return scene;
}

// What the game was built with, and a case "cases/box" beside it that has only tables and texts.
class CaseCheckTest : public testing::Test {
protected:
    CaseCheckTest() {
        for (auto& entry : fs::directory_iterator("build/content"))
            if (entry.path().filename() != "catalogue.tsv") fs::create_symlink(fs::absolute(entry), folder / entry.path().filename());
        fs::copy("build/content/catalogue.tsv", folder / "catalogue.tsv");
        std::ofstream catalogue(folder / "catalogue.tsv", std::ios::app);
        catalogue << "table\tcases/box/Config\tConfig.json\t\t\ntable\tcases/box/TipAsset\tTipAsset.json\t\t\n";
    }

    // Those of the scene begin with their line only.
    Mistakes MistakesIn(const std::string& scene, const std::string& beside = "") {
        Session session({.contentFolder = folder.path, .testClock = true, .silent = true});
        Mistakes mistakes = MistakesOfCase(scene, beside);
        for (std::string& mistake : mistakes)
            if (size_t file = mistake.find("CtrlPanel.xml:"); file != mistake.npos) mistake.erase(0, file + 14);
        return mistakes;
    }
    TestFolder folder;
};

TEST_F(CaseCheckTest, FindsWhatWouldStopThePlayer) {
    EXPECT_EQ(MistakesIn(CASE), Mistakes{});
    const struct {
        const char *right, *wrong, *mistake;
    } cases[] = {
        {"id=\"2\"", "id=\"1\"", "7: Another trigger has the id 1 too: desk"},
        {"id=\"2\"", "", "7: It needs an id above 0: desk"},
        {"focus=\"true\"", "", "7: The focusTrigger isn't a close-up (focus=\"true\"): desk"},
        {" focusTrigger=\"view\"", "", "13: Nothing that the player can do shows view"},
        {"<LevelCompleted/>", "<PlayCapture/>", "1: Nothing solves the case (LevelCompleted): CtrlPanel"},
        {"<Click>", "<PckItem packItemTag=\"key\"><PlayCapture/></PckItem><Click>", "13: There is no item \"key\" for view"},
        {"<LevelCompleted/>", "<LevelCompleted/><ChangePosition/>", "13: ChangePosition does nothing without tsfItem: view"},
        {"<LevelCompleted/>", "<LevelCompleted/><Animation animID=\"4\"/>", "13: There is no animation 4 on view"},
        {"<Click>", "<Click><PlayCapture/></Click><Click>", "13: Only the first Click of a clause is asked, and there are more on view"},
        {"<LevelCompleted/>", "<LevelCompleted/><SwitchLevels switchLevelID=\"1\"/>", "13: There is no room 1 to go to from view"},
        {" loopLogic=\"true\"", "", "4: The detective comes in only once without loopLogic=\"true\": door"},
        {"<SceneStart><PlayerComeIn/></SceneStart>", "", "3: Nobody lets the detective in (SceneStart, PlayerComeIn): study"},
        {" door=\"true\"", "", "3: There is no door: study"},
        {"rbSize=\"300 80\"/>", "rbSize=\"300 80\"/><Image name=\"lamp\" size=\"90 90\"/>",
         "7: Without takesTouches=\"false\", lamp keeps the touches from desk"},
        {"rbSize=\"300 80\"", "rbSize=\"600 500\"", "7: The detective can't get to desk"},
    };
    for (auto& [right, wrong, mistake] : cases) EXPECT_EQ(MistakesIn(With({{right, wrong}})), Mistakes{mistake});

    EXPECT_EQ(MistakesIn(With({{"  </Node>\n  <Node name=\"closeUps\">", R"(<Node name="attic" stretch="0">
        <Image name="hatch" size="230 430" pivot="0.5 0"><JqTrigger id="4" door="true" loopLogic="true"><SceneStart><PlayerComeIn/></SceneStart></JqTrigger></Image>
        </Node></Node><Node name="closeUps">)"}})),
              (Mistakes{"3: No way leads out of study", "11: No way leads into attic", "11: No way leads out of attic"}));
}

// The key opens the box that it lies in.
TEST_F(CaseCheckTest, FindsWhatWaitsForItself) {
    auto withKeyIn = [](const char* parent) {
        std::string scene = With({{"<Click><LevelCompleted/></Click></JqTrigger>", R"(</JqTrigger>
      <Node name="lock"><JqTrigger id="4"><PckItem packItemTag="key"><ChangeSprite showItems="box"/></PckItem></JqTrigger></Node>
      <Node name="box" active="false"><JqTrigger id="5"><Click><LevelCompleted/></Click></JqTrigger></Node>)"}});
        return scene.insert(scene.find('>', scene.find(parent)) + 1, "<Node name=\"key\"><JqTrigger id=\"6\" packItem=\"true\" itemTag=\"key\"/></Node>");
    };
    EXPECT_EQ(MistakesIn(withKeyIn("name=\"view\"")), Mistakes{});
    EXPECT_EQ(MistakesIn(withKeyIn("name=\"box\"")), Mistakes{"16: Nothing that the player can do shows box"});
}

TEST_F(CaseCheckTest, ItsTablesFitTheScene) {
    folder.Write("Config.json", "{\"coin\": 3,\n\"coins\": 4}");
    folder.Write("TipAsset.json", R"({"Tips": [
{"id": "first", "tipInfos": [{"tipType": 1, "triggerID": 2}]},
{"id": "second", "closeMark": "seen", "focusKey": "desc", "tipInfos": [{"tipType": 3, "triggerID": 7}, {"tipType": 2, "textKey": "hm"}]},
{"id": "third", "tipInfos": [{"tiptype": 1}]}
]})");
    std::string scene = With({{"<LevelCompleted/>", "<OpenMonolog monoAnchorTri=\".\" monologAsset=\"hm\"/><TipMarkStep tipID=\"fourth\"/><LevelCompleted/>"},
                              {"id=\"3\"", "id=\"3\" packItem=\"true\" itemTag=\"saw\""}});
    EXPECT_EQ(MistakesIn(scene, "cases/box"), (Mistakes{
        "cases/box/Config.json:2: There is no field named coins",
        "cases/box/TipAsset.json:4: There is no field named tiptype",
        "13: The inventory needs cases/box/saw.xml for view",
        "1: The case has no text Level_title: CtrlPanel",
        "1: The case has no text Level_detail: CtrlPanel",
        "13: The case has no text hm for view",
        "13: TipAsset.json has no hint fourth for view",
        "cases/box/TipAsset.json:3: There is no trigger 7 for the hint second",
        "cases/box/TipAsset.json:3: The case has no text hm for the hint second",
        "cases/box/TipAsset.json:3: There is no close-up desc for the hint second",
        "cases/box/TipAsset.json:3: No TipMark sets seen for the hint second",
    }));
}

}  // namespace
