/*
 * Lets a source collection be read and changed through mapped items, while the elements stay in
 * the source. Add turns an item back with the reverse mapping and throws when there is none.
 * Contains and Remove use that mapping too if it is set; otherwise they search for an element
 * whose mapped value equals the item.
 */
#pragma once
#include "toolkit/collections/EnumerableMapper.h"

namespace toolkit {

// The same view of a collection, which can be changed through it. What is put in needs a mapping back.
template <class TIn, class TOut, class Source = List<TIn>>
class CollectionMapper : public EnumerableMapper<TIn, TOut, Source> {
public:
    using typename EnumerableMapper<TIn, TOut, Source>::MappingFunction;
    using ReverseFunction = std::function<TIn(const TOut&)>;

    CollectionMapper(Source* source, MappingFunction mapping, ReverseFunction reverseMapping = nullptr)
        : EnumerableMapper<TIn, TOut, Source>(source, std::move(mapping)), remapping(std::move(reverseMapping)) {}

    const ReverseFunction& ReverseMapping() const { return remapping; }
    void SetReverseMapping(ReverseFunction value) {
        Require(value, "");
        remapping = std::move(value);
    }

    int Count() const { return source->Count(); }
    bool IsReadOnly() const {
        // A source that has no IsReadOnly counts as changeable, so only the reverse mapping
        // decides.
        if constexpr (requires { source->IsReadOnly(); }) return !remapping || source->IsReadOnly();
        else return !remapping;
    }
    void Add(const TOut& item) { source->Add(Back(item)); }
    void Clear() { source->Clear(); }
    bool Contains(const TOut& item) const { return remapping ? source->Contains(remapping(item)) : Find(item).has_value(); }
    bool Remove(const TOut& item) {
        if (remapping) return source->Remove(remapping(item));
        auto found = Find(item);
        // Find hands out a copy, so the argument doesn't refer into the source while that removes
        // the element.
        return found && source->Remove(*found);
    }
    void CopyTo(std::vector<TOut>* array, int arrayIndex) const {
        if (!array) throw NullArgumentError("array", "Array is null.");
        if (arrayIndex < 0) throw OutOfRangeError("arrayIndex", "ArrayIndex is less than 0.");
        // Signed, so an index past the end fails even for an empty source: size 3 and index 5 give
        // -2, which is below 0.
        if (static_cast<int64_t>(array->size()) - arrayIndex < Count())
            throw ArgumentError(
                "",
                "The number of elements in the source ICollection<T> is greater than the available space from arrayIndex to the end of the destination array.");
        for (TOut item : *this) (*array)[arrayIndex++] = std::move(item);
    }

protected:
    using EnumerableMapper<TIn, TOut, Source>::source;

    TIn Back(const TOut& item) const {
        if (!remapping)
            throw NotSupportedError(
                "Adding or replacing items in the mapped collection is not supported unless a reverse mapping is provided.");
        return remapping(item);
    }

private:
    // Maps the elements in turn until one matches, so the first of several equal ones wins.
    std::optional<TIn> Find(const TOut& item) const {
        for (const TIn& element : *source)
            if (this->Mapping()(element) == item) return element;
        return std::nullopt;
    }

    ReverseFunction remapping;
};

}  // namespace toolkit
