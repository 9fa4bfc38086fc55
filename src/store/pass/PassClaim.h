#pragma once
#include <span>

#include "engine/assets/Picture.h"
#include "store/pass/PassTables.h"

namespace store {

// What a pop-up shows of a reward.
struct PassPrize {
    EPassRewadType kind;
    int value;
    std::string icon;
    Picture serviceIcon;  // in its place: the hotel's own
};
// Amounts of one kind are added up; outfits, guests and cases stand one by one, beside those of their kind.
using PassPrizes = std::vector<PassPrize>;

// What the player could take of that level.
PassPrizes UnclaimedPrizes(const PassConfig& level);

// Pays all that is unclaimed of those levels, on the tracks that the player has, and saves. Answers what it has paid.
PassPrizes ClaimLevels(std::span<const PassConfig> levels);

void ShowPrizes(const PassPrizes& prizes);  // unless there are none

}  // namespace store
