#pragma once
#include <initializer_list>
#include <list>
#include <unordered_map>
#include <utility>

namespace Engine {

// Hash map that iterates in insertion order, which keeps save files and iteration deterministic.
// Pointers and references to a value stay valid until its entry is removed.
template <class K, class V>
class OrderedMap {
 public:
  using Entry = std::pair<const K, V>;
  using iterator = typename std::list<Entry>::iterator;
  using const_iterator = typename std::list<Entry>::const_iterator;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries) Set(entry.first, entry.second);
  }
  OrderedMap(const OrderedMap& other) : _entries(other._entries) { Reindex(); }
  OrderedMap(OrderedMap&& other) noexcept : _entries(std::move(other._entries)), _index(std::move(other._index)) {
    other.Clear();
  }
  OrderedMap& operator=(const OrderedMap& other) {
    if (this != &other) {
      Clear();
      for (const Entry& entry : other) Set(entry.first, entry.second);
    }
    return *this;
  }
  OrderedMap& operator=(OrderedMap&& other) noexcept {
    if (this != &other) {
      _entries = std::move(other._entries);
      _index = std::move(other._index);
      other.Clear();
    }
    return *this;
  }

  // Inserts a default-constructed value if the key is missing.
  V& operator[](const K& key) {
    if (V* value = Find(key)) return *value;
    _entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(key), std::forward_as_tuple());
    _index.emplace(key, std::prev(_entries.end()));
    return _entries.back().second;
  }
  void Set(const K& key, V value) {
    if (V* present = Find(key)) {
      *present = std::move(value);
      return;
    }
    _entries.emplace_back(key, std::move(value));
    _index.emplace(key, std::prev(_entries.end()));
  }
  V* Find(const K& key) {
    auto found = _index.find(key);
    return found == _index.end() ? nullptr : &found->second->second;
  }
  const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  bool Contains(const K& key) const { return _index.contains(key); }
  bool Remove(const K& key) {
    auto found = _index.find(key);
    if (found == _index.end()) return false;
    auto entry = found->second;
    _index.erase(found);
    _entries.erase(entry);  // last, because `key` may refer to the entry's own key
    return true;
  }
  void Clear() {
    _index.clear();
    _entries.clear();
  }
  int Count() const { return static_cast<int>(_entries.size()); }
  bool IsEmpty() const { return _entries.empty(); }

  iterator begin() { return _entries.begin(); }
  iterator end() { return _entries.end(); }
  const_iterator begin() const { return _entries.begin(); }
  const_iterator end() const { return _entries.end(); }

  // Order-sensitive: the same entries in another order compare unequal.
  friend bool operator==(const OrderedMap& a, const OrderedMap& b) { return a._entries == b._entries; }

 private:
  void Reindex() {
    for (auto entry = _entries.begin(); entry != _entries.end(); ++entry) _index.emplace(entry->first, entry);
  }

  std::list<Entry> _entries;
  std::unordered_map<K, iterator> _index;
};

}  // namespace Engine
