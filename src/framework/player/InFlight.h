#pragma once
#include <memory>
#include <vector>

#include "engine/base/Action.h"

// What has been paid into a purse but still flies to its counter, which shows the purse less this.
template <class Amount>
class InFlight : public Object {
public:
    // The answer lands it. So does losing the answer: a flight that is cut short costs nothing.
    Action<> Send(Amount amount) {
        auto flight = std::make_shared<Amount>(amount);
        flights_.push_back(flight);
        return {this, [flight] { *flight = {}; }};
    }

    Amount Sum() const {
        Amount sum{};
        for (auto& flight : flights_)
            if (auto amount = flight.lock()) sum += *amount;
        return sum;
    }
    // Whether something has landed since this was last asked.
    bool HasLanded() {
        return std::erase_if(flights_, [](auto& flight) { return flight.expired() || *flight.lock() == Amount(); }) > 0;
    }

private:
    std::vector<std::weak_ptr<Amount>> flights_;
};
