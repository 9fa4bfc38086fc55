#pragma once
#include <string>

namespace cases {

// A text of the running case; "Clue_name_{0}" takes the name of what it is about. Empty when the case doesn't have it.
// Sharp signs break lines.
std::string CaseText(const std::string& key, const std::string& about = {});

}  // namespace cases
