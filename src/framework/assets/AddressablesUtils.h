#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Session.h"
#include "engine/motion/Routine.h"
#include "engine/scene/Template.h"
#include "framework/assets/ResourcesType.h"
#include "framework/base/ModuleType.h"

// How every feature loads what it needs. Loads are queued; a loading pass works the queue off behind the loading screen,
// a few at a time, and then calls whoever waits:
//
//     AddressablesUtils::LoadAssetsAsync<Template>(ResourcesType::garden, "GardenPanelObjs");
//     AddressablesUtils::AddLoadedCall({this, &GardenModule::OnLoaded});
//     AddressablesUtils::LoadingInvoke();
class AddressablesUtils {
public:
    // ---- queued until a pass runs ----
    template <class T>
    static void LoadAssetAsync(ResourcesType type, const std::string& address, Action<const typename AssetKind<T>::Value&> loaded = {}) {
        Enqueue(type, [=] { return Session::Get<Assets>().LoadOne<T>(address, loaded); });
    }
    // Everything at an address, with a label or in a folder. Templates can be copied by their name from then on.
    template <class T>
    static void LoadAssetsAsync(ResourcesType type, const std::string& key,
                                Action<const std::vector<typename AssetKind<T>::Value>&> loaded = {}) {
        if constexpr (std::is_same_v<T, Template>)
            Enqueue(type, [=] {
                return Session::Get<Assets>().LoadAll<T>(key,
                                                         {Owner(), [=](auto& templates) { Index(type, templates), loaded(templates); }});
            });
        else Enqueue(type, [=] { return Session::Get<Assets>().LoadAll<T>(key, loaded); });
    }
    // A copy of the template at that address, which ends with ReleaseAll. `made` gets nullptr when there is none.
    static void InstantiateAsync(ResourcesType type, const std::string& address, Node* parent, Action<Node*> made);

    // ---- at once, beside any pass ----
    // Gives the load, and a routine of the module that lasts as long as it does.
    template <class T>
    static std::pair<Load<T>, RoutineHandle> LoadAssetAsync(ModuleType module, ResourcesType type, const std::string& address,
                                                            Action<const typename AssetKind<T>::Value&> loaded) {
        Load<T> load = Session::Get<Assets>().LoadOne<T>(address, loaded);
        return {load, Follow(module, type, load)};
    }

    // ---- passes ----
    static void AddLoadedCall(Action<> loaded);  // once at the end of the next pass
    static void LoadingInvoke();
    static bool CheckLoading();  // something is queued that no pass has begun
    // The first pass: shows the loading screen and runs start-up's actions, one a frame.
    static void AddressableInit(std::vector<Action<>> actions);
    static void SetLoadTaskCount(int count);  // loads at a time

    // ---- templates that were loaded in bulk ----
    static const Template* GetPrefabWithPair(ResourcesType type, const std::string& name);
    static Node* Instantiate(ResourcesType type, const std::string& name, Node* parent);  // nullptr without such a template
    static void ReleaseInstance(Node* copy);

    template <class T>
    static bool Has(const std::string& addressOrLabel) {
        return Session::Get<Assets>().Has<T>(addressOrLabel);
    }

    // ---- chapters of cases that arrive later (ChapterPacks.cpp) ----
    // "03", or "murder" for all murder cases.
    struct Chapter {
        bool isPack = false, isHere = false;
    };
    static Chapter IsDownload(const std::string& chapterID);
    // Joins a download that is under way; what hears of it then takes the place of who did. When it fails, the player is told.
    static void DownloadAssetPack(const std::string& chapterID, Action<float> progress = {}, Action<bool> result = {});
    static int64_t GetDownloadSize(const std::string& addressOrLabel);  // bytes still to come; -1: there is no such asset
    static void RemoveOverduePack();                                    // of earlier versions of the packs

    // Ends a feature's use of its assets. Also stops a running pass, forgets what is queued, and destroys every copy made by
    // Instantiate.
    static void ReleaseAll(ResourcesType type);

private:
    static void Enqueue(ResourcesType type, std::function<AnyLoad()> start);
    static RoutineHandle Follow(ModuleType module, ResourcesType type, const AnyLoad& load);
    static void Index(ResourcesType type, const std::vector<std::shared_ptr<const Template>>& templates);
    static Object* Owner();
};
