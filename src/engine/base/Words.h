#pragma once
#include <algorithm>
#include <charconv>
#include <cmath>
#include <string_view>
#include <type_traits>

// What readers of short texts need, as designers write them in attributes and tables.

// Takes the next word off the text; empty at its end.
inline std::string_view NextWord(std::string_view& text) {
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size()));
    std::string_view word = text.substr(0, text.find_first_of(" \t\r\n"));
    text.remove_prefix(word.size());
    return word;
}

// False unless the whole text is a number that fits; infinity is none.
template <class T>
bool ReadNumber(std::string_view text, T& value) {
    if (text.starts_with('+')) text.remove_prefix(1);
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    if constexpr (std::is_floating_point_v<T>) return std::isfinite(value);
    else return true;
}
