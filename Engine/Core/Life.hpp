#pragma once
#include <cstdint>
#include <type_traits>
#include <utility>

#include "Engine/Core/Pooled.hpp"

namespace Engine {

class TaskCore;
class WaitCore;

// Counts its owners itself, so that a plain pointer can become an owner again.
class Counted : public Pooled {
 public:
  void Hold() { ++_owners; }
  void Drop() {
    if (--_owners == 0) delete this;
  }
  int Owners() const { return _owners; }

 protected:
  Counted() = default;
  Counted(const Counted&) = delete;
  virtual ~Counted() = default;

 private:
  int _owners = 0;
};

// One owner of something Counted.
template <class T>
class Owner {
 public:
  Owner() = default;
  explicit Owner(T* object) : _object(object) {
    if (_object) _object->Hold();
  }
  Owner(const Owner& o) : Owner(o._object) {}
  Owner(Owner&& o) noexcept : _object(std::exchange(o._object, nullptr)) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Owner(const Owner<U>& o) : Owner(o.Get()) {}
  ~Owner() {
    if (_object) _object->Drop();
  }
  Owner& operator=(Owner o) noexcept {
    std::swap(_object, o._object);
    return *this;
  }

  T* Get() const { return _object; }
  T* operator->() const { return _object; }
  T& operator*() const { return *_object; }
  explicit operator bool() const { return _object != nullptr; }

 private:
  T* _object = nullptr;
};

// Stands for a life, and tells whether it lasts. The answers for all lives lie close together, so that asking
// for a whole crowd stays within the processor's cache.
class LifeMark {
 public:
  bool Lasts() const { return _rounds[_slot] == _round; }

 private:
  friend class Life;
  static LifeMark Begin();
  void End() const;

  static constinit const uint32_t* _rounds;  // by slot: counts up at each end, then the slot serves again
  uint32_t _slot = 0, _round = 0;            // as it is made, it stands for none
};

// The life of one object, as seen by those who may outlive it: references become empty and tasks end
// when it is over. Nobody but the object's maker ends it.
class Life final : public Counted {
 public:
  bool IsOver() const { return !_mark.Lasts(); }
  LifeMark Mark() const { return _mark; }
  // Ends the object's tasks. Called before its destructor, while all its members still stand.
  void End();

  // Over soon after the end, when all who went together are gone.
  const Owner<WaitCore>& WhenOver();

  Life();
  ~Life() override;

 private:
  friend class TaskCore;
  TaskCore* _tasks = nullptr;
  Owner<WaitCore> _whenOver;
  const LifeMark _mark = LifeMark::Begin();
};

// The base of what can be kept in a Ref: scene objects, components, and whoever wants it.
class Living {
 public:
  Living() : _life(new Life) {}
  Living(const Living&) : Living() {}
  Living& operator=(const Living&) { return *this; }
  virtual ~Living() { EndLife(); }

  const Owner<Life>& GetLife() const { return _life; }

 protected:
  void EndLife() { _life->End(); }

 private:
  Owner<Life> _life;
};

// Services needn't derive from anything: the container announces the life of what it makes, by address.
class Lives {
 public:
  static void Announce(const void* object, const Owner<Life>& life);
  static void Forget(const void* object);
  static Life* Find(const void* object);

  // The life behind any object, or none.
  template <class T>
  static Life* Of(T& object) {
    if constexpr (std::is_base_of_v<Living, std::remove_cvref_t<T>>) {
      return object.GetLife().Get();
    } else if constexpr (std::is_polymorphic_v<std::remove_cvref_t<T>>) {
      if (auto* living = dynamic_cast<const Living*>(&object)) return living->GetLife().Get();
      return Find(dynamic_cast<const void*>(&object));
    } else if constexpr (std::is_class_v<std::remove_cvref_t<T>>) {
      return Find(&object);
    } else {
      return nullptr;
    }
  }
};

// A reference that notices: empty once the object is gone. T may be an interface of the object.
// Whatever keeps an object beyond one call keeps a Ref to it.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : _object(object) {
    if (const Life* life = object ? Lives::Of(*object) : nullptr) _life = life->Mark();
  }
  Ref(T& object) : Ref(&object) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& o) : _object(o.Get()), _life(o._life) {}

  T* Get() const { return _life.Lasts() ? _object : nullptr; }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  explicit operator bool() const { return Get() != nullptr; }
  bool operator==(const Ref& o) const { return Get() == o.Get(); }
  bool operator==(const T* o) const { return Get() == o; }
  bool operator==(std::nullptr_t) const { return Get() == nullptr; }

 private:
  template <class U>
  friend class Ref;
  T* _object = nullptr;
  LifeMark _life;
};

}  // namespace Engine
