#include "framework/assets/CommonResourcesManager.h"

#include <fmt/format.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "framework/assets/APEffect.h"
#include "framework/base/Common.h"
#include "framework/base/FestivalManager.h"
#include "framework/base/ObjPool.h"

namespace {

struct CommonPool {
    Node* idle = Session::Get<Scene>().Root().AddChild("CommonPoolParent");
    ObjPool<APEffect> apEffects{&Session::Get<Templates>().Get(Common::PREFAB_APEFFECT).Tree(), idle};
    CommonPool() { idle->SetActive(false); }
};

}  // namespace

Picture CommonResourcesManager::GetRepeatSprite() {
    EFestival festival = FestivalManager::Current();
    const char* name = festival == EFestival::Halloween ? Common::TEX_REPEAT_HALLOWEEN
                       : festival == EFestival::Xmas    ? Common::TEX_REPEAT_XMAS
                                                        : Common::TEX_REPEAT_ORI;
    return Picture::Find(fmt::format(fmt::runtime(Common::TEX_PATH), name));
}

APEffect* CommonResourcesManager::PopAPEffect() { return Session::Get<CommonPool>().apEffects.PopOne(); }

void CommonResourcesManager::PushAPEffect(APEffect* effect) {
    auto& pool = Session::Get<CommonPool>();
    effect->node->SetActive(false);
    effect->node->SetParent(pool.idle, Node::Keep::LocalValues);
    pool.apEffects.PushOne(effect);
}
