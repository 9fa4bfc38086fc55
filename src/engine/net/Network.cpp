/*
 * Decides whether there is a connection: a value forced by SetOnline goes first, then the test
 * clock, then the machine's network interfaces.
 */
#include "engine/net/Network.h"

#include <ifaddrs.h>
#include <net/if.h>

#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"

bool Network::IsOnline() const {
    if (online_) return *online_;
    if (Session::Current().Options().testClock) return true;
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return true;
    bool online = false;
    for (auto* one = all; one; one = one->ifa_next) {
        bool connected = (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
        // The address is tested before its family, as getifaddrs may leave it null.
        online |= connected && one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
    }
    freeifaddrs(all);
    return online;
}

void Network::SetOnline(std::optional<bool> online) {
    online_ = online;
    // Nothing compares with the state before, so a second "off" raises onLost again.
    if (!IsOnline()) onLost();
}

PLAY_COMMAND("online", "on|off", [](const PlayWords& words) {
    if (words.size() != 1 || (words[0] != "on" && words[0] != "off")) throw PlayFailure("online on, or online off", "neither");
    Session::Get<Network>().SetOnline(words[0] == "on");
}, true)
