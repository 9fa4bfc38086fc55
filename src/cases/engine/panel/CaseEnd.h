#pragma once
#include "engine/motion/Routine.h"

namespace cases {

class DecodePanel;

// How a case ends: it is solved, or lost by a wrong move; and how it begins anew. The clock's end is DecodeManager's.
class CaseEnd {
public:
    explicit CaseEnd(DecodePanel& panel) : panel_(panel) {}

    void LevelCompleted(bool real);
    void FreezeLevel();  // after the wrong move: it can be taken back
    void Restart(bool winRestart, bool skipDrama);

private:
    Routine WinAfterSilence();

    DecodePanel& panel_;
};

}  // namespace cases
