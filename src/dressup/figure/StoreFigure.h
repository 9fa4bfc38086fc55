#pragma once
#include "dressup/outfit/CloakData.h"
#include "engine/skeleton/Skeleton.h"

namespace dressup {

// The large detective of the set-up and the dressing room. Its skeleton has a skin for each item. It draws straight from the
// pages of the close-up pictures and keeps them in memory, so whatever is tried on is there in the next frame.
class StoreFigure : public Component {
public:
    // The address of a gender's skeleton; for none, of the folder that has both.
    static std::string Address(Gender gender);

    void SetGender(Gender value);  // stands still and bare
    void UpdatePlayerSkin(const SkinDic& outfit);
    void PlayIdle();
    void PlayNextIdle();
    void Wave() { skeleton->Play("zhaoshou", true); }
    void StandStill() { skeleton->Empty(); }

private:
    Ref<Skeleton> skeleton;
    Gender gender = Gender::none;
    size_t idleAnimIndex = 0;
    std::vector<std::shared_ptr<Texture>> pages_;
    FIELDS(StoreFigure, skeleton)
};

}  // namespace dressup
