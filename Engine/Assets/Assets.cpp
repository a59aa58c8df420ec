/*
 * Keeps the templates by address and finds assets for Take, where the type of the pointer passed
 * picks the Find that runs.
 */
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
  // References made apart differ even with equal text, so Release by address finds what Load
  // counted only because both get this one.
  return _addresses.try_emplace(address, address).first->second;
}

void Assets::Find(const std::string& address, std::shared_ptr<const Template>& asset) const {
  if (auto found = _templates.find(address); found != _templates.end()) asset = found->second;
}

// Without an owner the pointer still isn't null, so Take accepts it, and resetting it frees
// nothing.
void Assets::Find(const std::string& address, std::shared_ptr<const Picture>& asset) const {
  // Pictures live as long as the program, so nobody owns one.
  if (Pictures::Has(address)) asset = {std::shared_ptr<void>(), &Pictures::Find(address)};
}

void Assets::Find(const std::string& address, std::shared_ptr<const AudioClip>& asset) const {
  // A folder or a missing file leaves the asset empty, and Take throws.
  if (std::filesystem::is_regular_file(Folders::Assets() / "Audio" / address)) asset = _audio->Load(address);
}

void Assets::Find(const std::string& address, std::shared_ptr<const FontFamily>& asset) const {
  if (Fonts::Shared().Has(address)) asset = std::make_shared<const FontFamily>(address);
}

}  // namespace Engine
