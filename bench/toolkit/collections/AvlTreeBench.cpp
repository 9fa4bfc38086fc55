/*
 * Compares AvlTree with std::map at finding, and at adding and removing, 10,000 whole numbers. The
 * two wrappers share the names Add, Remove and Has, so that one template body serves both.
 */
#include "toolkit/collections/AvlTree.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <map>
#include <random>

using namespace toolkit;

namespace {

struct Avl : AvlTree<int, int> {
    bool Has(int key) const { return ContainsKey(key); }
};
struct Map : std::map<int, int> {
    void Add(int key, int value) { emplace(key, value); }
    void Remove(int key) { erase(key); }
    bool Has(int key) const { return contains(key); }
};

// The fixed seed gives each collection the same order.
std::vector<int> Keys() {
    std::vector<int> keys(10000);
    for (int i = 0; i < 10000; ++i) keys[i] = i;
    std::shuffle(keys.begin(), keys.end(), std::mt19937(1));
    return keys;
}

}  // namespace

// One of 10,000 keys.
template <class Collection>
static void FindKey(benchmark::State& state) {
    Collection items;
    std::vector<int> keys = Keys(), asked = keys;
    for (int key : keys) items.Add(key, key);
    // Shuffled again, so that the keys are not asked for in the order in which they were added.
    std::shuffle(asked.begin(), asked.end(), std::mt19937(2));
    size_t at = 0;
    for (auto _ : state) benchmark::DoNotOptimize(items.Has(asked[at++ % asked.size()]));
}
BENCHMARK(FindKey<Avl>);
BENCHMARK(FindKey<Map>);

// All 10,000 come, then go.
template <class Collection>
static void AddAndRemoveKeys(benchmark::State& state) {
    std::vector<int> keys = Keys();
    for (auto _ : state) {
        Collection items;
        for (int key : keys) items.Add(key, key);
        // Takes out every key that was added, so the collection is empty when it is destroyed
        // within the timing.
        for (int key : keys) items.Remove(key);
    }
}
BENCHMARK(AddAndRemoveKeys<Avl>)->Unit(benchmark::kMicrosecond);
BENCHMARK(AddAndRemoveKeys<Map>)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
