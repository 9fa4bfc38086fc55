/*
 * Moves the player's token through a table of open sides and records every cell in a queue that
 * the pursuer's routine takes from the front. ChangePos does the player's part at once, while
 * EMRun and EMAni run on the pursuer's node from the first move on. Both sides call CheckCatch,
 * since either can step onto the other. A catch sets game2IsOver_, which blocks input until EMRun
 * resets the game; a win is stored in the prize's number and lasts.
 */
#include "cases/scripts/chapter08/MazeChase.h"

#include <algorithm>
#include <utility>

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Log.h"

namespace cases {

namespace {

// The open sides of each cell: up, down, left, right.
// clang-format off
constexpr std::string_view LAYOUT[6][6] = {
    {"DLR", "LR",  "DL",   "",    "D",    ""},
    {"UDR", "L",   "UD",   "R",   "UDLR", "L"},
    {"UDR", "DLR", "UDLR", "DL",  "UD",   "D"},
    {"UD",  "UR",  "ULR",  "ULR", "UDLR", "L"},
    {"UDR", "LR",  "DL",   "D",   "UD",   ""},
    {"UR",  "L",   "UR",   "ULR", "ULR",  "L"},
};
// clang-format on

// In rows and columns.
constexpr Vec2 STEPS[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}}, ENTRANCE{5, 5}, EXIT{0, -1};
// Where the tokens stand outside the maze.
constexpr Vec2 playerObjPos{291.5f, -119}, emObjPos{371.5f, -119}, AT_PRIZE{-240, 190};
// Counted in calls that ChangePos accepts, so the entry into the maze is the first and a bump
// against a wall counts too.
constexpr int HEAD_START = 3;

}  // namespace

void MazeChase::Init(IJqTriggerAdapter* adapter) {
    game2MapObj_ = adapter->GetTriggerScriptBySearchKey("Game2Map")->node;
    playerObj_ = adapter->GetTriggerScriptBySearchKey("playerObj")->node;
    emObj_ = adapter->GetTriggerScriptBySearchKey("emObj")->node;
    fuShi_ = adapter->GetTriggerScriptBySearchKey("FuShi");
    eaten_ = adapter->GetTriggerScriptBySearchKey("eaten");
    for (size_t row = 0; row < std::size(LAYOUT); ++row)
        for (size_t column = 0; column < std::size(LAYOUT[row]); ++column) {
            auto open = [&](char side) { return LAYOUT[row][column].find(side) != std::string_view::npos; };
            // Row by row, the order that UpdatePos relies on to find a cell's node: row 2, column
            // 3 is child 2 * 6 + 3 = 15. playerPos_ and emPos_ point into this vector, so it must
            // not grow once play has begun.
            boxes_.emplace_back(std::array{open('U'), open('D'), open('L'), open('R')}, static_cast<float>(row),
                                static_cast<float>(column));
        }
    InitGame2();
}

void MazeChase::InitGame2() {
    if (IsSolved()) return;
    playerStep_ = 0;
    luJIng_.clear();
    game2IsOver_ = false;
    playerObj_->SetLocalPosition(playerObjPos);
    emObj_->SetLocalPosition(emObjPos);
    playerPos_ = emPos_ = nullptr;
    // This ends both routines of the pursuer. EMRun calls InitGame2 itself and therefore returns
    // directly afterwards.
    StopRoutines(emObj_.Get());
}

bool MazeChase::IsSolved() const { return fuShi_->stateValue == 1; }
bool MazeChase::IsChasing() const { return !game2IsOver_ && playerStep_ >= HEAD_START && !luJIng_.empty(); }

void MazeChase::ChangePos(Dir dir) {
    if (game2IsOver_ || IsSolved()) return Log::Info("角色死亡/完成游戏");
    auto side = static_cast<size_t>(dir);
    // The first press enters the maze at the bottom right, whatever its direction.
    if (playerStep_ == 0) {
        playerPos_ = UpdatePos(*playerObj_, ENTRANCE);
        Run(emObj_.Get(), EMRun());
        Run(emObj_.Get(), EMAni());
    } else if (!playerPos_->UDLR[side]) {
        Log::Info("有障碍");
    } else if (Vec2 next = playerPos_->objPos + STEPS[side]; next == EXIT) {
        Log::Info("胜利");
        Win();
    } else {
        playerPos_ = UpdatePos(*playerObj_, next);
    }
    // Reached after a blocked move as well. The same cell then joins the queue once more, and the
    // pursuer will spend a further second on it.
    CheckCatch();
    ++playerStep_;
    luJIng_.push_back(playerPos_->objPos);
}

void MazeChase::CheckCatch() {
    // The exchange lets a catch be shown once, even if both sides notice it. After a win nothing
    // is shown.
    if (emPos_ == playerPos_ && !std::exchange(game2IsOver_, true) && !IsSolved()) eaten_->ShowItem();
}

void MazeChase::Win() {
    fuShi_->stateValue = 1;
    fuShi_->CallCollectPckItem();
    playerObj_->SetLocalPosition(AT_PRIZE);
}

const MapBox* MazeChase::UpdatePos(Node& token, Vec2 gridPosition) const {
    auto box = std::ranges::find(boxes_, gridPosition, &MapBox::objPos);
    if (box == boxes_.end()) throw std::logic_error("MapBox==NULL!");
    Node* cell = game2MapObj_->Child(static_cast<size_t>(box - boxes_.begin()));
    if (!cell) throw std::logic_error("JqTrigger==NULL!");
    token.SetPosition(cell->Position());
    return &*box;
}

Routine MazeChase::EMRun() {
    while (!IsSolved()) {
        if (IsChasing()) {
            emPos_ = UpdatePos(*emObj_, luJIng_.front());
            luJIng_.pop_front();
            // The player has this second to leave the cell that the pursuer has just entered; a
            // player who is still there afterwards is caught.
            co_await RealSeconds(1);
            CheckCatch();
        }
        if (game2IsOver_) {  // also when the player has run into the pursuer
            co_await RealSeconds(2);
            InitGame2();
            co_return;
        }
        co_await NextFrame();
    }
    Log::Info("EMRun++Break");
}

Routine MazeChase::EMAni() {
    Node* sparks = emObj_->Child(size_t{0});
    while (!IsSolved()) {
        if (IsChasing()) {
            sparks->SetActive(!sparks->IsActive());
            co_await RealSeconds(0.3f);
            // The game may have ended during the pause, and the sparks then stop without waiting
            // for the reset.
            if (game2IsOver_) co_return;
        }
        co_await NextFrame();
    }
    Log::Info("EMAni++Break");
}

}  // namespace cases
