/*
 * Calculates with very large amounts, stored as TempValue times 1000 to the power of Unit. The
 * constructors pass through FixValue, which brings the mantissa to between 1 and 1000, or below 1
 * at unit 0, so the operators can compare units first. There are no negative amounts, and
 * precision ends at six decimals of the mantissa.
 */
#include "framework/base/BigNum.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <limits>

#include "engine/base/Session.h"
#include "platform/language/I18n.h"

namespace {

// Text that doesn't start with a number gives 0.
double ReadReal(std::string_view text) {
    double value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

// "", K, M, B, T, aa, ab ... zz; what is larger still keeps the last one.
std::string Suffix(int unit) {
    static constexpr const char* SHORT[] = {"", "K", "M", "B", "T"};
    if (unit < 5) return SHORT[unit];
    // Unit 5 gives aa and 31 gives ba; from 680 on it stays at zz.
    int letters = std::min(unit - 5, 26 * 26 - 1);
    return {static_cast<char>('a' + letters / 26), static_cast<char>('a' + letters % 26)};
}

}  // namespace

BigNum::BigNum(double mantissa, int unit) : TempValue(mantissa), Unit(unit) { FixValue(); }

// Up to three characters are a number as it stands; longer texts are whole numbers of which the first digits count.
BigNum::BigNum(std::string_view digits) {
    if (digits.size() <= 3) {
        TempValue = ReadReal(digits);
        FixValue();
        Unit = 0;
        return;
    }
    // The leading group has one to three digits. For 1234567 it is "1", which gives 1.234 at unit
    // 2, or 1.23M; the digits behind those are dropped.
    size_t whole = digits.size() % 3 ? digits.size() % 3 : 3;
    TempValue = ReadReal(std::string(digits.substr(0, whole)) + "." + std::string(digits.substr(whole, 3)));
    Unit = static_cast<int>((digits.size() - whole) / 3);
    FixValue();
}

void BigNum::FixValue() {
    Unit = std::max(Unit, 0);
    if (!(TempValue > 0)) {  // also what is no number
        TempValue = 0;
        Unit = 0;
        return;
    }
    // Infinity divided by 1000 stays infinite, so the loop below would never end.
    if (std::isinf(TempValue)) TempValue = std::numeric_limits<double>::max();
    while (TempValue >= 1000) {
        TempValue /= 1000;
        ++Unit;
    }
    // 0.5 at unit 1 becomes 500 at unit 0.
    while (TempValue < 1 && Unit > 0) {
        TempValue *= 1000;
        --Unit;
    }
    TempValue = std::nearbyint(TempValue * 1e6) / 1e6;
}

BigNum operator+(BigNum a, BigNum b) {
    if (a.Unit < b.Unit) std::swap(a, b);
    if (a.Unit == b.Unit) return {a.TempValue + b.TempValue, a.Unit};
    // Two or more units apart, the smaller amount is ignored: 1M + 999 stays 1M.
    return a.Unit - b.Unit == 1 ? BigNum(a.TempValue + b.TempValue / 1000, a.Unit) : a;
}

BigNum operator-(BigNum a, BigNum b) {
    // The result is the distance between the two, so 3 - 5 gives 2.
    if (a < b) std::swap(a, b);
    if (a.Unit == b.Unit) return {a.TempValue - b.TempValue, a.Unit};
    return a.Unit - b.Unit == 1 ? BigNum(a.TempValue - b.TempValue / 1000, a.Unit) : a;
}

float operator/(BigNum a, BigNum b) {
    // Amounts one unit apart are brought to the same unit: 2M / 500K becomes 2 / 0.5 = 4. Further
    // apart, the result is the largest float or 0. Dividing by zero gives the largest float too,
    // except that 0 / 0 is 0.
    int apart = a.Unit - b.Unit;
    if (apart > 1) return std::numeric_limits<float>::max();
    if (apart < -1) return 0;
    if (apart == 1) b.TempValue /= 1000;
    if (apart == -1) a.TempValue /= 1000;
    if (b.TempValue == 0) return a.TempValue == 0 ? 0 : std::numeric_limits<float>::max();
    return static_cast<float>(a.TempValue / b.TempValue);
}

double BigNum::ToDouble() const { return TempValue * std::pow(1000.0, Unit); }

float BigNum::ToKilo() const {
    static const BigNum LARGEST(std::numeric_limits<float>::max(), 0);
    // Capped so that the result fits a float; 1500 gives 1.5 and 500 gives 0.5.
    BigNum value = *this > LARGEST ? LARGEST : *this;
    return static_cast<float>(value.TempValue * std::pow(1000.0, value.Unit - 1));
}

std::string BigNum::ToString() const {
    int whole = static_cast<int>(TempValue);
    // Keeps about three digits: 1.234 becomes 1.23, 12.34 becomes 12.3 and 123.4 becomes 123.
    double scale = whole > 99 ? 1 : whole > 9 ? 10 : 100;
    std::string number = fmt::format("{}", std::nearbyint(TempValue * scale) / scale);
    // The language's own decimal mark is looked up just while a session runs; otherwise the point
    // stays.
    if (size_t point = number.find('.'); point != std::string::npos && Session::IsRunning())
        number.replace(point, 1, I18n::GetTextOrNull("Number_point").value_or("."));
    return number + Suffix(Unit);
}
