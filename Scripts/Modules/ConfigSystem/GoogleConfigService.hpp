/*
 * Declares the service that keeps the tables loaded from sheets. `Load` fills the map through
 * `LoadEntry`, and `Get` only looks in it.
 */
#pragma once
#include <unordered_map>

#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"
#include "Scripts/Modules/ConfigSystem/IGoogleConfigService.hpp"

namespace Game::inline ConfigSystem {

class GoogleConfigService final : public IGoogleConfigService {
 public:
  Task<> Load() override;
  bool HasBegun() const override { return _hasBegun; }
  const void* Get(TypeKey type) const override;

 private:
  Task<bool> LoadEntry(const ConfigEntry& entry);  // false when a chosen table failed

  Inject<Preferences> _preferences;
  Inject<ConfigSheetDownloader> _downloader;
  // Owns the tables: a pointer from `Get` is good only while its entry stays here.
  std::unordered_map<TypeKey, ConfigEntry::Table> _configs;
  bool _hasBegun = false;
};

}  // namespace Game::inline ConfigSystem
