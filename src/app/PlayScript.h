#pragma once
#include <filesystem>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>

#include "app/Film.h"
#include "app/PlayFlow.h"
#include "app/ScriptedHand.h"
#include "app/ScriptedPhone.h"
#include "engine/base/Log.h"

class PlayLine;

// Plays the real game by a script. docs/play-scripts.md lists the commands.
class PlayScript final : PlayFlow::Player {
public:
    // Pictures go to that folder; empty: beside the script.
    PlayScript(std::filesystem::path file, std::string contentFolder, std::filesystem::path shotsFolder);
    ~PlayScript();

    // Whether all of it holds. What doesn't is printed.
    bool Play();
    // One line. Raises what is wrong with it.
    void Run(const std::string& text) override;

private:
    struct Command {
        std::string_view name, arguments;
        void (PlayScript::*run)(PlayLine& line);
        bool opensGame = true;
    };
    static const Command COMMANDS[];

    bool Holds(const std::string& condition) override;
    bool TakeUpKeptSave(size_t index) override;
    void ShareLuck(uint64_t starts) override;

    void Fail(const std::string& why);
    static void Note(const Log::Entry& entry, void* script);
    void ExpectErrors(size_t count);
    std::filesystem::path OutputFile(const std::string& name) const;
    std::string Shot(const std::string& name) const;  // takes a picture and answers where it is
    void EndFilm();

    // The commands, in the order of their table.
    void Fresh(PlayLine& line);
    void Load(PlayLine& line);
    void Fill(const std::string& save);  // as `load` describes it
    std::string SaveBeside(const std::string& file) const;
    void Keep(PlayLine& line);
    void Case(PlayLine& line);
    void Gallery(PlayLine& line);
    void Restart(PlayLine& line);
    void Kill(PlayLine& line);
    void Clock(PlayLine& line);
    void Wait(PlayLine& line);
    void Until(PlayLine& line);
    Vec2 Aim(PlayLine& line);
    void Tap(PlayLine& line);
    void Twice(PlayLine& line);
    void Hold(PlayLine& line);
    void Drag(PlayLine& line);
    void Swipe(PlayLine& line);
    void Press(PlayLine& line);
    void Release(PlayLine& line);
    void Pinch(PlayLine& line);
    void Shake(PlayLine& line);
    void Tilt(PlayLine& line);
    void Charge(PlayLine& line);
    void Key(PlayLine& line);
    void Type(PlayLine& line);
    void Expect(PlayLine& line);
    void ExpectNo(PlayLine& line);
    void ExpectReach(PlayLine& line);
    void ExpectText(PlayLine& line);
    void ExpectLook(PlayLine& line);
    void ExpectNoLook(PlayLine& line);
    void ExpectOn(PlayLine& line);
    void ExpectSave(PlayLine& line);
    void ExpectErrors(PlayLine& line);
    void Show(PlayLine& line);
    void TakeShot(PlayLine& line);
    void TakeFilm(PlayLine& line);
    void Monkey(PlayLine& line);

    std::filesystem::path file_, shotsFolder_;
    ScriptedPhone phone_;
    ScriptedHand hand_{phone_};
    PlayFlow flow_{*this};
    std::optional<Film> film_;                            // that is being taken
    std::vector<std::pair<std::string, DateTime>> kept_;  // saves, and when they were kept

    std::mutex errorsLock_;
    std::vector<std::string> errors_;  // logged since they were last expected
};
