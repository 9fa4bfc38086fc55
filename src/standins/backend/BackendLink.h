#pragma once
#include "engine/base/Ref.h"
#include "standins/backend/BackendServer.h"

struct HttpAnswer;

namespace standins {

// Does for a desktop what a phone's services do between game and backend: logs in, and brings push messages. Where the settings
// name no backend it runs one, beside the save. Made before the game reads its settings.
class BackendLink : public Object {
public:
    BackendLink();

    static int Serve(const std::string& address);  // ./play --backend [HOST:PORT]: until the process is ended

private:
    struct Login;

    void Poll();
    void Deliver(const HttpAnswer& answer);

    std::optional<BackendServer> own_;
    std::shared_ptr<Login> login_;  // shared with the native library's thread
    bool isAsking_ = false;
    int framesToPause_ = 0;
    int64_t arrived_ = 0;  // the number of the last message
};

}  // namespace standins
