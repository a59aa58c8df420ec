#pragma once
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <tuple>

#include "Engine/Assets/AssetReference.hpp"
#include "Engine/Audio/Audio.hpp"
#include "Engine/Core/Container.hpp"
#include "Engine/Core/Task.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Scene/Template.hpp"

namespace Engine {

// One of Fonts' families. Its files are opened when the first text needs them.
struct FontFamily {
  std::string name;
};

// What all who loaded one reference share. Empty before the first load and after the last release.
template <class T>
struct AssetContainer {
  std::shared_ptr<const T> Asset;
};

// Loads Template, Picture, AudioClip and FontFamily by address and keeps them until each load has been
// released.
//
//   auto raider = co_await _assets->Load<Template>("Enemies/Raider");
//   Instantiate(*raider, {.Parent = &road});
//   _assets->Release<Template>("Enemies/Raider");
class Assets {
 public:
  // Makes a template known. An address that is taken is a programming error.
  void Register(const std::string& address, Template made);

  // Fails with the address when there is no such asset. That load counts too, and a later one tries again.
  template <class T>
  Task<std::shared_ptr<AssetContainer<T>>> Load(AssetReference reference) {
    co_return Take<T>(reference);
  }
  template <class T>
  Task<std::shared_ptr<const T>> Load(std::string address) {
    co_return Take<T>(ReferenceTo(address))->Asset;
  }

  // One release for each load. One too many does nothing.
  template <class T>
  void Release(const AssetReference& reference) {
    auto& shelf = std::get<Shelf<T>>(_shelves);
    auto found = shelf.find(reference);
    if (found == shelf.end() || --found->second.users > 0) return;
    found->second.container->Asset.reset();
    shelf.erase(found);
  }
  template <class T>
  void Release(const std::string& address) {
    Release<T>(ReferenceTo(address));
  }

 private:
  template <class T>
  struct Loaded {
    std::shared_ptr<AssetContainer<T>> container = std::make_shared<AssetContainer<T>>();
    int users = 0;
  };
  template <class T>
  using Shelf = std::map<AssetReference, Loaded<T>>;

  template <class T>
  std::shared_ptr<AssetContainer<T>> Take(const AssetReference& reference) {
    Loaded<T>& loaded = std::get<Shelf<T>>(_shelves)[reference];
    ++loaded.users;
    auto& asset = loaded.container->Asset;
    if (!asset) Find(reference.Address(), asset);
    if (!asset) throw std::runtime_error("Failed to load container " + reference.Address());
    return loaded.container;
  }

  // They leave the asset empty when there is none at this address.
  void Find(const std::string& address, std::shared_ptr<const Template>& asset) const;
  void Find(const std::string& address, std::shared_ptr<const Picture>& asset) const;
  void Find(const std::string& address, std::shared_ptr<const AudioClip>& asset) const;
  void Find(const std::string& address, std::shared_ptr<const FontFamily>& asset) const;
  // The same one for each use of an address.
  const AssetReference& ReferenceTo(const std::string& address);

  Inject<Audio> _audio;
  std::map<std::string, std::shared_ptr<const Template>> _templates;
  std::map<std::string, AssetReference> _addresses;
  std::tuple<Shelf<Template>, Shelf<Picture>, Shelf<AudioClip>, Shelf<FontFamily>> _shelves;
};

}  // namespace Engine
