#pragma once
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "toolkit/core/Errors.h"

namespace toolkit {

// What all singleton components of a run share.
class SingletonHelper {
public:
    // The node on which they are made. It goes with the scene, and they with it; whoever needs one then gets a new one.
    static Node& Container();

    // No new ones are made from now on.
    static void OnApplicationExit() { Session::Get<SingletonHelper>().isQuitting = true; }
    static bool IsQuitting();

    // For hosts that start again without a new session: takes back the exit, and removes containers that were left behind.
    static void InitializeInEditor() { Session::Get<SingletonHelper>().isQuitting = false; }
    static void RemoveEmptyContainers();

private:
    Ref<Node> container;
    bool isQuitting = false;
};

// A component of which there is one: found in the scene or made when it is first asked for. A second one removes itself as
// soon as it is enabled. Derive with the class itself as T; who overrides one of the three notices calls this one, too.
template <class T>
class SingletonBehaviour : public Component {
public:
    static T& Instance() {
        Ref<T>& instance = Registered();
        if (instance) return *instance;
        if (SingletonHelper::IsQuitting())
            throw InvalidOperationError("Can't access the singleton instance after it has been destroyed and the application is quitting.");
        T* found = Session::Get<Scene>().Root().GetInTree<T>(Node::Which::Active);
        instance = found ? found : SingletonHelper::Container().Add<T>();
        return *instance;
    }
    // Whether Instance would answer.
    static bool CanAccessInstance() { return Registered() || !SingletonHelper::IsQuitting(); }

    void Enabled() final { OnComponentEnabled(); }
    void Destroyed() final {
        if (SingletonHelper::IsQuitting()) OnApplicationQuitting();
        OnComponentDestroyed();
    }

protected:
    // Right before it goes with the session.
    virtual void OnApplicationQuitting() { SingletonHelper::OnApplicationExit(); }
    virtual void OnComponentDestroyed() {
        if (Registered() == static_cast<T*>(this)) Registered() = nullptr;
    }
    virtual void OnComponentEnabled() {
        Ref<T>& instance = Registered();
        if (!instance) instance = static_cast<T*>(this);
        if (instance == static_cast<T*>(this)) return;
        Log::Info("Singleton instance of " + std::string(Kind().name) + " already exists.");
        Destroy();
    }

private:
    static Ref<T>& Registered() {
        struct Place {
            Ref<T> instance;
        };
        return Session::Get<Place>().instance;
    }
};

}  // namespace toolkit
