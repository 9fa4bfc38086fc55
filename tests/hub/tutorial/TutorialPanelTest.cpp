/*
 * Tests the rules of the tutorial panel and of the view that draws it: what can be touched, when a
 * guide gives way, when pop-ups may come and where the words go. Three buttons serve as targets
 * and share one counter of clicks, so a tap that gets through shows as a higher count. Most tests
 * open a guide with Show, move it on with Next and ask Reaches for the outcome. The last ones go
 * through the tables of all modes, and drive the view directly to place the words on two shapes of
 * screen.
 */
#include <gtest/gtest.h>

#include "app/Sight.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/widgets/TextBlend.h"
#include "helpers/WholeStory.h"
#include "hub/tutorial/TutorialPanel.h"
#include "platform/language/I18n.h"

namespace hub {
namespace {

// The modes are taken to be numbered from 0 to 58 without gaps, as the loops below cast each
// number to a mode.
constexpr int MODES = 59;

class Guides : public testing::Test {
protected:
    // Called by each test itself and not from SetUp, because GuidesOnAPhone has to set the screen
    // first.
    void Start() {
        game.Start({});
        game.Play("wait 2");
        Session::Get<Templates>().Add("Thing", R"(<Image name="thing" size="160 160"><Button/></Image>)");
        for (Ref<Node>* thing : {&first, &second, &third}) {
            *thing = Session::Get<Templates>().Get("Thing").Make(Panels().LayerNode(PanelLayer::center));
            (*thing)->Get<Button>()->onClick.Add({thing->Get(), [this] { ++taps; }});
        }
        // Far enough apart that a tap on one can't reach another.
        first->SetPosition({200, 500}), second->SetPosition({540, 900}), third->SetPosition({880, 1300});
    }
    void TearDown() override { game.Play("expect errors 0"); }

    static void Show(Args args) { Panels().ShowPanel(TUTORIAL_PANEL, std::move(args)); }
    // Without arguments the message goes to whatever guide is open. With a mode it counts only for
    // that guide.
    static void Next(Args args = {}) { Panels().Notification(Tutorial_nextStep, std::move(args)); }
    static bool IsOpen() { return Panels().CheckPanelShow(TUTORIAL_PANEL); }
    // Only for an open panel and a part it has, since the result isn't checked.
    static Node& Part(const char* name) { return *Panels().Live(TUTORIAL_PANEL.name)->node->FindBelow(name); }
    // True if the tap raised the counter. All three buttons raise the same one, so this relies on
    // them not lying over each other.
    bool Reaches(const Ref<Node>& thing) {
        int before = taps;
        game.Play(fmt::format("wait 0.1 \n tap {} {}", thing->Position().x, thing->Position().y));
        return taps > before;
    }

