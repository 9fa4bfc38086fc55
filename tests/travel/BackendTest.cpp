#include "standins/backend/Backend.h"

#include <gtest/gtest.h>
#include <httplib.h>

#include <atomic>
#include <thread>

#include "helpers/TestFolder.h"
#include "standins/backend/BackendServer.h"

namespace standins {
namespace {

using namespace travel;

class TravelBackend : public testing::Test {
protected:
    struct Player : BackendLogin {
        std::string room;
        std::string Edit() const { return "api/travels/user/" + uid + "/" + room; }
    };

    // emplace destroys a running backend before it opens the same file again, so a second call is
    // a restart.
    void Start() { backend.emplace(Backend::Options{folder / "backend.db", "key", "friend", "01000001"}); }
    void SetUp() override { Start(); }

    Backend::Answer Ask(const Player& as, const char* method, const std::string& path, std::multimap<std::string, std::string> values = {},
                        const std::string& body = "null") {
        return backend->Handle({method, path, "key", as.uid, as.token, std::move(values), body, "http://site/"});
    }
    // The result comes wrapped: the answer's JSON is a ServiceResult, and the value is read out of
    // that.
    template <class T>
    static T ValueOf(const Backend::Answer& answer) {
        return JsonUtils::ToObject<ServiceResult>(answer.json).Value<T>();
    }

    // The device text depends on the name alone, so a second login with one name gives the same
    // uid but a new token, which ends the old one. The room is the first one listed under the
    // player's uid.
    Player LogIn(const std::string& name) {
        Player player{JsonUtils::ToObject<BackendLogin>(Ask({}, "POST", "login", {}, "the device of player " + name).json)};
        player.room = ValueOf<std::vector<TeamInfo>>(Ask(player, "GET", "api/travels/user/" + player.uid)).at(0).tid;
        return player;
    }
    // As the tests use it, 1 means aboard, 2 no seat left, 6 closed or unknown, 7 the captain is
    // away.
    int Join(const Player& guest, const std::string& room) {
        return ValueOf<int>(Ask(guest, "POST", "api/travels/join/" + guest.uid + "/" + room));
    }
    std::vector<BackendPush> Pushes(const Player& player, int64_t after = 0) {
        return JsonUtils::ToObject<std::vector<BackendPush>>(Ask(player, "GET", "pushes", {{"after", std::to_string(after)}}).json);
    }

