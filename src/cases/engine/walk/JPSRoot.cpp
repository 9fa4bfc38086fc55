/*
 * Keeps a room's floor as a grid of cells and searches it for ways. CreatGrid must come first, as
 * it sizes and connects the cells; Block and Link then shape the floor until Reset clears it. In
 * FindPath, Search takes open cells from the heap, Scan runs from them in straight lines, and
 * Visit records the jump points met. The search keeps its state in the cells themselves, so Clear
 * has to wipe the last one's marks before the next begins.
 */
#include "cases/engine/walk/JPSRoot.h"

namespace cases {

namespace {

constexpr uint8_t ALL = 255;
constexpr int STEPS[8][2] = {{0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}};
// Straight directions come first: Visit replaces a parent just for a strictly lower cost, so of
// two equally dear ways the one found first stays.
constexpr int ORDER[] = {Top, Right, Left, Bottom, TopRight, TopLeft, BottomRight, BottomLeft};

uint8_t Bit(int direction) { return static_cast<uint8_t>(1 << (direction & 7)); }
bool IsSlanting(int direction) { return direction & 1; }
bool IsFree(const Grid* cell) { return cell && cell->walkable; }

// What the way costs at least. More than that, and the way found might not be the shortest.
int ComputeH(const Grid* a, const Grid* b) {
    // For 5 columns and 2 rows: 2 slanting steps and 3 straight ones, 28 + 30 = 58.
    int columns = std::abs(a->x - b->x), rows = std::abs(a->y - b->y), slanting = std::min(columns, rows);
    return Grid::Tilted * slanting + Grid::Line * (std::max(columns, rows) - slanting);
}

int ComputeGForJPS(int direction, const Grid* a, const Grid* b) {
    int columns = std::abs(a->x - b->x);
    return IsSlanting(direction) ? Grid::Tilted * columns : Grid::Line * (columns + std::abs(a->y - b->y));
}

}  // namespace

// ---- the floor ----

void JPSRoot::CreatGrid(int width, int height, float cellSize) {
    width_ = width, height_ = height, cellSize_ = cellSize;
    seen_.clear();
    // The cells point to each other, so the vector must not grow or move after this.
    cells_.assign(static_cast<size_t>(width) * height, {});
    for (int x = 0; x < width; ++x)
        for (int y = 0; y < height; ++y) {
            Grid& cell = *At(x, y);
            cell.x = static_cast<int16_t>(x), cell.y = static_cast<int16_t>(y);
            // Centres the grid on the scene's origin: with a width of 4, column 0 lies at -1.5
            // cells and column 3 at 1.5.
            cell.position = Vec2{x + (1 - width) / 2.0f, y + (1 - height) / 2.0f} * cellSize;
            for (int direction = 0; direction < 8; ++direction)
                cell.neighbor[direction] = At(x + STEPS[direction][0], y + STEPS[direction][1]);
        }
    Reset();
}

Grid* JPSRoot::At(int x, int y) { return x >= 0 && x < width_ && y >= 0 && y < height_ ? &cells_[x * height_ + y] : nullptr; }

Grid* JPSRoot::At(Vec2 position) {
    Vec2 cell = position / cellSize_ + Vec2{static_cast<float>(width_), static_cast<float>(height_)} / 2;
    // 3.2 falls in cell 3, 3.0 still in cell 2; 0 would give -1 and is kept in cell 0, while a
    // negative value ends outside the grid.
    auto index = [](float at) { return at == 0 ? 0 : static_cast<int>(std::ceil(at)) - 1; };
    return At(index(cell.x), index(cell.y));
}

void JPSRoot::Reset() {
    for (Grid& cell : cells_) {
        cell.walkable = cell.x > 0 && cell.x < width_ - 1 && cell.y > 0 && cell.y < height_ - 1;
        cell.plLink = nullptr;
    }
}

void JPSRoot::Block(Rect area) {
    for (Grid& cell : cells_)
        if (Rect{cell.position.x - cellSize_ / 2, cell.position.y - cellSize_ / 2, cellSize_, cellSize_}.Overlaps(area))
            cell.walkable = false;
}

void JPSRoot::Link(Grid& one, Grid& other) {
    one.plLink = &other;
    other.plLink = &one;
}

// ---- the search ----

JPSRoot::Way JPSRoot::FindPath(Grid* start, Grid* end) {
    Clear();
    end_ = end;
    Way way;
    if (!Search(start)) return way;
    way.emplace_back();
    for (Grid* cell = end; cell; cell = cell->gridParent) {
        way.back().push_back(cell);
        // The parent is the portal walked into and this cell its exit: they go into separate
        // parts, as the gap between them isn't walked.
        if (cell->gridParent && cell->gridParent->plLink == cell) way.emplace_back();
    }
    for (auto& part : way) std::reverse(part.begin(), part.end());
    std::reverse(way.begin(), way.end());
    return way;
}

void JPSRoot::Clear() {
    for (Grid* cell : seen_) cell->status = Grid::Untest, cell->dir = 0, cell->g = cell->h = 0, cell->gridParent = nullptr;
    seen_.clear();
    open_.Clear();
}

bool JPSRoot::Search(Grid* start) {
    start->dir = ALL;
    seen_.push_back(start);
    for (Grid* cell = start;; cell = open_.Dequeue()) {
        cell->status = Grid::Close;
        // The end counts when it leaves the heap, not when it is first visited, since a cheaper
        // way to it may turn up in between.
        if (cell == end_) return true;
        for (int direction : ORDER)
            if (cell->dir & Bit(direction)) Scan(cell, direction);
        if (Grid* out = cell->plLink; IsFree(out) && out->status != Grid::Close)
            Visit(cell, out, Top, ALL);  // costs as much as straight steps
        if (open_.Count() == 0) return false;
    }
}

void JPSRoot::Scan(Grid* from, int direction) {
    for (Grid* cell = from->To(direction); IsFree(cell) && cell->status != Grid::Close; cell = cell->To(direction)) {
        uint8_t further = Bit(direction);
        // A portal stops the run, and all directions open there, because one may also walk on
        // without going through.
        if (cell->plLink) return Visit(from, cell, direction, ALL);
        if (IsJumpPoint(cell, direction, further)) return Visit(from, cell, direction, further);
    }
}

void JPSRoot::Visit(Grid* from, Grid* cell, int direction, uint8_t further) {
    int g = from->g + ComputeGForJPS(direction, from, cell);
    if (cell->status == Grid::Untest) {
        cell->status = Grid::Open;
        cell->gridParent = from;
        cell->g = g, cell->h = ComputeH(cell, end_);
        cell->dir = further;
        seen_.push_back(cell);
        open_.Enqueue(cell);
    } else if (g < cell->g) {
        // Still open, as neither caller passes a closed cell. h depends on the cell alone and
        // stays; the directions of both arrivals are kept.
        cell->gridParent = from;
        cell->g = g;
        cell->dir |= further;
        open_.TryUpAdjust(cell);
    }
}

// `further` gains the directions in which the way may go on from there.
bool JPSRoot::IsJumpPoint(const Grid* cell, int direction, uint8_t& further) const {
    if (!IsSlanting(direction)) return IsStraightJumpPoint(cell, direction, further);
    if (cell == end_) return true;
    bool found = false;
    for (int side : {direction - 1, direction + 1}) found |= IsStraightJumpPoint(cell, side, further);
    // Somewhere straight ahead on either side a way may turn: then it may turn here.
    for (int side : {direction - 1, direction + 1}) {
        // Dropped: the straight run along this side finds those directions itself when it gets
        // there.
        uint8_t none = 0;
        for (const Grid* ahead = cell->To(side); !found && IsFree(ahead); ahead = ahead->To(side))
            found = IsStraightJumpPoint(ahead, side, none);
    }
    if (found) further |= Bit(direction - 1) | Bit(direction + 1);
    return found;
}

bool JPSRoot::IsStraightJumpPoint(const Grid* cell, int direction, uint8_t& further) const {
    if (cell == end_ || cell->plLink) return true;
    if (!IsFree(cell->To(direction))) return false;
    bool found = false;
    for (int side : {-1, 1}) {  // round a corner
        // Going Right (2) with Top (0) blocked and TopRight (1) free, bit 1 is added. With Top
        // free, the cell before this one reaches TopRight just as cheaply.
        const Grid* beside = cell->To(direction + 2 * side);
        if (!beside || beside->walkable || !IsFree(cell->To(direction + side))) continue;
        further |= Bit(direction + side);
        found = true;
    }
    return found;
}

// ---- the nearest free cell ----

Grid* JPSRoot::FindNearest(Grid* blocked, const Grid* towards) {
    auto distance = [&](const Grid* cell) {
        int dx = cell->x - towards->x, dy = cell->y - towards->y;
        return dx * dx + dy * dy;
    };
    std::vector<bool> known(cells_.size());
    std::vector<Grid*> edge;
    auto add = [&](Grid* cell) {
        size_t index = cell - cells_.data();
        if (!known[index]) edge.push_back(cell);
        known[index] = true;
    };
    add(blocked);
    while (!edge.empty()) {
        // The edge grows through blocked cells, as the first free one taken out ends the search; a
        // start that is free is thus returned itself. Of equals min_element takes the first, so
        // the order of adding decides.
        auto nearest = std::min_element(edge.begin(), edge.end(), [&](Grid* a, Grid* b) { return distance(a) < distance(b); });
        Grid* cell = *nearest;
        if (cell->walkable) return cell;
        edge.erase(nearest);
        for (int i = 0; i < 8; ++i)  // of two equally near ones that in front of it, where one is seen
            if (Grid* next = cell->To(Bottom + i)) add(next);
    }
    return nullptr;
}

}  // namespace cases
