/*
 * Measures the lookup of one text and the change of language for 200 texts on the screen. Game
 * writes a small content folder with an English and a German table, starts a session on it and
 * clears both away at the end. The benchmarks then ask for the keys that Key() made for these
 * tables.
 */
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "platform/language/I18n.h"
#include "platform/language/Localization.h"

namespace {

constexpr int TEXTS = 1400;  // as many as the game has

std::string Key(int i) { return "Hotel_text_of_some_kind_" + std::to_string(i); }

// A game with two languages.
struct Game {
    Game() {
        std::filesystem::create_directories(folder);
        std::filesystem::copy("content/fonts.xml", folder);
        std::ofstream catalogue(folder / "catalogue.tsv");
        auto write = [&](const std::string& name, const std::vector<std::pair<std::string, std::string>>& rows) {
            std::ofstream file(folder / name);
            file.write("QLTA\1\0\0\0", 8);
            // Each length goes into a single byte, so keys and texts must stay short. The longest
            // here fit well: key 1399 has 28 characters, and its German text has 20, written as
            // 21.
            for (auto& [key, text] : rows) file << '\0' << char(key.size()) << char(text.size() + 1) << '\0' << key << text;
            catalogue << "text\tCorvaneI18n/" << name << "\t" << name << "\t\t\n";
        };
        write("i18n", {{"English", "English"}, {"German", "Deutsch"}});
        for (std::string language : {"English", "German"}) {
            std::vector<std::pair<std::string, std::string>> rows;
            for (int i = 0; i < TEXTS; ++i) rows.emplace_back(Key(i), language + " text no. " + std::to_string(i));
            write(language, rows);
        }
        // Closing writes out what is still buffered; the session that starts next would otherwise
        // find a shortened catalogue.
        catalogue.close();
        session.emplace(SessionOptions{.contentFolder = folder, .testClock = true});
    }
    ~Game() {
        // The session goes before the folder it reads from.
        session.reset();
        std::filesystem::remove_all(folder);
    }
    // The process number keeps two runs at the same time out of each other's folder.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("texts_bench" + std::to_string(getpid()));
    std::optional<Session> session;
};

}  // namespace

static void LookUpText(benchmark::State& state) {
    Game game;
    std::string key = Key(TEXTS / 2);
    for (auto _ : state) benchmark::DoNotOptimize(I18n::GetText(key));
}
BENCHMARK(LookUpText);

// With twenty panels of ten texts on the screen, until they can be drawn.
static void ChangeLanguage(benchmark::State& state) {
    Game game;
    std::vector<Text*> texts;
    for (int panel = 0; panel < 20; ++panel) {
        Node* node = Session::Get<Scene>().On(Layer::center).AddChild();
        for (int i = 0; i < 10; ++i) {
            Node* text = node->AddChild();
            texts.push_back(text->Add<Text>());
            // Gives each text a key of its own, from 0 up to 19 * 10 + 9 = 199.
            text->Add<Localization>()->key = Key(panel * 10 + i);
        }
    }
    // Lets the new components have their first frame before the timing starts.
    game.session->Step();
    bool german = false;
    for (auto _ : state) {
        // The flag flips before it is read, so the first pass goes to German, the second to
        // English, and no pass sets the language it already has.
        I18n::Instance().SetLocaleHolder(SystemLanguageExtend::CreateFrom((german = !german) ? "German" : "English"), true);
        for (Text* text : texts) text->CurrentMesh();
    }
}
BENCHMARK(ChangeLanguage)->Unit(benchmark::kMillisecond);
