/*
 * Plays the game in turns that turn_ guards: a tap draws the player's mark, then a delayed routine
 * draws the computer's in a random free cell. After each mark the lines are checked; a full one
 * blinks, and then either the win action runs or the board starts afresh. A full board without a
 * winner restarts at once. NOBODY as the turn means that neither side may move.
 */
#include "cases/scripts/chapter08/NoughtsAndCrosses.h"

#include <algorithm>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

void NoughtsAndCrosses::Init(JqTrigger* board, Action<> won) {
    game1MapObj_ = board->node;
    won_ = std::move(won);
    for (Node* cell : game1MapObj_->Children()) {
        const std::string& name = cell->Name();
        // For "2_1" the first number stops at the underscore and gives 2, the rest gives 1, and
        // the cell is 2 * 3 + 1 = 7. A name without a leading number throws.
        cells_.at(std::stoul(name) * WIDTH + std::stoul(name.substr(name.find('_') + 1))) = cell->Get<JqTrigger>();
    }
    ReStartGame1();
}

void NoughtsAndCrosses::ReStartGame1() {
    game1Map_.fill(NOBODY);
    for (const Ref<JqTrigger>& cell : cells_) {
        if (!cell) continue;
        cell->ChangeRaycast(true);
        for (Node* mark : cell->node->Children()) mark->SetActive(false);
    }
    // Drops a computer move that is still waiting, which would otherwise land on the fresh board.
    StopRoutines(game1MapObj_.Get());
    turn_ = PLAYER;
}

void NoughtsAndCrosses::OnClickGame1Box(JqTrigger* cell) {
    auto tapped = std::ranges::find(cells_, cell, &Ref<JqTrigger>::Get);
    if (turn_ != PLAYER || tapped == cells_.end()) return;
    DrawBox(tapped - cells_.begin(), PLAYER);
    if (auto line = CheckGame1Res(PLAYER); !line.empty()) return ShowGameOverTween(line, won_);
    // Comes after the test for a line, because the ninth mark can still win. The player begins and
    // so always draws the ninth, which is why the computer's move needs no such test.
    if (std::ranges::count(game1Map_, NOBODY) == 0) return ReStartGame1();
    turn_ = COMPUTER;
    Resume();
}

void NoughtsAndCrosses::Skip() {
    won_();
    turn_ = NOBODY;
}

void NoughtsAndCrosses::Resume() {
    if (turn_ != COMPUTER || !game1MapObj_->IsActiveInTree()) return;
    // Clears a move that is already waiting, so that two routines never draw for the same turn.
    StopRoutines(game1MapObj_.Get());
    Run(game1MapObj_.Get(), DelayComputerDraw());
}

Routine NoughtsAndCrosses::DelayComputerDraw() {
    co_await RealSeconds(0.5f);
    auto draw = [] { return static_cast<size_t>(Session::Get<Random>().Range(0, static_cast<int>(WIDTH))); };
    size_t cell = 0;
    // Draws again until the cell is free. This ends because a full board has been restarted before
    // the computer's turn.
    do {
        size_t row = draw();
        cell = row * WIDTH + draw();
    } while (game1Map_[cell] != NOBODY);
    DrawBox(cell, COMPUTER);
    // Must precede the check: ShowGameOverTween sets the turn to NOBODY, and the other order would
    // let the player tap during the blinking.
    turn_ = PLAYER;
    if (auto line = CheckGame1Res(COMPUTER); !line.empty()) ShowGameOverTween(line, {this, &NoughtsAndCrosses::ReStartGame1});
}

void NoughtsAndCrosses::DrawBox(size_t cell, Side side) {
    game1Map_[cell] = side;
    if (!cells_[cell]) return Log::Error("GetBoxByPos(vector2)==NULL!");
    Mark(cell, side)->SetActive(true);
    cells_[cell]->ChangeRaycast(false);
}

Node* NoughtsAndCrosses::Mark(size_t cell, Side side) const { return cells_[cell]->node->Child(size_t{side == COMPUTER}); }

std::vector<Image*> NoughtsAndCrosses::CheckGame1Res(Side side) const {
    static constexpr size_t LINES[][WIDTH] = {{0, 3, 6}, {1, 4, 7}, {2, 5, 8}, {0, 1, 2}, {3, 4, 5}, {6, 7, 8}, {0, 4, 8}, {6, 4, 2}};
    for (const auto& line : LINES) {
        std::vector<Image*> marks;
        for (size_t cell : line)
            if (game1Map_[cell] == side && cells_[cell]) marks.push_back(Mark(cell, side)->Get<Image>());
        if (marks.size() == WIDTH) return marks;
    }
    return {};
}

void NoughtsAndCrosses::ShowGameOverTween(const std::vector<Image*>& line, Action<> then) {
    turn_ = NOBODY;
    for (const Ref<JqTrigger>& cell : cells_)
        if (cell) cell->ChangeRaycast(false);
    Tween blink;
    for (Image* mark : line) blink = Tween::Alpha(mark, 0, 0.5f).Loops(6, Loop::yoyo).SetModuleType(ModuleType::Decode);
    // The marks blink for the same time, so the action hangs on the last tween alone and runs
    // once, not three times. The even number of passes brings the marks back to where they began.
    blink.OnComplete(std::move(then));
}

}  // namespace cases
