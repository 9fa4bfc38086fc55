/*
 * Queues asset loads, starts a limited number at a time and reports their progress to the loading
 * screen. Enqueue puts work into the session's Loader; LoadingInvoke starts a Pass that moves it
 * from the queue to the running loads frame by frame and then fires the callbacks that were
 * waiting. Started loads are also kept by ResourcesType, and templates loaded in bulk are indexed
 * by name for Instantiate. ReleaseAll stops the passes and drops all of this for a type, so
 * pointers from GetPrefabWithPair must not be used after it.
 */
#include "framework/assets/AddressablesUtils.h"

#include <deque>

#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "framework/base/Utils.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"

namespace {

struct QueuedLoad {
    ResourcesType type;
    std::function<AnyLoad()> start;
};

struct Loader : Object {
    std::deque<QueuedLoad> queue;
    std::vector<AnyLoad> running;  // shared by all passes: one may not end while another's load is still on its way
    int finished = 0;              // loads since the start of the game
    int loadTaskCount = 10;
    Signal<> loadedListener;  // of the next pass
    std::vector<RoutineHandle> passes;
    // Outlives the running list: a finished load stays here until ReleaseAll releases its type.
    OrderedMap<ResourcesType, std::vector<AnyLoad>> handles;
    OrderedMap<ResourcesType, OrderedMap<std::string, std::shared_ptr<const Template>>> templates;
    std::vector<Ref<Node>> copies;

    Node* Copy(const Template* from, Node* parent) {
        if (!from) return nullptr;
        Node* copy = from->Make(parent);
        copies.push_back(copy);
        return copy;
    }
    bool IsIdle() const { return queue.empty() && running.empty(); }

    float Progress() const {
        float sum = 0;
        for (const AnyLoad& load : running) sum += load.Progress();
        return sum;
    }
    void StartAndCollect() {
        // Slots that the erase below frees are refilled by the next call, which a pass makes one
        // frame later.
        while (static_cast<int>(running.size()) < loadTaskCount && !queue.empty()) {
            QueuedLoad next = std::move(queue.front());
            queue.pop_front();
            running.push_back(next.start());
            handles[next.type].push_back(running.back());
        }
        // An empty load counts as finished too, so it can't keep a pass waiting.
        finished += static_cast<int>(std::erase_if(running, [](const AnyLoad& load) { return load.IsDone() || !load; }));
    }
    Routine Pass() {
        // The extra 1 here and in the progress below makes the bar start above zero. With 4 queued
        // loads, of which two are done and one is half way, it shows (0.5 + 2 + 1) / 5 = 0.7.
        int before = finished, expected = static_cast<int>(queue.size()) + 1;
        Session::Get<Assets>().freeUnused();
        co_await NextFrame();
        // Takes the callbacks registered so far, including those added during the frame just
        // waited; later ones go to the next pass.
        Signal<> completed = std::exchange(loadedListener, {});
        while (!IsIdle()) {
            StartAndCollect();
            // Capped at 1, because loads queued after the count above are worked off by this pass
            // as well.
            UIPanelManager::I().SetLoadingProcess(std::min(1.0f, (Progress() + finished - before + 1) / expected));
            if (!IsIdle()) co_await NextFrame();
        }
        completed();
    }
    Routine StartUp(std::vector<Action<>> actions) {
        float steps = static_cast<float>(actions.size()) + 1;
        for (size_t done = 0; done < actions.size(); ++done) {
            // Shown before the action runs: three actions give 2/4, 3/4 and 4/4.
            UIPanelManager::I().SetLoadingProcess((done + 2) / steps);
            Guarded("start-up", actions[done]);
            co_await NextFrame();
        }
    }
    void Run(Routine pass) {
        std::erase_if(passes, [](const RoutineHandle& known) { return !known.IsRunning(); });
        // The :: is needed, since this method's own name hides the global Run.
        passes.push_back(::Run(Utils::GetMono(ModuleType::Main), std::move(pass)));
    }
};

// Takes the load by value, so that the routine has its own copy after the caller's reference is
// gone.
Routine UntilDone(AnyLoad load) {
    while (load && !load.IsDone()) co_await NextFrame();
}

Loader& TheLoader() { return Session::Get<Loader>(); }

}  // namespace

