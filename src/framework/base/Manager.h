#pragma once
#include "engine/base/Session.h"

// Base of the services that live in one instance. The first access makes and initialises it; after Dispose the next
// access makes a fresh one. Nothing ticks a manager but its owner.
//
//     class TeamManager : public ManagerOf<TeamManager> { ... };
//     TeamManager::I().OnStart();
class Manager : public Object {
public:
    virtual void Init() = 0;
    virtual void OnUpdate() {}
    virtual void LateUpdate() {}
    virtual void OnStart() {}
    // Lets go of what it holds, once. A manager that lives until the game ends is never asked to.
    virtual void Disposeable(bool disposing) {}
};

template <class T>
class ManagerOf : public Manager {
public:
    static T& I() {
        if (T* there = Session::Peek<T>()) return *there;
        T& made = Session::Get<T>();
        made.Init();
        return made;
    }
    static bool Exists() { return Session::Peek<T>() != nullptr; }

    void Dispose() {
        if (disposed_) return;
        disposed_ = true;
        Disposeable(true);
        MarkGone();
        Session::Drop<T>();
    }

private:
    bool disposed_ = false;
};
