#pragma once
#include <string>

#include "engine/base/Action.h"

namespace cases {

// A rewarded advert that a case's panel offers. Each step is counted under the place where it is offered.
struct CaseAdvert {
    std::string place;  // as analytics knows it
    std::string adID;
    std::string token;  // of the attribution event, in the settings

    void Offered() const;
    void Watch(Action<> watched) const;  // the action runs only when the player has earned the reward
};

}  // namespace cases
