#include <fmt/format.h>

#include "engine/text/Text.h"
#include "framework/widgets/RecycleScrollRect.h"

// One row of the list below.
class NumberedRow : public IItemEntity {
public:
    Ref<Text> label;

    void ItemShow(const Args& args) override { label->SetText(fmt::format("Room {}", args.Get<int>(0))); }
    FIELDS(NumberedRow, label)
};
COMPONENT(NumberedRow)

// Five thousand rows, of which only those are there that are seen.
class LongList : public Component, public ItemManager {
public:
    Ref<RecycleScrollRect> list;
    Ref<Node> row;

    void Started() override {
        list->Init(this, {.count = 5000, .cellSize = row->Size(), .spacing = {0, 12}, .padding = {.top = 24, .bottom = 24}});
        list->FocusItem(0);
    }
    const Node* Prefab() override { return row.Get(); }
    Args GetEntityParams(int index) override { return {index + 1}; }
    FIELDS(LongList, list, row)
};
COMPONENT(LongList)
