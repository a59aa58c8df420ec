#include "Engine/Assets/Assets.hpp"

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Text/Fonts.hpp"

namespace Engine {

void Assets::Register(const std::string& address, Template made) {
  bool isNew = _templates.emplace(address, std::make_shared<const Template>(std::move(made))).second;
  if (!isNew) throw std::logic_error("two templates have the address " + address);
}

const AssetReference& Assets::ReferenceTo(const std::string& address) {
  return _addresses.try_emplace(address, address).first->second;
}

template <>
std::shared_ptr<const Template> Assets::Find(const std::string& address) {
  auto found = _templates.find(address);
  return found == _templates.end() ? nullptr : found->second;
}

template <>
std::shared_ptr<const Picture> Assets::Find(const std::string& address) {
  if (!Pictures::Has(address)) return nullptr;
  return {std::shared_ptr<void>(), &Pictures::Find(address)};  // lives as long as the program
}

template <>
std::shared_ptr<const AudioClip> Assets::Find(const std::string& address) {
  if (!std::filesystem::is_regular_file(Folders::Assets() / "Audio" / address)) return nullptr;
  return _audio->Load(address);
}

template <>
std::shared_ptr<const FontFamily> Assets::Find(const std::string& address) {
  return Fonts::Shared().Has(address) ? std::make_shared<const FontFamily>(address) : nullptr;
}

}  // namespace Engine
