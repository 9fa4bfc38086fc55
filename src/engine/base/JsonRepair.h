#pragma once
#include "engine/base/Json.h"

// Reads what can still be read of a damaged record, into a fresh one. What doesn't fit costs itself: a member keeps the
// constructor's value, an entry of a list or map is left out. Returns the reasons, and raises JsonError when the text is no JSON
// or no such record at all.
std::vector<std::string> ReadWhatFits(std::string_view text, void* fresh, const Type& type);
