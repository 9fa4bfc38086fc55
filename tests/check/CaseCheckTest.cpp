/*
 * Tests the checker of scene files by breaking a small correct case in one way at a time and
 * comparing the list of mistakes that comes back. CASE is that case, With swaps words in it, and
 * MistakesIn runs the checker inside a Session over a temporary content folder, then cuts each
 * scene mistake down to its line number and text. Lists are compared as a whole, so a second,
 * unexpected mistake fails a test, and so does a different order.
 */
#include "check/CaseCheck.h"

#include <fmt/format.h>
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
    <Image name="view" active="false">
      <JqTrigger id="3" focus="true" focusKey="desk"><Click><LevelCompleted/></Click></JqTrigger>
    </Image>
  </Node>
</Node>)";

// The case with some words in place of others.
std::string With(std::initializer_list<std::pair<const char*, const char*>> changes) {
    std::string scene = CASE;
    // Replaces only the first place where the words occur, in the text as the earlier changes have
    // left it. If they aren't there, find returns npos and replace throws out_of_range, so a
    // change that no longer fits CASE can't pass unnoticed.
    for (auto& [right, wrong] : changes) scene.replace(scene.find(right), std::string(right).size(), wrong);
    return scene;
}

// What the game was built with, and a case "cases/box" beside it that has only tables and texts.
class CaseCheckTest : public testing::Test {
protected:
    CaseCheckTest() {
        // Links the built content instead of copying it. The catalogue is a real copy, as the
        // lines added below would otherwise go through the link into the build's own file.
        for (auto& entry : fs::directory_iterator("build/content"))
            if (entry.path().filename() != "catalogue.tsv") fs::create_symlink(fs::absolute(entry), folder / entry.path().filename());
        fs::copy("build/content/catalogue.tsv", folder / "catalogue.tsv");
        std::ofstream catalogue(folder / "catalogue.tsv", std::ios::app);
        for (const char* table : {"Config", "InterrogateAsset", "TipAsset"})
            catalogue << fmt::format("table\tcases/box/{0}\t{0}.json\t\t\n", table);
    }

    // Those of the scene begin with their line only.
    Mistakes MistakesIn(const std::string& scene, const std::string& beside = "") {
        Session session({.contentFolder = folder.path, .testClock = true, .silent = true});
        Mistakes mistakes = MistakesOfCase(scene, beside);
        // The name with its colon has 14 characters, so the mistake then begins with its line, as
        // in "7: ". Mistakes in the tables keep their path, since that name isn't found in them.
        for (std::string& mistake : mistakes)
            if (size_t file = mistake.find("CtrlPanel.xml:"); file != mistake.npos) mistake.erase(0, file + 14);
        return mistakes;
    }
    TestFolder folder;
};

