#include "standins/backend/BackendServer.h"

#include <httplib.h>

#include <ctime>

namespace standins {

namespace {

constexpr size_t LARGEST_BODY = 256 * 1024, THREADS = 2;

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
    for (auto& [name, field] : http.files) request.values.emplace(name, field.content);
    return request;
}

}  // namespace

BackendServer::BackendServer(Backend::Options options, const std::string& host, int port)
    : options_(std::move(options)), server_(std::make_unique<httplib::Server>()) {
    auto answer = [this](const httplib::Request& request, httplib::Response& response) {
        auto [status, json] = Handle(Read(request));
        response.status = status;
        response.set_header("Date", HttpDate());
        response.set_content(json, "application/json");
    };
    server_->Get("/.{0,200}", answer).Post("/.{0,200}", answer).Delete("/.{0,200}", answer);
    server_->set_payload_max_length(LARGEST_BODY).set_keep_alive_max_count(1).set_tcp_nodelay(true);
    server_->new_task_queue = [] { return new httplib::ThreadPool(THREADS); };

    if (port == 0) port = server_->bind_to_any_port(host);
    else if (!server_->bind_to_port(host, port)) port = -1;
    if (port < 0) throw std::runtime_error("The backend can't listen on " + host);
    site_ = "http://" + host + ":" + std::to_string(port) + "/";
    thread_ = std::jthread([this] { server_->listen_after_bind(); });
}

BackendServer::~BackendServer() {
    while (!server_->is_running()) std::this_thread::yield();  // it would miss a stop that comes before its start
    server_->stop();
}

void BackendServer::Meddle(Meddler meddler) {
    std::lock_guard hold(lock_);
    meddler_ = std::move(meddler);
}

Backend::Answer BackendServer::Handle(const Backend::Request& request) {
    std::lock_guard hold(lock_);
    if (!backend_) backend_.emplace(options_);
    auto answer = [&] { return backend_->Handle(request); };
    return meddler_ ? meddler_(request, answer) : answer();
}

std::optional<BackendLogin> BackendServer::LogIn(const std::string& site, const std::string& key, const std::string& deviceSecret) {
    httplib::Client client(site.substr(0, site.size() - 1));
    client.set_connection_timeout(5);
    client.set_read_timeout(15);
    auto answer = client.Post("/login", {{"Key", key}}, deviceSecret, "text/plain");
    if (!answer || answer->status != 200) return {};
    return JsonUtils::ToObjectEx<std::optional<BackendLogin>>({answer->body});
}

}  // namespace standins
