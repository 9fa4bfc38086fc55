#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/base/Session.h"
#include "engine/store/Store.h"

// What a frame pays for saving the largest record, which changes every time.
static void SaveLargestRecord(benchmark::State& state) {
    auto file = std::filesystem::temp_directory_path() / "store_bench_save";
    {
        Session session({.saveFile = file, .testClock = true});
        Store& store = Session::Get<Store>();
        std::string record(500'000, 'x');
        int change = 0;
        for (auto _ : state) {
            record[0] = static_cast<char>('a' + ++change % 26);
            store.SetText("HotelPropertySaveData", record);
            Session::Current().Step();
        }
    }
    std::filesystem::remove(file);
}
BENCHMARK(SaveLargestRecord)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
