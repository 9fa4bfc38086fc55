/*
 * Checks a filtered view that passes changes both ways: what is added to or removed from the view
 * goes to its source, and what happens to the source reaches the view and its listeners. Diary
 * turns the events into short strings, so that a test can compare what was told and in which
 * order. A long random run compares the view, and a second view that hears only the first, with a
 * plain filtering of the source. The rest covers failing or meddling listeners, refusing sources,
 * null arguments, and items whose own properties decide whether they pass.
 */
#include <random>

#include "toolkit/Ints.h"
#include "toolkit/Raises.h"
#include "toolkit/collections/ObservableFilteredCollection.h"

namespace toolkit {
namespace {

constexpr auto EVEN = [](int number) { return number % 2 == 0; };

// Writes down what a collection tells, as "+6 @2" or "-2 @0"; "*" is a reset, "#" a changed count.
struct Diary : Object {
    std::string text;
    template <class View>
    explicit Diary(View& view) {
        // The larger of both indexes is written, so "@-1" means that neither was known.
        view.CollectionChanged.Add({this, [this](const CollectionChange<int>& change) {
            for (int item : change.newItems) text += "+" + std::to_string(item);
            for (int item : change.oldItems) text += "-" + std::to_string(item);
            if (change.action == CollectionAction::Reset) text += "*";
            else text += "@" + std::to_string(std::max(change.newIndex, change.oldIndex));
        }});
        // Any other property name is written out as it is and so spoils the expected text.
        view.PropertyChanged.Add({this, [this](const std::string& name) { text += name == "Count" ? "# " : name; }});
    }
    // Hands the text out and empties it, so each reading holds just what was told since the last
    // one.
    std::string Read() { return std::exchange(text, ""); }
};

TEST(ObservableFilteredCollection, PassesChangesOn) {
    ObservableList<int> source{1, 2, 3, 4};
    ObservableFilteredCollection<int> even(&source, EVEN);
    Diary diary(even);
    EXPECT_EQ(All(even), (Ints{2, 4}));
    // Both numbers go into the source, but 5 doesn't pass and so nothing is told of it.
    even.Add(6), even.Add(5);
    EXPECT_EQ(diary.Read(), "+6@-1# ");
    // The source does hold 3, but the view doesn't show it and so refuses to remove it.
    EXPECT_FALSE(even.Remove(3));
    EXPECT_TRUE(even.Remove(2));
    EXPECT_EQ(diary.Read(), "-2@0# ");
    EXPECT_EQ(All(source), (Ints{1, 3, 4, 6, 5}));
    source.InsertRange(0, {8, 7, 10});
    EXPECT_EQ(diary.Read(), "+8+10@0# ");
    // A move changes nothing about who passes, so it is not told. The source is then 7, 10, 1, 8,
    // 3, 4, 6, 5, and the next call puts 12 and 9 in place of 7 and 10.
    source.Move(0, 3);
    source.SetRange(0, {12, 9});
    EXPECT_EQ(diary.Read(), "-10@0# +12@0# ");
    // The view has an order of its own: 12 stands first in the source but came last to the view.
    EXPECT_EQ(All(even), (Ints{4, 6, 8, 12}));
    // Takes just the items that pass out of the source; the odd ones stay.
    even.Clear();
    EXPECT_EQ(diary.Read(), "*# ");
    EXPECT_EQ(All(source), (Ints{9, 1, 3, 5}));
}

// The view is what passes of the source, and who only listens to the view knows as much.
TEST(ObservableFilteredCollection, StaysInStep) {
    std::mt19937 random(29);
    ObservableList<int> source;
    ObservableFilteredCollection<int> even(&source, EVEN);
    // Lets everything pass, so it differs from even as soon as an event of even is missing or
    // wrong.
    ObservableFilteredCollection<int, ObservableFilteredCollection<int>> heard(&even, [](int) { return true; });
    auto sorted = [](Ints items) { return std::ranges::sort(items), items; };
    auto below = [&](int limit) { return static_cast<int>(random() % limit); };
    auto some = [&](int count) {
        Ints items(count);
        for (int& item : items) item = below(12);
        return items;
    };
    for (int round = 0; round < 10000; ++round) {
        // at may be the end of the list, and at + span never exceeds count.
        int count = source.Count(), at = below(count + 1), span = std::min(below(count - at + 1), 3);
        // One round in thirty clears, so that the lists have time to grow in between.
        switch (below(30) == 0 ? 6 + below(2) : below(6)) {
            case 0: source.InsertRange(at, some(below(4))); break;
            case 1: source.RemoveRange(at, span); break;
            case 2: source.Move(at, below(count - span + 1), span); break;
            case 3: source.SetRange(at, some(span)); break;
            case 4: even.Add(below(12)); break;
            case 5: even.Remove(below(12)); break;
            case 6: even.Clear(); break;
            default: source.Clear();
        }
        // Sorted on both sides, as the view needn't keep the order of the source.
        Ints expected = sorted(All(source));
        std::erase_if(expected, std::not_fn(EVEN));
        ASSERT_EQ(sorted(All(even)), expected) << round;
        ASSERT_EQ(sorted(All(heard)), expected) << round;
    }
}

TEST(ObservableFilteredCollection, ForgivesListenersThatFail) {
    ObservableList<int> source;
    ObservableFilteredCollection<int> even(&source, EVEN);
    // Throws on additions alone, so the reset that follows gets past it to the diary.
    even.CollectionChanged.Add({&even, [](const CollectionChange<int>& change) {
        if (change.action == CollectionAction::Add) throw InvalidOperationError("no");
    }});
    Diary diary(even);
    source.Add(2);
    // The failure doesn't reach the caller of Add. The diary, registered later, gets a reset
    // instead of "+2" and can read the view afresh.
    EXPECT_EQ(diary.Read(), "*# ");
}

// Each even number that leaves makes room for an odd one and for its double.
TEST(ObservableFilteredCollection, HearsWhatItsListenersDoToTheSource) {
    ObservableList<int> source{2};
    ObservableFilteredCollection<int> even(&source, EVEN);
    even.CollectionChanged.Add({&even, [&](const CollectionChange<int>& change) {
        // Changes the source while the removal of 2 is still being told. 1 and 4 come in, and the
        // view has to pick up the 4.
        for (int item : change.oldItems) source.InsertRange(0, {item - 1, item * 2});
    }});
    even.Remove(2);
    EXPECT_EQ(All(even), Ints{4});
    even.Add(source[1]);  // a reference into the list that grows
    EXPECT_EQ(All(even), (Ints{4, 4}));
}

// A source that refuses leaves the view as it was, and listening.
struct Picky : ObservableList<int> {
    // The view below is declared over Picky, so that its Add calls this one.
    void Add(int item) {
        if (item > 100) throw NotSupportedError("too large");
        ObservableList::Add(item);
    }
};
TEST(ObservableFilteredCollection, ListensOnAfterAFailure) {
    Picky source;
    ObservableFilteredCollection<int, Picky> even(&source, EVEN);
    // 102 is even, so the refusal comes from the source and passes through the view to the caller.
    EXPECT_THROW(even.Add(102), NotSupportedError);
    source.Add(4);
    EXPECT_EQ(All(even), Ints{4});
}

TEST(ObservableFilteredCollection, SaysWhatIsMissing) {
    using View = ObservableFilteredCollection<int>;
    std::function<bool(const int&)> none;
    ObservableList<int> source{2};
    // The missing function is reported before the missing source.
    ExpectRaises<NullArgumentError>([&] { View(nullptr, none); }, "function");
    ExpectRaises<NullArgumentError>([&] { View(nullptr, EVEN); }, "source");
    ExpectRaises<NullArgumentError>([&] { View(&source, std::shared_ptr<const IFilter<int>>()); }, "filter");
    Ints array(1);
    View view(&source, EVEN);
    EXPECT_THROW(view.CopyTo(nullptr, 0), NullArgumentError);
    EXPECT_THROW(view.CopyTo(&array, -1), OutOfRangeError);
    // One item is to be copied, but from index 1 an array of one has no room left.
    EXPECT_THROW(view.CopyTo(&array, 1), ArgumentError);
    List<int> silent{1, 2};
    ObservableFilteredCollection<int, List<int>> plain(&silent, EVEN);  // learns only of what happens through it
    plain.Add(4);
    silent.Add(6);
    // The source holds 6 as well, but a plain List tells nobody.
    EXPECT_EQ(All(plain), (Ints{2, 4}));
}

struct Lamp {
    Event<const std::string&> PropertyChanged;
    bool on = false;
    // Flips first and tells afterwards, so that a listener which asks the lamp sees the new state.
    void Switch(const char* property = "on") { on = !on, PropertyChanged(property); }
};
using Lamps = ObservableFilteredCollection<std::shared_ptr<Lamp>>;
constexpr auto IS_ON = [](const std::shared_ptr<Lamp>& lamp) { return lamp->on; };

TEST(ObservableFilteredCollection, FollowsTheItemsOfItsSourceOnly) {
    auto lamp = std::make_shared<Lamp>(), other = std::make_shared<Lamp>(), third = std::make_shared<Lamp>();
    ObservableList<std::shared_ptr<Lamp>> source{lamp, other};
    {
        // lit looks again at an item whichever property changes, byColour only when "colour" does.
        Lamps lit(&source, IS_ON), byColour(&source, IS_ON, {"colour"});
        lamp->Switch();
        EXPECT_TRUE(lit.Contains(lamp) && lit.Count() == 1);
        EXPECT_EQ(byColour.Count(), 0);
        // The lamp has been on since the switch; this is the first news that byColour heeds.
        lamp->PropertyChanged("colour");
        EXPECT_EQ(byColour.Count(), 1);
        lamp->Switch();
        EXPECT_EQ(lit.Count(), 0);
        // Dark, so it goes to the source without showing in the view, which follows it all the
        // same.
        lit.Add(third);
        third->Switch();
        EXPECT_TRUE(lit.Contains(third));
        EXPECT_TRUE(lit.Remove(third));
        // Off and on again: it ends lit, but has left the source and must not come back.
        third->Switch(), third->Switch();
        source.Remove(other);
        other->Switch();
        EXPECT_EQ(lit.Count(), 0);
        source.Clear();  // a reset: the dark lamp has left as well
        lamp->Switch();
        EXPECT_EQ(lit.Count(), 0);
        source.Add(lamp);
    }
    lamp->Switch();  // nobody looks any more
    source.Clear();
    // The variable is the last owner, so neither view has left a listener behind that holds the
    // lamp.
    EXPECT_EQ(lamp.use_count(), 1);
}

}  // namespace
}  // namespace toolkit
