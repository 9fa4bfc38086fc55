#pragma once
#include <memory>

#include "cases/engine/records/LevelListData.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/views/PausingPanel.h"
#include "engine/draw/Image.h"
#include "store/widgets/ADButton.h"

namespace cases {

// A case is lost: it is closed for a while, on the list too. A video opens it at once.
class LosePanel : public PausingPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnUpdate() override;

    FIELDS(LosePanel, adButton, logoImg, logoSprites, timmerText, titleText, detailText)

private:
    void Close() override;  // back to the list
    void Continue();
    void AdBtnClick();

    Ref<ADButton> adButton;
    Ref<Image> logoImg;
    std::vector<Picture> logoSprites;  // by LoseType, from 0
    Ref<TextBlend> timmerText, titleText, detailText;

    LoseType curLoseType = LoseType::Operate;
    std::shared_ptr<LevelListData> levelListData;
};

}  // namespace cases
