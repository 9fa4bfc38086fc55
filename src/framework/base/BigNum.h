#pragma once
#include <string>
#include <string_view>

#include "engine/base/Fields.h"

// A large amount: a mantissa and a power of 1000. Every result is normalised: never negative, the mantissa in [1, 1000)
// while the unit is above 0 and rounded to 6 decimals. Shown short: 12.5K, 3.07M, 1.2ab.
class BigNum {
public:
    BigNum() = default;
    BigNum(double mantissa, int unit);
    BigNum(int value) : BigNum(static_cast<double>(value), 0) {}
    BigNum(double value) : BigNum(value, 0) {}
    explicit BigNum(std::string_view digits);

    double Mantissa() const { return TempValue; }
    int Power() const { return Unit; }
    bool IsZero() const { return TempValue == 0; }

    friend BigNum operator+(BigNum a, BigNum b);
    // The difference of the larger and the smaller: 3 - 5 is 2. Compare before you subtract.
    friend BigNum operator-(BigNum a, BigNum b);
    friend BigNum operator*(BigNum a, double factor) { return {a.TempValue * factor, a.Unit}; }
    friend BigNum operator/(BigNum a, double divisor) { return {a.TempValue / divisor, a.Unit}; }
    friend float operator/(BigNum a, BigNum b);
    BigNum& operator+=(BigNum b) { return *this = *this + b; }
    BigNum& operator-=(BigNum b) { return *this = *this - b; }

    bool operator==(const BigNum&) const = default;
    friend bool operator<(BigNum a, BigNum b) { return a.Unit != b.Unit ? a.Unit < b.Unit : a.TempValue < b.TempValue; }
    friend bool operator>(BigNum a, BigNum b) { return b < a; }
    friend bool operator<=(BigNum a, BigNum b) { return !(b < a); }
    friend bool operator>=(BigNum a, BigNum b) { return !(a < b); }

    double ToDouble() const;
    float ToKilo() const;  // in thousands, for analytics
    std::string ToString() const;

    // What a save says may not be in normal form.
    void AfterRead() { FixValue(); }

private:
    void FixValue();

    double TempValue = 0;
    int Unit = 0;
    FIELDS(BigNum, TempValue, Unit)
};
