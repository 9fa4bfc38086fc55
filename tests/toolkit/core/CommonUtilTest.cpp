/*
 * Holds the scalar helpers, the number texts and the interval to tables of cases in which the
 * expected value stands next to the input. Where a table cannot reach far enough, seeded random
 * rounds check a property instead: sorting up mirrors sorting down, and a text that is read back
 * gives the same text. The tests share no state of their own, but the culture test changes the
 * locale of the whole process and has to put it back before it ends.
 */
#include "toolkit/core/CommonUtil.h"

#include <limits>
#include <locale>
#include <memory>
#include <random>

#include "toolkit/Raises.h"
#include "toolkit/core/Interval.h"
#include "toolkit/core/List.h"
#include "toolkit/core/NumberText.h"

namespace toolkit {
namespace {

constexpr double INF = std::numeric_limits<double>::infinity();
// Differs even from itself, so results are checked as texts or booleans and not by == with this
// value.
constexpr double NOT = std::numeric_limits<double>::quiet_NaN();

TEST(CommonUtil, EqualWithinATolerance) {
    struct Case {
        double a, b;
        bool equal;
    };
    // INF - INF is NaN, which lies within no tolerance, so equal infinities need a look of their
    // own. The bound is absolute: 1e10 and 1e10 + 1 differ by the same 1e-10 share that passes at
    // 1, yet count as different. The pair of 1e308 overflows to an infinite difference.
    for (auto [a, b, equal] : {Case{INF, INF, true},
                               {INF, -INF, false},
                               {NOT, NOT, false},
                               {1, 1 + 1e-10, true},
                               {1, 1 + 2e-9, false},
                               {1e10, 1e10 + 1, false},
                               {INF, 1, false},
                               {-1e308, 1e308, false},
                               {0.0, -0.0, true}})
        EXPECT_EQ(CommonUtil::Equals(a, b), equal) << a << " " << b;
    EXPECT_TRUE(CommonUtil::Equals(0.0f, 1e-6f));
    EXPECT_FALSE(CommonUtil::Equals(0.0f, 1.1e-6f));
    EXPECT_FALSE(CommonUtil::Equals(1.0, 1.0, -1.0));
    // Equal infinities pass under a negative tolerance, which 1.0 and 1.0 fail, so the tolerance
    // has no say in their case.
    EXPECT_TRUE(CommonUtil::Equals(INF, INF, -1.0));
}

TEST(CommonUtil, CombinesHashes) {
    EXPECT_EQ(CommonUtil::HashCode(std::vector<int>()), -2128831035);
    EXPECT_EQ(CommonUtil::HashCode(std::vector<std::shared_ptr<int>>(1)), 84090672);
    EXPECT_EQ(CommonUtil::HashCode(0.5, 7.25), CommonUtil::HashCode(List<double>{0.5, 7.25}));
    struct Hashed {
        int32_t code;
        int32_t GetHashCode() const { return code; }
    } seven{7}, *none = nullptr;
    // A pointer is hashed through GetHashCode of its target, 7 here, and null goes in as 999983,
    // so both calls combine the same pair.
    EXPECT_EQ(CommonUtil::HashCode(&seven, none), CommonUtil::HashCode(7, 999983));
    // The two zeros compare equal and so must share a hash, although the sign bit sets their bits
    // apart.
    EXPECT_EQ(CommonUtil::HashOf(-0.0), 0);
    EXPECT_EQ(CommonUtil::HashOf(1.0f), 0x3F800000);
    ExpectRaises<NullArgumentError>([] { CommonUtil::HashCode(Items<int>(nullptr)); }, "values");
}

TEST(CommonUtil, FindsTheGreatestAndTheLeast) {
    // The comparison ignores the tag, which thereby shows which of several equal items came back.
    struct Tagged {
        int value, tag;
        bool operator<(const Tagged& o) const { return value < o.value; }
    };
    // Over a collection, Max keeps the first of equals, tag 1 before tag 2, while Min keeps the
    // last.
    EXPECT_EQ(CommonUtil::Max(Items<Tagged>{{3, 0}, {7, 1}, {7, 2}}).tag, 1);
    EXPECT_EQ(CommonUtil::Min(Items<Tagged>{{5, 0}, {5, 1}}).tag, 1);
    EXPECT_EQ(CommonUtil::Max(Items<std::string_view>{"b", "c", "a"}), "c");
    // All three have the same value. Given as separate arguments, Max returns the last of equals
    // too, unlike Max over a collection.
    Tagged a{1, 0}, b{1, 1}, c{1, 2};
    EXPECT_EQ(CommonUtil::Max(a, b).tag, 1);
    EXPECT_EQ(CommonUtil::Min(a, b, c).tag, 2);
}

TEST(CommonUtil, TellsWhichArrayHasNoGreatest) {
    ExpectRaises<ArgumentError>([] { CommonUtil::Max(Items<int>{}); }, "values", "Values cannot be null or empty.");
    ExpectRaises<ArgumentError>([] { CommonUtil::Min(Items<int>(nullptr)); }, "values", "Values cannot be null or empty.");
    auto one = std::make_shared<int>(1);
    ExpectRaises<NullArgumentError>([&] { CommonUtil::Max(Items<std::shared_ptr<int>>{one, nullptr}); }, "values",
                                    "All items must not be null.");
}

TEST(CommonUtil, ModStaysInTheRangeOfTheModulus) {
    struct Case {
        int x, m, rest;
    };
    // With a positive modulus a negative rest is lifted by it once: -7 % 3 is -1 in C++, plus 3
    // makes 2. A modulus of 0 hands x back instead of dividing. INT32_MIN and -1 need care,
    // because their quotient does not fit into 32 bits.
    for (auto [x, m, rest] : {Case{7, 3, 1}, {-7, 3, 2}, {-3, 3, 0}, {-1, 5, 4}, {10, 0, 10}, {-1, -3, -4}, {5, -3, 2}, {INT32_MIN, -1, 0}})
        EXPECT_EQ(CommonUtil::Mod(x, m), rest) << x << " mod " << m;
}

TEST(CommonUtil, SortsVariables) {
    std::mt19937 random(1);
    for (int round = 0; round < 10000; ++round) {
        int v[5], w[5];
        // Five draws from 0 to 5 bring duplicates in most rounds.
        for (int i = 0; i < 5; ++i) v[i] = w[i] = static_cast<int>(random() % 6);
        CommonUtil::Sort(v[0], v[1], v[2], v[3], v[4]);
        ASSERT_TRUE(std::is_sorted(v, v + 5));
        CommonUtil::SortDescending(w[0], w[1], w[2], w[3], w[4]);
        // Walks w from its end, so a value that one of the two sorts lost or doubled would show
        // up.
        ASSERT_TRUE(std::equal(v, v + 5, std::make_reverse_iterator(w + 5)));
    }
    int a = 1, b = 2, c = 3, d = 4;
    CommonUtil::Revert(a, b, c, d);
    EXPECT_EQ(a * 1000 + b * 100 + c * 10 + d, 4321);
}

TEST(NumberText, IsShort) {
    struct Case {
        double number;
        const char* text;
    };
    // Four decimals at most, and no minus before a rounded zero. The form is chosen before
    // rounding: -999.99999 stays plain and becomes -1000, while 1234.5678 gets an exponent. A
    // mantissa that rounds up to 10 carries over, so 99999.9 is 1e5 and not 10e4.
    for (auto [number, text] : {Case{3.14159, "3.1416"},
                                {2.5, "2.5"},
                                {7, "7"},
                                {0.00004, "0"},
                                {-0.00004, "0"},
                                {0.00005, "0.0001"},
                                {0, "0"},
                                {-999.99999, "-1000"},
                                {1234.5678, "1.2346e3"},
                                {99999.9, "1e5"},
                                {999.12345, "999.1235"},
                                {1e300, "1e300"},
                                {NOT, "NaN"},
                                {INF, "Infinity"},
                                {0.125, "0.125"},
                                {100, "100"},
                                {-0.5, "-0.5"}})
        EXPECT_EQ(CommonUtil::NumberString(number), text);
    struct Whole {
        int64_t number;
        const char* text;
    };
    // Whole numbers from 1000 on keep a single digit: 1500 becomes 2e3, and 9999 carries to 1e4.
    // INT64_MIN has no positive counterpart in its type and is written out in full.
    for (auto [number, text] : {Whole{999, "999"},
                                {1000, "1e3"},
                                {12345, "1e4"},
                                {1500, "2e3"},
                                {-45678, "-5e4"},
                                {9999, "1e4"},
                                {0, "0"},
                                {INT64_MAX, "9e18"},
                                {INT64_MIN, "-9223372036854775808"}})
        EXPECT_EQ(CommonUtil::NumberString(number), text);
    EXPECT_EQ(CommonUtil::NumberString(INT32_MIN), "-2147483648");
    EXPECT_EQ(CommonUtil::NumberString(0.1f), "0.1");
}

TEST(NumberText, KeepsWhatCountsAndComesBack) {
    struct Case {
        double number;
        const char* text;
    };
    // Fifteen digits count, which hides the error in 0.1 + 0.2. A number of 15 digits stays plain,
    // and 1e15 with its 16 turns to an exponent.
    for (auto [number, text] : {Case{0.1 + 0.2, "0.3"},
                                {1e-5, "1E-05"},
                                {1.5e20, "1.5E+20"},
                                {0.0001, "0.0001"},
                                {123456789012345, "123456789012345"},
                                {1e15, "1E+15"},
                                {-INF, "-Infinity"}})
        EXPECT_EQ(GeneralText(number), text);
    EXPECT_EQ(GeneralText(0.1f + 0.2f), "0.3");

    std::mt19937_64 random(2);
    // The shift leaves 53 bits, which a double holds exactly, and powers of two from -300 to 299
    // stay clear of overflow.
    for (int round = 0; round < 10000; ++round) {
        // Every decimal of 15 digits survives the way through a double and back.
        std::string text =
            GeneralText(std::ldexp(static_cast<double>(random() >> 11), static_cast<int>(random() % 600) - 300), Culture::Invariant);
        ASSERT_EQ(GeneralText(*ParseNumber<double>(text), Culture::Invariant), text);
    }
    for (const char* good : {" 12 ", "+1", "-.5", "5.", "1E+05"}) EXPECT_TRUE(ParseNumber<double>(good)) << good;
    for (const char* bad : {"", " ", "x", "1x", "1,000", "--1", "+-1", "inf", "0x10", "1 2"}) EXPECT_FALSE(ParseNumber<double>(bad)) << bad;
    // Too large or too small is no parse error: the value becomes infinite or zero.
    EXPECT_EQ(*ParseNumber<double>("-1e400"), -INF);
    EXPECT_EQ(*ParseNumber<double>("1e-400"), 0);
}

TEST(NumberText, SeparatesAsTheCultureDoes) {
    struct Comma : std::numpunct<char> {
        char do_decimal_point() const override { return ','; }
    };
    // The new locale owns the facet and deletes it. The call returns the former global locale,
    // which is needed to restore it.
    std::locale before = std::locale::global(std::locale(std::locale(), new Comma));
    std::string current = GeneralText(2.5), invariant = GeneralText(2.5, Culture::Invariant), plain = CommonUtil::NumberString(1234.5);
    // Restored ahead of the checks, so that neither later tests nor failure messages see the
    // comma.
    std::locale::global(before);
    EXPECT_EQ(current, "2,5");
    EXPECT_EQ(invariant, "2.5");
    EXPECT_EQ(plain, "1,2345e3");
}

TEST(Interval, HoldsItsBounds) {
    Interval<double> range(2, 5);
    for (double value : {2.0, 3.5, 5.0}) EXPECT_TRUE(range.Contains(value) && !(range < value) && !(value < range));
    // NaN ranks below every number, like -INF.
    for (double value : {1.99, -INF, NOT}) EXPECT_TRUE(!range.Contains(value) && range > value && value < range);
    for (double value : {5.01, INF}) EXPECT_TRUE(!range.Contains(value) && range < value && value > range);
    EXPECT_TRUE(Interval<int>(3, 3).Contains(3));
    // For the same reason a NaN as the minimum leaves the interval open downwards, and a NaN as
    // the maximum is refused further down.
    EXPECT_TRUE(Interval<double>(NOT, 1).Contains(-INF));
    ExpectRaises<ArgumentError>([] { Interval<int>(4, 3); }, "max", "Max needs to be larger or equal than min.");
    ExpectRaises<ArgumentError>([] { Interval<double>(1, NOT); }, "max");
}

}  // namespace
}  // namespace toolkit
