/*
 * Checks that the detective can get about in a case: into the rooms, through their doors and up to
 * the things in them. CheckRooms() runs the parts in a fixed order, and each problem goes to
 * scene.Note(). The doors are checked as bare links between room numbers, the ways with a
 * PathFinder in one room at a time. The checks change the scene that they are given: rooms are
 * switched on and off, sizes are set and roadBlock flags are cleared.
 */
#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/engine/walk/PathFinder.h"
#include "check/CaseScene.h"

using namespace cases;

namespace {

// What may be gone or elsewhere by the time the detective wants to pass isn't in his way.
void ClearWhatMoves(CaseScene& scene) {
    // Without a RefreshRoadBlock result or a script the road blocks count as they stand at first,
    // so none is cleared.
    if (!scene.Has<results::RefreshRoadBlock>() && !scene.HasScript()) return;
    auto clear = [](const auto& moved) {
        if (moved)
            for (JqTrigger* part : moved->node->template AllInTree<JqTrigger>()) part->roadBlock = false;
    };
    // Of a ChangeSprite, hideItems are cleared here and showItems are not, so a road block that is
    // merely shown later still counts as being in the way.
    scene.Each<results::ChangeSprite>([&](auto&, auto&, auto& result) {
        for (auto& item : result.hideItems) clear(item);
    });
    scene.Each<results::ChangesPlace>([&](auto&, auto&, auto& result) { clear(result.tsfItem); });
    // An animation without an animItem plays on the trigger itself, so then that one is cleared.
    scene.Each<results::Animation>(
        [&](JqTrigger& trigger, auto&, auto& result) { clear(result.animItem ? result.animItem.Get() : &trigger); });
    // The &= can only take a flag away: a trigger that was no road block doesn't become one here.
    for (JqTrigger* trigger : scene.triggers) trigger->roadBlock &= !scene.IsKnownToCode(trigger->node);
}

void ShowOnly(CaseScene& scene, const Node& room) {
    for (Node* other : scene.Rooms()) other->SetActive(other == &room);
}

// Looks for a way from the door to every thing in the room, also to those that are shown later.
void CheckWays(CaseScene& scene, Node& room) {
    // A way may end short of its goal: 40 away still counts as reached, 50 doesn't.
    constexpr float NEAR = 45;  // the middle of the cell around it, or of the next one
    Node& area = scene.RoomArea();
    ShowOnly(scene, room);
    std::vector<JqTrigger*> things = room.AllInTree<JqTrigger>();
    PathFinder ways;
    JqTrigger* door = ways.Init(&area);
    // When Init() gives no door, the first thing in the room with supportDoor serves as the start.
    for (JqTrigger* thing : things)
        if (!door && thing->supportDoor) door = thing;
    if (!door) return scene.Note("There is no door:", &room);
    for (JqTrigger* thing : things) {
        auto isReached = [&](bool isPlayer) {
            // Start and goal are both brought into the area's coordinates before the offsets are
            // added. The place to stand differs between the two figures, so the goal is worked out
            // for each.
            Vec2 goal = area.FromWorld(thing->node->Position()) + thing->GetStOffset(isPlayer);
            PathFinder::Way way = ways.FindPath(area.FromWorld(door->node->Position()) + door->doorOffSet, goal);
            return !way.empty() && Distance(way.back().back(), goal) <= NEAR;
        };
        if (!thing->sceneTrigger) continue;
        // The second figure is tried only where the detective gets through, so a thing is noted
        // once at most.
        if (!isReached(true)) scene.Note("The detective can't get to", thing->node);
        else if (!isReached(false)) scene.Note("The second figure can't get to", thing->node);
    }
}

// The room that it lies in; for what lies in a close-up, those where that opens.
bool ActsIn(const CaseScene& scene, const JqTrigger& trigger, const Node* room) {
    if (trigger.node->IsBelow(&scene.RoomArea())) return IsIn(trigger.node, room);
    // A close-up may be opened from several rooms, and then its triggers act in each of them. If
    // no focusTrigger opens what the trigger lies in, it counts for every room, so that its doors
    // aren't lost.
    bool opens = false, here = false;
    for (const JqTrigger* thing : scene.triggers)
        if (thing->focusTrigger && IsIn(trigger.node, thing->focusTrigger->node)) opens = true, here |= IsIn(thing->node, room);
    return here || !opens;
}

// From the first room one gets into every other one, and back.
void CheckDoors(CaseScene& scene, size_t first) {
    const std::vector<Node*>& rooms = scene.Rooms();
    std::vector<std::pair<size_t, size_t>> doors;
    // A negative number gives no link, since it names no room. A trigger that acts in several
    // rooms gives one link from each.
    auto leads = [&](const JqTrigger& trigger, int to) {
        for (size_t from = 0; to >= 0 && from < rooms.size(); ++from)
            if (ActsIn(scene, trigger, rooms[from])) doors.emplace_back(from, to);
    };
    scene.Each<results::SwitchLevels>([&](auto& trigger, auto&, auto& result) { leads(trigger, result.switchLevelID); });
    scene.Each<results::SwitchPlayer>([&](auto& trigger, auto&, auto& result) { leads(trigger, result.switchPlayerSceneID); });
    std::set<size_t> entered{first}, returning{first};
    // The links come in any order, so one pass may not be enough. With the links 1 to 2 and 0 to
    // 1, starting at 0, the first pass enters room 1 and the second room 2. A pass that finds
    // nothing new ends the spreading, so as many passes as there are rooms will do.
    for (size_t step = 0; step < rooms.size(); ++step)
        for (auto [from, to] : doors) {
            if (entered.contains(from)) entered.insert(to);
            if (returning.contains(to)) returning.insert(from);
        }
    for (size_t i = 0; i < rooms.size(); ++i) {
        if (!entered.contains(i)) scene.Note("No way leads into", rooms[i]);
        if (!returning.contains(i)) scene.Note("No way leads back from", rooms[i]);
    }
}

// A door leads to the map or to a room that is there, and names an entrance of that room.
void CheckWhereDoorsLead(CaseScene& scene, bool hasMap) {
    scene.EachEvent([&](const JqTrigger& trigger, JqEvent& event) {
        for (auto* results : event.AllResults()) {
            // The entrance is carried along within one list of results: a ChangeDoor counts for
            // the SwitchLevels that come after it in the same list, and the next list starts
            // without one.
            const JqTrigger* entrance = nullptr;
            for (const auto& result : *results) {
                if (auto* change = result.As<results::ChangeDoor>(); change && change->door_entrance)
                    entrance = change->door_entrance.Get();
                auto* way = result.As<results::SwitchLevels>();
                // The number -1 stands for the map only if the case has one; otherwise it is
                // looked up like any room number and noted if no room is found.
                if (!way || (hasMap && way->switchLevelID == -1)) continue;
                const Node* room = scene.RoomArea().Child(static_cast<size_t>(way->switchLevelID));
                if (!room) scene.Note(fmt::format("There is no room {} to go to from", way->switchLevelID), trigger.node);
                else if (entrance && !IsIn(entrance->node, room))
                    scene.Note(fmt::format("The entrance {} isn't in room {}:", entrance->node->Name(), way->switchLevelID), trigger.node);
            }
        }
    });
}

void CheckComingIn(CaseScene& scene) {
    std::set<const Node*> entered;
    scene.EachResult([&](const JqTrigger& trigger, const JqEvent& event, auto& result) {
        bool letsIn = result.template As<results::PlayerComeIn>() || result.template As<results::SupportComeIn>();
        // Letting him in on any other action doesn't count, because the room would stand empty
        // until that happens.
        if (!letsIn || event.actionType != ActionType::SceneStart) return;
        for (const Node* room : scene.Rooms())
            if (IsIn(trigger.node, room)) entered.insert(room);
        if (!trigger.loopLogic) scene.Note("The detective comes in only once without loopLogic=\"true\":", trigger.node);
    });
    for (const Node* room : scene.Rooms())
        if (!entered.contains(room)) scene.Note("Nobody lets the detective in (SceneStart, PlayerComeIn):", room);
}

}  // namespace

