#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace toolkit {

// Numbers as text.

// Whose decimal separator a text uses: that of the global std::locale, or always a point.
enum class Culture { Current, Invariant };

// At most 15 significant digits of a double, 7 of a float: 0.3, 1E-05, 1.5E+20, NaN, -Infinity.
std::string GeneralText(double number, Culture culture = Culture::Current);
std::string GeneralText(float number, Culture culture = Culture::Current);

// At most four digits after the separator, halves rounded away from zero; in scientific form after the first digit, with
// an exponent: 3.1416, 1.2346e3. In the culture of the program.
std::string PlainText(double number);
std::string PlainText(float number);
std::string ScientificText(double number);
std::string ScientificText(float number);
// One digit and the exponent: 12345 is 1e4.
std::string ScientificText(int64_t number);

// Reads what GeneralText writes in the invariant culture, with white space around it or not.
template <class T>
std::optional<T> ParseNumber(std::string_view text);

}  // namespace toolkit
