#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Session.h"
#include "engine/base/Signal.h"
#include "engine/draw/Graphic.h"
#include "engine/touch/TouchEvent.h"

class Touch;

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
    ~Input() override;

    // ---- asked by the game ----
    // Those that touch in this frame, in the order in which they came down.
    const std::vector<Finger>& Fingers() const { return fingers_; }
    double LastPress() const { return lastPress_; }  // when a finger came down, in game time
    // The second of two quick taps at one place means what the first one touched. Once a window has opened or closed since, it
    // touches nothing, not even the same button, which may mean something else by now.
    bool IsSecondTap(Vec2 point);
    // One opens or closes just now; or without one, what lies under the finger becomes something else.
    void WindowsChange();
    // Every graphic that takes touches there, topmost first, through masks and holes. Remembered for the frame.
    std::vector<Graphic*> HitAll(Vec2 point);
    // The topmost one, or nullptr.
    Graphic* Hit(Vec2 point);
    // The T of the topmost node that has one, of those that were hit; and all of them, topmost first.
    template <class T>
    T* HitComponent(Vec2 point) {
        for (Graphic* graphic : HitAll(point))
            if (T* found = graphic->node->Get<T>()) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> HitComponents(Vec2 point) {
        std::vector<T*> all;
        for (Graphic* graphic : HitAll(point))
            if (T* found = graphic->node->Get<T>()) all.push_back(found);
        return all;
    }

    Vec3 Gravity() const { return gravity_; }            // in g; (0, -1, 0) upright
    Vec3 Acceleration() const { return acceleration_; }  // of this frame, gravity included
    Vec3 RotationRate() const { return rotationRate_; }  // radians a second
    bool IsCharging() const { return charging_; }
    // In this frame: "back", "volume+", "volume-", and plain keys by name.
    bool WasPressed(const std::string& key) const;
    // For who hears of it by onKey and wants nobody else to ask for it.
    void Swallow(const std::string& key) { std::erase(keys_, key); }
    Signal<const std::string&> onKey, onText;
    Signal<> onFocusLost, onFocusGained;

    // ---- fed from outside ----
    void Press(int finger, Vec2 point);
    void MoveTo(int finger, Vec2 point);
    void Release(int finger);
    void Cancel(int finger);  // a release that is no click
    void ReleaseAll();        // so are these
    void Key(const std::string& name);
    void Type(const std::string& text);
    void Shake();             // one jerk
    void Tilt(Vec3 gravity);  // the phone turns there within about a third of a second
    void SetCharging(bool charging) { charging_ = charging; }
    void SetFocus(bool focus);

private:
    struct News {
        enum Kind { press, move, release, cancel, key, text } kind;
        int finger = 0;
        Vec2 point;
        std::string word;
    };
    struct Remembered {
        Vec2 point;
        std::vector<Graphic*> hits;
    };

    void Frame();
    void Feel();
    bool Take(const News& news);  // false: it must wait for the next frame

    std::vector<News> news_;
    std::vector<Finger> fingers_;
    double lastPress_ = -1000;
    struct {
        double time = -1000;  // in real time
        Vec2 point;
    } firstTap_;
    double windowsChanged_ = -1000;
    std::vector<std::shared_ptr<Touch>> touches_;
    std::vector<std::string> keys_;
    std::vector<Remembered> remembered_;

    Vec3 gravity_{0, -1, 0}, tiltTo_ = gravity_, acceleration_ = gravity_, rotationRate_;
    bool jerk_ = false, charging_ = false, focus_ = true;
};

inline Input& TheInput() { return Session::Get<Input>(); }
