/*
 * Plays the garden through its buttons with lines of script, then compares what is on screen, what
 * the save holds and what the managers answer. Each test starts with Begin(). Build() buys an item
 * as a player would, with the price put in the purse first, while UpdateUnLockArchitectureData()
 * opens one without a purchase where only the state matters. Visitors are followed by time: the
 * waits are worked out from the path of the item's BuildSite, at 3 seconds for each point. A
 * change to the speed of walking or to a delay therefore shows up here as a failure.
 */
#include "InGarden.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/player/AudioManager.h"
#include "garden/scenes/BuildSite.h"

using namespace garden;

namespace {

class GardenScenes : public InGarden {
protected:
    using enum GardenItemType;

    // With exactly what it costs.
    void Build(GardenItemType item) {
        const ArchitectureData& cost = *GardenResources::I().GetArchitectureData(item);
        for (auto& need : cost.Consume) Plots().UpdateFruitData(need.FlowerID, need.Value);
        // Set, not added: coins left from before are gone, so the purchase ends at zero.
        PropertyManager::Change().profit = cost.CoinCost;
        Play(fmt::format("tap {}/lockBtn; tap buildingBtn", NameOf(item)));
    }
    // The last one found if there are several, and null if there is none.
    static Node* Visitor() {
        auto all = Sight::Named("strip/visitor");
        return all.empty() ? nullptr : all.back();
    }
    // The figure needs a skeleton that is playing something, as neither pointer is checked.
    static std::string AnimationOf(Node& figure) { return figure.GetInTree<Skeleton>()->Current()->animation; }
};

}  // namespace

TEST_F(GardenScenes, TheFirstTableBringsCloverDiamondsAndAVisitor) {
    Begin();
    Build(spring_table);
    EXPECT_TRUE(PropertyManager::UserGetProfit().IsZero());
    EXPECT_EQ(Plots().GetFruitNum(FPitem::FengLing), 0);
    // The item opens at once, but its clover is counted only when it lands: still 0 right after
    // the tap, 10 after 1.8 seconds.
    Play("expect text cloverBtn/count 0; expect no spring_table/lockBtn; wait 1.8; expect text cloverBtn/count 10");
    EXPECT_FALSE(Visitor());
    Play("wait 0.3; tap lingquBtn; expect text zsBtn/count 10; expect save GardenData.DiamondStatusData.1 2");
    ASSERT_TRUE(Visitor());

    // A Ref and not a plain pointer, because the last check asks whether the node is gone.
    Ref<Node> visitor = Visitor();
    std::vector<Vec2> way = Sight::Find("spring_table").Get<BuildSite>()->path;
    Play("wait 1.5; expect look strip/visitor zoulu mirrored");  // on the way to the left
    // A path of 2 points gives 3 * 2 + 0.7 = 6.7 seconds, on top of the 1.5 above.
    Play(fmt::format("wait {}", 3 * way.size() + 0.7));
    EXPECT_TRUE(SamePlace(visitor->LocalPosition(), way.back() + Vec2{15, 66}));
    Play("wait 14");
    EXPECT_EQ(AnimationOf(*visitor), "garden_hekafei");
    EXPECT_EQ(Visitor(), visitor.Get()) << "the table is taken";
    // The item is free again as soon as the visitor gets up, well before the figure has left the
    // strip.
    Play(
        "wait 1; expect save GardenData.ArchitectureVisitorNumData.spring_table 0; wait 5; expect no look strip/visitor mirrored; wait 4.2");
    EXPECT_FALSE(visitor);
}

TEST_F(GardenScenes, TheBellCallsVisitorsToWhatIsFree) {
    // Counts everyone on the strip, not just who came with this ring.
    auto visitorsAfterRinging = [this] {
        Play("tap spring/addVisitorBtn; wait 0.1");
        return Sight::Named("strip/visitor").size();
    };
    Begin();
    Play("expect no addVisitorBtn; wait 2.5; expect no TipsPanel");  // nobody has rung
    Build(spring_table);
    Play("wait 2.1; tap lingquBtn");
    // Opens a second place for a visitor without paying, so that the second ring has somewhere to
    // send one.
    Garden().UpdateUnLockArchitectureData(spring_swing, true);
    EXPECT_EQ(visitorsAfterRinging(), 1) << "it rests after each one who comes, also unasked";
    Play("expect look spring/addVisitorBtn 808080; wait 3; expect no look spring/addVisitorBtn 808080");
    EXPECT_EQ(visitorsAfterRinging(), 2);
    Play("wait 3");
    EXPECT_EQ(visitorsAfterRinging(), 2) << "both items are taken";
    Play("expect TipsPanel");
}

TEST_F(GardenScenes, NothingIsPaidWhileFlowersAreMissing) {
    Begin();
    Plots().UpdateFruitData(FPitem::FengLing, 3);
    // One flower in plenty doesn't make up for another: 3 of 1 and 0 of 1 still give no button to
    // build.
    Play("tap spring_table/lockBtn; expect no buildingBtn; expect text first/needNum 3/1; expect text second/needNum 0/1; expect no third");
    Play("tap zsMakeUpBtn; expect FlowerRoomPanel; expect save GardenData.UnLockArchitectureData.spring_table false");
}

