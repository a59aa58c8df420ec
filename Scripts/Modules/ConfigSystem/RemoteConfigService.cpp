/*
 * Hands out configuration tables by type, each parsed at most once from the remote JSON. A lookup
 * asks the sheets first in a development build, then the tables already made, and only then
 * parses. Text that is empty or can't be parsed is logged and replaced by the entry's default.
 */
#include "Scripts/Modules/ConfigSystem/RemoteConfigService.hpp"

#include "Engine/Core/Console.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigCompression.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game::inline ConfigSystem {
namespace {

ConfigEntry::Table ReadTable(const ConfigEntry& entry, const std::string& json) {
  try {
    if (json.empty())
      Console::Error("Remote config <{}> is null or empty", entry.TypeName);
    else if (auto table = entry.Parse(ConfigCompression::Unpack(json)))
      return table;
    else
      Console::Error("Remote config <{}> is null", entry.TypeName);
  } catch (const std::exception& failure) {
    Console::Error("Deserialize object <{}>: {}", entry.TypeName, failure.what());
  }
  return entry.Default();
}

}  // namespace

void RemoteConfigService::Initialize() {
  for (const ConfigEntry& entry : ConfigRegistry::All())
    if (!_configs.contains(entry.ConfigType)) FindTable(entry);
}

const void* RemoteConfigService::FindTable(TypeKey type, const std::type_info& info) {
  if (const void* table = FindSheetTable(type)) return table;
  auto known = _configs.find(type);
  return known != _configs.end() ? known->second.get() : FindTable(ConfigRegistry::Get(type, info));
}

const void* RemoteConfigService::FindTable(const ConfigEntry& entry) {
  if (const void* table = FindSheetTable(entry.ConfigType)) return table;
  const std::string& json = _mirvex->gameConfig().*entry.RemoteJson;
  // This null isn't kept in `_configs`, so the next lookup tests the text again.
  if (entry.NullWhenRemoteEmpty && json.find_first_not_of(" \t\r\n") == json.npos) return nullptr;
  // Reached only for a type that the map doesn't hold yet, so no table that was handed out earlier
  // is replaced.
  return (_configs[entry.ConfigType] = ReadTable(entry, json)).get();
}

const void* RemoteConfigService::FindSheetTable(TypeKey type) {
  return BuildEnvironmentConfig::Instance().IsDevelopment() ? _googleConfigService->Get(type) : nullptr;
}

}  // namespace Game::inline ConfigSystem
