#pragma once
#include <compare>
#include <memory>
#include <string>

namespace Engine {

// Names one asset by its address. Copies are the same reference; two that were made apart are different, also
// with one address, and are loaded and released independently.
class AssetReference {
 public:
  AssetReference() = default;  // names nothing
  explicit AssetReference(std::string address)
      : _address(std::make_shared<std::string>(std::move(address))) {}

  bool IsValid() const { return _address && !_address->empty(); }
  std::string Address() const { return _address ? *_address : std::string(); }

  auto operator<=>(const AssetReference&) const = default;

 private:
  std::shared_ptr<const std::string> _address;
};

}  // namespace Engine
