#include <gtest/gtest.h>

#include <thread>

#include "engine/scene/Template.h"
#include "framework/assets/Performance.h"
#include "framework/base/FileUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/start/ErrorReports.h"
#include "framework/start/GameManager.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"
#include "platform/language/I18n.h"
#include "testing/TestPhone.h"

struct FirstPanel : UIPanelBase {
    Args shown;
    void Show(const Args& args) override {
        shown = args;
        UIPanelBase::Show(args);
    }
    FIELDS(FirstPanel)
};
COMPONENT(FirstPanel)

namespace {

// Knows of no detective until one is in the save.
struct DressingRoom : IModule {
    struct Panels : IPanelExtend {
        Template panel{"<FirstPanel/>", "NewFacePanel"};
        const Template* GetPanelObject(const std::string&) override { return &panel; }
    };
    void Init() override { ModuleManager::I().AddPanelExtend(ModuleType::Skin, std::make_shared<Panels>()); }
    Value Invoke(int, const Args&) override { return !FileUtils::ReadData("Detective"); }
};
MODULE(Skin, DressingRoom)

// This phone has neither a splash nor a loading screen.
TEST(Start, ANewPlayerMakesADetectiveAndThenComesToTheHub) {
    TestPhone phone;
    LoggedErrors errors;
    auto start = [&] {
        Session::Get<Templates>().Add("UIPanel/MainPanel", "<FirstPanel/>");
        GameManager::Start({});
        phone.Pass(1);
    };
    auto panel = [](const char* name) { return static_cast<FirstPanel*>(UIPanelManager::I().Live(name)); };
    start();
    ASSERT_TRUE(panel("NewFacePanel") && !panel("MainPanel"));
    EXPECT_NE(errors.lines.at(0).find("scenes/Splash"), std::string::npos);
    FileUtils::SaveData("Detective", "made");
    panel("NewFacePanel")->shown.Get<Action<>>(0)();
    EXPECT_EQ(panel("MainPanel")->shown.Get<int>(0), 2) << "the list of cases";

    TutorialManager::Change().decodeLevel_1 = TutorialManager::Change().hotel_enter = true;
    phone.Restart();
    start();
    ASSERT_TRUE(panel("MainPanel") && !panel("NewFacePanel"));
    EXPECT_EQ(panel("MainPanel")->shown.Get<int>(0), 1) << "the hotel";
}

TEST(Start, ALanguageWhoseTableIsGoneReadsAsEnglish) {
    TestFolder content;
    for (std::string file : {"catalogue.tsv", "fonts.xml", "texts/CorvaneI18n/i18n.bytes", "texts/CorvaneI18n/English.bytes"})
        content.Write(file, ReadFile("build/content/" + file));
    Session session({.contentFolder = content.path, .testClock = true, .silent = true});
    LoggedErrors errors;
    I18n::Init(SystemLanguageExtend::Arabic);
    std::string text = I18n::GetText("Pack_fail");
    I18n::Instance().SetLocaleHolder(SystemLanguageExtend::English, true);
    EXPECT_EQ(text, I18n::GetText("Pack_fail"));
    EXPECT_EQ(errors.lines.size(), 1u);
}

TEST(Performance, EveryDeviceGetsTheTierItCanCarry) {
    using P = Performance;
    const std::pair<P::Device, P::Tier> cases[] = {
        {{1080, 60, 1600, 4}, {4, 30, 1, 720}}, {{1440, 120, 2800, 8}, {1, 60, 8, 1080}}, {{1080, 60, 2000, 8}, {2, 60, 5, 1080}},
        {{600, 60, 3000, 8}, {4, 30, 1, 600}},  {{1080, 60, 3000, 2}, {4, 30, 1, 1080}},
    };
    for (auto& [device, tier] : cases) EXPECT_EQ(P::TierOf(device), tier) << device.width << " " << device.megahertz;
}

TEST(ErrorReports, ErrorsOfEveryThreadReachTheLibrary) {
    TestPhone phone;
    Session::Get<ErrorReports>();
    Log::Error("Failed to retrieve asset pack 03");
    Log::Warning("not so bad");
    std::thread([] { Log::Error("the disk is full"); }).join();
    phone.Settle();
    std::string told = phone.Told();
    EXPECT_NE(told.find("the disk is full\n\nstackTrace >>> \n"), told.npos) << told;
    EXPECT_EQ(told.find("asset pack"), told.npos);
    EXPECT_EQ(told.find("not so bad"), told.npos);
}

}  // namespace
