#pragma once
#include "Engine/Data/Json.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/AssetManagement/IAssetLoadService.hpp"

namespace Game::inline AssetManagement {

// An asset that a table or a configuration names by its address, and that is there only while somebody needs
// it. Each Load is paired with a CleanUp.
template <class T>
class AssetLoadContainer {
 public:
  AssetLoadContainer() = default;
  explicit AssetLoadContainer(std::string address) : _assetReference(std::move(address)) {}

  bool IsValid() const { return _assetReference.IsValid(); }

  // Fails with the address when there is no such asset.
  Task<> Load(IAssetLoadService& assets) { _assetContainer = co_await assets.Load<T>(_assetReference); }
  void CleanUp(IAssetLoadService& assets) const { assets.Release<T>(_assetReference); }
  // Nothing before the load is over and after the last clean-up.
  std::shared_ptr<const T> Get() const { return _assetContainer ? _assetContainer->Asset : nullptr; }

  std::string Address() const { return _assetReference.Address(); }

 private:
  AssetReference _assetReference;
  std::shared_ptr<AssetContainer<T>> _assetContainer;
};

template <class T>
void ReadData(const DataReader& from, AssetLoadContainer<T>& container) {
  std::string address;
  ReadData(from, address);
  container = AssetLoadContainer<T>(std::move(address));
}
template <class T>
void WriteData(DataWriter& to, const AssetLoadContainer<T>& container) {
  WriteData(to, container.Address());
}

using AssetLoadContainerObject = AssetLoadContainer<Template>;
using AssetLoadContainerSprite = AssetLoadContainer<Picture>;
using AssetLoadContainerAudio = AssetLoadContainer<AudioClip>;

}  // namespace Game::inline AssetManagement
