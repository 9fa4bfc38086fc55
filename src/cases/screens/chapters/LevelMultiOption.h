#pragma once
#include "cases/screens/chapters/LevelOption.h"

namespace cases {

// A case of the murder list: a wide file, grey until it is open.
class LevelMultiOption : public LevelOption {
public:
    using LevelOption::Init;
    void Init(std::shared_ptr<LevelConfigAssetData> config, std::shared_ptr<LevelListData> data) override;
    void RefreshData() override;

    FIELDS(LevelMultiOption, lvLabelText, maskImg, waitImg)

private:
    Ref<TextBlend> lvLabelText;
    Ref<Image> maskImg, waitImg;
};

}  // namespace cases
