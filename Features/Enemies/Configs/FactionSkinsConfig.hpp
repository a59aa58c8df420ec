#pragma once
#include "Features/Enemies/Configs/EnemyConfig.hpp"

namespace Game::inline Enemies {

enum class EnemyFaction { Zombie = 1, Mutant = 2, Cultist = 3, Marauder = 4 };

// What a kind of raiders wears in a faction. Waves name it by its id.
struct FactionSkin {
  std::string Id;
  EnemyFaction Faction{};
  EnemyBalanceType EnemyType{};
  std::vector<std::string> Skins;  // drawings, as in EnemyConfig
};
BOOST_DESCRIBE_STRUCT(FactionSkin, (), (Id, Faction, EnemyType, Skins))

// Those in Assets/FactionSkins.json. Without the file all raiders wear what their kind does.
struct FactionSkinsConfig {
  std::vector<FactionSkin> Skins;

  // What the kind wears itself, when there is no id or no fitting skin.
  const std::vector<std::string>& GetSkin(std::string_view id, const EnemyConfig& kind) const;
  static FactionSkinsConfig Load();
};
BOOST_DESCRIBE_STRUCT(FactionSkinsConfig, (), (Skins))

}  // namespace Game::inline Enemies
