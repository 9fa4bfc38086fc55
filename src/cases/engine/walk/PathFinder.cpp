#include "cases/engine/walk/PathFinder.h"

#include <climits>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/TargetCtrl.h"
#include "engine/base/Log.h"
#include "framework/base/ModuleType.h"

namespace cases {

using DecodeCommon::GRID_SIZE, DecodeCommon::PATH_MOVE_SPEED;

namespace {

constexpr float SCENETRIGGER_OFFSET_OUT = 20;  // how far before and behind its standing point a trigger is reached at least,
constexpr float SCENETRIGGER_OFFSET_MAX = 60;  //   and how far beside it at most
constexpr float SCENETRIGGER_OFFSET = 50;      // all around, when the figure doesn't turn there
constexpr float NEAR = 60;                     // blocks that close beside a figure count for the drawing order

Rect Around(Vec2 center, Vec2 half) { return Rect::Between(center - half, center + half); }

// The one of eight views that is nearest to the way he goes.
void PlayWalk(TargetCtrl& figure, Vec2 way) {
    constexpr float TAN_22_5 = 0.4142f;
    if (way == Vec2{}) return;
    bool sideways = std::abs(way.x) > std::abs(way.y) * TAN_22_5, upOrDown = std::abs(way.y) > std::abs(way.x) * TAN_22_5;
    PlayerState up = sideways ? PlayerState::back_flank_walk : PlayerState::back_walk;
    PlayerState down = sideways ? PlayerState::font_flank_walk : PlayerState::font_walk;
    figure.Walk(!upOrDown ? PlayerState::flank_walk : way.y > 0 ? up : down, sideways && way.x < 0);
}

bool IsRoadBlock(const Node& node) {
    auto* trigger = node.Get<JqTrigger>();
    return trigger && trigger->roadBlock;
}

// What stands for the node among the children of `parent`: itself, or what it is a part of.
const Node* Among(const Node* parent, const Node* node) {
    while (node && node->Parent() != parent) node = node->Parent();
    return node;
}

}  // namespace

// ---- the room ----

JqTrigger* PathFinder::Init(Node* sceneArea) {
    KillAction();
    scene_ = sceneArea;
    if (!grid_.Width())
        grid_.CreatGrid(static_cast<int>(std::ceil(scene_->Width() / GRID_SIZE)), static_cast<int>(std::ceil(scene_->Height() / GRID_SIZE)),
                        GRID_SIZE);
    return RefreshRoadBlocks(nullptr);
}

JqTrigger* PathFinder::RefreshRoadBlocks(JqTrigger* standingFigure) {
    grid_.Reset();
    Vec2 half = scene_->Size() / 2;
    blocks_ = {8, 4, {-half.x, -half.y, half.x, half.y}};

    JqTrigger* door = nullptr;
    OrderedMap<std::string, Grid*> portals;
    for (JqTrigger* trigger : scene_->AllInTree<JqTrigger>(Node::Which::Active)) {
        if (trigger->door) door = trigger;
        if (trigger->roadBlock && !trigger->isTargetCtrl) Block(*trigger);
        if (!trigger->pathLink || trigger->plKey.empty()) continue;
        Grid* cell = grid_.At(InScene(trigger->node->Position()) + trigger->plOffSet);
        if (!cell) continue;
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
    grid_.Block(BlockedArea(trigger));
    Rect place = InScene(*trigger.node);
    blocks_.Insert(&trigger, {place.x, place.y, place.Max().x, place.Max().y});
}

Rect PathFinder::BlockedArea(const JqTrigger& trigger) const {
    float angle = Radians(trigger.node->Angle());
    Affine turn{std::cos(angle), std::sin(angle), -std::sin(angle), std::cos(angle), {}};
    Vec2 size = trigger.rbSize * trigger.node->Scale() / 2, x = turn.Direction({size.x, 0}), y = turn.Direction({0, size.y});
    Vec2 mirror{std::cos(Radians(trigger.node->Angles().y)), std::cos(Radians(trigger.node->Angles().x))};
    return Around(InScene(trigger.node->Position()) + turn.Direction(trigger.rbOffSet) * mirror,
                  {std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y)});
}

Vec2 PathFinder::InScene(Vec2 world) const { return scene_->FromWorld(world); }

Rect PathFinder::InScene(const Node& node) const {
    Rect world = node.WorldRect();
    return Rect::Between(InScene(world.Min()), InScene(world.Max()));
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
        start = grid_.FindNearest(start, end);
        from = start->position;
    }
    if (start == end) return {{from, to}};

    Way way;
    for (auto& cells : grid_.FindPath(start, end)) {
        auto& points = way.emplace_back();
        for (Grid* cell : cells) points.push_back(cell->position);
    }
    if (!way.empty()) way[0][0] = from;
    return way;
}

