/*
 * Maps type keys to services and makes a service when it is first asked for. A lookup that finds
 * no key here goes on to the parent; otherwise Object makes or returns the service, and the face's
 * cast gives the pointer for the type asked for. While a constructor runs, its container is the
 * current one, which is how Inject members learn whom to ask later.
 */
#include "Engine/Core/Container.hpp"

#include <fmt/format.h>

#include <boost/core/demangle.hpp>
#include <stdexcept>

namespace Engine {
namespace {

Container* current = nullptr;
Container* game = nullptr;

// What each InGame needs. It is filled before main, when a global might not exist yet.
auto& AskedInGame() {
  static std::unordered_map<TypeKey, const std::type_info*> asked;
  return asked;
}

}  // namespace

std::string TypeName(const std::type_info& type) { return boost::core::demangle(type.name()); }

Container::Container(std::string name, Container* parent) : _name(std::move(name)), _parent(parent) {}

Container::~Container() {
  OnEnd();
  if (game == this) game = nullptr;
  // The list is checked anew each time, because a destructor may ask for a service that wasn't
  // made yet, which Object then appends here.
  while (!_made.empty()) {
    Service* service = _made.back();
    _made.pop_back();
    if (service->destroy) std::exchange(service->destroy, {})();
    service->object = nullptr;
  }
}

void Container::Start() {
  // By index, since a constructor may bind further services and so reallocate the vector.
  for (size_t i = 0; i < _services.size(); ++i)
    if (_services[i]->eager) Object(*_services[i]);
}

std::vector<std::string> Container::FindMissing() {
  for (size_t i = 0; i < _services.size(); ++i) Object(*_services[i]);
  if (this == game) _asked.insert(AskedInGame().begin(), AskedInGame().end());
  std::vector<std::string> missing;
  for (auto& [key, type] : _asked)
    if (!Knows(key)) missing.push_back(TypeName(*type));
  return missing;
}

Container* Container::Current() { return current; }
Container* Container::Game() { return game; }
void Container::SetGame(Container* container) { game = container; }

Container::Scope::Scope(Container* container) : _before(current) { current = container; }
Container::Scope::~Scope() { current = _before; }

void Container::Add(Service service) {
  // Each service has its own allocation, so that the pointers in _faces and _made stay valid when
  // the vector grows.
  _services.push_back(std::make_unique<Service>(std::move(service)));
  Service* added = _services.back().get();
  // Several services may share an interface such as IInitializable: All finds them, Get the first.
  for (const Face& face : added->faces) _faces.try_emplace(face.key, added, face.cast);
}

bool Container::Knows(TypeKey key) const { return _faces.contains(key) || (_parent && _parent->Knows(key)); }

void* Container::Resolve(TypeKey key, const std::type_info& type) {
  if (void* object = TryResolve(key)) return object;
  throw std::logic_error(fmt::format("{} is not bound in the {} container", TypeName(type), _name));
}

void* Container::TryResolve(TypeKey key) {
  auto found = _faces.find(key);
  if (found == _faces.end()) return _parent ? _parent->TryResolve(key) : nullptr;
  return found->second.second(Object(*found->second.first));
}

std::vector<void*> Container::ResolveAll(TypeKey key) {
  std::vector<void*> all;
  for (size_t i = 0; i < _services.size(); ++i)
    for (const Face& face : _services[i]->faces)
      if (face.key == key) all.push_back(face.cast(Object(*_services[i])));
  return all;
}

void* Container::Object(Service& service) {
  if (service.object) return service.object;
  // Two constructors that ask for each other end up here: the first service is still marked when
  // the second one asks for it.
  if (service.making) throw std::logic_error(service.name + " needs itself while it is being made");
  service.making = true;
  Scope scope(this);
  Made made;
  try {
    made = service.make(*this);
  } catch (...) {
    // Without this, a later request would report a cycle instead of trying again.
    service.making = false;
    throw;
  }
  service.making = false;
  service.object = made.object;
  service.destroy = std::move(made.destroy);
  // Appended only once the constructor has returned, so the services it asked for stand earlier in
  // the list and are destroyed later.
  _made.push_back(&service);
  return service.object;
}

void Container::NoteInjection(TypeKey key, const std::type_info& type) { _asked.try_emplace(key, &type); }

bool Container::NoteInGame(TypeKey key, const std::type_info& type) {
  return AskedInGame().try_emplace(key, &type).second;
}

InjectBase::InjectBase(TypeKey key, const std::type_info& type) : _container(Container::Current()) {
  // Noted at construction, so that FindMissing also learns of members that are never used.
  if (_container) _container->NoteInjection(key, type);
}

}  // namespace Engine
