#pragma once
#include "engine/assets/Picture.h"

class APEffect;

// What all screens share.
class CommonResourcesManager {
public:
    static Picture GetRepeatSprite();  // the pattern of the festival in force; it repeats

    // To be put where it starts. The first to come back is the first to go out.
    static APEffect* PopAPEffect();
    static void PushAPEffect(APEffect* effect);
};
