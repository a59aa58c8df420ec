#pragma once
#include <unordered_map>

#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/ConfigSystem/IGoogleConfigService.hpp"

namespace Game::inline ConfigSystem {

// Reads the tables from the SDK's remote configuration. In a development build one from sheets wins.
class RemoteConfigService final : public IConfigService {
 public:
  // Reads all tables, so that none holds up the game later.
  void Initialize();

  bool DebugEnabled() override { return _mirvex->gameConfig().debug_enabled != 0; }

 private:
  const void* FindTable(TypeKey type, const std::type_info& info) override;
  const void* FindTable(const ConfigEntry& entry);
  const void* FindSheetTable(TypeKey type);

  Inject<Mirvex> _mirvex;
  Inject<IGoogleConfigService> _googleConfigService;
  std::unordered_map<TypeKey, ConfigEntry::Table> _configs;
};

}  // namespace Game::inline ConfigSystem