TEST_F(CaseCheckTest, FindsWhatWouldStopThePlayer) {
    // The unchanged case must be free of mistakes, otherwise the rows below would report more than
    // their own.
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
        {"<Click>", R"(<Click><OpenDialog><dialogAsset><dialogs face="wooried"/></dialogAsset></OpenDialog>)",
         "13: The portrait has no face \"wooried\" for view"},
        {" loopLogic=\"true\"", "", "4: The detective comes in only once without loopLogic=\"true\": door"},
        {"<SceneStart><PlayerComeIn/></SceneStart>", "", "3: Nobody lets the detective in (SceneStart, PlayerComeIn): study"},
        {" door=\"true\"", "", "3: There is no door: study"},
        {"rbSize=\"300 80\"/>", "rbSize=\"300 80\"/><Image name=\"lamp\" size=\"90 90\"/>",
         "7: Without takesTouches=\"false\", lamp keeps the touches from desk"},
        {"rbSize=\"300 80\"", "rbSize=\"600 500\"", "7: The detective can't get to desk"},
        {"stDir=", "supportMode=\"true\" supportStOffSet=\"0 900\" stDir=", "7: The second figure can't get to desk"},
        {"name=\"desk\"", "name=\"desk\" tag=\"scene\"", "7: The tag scene keeps the touches from desk"},
        {"id=\"2\"", "id=\"2\" depositItem=\"true\"", "7: A deposit needs a depositTag of its own: desk"},
        {"name=\"view\"", "name=\"view\" picture=\"marks/puff\"",
         "13: marks/puff doesn't say what it sounds like (docs/pictures.md): view"},
        {"<Click>", "<Click><PckItemsCheck pckItems=\"saw\"/>", "13: There is no item \"saw\" for view"},
        {"<Click>", "<Click><StateCheck stateValue=\"1\"/>", "13: StateCheck doesn't say what it asks about: view"},
        {"<Click>", "<Click><StateCheck target=\"desk\" stateValue=\"1\"/><ChangeState stateTargetGo=\"desk\" stateValue=\"2\"/>",
         "13: Nothing gives desk the state that is asked for by view"},
        {"<Click>", "<Rotate><additionActions tsfItem=\".\"/></Rotate><Click>",
         "13: The gesture moves nothing without goValue, or from minValue to maxValue: view"},
        {"<SceneStart>", "<Click/><SceneStart>", "4: Click never comes without a close-up around it: door"},
        {"<SceneStart>", "<Show/><SceneStart>", "4: Show never comes without active=\"false\": door"},
        {"<SceneStart>", "<OnTargetMoveCompleted/><SceneStart>",
         "4: OnTargetMoveCompleted never comes without sceneTrigger=\"true\": door"},
        {"<Click>", "<Dialog_EffectCall dialogAssetKey=\"cook\"/><Click>",
         "13: Dialog_EffectCall never comes without a dialogue of its key: view"},
        {"<Click><LevelCompleted/></Click>",
         R"(<clauses><OnFocusShow><OpenDialog><dialogAsset key="end"><dialogs/></dialogAsset></OpenDialog></OnFocusShow></clauses>)"
         R"(<clauses><Dialog_EffectCall dialogAssetKey="end"><LevelCompleted/></Dialog_EffectCall></clauses>)",
         "13: Without SwitchPlayerMove one can walk away from the talk whose end is awaited by view"},
        {"<Click><LevelCompleted/></Click>",
         R"(<clauses><OnFocusShow><SwitchPlayerMove PlayerCanMove="false"/><OpenDialog><dialogAsset key="end"><dialogs/></dialogAsset></OpenDialog></OnFocusShow></clauses>)"
         R"(<clauses><Dialog_EffectCall dialogAssetKey="end"/><WaitTime waitTime="20"/></clauses><clauses><WaitTime><LevelCompleted/></WaitTime></clauses>)",
         "13: A WaitTime cuts short the talk whose end is awaited by view"},
    };
    for (auto& [right, wrong, mistake] : cases) EXPECT_EQ(MistakesIn(With({{right, wrong}})), Mistakes{mistake});
}

TEST_F(CaseCheckTest, NoSoundBreaksOffOrNeverStops) {
    // A looped PlaySound needs a Stop somewhere, here on release, while wind without a loop counts
    // as cut off. The row with a null mistake must pass.
    const struct {
        const char *click, *mistake;
    } cases[] = {
        {R"(<Click clickSoundClip="wind"><ChangeState/></Click>)", "Played once, wind breaks off:"},
        {R"(<Click><PlaySound soundClip="wind" soundLoop="true"/></Click>)", "Nothing stops wind:"},
        {R"(<Click><PlaySound soundClip="wind" soundLoop="true"/></Click><PressUp><PlaySound soundClip="wind" soundOpeType="Stop"/></PressUp>)",
         nullptr},
    };
    for (auto& [click, mistake] : cases) {
        constexpr const char* END = "<LevelCompleted/></Click></JqTrigger>";
        std::string thing = fmt::format(R"({}<Image name="thing" size="90 90"><JqTrigger id="4">{}</JqTrigger></Image>)", END, click);
        EXPECT_EQ(MistakesIn(With({{END, thing.c_str()}})), mistake ? Mistakes{fmt::format("14: {} thing", mistake)} : Mistakes{}) << click;
    }
    auto place = [&](const char* sound) { return MistakesIn(With({{"<Node name=\"rooms\">", sound}})); };
    EXPECT_EQ(place(R"(<Node name="rooms"><SoundWhenShown clip="wind" loop="true"/>)"), Mistakes{});
    EXPECT_EQ(place(R"(<Node name="rooms"><SoundWhenShown clip="wind"/>)"), Mistakes{"2: Played once, wind breaks off: rooms"});
}

