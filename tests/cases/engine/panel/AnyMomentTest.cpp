/*
 * Plays a case, breaks off at a random frame, does one Deed to it, enters again and checks that
 * the player still has what he had. Interrupt leads these rounds, and a class for each case
 * supplies PlayOn. Since PlayOn can be cut off anywhere by Interrupted, it looks at the state of
 * the case and goes on from there instead of following a fixed list. A solved case is left and
 * entered anew, so the rounds continue. The luck is seeded from the Deed, so the same moments are
 * drawn in each run.
 */
#include <algorithm>
#include <random>

#include "CaseTest.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/UICommand.h"
#include "doors/Decode.h"
#include "engine/scene/Scene.h"
#include "framework/modules/ModuleManager.h"

namespace cases {
namespace {

enum class Deed { leave, restart, lose, kill, close, backAndForth };

// Whatever happens to a case, at whatever moment: nothing is lost, nothing is left behind, and it can be played to its end.
class AnyMomentTest : public CaseTest, public testing::WithParamInterface<Deed> {
protected:
    // Interrupts the player that often, each time after at most that many frames. Every tenth time he may finish the case.
    void Interrupt(const std::string& key, int moments, int longest) {
        TutorialManager::Change().decodeLevel_1 = true;
        std::mt19937 luck(static_cast<unsigned>(GetParam()) + 7);
        Enter(key);
        for (int i = 1; i <= moments && !HasFailure(); ++i) {
            SCOPED_TRACE("moment " + std::to_string(i));
            // With a longest of 700 this gives 0 to 699 frames. It must be set before PlayOn,
            // which is to be cut off when they have passed.
            interruptIn = static_cast<int>(luck() % longest);
            try {
                PlayOn();
            } catch (Interrupted) {
            }
            // Switches the interruption off, so that the deed, the way back in and the finishing
            // run aren't cut short themselves.
            interruptIn = -1;
            if (!Solved()) {
                // A copy, because the deed may close the panel that holds the data.
                DecodeLevelSaveData before = Saved();
                Do(GetParam());
                Enter(key);
                // After a kill or a restart the player may rightly stand further back, so the
                // comparison is left to the other deeds.
                if (GetParam() != Deed::kill && GetParam() != Deed::restart) ExpectNothingLost(before);
                if (i % 10 == 0 && !Solved()) PlayOn();  // the finger that was lifted meanwhile may have solved it
            }
            if (!Solved()) continue;
            Leave();
            Enter(key);
        }
    }
    virtual void PlayOn() = 0;  // does what is still to be done

