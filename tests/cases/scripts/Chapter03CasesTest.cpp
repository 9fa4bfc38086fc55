/*
 * Checks puzzles of chapter three by calling the triggers' actions directly, without taps on the
 * screen. LookAt opens a case and brings up one close view, after which a test clicks triggers and
 * reads sounds, positions, colours or wheel faces. Because Click goes past the touch handling,
 * whether a graphic can be tapped is checked separately through takesTouches.
 */
#include "../engine/panel/CaseTest.h"
#include "engine/draw/RawImage.h"
#include "engine/scene/Scene.h"
#include "engine/sound/SoundSource.h"
#include "engine/touch/ScrollView.h"
#include "framework/player/AudioManager.h"

namespace cases {
namespace {

class Chapter03CasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Scene()->node->FindBelow(name); }
    JqTrigger& Trigger(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    Graphic& Drawn(const std::string& name) { return *At(name).Get<Graphic>(); }
    void Click(const std::string& name) { Trigger(name).CheckAction_Click(); }
    void LookAt(const std::string& key, const std::string& view) {
        Open(key);
        Seconds(1);
        Trigger(view).ShowItem();
        Trigger(view).CheckAction_OnFocusShow();
    }
    // The sounds that begin in that time, each with the tenth of a second in which it does.
    std::string Listen(float seconds) {
        // Stopping a source once it is noted keeps it from being reported again in the next frame.
        // The time is a whole-number division: frame 17 gives 18 / 6 = 3, and frames 17 to 22
        // share that tenth.
        std::string heard;
        for (int frame = 1; frame <= seconds * 60; ++frame) {
            Frame();
            for (SoundSource* source : Session::Get<::Scene>().Root().Child("Audio_Decode")->AllInTree<SoundSource>()) {
                if (!source->IsPlaying()) continue;
                heard += source->clip.ToText() + "@" + std::to_string((frame + 1) / 6) + " ";
                source->Stop();
            }
        }
        return heard;
    }
    // The picture holds six faces, so a window offset of 5/6 reads as 5. Between two digits the
    // result is a fraction.
    float Face(const std::string& wheel) { return At(wheel).Get<RawImage>()->window.y * 6; }
};

TEST_F(Chapter03CasesTest, ThePianoPlaysItsFourNotesUnlessACrashCutsThemShort) {
    AudioManager::Init();
    LookAt("009", "pianoView");
    Trigger("quilt").stateValue = 1;
    // Lets sounds from opening the view pass and drops the result, so the next call hears only the
    // pedal's notes.
    Listen(4);
    Click("pedal");
    EXPECT_EQ(Listen(2.8f), "asks_c@3 asks_a@10 asks_f@17 asks_e@23 ");
    EXPECT_FALSE(At("played").IsActive());
    Seconds(0.3f);
    EXPECT_TRUE(At("played").IsActive());

    // The tune is cut after two of its four notes. The following three seconds must bring the
    // crash alone, which shows that the remaining notes were called off, and "played", on since
    // the first run, must be off again.
    Click("pedal");
    EXPECT_EQ(Listen(1.2f), "asks_c@3 asks_a@10 ");
    Click("keyboard");
    EXPECT_EQ(Listen(3), "piano_crash@0 ");
    EXPECT_TRUE(At("crashed").IsActive());
    EXPECT_FALSE(At("played").IsActive());
}

TEST_F(Chapter03CasesTest, TheTrayBearsWhatWasChosenAndOnlyVegetablesCount) {
    LookAt("030", "hatchView");
    for (std::string food : {"lettuce", "fish", "potatoes", "sausage", "bananas", "maize"}) {
        SCOPED_TRACE(food);
        EXPECT_FALSE(At("fed").IsActive());
        Trigger("opening").CheckAction_PckItem("p_" + food);
        Click("bell");
        // Fish and sausage put nothing on the tray to wait for, so the next food follows at once.
        // The other four are the ones that count, and "fed" must stay off until the last of them,
        // maize.
        if (food == "fish" || food == "sausage") continue;
        Seconds(0.3f);
        EXPECT_EQ(At("Food").Children()[0]->Name(), food + "Dish");
        EXPECT_EQ(At("Food").AllInTree<JqTrigger>(Node::Which::Active).size(), 1u);
        EXPECT_EQ(At("tray").AnchoredPosition(), (Vec2{-403.6f, 172}));
        EXPECT_EQ(At("tray").Scale().x, 1);
        Seconds(2);
    }
    EXPECT_TRUE(At("fed").IsActive());
}

TEST_F(Chapter03CasesTest, AWheelTurnsOnFromFiveToNoughtAndShowsItsDigitAfterARestart) {
    LookAt("034", "boxView");
    for (int i = 0; i < 5; ++i) Click("Mima_2"), Seconds(0.2f);
    EXPECT_NEAR(Face("Mima_2"), 5, 0.001f);
    Click("Mima_2");
    Frames(5);
    // A face above 5.3 on the way from 5 to 0 shows that the wheel rolls onward and not back
    // through 4.
    EXPECT_GT(Face("Mima_2"), 5.3f);
    EXPECT_FALSE(Drawn("Mima_2").takesTouches);
    Seconds(0.2f);
    EXPECT_EQ(Face("Mima_2"), 0);

    // Leaves the wheels at 2, 4 and 5. The pause comes before each click here, so the last turn of
    // Mima_4 is still under way when the case is restarted.
    for (const char* wheel : {"Mima_1", "Mima_1", "Mima_2", "Mima_2", "Mima_2", "Mima_2", "Mima_4", "Mima_4", "Mima_4", "Mima_4", "Mima_4"})
        Seconds(0.2f), Click(wheel);
    StartAgain();
    LookAt("034", "boxView");
    EXPECT_NEAR(Face("Mima_2"), 4, 0.001f);
    EXPECT_NEAR(Face("Mima_4"), 5, 0.001f);
    EXPECT_TRUE(Drawn("Mima_4").takesTouches) << "though it was saved in mid-turn";

    EXPECT_FALSE(At("opened").IsActive());
    // One step on Mima_5 completes the combination of 2, 4, 5 and 1 on the wheels turned here.
    // After that a click on Mima_1 no longer moves it from 2.
    Click("Mima_5");
    EXPECT_TRUE(At("opened").IsActive());
    Click("Mima_1");
    EXPECT_EQ(Trigger("Mima_1").stateValue, 2);
    StartAgain();
    LookAt("034", "boxView");
    EXPECT_FALSE(Drawn("Mima_1").takesTouches);
}

TEST_F(Chapter03CasesTest, TheWrongSumsTakeTapsOnlyNearTheTopUntilThePaperIsMarked) {
    struct Paper {
        std::string pupil, sum;
        float farEnough;
    };
    for (auto& [pupil, sum, farEnough] : {Paper{"girl", "Sum2", 0.2f}, Paper{"boy", "Sum3", 0.8f}}) {
        SCOPED_TRACE(pupil);
        StartAgain();
        LookAt("038", pupil + "View");
        Trigger(pupil + "Paper").ShowItem();
        // Adds two booleans: 2 means both wrong sums take taps, 0 neither, and a 1 would fail
        // every check below. Height 1 is the top of the paper and 0 the bottom.
        auto tappableAt = [&](float height) {
            At(pupil + "Paper").Get<ScrollView>()->SetNormalizedPosition({0, height});
            Frames(2);
            return Drawn(pupil + sum).takesTouches + Drawn(pupil + "Sum5").takesTouches;
        };
        EXPECT_EQ(tappableAt(farEnough + 0.01f), 2);
        EXPECT_EQ(tappableAt(farEnough - 0.01f), 0);
        EXPECT_EQ(tappableAt(1), 2);
        Trigger(pupil + "Paper").stateValue = 1;
        EXPECT_EQ(tappableAt(0), 2);
    }
}

TEST_F(Chapter03CasesTest, TheCobblerTurnsAndFadesBeforeTheMemoryDoes) {
    Open("027");
    Trigger("memory").ShowItem();
    Trigger("farewell").ShowItem();
    EXPECT_LT(At("cobbler").Scale().x, 0);
    WaitFor([this] { return At("cobbler").Scale().x > 0; }, 3);
    // The cobbler is nearly gone after 1.95 seconds while both memory layers are still at full
    // alpha, 1 + 1 = 2. They have vanished 1.1 seconds later, so the two fades run one after the
    // other.
    Seconds(1.95f);
    EXPECT_LT(Drawn("cobbler").color.a, 0.05f);
    EXPECT_EQ(Drawn("sepia").color.a + Drawn("powder").color.a, 2);
    Seconds(1.1f);
    EXPECT_EQ(Drawn("sepia").color.a + Drawn("powder").color.a, 0);
}

}  // namespace
}  // namespace cases
