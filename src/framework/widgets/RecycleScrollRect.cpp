#include "framework/widgets/RecycleScrollRect.h"

COMPONENT(RecycleScrollRect)

void RecycleScrollRect::Setup(Node* cell, Callback<Args, int> entityParams) {
    entityParams_ = std::move(entityParams);
    if (pool_) return;
    idle_ = Viewport().AddChild("Temp");
    idle_->SetActive(false);
    pool_ = std::make_unique<ObjPool<ItemEntity>>(cell, idle_.Get());
    content->SetPivot({0.5f, 0});
}

void RecycleScrollRect::Init(LayoutData layout) {
    if (layout.count == layout_.count) return;
    layout_ = layout;
    Vec2 view = Viewport().Size(), step = layout.cellSize + layout.spacing;
    int rows = layout.count;
    columns_ = 1;
    if (layout.layout == ItemLayout::Horizontal) {
        columns_ = std::max(1, layout.count);
        rows = 1;
        content->SetWidth(std::max(view.x, layout.left + layout.right + step.x * columns_ - layout.spacing.x));
        return;
    }
    if (layout.layout == ItemLayout::Grid) {
        columns_ = std::max(1, static_cast<int>((content->Width() - layout.left - layout.right + layout.spacing.x) / step.x));
        rows = (layout.count + columns_ - 1) / columns_;
    }
    content->SetHeight(std::max(view.y, layout.top + layout.bottom + step.y * rows - layout.spacing.y));
}

Vec2 RecycleScrollRect::PlaceOf(int index) const {
    Vec2 step = layout_.cellSize + layout_.spacing;
    float first = (content->Width() - (columns_ - 1) * step.x) / 2;
    return {first + step.x * static_cast<float>(index % columns_),
            -layout_.cellSize.y / 2 - layout_.top - step.y * static_cast<float>(index / columns_)};
}

bool RecycleScrollRect::IsSeen(int index) const {
    Rect whole = content->LocalRect();
    Vec2 centre = Vec2{whole.x, whole.y + whole.h} + PlaceOf(index), half = layout_.cellSize / 2;
    Vec2 low = Viewport().FromWorld(content->ToWorld(centre - half)), high = Viewport().FromWorld(content->ToWorld(centre + half));
    Rect view = Viewport().LocalRect();
    return layout_.layout == ItemLayout::Horizontal ? high.x >= view.x && low.x <= view.x + view.w
                                                    : high.y >= view.y && low.y <= view.y + view.h;
}

void RecycleScrollRect::Park(ItemEntity* cell) {
    cell->ItemHide();
    cell->node->SetParent(idle_.Get(), Node::Keep::LocalValues);
    pool_->PushOne(cell);
}

ItemEntity* RecycleScrollRect::Entity(int index) const {
    for (auto& cell : live_)
        if (cell && cell->index == index) return cell.Get();
    return nullptr;
}

void RecycleScrollRect::Refresh() {
    if (!pool_) return;
    shownAt_ = content->Position();
    std::vector<Ref<ItemEntity>> unseen;
    std::erase_if(live_, [&](auto& cell) {
        if (cell && cell->index < layout_.count && IsSeen(cell->index)) return false;
        if (cell) unseen.push_back(cell);
        return true;
    });
    for (auto& cell : unseen) Park(cell.Get());

    // Rows are seen in one run: begin with the one at the view's upper edge.
    int first = 0;
    if (layout_.layout != ItemLayout::Horizontal) {
        Rect view = Viewport().LocalRect(), whole = content->LocalRect();
        float above = whole.y + whole.h - content->FromWorld(Viewport().ToWorld({0, view.y + view.h})).y - layout_.top;
        first = std::max(0, static_cast<int>(above / (layout_.cellSize.y + layout_.spacing.y)) - 1) * columns_;
    }
    bool begun = false;
    for (int i = first; i < layout_.count; ++i) {
        if (!IsSeen(i)) {
            if (begun) break;
            continue;
        }
        begun = true;
        if (Entity(i)) continue;
        ItemEntity* cell = pool_->PopOne();
        cell->index = i;
        cell->InitLayout({0, 1}, {0, 1}, {}, {});
        cell->node->SetPivot({0.5f, 0.5f});
        cell->node->SetSize(layout_.cellSize);
        cell->node->SetParent(content.Get(), Node::Keep::LocalValues);
        live_.push_back(cell);
        cell->ItemShow(entityParams_(i));
        cell->node->SetAnchoredPosition(PlaceOf(i));
    }
}

void RecycleScrollRect::FocusItem(int index) {
    if (index < 0 || index >= layout_.count) return;
    StopMoving();
    // The item lies in the view's middle, as far as the ends of the list allow.
    float height = content->Height(), half = Viewport().Height() / 2;
    float middle = std::clamp(height + PlaceOf(index).y, half, std::max(half, height - half));
    Rect view = Viewport().LocalRect();
    Vec2 at = Viewport().FromWorld(content->Position());
    content->SetPosition(Viewport().ToWorld({at.x, view.y + half - middle}));
    Refresh();
}

void RecycleScrollRect::OnHide() {
    auto cells = std::exchange(live_, {});
    for (auto& cell : cells)
        if (cell) Park(cell.Get());
    shownAt_ = {-1, -1};
}

void RecycleScrollRect::LateFrame() {
    ScrollView::LateFrame();
    if (pool_ && !(content->Position() == shownAt_)) Refresh();
}
