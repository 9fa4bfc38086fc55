/*
 * Matches the mask one character at a time against a buffer. The buffer is emptied or cut before
 * anything is sent, so an output that writes back here finds it in order.
 */
#include "toolkit/text/StreamReplacement.h"

#include <utility>

#include "toolkit/core/Items.h"

namespace toolkit {

static std::string Tested(std::string mask) {
    if (mask.empty()) throw ArgumentError("", "The mask must contain at least one character.");
    return mask;
}

StreamReplacement::StreamReplacement(OutputFunction output, std::string mask, std::string replacement)
    : output(std::move(output)), replacement(std::move(replacement)) {
    Require(this->output, "output");
    this->mask = Tested(std::move(mask));
}

void StreamReplacement::SetMask(std::string value) {
    mask = Tested(std::move(value));
    Write(std::exchange(buffer, ""));
}

void StreamReplacement::SetOutput(OutputFunction value) {
    Require(value, "");
    output = std::move(value);
}

void StreamReplacement::Write(char character) {
    buffer += character;
    if (buffer == mask) {
        buffer.clear();
        return Send(replacement);
    }
    // Finds the longest end of the buffer that can still begin the mask. With mask aab and buffer
    // aaa, one a is sent and aa stays. The loop ends at the latest with an empty rest.
    size_t passed = 0;
    while (!mask.starts_with(std::string_view(buffer).substr(passed))) ++passed;
    if (passed == 0) return;
    std::string free = buffer.substr(0, passed);
    buffer.erase(0, passed);
    Send(std::move(free));
}

void StreamReplacement::Flush() { Send(std::exchange(buffer, "")); }

}  // namespace toolkit