Object* AddressablesUtils::Owner() { return &TheLoader(); }

void AddressablesUtils::Enqueue(ResourcesType type, std::function<AnyLoad()> start) {
    TheLoader().queue.push_back({type, std::move(start)});
}

RoutineHandle AddressablesUtils::Follow(ModuleType module, ResourcesType type, const AnyLoad& load) {
    // Filed for ReleaseAll but not added to the running loads, so no pass waits for it or counts
    // it.
    TheLoader().handles[type].push_back(load);
    return Run(Utils::GetMono(module), UntilDone(load));
}

void AddressablesUtils::AddLoadedCall(Action<> loaded) { TheLoader().loadedListener.AddOnce(std::move(loaded)); }
void AddressablesUtils::LoadingInvoke() { TheLoader().Run(TheLoader().Pass()); }
bool AddressablesUtils::CheckLoading() { return !TheLoader().queue.empty(); }
// With less than 1 nothing would ever be started, and a pass with queued loads would never end.
void AddressablesUtils::SetLoadTaskCount(int count) { TheLoader().loadTaskCount = std::max(1, count); }

void AddressablesUtils::AddressableInit(std::vector<Action<>> actions) {
    RemoveOverduePack();
    UIPanelManager::I().ShowLoading();
    TheLoader().Run(TheLoader().StartUp(std::move(actions)));
}

void AddressablesUtils::Index(ResourcesType type, const std::vector<std::shared_ptr<const Template>>& templates) {
    auto& byName = TheLoader().templates[type];
    // The first template with a name keeps it; later ones with the same name are ignored.
    for (auto& loaded : templates)
        if (loaded && !byName.contains(loaded->Tree().Name())) byName[loaded->Tree().Name()] = loaded;
}

const Template* AddressablesUtils::GetPrefabWithPair(ResourcesType type, const std::string& name) {
    auto* byName = TheLoader().templates.Get(type);
    auto* found = byName ? byName->Get(name) : nullptr;
    return found ? found->get() : nullptr;
}

Node* AddressablesUtils::Instantiate(ResourcesType type, const std::string& name, Node* parent) {
    return TheLoader().Copy(GetPrefabWithPair(type, name), parent);
}

void AddressablesUtils::InstantiateAsync(ResourcesType type, const std::string& address, Node* parent, Action<Node*> made) {
    LoadAssetAsync<Template>(type, address,
                             {parent, [=](const std::shared_ptr<const Template>& from) { made(TheLoader().Copy(from.get(), parent)); }});
}

void AddressablesUtils::ReleaseInstance(Node* copy) {
    std::erase_if(TheLoader().copies, [&](auto& known) { return known == copy || !known; });
    if (copy) copy->Destroy();
}

void AddressablesUtils::ReleaseAll(ResourcesType type) {
    Loader& loader = TheLoader();
    for (RoutineHandle& pass : loader.passes) {
        // A pass that has already ended must not hide a loading panel that something else may be
        // showing.
        if (!pass.IsRunning()) continue;
        pass.Stop();
        UIPanelManager::I().HidePanel(UICommon::LOADING_PANEL, true);
    }
    loader.passes.clear();
    loader.queue.clear();
    loader.running.clear();
    loader.loadedListener.Clear();
    if (auto* handles = loader.handles.Get(type))
        for (AnyLoad& load : *handles) load.Release();
    loader.handles.erase(type);
    // The list is emptied before anything is destroyed, so a ReleaseInstance called meanwhile
    // can't change the one being walked.
    auto copies = std::exchange(loader.copies, {});
    for (auto& copy : copies)
        if (copy) copy->Destroy();
    loader.templates.erase(type);
}
