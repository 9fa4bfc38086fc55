#include "platform/language/CorvaneSDKTextUtils.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace {

[[noreturn]] void Wrong(std::string_view text) {
    throw std::invalid_argument("Input string was not in a correct format: " + std::string(text));
}

template <class T>
std::string Plain(T number) {
    char text[400];
    auto end = std::to_chars(text, text + sizeof text, number, std::chars_format::fixed).ptr;
    return {text, end};
}

struct Form {
    size_t whole = 1;            // at least so many digits before the point
    size_t least = 0, most = 0;  // decimals
    bool thousands = false;
};

// `digits` is a number without exponent, rounded here as people do it on paper.
std::string Write(std::string digits, Form form) {
    bool isNegative = digits.starts_with('-');
    if (isNegative) digits.erase(0, 1);
    size_t point = std::min(digits.find('.'), digits.size());
    std::string decimals = point < digits.size() ? digits.substr(point + 1) : "";
    std::string number = digits.substr(0, point);
    bool up = decimals.size() > form.most && decimals[form.most] >= '5';
    decimals.resize(form.most, '0');
    number += decimals;
    for (size_t at = number.size(); up; up = number[at] == '0') {
        if (at == 0) number.insert(0, "0"), at = 1;
        --at;
        number[at] = number[at] == '9' ? '0' : char(number[at] + 1);
    }
    point = number.size() - form.most;
    decimals = number.substr(point);
    number.resize(point);
    while (decimals.size() > form.least && decimals.back() == '0') decimals.pop_back();
    number.erase(0, std::min(number.find_first_not_of('0'), number.size()));
    if (number.size() < form.whole) number.insert(0, form.whole - number.size(), '0');
    bool isZero = (number + decimals).find_first_not_of('0') == std::string::npos;
    if (form.thousands)
        for (size_t at = number.size(); at > 3;) number.insert(at -= 3, ",");
    return (isNegative && !isZero ? "-" : "") + number + (decimals.empty() ? "" : "." + decimals);
}

}  // namespace

std::string TextArgument::Shortest(double number) { return Plain(number); }
std::string TextArgument::Shortest(float number) { return Plain(number); }
std::string TextArgument::Shortest(long long number) { return std::to_string(number); }

std::string TextArgument::Write(std::string_view form) const {
    if (form.empty() || !isNumber_) return text_;
    if (text_.find_first_not_of("-.0123456789") != text_.npos) return text_;  // infinite, or no number at all
    char kind = form[0];
    if (kind == 'D' || kind == 'F' || kind == 'N') {
        size_t digits = kind == 'D' ? 1 : 2;
        auto [end, error] = std::from_chars(form.data() + 1, form.data() + form.size(), digits);
        if (end != form.data() + form.size() || digits > 99) Wrong(form);
        if (kind == 'D') return ::Write(text_, {.whole = digits});
        return ::Write(text_, {.least = digits, .most = digits, .thousands = kind == 'N'});
    }
    // What stands around the digits is written as it is.
    size_t from = form.find_first_of("0#"), to = form.find_last_of("0#");
    if (from == form.npos) Wrong(form);
    std::string_view digits = form.substr(from, to + 1 - from);
    size_t point = std::min(digits.find('.'), digits.size());
    std::string_view whole = digits.substr(0, point), decimals = digits.substr(std::min(point + 1, digits.size()));
    if (whole.find_first_not_of("0#,") != whole.npos || decimals.find_first_not_of("0#") != decimals.npos) Wrong(form);
    Form read{.whole = size_t(std::count(whole.begin(), whole.end(), '0')),
              .least = decimals.find_last_of('0') + 1,
              .most = decimals.size(),
              .thousands = whole.find(',') != whole.npos};
    return std::string(form.substr(0, from)) + ::Write(text_, read) + std::string(form.substr(to + 1));
}

std::string CorvaneSDKTextUtils::Format(std::string_view format, std::initializer_list<TextArgument> args) {
    std::string text;
    text.reserve(format.size() + 16 * args.size());
    for (size_t at = 0; at < format.size(); ++at) {
        char letter = format[at];
        if (letter != '{' && letter != '}') {
            text += letter;
            continue;
        }
        if (at + 1 < format.size() && format[at + 1] == letter) {
            text += letter;
            ++at;
            continue;
        }
        size_t close = format.find('}', at);
        if (letter == '}' || close == format.npos) Wrong(format);
        std::string_view place = format.substr(at + 1, close - at - 1), form;
        if (size_t colon = place.find(':'); colon != place.npos) form = place.substr(colon + 1), place = place.substr(0, colon);
        const char* end = place.data() + place.size();
        size_t index = 0;
        int width = 0;
        auto read = std::from_chars(place.data(), end, index);
        if (read.ec == std::errc() && read.ptr != end && *read.ptr == ',') read = std::from_chars(read.ptr + 1, end, width);
        if (read.ec != std::errc() || read.ptr != end || index >= args.size() || width < -999 || width > 999) Wrong(format);
        std::string value = args.begin()[index].Write(form);
        text += width < 0 ? fmt::format("{:<{}}", value, -width) : fmt::format("{:>{}}", value, width);
        at = close;
    }
    return text;
}
