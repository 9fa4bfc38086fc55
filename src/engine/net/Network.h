#pragma once
#include <optional>

#include "engine/base/Signal.h"

// Whether the device is connected at all. Requests without a connection fail at once.
class Network : public Object {
public:
    bool IsOnline() const;
    // For tests and scripts: as a phone's flight mode. Nothing: what the machine says.
    void SetOnline(std::optional<bool> online);
    Signal<> onLost;  // by SetOnline: what is under way gets no answer any more

private:
    std::optional<bool> online_;
};
