/*
 * Takes a visitor through one visit as a chain of coroutines: Visit sets up the skeleton and
 * starts Live, which walks the way, waits for Use, and walks back before it destroys the node. Use
 * looks the item up in USAGES for the animation, place and time, and StartShow runs the item's own
 * show beside it. The item's visitor number is set to 1 at the start of the visit and to 0 when
 * Use ends, before the way back.
 */
#include "garden/scenes/GardenVisitor.h"

#include "garden/model/GardenCommon.h"
#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"

namespace garden {

COMPONENT(GardenVisitor)

using enum GardenItemType;

namespace {

constexpr float ENTER_SECONDS = 1, SECONDS_A_WAYPOINT = 3, IDLE_SECONDS = 1;
constexpr const char *IDLE = "daiji", *WALK = "zoulu";

// How a visitor uses an item. Without an animation it is out of sight, and the item's show has a rider in its place.
struct Usage {
    GardenItemType item;
    const char* animation = nullptr;
    Vec2 shift;  // from the end of its way
    float seconds = STAY_SECONDS;
};

constexpr Usage USAGES[] = {
    {spring_table, "garden_hekafei", {15, 66}},
    {spring_flowerBed, "garden_jiaoshui"},
    {spring_swing},
    {spring_bridge, IDLE},
    {spring_fountain, "garden_penquan_xuyuan"},
    {autumn_swimmingPool, "garden_youyong", {-170, 125}},
    {autumn_deckChair, "garden_tangyi", {-177, 32}},
    {autumn_longChair, "zuozhe", {0, 55}},
    {autumn_sunUmbrella, "garden_chikaochuan"},
    {autumn_bridge, IDLE},
    {autumn_flowerBed, "garden_wenhua"},
    {autumn_godNest, "garden_dougou"},
    {.item = winter_slide, .seconds = 4.5f},
    {winter_ice},
    {winter_woodHorse},
    {winter_flowerCar, "garden_zipai"},
    {winter_artillery},
    {winter_door, IDLE},
    {winter_bridge, IDLE},
};

}  // namespace

void GardenVisitor::Visit(int id, BuildSite* target, std::vector<Vec2> way) {
    aniId = id;
    site = target;
    node->SetActive(true);
    // The data must come before Live: ChangeAnimation notes a name even without data, and would
    // then not play it when asked again.
    visitor_skeleton->SetData(GardenResources::I().GetVisitorSkeletonAsset(id));
    GardenManager::I().UpdateArchitectureVisitorNumData(site->item, 1);
    Run(node, Live(std::move(way)));
}

Routine GardenVisitor::Live(std::vector<Vec2> way) {
    ChangeAnimation(WALK);
    // at() throws on an empty way, so there must be at least one point.
    co_await Ended(Tween::LocalMove(node, way.at(0), ENTER_SECONDS).Ease(Ease::Linear));
    co_await Walk(way);
    co_await Use();
    GardenManager::I().UpdateArchitectureVisitorNumData(site->item, 0);
    // Turns round this routine's own copy, so the walk back starts where the visitor stands.
    std::ranges::reverse(way);
    co_await Walk(way);
    node->Destroy();
}

Routine GardenVisitor::Walk(std::vector<Vec2> way) {
    ChangeAnimation(WALK);
    // Time goes by the number of points, not by distance: four points take 12 seconds.
    float seconds = SECONDS_A_WAYPOINT * way.size();
    auto lookAhead = [this, way](int reached) {
        // The last point has no next one, so there the visitor keeps the side it faces.
        if (reached + 1 < std::ssize(way)) Face(way[reached + 1].x > way[reached].x);
    };
    Tween walk = Tween::Path(node, way, seconds, {.space = PathOptions::Space::local, .reached = {this, lookAhead}});
    co_await Ended(walk);
}

Routine GardenVisitor::Use() {
    auto usage = std::ranges::find(USAGES, site->item, &Usage::item);
    // An item without a row is not used at all, and the visitor turns back at once.
    if (usage == std::end(USAGES)) co_return;
    if (site->item == autumn_godNest) Face(true);
    ChangeAnimation(IDLE);
    co_await Seconds(IDLE_SECONDS);

    if (site->item == spring_fountain) {
        ChangeAnimation("garden_penquan_rengyingbi", false);
        // The show starts 0.5 seconds into this animation, while the routine itself waits 1.3
        // before the next.
        After(0.5f, {this, &GardenVisitor::StartShow});
        co_await Seconds(1.3f);
    } else {
        StartShow();
    }
    if (site->item == autumn_deckChair) Face(true);
    if (usage->animation) ChangeAnimation(usage->animation, site->item != spring_fountain);
    Vec2 onTheWay = node->LocalPosition();
    node->SetLocalPosition(onTheWay + usage->shift);
    node->SetOpacity(usage->animation ? 1 : 0);
    // The shadow stays only where there is no shift: the table's {15, 66} hides it.
    shadow->SetActive(usage->shift == Vec2());
    swimRing->SetActive(site->item == autumn_swimmingPool);
    co_await Seconds(usage->seconds);

    // Undoes the shift, so that the way back starts from the end of the path.
    node->SetLocalPosition(onTheWay);
    node->SetOpacity(1);
    shadow->SetActive(true);
    swimRing->SetActive(false);
}

void GardenVisitor::StartShow() {
    if (auto* show = site->node->Get<ItemShow>()) Run(site->node, show->Play(visitor_skeleton->data));
}

void GardenVisitor::ChangeAnimation(const std::string& name, bool loop) {
    if (std::exchange(lastAnimation, name) != name && visitor_skeleton->data) visitor_skeleton->Play(name, loop);
}

}  // namespace garden
