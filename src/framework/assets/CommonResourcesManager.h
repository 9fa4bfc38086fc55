#pragma once
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/Ref.h"

class APEffect;
class CoinEffect;

// What all screens share.
class CommonResourcesManager {
public:
    static Picture GetRepeatSprite();  // the pattern of the festival in force; it repeats

    // To be put where it starts. The first to come back is the first to go out.
    static CoinEffect* PopCoinEffect();
    static void PushCoinEffect(CoinEffect* effect);
    static APEffect* PopAPEffect();
    static void PushAPEffect(APEffect* effect);
    // Those that are out.
    static const std::vector<Ref<CoinEffect>>& coinEffectList();
    static const std::vector<Ref<APEffect>>& aPEffectList();
};
