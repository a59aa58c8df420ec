#pragma once
#include <memory>

#include "MirvexExtensions/MirvexGameConfig.hpp"
#include "Scripts/Game.hpp"

namespace Engine {
class Preferences;
}

namespace Game::inline ConfigSystem {

class ConfigSheetDownloader;

// One balance table, whatever its type.
struct ConfigEntry {
  using Table = std::shared_ptr<const void>;
  static constexpr int NoSheet = -1;

  TypeKey ConfigType;
  std::string TypeName;                        // "AbTestConfig"
  std::string Name;                            // "ab_config"
  std::string PrefsKey;                        // "cfg_ab"
  std::string Category;                        // "global"
  std::string MirvexGameConfig::* RemoteJson;  // where its text lies
  bool NullWhenRemoteEmpty;                    // without a text there is no table, else one of defaults
  bool Packed;                                 // it is delivered so; loading tells that from the text
  Table (*Default)();
  Table (*Parse)(std::string_view json);  // nothing for a mere null; throws a DataError
  std::string (*Write)(const void* table);
  bool (*Validator)(const void* table);

  // The version of its sheets that a developer chose.
  int Version(const Preferences& preferences) const;
  void SetVersion(Preferences& preferences, int version) const;
  // Nothing for NoSheet. Throws when the table fails.
  Task<Table> Download(ConfigSheetDownloader& downloader, int version) const;
  // Whether a table of its type that came from sheets may be used.
  bool IsValid(const void* table) const { return table && (!Validator || Validator(table)); }
};

// The balance tables of the game. A new one takes four things:
//
//   1. its type, a struct with a list of its fields, in the folder of the feature that reads it;
//   2. a row in ConfigRegistry.cpp;
//   3. Assets/Balance/NAME.json with its values, where NAME is its field in MirvexGameConfig;
//   4. a converter in Converters/ with its line in Converters.cpp, its sheets in
//      Assets/Sheets/SheetsConfig.json and Tests/Sheets/, and the table that they make in
//      Tests/Sheets/Expected/.
//
// In the file write enumerations by name. Its order of members is kept.
struct ConfigRegistry {
  static const std::vector<ConfigEntry>& All();
  static const OrderedMap<std::string, const ConfigEntry*>& ByName();
  // A type without a row is a programming error, and throws.
  static const ConfigEntry& Get(TypeKey type, const std::type_info& info);
  static const ConfigEntry* TryGet(std::string_view name);
};

}  // namespace Game::inline ConfigSystem
