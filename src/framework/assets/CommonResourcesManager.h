#pragma once
#include "engine/assets/Picture.h"

// What all screens share.
class CommonResourcesManager {
public:
    static Picture GetRepeatSprite();  // the pattern of the festival in force; it repeats
};
