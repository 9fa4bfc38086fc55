#pragma once
#include <string>

#include "engine/assets/Pixels.h"

// Raises std::runtime_error when the file can't be written.
void SavePng(const Pixels& pixels, const std::string& file);
