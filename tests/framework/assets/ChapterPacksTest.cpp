/*
 * Checks how chapters are fetched as asset packs, reported, recorded and removed again. A small
 * catalogue names the packs, and Packs::outside plays the part of the download service, with its
 * duration, network and error set by each test. Requests go through AddressablesUtils, and their
 * callbacks fill progress and heard while the session steps. What has arrived is also recorded in
 * the DeliveryCacheData text, which the clean-up reads.
 */
#include <gtest/gtest.h>

#include "engine/assets/Packs.h"
#include "engine/scene/Template.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/base/FileUtils.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"

// An empty panel, enough for the failure message to open in a session without the game's own
// panels.
class PackTips : public UIPanelBase {
public:
    FIELDS(PackTips)
};
COMPONENT(PackTips)

namespace {

class ChapterPacksTest : public testing::Test, public Object {
protected:
    ChapterPacksTest() {
        Session::Get<Templates>().Add("UIPanel/TipsPanel", "<PackTips/>");
        Session::Get<Packs>().outside = Packs::Outside{};
    }

    std::string State(const std::string& chapter) {
        auto state = AddressablesUtils::IsDownload(chapter);
        return std::string(state.isPack ? "pack" : "no pack") + (state.isHere ? ", here" : "");
    }
    void Fetch(const std::string& chapter, const std::string& name) {
        // The callbacks run frames later, so name is captured as a copy; the caller's string is
        // gone by then.
        AddressablesUtils::DownloadAssetPack(chapter, {this, [this](float share) { progress = share; }},
                                             {this, [=, this](bool arrived) { heard += name + (arrived ? " here " : " failed "); }});
    }
    void Pass(int frames) {
        while (frames--) session.Step();
    }

    std::string heard;
    float progress = 0;
    // Declared before session, which takes its path from here and has to be destroyed before the
    // folder is.
    TestFolder content{{"catalogue.tsv",
                        "pack\tcase_chapter03\tpacks/case_chapter03\t\t5000\n"
                        "pack\tcase_murder_2\tpacks/case_murder_2\t\t5000\n"
                        "table\tplots\tpacks/case_chapter03/plots.json\t\t\n"
                        "pack\told_chapter04\tpacks/old_chapter04\t\t5000\n"}};
    Session session{{.contentFolder = content.path, .testClock = true}};
};

TEST_F(ChapterPacksTest, AChapterArrivesOnceForWhoeverAskedLast) {
    // No pack is listed for "00", yet it counts as here; "07" has none either and does not. A
    // chapter number is looked up as case_chapter plus the number.
    EXPECT_EQ(State("00"), "no pack, here");
    EXPECT_EQ(State("murder"), "pack");
    EXPECT_EQ(State("07"), "no pack");
    EXPECT_EQ(State("03"), "pack");
    Session::Get<Packs>().outside = Packs::Outside{.seconds = 1, .wifi = false};  // the player allows mobile data
    Fetch("03", "first");
    Pass(30);
    EXPECT_GT(progress, 0.3f);
    // Joins the running download and takes over its callbacks, so "first" is never told.
    Fetch("03", "second");
    Pass(60);
    EXPECT_EQ(heard, "second here ");
    EXPECT_EQ(State("03"), "pack, here");
    EXPECT_EQ(FileUtils::ReadData("DeliveryCacheData"), R"({"assets":{"33":["case_chapter03"]}})");
}

TEST_F(ChapterPacksTest, AFailureIsToldAndCanBeTriedAgain) {
    Session::Get<Packs>().outside = Packs::Outside{.seconds = 0.1f, .error = PackError::insufficientStorage};
    Fetch("03", "first");
    // Passes the 0.1 seconds, so the failure is reported before the next attempt starts.
    Pass(20);
    EXPECT_EQ(heard, "first failed ");
    EXPECT_TRUE(UIPanelManager::I().CheckPanelShow("TipsPanel"));
    Session::Get<Packs>().outside = Packs::Outside{.seconds = 0.1f};
    Fetch("03", "second");
    Pass(20);
    EXPECT_EQ(heard, "first failed second here ");
}

TEST_F(ChapterPacksTest, TheSizeOfADownloadIsAnsweredAndLogged) {
    LoggedErrors logged;
    // The row of plots has no size itself; the 5000 is that of the pack its file lies in.
    EXPECT_EQ(AddressablesUtils::GetDownloadSize("plots"), 5000);
    EXPECT_EQ(AddressablesUtils::GetDownloadSize("nothing"), -1);
    EXPECT_EQ(logged.lines, (std::vector<std::string>{"获取成功,plots5000", "获取失败"}));
}

TEST_F(ChapterPacksTest, PacksOfEarlierVersionsGo) {
    auto& packs = Session::Get<Packs>();
    packs.outside->seconds = 0;
    packs.Fetch("old_chapter04"), packs.Fetch("case_chapter03");
    Pass(2);
    // Written by hand to place one pack under an older key. Only the packs under 32 are removed,
    // and their key goes with them.
    FileUtils::SaveData("DeliveryCacheData", std::string(R"({"assets":{"32":["old_chapter04"],"33":["case_chapter03"]}})"));
    AddressablesUtils::RemoveOverduePack();
    Pass(2);
    EXPECT_FALSE(packs.IsHere("old_chapter04"));
    EXPECT_TRUE(packs.IsHere("case_chapter03"));
    EXPECT_EQ(FileUtils::ReadData("DeliveryCacheData"), R"({"assets":{"33":["case_chapter03"]}})");
}

}  // namespace
