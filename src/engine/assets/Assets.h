#pragma once
#include <atomic>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/AssetKind.h"
#include "engine/base/Action.h"
#include "engine/base/Signal.h"

// Assets that were asked for, on their way or here. Copies are the same load. The loaded values live as long as a copy of
// the load or of themselves.
class AnyLoad {
public:
    AnyLoad() = default;
    explicit operator bool() const { return state_ && !state_->released; }
    bool operator==(const AnyLoad&) const = default;
    bool IsDone() const { return state_ && state_->done; }
    float Progress() const;  // from 0 to 1
    // Lets go of the values; one that isn't done never calls back.
    void Release();

protected:
    friend class Assets;
    struct Part {  // shared with the thread that reads it
        const Asset* asset;
        std::function<void()> finish;
        std::atomic<bool> read{false};
    };
    struct State {
        virtual ~State() = default;
        virtual void CallBack() = 0;
        virtual void Clear() = 0;
        std::vector<std::shared_ptr<Part>> parts;
        size_t finished = 0;
        int64_t askedAt = 0;
        bool done = false, released = false;
    };
    explicit AnyLoad(std::shared_ptr<State> state) : state_(std::move(state)) {}
    std::shared_ptr<State> state_;
};

template <class T>
class Load : public AnyLoad {
public:
    using Value = typename AssetKind<T>::Value;
    Load() = default;
    // Empty until it is done. In the place of what couldn't be loaded stands an empty value.
    const std::vector<Value>& All() const {
        static const std::vector<Value> none;
        return IsDone() ? static_cast<const State&>(*state_).values : none;
    }
    Value First() const { return All().empty() ? Value() : All()[0]; }

private:
    friend class Assets;
    struct State : AnyLoad::State {
        std::vector<Value> values;
        std::function<void(const std::vector<Value>&)> loaded;
        void CallBack() override {
            if (loaded) loaded(std::vector(values));
        }
        void Clear() override { values.clear(); }
    };
    using AnyLoad::AnyLoad;
};

// Loads assets by address, or sets of them by label, without keeping a frame waiting: worker threads read the files, the
// main thread finishes them in the order in which they were asked for. A load is done in a later frame than the one that
// asked, and calls back before anybody else sees that it is.
//
//     Session::Get<Assets>().LoadAll<Template>("GardenPanelObjs", {this, &GardenModule::OnTemplates});
class Assets : public Object {
public:
    Assets();

    // Known at once.
    template <class T>
    bool Has(std::string_view addressOrLabel) const {
        return !Find(AssetKind<T>::NAME, addressOrLabel).empty();
    }

    template <class T>
    Load<T> LoadAll(std::string_view addressOrLabel, Action<const std::vector<typename AssetKind<T>::Value>&> loaded = {}) {
        return Begin<T>(addressOrLabel, [loaded](auto& values) { loaded(values); });
    }
    template <class T>
    Load<T> LoadOne(std::string_view address, Action<const typename AssetKind<T>::Value&> loaded = {}) {
        return Begin<T>(address, [loaded](auto& values) { loaded(values.empty() ? typename AssetKind<T>::Value() : values[0]); });
    }
    // At once, for what is small and always there. An empty value when it is missing or damaged.
    template <class T>
    typename AssetKind<T>::Value Get(std::string_view address) {
        typename AssetKind<T>::Value value{};
        ReadNow(AssetKind<T>::NAME, address,
                [&](const Asset& asset, const std::string& path) { value = AssetKind<T>::Read(asset, path)(); });
        return value;
    }
    // The same for all with a label or in a folder.
    template <class T>
    std::vector<typename AssetKind<T>::Value> GetAll(std::string_view label) {
        std::vector<typename AssetKind<T>::Value> values;
        for (const Asset* asset : Find(AssetKind<T>::NAME, label)) values.push_back(Get<T>(asset->address));
        return values;
    }

    // Call it, and all that is kept by address and held by nobody is freed: every room that keeps such things listens.
    Signal<> freeUnused;

private:
    std::vector<const Asset*> Find(std::string_view kind, std::string_view addressOrLabel) const;
    std::vector<const Asset*> Wanted(std::string_view kind, std::string_view addressOrLabel) const;
    using Reading = std::function<std::function<void()>(const std::string& path)>;
    static std::shared_ptr<AnyLoad::Part> Read(const Asset& asset, Reading read);
    static void ReadNow(std::string_view kind, std::string_view address, const std::function<void(const Asset&, const std::string&)>& read);
    void Add(std::shared_ptr<AnyLoad::State> state);
    void Finish();

    template <class T, class F>
    Load<T> Begin(std::string_view addressOrLabel, F loaded) {
        auto state = std::make_shared<typename Load<T>::State>();
        auto assets = Wanted(AssetKind<T>::NAME, addressOrLabel);
        state->values.resize(assets.size());
        state->loaded = std::move(loaded);
        for (size_t i = 0; i < assets.size(); ++i)
            state->parts.push_back(Read(*assets[i], [asset = assets[i], to = &state->values[i]](const std::string& path) {
                return [finish = AssetKind<T>::Read(*asset, path), to] { *to = finish(); };
            }));
        Add(state);
        return Load<T>(state);
    }

    std::vector<std::shared_ptr<AnyLoad::State>> loads_;
};