TEST_F(CaseCheckTest, DoorsLeadBothWays) {
    // The close-up in the study, the attic and the roof each lead to the room of that number.
    auto house = [&](const char* study, const char* attic, const char* roof, const char* entrance = "") {
        // Builds a room whose only door lets the detective in and, on arrival, leads to the given
        // room. Both rooms call their door hatch, so only the id tells the two apart.
        auto room = [](const char* name, int id, const char* to) {
            return fmt::format(
                R"(<Node name="{}" stretch="0"><Image name="hatch"><JqTrigger id="{}" door="true" sceneTrigger="true" loopLogic="true">)"
                R"(<SceneStart><PlayerComeIn/></SceneStart><OnTargetMoveCompleted><SwitchLevels switchLevelID="{}"/></OnTargetMoveCompleted>)"
                "</JqTrigger></Image></Node>",
                name, id, to);
        };
        std::string rooms = room("attic", 4, attic) + room("roof", 5, roof) + "</Node>\n<Node name=\"closeUps\">";
        std::string stairs =
            fmt::format(R"(<ChangeDoor door_entrance="{}"/><SwitchLevels switchLevelID="{}"/><LevelCompleted/>)", entrance, study);
        return MistakesIn(With({{"  </Node>\n  <Node name=\"closeUps\">", rooms.c_str()}, {"<LevelCompleted/>", stairs.c_str()}}));
    };
    // Study to attic to roof to study is a full round. The entrance #4 is the hatch in the attic,
    // room 1, to which the study leads; #5 is the one in the roof.
    EXPECT_EQ(house("1", "2", "0", "#4"), Mistakes{});
    EXPECT_EQ(house("1", "2", "0", "#5"), Mistakes{"13: The entrance hatch isn't in room 1: view"});
    // Attic and roof lead only to each other, so neither finds back to the study. In the next
    // house the roof leads to the attic and the attic to the study, but nothing leads to the roof.
    EXPECT_EQ(house("1", "2", "1"), (Mistakes{"11: No way leads back from attic", "11: No way leads back from roof"}));
    EXPECT_EQ(house("1", "0", "1"), Mistakes{"11: No way leads into roof"});
}

TEST_F(CaseCheckTest, WhoeverIsLowerMustAppearInFront) {
    const std::string rug = R"(<Image name="rug" at="-100 -300" size="300 100" takesTouches="false"/>)";
    auto chair = [](const char* at, const char* inside = R"(<JqTrigger roadBlock="true" rbSize="40 40"/>)") {
        return fmt::format(R"(<Image name="chair" at="{}" size="100 200" pivot="0.5 0" takesTouches="false">{}</Image>)", at, inside);
    };
    // The strings go in without line breaks, so the numbers stay those of CASE. The desk stands at
    // height -100 and spans 50 to 350, so a chair at 320, -250 is lower, overlaps it and must come
    // later; one at -200 spans -250 to -150 and doesn't meet it. The cushion at -300 lies within
    // the chair, which reaches from -400 to -200, and needs no road block.
    const struct {
        std::string beforeDoor, beforeDesk, afterDesk;
        Mistakes mistakes;
    } rooms[] = {
        {rug, "", chair("320 -250"), {}},
        {"", rug, "", {"7: What lies on the floor must come before doors and road blocks: rug"}},
        {"", chair("320 -250"), "", {"7: It stands behind chair, and must come before that: desk"}},
        {"", chair("-200 -400"), "", {}},  // far from the desk
        {chair("0 -250", ""), "", "", {"4: What stands on the floor needs a roadBlock: chair"}},
        {"", "", chair("-200 -400") + R"(<Image name="cushion" at="-200 -300" size="50 50" pivot="0.5 0"/>)", {}},
    };
    for (auto& room : rooms) {
        std::string scene = CASE;
        scene.insert(scene.find("    </Node>"), room.afterDesk);
        scene.insert(scene.find("<Image name=\"desk\""), room.beforeDesk);
        scene.insert(scene.find("<Image name=\"door\""), room.beforeDoor);
        EXPECT_EQ(MistakesIn(scene), room.mistakes) << scene;
    }
}

