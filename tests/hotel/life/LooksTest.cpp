/*
 * These tests run the real game and check what is drawn, mostly through script lines that name a
 * node and the pictures or clips expected on it. Each one opens a hotel with prepared records,
 * brings the wanted room into view where that matters, and lets frames pass until the scene has
 * settled. Two of them look at the scene tree directly instead: one follows skeletons from frame
 * to frame to compare their movement with their mirroring, the other asks the display manager
 * which figure brings an event and expects the same one on the event's panel.
 */
#include "RunningHotel.h"
#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {
namespace {

// Who and what a player sees in the building.
class Looks : public RunningHotel {
protected:
    static constexpr int LOBBY = -1;

    // Moves the view by the game's own notification, then gives it a second to arrive. The room
    // must exist by then, so call it after Open.
    void See(int room) {
        UIPanelManager::I().Notification(Hotel_moveTo, room);
        Pass(1);
    }
};

// The guest is in the first room while the second is the top one. The same wish has to appear
// twice, as an orange bubble in the room and as an entry in the list, and both must be gone once
// the guest is eating.
TEST_F(Looks, AGuestComesUnderASignAsksInABubbleAndInTheListAndHoldsWhatItGets) {
    Open(SECOND, [] { Lodge(FIRST); });
    See(FIRST);
    SetStock(EAT, 1);
    Ask(FIRST, EAT);
    Play("expect look Room/Visitor shadow business_man");
    Play("expect look VisitorDemand demand_orange hamburger");
    Play("expect no look VisitorDemand demand_green badge");
    Play("expect look optionPrefab hamburger business_man");
    Serve(FIRST);
    Pass(0.2);
    Play("expect look ServiceHandle hamburger");
    PassUntil([] { return ClipOf(GuestIn(FIRST)) == "chifan"; });
    Play("expect look Room/Visitor business_man chifan hamburger");
    Play("expect no optionPrefab");
    Play("expect no VisitorDemand");

    See(LOBBY);
    HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    Play("until enterRoomIcon 5");
    Play("expect look enterRoomIcon sign_room");
    Play("expect no noRoomIcon");
}

TEST_F(Looks, AWaiterComesForTheSmallBubble) {
    Open(FIRST, [] { Lodge(FIRST), Hire(); });
    SetStock(EAT, 1);
    Ask(FIRST, EAT);
    See(FIRST);
    // The waiter enters the room's tree only on arrival, so its look can't be checked sooner.
    PassUntil([] { return View(FIRST).room->node->GetInTree<Waiter>(); });
    Pass(0.5);
    Play("expect look Waiter butler zoulu");
    Play("expect look VisitorDemand demand_green hamburger");
    Play("expect no look VisitorDemand demand_orange");
}

TEST_F(Looks, WhoeverWalksLooksAhead) {
    Open(100003, [] { Lodge(FIRST), Hire(); });
    SetStock(EAT, 1);
    Ask(FIRST, EAT);
    // Leaves only the speed events within reach by moving the others to floor 99. This comes
    // before `eventful` lets events in, and no frame passes between the two.
    for (auto& [id, event] : HotelResources::I().GetEventDataPair())
        if (event->type != HotelEventType::speed) event->unlockFloor = 99;
    eventful = true;

    std::map<const Skeleton*, float> places;
    std::map<std::string, int> ahead, backwards;
    for (int frame = 0; frame < 2400; ++frame) {
        Pass(Clock::STEP);
        for (const Skeleton* figure : Session::Get<Scene>().Root().AllInTree<Skeleton>(Node::Which::Active)) {
            // A figure seen for the first time is stored with its present x, so its first step
            // counts as 0. Later the exchange stores the new x and hands back the old one: from 10
            // to 12 gives way = 2.
            float x = figure->node->Position().x, way = x - std::exchange(places.try_emplace(figure, x).first->second, x);
            // Steps of 0.3 or less are ignored as standing still. A figure is expected to be
            // mirrored exactly when it moves left, so way = 2 counts as ahead only when it is not
            // mirrored.
            if (std::abs(way) > 0.3f) ++((way < 0) == figure->IsMirrored() ? ahead : backwards)[figure->data.Address()];
        }
    }
    for (const char* who : {"people/business_man", "people/butler", "hotel/visitors/nvhai_SkeletonData"})
        EXPECT_GT(ahead[who], 50 * backwards[who]) << who;  // as they turn, some take a step
}

TEST_F(Looks, AnOffersPopUpShowsWhoBringsIt) {
    // The first rooms of three themes, 100001, 101001 and 102001. Open derives the theme from the
    // id, so each round loads another hotel.
    for (int room : {FIRST, FIRST + ROOMS_A_THEME, FIRST + 2 * ROOMS_A_THEME}) {
        Open(room);
        for (auto& [id, event] : HotelResources::I().GetEventDataPair()) {
            EventAvatar* bringer = HotelDisplayManager::I().PopEventAvatar(id);
            Skeleton& figure = *bringer->node->GetInTree<Skeleton>();
            // An inactive skeleton means that the event is brought by no person, and the panel
            // must then show a chest.
            std::string name = figure.node->IsActive() ? figure.data.Address() : "chest";
            UIPanelManager::I().ShowPanel(HOTEL_EVENT_PANEL, event);
            Pass(0.5);
            // Keeps what follows the last slash. Without a slash rfind gives npos, and npos + 1
            // wraps to 0, so "chest" stays whole.
            Play("expect look HotelEventPanel glow " + name.substr(name.rfind('/') + 1));
            Play("key back");
        }
    }
}

}  // namespace
}  // namespace hotel
