/*
 * Covers the JSON reader and writer on records that list their members with FIELDS, and the text
 * forms of DateTime and TimeSpan. Suite builds on Room, so one object takes the tests through
 * nested records, maps, enums, optional values and inheritance. Most checks compare written text,
 * which also fixes the order of members. The later ones feed in broken or randomly damaged text,
 * where a JsonError is the one accepted failure.
 */
#include <gtest/gtest.h>

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "helpers/Damaged.h"

namespace {

enum class Fruit { apple = 1, pear = 5 };
ENUM_NAMES(Fruit, apple, pear)

struct Seat {
    int id = 0;
    float x = 0;
    FIELDS(Seat, id, x)
};

struct Room {
    std::string name = "lobby";
    std::vector<Seat> seats;
    // Holds an entry from the start, so that a read shows whether it merges or replaces.
    OrderedMap<Fruit, int> basket{{Fruit::pear, 3}};
    OrderedMap<int, std::string> marks;
    std::array<int, 3> fixed{1, 2, 3};
    std::shared_ptr<Seat> best;
    std::optional<std::string> note;
    Fruit fruit = Fruit::apple;
    DateTime since = DateTime::Of(2026, 3, 1, 10);
    uint64_t big = 0;

private:
    bool open = true;
    FIELDS(Room, name, seats, basket, marks, fixed, best, note, fruit, since, big, open)
};

struct Suite : Room {
    double area = 2;
    FIELDS(Suite, area)
};

TEST(Json, WritesMembersInDeclaredOrderTheBaseFirst) {
    Suite suite;
    suite.seats = {{1, 0.5f}, {2, 3}};
    // 10 goes in before 2 and is written first: the map keeps the order of insertion, not that of
    // its keys.
    suite.marks[10] = "a\"b";
    suite.marks[2] = "é";
    // The largest 64-bit value, 18446744073709551615, would lose digits on a way through double.
    suite.big = ~uint64_t(0);
    EXPECT_EQ(JsonUtils::ToJson(suite),
              R"({"name":"lobby","seats":[{"id":1,"x":0.5},{"id":2,"x":3.0}],"basket":{"pear":3},"marks":{"10":"a\"b","2":"é"},)"
              R"("fixed":[1,2,3],"best":null,"note":null,"fruit":1,"since":"2026-03-01T10:00:00","big":18446744073709551615,)"
              R"("open":true,"area":2.0})");
}

TEST(Json, ReadingAppendsListsMergesMapsReplacesArraysAndKeepsWhatIsMissing) {
    Suite suite;
    suite.seats = {{7, 0}};
    // Seat 8 joins seat 7, apple joins pear, and [9] overwrites just the first of {1, 2, 3}. The
    // unknown member is skipped with all that is nested in it, and single quotes are accepted.
    JsonUtils::ToObject(R"({"seats":[{"id":8,"unknown":[{"a":null}]}],'basket':{'apple':4},"fixed":[9],"best":{"id":3},"note":"hi",)"
                        R"("fruit":5,"marks":{"3":"x","1":"y"},"area":4})",
                        suite);
    EXPECT_EQ(suite.name, "lobby");
    ASSERT_EQ(suite.seats.size(), 2u);
    EXPECT_EQ(suite.seats[1].id, 8);
    EXPECT_EQ(suite.basket.size(), 2u);
    EXPECT_EQ(suite.basket[Fruit::pear], 3);
    EXPECT_EQ(suite.fixed, (std::array{9, 2, 3}));
    EXPECT_EQ(suite.best->id, 3);
    EXPECT_EQ(suite.note, "hi");
    EXPECT_EQ(suite.fruit, Fruit::pear);
    EXPECT_EQ(suite.marks.begin()->first, 3);
    EXPECT_EQ(suite.area, 4);
}

