#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/kit/LvUtils.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

namespace {

// Gives what a comic has drawn of the detective the dark skin, when the player chose that. The n-th search key gets the n-th
// of its group; what a comic leaves to OwnDetective has no search key, and is passed over.
class SkinToneScript : public DecodeLevelBase {
public:
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        if (!LvUtils::IsWhiteRace()) Darken();
    }

protected:
    virtual void Darken() = 0;
    void SwapFigures(const std::string& group, const std::vector<std::string>& keys) { Swap(group, keys, &Skeleton::SetData); }
    void SwapPictures(const std::vector<std::string>& keys) { Swap("blackSps", keys, &Image::SetPicture); }

private:
    template <class Target, class Asset>
    void Swap(const std::string& group, const std::vector<std::string>& keys, void (Target::*set)(Asset)) {
        std::vector<Asset> dark = adapter->GetObjInHelpCtrl<Asset>(group, 0);
        for (size_t i = 0; i < std::min(keys.size(), dark.size()); ++i)
            if (Target* target = adapter->GetTriggerScriptBySearchKey<Target>(keys[i])) (target->*set)(dark[i]);
    }
};

class Comic_00 : public SkinToneScript {
    void Darken() override {
        SwapFigures("eatAssets", {"Anim_shot5"});
        SwapPictures({"shot2_hand", "shot3_role", "01_shot6", "01_shot7", "shot8_bg1", "shot8_bg4"});
    }
};

class Comic_03 : public SkinToneScript {
    void Darken() override {
        SwapFigures("dataAssets", {"Anim_shot2", "Anim_shot3", "Anim_shot6"});
        SwapPictures({"shot4_xiangpian", "shot8_zhentan"});
    }
};

class Comic_10 : public SkinToneScript {
    void Darken() override {
        SwapFigures("dataAssets", {"Anim_shot1", "Anim_shot2", "Anim_shot3_1", "Anim_shot4"});
        SwapPictures({"C3_p1_3_dashou_1", "C3_p1_3_dashou_2", "C3_p1_4_zhentan"});
    }
};

}  // namespace

CASE_SCRIPT(comic, "00", Comic_00)
CASE_SCRIPT(comic, "03", Comic_03)
CASE_SCRIPT(comic, "10", Comic_10)

}  // namespace cases
