#pragma once
#include <atomic>
#include <functional>
#include <string>
#include <thread>
#include <vector>

#include "engine/base/DateTime.h"

// Servers on this machine, for tests that need the world to answer slowly, wrongly, twice or never.

// Answers each connection as the test says: all at once, each on a thread of its own, or one after the other.
class HttpServer {
public:
    using Answer = std::function<void(int connection, const std::string& asked)>;
    explicit HttpServer(Answer answer, bool inTurn = false);
    ~HttpServer();
    std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port_) + path; }
    bool IsEnding() const { return ending_; }

    static void Say(int connection, const std::string& text);
    // A whole answer, with its length.
    static void Say(int connection, int status, const std::string& body, const std::string& headers = "");

private:
    void Run();
    void Serve(int connection);

    Answer answer_;
    bool inTurn_;
    int port_ = 0, socket_;
    std::atomic<bool> ending_{false};
    std::thread thread_;
    std::vector<std::thread> connections_;
};

// Answers datagrams; an empty answer is silence.
class DatagramServer {
public:
    using Answer = std::function<std::string(const std::string& asked)>;
    explicit DatagramServer(Answer answer);
    ~DatagramServer();
    int Port() const { return port_; }

private:
    void Run();

    Answer answer_;
    int port_ = 0, socket_;
    std::atomic<bool> ending_{false};
    std::thread thread_;
};

// What a time server sends: its time in the last eight bytes.
std::string TimeServerAnswer(DateTime time, size_t size = 48);
