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

// The listeners of an event, whatever it tells them.
class Listeners {
  struct List;

 public:
  struct Slot {
    bool alive = true;
  };

  void Add(std::shared_ptr<Slot> slot);
  void Clear();
  bool Any() const;

  // Goes once through those who are there when it begins.
  class Round {
   public:
    explicit Round(const Listeners& listeners);
    ~Round();
    Round(const Round&) = delete;

    // Null after the last.
    Slot* Next();

   private:
    std::shared_ptr<List> _list;
    std::shared_ptr<Slot> _slot;
    size_t _next = 0, _count = 0;
  };

 private:
  std::shared_ptr<List> _list;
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
  void Clear() { _listeners.Clear(); }

  bool HasListeners() const { return _listeners.Any(); }

  void operator()(Args... args) const {
    Listeners::Round round(_listeners);
    while (auto* slot = round.Next()) static_cast<Slot*>(slot)->listener(args...);
  }

 private:
  struct Slot : Listeners::Slot {
    explicit Slot(Listener listener) : listener(std::move(listener)) {}
    Listener listener;
  };

  std::shared_ptr<Slot> Add(Listener listener) {
    auto slot = std::make_shared<Slot>(std::move(listener));
    _listeners.Add(slot);
    return slot;
  }

  Listeners _listeners;
};

}  // namespace Engine
