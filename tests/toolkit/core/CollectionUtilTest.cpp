/*
 * Checks the list, the helpers for ranges and lists, the two pools and the keyed record, mostly by
 * small examples with known results. The recurring theme is the edges: empty input, an index just
 * past the end, null arguments, and sizes below the minimum. The binary search is also compared
 * with the standard library on random input. The tests don't depend on each other, but within one
 * the steps often build on what the earlier ones left behind.
 */
#include "toolkit/core/CollectionUtil.h"

#include <iterator>
#include <random>
#include <sstream>

#include "engine/base/Session.h"
#include "toolkit/Ints.h"
#include "toolkit/Raises.h"
#include "toolkit/core/KeyedRecord.h"

namespace toolkit {
namespace {

TEST(List, NoticesChangesDuringItsWalk) {
    List<int> list{1, 2, 3};
    // The 4 is added during the last pass and still noticed when the walk tries to go on. It stays
    // in the list, which is why index 4 is the first invalid one below.
    EXPECT_THROW(for (int item : list) if (item == 3) list.Add(4), InvalidOperationError);
    EXPECT_THROW(list[4], OutOfRangeError);
    EXPECT_THROW(list[-1], OutOfRangeError);
    EXPECT_THROW(list.Insert(5, 0), OutOfRangeError);
    // Inserting at Count appends; one further, as above, is out of range.
    list.Insert(4, 5);
    EXPECT_EQ(list, (List<int>{1, 2, 3, 4, 5}));
    list.SetCapacity(100);
    EXPECT_EQ(list.Capacity(), 100);
    EXPECT_THROW(list.SetCapacity(4), OutOfRangeError);
    // Adding a list to itself would change it during its own walk.
    EXPECT_THROW(list.AddRange(list), InvalidOperationError);
}

TEST(CollectionUtil, TakesWhatARangeHasLeft) {
    std::istringstream text("1 2 3");
    std::istream_iterator<int> at(text), end;
    // The iterator read the 1 when it was made and can't go back, so only 2 and 3 are left to
    // copy. They go behind the 7 that is already there.
    ++at;
    List<int> items{7};
    CollectionUtil::CopyTo(std::ranges::subrange(at, end), items);
    EXPECT_EQ(items, (List<int>{7, 2, 3}));
    EXPECT_EQ(CollectionUtil::ToArray(items), (Ints{7, 2, 3}));
    int sum = 0;
    CollectionUtil::ForAll(items, [&](int item) { sum += item; });
    EXPECT_EQ(sum, 12);
}

TEST(CollectionUtil, FindsTheLastThatIsNotGreater) {
    List<int> items{1, 3, 5, 5, 7};
    struct Case {
        int value, index;
    };
    // Among equal items the last one counts, so 5 gives 3 and not 2. A value below all items gives
    // -1.
    for (auto [value, index] : {Case{5, 3}, {0, -1}, {9, 4}, {4, 1}}) EXPECT_EQ(CollectionUtil::BinarySearchLocation(items, value), index);
    // The items must not be converted to the type of the value: as ints, 3.2 and 3.8 would both be
    // 3, and the answer would be 2.
    EXPECT_EQ(CollectionUtil::BinarySearchLocation(List<double>{0.5, 3.2, 3.8}, 3), 0);
    // The fixed seed makes a failure repeatable. Items range from 0 to 9 and values from -1 to 10,
    // so values outside both ends occur, as do duplicates and empty lists.
    std::mt19937 random(3);
    for (int round = 0; round < 10000; ++round) {
        Ints sorted(random() % 12);
        for (int& item : sorted) item = static_cast<int>(random() % 10);
        std::sort(sorted.begin(), sorted.end());
        int value = static_cast<int>(random() % 12) - 1;
        // upper_bound gives the first greater item, so the one before it is the last that isn't
        // greater, or -1 if there is none.
        auto expected = std::upper_bound(sorted.begin(), sorted.end(), value) - sorted.begin() - 1;
        ASSERT_EQ(CollectionUtil::BinarySearchLocation(sorted, value), expected);
    }
}

TEST(CollectionUtil, BuildsFromTheFirstElement) {
    int calls = 0;
    auto twice = [&](int value) { return ++calls, value * 2; };
    EXPECT_EQ(CollectionUtil::CreateArray(4, 1, twice), (Ints{1, 2, 4, 8}));
    // The first element is taken as it is, so four elements need three calls.
    EXPECT_EQ(calls, 3);
    // With length 0 even the given first element is left out.
    EXPECT_EQ(CollectionUtil::CreateArray(0, 1, twice), Ints{});
    EXPECT_EQ(*CollectionUtil::CreateList(3, 5, twice), (List<int>{5, 10, 20}));
    ExpectRaises<OutOfRangeError>([&] { CollectionUtil::CreateArray(-1, 1, twice); }, "length", "Length must be non-negative.");
}

TEST(CollectionUtil, TakesFromTheEnds) {
    List<int> items{1, 2, 3};
    EXPECT_EQ(CollectionUtil::ExtractFirst(items), 1);
    EXPECT_EQ(CollectionUtil::ExtractLast(items), 3);
    int item = 0;
    EXPECT_TRUE(CollectionUtil::TryExtractLast(items, item) && item == 2);
    EXPECT_FALSE(CollectionUtil::TryExtractFirst(items, item));
    // The failed attempt has reset `item`, which held 2 before.
    EXPECT_EQ(item, 0);
    ExpectRaises<InvalidOperationError>([&] { CollectionUtil::ExtractFirst(items); }, "",
                                        "Can't extract the last element of an empty list.");
}

TEST(CollectionUtil, FiltersMapsAndRewrites) {
    List<int> items{1, 2, 3, 4};
    EXPECT_EQ(CollectionUtil::Filter(items, [](int item) { return item % 2 == 0; }), (Ints{2, 4}));
    EXPECT_EQ(CollectionUtil::Map(items, [](int item) { return item + 0.5; }), (std::vector<double>{1.5, 2.5, 3.5, 4.5}));
    // A function that returns a value rewrites the list in place: 1*0, 2*1, 3*2, 4*3. The one
    // without a result, further up, only visits.
    CollectionUtil::ForAll(items, [](int item, int index) { return item * index; });
    EXPECT_EQ(items, (List<int>{0, 2, 6, 12}));
    std::function<int(int)> none;
    // Both arguments are null here, which shows that the items are checked first.
    ExpectRaises<NullArgumentError>([&] { CollectionUtil::Map(Items<int>(nullptr), none); }, "items");
    ExpectRaises<NullArgumentError>([&] { CollectionUtil::Map(items, none); }, "mapper");
}

TEST(CollectionUtil, ShufflesEveryElementOnce) {
    Session session{{.testClock = true}};
    List<int> items = *CollectionUtil::CreateList(50, 0, [](int last) { return last + 1; }), before = items;
    CollectionUtil::Shuffle(&items);
    EXPECT_FALSE(items == before);
    // Sorting brings back the original only if the shuffle has neither lost nor doubled an
    // element.
    items.Sort(std::less<>());
    EXPECT_EQ(items, before);
    ExpectRaises<NullArgumentError>([] { CollectionUtil::Shuffle<int>(nullptr); }, "items");
}

TEST(Pool, HandsOutWhatCameBackLast) {
    struct Thing : IReusable {
        int* resets = nullptr;
        int* disposals = nullptr;
        void Reuse() override { ++*resets; }
        void Dispose() { ++*disposals; }
    };
    int resets = 0, disposals = 0;
    auto make = [&] {
        auto thing = std::make_unique<Thing>();
        thing->resets = &resets, thing->disposals = &disposals;
        return thing;
    };
    SpecializedPool<Thing> pool(make);
    EXPECT_EQ(pool.MaxSize(), 128);
    Thing* things[3];
    for (auto& thing : things) {
        auto made = make();
        thing = made.get();
        pool.Put(std::move(made));
    }
    // Reuse is called when a thing comes back, not when it is handed out.
    EXPECT_EQ(resets, 3);
    EXPECT_EQ(pool.Get().get(), things[2]);
    // Raised to the minimum of 1. Two things are left in the pool, so the later of them,
    // things[1], is disposed of at once.
    pool.SetMaxSize(-5);
    EXPECT_EQ(pool.MaxSize(), 1);
    EXPECT_EQ(disposals, 1);
    pool.Put(make());
    // The pool is full, so the new thing is disposed of without a Reuse: 2 disposals, still 3
    // resets.
    EXPECT_EQ(disposals * 10 + resets, 23);
    EXPECT_EQ(pool.Get().get(), things[0]);
    ExpectRaises<NullArgumentError>([&] { pool.Put(nullptr); }, "item");
    ExpectRaises<NullArgumentError>([] { SpecializedPool<Thing>(nullptr); }, "constructor");
}

TEST(ListPool, HandsOutTheSmallestThatIsLargeEnough) {
    ListPool<int> pool;
    auto put = [&](int capacity) {
        auto list = std::make_unique<List<int>>();
        list->SetCapacity(capacity);
        list->Add(1);
        pool.Put(std::move(list));
    };
    for (int capacity : {16, 256, 128, 10000}) put(capacity);
    // Of the lists with room for 100, the smallest comes first. The one of 10000 has been cut to
    // 4096. After that only 16 is left, which is too small, so a new list without any capacity is
    // made.
    for (int capacity : {128, 256, 4096, 0}) {
        auto list = pool.Get(100);
        EXPECT_EQ(list->Capacity(), capacity);
        EXPECT_EQ(list->Count(), 0);
    }
    for (int capacity : {8, 64, 32}) put(capacity);
    pool.SetMaxListCapacity(50);
    pool.SetMaxSize(0);
    EXPECT_EQ(pool.MaxSize(), 1);
    // Of 8, 16, 32 and 64, the shrunken pool keeps the largest, cut to the new limit of 50. Then
    // it is empty and makes a new one.
    EXPECT_EQ(pool.Get()->Capacity(), 50);
    EXPECT_EQ(pool.Get()->Capacity(), 0);
    ExpectRaises<NullArgumentError>([&] { pool.Put(nullptr); }, "item");
}

TEST(KeyedRecord, TellsWhatIsMissing) {
    KeyedRecord record;
    record.Add("rows", 3);
    record.Add("data", std::monostate());
    EXPECT_EQ(record.Get<int32_t>("rows"), 3);
    EXPECT_EQ(record.Get<double>("rows"), 3);
    EXPECT_FALSE(record.GetOptional<std::string>("data"));
    // A stored null and a missing key both fail with Get, whereas GetOptional above takes the null
    // as no value.
    for (auto* wrong : {"data", "columns"}) EXPECT_THROW(record.Get<double>(wrong), SerializationError);
    EXPECT_THROW(record.Add("rows", 4), SerializationError);
}

}  // namespace
}  // namespace toolkit
