#pragma once
#include "dressup/outfit/CloakData.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

namespace dressup {

// Any player's detective, as a figure that moves about the travel house. Its owner speaks to it as doors/Skin.h says.
class DetectiveSkeleton : public MonoBase {
public:
    void InitDisplay(Gender gender, const SkinDic& outfit);
    void PlayAnimation(const std::string& name, bool flipX, bool loop);  // the one that plays goes on
    void Invoke(int id, const Args& args) override;

private:
    Ref<Skeleton> skeleton;
    std::string curAniName;
    FIELDS(DetectiveSkeleton, skeleton)
};

}  // namespace dressup
