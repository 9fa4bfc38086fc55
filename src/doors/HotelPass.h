#pragma once
#include "doors/Message.h"
#include "engine/base/OrderedMap.h"

class Picture;

// What the pass asks when it pays service items. While the hotel answers nothing, such a reward stays unclaimed.
constexpr ModuleMessage<OrderedMap<std::string, int>(int count)> MSG_Hotel_PassServices{ModuleType::Hotel, 17};  // by service
constexpr ModuleMessage<Picture(std::string service)> MSG_Hotel_ServiceIcon{ModuleType::Hotel, 18};
