/*
 * Checks views that show a source through a function. CollectionMapper, ListMapper and
 * EnumerableMapper call the function as they are read, and the first two can also write through it
 * once a reverse function is given. ObservableCollectionMapper instead makes each item once, keeps
 * it and follows the source through its events. The tests use numbers times ten, so it is easy to
 * see on which side a value belongs.
 */
#include <random>

#include "toolkit/Ints.h"
#include "toolkit/Raises.h"
#include "toolkit/collections/ListMapper.h"
#include "toolkit/collections/ObservableCollectionMapper.h"

namespace toolkit {
namespace {

constexpr auto TIMES_TEN = [](int number) { return number * 10; };
// Undoes TIMES_TEN exactly; otherwise the division drops the rest, so 2 becomes 0.
constexpr auto A_TENTH = [](int number) { return number / 10; };

// Both kinds of view answer these alike.
template <class Mapper>
struct WritableMapper : testing::Test {};
using Mappers = testing::Types<CollectionMapper<int, int>, ListMapper<int, int>>;
// Runs each TYPED_TEST below once for either view, with TypeParam as its type.
TYPED_TEST_SUITE(WritableMapper, Mappers);

TYPED_TEST(WritableMapper, ShowsAndChangesItsSource) {
    List<int> source{1, 2, 3};
    TypeParam view(&source, TIMES_TEN);
    EXPECT_EQ(All(view), (Ints{10, 20, 30}));
    EXPECT_TRUE(view.Count() == 3 && view.IsReadOnly() && view.Contains(20) && !view.Contains(25));
    // Without a reverse function the view cannot tell which source item 40 would be.
    ExpectRaises<NotSupportedError>([&] {
        view.Add(40);
    }, "", "Adding or replacing items in the mapped collection is not supported unless a reverse mapping is provided.");
    // Removing needs no reverse function: 20 is found as the mapped value of 2, and 2 leaves the
    // source.
    EXPECT_TRUE(view.Remove(20) && !view.Remove(25));
    EXPECT_EQ(source, (List<int>{1, 3}));

    view.SetReverseMapping(A_TENTH);
    view.Add(40);
    EXPECT_TRUE(!view.IsReadOnly() && view.Remove(10) && !view.Remove(70));
    EXPECT_EQ(source, (List<int>{3, 4}));
    // Applies at once to the items already there, as the view keeps no mapped values.
    view.SetMapping([](int number) { return -number; });
    EXPECT_EQ(All(view), (Ints{-3, -4}));
    view.Clear();
    EXPECT_EQ(source.Count(), 0);
}

TYPED_TEST(WritableMapper, SaysWhatIsWrong) {
    List<int> source{1, 2, 3};
    TypeParam view(&source, TIMES_TEN);
    Ints array(4);
    // Array and index are both wrong; the array is reported first.
    ExpectRaises<NullArgumentError>([&] { view.CopyTo(nullptr, -1); }, "array", "Array is null.");
    ExpectRaises<OutOfRangeError>([&] { view.CopyTo(&array, -1); }, "arrayIndex", "ArrayIndex is less than 0.");
    ExpectRaises<ArgumentError>(
        [&] { view.CopyTo(&array, 2); }, "",
        "The number of elements in the source ICollection<T> is greater than the available space from arrayIndex to the end of the destination array.");
    // From index 1 on the three items just fit, and the first place stays untouched.
    view.CopyTo(&array, 1);
    EXPECT_EQ(array, (Ints{0, 10, 20, 30}));
    ExpectRaises<NullArgumentError>([] { TypeParam(nullptr, nullptr); }, "source");
    ExpectRaises<NullArgumentError>([&] { TypeParam(&source, nullptr); }, "mapping");
    ExpectRaises<NullArgumentError>([&] { view.SetMapping(nullptr); }, "");
    ExpectRaises<NullArgumentError>([&] { view.SetReverseMapping(nullptr); }, "");
}

TEST(ListMapper, KeepsPlaces) {
    List<int> source{1, 2, 3};
    ListMapper<int, int> view(&source, TIMES_TEN);
    // Both answers in one number: 30 stands at index 2, and index 1 shows 20.
    EXPECT_EQ(view.IndexOf(30) * 100 + view[1], 220);
    EXPECT_EQ(view.IndexOf(31), -1);
    EXPECT_THROW(view[3], OutOfRangeError);
    EXPECT_THROW(view.Set(0, 1), NotSupportedError);
    view.SetReverseMapping(A_TENTH);
    // The source becomes 9, 2, 3, then 9, 8, 2, 3, and at last loses the 3 again.
    view.Set(0, 90);
    view.Insert(1, 80);
    view.RemoveAt(3);
    EXPECT_EQ(source, (List<int>{9, 8, 2}));

    ListMapper<int, std::string, ListMapper<int, int>> texts(&view, [](int number) { return std::to_string(number); });
    EXPECT_EQ(texts.IndexOf("80"), 1);  // a view of a view
    ObservableList<int> observable{1};
    // A view that lives for this one call; what it sets stays in the source as 5.
    ListMapper<int, int, ObservableList<int>>(&observable, TIMES_TEN, A_TENTH).Set(0, 50);
    EXPECT_EQ(observable[0], 5);
}

TEST(EnumerableMapper, TakesAnyRange) {
    std::vector<int> source{1, 2};
    EnumerableMapper<int, int, std::vector<int>> view(&source, TIMES_TEN);
    Ints seen;
    for (int item : view) {
        seen.push_back(item);
        // Takes effect within the running loop: 1 has been shown as 10, and 2 now becomes 2 / 10 =
        // 0.
        view.SetMapping(A_TENTH);
    }
    EXPECT_EQ(seen, (Ints{10, 0}));
}

TEST(ObservableCollectionMapper, MakesEachItemOnceAndTellsWhatLeaves) {
    ObservableList<int> source{1, 2, 3, 4};
    Ints made, left;
    // Notes each call, so that an item made twice would show.
    auto make = [&](int number) { return made.push_back(number), number * 10; };
    ObservableCollectionMapper<int, int> mapper(&source, make, [&](int item) { left.push_back(item); });
    source.RemoveRange(1, 2);
    // Items that leave as a range are told from the last to the first.
    EXPECT_EQ(left, (Ints{30, 20}));
    // Moving neither makes nor drops an item; the next line drops 10 and makes 50.
    source.Move(1, 0);
    source.Set(1, 5);
    EXPECT_EQ(All(mapper), (Ints{40, 50}));
    EXPECT_EQ(made, (Ints{1, 2, 3, 4, 5}));
    source.Clear();
    // A clear tells what leaves from front to back, unlike the range above.
    EXPECT_EQ(left, (Ints{30, 20, 10, 40, 50}));

    using Mapper = ObservableCollectionMapper<int, int>;
    ExpectRaises<NullArgumentError>([] { Mapper(nullptr, nullptr); }, "source");
    ExpectRaises<NullArgumentError>([&] { Mapper(&source, nullptr); }, "newItemFactory");
    ExpectRaises<NullArgumentError>([&] { Mapper(&source, make, nullptr); }, "removeAction");
    source.Add(6);
    EXPECT_EQ(made.back(), 6);
    EXPECT_EQ(made.size(), 6u);  // the one that failed to be made doesn't listen
}

// A view of a view stays in step, whatever happens to the list.
TEST(ObservableCollectionMapper, StaysInStep) {
    std::mt19937 random(23);
    ObservableList<int> source;
    ObservableCollectionMapper<int, int> tens(&source, TIMES_TEN);
    // Hears only the events of tens and undoes its mapping, so it should equal the source, order
    // included.
    ObservableCollectionMapper<int, int, ObservableCollectionMapper<int, int>> back(&tens, A_TENTH);
    for (int round = 0; round < 10000; ++round) {
        // at + some never exceeds count, and at may be the end of the list.
        int count = source.Count(), at = static_cast<int>(random() % (count + 1)), some = static_cast<int>(random() % (count - at + 1));
        Ints fresh(random() % 4);
        for (int& item : fresh) item = static_cast<int>(random() % 1000);
        switch (random() % 40 == 0 ? 4 : random() % 4) {
            case 0: source.InsertRange(at, fresh); break;
            // At most three at a time, or the list would hardly grow.
            case 1: source.RemoveRange(at, std::min(some, 3)); break;
            case 2: source.Move(at, static_cast<int>(random() % (count - some + 1)), some); break;
            // Puts as many copies of the round's number in place of the items as there were, so
            // the length stays.
            case 3: source.SetRange(at, Ints(some, round)); break;
            default: source.Clear();
        }
        ASSERT_EQ(All(back), All(source));
    }
}

}  // namespace
}  // namespace toolkit
