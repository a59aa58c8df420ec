#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline ConfigSystem {

// The chosen sheet version of one table.
struct ConfigurationData {
  std::string Name;  // its key in the preferences
  int Value = 0;
};

// The chosen sheet versions of all tables at once.
class PrefsData {
 public:
  std::vector<ConfigurationData> Data() const;  // in the order of the registry
  void ResetConfiguration();

  // A snapshot in memory, which outlasts a wipe of the preferences.
  void SaveConfiguration() { _configuration = Data(); }
  void RestoreConfiguration();

  std::string JsonConfiguration();
  // A text that is broken, or names a key twice or one that is no version's, is logged and changes nothing.
  void ApplyConfiguration(std::string_view json);

 private:
  Inject<Preferences> _preferences;
  std::vector<ConfigurationData> _configuration;
};

}  // namespace Game::inline ConfigSystem
