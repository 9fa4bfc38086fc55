/*
 * Stands in for the phone around the game: a temporary folder for the save, a date, an uptime and
 * at most one running Session. Open starts the game from these, Step moves it on by one frame, and
 * Close or Kill end it through End, which carries the time over to the next start. Wipe and Fill
 * work on the closed phone, so they end the game first.
 */
#include "app/ScriptedPhone.h"

#include <fmt/format.h>
#include <unistd.h>

#include <chrono>
#include <cmath>
#include <filesystem>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/MainQueue.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"

namespace {
namespace files = std::filesystem;
constexpr std::chrono::seconds LONGEST_WAIT{60};
}  // namespace

ScriptedPhone::ScriptedPhone(std::string contentFolder) : date_(Clock::TEST_START) {
    std::string folder = files::temp_directory_path() / "detective-XXXXXX";
    // mkdtemp writes the real name over the X's in place, so the folder is right only from here
    // on.
    if (!mkdtemp(folder.data())) throw std::runtime_error("There is no room for a save in " + folder);
    options_.contentFolder = std::move(contentFolder);
    options_.saveFile = folder + "/save";
    options_.testClock = options_.silent = true;
}

ScriptedPhone::~ScriptedPhone() {
    End();
    std::error_code ignored;
    files::remove_all(files::path(options_.saveFile).parent_path(), ignored);
}

void ScriptedPhone::Wipe(uint64_t seed, StartOptions start) {
    End();
    for (auto& file : files::directory_iterator(files::path(options_.saveFile).parent_path())) files::remove_all(file);
    options_.seed = seed;
    start_ = std::move(start);
}

void ScriptedPhone::Fill(const std::function<void(Store&)>& fill) {
    // The short session below uses the same save file, so the running game has to let go of it
    // first.
    End();
    Session session(options_);
    fill(Session::Get<Store>());
}

void ScriptedPhone::Open() {
    if (session_) return;
    session_ = std::make_unique<Session>(options_);
    Session::Get<Store>();  // made first, so that it ends last
    Session::Get<Clock>().SetNow(date_);
    // Done at every opening and before StartGame, so the game finds the answers from its first
    // frame on.
    for (auto& [command, words] : answers_) {
        try {
            command->run(words);
        } catch (const std::exception& error) {  // its line came while the game was closed
            throw std::runtime_error(
                fmt::format("the earlier line \"{} {}\" is wrong: {}", command->name, fmt::join(words, " "), error.what()));
        }
    }
    StartGame(start_);
    Step();
}

// Taking the focus away gives the game its chance to react before it ends; Kill skips that and has
// the store abandon its work.
void ScriptedPhone::Close() {
    if (session_) Session::Get<Input>().SetFocus(false);
    End();
}

void ScriptedPhone::Kill() {
    if (session_) Session::Get<Store>().Abandon();
    End();
}

void ScriptedPhone::End() {
    if (!session_) return;
    Clock& clock = Session::Get<Clock>();
    // Read before the reset, while the clock still exists.
    date_ = clock.Now();
    options_.uptime += clock.RealTime();
    ++options_.seed;  // the next start has its own luck
    session_.reset();
    // Calls off the alarm of the last step, which would otherwise end the program while no game
    // runs.
    alarm(0);
}

void ScriptedPhone::Step() {
    // Set anew to 120 seconds at each frame. Slow loads fail by name after 60, so this is left for
    // a frame that never returns.
    alarm(LONGEST_WAIT.count() * 2);  // a hang ends the program: see main()
    MainQueue& queue = Session::Get<MainQueue>();
    auto start = std::chrono::steady_clock::now();
    while (queue.IsExpecting()) {
        if (std::chrono::steady_clock::now() - start > LONGEST_WAIT)
            throw PlayFailure("loads and requests that end", "one that takes over a minute");
        std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
    session_->Step();
    onFrame();
}

void ScriptedPhone::Pass(double seconds) {
    // Rounds to whole frames, so less than half a step passes none.
    for (auto frames = std::lround(seconds / Clock::STEP); frames > 0; --frames) Step();
}

void ScriptedPhone::SetDate(DateTime date) {
    if (session_) Session::Get<Clock>().SetNow(date);
    else date_ = date;
}

void ScriptedPhone::MoveDate(TimeSpan by) {
    if (session_) return Session::Get<Clock>().MoveNow(by);
    date_ = date_ + by;
    // Time that goes by while the phone is closed counts as uptime too; SetDate changes the date
    // alone.
    options_.uptime += by.TotalSeconds();
}

void ScriptedPhone::Answer(const PlayCommand& command, const PlayWords& words) {
    if (session_) command.run(words);
    // Kept even when it has just run, so that a restart gets it again. Only the command's address
    // is stored, so the command must stay where it is.
    answers_.emplace_back(&command, words);
}
