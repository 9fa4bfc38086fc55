/*
 * Puts a Backend on the network by HTTP, and holds the client's side of a login. BoundedServer
 * wraps each accepted socket in a Caller, which limits the time and bytes of its one request; Read
 * turns the request into the Backend's own form, and Handle answers it. Requests are received on
 * several threads, but a lock in Handle lets them into the Backend one by one. The constructor
 * binds the port before it starts the listening thread, and the destructor must see that thread
 * running before it can stop it.
 */
#include "standins/backend/BackendServer.h"

#include <httplib.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <chrono>
#include <ctime>

namespace standins {

namespace {

// The 64 KiB beyond the body are for the request line, headers and the like: 320 KiB in all.
constexpr size_t LARGEST_BODY = 256 * 1024, LARGEST_REQUEST = LARGEST_BODY + 64 * 1024, THREADS = 16;
constexpr std::chrono::seconds LONGEST_REQUEST(10);

// A connection, for one request. Before anybody has shown a key, they can neither hold it for long nor fill the memory.
class Caller : public httplib::Stream {
public:
    explicit Caller(int socket) : socket_(socket) {}
    ~Caller() override {
        shutdown(socket_, SHUT_RDWR);
        close(socket_);
    }

    // Bytes left in the buffer count as well, since the socket may have nothing more to report.
    bool is_readable() const override { return at_ < end_ || IsReady(POLLIN); }
    bool is_writable() const override { return IsReady(POLLOUT); }
    ssize_t read(char* to, size_t size) override {
        if (at_ == end_) {
            // Checked before receiving, so the total can pass the limit by at most one buffer of
            // 4096 bytes.
            if (received_ > LARGEST_REQUEST || !IsReady(POLLIN)) return -1;
            ssize_t count = recv(socket_, buffer_.data(), buffer_.size(), 0);
            if (count <= 0) return count;
            at_ = 0;
            // end_ is set first and then added to received_, which counts over the whole
            // connection, while end_ holds for this filling of the buffer.
            received_ += end_ = static_cast<size_t>(count);
        }
        size = std::min(size, end_ - at_);
        std::copy_n(buffer_.data() + at_, size, to);
        at_ += size;
        return static_cast<ssize_t>(size);
    }
    ssize_t write(const char* from, size_t size) override { return IsReady(POLLOUT) ? send(socket_, from, size, MSG_NOSIGNAL) : -1; }
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return socket_; }

private:
    bool IsReady(short what) const {
        using namespace std::chrono;
        // Every wait gets only what is left of the connection's 10 seconds. A caller who sends one
        // byte each second is cut off all the same. Without the check for `left` below, a negative
        // time would make poll wait without end.
        auto left = duration_cast<milliseconds>(deadline_ - steady_clock::now()).count();
        pollfd wanted{socket_, what, 0};
        return left > 0 && poll(&wanted, 1, static_cast<int>(left)) > 0;
    }

    int socket_;
    const std::chrono::steady_clock::time_point deadline_ = std::chrono::steady_clock::now() + LONGEST_REQUEST;
    std::array<char, 4096> buffer_;
    size_t at_ = 0, end_ = 0, received_ = 0;
};

class BoundedServer : public httplib::Server {
    bool process_and_close_socket(socket_t socket) override {
        // Closes the socket when it goes out of scope, whatever becomes of the request.
        Caller caller(socket);
        return Answer(caller);
    }
    // Debian 13's library wants both ends' addresses, too. A template may hold the call that the installed one doesn't know.
    template <class Stream>
    bool Answer(Stream& caller) {
        bool isClosed = false;
        if constexpr (requires { process_request(caller, true, isClosed, nullptr); })
            return process_request(caller, true, isClosed, nullptr);
        else return process_request(caller, "", 0, "", 0, true, isClosed, nullptr);
    }
};

std::string HttpDate() {
    std::time_t now = std::time(nullptr);
    std::tm parts{};
    char text[40];
    std::strftime(text, sizeof text, "%a, %d %b %Y %H:%M:%S GMT", gmtime_r(&now, &parts));
    return text;
}

Backend::Request Read(const httplib::Request& http) {
    Backend::Request request{http.method,
                             http.path.substr(1),
                             http.get_header_value("Key"),
                             http.get_header_value("uid"),
                             http.get_header_value("x-token"),
                             http.params,
                             http.body,
                             "http://" + http.get_header_value("Host") + "/"};
    // The fields of a multipart form come apart from the other parameters; here they join them.
    for (auto& [name, field] : http.files) request.values.emplace(name, field.content);
    return request;
}

}  // namespace

BackendServer::BackendServer(Backend::Options options, const std::string& host, int port)
    : options_(std::move(options)), server_(std::make_unique<BoundedServer>()) {
    auto answer = [this](const httplib::Request& request, httplib::Response& response) {
        auto [status, json] = Handle(Read(request));
        response.status = status;
        response.set_header("Date", HttpDate());
        response.set_content(json, "application/json");
    };
    // Longer paths match no route and never get to the Backend.
    server_->Get("/.{0,200}", answer).Post("/.{0,200}", answer).Delete("/.{0,200}", answer);
    server_->set_payload_max_length(LARGEST_BODY).set_tcp_nodelay(true);
    // Sixteen slow callers can be received at once, none of them holding the Backend's lock.
    server_->new_task_queue = [] { return new httplib::ThreadPool(THREADS); };

    // Port 0 lets the system choose a free one, and site_ then names the real port.
    if (port == 0) port = server_->bind_to_any_port(host);
    else if (!server_->bind_to_port(host, port)) port = -1;
    if (port < 0) throw std::runtime_error("The backend can't listen on " + host);
    site_ = "http://" + host + ":" + std::to_string(port) + "/";
    thread_ = std::jthread([this] { server_->listen_after_bind(); });
}

BackendServer::~BackendServer() {
    while (!server_->is_running()) std::this_thread::yield();  // it would miss a stop that comes before its start
    // Ends the listening call; without it the thread would never finish and couldn't be joined.
    server_->stop();
}

void BackendServer::Meddle(Meddler meddler) {
    std::lock_guard hold(lock_);
    meddler_ = std::move(meddler);
}

Backend::Answer BackendServer::Handle(const Backend::Request& request) {
    std::lock_guard hold(lock_);
    // The Backend, and with it its file, is opened by the first request, under the lock.
    if (!backend_) backend_.emplace(options_);
    auto answer = [&] { return backend_->Handle(request); };
    // The meddler gets the answer as a function, so it can change it, delay it or not ask for it.
    // It runs under the lock, so it must not call Handle or Meddle itself.
    return meddler_ ? meddler_(request, answer) : answer();
}

std::optional<BackendLogin> BackendServer::LogIn(const std::string& site, const std::string& key, const std::string& deviceSecret) {
    // The site ends with a slash, which the client's address must not have.
    httplib::Client client(site.substr(0, site.size() - 1));
    client.set_connection_timeout(5);
    client.set_read_timeout(15);
    auto answer = client.Post("/login", {{"Key", key}}, deviceSecret, "text/plain");
    // No connection, a timeout and a refusal all look the same to the caller: no login.
    if (!answer || answer->status != 200) return {};
    return JsonUtils::ToObjectEx<std::optional<BackendLogin>>({answer->body});
}

}  // namespace standins
