#pragma once
#include <memory>

#include "MirvexExtensions/MirvexGameConfig.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline ConfigSystem {

// One balance table, whatever its type.
struct ConfigEntry {
  using Table = std::shared_ptr<const void>;

  TypeKey ConfigType;
  std::string TypeName;                        // "AbTestConfig"
  std::string MirvexGameConfig::* RemoteJson;  // where its text lies
  bool NullWhenRemoteEmpty;                    // without a text there is no table, else one of defaults
  Table (*Default)();
  Table (*Parse)(std::string_view json);  // nothing for a mere null; throws a DataError
};

// The balance tables of the game. A new one takes three things:
//
//   1. its type, a struct with a list of its fields, in the folder of the feature that reads it;
//   2. a row in ConfigRegistry.cpp;
//   3. Assets/Balance/NAME.json with its values, where NAME is its field in MirvexGameConfig.
//
// In the file write enumerations by name. Its order of members is kept.
struct ConfigRegistry {
  static const std::vector<ConfigEntry>& All();
  // A type without a row is a programming error, and throws.
  static const ConfigEntry& Get(TypeKey type, const std::type_info& info);
};

}  // namespace Game::inline ConfigSystem
