#pragma once
#include "cases/engine/records/LevelListData.h"
#include "doors/Decode.h"
#include "engine/base/Session.h"
#include "engine/base/Signal.h"

namespace cases {

// What a running case tells the list of all cases, and asks of it. The list answers; without it a case can be played alone.
struct CaseList : Object {
    static CaseList& I() { return Session::Get<CaseList>(); }

    Signal<LevelListData&, bool> levelCompleted;  // false: it was skipped
    Signal<LevelListData&> levelExit;
    Signal<LevelListData&, bool> levelRestart;  // true: from the panel that it was won with
    Callback<MurderMarks> murderRedMark;
    Callback<void, bool, Action<>> loadLevelList;  // whether to begin at once, and what then
};

}  // namespace cases
