/*
 * Checks how assets are loaded and packs delivered over the frames of a session, using a folder of
 * small files that the fixture writes. A load is asked for at once but answered in a later session
 * step, so the tests ask, call Step and then look at handles or callbacks. Screen is an owner that
 * notes what its callbacks hear, which shows the order of answers and whether a released load or a
 * gone owner stays silent.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/assets/Packs.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "helpers/Eventually.h"
#include "helpers/TestFolder.h"

namespace {

struct Price {
    int coins = 0;
    FIELDS(Price, coins)
};

class AssetsTest : public testing::Test {
protected:
    AssetsTest() {
        // The columns are kind, address, file, labels parted by spaces, and size in bytes. The
        // plot belongs to the pack case_03 because its file lies below the pack's folder.
        Write("catalogue.tsv",
              "pack\tcase_03\tpacks/case_03\t\t5000\n"
              "table\tcases/03/plot\tpacks/case_03/cases/03/plot.json\tplots\t\n"
              "table\tshop/bed\tshop/bed.json\tprices\t\n"
              "table\tshop/broken\tshop/broken.json\tprices\t\n"
              "table\tshop/lamp\tshop/lamp.json\tprices cheap\t\n"
              "text\tshop/bed\ttexts/shop/bed.bytes\t\t\n");
        Write("packs/case_03/cases/03/plot.json", R"({"coins":3})");
        Write("shop/bed.json", R"({"coins":40})");
        // Cut off in the middle, so that the file is found but cannot be parsed.
        Write("shop/broken.json", R"({"coins":)");
        Write("shop/lamp.json", R"({"coins":7})");
        Write("texts/shop/bed.bytes", "Bed");
        // Comes after the files, because the session is opened on this folder.
        session = std::make_unique<Session>(SessionOptions{.contentFolder = folder.path, .testClock = true});
    }
    void Write(const std::string& name, const std::string& text) const { folder.Write(name, text); }
    // The next frame, with everything read that was asked for before.
    void Step() {
        // Without this wait the frame might run before the files are read, and the tests would
        // depend on the speed of the disk.
        AwaitAnswers();
        session->Step();
    }

    // Declared before the session, so the session is destroyed first, while its folder is still
    // there.
    TestFolder folder;
    std::unique_ptr<Session> session;
};

struct Screen : Object {
    std::vector<std::string> heard;
    Action<const std::shared_ptr<const Price>&> Note(std::string name) {
        // A bed of 40 coins is noted as "bed40", a load without a result as "broken none". The
        // action is tied to this screen as its owner.
        return {this, [this, name](auto& price) { heard.push_back(name + (price ? std::to_string(price->coins) : " none")); }};
    }
};

TEST_F(AssetsTest, LoadsInALaterFrameAndInTheOrderAsked) {
    Assets& assets = Session::Get<Assets>();
    Screen screen;
    EXPECT_TRUE(assets.Has<Price>("shop/bed"));
    // A label counts as well as an address.
    EXPECT_TRUE(assets.Has<Price>("prices"));
    EXPECT_FALSE(assets.Has<Price>("shop/chair"));
    // The same address also names a table; the type asked for decides which one is meant.
    EXPECT_EQ(assets.Get<TextPackage>("shop/bed")->bytes, "Bed");

    auto bed = assets.LoadOne<Price>("shop/bed", screen.Note("bed"));
    auto broken = assets.LoadOne<Price>("shop/broken", screen.Note("broken"));
    auto missing = assets.LoadOne<Price>("shop/chair", screen.Note("chair"));
    // Asks for another load from within an answer. That one must wait for the next step, so it is
    // absent from the first four entries heard and comes only after Step.
    auto lamp = assets.LoadOne<Price>("shop/lamp", {&screen, [&](auto&) {
        EXPECT_TRUE(bed.IsDone());
        screen.heard.push_back("lamp");
        assets.LoadOne<Price>("shop/bed", screen.Note("asked by lamp"));
    }});
    // Everything has been read now, yet the load is not done: answers are handed out by the
    // session step alone.
    AwaitAnswers();
    EXPECT_FALSE(bed.IsDone());
    EXPECT_LT(bed.Progress(), 1);
    session->Step();
    EXPECT_EQ(screen.heard, (std::vector<std::string>{"bed40", "broken none", "chair none", "lamp"}));
    EXPECT_TRUE(bed.IsDone() && broken.IsDone() && missing.IsDone());
    EXPECT_EQ(bed.Progress(), 1);
    EXPECT_EQ(bed.First()->coins, 40);
    Step();
    EXPECT_EQ(screen.heard.back(), "asked by lamp40");
}

TEST_F(AssetsTest, LoadsSetsByLabelAndByFolder) {
    Assets& assets = Session::Get<Assets>();
    auto prices = assets.LoadAll<Price>("prices"), cheap = assets.LoadAll<Price>("cheap");
    // Here shop is a folder, not a label. The text shop/bed lies in it too but is no table, so
    // three results come back, in catalogue order.
    auto files = assets.LoadAll<JsonTable>("shop");
    Step();
    ASSERT_EQ(prices.All().size(), 3u);
    EXPECT_EQ(prices.All()[0]->coins, 40);
    EXPECT_EQ(prices.All()[1], nullptr) << "a damaged one leaves its place empty";
    EXPECT_EQ(cheap.First()->coins, 7);
    ASSERT_EQ(files.All().size(), 3u);
    EXPECT_EQ(files.All()[2]->address, "shop/lamp");
}

TEST_F(AssetsTest, ReleasedLoadsAndGoneOwnersHearNothing) {
    Assets& assets = Session::Get<Assets>();
    Screen screen;
    auto released = assets.LoadOne<Price>("shop/bed", screen.Note("released"));
    // Copies share one load, so releasing either ends both.
    auto copy = released;
    released.Release();
    EXPECT_FALSE(copy);
    {
        Screen closed;
        // The owner is gone before the step. The callback writes to the outer screen, where a
        // wrong call would be noticed.
        assets.LoadOne<Price>("shop/bed", {&closed, [&](auto&) { screen.heard.push_back("closed"); }});
    }
    auto kept = assets.LoadOne<Price>("shop/bed");
    Step();
    EXPECT_TRUE(screen.heard.empty());
    // A weak pointer does not keep the price alive, so it shows that releasing the last load frees
    // the asset.
    std::weak_ptr<const Price> price = kept.First();
    EXPECT_FALSE(price.expired());
    kept.Release();
    EXPECT_TRUE(price.expired());
}

TEST_F(AssetsTest, APackArrivesAndItsAssetsWithIt) {
    Assets& assets = Session::Get<Assets>();
    Packs& packs = Session::Get<Packs>();
    EXPECT_EQ(packs.Names(), std::vector<std::string>{"case_03"});
    EXPECT_EQ(packs.MissingBytes("plots"), 0) << "a desktop has it all";
    // From here on packs have to be delivered first, and none is here yet.
    packs.outside = Packs::Outside{};
    EXPECT_EQ(packs.MissingBytes("plots"), 5000);
    EXPECT_EQ(packs.MissingBytes("prices"), 0);
    // An unknown label gives -1, to tell it from 0, where nothing is missing.
    EXPECT_EQ(packs.MissingBytes("nothing"), -1);
    auto early = assets.LoadOne<Price>("cases/03/plot");
    Step();
    EXPECT_EQ(early.First(), nullptr);

    packs.outside = Packs::Outside{.seconds = 1, .error = PackError::insufficientStorage};
    auto failing = packs.Fetch("case_03");
    // A failed delivery is done as well, so the error has to be looked at too.
    ASSERT_TRUE(Eventually([&] { return failing->done; }, [&] { Step(); }));
    EXPECT_EQ(failing->error, PackError::insufficientStorage);
    EXPECT_FALSE(packs.IsHere("case_03"));

    packs.outside = Packs::Outside{.seconds = 1, .wifi = false};
    auto delivery = packs.Fetch("case_03");
    for (int i = 0; i < 100; ++i) Step();
    EXPECT_TRUE(delivery->waitsForWifi);
    packs.AskForMobileData({});
    for (int i = 0; i < 30; ++i) Step();
    // Thirty frames make half of the one second, so a frame is 1/60 s; the tolerance leaves room
    // for one frame more or less.
    EXPECT_NEAR(delivery->progress, 0.5f, 0.02f);
    // Asking again joins the running delivery instead of starting another.
    EXPECT_EQ(packs.Fetch("case_03"), delivery);
    // Brings the count to 61 frames, one more than the full second needs.
    for (int i = 0; i < 31; ++i) Step();
    EXPECT_TRUE(delivery->done && packs.IsHere("case_03"));
    auto plot = assets.LoadOne<Price>("cases/03/plot");
    Step();
    EXPECT_EQ(plot.First()->coins, 3);

    bool removed = false;
    Screen screen;
    packs.Remove("case_03", {&screen, [&](bool answer) { removed = answer; }});
    // The answer comes with a later frame, never from within Remove.
    EXPECT_FALSE(removed);
    Step();
    EXPECT_TRUE(removed);
    EXPECT_EQ(packs.MissingBytes("plots"), 5000);
}

}  // namespace