TEST_F(CaseCheckTest, ABubbleStaysLongEnoughToBeRead) {
    const std::string think = R"(<OpenMonolog monoAnchorTri="desk" monologAsset="hm"/>)", close = "<CloseMonolog/>";
    auto group = [](const std::string& results) { return "<stateCheckTriggers>" + results + "</stateCheckTriggers>"; };
    auto either = [](const std::string& groups) { return "<StateCheck>" + groups + "</StateCheck>"; };
    auto closedBy = [](const std::string& result) {
        return Mistakes{"13: " + result + " closes the bubble that has just been opened by view"};
    };
    // The groups of a StateCheck are alternatives, so a bubble opened in one and closed in another
    // is no mistake. They count as coming before the plain results beside them, wherever they are
    // written: a CloseMonolog in front of a check that opens is a mistake, while a check that
    // closes, followed by an opening, is right. Hiding the desk closes the bubble that is anchored
    // there; hiding the door doesn't.
    const std::pair<std::string, Mistakes> clicks[] = {
        {close + think, {}},
        {either(group(think) + group(close)), {}},
        {either(group(close)) + think, {}},
        {think + R"(<ChangeSprite hideItems="door"/>)", {}},
        {close + either(group(think)), closedBy("CloseMonolog")},
        {either(group(close) + group(think)) + think, closedBy("OpenMonolog")},
        {think + R"(<ChangeSprite hideItems="desk"/>)", closedBy("ChangeSprite")},
    };
    for (auto& [results, mistakes] : clicks) EXPECT_EQ(MistakesIn(With({{"<Click>", ("<Click>" + results).c_str()}})), mistakes) << results;
}

TEST_F(CaseCheckTest, NoBubbleOpensUnderTheNotebook) {
    // The door's event shows a thing that thinks: in the room, in the desk's close-up, or beside that.
    auto thinking = [&](const char* event, const char* anchor, const char* opens = "", const char* first = "") {
        std::string door = fmt::format(R"(sceneTrigger="true" sceneMask="true" {1} loopLogic="true">)"
                                       R"(<{0}><ChangeSprite showItems="idea"/></{0}>)",
                                       event, opens);
        std::string idea = fmt::format(
            R"(<Node name="closeUps"><Node name="idea" active="false"><JqTrigger id="4">)"
            R"(<Show><PlaySound soundClip="pop"/>{}<OpenMonolog monoAnchorTri="{}" monologAsset="hm"/></Show></JqTrigger></Node>)",
            first, anchor);
        return MistakesIn(With({{"loopLogic=\"true\">", door.c_str()}, {"<Node name=\"closeUps\">", idea.c_str()}}));
    };
    // When the door is pressed, an anchor in the room is in sight, but the idea among the
    // close-ups isn't, though it has just been shown. On arrival the idea is in sight, and the
    // view only if the door opens it with focusTrigger.
    EXPECT_EQ(thinking("PressDown", "desk"), Mistakes{});
    EXPECT_EQ(thinking("PressDown", "idea"), Mistakes{"4: The bubble at idea may be out of sight at PressDown of door"});
    EXPECT_EQ(thinking("OnTargetMoveCompleted", "idea"), Mistakes{});
    EXPECT_EQ(thinking("OnTargetMoveCompleted", "view", "focusTrigger=\"view\""), Mistakes{});
    EXPECT_EQ(thinking("OnTargetMoveCompleted", "view"),
              Mistakes{"4: The bubble at view may be out of sight at OnTargetMoveCompleted of door"});

    // At PressDown the view can be brought into sight, but that takes both results, the fade image
    // and the showing; either alone still counts as out of sight.
    const std::string uncover = R"(<DisplayCtrlFadeImg displayCtrlFadeImg="true"/>)", open = R"(<ChangeSprite showItems="view"/>)";
    Mistakes outOfSight{"4: The bubble at view may be out of sight at PressDown of door"};
    EXPECT_EQ(thinking("PressDown", "view", "", (uncover + open).c_str()), Mistakes{});
    EXPECT_EQ(thinking("PressDown", "view", "", uncover.c_str()), outOfSight);
    EXPECT_EQ(thinking("PressDown", "view", "", open.c_str()), outOfSight);
}

