/*
 * Lets guests in a running hotel make demands and checks the list on screen: how often each demand
 * appears, which one stands on top, and that entries go when a demand is served or the hotel is
 * left.
 */
#include "RunningHotel.h"
#include "engine/scene/Scene.h"
#include "engine/touch/ScrollView.h"
#include "framework/player/TutorialManager.h"
#include "hotel/house/simulation/demands/DemandOption.h"
#include "hotel/house/simulation/demands/DemandOptionView.h"

namespace hotel {
namespace {

class DemandList : public RunningHotel {
protected:
    static Node& List() { return *Session::Get<Scene>().Root().GetInTree<DemandOptionView>()->node; }
    static std::vector<DemandOption*> Entries() { return List().AllInTree<DemandOption>(Node::Which::Active); }
};

TEST_F(DemandList, ShowsEachOpenDemandOnceWithTheMostUrgentOnTop) {
    Open(PLUS, [] {
        for (int room = FIRST; room <= PLUS; ++room) Lodge(room, NO_SEAT, GUEST + room - FIRST);
    });
    TutorialManager::Change().hotel_demandAttent = false;
    Ask(FIRST, EAT), Ask(FIRST, EAT), Ask(SECOND, SLEEP), Ask(100003, TOILET);
    // FIRST asks twice for the same thing, so three entries are open here; a fourth must not make
    // the viewport taller.
    float three = List().GetInTree<ScrollView>()->Viewport().Height();
    Ask(PLUS, "xq_yl_book");
    ASSERT_EQ(Entries().size(), 4u);
    EXPECT_EQ(List().GetInTree<ScrollView>()->Viewport().Height(), three);

    DemandOption* urgent = Entries().back();
    // The demand is now 49.5 seconds old at the first check and 50.5 at the second, and must rise
    // from last to first in between.
    Record(PLUS).SetDemandMark(Now() - TimeSpan::Seconds(49));
    Pass(0.5);
    EXPECT_NE(Entries().front(), urgent);
    Pass(1);
    EXPECT_EQ(Entries().front(), urgent);
    Play("expect attentGuideText");

    Serve(SECOND);
    EXPECT_EQ(Entries().size(), 3u);
    Play("expect no attentGuideText");
    Leave();
    EXPECT_TRUE(Entries().empty());
}

}  // namespace
}  // namespace hotel
