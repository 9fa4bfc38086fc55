/*
 * Sends HTTP and UDP requests to small servers in the same process and checks what the asker is
 * told. The fixture's Session holds the main queue, clock and network state that the requests use.
 * An answer waits in the main queue until session.Step() hands it to its handler, so a test sends,
 * waits until the queue expects nothing more, then steps. Handlers are tied to an Object such as
 * Screen, which gathers the answers and whose end silences them.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "engine/net/HttpClient.h"
#include "engine/net/Network.h"
#include "engine/net/Udp.h"
#include "helpers/Eventually.h"
#include "testing/Servers.h"

namespace {

void Say(int connection, const std::string& text) { HttpServer::Say(connection, text); }
void Pause(int milliseconds) { std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds)); }

struct Screen : Object {
    std::vector<HttpAnswer> answers;
    Action<const HttpAnswer&> Note() {
        return {this, [this](const HttpAnswer& answer) { answers.push_back(answer); }};
    }
};

class NetTest : public testing::Test {
protected:
    // Until every request has been answered, or given up.
    void Settle() {
        // A failed ASSERT leaves only this method, so the calling test runs on after a wait that
        // timed out.
        ASSERT_TRUE(Eventually([] { return !Session::Get<MainQueue>().IsExpecting(); }));
        session.Step();
    }
    // Patient enough for a stalled machine.
    HttpAnswer Ask(HttpRequest request, float timeout = 120) {
        Screen screen;
        request.timeout = timeout;
        Http::Send(std::move(request), screen.Note());
        // Send must return before the handler is called; the answer is due in the step inside
        // Settle.
        EXPECT_TRUE(screen.answers.empty());
        Settle();
        EXPECT_EQ(screen.answers.size(), 1u);
        // The EXPECT above doesn't stop the test, so a missing answer becomes a default HttpAnswer
        // here instead of an index into an empty vector.
        return screen.answers.empty() ? HttpAnswer() : screen.answers[0];
    }
    Session session{{.testClock = true}};
};

TEST_F(NetTest, EveryKindOfAnswerArrivesOnceAndIsCalledWhatItIs) {
    HttpServer server([&](int socket, const std::string& asked) {
        // Cuts the path out of the request line: in "GET /good HTTP/1.1" the slash is at 4 and "
        // HTTP" at 9, so five characters from 4 give "/good".
        std::string path = asked.substr(asked.find('/'), asked.find(" HTTP") - asked.find('/'));
        if (path == "/good") Say(socket, "HTTP/1.1 200 OK\r\nDate: Thu, 01 Jan 2026 12:00:00 GMT\r\nContent-Length: 2\r\n\r\n{}");
        if (path == "/slow") {
            Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nsl");
            Pause(100);
            Say(socket, "ow");
        }
        // Two whole responses go out for one request; the asker must get one answer, with the
        // first body alone.
        if (path == "/twice")
            for (int i = 0; i < 2; ++i) Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\ntwice");
        if (path == "/cut") Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\nonly this");
        if (path == "/noise") Say(socket, std::string(3000, '\xFE'));
        if (path == "/refused") Say(socket, "HTTP/1.1 401 Unauthorized\r\nContent-Length: 5\r\n\r\nlogin");
        if (path == "/packed") Say(socket, "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: 9\r\n\r\nnot gzip!");
        if (path == "/moved") Say(socket, "HTTP/1.1 302 Found\r\nX-From: moved\r\nLocation: /good\r\nContent-Length: 0\r\n\r\n");
        if (path == "/file") Say(socket, "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n");
        // 65 << 20 is 68,157,440 bytes. Without a Content-Length the body lasts until the
        // connection closes, and the request for it below must end as dataError.
        if (path == "/endless") Say(socket, "HTTP/1.1 200 OK\r\n\r\n" + std::string(65 << 20, 'x'));
        while (path == "/never" && !server.IsEnding()) Pause(5);
    });
    using enum HttpAnswer::Result;
    struct Case {
        const char* path;
        HttpAnswer::Result result;
        int status;
        const char* body;
        bool follows = true;
    };
    // The status is kept even when the result is an error: /cut has 200 and the 9 of 50 promised
    // bytes that came, /packed has 200 but no body, since its bytes can't be unpacked. Status 0
    // means that no status line was understood or arrived in time.
    for (auto& [path, result, status, body, follows] : std::initializer_list<Case>{{"/good", success, 200, "{}"},
                                                                                   {"/slow", success, 200, "slow"},
                                                                                   {"/twice", success, 200, "twice"},
                                                                                   {"/cut", connectionError, 200, "only this"},
                                                                                   {"/noise", connectionError, 0, ""},
                                                                                   {"/refused", protocolError, 401, "login"},
                                                                                   {"/packed", dataError, 200, ""},
                                                                                   {"/moved", success, 200, "{}"},
                                                                                   {"/moved", success, 302, "", false},
                                                                                   {"/file", connectionError, 302, ""},
                                                                                   {"/never", connectionError, 0, ""}}) {
        SCOPED_TRACE(path);
        // The short timeout is what ends /never, whose handler holds the connection until the
        // server closes down. The other paths get 120 seconds, so a slow machine can't turn them
        // into timeouts.
        HttpAnswer answer = Ask({.url = server.Url(path), .followsRedirects = follows}, path == std::string("/never") ? 0.2f : 120);
        EXPECT_EQ(answer.result, result) << answer.error;
        EXPECT_EQ(answer.status, status);
        EXPECT_EQ(answer.body, body);
        // A refusal such as 401 is a complete answer, so it has no error text; only the other
        // failures explain themselves.
        EXPECT_EQ(answer.error.empty(), result == success || result == protocolError);
        // The server writes "Date" and the test asks for "date": header names are found whatever
        // their case.
        if (answer.body == "{}") EXPECT_EQ(answer.Header("date"), "Thu, 01 Jan 2026 12:00:00 GMT");
        // Once a redirect has been followed, the headers of the first response are gone; X-From
        // shows only when /moved itself is the answer.
        EXPECT_EQ(answer.Header("X-From"), follows ? "" : "moved");
    }
    // Other schemes, an empty address, a port where nothing is expected to listen and a name that
    // can't be resolved are all reported through the handler as connectionError.
    for (const char* url : {"file:///etc/passwd", "ftp://127.0.0.1/", "", "http://127.0.0.1:1/", "http://name.invalid/"})
        EXPECT_EQ(Ask({.url = url}).result, connectionError) << url;
    EXPECT_EQ(Ask({.url = server.Url("/endless")}).result, dataError);
    // The line break inside the value would begin a second header line, so this must fail although
    // /good answers other requests.
    EXPECT_EQ(Ask({.url = server.Url("/good"), .headers = {{"uid", "1\r\nx-token: stolen"}}}).result, connectionError);
    EXPECT_EQ(Ask({.url = server.Url("/good")}).Date(), DateTime::Of(2026, 1, 1, 12));
    EXPECT_FALSE(Ask({.url = server.Url("/slow")}).Date());

    Screen screen;
    Http::Send({.url = server.Url("/never")}, screen.Note());
    // Going offline must end a request already under way, since /never would give no answer by
    // itself. The request after it shows that new ones fail too, even to a server that can be
    // reached.
    Session::Get<Network>().SetOnline(false);
    Settle();
    ASSERT_EQ(screen.answers.size(), 1u);
    EXPECT_EQ(screen.answers[0].result, connectionError);
    EXPECT_EQ(Ask({.url = server.Url("/good")}).result, connectionError);
}

TEST_F(NetTest, SendsWhatWasAsked) {
    // Echoes the raw request as the body, so the tests below can read exactly what went over the
    // wire.
    HttpServer server([](int socket, const std::string& asked) {
        Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(asked.size()) + "\r\n\r\n" + asked);
    });
    auto has = [](const std::string& text, const std::string& part) { return text.find(part) != text.npos; };
    // The body is the four characters "null", sent as they are. A header with an empty value must
    // still be sent, and no Expect header may be added.
    std::string json =
        Ask({.method = "POST", .url = server.Url("/a"), .headers = {{"Content-Type", "application/json"}, {"uid", ""}}, .body = "null"})
            .body;
    EXPECT_TRUE(json.starts_with("POST /a HTTP/1.1\r\n") && json.ends_with("\r\n\r\nnull")) << json;
    EXPECT_TRUE(has(json, "Content-Type: application/json\r\n") && has(json, "uid:") && !has(json, "Expect")) << json;

    std::string form =
        Ask({.method = "POST", .url = server.Url("/b"), .form = {{"name", "Ann & Bob"}, {"photo", "PNG", "me.png", "image/png"}}}).body;
    EXPECT_TRUE(has(form, "Content-Type: multipart/form-data; boundary=")) << form;
    EXPECT_TRUE(has(form, "name=\"name\"\r\n\r\nAnn & Bob\r\n")) << form;
    EXPECT_TRUE(has(form, "name=\"photo\"; filename=\"me.png\"\r\nContent-Type: image/png\r\n\r\nPNG\r\n")) << form;

    // The slash becomes %2F so that it doesn't split the path, and ü becomes its two UTF-8 bytes,
    // %C3%BC.
    EXPECT_TRUE(Ask({.method = "DELETE", .url = server.Url("/users/" + Http::Escaped("a/b ü"))})
                    .body.starts_with("DELETE /users/a%2Fb%20%C3%BC HTTP"));
    EXPECT_TRUE(Ask({.method = "POST", .url = server.Url("/c")}).body.starts_with("POST /c HTTP"));
}

TEST_F(NetTest, NobodyHearsOfCancelledRequestsOrAfterItsEnd) {
    HttpServer server([&](int socket, const std::string& asked) {
        if (asked.starts_with("GET /now")) Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
        else
            while (!server.IsEnding()) Pause(5);
    });
    Screen screen;
    Http::Cancel(Http::Send({.url = server.Url("/never")}, screen.Note()));
    auto answered = Http::Send({.url = server.Url("/now")}, screen.Note());
    // Settle would also step and so deliver the answer. Waiting alone leaves it in the queue,
    // which is the moment the next Cancel is about. The wait can end early only because the
    // cancelled /never is no longer expected.
    ASSERT_TRUE(Eventually([] { return !Session::Get<MainQueue>().IsExpecting(); }));
    Http::Cancel(answered);  // its answer is here, but nobody has heard of it
    int heard = 0;
    Udp::Cancel(Udp::Ask("127.0.0.1", 1, "x", 0.1f, {&screen, [&] { ++heard; }}));
    {
        // Ends with the block while both requests may still be under way, so their handlers must
        // be dropped with it; neither request is cancelled by hand.
        Screen closed;
        Http::Send({.url = server.Url("/now")}, {&closed, [&] { ++heard; }});
        Udp::Ask("127.0.0.1", 1, "x", 0.1f, {&closed, [&] { ++heard; }});
    }
    Settle();
    session.Step();
    EXPECT_TRUE(screen.answers.empty());
    EXPECT_EQ(heard, 0);
    Http::Send({.url = server.Url("/never")}, screen.Note());  // still under way when the session ends
}

TEST_F(NetTest, LaggingAnswersOvertakeEachOtherAndOneThatIsTooLateIsLost) {
    HttpServer server([](int socket, const std::string& asked) {
        Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\n" + asked.substr(asked.find('/') + 1, 1));
    });
    Screen screen;
    // The expected "ba" shows how the lags fall: /b waits 0.1 seconds, /a 0.5, and /c 130, which
    // is beyond its timeout of 120 and makes it the connectionError at the end.
    Session::Get<HttpClient>().SetLags({130, 0.5f, 0.1f});
    for (const char* path : {"/a", "/b", "/c"}) Http::Send({.url = server.Url(path), .timeout = 120}, screen.Note());
    Settle();
    // The server has answered by now, but the lags still hold the answers back.
    EXPECT_TRUE(screen.answers.empty());
    while (Session::Get<Clock>().RealTime() < 120.1) session.Step();
    ASSERT_EQ(screen.answers.size(), 3u);
    EXPECT_EQ(screen.answers[0].body + screen.answers[1].body, "ba");
    EXPECT_EQ(screen.answers[2].result, HttpAnswer::Result::connectionError);
}

TEST_F(NetTest, DatagramsAreAnsweredOrTimeOut) {
    DatagramServer server([](const std::string& asked) { return asked == "silence" ? "" : "re: " + asked; });
    struct : Object {
        std::vector<std::string> answers;
    } screen;
    for (const char* host : {"127.0.0.1", "localhost", "name.invalid"}) {
        Udp::Ask(host, server.Port(), host, 1, {&screen, [&](const std::string& answer) { screen.answers.push_back(answer); }});
        // Settling after each request keeps the answers in the order of the hosts, which the
        // comparison at the end depends on.
        Settle();
    }
    Udp::Ask("127.0.0.1", server.Port(), "silence", 0.1f, {&screen, [&](const std::string& answer) { screen.answers.push_back(answer); }});
    Settle();
    // The unknown host and the silent request both reach the handler as an empty string, so it is
    // called even when nothing came back.
    EXPECT_EQ(screen.answers, (std::vector<std::string>{"re: 127.0.0.1", "re: localhost", "", ""}));
}

}  // namespace