TEST_F(CaseCheckTest, ABubbleLeavesFreeWhatItSpeaksOf) {
    // One click shows the letter and opens a bubble at the mouth. At 300, 200 the letter is far
    // from it; at -235, -110 it is only 65 to the right and 140 above, where the bubble covers it.
    auto shown = [&](const char* at) {
        std::string thing =
            fmt::format(R"(<Image name="view" size="900 500" active="false"><Node name="mouth" at="-300 -250"><JqTrigger id="5"/></Node>)"
                        R"(<Image name="letter" at="{}" size="50 60" active="false"><JqTrigger id="4"/></Image>)",
                        at);
        return MistakesIn(
            With({{"<Click>", R"(<Click><ChangeSprite showItems="letter"/><OpenMonolog monoAnchorTri="mouth" monologAsset="p_hm"/>)"},
                  {"<Image name=\"view\" active=\"false\">", thing.c_str()}}));
    };
    EXPECT_EQ(shown("300 200"), Mistakes{});
    EXPECT_EQ(shown("-235 -110"), Mistakes{"13: The bubble at mouth covers letter, says view"});
}

TEST_F(CaseCheckTest, WhatIsClearedAwayStopsNobody) {
    // The wall is 2000 high, so there is no way round it. Hiding it at the start of the scene
    // isn't enough: without RefreshRoadBlock it still counts as standing in the way.
    auto behindAWall = [&](const char* results) {
        return MistakesIn(With({{"<Image name=\"desk\"",
                                 R"(<Node name="wall"><JqTrigger id="4" roadBlock="true" rbSize="90 2000"/></Node><Image name="desk")"},
                                {"<PlayerComeIn/>", results}}));
    };
    EXPECT_EQ(behindAWall(R"(<PlayerComeIn/><ChangeSprite hideItems="wall"/>)"), Mistakes{"7: The detective can't get to desk"});
    EXPECT_EQ(behindAWall(R"(<PlayerComeIn/><ChangeSprite hideItems="wall"/><RefreshRoadBlock/>)"), Mistakes{});
}