bool PathFinder::PointDown(Vec2 destination, TargetCtrl* figure, Vec2 offset, Action<JqTrigger*> arrived, SceneTargetDir facing,
                           bool toTrigger) {
    Vec2 from = InScene(figure->node->Position()), to = InScene(destination) + offset;
    if (Way way = FindPath(from, to); !way.empty()) {
        Begin(figure);
        Walk(way, {arrived, facing, toTrigger});
        return true;
    }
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
            if (i) length += Distance(points[i - 1], points[i]);
        }
        PathOptions options;
        options.space = PathOptions::Space::local;
        options.reached = {this, [this, points](int i) {
            if (i + 1u < points.size()) PlayWalk(*figure_, points[i + 1] - points[i]);
        }};
        walk.Append(Tween::Path(figure_->node, places, length / PATH_MOVE_SPEED, options));
    }
    walk.SetModuleType(ModuleType::Decode).OnComplete({this, [this, goal] { Arrive(goal); }});
    walk_ = walk;
}

void PathFinder::Arrive(const Goal& goal) {
    UpdateDrawingOrder();
    JqTrigger* reached = goal.toTrigger ? nullptr : TriggerHere();
    figure_->StopAnimation(reached ? reached->GetStDir(figure_->isPlayer) : goal.facing);
    goal.arrived(reached);
}

void PathFinder::KillAction() {
    if (!Moving()) return;
    walk_.Kill();
    if (!figure_) return;
    figure_->StopAnimation();
    UpdateDrawingOrder();
}

// ---- where it is ----

JqTrigger* PathFinder::TriggerHere() const {
    Vec2 here = InScene(figure_->node->Position());
    JqTrigger* nearest = nullptr;
    float least = INFINITY;
    for (JqTrigger* trigger : scene_->AllInTree<JqTrigger>(Node::Which::Active)) {
        Graphic* graphic = trigger->sceneTrigger ? trigger->GetGraphic() : nullptr;
        if (!graphic || !graphic->takesTouches || !StandingArea(*trigger).Contains(here)) continue;
        float distance = Distance(here, InScene(trigger->node->Position()) + trigger->GetStOffset(figure_->isPlayer));
        if (distance <= least) nearest = trigger, least = distance;
    }
    return nearest;
}

// Around the point where the figure stands at it, up to its edge.
Quad PathFinder::StandingArea(const JqTrigger& trigger) const {
    constexpr float OUT = SCENETRIGGER_OFFSET_OUT, AROUND = SCENETRIGGER_OFFSET;
    Vec2 at = InScene(trigger.node->Position()) + trigger.GetStOffset(figure_->isPlayer);
    Rect place = InScene(*trigger.node);
    float w = std::min(place.w / 2, SCENETRIGGER_OFFSET_MAX), h = std::min(place.h / 2, SCENETRIGGER_OFFSET_MAX);
    switch (trigger.GetStDir(figure_->isPlayer)) {
        case SceneTargetDir::None: return {at.x - AROUND, at.y - AROUND, at.x + AROUND, at.y + AROUND};
        case SceneTargetDir::Left: return {std::min(place.Max().x, at.x - OUT), at.y - h, at.x + OUT, at.y + h};
        case SceneTargetDir::Right: return {at.x - OUT, at.y - h, std::max(place.x, at.x + OUT), at.y + h};
        case SceneTargetDir::Up: return {at.x - w, at.y - OUT, at.x + w, std::max(place.y, at.y + OUT)};
        case SceneTargetDir::Down: return {at.x - w, std::min(place.Max().y, at.y - OUT), at.x + w, at.y + OUT};
    }
    return {};
}

void PathFinder::OnUpdate() {
    if (!Moving() || ++frames_ < FrameLimit) return;
    frames_ = 0;
    UpdateDrawingOrder();
}

void PathFinder::UpdateDrawingOrder() {
    Node& node = *figure_->node;
    Rect body = InScene(node);
    std::vector<Ref<JqTrigger>> near;
    blocks_.SearchArea({body.x - NEAR, body.y, body.Max().x + NEAR, body.Max().y}, near);

    int over = -1, under = INT_MAX;  // the last that he stands before, and the first that hides him
    for (const Ref<JqTrigger>& block : near) {
        const Node* rival = block ? Among(node.Parent(), block->node) : nullptr;
        if (!rival || rival == &node) continue;
        int index = static_cast<int>(rival->SiblingIndex());
        if (body.y < BlockedArea(*block).Max().y) over = std::max(over, index);
        else under = std::min(under, index);
    }
    int own = static_cast<int>(node.SiblingIndex());
    if (own < over) {
        while (const Node* next = node.Parent()->Child(over + 1)) {  // also before what lies on it
            if (IsRoadBlock(*next)) break;
            ++over;
        }
        node.SetSiblingIndex(over);
    } else if (own > under && over < under) {
        node.SetSiblingIndex(under);
    }
}

}  // namespace cases
