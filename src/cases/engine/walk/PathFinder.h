#pragma once
#include <vector>

#include "cases/engine/records/TriggerEnums.h"
#include "cases/engine/walk/DrawingOrder.h"
#include "cases/engine/walk/JPSRoot.h"
#include "engine/motion/Tween.h"

class Node;

namespace cases {

class JqTrigger;
class TargetCtrl;

// Walks the figures of a case through its rooms, one at a time: around what blocks the way, and through portals. JPSRoot finds
// the shortest way, and DrawingOrder who is drawn before whom.
//
//     door = pathFinder.Init(sceneRect);
//     pathFinder.PointDown(finger, detective, {}, {this, [this](JqTrigger* reached) { Arrived(reached); }});
class PathFinder : public Object {
public:
    static constexpr int FrameLimit = 6;  // from one look at the drawing order to the next

    // At the start of each room, when its triggers stand. The first scene area fixes the size of the walk grid. Answers the
    // room's door, or nullptr.
    JqTrigger* Init(Node* sceneArea);
    // Lays all road blocks and portals anew, and that of a figure which stands around, if it has one.
    JqTrigger* RefreshRoadBlocks(JqTrigger* standingFigure);
    void AddAdditionalRoad(JqTrigger* standingFigure);

    // The points at which a walk turns, in scene units, with a new part behind each portal. It begins and ends as near to
    // `from` and `to` as one can stand. Empty: there is no way.
    using Way = std::vector<std::vector<Vec2>>;
    Way FindPath(Vec2 from, Vec2 to);

    // Sends the figure to `destination` (on the canvas) + `offset` (in scene units), or as near as it can get; where there
    // is no way it stays, and this answers false. On arrival it turns to the trigger at whose standing place it is, and
    // `arrived` gets that trigger or nullptr. With `toTrigger` the goal is known already: it turns to `facing`, and
    // `arrived` gets nullptr.
    bool PointDown(Vec2 destination, TargetCtrl* figure, Vec2 offset, Action<JqTrigger*> arrived,
                   SceneTargetDir facing = SceneTargetDir::None, bool toTrigger = false);
    // The figure stops where it is, and never arrives.
    void KillAction();
    bool Moving() const { return walk_.IsRunning(); }

    // Once a frame.
    void OnUpdate();

private:
    struct Goal {
        Action<JqTrigger*> arrived;
        SceneTargetDir facing;
        bool toTrigger;
    };
    Grid* CellToStandIn(Vec2 place);
    void Begin(TargetCtrl* figure);
    void Walk(const Way& way, const Goal& goal);
    void Arrive(const Goal& goal);
    void Block(JqTrigger& trigger);

    Ref<Node> scene_;
    Ref<TargetCtrl> figure_;
    JPSRoot grid_;
    DrawingOrder drawingOrder_;
    Tween walk_;
    int frames_ = 0;
};

}  // namespace cases
