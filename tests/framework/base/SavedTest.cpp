/*
 * Records held in memory are changed through Change, written to a save file by the session's
 * Store, and read back by the next owner or the next session. Sessions opened with the fixture's
 * Options share one folder, so a later one in the same test finds what an earlier one saved.
 * Reading the Store's text also shows changes not yet written out.
 */
#include "framework/base/Saved.h"

#include <gtest/gtest.h>

#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"

namespace {

struct Purse {
    int coins = 100;
    std::vector<int> bought;
    FIELDS(Purse, coins, bought)
};
struct Wardrobe {
    int hats = 0;
    FIELDS(Wardrobe, hats)
};

struct Timer {
    static inline int timesWritten = 0;
    // Counts how often the record is turned into text, which stands for a write; the counter is
    // static because the test can't reach the copy inside the record.
    std::string ToText() const { return ++timesWritten, "00:10"; }
    bool FromText(std::string_view) { return true; }
};
struct Oven {
    Timer timer;
    FIELDS(Oven, timer)
};

struct SavedTest : testing::Test {
    SessionOptions Options() const { return {.saveFile = folder / "save", .testClock = true}; }
    TestFolder folder;
    LoggedErrors errors;
};

TEST_F(SavedTest, AKilledGameFindsADeedOfSeveralRecordsDoneOrUndone) {
    int done = 0;
    for (int frames = 0; frames < 40; ++frames) {
        Session session(Options());
        Session::Get<Store>();
        Saved<Purse> purse{"Purse"};
        Saved<Wardrobe> wardrobe{"Wardrobe"};
        // Each deed takes 2 coins and adds 1 hat, so the sum stays 100; a save caught between the
        // two changes would give 98.
        ASSERT_EQ(purse->coins + wardrobe->hats * 2, 100) << frames;
        done = wardrobe->hats;
        for (int frame = 0; frame <= frames; ++frame) {
            purse.Change().coins -= 2;
            if (frame == frames) Session::Get<Store>().GetText("Purse");  // whoever reads in between changes nothing
            ++wardrobe.Change().hats;
            session.Step();
        }
        EXPECT_EQ(JsonUtils::ToObject<Wardrobe>(*Session::Get<Store>().GetText("Wardrobe")).hats, wardrobe->hats);
        Session::Get<Store>().Abandon();
    }
    // Without this the sum would also hold if nothing were ever saved, as 100 + 0.
    EXPECT_GT(done, 0);
}

TEST_F(SavedTest, ARecordThatIsTouchedInEveryFrameIsWrittenTwiceASecond) {
    constexpr int SECONDS = 5;
    Session session(Options());
    Session::Get<Store>();
    Saved<Oven> oven{"Oven"};
    for (int frame = 0; frame < SECONDS * 60; ++frame) {
        oven.Change();
        session.Step();
    }
    EXPECT_LE(Timer::timesWritten, SECONDS * 2 + 1);
}

TEST_F(SavedTest, ARecordOutlivesItsOwnerUntilItIsWritten) {
    Session session(Options());
    // The owner dies at the end of this statement, before any frame has run.
    std::make_unique<Saved<Wardrobe>>("Wardrobe")->Change().hats = 3;
    EXPECT_EQ(Saved<Wardrobe>("Wardrobe")->hats, 3);
    Session::Get<Store>().Delete("Wardrobe");
    EXPECT_EQ(Saved<Wardrobe>("Wardrobe")->hats, 0);
}

TEST_F(SavedTest, ADamagedMemberCostsItselfAndIsToldOnce) {
    constexpr const char* DAMAGED = R"({"coins":"many","bought":[3,"x",5]})";
    Session session(Options());
    Session::Get<Store>().SetText("Purse", DAMAGED);
    for (int start = 0; start < 2; ++start) {
        Saved<Purse> purse{"Purse"};
        EXPECT_EQ(purse->coins, 100);
        EXPECT_EQ(purse->bought, (std::vector{3, 5}));
        EXPECT_EQ(errors.lines.size(), 1u);
    }
    EXPECT_EQ(Session::Get<Store>().GetText("Purse.damaged"), DAMAGED);
}

}  // namespace
