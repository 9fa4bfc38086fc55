#pragma once
#include <string>

// What the player opens the game for.
struct StartOptions {
    std::string caseKey;   // straight into that case; empty: as players do
    bool gallery = false;  // everything that screens are made of, in one place
};

// Puts the first screen of a fresh session on the canvas.
void StartGame(const StartOptions& options);