TEST_F(CaseCheckTest, AScriptMayShowOnlyWhatItKnows) {
    EXPECT_EQ(MistakesIn(With(
                  {{"<LevelCompleted/></Click></JqTrigger>", R"(<InvokeAction actionTrigger="a" actParamsObject="b"/></Click></JqTrigger>
      <Node name="a" active="false"><JqTrigger id="4"/></Node>
      <Node name="b"><Node name="partOfB" active="false"><JqTrigger id="5"/></Node></Node>
      <Node name="c" active="false"><JqTrigger id="6" canSearch="true" searchKey="c"/></Node>
      <Node name="d" active="false"><JqTrigger id="7"/></Node><HelperCtrl><groups key="d" paramMonoObj="d"/></HelperCtrl>
      <Node name="forgotten" active="false"><JqTrigger id="8"/></Node>)"}})),
              Mistakes{"19: Nothing that the player can do shows forgotten"});
}

TEST_F(CaseCheckTest, AnOpeningSceneEnds) {
    // MistakesIn checks a case, so this test makes its own session, and the file name stays in the
    // text. LevelCompleted doesn't end an opening scene; DramaFinish does.
    Session session({.contentFolder = folder.path, .testClock = true, .silent = true});
    EXPECT_EQ(MistakesOfOpening(CASE), Mistakes{"DramaPanel.xml:1: Nothing ends the opening scene (DramaFinish): DramaPanel"});
    EXPECT_EQ(MistakesOfOpening(With({{"<LevelCompleted/>", "<PlaySound soundClip=\"tap\"/><DramaFinish/>"}})), Mistakes{});
}

// The key opens the box that it lies in.
TEST_F(CaseCheckTest, FindsWhatWaitsForItself) {
    auto withKeyIn = [](const char* parent) {
        std::string scene = With({{"<Click><LevelCompleted/></Click></JqTrigger>", R"(</JqTrigger>
      <Node name="lock"><JqTrigger id="4"><PckItem packItemTag="key"><ChangeSprite showItems="box"/></PckItem></JqTrigger></Node>
      <Image name="box" active="false"><JqTrigger id="5"><Click><LevelCompleted/></Click></JqTrigger></Image>)"}});
        return scene.insert(scene.find('>', scene.find(parent)) + 1,
                            "<Node name=\"key\"><JqTrigger id=\"6\" packItem=\"true\" itemTag=\"key\"/></Node>");
    };
    EXPECT_EQ(MistakesIn(withKeyIn("name=\"view\"")), Mistakes{});
    EXPECT_EQ(MistakesIn(withKeyIn("name=\"box\"")), Mistakes{"16: Nothing that the player can do shows box"});
}

TEST_F(CaseCheckTest, ItsTablesFitTheScene) {
    folder.Write("Config.json", "{\"coin\": 3,\n\"coins\": 4}");
    folder.Write("InterrogateAsset.json", R"({"targetKey": ["cook"], "QADatas": [{"AKeys": ["ring", "knife"]}]})");
    // Each hint has its own line. The first is in order, as trigger 2 is the desk; the second
    // names a trigger, a text, a close-up and a mark that don't exist; the third misspells
    // tipType.
    folder.Write("TipAsset.json", R"({"Tips": [
{"id": "first", "tipInfos": [{"tipType": 1, "triggerID": 2}]},
{"id": "second", "closeMark": "seen", "focusKey": "desc", "tipInfos": [{"tipType": 3, "triggerID": 7}, {"tipType": 2, "textKey": "hm"}]},
{"id": "third", "tipInfos": [{"tiptype": 1}]}
]})");
    // Makes the desk the clue ring and the view the item saw, so ring is accepted among the AKeys
    // while knife isn't.
    std::string scene = With(
        {{"<LevelCompleted/>", "<OpenMonolog monoAnchorTri=\".\" monologAsset=\"hm\"/><TipMarkStep tipID=\"fourth\"/><LevelCompleted/>"},
         {"id=\"3\"", "id=\"3\" packItem=\"true\" itemTag=\"saw\""},
         {"id=\"2\"", "id=\"2\" clueItem=\"true\" itemTag=\"ring\""}});
    // The text hm is missed twice, once for the hint and once for the view's monologue. Scenes in
    // the tests above use hm too, but they name no case folder, and no missing text is reported
    // for them.
    EXPECT_EQ(MistakesIn(scene, "cases/box"), (Mistakes{
                                                  "cases/box/Config.json:2: There is no field named coins",
                                                  "cases/box/TipAsset.json:4: There is no field named tiptype",
                                                  "7: There is no picture cases/box/ring.xml for desk",
                                                  "7: The case has no text Clue_name_ring for desk",
                                                  "7: The case has no text Clue_detail_ring for desk",
                                                  "13: There is no picture cases/box/saw.xml for view",
                                                  "cases/box/InterrogateAsset.json:1: The scene has no clue knife",
                                                  "cases/box/InterrogateAsset.json:1: Nobody in the line-up is cook",
                                                  "1: The case has no text Level_title: CtrlPanel",
                                                  "1: The case has no text Level_detail: CtrlPanel",
                                                  "13: TipAsset.json has no hint fourth for view",
                                                  "cases/box/TipAsset.json:3: There is no trigger 7 for the hint second",
                                                  "cases/box/TipAsset.json:3: The case has no text hm for the hint second",
                                                  "cases/box/TipAsset.json:3: There is no close-up desc for the hint second",
                                                  "cases/box/TipAsset.json:3: No TipMark sets seen for the hint second",
                                                  "13: The case has no text hm for view",
                                              }));
}

}  // namespace
