#pragma once
#include <string>

#include "framework/panels/MonoBase.h"

namespace hotel {

class Room;

// What lies behind the building and scrolls with it, in the themes that have such a thing.
class HotelScene : public MonoBase {
public:
    virtual Node* GetRectByKey(const std::string& key) { return nullptr; }  // something to move the view to
    virtual void SeaRiderEnter(const Args& swimmerAndControl) {}
    virtual void FloorsChanged(const std::vector<Ref<Room>>& rooms) {}
    FIELDS(HotelScene)
};

}  // namespace hotel
