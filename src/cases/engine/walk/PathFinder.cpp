/*
 * Turns a point on the canvas into a walk of one figure. Init and RefreshRoadBlocks lay blocks and
 * portals into the grid and begin the drawing order anew. PointDown brings both points into scene
 * units, gets the turning points from FindPath, and hands over to Begin and Walk, which chains one
 * tween for each part. Arrive ends a walk that runs through, KillAction one that is cut short;
 * both act on figure_, which Begin sets.
 */
#include "cases/engine/walk/PathFinder.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/Floor.h"
#include "cases/engine/walk/TargetCtrl.h"
#include "engine/base/Log.h"
#include "framework/base/ModuleType.h"

namespace cases {

using DecodeCommon::GRID_SIZE, DecodeCommon::PATH_MOVE_SPEED;

namespace {

// The one of eight views that is nearest to the way he goes.
void PlayWalk(TargetCtrl& figure, Vec2 way) {
    // Splits the circle into eight sectors of 45 degrees. A way of (10, 3) is flat, as 3 is less
    // than 10 * 0.4142, so the side view plays; (10, 5) plays the slanting back view.
    constexpr float TAN_22_5 = 0.4142f;
    if (way == Vec2{}) return;
    bool sideways = std::abs(way.x) > std::abs(way.y) * TAN_22_5, upOrDown = std::abs(way.y) > std::abs(way.x) * TAN_22_5;
    PlayerState up = sideways ? PlayerState::back_flank_walk : PlayerState::back_walk;
    PlayerState down = sideways ? PlayerState::font_flank_walk : PlayerState::font_walk;
    figure.Walk(!upOrDown ? PlayerState::flank_walk : way.y > 0 ? up : down, sideways && way.x < 0);
}

}  // namespace

// ---- the room ----

JqTrigger* PathFinder::Init(Node* sceneArea) {
    KillAction();
    scene_ = sceneArea;
    // Made once and kept for later rooms; a cell that the area covers in part counts as whole.
    if (!grid_.Width())
        grid_.CreatGrid(static_cast<int>(std::ceil(scene_->Width() / GRID_SIZE)), static_cast<int>(std::ceil(scene_->Height() / GRID_SIZE)),
                        GRID_SIZE);
    return RefreshRoadBlocks(nullptr);
}

JqTrigger* PathFinder::RefreshRoadBlocks(JqTrigger* standingFigure) {
    grid_.Reset();
    drawingOrder_.Begin(*scene_);

    JqTrigger* door = nullptr;
    OrderedMap<std::string, Grid*> portals;
    for (JqTrigger* trigger : scene_->AllInTree<JqTrigger>(Node::Which::Active)) {
        if (trigger->door) door = trigger;
        if (trigger->roadBlock && !trigger->isTargetCtrl) Block(*trigger);
        if (!trigger->pathLink || trigger->plKey.empty()) continue;
        Grid* cell = grid_.At(scene_->FromWorld(trigger->node->Position()) + trigger->plOffSet);
        if (!cell) continue;
        // The first portal of a key waits here for its partner; one that stays alone is never
        // linked.
        Grid*& first = portals[trigger->plKey];
        if (first) grid_.Link(*cell, *first);
        else first = cell;
    }
    AddAdditionalRoad(standingFigure);
    return door;
}

void PathFinder::AddAdditionalRoad(JqTrigger* standingFigure) {
    if (standingFigure && standingFigure->node->IsActiveInTree() && standingFigure->roadBlock) Block(*standingFigure);
}

void PathFinder::Block(JqTrigger& trigger) {
    grid_.Block(BlockedFloor(*scene_, trigger));
    drawingOrder_.Add(trigger);
}

// ---- the walk ----

Grid* PathFinder::CellToStandIn(Vec2 place) {
    Grid* cell = grid_.At(place);
    return cell ? grid_.FindNearest(cell, cell) : nullptr;
}

PathFinder::Way PathFinder::FindPath(Vec2 from, Vec2 to) {
    Grid *start = grid_.At(from), *end = CellToStandIn(to);
    if (!start || !end) return {};
    if (end != grid_.At(to)) to = end->position;
    if (!start->walkable) {
        // Can't give nullptr: the end is a free cell, and the search spreads over the whole grid.
        start = grid_.FindNearest(start, end);
        from = start->position;
    }
    if (start == end) return {{from, to}};

    Way way;
    for (auto& cells : grid_.FindPath(start, end)) {
        auto& points = way.emplace_back();
        for (Grid* cell : cells) points.push_back(cell->position);
    }
    // Starts at the exact place, or the figure would first step to the centre of its cell.
    if (!way.empty()) way[0][0] = from;
    return way;
}

bool PathFinder::PointDown(Vec2 destination, TargetCtrl* figure, Vec2 offset, Action<JqTrigger*> arrived, SceneTargetDir facing,
                           bool toTrigger) {
    Vec2 from = scene_->FromWorld(figure->node->Position()), to = scene_->FromWorld(destination) + offset;
    if (Way way = FindPath(from, to); !way.empty()) {
        Begin(figure);
        Walk(way, {arrived, facing, toTrigger});
        return true;
    }
    // There is no way. With a free end cell and a start outside the grid, the figure is set down
    // at the end instead.
    Grid* end = CellToStandIn(to);
    if (!end || grid_.At(from)) {
        KillAction();  // the end of an earlier walk would be taken for this one's
        return false;
    }
    Log::Error("错误情况,起点为空，直接强制位移");
    Begin(figure);
    figure->node->SetPosition(scene_->ToWorld(end->position));
    figure->node->SetAsLast();
    Arrive({arrived, facing, true});
    return true;
}

void PathFinder::Begin(TargetCtrl* figure) {
    // KillAction halts the earlier figure, so it must run before figure_ changes.
    if (figure_ == figure) walk_.Kill();  // without a halt
    else KillAction();
    figure_ = figure;
    frames_ = 0;
}

void PathFinder::Walk(const Way& way, const Goal& goal) {
    const Node& row = *figure_->node->Parent();
    Sequence walk;
    for (const std::vector<Vec2>& points : way) {
        std::vector<Vec2> places;
        float length = 0;
        for (size_t i = 0; i < points.size(); ++i) {
            places.push_back(row.FromWorld(scene_->ToWorld(points[i])));
            // Measured in scene units, not in those of the parent, so the parent's scale doesn't
            // change the duration; the gap at a portal isn't counted.
            if (i) length += Distance(points[i - 1], points[i]);
        }
        PathOptions options;
        options.space = PathOptions::Space::local;
        // The points are copied, since the way is gone when the figure reaches them. Each one
        // turns it towards the next; the last changes nothing.
        options.reached = {this, [this, points](int i) {
            if (i + 1u < points.size()) PlayWalk(*figure_, points[i + 1] - points[i]);
        }};
        walk.Append(Tween::Path(figure_->node, places, length / PATH_MOVE_SPEED, options));
    }
    walk.SetModuleType(ModuleType::Decode).OnComplete({this, [this, goal] { Arrive(goal); }});
    walk_ = walk;
}

void PathFinder::Arrive(const Goal& goal) {
    drawingOrder_.Update(*figure_->node);
    JqTrigger* reached = goal.toTrigger ? nullptr : ThingReached(*scene_, *figure_);
    figure_->StopAnimation(reached ? reached->GetStDir(figure_->isPlayer) : goal.facing);
    // Comes last, so whoever is told finds the figure standing and turned.
    goal.arrived(reached);
}

void PathFinder::KillAction() {
    if (!Moving()) return;
    walk_.Kill();
    if (!figure_) return;
    figure_->StopAnimation();
    drawingOrder_.Update(*figure_->node);
}

void PathFinder::OnUpdate() {
    // Counts just while a walk runs: five calls pass, the sixth updates.
    if (!Moving() || ++frames_ < FrameLimit) return;
    frames_ = 0;
    drawingOrder_.Update(*figure_->node);
}

}  // namespace cases
