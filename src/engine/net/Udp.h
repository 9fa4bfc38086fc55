#pragma once
#include <string>

#include "engine/base/Action.h"

// One datagram out and one back, with look-up of the name. An empty answer means that none came in time; the log says why.
class Udp {
public:
    using Id = int;
    static Id Ask(std::string host, int port, std::string message, float timeout, Action<const std::string&> answered);
    static void Cancel(Id id);  // nobody hears of it any more
};
