#pragma once
#include <string>

#include "cases/engine/records/LevelListData.h"
#include "engine/base/Session.h"
#include "engine/base/Signal.h"

namespace cases {

struct MurderMarks {
    bool available = false, redMark = false, packReady = false;
};

// What a running case tells the rest of the game, and what it asks of it: the list of cases, adverts, analytics. Whoever
// answers puts itself in here. Nobody has to: then nothing is shown, counted or paid.
struct CaseOutside : Object {
    static CaseOutside& I() { return Session::Get<CaseOutside>(); }

    // ---- the list of cases ----
    Signal<LevelListData&, bool> levelCompleted;  // false: it was skipped
    Signal<LevelListData&> levelExit;
    Signal<LevelListData&, bool> levelRestart;    // true: from the panel that it was won with
    Callback<MurderMarks> murderRedMark;
    Callback<int> murderUnlockLv;                 // the place of the case that opens the murder list
    Callback<void, bool, Action<>> loadLevelList; // whether to begin at once, and what then

    // ---- adverts ----
    Signal<bool> banner;                          // show it or hide it
    Callback<float> bannerHeight;
    Signal<int, const std::string&> interstitial; // before which case, and where
    Callback<void, const std::string&, Action<bool>> incentiveVideo;  // where; answers whether it was watched

    // ---- analytics: what, the case's key, and more about it ----
    Signal<const std::string&, const std::string&, const std::string&> counted;
};

}  // namespace cases
