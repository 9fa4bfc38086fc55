#include "../engine/panel/CaseTest.h"
#include "cases/engine/records/UICommand.h"
#include "engine/draw/Image.h"

namespace cases {
namespace {

class MurderCasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Panel().node->FindBelow(name); }
    int& State(const std::string& name) { return At(name).Get<JqTrigger>()->stateValue; }
    void Touch(const std::string& name) { Tap(At(name).Get<JqTrigger>()->GetPicCenterWorldPosition()); }
    void GoTo(const std::string& thing, const std::string& view) {
        Seconds(1);
        Touch(thing);
        WaitFor([&] { return At(view).IsActiveInTree(); });
        Seconds(0.6f);
    }
};

TEST_F(MurderCasesTest, TheChestsWheelsGoRoundAndShowTheirDigitsAfterARestart) {
    auto shown = [this] {
        std::string digits;
        for (const char* wheel : {"wheel1", "wheel2", "wheel3", "wheel4"}) digits += At(wheel).Get<Image>()->picture.ToText().back();
        return digits;
    };
    Open("Murder007");
    Seconds(1);
    Touch("stairs");
    WaitFor([this] { return At("lampRoom").IsActive(); });
    GoTo("chest", "chestView");
    for (int turn = 0; turn < 10; ++turn) Touch("turn1");
    for (const char* wheel : {"turn2", "turn4", "turn4"}) Touch(wheel);
    EXPECT_EQ(shown(), "0102");

    StartAgain();
    Open("Murder007");
    EXPECT_EQ(shown(), "0102");
}

class PerfumeTest : public MurderCasesTest {
protected:
    using Contents = std::vector<int>;
    void GoToTubes() {
        Open("Murder008");
        GoTo("bench", "tubesView");
    }
    void Pour(char from, char into) {
        for (char tube : {from, into}) Touch(std::string("tube") + tube);
    }
    Contents Held() { return {State("tubeA"), State("tubeB"), State("tubeC"), State("tubeD")}; }
    Contents Seen() {
        Contents all;
        for (Node* tube : At("tubes").Children()) {
            int content = 0;
            for (size_t layer = 0; layer < 4; ++layer)
                for (Node* colour : tube->Child(layer)->Children())
                    if (colour->IsActive()) content = content * 10 + static_cast<int>(colour->SiblingIndex()) + 1;
            all.push_back(content);
        }
        return all;
    }
};

TEST_F(PerfumeTest, LayersMoveWhenTheTubeHasTiltedAndStayAfterARestart) {
    GoToTubes();
    State("tubeA") = 1222;
    Vec2 place = At("tubeA").LocalPosition();
    Pour('A', 'C');
    Seconds(1.35f);
    EXPECT_EQ(Held(), (Contents{1222, 2132, 12, 33}));
    Seconds(0.2f);
    EXPECT_EQ(Seen(), (Contents{12, 2132, 1222, 33}));
    Seconds(0.3f);
    EXPECT_NE(At("tubeA").LocalPosition(), place);
    Seconds(0.2f);
    EXPECT_EQ(At("tubeA").LocalPosition(), place);

    Pour('A', 'C');  // full
    Pour('B', 'A');
    Seconds(1.2f);
    StartAgain();
    GoToTubes();
    EXPECT_EQ(Seen(), (Contents{12, 2132, 1222, 33}));
    EXPECT_EQ(At("tubeB").LocalPosition().y, place.y) << "it was in the air";
    Pour('B', 'A');
    Seconds(2);
    EXPECT_EQ(Seen(), (Contents{122, 213, 1222, 33}));
}

TEST_F(PerfumeTest, OnlyTheTopColourIsPouredAndOnlyOntoItsLikeOrIntoAnEmptyTube) {
    struct Row {
        int from, into, left, got;
    };
    GoToTubes();
    for (Row row : {Row{3, 13, 0, 133}, {2133, 0, 21, 33}, {2222, 0, 0, 2222}, {12, 21, 12, 21}, {0, 2, 0, 2}}) {
        State("tubeA") = row.from, State("tubeB") = row.into;
        Pour('A', 'B');
        Seconds(2);
        EXPECT_EQ(Held(), (Contents{row.left, row.got, 12, 33})) << row.from << " onto " << row.into;
    }
}

TEST_F(PerfumeTest, BeginningAnewStopsEveryPourAndASkipGivesThePureViolet) {
    GoToTubes();
    Pour('A', 'D');
    Pour('B', 'C');
    Touch("again");
    Seconds(2);
    EXPECT_EQ(Seen(), (Contents{1213, 2132, 12, 33}));

    Pour('A', 'D');
    Panel().Invoke(DecodePanel_TipsSkip, {std::string("poured")});
    Seconds(2);
    EXPECT_EQ(Seen(), (Contents{222, 2, 1111, 3333}));
    EXPECT_FALSE(At("tubeC").IsActive());
    EXPECT_TRUE(At("pure").IsActive());
    EXPECT_EQ(At("pure").Position(), At("tubeC").Position());
}

}  // namespace
}  // namespace cases
