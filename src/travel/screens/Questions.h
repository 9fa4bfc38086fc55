#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "travel/protocol/Records.h"

// The small pop-ups that ask before something is done.

namespace travel {

class QuestionPanel : public DialogPanel {
public:
    void OnStart() override;

protected:
    virtual void Confirmed() {}

private:
    Optional<ButtonPro> okBtn;
    Ref<ButtonPro> cancelBtn;
    FIELDS(QuestionPanel, okBtn, cancelBtn)
};

class DeletePanel : public QuestionPanel {
public:
    void Show(const Args& args) override;

private:
    void Confirmed() override;

    Photo photoData;
    int curIndex = 0;
    FIELDS(DeletePanel)
};

class EvictPanel : public QuestionPanel {
public:
    void Show(const Args& args) override;

private:
    void Confirmed() override;

    std::string tarUid;
    FIELDS(EvictPanel)
};

class CloseInvitePanel : public QuestionPanel {
    void Confirmed() override;
    FIELDS(CloseInvitePanel)
};

// Only tells that the team is no more.
class BeEvictPanel : public QuestionPanel {
    FIELDS(BeEvictPanel)
};

}  // namespace travel
