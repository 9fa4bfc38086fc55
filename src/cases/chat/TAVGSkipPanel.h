#pragma once
#include <string>

#include "framework/dialogs/DialogPanel.h"
#include "store/widgets/ADButton.h"

namespace cases {

// Skipping a chat for an advert; analytics knows each offer by its place. `close` follows the skip.
void InitChatSkip(ADButton& button, const std::string& place, Action<> close);
void ReportChatSkipOffered(const std::string& place);

// Offers to skip the chat, which goes on behind it.
class TAVGSkipPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;

    FIELDS(TAVGSkipPanel, roleImg, adBtn, resumeBtn)

private:
    Ref<Image> roleImg;
    Ref<ADButton> adBtn;
    Ref<ButtonPro> resumeBtn;
};

}  // namespace cases
