#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/StartGame.h"
#include "engine/base/DateTime.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"

class Store;

// The phone on which a script plays. Its save, its clock and the answers of the world outside outlast the game, which
// runs on it or doesn't.
class ScriptedPhone {
public:
    explicit ScriptedPhone(std::string contentFolder);
    ~ScriptedPhone();

    // A new player, who will start like that. The game is closed.
    void Wipe(uint64_t seed, StartOptions start = {});
    // What its save holds before its next start.
    void Fill(const std::function<void(Store&)>& fill);
    void Open();
    void Close();  // as players do: it goes to the background first
    void Kill();   // without any shut-down step
    bool IsOpen() const { return session_ != nullptr; }

    // One frame, once everything under way has arrived.
    void Step();
    void Pass(double seconds);
    std::function<void()> onFrame = [] {};  // after each

    // While the game is closed, time that is added really passes; while it runs, only the date jumps.
    void SetDate(DateTime date);
    void MoveDate(TimeSpan by);
    // Done now, and again whenever the game starts.
    void Answer(const PlayCommand& command, const PlayWords& words);

private:
    void End();

    SessionOptions options_;
    StartOptions start_;
    std::unique_ptr<Session> session_;
    DateTime date_;
    std::vector<std::pair<const PlayCommand*, PlayWords>> answers_;
};
