#pragma once
#include "engine/scene/Component.h"

// Of a button whose sign points on or back: the sign is turned round for a player who reads from right to left.
class ReadingSign : public Component {
public:
    void Enabled() override { FollowLanguage(); }
    void FollowLanguage();  // for a button that is seen while the language changes

    FIELDS(ReadingSign, sign)

private:
    Ref<Node> sign;
};
