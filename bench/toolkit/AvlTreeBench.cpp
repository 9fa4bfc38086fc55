/*
 * Compares AvlTree with std::map at finding, copying, adding and removing 10,000 keys. Map gives
 * std::map the method names of the tree, so that one template body measures both. Keys() shuffles
 * by a fixed seed, so both collections get the same keys in the same order.
 */
#include "toolkit/collections/AvlTree.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <map>
#include <random>

using namespace toolkit;

namespace {

// Fixes the value type, because FindKey takes collections that are templates of the key alone.
template <class Key>
struct Avl : AvlTree<Key, int> {};
template <class Key>
struct Map : std::map<Key, int> {
    // emplace keeps the old value if the key is there already; the benchmarks add each key just
    // once, so this does not show.
    void Add(const Key& key, int value) { this->emplace(key, value); }
    void Remove(const Key& key) { this->erase(key); }
    bool ContainsKey(const Key& key) const { return this->contains(key); }
};

// 10,000 numbers or addresses, in an order that the seed decides.
template <class Key>
std::vector<Key> Keys(int seed) {
    std::vector<Key> keys;
    // The strings share their first 22 characters, so that comparing two of them has to get past
    // these first.
    for (int i = 0; i < 10000; ++i)
        if constexpr (std::is_same_v<Key, int>) keys.push_back(i);
        else keys.push_back("hotel/rooms/furniture/" + std::to_string(i));
    std::shuffle(keys.begin(), keys.end(), std::mt19937(seed));
    return keys;
}

}  // namespace

// One of 10,000 keys.
template <template <class> class Collection, class Key>
static void FindKey(benchmark::State& state) {
    Collection<Key> items;
    for (const Key& key : Keys<Key>(1)) items.Add(key, 0);
    // Another seed than for adding, so that the lookups do not follow the order in which the items
    // were made.
    std::vector<Key> asked = Keys<Key>(2);
    size_t at = 0;
    for (auto _ : state) benchmark::DoNotOptimize(items.ContainsKey(asked[at++ % asked.size()]));
}
BENCHMARK(FindKey<Avl, int>);
BENCHMARK(FindKey<Map, int>);
BENCHMARK(FindKey<Avl, std::string>);
BENCHMARK(FindKey<Map, std::string>);

// A copy of all 10,000, made and dropped.
template <class Collection>
static void CopyKeys(benchmark::State& state) {
    Collection items;
    for (int key : Keys<int>(1)) items.Add(key, key);
    for (auto _ : state) benchmark::DoNotOptimize(Collection(items));
}
BENCHMARK(CopyKeys<Avl<int>>)->Unit(benchmark::kMicrosecond);
BENCHMARK(CopyKeys<Map<int>>)->Unit(benchmark::kMicrosecond);

// All 10,000 come, then go.
template <class Collection>
static void AddAndRemoveKeys(benchmark::State& state) {
    // Both hold the same numbers, so every removal finds its key and the collection is empty when
    // it is destroyed.
    std::vector<int> coming = Keys<int>(1), going = Keys<int>(2);
    for (auto _ : state) {
        Collection items;
        for (int key : coming) items.Add(key, key);
        for (int key : going) items.Remove(key);
        benchmark::DoNotOptimize(items);
    }
}
BENCHMARK(AddAndRemoveKeys<Avl<int>>)->Unit(benchmark::kMicrosecond);
BENCHMARK(AddAndRemoveKeys<Map<int>>)->Unit(benchmark::kMicrosecond);
