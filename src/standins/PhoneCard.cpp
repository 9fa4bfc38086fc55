/*
 * Holds the game's time still while a card is open, and moves the card's own animations by real
 * time instead. Keys are swallowed until Close destroys the node; Destroyed then lets time run
 * again.
 */
#include "standins/PhoneCard.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/motion/Animations.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"

namespace standins {

Node* PhoneCard::MakeNode(const char* address) { return Session::Get<Templates>().Get(address).Make(&Session::Get<Scene>().Root()); }

void PhoneCard::Started() {
    closeBtn->onClick.Add({this, &PhoneCard::Close});
    Session::Get<Input>().onKey.Add({this, &PhoneCard::TakeKey});
    Session::Get<Input>().WindowsChange();
}

void PhoneCard::EachFrame() {
    Clock& clock = Session::Get<Clock>();
    // Set anew each frame, since the end of another card sets it to 1.
    clock.SetScale(0);
    for (Animated* own : node->AllInTree<Animated>(Node::Which::Active)) own->Animate(clock.RealDelta());
}

void PhoneCard::Destroyed() {
    // Peek, as the clock may already be gone.
    if (auto* clock = Session::Peek<Clock>()) clock->SetScale(1);
}

void PhoneCard::Close() {
    Session::Get<Input>().WindowsChange();
    node->Destroy();
}

void PhoneCard::TakeKey(const std::string& key) {
    Session::Get<Input>().Swallow(key);
    if (key == "back") Close();
}

}  // namespace standins
