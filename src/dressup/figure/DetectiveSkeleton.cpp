/*
 * Dresses a skeleton and plays its clips, called directly or by message id through Invoke.
 * InitDisplay dresses first, because Replace may give the skeleton new data.
 */
#include "dressup/figure/DetectiveSkeleton.h"

#include "doors/Skin.h"
#include "dressup/figure/SpawnSkinMgr.h"

namespace dressup {

COMPONENT(DetectiveSkeleton)

void DetectiveSkeleton::InitDisplay(Gender gender, const SkinDic& outfit) {
    SpawnSkinMgr::Replace(*skeleton, gender, outfit);
    PlayAnimation("zhengmian_idle", false, true);
}

void DetectiveSkeleton::PlayAnimation(const std::string& name, bool flipX, bool loop) {
    skeleton->SetMirrored(flipX);
    // The same name again doesn't restart the clip or change its looping; only the mirroring is
    // applied.
    if (std::exchange(curAniName, name) != name) skeleton->Play(name, loop);
}

void DetectiveSkeleton::Invoke(int id, const Args& args) {
    if (id == DETECTIVE_FIGURE_PLAY) PlayAnimation(args.Get<std::string>(0), args.Get<bool>(1), args.Get<bool>(2));
    if (id == DETECTIVE_FIGURE_RELEASE) skeleton->SetSkin(Skin());
}

}  // namespace dressup
