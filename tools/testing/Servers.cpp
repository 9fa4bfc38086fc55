/*
 * Runs TCP and UDP servers on loopback, each looping on its own thread, and hands what arrives to
 * the test's callback. An HTTP callback writes to the connection itself, which is closed once it
 * returns; a datagram callback returns the bytes to send back. The destructors set ending_ and
 * join before closing the socket.
 */
#include "testing/Servers.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

// A socket on a free port of this machine.
int Bind(int type, int& port) {
    int socket = ::socket(AF_INET, type, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The port is still zero here, so the system picks a free one, which getsockname then reads.
    bind(socket, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    return socket;
}

// Empty when the other side went away in the middle.
std::string ReadRequest(int connection) {
    std::string asked;
    size_t wanted = std::string::npos;
    char part[4096];
    while (asked.size() < wanted) {
        ssize_t got = recv(connection, part, sizeof part, 0);
        if (got <= 0) return "";
        asked.append(part, got);
        size_t end = asked.find("\r\n\r\n"), length = asked.find("Content-Length: ");
        // With the blank line at 60 and a Content-Length of 5, wanted becomes 60 + 4 + 5 = 69. A
        // missing length is npos, not below end, and counts as no body.
        if (end != asked.npos) wanted = end + 4 + (length < end ? std::stoul(asked.substr(length + 16)) : 0);
    }
    return asked;
}

}  // namespace

// port_ is declared before socket_, so its initial 0 is set first and cannot overwrite the port
// from Bind.
HttpServer::HttpServer(Answer answer, bool inTurn) : answer_(std::move(answer)), inTurn_(inTurn), socket_(Bind(SOCK_STREAM, port_)) {
    listen(socket_, 16);
    thread_ = std::thread([this] { Run(); });
}

HttpServer::~HttpServer() {
    ending_ = true;
    // Wakes an accept that Run is blocked in; the flag alone would leave join waiting.
    shutdown(socket_, SHUT_RDWR);
    thread_.join();
    // Run adds to connections_, so it must have ended before this walk.
    for (auto& one : connections_) one.join();
    close(socket_);
}

void HttpServer::Run() {
    while (!ending_) {
        int connection = accept(socket_, nullptr, nullptr);
        if (connection < 0) continue;
        if (inTurn_) Serve(connection);
        else connections_.emplace_back([this, connection] { Serve(connection); });
    }
}

void HttpServer::Serve(int connection) {
    std::string asked = ReadRequest(connection);
    if (!asked.empty()) answer_(connection, asked);
    close(connection);
}

void HttpServer::Say(int connection, const std::string& text) { send(connection, text.data(), text.size(), MSG_NOSIGNAL); }
void HttpServer::Say(int connection, int status, const std::string& body, const std::string& headers) {
    Say(connection, "HTTP/1.1 " + std::to_string(status) + " Said\r\n" + headers + "Content-Length: " + std::to_string(body.size()) +
                        "\r\n\r\n" + body);
}

DatagramServer::DatagramServer(Answer answer) : answer_(std::move(answer)), socket_(Bind(SOCK_DGRAM, port_)) {
    timeval patience{0, 20'000};
    // After 20 ms without a datagram recvfrom fails, which lets the loop look at ending_ again.
    setsockopt(socket_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    thread_ = std::thread([this] { Run(); });
}

DatagramServer::~DatagramServer() {
    ending_ = true;
    thread_.join();
    close(socket_);
}

void DatagramServer::Run() {
    char asked[2048];
    while (!ending_) {
        sockaddr from{};
        socklen_t size = sizeof from;
        ssize_t got = recvfrom(socket_, asked, sizeof asked, 0, &from, &size);
        if (got < 0) continue;
        std::string answer = answer_({asked, static_cast<size_t>(got)});
        if (!answer.empty()) sendto(socket_, answer.data(), answer.size(), 0, &from, size);
    }
}

std::string TimeServerAnswer(DateTime time, size_t size) {
    auto ticks = (time - DateTime::Of(1900, 1, 1)).ticks;
    // Whole seconds since 1900 fill the upper 32 bits and the fraction the lower: half a second
    // gives 2^31.
    uint64_t stamp =
        static_cast<uint64_t>(ticks / TimeSpan::SECOND) << 32 | (static_cast<uint64_t>(ticks % TimeSpan::SECOND) << 32) / TimeSpan::SECOND;
    std::string answer(size, 1);
    // The lowest byte goes last, so the stamp is big-endian; size must be at least 8.
    for (size_t i = 0; i < 8; ++i) answer[size - 1 - i] = static_cast<char>(stamp >> (8 * i));
    return answer;
}
