/*
 * Asks a yes or no question and passes on true from okBtn, false from closing.
 */
#include "standins/MobileDataCard.h"

namespace standins {

COMPONENT(MobileDataCard)

void MobileDataCard::Show(Action<bool> answered) { Make<MobileDataCard>("standins/MobileDataCard").answered = std::move(answered); }

void MobileDataCard::Started() {
    PhoneCard::Started();
    okBtn->onClick.Add({this, [this] { Answer(true); }});
    waitBtn->onClick.Add({this, &MobileDataCard::Close});
}

void MobileDataCard::Answer(bool allowed) {
    // Named in full: this class's own Close would call Answer again without end.
    PhoneCard::Close();
    answered(allowed);
}

}  // namespace standins
