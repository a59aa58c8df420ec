/*
 * Lists, resets, saves and restores the sheet versions chosen for the tables, and exchanges them
 * as JSON. The live values are in the preferences, while `_configuration` holds a saved copy that
 * can be written back.
 */
#include "Scripts/Modules/ConfigSystem/PrefsData.hpp"

#include "Engine/Data/Json.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"

namespace Game::inline ConfigSystem {

struct PrefsIntData {
  std::string Key;
  int Value = ConfigEntry::NoSheet;
};
// The JSON code finds the members through this description, so a new one must be listed here too.
BOOST_DESCRIBE_STRUCT(PrefsIntData, (), (Key, Value))

struct PrefsConfig {
  std::vector<PrefsIntData> IntData;
};
BOOST_DESCRIBE_STRUCT(PrefsConfig, (), (IntData))

std::vector<ConfigurationData> PrefsData::Data() const {
  std::vector<ConfigurationData> rows;
  for (const ConfigEntry& entry : ConfigRegistry::All())
    rows.push_back({entry.PrefsKey, entry.Version(*_preferences)});
  return rows;
}

// Changes only the preferences. `_configuration` stays, so `RestoreConfiguration` can bring the
// saved versions back.
void PrefsData::ResetConfiguration() {
  for (const ConfigEntry& entry : ConfigRegistry::All())
    entry.SetVersion(*_preferences, ConfigEntry::NoSheet);
}

void PrefsData::RestoreConfiguration() {
  for (const auto& [key, version] : _configuration) _preferences->SetInt(key, version);
}

std::string PrefsData::JsonConfiguration() {
  // Refreshes `_configuration` first, because the JSON is built from it and not from the
  // preferences.
  SaveConfiguration();
  PrefsConfig config;
  for (const auto& [key, version] : _configuration) config.IntData.push_back({key, version});
  return ToJson(config);
}

void PrefsData::ApplyConfiguration(std::string_view json) {
  try {
    // The optional lets a JSON null through the parser, to be refused below with a clear message.
    auto config = FromJsonStrictly<std::optional<PrefsConfig>>(json);
    if (!config) throw DataError("the configuration is empty");
    // Rows are gathered aside and taken over once all have passed. If the third of three keys is
    // unknown, the first two aren't applied either.
    std::vector<ConfigurationData> rows;
    for (const auto& [key, version] : config->IntData) {
      if (!std::ranges::count(ConfigRegistry::All(), key, &ConfigEntry::PrefsKey))
        throw DataError("'" + key + "' is not the version key of a table");
      if (std::ranges::count(rows, key, &ConfigurationData::Name))
        throw DataError("'" + key + "' is listed twice");
      rows.push_back({key, version});
    }
    _configuration = std::move(rows);
    RestoreConfiguration();
  } catch (const DataError& failure) {
    Log::Config::Error("{0}", failure.what());
  }
}

}  // namespace Game::inline ConfigSystem
