#pragma once
#include "engine/base/Action.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

// One step of hiring a waiter. It only writes the waiter's record, from which WaiterManager starts the shift.
struct Hiring {
    std::shared_ptr<WaiterData> waiter;
    bool listsOwned = true;  // off: the count of its steps alone makes a waiter permanent

    static void Offered();
    static bool IsOwned(int id);

    void PaidDiamonds(int cost) const;
    void ForAdvert(const Object* screen) const;
    void ForCoins(int cost) const;
    void InGuide() const;
    void Step(std::optional<std::string> source = {}) const;

private:
    void StartShift(bool forGood) const;
};

}  // namespace hotel