    WholeStory game;
    Ref<Node> first, second, third;
    int taps = 0;
};

TEST_F(Guides, OnlyEachStepsTargetCanBeTouched) {
    Start();
    Show({TutMode::tips, first, second, third});
    EXPECT_TRUE(Reaches(first));
    EXPECT_FALSE(Reaches(second));
    // The open guide is tips, so a step for openMap mustn't move it on.
    Next({TutMode::openMap});
    EXPECT_TRUE(Reaches(first)) << "another guide's message";
    Next({TutMode::tips});
    EXPECT_FALSE(Reaches(first));
    EXPECT_TRUE(Reaches(second));
    Show({TutMode::tips, first, second, third});
    EXPECT_TRUE(Reaches(first)) << "it begins anew";
    // Two steps in a row, with no frame between them, have to count as two: the target is now the
    // third button.
    Next(), Next();
    EXPECT_FALSE(Reaches(second)) << "a clear veil still filters";
    EXPECT_TRUE(Reaches(third));
    EXPECT_EQ(Panels().NotificationFunc(Tutorial_mode), TutMode::tips);
    Next();
    EXPECT_FALSE(Panels().Live(TUTORIAL_PANEL.name));
    game.Play("expect save TutorialData.decodeLevel_tips true");

    Show({TutMode::tavg_special_option, first, first});
    // This step names no new target, so the guide has to stay where it is. It goes on with the
    // next message, which brings the second button.
    Next({TutMode::tavg_special_option});
    EXPECT_TRUE(Reaches(first)) << "the lie came before the truth";
    Next({TutMode::tavg_special_option, second, second});
    EXPECT_TRUE(Reaches(second));
    Next({TutMode::tavg_special_option});
    game.Play("expect save TutorialData.tavg_special_option true");

    Show({TutMode::capture, first});
    // Skipping counts as having finished: the flag is stored just as after the last step.
    game.Play("wait 0.1 \n tap TutorialPanel/skipBtn \n expect save TutorialData.decodeLevel_capture true");
    EXPECT_FALSE(IsOpen());
}

TEST_F(Guides, NoneTrapsAPlayer) {
    Start();
    for (int number = 0; number < MODES; ++number) {
        auto mode = static_cast<TutMode>(number);
        // A guide whose first step has no target can open without one, so it isn't tried here.
        if (!GuideOf(mode).steps[0].target) continue;
        // Opened with the mode alone. A veil without a hole would block the whole screen, so the
        // panel has to close itself.
        Show({mode});
        game.Play("wait 0.05");
        EXPECT_FALSE(IsOpen()) << TypeOf<TutMode>().EnumNameOf(number) << " without its targets";
    }

    first->SetActive(false), second->SetActive(false);
    // This guide takes four targets. The first two are inactive, so it has to begin with the third
    // at once, without a single Next.
    Show({TutMode::murder, first, second, third, third});
    EXPECT_TRUE(Reaches(third)) << "what was used already is passed over";

    first->SetActive(true), second->SetActive(true);
    Show({TutMode::openMap, first});
    EXPECT_FALSE(Reaches(second));
    first->SetActive(false);
    // The guide gives way only after a while, so a target that is gone for a moment doesn't open
    // the screen. Once the target is back, the veil blocks again.
    game.Play("wait 1.6");
    EXPECT_TRUE(Reaches(second)) << "it steps aside for a target that has gone";
    first->SetActive(true);
    EXPECT_FALSE(Reaches(second));

    game.Play("panel NewClothesPanel");
    Show({TutMode::openMap, first});
    // With another panel open the same guide doesn't just step aside but closes.
    game.Play("wait 1.6 \n expect no TutorialPanel \n hide panel NewClothesPanel");

    Show({TutMode::none});
    EXPECT_FALSE(Reaches(second));
    // This mode blocks touches without pointing at anything, so a time limit is all that frees the
    // player.
    game.Play("wait 8");
    EXPECT_TRUE(Reaches(second)) << "what it waited for never came";
}

TEST_F(Guides, PopUpsWaitUntilTheGuideIsThroughWithTheScreenItHasLedTo) {
    Start();
    Show({TutMode::openMap, first});
    game.Play("wait 0.2");
    Panels().EnqueuePanelPop("NewClothesPanel");
    // Another panel opens and closes while the guide is still there. Even that mustn't bring the
    // waiting pop-up.
    game.Play("panel PureStorePanel 3 \n wait 1 \n expect popups PureStorePanel \n key back");
    Next();
    game.Play("wait 0.2 \n expect popups NewClothesPanel");
}

TEST_F(Guides, WordsBeginAnewAfterWhatCoveredThem) {
    Start();
    Show({TutMode::openMap, first});
    game.Play("wait 0.2 \n panel NewClothesPanel \n wait 1 \n expect no tutorialText \n hide panel NewClothesPanel \n wait 6");
    auto* words = Part("tipText").Get<TextBlend>();
    // Counts what is drawn after six seconds, then has all the words shown at once. Equal numbers
    // mean that the text had begun again and run to its end.
    size_t drawn = words->CurrentMesh().vertices.size();
    words->ShowAll();
    EXPECT_EQ(drawn, words->CurrentMesh().vertices.size());
}

TEST_F(Guides, TheWordsAboutTheLieLeaveTheTruthInSight) {
    Start();
    // The two buttons are 160 high and 280 apart, so 120 is free between them. The words belong to
    // the upper one and would easily cover the lower one, which is no longer the target.
    first->SetPosition({540, 420});
    second->SetPosition({540, 140});
    Show({TutMode::tavg_special_option, first});
    Next({TutMode::tavg_special_option, second});
    // Stops the test if the guide isn't at its second step, since the place of the words would
    // then say nothing.
    ASSERT_TRUE(Reaches(second));
    EXPECT_FALSE(Part("tutorialText").WorldRect().Overlaps(first->WorldRect()));
}

TEST_F(Guides, EveryModeHasItsTable) {
    Start();
    for (int number = 0; number < MODES; ++number) {
        Guide guide = GuideOf(static_cast<TutMode>(number));
        // Each table has to name the mode it was fetched for, which shows an entry that is out of
        // place.
        EXPECT_EQ(static_cast<int>(guide.mode), number);
        for (const GuideStep& step : guide.steps) {
            // A step can only report if its guide says where to.
            EXPECT_TRUE(!step.report || guide.report) << number;
            if (!step.textKey) continue;
            std::string text = I18n::GetText(step.textKey);
            // A text that equals its key counts as a missing translation.
            EXPECT_TRUE(!text.empty() && text != step.textKey) << step.textKey;
        }
    }
}

class GuidesOnAPhone : public Guides, public testing::WithParamInterface<const char*> {};

TEST_P(GuidesOnAPhone, WordsStayOnTheScreenAndOffTheirTarget) {
    // Comes before Start, so that the game begins on this screen already.
    game.Play(GetParam());
    Start();
    // Opened just to have a live view. From here on the steps go straight to the view, past the
    // panel.
    Show({TutMode::none});
    auto& view = *Part("view").Get<GuideView>();
    Rect screen = view.node->WorldRect();
    for (const char* language : {"English", "German", "Arabic"}) {
        game.Play(std::string("language ") + language);
        for (int number = 0; number < MODES; ++number)
            for (GuideStep step : GuideOf(static_cast<TutMode>(number)).steps) {
                if (!step.textKey || !step.target) continue;
                // The step is a copy, so the tables stay as they are. All its targets give way to
                // the one button, because the real ones aren't on this screen.
                step.target = Given<1>, step.second = step.holeOn = step.handOn = step.scale = nullptr;
                view.Show(step, {{0, first}});
                // From nearly the top to nearly the bottom: on a screen 1920 high the button goes
                // from about y 77 to y 1843, so the words have to change sides.
                for (float share : {0.04f, 0.15f, 0.5f, 0.85f, 0.96f}) {
                    first->SetPosition({900, screen.h * share});
                    // Places the words for the new position at once, so no frame has to pass.
                    view.Follow();
                    Rect words = Part("tutorialText").WorldRect();
                    EXPECT_FALSE(words.Overlaps(first->WorldRect())) << step.textKey << " " << language << " " << share;
                    // With both corners inside, the whole rectangle is.
                    EXPECT_TRUE(screen.Contains(words.Min()) && screen.Contains(words.Max())) << step.textKey << " " << share;
                }
            }
    }
}
INSTANTIATE_TEST_SUITE_P(Shapes, GuidesOnAPhone, testing::Values("screen 1080 1920 0 0", "screen 1080 2400 100 60"));

}  // namespace
}  // namespace hub
