#pragma once
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Ref.h"

union SDL_Event;
class Node;

// Lets mouse and keyboard do what hands do to a phone. README.md lists how.
class DesktopPhone {
public:
    // `canvasUnit` is the size of a unit in the window's own measure, `height` the window's.
    void Take(const SDL_Event& event, float canvasUnit, float height);
    // Once a frame: ends a pinch when the wheel rests, leans the phone while keys are held, feels a laptop's charger.
    void Frame();

private:
    struct Held {  // a finger that stays where the right button put it
        int finger;
        Vec2 at;
        Ref<Node> mark;
    };
    void HoldOrLift(Vec2 at);
    void MoveHeld(Vec2 by);
    void TurnWheel(float turns);
    void Pinch(float turns);
    void FeelCharger();
    void PressKey(int code, int modifiers, bool repeated);
    bool UseClipboard(int code);  // with the control key held; false: nothing there for it

    Vec2 mouse_;
    std::vector<Held> held_;
    float apart_ = 0;  // the fingers of the pinch; 0: there is none
    Vec2 pinchAt_;
    int restedFor_ = 0;  // frames since the wheel turned
    int quarterTurns_ = 0;
    int chargerAge_ = 0;  // frames since the machine was asked about it
    bool isPlugged_ = false;
};
