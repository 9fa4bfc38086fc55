/*
 * Gives a test a game session in a temporary folder of its own, which holds settings and save and
 * is deleted at the end. Restart replaces the session but keeps the folder, so the save carries
 * over. The test moves the session by hand: Settle steps it until the queue expects nothing, Pass
 * for a number of frames.
 */
#include "testing/TestPhone.h"

#include <unistd.h>

#include <cmath>
#include <fstream>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/MainQueue.h"
#include "engine/scene/Template.h"
#include "engine/store/Store.h"
#include "standins/Phone.h"

TestPhone::TestPhone(const std::string& settings, std::string contentFolder) : contentFolder_(std::move(contentFolder)) {
    std::string name = std::filesystem::temp_directory_path() / "phone-XXXXXX";
    // mkdtemp writes the final name over the X's, so it needs the string's own buffer.
    folder = mkdtemp(name.data());
    std::ofstream(folder / "settings.json") << settings;
    Restart();
}

TestPhone::~TestPhone() {
    // The session goes first, since its files lie in the folder removed next.
    session.reset();
    std::filesystem::remove_all(folder);
}

void TestPhone::Restart() {
    session.reset();
    session.emplace(SessionOptions{.contentFolder = contentFolder_,
                                   .saveFile = folder / "save",
                                   .settingsFile = folder / "settings.json",
                                   .testClock = true,
                                   .silent = true});
    Session::Get<Store>();
    Session::Get<standins::Phone>();
    told_ = 0;
}

void TestPhone::Settle() {
    auto& queue = Session::Get<MainQueue>();
    auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(2);  // only ends a test that would hang
    do {
        while (queue.IsExpecting()) {
            if (std::chrono::steady_clock::now() > limit) throw std::runtime_error("A load or a request never ends");
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
        // A step may start new loads, hence the outer loop; one step runs even when nothing was
        // expected.
        session->Step();
    } while (queue.IsExpecting());
}

void TestPhone::Pass(double seconds) {
    // Rounds to the nearest frame, so a quotient of 2.9999 still gives three steps.
    for (auto frames = std::lround(seconds / Clock::STEP); frames > 0; --frames) session->Step();
}

void TestPhone::Play(const char* command, const PlayWords& words) { PlayCommand::Find(command)->run(words); }

void TestPhone::AddPanel(const std::string& xml, const std::string& name) { Session::Get<Templates>().Add("UIPanel/" + name, xml); }

std::string TestPhone::Told() {
    std::string log = Session::Get<standins::Phone>().Library().Log();
    // If told_ is 40 and the log now has 55 characters, the last 15 are returned.
    std::string fresh = log.substr(told_);
    told_ = log.size();
    return fresh;
}
