#include <benchmark/benchmark.h>

#include "engine/assets/AssetKind.h"
#include "platform/language/I18n.h"

// A text among as many as the game has.
static void LookUpText(benchmark::State& state) {
    std::string table("QLTA\1\0\0\0", 8), key;
    for (int i = 0; i < 1400; ++i) {
        key = "Hotel_text_of_some_kind_" + std::to_string(i);
        table += '\0' + std::string(1, char(key.size())) + std::string("\x15\0", 2) + key + "a text for a button.";
    }
    std::string index("QLTA\1\0\0\0\0\7\1\0English", 19), files;
    for (auto& [name, bytes] : {std::pair<std::string, std::string&>{"i18n", index}, {"English", table}}) {
        auto size = uint32_t(bytes.size());
        files.append(reinterpret_cast<char*>(&size), 4).append(1, char(name.size())).append(name);
    }
    std::string package("CSFP\1\0\0\0", 8);
    auto size = uint32_t(files.size());
    package.append(reinterpret_cast<char*>(&size), 4).append(files + index + table);

    Session session;
    I18n::Instance().AddExt("Texts", std::make_shared<TextPackage>(TextPackage{"Texts", package}));
    if (I18n::GetText(key, "Texts").size() != 20) state.SkipWithError("no texts");
    for (auto _ : state) benchmark::DoNotOptimize(I18n::GetText(key, "Texts"));
}
BENCHMARK(LookUpText);
BENCHMARK_MAIN();
