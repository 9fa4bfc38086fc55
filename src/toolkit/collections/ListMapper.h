/*
 * Reads a list through a mapping and writes to it through the reverse, with no items stored here;
 * Contains and Remove both rest on IndexOf.
 */
#pragma once
#include "toolkit/collections/CollectionMapper.h"

namespace toolkit {

// The same view of a list, whose places it keeps.
template <class TIn, class TOut, class Source = List<TIn>>
class ListMapper : public CollectionMapper<TIn, TOut, Source> {
public:
    using CollectionMapper<TIn, TOut, Source>::CollectionMapper;

    TOut operator[](int index) const { return this->Mapping()((*source)[index]); }
    void Set(int index, const TOut& value) {
        // ObservableList gives only const items by index and tells of a change in Set, so a
        // source's own Set goes first.
        if constexpr (requires { source->Set(index, this->Back(value)); }) source->Set(index, this->Back(value));
        else (*source)[index] = this->Back(value);
    }
    // -1 when it isn't there.
    int IndexOf(const TOut& item) const {
        // With a reverse the search compares source items; without one it maps item after item
        // until one is equal.
        if (this->ReverseMapping()) return source->IndexOf(this->Back(item));
        for (int i = 0; i < source->Count(); ++i)
            if ((*this)[i] == item) return i;
        return -1;
    }
    bool Contains(const TOut& item) const { return IndexOf(item) >= 0; }
    void Insert(int index, const TOut& item) { source->Insert(index, this->Back(item)); }
    void RemoveAt(int index) { source->RemoveAt(index); }
    bool Remove(const TOut& item) {
        int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }

protected:
    using CollectionMapper<TIn, TOut, Source>::source;
};

}  // namespace toolkit
