/*
 * Runs two separate puzzles. In the patch, Dig hides a bed and ends the game on a bomb or on the
 * last harmless bed; the beds themselves hold the state that AllDug reads. In the crate, a drag
 * that is long enough moves one block by one cell, if the grid and the other blocks leave room,
 * and the positions of the nodes are the record of the board.
 */
#include <algorithm>
#include <cmath>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Loot in the Potato Patch: beds to dig up, whose number is 1 over a stink bomb, and a crate of sliding blocks.
class Level_057 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        if (KeyedCall(lists).key == "game_boom") Dig(*trigger);
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& words) override {
        if (words.empty()) return;
        if (words[0] == "reset_boom_game") {
            Board().ChangeRaycast(true);
            for (Node* bed : Board().node->Children()) bed->Get<JqTrigger>()->ShowItem();
        } else if (words[0] == "zhentanBox") {
            LvUtils::SetDetectiveBox(adapter.Get(), {80, 40}, {0, 10});
        }
    }

    // ---- the patch ----

    JqTrigger& Board() { return *adapter->GetObjInHelpCtrl<JqTrigger*>("game_boom_top", 0).at(0); }
    JqTrigger& Outcome(bool won) { return *adapter->GetObjInHelpCtrl<JqTrigger*>("game_boom_result", 0).at(won ? 0 : 1); }

    // Bombs don't count: with five beds and one bomb, the patch is done once the other four are
    // hidden.
    bool AllDug() {
        auto waits = [](const Node* bed) { return bed->IsActive() && bed->Get<JqTrigger>()->stateValue == 0; };
        return std::ranges::none_of(Board().node->Children(), waits);
    }

    // The game may have been closed while the board blinked.
    void OnFocusShow(const std::string&) override {
        if (AllDug()) Outcome(true).ShowItem();
    }

    void Dig(JqTrigger& bed) {
        // Hidden before AllDug is asked, or the bed just dug would still count as waiting.
        bed.HideItem();
        bool bomb = bed.stateValue == 1;
        if (!bomb && !AllDug()) return;
        Board().ChangeRaycast(true);
        if (bomb) return Outcome(false).ShowItem();
        Tween::Opacity(Board().node, 0, 0.3f).Loops(4).SetModuleType(ModuleType::Decode).OnComplete({&Outcome(true), &JqTrigger::ShowItem});
    }

    // ---- the crate ----

    void OnEndDrag(const TouchEvent& touch) override {
        constexpr float SHORTEST = 5, CELL_WIDTH = 145, CELL_HEIGHT = 135;
        auto crate = adapter->GetObjInHelpCtrl<Node*>("huarongdao_pos", 0);
        Node *grid = crate.at(0), *block = touch.pressed.Get();
        Vec2 way = touch.position - touch.pressPosition;
        if (block->Parent() != crate.at(1) || std::max(std::abs(way.x), std::abs(way.y)) < SHORTEST) return;

        for (Passage* slide : crate.at(1)->AllInTree<Passage>()) slide->SetEnabled(false);  // each lies where it slides to
        // The longer side of the drag picks the axis, and a tie goes sideways: (-30, 12) gives a
        // step of (-145, 0), and (20, -60) one of (0, -135).
        bool upright = std::abs(way.x) < std::abs(way.y);
        Vec2 step = upright ? Vec2{0, std::copysign(CELL_HEIGHT, way.y)} : Vec2{std::copysign(CELL_WIDTH, way.x), 0};
        // The step is in the space of the blocks' parent, while the tests in IsFree compare
        // positions on the canvas.
        Vec2 onCanvas = block->Parent()->World().Direction(step);
        if (!std::ranges::all_of(Ends(*block), [&](const Node* end) { return IsFree(end->Position() + onCanvas, *block, *grid); })) return;
        // The block takes its final place first, because the slot test below reads its position.
        // The slide comes after that and is mere show.
        block->SetLocalPosition(block->LocalPosition() + step);
        if (block->Name() == TIN && block->ContainsPoint(grid->Child(SLOT)->Position())) crate.at(2)->Get<JqTrigger>()->ShowItem();
        else Passage::SpringBack(*block, -step);
    }

    // A node in each cell that the block covers.
    static std::vector<const Node*> Ends(const Node& block) {
        if (block.Name() == "pic1") return {&block};
        if (block.Name() == "pic4") return {block.Child("t"), block.Child("b")};
        return {block.Child("l"), block.Child("r")};
    }

    // A point off the grid fails because no cell admits it. The block itself is left out of the
    // search: when a wide one moves right, its left end lands where its right end still lies.
    static bool IsFree(Vec2 point, const Node& block, const Node& grid) {
        auto admits = [&](const Node* cell) { return cell->ContainsPoint(point) && (cell->Name() != SLOT || block.Name() == TIN); };
        auto liesThere = [&](const Node* other) { return other != &block && other->ContainsPoint(point); };
        return std::ranges::any_of(grid.Children(), admits) && std::ranges::none_of(block.Parent()->Children(), liesThere);
    }

    static constexpr std::string_view TIN = "pic3", SLOT = "p";  // only this block leaves by this cell
};
CASE_SCRIPT(decode, "057", Level_057)

}  // namespace cases
