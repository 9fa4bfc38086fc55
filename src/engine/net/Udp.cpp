/*
 * Asks a server one question by datagram and brings the answer back through the main queue. A
 * question gets a detached thread, which may block in look-up and receiving, while its action
 * waits in a map under its number. The thread posts just the number and the text; the action is
 * found and called when the queue runs the post. Threads share a line with the asking object, and
 * its lock guards the pointer to the queue.
 */
#include "engine/net/Udp.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <map>
#include <mutex>
#include <stdexcept>
#include <thread>

#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "engine/net/Network.h"

namespace {

// The first address that doesn't refuse is the one that is waited for.
std::string Exchange(const std::string& host, int port, const std::string& message, float timeout) {
    addrinfo wanted{}, *found = nullptr;
    wanted.ai_socktype = SOCK_DGRAM;
    if (int error = getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found)) throw std::runtime_error(gai_strerror(error));
    auto seconds = static_cast<time_t>(timeout);
    // A timeout of 2.5 becomes 2 seconds and 500000 microseconds. It limits a single receive, so
    // the look-up isn't counted.
    timeval limit{seconds, static_cast<suseconds_t>((timeout - static_cast<float>(seconds)) * 1e6f)};
    std::string answer(65536, 0);
    ssize_t size = -1;
    int error = ECONNREFUSED;
    for (auto* address = found; address && size < 0 && error != EAGAIN; address = address->ai_next) {
        int socket = ::socket(address->ai_family, address->ai_socktype, address->ai_protocol);
        setsockopt(socket, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit);
        // Connecting a datagram socket sends nothing: it fixes the peer, so recv takes datagrams
        // from that address alone and can report a refusal.
        if (connect(socket, address->ai_addr, address->ai_addrlen) == 0 && send(socket, message.data(), message.size(), 0) >= 0)
            size = recv(socket, answer.data(), answer.size(), 0);
        // Kept before close, which may change errno.
        error = errno;
        if (socket >= 0) close(socket);
    }
    freeaddrinfo(found);
    if (size < 0) throw std::runtime_error(error == EAGAIN ? "too late" : std::strerror(error));
    answer.resize(size);
    return answer;
}

// A look-up can hang for longer than the run lasts. Such a thread is left alone, and finds the line cut.
struct Line {
    std::mutex lock;
    MainQueue* queue;
};

class UdpQuestions : public Object {
public:
    UdpQuestions() : line_(std::make_shared<Line>()) { line_->queue = &Session::Get<MainQueue>(); }
    ~UdpQuestions() override {
        // Waits for a thread that is just posting; those that come later find null.
        std::lock_guard hold(line_->lock);
        line_->queue = nullptr;
    }

    // The thread runs on, and its post finds no action under the number.
    void Cancel(Udp::Id id) { waiting_.erase(id); }

    Udp::Id Ask(std::string host, int port, std::string message, float timeout, Action<const std::string&> answered) {
        waiting_[++last_] = std::move(answered);
        bool online = Session::Get<Network>().IsOnline();
        std::thread([=, id = last_, self = Ref(this), line = line_, promise = line_->queue->Expect()] {
            std::string answer;
            try {
                if (!online) throw std::runtime_error("no network");
                answer = Exchange(host, port, message, timeout);
            } catch (const std::exception& error) {
                // An exception that left the thread would end the program. The answer stays empty
                // and is posted all the same.
                Log::Warning("No answer from " + host + ": " + error.what());
            }
            // Held across the post, so the queue can't go between the test and its use.
            std::lock_guard hold(line->lock);
            if (line->queue)
                line->queue->Post([self, id, answer] {
                    if (!self) return;
                    // Taken out of the map before the call, so the action may itself ask or
                    // cancel.
                    if (auto waiting = self->waiting_.extract(id)) waiting.mapped()(answer);
                });
        }).detach();
        return last_;
    }

private:
    std::shared_ptr<Line> line_;
    std::map<int, Action<const std::string&>> waiting_;
    int last_ = 0;
};

}  // namespace

void Udp::Cancel(Id id) { Session::Get<UdpQuestions>().Cancel(id); }

Udp::Id Udp::Ask(std::string host, int port, std::string message, float timeout, Action<const std::string&> answered) {
    return Session::Get<UdpQuestions>().Ask(std::move(host), port, std::move(message), timeout, std::move(answered));
}
