#pragma once
#include <functional>
#include <memory>
#include <new>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "Engine/Core/Event.hpp"
#include "Engine/Core/Life.hpp"

namespace Engine {

// One key a type, the same in every source.
using TypeKey = const void*;
template <class T>
inline constexpr char TypeMark = 0;
template <class T>
constexpr TypeKey KeyOf() {
  return &TypeMark<std::remove_cv_t<T>>;
}

std::string TypeName(const std::type_info& type);

// Makes services and keeps them: each once, on first use or at Start, destroyed in reverse order. A child
// container also finds what its parent has.
//
//   container.Bind<EnergyService, IEnergyService>();
//   container.Get<IEnergyService>().Spend(5);
class Container {
 public:
  explicit Container(std::string name, Container* parent = nullptr);
  ~Container();
  Container(const Container&) = delete;

  // Binds a class under its own name and those of its interfaces. It is made on first use.
  template <class T, class... Interfaces>
  void Bind() {
    Add<T, Interfaces...>(Maker<T>(), false);
  }
  // The same, but made by Start at the latest.
  template <class T, class... Interfaces>
  void BindEager() {
    Add<T, Interfaces...>(Maker<T>(), true);
  }
  // Something that lives elsewhere, and longer than this container.
  template <class T, class... Interfaces>
  void BindExisting(T& object) {
    Add<T, Interfaces...>([&object](Container&) { return Made{&object, {}}; }, false);
  }

  // Its services are still there. What was made with them must go now.
  Event<> OnEnd;

  // Makes the eager services in the order in which they were bound.
  void Start();

  // A service that is bound nowhere is a programming error, and throws.
  template <class T>
  T& Get() {
    return *static_cast<T*>(Resolve(KeyOf<T>(), typeid(T)));
  }
  // Nothing when it isn't bound.
  template <class T>
  T* Find() {
    return static_cast<T*>(TryResolve(KeyOf<T>()));
  }
  // All services of this container that were bound under T, in the order of binding.
  template <class T>
  std::vector<T*> All() {
    std::vector<T*> all;
    for (void* object : ResolveAll(KeyOf<T>())) all.push_back(static_cast<T*>(object));
    return all;
  }

  Container* Parent() const { return _parent; }

  // Makes every service and names what their members ask for but nobody bound. The running game scene also
  // answers for each InGame that the program calls something of. For tests.
  std::vector<std::string> FindMissing();

  // The container whose service, or whose component, is being made.
  static Container* Current();
  // The container of the running game scene, if there is one.
  static Container* Game();
  static void SetGame(Container* container);

  // While it lives, what is made gets its services from this container.
  class Scope {
   public:
    explicit Scope(Container* container);
    ~Scope();
    Scope(const Scope&) = delete;

   private:
    Container* _before;
  };

 private:
  friend class InjectBase;
  template <class T>
  friend class InGame;
  struct Made {
    void* object;
    std::function<void()> destroy;
  };
  using Make = std::function<Made(Container&)>;
  struct Face {
    TypeKey key;
    void* (*cast)(void*);
  };
  struct Service {
    std::string name;
    Make make;
    std::vector<Face> faces;
    bool eager = false;
    bool making = false;
    void* object = nullptr;
    std::function<void()> destroy;
  };

  template <class T>
  static Make Maker() {
    return [](Container&) {
      // The object's life is known before its constructor runs, so that tasks started there belong to it.
      Owner<Life> life(new Life);
      void* memory = ::operator new(sizeof(T), std::align_val_t(alignof(T)));
      Lives::Announce(memory, life);
      T* object;
      try {
        object = new (memory) T();
      } catch (...) {
        life->End();
        Lives::Forget(memory);
        ::operator delete(memory, std::align_val_t(alignof(T)));
        throw;
      }
      return Made{object, [object, life] {
                    life->End();
                    object->~T();
                    Lives::Forget(object);
                    ::operator delete(object, std::align_val_t(alignof(T)));
                  }};
    };
  }

  template <class T, class... Interfaces>
  void Add(Make make, bool eager) {
    Service service{TypeName(typeid(T)), std::move(make), {}, eager, false, nullptr, {}};
    service.faces.push_back({KeyOf<T>(), [](void* object) { return object; }});
    (service.faces.push_back({KeyOf<Interfaces>(),
                              [](void* object) {
                                return static_cast<void*>(static_cast<Interfaces*>(static_cast<T*>(object)));
                              }}),
     ...);
    Add(std::move(service));
  }

  void Add(Service service);
  bool Knows(TypeKey key) const;
  void* Resolve(TypeKey key, const std::type_info& type);
  void* TryResolve(TypeKey key);
  std::vector<void*> ResolveAll(TypeKey key);
  void* Object(Service& service);
  void NoteInjection(TypeKey key, const std::type_info& type);
  static bool NoteInGame(TypeKey key, const std::type_info& type);

  std::string _name;
  Container* _parent;
  std::vector<std::unique_ptr<Service>> _services;
  std::unordered_map<TypeKey, std::pair<Service*, void* (*)(void*)>> _faces;
  std::vector<Service*> _made;
  std::unordered_map<TypeKey, const std::type_info*> _asked;
};

class InjectBase {
 protected:
  InjectBase(TypeKey key, const std::type_info& type);
  Container* _container;
};

// A service that a class needs, found on first use, so that services may know each other:
//   Inject<IConfigService> _configs;
template <class T>
class Inject : InjectBase {
 public:
  Inject() : InjectBase(KeyOf<T>(), typeid(T)) {}

  T& Get() const {
    if (!_service) {
      if (!_container)
        throw std::logic_error("made outside a container, so it has no " + TypeName(typeid(T)));
      _service = &_container->Get<T>();
    }
    return *_service;
  }
  T* operator->() const { return &Get(); }
  T& operator*() const { return Get(); }

 private:
  mutable T* _service = nullptr;
};

// A service that may be missing where only a part of the game runs, as in its tests: test it before use.
template <class T>
class InjectIfBound : InjectBase {
 public:
  InjectIfBound() : InjectBase(KeyOf<T>(), typeid(T)) {}
  T* Get() const {
    if (!_service && _container) _service = _container->Find<T>();
    return _service;
  }
  T* operator->() const { return Get(); }
  explicit operator bool() const { return Get() != nullptr; }

 private:
  mutable T* _service = nullptr;
};

// A service of the running game scene, for code that lives longer: looked up at each use, empty while no
// game scene is loaded.
template <class T>
class InGame {
 public:
  T* Get() const { return Container::Game() ? Container::Game()->Find<T>() : nullptr; }
  T* operator->() const {
    static_cast<void>(&_isNoted);  // no code, but without a use the compiler would leave it out
    if (T* service = Get()) return service;
    throw std::logic_error("no game scene is loaded that has " + TypeName(typeid(T)));
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return Get() != nullptr; }

 private:
  // For FindMissing, as the program starts: most InGames live for one call, which a test may never reach.
  static inline const bool _isNoted = Container::NoteInGame(KeyOf<T>(), typeid(T));
};

}  // namespace Engine