TEST(Json, AnythingWrittenReadsBackTheSame) {
    Suite suite;
    // Values that need care on the way to text and back: the largest int, floats without an exact
    // decimal form, a very small one, and below a control character that has to be escaped.
    suite.seats = {{-5, 0.1f}, {2147483647, 1e-30f}};
    suite.best = std::make_shared<Seat>(Seat{4, 1.0f / 3});
    suite.note = "line\nbreak \x01";
    std::string text = JsonUtils::ToJson(suite);
    Suite again;
    again.marks.clear();
    JsonUtils::ToObject(text, again);
    EXPECT_EQ(JsonUtils::ToJson(again), text);
}

TEST(Json, BadTextRaisesAndNeverCrashes) {
    for (const char* text : {"", "{", "[", "{\"name\":}", "{\"seats\":{}}", "{\"fruit\":\"plum\"}", "{\"big\":1e400}", "{} x",
                             "{\"fixed\":[99999999999]}", "{\"since\":\"soon\"}", "{\"marks\":{\"x\":\"\"}}", "{\"name\":\"\\u12"}) {
        Room room;
        EXPECT_THROW(JsonUtils::ToObject(text, room), JsonError) << text;
    }
    Room room;
    // Nesting this deep has to end in a JsonError too, even below an unknown member, rather than
    // use up the stack.
    EXPECT_THROW(JsonUtils::ToObject("{\"q\":" + std::string(100000, '['), room), JsonError);
    try {
        // Characters count from 1 in their own line: two spaces, six for the quoted name and one
        // more space put the 3 at character 10.
        JsonUtils::ToObject("{\n  \"name\" 3}", room);
        ADD_FAILURE();
    } catch (const JsonError& error) {
        EXPECT_STREQ(error.what(), "JSON, line 2, character 10: ':' expected");
    }
}

TEST(Json, DamagedTablesRaiseOrCanBeWrittenAgain) {
    Suite suite;
    suite.seats = {{1, 0.5f}, {2, 3}};
    suite.best = std::make_shared<Seat>();
    suite.marks[10] = "a\"b";
    std::mt19937 random(8);
    int refused = 0;
    for (int i = 0; i < 2000; ++i) {
        Suite read, again;
        try {
            JsonUtils::ToObject(Damaged(JsonUtils::ToJson(suite), random), read);
        } catch (const JsonError&) {
            ++refused;
            continue;
        }
        // Damage may leave readable text with odd values; whatever was accepted must be written in
        // a form that reads again.
        EXPECT_NO_THROW(JsonUtils::ToObject(JsonUtils::ToJson(read), again)) << JsonUtils::ToJson(read);
    }
    // Both bounds matter: they prove that the loop met refused texts as well as accepted ones.
    EXPECT_GT(refused, 1000);
    EXPECT_LT(refused, 2000);
}

TEST(DateTime, MarksAndDurationsReadBack) {
    DateTime time;
    // The month comes first, so this is 1 June, a Thursday, which is day 4 when Sunday is 0.
    ASSERT_TRUE(time.FromMark("06/01/2023 14:05:09"));
    EXPECT_EQ(time, DateTime::Of(2023, 6, 1, 14, 5, 9));
    EXPECT_EQ(time.ToMark(), "06/01/2023 14:05:09");
    EXPECT_EQ(time.DayOfWeek(), 4);
    EXPECT_EQ(DateTime::Of(2024, 12, 31).DayOfYear(), 366);
    for (const char* bad : {"", "13/01/2023 00:00:00", "02/30/2023 00:00:00", "06/01/2023 14:05", "x"})
        EXPECT_FALSE(time.FromMark(bad)) << bad;
    EXPECT_EQ(DateTime{}.ToMark(), "01/01/0001 00:00:00");

    // Days stand before a dot and are left out when zero; a fraction has seven digits, so the
    // smallest step is 100 nanoseconds.
    for (const char* text : {"01:02:03", "-1.02:03:04.5000000", "100.00:00:00", "00:00:00.0000001"}) {
        TimeSpan span;
        ASSERT_TRUE(span.FromText(text)) << text;
        EXPECT_EQ(span.ToText(), text);
    }
}

}  // namespace
