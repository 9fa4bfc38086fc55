#include "check/CaseCheck.h"

#include <gtest/gtest.h>

#include "engine/assets/Catalogue.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"

namespace {

class CaseCheckTest : public testing::Test {
protected:
    std::vector<std::string> MistakesIn(const std::string& scene, const std::string& folder = "") {
        Session::Get<Templates>().Add("scene", scene);
        return CaseCheck::MistakesIn(Session::Get<Templates>().Get("scene"), folder);
    }
    Session session{{.contentFolder = "build/content", .testClock = true, .silent = true}};
};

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

TEST_F(CaseCheckTest, FindsWhatWouldStopThePlayer) {
    EXPECT_EQ(MistakesIn(CASE), std::vector<std::string>{});
    const struct {
        const char *right, *wrong, *mistake;
    } cases[] = {
        {"id=\"2\"", "id=\"1\"", "Another trigger has the id 1 too: desk"},
        {"id=\"2\"", "", "It needs an id above 0: desk"},
        {"focus=\"true\"", "", "The focusTrigger isn't a close-up (focus=\"true\"): desk"},
        {"<LevelCompleted/>", "<PlayCapture/>", "Nothing solves the case (LevelCompleted): scene"},
        {"<Click>", "<PckItem packItemTag=\"key\"><PlayCapture/></PckItem><Click>", "There is no item \"key\" for view"},
        {"<LevelCompleted/>", "<LevelCompleted/><ChangePosition/>", "ChangePosition does nothing without tsfItem: view"},
        {"<LevelCompleted/>", "<LevelCompleted/><Animation animID=\"4\"/>", "There is no animation 4 on view"},
        {"<LevelCompleted/>", "<LevelCompleted/><SwitchLevels switchLevelID=\"1\"/>", "There is no room 1 to go to from view"},
        {" loopLogic=\"true\"", "", "The detective comes in only once without loopLogic=\"true\": door"},
        {"<SceneStart>", "<Show>", "Nobody lets the detective in (SceneStart, PlayerComeIn): study"},
        {" door=\"true\"", "", "There is no door: study"},
        {"rbSize=\"300 80\"/>", "rbSize=\"300 80\"/><Image name=\"lamp\" size=\"90 90\"/>",
         "Without takesTouches=\"false\", lamp keeps the touches from desk"},
        {"rbSize=\"300 80\"", "rbSize=\"600 500\"", "The detective can't get to desk"},
    };
    for (auto& [right, wrong, mistake] : cases) {
        std::string scene = CASE;
        scene.replace(scene.find(right), std::string(right).size(), wrong);
        if (std::string(wrong) == "<Show>") scene.replace(scene.find("</SceneStart>"), 13, "</Show>");
        EXPECT_EQ(MistakesIn(scene), std::vector<std::string>{mistake});
    }
    std::string unhinted = CASE;  // with the hints of another case
    unhinted.replace(unhinted.find("id=\"2\""), 6, "id=\"5\"");
    unhinted.replace(unhinted.find("<LevelCompleted/>"), 0, "<TipMark tipMarkKey=\"keyTaken\"/>");
    EXPECT_EQ(MistakesIn(unhinted, "cases/test"),
              (std::vector<std::string>{"There is no trigger 2 for the hint drawer in TipAsset.json", "No TipMark sets drawerOpen for the hint drawer in TipAsset.json"}));

    std::string attic = CASE;
    attic.replace(attic.find("  </Node>\n  <Node name=\"closeUps\">"), 0, R"(<Node name="attic" stretch="0"><Image name="hatch" size="230 430" pivot="0.5 0">
        <JqTrigger id="4" door="true" loopLogic="true"><SceneStart><PlayerComeIn/></SceneStart></JqTrigger></Image></Node>)");
    EXPECT_EQ(MistakesIn(attic), (std::vector<std::string>{"No way leads out of study", "No way leads into attic", "No way leads out of attic"}));

    std::string talking = CASE;
    talking.replace(talking.find("<LevelCompleted/>"), 0, "<OpenMonolog monoAnchorTri=\".\" monologAsset=\"hm\"/>");
    talking.replace(talking.find("id=\"3\""), 0, "packItem=\"true\" itemTag=\"saw\" ");
    EXPECT_EQ(MistakesIn(talking, "cases/none"),
              (std::vector<std::string>{"The inventory needs cases/none/saw.xml for view", "The case has no text hm for view"}));
}

}  // namespace
