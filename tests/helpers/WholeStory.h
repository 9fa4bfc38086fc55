#pragma once
#include <fmt/format.h>

#include <optional>
#include <regex>
#include <sstream>

#include "app/PlayScript.h"
#include "helpers/PlayLines.h"
#include "helpers/TestFolder.h"

// The real game, played line by line as in a script, by a player who is anywhere in the story. Its tables can be replaced.
class WholeStory {
public:
    WholeStory() {
        namespace fs = std::filesystem;
        for (auto& entry : fs::directory_iterator("build/content"))
            if (entry.path().filename() != "catalogue.tsv") fs::create_symlink(fs::absolute(entry), content_ / entry.path().filename());
        std::string table = Read("content/LevelList/LevelConfigAsset.json");
        std::regex line(R"re(\{"key": "(\w+)"\})re");
        keys = {std::sregex_token_iterator(table.begin(), table.end(), line, 1), {}};
        content_.Write("catalogue.tsv", Read("build/content/catalogue.tsv"));
        const char* shots = std::getenv("CASE_PICTURES");
        script_.emplace(scratch_ / "test.play", content_.path, shots ? shots : scratch_.path);
    }

    // Before the start: the table at that address has this text.
    void Replace(const std::string& address, const std::string& json) {
        std::string file = std::to_string(std::hash<std::string>()(address)) + ".json", row = "table\t" + address + "\t";
        std::string catalogue = Read((content_ / "catalogue.tsv").c_str());
        size_t path = catalogue.find(row) + row.size();
        content_.Write("catalogue.tsv", catalogue.replace(path, catalogue.find('\t', path) - path, file));
        content_.Write(file, json);
    }

    struct Player {
        size_t solved = 1;   // the first so many cases
        std::string list;    // further members of "LevelSaveData", each with a comma behind it
        std::string guides;  // the same of "TutorialData"
        std::string more;    // and of the whole save
        std::string next;    // and of the record of the first case that isn't solved
    };
    // Starts the game for them, and waits for the list.
    void Start(const Player& player) {
        std::string cases;
        for (size_t i = 0; i < player.solved; ++i) cases += fmt::format(R"({{"ID": "{}", "status": 2, "sucessTime": 60}},)", keys[i]);
        cases += fmt::format(R"({{{} "ID": "{}"}})", player.next, keys[player.solved]);
        scratch_.Write("save.json",
                       fmt::format(R"({{{} "TutorialData": {{{} "decodeLevel_1": true}}, "LevelSaveData": {{{} "levelDatas": [{}]}}}})",
                                   player.more + GIFT_TAKEN, player.guides, player.list, cases));
        Play("load save.json \n until LevelPanel/chapters/topBgImg 30");
    }
    void Play(const std::string& lines) { PlayLines(*script_, lines); }

    std::vector<std::string> keys;  // of all cases, in their order

private:
    static constexpr const char* GIFT_TAKEN =
        R"("SignInData": {"LastSignIn": 1767268800000, "SignInCount": 1},)";  // on the day on which tests begin, so that it doesn't pop up
    static std::string Read(const char* file) { return (std::ostringstream() << std::ifstream(file).rdbuf()).str(); }

    TestFolder content_, scratch_;
    std::optional<PlayScript> script_;
};
