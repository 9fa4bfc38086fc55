#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace store {

// Invites the player to the survey; once they come back to the game, thanks them with energy.
class QuestionnairePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void OnHide() override;

private:
    void Close() override;
    void SetAnswered(bool value);
    void CameBack() { SetAnswered(true); }

    Ref<Node> step1Con, step2Con;
    Ref<TextBlend> apNumText, apNumText2;
    Ref<ButtonPro> okBtn, okBtn2;

    bool isAnswered = false;
    Action<> closeCall;
    FIELDS(QuestionnairePanel, step1Con, step2Con, apNumText, apNumText2, okBtn, okBtn2)
};

}  // namespace store
