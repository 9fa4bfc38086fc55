#pragma once
#include <vector>

#include "cases/engine/records/LevelConfigAsset.h"
#include "engine/base/Action.h"
#include "engine/base/Session.h"

namespace cases {

// The coins for a solved case. They are the player's the moment it is solved, but no counter shows them before its last screen
// has; a video there doubles them.
class CaseReward : public Object {
public:
    static CaseReward& I() { return Session::Get<CaseReward>(); }

    void Pay(const LevelConfigAssetData& config);  // once for each case
    void Double();                                 // once
    int Coins() const { return coins_; }           // still to be shown; 0: the case was paid before
    int Land();                                    // they are shown: answers how many they were

private:
    void Send(int coins, const char* reason);

    std::string caseKey_;
    int coins_ = 0;
    std::vector<Action<>> flights_;
};

}  // namespace cases
