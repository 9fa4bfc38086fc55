/*
 * Opens sessions one after another on the same save file, each standing for a run of the game, and
 * checks what the next run finds. Between runs the game is closed properly, killed, or has its
 * file damaged, and a lowered limit on file size plays the full disk. Closing a session is part of
 * what is tested: the inner blocks end it, and with it the last save, before the next one opens.
 * The messages gathered in errors show whether trouble is told, and that it is not told again and
 * again.
 */
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <optional>
#include <random>

#include "engine/base/Session.h"
#include "engine/store/SaveFile.h"
#include "engine/store/Store.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"

namespace {

namespace fs = std::filesystem;

class StoreTest : public testing::Test {
protected:
    // The same path each time, so a second session finds what the first one saved.
    SessionOptions Options() const { return {.saveFile = file, .testClock = true}; }

    TestFolder folder;
    fs::path file = folder / "save";
    LoggedErrors errors;
};

// No file can grow beyond a page as long as it is there.
class FullDisk {
public:
    // Only the soft limit is lowered. The hard one stays, since without it the old value could not
    // be set again by an ordinary user.
    FullDisk() {
        getrlimit(RLIMIT_FSIZE, &usual_);
        rlimit full{4096, usual_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() {
        // First the limit, then the signal: the other way round, a write in between could end the
        // process.
        setrlimit(RLIMIT_FSIZE, &usual_);
        signal(SIGXFSZ, before_);
    }

private:
    // The signal for a file that grows too large would end the process by default. Ignored, it
    // leaves a write that fails with an error. As a member it is set before the constructor's body
    // lowers the limit.
    void (*before_)(int) = signal(SIGXFSZ, SIG_IGN);
    rlimit usual_{};
};

void StepFrames(int count) {
    while (count--) Session::Current().Step();
}

TEST_F(StoreTest, KeepsEveryKindOfValueBetweenRuns) {
    // The length is given because the text has a zero byte in it, where it would otherwise end.
    std::string odd("quotes ' \" and \0 and \xF0\x9F\x94\x8D", 24);
    {
        Session session(Options());
        Store& store = Session::Get<Store>();
        EXPECT_FALSE(store.GetText("name"));
        store.SetText("name", odd);
        store.SetText("empty", "");
        store.SetInt("count", -2147483647);
        store.SetFloat("volume", 0.1f);
        store.SetInt("gone", 1);
        // Puts "gone" into the file first, so that deleting it has to change the file and not only
        // what is in memory.
        store.Flush();
        store.Delete("gone");
        store.SetText("broken", "{");
        store.SetAside("broken", "no record");
    }
    Session session(Options());
    Store& store = Session::Get<Store>();
    EXPECT_EQ(store.GetText("name"), odd);
    EXPECT_EQ(store.GetText("empty"), "");
    EXPECT_EQ(store.GetInt("count"), -2147483647);
    EXPECT_EQ(store.GetFloat("volume"), 0.1f);
    EXPECT_EQ(store.GetInt("gone", 7), 7);
    EXPECT_FALSE(store.Has("broken"));
    EXPECT_EQ(store.GetText("broken.damaged"), "{");
    // name, empty, count, volume and broken.damaged; what is set aside moves to a key of its own.
    EXPECT_EQ(store.Keys().size(), 5u);
    store.DeleteAll();
    EXPECT_TRUE(store.Keys().empty());
}

TEST_F(StoreTest, SavesWithinASecondAndAbandonLosesOnlyTheRest) {
    {
        Session session(Options());
        Store& store = Session::Get<Store>();
        store.SetInt("a", 1);
        StepFrames(60);
        store.SetInt("a", 2);
        // From here on the store still answers with new values but writes none of them, neither in
        // the next 60 frames nor when the session closes.
        store.Abandon();
        store.SetInt("a", 3);
        StepFrames(60);
        EXPECT_EQ(store.GetInt("a"), 3);
    }
    Session session(Options());
    EXPECT_EQ(Session::Get<Store>().GetInt("a"), 1);
}

// Both records change together in every frame, one small and one of many pages. Whenever the game is killed, they are
// found in the same state, and never older than the last flush that returned.
TEST_F(StoreTest, AKilledGameLeavesTheLastWholeState) {
    // Lies in memory that parent and child share, so the counts outlive the killed child. They are
    // atomic because both processes use them at once.
    struct Progress {
        std::atomic<int> frames, flushed, written;
    };
    void* shared = mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto& progress = *new (shared) Progress{};
    std::mt19937 random(1);
    // Runs in the child and never returns; only the kill ends it. It goes on from the state that
    // the last child left behind.
    auto play = [&] {
        Session session(Options());
        Store& store = Session::Get<Store>();
        for (int state = store.GetInt("state") + 1;; ++state) {
            // Noted before the store gets the state, while flushed is noted after Flush has
            // returned. So a kill between two lines cannot make either bound too strict.
            progress.written = state;
            ++progress.frames;
            store.SetInt("state", state);
            // The length jumps with the state: 59820 for 60, but 817 for 61. The record keeps
            // changing its number of pages.
            store.SetText("house", std::to_string(state) + std::string(state * 997 % 60000, 'x'));
            Session::Current().Step();
            if (state % 50 == 0) {
                store.Flush();
                progress.flushed = state;
            }
        }
    };
    for (int kill = 0; kill < 300; ++kill) {
        progress.frames = 0;
        pid_t child = fork();
        if (child == 0) play();
        // By frames, so that a slow machine gets as far as a quick one.
        for (int frames = 1 + random() % 60; progress.frames < frames; usleep(100)) ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0);
        // A further wait of under a millisecond, so that the kill can hit any point within a
        // frame.
        usleep(random() % 1000);
        ::kill(child, SIGKILL);
        // The child has to be gone before the same file is opened here.
        waitpid(child, nullptr, 0);

        Session session(Options());
        Store& store = Session::Get<Store>();
        int state = store.GetInt("state");
        ASSERT_GE(state, progress.flushed);
        ASSERT_LE(state, progress.written);
        // State 0 means that the child was killed before its first save, so there is no house yet.
        if (state) ASSERT_EQ(store.GetText("house"), std::to_string(state) + std::string(state * 997 % 60000, 'x'));
    }
    EXPECT_GT(progress.flushed, 0);
    // A kill must not look like damage to the next start.
    EXPECT_EQ(errors.lines.size(), 0u);
    munmap(shared, sizeof(Progress));
}

TEST_F(StoreTest, KeepsWhatCanBeReadOfADamagedFile) {
    auto text = [](int i) { return std::string(3000, 'a' + i % 26); };
    {
        Session session(Options());
        for (int i = 0; i < 50; ++i) Session::Get<Store>().SetText("record" + std::to_string(i), text(i));
    }
    {
        std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
        // Rounds the middle of the file down to a page: 200000 bytes give 100000, then 24 pages,
        // then 98304. One whole page is overwritten.
        bytes.seekp(fs::file_size(file) / 2 / 4096 * 4096);
        bytes << std::string(4096, '\xFF');
    }
    // The first run meets the damage and reports it. The second finds a repaired file, so the
    // count of messages stays at one.
    for (int run = 0; run < 2; ++run) {
        Session session(Options());
        Store& store = Session::Get<Store>();
        EXPECT_EQ(errors.lines.size(), 1u) << "only the first start after the damage tells of it";
        EXPECT_TRUE(fs::exists(file.string() + ".damaged"));
        int kept = 0;
        for (int i = 0; i < 50; ++i) kept += store.GetText("record" + std::to_string(i)) == text(i);
        EXPECT_GE(kept, 40);
    }
}

TEST_F(StoreTest, NoDamageStopsTheGame) {
    {
        Session session(Options());
        for (int i = 0; i < 40; ++i) Session::Get<Store>().SetText("record" + std::to_string(i), std::string(i * 50, 'x'));
    }
    std::string good(fs::file_size(file), 0);
    std::ifstream(file, std::ios::binary).read(good.data(), good.size());
    std::mt19937 random(2);
    for (int copy = 0; copy < 1000; ++copy) {
        std::string bad = good;
        if (copy % 4 == 0) bad.resize(random() % bad.size());
        else
            for (int i = 0; i <= copy % 16; ++i) bad[copy % 3 ? random() % bad.size() : random() % 4096] = random();
        // Clears the whole folder, so that nothing put beside the save for an earlier copy helps
        // or disturbs this one.
        fs::remove_all(folder.path);
        fs::create_directories(folder.path);
        std::ofstream(file, std::ios::binary) << bad;
        {
            // Starting is not enough: this run must also be able to save, which the next session
            // checks.
            Session session(Options());
            Session::Get<Store>().SetInt("after", copy);
        }
        Session session(Options());
        ASSERT_EQ(Session::Get<Store>().GetInt("after"), copy) << "copy " << copy;
    }
}

TEST_F(StoreTest, ASecondGameLeavesTheSaveAlone) {
    SaveFile first(file);
    first.Write({{"owner", 1}});
    {
        SaveFile second(file);
        EXPECT_EQ(errors.lines.size(), 1u);
        // The second one was told off when it opened. Its writes change nothing and are not
        // reported again, and the first goes on as before.
        second.Write({{"owner", 2}});
    }
    first.Write({{"more", 1}});
    EXPECT_EQ(errors.lines.size(), 1u);
    EXPECT_FALSE(fs::exists(file.string() + ".damaged"));
    EXPECT_EQ(first.Values().at("owner"), SavedValue(1));
}

TEST_F(StoreTest, AFullDiskIsToldOnceAndMadeUpForLater) {
    Session session(Options());
    Store& store = Session::Get<Store>();
    store.SetText("a", "before");
    store.Flush();

    {
        FullDisk full;
        for (int i = 0; i < 5; ++i) {
            store.SetText("a", std::string(100000, 'a' + i));
            store.Flush();
        }
    }
    // Five flushes failed, but they are one and the same trouble.
    EXPECT_EQ(errors.lines.size(), 1u);

    // Only b is new, yet the flush has to bring a along, whose last text never reached the disk.
    store.SetInt("b", 1);
    store.Flush();
    // Keeps the dropped store from saving anything more, so the new one shows what the flush alone
    // achieved.
    store.Abandon();
    Session::Drop<Store>();
    EXPECT_EQ(Session::Get<Store>().GetText("a"), std::string(100000, 'e'));
    EXPECT_EQ(Session::Get<Store>().GetInt("b"), 1);
}

TEST_F(StoreTest, AGameBegunOnAFullDiskIsKeptOnceThereIsRoom) {
    {
        // Made before the session, so there is no room from its very start. The reset below frees
        // the disk while the session is still open, and closing it has to save both values.
        std::optional<FullDisk> full(std::in_place);
        Session session(Options());
        Store& store = Session::Get<Store>();
        store.SetInt("a", 1);
        store.Flush();
        EXPECT_EQ(errors.lines.size(), 1u);
        full.reset();
        store.SetInt("b", 2);
    }
    Session session(Options());
    EXPECT_EQ(Session::Get<Store>().GetInt("a"), 1);
    EXPECT_EQ(Session::Get<Store>().GetInt("b"), 2);
}

TEST_F(StoreTest, ADamagedFileGoesOnlyWhenTheDiskHasRoomForANewOne) {
    {
        Session session(Options());
        for (int i = 0; i < 5; ++i) Session::Get<Store>().SetText("record" + std::to_string(i), std::string(3000, 'a'));
    }
    {
        std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
        bytes.seekp(fs::file_size(file) - 4096);
        bytes << std::string(4096, '\xFF');
    }
    for (bool isFull : {true, true, false, false}) {
        // Declared before the session and so destroyed after it: the disk stays full until the
        // session has closed.
        std::optional<FullDisk> full;
        if (isFull) full.emplace();
        Session session(Options());
        EXPECT_EQ(Session::Get<Store>().Keys().size(), 4u);
    }
    // With a full disk the damaged file stays, so the first two starts and the third each find it
    // and tell of it. The third has room to replace it.
    EXPECT_EQ(errors.lines.size(), 3u) << "the last start finds a sound file";
}

}  // namespace
