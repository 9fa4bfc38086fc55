/*
 * Lets the player pick a number from one up to a limit; both buttons and Offer go through Choose,
 * which updates the display and tells the owner.
 */
#include "hotel/screens/services/UnitCounter.h"

#include "engine/draw/Image.h"

namespace hotel {

COMPONENT(UnitCounter)

void UnitCounter::Started() {
    addBtn->onClick.Add({this, [this] { Choose(count + 1); }});
    reduceBtn->onClick.Add({this, [this] { Choose(count - 1); }});
}

void UnitCounter::Offer(int most, Action<> changed) {
    limit = most;
    changedCall = std::move(changed);
    Choose(1);
}

// Doesn't clamp: the range holds because a button is disabled at its end. With a limit of 1 both
// are off.
void UnitCounter::Choose(int units) {
    auto enable = [this](ButtonPro& button, bool on) {
        button.interactable = on;
        button.node->Get<Image>()->SetColor(on ? colAct : colInact);
    };
    count = units;
    enable(*reduceBtn, count > 1);
    enable(*addBtn, count < limit);
    operateNumText->SetText(std::to_string(count));
    changedCall();
}

}  // namespace hotel
