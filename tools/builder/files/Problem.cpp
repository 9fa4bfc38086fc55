/*
 * Puts "file:line: " before a message, without the line when it is 0, and finds lines by counting
 * newlines.
 */
#include "builder/files/Problem.h"

#include <algorithm>

namespace builder {

Problem::Problem(const std::string& file, int line, const std::string& what)
    : std::runtime_error(file + (line > 0 ? ":" + std::to_string(line) : "") + ": " + what) {}

int LineAt(std::string_view text, size_t offset) {
    return 1 + int(std::count(text.begin(), text.begin() + std::min(offset, text.size()), '\n'));
}

}  // namespace builder
