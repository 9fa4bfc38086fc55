#pragma once
#include <optional>

#include "engine/base/Ref.h"

// Whether the device is connected at all. Requests without a connection fail at once.
class Network : public Object {
public:
    bool IsOnline() const;
    // For tests and scripts: as a phone's flight mode. Nothing: what the machine says.
    void SetOnline(std::optional<bool> online) { online_ = online; }

private:
    std::optional<bool> online_;
};
