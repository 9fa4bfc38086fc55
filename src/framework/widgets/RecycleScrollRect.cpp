/*
 * Keeps live cells for the items in view and lends them from a pool. Init leads to Arrange, which
 * sizes the content for all items; after that each LateFrame asks Seen for the range in view,
 * parks cells that left it and shows those that are missing. PlaceOf is the one source of
 * positions, and Seen is its inverse, so a change to one needs the same in the other.
 */
#include "framework/widgets/RecycleScrollRect.h"

COMPONENT(RecycleScrollRect)

// ---- where items lie ----

void RecycleScrollRect::Arrange(const LayoutData& layout) {
    if (!pool_) {
        idle_ = Viewport().AddChild("Temp");
        idle_->SetActive(false);
        pool_.emplace(manager_->Prefab(), idle_.Get());
        content->SetPivot({0.5f, 0});
    }
    if (layout.count == layout_.count) return;
    layout_ = layout;
    // n cells have n - 1 gaps, but each Step holds one, so one spacing is taken off here. A width
    // of 640 with cells of 200 and gaps of 10 fits (640 + 10) / 210, so 3 columns.
    Vec2 margins = Vec2{layout.padding.left + layout.padding.right, layout.padding.top + layout.padding.bottom} - layout.spacing;
    int fitting = layout.layout == ItemLayout::Grid ? static_cast<int>((content->Width() - margins.x) / Step().x) : 1;
    // At least 1, even for an empty list, because rows and PlaceOf divide by it.
    columns_ = std::max(1, IsAcross() ? layout.count : fitting);
    // Rounds up: 7 items in 3 columns need 3 rows.
    int rows = (layout.count + columns_ - 1) / columns_;
    if (IsAcross()) content->SetWidth(std::max(Viewport().Width(), margins.x + Step().x * columns_));
    else content->SetHeight(std::max(Viewport().Height(), margins.y + Step().y * rows));

    for (auto& [index, cell] : live_)
        if (cell) cell->node->SetAnchoredPosition(cell->ItemData.Pos = PlaceOf(index));
}

Vec2 RecycleScrollRect::PlaceOf(int index) const {
    // The columns are centred as a block: 3 of them, 210 apart in a width of 640, have their
    // middles at 110, 320 and 530. Heights are negative, as they count down from the top.
    Vec2 first{(content->Width() - (columns_ - 1) * Step().x) / 2, -layout_.cellSize.y / 2 - layout_.padding.top};
    return first + Step() * Vec2{static_cast<float>(index % columns_), static_cast<float>(-(index / columns_))};
}

Vec2 RecycleScrollRect::InContent(Vec2 world) const {
    Rect whole = content->LocalRect();
    return content->FromWorld(world) - Vec2{whole.x, whole.y + whole.h};
}

std::pair<int, int> RecycleScrollRect::Seen() const {
    auto marks = manager_->Anchors();
    Rect view = Viewport().WorldRect();
    Vec2 a = marks.size() < 2 ? view.Min() : marks[0]->Position(), b = marks.size() < 2 ? view.Max() : marks[1]->Position();

    // Counted in steps from the middle of the first row; of the first column in a list that runs across.
    auto steps = [&](Vec2 way) { return IsAcross() ? way.x / Step().x : -way.y / Step().y; };
    // Half a cell is added on both sides so that a cell counts as soon as part of it is in view.
    float toA = steps(InContent(a) - PlaceOf(0)), toB = steps(InContent(b) - PlaceOf(0)), half = std::abs(steps(layout_.cellSize / 2));
    auto item = [&](float line) {
        // Turns a row into its first item. The limit is applied before the cast, so a far-off line
        // can't overflow the int, and one that is no number gives 0.
        return line > 0 ? static_cast<int>(std::min<double>(line * (IsAcross() ? 1.0 : columns_), layout_.count)) : 0;
    };
    // One column of cells 80 high with gaps of 20, seen from 250 to 550: the edges lie at steps
    // 2.1 and 5.1, half is 0.4, so the result is 2 and 6, for items 2 to 5.
    return {item(std::ceil(std::min(toA, toB) - half)), item(std::floor(std::max(toA, toB) + half) + 1)};
}

void RecycleScrollRect::FocusItem(int index) {
    if (index < 0 || index >= layout_.count) return;
    StopMoving();
    Vec2 view = Viewport().Size(), hidden = content->Size() - view, place = PlaceOf(index), share = NormalizedPosition();
    // A list that fits into its view has nothing hidden and gives 0. With 1000 of content, a view
    // of 400 and an item at 500, it is (500 - 200) / 600 = 0.5.
    auto passed = [](float before, float all) { return all > 0 ? std::clamp(before / all, 0.0f, 1.0f) : 0; };
    if (IsAcross()) share.x = passed(place.x - view.x / 2, hidden.x);
    else share.y = 1 - passed(-place.y - view.y / 2, hidden.y);
    SetNormalizedPosition(share);
    Refresh();
}

// ---- cells ----

void RecycleScrollRect::LateFrame() {
    // The base can still move the content, so cells are chosen after it.
    ScrollRectPro::LateFrame();
    Refresh();
}

void RecycleScrollRect::Refresh() {
    // manager_ is a bare pointer, so owner_ is asked first whether there is still someone to call.
    if (!owner_) return;
    // Cells out of view are parked before new ones are shown, so Show can take them up again. The
    // map is sorted, so looking at its two ends is enough.
    auto [first, end] = Seen();
    while (!live_.empty() && live_.begin()->first < first) Park(live_.extract(live_.begin()).mapped().Get());
    while (!live_.empty() && live_.rbegin()->first >= end) Park(live_.extract(std::prev(live_.end())).mapped().Get());
    for (int index = first; index < end; ++index)
        if (!live_[index]) Show(index);
}

void RecycleScrollRect::Show(int index) {
    IItemEntity* cell = pool_->PopOne();
    live_[index] = cell;
    // Set before ItemShow, so that the cell can already read its index and place there.
    cell->ItemData = {index, PlaceOf(index)};
    cell->node->SetParent(content.Get(), Node::Keep::LocalValues);
    cell->InitLayout({0, 1}, {0, 1}, {}, cell->node->Size());
    cell->node->SetPivot({0.5f, 0.5f});
    cell->node->SetActive(true);
    cell->ItemShow(manager_->GetEntityParams(index));
    // Taken from the cell's own data after ItemShow, so a Pos that it changed there counts.
    cell->node->SetAnchoredPosition(cell->ItemData.Pos);
}

void RecycleScrollRect::Park(IItemEntity* cell) {
    if (!cell) return;
    cell->ItemHide();
    cell->node->SetParent(idle_.Get(), Node::Keep::LocalValues);
    pool_->PushOne(cell);
}

void RecycleScrollRect::OnHide() {
    // live_ is emptied first, so an ItemHide that looks at EntityPair finds no cells in it.
    for (auto& [index, cell] : std::exchange(live_, {})) Park(cell.Get());
}
