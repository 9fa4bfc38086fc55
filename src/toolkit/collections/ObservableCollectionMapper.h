/*
 * Mirrors a source list into a private target list, whose items a factory makes. The constructor
 * fills the target and then listens; from there each change of the source is replayed on the
 * target at the same indexes. This keeps both lists aligned only while the source tells of its
 * changes with their indexes.
 */
#pragma once
#include <functional>

#include "toolkit/collections/ObservableList.h"
#include "toolkit/core/Items.h"

namespace toolkit {

// Makes a target item for every item of a list, and keeps them in step with it: item i was made from source item i. Each is
// made once, when its source item comes. The source must live longer.
template <class TSource, class TTarget, class Source = ObservableList<TSource>>
class ObservableCollectionMapper : public Object {
    static_assert(INotifyCollectionChanged<Source, TSource>, "The source needs to implement the INotifyCollectionChanged interface.");
    ObservableList<TTarget> target;

public:
    using Factory = std::function<TTarget(const TSource&)>;
    using RemoveFunction = std::function<void(const TTarget&)>;

    // The target's own event: listeners get target items, after the target has changed.
    Event<const CollectionChange<TTarget>&>& CollectionChanged = target.CollectionChanged;

    ObservableCollectionMapper(Source* source, Factory newItemFactory)
        : ObservableCollectionMapper(source, std::move(newItemFactory), [](const TTarget&) {}) {}
    // Tells the remove action of every target item that leaves, right before.
    ObservableCollectionMapper(Source* source, Factory newItemFactory, RemoveFunction removeAction)
        : source(source), factory(std::move(newItemFactory)), RemoveAction(std::move(removeAction)) {
        Require(source, "source");
        Require(factory, "newItemFactory");
        Require(RemoveAction, "removeAction");
        for (const TSource& item : *source) target.Add(factory(item));
        source->CollectionChanged.Add({this, &ObservableCollectionMapper::OnSourceChanged});
    }

    int Count() const { return target.Count(); }
    const TTarget& operator[](int index) const { return target[index]; }
    auto begin() const { return target.begin(); }
    auto end() const { return target.end(); }

private:
    void OnSourceChanged(const CollectionChange<TSource>& change) {
        int from = change.oldIndex, to = change.newIndex;
        int old = static_cast<int>(change.oldItems.size());
        switch (change.action) {
            case CollectionAction::Add:
                // Two items added at 3 go to 3 and 4, and listeners hear of two separate
                // additions.
                for (const TSource& item : change.newItems) target.Insert(to++, factory(item));
                break;
            case CollectionAction::Remove:
                // From the back, so that the indexes still to come stay valid: 3 items from 2 on
                // leave as 4, 3, 2.
                for (int i = from + old - 1; i >= from; --i) {
                    RemoveAction(target[i]);
                    target.RemoveAt(i);
                }
                break;
            case CollectionAction::Replace:
                for (const TSource& item : change.newItems) {
                    RemoveAction(target[from]);
                    target.Set(from++, factory(item));
                }
                break;
            // The target items themselves move, so neither the factory nor the remove action runs.
            case CollectionAction::Move: target.Move(from, to, old); break;
            case CollectionAction::Reset:
                // Every target item is given up and made anew from the source as it is now;
                // listeners hear a Reset, then one Add per item.
                for (const TTarget& item : target) RemoveAction(item);
                target.Clear();
                for (const TSource& item : *source) target.Add(factory(item));
        }
    }

    Source* const source;
    const Factory factory;
    const RemoveFunction RemoveAction;
};

}  // namespace toolkit