void CheckRooms(CaseScene& scene) {
    auto settings = scene.Table<LevelConfigAssetData>("Config");
    if (settings && !settings->multiple && scene.Rooms().size() > 1)
        scene.Note("Config.json needs \"multiple\": true for", scene.Rooms()[1]);
    if (!scene.Has<results::LevelCompleted>() && !scene.HasScript() && !scene.Table<InterrogateAsset>("InterrogateAsset"))
        scene.Note("Nothing solves the case (LevelCompleted):", &scene.root);
    CheckComingIn(scene);
    bool hasMap = settings && settings->hasMap;
    CheckWhereDoorsLead(scene, hasMap);
    // The links between rooms tell the whole story only if neither a script nor a map can take him
    // elsewhere. Without a Config table the first room is number 0.
    if (!scene.HasScript() && !hasMap) CheckDoors(scene, settings ? settings->enterSubLevel : 0);

    // Floors and ways are both measured by places and widths, so root and area get their sizes
    // before either check.
    scene.root.Stretch();
    scene.RoomArea().SetSize({DecodeCommon::SCENE_WIDTH, DecodeCommon::SCENE_HEIGHT});
    for (Node* room : scene.Rooms()) {
        // CheckFloor() skips what isn't active in the tree, so a room that is switched off would
        // pass unchecked.
        ShowOnly(scene, *room);
        CheckFloor(scene, *room);
    }
    // This has to wait until all floors are checked, because CheckFloor() reads the roadBlock
    // flags that are cleared here, while CheckWays() needs them cleared.
    ClearWhatMoves(scene);
    for (Node* room : scene.Rooms()) CheckWays(scene, *room);
}
