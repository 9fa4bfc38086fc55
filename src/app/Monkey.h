#pragma once
#include <deque>
#include <string>

#include "app/ScriptedPhone.h"
#include "engine/base/Random.h"

// Touches, drags and keys at random, as a small child plays. It remembers what it did last.
class Monkey {
public:
    Monkey(ScriptedPhone& phone, uint64_t seed) : phone_(phone) { random_.Seed(seed); }
    void Act();
    std::string LastDeeds() const;

private:
    Vec2 AnyPlace();

    ScriptedPhone& phone_;
    Random random_;
    std::deque<std::string> deeds_;
};
