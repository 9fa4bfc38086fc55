/*
 * Runs the bridge between the game and its native library against a fake library that records what
 * it is told. The fixture fills the function slots of NativeBridge with lambdas that write to a
 * Library. Tests then call back through the pointers the bridge handed over, mostly from a helper
 * thread, and step the Session so that queued work is delivered on the main thread. The lambdas
 * reach the Library through one global pointer, so only one fixture can be alive at a time. The
 * session has to end while that Library still exists.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "platform/bridge/AbsGameEntrance.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/bridge/CorvaneSchedulerBehaviour.h"
#include "platform/bridge/EventCenter.h"
#include "platform/bridge/InternalCorvaneContext.h"
#include "platform/bridge/MessageFlow.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/bridge/Schedulers.h"

namespace {

// A native library that writes down what it is told, and answers as the test says.
struct Library {
    // Set when the bridge calls SetMessageProxy, so a test can speak as the library only after
    // that.
    NativeBridge::MessageProxy tell = nullptr;
    NativeBridge::ConnectionCallback answer = nullptr;
    std::vector<std::string> log;
    std::optional<Bytes> next;  // what it returns
    // The token of each CallNativeCallBack in the order of the calls. An answer has to carry one
    // of them to find its request.
    std::vector<int64_t> tokens;
    // Counts the DestroyByteArray calls, to show which answers the bridge hands back.
    int givenBack = 0;
};
// The slots are plain function pointers, whose lambdas can't capture the fixture, so they find its
// Library here.
Library* library;

// Tells a missing value from an empty one: a null pointer gives "5 none", an address with size 0
// gives "5 []", and "ab" with size 2 gives "5 [ab]".
std::string Line(std::string what, const void* data, int size) {
    return what + (data ? " [" + std::string(static_cast<const char*>(data), size) + "]" : " none");
}

class Bridge : public testing::Test, public Object {
public:
    Bridge() {
        // The members are built before this body runs, so the session is already there to give out
        // its NativeBridge.
        library = &native;
        auto& bridge = Session::Get<NativeBridge>();
        bridge.CorvaneStarted = +[] { library->log.push_back("started"); };
        bridge.SetMessageProxy = +[](NativeBridge::MessageProxy proxy) { library->tell = proxy; };
        bridge.SetConnectionCallback = +[](NativeBridge::ConnectionCallback callback) { library->answer = callback; };
        bridge.CorvanePostMessage = +[](int key, int state, const void* data, int size, uint8_t type) {
            library->log.push_back(Line(std::to_string(key) + " " + std::to_string(state) + " type " + std::to_string(type), data, size));
        };
        bridge.CallNative = +[](int key, const void* data, int size) { library->log.push_back(Line(std::to_string(key), data, size)); };
        bridge.CallNativeReturn = +[](int key, const void* data, int size, int32_t* returned) -> void* {
            library->log.push_back(Line(std::to_string(key), data, size));
            // Without a prepared answer the library returns null and leaves the size untouched.
            if (!library->next) return nullptr;
            *returned = int32_t(library->next->size());
            // The pointer leads into next itself, so a test must not replace next before the
            // bridge has read the answer.
            return library->next->data();
        };
        bridge.DestroyByteArray = +[](void*) { ++library->givenBack; };
        bridge.CallNativeCallBack = +[](int, int64_t token, const void*, int) { library->tokens.push_back(token); };
    }
    ~Bridge() override {
        // Ends the session by hand, because the members would otherwise be destroyed only after
        // this body. The checks below expect its end to have set both callbacks back to null
        // through the setters, which still need library.
        session.reset();
        EXPECT_EQ(native.tell, nullptr);
        EXPECT_EQ(native.answer, nullptr);
        library = nullptr;
    }

    void Tell(int key, int state, std::string text = "") {
        // The call comes from a foreign thread, as from a real library. Joining at once keeps the
        // captured references valid and the messages of successive Tell calls in order.
        std::thread([&] { native.tell(key, state, text.data(), int(text.size()), Message::TypeString); }).join();
    }
    void Receive(const Message& message) {
        // A message without a text is noted as "nothing", so it can't be mistaken for an empty
        // one.
        received.push_back(message.CovertData<std::string>().value_or("nothing"));
        threads.push_back(std::this_thread::get_id());
    }

    Library native;
    // Optional so that the destructor can end it early. Being declared after native, it would be
    // destroyed before it in any case.
    std::optional<Session> session{SessionOptions{.testClock = true}};
    std::vector<std::string> received;
    std::vector<std::thread::id> threads;
};

}  // namespace

TEST_F(Bridge, MessagesReachTheMainThreadInTheNextFrame) {
    MessageFlow::Register(25, {this, &Bridge::Receive}, Schedulers::MainNet());
    MessageFlow::Register(25, {this, &Bridge::Receive}, nullptr);  // the first registration stays
    Tell(25, 0, "one");
    Tell(26, 0, "lost");
    Tell(25, 0, "two");
    // This also shows that the second registration did not replace the scheduler: with nullptr the
    // handler would have run inside Tell, as in the next test.
    EXPECT_TRUE(received.empty());
    Session::Current().Step();
    EXPECT_EQ(received, (std::vector<std::string>{"one", "two"}));
    EXPECT_EQ(threads[0], std::this_thread::get_id());

    // An Action built anew from the same object and method counts as equal to the registered one,
    // so it need not be kept for removal.
    MessageFlow::UnRegister(25, {this, &Bridge::Receive});
    Tell(25, 0, "three");
    Session::Current().Step();
    EXPECT_EQ(received.size(), 2u);
    EXPECT_THROW(MessageFlow::Register(25, {}, nullptr), std::invalid_argument);
}

TEST_F(Bridge, AHandlerInTheLibrarysCallMayChangeTheRegistrations) {
    Action<const Message&> once{this, [this](const Message& message) {
        // Removes all handlers of key 7 while "first" is still being delivered. Receive,
        // registered after this one, still gets that message, but "second" finds nobody.
        MessageFlow::UnRegister(7);
        MessageFlow::Register(8, {this, &Bridge::Receive}, nullptr);
        // The exception must neither keep "first" from the next handler nor leave the library's
        // thread, where it would end the program.
        throw std::runtime_error("ends this handler only");
    }};
    MessageFlow::Register(7, once, nullptr);
    MessageFlow::Register(7, {this, &Bridge::Receive}, nullptr);
    Tell(7, 0, "first");
    Tell(7, 0, "second");
    Tell(8, 0, "third");
    EXPECT_EQ(received, (std::vector<std::string>{"first", "third"}));
    // Without a scheduler the handler runs on the thread that called the library's proxy, and no
    // Step is needed.
    EXPECT_NE(threads[0], std::this_thread::get_id());
}

TEST_F(Bridge, TellsWhenThePlayerLeavesAndComesBack) {
    std::string seen;
    CorvaneAgent::Events().ApplicationEnterBackground.Add({this, [&] { seen += "left "; }});
    CorvaneAgent::Events().ApplicationBecomeActive.Add({this, [&] { seen += "back "; }});
    // Three states give two notices, so one of them raises neither event. The handlers have run by
    // the time Tell returns, without a Step.
    for (int state : {2, 3, 1}) Tell(MessageKey::Lifecycle, state);
    EXPECT_EQ(seen, "left back ");
}

TEST_F(Bridge, WhatMessagesAndCallsCarry) {
    CorvaneAgent::SendMessage(25, 0);
    CorvaneAgent::SendMessage(15, 1, "text");
    CorvaneAgent::SendMessage(13, 0, "");
    CorvaneAgent::SendMessage(5, 2, std::nullopt);
    CorvaneAgent::SendMessage(6, 0, BoolNativeData{true});
    CorvaneAgent::SendMessage(6, 0, std::optional<BoolNativeData>());
    CorvaneAgent::CallNative(37, StringNativeData{});
    CorvaneAgent::OnEvent(EventPlatform::Adjust, "e", StringDictNativeData::Dict{});
    CorvaneAgent::Rate(std::nullopt);
    // A missing payload keeps the type of its kind: an empty optional text goes out as type 1 with
    // a null pointer, an empty string as type 1 with no bytes, and a message without payload as
    // type 3. The absent string sent to 37 is not null but four bytes, its length of -1.
    EXPECT_EQ(native.log, (std::vector<std::string>{"25 0 type 3 none", "15 1 type 1 [text]", "13 0 type 1 []", "5 2 type 1 none",
                                                    "6 0 type 4 [\x01]", "6 0 type 4 none", "37 [\xFF\xFF\xFF\xFF]", "251658252 none"}));
    EXPECT_THROW(CorvaneAgent::CallNative(0xF000009, {}), std::invalid_argument);
}

TEST_F(Bridge, AnswersAreReadAndGivenBack) {
    // Nothing is prepared, so the library returns null. That reads as no answer, which
    // HasIncentiveVideo turns into false.
    EXPECT_FALSE(CorvaneAgent::CallNativeReturn<BoolNativeData>(12));
    EXPECT_FALSE(CorvaneAgent::HasIncentiveVideo());
    native.next = ToNativeData(StringNativeData{"B"});
    EXPECT_EQ(CorvaneAgent::GetOnlineParam("Hide001"), "B");
    native.next = Bytes{1, 2};  // too short for a number
    EXPECT_FALSE(CorvaneAgent::CallNativeReturn<FloatNativeData>(38));
    // Both answers with bytes were given back, even the one that could not be read. The two null
    // answers before them were not.
    EXPECT_EQ(native.givenBack, 2);
    native.next = Bytes();
    native.next->reserve(1);  // an address, and nothing there
    // The arrow needs an answer to be there: an address with size 0 gives a record with its
    // default value, unlike null, which gives none.
    EXPECT_FALSE(CorvaneAgent::CallNativeReturn<BoolNativeData>(12)->Data);
    // Still 2, since an answer of size 0 is not handed to DestroyByteArray.
    EXPECT_EQ(native.givenBack, 2);
}

TEST_F(Bridge, AnAdvertAnswersOnceOnTheMainThread) {
    std::string seen;
    auto note = [&](std::string name) {
        // Writes ":none" for no answer, ":watched" for Successful and ":failed" for a record with
        // another status.
        return CorvaneAgent::AdvertAnswer{this, [&seen, name](const std::optional<CorvaneAgentAdsReturn>& answer) {
            seen += name + (!answer ? ":none " : answer->Status == CorvaneAgentAdsReturn::AdsStatus::Successful ? ":watched " : ":failed ");
        }};
    };
    auto reply = [&](const void* data, int size) {
        // Answers the latest token from a foreign thread. The Step then runs what was queued for
        // the main thread.
        std::thread([&] { native.answer(0, native.tokens.back(), data, size); }).join();
        Session::Current().Step();
    };
    Bytes watched = ToNativeData(CorvaneAgentAdsReturn{CorvaneAgentAdsReturn::AdsStatus::Successful, {}});

    CorvaneAgent::ShowIncentiveVideo(note("dropped"), std::nullopt);
    CorvaneAgent::ShowIncentiveVideo(note("a"), std::nullopt);
    reply(watched.data(), int(watched.size()));
    // The same token is answered a second time, yet "a" stands in seen only once.
    reply(watched.data(), int(watched.size()));
    // Disposed before the reply, so "b" is never told.
    CorvaneAgent::ShowIncentiveVideo(note("b"), std::nullopt)->Dispose();
    reply(watched.data(), int(watched.size()));
    CorvaneAgent::ShowIncentiveVideo(note("c"), std::nullopt);
    reply(nullptr, 0);
    CorvaneAgent::ShowIncentiveVideo(note("d"), std::nullopt);
    // An address with no bytes gives a record whose status is not Successful, hence "failed",
    // while the null before it and the two bytes after it, too few for the record, give "none".
    reply("", 0);
    CorvaneAgent::ShowIncentiveVideo(note("e"), std::nullopt);
    reply(watched.data(), 2);
    EXPECT_EQ(seen, "a:watched c:none d:failed e:none ");
    EXPECT_EQ(native.tokens[0], int64_t(0x8000000000000001));
}

// Links come from online parameters, so from anybody. Without a screen the log tells what the browser would have got.
TEST_F(Bridge, OnlyPagesOfTheWebAreOpened) {
    std::string opened;
    Log::Listener note = [](const Log::Entry& entry, void* opened) {
        if (entry.level == Log::Level::Info) *static_cast<std::string*>(opened) += entry.message + "\n";
    };
    // The listener is a plain function, so the string travels as its second argument.
    // StopListening takes the same pair and must come before the string is gone.
    Log::Listen(note, &opened);
    for (const char* url :
         {"", "file:///etc/passwd", "javascript:alert(1)", "--help", "/bin/sh", " https://a.example", "https://a.example --open",
          "https://a.example/\nreboot", "http://a.example/?q=$(id);b&c", "https://a.example/ü"})
        CorvaneAgent::OpenURL(url);
    Log::StopListening(note, &opened);
    // Of the ten texts two pass, and they are logged unchanged, with their shell characters and
    // the letter outside ASCII. A space in front, a space within or a line break is enough to be
    // refused.
    EXPECT_EQ(opened, "Nobody is here to see http://a.example/?q=$(id);b&c\nNobody is here to see https://a.example/ü\n");
}

TEST_F(Bridge, MessagesAsTextAndRecords) {
    Message text(25, 1, Message::TypeString, "hi", 2), bytes(2, 0, Message::TypeBytes, "\x0A\xFF", 2);
    EXPECT_EQ(text.ToString(), R"({ "Key": 25, "State": 1, "Type": 1, "RawData": "hi"})");
    EXPECT_EQ(bytes.ToString(), R"({ "Key": 2, "State": 0, "Type": 2, "RawData": "0A-FF"})");
    EXPECT_EQ(Message(1, 0, 3, nullptr, 0).ToString(), R"({ "Key": 1, "State": 0, "Type": 3, "RawData": null})");
    // A size of 0 at a valid address is data that is empty, while the size -1 in the next line
    // means no data.
    EXPECT_TRUE(Message(1, 0, 2, "", 0).RawData);
    EXPECT_FALSE(Message(1, 0, 2, "", -1).RawData);
    // Asking for another kind than the message's type throws, whereas type 3 below simply yields
    // nothing.
    EXPECT_THROW(text.CovertData<Bytes>(), std::invalid_argument);
    EXPECT_THROW(text.CovertNativeData<BoolNativeData>(), std::invalid_argument);
    EXPECT_FALSE(Message(1, 0, 3, "x", 1).CovertData<Bytes>());
}

TEST_F(Bridge, EachSendersMessagesStayInOrder) {
    constexpr int SENDERS = 4, EACH = 5000;
    std::vector<int> next(SENDERS);
    int disorder = 0;
    // next holds the number expected from each sender, and each mismatch adds one to disorder. The
    // handler runs only inside Step on the main thread, so neither needs a lock.
    MessageFlow::Register(
        9,
        {this,
         [&](const Message& message) { disorder += next[message.State]++ != *reinterpret_cast<const int*>(message.RawData->data()); }},
        Schedulers::MainNet());
    std::vector<std::jthread> senders;
    for (int sender = 0; sender < SENDERS; ++sender)
        senders.emplace_back([&, sender] {
            for (int i = 0; i < EACH; ++i) native.tell(9, sender, &i, sizeof i, Message::TypeBytes);
        });
    // These frames run while the senders may still be posting, so delivery and posting overlap.
    for (int i = 0; i < 20; ++i) Session::Current().Step();
    // Destroying the jthreads joins them. Only then is everything posted, and one more Step
    // delivers the rest.
    senders.clear();
    Session::Current().Step();
    // Each counter at 5000 shows that no message was lost or came twice.
    EXPECT_EQ(next, std::vector<int>(SENDERS, EACH));
    EXPECT_EQ(disorder, 0);
}

TEST_F(Bridge, TheFrameDrivenSchedulerDeliversThreeAFrame) {
    MessageFlow::Register(5, {this, &Bridge::Receive}, CorvaneSchedulerBehaviour::CorvaneMainScheduler());
    for (int i = 0; i < 5; ++i) Tell(5, 0, std::to_string(i));
    Session::Current().Step();
    // Of the five messages 0, 1 and 2 arrive in this frame, while 3 and 4 wait for the next.
    EXPECT_EQ(received.size(), 3u);
    // Emptying the scene between the frames must not lose the two messages still waiting.
    Session::Get<Scene>().Clear();
    Session::Current().Step();
    EXPECT_EQ(received, (std::vector<std::string>{"0", "1", "2", "3", "4"}));
    EXPECT_THROW(CorvaneSchedulerBehaviour::CorvaneMainScheduler()->IntoQueue([] {}), std::logic_error);
}

TEST_F(Bridge, AHostProgramNamesTheGame) {
    auto info = GameInfo::Create("12#34");
    ASSERT_TRUE(info);
    EXPECT_TRUE(info->Map == 12 && info->Archive == 34 && !info->Param);
    // The third part is the parameter, and what follows a further # is left out.
    EXPECT_EQ(GameInfo::Create("1#-2#a#b")->Param, "a");
    // Missing numbers, a part that is no number and one too large for an integer all give no
    // result instead of an exception.
    for (auto wrong : {"", "12", "12#x#y", "#", "99999999999999999999#1"}) EXPECT_FALSE(GameInfo::Create(wrong)) << wrong;
}
