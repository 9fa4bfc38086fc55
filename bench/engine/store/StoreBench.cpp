/*
 * Fills a house with rooms, then measures turning all of it into JSON, handing the text to the
 * store and stepping the session, after a change to just one room.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/base/Json.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"

struct Room {
    int id = 0, level = 3;
    float income = 12.5f;
    bool clean = true;
    std::string since = "01/01/2026 12:00:00";
    std::vector<int> furniture = std::vector<int>(12, 4711);
    FIELDS(Room, id, level, income, clean, since, furniture)
};
struct House {
    OrderedMap<int, Room> rooms;
    FIELDS(House, rooms)
};

// What a frame pays for saving the largest record: 300 rooms, one of which changes every time. Budget: 1 ms.
static void SaveLargestRecord(benchmark::State& state) {
    auto file = std::filesystem::temp_directory_path() / "store_bench_save";
    {
        // The inner block ends the session before its save file is removed.
        Session session({.saveFile = file, .testClock = true});
        Store& store = Session::Get<Store>();
        House house;
        for (int i = 0; i < 300; ++i) house.rooms[i].id = i;
        for (auto _ : state) {
            // The level rises every time, so no two saves in a row carry the same text.
            ++house.rooms[150].level;
            store.SetText("HotelSaveData", JsonUtils::ToJson(house));
            Session::Current().Step();
        }
        // Size of the last saved text, in units of 1,000 bytes.
        state.counters["KB"] = static_cast<double>(store.GetText("HotelSaveData")->size()) / 1000;
    }
    std::filesystem::remove(file);
}
BENCHMARK(SaveLargestRecord)->Unit(benchmark::kMicrosecond);
