/*
 * Runs AvlTree beside a std::map through the same random steps and takes the map's answers as the
 * expected ones. Its height is bounded from outside, by keys that count how often they are
 * compared. The last test covers the error for a missing key and the release of removed values.
 * The seeds are fixed, so a failure comes back on the next run.
 */
#include "toolkit/collections/AvlTree.h"

#include <map>
#include <memory>
#include <random>

#include "toolkit/Raises.h"

namespace toolkit {
namespace {

TEST(AvlTree, AgreesWithAPlainMap) {
    std::mt19937 random(11);
    // Five keys make hits and repeats common, 3000 give the tree some height.
    for (int range : {5, 60, 3000}) {
        AvlTree<int, int> tree;
        std::map<int, int> map;
        for (int round = 0; round < 10000; ++round) {
            int key = static_cast<int>(random() % range), value = round;
            // Half of the steps remove, so about half of the keys tend to be present.
            switch (random() % 4) {
                case 0: ASSERT_EQ(tree.Add(key, value), map.emplace(key, value).second); break;
                case 1: tree.SetValue(key, value), map[key] = value; break;
                default: ASSERT_EQ(tree.Remove(key), map.erase(key) == 1);
            }
            ASSERT_EQ(tree.Count(), static_cast<int>(map.size()));
            // Starts at -1 to show that TryGet writes 0 on a miss.
            int asked = static_cast<int>(random() % range), found = -1;
            ASSERT_EQ(tree.ContainsKey(asked), map.contains(asked));
            ASSERT_EQ(tree.TryGet(asked, found), map.contains(asked));
            // map[asked] would insert a missing key, hence the question before it.
            ASSERT_EQ(found, map.contains(asked) ? map[asked] : 0);
        }
        for (auto [key, value] : map) ASSERT_EQ(tree[key], value);
    }
}

struct CountingKey {
    int key = 0;
    static inline int comparisons = 0;
    bool operator<(const CountingKey& other) const { return ++comparisons, key < other.key; }
};

// The highest tree of this kind with n keys has fewer than 1.44 log2(n + 2) levels. Each is passed in one or two comparisons.
TEST(AvlTree, StaysLow) {
    AvlTree<CountingKey, int> tree;
    auto levels = [&] {
        int most = 0;
        // From -1 to 10000, so that misses beyond both ends are measured too.
        for (int key = -1; key <= 10000; ++key) {
            CountingKey::comparisons = 0;
            tree.ContainsKey({key});
            most = std::max(most, CountingKey::comparisons);
        }
        return most / 2;
    };
    for (int key = 0; key < 10000; ++key) tree.Add({key}, key);
    // 13 levels hold at most 8191 keys and 14 hold 16383, so 10000 keys need 14.
    EXPECT_LE(levels(), 14);  // in order it becomes as low as can be
    std::mt19937 random(3);
    // Some 1350 keys survive these draws, which puts the bound below at 14 or 15.
    for (int i = 0; i < 20000; ++i) tree.Remove({static_cast<int>(random() % 10000)});
    EXPECT_LE(levels(), static_cast<int>(1.44 * std::log2(tree.Count() + 2)));
}

TEST(AvlTree, SaysWhatIsMissingAndLetsGo) {
    AvlTree<std::string, std::shared_ptr<int>> tree;
    ExpectRaises<ArgumentError>([&] { tree["no"]; }, "key", "The key isn't part of this collection.");
    auto value = std::make_shared<int>(1);
    // The refused second Add must leave the first value in place.
    EXPECT_TRUE(tree.Add("a", value) && !tree.Add("a", nullptr));
    EXPECT_EQ(tree["a"], value);
    EXPECT_TRUE(tree.Remove("a") && !tree.Remove("a"));
    EXPECT_EQ(value.use_count(), 1);
    ExpectRaises<ArgumentError>([&] { tree["a"]; }, "key");
}

}  // namespace
}  // namespace toolkit
