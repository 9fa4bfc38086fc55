#pragma once
#include <string>
#include <string_view>

#include "engine/base/Fields.h"

// One value as a designer writes it in an attribute: 12, 0.5, true, a name of an enumeration, "10 20" for a record of
// numbers, "#RRGGBB" or "#RRGGBBAA" for a colour, "a;b;c" for a list, an address for an asset.
// False when the text doesn't fit; references are not texts and never fit.
bool ReadFieldText(std::string_view text, void* value, const Type& type);

// The reverse, for messages and scripts.
std::string WriteFieldText(const void* value, const Type& type);

bool ReadColor(std::string_view text, Color& color);
std::string WriteColor(Color color);  // "#RRGGBBAA"
