#include "toolkit/core/NumberText.h"

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <locale>

namespace toolkit {
namespace {

char Separator(Culture culture) {
    return culture == Culture::Invariant ? '.' : std::use_facet<std::numpunct<char>>(std::locale()).decimal_point();
}

template <class T>
constexpr int SIGNIFICANT = std::is_same_v<T, double> ? 15 : 7;

template <class T>
std::string Special(T number) {
    return std::isnan(number) ? "NaN" : number > 0 ? "Infinity" : "-Infinity";
}

// A number as its decimal digits: 0.d1d2d3... times ten to the power of `point`.
struct Decimal {
    bool negative = false;
    std::string digits;  // without leading and trailing zeros; none for 0
    int point = 0;

    template <class T>
    static Decimal Of(T number) {
        char text[64] = {};  // to_chars ends its text with nothing
        auto end = std::to_chars(text, text + sizeof text, std::abs(number), std::chars_format::scientific, SIGNIFICANT<T> - 1).ptr;
        std::string_view written(text, end - text);
        size_t e = written.find('e');
        Decimal decimal{std::signbit(number), std::string(written.substr(0, 1)) + std::string(written.substr(2, e - 2)),
                        std::atoi(text + e + 1) + 1};
        decimal.Trim();
        return decimal;
    }

    // Keeps that many digits; halves go away from zero.
    void Round(int count) {
        if (count >= static_cast<int>(digits.size())) return;
        bool up = count >= 0 && digits[count] >= '5';
        digits.resize(std::max(count, 0));
        if (up) {
            int i = count - 1;
            while (i >= 0 && digits[i] == '9') digits[i--] = '0';
            if (i >= 0) ++digits[i];
            else digits.insert(digits.begin(), '1'), ++point;
        }
        Trim();
    }

    void Trim() {
        digits.erase(digits.find_last_not_of('0') + 1);
        if (digits.empty()) negative = false, point = 1;
    }

    std::string Plain(char separator) const {
        std::string whole = point > 0 ? digits.substr(0, point) : "0";
        if (point > static_cast<int>(whole.size())) whole.append(point - whole.size(), '0');
        std::string rest =
            point > 0 ? (point < static_cast<int>(digits.size()) ? digits.substr(point) : "") : std::string(-point, '0') + digits;
        return (negative ? "-" : "") + whole + (rest.empty() ? "" : separator + rest);
    }
    std::string Scientific(char separator) const {
        std::string mantissa = digits.empty() ? "0" : digits.substr(0, 1);
        if (digits.size() > 1) mantissa += separator + digits.substr(1);
        return (negative ? "-" : "") + mantissa + "e" + std::to_string(point - 1);
    }
};

template <class T>
std::string General(T number, Culture culture) {
    if (!std::isfinite(number)) return Special(number);
    char text[64];
    auto end = std::to_chars(text, text + sizeof text, number, std::chars_format::general, SIGNIFICANT<T>).ptr;
    for (char* at = text; at != end; ++at)
        if (*at == 'e') *at = 'E';
        else if (*at == '.') *at = Separator(culture);
    return {text, end};
}

template <class T>
std::string Plain(T number) {
    if (!std::isfinite(number)) return Special(number);
    Decimal decimal = Decimal::Of(number);
    decimal.Round(decimal.point + 4);
    return decimal.Plain(Separator(Culture::Current));
}

template <class T>
std::string Scientific(T number) {
    if (!std::isfinite(number)) return Special(number);
    Decimal decimal = Decimal::Of(number);
    decimal.Round(5);
    return decimal.Scientific(Separator(Culture::Current));
}

}  // namespace

std::string GeneralText(double number, Culture culture) { return General(number, culture); }
std::string GeneralText(float number, Culture culture) { return General(number, culture); }
std::string PlainText(double number) { return Plain(number); }
std::string PlainText(float number) { return Plain(number); }
std::string ScientificText(double number) { return Scientific(number); }
std::string ScientificText(float number) { return Scientific(number); }

std::string ScientificText(int64_t number) {
    std::string digits = std::to_string(number);
    if (number < 0) digits.erase(0, 1);
    Decimal decimal{number < 0, digits, static_cast<int>(digits.size())};
    decimal.Trim();
    decimal.Round(1);
    return decimal.Scientific('.');
}

template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    constexpr std::string_view SPACE = " \t\n\v\f\r";
    size_t first = text.find_first_not_of(SPACE);
    if (first == text.npos) return std::nullopt;
    text = text.substr(first, text.find_last_not_of(SPACE) - first + 1);

    constexpr T INF = std::numeric_limits<T>::infinity();
    if (text == "NaN") return std::numeric_limits<T>::quiet_NaN();
    if (text == "Infinity") return INF;
    if (text == "-Infinity") return -INF;

    bool negative = text[0] == '-';
    if (negative || text[0] == '+') text.remove_prefix(1);
    if (text.empty() || (text[0] != '.' && (text[0] < '0' || text[0] > '9'))) return std::nullopt;
    T value = 0;
    auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (end != text.data() + text.size() || failure == std::errc::invalid_argument) return std::nullopt;
    // Too large or too small for T: only the slower function tells which.
    if (failure == std::errc::result_out_of_range) value = static_cast<T>(std::strtod(std::string(text).c_str(), nullptr));
    return negative ? -value : value;
}
template std::optional<double> ParseNumber(std::string_view);
template std::optional<float> ParseNumber(std::string_view);

}  // namespace toolkit