TEST_F(GardenScenes, MissingCoinsLeadToTheStoreAndCostNoFlowers) {
    Begin();
    for (FPitem kind : FlowerKinds()) Plots().UpdateFruitData(kind, 2);
    // Flowers suffice and coins don't. The purchase has to fail as a whole, so the flowers are
    // counted again after the store has opened.
    Play("tap spring_swing/lockBtn; tap buildingBtn; until PureStorePanel; expect no unlockArchitecturePanel");
    EXPECT_EQ(Plots().GetFruitNum(FPitem::JinZhanJu), 2);
    EXPECT_FALSE(Garden().GetLock(spring_swing));
    Play("wait 0.5; key back; wait 0.5; expect no PureStorePanel; expect goFpGameBtn");
}

TEST_F(GardenScenes, TheSettingsAreSaved) {
    Begin();
    Play("tap settingBtn; wait 0.5; tap soundBtn; expect save UserSettingData.music false; expect save UserSettingData.vibrate true");
    EXPECT_TRUE(AudioManager::IsMute());
    Play("tap vibrateBtn; expect save UserSettingData.vibrate false; key back; expect no GardenSettingPanel; expect GardenMainPanel");
}

TEST_F(GardenScenes, CloverThatLandedUnseenCanStillBeClaimed) {
    Begin();
    Garden().UserAddClover(50);
    // Row 1 is tapped twice and row 2 once in vain; the total must still be 15.
    Play(
        "tap cloverBtn; wait 0.5; tap cloverShopGroup/2; tap cloverShopGroup/1; wait 0.3; tap cloverShopGroup/1; expect text zsBtn/count 15");
    Play("expect text cloverShopGroup/1/btnTxt2 Collected");
    Play("expect save GardenData.DiamondStatusData.1 1; expect save GardenData.DiamondStatusData.3 0");
}

TEST_F(GardenScenes, CloudsPartOnlyWhenTheSeasonBeforeIsComplete) {
    Begin();
    // Everything in spring but the fountain, so that one item decides.
    for (GardenItemType item : AllFrom(spring_table, spring_bridge)) Garden().UpdateUnLockArchitectureData(item, true);
    Play("tap rightBtn; wait 2; expect lockAutumnText");
    // Play() raises when a line fails, which here shows that the item can't be reached behind the
    // clouds.
    EXPECT_THROW(Play("tap autumn_godNest/lockBtn"), std::exception);
    Garden().UpdateUnLockArchitectureData(spring_fountain, true);
    // The second tap on rightBtn comes while the clouds are still parting. It mustn't skip a
    // season, so the save has to say 1 afterwards.
    Play("tap returnSpringBtn; wait 0.3; tap rightBtn; wait 0.5; expect leftYun; expect no lockAutumnText; tap rightBtn; wait 0.6");
    Play(
        "expect save GardenData.currentGardenType 1; expect no leftYun; tap rightBtn; wait 1.2; expect lockAutumnText; expect no rightBtn");
}

TEST_F(GardenScenes, EveryItemIsBuiltAndUsed) {
    Begin();
    for (GardenItemType item : AllFrom(spring_table, winter_bridge)) {
        SCOPED_TRACE(NameOf(item));
        if (SeasonOf(item) != Garden().Data().currentGardenType) Play("tap rightBtn; wait 1.2");
        // Marks every other item as taken and this one as free, so that the next visitor can only
        // come here.
        for (auto& [other, visitors] : Garden().Change().ArchitectureVisitorNumData) visitors = other != item;
        Build(item);
        Play("wait 2.1");
        if (Sees("lingquBtn")) Play("tap lingquBtn");
        Ref<Node> visitor = Visitor();
        Node& site = *Sight::Named(NameOf(item)).at(0);
        Play(fmt::format("wait {}", 1 + 3 * site.Get<BuildSite>()->path.size() + 3));
        for (auto& before : site.Get<BuildSite>()->hides) EXPECT_FALSE(Sight::IsVisible(*before)) << before->Name();
        // Compares the skeleton data, not the nodes: on some items the visitor is hidden and a
        // double with the same data moves as part of the item.
        auto rides = [&] {
            auto figures = site.AllInTree<Skeleton>(Node::Which::Active);
            return std::ranges::count(figures, visitor->GetInTree<Skeleton>()->data, &Skeleton::data) > 0;
        };
        EXPECT_NE(rides(), Sight::IsVisible(*visitor)) << "either it is seen, or its double on the item";
        EXPECT_NE(AnimationOf(*visitor), "zoulu");
        EXPECT_EQ(Sees("visitor/swimRing"), item == autumn_swimmingPool);
        if (item == autumn_deckChair) Play("expect no look strip/visitor mirrored");
        if (rides()) Play("until strip/visitor; wait 0.1");
        EXPECT_FALSE(rides());
        // Clears the strip, so that Visitor() can't find this one in the next round.
        visitor->Destroy();
    }
    Play("expect text zsBtn/count 425");
}

TEST_F(GardenScenes, LeavingEndsEverythingAndTheNextVisitReadsTheSave) {
    Begin();
    Build(spring_table);
    Play("key back; wait 1.5");
    EXPECT_FALSE(GardenResources::Exists() || FPgameManager::Exists() || FlowerRoomManager::Exists());
    for (const AnyPanel* panel : EXIT_PANELS) EXPECT_FALSE(UIPanelManager::I().Live(panel->name)) << panel->name;
    // Time for anything still scheduled to run after the managers are gone.
    Play("wait 3");
    Enter();
    Play("expect spring_table/built");
}
