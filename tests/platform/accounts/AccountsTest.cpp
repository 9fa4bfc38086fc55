/*
 * Tests logging in and the requests that depend on it, against a small server that runs inside the
 * test. A request goes from NetworkManager to the Backend, which checks the token, writes down
 * what was asked and picks its answer by the last part of the address. The result comes back
 * through Note as a short text that Heard returns. When a token is absent or refused, the account
 * module has to log in while the requests wait, and Logins counts how often it did. Heard, Asked
 * and Logins each empty what they read, so a check covers only what came since the one before it.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <mutex>

#include "doors/Account.h"
#include "engine/base/MainQueue.h"
#include "engine/net/Network.h"
#include "framework/base/FileUtils.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/Eventually.h"
#include "platform/accounts/AccountManager.h"
#include "platform/accounts/AccountModule.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/services/NetworkManager.h"
#include "platform/services/SDKManager.h"
#include "testing/Servers.h"
#include "testing/TestPhone.h"

// Has no content of its own. It stands in for the dialogs, so that a test can ask whether one is
// open.
class BlankPanel : public UIPanelBase {
public:
    FIELDS(BlankPanel)
};
COMPONENT(BlankPanel)

namespace {

// The body of requests and answers. An id of 0 means that the answer held none, as with "{}".
struct Trip {
    int id = 0;
    std::string name;
    FIELDS(Trip, id, name)
};

// The game's server, as the test wants it: knows one token, and writes down who asked for what.
class Backend {
public:
    // The one token that is accepted. Changing it makes the server refuse a player who has just
    // logged in.
    std::string token = "fresh";
    // The lock is needed because the server writes down requests while the test reads them.
    std::string Asked() {
        std::lock_guard hold(lock_);
        return std::exchange(asked_, "");
    }
    HttpServer server{[this](int connection, const std::string& request) { Answer(connection, request); }, true};

private:
    // Returns "" if the beginning isn't there. If the end isn't there, the length becomes larger
    // than the text and substr cuts it down to the rest: "GET /api/trip" has no space after the
    // name and still gives "trip".
    static std::string Between(const std::string& text, const std::string& from, const std::string& to) {
        size_t start = text.find(from);
        return start == text.npos ? "" : text.substr(start + from.size(), text.find(to, start + from.size()) - start - from.size());
    }
    void Answer(int connection, const std::string& request) {
        std::string path = request.substr(0, request.find(" HTTP")), name = Between(path, "/api/", " ");
        std::string known = Between(request, "x-token: ", "\r\n"), body = request.substr(request.find("\r\n\r\n") + 4);
        {
            std::lock_guard hold(lock_);
            // One line for each request: method, name, user/token and the body if there is one.
            // User "ann/1" with token "fresh" gives "GET trip ann/1/fresh"; without a login it
            // ends in a lone "/".
            asked_ += path.substr(0, path.find(' ')) + " " + name + " " + Between(request, "uid: ", "\r\n") + "/" + known +
                      (body.empty() ? "" : " ") + body + "\n";
        }
        // Comes before the check of the token, since the time can be had without a login.
        if (name == "time") return HttpServer::Say(connection, 200, "", DATE);
        // Refuses the first such request even with the right token, and lets the next one through.
        // The name is compared first, so other requests don't use up the refusal.
        if (name == "once" && !std::exchange(hasRefused_, true)) return HttpServer::Say(connection, 401, "{}");
        if (known != token) return HttpServer::Say(connection, 401, "{}");
        // Promises 50 bytes and sends one, so the client sees the answer break off.
        if (name == "cut") return HttpServer::Say(connection, "HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\n{");
        // Points to a place where nobody is expected to answer: a client that followed it would
        // end with a lost connection instead of status 302.
        if (name == "moved") return HttpServer::Say(connection, 302, "", "Location: http://127.0.0.1:1/\r\n");
        // Holds the answer back until the server shuts down, and looks for that often so that the
        // end of a test doesn't hang.
        if (name == "never")
            while (!server.IsEnding()) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        const std::map<std::string, std::pair<int, std::string>> answers{{"trip", {200, R"({"id":7,"name":"Paris"})"}},
                                                                         {"empty", {200, ""}},
                                                                         {"noise", {200, "<html>"}},
                                                                         {"wrong", {200, R"({"id":"many"})"}},
                                                                         {"full", {409, R"({"id":9})"}}};
        // A name that isn't in the list gets status 200 and id 1.
        auto [status, text] = answers.contains(name) ? answers.at(name) : std::pair(200, R"({"id":1})");
        HttpServer::Say(connection, status, text, DATE);
    }
    static constexpr const char* DATE = "Date: Thu, 01 Jan 2026 15:00:00 GMT\r\n";
    std::mutex lock_;
    std::string asked_;
    bool hasRefused_ = false;
};

// Being an Object, the test can be the owner of the callbacks it hands out.
class AccountsTest : public testing::Test, public Object {
protected:
    AccountsTest() { Start(); }

    // The panels have to be there before the module, which may open them. The last call throws
    // away what the start has told, so that it doesn't show up in later counts.
    void Start() {
        for (const char* name : {"NetworkTipsPanel", "TipsPanel", "LoginPanel", "LoginCancelPanel"})
            phone.AddPanel("<BlankPanel layer=\"overlay\"/>", name);
        SDKManager::Init();
        auto account = std::make_shared<AccountModule>();
        account->Init();
        ModuleManager::I().AddModule(ModuleType::Account, account);
        ModuleManager::I().ModuleEnter(ModuleType::Account);
        phone.Settle();
        phone.Told();
    }
    void Restart() {
        phone.Restart();
        Start();
    }
    // Writes down name, result and id: "trip1=7 " is the request "trip" with result 1 and a trip
    // of id 7. Without a trip the "=" and the id are left out.
    NetworkManager::Answered<Trip> Note(const std::string& name) {
        return {this, [=, this](NetworkManager::Result result, const std::optional<Trip>& trip) {
            heard += name + std::to_string(static_cast<int>(result)) + (trip ? "=" + std::to_string(trip->id) : "") + " ";
        }};
    }
    void Ask(const std::string& path) { NetworkManager::I().Get<Trip>(ModuleType::Travel, path, Note(path)); }
    // One round isn't enough when a request is refused, a login follows and the request is sent
    // again.
    std::string Heard() {
        for (int i = 0; i < 5; ++i) phone.Settle();  // a login and what follows it
        return std::exchange(heard, "");
    }
    // Counts the logins asked of the native side since its messages were last read. Reading
    // empties them, so a second call begins at 0.
    int Logins() {
        std::string told = phone.Told();
        int count = 0;
        for (size_t at = told.find("Login 32"); at != told.npos; at = told.find("Login 32", at + 1)) ++count;
        return count;
    }
    bool IsShown(const char* panel) { return UIPanelManager::I().CheckPanelShow(panel); }
    // Drops the messages of this login, so Logins counts only those that come later.
    void LogIn() {
        AccountManager::I().LoginIn(AccountManager::PLATFORM_Google);
        phone.Settle();
        phone.Told();
    }

    // Declared before the phone, whose settings need the address of the running server.
    Backend backend;
    TestPhone phone{R"({"user":"ann/1","token":"fresh","services":{"backendKey":"key","backend":")" + backend.server.Url("/api/") +
                    R"(","timeSite":")" + backend.server.Url("/api/time") + "\"}}"};
    std::string heard;
};

TEST_F(AccountsTest, EveryAnswerEndsItsRequestOnce) {
    LogIn();
    struct Case {
        const char *path, *heard;
    };
    // The cases show what the numbers stand for: 1 for a good answer, even without a body, 2 for a
    // lost connection, 3 for a status that refuses, and 4 for a body that can't be read as a trip.
    // With status 409 the body is still handed over, hence "=9".
    for (auto& [path, wanted] : std::initializer_list<Case>{{"trip", "trip1=7 "},
                                                            {"empty", "empty1 "},
                                                            {"noise", "noise4 "},
                                                            {"wrong", "wrong4 "},
                                                            {"full", "full3=9 "},
                                                            {"moved", "moved3 "},
                                                            {"cut", "cut2 "}}) {
        SCOPED_TRACE(path);
        Ask(path);
        // The panel has to be there as soon as the request is made, and gone once it is answered.
        EXPECT_TRUE(IsShown("NetworkTipsPanel"));
        EXPECT_EQ(Heard(), wanted);
        EXPECT_FALSE(IsShown("NetworkTipsPanel"));
    }
    EXPECT_TRUE(IsShown("TipsPanel"));  // "No connection" for the one that was cut
    // The date is the one in the header of the server's answers.
    EXPECT_EQ(NetworkManager::I().LastDtOffset, DateTime::Of(2026, 1, 1, 15));
}

TEST_F(AccountsTest, SendsWhatTheServerWants) {
    LogIn();
    NetworkManager::I().Delete(ModuleType::Travel, "users/{0}",
                               {this, [this](NetworkManager::Result result) { heard += std::to_string(static_cast<int>(result)); }});
    EXPECT_EQ(Heard(), "1");
    // The {0} in the path becomes the user, with its slash escaped so that it stays one part of
    // the path. The header carries the same user unescaped.
    EXPECT_EQ(backend.Asked(), "DELETE users/ann%2F1 ann/1/fresh\n");
    NetworkManager::I().Post<Trip>(ModuleType::Travel, "trips", Trip{3, "Rome"}, Note("trips"));
    Heard();
    // Without a trip the body is the word null, and an empty callback has to be accepted.
    NetworkManager::I().Post<Trip>(ModuleType::Travel, "start", nullptr, {});
    Heard();
    EXPECT_EQ(backend.Asked(), "POST trips ann/1/fresh {\"id\":3,\"name\":\"Rome\"}\nPOST start ann/1/fresh null\n");
    // The last argument says whether this is the first parameter, and so chooses between "?" and
    // "&". Names and values are both escaped, by the bytes of their UTF-8.
    EXPECT_EQ(NetUtils::AddParam(NetUtils::AddParam("users", "name", "Ann & Bob?", true), "a b", "ü", false),
              "users?name=Ann%20%26%20Bob%3F&a%20b=%C3%BC");
}

TEST_F(AccountsTest, TheTimeIsAskedForWithoutALogin) {
    NetworkManager::I().RequestTimestamp(ModuleType::Travel,
                                         {this, [this](const std::optional<DateTime>& date) { heard += date ? date->ToText() : "none"; }});
    EXPECT_TRUE(IsShown("NetworkTipsPanel"));
    EXPECT_EQ(Heard(), "2026-01-01T15:00:00");
    // Neither user nor token was sent.
    EXPECT_EQ(backend.Asked(), "GET time /\n");
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
}

// Published pages lie on other servers. These learn nothing of the player, and can't log them out.
TEST_F(AccountsTest, AWholeAddressIsAskedWithoutTheLogin) {
    std::string asked;
    HttpServer elsewhere([&](int connection, const std::string& request) {
        asked = request;
        HttpServer::Say(connection, request.starts_with("GET /photo") ? 200 : 401, R"({"id":5})");
    });
    LogIn();
    Ask(elsewhere.Url("/photo?of={0}"));
    EXPECT_EQ(Heard(), elsewhere.Url("/photo?of={0}") + "1=5 ");
    // In a whole address even the {0} is left as it stands, or the user would get out that way.
    EXPECT_TRUE(asked.starts_with("GET /photo?of={0} ")) << asked;
    for (const char* secret : {"fresh", "ann", "Key:"}) EXPECT_EQ(asked.find(secret), asked.npos) << asked;
    Ask(elsewhere.Url("/secret"));
    // The 401 comes back as a plain refusal, result 3. From the game's own server it would have
    // begun a login.
    EXPECT_EQ(Heard(), elsewhere.Url("/secret") + "3=5 ");
    EXPECT_EQ(Logins(), 0);
}

TEST_F(AccountsTest, RequestsWaitForOneLogin) {
    // The platform is known but the token is absent, so the login can go ahead without asking the
    // player.
    FileUtils::SaveData("AccountSaveData", AccountSaveData{"", "", AccountManager::PLATFORM_FB});
    Ask("trip");
    Ask("full");
    EXPECT_EQ(Heard(), "trip1=7 full3=9 ");
    // Neither request was sent before there was a token. Afterwards both go out in the order they
    // were made.
    EXPECT_EQ(backend.Asked(), "GET trip ann/1/fresh\nGET full ann/1/fresh\n");
    EXPECT_EQ(Logins(), 1);
}

TEST_F(AccountsTest, AnOutdatedLoginIsRenewedOnceAndEachRequestAnsweredOnce) {
    LogIn();
    // The server knows only "fresh", so requests with this token are refused.
    NetworkManager::I().InitUserData("ann/1", "old");
    Ask("trip");
    Ask("full");
    EXPECT_EQ(Heard(), "trip1=7 full3=9 ");
    EXPECT_EQ(Logins(), 1);
    // Only the end is compared, because requests refused with the old token stand before it.
    EXPECT_TRUE(backend.Asked().ends_with("GET trip ann/1/fresh\nGET full ann/1/fresh\n"));
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
}

// The second request is through long before the first one is sent again.
TEST_F(AccountsTest, ARequestThatIsSentAgainIsAnsweredLater) {
    LogIn();
    Ask("once");
    Ask("trip");
    EXPECT_EQ(Heard(), "trip1=7 once1=1 ");
    EXPECT_EQ(Logins(), 1);
    // Just the refused request is sent twice. The one that was answered isn't repeated after the
    // login.
    EXPECT_EQ(backend.Asked(), "GET once ann/1/fresh\nGET trip ann/1/fresh\nGET once ann/1/fresh\n");
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
}

// Whoever sent it has to know that nothing comes any more.
TEST_F(AccountsTest, ARefusedRequestFailsWhenThePlayerDoesntLogInAgain) {
    LogIn();
    // Without a known platform the login can't be renewed quietly, so the refused requests have to
    // wait for the player.
    AccountManager::I().AccountSaveData().Platform = -1;  // the player will be asked
    NetworkManager::I().InitUserData("ann/1", "old");
    Ask("trip");
    Ask("full");
    EXPECT_EQ(Heard(), "");
    EXPECT_TRUE(IsShown("LoginPanel"));
    AccountManager::I().ClearAccout();
    // Giving up the login answers both with result 3 and no trip.
    EXPECT_EQ(Heard(), "trip3 full3 ");
}

TEST_F(AccountsTest, AServerThatRefusesEveryLoginIsAskedTwice) {
    LogIn();
    // The login itself works and gives "fresh" again, but the server no longer accepts it.
    backend.token = "known to nobody";
    Ask("trip");
    // After the second refusal the request ends instead of asking for another login, which would
    // go on without end. The body "{}" gives a trip with id 0.
    EXPECT_EQ(Heard(), "trip3=0 ");
    EXPECT_EQ(backend.Asked(), "GET trip ann/1/fresh\nGET trip ann/1/fresh\n");
    EXPECT_EQ(Logins(), 1);
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
}

TEST_F(AccountsTest, TheNetworkGoesInTheMiddleOfARequest) {
    LogIn();
    Ask("never");
    // Lets the request set out, so that the network goes while it is under way.
    phone.session->Step();
    Session::Get<Network>().SetOnline(false);
    EXPECT_EQ(Heard(), "never2 ");
    EXPECT_TRUE(IsShown("TipsPanel"));
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
    Ask("trip");  // not even begun
    // Unlike the one that was cut off, a request made without a network isn't answered with a
    // failure here: it stays open and so does its panel.
    EXPECT_TRUE(IsShown("NetworkTipsPanel"));
    EXPECT_EQ(Heard(), "");
}

TEST_F(AccountsTest, ARequestEndsWithItsModule) {
    LogIn();
    Ask("trip");
    // The answer has to be there first, so that the stop meets it at the moment it would be handed
    // over. Otherwise this would be the same case as the one below.
    AwaitAnswers();
    Session::Get<MainQueue>().Post([] { Utils::StopAllCoroutineWithType(ModuleType::Travel); });  // in the very frame of its answer
    EXPECT_EQ(Heard(), "");
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
    Ask("never");
    phone.session->Step();
    Utils::StopAllCoroutineWithType(ModuleType::Travel);
    phone.session->Step();
    // Nobody is told about a stopped request, but its share in the waiting panel has to be taken
    // back.
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
    Ask("never");  // still under way when the game ends
    phone.session->Step();
}

TEST_F(AccountsTest, WhoeverCancelsTheLoginDropsWhatWaits) {
    Ask("trip");  // nobody has ever logged in: the player has to choose
    EXPECT_EQ(Heard(), "");
    EXPECT_TRUE(IsShown("LoginPanel"));
    AccountManager::I().ClearAccout();
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
    LogIn();
    EXPECT_EQ(Heard(), "");
    // The later login must not send the dropped request after all: the server was asked nothing.
    EXPECT_EQ(backend.Asked(), "");
}

TEST_F(AccountsTest, WhoeverGivesUpALoginCanBeginTheNext) {
    AccountManager::I().LoginIn(AccountManager::PLATFORM_Google);
    AccountManager::I().ClearAccout();  // before the library has answered
    Ask("trip");
    phone.session->Step();
    // The first is the one given up, the second the one that the request needs. An abandoned login
    // mustn't count as still under way.
    EXPECT_EQ(Logins(), 2);
}

// What waits for a login would ask for the next one, and that again.
TEST_F(AccountsTest, ALoginWithoutATokenIsNone) {
    Ask("trip");
    Heard();
    phone.Told();
    // Reports success with an empty token. If that counted as a login, the waiting request would
    // go out, find no token and ask again.
    AccountManager::I().UpdateAccount(AccountData{"ann", {}, AccountManager::PLATFORM_Google, AccountManager::ACCOUNT_CODE_Success});
    EXPECT_EQ(Heard(), "");
    EXPECT_EQ(Logins(), 0);
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
}

TEST_F(AccountsTest, ADamagedAnswerEndsTheLogin) {
    // Static because the function below has to be a plain pointer and so can't capture anything.
    static NativeBridge::MessageProxy tell;
    phone.Restart();
    // Set before Start, where the proxy is handed over. From then on only the test can answer a
    // login.
    Session::Get<NativeBridge>().SetMessageProxy = +[](NativeBridge::MessageProxy proxy) { tell = proxy; };  // the library isn't heard
    Start();
    Ask("trip");
    Heard();
    EXPECT_TRUE(IsShown("NetworkTipsPanel"));
    // The length is passed along because the message has zero bytes within it. A message that
    // can't be read has to end the login just like a refusal.
    tell(32, 0, "\1\0\0\0a", 5, Message::TypeNativeData);
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
    Ask("full");
    Heard();
    // One for each request: the second shows that the damaged answer didn't leave the first login
    // open.
    EXPECT_EQ(Logins(), 2);
}

// A case begins while the player is asked for an account.
TEST_F(AccountsTest, WhatWaitsForALoginEndsWithTheAccountModule) {
    Ask("trip");
    Heard();
    ModuleManager::I().ModuleExit(ModuleType::Account);
    EXPECT_FALSE(IsShown("LoginPanel"));
    ModuleManager::I().ModuleEnter(ModuleType::Account);
    LogIn();
    Ask("full");
    // The first request is gone with the module that was left, so only the new one is answered.
    EXPECT_EQ(Heard(), "full3=9 ");
    EXPECT_FALSE(IsShown("NetworkTipsPanel"));
}

TEST_F(AccountsTest, ContinuesOnceAfterALogin) {
    int continued = 0;
    // Waits for a login just as a request does, and the request below joins it.
    AccountManager::I().RefreshToken({this, [&] { ++continued; }});
    Ask("trip");  // asks for the same login
    Heard();
    EXPECT_EQ(continued, 0);
    LogIn();
    EXPECT_EQ(Heard(), "trip1=7 ");
    LogIn();
    // The second login mustn't call it again.
    EXPECT_EQ(continued, 1);
}

TEST_F(AccountsTest, TheTokenIsInNoFile) {
    AccountManager::I().LoginIn(AccountManager::PLATFORM_Google);
    phone.Settle();
    std::string told = phone.Told();
    EXPECT_NE(told.find("user_set property_name=user_set travel_login_platform=Google"), told.npos) << told;
    // The token mustn't be among the messages to the native side either.
    EXPECT_EQ(told.find("fresh"), told.npos);
    // User and platform are kept in the save, while the token's place is null.
    EXPECT_EQ(FileUtils::ReadData("AccountSaveData"), R"({"Uid":"ann/1","Token":null,"Platform":1})");
    EXPECT_FALSE(std::filesystem::exists(phone.folder / "save.login"));
    EXPECT_TRUE(ModuleManager::I().Invoke(MSG_Get_Account_LoginFlag));
    AccountManager::I().LoginIn(AccountManager::PLATFORM_Google);  // the same again: nothing new to tell
    phone.Settle();
    EXPECT_EQ(phone.Told().find("user_set"), std::string::npos);

    ModuleManager::I().Notification(MSG_Account_Clear);
    EXPECT_FALSE(ModuleManager::I().Invoke(MSG_Get_Account_LoginFlag));
}

// Older versions kept it in the save.
TEST_F(AccountsTest, ATokenInTheSaveIsReadAndLeavesIt) {
    FileUtils::SaveData("AccountSaveData", std::string(R"({"Uid":"ann","Token":"old","Platform":2})"));
    // Reading the data is what takes the token out of the save, so the file is looked at
    // afterwards.
    EXPECT_EQ(AccountManager::I().AccountSaveData().Token, "old");
    EXPECT_EQ(FileUtils::ReadData("AccountSaveData")->find("old"), std::string::npos);
}

TEST_F(AccountsTest, ATokenInAPlainFileIsReadAndTheFileRemoved) {
    FileUtils::SaveData("AccountSaveData", std::string(R"({"Uid":"ann","Token":"","Platform":2})"));
    Utils::WriteFile(phone.folder / "save.login", R"({"uid":"ann","token":"old"})");
    // The file is taken up by a new start. The token in the save is empty, so the one from the
    // file is used.
    Restart();
    EXPECT_EQ(AccountManager::I().AccountSaveData().Token, "old");
    EXPECT_FALSE(std::filesystem::exists(phone.folder / "save.login"));
}

TEST_F(AccountsTest, ASlowRequestHoldsUpNoOther) {
    LogIn();
    std::optional<Trip> trip;
    // Keeps its connection open without a word until the server ends.
    HttpServer silent([&](int, const std::string&) { Eventually([&] { return silent.IsEnding(); }); });
    Ask(silent.Url("/"));
    NetworkManager::I().Get<Trip>(ModuleType::Travel, "trip", {this, [&](NetworkManager::Result, auto& came) { trip = came; }});
    // Steps the session while it waits, as the answer is handed over in a frame.
    EXPECT_TRUE(Eventually([&] { return trip.has_value(); }, [] { Session::Current().Step(); }));
    EXPECT_EQ(heard, "");
    // One request is answered but the other is still open, so the panel has to stay.
    EXPECT_TRUE(IsShown("NetworkTipsPanel"));
}

}  // namespace
