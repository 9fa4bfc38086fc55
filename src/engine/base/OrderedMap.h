/*
 * Keeps the pairs in a vector and, above 16 entries, also a hash index from key to position.
 * Lookups by key go through Place, which answers size() for a missing key: find then gives end(),
 * and operator[] appends. Adding extends the index, while erasing shifts positions and so rebuilds
 * or drops it.
 */
#pragma once
#include <cstddef>
#include <initializer_list>
#include <unordered_map>
#include <utility>
#include <vector>

// A map that is walked in the order in which its keys were added. Overwriting a value keeps its place.
// Small maps are searched straight through; larger ones keep an index.
template <class K, class V>
class OrderedMap {
public:
    using value_type = std::pair<K, V>;
    using iterator = typename std::vector<value_type>::iterator;
    using const_iterator = typename std::vector<value_type>::const_iterator;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> items) {
        // A key listed twice keeps its first place and takes the last value.
        for (auto& [key, value] : items) (*this)[key] = value;
    }

    // Keys must not be changed through an iterator, as the index would still hold the old one.
    iterator begin() { return items_.begin(); }
    iterator end() { return items_.end(); }
    const_iterator begin() const { return items_.begin(); }
    const_iterator end() const { return items_.end(); }
    size_t size() const { return items_.size(); }
    bool empty() const { return items_.empty(); }

    iterator find(const K& key) { return items_.begin() + Place(key); }
    const_iterator find(const K& key) const { return items_.begin() + Place(key); }
    bool contains(const K& key) const { return Place(key) < items_.size(); }
    // The value under the key, or nullptr.
    V* Get(const K& key) {
        size_t place = Place(key);
        return place < items_.size() ? &items_[place].second : nullptr;
    }
    const V* Get(const K& key) const { return const_cast<OrderedMap*>(this)->Get(key); }

    // Adding a key may move the vector's storage, so references and iterators from before don't
    // outlast it.
    V& operator[](const K& key) {
        size_t place = Place(key);
        if (place == items_.size()) {
            items_.emplace_back(key, V());
            // An empty index means at most 16 entries so far; the 17th makes Reindex enter all of
            // them at once.
            if (!index_.empty()) index_.emplace(key, place);
            else if (items_.size() > INDEX_FROM) Reindex();
        }
        return items_[place].second;
    }

    size_t erase(const K& key) {
        size_t place = Place(key);
        if (place == items_.size()) return 0;
        erase(items_.begin() + place);
        return 1;
    }
    iterator erase(const_iterator position) {
        auto next = items_.erase(position);
        // Entries behind the erased one moved down by one, so their stored positions are wrong.
        // Going from 17 to 16 leaves no index.
        Reindex();
        return next;
    }
    void clear() {
        items_.clear();
        index_.clear();
    }

    // Order counts: the same pairs added in another order are not equal.
    bool operator==(const OrderedMap& other) const { return items_ == other.items_; }

private:
    static constexpr size_t INDEX_FROM = 16;

    size_t Place(const K& key) const {
        if (!index_.empty()) {
            auto found = index_.find(key);
            return found == index_.end() ? items_.size() : found->second;
        }
        size_t i = 0;
        while (i < items_.size() && !(items_[i].first == key)) ++i;
        return i;
    }
    void Reindex() {
        index_.clear();
        if (items_.size() <= INDEX_FROM) return;
        for (size_t i = 0; i < items_.size(); ++i) index_.emplace(items_[i].first, i);
    }

    std::vector<value_type> items_;
    std::unordered_map<K, size_t> index_;
};
