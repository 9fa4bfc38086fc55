/*
 * Brings event characters into a running hotel and follows each offer from arrival through
 * acceptance or timeout to its cooling time. Most tests start with Offer, which leaves the wanted
 * character on stage and returns the values that later time jumps and sums are reckoned from.
 * Accept then plays the player's choice, and Skip moves the clock. The status is read from the
 * event save data, so it can be compared with what the scene shows, also after a restart.
 */
#include "RunningHotel.h"
#include "engine/scene/Scene.h"
#include "engine/touch/Input.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {
namespace {

using Status = HotelEventStatus;

class Events : public RunningHotel {
protected:
    static HotelEventManager& Manager() { return HotelEventManager::I(); }
    static Status Now() { return Manager().HotelEventSaveData().status; }
    static EventAvatar* Character() { return Session::Get<Scene>().Root().GetInTree<EventAvatar>(Node::Which::Active); }
    // The multiplier less one, so that 0 means that no faster income is running.
    static float Bonus() { return HotelPropertyManager::I().GetProfitMulti(false, RoomType::normal) - 1; }

    HotelEventValueData Offer(HotelEventType type) {
        Open(100003, [] { Lodge(FIRST); });
        HotelEventValueData offer;
        // The other types are put out of reach before eventful is set, so the character that comes
        // is of the wanted type.
        for (auto& [id, event] : HotelResources::I().GetEventDataPair())
            if (event->type == type) offer = event->value;
            else event->unlockFloor = 99;
        eventful = true;
        PassUntil([] { return Character(); });
        Pass(3);
        return offer;
    }
    // As its pop-up does.
    static void Accept() {
        Manager().FocusEventAvatar(true);
        Manager().ActivateEvent();
        Manager().FocusEventAvatar(false);
    }
    void Skip(int seconds) {
        Play("clock +" + std::to_string(seconds) + "s");
        Pass(0.1);
    }
};

TEST_F(Events, NoneComesToAHotelOfOneRoom) {
    Open(FIRST);
    // With no floor required, the single room is what must keep the event away.
    for (auto& [id, event] : HotelResources::I().GetEventDataPair()) event->unlockFloor = 0;
    eventful = true;
    Pass(0.5);
    EXPECT_EQ(Now(), Status::none);
}

TEST_F(Events, AnOfferThatRunsOutUnderItsPopUpLeavesWhenThatCloses) {
    auto offer = Offer(HotelEventType::coin);
    UIPanelManager::I().ShowPanel(HOTEL_EVENT_PANEL, HotelResources::I().GetEventData(Manager().HotelEventSaveData().curID));
    Pass(0.5);
    // The offer runs out in the status at once, but the character must stand still until the
    // pop-up above it is closed.
    Vec2 held = Character()->node->Position();
    Skip(offer.leaveTime);
    Pass(2);
    EXPECT_EQ(Now(), Status::timeCold);
    EXPECT_EQ(Character()->node->Position(), held);

    Play("key back");
    PassUntil([] { return !Character(); });
    Skip(offer.coolDown[1]);
    EXPECT_EQ(Now(), Status::idle);
    EXPECT_TRUE(Character());
}

TEST_F(Events, AnOfferWaitsForAsLongAsAWindowCoversTheHotel) {
    auto offer = Offer(HotelEventType::coin);
    // Offer has let 3 seconds pass since the character appeared, so about 5 remain. The 7 seconds
    // under the panel would use them up if they counted; after it closes, 1 second is too short
    // and 7 are enough.
    Skip(offer.leaveTime - 8);
    UIPanelManager::I().ShowPanel(STAR_DETAIL_PANEL);
    Pass(7);
    EXPECT_EQ(Now(), Status::idle);
    Play("key back");
    Pass(1);
    EXPECT_EQ(Now(), Status::idle);
    Pass(6);
    EXPECT_EQ(Now(), Status::timeCold);
}

TEST_F(Events, CoinsThatWerePaidForArriveAlsoWhenThePlayerLeavesAtOnce) {
    auto offer = Offer(HotelEventType::coin);
    // The expected gift is worked out before accepting, and must go straight to the purse without
    // lying on the floor.
    double purse = Purse(), gift = HotelPropertyManager::I().GetOfflineProfitWithSecond(offer.coinOutput).ToDouble();
    ASSERT_GT(gift, 0);
    Accept();
    PassUntil([] { return !Character(); });
    Pass(3);
    EXPECT_NEAR(Purse(), purse + gift, 0.01);
    EXPECT_EQ(OnTheFloor(FIRST), 0);

    Skip(offer.coolDown[1]);
    Accept();
    // The player leaves 0.2 seconds after accepting, long before the 3 seconds allowed above; the
    // second gift must be paid all the same.
    Pass(0.2);
    Leave();
    EXPECT_NEAR(Purse(), purse + 2 * gift, 0.01);
}

TEST_F(Events, StarsArriveAndTheirBringerLeaves) {
    auto offer = Offer(HotelEventType::star);
    const_cast<StarData*>(HotelCrossResources::CurrentStarData())->serviceStar = 1;
    int stars = PropertyManager::UserStar();
    Accept();
    PassUntil([&] { return !Character() && PropertyManager::UserStar() == stars + offer.starOutput; });
}

TEST_F(Events, APasserByLeavesTheTapsToTheCharacterBehindUnlessHeIsBeingWon) {
    Offer(HotelEventType::star);
    Manager().FocusEventRoom();
    auto& walkers = HotelLogicManager::I().VisitorCommandPair;
    PassUntil([&] { return !walkers.empty(); });
    Visitor& passerBy = *walkers.begin()->second->visitor;
    // Puts the passer-by just below the character, then asks whether a tap on the passer-by's own
    // capture point lands on the character.
    auto takenByCharacter = [&] {
        passerBy.node->SetPosition(Character()->node->Position() - Vec2{0, 20});  // nearer, and so in front
        Pass(0.05);
        Graphic* hit = Session::Get<Input>().Hit(passerBy.GetCaptureAnchorPos());
        return hit && hit->node->GetInParents<EventAvatar>();
    };
    PassUntil(takenByCharacter);  // once it has arrived
    passerBy.OnVisitorClick();
    EXPECT_FALSE(takenByCharacter());
}

TEST_F(Events, FasterIncomeEndsByTheClockAlsoWhileTheGameIsClosed) {
    auto offer = Offer(HotelEventType::speed);
    Accept();
    PassUntil([] { return !Character(); });
    // Ten seconds away leave the bonus running; a further absence of the whole duration must end
    // it, though no frame ran meanwhile.
    KillFor("+10s");
    EXPECT_EQ(Now(), Status::action);
    EXPECT_FLOAT_EQ(Bonus(), offer.incomeMultiple);
    KillFor("+" + std::to_string(offer.duration) + "s");
    EXPECT_EQ(Now(), Status::timeCold);
    EXPECT_EQ(Bonus(), 0);
}

TEST_F(Events, AClockSetBackDoesNotProlongFasterIncome) {
    auto offer = Offer(HotelEventType::speed);
    Accept();
    PassUntil([] { return !Character(); });
    // If only a stored end time counted, the bonus would now last a day longer. Skipping its plain
    // duration must still end it.
    Play("clock -24h");
    Pass(0.1);
    Skip(offer.duration);
    EXPECT_EQ(Bonus(), 0);
}

TEST_F(Events, PublicityFillsTheFreeRoomsAndSendsTheRestAway) {
    auto offer = Offer(HotelEventType::publicity);
    Accept();
    // Offer lodged a guest in FIRST alone, so these two rooms have to be filled by the event.
    PassUntil([] { return GuestIn(SECOND) && GuestIn(100003); });
    EXPECT_TRUE(Manager().IsPublicityOfBeing());
    Skip(offer.duration);
    PassUntil([] { return !Character(); });
    EXPECT_EQ(Now(), Status::timeCold);
}

}  // namespace
}  // namespace hotel
