#include <fmt/format.h>

#include <set>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/engine/walk/PathFinder.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "check/CaseScene.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"

using namespace cases;

namespace {

// Sends the detective from the door to every thing in the room.
void CheckWays(CaseScene& scene, Node& room) {
    constexpr int LONGEST = 60 * 30;  // frames
    constexpr float NEAR = 45;        // the middle of the cell around it, or of the next one
    for (Node* other : room.Parent()->Children()) other->SetActive(other == &room);
    PathFinder ways;
    JqTrigger* door = ways.Init(room.Parent());
    if (!door) return scene.Note("There is no door:", &room);
    auto* detective = Session::Get<Templates>().Get("cases/Player").Make(&room)->Get<PlayerCtrl>();
    for (JqTrigger* trigger : room.AllInTree<JqTrigger>(Node::Which::Active)) {
        if (!trigger->sceneTrigger) continue;
        detective->node->SetPosition(door->node->Position() + door->doorOffSet);
        ways.PointDown(trigger->node->Position(), detective, trigger->stOffSet, nullptr, trigger->stDir, true);
        for (int frame = 0; frame < LONGEST && ways.Moving(); ++frame) Session::Current().Step();
        if (Distance(detective->node->Position(), trigger->node->Position() + trigger->stOffSet) > NEAR)
            scene.Note("The detective can't get to", trigger->node);
    }
    detective->node->Destroy();
}

// Every room is entered from another one and left for another one, unless the player goes by the map.
void CheckDoors(CaseScene& scene) {
    auto settings = scene.Table<LevelConfigAssetData>("Config");
    if (settings && settings->hasMap) return;
    const std::vector<Node*>& rooms = scene.Rooms();
    std::set<const Node*> entered{rooms.front()}, left;
    scene.EachResult([&](const JqTrigger& trigger, const JqEvent&, const TriggerResult& result) {
        if (result.resultType != ResultType::SwitchLevels) return;
        bool inRoom = trigger.node->IsBelow(rooms.front()->Parent());
        for (size_t i = 0; i < rooms.size(); ++i) {
            bool here = trigger.node->IsBelow(rooms[i]), there = result.switchLevelID == static_cast<int>(i);
            if (there && !here) entered.insert(rooms[i]);
            if ((here && !there) || !inRoom) left.insert(rooms[i]);
        }
    });
    for (const Node* room : rooms) {
        if (!entered.contains(room)) scene.Note("No way leads into", room);
        if (rooms.size() > 1 && !left.contains(room)) scene.Note("No way leads out of", room);
    }
}

}  // namespace

void CheckRooms(CaseScene& scene) {
    scene.root.Stretch();
    scene.root.Child(size_t{0})->SetSize({DecodeCommon::SCENE_WIDTH, DecodeCommon::SCENE_HEIGHT});
    const std::vector<Node*>& rooms = scene.Rooms();
    bool ends = scene.HasScript() || scene.Table<InterrogateAsset>("InterrogateAsset");
    std::set<const Node*> entered;
    scene.EachResult([&](JqTrigger& trigger, const JqEvent& event, const TriggerResult& result) {
        ends |= result.resultType == ResultType::LevelCompleted;
        if (result.resultType == ResultType::SwitchLevels && size_t(result.switchLevelID) >= rooms.size())
            scene.Note(fmt::format("There is no room {} to go to from", result.switchLevelID), trigger.node);
        if (result.resultType != ResultType::PlayerComeIn || event.actionType != ActionType::SceneStart) return;
        for (const Node* room : rooms)
            if (trigger.node->IsBelow(room) || trigger.node == room) entered.insert(room);
        if (!trigger.loopLogic) scene.Note("The detective comes in only once without loopLogic=\"true\":", trigger.node);
    });
    if (!ends) scene.Note("Nothing solves the case (LevelCompleted):", &scene.root);
    for (Node* room : rooms) {
        if (!entered.contains(room)) scene.Note("Nobody lets the detective in (SceneStart, PlayerComeIn):", room);
        CheckWays(scene, *room);
    }
    if (!scene.HasScript()) CheckDoors(scene);
}
