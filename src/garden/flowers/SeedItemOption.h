#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace garden {

enum class FPitem;

// One kind of seed, fertiliser or flower, with how many the player had when it was shown: in the seed drawer and the backpack.
class SeedItemOption : public MonoBase {
public:
    // A copy of this one for each kind, in place of what the list held. Without `chosen` they take no taps.
    void FillList(Node& list, const std::vector<FPitem>& kinds, bool isFlower, Action<FPitem> chosen = {}) const;

private:
    void Show(FPitem kind, bool isFlower);

    Ref<ButtonPro> zhongzhiBtn;
    Ref<Image> icon;
    Ref<TextBlend> seedNum, btnTxt;
    Picture stocked, lacking;  // its back
    FIELDS(SeedItemOption, zhongzhiBtn, icon, seedNum, btnTxt, stocked, lacking)
};

}  // namespace garden
