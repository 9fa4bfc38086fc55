#pragma once
#include <map>
#include <string>

#include "app/ScriptedPhone.h"
#include "engine/base/Math.h"

// The fingers of a script: they reach what a player's would, and take the time that a player's take.
class ScriptedHand {
public:
    explicit ScriptedHand(ScriptedPhone& phone) : phone_(phone) {}

    // Where a finger goes for that node. Raises PlayFailure when something else would take the touch.
    static Vec2 On(const std::string& path);
    // The first of several that can be touched; with a model, one that shows the same picture.
    static Vec2 OnAny(const std::string& path, const std::string& model = "");
    static Vec2 InHole();  // of a guide's veil

    void Tap(Vec2 at, double seconds = 0);
    void Drag(Vec2 from, Vec2 to, double seconds);
    void Pinch(Vec2 at, float factor);
    // Held until the release of the same name.
    void Press(const std::string& name, Vec2 at);
    void Release(const std::string& name);
    void LetGo();

private:
    ScriptedPhone& phone_;
    std::map<std::string, int> held_;
};
