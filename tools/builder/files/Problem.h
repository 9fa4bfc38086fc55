#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

namespace builder {

// A mistake in a file that a designer edits, told with its place. It ends the build.
struct Problem : std::runtime_error {
    Problem(const std::string& file, int line, const std::string& what);
};

// The line, counted from 1, that holds the byte at `offset`.
int LineAt(std::string_view text, size_t offset);

}  // namespace builder
