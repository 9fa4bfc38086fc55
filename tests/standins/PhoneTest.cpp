#include "helpers/Eventually.h"
#include "standins/Phone.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"
#include "helpers/TestFolder.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/bridge/EventCenter.h"
#include "platform/bridge/MessageFlow.h"
#include "platform/bridge/Schedulers.h"

namespace {

class PhoneTest : public testing::Test, public Object {
public:
    PhoneTest() { Start(); }

    void Start() {
        session.reset();
        session.emplace(SessionOptions{.saveFile = folder / "save", .settingsFile = folder / "settings.json", .testClock = true});
        Session::Get<standins::Phone>();
    }
    // As the runner of play scripts does before each step.
    void Settle() {
        auto& queue = Session::Get<MainQueue>();
        do {
            AwaitAnswers();
            session->Step();
        } while (queue.IsExpecting());
    }
    void Play(const char* command, PlayWords words) { PlayCommand::Find(command)->run(words); }
    void Receive(const Message& message) { received += std::to_string(message.Key) + " "; }
    void Watch() {
        CorvaneAgent::ShowIncentiveVideo({this,
                                          [this](const std::optional<CorvaneAgentAdsReturn>& answer) {
            received += answer && answer->Status == CorvaneAgentAdsReturn::AdsStatus::Successful ? "watched " : "failed ";
        }},
                                         "place");
        Settle();
    }

    TestFolder folder{{"settings.json", R"({"parameters":{"Hide001":"yes"},"experiments":{"E":"B"},"servers":[1]})"}};
    std::optional<Session> session;
    std::string received;
};

}  // namespace

TEST_F(PhoneTest, AnswersWhatEveryPhoneKnows) {
    EXPECT_EQ(CorvaneAgent::GetOnlineParam("Hide001"), "yes");
    EXPECT_EQ(CorvaneAgent::GetOnlineParam("other"), std::nullopt);
    Play("param", {"Hide001", "no"});
    EXPECT_EQ(CorvaneAgent::GetOnlineParam("Hide001"), "no");
    EXPECT_EQ(CorvaneAgent::CallNativeReturn<StringNativeData>(3, StringNativeData{"E"})->Data, "B");
    EXPECT_EQ(CorvaneAgent::CallNativeReturn<StringNativeData>(30)->Data, "desktop");
    EXPECT_EQ(CorvaneAgent::CallNativeReturn<IntNativeData>(10)->Data, 28);
    EXPECT_FALSE(CorvaneAgent::CallNativeReturn<BoolNativeData>(12)->Data);
    EXPECT_FALSE(CorvaneAgent::CallNativeReturn<BoolNativeData>(999));
    auto cpus = CorvaneAgent::CallNativeReturn<CpusInfo>(66601);
    EXPECT_EQ(cpus->OnlineCount, int(std::thread::hardware_concurrency()));
    session->Step();
    EXPECT_EQ(CorvaneAgent::TickCount(), 16);
}

TEST_F(PhoneTest, AnswersMessages) {
    for (int key : {25, 33, 35}) MessageFlow::Register(key, {this, &PhoneTest::Receive}, Schedulers::MainNet());
    MessageFlow::Register(32,
                          {this,
                           [this](const Message& message) {
        auto account = message.CovertNativeData<AccountData>();
        received += account->Uid.value_or("nobody") + std::to_string(account->ResultCode) + " ";
    }},
                          Schedulers::MainNet());
    CorvaneAgent::SendMessage(25, 0);
    Settle();
    CorvaneAgent::SendMessage(32, 1);
    CorvaneAgent::SendMessage(32, -1);
    Settle();
    Play("push", {"type=1"});  // the game doesn't want them yet
    CorvaneAgent::CallNative(33, BoolNativeData{true});
    Play("push", {"type=1", "tid=room"});
    Settle();
    EXPECT_EQ(received, "25 desktop0 nobody1 33 ");
    std::atomic<bool> hasLeft = false;  // told on the library's thread
    CorvaneAgent::Events().ApplicationEnterBackground.Add({this, [&] { hasLeft = true; }});
    Session::Get<Input>().SetFocus(false);
    Settle();
    EXPECT_TRUE(hasLeft);
}

