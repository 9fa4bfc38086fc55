#pragma once
#include <filesystem>
#include <optional>
#include <string>

#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"

// A phone on which a test starts the game's services: with a save, settings of the outside world, and the native library
// with its log.
class TestPhone {
public:
    explicit TestPhone(const std::string& settings = "{}", std::string contentFolder = "");
    ~TestPhone();

    void Restart();  // the game ends, and starts again on the same save
    void Settle();   // lets everything arrive that is under way
    void Pass(double seconds);
    // A command of play scripts: Play("advert", {"watched"}).
    void Play(const char* command, const PlayWords& words);
    // A panel without its looks: the names of the nodes that its class needs.
    void AddPanel(const std::string& xml, const std::string& name);

    // What the native library was told since this was asked last: its log, a line each.
    std::string Told();

    std::filesystem::path folder;
    std::optional<Session> session;

private:
    std::string contentFolder_;
    size_t told_ = 0;
};
