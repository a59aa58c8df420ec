#pragma once
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

// Ends a subscription when it is destroyed. The listener keeps it as a member.
class Connection {
 public:
  Connection() = default;
  explicit Connection(std::shared_ptr<bool> alive) : _alive(std::move(alive)) {}
  Connection(Connection&&) noexcept = default;
  Connection& operator=(Connection&& o) noexcept {
    if (this != &o) {
      Disconnect();
      _alive = std::move(o._alive);
    }
    return *this;
  }
  ~Connection() { Disconnect(); }

  void Disconnect() {
    if (_alive) *_alive = false;
    _alive.reset();
  }
  bool IsConnected() const { return _alive && *_alive; }

 private:
  std::shared_ptr<bool> _alive;
};

// Several subscriptions that end together: `_connections += event.Connect(...)`.
class Connections {
 public:
  void operator+=(Connection connection) { _list.push_back(std::move(connection)); }
  void Clear() { _list.clear(); }

 private:
  std::vector<Connection> _list;
};

// Raised like a function. Listeners are called in the order in which they came. They may come and go, and
// the event itself may be destroyed, while it is being raised: who came meanwhile waits for the next time.
template <class... Args>
class Event {
 public:
  using Listener = std::function<void(Args...)>;

  [[nodiscard]] Connection Connect(Listener listener) {
    auto slot = Add(std::move(listener));
    return Connection(std::shared_ptr<bool>(slot, &slot->alive));
  }
  template <class T, class Base, class Result>
  [[nodiscard]] Connection Connect(T* object, Result (Base::*method)(Args...)) {
    return Connect([object, method](Args... args) { (object->*method)(args...); });
  }

  // For a listener that lives at least as long as the event, such as a window that hears its own button.
  void Always(Listener listener) { Add(std::move(listener)); }

  // Replaces all listeners by this one.
  void Set(Listener listener) {
    Clear();
    Always(std::move(listener));
  }
  void Clear() {
    if (!_slots) return;
    for (auto& slot : _slots->list) slot->alive = false;
  }

  bool HasListeners() const {
    if (!_slots) return false;
    for (auto& slot : _slots->list)
      if (slot->alive) return true;
    return false;
  }

  void operator()(Args... args) const {
    if (!_slots || _slots->list.empty()) return;
    std::shared_ptr<Slots> slots = _slots;
    Raising raising(*slots);
    for (size_t i = 0, count = slots->list.size(); i < count; ++i) {
      std::shared_ptr<Slot> slot = slots->list[i];
      if (slot->alive) slot->listener(args...);
    }
  }

 private:
  struct Slot {
    Listener listener;
    bool alive = true;
  };
  struct Slots {
    std::vector<std::shared_ptr<Slot>> list;
    int raising = 0;

    void Tidy() {
      if (raising == 0) std::erase_if(list, [](auto& slot) { return !slot->alive; });
    }
  };
  struct Raising {
    explicit Raising(Slots& slots) : slots(slots) { ++slots.raising; }
    ~Raising() {
      --slots.raising;
      slots.Tidy();
    }
    Slots& slots;
  };

  std::shared_ptr<Slot> Add(Listener listener) {
    if (!_slots) _slots = std::make_shared<Slots>();
    _slots->Tidy();
    _slots->list.push_back(std::make_shared<Slot>(Slot{std::move(listener)}));
    return _slots->list.back();
  }

  std::shared_ptr<Slots> _slots;
};

}  // namespace Engine
