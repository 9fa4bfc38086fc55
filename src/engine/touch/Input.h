#pragma once
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/touch/TouchEvent.h"

class Graphic;

// What a phone feels. A window, a script or a test feeds it; news wait for the next frame, and a press and its release
// never share one.
class Input : public Object {
public:
    static constexpr int MOST_TOUCHES = 5;
    static constexpr float DRAG_THRESHOLD = 10;

    enum class TouchPhase { began, moved, stationary, ended };
    struct Finger {
        int id = 0;
        Vec2 position, delta;
        TouchPhase phase = TouchPhase::began;
    };

    Input();

    // ---- asked by the game ----
    const std::vector<Finger>& Fingers() const;
    // Every graphic that takes touches there, topmost first, through masks and holes. Remembered for the frame.
    const std::vector<Graphic*>& HitAll(Vec2 point);
    Graphic* Hit(Vec2 point);
    template <class T>
    T* HitComponent(Vec2 point);        // the first T on a node that was hit or above it
    Vec3 Gravity() const;               // in g; (0, -1, 0) upright
    Vec3 Acceleration() const;          // of this frame
    Vec3 RotationRate() const;
    bool IsCharging() const;
    // Pressed since the last frame: "back", "volume+", "volume-", and plain keys by name.
    bool WasPressed(const std::string& key) const;
    Signal<> onFocusLost, onFocusGained;

    // ---- fed from outside ----
    void Press(int finger, Vec2 point);
    void MoveTo(int finger, Vec2 point);
    void Release(int finger);
    void Key(const std::string& name);
    void Type(const std::string& text);
    void Shake();
    void Tilt(Vec3 gravity);
    void SetCharging(bool charging);
    void SetFocus(bool focus);
};
