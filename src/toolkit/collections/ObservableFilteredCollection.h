#pragma once
#include <functional>

#include "toolkit/collections/ObservableList.h"
#include "toolkit/core/Items.h"

namespace toolkit {

// Says which items belong to a view.
template <class T>
class IFilter {
public:
    virtual ~IFilter() = default;
    virtual bool Filter(const T& item) const = 0;
};

// Shows the items of a collection that pass a filter, in the order in which they passed it. It follows the changes of the
// collection and of its items as far as these tell of them, and tells of its own. What is added or removed here is added to
// the collection, or removed from it. The collection must live longer.
template <class T, class Source = ObservableList<T>>
class ObservableFilteredCollection : public Object {
public:
    class FuncFilter final : public IFilter<T> {
    public:
        explicit FuncFilter(std::function<bool(const T&)> function) : function(std::move(function)) { Require(this->function, "function"); }
        bool Filter(const T& item) const override { return function(item); }

    private:
        const std::function<bool(const T&)> function;
    };

    Event<const CollectionChange<T>&> CollectionChanged;
    Event<const std::string&> PropertyChanged;  // of "Count" only

    // An item is examined again when one of the used properties changes; when none is named, at every change.
    ObservableFilteredCollection(Source* source, std::shared_ptr<const IFilter<T>> filter, std::vector<std::string> usedProperties = {})
        : source(source), filter(std::move(filter)), usedProperties(std::move(usedProperties)) {
        Require(source, "source");
        Require(this->filter, "filter");
        Initialize();
        if constexpr (INotifyCollectionChanged<Source, T>)
            source->CollectionChanged.Add({this, &ObservableFilteredCollection::OnSourceChanged});
    }
    ObservableFilteredCollection(Source* source, std::function<bool(const T&)> filter, std::vector<std::string> usedProperties = {})
        : ObservableFilteredCollection(source, std::shared_ptr<const IFilter<T>>(new FuncFilter(std::move(filter))),
                                       std::move(usedProperties)) {}

    int Count() const { return data.Count(); }
    bool IsReadOnly() const { return false; }
    bool Contains(const T& item) const { return data.Contains(item); }
    auto begin() const { return std::as_const(data).begin(); }
    auto end() const { return std::as_const(data).end(); }
    void CopyTo(std::vector<T>* array, int arrayIndex) const {
        Require(array, "array");
        if (arrayIndex < 0) throw OutOfRangeError("arrayIndex");
        if (static_cast<int64_t>(array->size()) - arrayIndex < Count()) throw ArgumentError("", "The array has too little room.");
        std::copy(data.data(), data.data() + data.size(), array->begin() + arrayIndex);
    }

    void Add(T item) {
        ChangeSource([&] { source->Add(item); });
        Subscribe(item);
        Enter(item);
    }
    // False, and nothing changes, for what isn't in this view.
    bool Remove(const T& item) {
        int index = data.IndexOf(item);
        if (index < 0) return false;
        T gone = item;  // may be a reference into what changes now
        ChangeSource([&] { source->Remove(gone); });
        Unsubscribe(gone);
        data.RemoveAt(index);
        Tell({CollectionAction::Remove, {}, {gone}, -1, index});
        return true;
    }
    void Clear() {
        while (Count() > 0) {
            ChangeSource([&] { source->Remove(data[0]); });
            Unsubscribe(data[0]);
            data.RemoveAt(0);
        }
        Tell({});
    }

protected:
    // A listener that fails is forgiven: all of them are told to look anew.
    virtual void OnCollectionChanged(const CollectionChange<T>& change) {
        try {
            CollectionChanged(change);
        } catch (const std::exception&) {
            CollectionChanged({});
        }
    }
    virtual void OnPropertyChanged(const std::string& propertyName) { PropertyChanged(propertyName); }

private:
    // Without hearing of it. The view listens again before it tells its own listeners, who may change the source as well.
    template <class Change>
    void ChangeSource(Change change) {
        struct Ignoring {
            explicit Ignoring(bool& flag) : flag(flag) { flag = true; }
            ~Ignoring() { flag = false; }
            bool& flag;
        } here(ignoreChange);
        change();
    }

    void Initialize() {
        for (const T& item : *source) {
            if (filter->Filter(item)) data.Add(item);
            Subscribe(item);
        }
    }
    void Tell(const CollectionChange<T>& change) {
        OnCollectionChanged(change);
        OnPropertyChanged("Count");
    }
    void Enter(const T& item) {
        if (!filter->Filter(item)) return;
        data.Add(item);
        Tell({CollectionAction::Add, {item}, {}});
    }

    void OnSourceChanged(const CollectionChange<T>& change) {
        if (ignoreChange || change.action == CollectionAction::Move) return;  // this view has its own order
        if (change.action == CollectionAction::Reset) {
            while (!subscriptions.empty()) Unsubscribe(subscriptions.back().item);
            data.Clear();
            Initialize();
            return Tell(change);
        }
        std::vector<T> gone, come;
        for (const T& item : change.oldItems) {
            Unsubscribe(item);
            if (data.Remove(item)) gone.push_back(item);
        }
        if (!gone.empty()) Tell({CollectionAction::Remove, {}, std::move(gone), -1, change.oldIndex});
        for (const T& item : change.newItems) {
            Subscribe(item);
            if (filter->Filter(item)) data.Add(item), come.push_back(item);
        }
        if (!come.empty()) Tell({CollectionAction::Add, std::move(come), {}, change.newIndex, -1});
    }

    // ---- the items' own changes ----
    using PropertyListener = Action<const std::string&>;
    struct Subscription {
        T item;
        PropertyListener listener;
    };
    void Subscribe(const T& item) {
        if constexpr (INotifyPropertyChanged<T>) {
            // Holds no handle: the item keeps this listener, and would keep itself.
            PropertyListener listener{this, [this, object = &*item](const std::string& property) { OnItemChanged(object, property); }};
            item->PropertyChanged.Add(listener);
            subscriptions.push_back({item, listener});
        }
    }
    void Unsubscribe(T item) {
        if constexpr (INotifyPropertyChanged<T>) {
            auto found =
                std::find_if(subscriptions.rbegin(), subscriptions.rend(), [&](auto& subscription) { return subscription.item == item; });
            if (found == subscriptions.rend()) return;
            item->PropertyChanged.Remove(found->listener);
            subscriptions.erase(found.base() - 1);
        }
    }
    void OnItemChanged(const void* object, const std::string& property) {
        if (!usedProperties.empty() && std::find(usedProperties.begin(), usedProperties.end(), property) == usedProperties.end()) return;
        auto found =
            std::find_if(subscriptions.begin(), subscriptions.end(), [&](auto& subscription) { return &*subscription.item == object; });
        if (found == subscriptions.end()) return;
        T item = found->item;
        if (!data.Contains(item)) Enter(item);
        else if (!filter->Filter(item)) {
            data.Remove(item);
            Tell({CollectionAction::Remove, {}, {item}});
        }
    }

    Source* const source;
    const std::shared_ptr<const IFilter<T>> filter;
    const std::vector<std::string> usedProperties;
    List<T> data;
    std::vector<Subscription> subscriptions;  // one for each item of the source
    bool ignoreChange = false;
};

}  // namespace toolkit
