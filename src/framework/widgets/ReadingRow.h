#pragma once
#include "engine/scene/Component.h"

// A row or a grid that begins at the side where its words begin: for a player who reads from right to left, its parts change sides.
class ReadingRow : public Component {
public:
    void Enabled() override { FollowLanguage(); }
    void FollowLanguage();  // for a row that is seen while the language changes

    FIELDS(ReadingRow)

private:
    bool mirrored = false;
};
