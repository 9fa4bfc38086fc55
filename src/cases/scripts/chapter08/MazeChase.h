#pragma once
#include <deque>
#include <vector>

#include "cases/kit/MapBox.h"
#include "engine/base/Ref.h"
#include "engine/motion/Routine.h"

namespace cases {

class IJqTriggerAdapter;
class JqTrigger;

// A maze of 6 x 6 cells, from the bottom right to the prize at the top left. After the player's third move a pursuer walks
// the very same path, a cell a second. Whoever is caught begins again.
class MazeChase : public Object {
public:
    enum class Dir { UP, Down, Left, Right };

    void Init(IJqTriggerAdapter* adapter);
    void InitGame2();  // both tokens wait outside again
    void ChangePos(Dir dir);
    void Win();

private:
    bool IsSolved() const;
    bool IsChasing() const;
    const MapBox* UpdatePos(Node& token, Vec2 gridPosition) const;  // the cell that it stands on then
    void CheckCatch();
    Routine EMRun();
    Routine EMAni();

    Ref<Node> game2MapObj_, playerObj_, emObj_;  // the board, the player's token, the pursuer's
    Ref<JqTrigger> fuShi_;                       // the prize; its number is 1 once it is won
    Ref<JqTrigger> eaten_;                       // shown when the player is caught
    std::vector<MapBox> boxes_;                  // in the order of the board's children
    std::deque<Vec2> luJIng_;                    // what the pursuer has yet to walk
    const MapBox *playerPos_ = nullptr, *emPos_ = nullptr;
    int playerStep_ = 0;
    bool game2IsOver_ = false;  // caught
};

}  // namespace cases
