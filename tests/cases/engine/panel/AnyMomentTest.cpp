#include <random>

#include "CaseTest.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/DecodeCommand.h"
#include "engine/scene/Scene.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

// Whatever happens to a case, at whatever moment: nothing is lost, nothing is left behind, and it can be played to its end.
class AnyMomentTest : public CaseTest {
protected:
    // ---- a player who does what is to be done next ----
    bool IsThere(int id) { return Thing(id).node->IsActive(); }
    void GoTo(int thing, int closeUp) {
        Tap(thing);
        WaitFor([&] { return Thing(closeUp).node->IsActiveInTree() && !Panel().ctrlFadeImg->node->IsActive(); }, 8);
    }
    void GoToRoom(int door, int room) {
        if (Scene()->CurLevelSaveData->curSubIndex == room) return;
        Tap(door);
        WaitFor([&] { return Scene()->CurLevelSaveData->curSubIndex == room; }, 8);
        Seconds(0.3f);
    }
    bool HasKey() { return Panel().GetPckFirstOption(); }
    void PlayOn() {
        if (IsThere(41) && !HasKey()) {
            GoToRoom(3, 0);
            GoTo(2, 20);
            if (!IsThere(22)) Tap(21);
            WaitFor([&] { return IsThere(22); }, 3);
            Tap(22);
            Seconds(0.7f);
            if (!HasKey()) Picture("nokey");
            ASSERT_TRUE(HasKey());
        }
        GoToRoom(1, 1);
        if (!IsThere(42)) {
            GoTo(5, 30);
            Tap(31);
            WaitFor([&] { return IsThere(42); }, 8);
        }
        GoTo(4, 40);
        if (IsThere(41)) Drag(Panel().GetPckFirstOption()->Position(), Thing(41).node->Position());
        ASSERT_FALSE(IsThere(41));
        Tap(42);
        ASSERT_TRUE(Scene()->ListData().completed);
    }

    // ---- what comes between ----
    void Leave() {
        ModuleManager::I().Notification(ModuleType::Decode, MSG_DecodePanel_exit);
        ModuleManager::I().Notification(ModuleType::Decode, MSG_DecodePanel_saveProcess);
        UIPanelManager::I().DecodeExit(false);
        session->Step();
    }
    void ExpectNothingLeft() {
        EXPECT_EQ(UIPanelManager::I().Live("DecodePanel"), nullptr);
        for (Layer layer : {Layer::center, Layer::top}) EXPECT_EQ(Session::Get<::Scene>().On(layer).ChildCount(), 0u);
        EXPECT_FALSE(Session::Get<Input>().Hit({540, 960}));
    }
};

TEST_F(AnyMomentTest, Uninterrupted) {
    Open("testrooms");
    PlayOn();
}

enum class Deed { leave, restart, lose, kill, close, backAndForth };

class InterruptedCaseTest : public AnyMomentTest, public testing::WithParamInterface<Deed> {};

TEST_P(InterruptedCaseTest, ACaseCanBePlayedOn) {
    constexpr int MOMENTS = 34, LONGEST = 1500;
    std::mt19937 luck(static_cast<unsigned>(GetParam()) + 7);
    for (int i = 0; i < MOMENTS; ++i) {
        int moment = static_cast<int>(luck() % LONGEST);
        SCOPED_TRACE("after " + std::to_string(moment) + " frames");
        Open("testrooms");
        Scene()->Invoke(DecodeCtrl_restart, {});
        Arrive();
        interruptIn = moment;
        try {
            PlayOn();
        } catch (Interrupted) {
        }
        interruptIn = -1;
        bool solved = Panel().CurLevelCommand->LevelListData->completed;
        switch (GetParam()) {
            case Deed::leave:
                Leave();
                ExpectNothingLeft();
                break;
            case Deed::restart: ModuleManager::I().Notification(ModuleType::Decode, MSG_DecodePanel_restart, {false, false}); break;
            case Deed::lose:
                if (Scene()) Scene()->Invoke(DecodeCtrl_freezeLevel, {});
                Leave();
                break;
            case Deed::kill: StartAgain(true); break;
            case Deed::close: StartAgain(false); break;
            case Deed::backAndForth:
                if (Scene()) Scene()->Invoke(DecodeCtrl_switchLevel, {1 - Panel().CurLevelSaveData->curSubIndex});
                break;
        }
        Session::Get<Input>().ReleaseAll();
        if (!UIPanelManager::I().Live("DecodePanel")) Open("testrooms");
        Arrive();
        Seconds(0.3f);
        if (!solved) PlayOn();
        Leave();
        if (HasFailure()) return;
    }
}
INSTANTIATE_TEST_SUITE_P(AnyMoment, InterruptedCaseTest, testing::Values(Deed::leave, Deed::restart, Deed::lose, Deed::kill, Deed::close, Deed::backAndForth));

}  // namespace cases
