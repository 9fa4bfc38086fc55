#pragma once
#include <memory>

#include "cases/engine/records/LevelListData.h"
#include "cases/engine/records/UICommon.h"
#include "framework/dialogs/DialogPanel.h"
#include "store/widgets/ADButton.h"

namespace cases {

// Tells how long a lost case still rests, and offers a video that ends the wait. Opening the case is the list's business.
class FreezePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override { adButton->OnRefreshText(); }
    void OnUpdate() override { ShowTimeLeft(); }

    FIELDS(FreezePanel, adButton, listBtn, timmerText)

private:
    void ShowTimeLeft();
    void AdBtnClick();

    Ref<ADButton> adButton;
    Ref<ButtonPro> listBtn;
    Ref<TextBlend> timmerText;
    std::shared_ptr<LevelListData> levelData;
    Action<> Call;
};

}  // namespace cases