    // Declared before backend, so the database is closed before its folder goes.
    TestFolder folder;
    std::optional<Backend> backend;
};

TEST_F(TravelBackend, NobodyActsForAnother) {
    Player a = LogIn("a"), b = LogIn("b");
    // The login of b is valid in each case; it is the path that names the uid or the room of a.
    for (auto [method, path] : std::vector<std::pair<const char*, std::string>>{{"POST", "api/users/" + a.uid},
                                                                                {"POST", a.Edit()},
                                                                                {"POST", "api/travels/user/" + b.uid + "/" + a.room},
                                                                                {"POST", "api/open-info/" + a.uid},
                                                                                {"POST", "api/travels/join/" + a.uid + "/" + b.room},
                                                                                {"POST", "api/travels/leave/" + a.uid + "/" + b.room},
                                                                                {"POST", "api/travels/finish/" + b.uid + "/" + a.room},
                                                                                {"DELETE", "api/users/delete-user/" + a.uid}})
        EXPECT_EQ(Ask(b, method, path).status, 403) << path;

    EXPECT_EQ(Ask({{a.uid, b.token}}, "GET", "pushes").status, 401);
    EXPECT_EQ(Ask({{"friend", ""}}, "GET", "pushes").status, 401);
    EXPECT_EQ(backend->Handle({"GET", "pushes", "wrong", a.uid, a.token}).status, 403);
    // This comes after the other uses of a, because logging in again makes its token worthless.
    EXPECT_EQ(LogIn("a").uid, a.uid);
    EXPECT_EQ(Ask(a, "GET", "pushes").status, 401) << "the earlier token";
}

TEST_F(TravelBackend, SaysWhyOneCannotJoin) {
    Player a = LogIn("a"), b = LogIn("b"), c = LogIn("c");
    EXPECT_EQ(Join(b, "' OR 1=1 --"), 6);
    Ask(a, "POST", a.Edit(), {{"mode", "1"}});
    EXPECT_EQ(Join(b, a.room), 6);
    Ask(a, "POST", a.Edit(), {{"mode", "0"}});
    EXPECT_EQ(Join(b, a.room), 1);
    // The added friend takes the third seat after a and b, which leaves none for c.
    EXPECT_EQ(ValueOf<int>(Ask(a, "POST", a.Edit(), {{"add", "friend"}})), 1);
    EXPECT_EQ(Join(c, a.room), 2);
    EXPECT_EQ(Ask(a, "POST", a.Edit(), {{"state", "1"}}, "{broken").status, 400);
    Ask(a, "POST", a.Edit(), {{"state", "1"}}, R"({"hash":"h"})");
    // The room is still full, but that it has set off counts first: 7, not 2.
    EXPECT_EQ(Join(c, a.room), 7);
}

TEST_F(TravelBackend, NobodyWaitsInTheRoomOfACaptainWhoIsAGuestElsewhere) {
    Player a = LogIn("a"), b = LogIn("b"), c = LogIn("c");
    auto look = [&](const Player& by, const std::string& room) { return ValueOf<TeamInfo>(Ask(by, "GET", "api/travels/travel/" + room)); };
    EXPECT_EQ(Join(c, a.room), 1);
    EXPECT_EQ(Join(a, b.room), 1);
    EXPECT_FALSE(look(c, a.room).Carries(c.uid));
    EXPECT_EQ(Pushes(c).back().texts["action"], "dismiss");
    EXPECT_EQ(Join(b, a.room), 7);
    EXPECT_TRUE(look(b, b.room).Carries(a.uid));

    look(a, a.room);  // at home, though B's game hasn't heard of it
    EXPECT_EQ(Join(c, a.room), 1);
    // Now a comes into the room by b's invitation and not by joining. That doesn't count as
    // leaving home, so b gets 1 where it got 7 before.
    Ask(b, "POST", b.Edit(), {{"delete", a.uid}});
    Ask(b, "POST", b.Edit(), {{"add", a.uid}});
    EXPECT_EQ(Join(b, a.room), 1) << "who is invited stays at home";
}

TEST_F(TravelBackend, AClosedRoomIsSeenFromInsideOnly) {
    Player a = LogIn("a"), b = LogIn("b"), c = LogIn("c");
    Join(b, a.room);
    Ask(a, "POST", a.Edit(), {{"mode", "1"}});
    auto seen = [&](const Player& by, const std::string& room) { return Ask(by, "GET", "api/travels/travel/" + room).json; };
    EXPECT_EQ(seen(a, a.room), seen(b, a.room));
    EXPECT_EQ(ValueOf<TeamInfo>({200, seen(b, a.room)}).passengers.size(), 1u);

    // This text is the measure for the rest: a guest who was put out, a deleted captain and a
    // number nobody has must all look like a closed room. The last differs only in the number it
    // repeats, which is swapped before comparing.
    std::string fromOutside = seen(c, a.room);
    Ask(a, "POST", a.Edit(), {{"delete", b.uid}});
    EXPECT_EQ(seen(b, a.room), fromOutside);
    Ask(a, "DELETE", "api/users/delete-user/" + a.uid);
    EXPECT_EQ(seen(c, a.room), fromOutside);
    std::string nowhere = seen(c, "0000000");
    EXPECT_EQ(nowhere.replace(nowhere.find("0000000"), 7, a.room), fromOutside);
}

TEST_F(TravelBackend, APhotoWaitsForItsPassengerOverARestartAndComesOnce) {
    Player a = LogIn("a"), b = LogIn("b");
    Join(b, a.room);
    Ask(a, "POST", a.Edit(), {{"state", "1"}}, R"({"hash":"h"})");
    // Pushes up to the departure are skipped, so the count below is about the photo alone.
    int64_t seen = Pushes(b).back().number;
    for (int twice = 0; twice < 2; ++twice) Ask(a, "POST", "api/travels/finish/" + a.uid + "/" + a.room, {}, R"({"hash":"h"})");
    Start();

    auto pushes = Pushes(b, seen);
    ASSERT_EQ(pushes.size(), 1u);
    EXPECT_EQ(pushes[0].texts["action"], "completed");
    // The link begins with the site that Ask passes, while Handle wants just the path after it.
    EXPECT_EQ(JsonUtils::ToObject<PhotoData>(Ask(b, "GET", pushes[0].texts["ext"].substr(strlen("http://site/"))).json).hash, "h");
    EXPECT_TRUE(Pushes(b, pushes[0].number).empty());
}

TEST_F(TravelBackend, AFloodOfInvitationsLeavesTheWaitingPhoto) {
    Player a = LogIn("a"), b = LogIn("b"), stranger = LogIn("stranger");
    Join(b, a.room);
    Ask(a, "POST", a.Edit(), {{"state", "1"}}, R"({"hash":"h"})");
    Ask(a, "POST", "api/travels/finish/" + a.uid + "/" + a.room, {}, R"({"hash":"h"})");
    for (int time = 0; time < 500; ++time) {
        Ask(stranger, "POST", stranger.Edit(), {{"add", b.uid}});
        Ask(stranger, "POST", stranger.Edit(), {{"delete", b.uid}});
    }
    auto waiting = Pushes(b);
    // The list stops at 500, and the photo is still first although it is older than the
    // invitations.
    EXPECT_EQ(waiting.size(), 500u);
    EXPECT_TRUE(waiting[0].HasPhoto());
}

TEST(TravelBackendServer, WhoSendsSlowlyOrWithoutEndHoldsUpNobody) {
    BackendServer server({.key = "key"});
    const std::string site = server.Site().substr(0, server.Site().size() - 1);
    std::atomic<size_t> sent = 0;
    auto sendForever = [&](size_t size, std::chrono::milliseconds pause) {
        // With no length given, httplib goes on asking this callback for more until a write fails,
        // so Post returns when the server hangs up.
        httplib::Client(site).Post("/login", [&, text = std::string(size, 'x')](size_t, httplib::DataSink& sink) {
            std::this_thread::sleep_for(pause);
            sent += size;
            return sink.write(text.data(), size);
        }, "text/plain");
    };
    std::vector<std::jthread> slow;  // they end when the server has had enough
    for (int caller = 0; caller < 4; ++caller) slow.emplace_back(sendForever, 1, std::chrono::milliseconds(200));
    // After 300 ms each slow caller has sent its first byte, due at 200 ms, and keeps the server
    // busy while a player logs in.
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_TRUE(BackendServer::LogIn(server.Site(), "key", "the device of a player"));
    sendForever(64 * 1024, {});
    EXPECT_LT(sent, 16u << 20);
}

}  // namespace
}  // namespace standins
