#pragma once
#include <optional>
#include <string>

#include "engine/base/Action.h"

// A reward that the player gets for watching an advert. Analytics counts each step under the place where it is offered.
//
//     const RewardedAdvert REVIVE{"LosePanel", "ad_case_skip", "adjust_ad_case_skip"};
struct RewardedAdvert {
    std::string place;
    std::string adID;
    std::string token;                  // of the attribution event, in the settings
    std::optional<std::string> roomID;  // the hotel room that it is for
    const char* tapStep = "ad_click";   // under which the tap on its button is counted

    // Whether analytics hears of the advert's success before what the reward itself reports, or after it.
    enum Success { countedFirst, countedLast };

    void Offered() const;
    void Watch(Action<> watched, Success success = countedFirst) const;  // the action runs only when the player has earned the reward
};
