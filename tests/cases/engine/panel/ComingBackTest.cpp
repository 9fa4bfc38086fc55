/*
 * Ends the game at different points of one case and checks that the reopened case shows the same
 * picture, words and marks. Each return goes through ComeBack, which waits for a save, closes or
 * kills the game as the test's parameter says, and opens the case again. What is seen is asked of
 * Sight, while walking and completion are asked of the scene and the panel.
 */
#include "CaseTest.h"
#include "app/Sight.h"
#include "engine/scene/Template.h"

namespace cases {
namespace {

// A drawer's close-up in which a touch begins the ending: a thought, a talk, and the closing picture.
constexpr const char* DRAWER_CASE = R"(<Node>
  <DecodeCtrl/>
  <Node name="rooms">
    <Use template="room/Room" name="study">
      <Image name="door" at="340 -70" picture="room/door_oak">
        <JqTrigger id="1" door="true" doorOffSet="0 -70" loopLogic="true">
          <SceneStart><PlayerComeIn/><DialogMarkCtrl dialogMarkTrigger="guest" dialogMarkShow="true"/></SceneStart>
        </JqTrigger>
      </Image>
      <Image name="drawers" at="-320 -92" picture="furniture/drawers_oak">
        <JqTrigger id="2" sceneTrigger="true" focusTrigger="#20" stOffSet="0 -70"/>
      </Image>
      <Node name="guest" at="0 -200"><JqTrigger id="3"/></Node>
      <Use template="room/Thought" name="inTheRoom" at="-100 100" id="4"/>
      <Node name="ending" active="false">
        <JqTrigger id="5">
          <clauses><Show><SwitchPlayerMove/><DialogMarkCtrl dialogMarkTrigger="guest"/><OpenMonolog monoAnchorTri="inTheRoom" monologAsset="Level_title"/></Show></clauses>
          <clauses><WaitTime waitTime="3"><CloseMonolog/><OpenDialog><dialogAsset key="end"><dialogs keys="Level_detail;Level_title"/></dialogAsset></OpenDialog></WaitTime></clauses>
          <clauses><Dialog_EffectCall dialogAssetKey="end"/></clauses>
          <clauses><WaitTime waitTime="1"><CtrlContent/></WaitTime></clauses>
          <clauses><WaitTime waitTime="3"><LevelCompleted/></WaitTime></clauses>
        </JqTrigger>
      </Node>
    </Use>
  </Node>
  <Node name="closeUps">
    <Node name="views" stretch="0">
      <Image name="drawer" stretch="0" picture="closeup/surface_wood_oak" active="false">
        <JqTrigger id="20" focus="true" focusKey="drawer" loopLogic="true">
          <OnFocusShow><OpenMonolog monoAnchorTri="inTheRoom" monologAsset="Level_detail"/></OnFocusShow>
        </JqTrigger>
        <Image name="letter" size="380 260" picture="closeup/envelope"><JqTrigger id="21"><Click><ChangeSprite showItems="ending"/></Click></JqTrigger></Image>
      </Image>
    </Node>
  </Node>
</Node>)";

// The game is closed in the middle of a case, and opened again.
class ComingBackTest : public CaseTest, public testing::WithParamInterface<bool> {
protected:
    // The template belongs to the session, so it is added again after each restart, before the
    // case is opened.
    void Open() {
        Session::Get<Templates>().Add("cases/test/CtrlPanel", DRAWER_CASE);
        CaseTest::Open("test");
        Seconds(0.5f);
    }
    void ComeBack() {
        Seconds(1.1f);  // a kill loses what came after the last save
        StartAgain(GetParam());
        Open();
    }
    bool Shows(const char* name) {
        return std::ranges::any_of(Sight::Named(name), [](Node* node) { return Sight::IsVisible(*node); });
    }
    // An empty answer means that no thought is in sight.
    std::string Thought() {
        Seconds(1);  // letter by letter
        return Shows("MonologCtrl") ? Sight::TextOf(Sight::Find("MonologCtrl/textPrefab")) : "";
    }
    bool GuestIsMarked() { return std::ranges::count(Sight::LookOf(*Thing(3).node), "bubble") > 0; }
    bool MayWalk() { return Scene()->MayLeave(); }
};

TEST_P(ComingBackTest, AnEndingGoesOnWithItsPictureAndItsWords) {
    Open();
    LookAt(2);
    // This touch activates the node of trigger 5, whose clauses then run one after another: the
    // thought, three seconds later the talk, then the closing picture and the completion.
    Tap(21);

    ComeBack();
    EXPECT_TRUE(Shows("letter"));
    // These are the words of the ending. The drawer's own thought, which opens with the close-up,
    // would show that the ending had been forgotten.
    EXPECT_EQ(Thought(), "The last letter");
    EXPECT_FALSE(GuestIsMarked());
    EXPECT_FALSE(MayWalk());

    WaitFor([&] { return Shows("DialogCtrl"); });
    ComeBack();
    EXPECT_TRUE(Shows("DialogCtrl"));
    EXPECT_FALSE(Shows("letter"));
    EXPECT_EQ(Thought(), "");

    // One tap for each of the two keys in the dialogue. Its end lets the next clause go on, and a
    // second later the closing picture comes.
    HearOut(2);
    WaitFor([&] { return Shows("letter"); });
    ComeBack();
    EXPECT_TRUE(Shows("letter"));
    EXPECT_EQ(Thought(), "");
    EXPECT_FALSE(GuestIsMarked());
    EXPECT_FALSE(Scene()->node->IsTouchable());  // the closing picture answers no touch

    // LevelCompleted waits three seconds behind the closing picture, so coming back must neither
    // skip that wait nor lose it.
    EXPECT_FALSE(Panel().ListData().completed);
    WaitFor([&] { return Shows("WinPanel"); });
    EXPECT_TRUE(Panel().ListData().completed);
}

// The counterpart: the letter isn't touched, so the ending never began. The close-up and its
// thought are then not restored, and he is free in the room with the guest still marked.
TEST_P(ComingBackTest, WhoMayWalkFindsHisNotebook) {
    Open();
    LookAt(2);
    ComeBack();
    EXPECT_FALSE(Shows("letter"));
    EXPECT_EQ(Thought(), "");
    EXPECT_TRUE(GuestIsMarked());
    EXPECT_TRUE(MayWalk());
}

// False closes the game properly, true abandons the store first.
INSTANTIATE_TEST_SUITE_P(ClosedOrKilled, ComingBackTest, testing::Bool());

}  // namespace
}  // namespace cases
