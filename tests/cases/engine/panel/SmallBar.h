/*
 * Keeps a row of plain square cells, keyed by tag, and changes it on PckView_addItem commands.
 * Invoke is the way in: a command lays out the first grid, removes one cell, or adds a cell and
 * sends the trigger's node flying into it. Both Init and OnDestrory go through Clear, which
 * destroys the cells and the nodes that flew in.
 */
#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Image.h"
#include "framework/assets/AddressablesUtils.h"

namespace cases {

// An inventory with no looks: what is picked up flies into its cell within half a second.
class SmallCell : public InventoryCell {
public:
    void ChangeMask(bool) override {}
    void RecoveItem() override {
        // Puts the picture back at the origin of its cell, whatever parent or offset it had been
        // given.
        if (curPckItem) curPckItem->node->SetParent(node), curPckItem->node->SetLocalPosition({});
    }
    FIELDS(SmallCell)
};

class SmallBar : public InventoryBar {
public:
    OrderedMap<std::string, Ref<SmallCell>> cells;
    std::vector<Ref<Node>> taken;

    void Fit(float) override {}
    Node* GetFirstGridOption() override { return cells.empty() ? nullptr : cells.begin()->second->node; }
    void Init(const Args&) override { Clear(); }
    void OnDestrory() override { Clear(); }
    void Invoke(int id, const Args& args) override {
        if (id != PckView_addItem) return;
        auto command = args.Get<std::shared_ptr<PckItemCommand>>(0);
        // A command with initGrid only lays out cells: nothing flies, and its ctrlType is not
        // looked at.
        if (command->initGrid)
            for (auto& tag : command->tagList) AddCell(tag);
        else if (command->ctrlType == PckItemCtrlType::remove) {
            cells[command->tag]->node->Destroy();
            cells.erase(command->tag);
        } else {
            // The cell has to be there first, since its node is the goal of the flight below.
            AddCell(command->tag);
            Node* thing = command->trigger->node;
            thing->SetParent(node);
            // The node now hangs under the bar and is merely hidden when it arrives, so it is kept
            // here for Clear to destroy.
            taken.push_back(thing);
            Run(node, GameUtility::MoveTo(thing, cells[command->tag]->node, {0.5f, 0.5f}, 0.5f, {thing, [thing] { thing->SetActive(false); }}));
        }
    }
    FIELDS(SmallBar)

private:
    void AddCell(const std::string& tag) {
        auto* image = node->AddChild("cell_" + tag)->Add<Image>();
        image->node->SetSize({150, 150});
        // The new cell is entered in the map only at the end, so the size is its index: x is -340
        // for the first, -170 for the second, 0 for the third.
        image->node->SetLocalPosition({static_cast<float>(cells.size()) * 170 - 340, 0});
        image->node->SetTag("PckItem");
        auto* cell = image->node->Add<SmallCell>();
        cell->Value = tag;
        Node* picture = AddressablesUtils::Instantiate(ResourcesType::decode, tag, image->node);
        cell->curPckItem = picture->Get<PckItem>();
        picture->Get<Image>()->takesTouches = false;
        cells[tag] = cell;
    }
    void Clear() {
        for (auto& [tag, cell] : cells)
            if (cell) cell->node->Destroy();
        for (auto& thing : taken)
            if (thing) thing->Destroy();
        cells.clear(), taken.clear();
    }
};

}  // namespace cases
