#pragma once
#include "engine/scene/Component.h"

// While this node is see-through, all that is drawn on it and below it fades like one picture: nothing shines through
// what covers it. One that lies in another that is fading itself does nothing.
class FadesAsOne : public Component {
public:
    FIELDS(FadesAsOne)
};
