#pragma once
#include <functional>
#include <string>
#include <string_view>

namespace toolkit {

// Replaces a fixed text, the mask, in a stream of characters that comes in pieces of any size. It holds back only what may
// be the beginning of the mask.
class StreamReplacement {
public:
    using OutputFunction = std::function<void(char)>;

    StreamReplacement(OutputFunction output, std::string mask, std::string replacement);

    const std::string& Mask() const { return mask; }
    void SetMask(std::string value);  // also for what is held back
    const OutputFunction& Output() const { return output; }
    void SetOutput(OutputFunction value);
    const std::string& Replacement() const { return replacement; }
    void SetReplacement(std::string value) { replacement = std::move(value); }

    void Write(char character);
    void Write(std::string_view text) {
        for (char character : text) Write(character);
    }
    void Flush();                     // writes out what is held back
    void Reset() { buffer.clear(); }  // forgets it

private:
    void Send(std::string text) {  // a copy: the output may change the replacement
        for (char character : text) output(character);
    }

    OutputFunction output;
    std::string mask, replacement;
    std::string buffer;  // always a beginning of the mask, never the whole
};

}  // namespace toolkit
