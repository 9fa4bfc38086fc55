#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "store/widgets/ADButton.h"

namespace hotel {

// Offers to finish all that a production room is making, for an advert.
class PlantADPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;

private:
    Ref<ADButton> adBtn;
    std::vector<Ref<Image>> logoImgs;
    FIELDS(PlantADPanel, adBtn, logoImgs)

    int roomID = 0;
};

}  // namespace hotel
