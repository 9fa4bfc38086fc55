#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "travel/logic/UICommon.h"
#include "travel/screens/PhotoHandle.h"

namespace travel {

// One photo, large, with its place, its date and who is in it. What can be done with it depends on where it was tapped.
class PhotoDetailPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;

private:
    Ref<ButtonPro> OkBtn, deleBtn, refreshBtn;
    Ref<TextBlend> titleText, timeText, othersText;
    Ref<Node> mount, headContent;
    Photo photoData;
    PhotoSlot photoHandle;
    std::vector<TravelDisplayManager::Piece> heads;
    PhotoMode CurMode = PhotoMode::guest;
    int curIndex = 0;
    FIELDS(PhotoDetailPanel, OkBtn, deleBtn, refreshBtn, titleText, timeText, othersText, mount, headContent)
};

}  // namespace travel
