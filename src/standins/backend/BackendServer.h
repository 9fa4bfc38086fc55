#pragma once
#include <functional>
#include <mutex>
#include <thread>

#include "standins/backend/Backend.h"

namespace httplib {
class Server;
}

namespace standins {

// The backend on a port, for as long as this lives. Its file is opened when the first request comes.
class BackendServer {
public:
    // Stands between the network and the backend, for tests that make trouble: it is given a request, and the way to its answer.
    using Meddler = std::function<Backend::Answer(const Backend::Request&, const std::function<Backend::Answer()>&)>;

    explicit BackendServer(Backend::Options options, const std::string& host = "127.0.0.1", int port = 0);  // 0: a free one
    ~BackendServer();
    const std::string& Site() const { return site_; }  // "http://127.0.0.1:8750/"
    void Meddle(Meddler meddler);
    Backend::Answer Handle(const Backend::Request& request);  // from any thread

    static std::optional<BackendLogin> LogIn(const std::string& site, const std::string& key, const std::string& deviceSecret);  // waits

private:
    Backend::Options options_;
    std::mutex lock_;  // for the two below
    std::optional<Backend> backend_;
    Meddler meddler_;
    std::string site_;
    std::unique_ptr<httplib::Server> server_;
    std::jthread thread_;
};

}  // namespace standins
