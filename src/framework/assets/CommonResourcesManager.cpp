/*
 * Lends out coin and energy effects from two session-wide pools, and picks the repeating picture
 * for the current festival. Take moves an effect from the idle pool to the list of those in use,
 * and Park reverses that. Both pools keep their idle effects under one inactive node.
 */
#include "framework/assets/CommonResourcesManager.h"

#include <fmt/format.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "framework/assets/APEffect.h"
#include "framework/assets/CoinEffect.h"
#include "framework/base/Common.h"
#include "framework/base/FestivalManager.h"
#include "framework/base/ObjPool.h"

namespace {

struct PoolParent {
    Node* node = Session::Get<Scene>().Root().AddChild("CommonPoolParent");
    PoolParent() { node->SetActive(false); }
};

// The address is part of the type, so each effect and address pair gets a pool of its own from the
// session.
template <class Effect, const char* const& ADDRESS>
struct EffectPool {
    // Has to be declared before the idle pool, whose initializer reads this template's tree.
    std::shared_ptr<const Template> original = Session::Get<Templates>().Hold(ADDRESS);
    ObjPool<Effect> idle{&original->Tree(), Session::Get<PoolParent>().node};
    std::vector<Ref<Effect>> inUse;

    Effect* Take() { return inUse.emplace_back(idle.PopOne()).Get(); }
    void Park(Effect* effect) {
        // Also clears out references to effects that were destroyed while they were lent.
        std::erase_if(inUse, [&](const Ref<Effect>& taken) { return !taken || taken == effect; });
        effect->node->SetActive(false);
        // An idle effect must not stay in the part of the scene where its borrower put it.
        effect->node->SetParent(Session::Get<PoolParent>().node, Node::Keep::LocalValues);
        idle.PushOne(effect);
    }
};
auto& Coins() { return Session::Get<EffectPool<CoinEffect, Common::PREFAB_COINEFFECT>>(); }
auto& Energy() { return Session::Get<EffectPool<APEffect, Common::PREFAB_APEFFECT>>(); }

}  // namespace

Picture CommonResourcesManager::GetRepeatSprite() {
    EFestival festival = FestivalManager::Current();
    const char* name = festival == EFestival::Halloween ? Common::TEX_REPEAT_HALLOWEEN
                       : festival == EFestival::Xmas    ? Common::TEX_REPEAT_XMAS
                                                        : Common::TEX_REPEAT_ORI;
    return Picture::Find(fmt::format(fmt::runtime(Common::TEX_PATH), name));
}

CoinEffect* CommonResourcesManager::PopCoinEffect() { return Coins().Take(); }
void CommonResourcesManager::PushCoinEffect(CoinEffect* effect) { Coins().Park(effect); }
APEffect* CommonResourcesManager::PopAPEffect() { return Energy().Take(); }
void CommonResourcesManager::PushAPEffect(APEffect* effect) { Energy().Park(effect); }
const std::vector<Ref<CoinEffect>>& CommonResourcesManager::coinEffectList() { return Coins().inUse; }
const std::vector<Ref<APEffect>>& CommonResourcesManager::aPEffectList() { return Energy().inUse; }