TEST_F(PhoneTest, AdvertsAreAnsweredAsTheScriptSays) {
    Play("advert", {"none"});
    EXPECT_FALSE(CorvaneAgent::HasIncentiveVideo());
    Watch();
    Play("advert", {"cancelled"});
    EXPECT_TRUE(CorvaneAgent::HasIncentiveVideo());
    Watch();
    Play("advert", {"watched"});
    Watch();
    EXPECT_EQ(received, "failed failed watched ");
}

TEST_F(PhoneTest, TheHouseCardDecides) {
    auto& phone = Session::Get<standins::Phone>();
    std::optional<standins::Phone::Advert> shown;
    phone.advertCard = {this, [&](const standins::Phone::Advert& advert) { shown = advert; }};
    Watch();
    ASSERT_TRUE(shown);
    EXPECT_TRUE(shown->IsRewarded() && shown->placement == "place");
    EXPECT_EQ(received, "");
    phone.EndAdvert(*shown, false);
    Settle();
    EXPECT_EQ(received, "failed ");
}

TEST_F(PhoneTest, WritesDownWhatTheGameTells) {
    CorvaneAgent::OnEvent(EventPlatform::UMeng, "kw_actual", StringDictNativeData::Dict{{"kw_actual", "2.5"}});
    CorvaneAgent::SendMessage(24, 0, DictNativeData{{{{"event_name", "guide"}, {"step_id", 3}}}});
    CorvaneAgent::SendMessage(19, 0, IntNativeData{99});  // damaged: a text can't have that length
    Play("expect event", {"kw_actual", "1"});
    Play("expect event", {"guide"});
    EXPECT_THROW(Play("expect event", {"guide", "2"}), PlayFailure);
    EXPECT_THROW(Play("expect event", {"other"}), PlayFailure);
    std::string log = Session::Get<standins::Phone>().Library().Log();
    EXPECT_NE(log.find(R"("kw_actual":"2.5")"), log.npos) << log;
    EXPECT_NE(log.find("guide event_name=guide step_id=3\n"), log.npos) << log;
    EXPECT_NE(log.find("Damaged QvTimmerData"), log.npos) << log;
    EXPECT_EQ(std::filesystem::file_size(folder / "native.log"), log.size());
    Start();
    Play("expect event", {"guide", "0"});
}

TEST_F(PhoneTest, InformationGoesIntoAFileAndOnlyWhatWentWrongToTheTerminal) {
    testing::internal::CaptureStderr();
    Log::Info("All is well");
    Log::Warning("Nothing is well");
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "warning: Nothing is well\n");
    EXPECT_EQ(ReadFile(folder / "game.log"), "All is well\n");
}

TEST_F(PhoneTest, SettingsThatCantBeReadAreNamed) {
    folder.Write("settings.json", "{\"parameters\": 7}");
    EXPECT_THROW(Start(), std::runtime_error);
    folder.Write("settings.json", "");
    Start();
    EXPECT_EQ(CorvaneAgent::GetOnlineParam("Hide001"), std::nullopt);
}

TEST_F(PhoneTest, StartsAndEndsWhileItIsBeingTold) {
    for (int run = 0; run < 100; ++run) {
        received = "";
        MessageFlow::Register(25, {this, &PhoneTest::Receive}, Schedulers::MainNet());
        CorvaneAgent::SendMessage(25, 0);
        Settle();
        ASSERT_EQ(received, "25 ") << "in run " << run;
        for (int i = 0; i < 100; ++i) CorvaneAgent::SendMessage(25, 0);
        Start();
    }
}
