/*
 * Checks numbers kept as a mantissa and a unit, where each unit is a factor of 1000: 12.5 at unit
 * 1 is 12500. The tests cover arithmetic, division to float, texts and JSON, and what happens at
 * the limits of each.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/base/Json.h"
#include "framework/base/BigNum.h"

namespace {

void ExpectIs(BigNum value, double mantissa, int unit) {
    EXPECT_DOUBLE_EQ(value.Mantissa(), mantissa);
    EXPECT_EQ(value.Power(), unit);
}

TEST(BigNum, SumsAndDifferencesStayNormal) {
    ExpectIs(BigNum(999.9995, 0) + BigNum(0.0005, 0), 1, 1);
    ExpectIs(BigNum(999.9999996, 0), 1000, 0);
    ExpectIs(BigNum(5, 2) - BigNum(5, 2), 0, 0);
    // Two units apart the smaller number is dropped; one apart it still counts, as 7 / 1000 =
    // 0.007 below.
    ExpectIs(BigNum(5, 3) + BigNum(7, 1), 5, 3);
    ExpectIs(BigNum(5, 2) + BigNum(7, 1), 5.007, 2);
    ExpectIs(BigNum(1, 1) - BigNum(1, 0), 999, 0);
    // A difference has no sign: 3 - 5 gives 2.
    ExpectIs(BigNum(3) - BigNum(5), 2, 0);
    ExpectIs(BigNum(2) + 0.5f, 2.5, 0);
    ExpectIs(BigNum(2) + 3e12f - 0.25, 3, 4);
    ExpectIs(BigNum(-4), 0, 0);
    ExpectIs(BigNum(std::numeric_limits<double>::quiet_NaN(), 3), 0, 0);
    EXPECT_LT(BigNum(5, 2) - BigNum(5, 2), BigNum(1, 0));
}

TEST(BigNum, Quotients) {
    EXPECT_FLOAT_EQ(BigNum(2, 1) / BigNum(4, 1), 0.5f);
    // Two units or more apart the quotient isn't worked out: it becomes the largest float, or 0
    // the other way round.
    EXPECT_EQ(BigNum(2, 3) / BigNum(4, 1), std::numeric_limits<float>::max());
    EXPECT_EQ(BigNum(2, 1) / BigNum(4, 3), 0);
    EXPECT_FLOAT_EQ(BigNum(2, 1) / BigNum(4, 0), 500);
}

TEST(BigNum, ReadsAndShowsTexts) {
    ExpectIs(BigNum("1000"), 1, 1);
    ExpectIs(BigNum("999"), 999, 0);
    // Cut after three decimals, not rounded, or it would be 12.346.
    ExpectIs(BigNum("12345678"), 12.345, 2);
    ExpectIs(BigNum("1.5"), 1.5, 0);
    ExpectIs(BigNum(""), 0, 0);
    // Letters start with aa at unit 5, so 31 is ba and 680 is zz, where higher units stay.
    const std::pair<BigNum, const char*> shown[] = {{{12.5, 1}, "12.5K"}, {{3.0712, 2}, "3.07M"}, {{999.6, 0}, "1000"}, {{5, 5}, "5aa"},
                                                    {{0.5, 0}, "0.5"},    {{1, 700}, "1zz"},      {{100, 0}, "100"},    {{1, 31}, "1ba"}};
    for (auto& [value, text] : shown) EXPECT_EQ(value.ToString(), text);
    EXPECT_FLOAT_EQ(BigNum(3, 2).ToKilo(), 3000);
    EXPECT_FLOAT_EQ(BigNum(3, 0).ToKilo(), 0.003f);
}

TEST(BigNum, IsSavedAsItsTwoNumbersAndReadBackNormal) {
    EXPECT_EQ(JsonUtils::ToJson(BigNum(200)), R"({"TempValue":200.0,"Unit":0})");
    // A negative unit is read as 0, and 5000 then becomes 5 at unit 1.
    ExpectIs(JsonUtils::ToObject<BigNum>(R"({"TempValue":5000,"Unit":-2})"), 5, 1);
}

}  // namespace
