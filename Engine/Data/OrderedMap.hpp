#pragma once
#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <utility>
#include <vector>

namespace Engine {

// A map that keeps the order in which its keys came, as saves and weighted draws need it. A look-up walks
// through the entries, so it is meant for some dozens of them. A new key moves the values: keep no
// references.
template <class K, class V>
class OrderedMap {
 public:
  using value_type = std::pair<K, V>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> entries) : _entries(entries) {}

  // Nothing when the key is missing.
  template <class Key>
  V* Find(const Key& key) {
    auto found = At(_entries, key);
    return found != _entries.end() ? &found->second : nullptr;
  }
  template <class Key>
  const V* Find(const Key& key) const {
    return const_cast<OrderedMap*>(this)->Find(key);
  }
  template <class Key>
  bool contains(const Key& key) const {
    return Find(key) != nullptr;
  }
  template <class Key>
  const V& at(const Key& key) const {
    if (const V* value = Find(key)) return *value;
    throw std::out_of_range("no such key");
  }
  V& operator[](const K& key) {
    if (V* value = Find(key)) return *value;
    return _entries.emplace_back(key, V()).second;
  }
  template <class Key>
  void erase(const Key& key) {
    if (auto found = At(_entries, key); found != _entries.end()) _entries.erase(found);
  }

  auto begin() { return _entries.begin(); }
  auto end() { return _entries.end(); }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  size_t size() const { return _entries.size(); }
  bool empty() const { return _entries.empty(); }
  void clear() { _entries.clear(); }

  bool operator==(const OrderedMap&) const = default;

 private:
  template <class Key>
  static auto At(std::vector<value_type>& entries, const Key& key) {
    return std::find_if(entries.begin(), entries.end(), [&](auto& entry) { return entry.first == key; });
  }

  std::vector<value_type> _entries;
};

}  // namespace Engine
