#pragma once
#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

// What a text's "{0}" stands for: a text, or a number that is written as the text wants it.
class TextArgument {
public:
    TextArgument(const char* text) : text_(text) {}
    TextArgument(std::string_view text) : text_(text) {}
    TextArgument(const std::string& text) : text_(text) {}
    // A number, in its shortest form.
    template <class T>
        requires std::is_arithmetic_v<T>
    TextArgument(T number) : text_(Shortest(number)), isNumber_(true) {}
    // A big number and the like.
    template <class T>
        requires requires(const T& value) {
            { value.ToString() } -> std::convertible_to<std::string>;
        }
    TextArgument(const T& value) : text_(value.ToString()) {}

    // As "D2", "0.00", "#,##0" and the like say; texts stay as they are.
    std::string Write(std::string_view form) const;

private:
    static std::string Shortest(double number);
    static std::string Shortest(float number);
    static std::string Shortest(long long number);
    template <std::integral T>
    static std::string Shortest(T number) {
        return Shortest(static_cast<long long>(number));
    }

    std::string text_;
    bool isNumber_ = false;
};

namespace CorvaneSDKTextUtils {

// Puts the arguments into "{0}", "{1:D2}", "{0:0.00}", "{0,6}"; "{{" and "}}" are braces.
//     D2    a whole number with at least two digits
//     F1    one decimal; N0: with commas between thousands
//     0.00  a digit where a 0 stands, and where a # stands if it counts for something; a comma among them separates thousands
// Halves are rounded away from zero. Raises std::invalid_argument when the text is wrong or wants more than it gets.
std::string Format(std::string_view format, std::initializer_list<TextArgument> args);

}  // namespace CorvaneSDKTextUtils
