#pragma once
#include "standins/PhoneCard.h"

namespace standins {

// Where a phone's app store would ask whether a download may go on without Wi-Fi. Closing it means to wait.
class MobileDataCard : public PhoneCard {
public:
    static void Show(Action<bool> answered);
    void Started() override;

private:
    void Close() override { Answer(false); }
    void Answer(bool allowed);

    Ref<Button> okBtn, waitBtn;
    Action<bool> answered;
    FIELDS(MobileDataCard, okBtn, waitBtn)
};

}  // namespace standins
