#pragma once
#include "engine/text/Text.h"

// Those texts of a screen that say what the player has. Coins that still fly to their counter aren't in it yet.
struct PurseTexts {
    Ref<Text> coins, energy, diamonds, hints;

    void Refresh() const;
};
