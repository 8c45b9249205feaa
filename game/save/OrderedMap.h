#pragma once
#include <utility>
#include <vector>

/// A small map that keeps its entries in the order in which they were added, as the save file does.
template <class Key, class Value>
class OrderedMap {
public:
    OrderedMap() = default;
    OrderedMap(std::initializer_list<std::pair<Key, Value>> entries) : entries(entries) {}

    /// The key's value, or missing.
    Value* Find(const Key& key) {
        for (auto& entry : entries) {
            if (entry.first == key) return &entry.second;
        }
        return nullptr;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return Find(key) != nullptr; }

    /// Adds the key if it isn't there yet.
    Value& operator[](const Key& key) {
        if (Value* found = Find(key)) return *found;
        return entries.emplace_back(key, Value()).second;
    }

    bool empty() const { return entries.empty(); }
    size_t size() const { return entries.size(); }
    void clear() { entries.clear(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<std::pair<Key, Value>> entries;
};