    // ---- the player ----
    DecodeLevelSaveData& Saved() { return *Panel().CurLevelSaveData; }
    bool Solved() { return Panel().ListData().completed; }
    bool IsThere(int id) { return Thing(id).node->IsActive(); }
    void GoTo(int thing, int closeUp) {
        Tap(thing);
        // Waits for the cover to go as well as for the close-up to appear, since a tap that comes
        // sooner could land on the cover.
        WaitFor([&] { return Thing(closeUp).node->IsActiveInTree() && !Panel().ctrlFadeImg->node->IsActive(); }, 8);
    }
    void GoToRoom(int door, int room) {
        // PlayOn may ask for a room at any stage, so being there already means there is nothing to
        // do.
        if (Saved().curSubIndex == room) return;
        Tap(door);
        WaitFor([&] { return Saved().curSubIndex == room; }, 8);
        Seconds(0.3f);
    }
    void Use(const std::string& item, int thing) {
        Node* cell = Panel().PckOptionView->node->FindBelow(item);
        // A failed ASSERT leaves just this method and the caller runs on, so Interrupt and Reach
        // look at HasFailure themselves.
        ASSERT_TRUE(cell) << item << " was lost";
        Seconds(0.6f);  // it may still be flying there
        Drag(cell->Position(), Thing(thing).GetPicCenterWorldPosition());
    }

private:
    void Enter(const std::string& key) {
        // The interruption may have come in the middle of a tap or a drag, with the finger still
        // down.
        Session::Get<Input>().ReleaseAll();
        // After a restart or a change of rooms the panel is still open, and the case must not be
        // opened a second time.
        if (!UIPanelManager::I().Live("DecodePanel")) StartUp::OpenCase(key);
        WaitFor([this] { return Scene() && Scene()->node->IsActive() && !UIPanelManager::I().CheckPanelShow("LoadingPanel"); });
        Panel().SkipDramaBtnClick();
        Arrive();
        Seconds(0.3f);
    }
    void Do(Deed deed) {
        switch (deed) {
            case Deed::leave: return Leave();
            case Deed::restart: return ModuleManager::I().Notification(MSG_DecodePanel_restart, false, false);
            // The case is frozen first and left while it is lost, so the frozen state is what he
            // comes back to.
            case Deed::lose: return Scene()->LevelFreeze(), Leave();
            case Deed::kill: return StartAgain(true);
            case Deed::close: return StartAgain(false);
            case Deed::backAndForth:
                // There are two rooms, 0 and 1. Both numbers are worked out before the loop runs:
                // from room 1 it goes to 0 and then back to 1. Just one frame lies between, so the
                // way back is asked for right after the way there.
                for (int room : {1 - Saved().curSubIndex, Saved().curSubIndex}) Scene()->SwitchLevels(room), Frame();
        }
    }
    void Leave() {
        ModuleManager::I().Notification(MSG_DecodePanel_exit);
        ModuleManager::I().Notification(MSG_DecodePanel_saveProcess);
        UIPanelManager::I().DecodeExit(false);
        session->Step();
        EXPECT_EQ(UIPanelManager::I().Live("DecodePanel"), nullptr);
        // Whatever stays on these layers after the panel is gone was left behind by the case.
        for (Layer layer : {Layer::center, Layer::top}) EXPECT_EQ(Session::Get<::Scene>().On(layer).ChildCount(), 0u);
        // An invisible cover would not be seen but would still take the press in the middle of the
        // screen.
        EXPECT_FALSE(Session::Get<Input>().Hit({540, 960}));
    }
    void ExpectNothingLost(const DecodeLevelSaveData& before) {
        EXPECT_EQ(Saved().curSubIndex, before.curSubIndex);
        for (const std::string& item : before.pckItemList) EXPECT_TRUE(Panel().PckOptionView->node->FindBelow(item)) << item;
        // Exactly once: a mark may be neither lost nor doubled by entering again.
        for (const std::string& mark : before.tipMarks) EXPECT_EQ(std::ranges::count(Saved().tipMarks, mark), 1) << mark;
    }
};

// A small case in which something moves, flies and speaks, and somebody walks by himself.
class SmallCaseTest : public AnyMomentTest {
    void PlayOn() override {
        // The key is needed while 41 is there, and fetched only if the bag is empty. A round that
        // was cut off with the key in the bag skips this part.
        if (IsThere(41) && !Panel().GetPckFirstOption()) {
            GoToRoom(3, 0);
            GoTo(2, 20);
            // 22 may be out already from an earlier round; then 21 isn't tapped again.
            if (!IsThere(22)) Tap(21);
            WaitFor([&] { return IsThere(22); }, 3);
            Tap(22);
            Seconds(0.7f);
        }
        GoToRoom(1, 1);
        // 42 appears some time after the tap on 31, so this waits for it up to 8 seconds.
        if (!IsThere(42)) {
            GoTo(5, 30);
            Tap(31);
            WaitFor([&] { return IsThere(42); }, 8);
        }
        GoTo(4, 40);
        if (IsThere(41)) Use("p_key", 41);
        ASSERT_FALSE(IsThere(41));
        Tap(42);
        ASSERT_TRUE(Solved());
    }
};

// The one that every player begins with.
class PearlsTest : public AnyMomentTest {
    // Unless its mark is set already. A thought may be in the way of a tap: then he tries again.
    template <class F>
    void Reach(const std::string& mark, int room, F deed) {
        auto done = [&] { return std::ranges::count(Saved().tipMarks, mark) > 0; };
        // A mark that is set already ends the loop before the deed, which is how PlayOn passes
        // over finished steps. Otherwise the deed gets three tries of up to 300 frames each, and
        // the fourth round fails the test.
        for (int tries = 0; !done() && !HasFailure(); ++tries) {
            ASSERT_LT(tries, 3) << mark;
            Panel().talk.CloseMonolog();
            // Trigger 90 is the door to room 0, trigger 28 the one to room 1.
            GoToRoom(room == 0 ? 90 : 28, room);
            deed();
            for (int frame = 0; frame < 300 && !done(); ++frame) Frame();
        }
    }
    // The order matters, because later steps use what earlier ones gave: p_bath_key, for example,
    // is used on the door after the step that sets the mark bathKey.
    void PlayOn() override {
        Reach("talked", 0, [&] { Tap(19), HearOut(3); });
        Reach("trunkOpen", 0, [&] { Use("p_trunk_key", 41); });
        Reach("slipper1", 0, [&] { GoTo(46, 47); });
        Reach("slipper2", 0, [&] { GoTo(41, 42); });
        Reach("bathKey", 0, [&] { Tap(19), HearOut(3); });
        Reach("doorOpen", 0, [&] { Use("p_bath_key", 28); });
        Reach("thief", 1, [&] { GoTo(70, 71), Tap(72); });
        Reach("umbrella", 1, [&] { GoTo(80, 81), Tap(82); });
        Reach("tinOut", 0, [&] { GoTo(46, 47), Use("p_umbrella", 49); });
        Reach("tinOpen", 0, [&] {
            GoTo(46, 47);
            for (auto [wheel, digit] : {std::pair{51, 7}, {52, 1}})
                for (int taps = 0; taps < 10 && Thing(wheel).stateValue != digit; ++taps) Tap(wheel);
        });
        Reach("biscuit", 0, [&] { GoTo(46, 47), Tap(55); });
        Reach("pearlsFree", 1, [&] { GoTo(70, 71), Use("p_biscuit", 73); });
        Reach("pearls", 1, [&] { GoTo(70, 71), Tap(74); });
        // After a failure Reach does nothing more, so the ending wouldn't be ready to be played.
        if (HasFailure()) return;
        GoToRoom(90, 0);
        if (!IsThere(11)) Tap(19);
        // Taps on through the ending, and stops as soon as the case counts as solved.
        for (int taps = 0; taps < 40 && !Solved(); ++taps) Tap(Scene()->ctrlRect->Position()), Seconds(0.3f);
        WaitFor([&] { return Solved(); });
    }
};

// The small case is interrupted 200 times within 700 frames each, the longer one below 20 times
// within 1200.
TEST_P(SmallCaseTest, CanBePlayedOn) { Interrupt("testrooms", 200, 700); }
TEST_P(PearlsTest, CanBePlayedOn) { Interrupt("021", 20, 1200); }

const auto DEEDS = testing::Values(Deed::leave, Deed::restart, Deed::lose, Deed::kill, Deed::close, Deed::backAndForth);
INSTANTIATE_TEST_SUITE_P(AnyMoment, SmallCaseTest, DEEDS);
INSTANTIATE_TEST_SUITE_P(AnyMoment, PearlsTest, DEEDS);

}  // namespace
}  // namespace cases
