#pragma once
#include <array>
#include <vector>

#include "engine/base/Action.h"
#include "engine/motion/Routine.h"

class Image;

namespace cases {

class JqTrigger;

// Three in a row against an opponent who plays at random, again and again until the player wins. The board's children are
// the cells, named "row_column"; a cell's first child is the player's mark, its second the computer's.
class NoughtsAndCrosses : public Object {
public:
    void Init(JqTrigger* board, Action<> won);
    void OnClickGame1Box(JqTrigger* cell);
    void Skip();
    // A close-up that closes takes the computer's pending move with it.
    void Resume();

private:
    enum Side { NOBODY, PLAYER, COMPUTER };
    static constexpr size_t WIDTH = 3, CELLS = WIDTH * WIDTH;

    void ReStartGame1();
    Routine DelayComputerDraw();
    void DrawBox(size_t cell, Side side);
    Node* Mark(size_t cell, Side side) const;
    std::vector<Image*> CheckGame1Res(Side side) const;  // the marks of its first full line
    void ShowGameOverTween(const std::vector<Image*>& line, Action<> then);

    Ref<Node> game1MapObj_;
    Action<> won_;
    std::array<Ref<JqTrigger>, CELLS> cells_;  // row by row
    std::array<Side, CELLS> game1Map_{};
    Side turn_ = NOBODY;
};

}  // namespace cases
